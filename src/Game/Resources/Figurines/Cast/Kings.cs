/*
 * Builds the king figurines, each from a method that makes a new Figurine on every call. A Body
 * first fixes the joints and the plain shapes of trunk, head and arms, measured from the floor;
 * the entries in braces then hang details on a joint, measured from that joint. A part from one of
 * the private methods therefore fits the joint position it was drawn for, and moving a joint means
 * checking both. Details on the head are stretched by HeadSize as well: Aldwin's head has radius
 * 0.176, which is 1.1 times 0.16. The paints are the only shared state, and they are readonly.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// The nine who send the others out. They are made like pieces, in the sizes of pieces, but the menu shows them large:
/// they have eyebrows, buttons on both sides and something to find at the back.
/// </summary>
internal static class Kings
{
    /// <summary>
    /// Felt is given as a bare number, which converts to a Paint. The cape, the lining of the crown
    /// and the pad under the foot share it, so they change colour together.
    /// </summary>
    private static readonly Paint cherry = new(0xB9743F, 0.7f), maple = new(0xF2CB98, 0.45f), felt = 0x4C8A4A;
    /// <summary>
    /// Scarlet serves both the coat in Uniform and the sleeves that Tinwald passes to WithArms,
    /// which keeps arm and shoulder the same colour.
    /// </summary>
    private static readonly Paint scarlet = new(0xD22F34, 0.55f), fur = 0x2B2732;
    private static readonly Paint stove = new(0x42414D, 0.55f), ember = new(0xFF5A14, 0.3f, 0.6f);
    /// <summary>
    /// Ink also colours the hour marks on Tickmund's dial, besides Quillam's brows, moustache and
    /// lines of text.
    /// </summary>
    private static readonly Paint page = new(0xF1E3BF), ink = new(0x23264A, 0.8f);
    /// <summary>
    /// Mahogany is shared by two kings, for Quillam's book covers and for Tickmund's clock case, so
    /// a change for one shows on the other.
    /// </summary>
    private static readonly Paint mahogany = new(0x8E3B2C, 0.6f), silver = new(0xBFCBDA, 0.95f);

    /// <summary>The king of the old chess set. His varnish has seen better days; he has not.</summary>
    public static Figurine Aldwin() => new("Aldwin",
        new Body { Head = (0, 0.72, 0.02), HeadSize = 1.1, Shoulder = (0.17, 0.5, 0), RightHand = (0.34, 0.37, 0.17),
            LeftHand = (-0.25, 0.33, 0.2) }
        .With(Joint.Body, TurnedKing())
        .With(Joint.Head, Ball(maple, 0.176).At(0, 0.72, 0.02))
        .WithArms(cherry, maple, shoulder: 0.062, wrist: 0.055, palm: 0.064), FightingStyle.Conjure, top: 1.4, rank: Rank.King)
    {
        { Joint.Head, Faces.Eyes(size: 1.2, height: 0.018), Faces.Brows(White, slant: -16, height: 0.082),
            Faces.Nose(maple.Mix(Red, 0.2), 0.034), Faces.Cheeks(0.095), FullBeard(White), ChippedCrown() },
        { Joint.Body, FeltCape() },
        { Joint.RightHand, WalkingStick() },
    };

    /// <summary>He has been standing to attention since he was unpacked. Someone should tell him.</summary>
    public static Figurine Tinwald() => new("Tinwald",
        new Body { Head = (0, 0.71, 0.01), HeadSize = 0.98, Shoulder = (0.19, 0.53, 0), RightHand = (0.28, 0.31, 0.13),
            LeftHand = (-0.25, 0.25, 0.03) }
        .With(Joint.Body, Uniform(), WindingKey().At(0, 0.44, -0.17))
        .With(Joint.Head, Ball(Peach.Shiny(0.5), 0.157).At(0, 0.71, 0.01))
        .WithArms(scarlet, White, shoulder: 0.056, wrist: 0.052, palm: 0.058), FightingStyle.Strike, top: 1.45, rank: Rank.King)
    {
        { Joint.Head, Faces.Eyes(height: 0.0), Faces.Cheeks(), Faces.Nose(Peach.Shiny(0.5), 0.028),
            Faces.Moustache(Coal, 1.1).At(0, -0.012, 0), FurHat() },
        { Joint.RightHand, Sabre().Turn(pitch: -6) },
    };

    /// <summary>A salt cellar of the old silver. The pepper mill was a gift, and a mistake: he is always about to sneeze.</summary>
    public static Figurine Saltimond() => new("Saltimond",
        new Body { Head = (0, 0.62, 0), HeadSize = 1.55, Shoulder = (0.29, 0.36, 0.02), RightHand = (0.41, 0.3, 0.18),
            LeftHand = (-0.33, 0.42, 0.25) }
        .With(Joint.Body, SaltCellar())
        .With(Joint.Head, Turned(silver, (0.25, 0.44), (0.262, 0.46), (0.262, 0.73), (0.25, 0.75)))
        .WithArms(silver, White, shoulder: 0.07, wrist: 0.06, palm: 0.068), FightingStyle.Slam, top: 1.2, rank: Rank.King)
    {
        { Joint.Head, SneezingFace(), SaltDome().At(0, 0.08, 0) },
        { Joint.RightHand, PepperMill() },
        { Joint.LeftHand, Handkerchief() },
    };

    /// <summary>A stove that swallowed a dragon, or the other way round. It is warm near him, and one stays for supper.</summary>
    public static Figurine Stovius() => new("Stovius",
        Bodies.Dragon(stove, Copper) with { RightHand = (0.36, 0.36, 0.2), LeftHand = (-0.36, 0.36, 0.2), Shoulder = (0.26, 0.44, 0.04) },
        FightingStyle.Conjure, launch: (0, 0.3, 0.4), top: 1.45, rank: Rank.King)
    {
        { Joint.Body, StoveBelly() },
        { Joint.Head, Faces.WideEyes(Orange.Glowing(0.5), apart: 0.075, height: 0.05),
            Faces.Brows(stove.Lighter(0.25), slant: 12, height: 0.11), ChimneyCrown() },
        { Joint.RightHand, Poker().Turn(roll: 12) },
    };

    /// <summary>He was folded from the last chapter, so he knows how it ends, and asks for silence until then.</summary>
    public static Figurine Quillam() => new("Quillam",
        new Body { Head = (0, 0.77, 0.02), HeadSize = 0.95, Shoulder = (0.13, 0.55, 0), RightHand = (0.08, 0.63, 0.23),
            LeftHand = (-0.25, 0.38, 0.12) }
        .With(Joint.Body, FoldedPages())
        .With(Joint.Head, Cut(page, 7, (0.07, 0.61), (0.135, 0.68), (0.155, 0.8), (0.11, 0.91)))
        .WithArms(page.Darker(0.06), page, shoulder: 0.036, wrist: 0.032, palm: 0.046), FightingStyle.Conjure, launch: (0, 0.8, 0.3),
        top: 1.35, rank: Rank.King)
    {
        { Joint.Head, Faces.Eyes(), Faces.Brows(ink, slant: -6), InkMoustache(), BookCrown() },
        { Joint.RightHand, Cone(page, (-0.01, 0, 0.02), (-0.05, 0.12, 0), 0.02, 0.016) },
    };

    /// <summary>He is always right twice a day, and insists on it the rest of the time.</summary>
    public static Figurine Tickmund() => new("Tickmund",
        new Body { Head = (0, 0.8, 0), HeadSize = 1.15, Shoulder = (0.2, 0.56, 0.06), RightHand = (0.44, 0.72, 0.12),
            LeftHand = (-0.37, 0.36, 0.12), Tail = (0, 0.62, 0.17) }
        .With(Joint.Body, ClockCase()), FightingStyle.Conjure, top: 1.45, rank: Rank.King)
    {
        { Joint.Head, ClockFace(), CuckooGable() },
        { Joint.Tail, Pendulum() },
        { Joint.RightArm, ClockHand(0.42).Turn(roll: 58) },
        { Joint.LeftArm, ClockHand(0.32).Turn(roll: -140) },
    };

    /// <summary>
    /// Turned takes pairs of radius and height, from the foot upwards. The flattened maple balls
    /// are bare patches in the varnish and must lie on that outline: the first is at x 0.06 and z
    /// 0.325, so 0.33 from the axis, which is the radius of the foot at height 0.064. If the
    /// profile changes, the patches have to move with it or they sink in or float.
    /// </summary>
    private static Part TurnedKing() => Part.Of(
        Turned(felt.Darker(0.2), (0.31, 0), (0.31, 0.02)),
        Turned(cherry, (0.315, 0.018), (0.335, 0.04), (0.325, 0.085), (0.28, 0.1)),
        Turned(cherry.Darker(0.25), (0.278, 0.095), (0.29, 0.11), (0.27, 0.13)),
        Turned(cherry, (0.26, 0.125), (0.19, 0.2), (0.15, 0.32), (0.15, 0.42), (0.19, 0.5), (0.15, 0.56), (0.08, 0.6)),
        Ball(maple, 0.055, 0.022, 0.012).Turn(pitch: -10).At(0.06, 0.064, 0.325), Ball(maple, 0.026, 0.04, 0.01).At(-0.06, 0.25, 0.158),
        Ball(maple, 0.05, 0.02, 0.01).Turn(yaw: 120).At(0.28, 0.066, -0.165));

    /// <summary>Thick locks that curl in at their ends, and a moustache that smiles.</summary>
    private static Part FullBeard(Paint hair)
    {
        // Nine locks, from -4 to 4, so that one hangs in the middle and the rest match left and
        // right.
        var locks = Enumerable.Range(-4, 9).Select(i =>
        {
            // The angle runs from -1.2 to 1.2 radians around the chin. The square makes the beard
            // longest in the middle: 0.26 for lock 0, but 0.26 - 16 * 0.0075 = 0.14 for the
            // outermost.
            double angle = i * 0.3, length = 0.26 - i * i * 0.0075;
            // Each lock bulges and then curls in, because its sideways reach goes from 0.145 to
            // 0.175 and back to 0.12. Odd locks are darker, on the negative side too, since the
            // remainder there is -1 and not 0.
            return Tail(i % 2 == 0 ? hair : hair.Darker(0.1), 0.05, 0.014,
                (Math.Sin(angle) * 0.145, -0.02 + Math.Abs(angle) * 0.03, Math.Cos(angle) * 0.13),
                (Math.Sin(angle) * 0.175, -0.03 - length * 0.5, 0.03 + Math.Cos(angle) * 0.165),
                (Math.Sin(angle) * 0.12, -0.03 - length, 0.04 + Math.Cos(angle) * 0.15));
        });
        // The moustache is drawn for one side only, with x above zero, and Pair supplies the
        // other. Its end rises from -0.06 to -0.01, which makes the smile.
        return Part.Of([.. locks,
                Tail(hair.Lighter(0.3), 0.036, 0.006, (0.008, -0.052, 0.178), (0.07, -0.06, 0.185), (0.125, -0.045, 0.16),
                    (0.15, -0.01, 0.14)).Pair()]);
    }

    /// <summary>Cut with pinking shears, as felt is.</summary>
    private static Part FeltCape()
    {
        // Makes one layer of cloth that hangs around the neck. It asks for two columns per tooth,
        // because a tooth needs one low edge and one raised edge; with a single column the zigzag
        // at the hem would be lost.
        static Part Piece(Paint paint, double top, double from, double length, double wide, double open,
            int teeth) => Cloth(paint, teeth * 2, 4, (across, along) =>
        {
            // The opening is in radians and centred on the back. The square root flares the cloth
            // early: a quarter of the way down the cape is already at 0.14 + 0.22 * 0.5 = 0.25,
            // half of its widening. Folds grow with the distance from the neck, so the top edge
            // stays smooth.
            double angle = (across - 0.5) * open, folds = Math.Sin(across * 33) * 0.022 * along,
            radius = from + (wide - from) * Math.Sqrt(along) + folds;
            // Only the last row is cut, which relies on it arriving as exactly 1. Rounding takes
            // out the small error in across before the test for even columns. With 12 teeth the
            // columns run from 0 to 24; the even ones are raised by 0.03 and the twelve odd ones
            // hang down as points.
            double tooth = along == 1 && Math.Round(across * teeth * 2) % 2 == 0 ? 0.03 : 0;
            // The minus sign on the cosine puts the middle of the cloth behind the king.
            return (Math.Sin(angle) * radius, top - along * length + tooth, -Math.Cos(angle) * radius);
        });
        // The cape spans 2.9 radians and stays at the back, while the collar spans 4.9, more than
        // half a turn, and so comes round to the front. The cape's lowest points are at 0.56 -
        // 0.54 = 0.02, just clear of the floor.
        return Part.Of(Piece(felt, 0.56, 0.14, 0.54, 0.36, 2.9, 12), Piece(felt.Lighter(0.12), 0.59, 0.1, 0.1, 0.255, 4.9, 12));
    }

    /// <summary>
    /// The cross on top has one arm: the wide box runs from x -0.09 to 0 and nothing mirrors it.
    /// The small tilted maple block on the other side is the bare wood where the second arm broke
    /// off.
    /// </summary>
    private static Part ChippedCrown() => Part.Of(
        Turned(cherry, (0.14, 0.08), (0.17, 0.09), (0.17, 0.12), (0.155, 0.14), (0.175, 0.2)),
        Hoop(Brass.Trim, 0.166, 0.016).At(0, 0.105, 0), Helmets.Crown(cherry.Lighter(0.12), 8, 0.178).At(0, 0.17, 0),
        Turned(felt, (0.17, 0.2), (0.15, 0.27), (0.08, 0.33), (0, 0.35)), Ball(cherry, 0.042, 0.03, 0.042).At(0, 0.355, 0),
        Box(cherry, 0.05, 0.18, 0.045, 0.014).At(0, 0.44, 0), Box(cherry, 0.09, 0.05, 0.045, 0.014).At(-0.045, 0.465, 0),
        Box(maple, 0.03, 0.04, 0.04, 0.005).Turn(roll: 25).At(0.026, 0.465, 0)).Proud();

    /// <summary>
    /// The lower end is at -0.365 because Aldwin's right hand is at height 0.37, so the stick just
    /// reaches the floor. Raise or lower the hand and this length must follow.
    /// </summary>
    private static Part WalkingStick() => Part.Of(
        Tail(Walnut, 0.024, 0.026, (0, -0.365, 0), (0, 0.08, 0), (0, 0.15, 0.02), (0, 0.17, 0.07), (0, 0.13, 0.115)),
        Rod(Brass.Trim, (0, -0.365, 0), (0, -0.32, 0), 0.029));

    /// <summary>
    /// The trousers go up to 0.26 while the coat begins at 0.19, and that overlap hides the join.
    /// The belt is wider than the coat by about 0.014, enough to lie on top of it.
    /// </summary>
    private static Part Uniform()
    {
        // The offset of 0.05 is built in before Pair is called, so the two buttons of a row stand
        // apart; at x 0 they would fall on one another.
        var button = Ball(Gold, 0.018).At(0.05, 0, 0);
        return Part.Of(
            Part.Of(Turned(Night.Shiny(0.5), (0.09, 0.1), (0.085, 0.26)),
                Turned(Coal.Shiny(0.7), (0.09, 0), (0.1, 0.01), (0.098, 0.12), (0.085, 0.13)),
                Ball(Coal.Shiny(0.7), 0.08, 0.05, 0.12).At(0, 0.045, 0.06)).At(0.092, 0, 0).Pair(),
            Turned(scarlet, (0.235, 0.19), (0.24, 0.2), (0.18, 0.33), (0.18, 0.45), (0.195, 0.53), (0.13, 0.59), (0.07, 0.6)),
            Turned(White, (0.182, 0.315), (0.194, 0.325), (0.19, 0.36), (0.178, 0.365)),
            Box(Gold.Trim, 0.07, 0.06, 0.03).At(0, 0.34, 0.192),
            button.At(0, 0.41, 0.178).Pair(), button.At(0, 0.475, 0.184).Pair(), button.At(0, 0.54, 0.178).Pair(),
            Turned(Gold, (0.09, 0.57), (0.1, 0.58), (0.1, 0.6), (0.08, 0.615)),
            Part.Of(Ball(Gold.Trim, 0.09, 0.03, 0.08),
                Cone(Gold.Trim, (0, 0, 0.066), (0, -0.055, 0.074), 0.016, 0.011).Ring(9)).At(0.2, 0.59, 0).Pair());
    }

    /// <summary>
    /// Each loop has its centre 0.075 from the axis, equal to its radius, so the pair meets in the
    /// middle. The shaft starts at the origin, and Tinwald places that at 0.17 behind him, slightly
    /// inside a coat of radius 0.18, so that no gap shows.
    /// </summary>
    private static Part WindingKey() => Part.Of(
        Rod(Brass, (0, 0, 0), (0, 0, -0.12), 0.026), Hoop(Brass, 0.075, 0.025).Turn(pitch: 90).At(0.075, 0, -0.15).Pair(),
        Ball(Brass, 0.036).At(0, 0, -0.14)).Turn(roll: 20);

    /// <summary>
    /// The curve is the chin strap. It starts at x 0.165, drops to 0.07 - 0.22 = -0.15 halfway,
    /// where it is also furthest forward, and comes up again at -0.165.
    /// </summary>
    private static Part FurHat() => Part.Of(
        Turned(fur, (0.16, 0.055), (0.185, 0.075), (0.205, 0.2), (0.21, 0.33), (0.175, 0.43), (0.09, 0.475), (0, 0.48)),
        Curve(Gold.Trim, 0.013, 0.013, 10,
            t => (Math.Cos(t * Math.PI) * 0.165, 0.07 - Math.Sin(t * Math.PI) * 0.22, 0.05 + Math.Sin(t * Math.PI) * 0.06)),
        Helmets.Crown(Gold, 5, 0.115).At(0, 0.44, 0).Proud());

    /// <summary>
    /// The origin is in the fist, with the grip below it and the blade above. Scaling x by 0.4
    /// flattens the round blade, and the guard bows out by 0.06 while joining the two ends of the
    /// grip.
    /// </summary>
    private static Part Sabre() => Part.Of(
        Tail(Silver, 0.04, 0.008, (0, 0.05, 0), (0, 0.3, -0.02), (0, 0.52, -0.07), (0, 0.66, -0.13)).Scale(0.4, 1, 1).Proud(),
        Rod(Coal, (0, -0.06, 0), (0, 0.05, 0), 0.02),
        Curve(Gold.Trim, 0.013, 0.013, 6, t => (0, 0.055 - t * 0.115, Math.Sin(t * Math.PI) * 0.06)),
        Ball(Gold.Trim, 0.028).At(0, 0.055, 0));

    /// <summary>
    /// The blue line winds down the white plaque: its cosine covers one and a half turns, so it
    /// crosses from side to side three times. It runs from 0.3 to 0.17, centred on the plaque at
    /// 0.235, and its z of 0.34 is the plaque's front surface.
    /// </summary>
    private static Part SaltCellar() => Part.Of(
        Turned(silver.Darker(0.15), (0.27, 0), (0.29, 0.02), (0.28, 0.05), (0.25, 0.065)),
        Cut(silver, 10, (0.25, 0.06), (0.335, 0.17), (0.335, 0.3), (0.27, 0.42)), Hoop(silver.Lighter(0.3), 0.262, 0.022).At(0, 0.43, 0),
        Ball(White, 0.1, 0.12, 0.02).At(0, 0.235, 0.32), Hoop(Gold.Trim, 0.1, 0.014).Turn(pitch: 90).Scale(1, 1.2, 1).At(0, 0.235, 0.328),
        Curve(Blue, 0.016, 0.016, 14, t => (Math.Cos(t * Math.PI * 3) * -0.036, 0.3 - t * 0.13, 0.34)));

    /// <summary>
    /// The eyes are arches and not Faces.Eyes, because he is squeezing them shut. Depths near 0.17
    /// look too small for a head of radius 0.262, but HeadSize 1.55 brings them to about 0.26.
    /// </summary>
    private static Part SneezingFace() => Part.Of(
        Curve(0x241A26, 0.01, 0.01, 5, t => (0.04 + t * 0.065, 0.012 + Math.Sin(t * Math.PI) * 0.03, 0.17 - t * 0.025)).Pair(),
        Faces.Brows(White, slant: -22, height: 0.07).At(0, 0, 0.022), Ball(Rose.Mix(Red, 0.5).Shiny(0.6), 0.034).At(0, -0.015, 0.18),
        Ball(0x4A2030, 0.028, 0.034, 0.012).At(0, -0.085, 0.165),
        Tail(White, 0.026, 0.006, (0.012, -0.045, 0.185), (0.07, -0.06, 0.175), (0.11, -0.04, 0.155), (0.105, -0.01, 0.155),
            (0.085, -0.018, 0.165)).Pair());

    /// <summary>
    /// The rim of 0.172 becomes about 0.267 under HeadSize 1.55, just wide enough to cover the
    /// silver head.
    /// </summary>
    private static Part SaltDome()
    {
        var hole = Ball(0x2A2632, 0.017, 0.008, 0.017);
        // One hole sits on top, then rings of six and nine. Each is tilted to the slope where it
        // lies: at radius 0.07 the dome falls 0.035 over 0.06, about 30 degrees. The second ring
        // starts at 20 degrees so that its holes do not line up with the first.
        return Part.Of(
            Turned(silver, (0.172, 0), (0.165, 0.05), (0.13, 0.11), (0.07, 0.145), (0, 0.155)), hole.At(0, 0.155, 0),
            hole.Turn(pitch: 30).At(0, 0.142, 0.07).Ring(6), hole.Turn(pitch: 52).At(0, 0.105, 0.13).Ring(9, fromDegrees: 20),
            Helmets.Crown(Gold.Trim, 9, 0.168).Scale(1, 0.8, 1).At(0, -0.02, 0));
    }

    /// <summary>
    /// It stands on the floor beside him, since its foot is at -0.3 and his right hand at height
    /// 0.3.
    /// </summary>
    private static Part PepperMill() => Part.Of(
        Turned(Walnut, (0.085, -0.3), (0.09, -0.27), (0.06, -0.2), (0.045, -0.06), (0.05, 0.06), (0.08, 0.16), (0.085, 0.22), (0.06, 0.25)),
        Turned(Brass.Trim, (0.065, 0.245), (0.065, 0.27)), Turned(Walnut, (0.06, 0.265), (0.1, 0.31), (0.095, 0.38), (0.04, 0.42)),
        Ball(Brass.Trim, 0.04).At(0, 0.445, 0)).Proud();

    /// <summary>
    /// Gathered to a width of 0.04 in the fist, it spreads to 0.24 at the hem. The ripple is
    /// multiplied by along, so it is nothing at the fist and greatest at the bottom.
    /// </summary>
    private static Part Handkerchief() => Cloth(White, 6, 4,
        (across, along) => ((across - 0.5) * (0.04 + along * 0.2), 0.05 - along * 0.24, 0.05 + Math.Sin(across * 13) * 0.022 * along));

    /// <summary>
    /// The door is put together around its own centre and then moved to the belly as one piece, so
    /// the disc, rim, bars, knob and hinges keep their places when it is shifted. The two pairs of
    /// tails at the end are the four feet.
    /// </summary>
    private static Part StoveBelly()
    {
        var bar = Rod(stove.Lighter(0.1), (0, -0.1, 0), (0, 0.1, 0), 0.012);
        return Part.Of(
            Turned(stove, (0.2, 0.08), (0.3, 0.13), (0.34, 0.27), (0.315, 0.42), (0.24, 0.5), (0.14, 0.53)),
            Hoop(Copper.Trim, 0.292, 0.02).At(0, 0.12, 0), Hoop(Copper.Trim, 0.25, 0.018).At(0, 0.49, 0),
            Part.Of(Disc(ember.Pride, 0.125, 0.04), Hoop(stove.Lighter(0.15), 0.13, 0.026).Turn(pitch: 90), bar.At(-0.045, 0, 0.02),
                bar.At(0, 0, 0.02), bar.At(0.045, 0, 0.02), Ball(Brass, 0.026).At(-0.13, 0, 0.04), Ball(Brass, 0.014).At(0.135, 0.06, 0.02),
                Ball(Brass, 0.014).At(0.135, -0.06, 0.02)).At(0, 0.28, 0.325),
            Tail(stove, 0.06, 0.045, (0.19, 0.15, 0.1), (0.25, 0.08, 0.14), (0.26, 0.03, 0.16)).Pair(),
            Tail(stove, 0.06, 0.045, (0.17, 0.15, -0.12), (0.21, 0.08, -0.17), (0.22, 0.03, -0.19)).Pair());
    }

    /// <summary>
    /// The flame begins at 0.29, just inside a pipe that ends at 0.3, so that it seems to come out
    /// of it.
    /// </summary>
    private static Part ChimneyCrown() => Part.Of(
        Rod(stove, (0, 0.1, -0.02), (0, 0.3, -0.02), 0.07), Hoop(Copper.Trim, 0.074, 0.016).At(0, 0.17, -0.02),
        Helmets.Crown(Gold, 6, 0.09).At(0, 0.26, -0.02),
        Turned(ember.To(Yellow), (0.03, 0), (0.07, 0.05), (0.07, 0.09), (0.035, 0.17), (0, 0.24)).At(0, 0.29, -0.02).Proud(),
        Ball(Yellow.Lighter(0.4).Glowing(0.6), 0.034, 0.055, 0.03).At(0, 0.38, 0.03));

    private static Part Poker() => Part.Of(
        Rod(Iron, (0, -0.27, 0), (0, 0.42, 0), 0.018), Tail(Iron, 0.018, 0.006, (0, 0.3, 0), (0.06, 0.33, 0), (0.075, 0.4, 0)),
        Hoop(Brass.Trim, 0.035, 0.013).Turn(pitch: 90).At(0, -0.3, 0));

    /// <summary>
    /// The robe has eight sides with a slope of about 24 degrees, 0.14 inwards over 0.32 upwards,
    /// and the text is pitched by the same angle to lie flat on it. Starting the ring at 22.5
    /// degrees, half of one side, puts the text on the faces and not on the edges.
    /// </summary>
    private static Part FoldedPages()
    {
        // Lines of text run downwards from the origin, 0.035 apart. The last is cut to 0.6 of the
        // width, as a paragraph ends: four lines of 0.09 give three full ones and one of 0.054.
        static Part Lines(int count, double width) => Part.Of([.. Enumerable.Range(0, count).Select(
                    i => Box(ink.Mix(page, 0.35), width * (i == count - 1 ? 0.6 : 1), 0.01, 0.006, 0.003).At(0, i * -0.035, 0))]);
        // The sash ends at x -0.14 and height 0.3, and the notched red plate is placed there to be
        // its hanging tail. The little page with two lines is at z -0.2, on his back.
        return Part.Of(
            Cut(page, 8, (0.24, 0), (0.1, 0.32)), Cut(page.Darker(0.08), 8, (0.18, 0.16), (0.07, 0.37)).Turn(yaw: 22.5),
            Part.Of(Lines(4, 0.09).Turn(pitch: -24).At(0, 0.155, 0.175)).Ring(8, fromDegrees: 22.5),
            Turned(page, (0.07, 0.33), (0.13, 0.36), (0.08, 0.385), (0.14, 0.42), (0.085, 0.445), (0.15, 0.48), (0.09, 0.505),
                (0.155, 0.545), (0.06, 0.6)),
            Cloth(Red, 2, 12,
                (across, along) => (0.16 - along * 0.3, 0.57 - along * 0.27 + across * 0.05, 0.05 + Math.Sin(along * Math.PI) * 0.13)),
            Part.Of(Box(mahogany.Lighter(0.3), 0.12, 0.09, 0.02, 0.006), Box(White, 0.1, 0.08, 0.012, 0.004).Turn(roll: 4).At(0, 0.04, 0),
                Lines(2, 0.07).At(0, 0.065, -0.008)).Turn(pitch: 24).At(0, 0.16, -0.2),
            Plate(Red, 0.014, (-0.03, 0.02), (0.03, 0.02), (0.03, -0.2), (0, -0.16),
                (-0.03, -0.2)).Turn(pitch: -14, roll: 5).At(-0.14, 0.31, 0.11));
    }

    private static Part InkMoustache() => Tail(ink, 0.032, 0.006, (0.008, -0.05, 0.155), (0.07, -0.065, 0.16), (0.13, -0.04, 0.135),
        (0.15, 0.01, 0.13), (0.12, 0.025, 0.14)).Pair();

    private static Part BookCrown()
    {
        // One side of the open book, from the spine outwards. The sine lifts the leaf quickly near
        // the spine and is past its peak at the outer edge, so the paper arches instead of lying
        // straight.
        static Part Half(Paint paint, double reach, double lift, double half) => Cloth(paint, 1, 6,
            (across, along) => (along * reach, lift + Math.Sin(along * 2.2) * 0.07 + along * 0.13, (across - 0.5) * half * 2));
        // Every leaf is 0.012 shorter and 0.013 higher than the one before, from 0.28 down to
        // 0.232, so the edges show as steps. The cover reaches 0.3 and is wider as well, and so
        // stands out all round.
        return Part.Of(
            [Half(mahogany, 0.3, 0.14, 0.15).Pair(),
                .. Enumerable.Range(0, 5).Select(
                    i => Half(i % 2 == 0 ? page : page.Darker(0.1), 0.28 - i * 0.012, 0.155 + i * 0.013, 0.138).Pair()),
                Rod(mahogany, (0, 0.14, -0.15), (0, 0.14, 0.15), 0.02)]).Proud();
    }

    /// <summary>
    /// The back has a dark arch standing on the plinth, at height 0.1, with a rose tail curling out
    /// of it. The gold rods frame the window exactly, at 0.13 to each side and from 0.14 to 0.54,
    /// so they must change with its box.
    /// </summary>
    private static Part ClockCase() => Part.Of(
        Box(mahogany, 0.5, 0.1, 0.38).At(0, 0.05, 0), Box(mahogany.Lighter(0.08), 0.4, 0.5, 0.3).At(0, 0.34, 0),
        Box(mahogany, 0.48, 0.05, 0.36).At(0, 0.6, 0),
        Plate(0x2A1A1E, 0.02, (-0.05, 0), (0.05, 0), (0.05, 0.06), (0.03, 0.1), (-0.03, 0.1), (-0.05, 0.06)).At(0.06, 0.1, -0.146),
        Tail(Rose, 0.013, 0.006, (0.06, 0.115, -0.14), (0.05, 0.112, -0.2), (0, 0.07, -0.22), (-0.06, 0.1, -0.215)),
        Box(0x2A1A1E, 0.26, 0.4, 0.02).At(0, 0.34, 0.145), Rod(Gold.Trim, (0.13, 0.14, 0.155), (0.13, 0.54, 0.155), 0.012).Pair(),
        Rod(Gold.Trim, (-0.13, 0.14, 0.155), (0.13, 0.14, 0.155), 0.012), Rod(Gold.Trim, (-0.13, 0.54, 0.155), (0.13, 0.54, 0.155), 0.012));

    /// <summary>
    /// This includes the head itself, as Tickmund gives his Body no shape for that joint.
    /// </summary>
    private static Part ClockFace()
    {
        // The mark is first moved up to twelve o'clock and then turned, which swings it around the
        // dial; turned first, all twelve would lie in one place. Each hour is 30 degrees, and
        // every third mark is thicker.
        var hours = Enumerable.Range(0, 12).Select(
            i => Box(ink, i % 3 == 0 ? 0.016 : 0.01, 0.026, 0.01, 0.003).At(0, 0.135, 0.15).Turn(roll: i * 30));
        return Part.Of([Box(mahogany.Lighter(0.08), 0.4, 0.36, 0.26), Disc(Marble, 0.165, 0.04).At(0, 0, 0.13),
                Hoop(Gold.Trim, 0.168, 0.02).Turn(pitch: 90).At(0, 0, 0.145), .. hours, Faces.Eyes().At(0, 0, 0.01),
                Faces.Brows(Gold, slant: 8).At(0, 0, 0.015), Ball(Gold, 0.022).At(0, -0.025, 0.16)]);
    }

    /// <summary>
    /// It hangs from the Tail joint, which Tickmund sets at z 0.17, in front of the window frame at
    /// 0.155.
    /// </summary>
    private static Part Pendulum() => Part.Of(Rod(Gold, (0, 0, 0), (0, -0.27, 0), 0.012), Disc(Gold, 0.085, 0.03).At(0, -0.32, 0),
        Ball(Gold.Lighter(0.3), 0.03, 0.03, 0.02).At(0, -0.32, 0.012)).Proud();

    /// <summary>
    /// Takes the place of an arm, with the shoulder as origin. Heights follow the length, so 0.42
    /// is widest at 0.277, while the widths stay fixed. The rolls in Tickmund match the way from
    /// shoulder to hand: 0.24 across and 0.16 up is about 56 degrees from upright, near the 58
    /// used. Move a hand and the roll must change too.
    /// </summary>
    private static Part ClockHand(double length) => Part.Of(
        Plate(Coal.Shiny(0.6), 0.03, (-0.016, 0), (0.016, 0), (0.016, length * 0.5), (0.06, length * 0.66), (0.014, length * 0.8),
            (0, length), (-0.014, length * 0.8), (-0.06, length * 0.66), (-0.016, length * 0.5)), Ball(Gold.Trim, 0.04));

    /// <summary>
    /// The little door is shifted by half its width before it is turned, so that it swings on its
    /// edge, and is then set at x 0.05, the side of the opening. The gable starts at 0.17, a little
    /// below the top of the head box at 0.18, to close the seam.
    /// </summary>
    private static Part CuckooGable() => Part.Of(
        Plate(mahogany, 0.28, (-0.24, 0.17), (0.24, 0.17), (0.2, 0.26), (0, 0.42), (-0.2, 0.26)),
        Plate(0x2A1A1E, 0.02, (-0.05, 0.2), (0.05, 0.2), (0.05, 0.3), (0, 0.34), (-0.05, 0.3)).At(0, 0, 0.14),
        Box(Gold.Trim, 0.1, 0.12, 0.014).At(0.05, 0, 0).Turn(yaw: -110).At(0.05, 0.26, 0.15),
        Ball(Yellow, 0.04, 0.038, 0.05).At(0, 0.26, 0.18), Cone(Orange, (0, 0.265, 0.22), (0, 0.26, 0.27), 0.014, 0.003),
        Ball(Coal, 0.008).At(0.022, 0.275, 0.213).Pair(), Helmets.Crown(Gold, 5, 0.07).At(0, 0.4, 0));
}
