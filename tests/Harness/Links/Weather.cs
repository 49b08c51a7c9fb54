using Quellmark.Engine.Net;

namespace Quellmark.Harness;

/// <summary>What a network does to the players of a match.</summary>
/// <param name="Delay">Seconds that every message takes.</param>
/// <param name="MishapsPerMinute">For each player: cuts of up to twenty seconds, and now and then a program that dies.</param>
public sealed record Weather(string Name, double Delay, double Jitter, double Loss, double MishapsPerMinute = 0)
{
    /// <summary>All programs on one machine. An answer that is there in the very next frame finds faults of its own.</summary>
    public static Weather None { get; } = new("no", Delay: 0, Jitter: 0, Loss: 0);

    public static Weather Calm { get; } = new("calm", Delay: 0.05, Jitter: 0.03, Loss: 0);

    /// <summary>From the other side of the world, over a bad line.</summary>
    public static Weather Far { get; } = new("far", Delay: 0.6, Jitter: 0.1, Loss: 0);

    public static Weather Rough { get; } = new("rough", Delay: 0.12, Jitter: 0.1, Loss: 0.1);

    public static Weather Stormy { get; } = Rough with { Name = "stormy", MishapsPerMinute = 1 };

    public static IReadOnlyList<Weather> All { get; } = [Calm, Far, Rough, Stormy];

    /// <summary>Whatever is sent arrives, sooner or later.</summary>
    public bool IsReliable => MishapsPerMinute == 0;

    public void Come(MemoryNetwork network) => (network.Delay, network.Jitter, network.Loss) = (Delay, Jitter, Loss);
}
