/*
 * Builds the goblin figurines out of simple solids, with the measurements written into the code. A
 * public method makes a new Figurine on every call: it settles the body and its joints first, then
 * the initializer hangs painted parts on those joints. The private methods model single props
 * around an origin of their own, and the figurine moves them into place with Scale, Turn and At.
 * Turns go round the origin, so a prop is turned before it is moved unless it is meant to swing.
 * There are no fields, so the figurines share nothing but the methods that make their parts.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Two ways of measuring meet here. Parts handed to a Body through With are measured from the
/// ground, even those of the head: BaronWink's disc and TinChick's ball repeat the numbers of their
/// Head joint. Parts in the initializer are measured from the joint they hang on. Whoever moves a
/// Head joint has to move the With parts by the same amount.
/// </summary>
internal static class Goblins
{
    /// <summary>A tailor's nightmare: one half of a pair of scissors in each hand, red thread on the back.</summary>
    public static Figurine Snipkin() => new("Snipkin", Bodies.Goblin(Coal))
    {
        { Joint.Body, Hoop(Red, 0.15, 0.017).At(0, 0.2, 0), ThreadReel().At(0, 0.22, -0.2) },
        { Joint.Head, Faces.WideEyes(Yellow, apart: 0.065, size: 0.95), Helmets.Hood(Coal).Scale(1.1, 1.06, 1.06) },
        { Joint.RightHand, HalfScissors().Turn(roll: 22, pitch: 12) },
        { Joint.LeftHand, HalfScissors().Turn(roll: 22, pitch: 12).Mirror() },
    };

    /// <summary>He moved into the kettle for the winter. It boils whenever he thinks.</summary>
    public static Figurine Kettlewick() => new("Kettlewick",
        new Body { Head = (0, 0.66, 0.02), HeadSize = 1.05, RightHand = (0.46, 0.58, 0.1), LeftHand = (-0.4, 0.42, 0) }
        .With(Joint.Body, Kettle(), Bodies.Legs(Tin, Tin, (0.11, 0.2, 0), (0.12, 0.035, 0.01))), FightingStyle.Ram, top: 1.05)
    {
        { Joint.Head, Faces.GoblinHead(GoblinGreen), Faces.WideEyes(Orange, size: 0.9, height: 0.03) },
        { Joint.Head, KettleLid().Turn(roll: -9, pitch: -16).At(0, 0.02, -0.01) },
        { Joint.Aside, Ball(White, 0.055).At(0.49, 0.69, 0.11), Ball(White, 0.08, 0.07, 0.08).At(0.53, 0.81, 0.1),
            Ball(White, 0.05).At(0.44, 0.88, 0.1) },
    };

    /// <summary>Turn the crank, and he comes out. Nobody has found out how to turn him in again.</summary>
    public static Figurine Boxley() => new("Boxley",
        new Body { Head = (0, 0.82, 0.02), HeadSize = 1.02, RightHand = (0.27, 0.2, 0), LeftHand = (-0.27, 0.2, 0) }
        .With(Joint.Body, ToyBox(),
            Curve(Tin.Trim, 0.02, 0.02, 22, t => (Math.Sin(t * 20) * 0.085, 0.36 + t * 0.33, Math.Cos(t * 20) * 0.085))), FightingStyle.Ram)
    {
        { Joint.Head, Faces.GoblinHead(GoblinGreen), Faces.WideEyes(Blue, size: 1.05, height: 0.025),
            Folded(White, 8, 0.08, (0.1, -0.17), (0.18, -0.15), (0.1, -0.12)) },
        { Joint.Head, Helmets.JesterHorn(Red), Helmets.JesterHorn(Blue).Mirror(),
            Turned(Yellow, (0.165, 0.05), (0.175, 0.065), (0.165, 0.1)) },
        { Joint.RightHand, Rod(Tin, (-0.03, 0, 0), (0.05, 0, 0), 0.022), Rod(Tin, (0.05, 0, 0), (0.05, 0.13, 0.06), 0.02),
            Ball(Red.Shiny(0.6), 0.045).At(0.09, 0.13, 0.06).Proud() },
    };

    /// <summary>The post by air. He has not touched the ground since he found the umbrella.</summary>
    public static Figurine Whirligob() => new("Whirligob", Bodies.Goblin(Leather).Sized(0.85).Moved((0, 0.2, 0))
        with { Wing = (0, 0.8, 0.02) }, FightingStyle.Conjure, top: 1.32)
    {
        { Joint.Body, Bodies.Legs(Night, Leather.Darker(), (0.07, 0.22, 0), (0.09, 0.105, 0)) },
        { Joint.Body, Hoop(Brass.Trim, 0.136, 0.016).At(0, 0.36, 0) },
        { Joint.Body, Parcel().Turn(yaw: 50, roll: 8).At(0.15, 0.29, 0.1),
            Parcel().Turn(yaw: -45, roll: -6).Scale(0.85).At(-0.14, 0.3, 0.11) },
        { Joint.Head, Faces.Eyes(size: 1.1, height: 0.02),
            Turned(Leather.Darker(0.1), (0.168, 0.05), (0.177, 0.06), (0.15, 0.13), (0.08, 0.17), (0, 0.18)) },
        { Joint.RightWing, Umbrella().Turn(pitch: -3).At(0, 0.17, 0) },
        { Joint.RightHand, Parcel().Scale(1.25).Turn(yaw: 15, roll: 10).At(0.03, 0.01, 0.08) },
    };

    /// <summary>A clerk of the old school: the stool is high, the fine is higher.</summary>
    public static Figurine Ledgerkin() => new("Ledgerkin",
        Bodies.Goblin(Night).WithArms(White, GoblinGreen, shoulder: 0.045, wrist: 0.045, palm: 0.052).Sized(0.84).Moved((0, 0.5, 0))
        with { RightHand = (0.27, 0.74, 0.14) }, FightingStyle.Conjure, top: 1.25)
    {
        { Joint.Body, Stool(), Bodies.Legs(Night, Coal, (0.08, 0.53, 0.19), (0.08, 0.35, 0.19)) },
        { Joint.Body, Cone(Night, (0.07, 0.55, 0.1), (0.08, 0.52, 0.2), 0.05, 0.04).Pair() },
        { Joint.Head, Faces.Eyes(size: 1.1, height: 0.0),
            Tail(Coal, 0.02, 0.006, (0.1, 0.12, -0.06), (0.11, 0.2, -0.1), (0.05, 0.25, -0.12)), EyeShade() },
        { Joint.RightHand, Abacus().At(0.1, 0.06, 0.02) },
        { Joint.LeftHand, Turned(Red, (0.08, -0.035), (0.085, -0.03), (0.085, 0.03), (0.08, 0.035)).Turn(pitch: 90, yaw: 70),
            Cloth(Red, 1, 12, RedTape) },
    };

    /// <summary>A clockwork hen with a pilot. The eggs are classified.</summary>
    public static Figurine BrassHen() => new("BrassHen",
        new Body { Head = (0, 0.76, 0.16), HeadSize = 1, Shoulder = (0.27, 0.42, -0.03), RightHand = (0.42, 0.42, -0.03),
            LeftHand = (-0.28, 0.4, 0), Wing = (0.26, 0.46, 0.02), Tail = (0, 0.45, -0.26) }
        .With(Joint.Body, HenBody()), FightingStyle.Ram, top: 1.3, launch: (0, 0.74, 0.36))
    {
        { Joint.Head, Ball(Brass, 0.155, 0.15, 0.155), Cone(Orange, (0, 0, 0.13), (0, -0.03, 0.27), 0.055, 0.008),
            Ball(Red, 0.035, 0.055, 0.025).At(0.03, -0.11, 0.14).Pair(), Faces.WideEyes(Coal, apart: 0.085, size: 1.05, height: 0.03) },
        { Joint.Head, Hoop(Copper.Trim, 0.115, 0.022).At(0, 0.115, -0.02), Pilot().Scale(0.78).At(0, 0.23, 0), Comb().At(0, 0.13, -0.12) },
        { Joint.RightArm, Ball(Copper, 0.04, 0.12, 0.12).At(-0.02, 0, 0), WindUpKey(Gold).Scale(1.35).Turn(roll: 90).Proud() },
        { Joint.LeftWing, Ball(Copper, 0.045, 0.14, 0.19).Turn(pitch: 20).At(-0.02, -0.06, -0.03) },
        { Joint.Tail, TailFeathers() },
    };

    /// <summary>A tiddlywink of noble birth. He winks first and jumps afterwards.</summary>
    public static Figurine BaronWink() => new("BaronWink",
        new Body { Head = (0, 0.56, 0), HeadSize = 1, Shoulder = (0.31, 0.5, 0), RightHand = (0.43, 0.44, 0.14),
            LeftHand = (-0.42, 0.36, 0.1) }
        .With(Joint.Body, Bodies.Legs(GoblinGreen, Coal.Shiny(0.7), (0.1, 0.25, 0), (0.13, 0.08, 0.01)))
        .With(Joint.Head, Disc(Violet.Shiny(0.7), 0.34, 0.13).At(0, 0.56, 0),
            Hoop(Violet.Darker(0.2).Shiny(0.7), 0.325, 0.05).Turn(pitch: 90).At(0, 0.56, 0))
        .WithArms(GoblinGreen, White, shoulder: 0.034, wrist: 0.034, palm: 0.055), FightingStyle.Shoot, top: 1.05)
    {
        { Joint.Head, Faces.BatEar(GoblinGreen).Scale(1.15).At(0.33, 0.06, 0).Pair(),
            Cone(GoblinGreen, (0, -0.02, 0.05), (0, -0.07, 0.23), 0.055, 0.03) },
        { Joint.Head, BigEye().At(0.12, 0.09, 0.06),
            Curve(Coal, 0.018, 0.018, 6, t => (-0.12 + (t - 0.5) * 0.16, 0.07 + Math.Sin(t * Math.PI) * 0.045, 0.075)) },
        { Joint.Head, Faces.Moustache(Coal, 1.7).At(0, -0.045, -0.085), Crest().At(0, 0.02, -0.07) },
        { Joint.RightHand, Cane().Turn(roll: 14) },
    };

    /// <summary>A summoned chick that believes in its helmet.</summary>
    public static Figurine TinChick() => new("TinChick",
        new Body { Head = (0, 0.5, 0.05), HeadSize = 0.95, Shoulder = (0.19, 0.3, 0), RightHand = (0.25, 0.24, 0.04),
            LeftHand = (-0.25, 0.24, 0.04), Tail = (0, 0.3, -0.18) }
        .With(Joint.Body, Ball(Yellow.Shiny(0.8), 0.21, 0.2, 0.2).At(0, 0.27, 0),
            Hoop(Tin.Trim, 0.208, 0.014).Turn(pitch: 8).At(0, 0.27, 0),
            Bodies.Legs(Tin, Orange, (0.08, 0.12, 0), (0.09, 0.03, 0.01)))
        .With(Joint.Head, Ball(Yellow.Shiny(0.8), 0.155, 0.15, 0.15).At(0, 0.5, 0.05)), FightingStyle.Ram, top: 0.85)
    {
        { Joint.Head, Faces.Eyes(size: 1.15, height: -0.01), Cone(Orange, (0, -0.05, 0.13), (0, -0.065, 0.24), 0.045, 0.006),
            EggShell().Turn(pitch: -16, roll: 5).At(0, 0.025, -0.01) },
        { Joint.RightHand, Ball(Yellow.Darker(0.12).Shiny(0.8), 0.035, 0.09, 0.07).Turn(roll: -28) },
        { Joint.LeftHand, Ball(Yellow.Darker(0.12).Shiny(0.8), 0.035, 0.09, 0.07).Turn(roll: 28) },
        { Joint.Tail, WindUpKey(Copper).Scale(1.7).Turn(pitch: -62).Proud() },
    };

    /// <summary>The key of everything that is wound up; its shaft begins at the origin and points up.</summary>
    private static Part WindUpKey(Paint metal) => Part.Of(
        Rod(metal, (0, -0.03, 0), (0, 0.12, 0), 0.024), Hoop(metal, 0.062, 0.024).Turn(pitch: 90).At(0.075, 0.16, 0).Pair());

    /// <summary>
    /// The origin is the palm: the blade goes up from it and the finger ring hangs below. The ring
    /// stands 0.015 off the middle, so Snipkin mirrors the left one to make the two halves a
    /// matching pair.
    /// </summary>
    private static Part HalfScissors() => Part.Of(
        Blade(Silver, 0.46, 0.085).At(0, 0.06, 0).Proud(), Hoop(Red.Shiny(0.6), 0.055, 0.018).Turn(pitch: 90).At(0.015, -0.06, 0),
        Ball(Brass.Trim, 0.022).At(0, 0.075, 0.015));

    /// <summary>
    /// Profiles are pairs of radius and height, spun round the upright axis. The thread runs from
    /// -0.07 to 0.07 and so ends inside the oak rims, which leaves no gap. The reel is centred on
    /// the origin, so the roll tips it on the spot.
    /// </summary>
    private static Part ThreadReel() => Part.Of(
        Turned(Oak, (0.095, -0.1), (0.095, -0.07), (0.05, -0.065)), Turned(Red, (0.07, -0.07), (0.078, 0), (0.07, 0.07)),
        Turned(Oak, (0.05, 0.065), (0.095, 0.07), (0.095, 0.1))).Turn(roll: 75);

    /// <summary>
    /// Measured from the ground, and tied to Kettlewick's joints: the spout ends at (0.47, 0.59,
    /// 0.1), where his right hand is, and the handle passes his left at x -0.4. Move them together,
    /// and the steam too. The spout begins about 0.24 from the axis, inside a belly that is 0.3
    /// wide there, so the seam stays hidden.
    /// </summary>
    private static Part Kettle() => Part.Of(
        Turned(Copper, (0.16, 0.14), (0.27, 0.18), (0.31, 0.29), (0.29, 0.42), (0.21, 0.53), (0.17, 0.56)),
        Hoop(Brass.Trim, 0.17, 0.022).At(0, 0.555, 0), Hoop(Brass.Trim, 0.308, 0.016).At(0, 0.27, 0),
        Tail(Copper, 0.075, 0.036, (0.24, 0.26, 0.04), (0.36, 0.33, 0.06), (0.38, 0.48, 0.08), (0.47, 0.59, 0.1)),
        Tail(Walnut, 0.032, 0.032, (-0.23, 0.47, 0), (-0.38, 0.52, 0), (-0.45, 0.4, 0), (-0.39, 0.27, 0), (-0.29, 0.25, 0)));

    /// <summary>
    /// Measured from the middle of the head, which wears it as a hat. Its rim of 0.195 is wider
    /// than the kettle's mouth of 0.17. The knob reaches down to 0.158, below the lid's top at
    /// 0.17, so the two stay joined.
    /// </summary>
    private static Part KettleLid() => Part.Of(
        Turned(Copper, (0.19, 0.075), (0.195, 0.09), (0.15, 0.145), (0.05, 0.17)), Ball(Brass.Trim, 0.042).At(0, 0.2, 0));

    /// <summary>
    /// Stands on the ground: 0.34 high around a middle of 0.18, the box reaches from 0.01 to 0.35,
    /// and the dark plate and the lid's hinge both lie at that upper height.
    /// </summary>
    private static Part ToyBox()
    {
        // Drawn round its own middle, so that a yaw of 90 turns it on the spot for the side walls.
        var diamond = Plate(Red, 0.02, (0, 0.13), (0.1, 0), (0, -0.13), (-0.1, 0));
        // The walls are at 0.24 to the sides and 0.21 to front and back, so the diamonds at 0.242
        // and 0.212 stand out a little. The lid's lower edge lies on its origin, which keeps it on
        // the hinge when it tilts. Its yellow diamond needs the same turn and place as the lid,
        // and is 0.002 thicker so that it shows on both faces.
        return Part.Of(
            Box(Yellow, 0.48, 0.34, 0.42, 0.02).At(0, 0.18, 0),
            Plate(Coal, 0.01, (-0.2, -0.17), (0.2, -0.17), (0.2, 0.17), (-0.2, 0.17)).Turn(pitch: 90).At(0, 0.35, 0),
            diamond.At(0, 0.18, 0.212), diamond.Turn(yaw: 90).At(0.242, 0.18, 0).Pair(), diamond.At(0, 0.18, -0.212),
            Part.Of(Rod(Red, (0.235, 0.01, 0.205), (0.235, 0.35, 0.205), 0.026),
                Rod(Red, (0.235, 0.01, -0.205), (0.235, 0.35, -0.205), 0.026)).Pair(),
            Plate(Red, 0.035, (-0.25, 0), (0.25, 0), (0.25, 0.4), (-0.25, 0.4)).Turn(pitch: -24).At(0, 0.35, -0.21),
            Plate(Yellow, 0.037, (0, 0.09), (0.08, 0.2), (0, 0.31), (-0.08, 0.2)).Turn(pitch: -24).At(0, 0.35, -0.21));
    }

    /// <summary>
    /// Both ribbons are larger than the paper by 0.003 on every side: 0.126 against 0.12 in depth,
    /// 0.063 against 0.06 in height, 0.083 against 0.08 in width. With equal sizes the surfaces
    /// would coincide and flicker. A parcel is centred, so it can be scaled and turned in place.
    /// </summary>
    private static Part Parcel() => Part.Of(
        Plate(Oak.Lighter(0.15), 0.12, (-0.08, -0.06), (0.08, -0.06), (0.08, 0.06), (-0.08, 0.06)),
        Plate(Red, 0.126, (-0.012, -0.063), (0.012, -0.063), (0.012, 0.063), (-0.012, 0.063)),
        Plate(Red, 0.126, (-0.083, -0.011), (0.083, -0.011), (0.083, 0.011), (-0.083, 0.011)));

    /// <summary>
    /// The profile runs out along the underside to the rim and back over the top, which gives the
    /// canopy an inside. The ribs follow its upper points a few thousandths higher, for example
    /// 0.178 over 0.17 at radius 0.2. Folds and ribs are both 8, so change them together.
    /// </summary>
    private static Part Umbrella() => Part.Of(
        Folded(Red, 8, 0.05, (0.02, 0.08), (0.41, 0), (0.36, 0.09), (0.2, 0.17), (0, 0.2)).Proud(),
        Rod(Walnut, (0, -0.16, 0), (0, 0.25, 0), 0.016), Ball(Gold.Trim, 0.026).At(0, 0.26, 0),
        Tail(White, 0.013, 0.011, (0, 0.205, 0), (0.2, 0.178, 0), (0.36, 0.098, 0), (0.415, 0.005, 0)).Ring(8));

    /// <summary>
    /// The seat ends at 0.5, the height by which Ledgerkin's body is raised. The legs spread
    /// downwards; at height 0.2 they are about 0.197 from the axis, so the hoop of 0.185 runs
    /// through them.
    /// </summary>
    private static Part Stool() => Part.Of(
        Cone(Walnut, (0.1, 0.46, 0.1), (0.17, 0, 0.17), 0.026, 0.024).Ring(4), Hoop(Walnut, 0.185, 0.016).At(0, 0.2, 0),
        Turned(Walnut, (0.17, 0.45), (0.185, 0.465), (0.18, 0.5)));

    private static Part EyeShade()
    {
        var glass = new Paint(0x149A5C, 0.9f, 0.25f);
        // The formula draws half an oval, from (0.185, 0) over (0, 0.25) to (-0.185, 0). It is
        // drawn upright, and the pitch of 84 lays it forwards, with its front edge about 0.026
        // higher than the back.
        return Part.Of(
            Turned(Coal, (0.165, 0.045), (0.172, 0.05), (0.166, 0.095), (0.15, 0.1)),
            Plate(glass, 0.018, 12, t => (Math.Cos(t * Math.PI) * 0.185, Math.Sin(t * Math.PI) * 0.25)).Turn(pitch: 84).At(0, 0.075, 0.06));
    }

    /// <summary>
    /// Centred on the origin, with rows 0.077 apart from 0.115 down to -0.116. Wires and beads work
    /// out that height separately, so a change to one formula belongs in the other as well.
    /// </summary>
    private static Part Abacus()
    {
        // Indexed by row, so it needs at least as many colours as there are rows of beads.
        Paint[] colors = [Red, Yellow, Sky, Leaf.Lighter(0.2)];
        // Row n keeps its first n + 1 beads on the left and pushes the rest 0.06 to the right. Row
        // 0 has beads at -0.11, 0.002, 0.054 and 0.106; row 3 has no gap. The step of 0.052 is
        // twice a bead's radius, so neighbours touch.
        var beads = from row in Enumerable.Range(0, 4)
                    from bead in Enumerable.Range(0, 4)
                    select Ball(colors[row], 0.026, 0.034, 0.03).At(-0.11 + bead * 0.052 + (bead > row ? 0.06 : 0), 0.115 - row * 0.077, 0);
        var wires = Enumerable.Range(0, 4).Select(row => Rod(Brass.Trim, (-0.16, 0, 0), (0.16, 0, 0), 0.008).At(0, 0.115 - row * 0.077, 0));
        // Pair mirrors the right upright to the left. The crossbars already span both sides and
        // are left out of it.
        var frame = Part.Of(Rod(Oak, (0.16, -0.17, 0), (0.16, 0.17, 0), 0.024).Pair(), Rod(Oak, (-0.16, 0.17, 0), (0.16, 0.17, 0), 0.024));
        return Part.Of([frame, Rod(Oak, (-0.16, -0.17, 0), (0.16, -0.17, 0), 0.024), .. wires, .. beads]).Proud();
    }

    /// <summary>From the roll down to the ground, and on behind him.</summary>
    private static Spot RedTape(double across, double along) => along < 0.6
        ? ((across - 0.5) * 0.08, -along * 1.13, 0.085 + Math.Sin(along * 12) * 0.02)
        : ((across - 0.5) * 0.08 - (along - 0.6) * 0.2, -0.68 + Math.Sin((along - 0.6) * 20) * 0.02, 0.085 - (along - 0.6) * 0.8);

    /// <summary>
    /// The neck starts inside the body and ends at (0, 0.74, 0.16), just under the Head joint,
    /// where the head's ball covers it. If that joint moves, the neck must follow. The legs reach
    /// up to 0.2, while the belly's lowest point is 0.15, so they are rooted in it.
    /// </summary>
    private static Part HenBody() => Part.Of(
        Ball(Brass, 0.27, 0.25, 0.3).At(0, 0.4, -0.03), Tail(Brass, 0.18, 0.14, (0, 0.48, 0.06), (0, 0.62, 0.13), (0, 0.74, 0.16)),
        Hoop(Copper.Trim, 0.155, 0.02).Turn(pitch: 15).At(0, 0.6, 0.125),
        Part.Of(Rod(Iron, (0.11, 0.03, 0.02), (0.1, 0.2, 0), 0.03), Cone(Orange, (0.11, 0.03, 0.01), (0.17, 0.02, 0.14), 0.03, 0.018),
            Cone(Orange, (0.11, 0.03, 0.01), (0.08, 0.02, 0.16), 0.03, 0.018)).Pair());

    /// <summary>
    /// Here At comes before Turn on purpose: the feathers are lifted first and then swing round
    /// their feet, at -48, -24, 0, 24 and 48 degrees. The remainder of -1 is -1 in C#, so comparing
    /// with 0 keeps brass and copper alternating on both sides.
    /// </summary>
    private static Part TailFeathers() => Part.Of([.. Enumerable.Range(-2, 5).Select(i =>
        Ball(i % 2 == 0 ? Brass : Copper, 0.055, 0.2, 0.03).At(0, 0.17, 0).Turn(roll: i * 24, pitch: -32))]);

    /// <summary>
    /// Modelled at the size of an ordinary goblin head; BrassHen shrinks it and sets it into the
    /// copper hoop.
    /// </summary>
    private static Part Pilot() => Part.Of(
        Faces.GoblinHead(GoblinGreen), Turned(Leather, (0.16, 0.055), (0.165, 0.065), (0.14, 0.13), (0.08, 0.17), (0, 0.18)),
        Helmets.Goggles().At(0, 0.03, 0.135));

    /// <summary>The hatch that the pilot has pushed open.</summary>
    private static Part Comb() => Plate(Red, 0.04, (-0.11, 0), (0.11, 0), (0.15, 0.12), (0.12, 0.17), (0.075, 0.13), (0.06, 0.22),
        (0, 0.26), (-0.06, 0.22), (-0.075, 0.13), (-0.12, 0.17), (-0.15, 0.12)).Turn(pitch: -14);

    /// <summary>
    /// Each layer has to reach further forwards than the one beneath, or it would vanish inside:
    /// white to 0.05, green to 0.062, black to 0.07, the glint to 0.08.
    /// </summary>
    private static Part BigEye() => Part.Of(
        Ball(White.Shiny(0.6), 0.105, 0.115, 0.05), Ball(Leaf.Shiny(0.6), 0.06, 0.066, 0.02).At(-0.012, -0.01, 0.042),
        Ball(Coal.Shiny(0.9), 0.034, 0.04, 0.014).At(-0.012, -0.01, 0.056), Ball(White.Glowing(0.6), 0.014).At(-0.03, 0.015, 0.066));

    /// <summary>What those see who stand behind him, and he likes them to.</summary>
    private static Part Crest()
    {
        static (double X, double Y) Star(double t)
        {
            // Even tenths are points and odd tenths are notches: t = 0.2 gives 2 % 2 = 0 and a
            // reach of 0.14, t = 0.3 gives 1 and 0.06. The 10 must match the number of steps
            // handed to Plate.
            double reach = t * 10 % 2 < 0.5 ? 0.14 : 0.06;
            // Sine for x and cosine for y put t = 0 at the top, so one point of the star looks
            // straight up.
            return (Math.Sin(t * Math.Tau) * reach, Math.Cos(t * Math.Tau) * reach);
        }

        // A hoop lies flat by itself; the pitch stands it up in the plane of the star.
        return Part.Of(Hoop(Gold.Trim, 0.19, 0.02).Turn(pitch: 90), Plate(Gold.Trim, 0.03, 10, Star));
    }

    /// <summary>
    /// The origin is the grip. The tip is 0.36 below it and BaronWink's hand is 0.44 above the
    /// ground, so a much longer shaft would go through the floor.
    /// </summary>
    private static Part Cane() => Part.Of(
        Tail(Coal.Shiny(0.7), 0.02, 0.02, (0, -0.36, 0), (0, 0.24, 0), (0.02, 0.34, 0), (0.09, 0.38, 0), (0.15, 0.33, 0), (0.15, 0.27, 0)),
        Hoop(Gold.Trim, 0.024, 0.012).At(0, 0.2, 0)).Proud();

    private static Part EggShell()
    {
        // A triangle hanging from its upper edge, which lies just above the shell's rim at 0.03
        // and hides the joint. It is moved out to the rim here because Ring turns it round the
        // axis.
        var tooth = Plate(White.Shiny(0.3), 0.022, (-0.065, 0), (0.065, 0), (0, -0.07)).Turn(pitch: -6).At(0, 0.035, 0.183);
        // Nine teeth of 0.13 make 1.17, about the 1.15 of the circle they stand on, so they close
        // the rim. Another count needs another width.
        return Part.Of(Turned(White.Shiny(0.3), (0.185, 0.03), (0.192, 0.06), (0.17, 0.14), (0.1, 0.205), (0, 0.225)), tooth.Ring(9));
    }
}
