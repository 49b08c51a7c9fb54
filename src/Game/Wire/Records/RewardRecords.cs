using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>What was in a chest, a box or a deal.</summary>
[MessagePackObject]
public sealed class ChestRewardResponse : IRecord
{
    [Key(0)] public int chestType;
    [Key(1)] public int goldReward;
    [Key(2)] public int gemReward;
    [Key(3)] public int material;
    [Key(4)] public List<ItemGrantResponse>? itemsReward;
    [Key(5)] public List<ItemRewardExp>? itemsExp;

    /// <summary>The gold of each card; together they are the chest's gold.</summary>
    [Key(6)] public List<int>? numGoldEachReward;

    [Key(7)] public int crownReward;
}

/// <summary>An item that now belongs to the player.</summary>
[MessagePackObject]
public sealed class ItemGrantResponse : IRecord
{
    [Key(0)] public string? id;
    [Key(1)] public string? instanceId;
    [Key(2)] public string? itemClass;
    [Key(3)] public Dictionary<string, string>? customData;

    private const string UsesKey = "uses";

    /// <summary>What the grant adds to the player's copies or uses: one, unless its custom data says more.</summary>
    [IgnoreMember]
    public int UsesAdded => int.TryParse(customData?.GetValueOrDefault(UsesKey), out int uses) ? uses : 1;

    /// <summary>An account has one stack of each item, which goes by the item's own id.</summary>
    public static ItemGrantResponse Of(string id, string itemClass, int uses = 1) =>
        new() { id = id, instanceId = id, itemClass = itemClass, customData = uses == 1 ? null : new() { [UsesKey] = $"{uses}" } };
}

/// <summary>Experience for an item that the player has.</summary>
[MessagePackObject]
public sealed class ItemRewardExp : IRecord
{
    [Key(0)] public string? itemId;
    [Key(1)] public int expReward;
}

/// <summary>A chest was opened. Balances are those after it.</summary>
[MessagePackObject]
public sealed class ChestRewardPacket : IRecord
{
    [Key(0)] public string? chestId;
    [Key(1)] public int gemReward;
    [Key(2)] public int userGem;
    [Key(3)] public ChestRewardResponse? rewardContent;
    [Key(4)] public int userCrown;
    [Key(5)] public string? timeNextFreeChest;
    [Key(6)] public int userGold;
    [Key(7)] public int goldReward;
    [Key(8)] public string? timeNextFreeWooden;
    [Key(9)] public int adsViewWoodenChest;
    [Key(10)] public int countChestOpened;
}

/// <summary>Boosters were bought.</summary>
[MessagePackObject]
public sealed class BuyBoosterPacket : IRecord
{
    [Key(0)] public int userGem;
    [Key(1)] public string? timeServer;

    /// <summary>Uses added, by the booster's id.</summary>
    [Key(2)] public Dictionary<string, int>? boosterValue;
}

/// <summary>A deal of the day was bought.</summary>
[MessagePackObject]
public sealed class DailyDealRewardPacket : IRecord
{
    [Key(0)] public int dailyDealId;
    [Key(1)] public int itemId;
    [Key(2)] public int userGem;
    [Key(3)] public ChestRewardResponse? chestRewardResponse;
    [Key(4)] public int countChestOpened;
}

/// <summary>Kings were exchanged for another one.</summary>
[MessagePackObject]
public sealed class ExchangeItemPacket : IRecord
{
    [Key(0)] public int idx;
    [Key(1)] public string? newItemId;
    [Key(2)] public int newItemUses;
    [Key(3)] public List<string>? itemRevokes;
    [Key(4)] public Dictionary<string, int>? itemModifyUses;
}

/// <summary>A gift box was opened.</summary>
[MessagePackObject]
public sealed class GiftBoxRewardPacket : IRecord
{
    [Key(0)] public string? itemInstanceId;
    [Key(1)] public int userGem;
    [Key(2)] public int userCrown;
    [Key(3)] public ChestRewardResponse? chestRewardResponse;
    [Key(4)] public int avaFrame;
}

/// <summary>A reward for staying was claimed.</summary>
[MessagePackObject]
public sealed class OnlineRewardPacket : IRecord
{
    [Key(0)] public int idx;
    [Key(1)] public int userGem;
    [Key(2)] public int userCrown;
    [Key(3)] public int boosterExpValue;
    [Key(4)] public int boosterCrownValue;
    [Key(5)] public ChestRewardResponse? chestRewardResponse;

    /// <summary>When the next one opens.</summary>
    [Key(6)] public string? nextTimeCooldown;

    [Key(7)] public int userGold;
    [Key(8)] public int gemReward;
    [Key(9)] public int goldReward;
    [Key(10)] public int crownReward;
    [Key(11)] public int boosterExpReward;
    [Key(12)] public int boosterCrownReward;
    [Key(13)] public int countChestOpened;
}

/// <summary>The deals of a day. Accounts store them as JSON, so these fields keep their names, and those of a deal too.</summary>
[MessagePackObject]
public sealed class PFDailyDeal : IRecord
{
    [Key(0)] public string? dt;
    [Key(1)] public List<PFDailyDealDetail>? list;
    [Key(2)] public List<PFDailyDealDetail>? emotes;
}

/// <summary>One deal.</summary>
[MessagePackObject]
public sealed class PFDailyDealDetail : IRecord
{
    [Key(0)] public int id;

    /// <summary>Its row in the table of deals; 0 for a blocked one.</summary>
    [Key(1)] public int cid;

    /// <summary>1 when it was bought.</summary>
    [Key(2)] public int ib;

    /// <summary>The item that it grants.</summary>
    [Key(3)] public string? rid;
}

/// <summary>The exchanges of a day.</summary>
[MessagePackObject]
public sealed class PFGlobalTradeOffer : IRecord
{
    /// <summary>
    /// From midnight on. A request names an exchange by its place alone, and one that was on its way then would take other kings than
    /// the player has seen.
    /// </summary>
    public static readonly TimeSpan ClosedFor = TimeSpan.FromSeconds(30);

    [Key(0)] public int id;
    [Key(1)] public List<PFItemTrade>? items;
}

/// <summary>A king, and what is given for it.</summary>
[MessagePackObject]
public sealed class PFItemTrade : IRecord
{
    [Key(0)] public string? itemId;
    [Key(1)] public List<PFItemTradeDetail>? exchangeItems;
}

/// <summary>One of the kings that are given, and how many copies of him.</summary>
[MessagePackObject]
public sealed class PFItemTradeDetail : IRecord
{
    [Key(0)] public string? itemId;
    [Key(1)] public int rarity;
    [Key(2)] public int num;
}
