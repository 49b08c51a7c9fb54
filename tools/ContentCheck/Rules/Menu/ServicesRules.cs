/*
 * Checks the tables of the local services against each other and against the tables of the game:
 * starting goods, payment of places, gifts and news by mail, rewards for staying and daily trades.
 * Own gives the services' tables and Tables those of the game. TheServicesCanReadTheirTables
 * reports tables that are broken or empty, which matters for the rest, since a rule that walks
 * over rows finds nothing wrong in an empty table. Amounts are judged by IsAmong and chests by
 * IsChestOrNone.
 */
using Quellmark.Game.Core;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What the services give: to new accounts, by mail, for staying and in trades.</summary>
public static class ServicesRules
{
    private static ServicesContent Own => ServicesContent.Tables;

    /// <summary>
    /// Joins the faults that the tables hold about their own text with one fault for each table
    /// that has no rows.
    /// </summary>
    public static IEnumerable<ContentFault> TheServicesCanReadTheirTables() =>
    [
        .. Own.Texts.SelectMany(text => text.Faults),
        .. Own.Texts.Where(text => text.Count == 0).Select(text => new ContentFault(text.Name, 0, "rows", "0", "the table is missing")),
    ];

    public static IEnumerable<ContentFault> NewAccountsCanPlay()
    {
        foreach (var row in Own.SettingsTable.Records)
        {
            // What an account may start with: every currency and every item of the catalog, by id.
            string[] everything = [.. Catalog.Currencies, .. Catalog.Items.Select(item => item.Id)];

            foreach (var goods in row.startGoods.Where(goods => !IsAmong(goods, everything)))
                yield return Own.SettingsTable.FaultIn(row, goods, "is no amount of anything", nameof(row.startGoods));

            // One item of each of these classes must be among the starting goods. Catalog.Find may
            // give null for an id that it does not know, and then the class is null and matches
            // none of them.
            foreach (string kind in new[] { CLASS_KING, CLASS_ARENA, CLASS_AVATAR })
            {
                if (!row.startGoods.Any(goods => Catalog.Find(goods.Id)?.Class == kind))
                    yield return Own.SettingsTable.FaultIn(row, kind, "is missing, so a new player has none", nameof(row.startGoods));
            }

            // Crowns may be spread over several entries, so they are added up: two entries of 50
            // pay a price of 100. Without an entry the sum is 0.
            if (row.startGoods.Where(goods => goods.Id == CROWN).Sum(goods => goods.Amount) < ConfigGlobalSetting.crownPriceOpenChest)
                yield return Own.SettingsTable.FaultIn(row, CROWN, "does not pay for the tutorial's chest", nameof(row.startGoods));

            foreach (string gift in new[] { row.welcomeGift, row.seasonGift, row.levelGift }.Where(gift => !Own.Gifts.Has(gift)))
                yield return Own.SettingsTable.FaultIn(row, gift, "is no gift");

            // The pattern asks for exactly three weights, none negative. The sum is taken only
            // when it matches, and refuses 0, 0, 0, which would leave no kind to choose; 0, 0, 5
            // is fine.
            if (row.chestKindWeights is not [>= 0, >= 0, >= 0] || row.chestKindWeights.Sum() == 0)
                yield return Own.SettingsTable.FaultIn(row, row.chestKindWeights.Count, "must be three weights", "chestKindWeights");

            if (row.secondsToFullPay < 1)
                yield return Own.SettingsTable.FaultIn(row, row.secondsToFullPay, "must be a time, or no match can be settled");
        }
    }

    /// <summary>
    /// The number of places comes from the length of rewardExp in the first row of the global
    /// settings: eight entries ask for places 1 to 8. Without that row no place is asked for, and
    /// AccountsHaveTheirSettings reports the missing row.
    /// </summary>
    public static IEnumerable<ContentFault> EveryPlaceIsPaid() =>
        from place in Enumerable.Range(1, Tables.configGlobalSetting.Records.FirstOrDefault()?.rewardExp.Count ?? 0)
        where !Own.Places.Has(place)
        select Own.Places.Lacks("place", place, "has no row, so such a match cannot be settled");

