using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.Menu;

/// <summary>What scrolls out of it slides into the shade, in place of being cut off. So one sees at which end there is more.</summary>
public class ShadedScroll : ScrollArea
{
    private const float Reach = 56;

    private static readonly BoxStyle shade = new() { Color = Theme.Night.Fade(0.85f), LowerColor = Theme.Night.Fade(0) };

    protected override void DrawAbove(Painter painter)
    {
        var (before, after) = (Position, Limit - Position);

        Shade(painter, before.Y, corner: Vector2.Zero, quarters: 0, Size.X);
        Shade(painter, after.X, corner: Size with { Y = 0 }, quarters: 1, Size.Y);
        Shade(painter, after.Y, corner: Size, quarters: 2, Size.X);
        Shade(painter, before.X, corner: Size with { X = 0 }, quarters: 3, Size.Y);
        base.DrawAbove(painter);
    }

    /// <summary>Along one edge, clockwise from a corner.</summary>
    /// <param name="beyond">How much is out of sight there.</param>
    private static void Shade(Painter painter, float beyond, Vector2 corner, int quarters, float length)
    {
        if (beyond < 1)
            return;

        var space = Matrix3x2.CreateRotation(quarters * MathF.PI / 2) * Matrix3x2.CreateTranslation(corner);
        var before = painter.Enter(space, Math.Min(beyond / Reach, 1), 0);

        painter.Box(new Rect(0, 0, length, Reach), shade);
        painter.Leave(before);
    }
}
