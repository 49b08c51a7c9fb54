/*
 * Puts together the arena ArenaLibraryDesk, with Create as the way in. Desk lays itself at Top,
 * while Lake, Books and Tools stand on 0 and are lowered to Top together. The boat and the worm
 * are moving props: Sail and Read turn the time in seconds into a matrix in arena coordinates and
 * keep no state between calls. Some places are written down twice, once for a shape and once for
 * what moves or burns there, and have to be changed together.
 */
using System.Numerics;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Client.Graphics.Arenas.Household;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// A desk late at night. The spilled ink has become a lake with a boat and a lighthouse, and the bookworm does not
/// understand how anybody can play with all these books around.
/// </summary>
internal static class LibraryDesk
{
    private const double Top = -0.25, Left = -17.5, Right = 28.5, Near = -14, Far = 20.5;

    private static readonly Paint leather = new(0x431D1E, 0.2f);
    private static readonly Paint wood = Walnut.Darker(0.45);
    private static readonly Paint ink = new(0x1A2658, 0.9f);

    /// <summary>
    /// The place of the flame in arena coordinates, with Top already in its height. Lake works back
    /// from it: the candle is 1.55 + 0.25 - 0.2 = 1.6 high and stands 0.2 up on its foot, so that
    /// after lowering by Top it ends at 1.55. The lamp hangs 1 above.
    /// </summary>
    private static readonly Vector3 lighthouse = new(2.5f, 1.55f, 17);

    public static Arena Create() => new(
        "ArenaLibraryDesk",
        new Light
        {
            Sun = new Vector3(1.12f, 0.90f, 0.64f),
            Sky = new Vector3(0.34f, 0.34f, 0.58f) * 0.5f,
            Backdrop = new(0.09f, 0.06f, 0.08f),
            Lamp = lighthouse + new Vector3(0, 1, 0),
            LampColor = new Vector3(3.2f, 1.9f, 0.8f),
            LampReach = 24,
            Flicker = 0.09f,
        },
        OwnCells: 0xA27E56,
        EnemyCells: 0x44586A,
        Bench: (wood.Lighter(0.2), 0x7A3430),
        Desk(),
        Part.Of(Lake(), Books(), Tools()).At(0, Top, 0),
        Seat: Book(0x2F5A4E, 2.9, 0.65, 2.8).Turn(yaw: 8).At(0, -0.66, 0))
    {
        Moving = [new("Boat", Boat(), Sail), new("Worm", Worm(), Read) { Breath = 3 }],
        Effects = [(Flame, lighthouse), (Flame, new(-6.6f, 5.2f, 17.5f)), (Flame, new(-8.6f, 3.9f, 19))],
    };

    private static Part Desk()
    {
        // The side planks run on to Far + 4 and the far plank fills only the width between them,
        // so no corner is laid twice. The wood lies 0.08 above the leather, like a raised frame.
        return Part.Of(
            Floor(leather, Left, Right, Near, Far, Top, 1.7),
            Tooling(1), Tooling(1.5),
            Floor(wood, Left - 7, Left, Near, Far + 4, Top + 0.08, 3.5),
            Floor(wood, Right, Right + 7, Near, Far + 4, Top + 0.08, 3.5),
            Floor(wood, Left, Right, Far, Far + 4, Top + 0.08, 3.5),
            Drawers().At((Left + Right) / 2, Top, Far + 4));

        // Gold lines pressed into the leather.
        Part Tooling(double inset)
        {
            Paint gold = Gold.Darker(0.35);
            // Just above the leather, so that the gold is not lost in it, and still below the
            // wood. Three lines are enough, since the side ones run out at the near edge. With an
            // inset of 1 the far line goes from z 19.38 to 19.5.
            const double Height = Top + 0.02, Line = 0.12;
            return Part.Of(
                Floor(gold, Left + inset, Right - inset, Far - inset - Line, Far - inset, Height, 4),
                Floor(gold, Left + inset, Left + inset + Line, Near, Far - inset, Height, 4),
                Floor(gold, Right - inset - Line, Right - inset, Near, Far - inset, Height, 4));
        }
    }

    /// <summary>
    /// Nine fronts, 6.6 apart and 6.4 wide, leave gaps of 0.2, and i - 4 centres the row. Each box
    /// reaches from z 0 to 3, so the knob at -0.2 sticks out towards the players.
    /// </summary>
    private static Part Drawers() => Part.Of([.. Enumerable.Range(0, 9).Select(i => Part.Of(
        Box(wood.Lighter(0.05 * (i % 2)), 6.4, 5, 3, 0.2).At(0, 2.5, 1.5),
        Ball(Brass, 0.3).At(0, 2.6, -0.2)).At((i - 4) * 6.6, 0, 0))]);

