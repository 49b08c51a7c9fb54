namespace Quellmark.Engine;

/// <summary>Something that tells the seconds since a fixed moment and never runs backwards.</summary>
public interface IClock
{
    double Seconds { get; }
}

/// <summary>
/// The clocks of one world. They move only at the beginning of a frame, so everything that
/// happens in a frame happens at the same time.
/// </summary>
public sealed class Clock(DateTime utcAtStart) : IClock
{
    private float stepped;

    /// <summary>Counts the frames; the first one has the number 1.</summary>
    public long Frame { get; private set; }

    /// <summary>Counts the steps: what is seen between two of them is one picture.</summary>
    public long Steps { get; private set; }

    /// <summary>Game time: stands still at <see cref="TimeScale"/> 0 and runs faster above 1.</summary>
    public double Time { get; private set; }

    /// <summary>How much game time this frame covers.</summary>
    public float DeltaTime { get; private set; }

    /// <summary>Time as people feel it, whatever the game's time does.</summary>
    public double RealTime { get; private set; }

    public float RealDeltaTime { get; private set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>
    /// The most game time that one step may cover. A program with a window sets it, so that a fight
    /// does not leap ahead after the window was held; real time always catches up in full.
    /// </summary>
    public float LongestStep { get; set; } = float.PositiveInfinity;

    /// <summary>Monotonic seconds, for countdowns, heartbeats and watchdogs.</summary>
    public double Seconds => RealTime;

    /// <summary>The machine's date at the start of the world, carried on by the monotonic clock.</summary>
    public DateTime Utc => utcAtStart.AddSeconds(RealTime);

    /// <summary>The date at second 0. It changes only when the date has jumped.</summary>
    public DateTime UtcAtStart => utcAtStart;

    /// <summary>The date has jumped, as it does while a machine sleeps. No other clock notices.</summary>
    public void SetDate(DateTime utc) => utcAtStart = utc.AddSeconds(-RealTime);

    internal void BeginStep() => (Steps, stepped) = (Steps + 1, 0);

    /// <summary>Begins a frame.</summary>
    /// <param name="real">Real seconds; 0 in all frames of a step but the first.</param>
    internal void Advance(float seconds, float real)
    {
        Frame++;
        RealDeltaTime = real;
        RealTime += real;
        DeltaTime = seconds * TimeScale;
        Time += DeltaTime;
        stepped += DeltaTime;
    }

    /// <summary>For whoever follows the world, the whole step is one frame.</summary>
    internal void EndStep(float real) => (DeltaTime, RealDeltaTime) = (stepped, real);
}
