using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Goblins
{
    /// <summary>A tailor's nightmare: one half of a pair of scissors in each hand, red thread on the back.</summary>
    public static Figurine Snipkin() => new("Snipkin", ItemRarity.Common, Bodies.Goblin(Coal))
    {
        { Joint.Body, Hoop(Red, 0.15, 0.017).At(0, 0.2, 0), ThreadReel().At(0, 0.22, -0.2) },
        { Joint.Head, Faces.WideEyes(Yellow, apart: 0.065, size: 0.95), Helmets.Hood(Coal).Scale(1.1, 1.06, 1.06) },
        { Joint.RightHand, HalfScissors().Turn(roll: 22, pitch: 12) },
        { Joint.LeftHand, HalfScissors().Turn(roll: 22, pitch: 12).Mirror() },
    };

    private static Part HalfScissors() => Part.Of(
        Blade(Silver, 0.46, 0.085).At(0, 0.06, 0).Proud(), Hoop(Red.Shiny(0.6), 0.055, 0.018).Turn(pitch: 90).At(0.015, -0.06, 0), Ball(Brass.Trim, 0.022).At(0, 0.075, 0.015));

    private static Part ThreadReel() => Part.Of(
        Turned(Oak, (0.095, -0.1), (0.095, -0.07), (0.05, -0.065)), Turned(Red, (0.07, -0.07), (0.078, 0), (0.07, 0.07)), Turned(Oak, (0.05, 0.065), (0.095, 0.07), (0.095, 0.1))).Turn(roll: 75);
}
