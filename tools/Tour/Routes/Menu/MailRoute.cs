using Quellmark.LocalServices.Content;

namespace Quellmark.Tour;

/// <summary>What comes without paying: gifts, news, and the rewards for staying.</summary>
public sealed class MailRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("gifts", () =>
        {
            Player = Venue.Join("Ada");
            Player.Press("Mail");
        }),
        new("claimed", () => Player.Press("Open")),
        new("no-gifts", () =>
        {
            Player.Press("PopupReward/Claim");
            Player.WaitFor("Hint");
            Player.Back();
            Player.Back();
        }) { Settles = 2 },
        new("news", () => Player.Press("News")),
        new("page", () => Player.Press("welcome")),
        new("staying", () =>
        {
            Player.Back();
            Player.Wait(0.3);
            Player.Back();
            Player.Press("Quest");
        }),
        new("first-reward", () => Player.Press("Slot0")),
        new("counting", () =>
        {
            Player.Press("PopupReward/Claim");
            Player.Press("Watch");
            Player.Press("SkipInterlude");
            Player.Press("PopupReward/Claim");
        }) { Settles = 1.5 },
        new("rich-gifts", () =>
        {
            Player = Evening.JoinRich("Wilhelmina", account =>
            {
                account.Send(Catalog.FindSeasonBox(rank: 9)!, Evening.Services.Running.Now);
                account.OnlineReward.rewards!.ForEach(slot => slot.ic = 1);
            });
            Player.Press("Mail");
        }),
        new("all-taken", () =>
        {
            Player.Back();
            Player.Press("Quest");
        }),
    ];
}
