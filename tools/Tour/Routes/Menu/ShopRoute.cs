/*
 * Leads a player through the shop as an ordered list of stations, each a name with an action that
 * starts from the screen the one before it left. The rich account joins with Spend applied and
 * also visits the deals, the emote and the trades, while the new one goes on to join again as Bea.
 * Down scrolls the shelves between stops, so moving or dropping a station changes where the later
 * ones begin.
 */
using Quellmark.Game.Account;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>The shop from top to bottom, and what its tiles open.</summary>
public sealed class ShopRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("tab", () => Join(IsRich ? Spend : null).Press("Tabs/Shop")),
        .. IfRich(
            new("deal", () => Player.Press("ChestDeal")) { Settles = 1.2 },
            new("arena", () => BackTo("ArenaDeal")),
            new("king", () => BackTo("KingDeal")),
            new("bought", () => Player.Press("Buy")) { Settles = 0.4 }),
        new("chests", () => Player.Press("TopBar/Gold/More")) { Settles = 2 },
        new("gold", () => Down(11)),
        new(IsRich ? "gold-question" : "too-dear", () => Player.Press("gold_pack2")),
        new("booster", () => BackTo("Exp_Boost_1")),
        .. IfRich(
            new("emote", () => BackTo("EmoteDeal")),
            new("trades", () =>
            {
                // The emote deal was opened just before, so it is left first, and only then do the
                // shelves scroll down to the trades.
                Player.Back();
                Down(7);
            }),
            new("trade", () => Player.Press("Trade0/Exchange")),
            new("traded", () => Player.Press("Buy"))),
        new("gems", () => BackTo("TopBar/Gem/More")) { Settles = 2 },
        .. IfNew(
            new("locks", () => Down(20)),
            new("first-deals", () => Join(Society.JustBelow(5), name: "Bea").Press("Tabs/Shop")),
            new("first-deal", () => Player.Press("KingDeal")),
            new("first-trades", () =>
            {
                Player.Back();
                Player.Hover("Trade0");
            })),
    ];

    /// <summary>
    /// Handed to Join as a delegate and not called here, so that the payment and the chest count
    /// belong to the account she joins with.
    /// </summary>
    private static void Spend(Account account)
    {
        // One trade is beyond her.
        account.TryPaySpare("king_4", 7);
        account[PFConstants.STAT_COUNT_CHEST_OPENED] = 11;
    }

    private void Down(float notches) => Player.Scroll("Shelves", notches);
}
