using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>The home tab of a newcomer and of a seasoned player, and the way from there to a match.</summary>
public sealed class HomeRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("new", () => Player = Venue.Join("Ada")),
        new("modes", () => Player.Press("Play")),
        new("exit", () =>
        {
            Player.Back();
            Player.Back();
        }),
        new("waiting-chests", () =>
        {
            Player.Back();
            Player.Do(() => VNNetClient.Ask<OpenChestResponse>(new OpenChestRequest(ChestType.GOLD, ChestOpenType.FREE)));
            Player.Wait(1);
            Player.Do(() => VNNetClient.Ask<OpenChestResponse>(new OpenChestRequest(ChestType.GOLD, ChestOpenType.CROWN)));
            Player.Press("CrownFill");
        }),
        new("rich", () => Player = Evening.JoinRich("Wilhelmina")),
        new("rewards", () => Player.Do(() => UIManager.Instance.ShowRewardPopup(
            [new("GE", "", "120"), new("GO", "", "2,500"), new("King", "king_4", ""), new("Emote", "emote_7", ""),
                new("Booster", "EXP_BOOST", "3")],
            callback: null, showAdsBtn: true))) { Settles = 1.4 },
        new("offer-king", () => Offer("King", "king_4")),
        new("offer-arena", () => Offer("Arena", "arena_2")),
        new("offer-booster", () => Offer("Booster", "Exp_Boost_1")),
        new("searching", () =>
        {
            Player.Back();
            Player.Press("Play");
            Player.Press("Match");
        }) { Settles = 3 },
        new("found", () => Player.WaitUntil(() => Player.Reads("The table is set"), "a match")) { Settles = 0.3 },
    ];

    private void Offer(string itemClass, string id)
    {
        Player.Back();
        Player.Wait(1.2);
        Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupBuyItemConfirm, new BuyItemParameter(id, itemClass, 120, null)));
    }
}
