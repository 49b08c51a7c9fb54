using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Harness;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>The tournaments' cards in their states, a run from its entry to its end, and the gems for a visit.</summary>
public sealed class EventsRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("new", () => (Player = Venue.Join("Ada")).Press("Tabs/Events")),
        new("help", () => Player.Press("Help")),
        new("rich", () => Visit("Wilhelmina", hour: 9.3)),
        new("joined", () => Player.Press("Tournament1")) { Settles = 1.2 },
        new("searching", () => Player.Press("PopupDailyTournament/Battle")) { Settles = 2 },
        new("fee", () =>
        {
            Player.Back();
            Visit("Cleo", hour: 19, account => (account.Tournament.daily.joinCount, account[PFConstants.STAT_RANK]) = (1, 2));
            Player.Press("Tournament1");
        }),
        new("lost-card", () => Visit("Dunstan", hour: 19, Society.Run(wins: 3, isLost: true) + SocialRoute.Looks(0, 2))),
        new("lost", () =>
        {
            Player.Press("Tournament1");
            Player.Press("Step3");
        }),
        new("once-more", () =>
        {
            Player.Back();
            Player.Press("Continue");
        }),
        new("won", () =>
        {
            Visit("Fitz", hour: 19, Society.Run(wins: 5));
            Player.Press("Tournament1");
        }) { Settles = 1.2 },
        new("no-pages", () =>
        {
            Player.Back();
            Player.Wait(0.5);
            Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupSocialsReward));
        }),
        new("thanks", () =>
        {
            Player = Evening.Join("Greta", new Phone("Greta").PutUnder);
            Society.OfferPages(Player.World);
            Society.OfferPages(Evening.Services.World);
            Player.Press("FreeGems");
            Player.Press("FACEBOOK_LIKE");
        }),
        new("pages", () => Player.Back()),
    ];

    private void Visit(string name, double hour, Action<Account>? given = null)
    {
        Evening.SetHour(hour);
        (Player = Evening.JoinRich(name, given)).Press("Tabs/Events");
    }
}
