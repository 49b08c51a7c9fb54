using System.Numerics;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

internal static class GreenBaize
{
    private const double Left = -8, Right = 19, Near = -13, Far = 19;

    /// <summary>The card table at night: green felt, a wooden rim with brass corners, a reading lamp and half a biscuit.</summary>
    public static Arena Create() => new(
        "ArenaGreenBaize",
        new Light
        {
            Sun = new Vector3(1.30f, 1.08f, 0.80f),
            Sky = new Vector3(0.40f, 0.46f, 0.72f) * 0.5f,
            Backdrop = new(0.13f, 0.10f, 0.14f),
            Lamp = new Vector3(1, 5, 16),
            LampColor = new Vector3(2.6f, 1.6f, 0.7f),
            LampReach = 16,
        },
        OwnCells: 0xC3C995,
        EnemyCells: 0x70894F,
        Bench: (Walnut.Lighter(0.1), 0x4E7A52),
        Table(),
        Part.Of(Lamp().At(-0.5, -0.2, 16.2), Biscuit().At(8.6, -0.2, 16.3), Cards().At(4.2, -0.2, 16.6)));

    private static Part Table()
    {
        var felt = Cloth(0x2E5E45, 18, 22, (across, along) => (Left + across * (Right - Left), -0.25, Near + along * (Far - Near)));
        double width = Right - Left, depth = Far - Near, middle = (Left + Right) / 2, centre = (Near + Far) / 2;
        var corner = Part.Of(Box(Brass, 2.4, 0.95, 2.4, 0.2), Ball(Brass, 0.3, 0.2, 0.3).At(0, 0.48, 0));
        return Part.Of(
            felt,
            Box(Walnut, width + 3, 0.8, 1.5, 0.3).At(middle, -0.1, Far + 0.7), Box(Walnut, width + 3, 0.8, 1.5, 0.3).At(middle, -0.1, Near - 0.7),
            Box(Walnut, 1.5, 0.8, depth + 3, 0.3).At(Left - 0.7, -0.1, centre), Box(Walnut, 1.5, 0.8, depth + 3, 0.3).At(Right + 0.7, -0.1, centre),
            corner.At(Left - 0.7, -0.1, Far + 0.7), corner.At(Right + 0.7, -0.1, Far + 0.7), corner.At(Left - 0.7, -0.1, Near - 0.7), corner.At(Right + 0.7, -0.1, Near - 0.7),
            Box(0x4A2A2C, 90, 0.2, 90).At(middle, -14, centre));
    }

    private static Part Lamp() => Part.Of(
        Turned(Brass, (1.15, 0), (1.2, 0.12), (1.05, 0.3), (0.4, 0.45), (0.2, 0.7)),
        Tail(Brass, 0.13, 0.11, (0, 0.5, 0), (-0.35, 2.6, 0.2), (0.1, 4.6, 0.3), (1.1, 5.4, 0)),
        Turned(new Paint(0x2F6B4A, 0.5f), (1.75, 0), (1.8, 0.08), (1.25, 0.85), (0.5, 1.15), (0.2, 1.3)).Turn(roll: 8).At(1.4, 4.4, 0),
        Ball(Yellow.Lighter(0.5).Glowing(1), 0.5).At(1.4, 4.45, 0));

    private static Part Biscuit()
    {
        // Two thirds of a round biscuit; the rest is crumbs.
        var biscuit = Plate(0xD9A55B, 0.42, 26, t =>
        {
            double angle = t * Math.Tau, radius = 1.55 + 0.07 * Math.Cos(angle * 13);
            double x = Math.Cos(angle) * radius, y = Math.Sin(angle) * radius;
            return (Math.Min(x, 0.55 + 0.2 * Math.Cos(y * 6)), y);
        }).Turn(pitch: 90).At(0, 0.21, 0);
        var holes = Part.Of([.. new[] { (-0.9, 0.1), (-0.3, 0.7), (-0.3, -0.6), (0.05, 0.1) }.Select(at => Ball(0x9A6A34, 0.1, 0.04, 0.1).At(at.Item1, 0.43, at.Item2))]);
        var crumbs = Part.Of([.. Enumerable.Range(0, 7).Select(i => Box(0xD9A55B, 0.2 + i % 3 * 0.06, 0.16, 0.2, 0.05).Turn(yaw: i * 40).At(1.1 + i % 4 * 0.38, 0.08, -0.9 + i * 0.31))]);
        return Part.Of(biscuit, holes, crumbs);
    }

    private static Part Cards() => Part.Of(
        Box(Red, 1.5, 0.5, 2.1, 0.08).Turn(yaw: 12).At(0, 0.25, 0),
        Box(White, 1.5, 0.05, 2.1, 0.02).Turn(yaw: 34).At(1.4, 0.03, -0.4),
        Cut(Red, 4, (0.32, 0), (0.31, 0.01)).Scale(0.8, 1, 1.15).Turn(yaw: 34).At(1.4, 0.055, -0.4));
}
