/*
 * Plays the client's end of the wire without any game behind it. `Call` gives the caller a world
 * of its own in the table's simulation, connects it and starts the heartbeat; `Join` also reports
 * ready. `Say` sends a message and lets time pass, while `Hear` files each incoming frame for
 * `TimesOf` and `Heard` to pick out. Calling, joining and saying all advance the whole simulation,
 * the match included.
 */
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.BattleServer.Tests;

/// <summary>A player who is nothing but a connection: he says what a test tells him to, and keeps what he hears.</summary>
internal sealed class Caller : Component
{
    private readonly HostedMatch table;
    private readonly List<(MessageFromBattleServer Id, double Time, byte[] Body)> heard = [];
    /// <summary>
    /// Set by `Call` once the handlers are in place; nothing may send before that.
    /// </summary>
    private Peer link = null!;

    private Caller(HostedMatch table, string id) => (this.table, Id) = (table, id);

    public string Id { get; }

    public bool IsConnected => link.IsConnected;

    /// <summary>
    /// Null until the transport reports a disconnection.
    /// </summary>
    public DisconnectReason? Farewell { get; private set; }

    /// <summary>Connects, and beats every second from then on.</summary>
    public static Caller Call(HostedMatch table, string id, string? secret = null)
    {
        var caller = new Caller(table, id);
        var world = table.Simulation.Add(id, world => new SceneObject(world, id).Add(caller));
        var greeting = new ByteWriter();
        // The secret comes before the id. The record is asked for one only when the test gives
        // none, so a test can also greet with a wrong secret.
        greeting.Put(secret ?? table.Record.For(id).secretKey);
        greeting.Put(id);

        world.Transport!.Start();
        world.Transport.Received += caller.Hear;
        world.Transport.Disconnected += (_, reason, _) => caller.Farewell = reason;
        caller.link = world.Transport.Connect(table.Record.host!, table.Record.port, greeting.Data);
        // `Beat` ends for good when it finds no connection, so the link gets time to stand before
        // the routine starts.
        table.Simulation.Run(0.2);
        caller.StartRoutine(caller.Beat());
        return caller;
    }

    /// <summary>Connects and says that he is ready.</summary>
    public static Caller Join(HostedMatch table, string id)
    {
        var caller = Call(table, id);
        caller.Say(new C2S_UserInitBattleData(id));
        return caller;
    }

    /// <summary>Returns when an answer would be there.</summary>
    public void Say(IVNUMessageSender message)
    {
        Send(message);
        table.Simulation.Run(0.15);
    }

    /// <summary>
    /// The damage is taken from what the server holds at this moment: a seat with 100 that reports
    /// a damage of 10 sends 90.
    /// </summary>
    public void Report(BattleResult result, int damage = 0) =>
        Say(new C2S_FinishedRound(UserFinishedRoundPacket.Of(table.Seat(Id).playerHP - damage, 0, 1, 0, result)));

    public List<double> TimesOf(MessageFromBattleServer id) => [.. heard.Where(frame => frame.Id == id).Select(frame => frame.Time)];

    public List<T> Heard<T>(MessageFromBattleServer id) where T : IRecord =>
        [.. heard.Where(frame => frame.Id == id).Select(frame => new ByteReader(frame.Body).Deserialize<T>())];

    private void Send(IVNUMessageSender message)
    {
        var writer = new ByteWriter();
        BattleFrame.Write(writer, message, SenderType.BATTLE_CLIENT);
        link.Send(writer.Data, Delivery.ReliableOrdered);
    }

    private void Hear(Peer server, ReadOnlySpan<byte> frame)
    {
        var reader = new ByteReader(frame);
        Assert.Equal(MessageHeader.OnServerEmit, reader.GetShort());
        // Header and message number have been read, so what is left is the body: with 4 bytes left
        // of a frame, its last 4 are kept. They are copied because the span cannot outlive this
        // call.
        heard.Add(((MessageFromBattleServer)reader.GetInt(), table.Simulation.Network.Now, frame[^reader.Left..].ToArray()));
    }

    private IEnumerator<Wait> Beat()
    {
        while (link.IsConnected)
        {
            Send(new C2S_OnPingHeartBeat());
            yield return Wait.Seconds(1);
        }
    }
}
