using System.Numerics;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>
/// A form without colour or place. A recipe never makes one itself; it asks <see cref="Shape"/> for painted ones.
/// </summary>
public abstract record Solid;

/// <summary>A ball of radius 1; its place makes it an egg.</summary>
public sealed record Ball : Solid
{
    public static readonly Ball Unit = new();
}

/// <summary>A profile turned around the upright axis, as on a lathe. Profile ends away from the axis are closed flat.</summary>
/// <param name="Profile">Radius (X) and height (Y) from bottom to top; bends sharper than 50 degrees become edges.</param>
/// <param name="Sides">0 for round; 3 and more gives a body with so many flat sides.</param>
/// <param name="Folds">How many folds run down it, as in a skirt.</param>
/// <param name="FoldDepth">How deep they are, as a part of the radius.</param>
public sealed record Lathe(Vector2[] Profile, int Sides = 0, int Folds = 0, float FoldDepth = 0) : Solid;

/// <summary>A round body along points, with a radius at each.</summary>
public sealed record Tube(Vector3[] Path, float[] Radii, bool IsClosed = false) : Solid;

/// <summary>A box with soft edges.</summary>
/// <param name="Half">Half of width, height and depth.</param>
/// <param name="Round">The radius of its edges.</param>
public sealed record Block(Vector3 Half, float Round) : Solid;

/// <summary>A flat outline (x and y, in either direction, never crossing itself) with a thickness along z.</summary>
public sealed record Plate(Vector2[] Outline, float Thickness) : Solid;

/// <summary>A thin cloth, given as rows of equally many points.</summary>
/// <param name="HasBack">Whether anybody sees its other side, too.</param>
public sealed record Cloth(Vector3[][] Rows, bool HasBack = true) : Solid;
