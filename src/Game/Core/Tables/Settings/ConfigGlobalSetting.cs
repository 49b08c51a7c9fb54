/*
 * Gives static access to account-wide settings, so that callers need no table instance. Each
 * static property goes through `Row`, which asks `QMConfigManager.Tables` for the tables of the
 * current world and takes the first record. Nothing is cached here, so a value read later can
 * differ once the world or its tables change.
 */
namespace Quellmark.Game.Core;

/// <summary>Prices and limits that hold for every account. Only the first row counts; without it all of them are 0.</summary>
public sealed class ConfigGlobalSetting(TableText text)
    : VNConfigDataTable<int, ConfigGlobalSettingRecord>(text, static row => new(row), static row => row.id)
{
    /// <summary>The price in gems of every change of the name but the first.</summary>
    public static int gemPriceChangeName => Row?.gemPriceChangeName ?? 0;

    public static int crownPriceOpenChest => Row?.crownPriceOpenChest ?? 0;

    /// <summary>Seconds until the next free chest.</summary>
    public static int timeFreeChest => Row?.timeFreeChest ?? 0;

    public static int limitAdsReduceTimeChest => Row?.limitAdsReduceTimeChest ?? 0;

    public static int limitAdsViewStreakChest => Row?.limitAdsViewStreakChest ?? 0;

    public static int limitAdsViewWoodenChest => Row?.limitAdsViewWoodenChest ?? 0;

    /// <summary>
    /// A result of 0 can mean that the row is missing as well as that the table says 0; callers
    /// cannot tell the two apart.
    /// </summary>
    public static int maxCrown => Row?.maxCrown ?? 0;

    public static int crownRewardRankUp => Row?.crownRewardRankUp ?? 0;

    /// <summary>How many opened chests earn the guaranteed reward.</summary>
    public static int requiredGuaranteeChest => Row?.requiredGuaranteeChest ?? 0;

    /// <summary>
    /// Reading this loads all tables if the current world has none yet. The row is chosen by
    /// position, not by `id`.
    /// </summary>
    private static ConfigGlobalSettingRecord? Row => QMConfigManager.Tables.configGlobalSetting.Records.FirstOrDefault();
}

/// <summary>
/// Some fields, such as `maxInventory` and `crownFillRate`, have no static counterpart above; they
/// are reached only through a record, without the fallback to 0.
/// </summary>
public sealed class ConfigGlobalSettingRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly int maxInventory = row.Int();
    public readonly int gemPriceChangeName = row.Int();
    public readonly int crownPriceOpenChest = row.Int();
    public readonly int timeFreeChest = row.Int();
    public readonly int timeCrownFill = row.Int();
    public readonly int timeRequestDonationLimit = row.Int();
    public readonly int limitAdsReduceTimeChest = row.Int();
    public readonly int limitAdsViewStreakChest = row.Int();
    public readonly int rewardSubscribeFB = row.Int();
    public readonly int rewardSubscribeYouTube = row.Int();
    public readonly int rewardSubscribeReddit = row.Int();
    public readonly int rewardSubscribeTwitter = row.Int();
    public readonly int rewardSubscribeDiscord = row.Int();
    public readonly int maxCrown = row.Int();
    /// <summary>
    /// Parted by semicolons, unlike the lists in the king table, which use blanks: "10;20" gives 10
    /// and 20.
    /// </summary>
    public readonly IReadOnlyList<int> rewardExp = row.Numbers<int>(';');
    public readonly IReadOnlyList<int> rewardCrown = row.Numbers<int>(';');
    public readonly int crownFillRate = row.Int();
    public readonly int crownRewardRankUp = row.Int();
    public readonly int limitAdsViewWoodenChest = row.Int();
    public readonly int requiredGuaranteeChest = row.Int();
}
