using Quellmark.Engine;

namespace Quellmark.LocalServices;

/// <summary>Knows whether anybody still needs the services.</summary>
public sealed class Lifetime(World world)
{
    private readonly List<Func<bool>> needs = [];
    private double lastNeeded = world.Clock.Seconds;

    /// <summary>A client has been heard.</summary>
    public void Touch() => lastNeeded = world.Clock.Seconds;

    /// <summary>The services are needed as long as this holds: a player is connected, a match runs.</summary>
    public void StayWhile(Func<bool> isNeeded) => needs.Add(isNeeded);

    public void EndWhenIdleFor(double seconds) => world.FrameActions.Add(() =>
    {
        if (needs.Exists(isNeeded => isNeeded()))
            Touch();

        if (world.Clock.Seconds - lastNeeded >= seconds && !world.IsQuitting)
        {
            world.Log.Info("Everybody has gone.");
            world.Quit();
        }
    });
}
