/*
 * Builds the naga figurines, each a body with details hung on its joints. Murkle, Forkfin and
 * DuchessBrine start from Bodies.Naga, while SirEel and Tempestea lay out their own joints and
 * draw the coils by hand. Entries in braces are measured from their joint, and a joint may be
 * listed more than once, since each entry is a separate Add. Fin, EarFin, Scallop and Bolt each
 * serve two or more figurines, which scale, turn and then place them, so a change to one of these
 * shapes shows in several places.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// SirEel's single eye is four balls, each set further forward than the last. Their front surfaces
/// lie at 0.19, 0.202, 0.21 and 0.219, so every layer shows in the middle of the one behind it; a
/// smaller z would bury it.
/// </summary>
internal static class Nagas
{
    /// <summary>Coiled like a snail around a glowing jar that is larger than its head.</summary>
    public static Figurine Murkle() => new("Murkle", Bodies.Naga(Violet, Rose.Lighter(0.3)), FightingStyle.Conjure)
    {
        { Joint.Head, Faces.WideEyes(Leaf, apart: 0.07, height: 0.05),
            Turned(Oak, (0.07, 0), (0.08, 0.01), (0.085, 0.09), (0.075, 0.1), (0.03, 0.105)).Turn(pitch: -8).At(0, 0.11, -0.02) },
        { Joint.Body, JamJar().At(0, 0.32, 0.27) },
        { Joint.Body, Cone(Violet.Darker(), (0, 0.5, -0.08), (0, 0.6, -0.16), 0.045, 0.004),
            Cone(Violet.Darker(), (0, 0.38, -0.12), (0, 0.46, -0.21), 0.045, 0.004) },
    };

    /// <summary>He came for dinner, with his own fork.</summary>
    public static Figurine Forkfin() => new("Forkfin", Bodies.Naga(coral, Cream) with { RightHand = (0.29, 0.42, 0.18) },
        top: 1.2)
    {
        { Joint.Head, Faces.WideEyes(Night, apart: 0.075, height: 0.05), Fin().Turn(yaw: -90).At(0, 0.04, -0.06),
            EarFin(Orange).At(0.13, 0.02, -0.02).Pair() },
        { Joint.Body, Fin().Turn(roll: 90, yaw: 90).At(0, 0.42, -0.08), Bib() },
        { Joint.RightHand, Weapons.Fork().Scale(1.9).At(0, 0.12, 0) },
    };

    /// <summary>A knight who is never quite discharged.</summary>
    public static Figurine SirEel() => new("SirEel",
        new Body { Head = (0, 0.78, 0.06), HeadSize = 0.95, Shoulder = (0.13, 0.5, 0.01), RightHand = (0.3, 0.42, 0.14),
            LeftHand = (-0.29, 0.42, 0.16) }
        .With(Joint.Body,
            Tail(eelBlue, 0.02, 0.12, (-0.3, 0.14, -0.04), (-0.22, 0.06, -0.15), (-0.02, 0.07, -0.16), (0.18, 0.09, -0.06),
                (0.22, 0.19, 0.02), (0.1, 0.3, 0.02), (-0.03, 0.4, 0), (-0.04, 0.52, 0)),
            Tail(eelBlue, 0.12, 0.1, (-0.04, 0.5, 0), (-0.02, 0.62, 0), (0, 0.74, 0.04)),
            Turned(Tin, (0.125, 0.36), (0.155, 0.42), (0.16, 0.5), (0.11, 0.58)).At(-0.02, 0, 0),
            Hoop(Gold.Trim, 0.15, 0.016).At(-0.02, 0.4, 0), Ball(Tin, 0.065, 0.055, 0.065).At(0.16, 0.52, 0).Pair())
        .With(Joint.Head, Ball(eelBlue, 0.145, 0.135, 0.16).At(0, 0.78, 0.06),
            Ball(eelBlue.Lighter(0.35), 0.11, 0.06, 0.13).At(0, 0.71, 0.12))
        .WithArms(eelBlue, eelBlue, shoulder: 0.045, wrist: 0.04, palm: 0.05))
    {
        { Joint.Head, Ball(White.Shiny(0.6), 0.095, 0.1, 0.05).At(0, 0.04, 0.14),
            Ball(Yellow.Shiny(0.6), 0.056, 0.062, 0.02).At(0, 0.035, 0.182), Ball(Coal.Shiny(0.9), 0.03, 0.04, 0.012).At(0, 0.035, 0.198),
            Ball(White.Glowing(0.6), 0.012).At(-0.018, 0.06, 0.207) },
        { Joint.Head, Turned(Tin, (0.165, 0.07), (0.17, 0.09), (0.145, 0.155), (0.08, 0.2), (0, 0.215)).Turn(pitch: -12).At(0, 0.03, -0.01),
            Fin().Scale(0.7).Turn(yaw: -90).In(Yellow).At(0, 0.13, -0.02) },
        { Joint.LeftHand, Scallop(Orange.Lighter(0.35), 0.46).Turn(roll: -4).At(0, -0.22, 0.08) },
        { Joint.RightHand, Bolt().Scale(1.1).Turn(roll: 14).At(0.02, 0.12, 0.02).Proud() },
        { Joint.Aside, Bolt().Scale(0.5).Turn(roll: 40).At(0.33, 0.86, 0), Bolt().Scale(0.45).Turn(roll: -30).At(-0.28, 0.82, 0),
            Bolt().Scale(0.4).Turn(roll: 70).At(0.38, 0.18, 0.05) },
    };

    /// <summary>Her hair was done at high tide. The ship is real, the crew has not noticed.</summary>
    public static Figurine DuchessBrine() => new("DuchessBrine", Bodies.Naga(seaGreen, Cream)
        with { RightHand = (0.31, 0.44, 0.18) }, FightingStyle.Conjure, top: 1.45)
    {
        { Joint.Head, Faces.Eyes(apart: 0.07, height: 0.04),
            Part.Of(Cone(Coal, (0.085, 0.065, 0.135), (0.125, 0.09, 0.12), 0.01, 0.004),
                Ball(Rose, 0.03, 0.02, 0.012).At(0.1, -0.02, 0.122)).Pair(), Ball(Red, 0.032, 0.018, 0.014).At(0, -0.06, 0.168),
            Ball(Coal, 0.011).At(0.06, -0.05, 0.16) },
        { Joint.Head, Foam(), Ship().At(0, 0.42, 0) },
        { Joint.Body, Ball(White.Shiny(0.9), 0.027).At(0, 0, 0.105).Ring(11).Turn(pitch: 16).At(0, 0.52, 0.035),
            Ball(White.Shiny(0.9), 0.038).At(0, 0.44, 0.145) },
        { Joint.RightHand, Scallop(Rose, 0.38).Turn(roll: 14).At(0, 0.02, 0.02).Proud() },
    };

    /// <summary>A storm in a teacup. She asks not to be stirred.</summary>
    public static Figurine Tempestea() => new("Tempestea",
        new Body { Head = (0, 0.72, 0.06), HeadSize = 0.85, Shoulder = (0.1, 0.5, 0), RightHand = (0.24, 0.42, 0.14),
            LeftHand = (-0.24, 0.42, 0.14) }
        .With(Joint.Body, Teacup(), Tail(eelBlue, 0.1, 0.08, (-0.04, 0.28, -0.06), (-0.05, 0.44, -0.07), (0, 0.58, -0.02), (0, 0.7, 0.04)),
            Tail(White, 0.06, 0.05, (-0.035, 0.36, 0.0), (-0.03, 0.46, 0.01), (0.005, 0.57, 0.045)),
            Curve(eelBlue, 0.06, 0.02, 8, t => (0.08 + t * 0.15, 0.3 + Math.Sin(t * 3.6) * 0.12, -0.06 + t * 0.1)))
        .With(Joint.Head, Ball(eelBlue, 0.13, 0.12, 0.13).At(0, 0.72, 0.06), Ball(White, 0.09, 0.055, 0.09).At(0, 0.685, 0.135)),
        FightingStyle.Conjure, top: 1.45, launch: (0.1, 1.05, 0.1))
    {
        { Joint.Head, Faces.Eyes(apart: 0.07, size: 1.15, height: 0.04), EarFin(White).At(0.13, 0.02, -0.02).Pair(),
            Fin().Scale(0.75).Turn(yaw: -90).In(White).At(0, 0.05, -0.02) },
        { Joint.Aside, Cloud().At(0, 1.15, 0), Bolt().Scale(1.25).Turn(roll: -8).At(0.23, 0.92, 0.06).Proud() },
    };

    private static readonly Paint coral = new(0xF0654E, 0.15f);
    /// <summary>
    /// Used for the bodies of both SirEel and Tempestea, so they change together.
    /// </summary>
    private static readonly Paint eelBlue = new(0x2F74D0, 0.45f);
    private static readonly Paint seaGreen = new(0x3DB28C, 0.2f);

    /// <summary>
    /// The origin is the middle of the glass, which lets Murkle place the jar by its centre. The
    /// lid starts at 0.12, below the glass top at 0.13, to leave no gap. The label is flat on a
    /// round jar: its front at 0.168 only just clears the radius of 0.165.
    /// </summary>
    private static Part JamJar() => Part.Of(
        Turned(new Paint(0x7BE04A, 0.9f, 0.55f).Pride, (0.12, -0.13), (0.155, -0.11), (0.165, 0), (0.155, 0.09), (0.12, 0.13)),
        Turned(Brass.Trim, (0.125, 0.12), (0.135, 0.13), (0.135, 0.17), (0.12, 0.185), (0.05, 0.19)),
        Box(Cream, 0.13, 0.09, 0.02).At(0, 0, 0.158));

    /// <summary>A crest of spines that begins at the origin; z is along the back.</summary>
    private static Part Fin() => Plate(Orange, 0.03, (0.15, 0.02), (0.15, 0.17), (0.08, 0.16), (0.07, 0.25), (-0.01, 0.2), (-0.05, 0.26),
        (-0.09, 0.18), (-0.16, 0.19), (-0.17, 0.0), (0, -0.03));

    /// <summary>
    /// The root is the edge at x 0, so placing it at 0.13 sets it on the side of the head, and Pair
    /// adds the other ear.
    /// </summary>
    private static Part EarFin(Paint paint) => Plate(paint, 0.022, (0, -0.05), (0.12, -0.03), (0.1, 0.01), (0.17, 0.06), (0.1, 0.075),
        (0.11, 0.14), (0, 0.06)).Turn(yaw: 22);

    /// <summary>
    /// The red fish has the same pitch of -10 as the cloth and sits 0.022 further forward, so it
    /// lies on the bib without sinking in. Its cone widens from 0.008 to 0.03 to form the tail.
    /// </summary>
    private static Part Bib() => Part.Of(
        Plate(White, 0.025, (-0.11, 0.07), (-0.06, 0.09), (0.06, 0.09), (0.11, 0.07), (0.125, -0.06), (0.07, -0.13), (-0.07, -0.13),
            (-0.125, -0.06)).Turn(pitch: -10).At(0, 0.43, 0.15), Hoop(White, 0.095, 0.014).Turn(pitch: 14).At(0, 0.52, 0.035),
        Part.Of(Ball(Red, 0.05, 0.028, 0.01),
            Cone(Red, (0.035, 0, 0), (0.085, 0, 0), 0.008, 0.03).Scale(1, 1, 0.3)).Turn(pitch: -10).At(-0.015, 0.4, 0.172));

    /// <summary>Half a shell, open like a fan; its hinge is the origin.</summary>
    private static Part Scallop(Paint paint, double height)
    {
        // Rib 3 points straight up and the others fan out by 0.29 radians each, up to 0.87, about
        // 50 degrees, on either side.
        static Spot Rib(int i, double reach) => (Math.Sin((i - 3) * 0.29) * reach, Math.Cos((i - 3) * 0.29) * reach, 0);
        // The ribs leave no gaps at the rim: neighbours end 0.9 * 0.29 = 0.26 apart, and each is
        // 0.31 wide there. Scaling z to 0.4 turns the round cones into a shallow shell.
        var ribs = Enumerable.Range(0, 7)
            .Select(i => Cone(i % 2 == 0 ? paint : paint.Lighter(0.25), Rib(i, 0.12), Rib(i, 0.9), 0.05, 0.155).Scale(1, 1, 0.4));
        // Everything is drawn for a height of about 1 and scaled last, so the proportions hold for
        // SirEel's shield of 0.46 and for the Duchess's shell of 0.38.
        return Part.Of([.. ribs, Ball(paint.Darker(0.15), 0.26, 0.11, 0.09).At(0, 0.08, 0)]).Scale(height);
    }

    /// <summary>
    /// Drawn around its own middle, from -0.17 to 0.16, so that it can be scaled and turned before
    /// it is placed without drifting away.
    /// </summary>
    private static Part Bolt() => Plate(Yellow.Glowing(0.6), 0.03, (0.02, 0.16), (-0.06, -0.01), (0, -0.01), (-0.04, -0.17), (0.07, 0.035),
        (0.012, 0.035), (0.08, 0.16));

    private static Part Foam()
    {
        // The starting angle comes from the height, so the tiers do not line up: 0.13 starts at 65
        // degrees, 0.24 at 120 and 0.34 at 170. Moving a tier up or down therefore also turns it.
        static Part Round(int count, double radius, double height, double size) =>
            Ball(White, size).At(0, height, radius).Ring(count, fromDegrees: height * 500);

        // Rings of seven, six and four draw in from 0.12 to 0.05 as they rise. The top is at 0.34
        // + 0.075 = 0.415, and the ship's keel at 0.42 - 0.03 = 0.39, so the hull sits in the
        // foam. Change the heights here and the ship must move too.
        return Part.Of(Round(7, 0.12, 0.13, 0.085).At(0, 0, -0.03), Round(6, 0.085, 0.24, 0.085).At(0, 0, -0.02),
            Round(4, 0.05, 0.34, 0.075), Ball(White, 0.055).At(0.155, 0.0, -0.03).Pair(),
            Ball(White, 0.045).At(0.165, -0.09, -0.02).Pair());
    }

    /// <summary>
    /// The mast starts at 0.03, inside the hull, and the flag has its straight edge at x 0, on the
    /// mast. The sail is pushed forward by 0.015 so that the mast stays behind it.
    /// </summary>
    private static Part Ship() => Part.Of(
        Plate(Walnut, 0.08, (-0.12, 0.05), (0.14, 0.06), (0.08, -0.03), (-0.08, -0.03)), Rod(Oak, (0, 0.03, 0), (0, 0.24, 0), 0.01),
        Plate(Cream, 0.014, (-0.075, 0.08), (0.08, 0.08), (0.06, 0.21), (-0.055, 0.21)).At(0, 0, 0.015),
        Plate(Red, 0.012, (0, 0.22), (-0.08, 0.245), (0, 0.27)));

    private static Part Teacup()
    {
        // Around the cup, which is wider where the wave is higher.
        static Spot Wave(double t)
        {
            // One turn around the cup holds eight waves. At t = 1/32 the sine is 1, the first
            // crest, with radius 0.305 and height 0.235; a trough has 0.265 and 0.165. Both ends
            // of the curve meet, because t = 0 and t = 1 give the same point.
            var (angle, wave) = (t * Math.Tau, Math.Sin(t * Math.Tau * 8));
            return (Math.Sin(angle) * (0.285 + 0.02 * wave), 0.2 + 0.035 * wave, Math.Cos(angle) * (0.285 + 0.02 * wave));
        }

        var china = White.Shiny(0.9);
        // The saucer comes first, then the cup, whose lip folds inwards to radius 0.285 at height
        // 0.3, where the tea meets it. The painted wave takes 40 steps, five for each of its eight
        // waves; far fewer would flatten it. Both ends of the handle are set at the wall of the
        // cup, so new cup radii need new handle points.
        return Part.Of(
            Turned(china, (0.16, 0), (0.31, 0.02), (0.33, 0.045), (0.15, 0.03)),
            Turned(china, (0.12, 0.03), (0.2, 0.06), (0.275, 0.16), (0.31, 0.32), (0.3, 0.335), (0.285, 0.3)),
            Turned(Sky.Shiny(0.9), (0.29, 0.29), (0.285, 0.305)),
            Hoop(Blue.Trim, 0.308, 0.014).At(0, 0.325, 0),
            Curve(Blue, 0.014, 0.014, 40, Wave),
            Tail(china, 0.03, 0.026, (-0.29, 0.27, 0), (-0.41, 0.28, 0), (-0.43, 0.18, 0), (-0.34, 0.1, 0), (-0.24, 0.11, 0)));
    }

    /// <summary>
    /// The balls overlap, so they read as one mass: the middle one reaches 0.15 and its neighbour
    /// at 0.17 has a half-width of 0.12. Tempestea hangs the cloud at 1.15, and the top of her
    /// bolt, at about 0.92 + 0.2 = 1.12, is hidden in it.
    /// </summary>
    private static Part Cloud()
    {
        var grey = new Paint(0x555D7C);
        return Part.Of(
            Ball(grey, 0.15, 0.12, 0.14), Ball(grey.Lighter(0.1), 0.12, 0.09, 0.11).At(0.17, -0.02, 0.02),
            Ball(grey, 0.11, 0.08, 0.1).At(-0.17, -0.03, 0.01), Ball(grey.Lighter(0.1), 0.09).At(0.08, 0.09, 0),
            Ball(grey.Lighter(0.15), 0.08).At(-0.09, 0.07, 0.03), Ball(grey, 0.07, 0.05, 0.07).At(0.28, -0.04, 0));
    }
}
