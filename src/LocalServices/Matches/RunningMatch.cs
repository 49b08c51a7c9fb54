using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Launching;

namespace Quellmark.LocalServices.Matches;

/// <summary>A battle server, as long as it runs. One that has outlived the services before these has no server and no table here.</summary>
/// <param name="seed">From which the ticket's secret is made.</param>
internal sealed class RunningMatch(BattleServerConnectionInfoPacket ticket, string seed, IPEndPoint address, double now)
{
    public enum Stage
    {
        /// <summary>It has not called yet.</summary>
        Launched,

        /// <summary>It knows who plays, and sets up their seats.</summary>
        Briefed,

        /// <summary>The players have their tickets.</summary>
        Ready,
    }

    public int Id => ticket.sessionId;

    public BattleServerConnectionInfoPacket Ticket => ticket;

    public string Seed => seed;

    public IPEndPoint Address => address;

    /// <summary>The players who have given it up.</summary>
    public HashSet<string> Quitters { get; } = [];

    /// <summary>Those of them of whom its server knows. With the last of all its players it ends by itself.</summary>
    public HashSet<string> KnownQuitters { get; } = [];

    /// <summary>
    /// Those who have asked for their reward while they still played. To them its server seemed dead, and they may have left it for good.
    /// Each is one only until his link ends.
    /// </summary>
    public HashSet<string> Strays { get; } = [];

    public ILaunched? Server { get; init; }

    public Table? Table { get; init; }

    public Stage Reached { get; private set; }

    public bool IsReady => Reached == Stage.Ready;

    /// <summary>None while its link is down.</summary>
    public Peer? Link { get; set; }

    // Seconds of the world's clock
    public double ReachedAt { get; private set; } = now;
    public double LinkedAt { get; set; } = now;
    public double NeededAt { get; set; } = now;

    public void Reach(Stage stage, double at) => (Reached, ReachedAt) = (stage, at);
}