    private static Part Lake()
    {
        var shore = Plate(ink, 0.06, 28, t =>
        {
            // Whole multiples of the angle, 3 and 5, make the shore meet itself after one round.
            // The radius stays between 1.24 and 1.76 before the width is stretched by 1.75.
            double angle = t * Math.Tau, radius = 1.5 + 0.16 * Math.Sin(angle * 3 + 1) + 0.1 * Math.Sin(angle * 5);
            return (Math.Cos(angle) * radius * 1.75, Math.Sin(angle) * radius);
        });
        // The plate is drawn upright and laid flat by the pitch. The bottle is rolled by 94
        // degrees, 4 past level, so its neck points a little down; the yaw comes after that and
        // turns the lying bottle.
        return Part.Of(
            shore.Turn(pitch: 90).At(5, 0.03, 15.9),
            Part.Of(
                Cut(Sky.Shiny(0.9), 8, (0.9, 0), (0.95, 0.1), (0.95, 1.2), (0.5, 1.5), (0.45, 1.9), (0.6, 1.95), (0.6, 2.1)),
                Turned(ink, (0.46, 2.08), (0.44, 2.12))).Turn(roll: -94).Turn(yaw: -28).At(8.1, 0.9, 17.6),
            Turned(Brass, (0.85, 0), (0.9, 0.1), (0.75, 0.2), (0.55, 0.25), (0.5, 0.4)).At(lighthouse.X, 0, lighthouse.Z),
            Candle(lighthouse.Y - Top - 0.2).At(lighthouse.X, 0.2, lighthouse.Z));
    }

    /// <summary>Folded from a page that nobody will miss.</summary>
    private static Part Boat() => Part.Of(
        Cut(White, 4, (0.4, 0), (0.72, 0.4), (0.66, 0.4), (0.42, 0.16)).Scale(1.5, 1, 0.62),
        Plate(White.Darker(0.05), 0.07, (-0.62, 0.1), (0.62, 0.1), (0, 1.25)));

    private static Matrix4x4 Sail(float time)
    {
        // One round takes about 52 seconds. Rocking comes first, about the boat's own length, then
        // the heading, then the place. The path is an oval about the lake's middle, 5 and 15.9 as
        // in Lake. The turn takes the boat's x axis to (cos, -sin), close to the way it is moving;
        // with sine and cosine swapped in the path it would drift sideways.
        float angle = time * 0.12f;
        return Matrix4x4.CreateRotationX(0.08f * MathF.Sin(time * 1.9f)) * Matrix4x4.CreateRotationY(angle)
            * Matrix4x4.CreateTranslation(5 + 1.5f * MathF.Sin(angle), (float)Top + 0.05f, 15.9f + 0.7f * MathF.Cos(angle));
    }

    private static Part Worm()
    {
        // The body goes 1.2 below the origin, more than the 0.9 by which Read lifts it.
        return Part.Of(
            Tail(GoblinGreen, 0.3, 0.27, (0, -1.2, 0), (0, 0, 0), (0.05, 0.6, -0.1), (0, 1, -0.25)),
            Ball(GoblinGreen, 0.36, 0.33, 0.34).At(0, 1.15, -0.32),
            Part.Of(Ball(White, 0.1).At(0.14, 1.22, -0.6), Ball(Coal, 0.055).At(0.14, 1.21, -0.69),
                Hoop(Gold, 0.15, 0.025).Turn(pitch: 90).At(0.15, 1.21, -0.66)).Pair());
    }

    /// <summary>It reads, and every now and then it has to look who is making that noise.</summary>
    private static Matrix4x4 Read(float time)
    {
        // A sine of 17 seconds, made four times too high and cut off to 0 and 1, gives long rests
        // with short moves between. The worm is down for 8.5 seconds, rises in about 0.7, stays up
        // for about 7 and sinks as fast as it rose.
        float up = Math.Clamp(MathF.Sin(time * MathF.Tau / 17 + 1) * 4, 0, 1);
        return Matrix4x4.CreateRotationY(0.5f * MathF.Sin(time * 0.9f)) * Matrix4x4.CreateTranslation(14.5f, 2.3f + 0.9f * up, 13.1f);
    }

    /// <summary>
    /// The first tower is the worm's: Read puts it at x 14.5 and z 13.1, so the two move together.
    /// </summary>
    private static Part Books() => Part.Of(
        Tower(2.8, 3.4, Night, Brick, Teal, Leather).At(14.9, 0, 13.3),
        Tower(5, 6.4, Brick, Night, Moss, Violet.Darker(0.3), Leather, Teal.Darker(0.2)).At(-13, 0, 12.5),
        Tower(4.4, 6, Moss, Crimson, Night).Turn(yaw: 20).At(26, 0, 17),
        OpenBook().Turn(yaw: 12).At(-10.5, 0, 1.5));

