using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>Headgear by class, made for a head of radius 0.16 around the origin.</summary>
public static class Helmets
{
    /// <summary>A tin bucket turned upside down, with a slit to look through.</summary>
    public static Part Bucket(Paint metal) => Part.Of(
        Turned(metal, (0.15, -0.13), (0.19, -0.135), (0.197, -0.12), (0.187, -0.1), (0.18, 0.04), (0.172, 0.15), (0.155, 0.175),
            (0.06, 0.185)),
        Slit(0.178).At(0, 0.015, 0),
        Hoop(Brass.Trim, 0.19, 0.014).At(0, -0.115, 0));

    /// <summary>Three feathers that fall to the back.</summary>
    public static Part Plume(Paint feathers) => Part.Of(
        Tail(feathers, 0.035, 0.05, (0, 0.16, 0), (0, 0.27, -0.01), (0, 0.33, -0.09)),
        Tail(feathers.Lighter(0.12), 0.05, 0.012, (0, 0.32, -0.07), (0, 0.31, -0.17), (0, 0.2, -0.25)));

    /// <summary>A hood that leaves the face free, with a point that falls to the back.</summary>
    public static Part Hood(Paint cloth) => Part.Of(
        Turned(cloth, (0.1, -0.17), (0.17, -0.14), (0.2, -0.04), (0.196, 0.05), (0.15, 0.14), (0.07, 0.19),
            (0, 0.2)).Turn(pitch: -14).At(0, 0.005, -0.085),
        Hoop(cloth.Lighter(0.12), 0.152, 0.022).Turn(pitch: 78).At(0, 0.005, 0.035),
        Tail(cloth, 0.09, 0.012, (0, 0.13, -0.1), (0, 0.15, -0.21), (0, 0.07, -0.3)));

    /// <summary>A knight's visor, pushed down to the nose.</summary>
    public static Part Visor(Paint metal) => Part.Of(
        Turned(metal, (0.178, -0.02), (0.19, 0.0), (0.182, 0.08), (0.13, 0.16), (0, 0.19)),
        Slit(0.178).At(0, 0.042, 0),
        Hoop(Brass.Trim, 0.186, 0.013).At(0, -0.005, 0));

    /// <summary>A cape that hangs from the shoulders, to be set at their height.</summary>
    public static Part Cape(Paint cloth, double length, double width = 1) =>
        Cloth(cloth, 8, 5, (across, along) =>
        {
            double angle = (across - 0.5) * 2.7, radius = (0.13 + along * 0.15 + Math.Sin(across * 25) * 0.012 * along) * width;
            return (Math.Sin(angle) * radius, -along * length, -Math.Cos(angle) * radius);
        });

    /// <summary>The golden disc behind the heads of gods and some mages.</summary>
    public static Part Halo(Paint gold, double radius = 0.27) => Part.Of(
        Disc(gold, radius, 0.02), Hoop(gold.Darker(0.15), radius, 0.016).Turn(pitch: 90)).At(0, 0.03, -0.17);

    /// <summary>A knitted cap with a bobble.</summary>
    public static Part KnittedCap(Paint wool) => Part.Of(
        Folded(wool, 9, 0.03, (0.172, 0.07), (0.18, 0.12), (0.155, 0.19), (0.09, 0.24), (0.03, 0.255)),
        Turned(wool.Lighter(0.25), (0.17, 0.045), (0.2, 0.06), (0.2, 0.1), (0.17, 0.115)), Ball(wool.Lighter(0.4), 0.055).At(0, 0.275, 0));

    /// <summary>A crown with pearls on its points and coloured stones on its band. It stands on the height of 0.</summary>
    public static Part Crown(Paint gold, int points = 7, double radius = 0.16) => Part.Of(
        Cloth(gold, points * 4, 1, (across, along) =>
        {
            double tip = Math.Abs(across * points % 1 * 2 - 1), height = along * radius * (0.4 + 0.75 * tip), out1 = radius + height * 0.22;

            // The seam is at the back, and closed.
            double angle = across * 6.31 + points / 2 * Math.Tau / points;
            return (Math.Sin(angle) * out1, height, Math.Cos(angle) * out1);
        }),
        Ball(gold.Lighter(0.4), radius * 0.1).At(0, radius * 1.2, radius * 1.27).Ring(points),
            Hoop(gold, radius * 1.02, radius * 0.1).At(0, radius * 0.08, 0),
        Ball(Red.Shiny(0.9), radius * 0.11).At(0, radius * 0.34, radius * 1.06).Ring(points));

    /// <summary>The right half of a jester's cap, with its bell.</summary>
    public static Part JesterHorn(Paint cloth) => Part.Of(
        Tail(cloth, 0.09, 0.02, (0.06, 0.14, -0.01), (0.15, 0.3, -0.01), (0.3, 0.33, 0), (0.37, 0.2, 0)),
        Ball(Gold.Trim, 0.045).At(0.375, 0.17, 0));

    /// <summary>Pushed up to the forehead, or pulled down over the eyes.</summary>
    public static Part Goggles() => Part.Of(
        Part.Of(Hoop(Brass.Trim, 0.048, 0.016).Turn(pitch: 75), Ball(Sky.Shiny(1), 0.044, 0.044, 0.02)).At(0.058, 0, 0.02).Pair(),
        Box(Leather, 0.34, 0.03, 0.03).At(0, 0, -0.02));

    public static Part TopHat(Paint felt, Paint band) => Part.Of(
        Turned(felt, (0.1, 0.09), (0.235, 0.085), (0.245, 0.1), (0.15, 0.115)),
        Turned(felt, (0.15, 0.1), (0.148, 0.27), (0.17, 0.36), (0.16, 0.37)),
        Turned(band.Trim, (0.15, 0.115), (0.157, 0.12), (0.156, 0.165), (0.15, 0.17)));

    /// <summary>The dark slit of a helmet with this radius, and two eyes in it.</summary>
    private static Part Slit(double radius) => Part.Of(
        Curve(0x17141C, 0.024, 0.024, 6, t => (Math.Sin((t - 0.5) * 1.9) * radius, 0, Math.Cos((t - 0.5) * 1.9) * radius)),
        Ball(White.Glowing(0.5), 0.015, 0.014, 0.01).At(0.052, 0, radius + 0.016).Pair());
}
