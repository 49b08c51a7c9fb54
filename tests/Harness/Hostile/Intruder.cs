using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>Somebody with a real account and a socket, and no client between them.</summary>
internal sealed class Intruder
{
    private readonly Deployment deployment;

    public Intruder(Evening evening, string name)
    {
        var services = evening.Services.Running;
        (deployment, Socket, Id) = (services.Deployment, evening.Simulation.Network.Join(), services.Enrol(name));
        evening.Services.MakeRich(Id);
        services.Store.Transaction(() => Ticket = services.Logins.NewTicket(Id));
        Socket.Start();
        GameServer = Socket.Connect(Deployment.Loopback, deployment.GamePort, Greeting);
    }

    public string Id { get; }

    public string Ticket { get; private set; } = "";

    public MemoryTransport Socket { get; }

    public Peer GameServer { get; private set; }

    /// <summary>None unless he has a seat.</summary>
    public Peer? BattleServer { get; set; }

    public byte[] Greeting => Written(writer => Array.ForEach([Id, Ticket, deployment.KEY_CONNECTION], writer.Put));

    public static byte[] Written(Action<ByteWriter> write)
    {
        var writer = new ByteWriter();
        write(writer);
        return writer.Data.ToArray();
    }

    /// <summary>The game server hangs up on a frame that is too long.</summary>
    public void CallAgainIfSentAway()
    {
        if (!GameServer.IsConnected)
            GameServer = Socket.Connect(Deployment.Loopback, deployment.GamePort, Greeting);
    }
}
