using System.Numerics;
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
    protected internal override void Started() => Element.After(delay, () => Element.Visible = false);
}

/// <summary>
/// Nobody presses what he has not seen yet: for a moment after it has appeared, the pointer passes through to what it was meant for.
/// What slides in has appeared when it lies still.
/// </summary>
public sealed class DeafAtFirst : Habit
{
    private const float Seconds = 0.3f, SecondsAgain = 0.5f;

    // Of one frame. A slow one ends before the player can see what came with it.
    private const float LongestStep = 0.1f;

    private float left;
    private Vector2 place;

    /// <summary>What it does is done once, however often it is clicked.</summary>
    public void Again() => Rest(SecondsAgain);

    protected internal override void OnShown() => Rest(Seconds);

    protected internal override void Update(float seconds)
    {
        if (Element.Offset != place)
        {
            place = Element.Offset;
            Rest(Seconds);
        }

        Element.IsDeaf = (left -= Math.Min(seconds, LongestStep)) > 0;
    }

    private void Rest(float seconds) => (left, Element.IsDeaf) = (seconds, true);
}

/// <summary>Shows what its element has to say when the pointer rests there, once for every time that it comes.</summary>
public sealed class ExplainsAtRest(Action explain) : Habit
{
    private const float SecondsOfRest = 0.5f;

    private Vector2 pointer;
    private float rested;
    private bool isThere, hasSpoken;

    // What appears under a resting pointer is not what it was moved to.
    protected internal override void OnShown() => pointer = Element.Canvas!.Pointer;

    protected internal override void Update(float seconds)
    {
        var canvas = Element.Canvas!;
        bool isMoved = canvas.Pointer != pointer;
        pointer = canvas.Pointer;
        isThere = (isThere || isMoved) && Element.Holds(canvas.Hovered);

        // Whoever has pressed it knows what it says, and does not want to hear it again when he has closed that.
        hasSpoken = Display.RectOf(Element).Contains(pointer) && (hasSpoken || canvas.IsTouching(Element));
        rested = isMoved || !isThere || hasSpoken ? 0 : rested + seconds;

        if (rested < SecondsOfRest)
            return;

        hasSpoken = true;
        explain();
    }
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
