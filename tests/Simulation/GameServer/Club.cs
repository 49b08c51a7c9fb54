/*
 * Stages the simulated world the game server tests share, with real services on one side and
 * scripted battle servers on the other. A test joins clients, seats them with Play, which waits
 * until a match is running, and then drives the battle server double it gets back. The double
 * calls the game server by itself and gathers the briefings it is sent. Its match id comes from
 * the first briefing, so one must have arrived before the double can report anything about the
 * match.
 */
using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations.GameServer;

/// <summary>The real services among clients without screens. Battle servers are doubles that say what a test tells them.</summary>
public abstract class Club : IDisposable
{
    protected Club()
    {
        // Within the hours of the first tournament
        Simulation = new Simulation(seed: 5, step: 0.05f) { Utc = new DateTime(2026, 1, 7, 9, 0, 0, DateTimeKind.Utc) };
        Simulation.Network.Delay = 0.02;
        Services = new SimulatedServices(Simulation);
        // Set puts the double into the launched world, which is what lets Play find it there
        // later. This is done before anybody can join, so the first match gets a double too.
        Services.Launcher.Program = (world, arguments) => world.Set(new BattleServerDouble(world, arguments));
    }

    protected Simulation Simulation { get; }

    protected SimulatedServices Services { get; }

    public void Dispose() => Services.Dispose();

    protected static byte[] Frame(Action<ByteWriter> write)
    {
        var writer = new ByteWriter();
        write(writer);
        return writer.Data.ToArray();
    }

    protected BareClient Join(string name) => BareClient.Join(Simulation, name);

    /// <summary>
    /// The restarted world is wrapped in a new BareClient, so the caller must go on with the
    /// returned client instead of the one passed in.
    /// </summary>
    protected BareClient Restart(BareClient client) => new BareClient(Simulation.Restart(client.World), Simulation.RunUntil).LoggedIn();

    protected LocalServices.Accounts.Account Stored(BareClient client) => Services.Account(client.Id);

    protected void Befriend(BareClient one, BareClient other)
    {
        Services.Running.Friends.TryAsk(one.Id, other.Id);
        Services.Running.Friends.TryAsk(other.Id, one.Id);
    }

    /// <summary>Seats the players at one table, and gives its battle server.</summary>
    protected BattleServerDouble Play(params BareClient[] players) => Play(() => new MatchMakingRequest(), players);

    /// <summary>
    /// Takes a factory so that each player sends a request object of his own. At least one player
    /// is needed, because the wait below looks at players[0].
    /// </summary>
    protected BattleServerDouble Play(Func<IVNURequest> request, params BareClient[] players)
    {
        foreach (var player in players)
            Assert.Equal(ErrorCode.OK, player.Send<MatchMakingResponse>(request()).ErrorCode);

        Assert.True(Simulation.RunUntil(() => Services.Running.Matches.IsPlaying(players[0].Id), 15));
        // The last entry is the newest server: with Ada's match still running, a second Play for
        // Bo gives Bo's server.
        return Services.Launcher.Running[^1].Find<BattleServerDouble>()!;
    }

    /// <summary>Somebody with a port and no client.</summary>
    protected Transport Stranger()
    {
        var transport = Simulation.Add("stranger").Transport!;
        transport.Start();
        return transport;
    }
}

/// <summary>Calls the game server as a battle server does, again and again, and reports what it is told to.</summary>
public sealed class BattleServerDouble
{
    /// <summary>
    /// Set by Call within the constructor and replaced at each later call, so read the field afresh
    /// and keep no copy of the peer.
    /// </summary>
    private Peer link = null!;

    public BattleServerDouble(World world, IReadOnlyList<string> arguments)
    {
        World = world;
        Options = BattleServerOptions.ParseArg(arguments);
        world.Transport!.Start(Options.port);
        // A rejection or a close by the other side is final. After any other loss, such as a time
        // out, the double calls again. The handlers are attached before the first call, so none of
        // its events is missed.
        world.Transport.Disconnected += (_, reason, _) => Call(unless: reason is DisconnectReason.Rejected or DisconnectReason.RemoteClose);
        world.Transport.Received += (_, data) =>
        {
            // The id is the int in bytes 2 to 5 and the body begins at byte 6. Other messages are
            // ignored.
            if (BitConverter.ToInt32(data[2..]) == (int)MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO)
                Briefings.Add(new ByteReader(data[6..]).Deserialize<BattleServerConnectionInfoPacket>());
        };
        Call(unless: false);
    }

    public World World { get; }

    public BattleServerOptions Options { get; }

    public List<BattleServerConnectionInfoPacket> Briefings { get; } = [];

    /// <summary>
    /// Throws while no briefing has come. Later briefings do not change it.
    /// </summary>
    public int Id => Briefings[0].sessionId;

    public bool IsLinked => link.IsConnected;

    public static byte[] Message(MessageToServer id, Action<ByteWriter> body)
    {
        var writer = new ByteWriter();
        writer.Put(MessageHeader.OnPeerSendMessage);
        writer.Put((int)id);
        writer.Put("");
        body(writer);
        return writer.Data.ToArray();
    }

    /// <summary>The standings with one player at a place from 1, and so many kings still on their feet.</summary>
    /// <param name="seconds">The length of the match until now.</param>
    public byte[] Standings(string playerId, int place, int standing, int seconds = 600) =>
        Standings(playerId, place, [.. Enumerable.Range(0, GameConst.Seats).Select(i => i < standing ? 50 - i : 0)], seconds);

    /// <summary>
    /// Takes the player out of the briefed order and puts him back at place - 1. With a, b, c, d,
    /// placing d second gives a, d, b, c. A place beyond the number of players makes Insert throw.
    /// </summary>
    public byte[] Standings(string playerId, int place, int[] hitPoints, int seconds = 600)
    {
        var ids = Briefings[0].userPFIDs!.Where(id => id != playerId).ToList();
        ids.Insert(place - 1, playerId);
        return Message(MessageToServer.ROUND_REWARD, new RoundRewardPacket
        {
            sessionId = Id, listUserId = [.. ids], userHPs = Array.ConvertAll(hitPoints, left => (short)left), matchLength = seconds,
        }.Serialize);
    }

    /// <summary>How a fight has ended that was not the first.</summary>
    public void Report(BareClient player, int place, int standing)
    {
        // With five standing, the hit points sent are 50, 49, 48, 47, 46 and then zeros up to
        // GameConst.Seats.
        Begin(round: 9);
        Say(Standings(player.Id, place, standing));
    }

    public void Begin(byte round) => Say(Message(MessageToServer.ROUND_CHANGED, body =>
    {
        body.Put(Id);
        body.Put(round);
    }));

    public void End() => Say(Message(MessageToServer.SESSION_END_BATTLE, body => body.Put(Id)));

    public void ReportQuit(BareClient player) => Say(Message(MessageToServer.SESSION_USER_QUIT_GAME, body =>
    {
        body.Put(Id);
        body.Put(player.Id);
    }));

    /// <summary>
    /// Ordered delivery keeps the round change of Report ahead of the standings that follow it.
    /// </summary>
    public void Say(byte[] frame) => link.Send(frame, Delivery.ReliableOrdered);

    private void Call(bool unless)
    {
        var greeting = new ByteWriter();
        greeting.Put(World.Get<Deployment>().KEY_SERVER_BATTLE);

        if (!unless)
            link = World.Transport!.Connect(Options.HostAPI, World.Get<Deployment>().GamePort, greeting.Data);
    }
}
