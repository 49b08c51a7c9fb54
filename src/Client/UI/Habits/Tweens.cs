using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

public enum XYZ { none, x, y }

/// <summary>Moves its element from one offset to another, or along several, and may stretch it on the way.</summary>
public sealed class MyTweenPosition : TweenHabit
{
    private Vector2 oriPos;

    public Vector2 from { get; init; }

    public Vector2 to { get; init; }

    /// <summary>With these it goes to each in turn, once, and is then back where it rested.</summary>
    public IReadOnlyList<Vector2> sequances { get; init; } = [];

    public float multiper { get; init; } = 1;

    public XYZ scale { get; init; }

    public float scaleFrom { get; init; } = 1;

    public float scaleTo { get; init; } = 1;

    public Action? onFinish { get; init; }

    public override void Play()
    {
        base.Stop();

        if (sequances.Count > 0)
            Walk([Element.Offset, .. sequances.Select(point => point * multiper)]);
        else
            Move(from, to * multiper).Delay(delay);

        if (scale != XYZ.none)
            Run(duration, Stretch).Delay(delay);
    }

    public void Rewind()
    {
        if (Element.Offset == from)
            return;

        base.Stop();
        Move(to * multiper, from);
    }

    public override void Stop()
    {
        base.Stop();
        oriPos = Element.Offset;
    }

    protected internal override void Started()
    {
        oriPos = Element.Offset;
        base.Started();
    }

    private Tween Move(Vector2 start, Vector2 end)
    {
        Element.Offset = start;
        return Run(duration, t => Element.Offset = Vector2.Lerp(start, end, t)).OnComplete(() => Finish(end));
    }

    private void Walk(Vector2[] way) => Run(duration * (way.Length - 1), t =>
    {
        int leg = Math.Min((int)(t *= way.Length - 1), way.Length - 2);
        Element.Offset = Vector2.Lerp(way[leg], way[leg + 1], ease(t - leg));
    }).Ease(Ease.Linear).Loop(1).OnComplete(() => Finish(oriPos));

    private void Stretch(float t) =>
        Element.Scale = scale == XYZ.x ? new(float.Lerp(scaleFrom, scaleTo, t), 1) : new(1, float.Lerp(scaleFrom, scaleTo, t));

    private void Finish(Vector2 place)
    {
        Element.Offset = place;
        onFinish?.Invoke();
    }
}

/// <summary>Lets its element grow or shrink; an invisible one appears when that begins.</summary>
public sealed class MyTweenScale : TweenHabit
{
    public float from { get; init; }

    public float to { get; init; } = 1;

    public override void Play() => Play(null);

    public void Play(Action? callback)
    {
        Stop();
        Element.Scale = new Vector2(from);
        Run(duration, t => Element.Scale = new Vector2(float.Lerp(from, to, t)))
            .Delay(delay).OnStart(() => Element.Visible = true).OnComplete(() => callback?.Invoke());
    }

    /// <summary>Calls back so long after one play would be over, however often it plays.</summary>
    public void Play(float delayAtCallback, Action callback)
    {
        Play();
        Run(duration + delayAtCallback, static _ => { }).Loop(1).OnComplete(callback);
    }

    public override void Stop()
    {
        base.Stop();
        Element.Scale = Vector2.One;
    }
}

/// <summary>Lets its element fade; it stops when the element is hidden.</summary>
public sealed class UITweenAlpha : TweenHabit
{
    public float from { get; init; }

    public float to { get; init; } = 1;

    public override void Play()
    {
        Stop();
        Element.Alpha = from;
        Run(duration, t => Element.Alpha = float.Lerp(from, to, t)).Delay(delay);
    }

    protected internal override void OnHidden() => Stop();
}
