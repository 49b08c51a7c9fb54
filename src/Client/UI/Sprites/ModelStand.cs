/*
 * Shows a live figurine over a soft glow and turns touches into rotation or a tap. OnPress claims
 * the touch, OnDrag turns the figurine as the finger moves, and OnRelease decides whether it was a
 * tap.
 */
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;

namespace Quellmark.Client.UI;

/// <summary>A living figurine on a patch of light. A finger turns it.</summary>
public sealed class ModelStand : Element
{
    private const float DegreesPerUnit = 0.5f, LongestTap = 20;

    private readonly LiveFigurine figurine;

    public ModelStand(LiveFigurine figurine)
    {
        this.figurine = figurine;
        Width = Length.Fill;
        BlocksPointer = true;
        Align = Anchor.Center;
        Add(new Element
        {
            Width = 420,
            Height = 300,
            Box = new BoxStyle { Color = Theme.Faint.Fade(0.28f), Radius = 150, Softness = 130 },
        });
        Add(new Picture(figurine) { Width = Length.Fill, Height = Length.Fill });
    }

    /// <summary>A finger has touched it without turning it.</summary>
    public Action? Tapped { get; set; }

    protected internal override bool OnPress(Touch touch)
    {
        touch.Hold();
        return true;
    }

    /// <summary>
    /// A movement of 100 units to the side turns it by 50 degrees.
    /// </summary>
    protected internal override void OnDrag(Touch touch) => figurine.Yaw += touch.Movement.X * DegreesPerUnit;

    protected internal override void OnRelease(Touch touch)
    {
        // Fingers tremble, so up to 20 units still count as a tap; the small turn made by then is
        // kept.
        if (touch.Way.Length() <= LongestTap)
            Tapped?.Invoke();
    }
}
