/*
 * Builds the undead figurines. Clatter, Hingebone and Epitaph wear clothes and gear over
 * Bodies.Undead and get their faces from Skull, while LadyLinen and DukeDomino have bodies put
 * together here. DukeDomino's face is part of his body tile, so his head joint carries nothing but
 * the hat. The private methods return single parts, and the figurine that uses one decides on its
 * tilt and place.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// DukeDomino's lean is written in three places: the roll of 7 degrees on the tile, the same roll
/// on the hat, and the 0.085 by which Head is moved aside. Change them together, or the hat leaves
/// the tile.
/// </summary>
internal static class Undead
{
    /// <summary>One can see right through him; the bow used to be a rib.</summary>
    public static Figurine Clatter() => new("Clatter", Bodies.Undead(), FightingStyle.Shoot)
    {
        { Joint.Head, Skull() },
        { Joint.Body, Turned(Red, (0.06, 0.53), (0.135, 0.525), (0.14, 0.545), (0.08, 0.59)),
            Cone(Red, (0, 0.54, 0.1), (0.03, 0.42, 0.15), 0.05, 0.006), Cone(Red, (0, 0.54, 0.1), (-0.05, 0.43, 0.14), 0.045, 0.006) },
        { Joint.RightHand, Weapons.Bow(0.8, Ivory) },
    };

    /// <summary>He lost the house and kept the door. He opens it to friends, with some noise.</summary>
    public static Figurine Hingebone() => new("Hingebone", Bodies.Undead(Night) with { LeftHand = (-0.27, 0.38, 0.2) },
        FightingStyle.Slam, top: 1.42)
    {
        { Joint.Head, Skull(), Part.Of(Helmets.TopHat(Coal, Leaf), HatLid()).Turn(roll: 8, pitch: -8) },
        { Joint.Body, Tail(Night, 0.03, 0.02, (0, 0.56, 0.1), (0.07, 0.55, 0.13), (0.1, 0.58, 0.12)),
            Tail(Night, 0.03, 0.02, (0, 0.56, 0.1), (-0.07, 0.55, 0.13), (-0.1, 0.52, 0.12)) },
        { Joint.LeftHand, Door().Turn(yaw: -6).At(-0.06, 0.03, 0.08) },
    };

    /// <summary>Washed at sixty degrees and still not gone. She puts out candles, among others.</summary>
    public static Figurine LadyLinen() => new("LadyLinen",
        new Body { Head = (0, 0.72, 0.01), Shoulder = (0.14, 0.5, 0), RightHand = (0.31, 0.46, 0.14), LeftHand = (-0.31, 0.52, 0.1) }
        .With(Joint.Body, Folded(White, 9, 0.07, (0.265, 0.07), (0.26, 0.09), (0.205, 0.26), (0.17, 0.42), (0.16, 0.56), (0.13, 0.62)),
            Ball(Red, 0.07, 0.05, 0.11).At(0.09, 0.035, 0.2).Pair())
        .With(Joint.Head, Turned(White, (0.16, -0.16), (0.178, -0.05), (0.168, 0.07), (0.11, 0.15), (0, 0.185)).At(0, 0.72, 0.01))
        .WithArms(White, White, shoulder: 0.08, wrist: 0.05, palm: 0.058))
    {
        { Joint.Body, Lace(0.272, 16).At(0, 0.075, 0), Hoop(Sky, 0.173, 0.017).At(0, 0.4, 0),
            Ball(Sky, 0.05, 0.028, 0.025).Turn(roll: 20).At(0.045, 0.405, 0.18).Pair() },
        { Joint.Head, Ball(0x2A2030, 0.036, 0.05, 0.02).At(0.062, 0.01, 0.158).Pair(), Faces.Cheeks().At(0, -0.03, 0.03),
            ClothesPeg().Turn(roll: 16).At(0.03, 0.15, 0) },
        { Joint.RightHand, Snuffer().Turn(roll: 12, pitch: 10) },
    };

    /// <summary>Here he lies, it says on the stone. He has been meaning to correct it.</summary>
    public static Figurine Epitaph() => new("Epitaph", Bodies.Undead(Iron)
        with { RightHand = (0.31, 0.38, 0.14), LeftHand = (-0.2, 0.4, 0.2) }, top: 1.25)
    {
        { Joint.Head, Skull(), Helmets.Visor(Iron).Turn(pitch: -24).At(0, 0.05, -0.03),
            Helmets.Plume(Coal).Scale(1.35).At(0, -0.04, -0.02) },
        { Joint.Body, Turned(Iron, (0.12, 0.31), (0.165, 0.4), (0.175, 0.5), (0.1, 0.57)),
            Ball(Iron, 0.085, 0.07, 0.085).At(0.18, 0.53, 0).Pair(), Hoop(Gold.Trim, 0.17, 0.014).At(0, 0.43, 0),
            Helmets.Cape(0x6B2440, 0.5, width: 1.3).At(0, 0.56, 0) },
        { Joint.LeftHand, Tombstone().At(-0.05, -0.05, 0.09) },
        { Joint.RightHand, Shovel().Turn(roll: 12) },
    };

    /// <summary>He has been about to fall for as long as anyone remembers. It is a matter of style.</summary>
    public static Figurine DukeDomino() => new("DukeDomino",
        new Body { Head = (0.085, 0.82, 0), Shoulder = (0.24, 0.5, 0), RightHand = (0.42, 0.42, 0.14), LeftHand = (-0.3, 0.34, 0.2) }
        .With(Joint.Body, Domino().Turn(roll: 7).At(0, 0.03, 0))
        .WithArms(Coal, White, shoulder: 0.026, wrist: 0.026, palm: 0.052), top: 1.35)
    {
        { Joint.Head, Helmets.TopHat(Coal.Shiny(0.5), Red).Turn(roll: 7).At(0.02, 0.06, 0) },
        { Joint.LeftHand, Tile(Ivory, 0.3, 0.46), Pip(Coal, 0.034).At(0.07, 0.13, 0.055), Pip(Coal, 0.034).At(-0.07, 0.13, 0.055),
            Pip(Coal, 0.034).At(0, -0.12, 0.055), Box(Coal, 0.24, 0.014, 0.02, 0.005).At(0, 0, 0.048) },
        { Joint.RightHand, Weapons.Sword(0.5).Turn(roll: 14, pitch: 8) },
    };

    /// <summary>
    /// Adds only the dark hollows, the glowing pupils, the nose and the mouth, so a head must
    /// already be there. The pupils sit at z = 0.157 and come out just in front of the hollows,
    /// which end at 0.16.
    /// </summary>
    private static Part Skull() => Part.Of(
        Ball(0x2A2030, 0.042, 0.048, 0.03).At(0.062, 0.02, 0.13).Pair(), Ball(Yellow.Glowing(0.8), 0.013).At(0.062, 0.02, 0.157).Pair(),
        Cone(0x2A2030, (0, -0.045, 0.155), (0, -0.015, 0.158), 0.016, 0.004), Box(0x2A2030, 0.13, 0.03, 0.06).At(0, -0.092, 0.09));

    /// <summary>The top of the hat has come off, all but the hinge.</summary>
    private static Part HatLid() => Part.Of(
        Turned(Red.Darker(0.3), (0.155, 0.371), (0.15, 0.374)),
        Turned(Coal, (0.168, -0.01), (0.168, 0.01)).At(0, 0, 0.16).Turn(pitch: -58).At(0, 0.375, -0.15));

    /// <summary>
    /// Centred on the middle of the door, which stands 0.8 high; the caller brings it to the hand.
    /// </summary>
    private static Part Door()
    {
        // The sunken-looking panels are a darker shade of it.
        var green = new Paint(0x2F8A55, 0.3f);
        // At 0.07 it is thicker than the door's 0.055, so one plate shows on the front and the
        // back.
        var panel = Plate(green.Darker(0.25), 0.07, (-0.075, -0.13), (0.075, -0.13), (0.075, 0.13), (-0.075, 0.13));
        // Two mirrored pairs make four panels. The hinge rods are not mirrored: they belong on the
        // left edge only, at x = -0.235, where the door's half width is 0.23.
        return Part.Of(
            Box(green, 0.46, 0.8, 0.055, 0.015), panel.At(0.105, 0.2, 0).Pair(), panel.At(0.105, -0.2, 0).Pair(),
            Ball(Brass.Trim, 0.055, 0.055, 0.045).At(0, 0, 0.06).Proud(), Disc(Brass.Trim, 0.045, 0.075),
            Part.Of(Rod(Iron, (-0.235, 0.2, 0), (-0.235, 0.32, 0), 0.024), Rod(Iron, (-0.235, -0.32, 0), (-0.235, -0.2, 0), 0.024)),
            Box(Brass.Trim, 0.16, 0.035, 0.07, 0.01).At(0, 0.36, 0));
    }

    /// <summary>
    /// Puts one flat bead at the front and repeats it around the hem. With radius 0.272 and 16
    /// points the beads are about 0.107 apart and 0.068 wide; a wider hem needs more points to look
    /// the same.
    /// </summary>
    private static Part Lace(double radius, int points) => Ball(White.Mix(Sky, 0.3), 0.034, 0.034, 0.016).At(0, -0.01, radius).Ring(points);

    /// <summary>
    /// The two legs lean towards each other and meet under the ball at 0.18, and the wire at 0.09
    /// is long enough to cross both.
    /// </summary>
    private static Part ClothesPeg() => Part.Of(
        Cone(Oak, (0.03, -0.02, 0), (0.018, 0.17, 0), 0.024, 0.018).Pair(), Ball(Oak, 0.035).At(0, 0.18, 0),
        Rod(Iron, (-0.035, 0.09, 0), (0.035, 0.09, 0), 0.012));

    /// <summary>
    /// The rod curls over and ends at (0.2, 0.42). The bell is closed at its top, 0.02 above its
    /// own origin, and is tilted before it moves to (0.2, 0.41), so it still hangs from the end of
    /// the rod.
    /// </summary>
    private static Part Snuffer() => Part.Of(
        Tail(Brass.Trim, 0.02, 0.018, (0, -0.12, 0), (0, 0.25, 0), (0.03, 0.42, 0), (0.12, 0.47, 0), (0.2, 0.42, 0)),
        Hoop(Brass.Trim, 0.045, 0.014).Turn(pitch: 90).At(0, -0.17, 0),
        Turned(Brass, (0.11, -0.17), (0.105, -0.15), (0.055, -0.03), (0, 0.02)).Turn(roll: -12).At(0.2, 0.41, 0).Proud());

    /// <summary>
    /// The stone is 0.11 thick, so its front lies at z = 0.055, and bones, crack and ivy are set at
    /// that depth or slightly before it.
    /// </summary>
    private static Part Tombstone()
    {
        // The crack is a much darker shade of the same stone.
        var stone = new Paint(0x9A9DAB, 0.05f);
        (double X, double Y)[] foot = [(0.23, -0.34), (0.23, 0.1)];
        // Nine points from 18 to 162 degrees. The ends at 0 and 180 are left out because the
        // outline already names them as (0.23, 0.1) and (-0.23, 0.1), and they would otherwise
        // appear twice.
        var arch = Enumerable.Range(1, 9).Select(i => (Math.Cos(i * Math.PI / 10) * 0.23, 0.1 + Math.Sin(i * Math.PI / 10) * 0.23));
        // One leaf, placed five times along the ivy.
        var leaf = Ball(Leaf, 0.045, 0.05, 0.014);
        // The outline goes up the right side, over the arch from right to left, and down the left
        // side. The points have to keep this order to form a loop that does not cross itself.
        return Part.Of(
            Plate(stone, 0.11, [.. foot, .. arch, (-0.23, 0.1), (-0.23, -0.34)]), Ball(Bone, 0.105, 0.095, 0.03).At(0, 0.1, 0.055),
            Ball(Bone, 0.07, 0.04, 0.03).At(0, 0.02, 0.055), Ball(0x2A2030, 0.03, 0.034, 0.012).At(0.042, 0.1, 0.082).Pair(),
            Curve(0x2A2030, 0.009, 0.009, 5, t => ((t - 0.5) * 0.11, 0.03 - Math.Sin(t * Math.PI) * 0.025, 0.088)),
            Tail(stone.Darker(0.55), 0.014, 0.006, (0.2, 0.27, 0.05), (0.12, 0.2, 0.058), (0.15, 0.12, 0.058), (0.1, 0.03, 0.058),
                (0.14, -0.06, 0.058)),
            Tail(Leaf.Darker(), 0.015, 0.012, (-0.2, -0.33, 0.06), (-0.15, -0.16, 0.065), (-0.2, 0.02, 0.065), (-0.17, 0.17, 0.06)),
            leaf.At(-0.12, -0.22, 0.07), leaf.At(-0.2, -0.12, 0.07), leaf.At(-0.14, -0.04, 0.07), leaf.At(-0.22, 0.07, 0.07),
            leaf.At(-0.15, 0.2, 0.065)).Proud();
    }

    /// <summary>
    /// The blade begins at 0.28, under the shaft's end at 0.3, so that the two hold together. The
    /// short bar at the bottom is the grip.
    /// </summary>
    private static Part Shovel() => Part.Of(
        Rod(Oak, (0, -0.14, 0), (0, 0.3, 0), 0.022), Rod(Oak, (-0.06, -0.15, 0), (0.06, -0.15, 0), 0.022),
        Plate(Tin, 0.03, (-0.08, 0.28), (0.08, 0.28), (0.09, 0.42), (0.06, 0.52), (0, 0.57), (-0.06, 0.52), (-0.09, 0.42)).Proud());

    /// <summary>
    /// The depth is fixed at 0.09, which puts the faces at 0.045. The marks on DukeDomino's shield
    /// are set to z values that suit this.
    /// </summary>
    private static Part Tile(Paint paint, double width, double height) => Box(paint, width, height, 0.09, 0.02);

    /// <summary>
    /// A disc only 0.014 deep to each side of its centre, so that centre must lie close to the face
    /// it marks.
    /// </summary>
    private static Part Pip(Paint paint, double size) => Ball(paint, size, size, 0.014);

    /// <summary>Two of the white pips are his eyes.</summary>
    private static Part Domino()
    {
        // The coat tails: this one shape is mirrored at the back of the tile and runs to a point
        // at the bottom.
        var tails = Plate(Red.Darker(0.2), 0.03, (-0.085, 0.22), (0.085, 0.22), (0.07, -0.12), (0, -0.19), (-0.07, -0.12));
        // Already carries its depth of 0.086, just before the face at 0.085; the later moves only
        // add x and y.
        var pip = Pip(White, 0.042).At(0, 0, 0.086);
        // The tile is lifted by half its height, so it stands on y = 0 and the dividing bar falls
        // at 0.44. Below it five pips show a five, and above it the larger pair become eyes with
        // dark pupils. The golden ring and its cord are not mirrored, since he wears a single
        // eyeglass. The bar is deeper than the tile, 0.18 against 0.17, and so shows on both
        // faces.
        return Part.Of(
            Box(0x2B2833, 0.46, 0.88, 0.17, 0.035).At(0, 0.44, 0), Box(White, 0.38, 0.016, 0.18, 0.005).At(0, 0.44, 0),
            Ball(Brass.Trim, 0.026, 0.026, 0.02).At(0, 0.44, 0.09),
            tails.At(0.1, 0.2, -0.09).Pair(), Ball(Gold.Trim, 0.024).At(0.07, 0.46, -0.09).Pair(),
            pip.At(0, 0.22, 0), pip.At(0.12, 0.32, 0).Pair(), pip.At(0.12, 0.12, 0).Pair(),
            Pip(White, 0.075).At(0.1, 0.68, 0.086).Pair(), Ball(Coal.Shiny(0.9), 0.03, 0.036, 0.012).At(0.095, 0.67, 0.1).Pair(),
            Hoop(Gold.Trim, 0.09, 0.016).Turn(pitch: 90).At(0.1, 0.68, 0.1),
            Tail(Gold.Trim, 0.008, 0.008, (0.18, 0.64, 0.1), (0.21, 0.5, 0.1), (0.17, 0.46, 0.1)),
            Tail(White, 0.015, 0.01, (-0.16, 0.79, 0.09), (-0.1, 0.815, 0.09), (-0.04, 0.79, 0.09)),
            Curve(White, 0.012, 0.012, 5, t => (0.02 + (t - 0.5) * 0.14, 0.54 - Math.Sin(t * Math.PI) * 0.03 + t * 0.02, 0.09)));
    }
}
