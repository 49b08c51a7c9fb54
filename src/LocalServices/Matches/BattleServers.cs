using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;
using Quellmark.LocalServices.Launching;
using Quellmark.LocalServices.Storage;
using Quellmark.LocalServices.Web;
using static Quellmark.LocalServices.Matches.RunningMatch;

namespace Quellmark.LocalServices.Matches;

/// <summary>
/// The battle servers of this game server, from their launch to their end: it tells each who plays, sends the players there, and
/// hands what it hears to the <see cref="MatchBook"/>. However a server ends, its match is settled.
/// </summary>
internal sealed class BattleServers : IBattleServers
{
    /// <summary>Seconds for which the signal that the seats stand is waited for. It queues behind a post that may be slow.</summary>
    private const double SignalWait = 1;

    /// <summary>Seconds for which a server whose players have all gone home may finish its match log.</summary>
    private const double LastWords = 3;

    /// <summary>Seconds in which the others come back when the host's machine has slept, if they have waited for it.</summary>
    private const double SecondsToReturn = 45;

    /// <summary>A machine that keeps waking for a moment must not put that off for ever: the matches go on in these moments.</summary>
    private const double LongestReturn = 2 * SecondsToReturn;

    /// <summary>Whoever waits so long for the host is not there any more.</summary>
    private static readonly TimeSpan longestNap = TimeSpan.FromMinutes(10);

    /// <summary>A nap that costs the others time to come back. A slow disk takes less.</summary>
    private static readonly TimeSpan shortestNap = TimeSpan.FromSeconds(5);

    private readonly Services services;
    private readonly List<RunningMatch> running = [];
    private DateTime lastUpdate;

    /// <summary>Since when the others may come back after a long sleep, and when the machine woke up last.</summary>
    private (double First, double Last)? waking;

    public BattleServers(Services services)
    {
        this.services = services;
        lastUpdate = services.Now;

        foreach (int matchId in services.Matches.Unfinished())
        {
            // Nobody finds his way back to one whose ticket is damaged.
            if (!Safely(matchId, () => Inherit(matchId)))
                Safely(matchId, () => services.Matches.End(matchId));
        }

        services.Matches.GivenUp += NoteQuitter;

        // Whose line was down may have asked too early, and played on. When he comes again, he still has his seat.
        services.Link.Left += playerId => running.ForEach(match => match.Strays.Remove(playerId));
        services.Link.BattleServers = this;
        services.Web.Post("/", Signal);
        services.Lifetime.StayWhile(() => running.Count > 0);
        services.World.Quitting += EndAll;
    }

    /// <summary>No battle server has come for this table.</summary>
    public event Action<Table>? Failed;

    /// <summary>A battle server says that a player has left it, and his match is settled by that.</summary>
    public event Action<string>? PlayerQuit;

    private double Now => services.World.Clock.Seconds;

    private ILauncher? Launcher => services.World.Find<ILauncher>();

    public RunningMatch? Find(int matchId) => running.Find(match => match.Id == matchId);

    /// <summary>The match that is being made for a player, or that counts on him, whether or not he has heard of it.</summary>
    public RunningMatch? MatchOf(string playerId)
    {
        int played = services.Matches.RunningMatchOf(playerId);

        return running.Find(match => match.IsReady
            ? match.Id == played && !match.Strays.Contains(playerId)
            : match.Table?.GroupOf(playerId) is not null);
    }

    public void Launch(Table table)
    {
        try
        {
            var ticket = Seating.Ticket(table.Id, table.Players.ConvertAll(id => services.Accounts.Find(id)!), services.World.Random);
            string seed = Secrets.New();
            ticket.secretKey = SecretOf(seed);

            if (Launcher?.Launch(ticket.secretKey) is { } server)
            {
                // If its port was free, a server from before a restart is no longer there.
                running.FindAll(match => match.Address.Equals(server.Address)).ForEach(End);

                (ticket.host, ticket.port) = (server.Host, server.Address.Port);
                running.Add(new RunningMatch(ticket, seed, server.Address, Now) { Server = server, Table = table });
                services.World.Log.Info($"Match {table.Id} is launched on port {ticket.port}; players: {table.Players.Count}.");
                return;
            }

            services.World.Log.Warning($"There is no room for match {table.Id}.");
        }
        catch (Exception failure)
        {
            services.World.Log.Failure($"match {table.Id}", failure);
        }

        Failed?.Invoke(table);
    }

