using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Elves
{
    /// <summary>Her bow is a pair of open wings, and a lark sits on her head.</summary>
    public static Figurine Larkshot() => new("Larkshot", ItemRarity.Common, Bodies.Elf(Sky), FightingStyle.Shoot)
    {
        { Joint.Body, Hoop(Leather.Trim, 0.1, 0.018).At(0, 0.345, 0), Cone(Leather, (0.09, 0.28, -0.13), (-0.08, 0.55, -0.14), 0.045, 0.055) },
        { Joint.Body, Cone(Red, (-0.07, 0.53, -0.14), (-0.125, 0.64, -0.15), 0.014, 0.02), Cone(White, (-0.1, 0.53, -0.13), (-0.16, 0.62, -0.14), 0.014, 0.02) },
        { Joint.Head, Faces.Eyes(), Faces.Cheeks() },
        { Joint.Head, Turned(Straw, (0.165, -0.03), (0.172, 0.03), (0.15, 0.12), (0.06, 0.175), (0, 0.178)).Turn(pitch: -28).At(0, 0.01, -0.012), Tail(Straw, 0.06, 0.015, (0, 0.02, -0.15), (0, -0.12, -0.2), (0, -0.28, -0.17)) },
        { Joint.Head, Lark().At(0, 0.205, -0.01) },
        { Joint.RightHand, WingBow().Turn(yaw: -10) },
    };

    private static Part Lark() => Part.Of(
        Ball(Yellow, 0.055, 0.05, 0.07), Ball(Yellow, 0.042).At(0, 0.055, 0.045), Cone(Orange, (0, 0.055, 0.08), (0, 0.05, 0.12), 0.014, 0.003),
        Ball(Coal.Shiny(0.9), 0.009).At(0.022, 0.068, 0.075).Pair(), Ball(Yellow.Darker(0.12), 0.018, 0.03, 0.05).At(0.052, 0.008, -0.01).Pair(),
        Cone(Yellow.Darker(0.12), (0, 0, -0.05), (0, 0.035, -0.13), 0.025, 0.01));

    private static Part WingBow()
    {
        var feathers = Enumerable.Range(0, 4).Select(i => Ball(i % 2 == 0 ? White : Sky.Lighter(0.4), 0.016, 0.085 - i * 0.008, 0.038).Turn(pitch: -18 + i * 16).At(0, 0.13 + i * 0.085, 0.02 - i * i * 0.017));
        var wing = Part.Of([.. feathers, Curve(Brass.Trim, 0.017, 0.012, 6, t => (0, t * 0.42, 0.04 - t * t * 0.14))]);
        return Part.Of(wing, wing.Scale(1, -1, 1), Rod(White, (0, -0.42, -0.1), (0, 0.42, -0.1), 0.005)).Proud();
    }
}
