using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>Those who belong to nobody: no race, no class, but a place on the table.</summary>
internal static class Strays
{
    /// <summary>A coat button on a borrowed foot. It hopes to pass for a pawn.</summary>
    public static Figurine Button() => new("Button",
        new Body { Head = (0, 0.53, 0), Shoulder = (0.2, 0.4, 0), RightHand = (0.3, 0.42, 0.1), LeftHand = (-0.3, 0.42, 0.1) }
        .With(Joint.Body, Turned(Ivory, (0.21, 0), (0.225, 0.025), (0.2, 0.06), (0.115, 0.13), (0.095, 0.21), (0.15, 0.235), (0.14, 0.26))),
        FightingStyle.Ram, top: 0.95)
    {
        { Joint.Head, Disc(brown, 0.29, 0.1), Hoop(brown.Lighter(0.15), 0.265, 0.045).Turn(pitch: 90), Stitches() },
        { Joint.Body, Hoop(Red, 0.125, 0.042).At(0, 0.25, 0),
            Tail(Red, 0.036, 0.02, (-0.1, 0.25, 0.06), (-0.17, 0.2, 0.13), (-0.16, 0.09, 0.17)) },
        { Joint.Body, Tail(Red, 0.036, 0.02, (-0.1, 0.25, 0.06), (-0.22, 0.24, 0.08), (-0.32, 0.18, 0.09)) },
    };

    /// <summary>What a hexed piece becomes for a while: a draughts counter that would like to speak to somebody.</summary>
    public static Figurine Counter() => new("Counter",
        new Body { Head = (0, 0.36, 0.06), Shoulder = (0.3, 0.36, 0), RightHand = (0.36, 0.3, 0.1), LeftHand = (-0.36, 0.3, 0.1) },
        FightingStyle.Ram, top: 0.9)
    {
        { Joint.Head, Draughtsman(Cream), Faces.WideEyes(Walnut, apart: 0.1, size: 1.85, height: 0.03).At(0, 0, -0.055) },
        { Joint.Head, Faces.Brows(Walnut, slant: -26, height: 0.155).Scale(1.5, 1, 1).At(0, 0, -0.05) },
        { Joint.Head, Curve(Walnut, 0.012, 0.012, 8, t => ((t - 0.5) * 0.15, -0.135 + Math.Sin(t * 9.4) * 0.014, 0.082)) },
        { Joint.Body, Draughtsman(Walnut).At(0.045, 0.37, -0.075).FromStar(2), Draughtsman(Cream).At(-0.03, 0.385, -0.21).FromStar(3) },
    };

    private static readonly Paint brown = new(0x9C6338, 0.35f);

    /// <summary>Two of the four holes see; the thread between the others smiles.</summary>
    private static Part Stitches()
    {
        var hole = Ball(0x1E1216, 0.04, 0.044, 0.012);
        return Part.Of(
            hole.At(0.08, 0.065, -0.05).Pair(), hole.At(0.08, -0.065, -0.05).Pair(),
            hole.Scale(1.15, 1.2, 1).At(0.082, 0.06, 0.05).Pair(), Ball(White.Glowing(0.6), 0.013).At(0.07, 0.078, 0.06),
            Ball(White.Glowing(0.6), 0.013).At(-0.094, 0.078, 0.06),
            hole.Scale(0.85).At(0.075, -0.07, 0.05).Pair(),
            Curve(Red, 0.017, 0.017, 6, t => ((t - 0.5) * 0.15, -0.07 - Math.Sin(t * Math.PI) * 0.045, 0.06)).Proud());
    }

    private static Part Draughtsman(Paint wood) => Part.Of(
        Disc(wood, 0.35, 0.13), Hoop(wood.Darker(0.12), 0.285, 0.02).Turn(pitch: 90).At(0, 0, 0.062),
        Hoop(wood.Darker(0.12), 0.285, 0.02).Turn(pitch: 90).At(0, 0, -0.062), Hoop(Walnut.Trim, 0.348, 0.016).Turn(pitch: 90));
}
