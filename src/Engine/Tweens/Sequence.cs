namespace Quellmark.Engine;

/// <summary>Tweens one after another. It only works out when each of them begins; they run by themselves.</summary>
public sealed class Sequence(Tweens tweens, object? target, bool onRealTime)
{
    private float begin;
    private float end;

    /// <summary>Begins when everything before has ended.</summary>
    public Sequence Append(float seconds, Action<float> apply, Func<float, float>? ease = null)
    {
        begin = end;
        return Join(seconds, apply, ease);
    }

    /// <summary>Begins together with the one before.</summary>
    public Sequence Join(float seconds, Action<float> apply, Func<float, float>? ease = null)
    {
        var tween = tweens.Run(target, seconds, apply).Delay(begin).Ease(ease ?? Ease.OutQuad);

        if (onRealTime)
            tween.OnRealTime();

        end = Math.Max(end, begin + seconds);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        begin = end += seconds;
        return this;
    }

    public Sequence Then(Action action) => Append(0, _ => action());
}
