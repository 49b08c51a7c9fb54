using System.Numerics;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>A solid with its paint and its place.</summary>
/// <param name="FromStar">The first star at which it is there.</param>
public readonly record struct PaintedSolid(Solid Solid, Paint Paint, Matrix4x4 Place, int FromStar = 1);

/// <summary>A place in a recipe, written as (right, up, forward).</summary>
public readonly record struct Spot(float X, float Y, float Z)
{
    public static implicit operator Spot((double X, double Y, double Z) at) => new((float)at.X, (float)at.Y, (float)at.Z);

    public static implicit operator Spot(Vector3 at) => new(at.X, at.Y, at.Z);

    public static implicit operator Vector3(Spot spot) => new(spot.X, spot.Y, spot.Z);

    public static Spot operator *(Spot spot, double by) => (spot.X * by, spot.Y * by, spot.Z * by);

    public static Spot operator +(Spot spot, Spot by) => (spot.X + by.X, spot.Y + by.Y, spot.Z + by.Z);
}

/// <summary>
/// One or more painted solids that belong together: an eye, a helmet, a sword. It never changes; moving, turning
/// and scaling give a new part and can be chained, each acting on what is there so far.
/// </summary>
public sealed class Part(PaintedSolid[] solids)
{
    public static readonly Part Nothing = new([]);

    public IReadOnlyList<PaintedSolid> Solids => solids;

    public static Part Of(params ReadOnlySpan<Part> parts)
    {
        var all = new List<PaintedSolid>();

        foreach (var part in parts)
            all.AddRange(part.Solids);

        return new([.. all]);
    }

    public Part At(double x, double y, double z) => Placed(Matrix4x4.CreateTranslation((float)x, (float)y, (float)z));

    public Part At(Spot place) => Placed(Matrix4x4.CreateTranslation(place));

    /// <summary>Turned around its origin by degrees: yaw to the right, pitch forwards, roll to the right.</summary>
    public Part Turn(double yaw = 0, double pitch = 0, double roll = 0) =>
        Placed(Matrix4x4.CreateFromYawPitchRoll(Radians(yaw), Radians(pitch), Radians(-roll)));

    public Part Scale(double factor) => Scale(factor, factor, factor);

    public Part Scale(double x, double y, double z) => Placed(Matrix4x4.CreateScale((float)x, (float)y, (float)z));

    /// <summary>The same on the other side.</summary>
    public Part Mirror() => Scale(-1, 1, 1);

    /// <summary>This and its mirror image: two eyes, two ears, two horns.</summary>
    public Part Pair() => Of(this, Mirror());

    /// <summary>Copies of it in a ring around the upright axis.</summary>
    public Part Ring(int count, double fromDegrees = 0) =>
        Of([.. Enumerable.Range(0, count).Select(i => Turn(yaw: fromDegrees + i * 360.0 / count))]);

    /// <summary>The same part in another paint.</summary>
    public Part In(Paint paint) => new([.. solids.Select(solid => solid with { Paint = paint })]);

    /// <summary>Makes this what the piece is proud of: it glows at three stars.</summary>
    public Part Proud() => new([.. solids.Select(solid => solid with { Paint = solid.Paint.Pride })]);

    /// <summary>The same, but only on a piece with so many stars or more.</summary>
    public Part FromStar(int star) => new([.. solids.Select(solid => solid with { FromStar = star })]);

    public Part Placed(Matrix4x4 by) => new([.. solids.Select(solid => solid with { Place = solid.Place * by })]);

    private static float Radians(double degrees) => float.DegreesToRadians((float)degrees);
}
