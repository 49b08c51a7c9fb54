/*
 * Keeps a second account of a player's goods, to be compared with the store at the end. Enter
 * reads a granted request and its answer, takes prices from the config tables, and books each gain
 * or payment through Add into changes; Earn does so for match results. Differences then lets Rise
 * add the rewards for levels and ranks, and reports each thing whose start plus changes is not
 * what the account holds. It belongs after the last entry and must be called once, since Rise
 * books its rewards anew at each call.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.Harness;

/// <summary>
/// What one player must have: what he began with, less the prices on the shop's tags, and all that he was told he has got. The balances
/// in the answers are not read; they would only repeat the store.
/// </summary>
/// <param name="start">His account before he could do anything.</param>
internal sealed class Passbook(string name, Account start)
{
    private static readonly string[] statistics = [STAT_EXP, STAT_RANK_POINT, STAT_TOTAL_MATCHES];

    /// <summary>
    /// Net change by id, negative for what was paid; the starting amounts stay in start and are
    /// added only in Differences.
    /// </summary>
    private readonly Dictionary<string, int> changes = [];
    private readonly Dictionary<int, BattleRewardData> rewards = [];
    private readonly List<string> faults = [];
    /// <summary>
    /// Goes on from the count in start, so a player who begins with 1 pays for his first change
    /// here, and one who begins with 0 does not.
    /// </summary>
    private int namesChosen = start[STAT_COUNT_CHANGE_NAME];

    public int LevelChestsOpened { get; private set; }

    /// <summary>A request that has been granted; false when it is none that gives or takes anything.</summary>
    public bool Enter(RequestType type, ByteReader request, ByteReader answer)
    {
        // The readers move forward with each read, so the order of the reads is the layout of the
        // packet. Some guards read too; if such a guard finds no config row, the request ends in
        // the default and nothing is booked.
        switch (type)
        {
            case RequestType.OPEN_CHEST:
                BuyChest((ChestType)request.GetInt(), (ChestOpenType)request.GetInt());
                Take(answer.Deserialize<ChestRewardPacket>().rewardContent);
                return true;
            case RequestType.BUY_GOLD when Tables.configGoldShop.GetConfigById(request.GetInt()) is { } pack:
                return Buy(GOLD, pack.goldReward, pack.gemPrice);
            case RequestType.BUY_BOOSTER when Tables.configBooster.GetConfigById(request.GetString()) is { } booster:
                return Buy(booster.id, booster.value, booster.gemPrice);
            case RequestType.BUY_EMOTE when Tables.configEmoteShop.GetConfigById(request.GetInt()) is { } emote:
                return Buy(emote.catalogItemId, 1, emote.gemPrice);
            case RequestType.BUY_DAILY_DEAL when answer.Deserialize<DailyDealRewardPacket>() is var sale:
                // The answer names the deal, but its goods and price are looked up from the list
                // in start, which must therefore hold the deals of the day.
                var deal = start.Common.dailyDeal!.list!.Find(deal => deal.id == sale.dailyDealId)!;
                Take(sale.chestRewardResponse);
                // With a chest in the answer its contents are already booked by Take, so the
                // deal's own id is added 0 times and only the gems are paid.
                return Buy(deal.rid!, sale.chestRewardResponse is null ? 1 : 0, Tables.configDailyDeal.GetConfigById(deal.cid)!.gemPrice);
            // The request gives only a position in the list of trades, so the day in start must be
            // the one on which he trades.
            case RequestType.EXCHANGE_ITEM when ServicesContent.Tables.TradesOn(start.RenewedAt.Day)[request.GetInt()] is var trade:
                trade.price.ToList().ForEach(copies => Add(copies.Id, -copies.Amount));
                return Add(trade.king, 1);
            case RequestType.UPGRADE_KING:
                return Upgrade(request.GetString(), request.GetInt());
            case RequestType.CHANGE_NAME:
                return Add(GEM, namesChosen++ > 0 ? -ConfigGlobalSetting.gemPriceChangeName : 0);
            case RequestType.JOIN_DAILY_TOURNAMENT or RequestType.BUY_CONTINUE_DAILY_TOURNAMENT:
                // Read only to get past it: the price is the second number. A negative price
                // counts as 0.
                request.GetInt();
                return Add(GEM, -Math.Max(request.GetInt(), 0));
            case RequestType.CLAIM_GIFTBOX when answer.Deserialize<GiftBoxRewardPacket>() is var gift:
                // The dot after the id keeps one box from matching another whose id merely begins
                // alike, as "box1" would match "box10.7". Single throws unless exactly one fits.
                var box = Catalog.Boxes.Single(box => gift.itemInstanceId!.StartsWith($"{box.Id}.", StringComparison.Ordinal));
                Add(box.Id, -1);
                LevelChestsOpened += box.Id.StartsWith(ServicesContent.Settings.levelGift, StringComparison.Ordinal) ? 1 : 0;
                box.Goods.ToList().ForEach(goods => Add(goods.Id, goods.Amount));
                Take(gift.chestRewardResponse);
                return true;
            case RequestType.CLAIM_ONLINE_REWARD or RequestType.CLAIM_ADS_ONLINE_REWARD:
                Take(answer.Deserialize<OnlineRewardPacket>());
                return true;
            case RequestType.ADS_BATTLE_REWARD when answer.Deserialize<AdsBattleRewardPacket>() is var bonus:
                // Both parts run, because Add returns true.
                return Add(STAT_EXP, bonus.expReward) && Add(CROWN, bonus.crownReward);
            case RequestType.CLAIM_BATTLE_REWARD or RequestType.QUIT_BATTLE:
                // Earn does the booking, though the caller is told false.
                Earn(request.GetInt(), answer.Deserialize<BattleRewardData>());
                return false;
            case RequestType.RESUME_BATTLE when answer.Deserialize<BattleResumeSessionPacket>().rewardData is { } reward:
                Earn(request.GetInt(), reward);
                return false;
            default:
                return false;
        }
    }

    /// <summary>However often he is told of a match, it counts once, and it must be the same each time.</summary>
    public void Earn(int match, BattleRewardData reward)
    {
        // Adding first tells a new match from a repeated one; a repeat is only compared by place,
        // experience and points, and books nothing.
        if (!rewards.TryAdd(match, reward))
        {
            if (Gist(rewards[match]) != Gist(reward))
                faults.Add($"{name} has earned both {Gist(rewards[match])} and {Gist(reward)} in match {match}.");

            return;
        }

        bool isOrdinary = (reward.rewardFlag & BattleRewardFlag.DAILY_TOURNAMENT_WIN) == 0;
        // Gold is worked out from the table of places and not read from the reward. The rank index
        // starts at 0 and the places at 1, so index 0 looks up place 1. A tournament win brings no
        // gold here.
        int gold = isOrdinary ? ServicesContent.Tables.Places[reward.idxRank + 1]!.gold : 0;
        Add(GOLD, ServicesContent.Settings.PartOf(gold, reward.matchLength));
        Add(CROWN, reward.crownBalanceChanged + reward.crownBoosterReward);
        // The two boosters are used up differently: a bonus of 5 crowns uses 5 of the crown
        // booster, while a bonus of 40 experience uses a single experience booster and a bonus of
        // 0 none.
        Add(Boosters.Crown, -reward.crownBoosterReward);
        Add(Boosters.Exp, -Math.Sign(reward.expBoosterReward));
        Add(STAT_EXP, reward.expBalanceChanged + reward.expBoosterReward);
        Add(STAT_RANK_POINT, reward.rankPointBalanceChanged);
        Add(STAT_TOTAL_MATCHES, 1);

        static (int Place, int Exp, int Points) Gist(BattleRewardData it) => (it.idxRank + 1, it.newExp, it.newRankPoint);
    }

    /// <summary>Closes the book.</summary>
    public IEnumerable<string> Differences(Account account)
    {
        Rise();
        // Union drops repeats, so a booster that is also in the catalog is not reported twice.
        string[] things = [GOLD, GEM, CROWN, .. Catalog.Items.Select(item => item.Id).Union([Boosters.Exp, Boosters.Crown])];

        // The three kinds are counted in different places: goods by Holds, statistics by the
        // account's indexer, and boxes by the gifts in the mail.
        var lines = things.Select(id => (Id: id, Began: start.Holds(id), Has: account.Holds(id)))
            .Concat(statistics.Select(id => (Id: id, Began: start[id], Has: account[id])))
            .Concat(Catalog.Boxes.Select(box => (box.Id, Began: InMail(start, box), Has: InMail(account, box))));

        // With 100 at the start and a change of -30, 70 is due, and any other number gives a line.
        // An id without changes is due unchanged.
        return faults.Concat(
            from line in lines
            let due = line.Began + changes.GetValueOrDefault(line.Id)
            where line.Has != due
            select $"{name} has {line.Has} of {line.Id}; by all that he has paid and got it should be {due}.");
    }

    private static int InMail(Account account, GiftBox box) => account.Gifts.Count(gift => gift.ItemId == box.Id);

    /// <summary>Enters what new levels and ranks bring.</summary>
    private void Rise()
    {
        // Needs the experience of all matches and bonuses, hence its place at the end of the book.
        int exp = start[STAT_EXP] + changes.GetValueOrDefault(STAT_EXP), highest = start[STAT_RANK_REWARDED];

        // A level's cumXP is where it is left behind: with 300 at level 3, a player with exactly
        // 300 gets the rewards of level 4. Each level passed pays, also when several come at once.
        // The table must have a row for each level reached.
        for (int level = start[STAT_LEVEL]; exp >= Tables.configAccountLevel.GetConfigByLevel(level)!.cumXP;)
        {
            var reached = Tables.configAccountLevel.GetConfigByLevel(++level)!;
            Add(GEM, reached.gemReward);
            Add(CROWN, reached.crownReward);

            if (reached.chestReward.Length > 0)
                Add(Catalog.FindLevelBox(level)!.Id, 1);
        }

        // Sorted by match number, because results may be reported out of order. A rank pays only
        // above the highest so far: from 3 up to 4 pays, but falling to 3 and climbing to 4 again
        // does not.
        foreach (var (_, reward) in rewards.OrderBy(match => match.Key))
        {
            if (reward.rankBalanceChanged > 0 && reward.newRank > highest && Add(CROWN, ConfigGlobalSetting.crownRewardRankUp))
                highest = reward.newRank;
        }
    }

    private void BuyChest(ChestType type, ChestOpenType way)
    {
        // Any other way of opening costs neither gems nor crowns.
        if (way == ChestOpenType.BUY_GEM)
            Add(GEM, -Tables.configChestShop.GetConfigByCatalogId(QMSharedUtils.GetChestIdByType(type))!.gemPrice);
        else if (way == ChestOpenType.CROWN)
            Add(CROWN, -ConfigGlobalSetting.crownPriceOpenChest);
    }

    private bool Upgrade(string king, int star)
    {
        var before = new PFKingStarModel();
        // The request names the star to be reached, while the price is looked up from the one
        // below: for star 4 the model is set to 3. The king is paid for in gold and in copies of
        // himself.
        before.SetStar(king, star - 1);
        Add(GOLD, -QMKingStarClient.FindGoldRequire(before, king)!.Value);
        return Add(king, -QMKingStarClient.FindMaterialKingRequire(before, king)!.Value);
    }

    private void Take(OnlineRewardPacket reward)
    {
        Add(GEM, reward.gemReward);
        Add(GOLD, reward.goldReward);
        Add(CROWN, reward.crownReward);
        Add(Boosters.Exp, reward.boosterExpReward);
        Add(Boosters.Crown, reward.boosterCrownReward);
        Take(reward.chestRewardResponse);
    }

    private void Take(ChestRewardResponse? chest)
    {
        Add(GOLD, chest?.goldReward ?? 0);
        Add(GEM, chest?.gemReward ?? 0);
        // Without a chest nothing is added here, and the two lines above add 0.
        chest?.itemsReward?.ForEach(item => Add(item.id!, item.UsesAdded));
    }

    private bool Buy(string id, int amount, int gems) => Add(id, amount) && Add(GEM, -gems);

    private bool Add(string id, int amount)
    {
        // There is no floor at zero, so a payment may be booked before the gain that covers it.
        changes[id] = changes.GetValueOrDefault(id) + amount;
        return true;
    }
}
