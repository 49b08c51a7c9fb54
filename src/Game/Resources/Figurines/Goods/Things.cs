using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>What the house pays with, and what it shows its kings on.</summary>
internal static class Things
{
    private const double PodiumHeight = 0.145;

    private static readonly Paint relief = new(0xC98A1E, 0.8f);

    public static Figurine Coin() => new("icon_gold", new Body { Head = (0, 0.45, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Turned(Gold, (0.4, -0.055), (0.44, -0.03), (0.44, 0.03), (0.4, 0.055)).Turn(pitch: 90).At(0, 0.45, 0),
            Side().At(0, 0.45, 0), Side().Turn(yaw: 180).At(0, 0.45, 0) },
    };

    public static Figurine Gem() => new("icon_gem", new Body { Head = (0, 0.45, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, CutGem(new Paint(0x35C6E8, 1, 0.15f), 0.46).At(0, 0.56, 0) },
    };

    public static Figurine Crown() => new("ico_crown", new Body { Head = (0, 0.3, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Helmets.Crown(Gold, 7, 0.36), Turned(Red, (0.33, 0.04), (0.32, 0.16), (0.22, 0.27), (0, 0.31)),
            Ball(Gold, 0.05).At(0, 0.33, 0) },
    };

    /// <summary>A round of wood with felt on it, wide enough for a king and four friends at half their size.</summary>
    public static Figurine Podium() => new("Podium", new Body { Head = (0, PodiumHeight, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Turned(Walnut, (0.98, 0), (1, 0.015), (1, 0.06), (0.97, 0.075)),
            Turned(Walnut.Lighter(0.15), (0.94, 0.07), (0.94, PodiumHeight)),
            Hoop(Walnut.Lighter(0.15), 0.93, 0.016).At(0, PodiumHeight - 0.015, 0) },
        { Joint.Body, Hoop(Gold, 0.965, 0.016).At(0, 0.08, 0), Inlay(Cream).Ring(24), Inlay(Coal).Ring(24, fromDegrees: 7.5),
            Turned(Red.Darker(0.12), (0.8, 0.14), (0.8, PodiumHeight + 0.006)) },
    };

    /// <summary>The prize for a good place: an egg cup with ears, and a pawn on its belly.</summary>
    public static Figurine Trophy(string name, Paint metal) => new(
        name, new Body { Head = (0, 0.6, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Turned(Walnut, (0.27, 0), (0.27, 0.1), (0.23, 0.13)),
            Turned(metal, (0.19, 0.13), (0.17, 0.17), (0.06, 0.23), (0.045, 0.33), (0.09, 0.36), (0.05, 0.39), (0.19, 0.47), (0.27, 0.62),
                (0.29, 0.84), (0.25, 0.84), (0.2, 0.74), (0, 0.7)),
            Hoop(metal.Lighter(0.2), 0.28, 0.028).At(0, 0.84, 0) },
        { Joint.Body, Hoop(metal, 0.12, 0.028).Turn(pitch: 90).At(0.34, 0.67, 0),
            Hoop(metal, 0.12, 0.028).Turn(pitch: 90).At(-0.34, 0.67, 0),
            Ball(Cream, 0.045).At(0, 0.71, 0.27), Cone(Cream, (0, 0.57, 0.245), (0, 0.69, 0.265), 0.06, 0.02) },
    };

    /// <summary>A cut stone with its flat side up and its point at the bottom; half as wide as its size says.</summary>
    public static Part CutGem(Paint paint, double size) =>
        Cut(paint.Shiny(1), 8, (0, -size), (size, -size * 0.05), (size * 0.98, size * 0.05), (size * 0.62, size * 0.38));

    /// <summary>Every coin shows a pawn on both sides, so nobody ever calls heads.</summary>
    private static Part Side() => Part.Of(
        Hoop(Gold.Lighter(0.25), 0.385, 0.04).Turn(pitch: 90).At(0, 0, 0.045), Ball(relief, 0.105, 0.105, 0.04).At(0, 0.15, 0.055),
        Hoop(relief, 0.07, 0.02).Scale(1, 1, 0.4).At(0, 0.055, 0.055), Box(relief, 0.36, 0.075, 0.06, 0.025).At(0, -0.2, 0.055),
        Cone(relief, (0, -0.17, 0), (0, 0.06, 0), 0.15, 0.05).Scale(1, 1, 0.25).At(0, 0, 0.055));

    private static Part Inlay(Paint wood) =>
        Plate(wood, 0.01, (-0.052, 0.815), (0.052, 0.815), (0.059, 0.91), (-0.059, 0.91)).Turn(pitch: 90).At(0, PodiumHeight, 0);
}
