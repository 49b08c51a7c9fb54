/*
 * Builds the two demon figurines, new at each call, from Bodies.Demon and parts listed under the
 * joint that carries them. Parts of the head and the hands count from those joints, those of the
 * body from the pedestal.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Halfhalo's raised hand makes room for the bell: from 0.62 the chain ends at 0.38, but from
/// Body's default of 0.33 it would end at 0.09. The wire of the halo runs from the iron band to the
/// ring's back edge, so its last point has to follow when the halo is moved or tilted.
/// </summary>
internal static class Demons
{
    /// <summary>A small imp with his tongue out: a pastry fork in each hand, a napkin as a cape.</summary>
    public static Figurine Impolite() => new("Impolite", Bodies.Demon(Crimson.Darker(0.35)))
    {
        { Joint.Head, Faces.WideEyes(Yellow), Faces.Brows(Coal, slant: 20, height: 0.085), Faces.Horn(Ivory).Pair(),
            Ball(Rose, 0.028, 0.045, 0.018).Turn(pitch: -20).At(0.02, -0.09, 0.15) },
        { Joint.Body, Helmets.Cape(White, 0.42, width: 1.32).At(0, 0.5, 0), Hoop(White, 0.09, 0.03).At(0, 0.53, 0) },
        { Joint.RightHand, Weapons.Fork().Turn(roll: 14, pitch: 10) },
        { Joint.LeftHand, Weapons.Fork().Turn(roll: -14, pitch: 10) },
    };

    /// <summary>He is trying. The halo is only tied on, but it shines.</summary>
    public static Figurine Halfhalo() => new("Halfhalo", Bodies.Demon(Coal, deepRed, width: 1.3)
        with { RightHand = (0.42, 0.62, 0.12) })
    {
        { Joint.Head, Faces.WideEyes(Yellow), Faces.Brows(Coal, slant: -14, height: 0.1),
            Curve(Coal, 0.011, 0.011, 6, t => ((t - 0.5) * 0.12, -0.06 - Math.Sin(t * Math.PI) * 0.03, 0.15)),
            Cone(Ivory, (0.04, -0.065, 0.15), (0.04, -0.03, 0.157), 0.012, 0.003).Pair() },
        { Joint.Head, Faces.Horn(Ivory, 0.24), Cone(Ivory, (-0.1, 0.1, 0), (-0.175, 0.135, 0), 0.038, 0.034) },
        { Joint.Head, Hoop(Gold.Glowing(0.5), 0.155, 0.026).Turn(roll: -14, pitch: 8).At(-0.05, 0.33, -0.01).Proud(),
            Tail(Iron, 0.01, 0.01, (0, 0.07, -0.15), (-0.01, 0.15, -0.2), (-0.08, 0.22, -0.17), (-0.06, 0.31, -0.15)),
            Hoop(Iron, 0.146, 0.012).At(0, 0.075, 0) },
        { Joint.Body, Folded(White, 12, 0.07, (0.1, 0.5), (0.235, 0.5), (0.245, 0.52), (0.1, 0.57)),
            Hoop(Gold.Trim, 0.25, 0.016).At(0, 0.06, 0), Ball(Red, 0.04, 0.05, 0.02).At(0, 0.47, 0.24) },
        { Joint.RightHand, Weapons.Chain(Iron, (0, 0, 0), (0.05, -0.24, 0.02), 6),
            Weapons.Bell(Gold, 0.24).Turn(roll: -10).At(0.055, -0.24, 0.02).Proud() },
    };

    /// <summary>
    /// Initialised before a method can read it, so its place below Halfhalo does no harm.
    /// </summary>
    private static readonly Paint deepRed = Crimson.Darker(0.2);
}
