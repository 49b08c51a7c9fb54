using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Dwarves
{
    /// <summary>His beard reaches the floor, his pop gun the next cell; the cork is on a string.</summary>
    public static Figurine Popcork() => new("Popcork", ItemRarity.Rare, Bodies.Dwarf(Brick), FightingStyle.Shoot)
    {
        { Joint.Body, Hoop(Leather, 0.285, 0.025).At(0, 0.13, 0) },
        { Joint.Head, Faces.Eyes(apart: 0.062), Faces.Beard(0x8A5430, 0.42, width: 1.15), Faces.Brows(0x8A5430, slant: -6, height: 0.066) },
        { Joint.Head, Turned(Leather, (0.17, 0.05), (0.178, 0.07), (0.15, 0.14), (0.08, 0.18), (0, 0.19)), Goggles().At(0, 0.115, 0.13) },
        { Joint.RightHand, PopGun().Turn(yaw: -48, pitch: -24).At(0, 0, 0.04) },
    };

    private static Part Goggles() => Part.Of(
        Part.Of(Hoop(Brass.Trim, 0.048, 0.016).Turn(pitch: 75), Ball(Sky.Shiny(1), 0.044, 0.044, 0.02)).At(0.058, 0, 0.02).Pair(), Box(Leather, 0.34, 0.03, 0.03).At(0, 0, -0.02));

    private static Part PopGun() => Part.Of(
        Rod(Tin, (0, 0.06, -0.12), (0, 0.12, 0.42), 0.05), Cone(Tin, (0, 0.12, 0.4), (0, 0.13, 0.47), 0.052, 0.075).Proud(), Box(Oak, 0.07, 0.11, 0.2, 0.03).Turn(pitch: -20).At(0, 0.02, -0.16),
        Hoop(Brass.Trim, 0.054, 0.014).Turn(pitch: 84).At(0, 0.09, 0.1), Ball(Oak, 0.055, 0.055, 0.05).At(0, 0.135, 0.49),
        Curve(White, 0.007, 0.007, 8, t => (0.05, 0.09 - Math.Sin(t * Math.PI) * 0.16, 0.16 + t * 0.32)));
}
