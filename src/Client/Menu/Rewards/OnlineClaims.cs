using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>What the timed slots and the video slot have in common.</summary>
internal static class OnlineClaims
{
    /// <summary>For the reward popup to go, before it may be needed again.</summary>
    private const float SecondsBeforeRequest = 0.25f;

    /// <summary>A slot holds one kind of reward; of several the first counts.</summary>
    public static Reward RewardOf(PFOnlineRewardInfo slot) =>
        Lines(slot.ge, slot.gold, slot.cr, slot.bExp, slot.bCrown, slot.rId).FirstOrDefault() ?? new("", "", "");

    public static ItemLook LookOf(Reward reward) => ItemLook.Find(reward.itemClass, reward.itemCatalogId) ?? ItemLook.Surprise;

    /// <summary>What was granted, as lines of the reward popup.</summary>
    public static List<Reward> ParseServerRewards(OnlineRewardPacket granted) => Lines(
        granted.gemReward, granted.goldReward, granted.crownReward, granted.boosterExpReward, granted.boosterCrownReward,
        granted.chestRewardResponse is { } chest ? QMSharedUtils.GetChestIdByType((ChestType)chest.chestType) : null);

    /// <summary>Nothing can be pressed from now until the answer, and the claim goes on whatever becomes of its slot.</summary>
    public static void Send<R>(IVNURequest request, Action<OnlineRewardPacket> granted) where R : OnlineRewardResponse, new()
    {
        var ui = UIManager.Instance;
        ui.ShowLoading();
        ui.uiDialogManager.StartRoutine(Wait.Seconds(SecondsBeforeRequest).Then(() =>
        {
            ui.HideLoading();
            VNNetClient.Ask<R>(request, response => granted(response.packet));
        }));
    }

    /// <summary>The reward is granted before its video, so it is shown however that ends.</summary>
    public static void ShowAfterVideo(OnlineRewardPacket granted)
    {
        if (VNIronSourceAPI.Instance is { } videos)
            videos.ShowRewardedVideo(Show, withoutReward: Show);
        else
            Show();

        void Show() =>
            UIManager.Instance.ShowRewardPopup(
                ParseServerRewards(granted), _ => PopupOpenChest.Reveal(granted.chestRewardResponse), isGranted: true);
    }

    /// <summary>"2:05:09"; whole days are not shown.</summary>
    public static Words Countdown(TimeSpan left) => $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}";

    private static List<Reward> Lines(int gems, int gold, int crowns, int expBoosters, int crownBoosters, string? chest)
    {
        (string Class, string Id, int Amount)[] heaps =
        [
            (PFConstants.GEM, "", gems),
            (PFConstants.GOLD, "", gold),
            (PFConstants.CROWN, "", crowns),
            (PFConstants.CLASS_BOOSTER, BoosterType.EXP_BOOST, expBoosters),
            (PFConstants.CLASS_BOOSTER, BoosterType.CROWN_BOOST, crownBoosters),
        ];

        List<Reward> lines = [.. heaps.Where(heap => heap.Amount > 0).Select(heap => new Reward(heap.Class, heap.Id, $"{heap.Amount}"))];

        if (QMConfigManager.Tables.configChestShop.GetConfigByCatalogId(chest ?? "") is { } record)
            lines.Add(new Reward(PFConstants.CLASS_CHEST, record.catalogId, ""));

        return lines;
    }
}
