using Quellmark.Game.Core;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>Chests, shops and offers.</summary>
public static class ShopRules
{
    public static IEnumerable<ContentFault> EveryChestHasSomethingInside() =>
        from chest in configChestShop.Records
        where !configOpenChest.Has(chest.catalogId)
        select configChestShop.FaultIn(chest, chest.catalogId, "is no type of chest, so nobody knows what is inside");

    public static IEnumerable<ContentFault> RewardsAreChestsThatExist() =>
    [
        .. from deal in configDailyDeal.Records
           where deal.category == ConfigDailyDealRecord.Chest && !configOpenChest.Has(deal.itemReward)
           select configDailyDeal.FaultIn(deal, deal.itemReward, "is no type of chest"),
        .. from level in configAccountLevel.Records
           where level.chestReward.Length > 0 && !configOpenChest.Has(level.chestReward)
           select configAccountLevel.FaultIn(level, level.chestReward, "is no type of chest"),
        .. from rank in configLeagueMatch.Records
           where rank.chestReward.Length > 0 && !configOpenChest.Has(rank.chestReward)
           select configLeagueMatch.FaultIn(rank, rank.chestReward, "is no type of chest"),
        .. from pack in configTierPack.Records
           where !configOpenChest.Has(pack.chestIdReward)
           select configTierPack.FaultIn(pack, pack.chestIdReward, "is no type of chest"),
        .. from pack in configLevelPack.Records
           where !configOpenChest.Has(pack.chestRewardDeserialize.id)
           select configLevelPack.FaultIn(pack, pack.chestRewardDeserialize.id, "is no type of chest", "chestIdReward"),
    ];

    public static IEnumerable<ContentFault> EveryDealHasACategory() =>
        from deal in configDailyDeal.Records
        where deal.category is not
            (ConfigDailyDealRecord.Chest or ConfigDailyDealRecord.Arena or ConfigDailyDealRecord.Avatar or ConfigDailyDealRecord.King)
        select configDailyDeal.FaultIn(deal, deal.category, "is no category of deals");

    /// <summary>An account marks a slot without a deal by the id 0.</summary>
    public static IEnumerable<ContentFault> NoDealLooksLikeAnEmptySlot() =>
        from deal in configDailyDeal.Records
        where deal.id < 1
        select configDailyDeal.FaultIn(deal, deal.id, "stands for an empty slot");

    public static IEnumerable<ContentFault> EveryPlayerHasAnEmote()
    {
        if (!configEmoteShop.Records.Any(emote => emote.IsDefault))
            yield return configEmoteShop.Lacks("isDefault", 0, "everywhere, so new players have no emote");
    }

    public static IEnumerable<ContentFault> EveryBoosterHasAType() =>
        from booster in configBooster.Records
        where booster.type is not (BoosterType.EXP_BOOST or BoosterType.CROWN_BOOST)
        select configBooster.FaultIn(booster, booster.type, "is no type of boosters, so it boosts nothing");

    public static IEnumerable<ContentFault> EveryPackIsAProductOfTheStore() =>
    [
        .. from pack in configTierPack.Records
           where !configTierProduct.Has(pack.productId)
           select configTierPack.FaultIn(pack, pack.productId, "is no product, so nobody can buy the pack"),
        .. from pack in configLevelPack.Records
           where !configLevelProduct.Has(pack.productId)
           select configLevelPack.FaultIn(pack, pack.productId, "is no product, so nobody can buy the pack"),
    ];
}
