/*
 * Builds the texts and the catalogue that a client reads about the game as a whole, none of which
 * depends on who is asking. For gathers named JSON texts: those that follow the clock, the
 * deployment or the accounts are written anew on each call, while the trades and league rewards
 * come ready from a FixedTexts that the world supplies. CatalogItems stands apart and joins items,
 * shop chests and gift boxes into one list, straight from the tables.
 */
using System.Text.Json.Nodes;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.Web;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.AccountService;

/// <summary>What is the same for all players.</summary>
internal static class TitleData
{
    public static Dictionary<string, string> For(Services services, WebCall asker)
    {
        var deployment = services.Deployment;
        var now = services.Now;
        // The season, its weeks and its end are all reckoned from the one reading of the clock
        // above, so they agree even if a season turns during the call. 45 days after the first
        // season began, this gives season 2 with 2 weeks over.
        int season = Calendar.SeasonOf(now);
        var fixedTexts = services.World.Get<FixedTexts>();

        string servers = AccountJson.Write<List<PFServerAPI>>(
            [new() { ver = deployment.buildVersion, host = asker.Host, port = deployment.GamePort, region = nameof(Region.Singapore) }]);

        // The top name is empty until a named account is stored for this season.
        return new Dictionary<string, string>
        {
            [deployment.serverTitleData] = AccountJson.Write(
                new PFGameStatus { maintain = services.IsUnderMaintenance ? 1 : 0, clientVersion = deployment.clientVersion }),
            [TITLE_DATA_SERVER_API_REAL] = servers,
            [TITLE_DATA_SERVER_API_DEV] = servers,
            [TITLE_DATA_VERSION_SEASON] = AccountJson.Write(new VerSeason
            {
                version = season,
                weekCount = Calendar.WeeksPlayed(now),
                userNameTop1 = services.Accounts.Best(1).FirstOrDefault()?.Name ?? "",
            }),
            [TITLE_CONFIG_SEASON_RANKING] =
                AccountJson.Write(new SeasonRankingInfo { Index = season, UTCTime = Utils.TimeText(Calendar.EndOfSeason(now)) }),
            [TITLE_CONFIG_LEAGUES_REWARD] = fixedTexts.LeaguesReward,
            [TITLE_DATA_TRADE_OFFER_V2] = fixedTexts.Trades,
        };
    }

    /// <summary>
    /// A box may list the same goods twice, and ToDictionary throws on a repeated key, so amounts
    /// are summed by id first: 50 and 20 of one id become 70.
    /// </summary>
    public static List<CatalogItem> CatalogItems() =>
    [
        .. Catalog.Items.Select(item => new CatalogItem(item.Id, item.Class, item.Title, "", [])),
        .. QMConfigManager.Tables.configChestShop.Records
            .Select(chest => new CatalogItem(chest.catalogId, CLASS_CHEST, chest.title, "", [])),
        .. from box in Catalog.Boxes
           select new CatalogItem(box.Id, CLASS_GIFTBOX, box.Title, box.Description, box.Chest.Length > 0 ? [box.Chest] : [])
           {
               // Frame 0 counts as a frame; only a negative number means none. The number is sent
               // as a JSON string.
               CustomData = box.Frame < 0 ? null : new JsonObject { [ITEM_AVA_FRAME] = $"{box.Frame}" }.ToJsonString(),
               Container = new CatalogContainer(
                   [], box.Goods.GroupBy(goods => goods.Id).ToDictionary(same => same.Key, same => same.Sum(goods => goods.Amount))),
           },
    ];

    private sealed class FixedTexts
    {
        /// <summary>
        /// The range starts at 1, so its count is also its last day, and each offer's id is its
        /// day.
        /// </summary>
        public string Trades { get; } = AccountJson.Write<List<PFGlobalTradeOffer>>(
        [
            .. from day in Enumerable.Range(1, TradeRecord.LastDay)
               select new PFGlobalTradeOffer { id = day, items = [.. ServicesContent.Tables.TradesOn(day).Select(Offer)] },
        ]);

        public string LeaguesReward { get; } = new JsonObject
        {
            ["data"] = new JsonArray([.. QMConfigManager.Tables.configLeaguesReward.Records.Select(Row)]),
        }.ToJsonString();

        /// <summary>
        /// Goods that the catalogue does not know are sent as Common.
        /// </summary>
        private static PFItemTrade Offer(TradeRecord trade) => new()
        {
            itemId = trade.king,
            exchangeItems =
            [
                .. from goods in trade.price
                   let rarity = Catalog.Find(goods.Id)?.Rarity ?? ItemRarity.Common
                   select new PFItemTradeDetail { itemId = goods.Id, num = goods.Amount, rarity = (int)rarity },
            ],
        };

        /// <summary>
        /// The JSON keys are the record's member names, so renaming a member changes what the
        /// client receives.
        /// </summary>
        private static JsonObject Row(ConfigLeaguesRewardRecord rank) => new()
        {
            [nameof(rank.IdRanking)] = rank.IdRanking,
            [nameof(rank.SeasonReset)] = rank.SeasonReset,
            [nameof(rank.GemReward)] = rank.GemReward,
            [nameof(rank.CrownReward)] = rank.CrownReward,
            [nameof(rank.IdFrameReward)] = rank.IdFrameReward,
        };
    }
}
