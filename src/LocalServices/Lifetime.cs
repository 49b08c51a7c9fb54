using Quellmark.Engine;

namespace Quellmark.LocalServices;

/// <summary>Knows whether anybody still needs the services.</summary>
public sealed class Lifetime(World world)
{
    /// <summary>Seconds. Whoever has started them is on his way in, however slow his machine is.</summary>
    private const double LeastWaitForFirstPlayer = 60;

    /// <summary>Seconds. A client asks for the services every three, and one of its questions may be lost.</summary>
    private const double LongestSilence = 8;

    private readonly List<Func<bool>> needs = [];
    private double lastNeeded = world.Clock.Seconds;
    private bool hasServed;

    /// <summary>Somebody plays, or a match goes on. Whoever is in the tutorial has no link yet, but his client is heard.</summary>
    public bool IsNeeded => IsPlayed || world.Clock.Seconds - lastNeeded < LongestSilence;

    private bool IsPlayed => needs.Exists(isNeeded => isNeeded());

    /// <summary>A client has been heard.</summary>
    public void Touch() => lastNeeded = world.Clock.Seconds;

    /// <summary>The services are needed as long as this holds: a player is connected, a match runs.</summary>
    public void StayWhile(Func<bool> isNeeded) => needs.Add(isNeeded);

    public void EndWhenIdleFor(double seconds) => world.FrameActions.Add(() =>
    {
        if (IsPlayed)
            (lastNeeded, hasServed) = (world.Clock.Seconds, true);

        if (world.Clock.Seconds - lastNeeded >= (hasServed ? seconds : Math.Max(seconds, LeastWaitForFirstPlayer)) && !world.IsQuitting)
        {
            world.Log.Info("Everybody has gone.");
            world.Quit();
        }
    });
}
