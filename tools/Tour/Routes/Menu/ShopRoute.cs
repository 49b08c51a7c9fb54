using Quellmark.Game.Account;

namespace Quellmark.Tour;

/// <summary>The shop from top to bottom, as a newcomer and as a seasoned player finds it, and what its tiles open.</summary>
public sealed class ShopRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("new", () =>
        {
            Player = Venue.Join("Ada");
            Player.Press("Tabs/Shop");
        }),
        new("new-middle", () => Down(11)),
        new("too-dear", () =>
        {
            Player.Press("CH_EPIC");
            Player.Press("Buy");
        }),
        new("new-gems", () => Player.Press("To the shop")) { Settles = 1.2 },
        new("locked", () => Down(20)),
        new("rich", () =>
        {
            Player = Evening.JoinRich("Wilhelmina", account =>
            {
                // One trade is beyond her.
                account.TryPaySpare("king_4", 7);
                account[PFConstants.STAT_COUNT_CHEST_OPENED] = 11;
            });

            Player.Press("Tabs/Shop");
        }),
        new("deal", () => Player.Press("ChestDeal")) { Settles = 1.2 },
        new("bought", () =>
        {
            Player.Back();
            Player.Press("KingDeal");
            Player.Press("Buy");
        }) { Settles = 0.4 },
        new("chests", () => Player.Press("TopBar/Gold/More")) { Settles = 2 },
        new("gold", () => Player.Press("gold_pack2")),
        new("emotes", () =>
        {
            Player.Back();
            Down(10);
        }),
        new("trades", () => Down(20)),
        new("traded", () => Player.Press("Trade0/Exchange")),
    ];

    private void Down(float notches) => Player.Scroll("Shelves", notches);
}