    /// <summary>The answer to a claim tells of gems and crowns alone.</summary>
    public static IEnumerable<ContentFault> GiftsHoldWhatTheMailCanShow() =>
    [
        .. from gift in Own.Gifts.Records
           from goods in gift.goods
           where !IsAmong(goods, GEM, CROWN)
           select Own.Gifts.FaultIn(gift, goods, "is no amount of gems or crowns"),
        .. from gift in Own.Gifts.Records
           where !IsChestOrNone(gift.chest)
           select Own.Gifts.FaultIn(gift, gift.chest, "is no type of chest"),
        .. from gift in Own.Gifts.Records
           where gift.frame >= 0 && !Tables.configAvatarFrame.Has(gift.frame)
           select Own.Gifts.FaultIn(gift, gift.frame, "is no frame"),
    ];

    /// <summary>
    /// Title and text are looked up one by one, so a gift that lacks both gives two faults.
    /// </summary>
    public static IEnumerable<ContentFault> MailIsWritten() =>
    [
        .. from gift in Own.Gifts.Records
           from term in new[] { gift.title, gift.description }
           where !TermRules.English.Has(term)
           select Own.Gifts.FaultIn(gift, term, "has no text in English"),
        .. from news in Own.News.Records
           from term in new[] { news.title, news.text }
           where !TermRules.English.Has(term)
           select Own.News.FaultIn(news, term, "has no text in English"),
    ];

    /// <summary>
    /// Sign makes 1 of any chest name and 0 of an empty one, so the sum counts things: one currency
    /// alone gives 1, a currency with a chest 2, an empty slot 0. Only 1 passes, and then the chest
    /// or the currency itself must be known.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRewardForStayingIsOneThing() =>
        from slot in Own.OnlineRewards.Records
        where slot.goods.Count + Math.Sign(slot.chest.Length) != 1 || !IsChestOrNone(slot.chest)
            || !slot.goods.All(goods => IsAmong(goods, GOLD, GEM, CROWN, Boosters.Exp, Boosters.Crown))
        select Own.OnlineRewards.FaultIn(slot, slot.id, "must be one currency, one booster or one chest, or its slot cannot show it");

    /// <summary>
    /// Walks over the days and not over the trades, because a day without trades has no row that
    /// could be reported.
    /// </summary>
    public static IEnumerable<ContentFault> EveryDayHasItsTrades() =>
        from day in Enumerable.Range(1, TradeRecord.LastDay)
        where Own.TradesOn(day).Count is 0 or > TradeRecord.MostInADay
        select Own.Trades.Lacks("day", day, $"must have 1 to {TradeRecord.MostInADay} trades");

    /// <summary>
    /// An empty price is refused by itself, since All is true for an empty list. Every part of the
    /// price must be a king other than the one on offer, in an amount above 0.
    /// </summary>
    public static IEnumerable<ContentFault> TradesAreKingsForOtherKings() =>
        from trade in Own.Trades.Records
        let kings = Tables.configKing.Records.Select(king => king.catalogItemId).ToArray()
        where !kings.Contains(trade.king) || trade.price.Count == 0
            || !trade.price.All(goods => goods.Id != trade.king && IsAmong(goods, kings))
        select Own.Trades.FaultIn(trade, trade.king, "must be a king, and its price copies of others");

    /// <summary>
    /// An amount of 0 or less fails even if the id is among those allowed, so callers need no check
    /// of their own.
    /// </summary>
    private static bool IsAmong(Goods goods, params string[] ids) => goods.Amount > 0 && ids.Contains(goods.Id);

    /// <summary>
    /// An empty name means that there is no chest and passes. Rules that need a chest must check
    /// for that themselves.
    /// </summary>
    private static bool IsChestOrNone(string chest) => chest.Length == 0 || Tables.configOpenChest.Has(chest);
}
