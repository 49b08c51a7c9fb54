using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Nagas
{
    /// <summary>Coiled like a snail around a glowing jar that is larger than its head.</summary>
    public static Figurine Murkle() => new("Murkle", ItemRarity.Common, Bodies.Naga(Violet, Rose.Lighter(0.3)), FightingStyle.Conjure)
    {
        { Joint.Head, Faces.WideEyes(Leaf, apart: 0.07, height: 0.05),
            Turned(Oak, (0.07, 0), (0.08, 0.01), (0.085, 0.09), (0.075, 0.1), (0.03, 0.105)).Turn(pitch: -8).At(0, 0.11, -0.02) },
        { Joint.Body, JamJar().At(0, 0.32, 0.27) },
        { Joint.Body, Cone(Violet.Darker(), (0, 0.5, -0.08), (0, 0.6, -0.16), 0.045, 0.004),
            Cone(Violet.Darker(), (0, 0.38, -0.12), (0, 0.46, -0.21), 0.045, 0.004) },
    };

    private static Part JamJar() => Part.Of(
        Turned(new Paint(0x7BE04A, 0.9f, 0.55f).Pride, (0.12, -0.13), (0.155, -0.11), (0.165, 0), (0.155, 0.09), (0.12, 0.13)),
        Turned(Brass.Trim, (0.125, 0.12), (0.135, 0.13), (0.135, 0.17), (0.12, 0.185), (0.05, 0.19)),
        Box(Cream, 0.13, 0.09, 0.02).At(0, 0, 0.158));
}
