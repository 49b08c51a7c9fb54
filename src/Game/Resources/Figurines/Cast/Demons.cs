using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Demons
{
    /// <summary>A small imp with his tongue out: a pastry fork in each hand, a napkin as a cape.</summary>
    public static Figurine Impolite() => new("Impolite", ItemRarity.Rare, Bodies.Demon(Crimson.Darker(0.35)))
    {
        { Joint.Head, Faces.WideEyes(Yellow), Faces.Brows(Coal, slant: 20, height: 0.085), Faces.Horn(Ivory).Pair(), Ball(Rose, 0.028, 0.045, 0.018).Turn(pitch: -20).At(0.02, -0.09, 0.15) },
        { Joint.Body, Helmets.Cape(White, 0.42).At(0, 0.5, 0), Hoop(White, 0.09, 0.03).At(0, 0.53, 0) },
        { Joint.RightHand, Fork().Turn(roll: 14, pitch: 10) },
        { Joint.LeftHand, Fork().Turn(roll: -14, pitch: 10) },
    };

    private static Part Fork() => Part.Of(
        Rod(Silver, (0, -0.12, 0), (0, 0.2, 0), 0.015), Ball(Silver, 0.05, 0.055, 0.016).At(0, 0.22, 0), Cone(Silver, (-0.034, 0.24, 0), (-0.036, 0.37, 0), 0.013, 0.008), Cone(Silver, (0, 0.24, 0), (0, 0.37, 0), 0.013, 0.008),
        Cone(Silver, (0.034, 0.24, 0), (0.036, 0.37, 0), 0.013, 0.008)).Proud();
}
