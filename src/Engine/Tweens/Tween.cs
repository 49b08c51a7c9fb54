namespace Quellmark.Engine;

/// <summary>
/// One movement over time: it hands its progress, eased, from 0 to 1, to a function. Everything about it is said
/// where it is made; after its first frame it is only watched or killed.
/// </summary>
public sealed class Tween : IAwaited
{
    private readonly Action<float> apply;
    private readonly float seconds;
    private Func<float, float> ease = Engine.Ease.OutQuad;
    private Action? onStart;
    private Action? onComplete;
    private int loops = 1;
    private bool isYoyo;
    private double elapsed;
    private bool hasStarted;

    internal Tween(object? target, float seconds, Action<float> apply)
    {
        Target = target;
        this.seconds = seconds;
        this.apply = apply;
    }

    /// <summary>Complete or killed.</summary>
    public bool IsDone { get; private set; }

    internal object? Target { get; }

    internal bool IsOnRealTime { get; private set; }

    /// <summary>How long it takes as a whole; loops without end take for ever.</summary>
    internal double Length => loops < 0 ? double.PositiveInfinity : (double)seconds * loops;

    public Tween Ease(Func<float, float> curve)
    {
        ease = curve;
        return this;
    }

    public Tween Delay(float delay)
    {
        elapsed = -delay;
        return this;
    }

    /// <summary>Repeats; a negative number means without end. A yoyo runs back every second time.</summary>
    public Tween Loop(int times = -1, bool yoyo = false)
    {
        loops = times;
        isYoyo = yoyo;
        return this;
    }

    /// <summary>Runs on while the game stands still.</summary>
    public Tween OnRealTime()
    {
        IsOnRealTime = true;
        return this;
    }

    public Tween OnStart(Action action)
    {
        onStart += action;
        return this;
    }

    /// <summary>Heard when the tween has come to its end; a killed one never does.</summary>
    public Tween OnComplete(Action action)
    {
        onComplete += action;
        return this;
    }

    /// <summary>Stops where it is.</summary>
    public void Kill() => IsDone = true;

    internal void Advance(double time)
    {
        elapsed += time;

        if (elapsed < 0)
            return;

        if (!hasStarted)
        {
            hasStarted = true;
            onStart?.Invoke();
        }

        bool isComplete = elapsed >= Length;
        double rounds = isComplete ? loops : elapsed / Math.Max(seconds, 1e-6);
        double round = isComplete ? loops - 1 : Math.Floor(rounds);
        float progress = (float)(rounds - round);

        apply(ease(isYoyo && (long)round % 2 == 1 ? 1 - progress : progress));

        if (!isComplete || IsDone)
            return;

        IsDone = true;
        onComplete?.Invoke();
    }
}
