using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Accounts;

/// <summary>What comes out of a chest, with the odds that the shop shows.</summary>
public static class Chests
{
    /// <summary>Draws a chest's contents and grants them. Whether it earns chest points is the caller's business.</summary>
    public static ChestRewardResponse Open(Account account, string chestId)
    {
        var chest = QMConfigManager.Tables.configOpenChest.GetChestByID(chestId)
            ?? throw new KeyNotFoundException($"{chestId} is no chest.");
        var dice = World.Current.Random;
        int gold = chest.randomGoldRange is [int least, int most] ? dice.Range(least, most + 1) : 0;
        bool hasGems = chest.gemValueProb.Count > 0 && dice.Value < chest.gemProb;

        var contents = new ChestRewardResponse
        {
            chestType = (int)QMSharedUtils.GetChestTypeById(chestId),
            goldReward = gold,
            numGoldEachReward = gold > 0 ? [gold] : [],
            gemReward = hasGems ? dice.PickWeighted(chest.gemValueProb, chance => chance.prob).value : 0,
            itemsReward = [],
        };

        account.Grant(GOLD, contents.goldReward);
        account.Grant(GEM, contents.gemReward);

        for (int card = 0; card < chest.numItem; card++)
        {
            if (dice.Value > chest.dropRate || Draw(chest, account, dice) is not { } item)
                continue;

            int uses = item.Class == CLASS_SSR ? ServicesContent.Settings.usesPerUltimate : 1;
            account.Grant(item.Id, uses);
            contents.itemsReward.Add(ItemGrantResponse.Of(item.Id, item.Class, uses));
        }

        return contents;
    }

    /// <summary>Opens a chest that also counts towards the guaranteed one, with a point for each of its cards.</summary>
    public static ChestRewardResponse OpenForPoints(Account account, string chestId)
    {
        account[STAT_COUNT_CHEST_OPENED] += QMConfigManager.Tables.configOpenChest.GetChestByID(chestId)?.numItem ?? 0;
        return Open(account, chestId);
    }

    /// <summary>The items of a class that chance may bring to this player: of avatars and arenas nobody needs a second.</summary>
    internal static IEnumerable<Item> Collectable(string itemClass, Account account) =>
        from item in Catalog.Of(itemClass)
        where !QMConfigManager.Tables.configExclusiveItem.Has(item.Id)
            && (item.Class is CLASS_KING or CLASS_SSR || account.Holds(item.Id) == 0)
        select item;

    private static Item? Draw(ConfigOpenChestRecord chest, Account account, GameRandom dice)
    {
        var weights = ServicesContent.Settings.chestKindWeights;

        var (kind, odds) = dice.PickWeighted([0, 1, 2], place => weights[place]) switch
        {
            0 => (CLASS_KING, chest.kingProb),
            1 => (CLASS_AVATAR, chest.avatarProb),
            _ => (CLASS_ARENA, chest.arenaProb),
        };

        var rarity = dice.PickWeighted(Enum.GetValues<ItemRarity>(), rarity => odds[rarity]);

        // The rarity is what was promised. Where the kind has nothing new of it, a king comes, whose copies are always of use.
        return OneOf(rarity == ItemRarity.Ultimate ? CLASS_SSR : kind) ?? OneOf(CLASS_KING);

        Item? OneOf(string itemClass) =>
            Collectable(itemClass, account).Where(item => item.Rarity == rarity).ToList() is [_, ..] items ? dice.Pick(items) : null;
    }
}
