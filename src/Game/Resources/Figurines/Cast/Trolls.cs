using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Trolls
{
    /// <summary>Bent like a hairpin, with a slingshot taller than himself.</summary>
    public static Figurine Twangle() => new("Twangle", ItemRarity.Common, Bodies.Troll(Leather), FightingStyle.Shoot)
    {
        { Joint.Head, Faces.Eyes(apart: 0.05, height: 0.035), Tuft(Orange) },
        { Joint.RightHand, Slingshot().At(0, -0.12, 0) },
    };

    /// <summary>Hair that stands up like a flame.</summary>
    private static Part Tuft(Paint hair) => Part.Of(
        Cone(hair, (0, 0.1, 0), (0, 0.33, -0.05), 0.07, 0.006), Cone(hair.Darker(0.1), (0.05, 0.1, 0), (0.11, 0.27, -0.02), 0.05, 0.006).Pair(), Cone(hair.Lighter(0.1), (0, 0.1, -0.06), (0, 0.25, -0.17), 0.06, 0.006));

    private static Part Slingshot() => Part.Of(
        Rod(Oak, (0, -0.18, 0), (0, 0.4, 0), 0.03), Tail(Oak, 0.028, 0.024, (0, 0.36, 0), (0.1, 0.5, 0), (0.13, 0.72, 0)).Pair(),
        Tail(Red, 0.012, 0.012, (0.13, 0.69, 0), (0.05, 0.6, -0.13), (0, 0.58, -0.16)).Pair(), Ball(Iron, 0.045).At(0, 0.58, -0.15).Proud(), Hoop(Leather.Trim, 0.034, 0.014).At(0, 0.3, 0));
}
