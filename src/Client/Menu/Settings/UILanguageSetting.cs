using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Menu;

/// <summary>The languages that the content has.</summary>
public sealed class UILanguageSetting : UIDialog
{
    private const float RowHeight = 160;
    private const int MostRowsSeen = 6;

    private ListView<string> list = null!;

    private World Game => Canvas!.World;

    public void ApplyLanguage(string language)
    {
        var world = Game;

        if (language == Languages.ChosenIn(world))
        {
            CloseDialog();
            return;
        }

        // A screen takes its words when it is built, so everything is built anew in the dark.
        UIManager.Instance.FadeOut(() =>
        {
            Languages.Choose(world, language);
            UIManager.Instance.DestroyAllDialogsLoaded();
            VNSceneManager.LoadLevel(SceneName.Main_Menu);
        });
    }

    protected override void Init()
    {
        int rows = Math.Min(Languages.In(Game).Count(), MostRowsSeen);
        list = new ListView<string>(Entry, nothingHere: "") { Height = rows * RowHeight + 30 };
        Add(new DialogFrame(Terms.Translate("UI_LANGUAGE"), new Showpiece("emote_hello", size: 260), list)
        {
            Width = 860, Closed = CloseDialog,
        });
    }

    protected override void Shown()
    {
        list.Show(Languages.In(Game));
        list.Scroll.Position = Vector2.Zero;
    }

    private ListRow Entry(string language)
    {
        bool isChosen = language == Languages.ChosenIn(Game);
        var tick = new Pictogram(Signs.Done) { Style = Theme.Strong with { Size = 60 }, Color = Theme.Good, Visible = isChosen };

        return new(ListRow.Caption(new Label(language)), tick)
        {
            Name = language, IsMarked = isChosen, Padding = new Edges(40, 14), Pressed = () => ApplyLanguage(language),
        };
    }
}
