/*
 * Builds three queens, who share the king's rank and the conjuring style. Marzipanna and Glacinda
 * get a Body put together here, whose With parts stand at figure height, while the parts in the
 * initializer are placed relative to their joint; the head ball therefore repeats the position
 * given as Head, and the two must change together. Mothilda adapts Bodies.Beast instead. The
 * private methods supply dresses, crowns and things to hold, many of them drawn by small functions
 * that turn a running value from 0 to 1 into a point.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>The three queens, made like the <see cref="Kings"/>.</summary>
internal static class Queens
{
    /// <summary>
    /// Sugar paints the head and the ears and also goes to WithArms, so that the hands match the
    /// face. Icing ties the frills, the cream and the lollipop together.
    /// </summary>
    private static readonly Paint pink = new(0xF7A0B8, 0.4f), candy = new(0xD9487C, 0.45f), sugar = new(0xFFDCD4, 0.3f),
    icing = new(0xFFF8F2, 0.45f), almond = new(0xB5713A, 0.2f);
    /// <summary>
    /// Head, hands, cubes, icicles, eyebrows and even the frozen glove take their colour from ice
    /// by lightening, darkening or mixing, so a new value here recolours nearly all of Glacinda.
    /// </summary>
    private static readonly Paint ice = new(0xB4DDF2, 0.95f, 0.08f), frost = new(0xF4FAFF, 0.1f, 0.1f);
    /// <summary>
    /// Moth is the base for Mothilda's fur, wings and feelers, which are lighter or darker shades
    /// of it.
    /// </summary>
    private static readonly Paint moth = 0xB3ABA9, shade = new(0xF0B27C, 0, 0.12f);

    /// <summary>The queen of all sweets. Somebody has tasted her sceptre, and she has not found out who.</summary>
    public static Figurine Marzipanna() => new("Marzipanna",
        new Body { Head = (0, 0.71, 0.02), HeadSize = 1.12, Shoulder = (0.18, 0.49, 0), RightHand = (0.34, 0.42, 0.16),
            LeftHand = (-0.3, 0.36, 0.18) }
        .With(Joint.Body, SugarDress())
        .With(Joint.Head, Ball(sugar, 0.179).At(0, 0.71, 0.02), Faces.LeafEar(sugar).At(0.15, 0.7, 0.01).Pair())
        .WithArms(pink, sugar, shoulder: 0.07, wrist: 0.05, palm: 0.056), FightingStyle.Conjure, top: 1.3, rank: Rank.King)
    {
        { Joint.Head, Faces.Eyes(size: 1.1, height: 0), Faces.Brows(candy, slant: -12, height: 0.064).Scale(1, 1, 0.98),
            Faces.Cheeks().At(0, -0.012, 0), Ball(Red, 0.026, 0.016, 0.01).At(0, -0.08, 0.14) },
        { Joint.Head, Faces.Hair(candy).Turn(pitch: -14), CinnamonRoll().At(0.155, 0.03, -0.05).Pair(), WhippedCream().At(0, 0.14, -0.04),
            AlmondCrown().Turn(pitch: -10) },
        { Joint.RightHand, Lollipop().Turn(roll: 10) },
    };

    /// <summary>Carved from one ice cube, glove and all. She wears the other one and has never asked whose they are.</summary>
    public static Figurine Glacinda() => new("Glacinda",
        new Body { Head = (0, 0.83, 0.02), HeadSize = 0.98, Shoulder = (0.17, 0.62, 0), RightHand = (0.33, 0.6, 0.15),
            LeftHand = (-0.27, 0.43, 0.19) }
        .With(Joint.Body, IceBucket(), IceBlock())
        .With(Joint.Head, Ball(ice.Lighter(0.45), 0.15, 0.16, 0.15).At(0, 0.83, 0.02))
        .WithArms(ice, ice.Lighter(0.45), shoulder: 0.05, wrist: 0.042, palm: 0.052), FightingStyle.Conjure, top: 1.35, rank: Rank.King)
    {
        { Joint.Head, Faces.Eyes(), Faces.Brows(ice.Darker(0.3), slant: 5), Ball(0x5E8FC8, 0.026, 0.014, 0.01).At(0, -0.07, 0.142),
            IcicleCrown() },
        { Joint.LeftHand, Ball(Blue, 0.062),
            Turned(Blue.Lighter(0.2), (0.05, 0.03), (0.062, 0.04), (0.055, 0.09)).Turn(roll: 28, pitch: -42) },
        { Joint.RightHand, Snowflake().At(0.02, 0.22, 0.02) },
    };

    /// <summary>She has found her light and wears it. The moths of the house have been hers ever since.</summary>
    public static Figurine Mothilda() => new("Mothilda",
        Bodies.Beast(moth, White, width: 0.9, face: White) with { HeadSize = 1.12, RightHand = (0.33, 0.52, 0.17),
            LeftHand = (-0.24, 0.33, 0.19), Wing = (0.06, 0.5, -0.15) }, FightingStyle.Conjure, top: 1.3, rank: Rank.King)
    {
        { Joint.Body, Ball(White, 0.07).At(0, 0.52, 0.12).Ring(9) },
        { Joint.Head, Ball(moth, 0.17, 0.15, 0.15).At(0, 0.04, -0.03), Faces.Eyes(apart: 0.078, size: 1.7, height: -0.015).At(0, 0, -0.01),
            Faces.Cheeks(0.1).At(0, -0.045, 0.012), Ball(moth.Darker(0.5), 0.016, 0.012, 0.01).At(0, -0.06, 0.16),
            Lampshade().Turn(pitch: -13) },
        { Joint.RightHand, Rod(Gold.Trim, (-0.03, 0, 0), (-0.05, 0.3, -0.02), 0.007), Ball(Gold.Trim, 0.032).At(-0.03, -0.075, 0.01) },
        { Joint.RightWing, MothWing() },
        { Joint.LeftWing, MothWing().Mirror() },
    };

    /// <summary>
    /// The icing runs around the skirt in nine waves and the nine cherries sit on their crests. The
    /// bow hangs at the back, at negative z, and the folded collar closes the neck.
    /// </summary>
    private static Part SugarDress() => Part.Of(
        Turned(pink, (0.345, 0), (0.337, 0.08), (0.317, 0.15), (0.272, 0.238), (0.235, 0.3), (0.185, 0.38), (0.195, 0.46), (0.16, 0.54),
            (0.08, 0.59)),
        Curve(icing, 0.028, 0.028, 45, t =>
        {
            // Nine waves in one turn, with five of the 45 steps for each. On a crest the icing is
            // at height 0.315 and radius 0.23, in a trough at 0.255 and 0.256: it moves outwards
            // as it sinks, because the skirt widens below. The factor 9 must equal the count of
            // the cherries' Ring.
            double angle = t * Math.Tau, wave = Math.Cos(angle * 9), radius = 0.243 - wave * 0.013;
            // Sine goes to x and cosine to z, so the line starts at the front. There it has a
            // crest, right under the first cherry at z = 0.222.
            return (Math.Sin(angle) * radius, 0.285 + wave * 0.03, Math.Cos(angle) * radius);
        }),
        Ball(Red.Shiny(0.8), 0.024).At(0, 0.325, 0.222).Ring(9),
        Part.Of(Ball(icing, 0.06, 0.035, 0.025).Turn(roll: -20).At(0.055, 0.01, 0).Pair(),
            Ball(Red.Shiny(0.8), 0.026)).At(0, 0.39, -0.2),
        Folded(icing, 11, 0.1, (0.1, 0.53), (0.2, 0.55), (0.215, 0.575), (0.1, 0.6)));

    /// <summary>
    /// The spiral makes about one and three quarter turns (11 radians) while its radius grows from
    /// 0 to 0.068. Meanwhile x falls from 0.045 to 0.027, which keeps it on the bulging outer side
    /// of the ball instead of standing off at the rim. Marzipanna mirrors the roll for her other
    /// side.
    /// </summary>
    private static Part CinnamonRoll() => Part.Of(Ball(candy, 0.045, 0.075, 0.075),
        Curve(candy.Lighter(0.25), 0.014, 0.018, 16, t => (0.045 - t * 0.018, Math.Sin(t * 11) * 0.068 * t, Math.Cos(t * 11) * 0.068 * t)));

    /// <summary>
    /// Winds up a little more than twice while the radius shrinks to nothing, so the last point
    /// lies exactly on the axis at height 0.17 and forms the tip.
    /// </summary>
    private static Part WhippedCream() => Curve(icing, 0.055, 0.012, 26,
        t => (Math.Sin(t * 15) * 0.085 * (1 - t), t * 0.17, Math.Cos(t * 15) * 0.085 * (1 - t)));

    /// <summary>
    /// The almonds lean outwards by 14 degrees, and their lower ends reach down to about 0.10, into
    /// the hoop of icing at 0.11 that holds them.
    /// </summary>
    private static Part AlmondCrown() => Part.Of(
        Hoop(icing, 0.14, 0.02).At(0, 0.11, 0), Ball(almond, 0.036, 0.072, 0.02).Turn(pitch: 14).At(0, 0.17, 0.138).Ring(8));

    /// <summary>Three teeth have left their marks in its rim, just where the spiral ends.</summary>
    private static Part Lollipop()
    {
        // Radius is the whole sweet and Tooth the radius of a single bite. They have to stay
        // constants, since the static function Rim may not capture local variables.
        const double Radius = 0.165, Tooth = 0.045;
        // Nearly two turns, laid at z = 0.028, just on the face of a plate that is 0.055 thick.
        var spiral = Curve(Red.Shiny(0.6), 0.016, 0.02, 24, t => (Math.Sin(t * 12.4) * 0.12 * t, Math.Cos(t * 12.4) * 0.12 * t, 0.028));
        // The back gets the same spiral. The yaw of 180 degrees takes a point (0.1, 0.05, 0.028)
        // to (-0.1, 0.05, -0.028), and Mirror brings x back to 0.1, so only the depth has changed
        // side. The disc reaches down to 0.46 - 0.165 = 0.295, and the stick at 0.32 ends inside
        // it.
        return Part.Of(Rod(icing, (0, -0.22, 0), (0, 0.32, 0), 0.017),
            Part.Of(Plate(icing, 0.055, 72, Rim), spiral, spiral.Turn(yaw: 180).Mirror()).At(0, 0.46, 0).Proud());

        // Walks once around the sweet, from the top towards positive x, and gives the edge for
        // each t from 0 to 1.
        static (double X, double Y) Rim(double t)
        {
            // Without a bite in this direction the full radius stands.
            double angle = t * Math.Tau, radius = Radius;

            // The bites are circles centred at 0.35, 0.75 and 1.15 radians. The middle one lies
            // nearer to the centre, at 0.143 instead of 0.16, and so goes deeper.
            for (int tooth = -1; tooth <= 1; tooth++)
            {
                // Where the line from the middle enters the tooth's circle.
                double off = angle - 0.75 - tooth * 0.4, middle = tooth == 0 ? 0.143 : 0.16, aside = middle * Math.Sin(off);

                // The cosine keeps out circles on the far side, and the second test keeps the root
                // from turning negative where the line misses the circle. Straight through a bite
                // the edge falls to 0.143 - 0.045 = 0.098 in the middle and to 0.115 beside it.
                // Where bites overlap, Min keeps the deeper one.
                if (Math.Cos(off) > 0 && Math.Abs(aside) < Tooth)
                    radius = Math.Min(radius, middle * Math.Cos(off) - Math.Sqrt(Tooth * Tooth - aside * aside));
            }

            // With t = 0.119, the middle of the bites, this gives about (0.067, 0.072).
            return (Math.Sin(angle) * radius, Math.Cos(angle) * radius);
        }
    }

    /// <summary>
    /// The bucket's outline climbs the outside, crosses the rim at 0.305 and comes back down inside
    /// to 0.25, which gives the wall its thickness.
    /// </summary>
    private static Part IceBucket()
    {
        // One cube serves five times. It is centred on the origin, so each copy can be turned
        // freely before it is put in its place near the rim.
        var cube = Box(ice.Lighter(0.2), 0.11, 0.11, 0.11, 0.02);
        return Part.Of(
            Turned(Silver.Darker(0.12), (0.24, 0), (0.25, 0.012), (0.325, 0.27), (0.345, 0.28), (0.345, 0.305), (0.315, 0.305),
                (0.3, 0.25)), Hoop(Silver, 0.265, 0.016).At(0, 0.06, 0), Hoop(Silver, 0.3, 0.014).At(0, 0.2, 0),
            Part.Of(Ball(Silver, 0.03).At(0.33, 0.2, 0), Hoop(Silver, 0.05, 0.014).Turn(pitch: 90, yaw: 90).At(0.35, 0.15, 0)).Pair(),
            cube.Turn(yaw: 20, pitch: 25, roll: 10).At(0.21, 0.3, 0.08), cube.Turn(yaw: 50, roll: 30).At(-0.2, 0.31, 0.1),
            cube.Turn(yaw: 70, pitch: 35).At(0.02, 0.29, 0.23), cube.Turn(yaw: 10, pitch: 45).At(0.14, 0.31, -0.2),
            cube.Turn(yaw: 35, roll: 40).At(-0.15, 0.3, -0.2));
    }

    /// <summary>
    /// The block starts at height 0.24, below the rim of the bucket, so its lower edge is hidden
    /// among the cubes.
    /// </summary>
    private static Part IceBlock()
    {
        // The glove is seen through the ice, so it has taken on some of its colour.
        var glove = Blue.Mix(ice, 0.25).Shiny(0.9);
        // The yaw comes before the scaling, so the block is flattened from front to back and not
        // along a diagonal. The glove is put together upright around its own centre, then tilted
        // and moved to the front as one piece.
        return Part.Of(
            Cut(ice, 4, (0.2, 0.24), (0.2, 0.46), (0.24, 0.58), (0.2, 0.67), (0.08, 0.7)).Turn(yaw: 45).Scale(1, 1, 0.9),
            Ball(frost, 0.06).At(0, 0.66, 0.15).Ring(11),
            Part.Of(Ball(glove, 0.048, 0.055, 0.012), Box(glove, 0.07, 0.05, 0.02, 0.01).At(0, -0.07, 0),
                Cone(glove, (0.03, 0.03, 0), (0.045, 0.1, 0), 0.015, 0.014), Cone(glove, (0.008, 0.04, 0), (0.012, 0.12, 0), 0.015, 0.014),
                Cone(glove, (-0.018, 0.04, 0), (-0.022, 0.11, 0), 0.015, 0.014),
                Cone(glove, (-0.04, -0.01, 0), (-0.085, 0.04, 0), 0.016, 0.014))
                .Turn(roll: -12).At(0, 0.44, 0.132));
    }

    /// <summary>
    /// A cap of frost carries six tall icicles and six short ones between them.
    /// </summary>
    private static Part IcicleCrown()
    {
        // Leans outwards by 12 degrees and stands at z = 0.125, within the cap's radius of about
        // 0.156, so its foot is hidden in the frost.
        var tall = Cut(ice.Lighter(0.3), 5, (0.036, 0), (0.03, 0.1), (0, 0.27)).Turn(pitch: 12).At(0, 0.09, 0.125);
        // Scaling the finished icicle also scales its position: its foot drops from 0.09 to 0.063,
        // and the extra 0.03 lifts it back to 0.093. The start at 30 degrees puts the short ones
        // halfway between the tall ones.
        return Part.Of(Turned(frost, (0.14, 0.06), (0.158, 0.07), (0.156, 0.1), (0.12, 0.13), (0, 0.17)), tall.Ring(6),
            tall.Scale(0.8, 0.7, 0.8).At(0, 0.03, 0).Ring(6, fromDegrees: 30)).Proud();
    }

    /// <summary>
    /// Flat in the xy plane around its centre, so it faces forward.
    /// </summary>
    private static Part Snowflake()
    {
        // One arm points straight up, with a mirrored pair of twigs from just above its middle.
        var arm = Part.Of(Rod(frost, (0, 0, 0), (0, 0.15, 0), 0.012), Rod(frost, (0, 0.08, 0), (0.045, 0.125, 0), 0.009).Pair());
        // Six arms at 60 degrees fill the circle; the ball covers the place where they meet.
        return Part.Of([.. Enumerable.Range(0, 6).Select(i => arm.Turn(roll: i * 60)), Ball(Sky.Shiny(1), 0.026)]).Proud();
    }

    /// <summary>
    /// Worn as a hat: the hoops at 0.085 and 0.3 cover the two open edges of the shade, so their
    /// radii follow those of its outline.
    /// </summary>
    private static Part Lampshade()
    {
        // The barbs take their roots from Feeler, the same function that draws the stem, so they
        // stay on it. Dividing by 6.5 spreads them from 0.15 to 0.92 and leaves the tip bare.
        var antenna = Part.Of([Curve(moth.Darker(0.25), 0.012, 0.007, 8, Feeler),
                .. Enumerable.Range(1, 6).Select(
                    i => Cone(moth.Darker(0.25), Feeler(i / 6.5), (Feeler(i / 6.5).X + 0.05, Feeler(i / 6.5).Y + 0.03, 0), 0.01, 0.005))]);
        // The glowing disc sits just below the lower edge, and 22 golden drops hang around it. The
        // feelers are placed at the top rim and then mirrored.
        return Part.Of(
            Folded(shade, 14, 0.02, (0.3, 0.08), (0.26, 0.15), (0.18, 0.27), (0.15, 0.3)), Hoop(Red, 0.3, 0.018).At(0, 0.085, 0),
            Hoop(Red, 0.152, 0.016).At(0, 0.3, 0), Cone(Gold.Trim, (0, 0.08, 0.3), (0, 0.02, 0.305), 0.011, 0.016).Ring(22),
            Turned(new Paint(0xFFE08A, 0, 0.9f).Pride, (0.16, 0.066), (0.28, 0.072)), antenna.At(0.04, 0.29, 0).Pair());

        // Starts at the origin and rises steeply, since x grows with the square of t. The height
        // peaks at 0.24 near t = 0.83 and sinks to 0.227 at the end, which makes the tip droop.
        static Spot Feeler(double t) => (t * t * 0.26, Math.Sin(t * 1.9) * 0.24, 0);
    }

    /// <summary>The right half of her cloak: an upper and a lower wing with an eye on each, seen from both sides.</summary>
    private static Part MothWing()
    {
        // Turns a place on the cloth into a point: across sweeps from the upper edge to the lower,
        // along goes from the shoulder to the rim.
        static Spot Weave(double across, double along)
        {
            // The angle falls from 0.25 to -1.5 radians. Two parabolas set the reach: each peaks
            // at 0.5, at 0.22 for the upper wing and at 0.78 for the lower one, and near 0.55 they
            // drop to between 0.30 and 0.35, which leaves the notch between the wings.
            double angle = 0.25 - across * 1.75,
            lobes = across < 0.55 ? 0.5 - Math.Pow((across - 0.22) * 1.9, 2) * 0.5 : 0.5 - Math.Pow((across - 0.78) * 2.2, 2) * 0.6;
            // At along = 0 every across gives (0, 0, -0.02), so the whole wing gathers in one
            // point at the shoulder. The rim curves forward to z = 0.05.
            return (Math.Cos(angle) * lobes * along, Math.Sin(angle) * lobes * along, along * along * 0.07 - 0.02);
        }

        // Each smaller ball is flatter in outline but deeper in z, from 0.2 up to 0.38, so it
        // pokes through the one around it on both faces. Sizes are shares of the outermost ball.
        static Part Eye(double across, double along, double size) => Part.Of(Ball(0x5A4450, 1, 1, 0.2), Ball(Yellow, 0.76, 0.76, 0.28),
            Ball(0x241A26, 0.44, 0.44, 0.34), Ball(White, 0.13, 0.13, 0.38).At(-0.15, 0.18, 0)).Scale(size).At(Weave(across, along));
        // The pale band covers along from 0.45 to 0.57 at one fixed depth of 0.0055. The wing
        // itself lies between -0.006 and 0.003 there, so the band stays in front of it. The eyes
        // sit near the widest place of each lobe.
        return Part.Of(Cloth(moth.Darker(0.1), 12, 4, Weave),
            Cloth(moth.Lighter(0.35), 12, 2,
                (across, along) => Weave(across, 0.45 + along * 0.12) with { Z = Weave(across, 0.5).Z + 0.008f }), Eye(0.25, 0.74, 0.085),
            Eye(0.8, 0.72, 0.07));
    }
}
