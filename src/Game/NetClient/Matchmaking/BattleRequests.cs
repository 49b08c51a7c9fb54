using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>Asks what a match has earned. However often it is asked, it is paid once.</summary>
/// <param name="chessIds">The pieces with which the player ended, for his profile.</param>
public sealed class ClaimBattleRewardRequest(int sessionId, IEnumerable<int>? chessIds = null)
    : VNUBaseRequest(RequestType.CLAIM_BATTLE_REWARD)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(sessionId);

        if (chessIds is not null)
            writer.Put([.. chessIds]);
    }
}

/// <summary>Gives a match up, and asks what it has earned.</summary>
public sealed class QuitBattleRequest(int roomId) : NumberRequest(RequestType.QUIT_BATTLE, roomId);

public sealed class ClaimBattleRewardResponse() : BattleRewardResponse(PFConstants.STAT_ADS_WOODEN_CHEST);

public sealed class QuitBattleResponse() : BattleRewardResponse;

/// <summary>What a match has earned, taken over into the player. Showing it is the asker's business.</summary>
public abstract class BattleRewardResponse(params string[] moreStatistics) : VNUBaseReceiveResponse
{
    public BattleRewardData rewardData = new();

    public override void Read(ByteReader reader) => rewardData = reader.Deserialize<BattleRewardData>();

    public override void Execute()
    {
        if (VNPlayersManager.PlayerMe is not { } me)
            return;

        me.Currency.Crown = rewardData.newCrown;
        me.Currency.CrownFill = rewardData.newCrownFill;
        me.Statistics.Exp = rewardData.newExp;
        me.Statistics.Level = rewardData.level;
        me.Statistics.AdsCountViewStreakChest = 0;
        UseBooster(me, Boosters.Crown, rewardData.crownBoosterReward);
        UseBooster(me, Boosters.Exp, Math.Sign(rewardData.expBoosterReward));
        ReportLevel();

        EndMatch(me, rewardData,
            [PFConstants.STAT_WIN, PFConstants.STAT_HIGHEST_RANK_POINT, PFConstants.STAT_KING_MOST_EQUIPPED, .. moreStatistics]);
        QMDataManager.RequestUpdateCommonData();
    }

    /// <summary>What holds however the player hears of the end: the new rank, fresh counts, and nothing left to resume.</summary>
    internal static void EndMatch(PlayerMeModel me, BattleRewardData reward, List<string> statistics)
    {
        me.Statistics.Rank = reward.newRank;
        me.Statistics.RankPoint = reward.newRankPoint;
        statistics.Add(PFConstants.STAT_TOTAL_MATCHES);

        if (reward.rankBalanceChanged > 0)
        {
            reward.RankRewarded = me.Statistics.RankRewarded;
            QMAnalytic.RankUp(reward.newRank);
            statistics.Add(PFConstants.STAT_RANK_REWARDED);
        }
        else if (reward.rankBalanceChanged < 0)
        {
            QMAnalytic.RankDown(reward.newRank);
        }

        QMDataManager.RequestUpdateStatistics(new(statistics));
        LastBattle.Forget();
    }

    private static void UseBooster(PlayerMeModel me, string booster, int uses)
    {
        if (uses > 0 && me.Inventory.boosters.TryGetValue(booster, out int left))
            me.Inventory.boosters[booster] = Math.Max(left - uses, 0);
    }

    private void ReportLevel()
    {
        if (rewardData.levelBalanceChanged == 0)
            return;

        QMAnalytic.LevelAchieved(rewardData.level);

        if (rewardData.level == 3)
            QMAnalytic.Level3();
        else if (rewardData.level == 5)
            QMAnalytic.Level5();
    }
}

/// <summary>The player has watched a video after his last match.</summary>
public sealed class AdsBattleRewardRequest() : VNUBaseRequest(RequestType.ADS_BATTLE_REWARD);

public sealed class AdsBattleRewardResponse : RecordResponse<AdsBattleRewardPacket>
{
    public override void Execute()
    {
        if (VNPlayersManager.PlayerMe is not { } me)
            return;

        me.Statistics.Exp = packet.userExp;
        me.Statistics.Level = packet.userLevel;
        me.Currency.Gem = packet.userGem;
        me.Currency.Crown = packet.userCrown;
    }
}

public sealed class CheckStatusBattleRequest(int roomId) : NumberRequest(RequestType.CHECK_BATTLE_SERVER_STATUS, roomId);

public sealed class CheckStatusBattleResponse : PlainResponse
{
    /// <summary>A <see cref="BattleServerState"/>, as it is for this player.</summary>
    public int status;

    public bool IsOver => status == (int)BattleServerState.END;

    protected override void Exchange(Fields body) => body.Next(ref status);
}
