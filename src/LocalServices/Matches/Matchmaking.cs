using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;

namespace Quellmark.LocalServices.Matches;

/// <summary>
/// Seats those who ask for a match. A table is played as soon as it is full, nobody else could come, or it has waited long enough;
/// bots take the seats that are left.
/// </summary>
internal sealed class Matchmaking
{
    /// <summary>Seconds for which a table waits for a silent player. He may have cancelled, and then says so again.</summary>
    private const double SecondsToCancel = 2;

    private readonly Services services;
    private readonly BattleServers servers;
    private readonly List<Table> waiting = [];

    // Those whose battle server never came. They hear of it when they ask next.
    private readonly HashSet<string> letDown = [];
    private int lastId;

    public Matchmaking(Services services, BattleServers servers)
    {
        (this.services, this.servers) = (services, servers);
        lastId = services.Matches.LastId;

        services.Link.Requests.On(RequestType.MATCHMAKING, call => IsLeaving(call) ? Leave(call.PlayerId) : Join(call, tournamentId: 0));
        services.Link.Requests.On(RequestType.MATCHMAKING_DAILY_TOURNAMENT, call => IsLeaving(call) ? Leave(call.PlayerId) : JoinRun(call));
        services.Link.Requests.On(RequestType.PING_MATCH_MAKE, Ping);
        services.Link.Left += Forget;
        servers.Failed += Disappoint;
    }

    private double Now => services.World.Clock.Seconds;

    /// <summary>The player has asked for a match, and has no ticket yet.</summary>
    public bool IsWaiting(string playerId) => TableOf(playerId) is not null || servers.MatchOf(playerId) is { IsReady: false };

    public ErrorCode JoinAsParty(IReadOnlyList<string> members)
    {
        if (members.Any(member => servers.MatchOf(member) is not null))
            return ErrorCode.SESSION_MATCH_STARTED;

        Seat(new Group(members, IsParty: true), tournamentId: 0);
        return ErrorCode.OK;
    }

    /// <summary>Takes a player from his table, and his party with him. Somebody who waits for nothing may say so too.</summary>
    public ErrorCode Leave(string playerId)
    {
        if (servers.MatchOf(playerId) is not { } match)
        {
            Unseat(playerId);
            return ErrorCode.OK;
        }

        // While the battle server is being started, a player or party can only leave if nobody else is at the table.
        if (match.IsReady || match.Table is not { Groups: [var group] })
            return ErrorCode.SESSION_MATCH_STARTED;

        servers.Drop(match);
        TellParty(group, search: null);
        return ErrorCode.OK;
    }

    public void Update()
    {
        // His link ends soon, and he leaves with it; or he is heard again, and says at once if he has cancelled meanwhile.
        foreach (var table in waiting.FindAll(HasSilentPlayer))
            table.SilentAt = Now;

        foreach (var table in waiting.FindAll(IsComplete))
        {
            waiting.Remove(table);
            servers.Launch(table);
        }
    }

    private static bool IsLeaving(Call call) => call.Body.Left > 0 && call.Body.GetBool();

    private ErrorCode JoinRun(Call call)
    {
        var run = call.Account.Tournament.daily;
        ErrorCode refusal = Tournaments.MayPlay(run);
        return refusal == ErrorCode.OK ? Join(call, run.curId) : refusal;
    }

    private ErrorCode Join(Call call, int tournamentId)
    {
        // Without a link his ticket could not reach him. His client asks again when it is back.
        if (!services.Link.IsOnline(call.PlayerId))
            return ErrorCode.REQUEST_UNCONNECTED;

        // Sends him to the match that he has already: he may not have heard of it. In a tournament he cannot leave a running match for a
        // new one either, or he would escape every loss.
        if ((servers.MatchOf(call.PlayerId) ?? RunMatchOf(call.PlayerId, tournamentId)) is { } match)
        {
            var session = match.Table?.Describe(Now) ?? new MatchmakingPacket { sessionId = match.Id };
            (session.isStarted, session.startServerPacket) = (match.IsReady, match.IsReady ? match.Ticket.For(call.PlayerId) : null);
            session.Serialize(call.Answer);
        }
        else
        {
            Seat(new Group([call.PlayerId], IsParty: false), tournamentId).Describe(Now).Serialize(call.Answer);
        }

        return ErrorCode.OK;
    }

