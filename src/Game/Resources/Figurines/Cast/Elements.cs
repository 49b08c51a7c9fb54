using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Elements
{
    /// <summary>A short candle with a large flame for hair, standing in a brass holder.</summary>
    public static Figurine Wickling() => new("Wickling", ItemRarity.Common, new Body { Head = (0, 0.5, 0), RightHand = (0.25, 0.3, 0.1), LeftHand = (-0.25, 0.3, 0.1), Shoulder = (0.15, 0.34, 0) }
        .WithArms(Cream, Cream, shoulder: 0.035, wrist: 0.04, palm: 0.055), FightingStyle.Conjure)
    {
        { Joint.Body, Turned(Brass.Trim, (0.2, 0), (0.3, 0.015), (0.315, 0.07), (0.29, 0.065), (0.27, 0.035), (0.1, 0.03)), Hoop(Brass.Trim, 0.07, 0.02).Turn(pitch: 90).At(-0.35, 0.07, 0) },
        { Joint.Body, Folded(Cream, 9, 0.09, (0.23, 0.02), (0.225, 0.07), (0.185, 0.15), (0.17, 0.25)), Turned(Cream, (0.165, 0.2), (0.165, 0.6), (0.15, 0.63), (0.12, 0.62), (0.05, 0.6)) },
        { Joint.Body, Cone(Cream.Lighter(), (0.15, 0.6, 0.06), (0.168, 0.44, 0.06), 0.03, 0.026), Cone(Cream.Lighter(), (-0.12, 0.6, 0.11), (-0.13, 0.5, 0.122), 0.028, 0.026) },
        { Joint.Head, Faces.Eyes(apart: 0.06, size: 1.25).At(0, 0, 0.012), Faces.Cheeks().At(0, 0, 0.018), Ball(0x8A3A2A, 0.024, 0.015, 0.01).At(0, -0.045, 0.166) },
        { Joint.Head, Rod(Coal, (0, 0.08, 0), (0.01, 0.2, 0), 0.014), Flame().At(0, 0.16, 0) },
    };

    private static Part Flame() => Part.Of(
        Turned(Orange.Glowing(0.3).To(Yellow), (0.03, 0), (0.12, 0.07), (0.135, 0.15), (0.1, 0.26), (0.04, 0.37), (0, 0.43)).Turn(roll: 5),
        Turned(Yellow.Lighter(0.4).Glowing(0.45), (0.03, 0), (0.07, 0.06), (0.075, 0.11), (0.04, 0.2), (0, 0.25)).At(0, 0, 0.075),
        Cone(Orange.Glowing(0.3), (0.09, 0.1, 0), (0.15, 0.28, 0), 0.05, 0.005), Cone(Orange.Glowing(0.3), (-0.09, 0.08, 0), (-0.13, 0.24, 0), 0.05, 0.005));
}
