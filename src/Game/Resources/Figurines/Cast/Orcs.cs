using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Orcs
{
    /// <summary>He fights with his forehead: an iron plate over a white bandage.</summary>
    public static Figurine Grumbold() => new("Grumbold", ItemRarity.Common, Bodies.Orc(Leather), FightingStyle.Ram)
    {
        { Joint.Body, Hoop(Iron.Trim, 0.232, 0.022).At(0, 0.2, 0), Box(Brass.Trim, 0.1, 0.075, 0.04).At(0, 0.2, 0.235) },
        { Joint.Head, Faces.Eyes(apart: 0.06, size: 0.95, height: 0.01) },
        { Joint.Head, Turned(White, (0.16, 0.075), (0.172, 0.09), (0.166, 0.13), (0.13, 0.165), (0, 0.185)), Cone(White, (0.13, 0.1, -0.1), (0.22, 0.0, -0.17), 0.03, 0.012) },
        { Joint.Head, Box(Iron, 0.25, 0.13, 0.07, 0.025).Turn(pitch: -12).At(0, 0.15, 0.135).Proud(), Ball(Brass.Trim, 0.018).At(0.09, 0.155, 0.175).Pair() },
        { Joint.RightHand, Hoop(Iron.Trim, 0.072, 0.02).Turn(pitch: 40).At(0, 0.055, -0.045) },
        { Joint.LeftHand, Hoop(Iron.Trim, 0.072, 0.02).Turn(pitch: 40).At(0, 0.055, -0.045) },
    };
}
