/*
 * Builds the troll figurines. Three of them adapt Bodies.Troll; MissToll gets a Body made here and
 * therefore adds the troll head herself. Where Moved or Sized is used, it runs before the with
 * expression, so the hand positions written there are final and are not shifted along with the
 * body. Simmer stands 0.17 further back in this way, to make room for her cauldron.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Things for a hand have their origin in the fist, while coats and the cauldron use heights above
/// the ground. Stiltabel is raised by 0.68, so her coat begins at 0.76, but her mask stays centred
/// on the head joint.
/// </summary>
internal static class Trolls
{
    /// <summary>Bent like a hairpin, with a slingshot taller than himself.</summary>
    public static Figurine Twangle() => new("Twangle", Bodies.Troll(Leather), FightingStyle.Shoot)
    {
        { Joint.Head, Faces.Eyes(apart: 0.05, height: 0.035), Tuft(Orange) },
        { Joint.RightHand, Slingshot().At(0, -0.12, 0) },
    };

    /// <summary>The soup is purple, and it is ready when it says so.</summary>
    public static Figurine Simmer() => new("Simmer", Bodies.Troll(White).Moved((0, 0, -0.17))
        with { RightHand = (0.32, 0.6, 0.14), LeftHand = (-0.235, 0.4, 0.08) }, FightingStyle.Conjure, top: 1.3)
    {
        { Joint.Body, Cauldron().At(0, 0, 0.15) },
        { Joint.Head, Faces.Eyes(apart: 0.05, height: 0.035), Cone(Orange, (0.11, 0.04, -0.04), (0.19, 0.14, -0.09), 0.045, 0.006).Pair(),
            CooksHat() },
        { Joint.RightHand, Weapons.Ladle(0.3, Tin).Turn(roll: 12) },
    };

    /// <summary>The bridge goes where she goes, and nobody crosses it without a ticket.</summary>
    public static Figurine MissToll() => new("MissToll",
        new Body { Head = (0, 0.72, 0.05), HeadSize = 1.05, Shoulder = (0.2, 0.5, 0), RightHand = (0.35, 0.42, 0.12),
            LeftHand = (-0.25, 0.34, 0.24) }
        .With(Joint.Body, Uniform())
        .WithArms(Night.Lighter(0.1), trollBlue, shoulder: 0.075, wrist: 0.06, palm: 0.065))
    {
        { Joint.Head, Faces.TrollHead(trollBlue), Faces.Eyes(apart: 0.06, height: 0.015),
            Faces.Brows(Orange.Darker(), slant: 20, height: 0.058), Faces.Hair(Orange), Ball(Orange, 0.08).At(0, 0.01, -0.2),
            PeakedCap().Turn(pitch: -9).At(0, 0.035, -0.015) },
        { Joint.LeftHand, Bridge().Turn(yaw: -8).At(-0.02, 0.02, 0.09) },
        { Joint.RightHand, TicketPunch().Turn(roll: 14) },
    };

    /// <summary>She sees the whole board, and it had better behave.</summary>
    public static Figurine Stiltabel() => new("Stiltabel", Bodies.Troll(Leather).Sized(0.82).Moved((0, 0.68, -0.03))
        with { RightHand = (0.3, 1.12, 0.16) }, FightingStyle.Conjure, top: 1.68)
    {
        { Joint.Body, Part.Of(Rod(Walnut, (0.13, 0, 0), (0.1, 0.86, -0.02), 0.026), Box(Oak, 0.1, 0.035, 0.14).At(0.1, 0.66, 0.01),
                Hoop(Red, 0.034, 0.014).At(0.12, 0.3, 0)).Pair(), ReedCoat() },
        { Joint.Head, HeronMask() },
        { Joint.RightHand, BunchOfBells() },
    };

    /// <summary>
    /// MissToll's head and hands both use it and have to match.
    /// </summary>
    private static readonly Paint trollBlue = new(0x4F8FD0, 0.12f);

    /// <summary>Hair that stands up like a flame.</summary>
    private static Part Tuft(Paint hair) => Part.Of(
        Cone(hair, (0, 0.1, 0), (0, 0.33, -0.05), 0.07, 0.006),
        Cone(hair.Darker(0.1), (0.05, 0.1, 0), (0.11, 0.27, -0.02), 0.05, 0.006).Pair(),
        Cone(hair.Lighter(0.1), (0, 0.1, -0.06), (0, 0.25, -0.17), 0.06, 0.006));

    /// <summary>
    /// Each half of the band runs from a prong back to z = -0.16, where the two meet around the
    /// iron ball: the sling is drawn. Moving the ball means moving the last point of the band as
    /// well.
    /// </summary>
    private static Part Slingshot() => Part.Of(
        Rod(Oak, (0, -0.18, 0), (0, 0.4, 0), 0.03), Tail(Oak, 0.028, 0.024, (0, 0.36, 0), (0.1, 0.5, 0), (0.13, 0.72, 0)).Pair(),
        Tail(Red, 0.012, 0.012, (0.13, 0.69, 0), (0.05, 0.6, -0.13), (0, 0.58, -0.16)).Pair(), Ball(Iron, 0.045).At(0, 0.58, -0.15).Proud(),
        Hoop(Leather.Trim, 0.034, 0.014).At(0, 0.3, 0));

    /// <summary>
    /// Stands on three legs around its own axis, and the caller pushes it forward.
    /// </summary>
    private static Part Cauldron()
    {
        // The surface and the bubbles share this paint, so they read as one liquid.
        var soup = new Paint(0xA04CF0, 0.8f, 0.4f).Pride;
        // The soup ends at 0.35 inside a rim of radius 0.2. Two bubbles at 0.355 are half sunk in
        // it, while the third, at 0.42 with a radius of 0.03, has already left the surface.
        return Part.Of(
            Turned(Coal, (0.1, 0.04), (0.2, 0.09), (0.235, 0.2), (0.205, 0.31), (0.19, 0.335)),
            Hoop(Coal.Lighter(0.1), 0.2, 0.024).At(0, 0.345, 0), Turned(soup, (0.185, 0.33), (0.18, 0.35)),
            Ball(soup, 0.05, 0.035, 0.05).At(0.08, 0.355, 0.06), Ball(soup, 0.035, 0.03, 0.035).At(-0.06, 0.355, 0.09),
            Ball(soup, 0.03).At(0.01, 0.42, 0.05),
            Cone(Coal, (0, 0.08, 0.15), (0, 0.005, 0.19), 0.035, 0.026).Ring(3),
            Hoop(Brass.Trim, 0.045, 0.014).Turn(pitch: 90).At(0, 0.21, 0.25));
    }

    /// <summary>
    /// The puffed top begins at 0.23, a little under the band's upper edge at 0.24, so no slit
    /// opens between them. Its outline ends at radius 0, which closes the crown.
    /// </summary>
    private static Part CooksHat() => Part.Of(
        Turned(White, (0.155, 0.07), (0.165, 0.08), (0.16, 0.24)),
        Folded(White, 8, 0.08, (0.15, 0.23), (0.215, 0.3), (0.225, 0.37), (0.15, 0.44), (0, 0.46)));

    /// <summary>
    /// The buttons follow the chest. At height 0.43 the coat is about 0.211 wide from the axis, and
    /// (0.05, 0.205) lies at just that distance; the upper pair moves back to z = 0.18 because the
    /// coat narrows there. A new outline needs new button depths.
    /// </summary>
    private static Part Uniform() => Part.Of(
        Turned(Night, (0.25, 0), (0.27, 0.03), (0.245, 0.18), (0.19, 0.32), (0.215, 0.45), (0.16, 0.56), (0.07, 0.6)),
        Hoop(Leather, 0.195, 0.022).At(0, 0.32, 0), Box(Brass.Trim, 0.07, 0.06, 0.03).At(0, 0.32, 0.2),
        Turned(White, (0.07, 0.55), (0.15, 0.555), (0.14, 0.575), (0.07, 0.6)), Ball(Brass.Trim, 0.018).At(0.05, 0.43, 0.205).Pair(),
        Ball(Brass.Trim, 0.018).At(0.05, 0.51, 0.18).Pair(), Hoop(Red, 0.268, 0.013).At(0, 0.05, 0));

    /// <summary>
    /// The peak is drawn as an upright half circle of radius 0.15. A pitch of 90 would lay it level
    /// to the front, and the 18 degrees beyond that make it slope down over the eyes.
    /// </summary>
    private static Part PeakedCap() => Part.Of(
        Turned(Red, (0.168, 0.075), (0.172, 0.085), (0.168, 0.13)),
        Turned(Night, (0.165, 0.125), (0.215, 0.18), (0.2, 0.21), (0.08, 0.225)).Turn(pitch: 6),
        Plate(Coal.Shiny(0.9), 0.022, 10,
            t => (Math.Cos(t * Math.PI) * 0.15, Math.Sin(t * Math.PI) * 0.15)).Turn(pitch: 108).At(0, 0.085, 0.1),
        Ball(Gold.Trim, 0.034, 0.034, 0.016).At(0, 0.135, 0.168));

    /// <summary>
    /// Seen from the side, the bridge is one flat outline with the arch cut out of its lower edge;
    /// posts, keystone and moss are added to it.
    /// </summary>
    private static Part Bridge()
    {
        // The posts, the keystone and the arch's dark edge are shades of this one paint.
        var stone = new Paint(0xB4B2B8, 0.1f);
        // Runs from the left foot (-0.18, -0.21) over the top at (0, 0.02) to the right foot
        // (0.18, -0.21).
        static (double X, double Y) Arch(double t) => (-Math.Cos(t * Math.PI) * 0.18, Math.Sin(t * Math.PI) * 0.23 - 0.21);
        (double X, double Y)[] road = [(0.3, -0.21), (0.3, 0.08), (0.16, 0.15), (0, 0.175), (-0.16, 0.15), (-0.3, 0.08), (-0.3, -0.21)];
        // Deeper than the bridge, 0.2 against 0.16, so the post stands out on both faces.
        var post = Part.Of(Plate(stone.Lighter(0.35), 0.2, (0.22, 0.05), (0.31, 0.05), (0.31, 0.2), (0.22, 0.2)),
            Ball(stone, 0.04).At(0.265, 0.22, 0));
        // Follows the same Arch as the opening, at 0.078, right by the front face at 0.08. Scaling
        // z by -1 gives the edge at the back.
        var edge = Curve(stone.Darker(0.4), 0.02, 0.02, 8, t => (Arch(t).X, Arch(t).Y, 0.078));
        // The outline must be one loop: the road goes from the right foot over the top to the
        // left, and the arch then leads back from left to right. Run the other way, the arch would
        // make the outline cross itself. Eleven points divided by 10.0 include both feet, and the
        // decimal keeps the division from being a whole-number one.
        return Part.Of(
            Plate(stone, 0.16, [.. road, .. Enumerable.Range(0, 11).Select(i => Arch(i / 10.0))]), post.Pair(), edge, edge.Scale(1, 1, -1),
            Plate(stone.Lighter(0.35), 0.19, (-0.035, 0.0), (0.035, 0.0), (0.05, 0.11), (-0.05, 0.11)),
            Ball(Moss, 0.05, 0.025, 0.03).At(-0.17, 0.14, 0.075), Ball(Moss, 0.04, 0.03, 0.02).At(0.25, -0.12, 0.08)).Proud();
    }

    /// <summary>
    /// Handles and jaws meet at (0, 0.06), where the brass ball hides the joint. The ticket is
    /// lifted by 0.06 and starts at 0.26, right at the jaws' ends, with its notch in the upper
    /// edge.
    /// </summary>
    private static Part TicketPunch() => Part.Of(
        Cone(Red.Shiny(0.6), (-0.07, -0.13, 0), (0, 0.06, 0), 0.026, 0.022),
        Cone(Red.Shiny(0.6), (0.07, -0.13, 0), (0, 0.06, 0), 0.026, 0.022), Ball(Brass.Trim, 0.034, 0.034, 0.04).At(0, 0.07, 0),
        Cone(Tin, (0, 0.06, 0), (-0.055, 0.24, 0), 0.03, 0.036), Cone(Tin, (0, 0.06, 0), (0.055, 0.24, 0), 0.03, 0.036),
        Plate(Yellow, 0.02, (-0.07, 0.2), (0.07, 0.2), (0.07, 0.3), (0.03, 0.3), (0, 0.27), (-0.03, 0.3),
            (-0.07, 0.3)).At(0, 0.06, 0)).Proud();

    /// <summary>
    /// Three tiers, each starting below the top of the last: 0.93 is under 1.05, and 1.08 under
    /// 1.16. This overlap keeps the body from showing between them.
    /// </summary>
    private static Part ReedCoat() => Part.Of(
        Folded(Moss, 12, 0.1, (0.235, 0.76), (0.19, 0.93), (0.11, 1.05)), Folded(Straw, 12, 0.1, (0.2, 0.93), (0.16, 1.06), (0.11, 1.16)),
        Folded(Moss.Lighter(0.2), 10, 0.1, (0.185, 1.08), (0.13, 1.18), (0.06, 1.22)));

    /// <summary>
    /// The white ball encloses the whole head, so the mask brings its own eyes. The upper bill
    /// reaches z = 0.54 and the lower one stops at 0.42, both at the same height.
    /// </summary>
    private static Part HeronMask() => Part.Of(
        Ball(White, 0.165, 0.165, 0.17), Cone(Orange, (0, -0.01, 0.13), (0, -0.1, 0.54), 0.06, 0.006),
        Cone(Orange.Darker(), (0, -0.045, 0.12), (0, -0.1, 0.42), 0.05, 0.006),
        Faces.WideEyes(Yellow, apart: 0.09, height: 0.045).At(0, 0, 0.01),
        Tail(Night, 0.036, 0.03, (0.07, 0.09, 0.12), (0.13, 0.1, 0.02), (0.12, 0.1, -0.1)).Pair(),
        Tail(Night, 0.05, 0.004, (0.03, 0.12, -0.05), (0.06, 0.24, -0.16), (0.08, 0.24, -0.34)).Pair(),
        Cone(Turquoise, (0.14, 0, -0.01), (0.26, 0.03, -0.06), 0.047, 0.013).Pair(), Tuft(Rose).At(0, 0.02, -0.05));

    /// <summary>
    /// The branch bends over to (0.2, 0.19), and the bells hang along the bend. Two of them are
    /// moved forward a little, so that neighbours are not all in one plane.
    /// </summary>
    private static Part BunchOfBells() => Part.Of(
        Tail(Oak, 0.02, 0.016, (0, -0.2, 0), (0, 0.16, 0), (0.04, 0.24, 0), (0.13, 0.25, 0), (0.2, 0.19, 0)),
        Weapons.Bell(Gold, 0.13).At(0.2, 0.17, 0), Weapons.Bell(Gold, 0.12).Turn(roll: 12).At(0.12, 0.23, 0.03),
        Weapons.Bell(Gold, 0.1).Turn(roll: -14).At(0.05, 0.23, 0.04)).Proud();
}
