/*
 * Shows the tournament cards at chosen hours and, for rich accounts, runs that are joined, lost
 * and won. Visit sets the evening's hour and joins with a prepared account, so a state deep in a
 * run is reached without playing its matches. Accounts that are not rich get the single locked
 * station instead of Runs.
 */
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>The tournaments' cards in their states, and a run from its entry to its end.</summary>
public sealed class EventsRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("tab", () => Visit(hour: 9.3)),
        new("help", () => Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupDailyTournamentHelp))),
        .. IsRich ? Runs : [Lock],
    ];

    /// <summary>
    /// Pressing the card does not lead to the tournament here, so InPlaceOf names the two dialogs
    /// this station stands for.
    /// </summary>
    private Station Lock => new("locked", () => BackTo("Tournament1"))
    {
        InPlaceOf = [UIDialogName.PopupDailyTournament, UIDialogName.PopupContinue],
    };

    private Station[] Runs =>
    [
        new("joined", () => BackTo("Tournament1")) { Settles = 1.2 },
        new("searching", () => Player.Press("PopupDailyTournament/Battle")) { Settles = 2 },
        new("fee", () =>
        {
            Player.Back();
            // The two actions are joined into one delegate and run in order: first the looks, then
            // a joinCount of 1, so that the fee station meets an account that has already joined
            // once.
            Visit(hour: 19, "Cleo", Looks(0, 2) + (account => account.Tournament.daily.joinCount = 1));
            Player.Press("Tournament1");
        }),
        new("lost-card", () => Visit(hour: 19, "Dunstan", Looks(0, 2) + Society.Run(wins: 3, isLost: true))),
        new("lost", () => Player.Walk("Tournament1", "Step3")),
        new("once-more", () => BackTo("PopupDailyTournament/Battle")),
        new("won", () =>
        {
            Visit(hour: 19, "Fitz", Society.Run(wins: 5));
            Player.Press("Tournament1");
        }) { Settles = 1.2 },
    ];

    /// <summary>
    /// The hour is set before Join, so the player arrives at that time of day. Without a name or a
    /// preparation, null goes on to Join.
    /// </summary>
    private void Visit(double hour, string? name = null, Action<Account>? given = null)
    {
        Evening.SetHour(hour);
        Join(given, name: name).Press("Tabs/Events");
    }
}