    /// <summary>Ends a battle server and nothing else.</summary>
    public void Drop(RunningMatch match)
    {
        running.Remove(match);
        match.Server?.Stop();

        // One that the services before these have started can only be told.
        match.Link?.Disconnect([QMNetConst.MatchHasEnded]);
    }

    public void Update()
    {
        // It may sleep again before they are back.
        if (services.Now - lastUpdate > (waking is null ? longestNap : shortestNap))
            waking = (waking?.First ?? Now, Now);

        lastUpdate = services.Now;

        if (waking is var (first, last) && (Now - last > SecondsToReturn || Now - first > LongestReturn))
        {
            waking = null;
            DismissLost(first);
        }

        running.ToList().ForEach(match => Safely(match.Id, () => Watch(match)));
    }

    public bool Expects(IPEndPoint address) => At(address) is not null;

    public void Connected(Peer peer)
    {
        if (At(peer.Address) is not { } match)
            return;

        match.Link = peer;

        // One that comes back is told again: the first word may have gone with its link, and it would wait for ever.
        Tell(match, MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO, match.Ticket.Serialize);

        foreach (string playerId in match.Quitters)
            TellOfQuitter(match, playerId);

        if (match.Reached == Stage.Launched)
            match.Reach(Stage.Briefed, Now);
    }

    public void Disconnected(Peer peer) => running.Find(match => match.Link == peer)?.Link = null;

    public void Hear(Peer peer, ByteReader reader)
    {
        if (running.Find(match => match.Link == peer) is not { } match)
            return;

        var id = (MessageToServer)reader.GetInt();
        reader.GetString();

        // Every message names its match. A server speaks for its own alone.
        switch (id)
        {
            case MessageToServer.ROUND_REWARD when reader.Deserialize<RoundRewardPacket>() is var round && round.sessionId == match.Id:
                services.Matches.Report(round);
                break;

            case MessageToServer.ROUND_CHANGED when reader.GetInt() == match.Id:
                services.Matches.NoteRound(match.Id, reader.GetByte());
                break;

            case MessageToServer.SESSION_END_BATTLE when reader.GetInt() == match.Id:
                services.Matches.End(match.Id);
                break;

            case MessageToServer.SESSION_USER_QUIT_GAME when reader.GetInt() == match.Id:
                string playerId = reader.GetString();
                match.KnownQuitters.Add(playerId);

                if (services.Matches.Leave(match.Id, playerId))
                    PlayerQuit?.Invoke(playerId);

                break;
        }
    }

    private void NoteQuitter(int matchId, string playerId)
    {
        if (Find(matchId) is { } match && match.Quitters.Add(playerId))
            TellOfQuitter(match, playerId);
    }

    /// <summary>His own word may have gone with his link to the battle server, and his king would stand on against his friends.</summary>
    private void TellOfQuitter(RunningMatch match, string playerId) =>
        Tell(match, MessageFromServerAPI.BATTLE_USER_QUIT_MATCH, frame => frame.Put(playerId));

    private void Tell(RunningMatch match, MessageFromServerAPI id, Action<ByteWriter> write)
    {
        if (match.Link is not { } link)
            return;

        var frame = new ByteWriter();
        frame.Put(MessageHeader.OnServerEmit);
        frame.Put((int)id);
        write(frame);
        services.Link.Send(link, link.Address, frame.Data);
    }

    private RunningMatch? At(IPEndPoint address) => running.Find(match => match.Address.Equals(address));

    /// <summary>The store holds no secret: the key is a setting, and neither is of use without the other.</summary>
    private string SecretOf(string seed) => DerivedSecret.Of(seed, services.Deployment.KEY_SERVER_BATTLE);

