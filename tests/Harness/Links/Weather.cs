namespace Quellmark.Harness;

/// <summary>What a network does to the players of a match.</summary>
/// <param name="MishapsPerMinute">For each player: cuts of up to twenty seconds, and now and then a program that dies.</param>
public sealed record Weather(string Name, double Delay, double Jitter, double Loss, double MishapsPerMinute = 0)
{
    /// <summary>Slow, but its players are in no hurry: they do nothing that could cross a change of phase on the wire.</summary>
    public static Weather Calm { get; } = new("calm", Delay: 0.05, Jitter: 0.03, Loss: 0);

    public static Weather Rough { get; } = new("rough", Delay: 0.12, Jitter: 0.1, Loss: 0.1);

    public static Weather Stormy { get; } = Rough with { Name = "stormy", MishapsPerMinute = 1 };

    public static IReadOnlyList<Weather> All { get; } = [Calm, Rough, Stormy];
}
