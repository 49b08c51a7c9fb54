/*
 * Builds the orc figurines. Each public method starts from Bodies.Orc, in some cases moves the
 * hands with a with expression, and then lists parts joint by joint in a collection initializer. A
 * call makes a new Figurine, and the class holds no state but one read-only paint. The private
 * methods build costumes and hand-held things around an origin of their own, which the caller
 * turns, scales and places. Grudge's list hangs together through List: the cloth, the rod at its
 * end and the written lines take their points from that one function, so bending its curve moves
 * them together.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Positive z is the front, positive y is up, and the right hand lies at positive x. Where a part
/// has both Turn and At, the turn comes first, so it swings about its own origin before it moves;
/// the other way round it would swing about the joint and land elsewhere.
/// </summary>
internal static class Orcs
{
    /// <summary>He fights with his forehead: an iron plate over a white bandage.</summary>
    public static Figurine Grumbold() => new("Grumbold", Bodies.Orc(Leather), FightingStyle.Ram)
    {
        { Joint.Body, Hoop(Iron.Trim, 0.232, 0.022).At(0, 0.2, 0), Box(Brass.Trim, 0.1, 0.075, 0.04).At(0, 0.2, 0.235) },
        { Joint.Head, Faces.Eyes(apart: 0.06, size: 0.95, height: 0.01) },
        { Joint.Head, Turned(White, (0.16, 0.075), (0.172, 0.09), (0.166, 0.13), (0.13, 0.165), (0, 0.185)),
            Cone(White, (0.13, 0.1, -0.1), (0.22, 0.0, -0.17), 0.03, 0.012) },
        { Joint.Head, Box(Iron, 0.25, 0.13, 0.07, 0.025).Turn(pitch: -12).At(0, 0.15, 0.135).Proud(),
            Ball(Brass.Trim, 0.018).At(0.09, 0.155, 0.175).Pair() },
        { Joint.RightHand, Hoop(Iron.Trim, 0.072, 0.02).Turn(pitch: 40).At(0, 0.055, -0.045) },
        { Joint.LeftHand, Hoop(Iron.Trim, 0.072, 0.02).Turn(pitch: 40).At(0, 0.055, -0.045) },
    };

    /// <summary>One hears him before one sees him, and one sees him from far away.</summary>
    public static Figurine Drumbelly() => new("Drumbelly", Bodies.Orc(Leather, 0x6FA046)
        with { RightHand = (0.4, 0.55, 0.22), LeftHand = (-0.38, 0.4, 0.3) }, FightingStyle.Conjure)
    {
        { Joint.Body, Drum().Turn(pitch: -12).At(0, 0.29, 0.25) },
        { Joint.Head, Faces.Eyes(apart: 0.06, size: 0.95, height: 0.01), BearMask().Turn(pitch: -42).At(0, 0.18, 0.045) },
        { Joint.RightHand, Drumstick().Turn(roll: -18, pitch: 20) },
        { Joint.LeftHand, Drumstick().Turn(roll: 30, pitch: 50) },
    };

    /// <summary>A smith who takes her anvil along and sees no reason to put it down first.</summary>
    public static Figurine Anvilda() => new("Anvilda", Bodies.Orc(Night) with { RightHand = (0.38, 0.52, 0.14) },
        FightingStyle.Slam)
    {
        { Joint.Body, Apron(), Star().At(0.2, 0.06, 0.26), Star().Scale(0.7).At(0.29, 0.13, 0.13), Star().Scale(0.8).At(-0.24, 0.05, 0.24),
            Star().Scale(0.6).At(-0.3, 0.12, 0.08) },
        { Joint.Head, Faces.Eyes(apart: 0.06, height: 0.01), Headscarf(),
            Hoop(Gold.Trim, 0.035, 0.011).Turn(pitch: 90).At(0.21, -0.005, 0).Pair() },
        { Joint.RightHand, Weapons.Chain(Iron, (0, 0.03, 0), (0.02, 0.36, 0.03), 8), Anvil().Turn(roll: 12, yaw: 12).At(0.02, 0.46, 0.03) },
    };

    /// <summary>He forgives nothing. It is all written down.</summary>
    public static Figurine Grudge() => new("Grudge", Bodies.Orc(Coal, ashen)
        with { RightHand = (0.33, 0.36, 0.16), LeftHand = (-0.33, 0.33, 0.16) })
    {
        { Joint.Body, Hoop(Brass.Trim, 0.232, 0.022).At(0, 0.2, 0), Cloth(Cream, 1, 14, List), Rod(Cream, List(0, 1), List(1, 1), 0.032),
            Part.Of([.. Enumerable.Range(0, 8).Select(Grievance)]) },
        { Joint.Head, Faces.Eyes(apart: 0.06, size: 0.95, height: 0.01), Cone(Coal, (0.02, 0.055, 0.16), (0.115, 0.07, 0.125), 0.02, 0.014),
            Cone(Coal, (-0.02, 0.085, 0.155), (-0.115, 0.135, 0.105), 0.02, 0.014) },
        { Joint.Head, Turned(Coal, (0.1, 0.115), (0.06, 0.16), (0.03, 0.17)),
            Tail(Coal, 0.03, 0.05, (0, 0.15, -0.02), (0, 0.24, -0.04), (0, 0.27, -0.1)),
            Cone(Coal, (0, 0.27, -0.09), (0, 0.16, -0.22), 0.05, 0.006), Hoop(Red, 0.036, 0.014).At(0, 0.19, -0.02) },
        { Joint.RightHand, Cone(ashen, (0, 0, 0), (-0.4, 0.04, 0.15), 0.072, 0.062), Ball(ashen, 0.075).At(-0.42, 0.045, 0.15),
            SpikedClub().Turn(roll: -40, pitch: -8).At(-0.43, 0.07, 0.17) },
        { Joint.LeftHand, Cone(ashen, (0, 0, 0), (0.36, 0.02, 0.19), 0.072, 0.062), Ball(ashen, 0.075).At(0.38, 0.02, 0.19) },
    };

    /// <summary>
    /// Grudge's skin. His body is made with it, and so are the forearms and fists added at his
    /// hands, which cross in front of him; they must share one paint to pass for the same arms.
    /// </summary>
    private static readonly Paint ashen = new(0x8C9F86, 0.12f);

    /// <summary>
    /// The drum is built standing up, with its axis along y, and the last pitch of 90 degrees lays
    /// it down so that the painted skin at positive y faces forward. Drumbelly then tilts it back
    /// by another 12.
    /// </summary>
    private static Part Drum()
    {
        // One V of the lacing, just outside the wall's radius of 0.265. It runs from 0 to about 38
        // degrees around the drum with its peak near 18, which fits the 40 degrees that each of
        // nine copies gets. Another count in Ring needs other x and z values here.
        var cord = Part.Of(Rod(Red, (0, -0.09, 0.272), (0.085, 0.09, 0.259), 0.009),
            Rod(Red, (0.085, 0.09, 0.259), (0.168, -0.09, 0.214), 0.009));
        // The skin and the two rings painted on it end at heights 0.125, 0.13 and 0.135. Each lies
        // a little above the one before, or the larger disc would hide it.
        return Part.Of(
            Turned(White, (0.26, -0.11), (0.265, 0), (0.26, 0.11)), Turned(Cream.Lighter(0.3), (0.25, 0.11), (0.24, 0.125)),
            Hoop(Red.Trim, 0.263, 0.028).At(0, 0.105, 0), Hoop(Red.Trim, 0.263, 0.028).At(0, -0.105, 0), cord.Ring(9),
            Turned(Moss, (0.09, 0.12), (0.085, 0.13)), Turned(Cream.Lighter(0.3), (0.06, 0.12), (0.055, 0.135))).Turn(pitch: 90).Proud();
    }

    /// <summary>Carved of wood; it looks along z.</summary>
    private static Part BearMask() => Part.Of(
        Ball(Walnut, 0.165, 0.15, 0.07), Ball(Walnut, 0.06, 0.06, 0.03).At(0.13, 0.13, 0).Pair(),
        Ball(Straw, 0.034, 0.034, 0.03).At(0.13, 0.13, 0.012).Pair(), Ball(Straw, 0.07, 0.05, 0.05).At(0, -0.04, 0.065),
        Ball(Coal, 0.026, 0.02, 0.02).At(0, -0.015, 0.11),
        Ball(Coal, 0.026, 0.026, 0.012).At(0.065, 0.04, 0.058).Pair(), Rod(Red, (0.08, -0.02, 0.062), (0.13, -0.04, 0.035), 0.012).Pair());

    /// <summary>
    /// The hand holds the stick at y = 0, so 0.08 of it sticks out below the fist. The ball reaches
    /// down to 0.28 - 0.062 = 0.218, which is under the stick's end at 0.24, and so no gap shows.
    /// </summary>
    private static Part Drumstick() => Part.Of(Rod(Oak, (0, -0.08, 0), (0, 0.24, 0), 0.02), Ball(Red, 0.062).At(0, 0.28, 0));

    /// <summary>
    /// The bib is a bent cloth, and the rest is fitted to it by hand. The pocket at height 0.15
    /// corresponds to along = 0.27, where the cloth stands about 0.275 in front, hence the pocket's
    /// z. The straps start at 0.46, just under the top edge at 0.47. A change to the curve means
    /// moving both.
    /// </summary>
    private static Part Apron() => Part.Of(
        Cloth(Leather, 6, 4, (across, along) =>
        {
            // Narrower towards the top, where the chest falls back.
            double angle = (across - 0.5) * (2.2 - along);
            // Only the depth shrinks with height, from 0.278 to 0.243 in the middle, while x keeps
            // the full 0.278. At the hem the angle reaches 1.1 radians and the half width is
            // 0.248; at the top it is 0.6 radians and 0.157.
            return (Math.Sin(angle) * 0.278, 0.03 + along * 0.44, Math.Cos(angle) * (0.278 - along * along * 0.035));
        }),
        Tail(Leather, 0.02, 0.02, (0.1, 0.46, 0.225), (0.12, 0.57, 0.1), (0.1, 0.53, -0.1)).Pair(),
        Hoop(Leather.Darker(), 0.245, 0.018).At(0, 0.24, 0), Box(Leather.Darker(), 0.16, 0.09, 0.02).At(0, 0.15, 0.275));

    /// <summary>
    /// The cap tips back by 8 degrees, but the knot and its two ends do not. Both ends start at the
    /// same point behind the head, and the ball covers the place where they meet. The white dots
    /// are set one by one and not mirrored, which keeps the pattern irregular.
    /// </summary>
    private static Part Headscarf() => Part.Of(
        Turned(Red, (0.168, 0.06), (0.176, 0.075), (0.155, 0.14), (0.09, 0.18), (0, 0.19)).Turn(pitch: -8),
        Cone(Red, (0, 0.07, -0.15), (0.1, -0.02, -0.25), 0.025, 0.05), Cone(Red, (0, 0.07, -0.15), (-0.06, -0.09, -0.22), 0.025, 0.045),
        Ball(Red, 0.036).At(0, 0.075, -0.17),
        Ball(White, 0.016, 0.016, 0.008).At(0.05, 0.1, 0.168), Ball(White, 0.016, 0.016, 0.008).At(-0.06, 0.11, 0.158),
        Ball(White, 0.016, 0.016, 0.008).At(-0.005, 0.145, 0.14));

    /// <summary>
    /// The iron face is 0.005 larger than the body at the top, at the blunt end and on each side,
    /// so the two never share a surface there. After scaling, the base lies 0.115 below the origin;
    /// Anvilda lifts it by 0.46, which brings it down around the end of her chain at 0.36.
    /// </summary>
    private static Part Anvil() => Part.Of(
        Plate(Coal.Shiny(0.7), 0.13, (-0.1, -0.1), (0.1, -0.1), (0.09, -0.055), (0.05, -0.03), (0.05, 0.01), (0.12, 0.035), (0.24, 0.085),
            (0.12, 0.1), (-0.13, 0.1), (-0.13, 0.03), (-0.05, 0.01), (-0.05, -0.03), (-0.09, -0.055)),
        Plate(Iron, 0.14, (-0.135, 0.085), (0.12, 0.085), (0.12, 0.105), (-0.135, 0.105))).Scale(1.15).Proud();

    /// <summary>
    /// Five rays, one upright and two mirrored pairs, start at the origin. Because the centre is
    /// the origin, callers can shrink a star first and place it afterwards without shifting it.
    /// </summary>
    private static Part Star() => Part.Of(
        Cone(Yellow.Glowing(0.7), (0, 0, 0), (0, 0.085, 0), 0.016, 0.002),
        Cone(Yellow.Glowing(0.7), (0, 0, 0), (0.07, 0.03, 0), 0.016, 0.002).Pair(),
        Cone(Yellow.Glowing(0.7), (0, 0, 0), (0.045, -0.05, 0), 0.016, 0.002).Pair());

    /// <summary>From his belt to the ground, across it, and down over the edge of the pedestal.</summary>
    private static Spot List(double across, double along) => along switch
    {
        < 0.5 => (across * 0.2, 0.24 - along * 0.45, 0.255 + along * 0.1),
        < 0.8 => (across * 0.2, 0.013, 0.305 + (along - 0.5) * 0.3),
        _ => (across * 0.2, 0.01 - (along - 0.8) * 0.4, 0.4 + (along - 0.8) * 0.08),
    };

    /// <summary>One line on the list; the fourth is the worst.</summary>
    private static Part Grievance(int line) =>
        Rod(line == 3 ? Red : Coal, List(0.12, 0.05 + line * 0.11), List(0.88 - line % 3 * 0.2, 0.05 + line * 0.11), 0.008);

    /// <summary>
    /// The origin is the grip, with 0.16 of the handle below it and the thick end above.
    /// </summary>
    private static Part SpikedClub()
    {
        // The spike starts 0.06 from the axis, inside the wood, which is about 0.068 thick at the
        // lower ring and 0.078 at the upper one. A thinner club would leave the spikes floating.
        var spike = Cone(Iron, (0, 0, 0.06), (0, 0.01, 0.15), 0.022, 0.002);
        // Four spikes stand 90 degrees apart, and the upper ring is turned by half of that, so its
        // spikes point into the gaps of the lower one.
        return Part.Of(
            Turned(Walnut, (0.03, -0.16), (0.026, 0), (0.04, 0.14), (0.075, 0.34), (0.08, 0.46), (0.05, 0.53)), spike.Ring(4).At(0, 0.3, 0),
            spike.Ring(4, fromDegrees: 45).At(0, 0.42, 0), Cone(Iron, (0, 0.52, 0), (0, 0.61, 0), 0.024, 0.002),
            Hoop(Iron.Trim, 0.055, 0.014).At(0, 0.2, 0)).Proud();
    }
}