    private RunningMatch? RunMatchOf(string playerId, int tournamentId) =>
        tournamentId > 0 && services.Matches.LastSeatOf(playerId) is { IsSettled: false, Mode: BattleMode.DAILY_TOURNAMENT } seat
            ? servers.Find(seat.MatchId)
            : null;

    private ErrorCode Ping(Call call)
    {
        int asked = call.Body.GetInt();
        var match = servers.MatchOf(call.PlayerId);

        if (letDown.Remove(call.PlayerId))
            return ErrorCode.MATCHMAKING_FAILED;

        if ((match?.Id ?? TableOf(call.PlayerId)?.Id) is not { } id || asked >= 1 && asked != id)
            return ErrorCode.SESSION_MATCH_NOT_FOUND;

        if (match is { IsReady: true })
            match.Ticket.For(call.PlayerId).Serialize(call.Answer);

        return ErrorCode.OK;
    }

    private Table Seat(Group group, int tournamentId)
    {
        foreach (string playerId in group.Players)
        {
            // Nobody plays two matches. Who asks for another has given up the one that he left running.
            services.Matches.Leave(services.Matches.RunningMatchOf(playerId), playerId);
            letDown.Remove(playerId);
            Unseat(playerId);
        }

        int mostSeated = GameConst.Seats - group.Players.Count;
        var table = waiting.Find(table => table.TournamentId == tournamentId && table.Players.Count <= mostSeated);

        if (table is null)
            waiting.Add(table = new Table(++lastId, tournamentId, Now));

        table.Groups.Add(group);
        TellParty(group, table.Describe(Now));
        Tell(table, UserMatchmakeAction.JOIN);
        return table;
    }

    private void Unseat(string playerId)
    {
        if (TableOf(playerId) is not { } table || table.GroupOf(playerId) is not { } group)
            return;

        table.Groups.Remove(group);
        TellParty(group, search: null);
        Tell(table, UserMatchmakeAction.LEAVE);

        if (table.Groups.Count == 0)
            waiting.Remove(table);
    }

    private void Forget(string playerId)
    {
        letDown.Remove(playerId);
        Unseat(playerId);
    }

    private void Disappoint(Table table)
    {
        letDown.UnionWith(table.Players);
        table.Groups.ForEach(group => TellParty(group, search: null));
        services.Link.Notify(table.Players, "UI_MATCH_NOT_STARTED");
    }

    private Table? TableOf(string playerId) => waiting.Find(table => table.GroupOf(playerId) is not null);

    /// <summary>Somebody who searches alone. Who is away when his party's match begins finds his seat later.</summary>
    private bool HasSilentPlayer(Table table) =>
        table.Groups.Exists(group => !group.IsParty && services.Link.IsSilent(group.Players[0]));

    private bool IsComplete(Table table)
    {
        var seated = table.Players;

        return Now - table.SilentAt >= SecondsToCancel
            && (seated.Count == GameConst.Seats
                || Now - table.OpenedAt >= services.Deployment.MatchmakingWait
                || services.Link.Online.All(playerId => seated.Contains(playerId) || services.Matches.IsPlaying(playerId)));
    }

    private void Tell(Table table, UserMatchmakeAction action) => services.Link.Push(
        table.Players, MessageFromServerAPI.MATCHMAKING_USER_ACTION,
        new MatchmakingActionPacket(action, table.Id, table.Players.Count, (float)(Now - table.OpenedAt)).Serialize);

    /// <param name="search">None when it is over without a match.</param>
    private void TellParty(Group group, MatchmakingPacket? search)
    {
        if (!group.IsParty)
            return;

        services.Link.Push(group.Players, MessageFromServerAPI.MATCHMAKING_PARTY_MESSAGE, push =>
        {
            push.Put(search is null);
            search?.Serialize(push);
        });
    }
}
