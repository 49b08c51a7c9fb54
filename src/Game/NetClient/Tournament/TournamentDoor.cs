using Quellmark.Game.Account;
using Quellmark.Game.Core;
using static Quellmark.Game.NetClient.DaiLyTournamentState;

namespace Quellmark.Game.NetClient;

/// <summary>How a player stands before one tournament at one moment.</summary>
/// <param name="Fee">In gems: to come in, or to go on after a loss.</param>
/// <param name="HasRank">He may come in, now or when it opens.</param>
/// <param name="Until">The end of the session, or the start of the next; none for who is in.</param>
public readonly record struct TournamentDoor(DaiLyTournamentState State, int Fee, bool HasRank, DateTime? Until)
{
    public bool IsJoined => State is JOINED_AND_WIN or JOINED_AND_LOSE;

    /// <summary>How many tournaments a player could enter at this moment for nothing.</summary>
    public static int CountFree(PlayerMeModel player, DateTime now)
    {
        var run = player.TournamentModel.daily;
        return run.curId > 0
            ? 0
            : QMConfigManager.Tables.ConfigDailyTournament.Records.Count(config => Of(config, run, player.Rank, now).State == CAN_JOIN);
    }

    public static TournamentDoor Of(ConfigDailyTournamentRecord config, PFDailyTournamentModel run, int rank, DateTime now)
    {
        if (QMTournament.IsActiveDailyTournament(run, config))
        {
            return run.isLosed
                ? new(JOINED_AND_LOSE, TournamentRun.PriceToContinue(config, run), HasRank: true, Until: null)
                : new(JOINED_AND_WIN, Fee: 0, HasRank: true, Until: null);
        }

        bool hasRank = config.RequireRanks is not [int lowest, int highest] || rank >= lowest && rank <= highest;
        int fee = QMTournament.FindRequireGemsToJoinDaily(run, config);

        return config.FindTimeOfCurrentSession(now) is { } session
            ? new(!hasRank ? REQUIREMENT_RANK : fee < 1 ? CAN_JOIN : REQUIREMENT_GEM, fee, hasRank, session.End)
            : new(REQUIREMENT_NOT_STARTED_YET, fee, hasRank, config.FindTimeOfNextSession(now)?.Start);
    }
}
