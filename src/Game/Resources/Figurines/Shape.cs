using System.Numerics;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>
/// The few forms that everything is made of. All sizes are in the recipe's units: a figurine is about 1 high and
/// its pedestal 0.37 in radius. Every form is made around the origin, then moved with <see cref="Part.At"/>.
/// </summary>
public static class Shape
{
    public static Part Ball(Paint paint, double radius) => Ball(paint, radius, radius, radius);

    /// <summary>An egg with these three radii.</summary>
    public static Part Ball(Paint paint, double x, double y, double z) =>
        Paint(paint, Figurines.Ball.Unit).Scale(x, y, z);

    /// <summary>Turned on a lathe: radius and height from bottom to top. Sharp bends stay edges, soft ones become curves.</summary>
    public static Part Turned(Paint paint, params ReadOnlySpan<(double Radius, double Height)> profile) =>
        Paint(paint, new Lathe(Flat(profile)));

    /// <summary>Like <see cref="Turned"/>, with folds running down it: skirts, robes, umbrellas.</summary>
    public static Part Folded(Paint paint, int folds, double depth, params ReadOnlySpan<(double Radius, double Height)> profile) =>
        Paint(paint, new Lathe(Flat(profile), Folds: folds, FoldDepth: (float)depth));

    /// <summary>Like <see cref="Turned"/>, with flat sides: nuts, towers, crystals, pencils.</summary>
    public static Part Cut(Paint paint, int sides, params ReadOnlySpan<(double Radius, double Height)> profile) =>
        Paint(paint, new Lathe(Flat(profile), Sides: sides));

    /// <summary>A flat disc that faces forwards, with soft edges.</summary>
    public static Part Disc(Paint paint, double radius, double thickness) =>
        Turned(paint,
            (radius * 0.92, -thickness / 2), (radius, -thickness / 6), (radius, thickness / 6), (radius * 0.92, thickness / 2))
            .Turn(pitch: 90);

    /// <summary>Runs from one place to another and gets thinner (or thicker) on the way.</summary>
    public static Part Cone(Paint paint, Spot from, Spot to, double fromRadius, double toRadius) =>
        Paint(paint, new Tube([from, to], [(float)fromRadius, (float)toRadius]));

    public static Part Rod(Paint paint, Spot from, Spot to, double radius) => Cone(paint, from, to, radius, radius);

    /// <summary>A hose of the same thickness through all places.</summary>
    public static Part Hose(Paint paint, double radius, params ReadOnlySpan<Spot> path) => Tail(paint, radius, radius, path);

    /// <summary>A hose that gets thinner (or thicker) evenly: tails, horns, tentacles.</summary>
    public static Part Tail(Paint paint, double fromRadius, double toRadius, params ReadOnlySpan<Spot> path)
    {
        var points = new Vector3[path.Length];
        float[] radii = new float[path.Length];

        for (int i = 0; i < path.Length; i++)
        {
            points[i] = path[i];
            radii[i] = float.Lerp((float)fromRadius, (float)toRadius, i / (path.Length - 1f));
        }

        return Paint(paint, new Tube(points, radii));
    }

    /// <summary>A hose along a curve, for coils, arcs and springs: gives a place for every number from 0 to 1.</summary>
    public static Part Curve(Paint paint, double fromRadius, double toRadius, int steps, Func<double, Spot> curve)
    {
        var path = new Spot[steps + 1];

        for (int i = 0; i <= steps; i++)
            path[i] = curve((double)i / steps);

        return Tail(paint, fromRadius, toRadius, path);
    }

    /// <summary>A ring that lies flat: bracelets, crowns, wheels. Turn it by a pitch of 90 to let it face forwards.</summary>
    public static Part Hoop(Paint paint, double radius, double thickness)
    {
        var points = new Vector3[Math.Clamp((int)(8 + radius * 40), 9, 20)];

        for (int i = 0; i < points.Length; i++)
            points[i] = (float)radius * new Vector3(MathF.Cos(i * MathF.Tau / points.Length), 0, MathF.Sin(i * MathF.Tau / points.Length));

        return Paint(paint, new Tube(points, [.. points.Select(_ => (float)thickness)], IsClosed: true));
    }

    /// <summary>A box with soft edges.</summary>
    public static Part Box(Paint paint, double width, double height, double depth, double round = 0.02) =>
        Paint(paint, new Block(new Vector3((float)width, (float)height, (float)depth) / 2,
            (float)Math.Min(round, Math.Min(width, Math.Min(height, depth)) / 2)));

    /// <summary>A blade that points up from its grip, with a ridge on both sides.</summary>
    public static Part Blade(Paint paint, double length, double width) =>
        Cut(paint, 4, (width * 0.35, 0), (width * 0.5, length * 0.06), (width * 0.42, length * 0.78), (0, length)).Scale(1, 1, 0.32);

    /// <summary>A board cut along an outline that faces forwards: leaves, keys, gears, gravestones, cards.</summary>
    public static Part Plate(Paint paint, double thickness, params ReadOnlySpan<(double X, double Y)> outline) =>
        Paint(paint, new Plate(Flat(outline), (float)thickness));

    /// <summary>A board whose outline is a curve: gives a point for every number from 0 to 1.</summary>
    public static Part Plate(Paint paint, double thickness, int steps, Func<double, (double X, double Y)> outline) =>
        Plate(paint, thickness, [.. Enumerable.Range(0, steps).Select(i => outline((double)i / steps))]);

    /// <summary>A thin cloth, given as a place for every (across, along), both from 0 to 1: capes, wings, flags.</summary>
    public static Part Cloth(Paint paint, int across, int along, Func<double, double, Spot> weave)
    {
        var rows = new Vector3[along + 1][];

        for (int row = 0; row <= along; row++)
            rows[row] = [.. Enumerable.Range(0, across + 1).Select(i => (Vector3)weave((double)i / across, (double)row / along))];

        return Paint(paint, new Cloth(rows));
    }

    /// <summary>
    /// A ground that is only seen from above, given as the height for every (x, z). It consists of so many pieces
    /// across and along, because light can only vary from corner to corner.
    /// </summary>
    public static Part Floor(
        Paint paint, double left, double right, double near, double far, int across, int along, Func<double, double, double> height)
    {
        var rows = new Vector3[along + 1][];

        for (int row = 0; row <= along; row++)
        {
            double z = far + (near - far) * row / along;
            rows[row] = [.. Enumerable.Range(0, across + 1)
                .Select(i => left + (right - left) * i / across)
                .Select(x => new Vector3((float)x, (float)height(x, z), (float)z))];
        }

        return Paint(paint, new Cloth(rows, HasBack: false));
    }

    /// <summary>A level ground in squares of about this size.</summary>
    public static Part Floor(Paint paint, double left, double right, double near, double far, double height, double square = 2) =>
        Floor(paint, left, right, near, far,
            (int)Math.Ceiling((right - left) / square), (int)Math.Ceiling((far - near) / square), (_, _) => height);

    private static Part Paint(Paint paint, Solid solid) => new([new PaintedSolid(solid, paint, Matrix4x4.Identity)]);

    private static Vector2[] Flat(ReadOnlySpan<(double X, double Y)> points)
    {
        var flat = new Vector2[points.Length];

        for (int i = 0; i < points.Length; i++)
            flat[i] = new Vector2((float)points[i].X, (float)points[i].Y);

        return flat;
    }
}
