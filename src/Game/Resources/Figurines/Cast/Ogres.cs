/*
 * Makes Dumpling from the stock ogre body by hanging the steamer, the face and the pleated top on
 * its joints.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// The chopsticks pass through the right hand, from -0.15 below it to 0.48 above, and spread from
/// 0.02 to 0.05 on each side so that they stay two separate sticks.
/// </summary>
internal static class Ogres
{
    /// <summary>Pleated on top like the dumpling that he is named after, with a bamboo steamer for a belt.</summary>
    public static Figurine Dumpling() => new("Dumpling", Bodies.Ogre(Straw, Cream.Lighter(0.3)), FightingStyle.Slam)
    {
        { Joint.Body, Hoop(Oak, 0.325, 0.03).At(0, 0.29, 0), Hoop(Oak, 0.29, 0.03).At(0, 0.11, 0),
            Hoop(Oak.Trim, 0.33, 0.014).At(0, 0.2, 0) },
        { Joint.Head, Faces.Eyes(apart: 0.055, size: 1.1), Faces.Cheeks(),
            Folded(Cream.Lighter(0.3), 9, 0.12, (0.165, 0.06), (0.15, 0.11), (0.07, 0.17), (0.05, 0.22), (0.02, 0.26)) },
        { Joint.RightHand, Cone(Red.Shiny(0.6), (0.02, -0.15, 0), (0.05, 0.48, 0.05), 0.016, 0.022).Proud(),
            Cone(Red.Shiny(0.6), (-0.02, -0.15, 0), (-0.05, 0.48, 0.05), 0.016, 0.022).Proud() },
    };
}
