/*
 * Builds the seven chests as figurines of rank Thing, each call making a new one; FigurineBook
 * calls them by name and keeps the results. Hinged supplies the body with its lid joint, and the
 * entries in braces go through Figurine.Add, which moves each part from its joint's own origin to
 * its place. The private helpers return parts, most of them built around their own middle, which
 * the recipes then move, turn, mirror or repeat. x runs across, y up and z to the front. Scattered
 * details are computed from their index, so a chest looks the same every time it is built.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// What the house keeps its treasures in. A chest's lid is placed by its hinge and opens by itself; what lies below it
/// is always there.
/// </summary>
internal static class Chests
{
    /// <summary>
    /// Other shades are derived from these, so a change here carries further: the cigar box's lid
    /// is cedar made lighter, and the trunk's lid is trunk made lighter.
    /// </summary>
    private static readonly Paint cedar = new(0xC78A55, 0.25f), rubber = new(0xD8433C, 0.5f), trunk = new(0xE0752C, 0.3f);
    /// <summary>
    /// The hat box takes its stripes and its lid from lilac. Silver is shared by the sewing box,
    /// its trays and the pins in its cushion.
    /// </summary>
    private static readonly Paint lilac = new(0x8E5BD6, 0.25f), lacquer = new(0xB3202F, 1), silver = new(0xC3CEDC, 0.95f);
    /// <summary>
    /// The jar's belly is drawn in light; glass makes its foot, neck and lid, so the sweets are not
    /// covered by a second wall.
    /// </summary>
    private static readonly Paint glass = new(0xA9DCEF, 1, 0.15f), light = new(0xFFD76A, 0.9f, 0.35f);

    /// <summary>A cigar box. The rubber band makes it a chest.</summary>
    public static Figurine Wooden() => new("sp_chest_wooden", Hinged(height: 0.36, depth: 0.3), rank: Rank.Thing)
    {
        { Joint.Body, Box(cedar, 0.94, 0.36, 0.6, 0.015).At(0, 0.18, 0), Box(Cream, 0.955, 0.035, 0.615, 0.01).At(0, 0.02, 0),
            Box(Cream, 0.955, 0.03, 0.615, 0.01).At(0, 0.335, 0) },
        { Joint.Body, Seal().At(0.1, 0.18, 0.3), Box(rubber, 0.07, 0.37, 0.64, 0.02).At(-0.24, 0.185, 0),
            Treasure(0.4, 0.24, Leaf.Darker(0.35)).At(0, 0.35, 0) },
        { Joint.Lid, Box(cedar.Lighter(0.1), 0.98, 0.075, 0.64, 0.015).At(0, 0.04, 0.3),
            Lining(0.41, 0.25, Leaf.Darker(0.35)).At(0, 0, 0.3), Box(rubber, 0.07, 0.09, 0.68, 0.02).At(-0.24, 0.045, 0.3) },
        { Joint.Lid, Seal().Scale(1.5, 1.2, 1).Turn(pitch: -90).At(0.1, 0.08, 0.3), Ball(Brass, 0.03).At(0.1, 0.03, 0.63) },
    };

    /// <summary>A biscuit tin. The lion on the lid has counted the biscuits.</summary>
    public static Figurine Golden() => new("sp_chest_gold", Hinged(height: 0.38, depth: 0.42), rank: Rank.Thing)
    {
        { Joint.Body, Turned(Brass, (0.41, 0), (0.44, 0.015), (0.44, 0.05), (0.425, 0.06), (0.425, 0.33), (0.44, 0.34), (0.44, 0.375)),
            Turned(Red.Shiny(0.6), (0.42, 0.1), (0.432, 0.11), (0.432, 0.28), (0.42, 0.29)) },
        { Joint.Body, Biscuit().At(0, 0.195, 0.43).Ring(9), Treasure(0.36, 0.36, Brick).At(0, 0.373, 0) },
        { Joint.Lid, Turned(Brass, (0.462, 0), (0.465, 0.07), (0.4, 0.115), (0.25, 0.135)).At(0, 0, 0.42),
            Hoop(Gold, 0.462, 0.016).At(0, 0.035, 0.42), Lining(0.37, 0.37, Brick).At(0, 0, 0.42), Lion().At(0, 0.13, 0.4) },
    };

    /// <summary>A sewing box: first the lid, then the trays unfold to both sides.</summary>
    public static Figurine Platinum() => new("sp_chest_platinum",
        Hinged(height: 0.42, depth: 0.28) with { Wing = (0.21, 0.35, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Box(silver, 0.84, 0.24, 0.54, 0.03).At(0, 0.18, 0), Ball(silver.Darker(0.2), 0.06).At(0.36, 0.06, 0.21).Pair(),
            Ball(silver.Darker(0.2), 0.06).At(0.36, 0.06, -0.21).Pair(), Treasure(0.36, 0.21, Rose.Darker(0.2)).At(0, 0.27, 0),
            TapeMeasure(), Ornament().At(0.08, 0.18, 0.272) },
        { Joint.RightWing, Tray(Red, Blue) },
        { Joint.LeftWing, Tray(Yellow, Leaf).Mirror() },
        { Joint.Lid, Box(silver.Lighter(0.2), 0.88, 0.09, 0.58, 0.035).At(0, 0.045, 0.28),
            Lining(0.36, 0.22, Rose.Darker(0.2)).At(0, 0, 0.28),
            Curve(silver.Darker(0.25), 0.02, 0.02, 10, t => (Math.Cos(t * Math.PI) * 0.2, 0.08 + Math.Sin(t * Math.PI) * 0.1, 0.16)),
            PinCushion().At(0.12, 0.09, 0.36) },
    };

    /// <summary>A sweet jar. Nobody knows how the light got in, and nobody has tried to get it out.</summary>
    public static Figurine Crystal() => new("sp_chest_crystal", Hinged(height: 0.6, depth: 0.28), rank: Rank.Thing)
    {
        { Joint.Body, Turned(light, (0.34, 0.03), (0.41, 0.05), (0.42, 0.1), (0.42, 0.36), (0.38, 0.47), (0.29, 0.54)),
            Turned(glass, (0.38, 0), (0.43, 0.015), (0.435, 0.06), (0.41, 0.075)),
            Turned(glass, (0.3, 0.5), (0.285, 0.54), (0.285, 0.58), (0.31, 0.6)), Shine(), Sweets(),
            Treasure(0.24, 0.24, Sky).At(0, 0.58, 0) },
        { Joint.Lid, Turned(glass, (0.335, 0), (0.335, 0.05), (0.26, 0.1), (0.1, 0.12)).At(0, 0, 0.28),
            Hoop(Gold, 0.332, 0.018).At(0, 0.03, 0.28), Ball(glass.Lighter(0.4), 0.1).At(0, 0.2, 0.28) },
    };

    /// <summary>A hat box. The bow is larger than any hat that was ever in it.</summary>
    public static Figurine Epic() => new("sp_chest_epic", Hinged(height: 0.4, depth: 0.42), rank: Rank.Thing)
    {
        { Joint.Body, Turned(lilac, (0.41, 0), (0.43, 0.015), (0.43, 0.4)),
            Box(lilac.Lighter(0.4), 0.075, 0.38, 0.02, 0.008).At(0, 0.2, 0.426).Ring(12, fromDegrees: 15),
            Ribbon(0.4).At(0, 0.2, 0.437).Ring(4), Treasure(0.37, 0.37, Rose).At(0, 0.393, 0) },
        { Joint.Lid, Turned(lilac.Darker(0.15), (0.46, 0), (0.46, 0.1), (0.44, 0.12), (0.2, 0.125)).At(0, 0, 0.42),
            Lining(0.38, 0.38, Rose).At(0, 0, 0.42), Ribbon(0.13).At(0, 0.06, 0.464).Ring(4).At(0, 0, 0.42),
            Part.Of(Box(Yellow.Shiny(0.5), 0.1, 0.02, 0.92, 0.008), Box(Yellow.Shiny(0.5), 0.92, 0.02, 0.1, 0.008)).At(0, 0.122, 0.42),
            Bow().At(0, 0.16, 0.42) },
    };

    /// <summary>It has been everywhere: the attic, the cellar, and once the garden shed.</summary>
    public static Figurine Legendary() => new("sp_chest_legendary", Hinged(height: 0.4, depth: 0.28),
        rank: Rank.Thing)
    {
        { Joint.Body, Box(trunk, 0.96, 0.4, 0.56, 0.03).At(0, 0.2, 0), Strap(0.4).At(0.3, 0.2, 0.285).Pair(),
            Corner().At(0.47, 0.055, 0.27).Pair(), Corner().At(0.47, 0.055, -0.27).Pair(), Stickers(),
            Treasure(0.42, 0.23, Teal.Darker(0.2)).At(0, 0.39, 0) },
        { Joint.Lid, Barrel(trunk.Lighter(0.08), 0.98, 0.29), Lining(0.43, 0.24, Teal.Darker(0.2)).At(0, -0.003, 0.28),
            Barrel(Walnut, 0.08, 0.305).At(0.3, 0, 0).Pair(), Barrel(Brass, 0.035, 0.3).At(0.475, 0, 0).Pair(),
            Box(Brass, 0.16, 0.13, 0.05).At(0, 0, 0.575), Ball(0x2A1A1E, 0.022, 0.03, 0.01).At(0, -0.01, 0.603) },
    };

    /// <summary>A music box. It plays whenever somebody looks, and stops when somebody listens.</summary>
    public static Figurine Immortal() => new("sp_chest_immortal",
        Hinged(height: 0.38, depth: 0.28) with { Head = (0, 0.54, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Box(lacquer, 0.82, 0.31, 0.54, 0.05).At(0, 0.215, 0), Box(Gold, 0.88, 0.05, 0.6, 0.02).At(0, 0.065, 0),
            Corner().At(0.39, 0.055, 0.25).Pair(), Corner().At(0.39, 0.055, -0.25).Pair(), Scrolls().At(0, 0.215, 0.272),
            Crank().At(0.41, 0.22, 0), Treasure(0.36, 0.22, Night).At(0, 0.36, 0) },
        { Joint.Lid, Box(lacquer, 0.88, 0.1, 0.6, 0.045).At(0, 0.055, 0.28), Box(Gold, 0.9, 0.03, 0.62, 0.012).At(0, 0.015, 0.28),
            Lining(0.38, 0.24, Night).At(0, 0, 0.28), Turned(Gold, (0.22, 0.1), (0.23, 0.11), (0.22, 0.13), (0.14, 0.14)).At(0, 0, 0.28) },
        { Joint.Head, Helmets.Crown(Gold, 6, 0.13).At(0, -0.02, 0), Turned(Red, (0.12, 0), (0.11, 0.07), (0, 0.11)),
            Ball(Gold, 0.03).At(0, 0.12, 0) },
    };

    /// <summary>
    /// Depth is the way from the middle back to the hinge, not the whole depth of the box. The
    /// cigar box has its lid joint at (0, 0.36, -0.3), so lid parts add 0.3 to z to lie over the
    /// box again; a new depth has to be changed in both places. The music box replaces Head to
    /// stand its crown on the lid, and the sewing box adds Wing.
    /// </summary>
    private static Body Hinged(double height, double depth) => new() { Head = (0, height, 0), Lid = (0, height, -depth) };

    /// <summary>A heap of coins and stones that shines from below, on a cloth of this half width and depth.</summary>
    private static Part Treasure(double width, double depth, Paint cloth)
    {
        // The cloth is 0.016 thick and raised by half of that, so its underside lies at the heap's
        // origin. The golden mound is a flat ball around that origin: its upper half rises 0.06
        // and its lower half sinks into the chest.
        var heap = new List<Part> { Lining(width, depth, cloth).At(0, 0.008, 0),
            Ball(Gold.Glowing(0.35), width * 0.92, 0.06, depth * 0.92) };

        // Nine pieces lie on the mound: six coins, and gems at 2, 5 and 8.
        for (int i = 0; i < 9; i++)
        {
            // 2.4 radians is about 137.5 degrees, so successive pieces land far apart and don't
            // line up in rows. The distance grows from 0.35 to 0.83 of the cloth's half size.
            double angle = i * 2.4, out1 = 0.35 + i * 0.06;
            // Piece 5 is the red gem, 2 and 8 are blue. Coins and gems keep their size however
            // small the cloth is.
            var piece = i % 3 == 2 ? Things.CutGem(i == 5 ? Red : Sky, 0.06) : Turned(Gold.Glowing(0.15), (0.07, -0.012), (0.075, 0),
                (0.07, 0.012));
            // The remainders give each piece its own tilt, pitch from -20 to 19 and roll from -25
            // to 24 degrees: piece 4 gets 8 and -13. Tilting comes before moving, so a piece turns
            // about its own middle. Height falls from 0.0445 to about 0.03 towards the edge,
            // following the mound, and width and depth stretch the spiral to the cloth's shape.
            heap.Add(piece.Turn(pitch: i * 37 % 40 - 20, roll: i * 53 % 50 - 25).At(Math.Sin(angle) * out1 * width, 0.055 - out1 * 0.03,
                    Math.Cos(angle) * out1 * depth));
        }

        // Joined into one part, so the caller can set the whole heap at the chest's rim with a
        // single At.
        return Part.Of([.. heap]);
    }

    /// <summary>
    /// Equal half sizes mean a round cloth, as in the biscuit tin; unequal ones a rectangle, so 0.4
    /// and 0.24 give 0.8 by 0.48. Both are 0.016 thick and centred, which Treasure relies on.
    /// </summary>
    private static Part Lining(double width, double depth, Paint cloth) =>
        width == depth ? Turned(cloth, (width, -0.008), (width, 0.008)) : Box(cloth, width * 2, 0.016, depth * 2, 0.006);

    /// <summary>
    /// Faces the front, like a label on a wall; for the cigar box's lid it is pitched by -90
    /// degrees to look up. The cone is flattened to 0.4 of its depth so that it stays close to the
    /// disc.
    /// </summary>
    private static Part Seal() => Part.Of(
        Disc(Cream, 0.11, 0.016), Hoop(Gold, 0.105, 0.01).Turn(pitch: 90), Ball(Red, 0.03, 0.03, 0.012).At(0, 0.035, 0.006),
        Cone(Red, (0, -0.045, 0.006), (0, 0.025, 0.006), 0.036, 0.014).Scale(1, 1, 0.4));

    /// <summary>
    /// Faces the front around its own middle, so Ring can set nine of them about the tin. At 0.43
    /// from the axis its face reaches 0.442, just proud of the red band at 0.432.
    /// </summary>
    private static Part Biscuit() => Part.Of(Disc(0xE9B872, 0.062, 0.024), Ball(Walnut, 0.011, 0.011, 0.006).At(0.022, 0.012, 0.012).Pair(),
        Ball(Walnut, 0.011, 0.011, 0.006).At(0, -0.024, 0.012));

    /// <summary>
    /// Lies along z with its head to the front. The head is put together around its own middle and
    /// moved to the neck as one piece.
    /// </summary>
    private static Part Lion()
    {
        // Raised by 0.115 before it is rolled, so nine copies at steps of 40 degrees close a full
        // circle of mane around the face.
        var tuft = Ball(Copper, 0.05, 0.055, 0.04).At(0, 0.115, 0);
        return Part.Of(
            Ball(Gold, 0.13, 0.11, 0.2).At(0, 0.07, -0.08), Ball(Gold, 0.05, 0.035, 0.09).At(0.09, 0.02, 0.13).Pair(),
            Tail(Gold, 0.022, 0.018, (0.05, 0.05, -0.26), (0.16, 0.03, -0.25), (0.2, 0.04, -0.12)), Ball(Copper, 0.04).At(0.2, 0.045, -0.1),
            Part.Of([.. Enumerable.Range(0, 9).Select(i => tuft.Turn(roll: i * 40)), Ball(Copper, 0.13, 0.13, 0.08).At(0, 0, -0.03),
                    Ball(Gold, 0.115, 0.105, 0.09).At(0, 0, 0.03), Ball(Cream, 0.05, 0.036, 0.03).At(0, -0.035, 0.11),
                    Ball(Walnut, 0.02, 0.014, 0.012).At(0, -0.012, 0.135),
                    Faces.Eyes(apart: 0.07, size: 0.62).Scale(0.72).At(0, 0.012, 0.012)]).At(0, 0.2, 0.07));
    }

    /// <summary>
    /// Measured in the sewing box's own coordinates and not around a middle, so it has to be
    /// changed along with the box's front at z 0.27.
    /// </summary>
    private static Part TapeMeasure()
    {
        // Six marks from y 0.26 down to 0.08, long and short in turn. Their middle lies at z
        // 0.292, just in front of the tape's face at 0.29, or they would vanish in it.
        var marks = Enumerable.Range(0, 6).Select(
            i => Box(Coal, i % 2 == 0 ? 0.05 : 0.03, 0.008, 0.006, 0.002).At(-0.22, 0.26 - i * 0.036, 0.292));
        // A spiral in the upright plane: the radius grows with t to 0.045 over 11 radians, about
        // one and three quarter turns. Its back meets the tape near z 0.291, and it ends at y
        // 0.02, which with its radius of 0.016 barely clears the ground.
        var end = Curve(Yellow, 0.016, 0.016, 12, t => (-0.22, 0.065 + Math.Sin(t * 11) * 0.045 * t, 0.33 + Math.Cos(t * 11) * 0.045 * t));
        // The tape stands from y 0.05 to 0.31 with its back against the box.
        return Part.Of([Box(Yellow, 0.09, 0.26, 0.02, 0.006).At(-0.22, 0.18, 0.28), end, .. marks]);
    }

    /// <summary>A shirt button for a lock, and thread sewn to both sides of it.</summary>
    private static Part Ornament() => Part.Of(
        Disc(Gold, 0.075, 0.025), Hoop(Gold.Lighter(0.3), 0.068, 0.012).Turn(pitch: 90).At(0, 0, 0.012),
        Ball(Walnut, 0.01, 0.01, 0.006).At(0.02, 0.02, 0.013).Pair(), Ball(Walnut, 0.01, 0.01, 0.006).At(0.02, -0.02, 0.013).Pair(),
        Curve(Rose, 0.01, 0.01, 14, t => (0.09 + t * 0.15, Math.Sin(t * 12) * 0.035, 0)).Pair());

    /// <summary>
    /// Centred on its wing joint at height 0.35, a tray 0.1 high fills the gap between the box's
    /// top at 0.3 and 0.4. The left one is mirrored by the recipe.
    /// </summary>
    private static Part Tray(Paint left, Paint right)
    {
        // The thread reaches a little into both wooden ends, 0.01 against 0.015 below and 0.07
        // against 0.068 above, so no gap shows.
        static Part Reel(Paint thread) => Part.Of(Turned(Oak, (0.05, 0), (0.05, 0.015)),
            Turned(thread, (0.04, 0.01), (0.045, 0.04), (0.04, 0.07)), Turned(Oak, (0.05, 0.068), (0.05, 0.083)));
        // Squeezed to 0.6, a reel is about 0.05 high and none ends above 0.07 here, which is 0.42
        // on the box: the height of the lid's hinge.
        return Part.Of(Box(silver.Darker(0.08), 0.41, 0.1, 0.53, 0.02), Box(Rose.Darker(0.15), 0.35, 0.02, 0.47, 0.01).At(0, 0.044, 0),
            Reel(left).At(-0.08, 0.02, 0.13).Scale(1, 0.6, 1), Reel(right).Scale(1, 0.6, 1).At(0.08, 0.02, 0.05),
            Reel(left).Scale(1, 0.6, 1).At(-0.05, 0.02, -0.12));
    }

    /// <summary>
    /// Each pin starts inside the cushion, and its head sits exactly at the rod's far end; move the
    /// two together.
    /// </summary>
    private static Part PinCushion() => Part.Of(
        Folded(Red, 6, 0.06, (0.08, 0), (0.125, 0.04), (0.11, 0.09), (0.03, 0.11)), Ball(Leaf, 0.05, 0.014, 0.05).At(0, 0.11, 0),
        Rod(silver, (0.05, 0.08, 0.03), (0.1, 0.19, 0.06), 0.006), Ball(Sky, 0.02).At(0.1, 0.19, 0.06),
        Rod(silver, (-0.03, 0.09, 0.04), (-0.06, 0.2, 0.07), 0.006), Ball(Yellow, 0.02).At(-0.06, 0.2, 0.07));

    /// <summary>
    /// Four rows of thirteen sweets around the jar's axis, already in the jar's coordinates.
    /// </summary>
    private static Part Sweets()
    {
        // The step of 5 below shares no factor with these seven, so the colours run 0, 5, 3, 1, 6,
        // 4, 2 and neighbours in a row differ. Another count needs the 7 there changed too.
        Paint[] flavours = [Red, Yellow, Leaf.Lighter(0.2), Orange, Rose, Violet.Lighter(0.2), Sky];
        return Part.Of([.. Enumerable.Range(0, 52).Select(i =>
        {
            // Whole-number division: sweets 0 to 12 are row 0, and 39 to 51 are row 3.
            int row = i / 13;
            // Rolled about its own middle, pushed out to the wall, then turned around the jar; in
            // another order the sweets would not form a ring. Half a step per row sets each sweet
            // over a gap. The top row stands at 0.365 instead of 0.39 because the jar narrows
            // there.
            return Ball(flavours[i * 5 % 7].Shiny(0.9).Glowing(0.12), 0.088, 0.062,
                0.05).Turn(roll: i * 47 % 90 - 45).At(0, 0.125 + row * 0.1, row == 3 ? 0.365 : 0.39).Turn(yaw: (i + row * 0.5) * 360 / 13);
        })]);
    }

    /// <summary>The window, mirrored in the glass.</summary>
    private static Part Shine() => Curve(White.Glowing(0.5), 0.014, 0.014, 8,
        t => (Math.Sin(0.95 - t * 0.7) * 0.408, 0.46, Math.Cos(0.95 - t * 0.7) * 0.408));

    /// <summary>
    /// Upright and facing the front. Moved to 0.437 its back touches the hat box's wall at 0.43; on
    /// the lid the four copies are ringed first and moved to the lid's middle afterwards, or they
    /// would circle the hinge.
    /// </summary>
    private static Part Ribbon(double length) => Box(Yellow.Shiny(0.5), 0.1, length, 0.014, 0.006);

    /// <summary>
    /// Built around the knot, with one side drawn and the other mirrored.
    /// </summary>
    private static Part Bow()
    {
        // Along runs from the knot out to x 0.29 and back to 0.02. The first half goes over the
        // top, about 0.13 high at a quarter, and the second returns below; the band widens from
        // 0.1 at the knot to 0.2 at the far end.
        var loop = Cloth(Yellow.Shiny(0.5), 3, 10,
            (across, along) => (0.02 + Math.Sin(along * Math.PI) * 0.27,
                Math.Sin(along * Math.Tau) * 0.09 + Math.Sin(along * Math.PI) * 0.06,
                (across - 0.5) * (0.1 + Math.Sin(along * Math.PI) * 0.1)));
        // The knot's ball hides where the loops begin and end at x 0.02. The two tails run forward
        // and sink by 0.02, to about 0.13 above the hinge, so they rest just over the lid.
        return Part.Of(loop.Pair(), Ball(Orange.Shiny(0.5), 0.06, 0.055, 0.065),
            Cloth(Yellow.Shiny(0.5), 2, 5,
                (across, along) => (0.02 + along * 0.15 + (across - 0.5) * 0.1, -0.01 - along * along * 0.02, 0.03 + along * 0.26)).Pair());
    }

    /// <summary>
    /// Length changes the strap alone; the buckle stays 0.09 above its middle. Each layer reaches a
    /// little further forward than the one before, so none is swallowed.
    /// </summary>
    private static Part Strap(double length) => Part.Of(Box(Walnut, 0.08, length, 0.02, 0.008),
        Box(Brass, 0.11, 0.07, 0.025, 0.01).At(0, 0.09, 0.006), Box(Walnut.Darker(0.3), 0.06, 0.03, 0.03, 0.008).At(0, 0.09, 0.008));

    /// <summary>
    /// A ball of radius 0.055 that the recipes set at y 0.055, so it touches the ground and serves
    /// as a foot as well.
    /// </summary>
    private static Part Corner() => Ball(Brass, 0.055);

    /// <summary>The round lid of a trunk, as wide as asked and seen from its hinge.</summary>
    private static Part Barrel(Paint paint, double width, double half) => Plate(paint, width, 13, t =>
    {
        // Straight up at both ends, and a flat arch between them.
        double angle = Math.Clamp((t * 13 - 1) / 10, 0, 1) * Math.PI;
        // With t = k/13, points 0 and 12 are the lower corners at height 0, and 1 and 11 stand
        // 0.04 straight above them. Those between arch up to 0.04 + half * 0.62, so 0.22 for a
        // half of 0.29. Bands passed a larger half, such as 0.305, lie outside the lid.
        return (Math.Cos(angle) * half, t is 0 or > 0.9 ? 0 : 0.04 + Math.Sin(angle) * half * 0.62);
    }).Turn(yaw: 90).At(0, 0, 0.28);

    /// <summary>
    /// In the trunk's coordinates: most front stickers sit at z 0.286, half their thickness before
    /// the wall at 0.28, and those on the ends at x 0.484. Each is tilted before it is moved, so it
    /// turns in place. The star's ten corners alternate between radius 0.06 and 0.026.
    /// </summary>
    private static Part Stickers() => Part.Of(
        Part.Of(Disc(Blue, 0.085, 0.012),
            Plate(White, 0.016, 10,
                t => (Math.Sin(t * Math.Tau) * (t * 10 % 2 < 0.5 ? 0.06 : 0.026),
                    Math.Cos(t * Math.Tau) * (t * 10 % 2 < 0.5 ? 0.06 : 0.026)))).Turn(roll: 12).At(-0.12, 0.24, 0.286),
        Part.Of(Box(Cream, 0.17, 0.11, 0.012, 0.006), Box(Red, 0.17, 0.03, 0.016, 0.006).At(0, -0.03, 0),
            Ball(Yellow, 0.026, 0.026, 0.01).At(0.03, 0.02, 0.006)).Turn(roll: -9).At(0.11, 0.12, 0.286),
        Part.Of(Plate(Leaf, 0.012, (-0.08, -0.06), (0.08, -0.06), (0, 0.08)),
            Ball(White, 0.02, 0.02, 0.01).At(0, -0.02, 0.006)).Turn(roll: 8).At(0.12, 0.26, 0.284),
        Disc(Violet, 0.06, 0.012).Turn(yaw: 90).At(0.484, 0.22, 0.08),
        Box(Teal, 0.012, 0.1, 0.14, 0.006).Turn(pitch: 14).At(0.484, 0.14, -0.1),
        Box(Yellow, 0.012, 0.1, 0.16, 0.006).Turn(pitch: -10).At(-0.484, 0.2, 0.05));

    /// <summary>
    /// Faces the front around its middle, for the music box's wall at z 0.27.
    /// </summary>
    private static Part Scrolls()
    {
        // One curl of 9 radians that drifts from x 0.1 to about 0.31 while its height shrinks from
        // 0.07 to 0.042, so it tightens outwards and stays on the wall, which ends at 0.41.
        var scroll = Curve(Gold, 0.011, 0.008, 18,
            t => (0.1 + t * 0.2 + Math.Sin(t * 9) * 0.05 * (1 - t * 0.3), Math.Cos(t * 9) * 0.07 * (1 - t * 0.4), 0));
        // The disc's radius of 0.07 fills the space between the two curls, which start at x 0.1.
        // The gem is pitched to face the front.
        return Part.Of(scroll.Pair(), Disc(Gold, 0.07, 0.02), Things.CutGem(Sky, 0.045).Turn(pitch: 90).At(0, 0, 0.015));
    }

    /// <summary>
    /// The axle starts at the origin, which the recipe puts on the box's side at x 0.41. Each rod
    /// takes up the end of the last; the handle begins 0.01 before the arm to cover the joint.
    /// </summary>
    private static Part Crank() => Part.Of(Rod(Gold, (0, 0, 0), (0.09, 0, 0), 0.018), Rod(Gold, (0.09, 0, 0), (0.09, 0.12, 0.04), 0.016),
        Rod(Gold, (0.08, 0.12, 0.04), (0.14, 0.12, 0.04), 0.012), Ball(Ivory, 0.034).At(0.15, 0.12, 0.04));
}
