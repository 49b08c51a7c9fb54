/*
 * Lists the configured tournaments as cards and finds a place for their rules. Init builds the
 * list, sets it under a title, then fills it and appends the rules. HasRoomForRules alone decides
 * between those rules and the Help button, so one is shown exactly when the other is hidden.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>The tournaments of the day.</summary>
public sealed class UIEventTab : MenuTab
{
    private const float NarrowestCard = 900;

    public void OnBtnHelpClick() => UIManager.Instance.ShowDialog(UIDialogName.PopupDailyTournamentHelp);

    protected internal override void Init()
    {
        var objContents = new ListView<ConfigDailyTournamentRecord>(
            config => new DailyTournamentComp(config), Terms.Translate("UI_TOUR_NONE"))
        {
            Rows = { Gap = 32, GrowsFrom = NarrowestCard },
        };

        // More columns than tournaments means a free cell beside the cards: with two tournaments,
        // three columns show the rules, while two show the Help button.
        bool HasRoomForRules() => objContents.Rows.ColumnsNow > QMConfigManager.Tables.ConfigDailyTournament.Records.Count;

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
                        Name = "Help", Pressed = OnBtnHelpClick, VisibleWhen = () => !HasRoomForRules(),
                    })
                {
                    Margin = new Edges(10, 0, 10, 8),
                },
                objContents,
            },
        });

        objContents.Show(QMConfigManager.Tables.ConfigDailyTournament.Records);
        // Added after Show, so that the rules follow the last card.
        objContents.Rows.Add(new Element
        {
            Width = Length.Fill, Height = Length.Fill, Box = Theme.Banner, Padding = 40, Align = Anchor.Center,
            VisibleWhen = HasRoomForRules, Children = { new TournamentRules() },
        });
    }
}
