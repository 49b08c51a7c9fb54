using Quellmark.Engine;

namespace Quellmark.BattleServer;

/// <summary>
/// The countdown of a phase, in whole seconds. The first tick shows the full length and the last one 0, so a phase lasts one tick
/// longer than its length. After a long frame one tick catches up with all the seconds that have passed.
/// </summary>
public sealed class PhaseClock(IClock clock)
{
    private bool triggerCooldown;
    private bool triggerCooldownFirstSecond;
    private double tickNow;

    public int intCountdown { get; private set; }

    public bool HasRunOut => triggerCooldown && intCountdown < 1;

    /// <summary>Stands still at so many seconds.</summary>
    public void Set(int seconds) => (intCountdown, triggerCooldown) = (seconds, false);

    public void Start() => (triggerCooldown, triggerCooldownFirstSecond, tickNow) = (true, true, clock.Seconds);

    public bool TryTick()
    {
        int elapsed = (int)(clock.Seconds - tickNow);

        if (!triggerCooldown || elapsed < 1)
            return false;

        // Counted on from when the tick was due, or every frame's lateness would add up.
        tickNow += elapsed;
        intCountdown = triggerCooldownFirstSecond ? intCountdown : Math.Max(0, intCountdown - elapsed);
        triggerCooldownFirstSecond = false;
        return true;
    }
}
