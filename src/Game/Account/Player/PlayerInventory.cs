using System.Globalization;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>A thing in the player's collection.</summary>
public abstract class OwnedItem
{
    public string itemId = "";
    public string instanceId = "";
    public int usesLeft;
    public bool isEquipped;
}

/// <summary>His uses are his copies.</summary>
public sealed class KingModel : OwnedItem;

public sealed class EmoteModel : OwnedItem;

public sealed class ArenaModel : OwnedItem;

public sealed class AvatarModel : OwnedItem;

/// <summary>A piece that only its owners can draw.</summary>
public sealed class SSRModel : OwnedItem;

/// <summary>What the player owns, by the ids of the catalogue and in the order in which it came.</summary>
public sealed class PlayerInventory
{
    public readonly OrderedDictionary<string, KingModel> listKings = [];
    public readonly OrderedDictionary<string, EmoteModel> listEmotes = [];
    public readonly OrderedDictionary<string, ArenaModel> listArenas = [];
    public readonly OrderedDictionary<string, AvatarModel> listAvatars = [];
    public readonly OrderedDictionary<string, SSRModel> listSSR = [];

    /// <summary>The uses that are left of each booster.</summary>
    public readonly OrderedDictionary<string, int> boosters = [];

    // Rewards of the league that wait to be claimed, with the rank that earned them
    public readonly OrderedDictionary<ItemInstance, int> dailyRewards = [];
    public readonly OrderedDictionary<ItemInstance, int> weeklyRewards = [];

    /// <summary>By the ids of their instances: a player can have several of one kind.</summary>
    internal readonly OrderedDictionary<string, PFGiftbox> giftboxes = [];

    /// <summary>Takes an item in the place of an earlier one of its kind. What no screen shows is ignored.</summary>
    public void AddItem(ItemInstance? item)
    {
        if (item is null || string.IsNullOrEmpty(item.ItemInstanceId))
            return;

        switch (item.ItemClass)
        {
            case PFConstants.CLASS_KING: Keep(listKings, item); break;
            case PFConstants.CLASS_EMOTE: Keep(listEmotes, item); break;
            case PFConstants.CLASS_ARENA: Keep(listArenas, item); break;
            case PFConstants.CLASS_AVATAR: Keep(listAvatars, item); break;
            case PFConstants.CLASS_SSR: Keep(listSSR, item); break;
            case PFConstants.CLASS_DAILY_REWARD: KeepReward(dailyRewards, item); break;
            case PFConstants.CLASS_WEEKLY_REWARD: KeepReward(weeklyRewards, item); break;
            case PFConstants.CLASS_GIFTBOX: KeepGiftbox(item); break;

            case PFConstants.CLASS_BOOSTER when item.CustomData is not null:
                boosters[item.ItemId] = Number(item, PFConstants.ITEM_BOOSTER_VALUE);
                break;
        }
    }

    /// <summary>Takes what the game server has granted. Its copies or uses come on top of those that the player has.</summary>
    public void AddItem(ItemGrantResponse? grant)
    {
        if (grant?.id is not { } id)
            return;

        int uses = (listKings.GetValueOrDefault(id)?.usesLeft ?? listSSR.GetValueOrDefault(id)?.usesLeft ?? 0) + grant.UsesAdded;
        AddItem(new ItemInstance(id, grant.itemClass, grant.instanceId) { CustomData = grant.customData, RemainingUses = uses });
    }

    /// <summary>The uses of the first booster of a type.</summary>
    public float GetBoosterValue(string type) =>
        boosters.FirstOrDefault(booster => QMConfigManager.Tables.configBooster.GetConfigById(booster.Key)?.type == type).Value;

    public void TryRemoveDailyWeeklyRewards(string instanceId)
    {
        foreach (var rewards in (OrderedDictionary<ItemInstance, int>[])[dailyRewards, weeklyRewards])
        {
            if (Find(rewards, instanceId) is { } reward)
                rewards.Remove(reward);
        }
    }

    public void Clear()
    {
        listKings.Clear();
        listEmotes.Clear();
        listArenas.Clear();
        listAvatars.Clear();
        listSSR.Clear();
        boosters.Clear();
        dailyRewards.Clear();
        weeklyRewards.Clear();
        giftboxes.Clear();
    }

    internal void KeepGiftbox(ItemInstance item)
    {
        var box = new PFGiftbox
        {
            itemId = item.ItemId,
            instanceId = item.ItemInstanceId ?? "",
            title = item.DisplayName,
            timeExpired = item.Expiration ?? Engine.World.Current.Clock.Utc,
            usesLeft = item.RemainingUses ?? 0,
            customData = item.CustomData,
        };

        box.CompleteFrom(QMDataManager.GetCatalogItemById(item.ItemId));
        giftboxes[box.instanceId] = box;
    }

    private static void Keep<T>(OrderedDictionary<string, T> owned, ItemInstance item) where T : OwnedItem, new() =>
        owned[item.ItemId] = new T { itemId = item.ItemId, instanceId = item.ItemInstanceId!, usesLeft = item.RemainingUses ?? 0 };

    private static void KeepReward(OrderedDictionary<ItemInstance, int> rewards, ItemInstance item)
    {
        if (Find(rewards, item.ItemInstanceId) is null)
            rewards[item] = Number(item, PFConstants.ITEM_RANK);
    }

    private static ItemInstance? Find(OrderedDictionary<ItemInstance, int> rewards, string? instanceId) =>
        rewards.Keys.FirstOrDefault(reward => reward.ItemInstanceId == instanceId);

    private static int Number(ItemInstance item, string key) =>
        int.TryParse(item.CustomData?.GetValueOrDefault(key), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
