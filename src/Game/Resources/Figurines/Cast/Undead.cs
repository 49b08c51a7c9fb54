using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Undead
{
    /// <summary>One can see right through him; the bow used to be a rib.</summary>
    public static Figurine Clatter() => new("Clatter", ItemRarity.Common, Bodies.Undead(), FightingStyle.Shoot)
    {
        { Joint.Head, Skull() },
        { Joint.Body, Turned(Red, (0.06, 0.53), (0.135, 0.525), (0.14, 0.545), (0.08, 0.59)),
            Cone(Red, (0, 0.54, 0.1), (0.03, 0.42, 0.15), 0.05, 0.006), Cone(Red, (0, 0.54, 0.1), (-0.05, 0.43, 0.14), 0.045, 0.006) },
        { Joint.RightHand, Weapons.Bow(0.8, Ivory) },
    };

    private static Part Skull() => Part.Of(
        Ball(0x2A2030, 0.042, 0.048, 0.03).At(0.062, 0.02, 0.13).Pair(), Ball(Yellow.Glowing(0.8), 0.013).At(0.062, 0.02, 0.157).Pair(),
        Cone(0x2A2030, (0, -0.045, 0.155), (0, -0.015, 0.158), 0.016, 0.004), Box(0x2A2030, 0.13, 0.03, 0.06).At(0, -0.092, 0.09));
}
