using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Matches;

/// <summary>The runs of the daily tournaments. One begins within its tournament's hours, and may go on until the day ends.</summary>
internal static class Tournaments
{
    public static void Open(Dispatcher requests)
    {
        requests.On(RequestType.JOIN_DAILY_TOURNAMENT, Join);
        requests.On(RequestType.BUY_CONTINUE_DAILY_TOURNAMENT, BuyContinue);
        requests.On(RequestType.STOP_DAILY_TOURNAMENT, Stop);
    }

    /// <summary>Whether a run has another match in it.</summary>
    public static ErrorCode MayPlay(PFDailyTournamentModel run) =>
        Find(run.curId) is not { } tournament ? ErrorCode.DAILY_NOT_JOINED
        : run.isLosed ? ErrorCode.DAILY_LOSE
        : run.winCount >= tournament.CrowRewards.Count ? ErrorCode.DAILY_TOUR_MAX_BATTLE_COUNT
        : ErrorCode.OK;

    private static ConfigDailyTournamentRecord? Find(int id) => QMConfigManager.Tables.ConfigDailyTournament.GetConfigByID(id);

    private static ErrorCode Join(Call call)
    {
        var run = call.Account.Tournament.daily;
        int rank = call.Account[STAT_RANK];

        if (Find(call.Body.GetInt()) is not { } tournament)
            return ErrorCode.DAILY_WRONG_PARAMS;

        if (call.Account[STAT_LEVEL] < QMConfigManager.Tables.configFeatureUnlock.LevelOf(ConfigFeatureUnlock.DailyTournament))
            return ErrorCode.NOT_ENOUGH_LEVEL;

        if (run.curId > 0)
            return ErrorCode.DAILY_TOUR_JOINED;

        if (tournament.FindTimeOfCurrentSession(call.Services.Now) is null)
            return ErrorCode.DAILY_TOUR_NOT_RUNNING;

        if (tournament.RequireRanks is [int lowest, int highest] && (rank < lowest || rank > highest))
            return ErrorCode.DAILY_WRONG_RANK;

        (run.curId, run.registerAt) = (tournament.id, call.Services.Now);
        return Enter(call, price: QMTournament.FindRequireGemsToJoinDaily(run, tournament));
    }

    private static ErrorCode BuyContinue(Call call)
    {
        var run = call.Account.Tournament.daily;

        if (Find(call.Body.GetInt()) is not { } tournament || run.curId != tournament.id)
            return ErrorCode.DAILY_NOT_JOINED;

        if (!run.isLosed)
            return ErrorCode.DAILY_TOUR_JOINED;

        run.isLosed = false;
        return Enter(call, price: TournamentRun.PriceToContinue(tournament, run));
    }

    /// <summary>Takes the price if it is the one that the player has seen, counts the entry and answers.</summary>
    private static ErrorCode Enter(Call call, int price)
    {
        if (call.Body.GetInt() != price)
            return ErrorCode.WRONG_GEM_PRICE;

        if (!call.Account.TryPay(GEM, Math.Max(price, 0)))
            return ErrorCode.NOT_ENOUGH_GEM;

        var run = call.Account.Tournament.daily;
        run.joinCount++;
        new PaidTournamentResponse { userGem = call.Account.Holds(GEM), dailyTournament = run }.Write(call.Answer);
        return ErrorCode.OK;
    }

    /// <summary>A run that midnight has ended may be stopped too: its popup may have been open since yesterday.</summary>
    private static ErrorCode Stop(Call call)
    {
        var run = call.Account.Tournament.daily;

        if (call.Body.GetInt() != run.curId && run.curId > 0)
            return ErrorCode.DAILY_TOUR_WRONG_SESSION;

        call.Account.Tournament.daily = new PFDailyTournamentModel { joinCount = run.joinCount };
        new StopDailyTournamentResponse { dailyTournament = call.Account.Tournament.daily }.Write(call.Answer);
        return ErrorCode.OK;
    }
}
