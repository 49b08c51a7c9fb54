using Quellmark.Engine;

namespace Quellmark.BattleServer;

/// <summary>Remembers since when something has been wrong.</summary>
public sealed class Watchdog
{
    private double? since;

    public void Arm(IClock clock) => since = clock.Seconds;

    /// <summary>The same trouble once more does not start the count again.</summary>
    public void ArmUnlessArmed(IClock clock) => since ??= clock.Seconds;

    public void Disarm() => since = null;

    public bool HasWaited(IClock clock, int seconds) => clock.Seconds - since >= seconds;
}
