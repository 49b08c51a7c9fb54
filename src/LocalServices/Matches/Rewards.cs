using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Matches;

/// <summary>What a match does to an account. That it does so only once is the business of the <see cref="MatchBook"/>.</summary>
internal static class Rewards
{
    /// <summary>More pieces than a board can hold are not believed.</summary>
    private const int MostPieces = 16;

    /// <param name="reward">Has the place and the length of the match, and gets the rest.</param>
    /// <param name="tournamentId">0 for an ordinary match.</param>
    /// <param name="hasFought">Without a fight no place is worth anything, and only giving up costs something.</param>
    public static void Pay(Account account, BattleRewardData reward, int tournamentId, bool hasFought)
    {
        bool isWin = reward.idxRank < GameConst.PLAYER_RANK_WIN_DEFEATED;
        int levelBefore = account[STAT_LEVEL];

        if (tournamentId > 0)
        {
            PayTournament(account, reward, tournamentId, isWin, hasFought);
        }
        else
        {
            PayGoods(account, reward);
            MoveInLeague(account, reward, hasFought);
        }

        account[isWin ? STAT_WIN : STAT_LOSE]++;
        account[STAT_TOTAL_MATCHES]++;
        account[STAT_ADS_VIEW_STREAK] = 0;
        Count(account.Common.kingUsed ??= [], account[STAT_KING_EQUIPPED]);
        account[STAT_KING_MOST_EQUIPPED] = account.Common.kingUsed.Max()!.id;

        reward.newExp = account[STAT_EXP];
        reward.level = (ushort)account[STAT_LEVEL];
        reward.levelBalanceChanged = (ushort)(account[STAT_LEVEL] - levelBefore);
        reward.newCrown = account.Holds(CROWN);
        reward.newCrownFill = account.Holds(CROWN_FILL);
        reward.newRank = (sbyte)account[STAT_RANK];
        reward.newRankPoint = (short)account[STAT_RANK_POINT];
    }

    /// <summary>A video is worth the match's experience and crowns once more.</summary>
    public static AdsBattleRewardPacket PayBonus(Account account, BattleRewardData reward)
    {
        int levelBefore = account[STAT_LEVEL];
        int crowns = DrawCrowns(account, reward.crownBalanceChanged);
        Levels.Gain(account, reward.expBalanceChanged);

        return new AdsBattleRewardPacket
        {
            expReward = reward.expBalanceChanged,
            crownReward = crowns,
            userLevelChanged = account[STAT_LEVEL] - levelBefore,
            userExp = account[STAT_EXP],
            userLevel = account[STAT_LEVEL],
            userCrown = account.Holds(CROWN),
            userGem = account.Holds(GEM),
        };
    }

    /// <summary>The pieces with which a player says that he ended. They show in his profile and are worth nothing.</summary>
    public static void CountPieces(Account account, int[] pieceIds)
    {
        var known = QMConfigManager.Tables.configUnitData.Records.Select(unit => unit.id);

        foreach (int id in pieceIds.Intersect(known).Take(MostPieces))
        {
            Count(account.Common.chessUsed ??= [], id);

            if (QMConfigManager.Tables.configSSR.GetConfigByUnitId(id) is not null)
                account[STAT_SSR_USED]++;
        }
    }

    private static void PayGoods(Account account, BattleRewardData reward)
    {
        var settings = QMConfigManager.Tables.configGlobalSetting.Records[0];
        int exp = Due(settings.rewardExp.ElementAtOrDefault(reward.idxRank));
        int crowns = DrawCrowns(account, Due(settings.rewardCrown.ElementAtOrDefault(reward.idxRank)));

        reward.rewardFlag = BattleRewardFlag.GROUP_NORMAL_BATTLE;
        reward.expBalanceChanged = (ushort)exp;
        reward.crownBalanceChanged = (ushort)crowns;

        // The one booster is used up by the match, the other by the crown.
        reward.expBoosterReward = exp > 0 && account.TryPay(Boosters.Exp, 1) ? exp : 0;
        reward.crownBoosterReward = PayUpTo(account, Boosters.Crown, crowns);

        account.Grant(CROWN, reward.crownBoosterReward);
        account.Grant(GOLD, Due(ServicesContent.Tables.Places[reward.idxRank + 1]?.gold ?? 0));
        Levels.Gain(account, exp + reward.expBoosterReward);

        int Due(int pay) => ServicesContent.Settings.PartOf(pay, reward.matchLength);
    }

