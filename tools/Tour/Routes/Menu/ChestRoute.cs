using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Tour;

/// <summary>A newcomer's first chest, and the best that a seasoned player can hope for.</summary>
public sealed class ChestRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("closed", () =>
        {
            Player = Venue.Join("Ada");
            Player.Press("CrownChest");
        }) { Settles = 1.4 },
        new("rattling", Tap) { Settles = 0.4 },
        new("bursting", () => { }) { Settles = 0.4 },
        new("first-card", () => { }) { Settles = 1.2 },
        new("summary", Skip) { Settles = 1.4 },
        new("collected", Tap) { Settles = 0.35 },
        new("offer", () =>
        {
            Player = Evening.JoinRich("Wilhelmina");
            Offer(CHEST_IMMORTAL);
        }) { Settles = 1.2 },
        new("offer-wooden", () => Offer(CHEST_WOODEN)) { Settles = 1.2 },
        new("king", () =>
        {
            Show(new ChestParam { conf = Chest(CHEST_LEGENDARY), reward = Jackpot() });
            Next();
        }) { Settles = 0.25 },
        new("arena", Next),
        new("avatar", Next),
        new("ultimate", Next),
        new("rich-summary", Skip) { Settles = 1.8 },
    ];

    private static ChestRewardResponse Jackpot() => new()
    {
        gemReward = 30,
        crownReward = 2,
        itemsReward =
        [
            ItemGrantResponse.Of("king_8", CLASS_KING), ItemGrantResponse.Of("arena_2", CLASS_ARENA),
            ItemGrantResponse.Of("avatar_12", CLASS_AVATAR), ItemGrantResponse.Of("ssr_card", CLASS_SSR, uses: 100),
            ItemGrantResponse.Of("king_2", CLASS_KING), ItemGrantResponse.Of("king_2", CLASS_KING),
        ],
    };

    private ConfigChestShopRecord? Chest(string id) => Player.Ask(() => QMConfigManager.configChestShop.GetConfigByCatalogId(id));

    private void Tap() => Player.Press("Tap");

    private void Skip() => Player.Back();

    private void Next()
    {
        Tap();
        Player.WaitFor("Hint");
    }

    private void Offer(string id) => Show(new ChestParam { conf = Chest(id), showSelect = true, isOpenWoodenChest = id == CHEST_WOODEN });

    private void Show(ChestParam chest)
    {
        Player.Do(() => UIManager.Instance.HideDialog(UIDialogName.PopupOpenChest));
        Player.Wait(0.3);
        Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupOpenChest, chest));
    }
}
