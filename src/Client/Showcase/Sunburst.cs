/*
 * Draws a soft glow with twelve turning rays over it, around a centre point. Update moves the
 * angle on, Draw turns the painter for each stripe, and the setter of Color prepares the two
 * styles that Draw uses.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.Showcase;

/// <summary>Rays that turn slowly behind something precious. They take no room and no pointer.</summary>
public sealed class Sunburst : Element
{
    private const int Rays = 12, Steps = 2;

    private readonly float reach;
    private BoxStyle ray = null!, glow = null!;
    private float angle;

    /// <summary>
    /// The reach is assigned before Color, whose setter already needs it for the softness and the
    /// radius.
    /// </summary>
    public Sunburst(Color color, float size)
    {
        (reach, Color) = (size / 2, color);
        (Width, Height, At, IgnoresPointer) = (0, 0, Anchor.Center, true);
    }

    public Color Color
    {
        get;
        set
        {
            field = value;
            glow = new BoxStyle { Color = value.Lighter(0.25f).Fade(0.4f), Radius = reach, Softness = reach * 0.42f };
            ray = new BoxStyle
            {
                Color = value.Lighter(0.4f).Fade(0), LowerColor = value.Lighter(0.5f).Fade(0.36f), Softness = reach * 0.03f,
            };
        }
    }

    protected override void Update(float seconds) => angle = (angle + seconds * 0.22f) % MathF.Tau;

    protected override void Draw(Painter painter)
    {
        painter.Box(new Rect(new Vector2(-reach * 0.5f), new Vector2(reach)), glow);

        // A ray is two soft stripes, which melt into one and fade towards their ends.
        for (int i = 0; i < Rays * Steps; i++)
        {
            // Two stripes share a ray, so i / Steps is the ray: 0 and 1 are long, 2 and 3 have 0.8
            // of the reach.
            float length = reach * (i / Steps % 2 == 0 ? 1 : 0.8f);
            // Rays are 30 degrees apart. For i = 5 this is ray 2, at 60 degrees, and its second
            // stripe, 0.075 radians further.
            var before = painter.Enter(Matrix3x2.CreateRotation(angle + i / Steps * MathF.Tau / Rays + i % Steps * 0.075f), 1, 0);
            painter.Box(new Rect(-reach * 0.03f, -length, reach * 0.06f, length), ray);
            painter.Leave(before);
        }
    }
}