    /// <summary>A match that fails costs itself and nothing else.</summary>
    private bool Safely(int matchId, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception failure)
        {
            services.World.Log.Failure($"match {matchId}", failure);
            return false;
        }
    }

    private void EndAll()
    {
        // A server from before these services that has not called them yet could not be told that its match is over. So that is left to
        // the next ones, like all that cannot be stored. The battle servers wait for them.
        var ending = running.FindAll(match => match.Server is not null || match.Link is not null);

        ending.ForEach(match => Safely(match.Id, () => services.Matches.End(match.Id)));

        if (services.Store.TrySync())
            ending.ForEach(Drop);
    }

    /// <summary>Takes a match over from the services before these. One that has died with them is settled before anybody asks.</summary>
    private void Inherit(int matchId)
    {
        var (ticket, seed, address) = services.Matches.ServerOf(matchId);
        ticket.secretKey = SecretOf(seed);
        var match = new RunningMatch(ticket, seed, address, Now);
        match.Reach(Stage.Ready, Now);
        running.Add(match);
    }

    private WebReply Signal(WebCall call)
    {
        if (!call.IsFromThisMachine || call["cmd"] != "startedBattle" || !Secrets.AreEqual(call["secret_key"], QMNetConst.KEY_CONNECTION))
            return WebReply.Only(HttpStatusCode.Forbidden);

        if (running.Find(match => match.Reached == Stage.Briefed && $"{match.Address.Port}" == call["port"]) is { } started)
            SendPlayers(started);

        return WebReply.Json("""{"error":0}""");
    }

    private void SendPlayers(RunningMatch match) => services.Store.Transaction(() =>
    {
        services.Matches.Begin(match.Table!, match);
        services.Store.AfterCommit(() => match.Reach(Stage.Ready, Now));

        foreach (string playerId in match.Table!.Players)
            services.Link.Push(playerId, MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO, match.Ticket.For(playerId).Serialize);
    });

    private void Watch(RunningMatch match)
    {
        var deployment = services.Deployment;

        if (match.Link is not null)
            match.LinkedAt = Now;

        // A player who has fallen may still look at its statistics; one who has gone before the end may come back, unless he gave it up.
        if (!match.IsReady || services.Matches.SeatsOf(match.Id).Exists(seat => !seat.IsSettled || IsThere(seat.PlayerId)))
            match.NeededAt = Now;

        // One of our own that has lost its link gives up by itself. Any other has ended when it is silent, or its port is free.
        bool isSilent = (match.Server is null || !match.IsReady) && Now - match.LinkedAt > deployment.connectInitTimeout;
        bool isOverdue = Now - match.NeededAt > LastWords || Now - match.ReachedAt > deployment.LongestMatch;
        bool hasEnded = match.Server?.HasEnded ?? (match.Link is null && Launcher?.IsListening(match.Address) != true);

        if (hasEnded || isSilent || isOverdue)
            End(match);
        else if (match.Reached == Stage.Briefed && Now - match.ReachedAt >= SignalWait)
            SendPlayers(match);

        bool IsThere(string playerId) =>
            services.Link.IsOnline(playerId) && (!match.Quitters.Contains(playerId) || match.KnownQuitters.Contains(playerId));
    }

    /// <summary>Whoever has left while the host's machine slept would be absent from now on. The others play on without him.</summary>
    private void DismissLost(double since) => running.ForEach(match => Safely(match.Id, () =>
    {
        services.Matches.Dismiss(match.Id, IsLost);

        // He may still come back to his table, and would play on for nothing.
        foreach (var seat in services.Matches.SeatsOf(match.Id).Where(seat => seat.IsSettled && IsLost(seat.PlayerId)))
            NoteQuitter(match.Id, seat.PlayerId);

        bool IsLost(string playerId) => services.Link.IsCutOff(playerId, since);
    }));

    private void End(RunningMatch match)
    {
        services.Matches.End(match.Id);
        Drop(match);

        if (match is { IsReady: false, Table: { } table })
        {
            services.World.Log.Warning($"The battle server of match {match.Id} has not come.");
            Failed?.Invoke(table);
        }
        else
        {
            services.World.Log.Info($"The battle server of match {match.Id} has ended.");
        }
    }
}
