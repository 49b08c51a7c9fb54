/*
 * Computes a 512 by 512 sheet of two-byte pixels, where the number of an enum member decides its
 * cell. Draw walks through the cells and asks At for shade and coverage at each point. At builds
 * most shapes from the distance helpers, whose results Min joins and Max intersects, and then Edge
 * or Soft turns a distance into coverage. Corner finds a cell by the same division as Draw, so the
 * two must change together.
 */
using System.Numerics;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>The shapes that particles have. <see cref="SpriteSheet"/> draws them.</summary>
public enum Sprite : byte
{
    /// <summary>
    /// The order matters: these numbers, from 0, are places on the sheet, filled row by row.
    /// </summary>
    Glow,
    Spark,
    Puff,
    Ring,
    Shard,
    Leaf,
    Star,
    Streak,
    Bolt,
    Coin,
    Plus,
    Drop,
    Bubble,
    Flame,
    Note,
    Zed,
    Chevron,
    Spiral,
    Flake,
    Petal,
    Crescent,
    Card,
    Rays,
    Mark,
}

/// <summary>
/// One picture with every particle's shape, made from formulas. It holds no colours: one channel says how much of a
/// pixel is covered, the other whether the particle's own colour is darkened (below half) or lit up to white (above).
/// </summary>
internal static class SpriteSheet
{
    /// <summary>
    /// The sheet is square, so Corner may divide both directions by Columns. It has room for 8 * 8
    /// = 64 shapes; a number of 64 would make Draw write past the end of its array.
    /// </summary>
    public const int Columns = 8, Cell = 64, Side = Columns * Cell;

    /// <summary>Shade and coverage of every pixel.</summary>
    public static byte[] Draw()
    {
        byte[] pixels = new byte[Side * Side * 2];

        foreach (var sprite in Enum.GetValues<Sprite>())
        {
            // Coin is 9, for example: 9 % 8 = 1 and 9 / 8 = 1, so its cell begins at pixel (64,
            // 64).
            int left = (int)sprite % Columns * Cell, top = (int)sprite / Columns * Cell;

            // Rows run downwards but the formulas count upwards, so y is turned over. Pixel
            // centres reach from -1.05 to 1.05, and 1 lies two pixels inside the cell.
            for (int y = 0; y < Cell; y++)
            {
                for (int x = 0; x < Cell; x++)
                {
                    // A border of two pixels stays free, so that neighbours do not shine through.
                    var (shade, cover) = At(sprite, new Vector2(x + 0.5f - Cell / 2f, Cell / 2f - y - 0.5f) / (Cell / 2f - 2));
                    int pixel = ((top + y) * Side + left + x) * 2;
                    // Some formulas add layers and exceed 1, such as the twigs of Flake over its
                    // arms. Without the clamp they would not fit the byte.
                    pixels[pixel] = (byte)(Math.Clamp(shade, 0, 1) * 255);
                    pixels[pixel + 1] = (byte)(Math.Clamp(cover, 0, 1) * 255);
                }
            }
        }

        return pixels;
    }

    /// <summary>Where a sprite lies on the sheet, from 0 to 1.</summary>
    public static Vector2 Corner(Sprite sprite) => new Vector2((int)sprite % Columns, (int)sprite / Columns) / Columns;

