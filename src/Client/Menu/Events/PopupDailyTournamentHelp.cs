/*
 * Explains the tournaments in two places: as a dialog, whose OK button and frame both end in
 * CloseDialog, and as a bare column that UIEventTab sets beside its cards when there is room. The
 * column builds its rows once, in its constructor.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>The rules of the tournaments in four pictures.</summary>
public sealed class PopupDailyTournamentHelp : UIDialog
{
    protected override void Init() => Add(new DialogFrame(
        Terms.Translate("UI_TOUR_TITLE"),
        new TournamentRules(),
        new MainButton(Terms.Translate("UI_OK")) { Name = "OK", Pressed = CloseDialog })
    {
        Content = { Gap = 20 },
        Closed = CloseDialog,
    });
}

/// <summary>What the popup says. In a wide window it stands beside the tournaments.</summary>
public sealed class TournamentRules : Column
{
    public TournamentRules()
    {
        (Name, Width, Gap) = ("Rules", Length.Fill, 20);
        Add(new Showpiece("trophy_cup", 320) { Margin = new Edges(0, 20) });
        Add(Rule("emote_tea", "UI_TOUR_HELP_HOURS"));
        Add(Rule("emote_proud", "UI_TOUR_HELP_WIN"));
        Add(Rule("ico_crown", "UI_TOUR_HELP_CROWNS"));
        Add(Rule("gem_pack2", "UI_TOUR_HELP_LOSS"));
    }

    /// <summary>
    /// The label takes the width the picture leaves and wraps, so a longer translation makes the
    /// row higher, not wider.
    /// </summary>
    private ListRow Rule(string sprite, string term) => new(
        new Image(sprite, 140),
        new Label(Terms.Translate(term)) { Width = Length.Fill, Style = Theme.Text with { Size = 38 }, Wraps = true });
}
