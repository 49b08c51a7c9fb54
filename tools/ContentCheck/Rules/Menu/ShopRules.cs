/*
 * Checks what is sold or given in the shop: chests and their odds, boosters, daily deals, emotes
 * and packs. Nearly all chest names in other tables must lead to configOpenChest, which holds the
 * contents and odds, while configChestShop holds the gem price. The odds of a chest may miss 1 by
 * 0.001, as they are floats, and IsThere tells whether a king's rarity can be drawn at all. The
 * worth of a crown booster is compared by multiplying both sides: with a chest at 50 gems or 10
 * crowns, a booster of 100 crowns is worth 500 gems and may cost no less.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>Chests, shops and offers.</summary>
public static class ShopRules
{
    /// <summary>
    /// The chest on sale and its contents are rows of two tables, joined by catalogId. This goes
    /// from the shop to the contents; a type of chest that is not on sale is no fault.
    /// </summary>
    public static IEnumerable<ContentFault> EveryChestHasSomethingInside() =>
        from chest in Tables.configChestShop.Records
        where !Tables.configOpenChest.Has(chest.catalogId)
        select Tables.configChestShop.FaultIn(chest, chest.catalogId, "is no type of chest, so nobody knows what is inside");

    /// <summary>The shop names what may be inside by the same odds, and a player pays for what it names.</summary>
    public static IEnumerable<ContentFault> EveryChestCanKeepItsOdds() =>
    [
        .. from chest in Tables.configOpenChest.Records
           from rarity in Enum.GetValues<ItemRarity>()
           where chest.MayHold(CLASS_KING, rarity) && !IsThere(rarity)
           select Tables.configOpenChest.FaultIn(chest, rarity, "has odds, but there is nothing that could come"),
        .. from chest in Tables.configOpenChest.Records
           from odds in new[] { chest.kingProb, chest.avatarProb, chest.arenaProb }
           let sum = Enum.GetValues<ItemRarity>().Sum(rarity => odds[rarity])
           where Math.Abs(sum - 1) > 0.001f
           select Tables.configOpenChest.FaultIn(chest, sum, "is the sum of its odds, and must be 1"),
    ];

    /// <summary>Crowns open a chest that gems buy too.</summary>
    public static IEnumerable<ContentFault> CrownBoostersAreWorthTheirGems() =>
        from booster in Tables.configBooster.Records
        let chest = Tables.configChestShop.GetConfigByCatalogId(CHEST_GOLD)?.gemPrice ?? 0
        where booster.type == BoosterType.CROWN_BOOST
            && booster.value * chest < booster.gemPrice * ConfigGlobalSetting.crownPriceOpenChest
        select Tables.configBooster.FaultIn(booster, booster.gemPrice, "buys more crowns in chests than the booster brings");

    /// <summary>
    /// Goes through five tables that name a chest as a reward. The itemReward of a deal is a chest
    /// only in the category Chest, so other deals are passed over. Account levels and ranks may
    /// leave the name empty for no chest, but a pack may not. Level packs carry the chest inside a
    /// parsed value, so the fault names the column chestIdReward itself.
    /// </summary>
    public static IEnumerable<ContentFault> RewardsAreChestsThatExist() =>
    [
        .. from deal in Tables.configDailyDeal.Records
           where deal.category == ConfigDailyDealRecord.Chest && !Tables.configOpenChest.Has(deal.itemReward)
           select Tables.configDailyDeal.FaultIn(deal, deal.itemReward, "is no type of chest"),
        .. from level in Tables.configAccountLevel.Records
           where level.chestReward.Length > 0 && !Tables.configOpenChest.Has(level.chestReward)
           select Tables.configAccountLevel.FaultIn(level, level.chestReward, "is no type of chest"),
        .. from rank in Tables.configLeagueMatch.Records
           where rank.chestReward.Length > 0 && !Tables.configOpenChest.Has(rank.chestReward)
           select Tables.configLeagueMatch.FaultIn(rank, rank.chestReward, "is no type of chest"),
        .. from pack in Tables.configTierPack.Records
           where !Tables.configOpenChest.Has(pack.chestIdReward)
           select Tables.configTierPack.FaultIn(pack, pack.chestIdReward, "is no type of chest"),
        .. from pack in Tables.configLevelPack.Records
           where !Tables.configOpenChest.Has(pack.chestRewardDeserialize.id)
           select Tables.configLevelPack.FaultIn(pack, pack.chestRewardDeserialize.id, "is no type of chest", "chestIdReward"),
    ];

    /// <summary>
    /// RewardsAreChestsThatExist picks its deals by category, so a misspelt Chest would slip past
    /// it. Such a deal is caught here.
    /// </summary>
    public static IEnumerable<ContentFault> EveryDealHasACategory() =>
        from deal in Tables.configDailyDeal.Records
        where deal.category is not
            (ConfigDailyDealRecord.Chest or ConfigDailyDealRecord.Arena or ConfigDailyDealRecord.Avatar or ConfigDailyDealRecord.King)
        select Tables.configDailyDeal.FaultIn(deal, deal.category, "is no category of deals");

    /// <summary>An account marks a slot without a deal by the id 0.</summary>
    public static IEnumerable<ContentFault> NoDealLooksLikeAnEmptySlot() =>
        from deal in Tables.configDailyDeal.Records
        where deal.id < 1
        select Tables.configDailyDeal.FaultIn(deal, deal.id, "stands for an empty slot");

    public static IEnumerable<ContentFault> EveryPlayerHasAnEmote()
    {
        // Any is false for an empty table, so this reports a table without rows as well as one
        // without a default emote.
        if (!Tables.configEmoteShop.Records.Any(emote => emote.IsDefault))
            yield return Tables.configEmoteShop.Lacks("isDefault", 0, "everywhere, so new players have no emote");
    }

    /// <summary>
    /// CrownBoostersAreWorthTheirGems looks at CROWN_BOOST alone and passes over a type that does
    /// not exist, so that has to be found here.
    /// </summary>
    public static IEnumerable<ContentFault> EveryBoosterHasAType() =>
        from booster in Tables.configBooster.Records
        where booster.type is not (BoosterType.EXP_BOOST or BoosterType.CROWN_BOOST)
        select Tables.configBooster.FaultIn(booster, booster.type, "is no type of boosters, so it boosts nothing");

    /// <summary>
    /// Used for the odds of kings in a chest. Ultimate is looked up among the pieces of configSSR,
    /// the other rarities among the kings. Exclusive items do not count in either case, so a rarity
    /// whose kings are all exclusive is treated as empty, and odds for it become a fault.
    /// </summary>
    private static bool IsThere(ItemRarity rarity) => rarity == ItemRarity.Ultimate
        ? Tables.configSSR.Records.Any(piece => !Tables.configExclusiveItem.Has(piece.catalogItemId))
        : Tables.configKing.Records.Any(king => king.rarity == (int)rarity && !Tables.configExclusiveItem.Has(king.catalogItemId));

    /// <summary>
    /// Tier packs and level packs have separate product tables. A level pack whose productId stands
    /// only among the tier products is still a fault.
    /// </summary>
    public static IEnumerable<ContentFault> EveryPackIsAProductOfTheStore() =>
    [
        .. from pack in Tables.configTierPack.Records
           where !Tables.configTierProduct.Has(pack.productId)
           select Tables.configTierPack.FaultIn(pack, pack.productId, "is no product, so nobody can buy the pack"),
        .. from pack in Tables.configLevelPack.Records
           where !Tables.configLevelProduct.Has(pack.productId)
           select Tables.configLevelPack.FaultIn(pack, pack.productId, "is no product, so nobody can buy the pack"),
    ];
}