    private static (float Shade, float Cover) At(Sprite sprite, Vector2 p)
    {
        // The angle is 0 to the right and grows against the clock.
        float r = p.Length(), angle = MathF.Atan2(p.Y, p.X);

        switch (sprite)
        {
            case Sprite.Glow:
                return (0.5f + 0.5f * Soft(0.55f - r, 0.5f), Square(Math.Max(0, 1 - r)));
            case Sprite.Spark:
                // Roots pull the outline in between the axes: coverage ends at 0.96 along an axis,
                // but at x = y = 0.24 on the diagonal.
                float arms = MathF.Sqrt(MathF.Abs(p.X)) + MathF.Sqrt(MathF.Abs(p.Y));
                return (0.5f + 0.5f * Soft(0.75f - arms, 0.3f), Soft(0.98f - arms, 0.16f));
            case Sprite.Puff:
                float cloud = MathF.Min(Disc(p, 0, -0.1f, 0.62f), MathF.Min(Disc(p, -0.42f, 0.12f, 0.42f), MathF.Min(Disc(p, 0.4f, 0.18f, 0.45f), Disc(p, 0.02f, 0.42f, 0.42f))));
                return (0.5f + 0.28f * (p.Y - p.X * 0.4f), Soft(-cloud, 0.1f) * 0.95f);
            case Sprite.Ring:
                return (0.52f, Soft(0.1f - MathF.Abs(r - 0.86f), 0.07f) + 0.16f * Soft(0.8f - r, 0.5f) * r);
            case Sprite.Shard:
                float shard = Polygon(p, (-0.25f, -0.9f), (0.5f, -0.3f), (0.2f, 0.9f), (-0.45f, 0.1f));
                return (p.X * 0.9f + p.Y * 0.25f > 0 ? 0.42f : 0.68f, Edge(shard));
            case Sprite.Leaf:
                // Only where both discs overlap is there leaf, which gives a tip above and below
                // and a width of 0.43 to either side.
                float leaf = MathF.Max(Disc(p, 0.62f, 0, 1.05f), Disc(p, -0.62f, 0, 1.05f));
                return (MathF.Abs(p.X) < 0.05f ? 0.35f : p.X > 0 ? 0.47f : 0.6f, Edge(leaf));
            case Sprite.Star:
                // The straight edge between a tip at 0.95 and a notch at 0.42, as a radius for
                // each direction. With point at 0 the result is 0.95; at a tenth of the circle the
                // divisor becomes 0.95 and the result 0.42. Subtracting a quarter turn sets one
                // tip upright.
                float point = MathF.Abs(Wrap(angle - MathF.PI / 2, MathF.Tau / 5)), reach = 0.95f * 0.42f / (0.42f * MathF.Cos(point) + (0.95f - 0.42f * MathF.Cos(MathF.PI / 5)) / MathF.Sin(MathF.PI / 5) * MathF.Sin(point));
                return (0.48f + 0.4f * Soft(reach * 0.72f - r, 0.25f), Edge(r - reach));
            case Sprite.Streak:
                float thin = 0.34f * (1 - p.X * p.X);
                return (0.5f + 0.3f * Soft(thin * 0.5f - MathF.Abs(p.Y), 0.1f), Soft(thin - MathF.Abs(p.Y), 0.16f) * (0.55f + 0.45f * p.X));
            case Sprite.Bolt:
                float bolt = MathF.Min(Line(p, 0.25f, 0.95f, -0.25f, 0.15f), MathF.Min(Line(p, -0.25f, 0.15f, 0.25f, -0.05f), Line(p, 0.25f, -0.05f, -0.2f, -0.95f)));
                return (0.5f + 0.5f * Soft(0.09f - bolt, 0.06f), Soft(0.15f - bolt, 0.05f) + 0.3f * Square(Math.Max(0, 0.55f - bolt)));
            case Sprite.Coin:
                // The absolute distance is small on both sides of the square's border, so only its
                // outline is darkened.
                return (r > 0.74f ? 0.62f : MathF.Abs(Polygon(p, (-0.3f, -0.3f), (0.3f, -0.3f), (0.3f, 0.3f), (-0.3f, 0.3f))) < 0.06f ? 0.36f : 0.5f + 0.12f * (p.Y - p.X), Edge(r - 0.92f));
            case Sprite.Plus:
                float plus = MathF.Min(Box(p, 0.28f, 0.82f), Box(p, 0.82f, 0.28f)) - 0.06f;
                return (0.5f + 0.14f * Soft(-plus - 0.1f, 0.15f), Edge(plus));
            case Sprite.Drop:
                // The base corners of the triangle lie inside the disc, so the two join without a
                // step.
                float drop = MathF.Min(Disc(p, 0, -0.3f, 0.6f), Polygon(p, (-0.53f, -0.05f), (0.53f, -0.05f), (0, 0.95f)));
                return (0.5f + 0.5f * Soft(0.16f - (p - new Vector2(-0.22f, -0.2f)).Length(), 0.1f), Edge(drop));
            case Sprite.Bubble:
                float glint = (p - new Vector2(-0.4f, 0.42f)).Length();
                return (0.55f + 0.45f * Soft(0.17f - glint, 0.1f), Edge(r - 0.92f) * (0.12f + 0.75f * Square(r)) + Soft(0.17f - glint, 0.08f));
            case Sprite.Flame:
                var bent = new Vector2(p.X + 0.13f * MathF.Sin(p.Y * 4), p.Y);
                float flame = MathF.Min(Disc(bent, 0, -0.35f, 0.55f), Polygon(bent, (-0.5f, -0.2f), (0.5f, -0.2f), (0.05f, 0.95f)));
                return (0.5f + 0.26f * Soft(-flame - 0.26f, 0.25f), Soft(-flame, 0.1f));
            case Sprite.Note:
                // Stretching Y before measuring flattens the head to an ellipse, with its middle
                // at -0.75 / 1.3 = -0.58.
                float note = MathF.Min(Disc(p with { Y = p.Y * 1.3f }, -0.25f, -0.75f, 0.34f), MathF.Min(Line(p, 0.05f, -0.55f, 0.05f, 0.8f) - 0.07f, Line(p, 0.05f, 0.8f, 0.55f, 0.35f) - 0.1f));
                return (0.55f, Edge(note));
            case Sprite.Zed:
                float zed = MathF.Min(Line(p, -0.55f, 0.7f, 0.55f, 0.7f), MathF.Min(Line(p, 0.55f, 0.7f, -0.55f, -0.7f), Line(p, -0.55f, -0.7f, 0.55f, -0.7f)));
                return (0.6f, Edge(zed - 0.15f));
            case Sprite.Chevron:
                return (0.52f, Edge(MathF.Min(Line(p, -0.7f, -0.35f, 0, 0.35f), Line(p, 0, 0.35f, 0.7f, -0.35f)) - 0.17f));
            case Sprite.Spiral:
                // Subtracting r * 7 winds the two arms. The jump of Atan2 by a full turn leaves no
                // seam, because it is a whole number of steps.
                float arm = Wrap(angle - r * 7, MathF.Tau / 2);
                return (0.5f + 0.4f * Soft(0.3f - r, 0.3f), Soft(0.75f - MathF.Abs(arm), 0.5f) * Soft(0.95f - r, 0.3f) * Math.Min(1, r * 3 + 0.3f));
            case Sprite.Flake:
                // Angle times radius approximates the distance to the nearest arm. The twigs lie
                // where r = 0.6 + branch, so they slant outwards from it.
                float branch = MathF.Abs(Wrap(angle, MathF.Tau / 6)) * r, twig = MathF.Abs(r - 0.6f - branch);
                return (0.8f, Soft(0.08f - branch, 0.06f) * Edge(r - 0.92f) + (branch < 0.26f ? Soft(0.07f - twig, 0.06f) : 0));
            case Sprite.Petal:
                float petal = MathF.Max(Disc(p, 0.35f, 0.1f, 0.85f), Disc(p, -0.35f, 0.1f, 0.85f));
                return (0.45f + 0.25f * p.Y, Edge(petal));
            case Sprite.Crescent:
                // Negating the second disc's distance turns it inside out, so Max cuts it from the
                // first.
                return (0.56f, Edge(MathF.Max(r - 0.92f, 0.78f - (p - new Vector2(0.42f, 0.12f)).Length())));
            case Sprite.Card:
                float card = Box(p, 0.55f, 0.82f) - 0.08f, diamond = MathF.Abs(p.X) * 1.3f + MathF.Abs(p.Y) - 0.42f;
                return (diamond < 0 ? 0.5f : 0.98f, Edge(card));
            case Sprite.Rays:
                return (0.7f, Square(Math.Max(0, 1 - r)) + 0.55f * Soft(0.5f - MathF.Abs(Wrap(angle, MathF.Tau / 8)) * 4, 0.5f) * Math.Max(0, 1 - r));
            // Draws Mark, and would also draw a new member that has no case of its own.
            default:
                float mark = MathF.Min(Disc(p, 0, -0.72f, 0.2f), Polygon(p, (-0.14f, -0.35f), (0.14f, -0.35f), (0.26f, 0.9f), (-0.26f, 0.9f)) - 0.04f);
                return (0.5f, Edge(mark));
        }
    }

