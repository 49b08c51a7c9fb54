using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

public enum TweenType { LocalPosition = 1, ScaleX, ScaleY, Rotation = 5 }

/// <summary>A step begins after all before it, or together with the last.</summary>
public enum AddType { Append, Join }

/// <param name="value">The offset to reach, the scale of one axis in that axis, or degrees in X.</param>
public readonly record struct TweenData(TweenType type, Vector2 value, float duration, AddType addType = AddType.Append, float delay = 0);

/// <summary>Several movements in a row. Stopped or hidden, the element is as it was before them.</summary>
public sealed class MyTweenSequence(params TweenData[] tweens) : TweenHabit
{
    private (Vector2 Offset, Vector2 Scale, float Rotation)? rest;

    public override void Play()
    {
        Stop();
        rest = (Element.Offset, Element.Scale, Element.Rotation);
        float[] begins = new float[tweens.Length];
        float joined = 0, end = 0;

        for (int i = 0; i < tweens.Length; i++)
        {
            joined = tweens[i].addType == AddType.Append ? end : joined;
            begins[i] = joined + tweens[i].delay;
            end = Math.Max(end, begins[i] + tweens[i].duration);
        }

        Run(end, t => Pose(begins, t * end)).Ease(Ease.Linear).Delay(delay);
    }

    public override void Stop()
    {
        base.Stop();
        Rest();
        rest = null;
    }

    protected internal override void OnHidden() => Stop();

    private void Rest()
    {
        if (rest is { } pose)
            (Element.Offset, Element.Scale, Element.Rotation) = pose;
    }

    /// <summary>From the rest, every step as far as it has come: so each goes on from where the one before has ended.</summary>
    private void Pose(float[] begins, float time)
    {
        Rest();

        for (int i = 0; i < tweens.Length; i++)
        {
            var (type, value, seconds, _, _) = tweens[i];
            float t = time < begins[i] ? 0 : time >= begins[i] + seconds ? 1 : ease((time - begins[i]) / seconds);

            if (type == TweenType.LocalPosition)
                Element.Offset = Vector2.Lerp(Element.Offset, value, t);
            else if (type == TweenType.Rotation)
                Element.Rotation = float.Lerp(Element.Rotation, value.X, t);
            else
                Element.Scale = Vector2.Lerp(Element.Scale, value, type == TweenType.ScaleX ? new Vector2(t, 0) : new Vector2(0, t));
        }
    }
}
