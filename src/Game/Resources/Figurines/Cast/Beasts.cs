/*
 * Builds the beast figurines, new ones at each call: a public method picks a body, poses it, and
 * lists further parts under the joint that carries them. Parts listed under the head, a hand or
 * the tail count from that joint, as Body.Frame places them, while Joint.Body and Joint.Aside fall
 * through to the figurine's own origin. The private methods shape larger pieces around zero, so
 * the caller's last Turn and At decide where they end up. Nothing is kept between calls but one
 * paint.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Solids given to Body.With count from the pedestal, not from the joint, so ProfHoot, Velvetoe and
/// Tuckshell repeat the spot of Head in the ball that forms it; change both together. Order matters
/// for Potlid too: his hand is posed before Sized(0.92), so -0.27 becomes about -0.248.
/// </summary>
internal static class Beasts
{
    /// <summary>A squat badger who went to war with half the kitchen.</summary>
    public static Figurine Potlid() => new(
        "Potlid", (Bodies.Beast(0x85828F, Coal, width: 1.2, face: White) with { LeftHand = (-0.27, 0.33, 0.22) }).Sized(0.92))
    {
        { Joint.Head, Faces.Snout(White), Stripe().Pair() },
        { Joint.Head, Faces.WideEyes(Walnut, apart: 0.06, size: 0.72, height: 0.028).At(0, 0, 0.032) },
        { Joint.Head, Ball(Coal, 0.045, 0.05, 0.025).At(0.16, 0.045, 0).Pair(), Saucepan() },
        { Joint.LeftHand, Weapons.RoundShield(0.215, Copper).At(0, 0, 0.03), Ball(Oak, 0.05).At(0, 0, 0.16) },
        { Joint.RightHand, Weapons.Ladle(0.34, Tin).Turn(roll: 16, pitch: 10) },
    };

    /// <summary>A round bear who put his paw into the honey pot and is not sorry; three bees are.</summary>
    public static Figurine Bumblepaw() => new(
        "Bumblepaw", Bodies.Beast(0x8E5B35, 0xD2A06A, width: 1.28) with { LeftHand = (-0.3, 0.36, 0.22), RightHand = (0.36, 0.5, 0.12) })
    {
        { Joint.Head, Faces.Snout(0xD2A06A, 0.08), Faces.Eyes(apart: 0.065), Faces.RoundEars(0x8E5B35, 0xD2A06A).Scale(1.15) },
        { Joint.Head, Daisy().At(0, 0, 0.14).Ring(7).Turn(pitch: -10).At(0, 0.075, 0) },
        { Joint.LeftHand, HoneyPot().Turn(roll: -8, pitch: 8).At(0, -0.06, 0) },
        { Joint.Aside, Bee().Turn(yaw: -70).At(0.42, 0.86, 0.12), Bee().Turn(yaw: 60).At(-0.36, 0.95, 0.1) },
        { Joint.Aside, Bee().Turn(yaw: 170).At(0.1, 1.02, -0.28) },
    };

    /// <summary>A fox of good manners; the bouquet comes back when it is thrown.</summary>
    public static Figurine Foxglove() => new(
        "Foxglove", Bodies.Beast(0xE57A30, White, width: 0.85) with { RightHand = (0.3, 0.42, 0.14) }, FightingStyle.Shoot)
    {
        { Joint.Body, Turned(Violet, (0.222, 0.17), (0.218, 0.25), (0.2, 0.35), (0.163, 0.45), (0.11, 0.54)) },
        { Joint.Body, Ball(White, 0.055, 0.16, 0.05).At(0, 0.42, 0.145), Ball(Gold.Trim, 0.018).At(0.075, 0.3, 0.2) },
        { Joint.Body, Ball(Gold.Trim, 0.018).At(0.07, 0.385, 0.178) },
        { Joint.Head, Cone(0xE57A30, (0, -0.03, 0.1), (0, -0.045, 0.29), 0.085, 0.022), Ball(Coal.Shiny(0.8), 0.026).At(0, -0.035, 0.3) },
        { Joint.Head, Cone(White, (0.08, -0.05, 0.09), (0.19, -0.075, 0.03), 0.06, 0.006).Pair() },
        { Joint.Head, Faces.Eyes(apart: 0.072, height: 0.03), Faces.PointedEars(0xE57A30, Coal).Scale(1.2) },
        { Joint.Tail, Tail(0xE57A30, 0.045, 0.115, (0, 0, 0), (-0.12, -0.01, -0.12), (-0.25, 0.1, -0.16), (-0.3, 0.26, -0.14)) },
        { Joint.Tail, Tail(White, 0.115, 0.01, (-0.298, 0.25, -0.14), (-0.3, 0.33, -0.13), (-0.25, 0.45, -0.1)) },
        { Joint.RightHand, Bouquet() },
    };

    /// <summary>A round owl on a pile of books, who has read them all and will say so.</summary>
    public static Figurine ProfHoot() => new(
        "ProfHoot",
        new Body
        {
            Head = (0, 0.68, 0.03), HeadSize = 1.2, Shoulder = (0.22, 0.5, 0),
            RightHand = (0.34, 0.42, 0.14), LeftHand = (-0.29, 0.26, 0.08),
        }
        .With(Joint.Body, Ball(Walnut, 0.25, 0.27, 0.23).At(0, 0.4, 0), Ball(Cream, 0.18, 0.21, 0.1).At(0, 0.38, 0.155),
            Ball(Orange, 0.06, 0.03, 0.08).At(0.085, 0.16, 0.16).Pair())
        .With(Joint.Head, Ball(Walnut, 0.215, 0.18, 0.19).At(0, 0.68, 0.03))
        .WithArms(Walnut.Darker(0.15), Walnut.Darker(0.15), shoulder: 0.08, wrist: 0.05, palm: 0.05), FightingStyle.Conjure)
    {
        { Joint.Body, Book(Red).Turn(yaw: 14), Book(Blue).Turn(yaw: -12).At(0, 0.075, 0) },
        { Joint.Head, Ball(Cream, 0.075, 0.08, 0.03).At(0.07, 0.0, 0.135).Pair() },
        { Joint.Head, Faces.WideEyes(Yellow, apart: 0.07, size: 1.1, height: 0.005).At(0, 0, 0.018) },
        { Joint.Head, Faces.Glasses(Gold.Trim, apart: 0.078, size: 1.45, height: 0.005).At(0, 0, 0.01) },
        { Joint.Head, Cone(Orange, (0, -0.045, 0.16), (0, -0.1, 0.2), 0.032, 0.005) },
        { Joint.Head, Cone(Walnut, (0.11, 0.09, 0.03), (0.19, 0.2, 0.04), 0.05, 0.006).Pair(), MortarBoard() },
        { Joint.RightHand, Cone(Oak, (0, -0.1, 0), (0.1, 0.5, 0.1), 0.02, 0.012), Ball(White.Pride, 0.032).At(0.1, 0.51, 0.1) },
    };

    /// <summary>A cat who was never here. The sack is full of something golden.</summary>
    public static Figurine Velvetoe() => new(
        "Velvetoe",
        new Body { Head = (0, 0.76, 0.08), HeadSize = 1.02, Shoulder = (0.12, 0.55, 0.02), RightHand = (0.25, 0.42, 0.2),
            LeftHand = (-0.17, 0.62, 0.03), Tail = (0.02, 0.24, -0.13) }
        .With(Joint.Body, Cone(Coal, (0.09, 0.02, 0.06), (0.07, 0.24, -0.02), 0.035, 0.06).Pair(),
            Ball(Coal, 0.045, 0.03, 0.065).At(0.09, 0.025, 0.085).Pair(),
            Turned(White, (0.1, 0.2), (0.135, 0.26), (0.13, 0.38), (0.125, 0.5), (0.09, 0.59), (0.05, 0.62)))
        .With(Joint.Head, Ball(Coal, 0.165, 0.15, 0.155).At(0, 0.76, 0.08))
        .WithArms(Coal, Coal, shoulder: 0.045, wrist: 0.042, palm: 0.055))
    {
        { Joint.Body, Hoop(Red, 0.123, 0.02).At(0, 0.28, 0), Hoop(Red, 0.12, 0.02).At(0, 0.37, 0), Hoop(Red, 0.115, 0.02).At(0, 0.46, 0) },
        { Joint.Body, Hoop(Red, 0.1, 0.02).At(0, 0.55, 0) },
        { Joint.Head, Turned(White, (0.155, -0.032), (0.17, -0.02), (0.17, 0.045), (0.155, 0.06)) },
        { Joint.Head, Faces.Eyes(apart: 0.062, height: 0.015).At(0, 0, 0.022), Faces.PointedEars(Coal, Rose) },
        { Joint.Head, Ball(Rose, 0.016, 0.012, 0.012).At(0, -0.035, 0.158) },
        {
            // The first point is zero, which is also the pivot of Joint.Tail, so the tail can turn
            // without leaving the back. With the root at 0.24 the curve dips to 0.17 and rises to
            // 0.77, level with the head, and by then it is far enough to the side to pass it.
            Joint.Tail,
            Tail(Coal, 0.034, 0.03, (0, 0, 0), (0.13, -0.07, -0.06), (0.27, -0.03, -0.08), (0.32, 0.1, -0.08), (0.29, 0.24, -0.08),
                (0.21, 0.35, -0.08), (0.22, 0.47, -0.08), (0.32, 0.53, -0.08), (0.42, 0.47, -0.08), (0.42, 0.38, -0.08))
        },
        { Joint.LeftHand, Sack() },
    };

    /// <summary>An upright tortoise: a steel cross on the shell, a visor over the eyes, and no legs to be seen.</summary>
    public static Figurine Tuckshell() => new(
        "Tuckshell",
        new Body { Head = (0, 0.68, 0.1), Shoulder = (0.2, 0.4, 0.08), RightHand = (0.3, 0.3, 0.18), LeftHand = (-0.3, 0.3, 0.18) }
        .With(Joint.Body, Turned(Cream, (0.16, 0), (0.21, 0.05), (0.22, 0.2), (0.17, 0.42), (0.1, 0.52)).At(0, 0, 0.05),
            Tail(Olive.Lighter(), 0.085, 0.08, (0, 0.42, 0.02), (0, 0.56, 0.07), (0, 0.66, 0.09)))
        .With(Joint.Head, Ball(Olive.Lighter(), 0.155, 0.145, 0.16).At(0, 0.68, 0.1))
        .WithArms(Olive.Lighter(), Olive.Lighter(), shoulder: 0.06, wrist: 0.055, palm: 0.065), FightingStyle.Ram)
    {
        { Joint.Body, Shell().At(0, 0.3, -0.06) },
        { Joint.Head, Helmets.Visor(Tin), Ball(Olive.Lighter(0.35), 0.09, 0.05, 0.06).At(0, -0.07, 0.12) },
    };

    /// <summary>
    /// The shell is centred on zero with its dome towards negative z, the figurine's back;
    /// Tuckshell moves it to the height of the body.
    /// </summary>
    private static Part Shell()
    {
        // The pitch lifts the bump off the z axis by 0.24 * sin 42°, about 0.16. Without it the
        // six rolls below would turn the bump on the spot instead of spreading it in a ring.
        var bump = Ball(Moss.Lighter(0.18), 0.085, 0.085, 0.03).At(0, 0, -0.24).Turn(pitch: 42);
        // The dome is turned upright and then tipped back by 90 degrees, so the later stretch of
        // 1.08 makes it taller, not deeper. Both steel bands are half circles that reach z =
        // -0.255 at t = 0.5, just outside the dome's 0.25; a deeper dome would swallow them.
        return Part.Of(
            Turned(Moss, (0.32, -0.02), (0.33, 0.01), (0.3, 0.1), (0.2, 0.2), (0, 0.25)).Turn(pitch: -90).Scale(1, 1.08, 1),
            Hoop(Straw, 0.325, 0.035).Turn(pitch: 90).Scale(1, 1.08, 1),
            Part.Of([.. Enumerable.Range(0, 6).Select(i => bump.Turn(roll: 30 + i * 60))]),
            Curve(Tin.Trim, 0.03, 0.03, 8, t => (0, Math.Cos(t * Math.PI) * 0.345, -0.02 - Math.Sin(t * Math.PI) * 0.235)),
            Curve(Tin.Trim, 0.03, 0.03, 8, t => (Math.Cos(t * Math.PI) * 0.32, 0.02, -0.02 - Math.Sin(t * Math.PI) * 0.235)));
    }

    /// <summary>
    /// One stripe over the right half of the head, which Potlid doubles with Pair(). The angle runs
    /// from -0.15 to 2.25 radians: it starts low on the face at z = 0.13, crosses the crown at y =
    /// 0.125 and ends behind at z = -0.08.
    /// </summary>
    private static Part Stripe() =>
        Curve(Coal, 0.026, 0.05, 6, t => (0.05 + t * 0.03, Math.Sin(t * 2.4 - 0.15) * 0.125, Math.Cos(t * 2.4 - 0.15) * 0.135));

    /// <summary>
    /// The pan is upside down, with its rim at 0.09 and its bottom at 0.245 above the middle of the
    /// head. Turning comes last, so the handle tilts with it.
    /// </summary>
    private static Part Saucepan() => Part.Of(
        Turned(Iron, (0.16, 0.09), (0.165, 0.22), (0.15, 0.24), (0.05, 0.245)), Hoop(Iron.Trim, 0.16, 0.014).At(0, 0.1, 0),
        Cone(Coal, (-0.16, 0.18, 0), (-0.42, 0.23, 0), 0.022, 0.032)).Turn(roll: 5, pitch: -8);

    /// <summary>
    /// The flower is made lying flat and then tipped by 66 degrees to look forward. Bumblepaw moves
    /// it out along z before Ring(7), so the seven copies look outwards from the wreath.
    /// </summary>
    private static Part Daisy() => Part.Of(
        Folded(White, 5, 0.22, (0.055, 0), (0.045, 0.014)), Ball(Yellow, 0.022, 0.014, 0.022).At(0, 0.014, 0)).Turn(pitch: 66);

    /// <summary>
    /// Shared by the filling and both drips, so that they look like one mass.
    /// </summary>
    private static readonly Paint honey = new Paint(0xD9780C, 0.8f).Pride;

    /// <summary>
    /// The honey swells to 0.16, wider than the lip of 0.14, and so hides it. The drips lean
    /// outwards as they fall: the longer one ends about 0.174 from the axis, where the pot measures
    /// 0.163.
    /// </summary>
    private static Part HoneyPot() => Part.Of(
        Turned(Brick.Lighter(0.12), (0.1, -0.14), (0.16, -0.07), (0.165, 0.02), (0.125, 0.1), (0.14, 0.13)),
        Turned(honey, (0.148, 0.1), (0.16, 0.12), (0.15, 0.15), (0.08, 0.16)),
        Cone(honey, (0.05, 0.12, 0.145), (0.055, -0.02, 0.165), 0.035, 0.03),
        Cone(honey, (-0.06, 0.12, 0.14), (-0.065, 0.04, 0.155), 0.03, 0.026));

    /// <summary>
    /// The bee flies towards positive z, head first, so a caller's yaw is its heading.
    /// </summary>
    private static Part Bee() => Part.Of(
        Ball(Yellow, 0.04, 0.04, 0.055), Hoop(Coal, 0.034, 0.012).Turn(pitch: 90), Ball(Coal, 0.026).At(0, 0.005, 0.05),
        Ball(White, 0.03, 0.008, 0.022).Turn(roll: -35).At(0.035, 0.045, 0).Pair());

    private static Part Bouquet()
    {
        // An arc from the hand up and outwards, with bells on both sides of it.
        static Spot Stem(double t) => (0.3 - Math.Cos(t * 1.9) * 0.3, Math.Sin(t * 1.9) * 0.42 - 0.03, 0);
        // Dividing by 8.5 keeps the bells between 0.12 and 0.94 of the stem, clear of the hand and
        // the tip. They shrink from 1.28 to 0.79 on the way, and odd and even ones lean to
        // opposite sides. A bell is scaled and turned before At, or it would swing around the hand
        // instead of its place on the stem.
        var bells = Enumerable.Range(1, 8).Select(i =>
            Turned(i % 2 == 0 ? 0xC65BB8 : 0x9A62D8, (0.075, 0), (0.05, 0.04), (0.045, 0.09), (0, 0.12))
                .Scale(1.35 - i * 0.07).Turn(roll: i * 13 + (i % 2 == 0 ? 70 : -70), pitch: 25).At(Stem(i / 8.5)));
        return Part.Of([.. bells, Curve(Leaf, 0.028, 0.014, 8, Stem)]).Proud();
    }

    /// <summary>
    /// The pages reach 0.005 past the cover at the front and on the right, and stay inside it on
    /// the other two sides, which read as bound. The lift of 0.036 is half the thickness, so a book
    /// stands on zero; ProfHoot's second one, at 0.075, just clears the 0.072 of the first.
    /// </summary>
    private static Part Book(Paint cover) => Part.Of(
        Box(cover, 0.46, 0.072, 0.36), Box(Cream, 0.44, 0.045, 0.362).At(0.015, 0, 0.004)).At(0, 0.036, 0);

    /// <summary>
    /// The yaw of 45 degrees points a corner forward. The cord lies on the board until x = -0.2 and
    /// drops at -0.22, just past the edge, so it does not cut through.
    /// </summary>
    private static Part MortarBoard() => Part.Of(
        Turned(Coal, (0.15, 0.08), (0.15, 0.16), (0.05, 0.17)), Box(Coal, 0.36, 0.024, 0.36, 0.01).Turn(yaw: 45).At(0, 0.175, 0),
        Ball(Gold.Trim, 0.02).At(0, 0.192, 0),
        Hose(Gold.Trim, 0.009, (0, 0.192, 0), (-0.2, 0.19, 0.03), (-0.22, 0.08, 0.04)),
        Cone(Gold.Trim, (-0.22, 0.09, 0.04), (-0.222, 0.0, 0.042), 0.014, 0.03)).Turn(roll: -5, pitch: -6);

    /// <summary>
    /// Counted from the left hand at the shoulder, the sack hangs 0.25 behind it, against the back.
    /// Its top is at -0.14 + 0.2 = 0.06, the height of both gold pieces, so they stick out halfway.
    /// </summary>
    private static Part Sack() => Part.Of(
        Ball(0xB79A6C, 0.19, 0.2, 0.17).At(-0.02, -0.14, -0.25), Cone(0xB79A6C, (-0.02, 0, -0.2), (0, 0.02, -0.02), 0.08, 0.03),
        Hoop(Leather, 0.045, 0.014).Turn(pitch: 90).At(0, 0.02, -0.06),
        Ball(Gold.Glowing(0.5).Pride, 0.06).At(0.05, 0.06, -0.27),
        Turned(Gold.Glowing(0.4).Pride, (0.06, -0.01), (0.06, 0.01)).Turn(pitch: 60, yaw: 20).At(-0.07, 0.06, -0.27));
}
