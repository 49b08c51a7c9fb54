/*
 * Buys gold, boosters, daily deals and emotes, and trades kings. Each answer first brings Me up to
 * date, then reports to the analytics, and some post a message or mark a badge. Gems and gold are
 * assigned as totals, while boosters are added to what is held, so an answer must be executed only
 * once. Names and prices for the analytics come from the config tables; an id without a record
 * there skips the steps that need it, not the balance.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class BuyGoldRequest(int itemId) : NumberRequest(RequestType.BUY_GOLD, itemId);

public sealed class BuyGoldResponse : PlainResponse
{
    public int newUserGold, newUserGem, itemBought, coinPromotion;

    protected override void Exchange(Fields body)
    {
        body.Next(ref newUserGold);
        body.Next(ref newUserGem);
        body.Next(ref itemBought);
        body.Next(ref coinPromotion);
    }

    public override void Execute()
    {
        (Me.Currency.Gold, Me.Currency.Gem) = (newUserGold, newUserGem);
        Me.Statistics.CoinPromotionBought = coinPromotion;
        // The bought id serves only to look up the pack's name for the analytics.
        QMAnalytic.BuyGold(QMUtils.GetGoldPackNameById(itemBought));
    }
}

public sealed class BuyBoosterRequest(string itemId) : TextRequest(RequestType.BUY_BOOSTER, itemId);

public sealed class BuyBoosterResponse : RecordResponse<BuyBoosterPacket>
{
    public override void Execute()
    {
        Me.Currency.Gem = packet.userGem;
        // A time that cannot be parsed leaves the server clock as it was.
        GlobalTimer.timeServer = Utils.ParseTime(packet.timeServer) ?? GlobalTimer.timeServer;

        foreach (var (id, added) in packet.boosterValue ?? [])
        {
            // A booster not yet held counts as 0: 2 held and 3 added make 5, and none held makes
            // 3.
            Me.Inventory.boosters[id] = Me.Inventory.boosters.GetValueOrDefault(id) + added;
            Me.OnRewardBoosterPackSuccess?.Invoke(id);
            QMAnalytic.BuyBooster(id);

            // The price is not in the packet, so without a config record the purchase is reported
            // but not the gems spent.
            if (QMConfigManager.Tables.configBooster.GetConfigById(id) is { } booster)
                QMAnalytic.SpendVirtualCurrency(booster.id, GameVirtualCurrencyName.GEM, booster.gemPrice);
        }
    }
}

public sealed class GetDailyDealRequest() : VNUBaseRequest(RequestType.GET_DAILY_DEAL);

public sealed class GetDailyDealResponse : RecordResponse<PFDailyDeal>
{
    public override void Execute() => Me.dailyDeal = packet;
}

public sealed class BuyDailyDealRequest(int id) : NumberRequest(RequestType.BUY_DAILY_DEAL, id);

/// <summary>The packet has contents only when the deal was a chest.</summary>
public sealed class BuyDailyDealResponse : RecordResponse<DailyDealRewardPacket>
{
    public override void Execute()
    {
        Me.Currency.Gem = packet.userGem;
        Me.Statistics.CountChestOpened = packet.countChestOpened;

        // Two ids are in play: dailyDealId finds the entry in the player's list, to mark it
        // bought, and itemId finds the config record with category and price.
        var deal = Me.dailyDeal?.list?.Find(deal => deal.id == packet.dailyDealId);
        deal?.ib = 1;
        TakeGoldAndBadges(packet.chestRewardResponse);
        TakeItems(packet.chestRewardResponse);

        if (QMConfigManager.Tables.configDailyDeal.GetConfigById(packet.itemId) is { } record)
        {
            QMAnalytic.BuyDailyDeal($"{record.id}");

            /// <summary>
            /// If the deal is not in the local list, or has no item id, no single item is added and
            /// no spending is reported; what the chest part held has already been taken.
            /// </summary>
            if (deal?.rid is { Length: > 0 } bought)
                Take(bought, record);
        }
    }

    /// <summary>
    /// Adds the one item of a deal that is not a chest. A chest's contents were taken in Execute,
    /// so adding here would grant the chest itself.
    /// </summary>
    private void Take(string bought, ConfigDailyDealRecord record)
    {
        // The categories of the other deals are the classes of their items.
        if (record.category != ConfigDailyDealRecord.Chest)
            Me.Inventory.AddItem(ItemGrantResponse.Of(bought, record.category));

        // The cases differ only in reports and notices. A category without a case, such as a
        // chest, goes straight on to the spending below.
        switch (record.category)
        {
            case ConfigDailyDealRecord.Arena:
                QMAnalytic.BuyArena(bought);
                UINotificationManager.Instance._ArenaNotify.BeAdd(bought);
                break;

            case ConfigDailyDealRecord.Avatar:
                QMAnalytic.BuyAvatar(bought);
                break;

            case ConfigDailyDealRecord.King:
                QMAnalytic.BuyKing(bought);
                Post(MessageType.OnGrantNewItem, bought);
                break;
        }

        QMAnalytic.SpendVirtualCurrency(bought, GameVirtualCurrencyName.GEM, record.gemPrice);
    }
}

public sealed class BuyEmoteRequest(int itemId) : NumberRequest(RequestType.BUY_EMOTE, itemId);

public sealed class BuyEmoteResponse : PlainResponse
{
    public int newUserGem, emoteBoughtId;

    protected override void Exchange(Fields body)
    {
        body.Next(ref newUserGem);
        body.Next(ref emoteBoughtId);
    }

    public override void Execute()
    {
        Me.Currency.Gem = newUserGem;
        Me.dailyDeal?.emotes?.Find(deal => deal.cid == emoteBoughtId)?.ib = 1;

        // Without a shop record there is no catalogue id to grant, so the inventory and badge stay
        // as they are, but the purchase is still reported and posted.
        if (QMConfigManager.Tables.configEmoteShop.GetConfigById(emoteBoughtId) is { } emote)
        {
            Me.Inventory.AddItem(ItemGrantResponse.Of(emote.catalogItemId, PFConstants.CLASS_EMOTE));
            QMAnalytic.SpendVirtualCurrency(emote.catalogItemId, GameVirtualCurrencyName.GEM, emote.gemPrice);
            UINotificationManager.Instance._Emotes.BeAdd(emote.catalogItemId);
        }

        QMAnalytic.BuyEmote($"{emoteBoughtId}");
        Post(MessageType.OnBuyEmoteSuccess, emoteBoughtId);
    }
}

/// <summary>Asks for one of the trades that the player sees, by its place among them.</summary>
public sealed class ExchangeItemRequest(int itemIdx) : NumberRequest(RequestType.EXCHANGE_ITEM, itemIdx);

public sealed class ExchangeItemResponse : RecordResponse<ExchangeItemPacket>
{
    public override void Execute()
    {
        var kings = Me.Inventory.listKings;
        // Checked before anything is changed, so an answer that names no king leaves the inventory
        // whole.
        string newKing = packet.newItemId ?? throw new WireException("The trade names no king.");

        // TryAdd keeps a king who is already held, so the next line can set the uses in both
        // cases.
        kings.TryAdd(newKing, new KingModel { itemId = newKing });
        kings[newKing].usesLeft = packet.newItemUses;

        // Removal comes before the new counts. An id in both lists is thus gone when its count
        // arrives, and the count is dropped instead of bringing the king back.
        foreach (string id in packet.itemRevokes ?? [])
            kings.Remove(id);

        foreach (var (id, uses) in packet.itemModifyUses ?? [])
            kings.GetValueOrDefault(id)?.usesLeft = uses;

        // Or the next shop would offer the same trade again.
        if (packet.idx == 0)
            Me.Statistics.exchangedItem1 = 1;
        else if (packet.idx == 1)
            Me.Statistics.exchangedItem2 = 1;

        Post(MessageType.OnExchangeItemSuccess, packet);
    }
}
