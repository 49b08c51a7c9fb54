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

    protected override void Init()
    {
        int rows = Math.Min(Languages.In(Game).Count(), MostRowsSeen);
        list = new(language => new UILanguageSettingComponent(language, CloseDialog), nothingHere: "") { Height = rows * RowHeight + 30 };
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
}

/// <summary>One language, ticked if it is the one that is spoken.</summary>
public sealed class UILanguageSettingComponent : ListRow
{
    private readonly string language;

    /// <param name="kept">The player has pressed the language that he has.</param>
    public UILanguageSettingComponent(string language, Action kept) : base(Caption(new Label(language)))
    {
        (this.language, Name, Padding) = (language, language, new Edges(40, 14));
        IsMarked = language == Languages.ChosenIn(World.Current);
        Pressed = IsMarked ? kept : ApplyLanguage;
        Line.Add(new Pictogram(Signs.Done) { Style = Theme.Strong with { Size = 60 }, Color = Theme.Good, Visible = IsMarked });
    }

    /// <summary>A screen takes its words when it is built, so everything is built anew in the dark.</summary>
    public void ApplyLanguage() => UIManager.Instance.FadeOut(() =>
    {
        Languages.Choose(World.Current, language);
        UIManager.Instance.DestroyAllDialogsLoaded();
        VNSceneManager.LoadLevel(SceneName.Main_Menu);
    });
}
