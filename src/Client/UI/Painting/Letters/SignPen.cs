using System.Numerics;

namespace Quellmark.Client.UI.Painting;

/// <summary>
/// Draws the outline of a sign on a square of 100 by 100, y downwards. Shapes that overlap become one; a hole belongs
/// where only one shape is.
/// </summary>
public sealed class SignPen
{
    private readonly List<(Vector2 From, Vector2 To)> pieces = [];
    private Matrix3x2 turned = Matrix3x2.Identity;

    /// <summary>What was drawn, as a font holds it: line heights from the baseline, y upwards.</summary>
    public List<(Vector2 From, Vector2 To)> Outline(float baseline)
    {
        Vector2 Place(Vector2 point) => new(point.X / 100, baseline - point.Y / 100);

        return pieces.ConvertAll(piece => (Place(piece.From), Place(piece.To)));
    }

    /// <summary>What follows is turned around the middle of the square, and mirrored by a negative <paramref name="width"/>.</summary>
    public SignPen Turn(float degrees, float width = 1)
    {
        var middle = new Vector2(50);
        turned = Matrix3x2.CreateScale(width, MathF.Abs(width), middle) * Matrix3x2.CreateRotation(degrees * MathF.PI / 180, middle);
        return this;
    }

    public SignPen Shape(params ReadOnlySpan<(float X, float Y)> points) => Add(points, isHole: false);

    /// <summary>A shape with bent sides: every second point pulls the side towards it without being touched.</summary>
    public SignPen Bent(params ReadOnlySpan<(float X, float Y)> points) => Add(Bend(points, isClosed: true), isHole: false);

    public SignPen BentHole(params ReadOnlySpan<(float X, float Y)> points) => Add(Bend(points, isClosed: true), isHole: true);

    public SignPen Disc(float x, float y, float radius, float height = 0) =>
        Add(Ring(x, y, radius, height > 0 ? height : radius), isHole: false);

    public SignPen Hole(float x, float y, float radius, float height = 0) =>
        Add(Ring(x, y, radius, height > 0 ? height : radius), isHole: true);

    /// <summary>A line with round ends.</summary>
    public SignPen Line(float width, params ReadOnlySpan<(float X, float Y)> points)
    {
        for (int i = 0; i < points.Length; i++)
        {
            var (x, y) = points[i];
            Disc(x, y, width / 2);

            if (i == 0)
                continue;

            var from = new Vector2(points[i - 1].X, points[i - 1].Y);
            var to = new Vector2(x, y);
            var side = Vector2.Normalize(new Vector2(from.Y - to.Y, to.X - from.X)) * width / 2;
            Shape((from.X + side.X, from.Y + side.Y), (to.X + side.X, to.Y + side.Y), (to.X - side.X, to.Y - side.Y),
                (from.X - side.X, from.Y - side.Y));
        }

        return this;
    }

    /// <summary>A bent line; every second point pulls.</summary>
    public SignPen Curve(float width, params ReadOnlySpan<(float X, float Y)> points) => Line(width, Bend(points, isClosed: false));

    private static (float X, float Y)[] Bend(ReadOnlySpan<(float X, float Y)> points, bool isClosed)
    {
        const int Steps = 8;
        var bent = new List<(float, float)>();

        for (int i = 0; i + (isClosed ? 0 : 2) < points.Length; i += 2)
        {
            var (from, pull, to) = (points[i], points[i + 1], points[(i + 2) % points.Length]);

            for (int step = 0; step < Steps; step++)
            {
                float t = (float)step / Steps, s = 1 - t;
                bent.Add((s * s * from.X + 2 * s * t * pull.X + t * t * to.X, s * s * from.Y + 2 * s * t * pull.Y + t * t * to.Y));
            }
        }

        if (!isClosed)
            bent.Add(points[^1]);

        return [.. bent];
    }

    private static (float X, float Y)[] Ring(float x, float y, float width, float height)
    {
        var points = new (float, float)[28];

        for (int i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points.Length);
            points[i] = (x + width * cos, y + height * sin);
        }

        return points;
    }

    private SignPen Add(ReadOnlySpan<(float X, float Y)> points, bool isHole)
    {
        var placed = new Vector2[points.Length];
        float area = 0;

        for (int i = 0; i < points.Length; i++)
            placed[i] = Vector2.Transform(new Vector2(points[i].X, points[i].Y), turned);

        for (int i = 0; i < placed.Length; i++)
        {
            var next = placed[(i + 1) % placed.Length];
            area += placed[i].X * next.Y - next.X * placed[i].Y;
        }

        // Solid shapes all turn the same way and add up; a hole turns against them.
        bool isReversed = area < 0 != isHole;

        for (int i = 0; i < placed.Length; i++)
        {
            var (from, to) = (placed[i], placed[(i + 1) % placed.Length]);
            pieces.Add(isReversed ? (to, from) : (from, to));
        }

        return this;
    }
}
