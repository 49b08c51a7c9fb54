using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;

namespace Quellmark.LocalServices.Matches;

/// <summary>What players ask about a match that has begun.</summary>
internal sealed class BattleRequests
{
    /// <summary>Seconds for which a client that has left its battle server may say so itself.</summary>
    private const float QuitWait = 4;

    /// <summary>Seconds in which a battle server that has outlived the services before these tells who has fallen meanwhile.</summary>
    private const double SecondsForRanking = 2;

    private readonly Services services;
    private readonly BattleServers servers;

    public BattleRequests(Services services, BattleServers servers)
    {
        (this.services, this.servers) = (services, servers);

        services.Link.Requests.On(RequestType.CLAIM_BATTLE_REWARD, call => Claim(call, call.Body.GetInt()));
        services.Link.Requests.On(RequestType.QUIT_BATTLE, Quit);
        services.Link.Requests.On(RequestType.ADS_BATTLE_REWARD, Bonus);
        services.Link.Requests.On(RequestType.RESUME_BATTLE, Resume);
        services.Link.Requests.On(RequestType.CHECK_BATTLE_SERVER_STATUS, Status);
        servers.PlayerQuit += playerId => services.World.Routines.Start(Wait.RealSeconds(QuitWait).Then(() => TellResult(playerId)), this);
        services.Matches.Settled += seat => services.World.Routines.Start(TellAbsentee(seat), this);
    }

    private MatchBook Book => services.Matches;

    /// <summary>A player is in the menu, and has a link. He may have missed that his match has begun, or how it has ended.</summary>
    public void CatchUp(string playerId)
    {
        if (servers.MatchOf(playerId) is { IsReady: true } match)
            services.Link.Push(playerId, MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO, match.Ticket.For(playerId).Serialize);
        else
            TellResult(playerId);
    }

    private ErrorCode Claim(Call call, int matchId)
    {
        if (Book.SeatOf(matchId, call.PlayerId) is not { } seat)
            return NoSeat(matchId);

        if (seat.Reward is null)
        {
            servers.Find(matchId)?.Strays.Add(call.PlayerId);
            return ErrorCode.BATTLE_NOT_FINISHED;
        }

        if (!seat.IsClaimed && call.Body.Left > 0)
            Rewards.CountPieces(call.Account, call.Body.GetIntArray());

        seat.Reward.Serialize(call.Answer);
        HandOver(seat);
        return ErrorCode.OK;
    }

    private ErrorCode Quit(Call call)
    {
        int matchId = call.Body.GetInt();

        // His place comes after the others'. Until they are known he is told to ask again.
        if (IsRankingAwaited(matchId) && Book.SeatOf(matchId, call.PlayerId) is { IsSettled: false })
            return ErrorCode.BATTLE_NOT_FINISHED;

        Book.Leave(matchId, call.PlayerId);
        return Claim(call, matchId);
    }

    private bool IsRankingAwaited(int matchId) =>
        servers.Find(matchId) is { Server: null } match && services.World.Clock.Seconds - match.ReachedAt < SecondsForRanking;

    private ErrorCode Bonus(Call call)
    {
        var seat = Book.LastToldSeatOf(call.PlayerId);

        if (seat?.Reward is null)
            return seat is null ? ErrorCode.BATTLE_INSTANCE_NULL : ErrorCode.BATTLE_NOT_FINISHED;

        if (seat.HasBonus)
            return ErrorCode.CLAIM_REWARD_ALREADY;

        var bonus = Rewards.PayBonus(call.Account, seat.Reward);
        bonus.Serialize(call.Answer);
        Book.NoteBonus(seat);
        PushRest(call.PlayerId, haveThingsChanged: bonus.userLevelChanged > 0);
        return ErrorCode.OK;
    }

    /// <summary>Its one refusal makes the menu forget the match; after any other it would go on waiting.</summary>
    private ErrorCode Resume(Call call)
    {
        int matchId = call.Body.GetInt();

        if (Book.SeatOf(matchId, call.PlayerId) is not { } seat)
            return ErrorCode.BATTLE_INSTANCE_NULL;

        var match = seat.IsSettled ? null : servers.Find(matchId);
        match?.Strays.Remove(call.PlayerId);
        var ticket = match?.Ticket.For(call.PlayerId);
        new BattleResumeSessionPacket { connectionInfo = ticket, rewardData = seat.Reward }.Serialize(call.Answer);

        if (seat.IsSettled)
            HandOver(seat);

        return ErrorCode.OK;
    }

    private ErrorCode Status(Call call)
    {
        int matchId = call.Body.GetInt();

        if (Book.SeatOf(matchId, call.PlayerId) is not { } seat)
            return NoSeat(matchId);

        var state = seat.IsSettled ? BattleServerState.END : BattleServerState.RUNNING;
        new CheckStatusBattleResponse { status = (int)state }.Write(call.Answer);
        return ErrorCode.OK;
    }

    /// <summary>Pushes a result for which the client has not asked. During the next match it waits for the menu.</summary>
    private void TellResult(string playerId)
    {
        if (services.Link.IsOnline(playerId) && !Book.IsPlaying(playerId) && Book.UntoldSeatOf(playerId) is { Reward: { } reward } seat)
        {
            services.Link.Push(playerId, MessageFromServerAPI.BATTLE_USER_QUIT_MATCH, reward.Serialize);
            HandOver(seat);
        }
    }

    /// <summary>
    /// Pushes what a match has changed in the account of a player who does not ask for its result, since he has left its dead table. His
    /// client would show the old account until the next menu tells him.
    /// </summary>
    private IEnumerator<Wait> TellAbsentee(Seat seat)
    {
        yield return Wait.RealSeconds(QuitWait + 1);

        if (Book.SeatOf(seat.MatchId, seat.PlayerId) is { IsClaimed: false })
            PushRest(seat.PlayerId, haveThingsChanged: true);
    }

    private ErrorCode NoSeat(int matchId) =>
        Book.SeatsOf(matchId).Count == 0 ? ErrorCode.BATTLE_INSTANCE_NULL : ErrorCode.USER_INSTANCE_NOT_FOUND;

    private void HandOver(Seat seat)
    {
        Book.NoteTold(seat);
        PushRest(seat.PlayerId, seat.Reward is not { levelBalanceChanged: 0, expBoosterReward: 0, crownBoosterReward: 0 });
    }

    /// <summary>Pushes what a reward does not tell: gold, gems and things, and the balances as they are now.</summary>
    private void PushRest(string playerId, bool haveThingsChanged)
    {
        services.Link.PushBalances(services.Accounts.Find(playerId)!);

        if (haveThingsChanged)
            services.Link.Push(playerId, MessageFromServerAPI.NOTI_UPDATE_INVENTORY);
    }
}
