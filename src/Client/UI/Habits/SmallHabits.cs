using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <param name="rotation">Degrees in a second.</param>
public sealed class AutoRotate(float rotation) : Habit
{
    protected internal override void Update(float seconds) => Element.Rotation = (Element.Rotation + rotation * seconds) % 360;
}

/// <summary>Swings between two angles.</summary>
/// <param name="rate">Radians of the sine in a second.</param>
public sealed class RotateSin(float minRotation = -4, float maxRotation = 4, float rate = 2) : Habit
{
    private double time;

    /// <summary>When it says no, the element holds still in the middle.</summary>
    public Func<bool>? While { get; init; }

    protected internal override void Update(float seconds)
    {
        time = While?.Invoke() == false ? 0 : time + seconds;
        Element.Rotation = float.Lerp(minRotation, maxRotation, (float)(Math.Sin(time * rate) + 1) / 2);
    }
}

/// <summary>Hides its element so long after it was first shown.</summary>
public sealed class HideOnStart(float delay) : Habit
{
    protected internal override void Started() => Element.Animate(delay, static _ => { }).OnComplete(() => Element.Visible = false);
}

/// <summary>Its element ignores the pointer for a moment after it appears: the second half of a double click is not for it.</summary>
public sealed class DeafAtFirst : Habit
{
    private const float Seconds = 0.4f;

    private float left;

    public void Again() => (left, Element.IgnoresPointer) = (Seconds, true);

    protected internal override void OnShown() => Again();

    protected internal override void Update(float seconds) => Element.IgnoresPointer = (left -= seconds) > 0;
}

/// <summary>Does something again and again while its element is shown, counted anew whenever it is shown.</summary>
public sealed class Repeating(Action action, float period, float firstDelay = 0) : Habit
{
    private float left;

    protected internal override void OnShown() => left = firstDelay;

    protected internal override void Update(float seconds)
    {
        if ((left -= seconds) > 0)
            return;

        left = Math.Max(0, left + period);
        action();
    }
}
