using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// The movements that screens share. All of them run on real time, hinder no input, and may be waited for; a new one
/// does not stop an older one unless <see cref="StopMoving"/> says so.
/// </summary>
public static class Motion
{
    public static Tween FadeTo(this Element element, float alpha, float seconds)
    {
        float from = element.Alpha;
        return element.Animate(seconds, t => element.Alpha = from + (alpha - from) * t);
    }

    public static Tween MoveTo(this Element element, Vector2 offset, float seconds)
    {
        var from = element.Offset;
        return element.Animate(seconds, t => element.Offset = Vector2.Lerp(from, offset, t));
    }

    public static Tween ScaleTo(this Element element, Vector2 scale, float seconds)
    {
        var from = element.Scale;
        return element.Animate(seconds, t => element.Scale = Vector2.Lerp(from, scale, t));
    }

    public static Tween TurnTo(this Element element, float degrees, float seconds)
    {
        float from = element.Rotation;
        return element.Animate(seconds, t => element.Rotation = from + (degrees - from) * t);
    }

    /// <summary>Grows out of nothing, a little too large at first.</summary>
    public static Tween PopIn(this Element element, float delay = 0)
    {
        element.Scale = new Vector2(0.7f);
        element.Alpha = 0;
        element.Animate(0.12f, t => element.Alpha = t).Delay(delay);
        return element.Animate(0.28f, t => element.Scale = new Vector2(0.7f + 0.3f * t)).Delay(delay).Ease(Ease.OutBack);
    }

    /// <summary>Slides to its place from beside it, a little too far at first.</summary>
    public static Tween SlideIn(this Element element, Vector2 from, float delay = 0)
    {
        element.Offset = from;
        return element.Animate(0.32f, t => element.Offset = from * (1 - t)).Delay(delay).Ease(Ease.OutBack);
    }

    /// <summary>Turns over like a card that is dealt.</summary>
    public static Tween FlipIn(this Element element, float delay = 0)
    {
        element.Scale = new Vector2(0, 1);
        return element.Animate(0.24f, t => element.Scale = new Vector2(t, 1)).Delay(delay).Ease(Ease.OutBack);
    }

    /// <summary>Swells and quivers back: look here.</summary>
    public static Tween Punch(this Element element) =>
        element.Animate(0.25f, t => element.Scale = new Vector2(1 + 0.6f * MathF.Sin(t * 3 * MathF.PI) * (1 - t) * (1 - t)))
            .Ease(Ease.Linear);

    /// <summary>Says no.</summary>
    public static Tween Shake(this Element element)
    {
        var place = element.Offset;
        return element.Animate(0.35f, t => element.Offset = place + new Vector2(18 * MathF.Sin(t * 6 * MathF.PI) * (1 - t), 0))
            .Ease(Ease.Linear);
    }

    /// <summary>Does something a while later, unless the element is gone by then.</summary>
    public static void After(this Element element, float seconds, Action action) =>
        element.Animate(seconds, static _ => { }).OnComplete(action);

    /// <summary>Ends all movements where they are.</summary>
    public static void StopMoving(this Element element) => element.Canvas?.World.Tweens.Kill(element);
}
