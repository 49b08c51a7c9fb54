namespace Quellmark.Engine;

/// <summary>Something that will be done at some time: a request, another routine.</summary>
public interface IAwaited
{
    bool IsDone { get; }
}

/// <summary>
/// What a routine waits for. Routines are methods that return <c>IEnumerator&lt;Wait&gt;</c> and say
/// <c>yield return Wait.Seconds(2);</c>. No wait ends within the frame in which it began, but <see cref="EndOfFrame"/>.
/// </summary>
public readonly struct Wait
{
    private enum Kind
    {
        NextFrame,
        EndOfFrame,
        Seconds,
        RealSeconds,
        Until,
        For,
    }

    private readonly Kind kind;
    private readonly double seconds;
    private readonly object? what;

    private Wait(Kind kind, double seconds = 0, object? what = null)
    {
        this.kind = kind;
        this.seconds = seconds;
        this.what = what;
    }

    public static Wait NextFrame => default;

    /// <summary>Until everything else of this frame has happened.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Until the condition holds, but no longer than <paramref name="realSeconds"/>.</summary>
    public static Wait Until(Func<bool> condition, float realSeconds = float.PositiveInfinity) => new(Kind.Until, realSeconds, condition);

    public static Wait For(IAwaited thing) => new(Kind.For, what: thing);

    /// <summary>The shortest of routines: <c>StartRoutine(Wait.Seconds(2).Then(Hide));</c></summary>
    public IEnumerator<Wait> Then(Action action)
    {
        yield return this;
        action();
    }

    internal bool IsForEndOfFrame => kind == Kind.EndOfFrame;

    /// <summary>The same wait with its span turned into the moment at which it ends.</summary>
    internal Wait From(Clock clock) => kind switch
    {
        Kind.Seconds => new(kind, clock.Time + seconds, what),
        Kind.RealSeconds or Kind.Until => new(kind, clock.RealTime + seconds, what),
        _ => this,
    };

    internal bool IsOver(Clock clock) => kind switch
    {
        Kind.Seconds => clock.Time >= seconds,
        Kind.RealSeconds => clock.RealTime >= seconds,
        Kind.Until => ((Func<bool>)what!)() || clock.RealTime >= seconds,
        Kind.For => ((IAwaited)what!).IsDone,
        _ => true,
    };
}
