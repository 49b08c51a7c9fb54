using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>The tournaments of the day.</summary>
public sealed class UIEventTab : MenuTab
{
    public void OnBtnHelpClick() => UIManager.Instance.ShowDialog(UIDialogName.PopupDailyTournamentHelp);

    protected internal override void Init()
    {
        var objContents = new ListView<ConfigDailyTournamentRecord>(
            config => new DailyTournamentComp(config), Terms.Translate("UI_TOUR_NONE"))
        {
            Rows = { Gap = 32, GrowsFrom = Canvas.PortraitWidth },
        };

        Add(new Column
        {
            Width = Broadest,
            Height = Length.Fill,
            At = Anchor.Top,
            Padding = new Edges(24, 24, 24, 0),
            Children =
            {
                new SectionTitle(
                    Terms.Translate("UI_TOUR_TITLE"),
                    new SignButton(Signs.Question, Theme.Calm, 88)
                    {
                        Name = "Help", Pressed = OnBtnHelpClick, VisibleWhen = () => !Canvas!.IsWide,
                    })
                {
                    Margin = new Edges(10, 0, 10, 8),
                },
                objContents,
            },
        });

        objContents.Show(QMConfigManager.Tables.ConfigDailyTournament.Records);
        objContents.Rows.Add(new Element
        {
            Width = Length.Fill, Height = Length.Fill, Box = Theme.Banner, Padding = 40, Align = Anchor.Center,
            VisibleWhen = () => Canvas!.IsWide, Children = { new TournamentRules() },
        });
    }
}