    private static void MoveInLeague(Account account, BattleRewardData reward, bool hasFought)
    {
        var leagues = QMConfigManager.Tables.configLeagueMatch;
        int rank = account[STAT_RANK];
        int gain = ServicesContent.Tables.Places[reward.idxRank + 1]?.rankPoints ?? 0;
        int points = Math.Clamp(account[STAT_RANK_POINT] + (hasFought ? gain : Math.Min(gain, 0)), 0, short.MaxValue);

        while (points >= leagues.GetConfigByRank(rank)?.promotionPoint && leagues.GetConfigByRank(rank + 1) is not null)
            rank++;

        while (rank > 0 && points < leagues.GetConfigByRank(rank)?.demotionPoint)
            rank--;

        reward.rankPointBalanceChanged = (short)(points - account[STAT_RANK_POINT]);
        reward.rankBalanceChanged = (sbyte)(rank - account[STAT_RANK]);
        (account[STAT_RANK], account[STAT_RANK_POINT]) = (rank, points);
        account[STAT_HIGHEST_RANK_POINT] = Math.Max(account[STAT_HIGHEST_RANK_POINT], points);

        // Each rank is rewarded the first time, or falling and rising would be a trade.
        if (reward.rankBalanceChanged > 0 && rank > account[STAT_RANK_REWARDED])
        {
            account.Grant(CROWN, ConfigGlobalSetting.crownRewardRankUp);
            account[STAT_RANK_REWARDED] = rank;
        }
    }

    private static void PayTournament(Account account, BattleRewardData reward, int tournamentId, bool isWin, bool hasFought)
    {
        var run = account.Tournament.daily;
        reward.rewardFlag = BattleRewardFlag.DAILY_TOURNAMENT_WIN | BattleRewardFlag.DAILY_TOURNAMENT_POINT;

        if (QMConfigManager.Tables.ConfigDailyTournament.GetConfigByID(tournamentId) is not { } tournament)
            return;

        // Midnight may have ended the run during its match. The match is still paid, as the first of a run that is not stored.
        if (run.curId != tournamentId)
            run = new PFDailyTournamentModel();

        bool isFirstLost = !isWin && run is { winCount: 0, point: 0 };
        int consolation = isFirstLost ? ServicesContent.Settings.PartOf(tournament.crownInFirstLose, reward.matchLength) : 0;
        int crowns = isWin && hasFought ? tournament.CrowRewards.ElementAtOrDefault(run.winCount) : consolation;
        int points = hasFought ? tournament.pointRewardByBattleRank.ElementAtOrDefault(reward.idxRank) : 0;

        // A later win does not take back a loss; only paying does.
        run.isLosed |= !isWin;
        run.winCount += isWin && hasFought ? 1 : 0;
        run.point += points;
        account[STAT_DAILY_TOURNAMENT_POINT] += points;
        account.Grant(CROWN, crowns);

        reward.rewardFlag |= consolation > 0 ? BattleRewardFlag.DAILY_TOURNAMENT_LOSE_CROWN : 0;
        (reward.crownBalanceChanged, reward.dailyTournamentWin, reward.dailyTournamentPoint) = ((ushort)crowns, run.winCount, run.point);
    }

    /// <summary>The crowns of ordinary matches come out of a fill, which lasts for a day.</summary>
    private static int DrawCrowns(Account account, int wanted)
    {
        int crowns = PayUpTo(account, CROWN_FILL, wanted);
        account.Grant(CROWN, crowns);
        return crowns;
    }

    private static int PayUpTo(Account account, string id, int most)
    {
        int paid = Math.Min(account.Holds(id), most);
        account.TryPay(id, paid);
        return paid;
    }

    private static void Count<T>(List<T> counts, int id) where T : UseCount, new()
    {
        if (counts.Find(count => count.id == id) is { } known)
            known.c++;
        else
            counts.Add(new T { id = id, c = 1 });
    }
}