    private static float Square(float value) => value * value;

    /// <summary>0 up to 0, then rising to 1 within a width.</summary>
    private static float Soft(float inside, float width)
    {
        // The curve is level at both ends, so no crease shows: a quarter of the width gives 0.16,
        // half gives 0.5.
        float t = Math.Clamp(inside / width, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>
    /// Half covered on the outline itself, full from 0.03 inside and nothing from 0.03 outside.
    /// </summary>
    private static float Edge(float distance) => Soft(0.03f - distance, 0.06f);

    private static float Disc(Vector2 p, float x, float y, float radius) => (p - new Vector2(x, y)).Length() - radius;

    private static float Box(Vector2 p, float x, float y)
    {
        // x and y are half the width and height. Outside, the first term below measures to the
        // nearest side or corner; inside, the second gives the negative distance to the nearest
        // side.
        var q = Vector2.Abs(p) - new Vector2(x, y);
        return Vector2.Max(q, Vector2.Zero).Length() + MathF.Min(MathF.Max(q.X, q.Y), 0);
    }

    private static float Line(Vector2 p, float ax, float ay, float bx, float by)
    {
        var from = new Vector2(ax, ay);
        var along = new Vector2(bx, by) - from;
        // Clamping keeps the nearest point between the ends, which must differ or this divides by
        // zero. The result is never negative, so callers subtract half a thickness to get a
        // stroke.
        return (p - from - along * Math.Clamp(Vector2.Dot(p - from, along) / along.LengthSquared(), 0, 1)).Length();
    }

    /// <summary>Below 0 inside corners that run against the clock.</summary>
    private static float Polygon(Vector2 p, params ReadOnlySpan<(float X, float Y)> corners)
    {
        float distance = float.MinValue;

        for (int i = 0; i < corners.Length; i++)
        {
            var from = new Vector2(corners[i].X, corners[i].Y);
            // The remainder leads from the last corner back to the first and closes the outline.
            var (toX, toY) = corners[(i + 1) % corners.Length];
            var along = Vector2.Normalize(new Vector2(toX, toY) - from);
            // The vector points out to the right of the edge, and the largest distance wins, so
            // this works for convex outlines only. Along a bottom edge from (-0.3, -0.3) to (0.3,
            // -0.3) it is (0, -1), and the middle gets -0.3.
            distance = MathF.Max(distance, Vector2.Dot(p - from, new Vector2(along.Y, -along.X)));
        }

        return distance;
    }

    /// <summary>The angle to the nearest of evenly spread arms.</summary>
    private static float Wrap(float angle, float step) => angle - MathF.Round(angle / step) * step;
}
