/*
 * Sells gold, boosters, emotes and daily deals for gems, and trades spare copies of kings for
 * another king. A purchase looks up its record, makes its checks, takes the price, grants the
 * goods and answers with balances read after that. Deals and trades also leave a mark in the
 * account that refuses a second purchase. BuyEmote sets such a mark too, so that an emote bought
 * in the shop counts as bought among the deals of the day.
 */
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.GameServer;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.LocalServices.Requests;

/// <summary>What gems and spare kings can buy.</summary>
internal static class Shop
{
    public static ErrorCode BuyGold(Call call)
    {
        var account = call.Account;

        if (Tables.configGoldShop.GetConfigById(call.Body.GetInt()) is not { } pack)
            return ErrorCode.CONF_SHOP_GOLD_NOT_FOUND;

        if (!account.TryPay(GEM, pack.gemPrice))
            return ErrorCode.NOT_ENOUGH_GEM;

        account.Grant(GOLD, pack.goldReward);

        new BuyGoldResponse
        {
            newUserGold = account.Holds(GOLD),
            newUserGem = account.Holds(GEM),
            itemBought = pack.id,
            coinPromotion = account[STAT_COIN_PROMOTION],
        }.Write(call.Answer);

        return ErrorCode.OK;
    }

    public static ErrorCode BuyBooster(Call call)
    {
        var account = call.Account;

        // A booster that is not open is refused just like one that does not exist.
        if (Tables.configBooster.GetConfigById(call.Body.GetString()) is not { isOpen: 1 } booster)
            return ErrorCode.CONF_SHOP_BOOSTER_NOT_FOUND;

        if (!account.TryPay(GEM, booster.gemPrice))
            return ErrorCode.NOT_ENOUGH_GEM;

        account.Grant(booster.id, booster.value);

        // boosterValue tells what this purchase added and not the new total.
        new BuyBoosterPacket
        {
            userGem = account.Holds(GEM),
            timeServer = Utils.TimeText(call.Services.Now),
            boosterValue = new() { [booster.id] = booster.value },
        }.Serialize(call.Answer);

        return ErrorCode.OK;
    }

    public static ErrorCode BuyEmote(Call call)
    {
        var account = call.Account;

        if (Tables.configEmoteShop.GetConfigById(call.Body.GetInt()) is not { } emote)
            return ErrorCode.CONF_EMOTE_NOT_FOUND;

        // Stands before the payment, since a second copy of an emote would cost gems for nothing.
        if (account.Holds(emote.catalogItemId) > 0)
            return ErrorCode.EMOTE_ALREADY_HAVE;

        if (!account.TryPay(GEM, emote.gemPrice))
            return ErrorCode.NOT_ENOUGH_GEM;

        account.Grant(emote.catalogItemId);
        // The shop's id is matched with the cid of the deal. Without deals, without emotes among
        // them or without a match, the chain stops and nothing is marked.
        account.Common.dailyDeal?.emotes?.Find(deal => deal.cid == emote.id)?.ib = 1;

        new BuyEmoteResponse { newUserGem = account.Holds(GEM), emoteBoughtId = emote.id }.Write(call.Answer);
        return ErrorCode.OK;
    }

    public static ErrorCode TellDeals(Call call)
    {
        // Counts on the account having its deals already; nothing is drawn up here.
        call.Account.Common.dailyDeal!.Serialize(call.Answer);
        return ErrorCode.OK;
    }

    public static ErrorCode BuyDeal(Call call)
    {
        int id = call.Body.GetInt();
        var account = call.Account;

        // The id names an entry in the player's own list, while its cid leads to the record with
        // price and category. An entry without a rid has nothing to hand over and is treated as
        // not found.
        if (account.Common.dailyDeal?.list?.Find(deal => deal.id == id) is not { rid: { } subject } deal)
            return ErrorCode.DAILY_DEAL_ID_NOT_FOUND;

        if (deal.ib > 0)
            return ErrorCode.DAILY_DEAL_BOUGHT_ALREADY;

        if (Tables.configDailyDeal.GetConfigById(deal.cid) is not { } record)
            return ErrorCode.CONF_DAILY_DEAL_NOT_FOUND;

        // A chest may have brought it since the morning.
        if (record.category is ConfigDailyDealRecord.Arena or ConfigDailyDealRecord.Avatar && account.Holds(subject) > 0)
            return ErrorCode.ITEM_INVENTORY_EXISTED;

        if (!account.TryPay(GEM, record.gemPrice))
            return ErrorCode.NOT_ENOUGH_GEM;

        deal.ib = 1;
        // A chest is opened on the spot and its contents go into the answer. In every other
        // category the subject itself is granted, and the null sent for the chest says so.
        var chest = record.category == ConfigDailyDealRecord.Chest ? Chests.OpenForPoints(account, subject) : null;

        if (chest is null)
            account.Grant(subject);

        new DailyDealRewardPacket
        {
            dailyDealId = id,
            itemId = record.id,
            userGem = account.Holds(GEM),
            chestRewardResponse = chest,
            countChestOpened = account[STAT_COUNT_CHEST_OPENED],
        }.Serialize(call.Answer);

        // Of the balances the answer has only the gems, though a chest can bring more.
        call.PushBalances();
        return ErrorCode.OK;
    }

    /// <summary>Only spare copies are traded, so no king ever leaves a collection.</summary>
    public static ErrorCode Trade(Call call)
    {
        int index = call.Body.GetInt();
        var account = call.Account;
        var trades = ServicesContent.Tables.TradesOn(call.Services.Now.Day);

        // An index means a place in today's list, which follows the day of the month, so none is
        // accepted near midnight. The upper bound is the shorter of that list and the day's limit.
        if (call.Services.Midnight.IsNear || index < 0 || index >= Math.Min(trades.Count, TradeRecord.MostInADay))
            return ErrorCode.EXCHANGE_ITEM_INVALID_INDEX;

        var trade = trades[index];
        // Two marks serve two places. Any index above 0 shares the second, so a third trade in a
        // day would need a mark of its own.
        string made = index == 0 ? STAT_EXCHANGED_ITEM_1 : STAT_EXCHANGED_ITEM_2;

        if (account[made] > 0)
            return ErrorCode.EXCHANGED_ITEM;

        // All pays while it checks and stops at the first king with too few spare copies. Those
        // paid before it are given back by the refusal.
        if (!trade.price.All(copies => account.TryPaySpare(copies.Id, copies.Amount)))
            return ErrorCode.EXCHANGE_ITEM_USER_INVALID;

        account.Grant(trade.king);
        account[made] = 1;

        // A price may name the same king twice, and ToDictionary throws on a repeated key, hence
        // Distinct. The values are the copies left after the trade. Nothing is revoked, because at
        // least one copy of each king stays.
        new ExchangeItemPacket
        {
            idx = index,
            newItemId = trade.king,
            newItemUses = account.Holds(trade.king),
            itemRevokes = [],
            itemModifyUses = trade.price.Select(copies => copies.Id).Distinct().ToDictionary(king => king, account.Holds),
        }.Serialize(call.Answer);

        return ErrorCode.OK;
    }
}
