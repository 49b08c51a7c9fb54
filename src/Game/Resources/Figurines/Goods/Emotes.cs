/*
 * Each public method builds a new figurine from a Body, which says where the joints lie, and a
 * list of parts for each Joint. The button itself comes from Button, which puts eyes, a mouth and
 * perhaps brows on a disc centred on its own origin; the recipe then scales, turns and lifts the
 * whole, in that order. Parts on the body are placed from the floor up, but those on a head, hand
 * or wing start from that joint. The front is +z and the figurine's right is +x, which a viewer
 * facing it sees on the left.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// The moods of the Button: a disc, four holes and a thread. A recipe shows the moment in which a mood is clearest, since
/// lists show it at rest; the clip of the same name leads there.
/// </summary>
internal static class Emotes
{
    /// <summary>
    /// Shared by the recipes below. Only Button falls back to coat, and Angry overrides it with
    /// red. The dark hole paint also draws closed eyes, brows and the eyes of the tiny king, so a
    /// change to it reaches far beyond the holes.
    /// </summary>
    private static readonly Paint coat = new(0x9C6338, 0.35f), hole = 0x1E1216, water = new(0x7CC8F2, 0.9f, 0.1f),
    steam = new(0xF4F1F8, 0, 0.15f), cloud = new(0xCCD8F4, 0, 0.12f);

    /// <summary>Waves with the end of its thread.</summary>
    public static Figurine Hello() => new("emote_hello", Standing(), rank: Rank.Thing)
    {
        { Joint.Body, Button(Open(), Smile(0.06)).At(0, Middle, 0) },
        { Joint.RightArm,
            Tail(Red, 0.034, 0.028, (-0.1, -0.02, 0), (0.06, 0.02, 0.02), (0.16, 0.14, 0.02), (0.15, 0.28, 0.02), (0.22, 0.37, 0.02)),
            Ball(Red, 0.055).At(0.22, 0.38, 0.02) },
    };

    /// <summary>Has brought two smaller buttons to clap with.</summary>
    public static Figurine WellPlayed() => new("emote_clap", Standing(), rank: Rank.Thing)
    {
        { Joint.Body, Button(Glad(), Smile(0.08)).At(0, Middle, 0) },
        { Joint.RightHand, Small(Sky).Turn(yaw: -62) },
        { Joint.LeftHand, Small(Yellow).Turn(yaw: 62) },
    };

    /// <summary>Turns round and hopes that nobody has seen it.</summary>
    public static Figurine Oops() => new("emote_oops", Standing(), rank: Rank.Thing)
    {
        { Joint.Body, Button(Open(), Smile(-0.03)).Turn(yaw: 180).At(0, Middle, 0), Back().At(0, Middle, 0) },
        { Joint.Aside, Drop(0.055).At(0.43, 0.72, 0.05), Drop(0.04).At(0.5, 0.56, 0.05) },
    };

    /// <summary>Rolls to and fro until it has an idea.</summary>
    public static Figurine Thinking() => new("emote_think",
        Standing() with { Wing = (0, 0.98, 0.13), Tail = (0, 0.98, 0.13) }, rank: Rank.Thing)
    {
        { Joint.Head, Button(Open(look: 0.035), Smile(0)).Turn(roll: 8) },
        { Joint.Aside, Thought().At(0.32, 0.98, 0) },
        { Joint.RightWing, Ball(hole, 0.036).At(0.43, 0, 0) },
        { Joint.Tail, Ball(hole, 0.036).At(0.32, 0, 0) },
        { Joint.LeftWing, Ball(hole, 0.036).At(0.21, 0, 0) },
    };

    /// <summary>
    /// The mood rests in the face alone, so nothing hangs on any joint but the body.
    /// </summary>
    public static Figurine Happy() => new("emote_happy", Standing(), rank: Rank.Thing)
    {
        { Joint.Body, Button(Glad(), Grin()).At(0, Middle, 0) },
    };

    /// <summary>One tear is enough for a puddle, if one waits.</summary>
    public static Figurine Sad() => new("emote_sad", Standing(), rank: Rank.Thing)
    {
        { Joint.Root, Turned(water, (0.42, 0), (0.4, 0.012), (0.1, 0.018)).Scale(1.15, 1, 0.8).At(0.1, 0, 0.12) },
        { Joint.Body, Button(Open(), Smile(-0.07), Brows(-24)).Turn(roll: 13, pitch: 8).At(0.05, Middle, 0) },
        { Joint.Aside, Drop(0.05).At(0.215, 0.4, 0.15) },
    };

    /// <summary>Nobody has ever seen what it does next, because everybody leaves.</summary>
    public static Figurine Angry() => new("emote_angry", Standing() with { Wing = (0.34, 0.78, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Button(Open(), Smile(-0.05), Brows(26), Red.Shiny(0.35)).At(0, Middle, 0) },
        { Joint.RightWing, Puff() },
        { Joint.LeftWing, Puff().Mirror() },
    };

    /// <summary>The blanket is its own thread, crocheted.</summary>
    public static Figurine Sleepy() => new("emote_sleepy", Standing() with { Wing = (0.3, 0.72, -0.1) },
        rank: Rank.Thing)
    {
        { Joint.Body, Part.Of(Button(Asleep(), Smile(0.02)), Blanket()).Turn(pitch: -58).At(0, 0.3, 0),
            Ball(White, 0.36, 0.12, 0.2).At(0, 0.12, -0.26) },
        { Joint.RightWing, Letter(0.13) },
        { Joint.Aside, Letter(0.18).At(0.46, 0.92, -0.1) },
    };

    /// <summary>A bottle cap is a crown, if one wears it like one.</summary>
    public static Figurine Proud() => new("emote_proud", Standing() with { Head = (0, 0.84, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Button(Asleep(), Smile(0.05), Brows(-8)).Turn(pitch: -8).At(0, Middle, 0) },
        { Joint.Head, BottleCap().Turn(roll: 6).At(0, -0.05, -0.03) },
    };

    /// <summary>Two lumps, please, and five minutes.</summary>
    public static Figurine Tea() => new("emote_tea", Standing(), rank: Rank.Thing)
    {
        { Joint.Root, Teacup() },
        { Joint.Body, Button(Glad(), Smile(0.06)).Scale(0.84).Turn(pitch: -14, roll: -7).At(0, 0.52, -0.02),
            Tail(Red, 0.02, 0.018, (-0.2, 0.42, 0.12), (-0.33, 0.5, 0.2), (-0.38, 0.4, 0.25), (-0.37, 0.3, 0.26)),
            Box(Cream, 0.12, 0.13, 0.014, 0.006).At(-0.37, 0.24, 0.28) },
        { Joint.Aside, Tail(steam, 0.02, 0.03, (0.26, 0.56, 0.1), (0.33, 0.66, 0.1), (0.26, 0.77, 0.1), (0.33, 0.9, 0.1)) },
    };

    /// <summary>Spins on its edge and cannot stop.</summary>
    public static Figurine Nervous() => new("emote_nervous", Standing() with { Wing = (0.44, 0.72, 0) },
        rank: Rank.Thing)
    {
        { Joint.Body, Button(Open(), Chatter(), Brows(-20)).At(0, Middle, 0) },
        { Joint.RightWing, Drop(0.05).Turn(roll: 40), Drop(0.035).Turn(roll: 60).At(0.04, -0.14, 0) },
        { Joint.LeftWing, Drop(0.05).Turn(roll: -40), Drop(0.035).Turn(roll: -20).At(0.02, 0.13, 0) },
    };

    /// <summary>It was like that when the Button came in.</summary>
    public static Figurine Checkmate() => new("emote_mate", Standing() with { Wing = (0.3, 0.155, 0.2) },
        rank: Rank.Thing)
    {
        { Joint.Body, Button(Open(look: 0.03), Whistle()).Scale(0.95).Turn(yaw: -14).At(-0.12, Middle * 0.95, 0) },
        { Joint.RightWing, TinyKing().Scale(1.35).Turn(roll: 90) },
    };

    /// <summary>
    /// Height of the button's centre. The disc reaches 0.4 from there, so its rim stays 0.01 above
    /// the floor. A button that is scaled needs this scaled too: Checkmate shrinks it by 0.95 and
    /// lifts it by 0.41 * 0.95 = 0.3895, which keeps it standing.
    /// </summary>
    private const double Middle = 0.41;

    /// <summary>
    /// The head lies in the centre of the disc, so Thinking can hang its whole button there without
    /// lifting it. The shoulder is 0.38 from the centre, just inside the rim, which lets the thread
    /// in Hello start within the disc. Recipes that need wings, a tail or a higher head take a
    /// changed copy by "with".
    /// </summary>
    private static Body Standing() => new() { Head = (0, Middle, 0), Shoulder = (0.37, 0.5, 0), RightHand = (0.25, 0.3, 0.28),
        LeftHand = (-0.25, 0.3, 0.28) };

    /// <summary>
    /// The disc is 0.12 thick, so its front lies at z = 0.06, and eyes, mouth and brows must sit
    /// there or a little before it to be seen. Both sides get a lighter rim, since Oops shows the
    /// back. Without a paint it takes coat, and without brows it adds Part.Nothing.
    /// </summary>
    private static Part Button(Part eyes, Part mouth, Part? brows = null, Paint? paint = null) => Part.Of(
        Disc(paint ?? coat, 0.4, 0.12), Hoop((paint ?? coat).Lighter(0.12), 0.362, 0.05).Turn(pitch: 90).At(0, 0, 0.045),
        Hoop((paint ?? coat).Lighter(0.12), 0.362, 0.05).Turn(pitch: 90).At(0, 0, -0.045), eyes, mouth, brows ?? Part.Nothing);

    /// <param name="look">How far it looks up and away.</param>
    private static Part Open(double look = 0) => Part.Of(
        Ball(hole, 0.058, 0.068, 0.014).At(0.115, 0.08, 0.06).Pair(), Ball(White.Glowing(0.6), 0.019).At(0.095 + look, 0.105 + look, 0.07),
        Ball(White.Glowing(0.6), 0.019).At(-0.135 + look, 0.105 + look, 0.07));

    /// <summary>
    /// A positive bend lifts the middle of the eye from 0.075 to 0.12, with the ends staying down.
    /// </summary>
    private static Part Glad() => Arc(0.045);

    /// <summary>
    /// A negative bend lets the middle sag from 0.075 to 0.04, as a closed lid does.
    /// </summary>
    private static Part Asleep() => Arc(-0.035);

    /// <summary>
    /// The sine is 0 at both ends and 1 halfway, so bend moves only the middle of the line. The
    /// right eye runs from x = 0.05 to 0.18, and Pair adds its mirror image on the left.
    /// </summary>
    private static Part Arc(double bend) => Curve(hole, 0.018, 0.018, 6,
        t => (0.115 + (t - 0.5) * 0.13, 0.075 + Math.Sin(t * Math.PI) * bend, 0.064)).Pair();

    /// <summary>The thread between the two lower holes, which hangs down by so much.</summary>
    private static Part Smile(double bend) => Part.Of(
        Ball(hole, 0.038, 0.042, 0.012).At(0.1, -0.09, 0.06).Pair(),
        Curve(Red, 0.021, 0.021, 8, t => ((t - 0.5) * 0.2, -0.09 - Math.Sin(t * Math.PI) * bend, 0.072)));

    /// <summary>
    /// The dark half disc takes 14 corners, and t stops at 13/14 because the outline closes by
    /// itself. The factor 14 / 13 stretches this to a full half turn, from (-0.14, -0.07) through
    /// the lowest part near -0.21 to (0.14, -0.07); it has to change together with the count. The
    /// red curve follows the same arc, and the rod closes it along the top.
    /// </summary>
    private static Part Grin() => Part.Of(
        Plate(hole, 0.012, 14,
            t => (-Math.Cos(t * 14 / 13 * Math.PI) * 0.14, -0.07 - Math.Sin(t * 14 / 13 * Math.PI) * 0.14)).At(0, 0, 0.062),
        Ball(Rose, 0.07, 0.045, 0.012).At(0, -0.165, 0.064),
        Curve(Red, 0.02, 0.02, 12, t => (-Math.Cos(t * Math.PI) * 0.14, -0.07 - Math.Sin(t * Math.PI) * 0.14, 0.07)),
        Rod(Red, (-0.14, -0.07, 0.07), (0.14, -0.07, 0.07), 0.02));

    /// <summary>
    /// The 25 radians make almost four waves across the mouth, at about four samples to a wave,
    /// which gives sharp teeth rather than a soft ripple. A higher frequency needs more samples, or
    /// the zigzag loses its shape.
    /// </summary>
    private static Part Chatter() => Part.Of(
        Ball(hole, 0.038, 0.042, 0.012).At(0.1, -0.1, 0.06).Pair(),
        Curve(Red, 0.02, 0.02, 16, t => ((t - 0.5) * 0.2, -0.1 + Math.Sin(t * 25) * 0.026, 0.072)));

    /// <summary>
    /// A ring turned to face the front, with a dark spot just behind it as the opening. Both sit at
    /// x = -0.03 and have to move together.
    /// </summary>
    private static Part Whistle() => Part.Of(Hoop(Red, 0.034, 0.019).Turn(pitch: 90).At(-0.03, -0.1, 0.068),
        Ball(hole, 0.03, 0.03, 0.01).At(-0.03, -0.1, 0.06));

    /// <summary>
    /// The slant is in degrees. Turn comes before At, so the brow tilts about its own middle and
    /// stays at its height; Pair then mirrors it, so that the two slope against each other.
    /// </summary>
    private static Part Brows(double slant) => Box(hole, 0.13, 0.034, 0.02, 0.012).Turn(roll: -slant).At(0.12, 0.19, 0.064).Pair();

    /// <summary>What one sees from behind: four holes and a cross of thread, no face at all.</summary>
    private static Part Back() => Part.Of(
        Ball(hole, 0.042, 0.046, 0.012).At(0.09, 0.09, 0.06).Pair(), Ball(hole, 0.042, 0.046, 0.012).At(0.09, -0.09, 0.06).Pair(),
        Rod(Red, (-0.09, -0.09, 0.07), (0.09, 0.09, 0.07), 0.02), Rod(Red, (-0.09, 0.09, 0.075), (0.09, -0.09, 0.075), 0.02));

    /// <summary>
    /// Centred on its origin, so it can hang straight on a hand. The holes are balls that reach
    /// 0.07 to both sides of a disc only 0.03 deep each way, so they show from the front and from
    /// behind.
    /// </summary>
    private static Part Small(Paint paint) => Part.Of(
        Disc(paint, 0.15, 0.06), Hoop(paint.Lighter(0.2), 0.135, 0.026).Turn(pitch: 90),
        Ball(hole, 0.02, 0.02, 0.07).At(0.035, 0.035, 0).Pair(), Ball(hole, 0.02, 0.02, 0.07).At(0.035, -0.035, 0).Pair());

    /// <summary>
    /// Pairs of radius and height, turned about the upright axis. The outline begins and ends at
    /// radius 0 and so closes itself. The widest place is at the origin, with one size below it and
    /// two above: a drop of 0.05 is 0.1 wide and 0.15 high.
    /// </summary>
    private static Part Drop(double size) => Turned(water, (0, -size), (size * 0.8, -size * 0.6), (size, 0), (size * 0.5, size),
        (0, size * 2));

    /// <summary>A cloud, and the two bubbles that lead to it from whoever is thinking.</summary>
    private static Part Thought() => Part.Of(
        Ball(cloud, 0.2, 0.13, 0.1), Ball(cloud, 0.11, 0.11, 0.09).At(0.15, -0.01, 0).Pair(),
        Ball(cloud, 0.12, 0.1, 0.09).At(0.06, 0.09, 0), Ball(cloud, 0.09, 0.08, 0.08).At(-0.09, 0.08, 0),
        Ball(cloud, 0.045).At(0.12, -0.2, 0), Ball(cloud, 0.032).At(0.09, -0.3, 0.02));

    /// <summary>
    /// Drifts away from its joint towards +x only, so the left side needs Mirror, as in Angry.
    /// </summary>
    private static Part Puff() => Part.Of(Ball(steam, 0.08).At(0.05, 0.02, 0), Ball(steam, 0.11, 0.1, 0.1).At(0.15, 0.09, 0),
        Ball(steam, 0.07).At(0.25, 0.06, 0), Ball(steam, 0.06).At(0.22, 0.18, 0));

    /// <summary>
    /// Lies at z = 0.09, before the face of the button, and is measured from the button's centre.
    /// Sleepy joins the two before it tilts them, or the blanket would not lean back with the disc.
    /// </summary>
    private static Part Blanket()
    {
        // Rows of stitches that follow the rim of the disc.
        var rows = Enumerable.Range(0, 6).Select(row =>
        {
            // Half the width of a circle at this height, by Pythagoras. Its radius is the root of
            // 0.185, about 0.43, a little more than the 0.4 of the disc, so the rows hang over the
            // rim. The first row, at -0.1, gets 0.418 to each side and the sixth, at -0.41, only
            // 0.13. A seventh would lie at -0.472, where the root is of a negative number and
            // gives NaN.
            double height = -0.1 - row * 0.062, half = Math.Sqrt(0.185 - height * height);
            // Even rows are red and odd ones lighter, which keeps neighbours apart. As t goes from
            // 0 to 1, x goes from -half to half.
            return Curve(row % 2 == 0 ? Red : Red.Lighter(0.3), 0.036, 0.036, 12,
                t => ((t - 0.5) * 2 * half, height + Math.Sin(t * 38) * 0.012, 0.09));
        });
        // The query is lazy, and the rows are made only here, as the spread walks through it once.
        return Part.Of([.. rows]);
    }

    /// <summary>
    /// The corners are written as one reads the letter Z, with x to the right. Seen from the front,
    /// +x is on the viewer's left, so x is negated; otherwise the letter would appear reversed. The
    /// corners span one unit, so size is both its width and its height.
    /// </summary>
    private static Part Letter(double size) => Plate(White, size * 0.3,
        [.. new (double X, double Y)[] { (-0.5, 0.5), (0.5, 0.5), (0.5, 0.28), (-0.12, -0.28), (0.5, -0.28), (0.5, -0.5), (-0.5, -0.5),
                (-0.5, -0.28), (0.12, 0.28), (-0.5, 0.28) }.Select(corner => (corner.X * -size, corner.Y * size))]);

    /// <summary>
    /// Stands on its origin and widens upwards. The red ball lies at z = 0.215 because the wall is
    /// about 0.218 wide at that height. Proud sinks the cap by 0.05 below a head at 0.84, to 0.79,
    /// so that it grips the top of the button at 0.81.
    /// </summary>
    private static Part BottleCap() => Part.Of(
        Folded(Gold, 13, 0.05, (0.2, 0), (0.21, 0.03), (0.23, 0.16)), Turned(Gold.Darker(0.25), (0.19, 0.155), (0.15, 0.163)),
        Ball(Red, 0.05, 0.05, 0.02).At(0, 0.08, 0.215));

    /// <summary>
    /// Stands on the floor around the button, whose lower edge in Tea lies near 0.18 and so below
    /// the surface at 0.34. The wall turns inwards at the lip and ends at 0.36, and the tea reaches
    /// 0.365, which leaves no gap between them. The blue hoops follow the wall from just outside:
    /// 0.396 where it is about 0.393 wide. Whoever changes the profile has to move them too.
    /// </summary>
    private static Part Teacup() => Part.Of(
        Turned(White.Shiny(0.7), (0.2, 0), (0.46, 0.035), (0.48, 0.05), (0.2, 0.03)),
        Turned(White.Shiny(0.7), (0.17, 0.03), (0.2, 0.05), (0.31, 0.14), (0.385, 0.3), (0.4, 0.41), (0.375, 0.41), (0.36, 0.34)),
        Turned(0x9A5A2A, (0.3, 0.34), (0.365, 0.345)),
        Hoop(Blue, 0.396, 0.014).At(0, 0.355, 0), Hoop(Blue, 0.305, 0.012).At(0, 0.13, 0),
        Curve(White.Shiny(0.7), 0.03, 0.024, 10, t => (0.36 + Math.Sin(t * Math.PI) * 0.17, 0.34 - t * 0.19, 0)));

    /// <summary>
    /// Stands on its origin. The crown of 0.055 fits the head, which is 0.054 wide at that height.
    /// Checkmate enlarges the king by 1.35 and lays it on its side; the foot is then 0.115 * 1.35 =
    /// 0.155 wide, which is the height of the wing there, so it touches the floor.
    /// </summary>
    private static Part TinyKing() => Part.Of(
        Turned(Ivory, (0.11, 0), (0.115, 0.02), (0.1, 0.05), (0.06, 0.1), (0.045, 0.2), (0.07, 0.24), (0.05, 0.26)),
        Ball(Ivory, 0.062).At(0, 0.3, 0), Helmets.Crown(Gold, 5, 0.055).At(0, 0.33, 0),
        Ball(hole, 0.01, 0.014, 0.006).At(0.022, 0.305, 0.058).Pair());
}