    private static Part OpenBook()
    {
        // Each page rises from the middle and falls towards its edge.
        var page = Floor(Cream, 0.05, 3, -2.2, 2.2, 6, 1, (x, _) => Height(x));
        // The lines use the same Height as the page, plus 0.02, and so follow its curve without
        // sinking in. The eighth is shorter, like the end of a paragraph.
        var lines = Part.Of([.. Enumerable.Range(0, 8).Select(i =>
            Floor(Cream.Darker(0.55), 0.6, i == 7 ? 1.5 : 2.5, 1.6 - i * 0.42, 1.68 - i * 0.42, 4, 1, (x, _) => 0.02 + Height(x)))]);
        return Part.Of(
            Slab(Brick, 6.3, 0.1, 4.7).At(0, 0.05, 0),
            Slab(Cream.Darker(0.12), 5.9, 0.3, 4.38).At(0, 0.2, 0),
            page.Pair(), lines.Pair(),
            Slab(Red, 0.22, 0.02, 3).At(0.5, 0.66, -1.2));

        // For x from 0 to 3 only: below 0 the root is not a number. That is why one page is built,
        // from 0.05 on, and Pair makes the other. The root moves the crest towards the middle of
        // the book: 0.63 at x 0.75, then down to 0.35 at 3, the top of the block of pages.
        static double Height(double x) => 0.35 + 0.28 * Math.Sin(Math.Sqrt(x / 3) * Math.PI);
    }

    private static Part Tools() => Part.Of(
        Candlestick(3.4).At(-6.6, 0, 17.5),
        Candlestick(2.1).At(-8.6, 0, 19),
        Globe().At(20.4, 0, 13.5),
        Letter().Turn(yaw: -18).At(-8.8, 0, -7),
        Quill().Turn(yaw: 35).At(-5.6, 0, -6.4),
        Glasses(Gold).Turn(yaw: -16).At(17.6, 0, 4.6),
        Magnifier().Turn(yaw: 40).At(19.5, 0, -4));

    /// <summary>
    /// Foot and shaft have fixed heights up to 0.8 and the knob sits at half the height, so below
    /// 1.6 the profile would turn back on itself. Create sets the flames by number: 3.4 + 2 for the
    /// candle, less 0.25, is about 5.2. A new height needs a new flame.
    /// </summary>
    private static Part Candlestick(double height) => Part.Of(
        Turned(Brass, (1.1, 0), (1.15, 0.12), (0.4, 0.4), (0.2, 0.8), (0.3, height * 0.5), (0.18, height * 0.6), (0.25, height - 0.3),
            (0.7, height - 0.1), (0.7, height)),
        Candle(2).At(0, height, 0));

    private static Part Globe()
    {
        // Moved out to 1.93 before it is turned, the land slides over the ball instead of turning
        // on the spot. It reaches to 2.28, so it stands out of the sea at 2.1 and stays inside the
        // hoop at 2.3. The scaled ones keep 1 for z, or they would leave the surface.
        var land = Ball(Moss.Lighter(0.1), 0.9, 0.7, 0.35).At(0, 0, -1.93);
        return Part.Of(
            Turned(wood.Lighter(0.2), (1.5, 0), (1.55, 0.2), (0.5, 0.5), (0.25, 1)),
            Part.Of(
                Ball(Blue.Lighter(0.15).Shiny(0.4), 2.1),
                land.Turn(pitch: 35, yaw: 20), land.Scale(0.8, 1.3, 1).Turn(pitch: 60, yaw: -40), land.Turn(pitch: 10, yaw: -60),
                land.Scale(1.2, 0.8, 1).Turn(pitch: 72, yaw: 150), land.Turn(pitch: 20, yaw: 85),
                Hoop(Brass, 2.3, 0.1).Turn(roll: 90)).Turn(roll: -23).At(0, 3.1, 0));
    }

    private static Part Letter() => Part.Of(
        Slab(Cream, 4.2, 0.08, 2.8),
        Slab(Cream.Darker(0.1), 0.05, 0.02, 2.4).Turn(yaw: 56).At(-1.05, 0.05, 0.65),
        Slab(Cream.Darker(0.1), 0.05, 0.02, 2.4).Turn(yaw: -56).At(1.05, 0.05, 0.65),
        Turned(Crimson.Shiny(0.5), (0.5, 0), (0.48, 0.1), (0.34, 0.1), (0.3, 0.07))).At(0, 0.05, 0);

    private static Part Quill() => Part.Of(
        Tail(Cream, 0.05, 0.03, (0, 0.1, -2.4), (0, 0.3, 0), (0.3, 0.5, 2.6)),
        Cloth(White, 2, 7, (across, along) =>
        {
            // Nothing at both ends and widest, 0.55 to each side, at about a third of the length,
            // since 0.315 to the power of 0.6 is 0.5. The term 0.3 * along * along below bends the
            // feather the way its shaft goes.
            double width = 0.55 * Math.Sin(Math.Pow(along, 0.6) * Math.PI);
            double x = 0.3 * along * along + (across - 0.5) * 2 * width, y = 0.28 + 0.25 * along + 0.1 * Math.Abs(across - 0.5);
            return (x, y, -0.6 + 3.4 * along);
        }));

    /// <summary>
    /// The lens is domed, from 0.12 at its rim to 0.26 near the middle, and the handle starts just
    /// outside the ring.
    /// </summary>
    private static Part Magnifier() => Part.Of(
        Hoop(Brass, 1.5, 0.14).At(0, 0.2, 0),
        Turned(Sky.Lighter(0.5).Shiny(0.9), (1.45, 0.12), (1.2, 0.2), (0.6, 0.26)),
        Cone(wood.Lighter(0.2), (0, 0.2, -1.7), (0, 0.24, -4.4), 0.16, 0.26));
}
