using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>What hands hold. The palm is the origin; weapons point up, shields face forwards.</summary>
public static class Weapons
{
    public static Part Sword(double length, Paint? metal = null) => Part.Of(
        Blade(metal ?? Silver, length, 0.085).At(0, 0.05, 0).Proud(),
        Rod(Brass.Trim, (-0.075, 0.055, 0), (0.075, 0.055, 0), 0.018),
        Rod(Leather, (0, -0.06, 0), (0, 0.05, 0), 0.018),
        Ball(Brass.Trim, 0.026).At(0, -0.07, 0));

    /// <summary>A round shield with a rim and a knob.</summary>
    public static Part RoundShield(double radius, Paint face) => Part.Of(
        Turned(face, (radius * 0.96, -0.015), (radius * 0.96, 0.005), (radius * 0.6, 0.04), (0, 0.055)).Turn(pitch: 90),
        Hoop(Brass.Trim, radius, 0.02).Turn(pitch: 90),
        Ball(Brass.Trim, 0.045, 0.045, 0.03).At(0, 0, 0.055)).At(0, 0, 0.05);

    /// <summary>A bow held upright, its string to the back.</summary>
    public static Part Bow(double length, Paint wood) => Part.Of(
        Curve(wood, 0.012, 0.012, 14, t => (0, (t - 0.5) * length, Math.Cos((t - 0.5) * Math.PI) * length * 0.27 - 0.02)),
        Cone(wood, (0, -0.07, length * 0.25), (0, 0.07, length * 0.25), 0.024, 0.024),
        Rod(White, (0, -length / 2, -0.02), (0, length / 2, -0.02), 0.005)).At(0, 0, -length * 0.2).Proud();

    public static Part Axe(double length, Paint metal) => Part.Of(
        Rod(Oak, (0, -length * 0.35, 0), (0, length * 0.65, 0), 0.022),
        Plate(metal, 0.04, (0.02, 0.045), (0.09, 0.06), (0.135, 0.125), (0.165, 0.07), (0.175, 0), (0.165, -0.07), (0.135, -0.125),
            (0.09, -0.06), (0.02, -0.045)).At(0, length * 0.52, 0).Proud(),
        Box(metal.Darker(0.2), 0.07, 0.11, 0.06).At(0, length * 0.52, 0));

    public static Part Staff(double length, Paint wood, Part top) => Part.Of(
        Rod(wood, (0, -length * 0.35, 0), (0, length * 0.65, 0), 0.02), top.At(0, length * 0.65, 0).Proud());

    /// <summary>A soup ladle with its bowl up.</summary>
    public static Part Ladle(double length, Paint metal) => Part.Of(
        Rod(metal, (0, -0.1, 0), (0, length, 0), 0.02), Ball(metal, 0.026).At(0, -0.11, 0),
        Turned(metal, (0.03, -0.05), (0.075, -0.03), (0.1, 0.03), (0.088, 0.03),
            (0.05, -0.015)).Turn(pitch: 70).At(0, length + 0.06, 0.02).Proud());

    /// <summary>A crossbow that aims forwards.</summary>
    public static Part Crossbow(double size, Paint wood) => Part.Of(
        Box(wood, 0.055, 0.06, 0.5).At(0, 0.05, 0.08),
        Tail(Iron.Trim, 0.026, 0.014, (0, 0.06, 0.27), (0.15, 0.06, 0.25), (0.26, 0.06, 0.16)).Pair(),
        Rod(White, (-0.25, 0.06, 0.16), (0.25, 0.06, 0.16), 0.007),
        Cone(Silver, (0, 0.095, 0.05), (0, 0.095, 0.4), 0.012, 0.012).Proud()).Scale(size);

    /// <summary>A blade of grass or reed that bends under its own weight.</summary>
    public static Part Reed(double length, Paint green) =>
        Tail(green, 0.042, 0.003, (0, -0.08, 0), (0, length * 0.35, 0), (length * 0.08, length * 0.7, 0),
            (length * 0.3, length, 0)).Scale(1, 1, 0.35).Proud();

    /// <summary>A door key with its bit up.</summary>
    public static Part Key(double length, Paint metal) => Part.Of(
        Rod(metal, (0, 0, 0), (0, 1, 0), 0.05), Hoop(metal, 0.17, 0.05).Turn(pitch: 90).At(0, -0.17, 0),
        Turned(metal, (0.08, 0.1), (0.08, 0.15)),
        Box(metal, 0.26, 0.1, 0.08).At(0.15, 0.94, 0), Box(metal, 0.26, 0.1, 0.08).At(0.15, 0.72, 0),
        Box(metal, 0.1, 0.3, 0.08).At(0.08, 0.83, 0)).Scale(length);

    /// <summary>A chain pulled tight; its links lie flat and upright in turn.</summary>
    public static Part Chain(Paint metal, Spot from, Spot to, int links) => Part.Of(
        [.. Enumerable.Range(0,
                links).Select(i => Ball(metal, i % 2 == 0 ? 0.026 : 0.013, i % 2 == 0 ? 0.013 : 0.026,
                    0.026).At(from * (1 - (i + 0.5) / links) + to * ((i + 0.5) / links)))]);

    /// <summary>A hand bell; it hangs from the origin.</summary>
    public static Part Bell(Paint metal, double size) => Part.Of(
        Turned(metal, (0.5, -1), (0.48, -0.93), (0.34, -0.7), (0.3, -0.35), (0.2, -0.15), (0, -0.1)),
        Ball(metal.Darker(0.3), 0.13).At(0, -1.02, 0), Hoop(metal, 0.1, 0.05).Turn(pitch: 90)).Scale(size);

    /// <summary>A pastry fork; larger, it is a trident.</summary>
    public static Part Fork() => Part.Of(
        Rod(Silver, (0, -0.12, 0), (0, 0.2, 0), 0.015), Ball(Silver, 0.05, 0.055, 0.016).At(0, 0.22, 0),
        Cone(Silver, (-0.034, 0.24, 0), (-0.036, 0.37, 0), 0.013, 0.008), Cone(Silver, (0, 0.24, 0), (0, 0.37, 0), 0.013, 0.008),
        Cone(Silver, (0.034, 0.24, 0), (0.036, 0.37, 0), 0.013, 0.008)).Proud();
}
