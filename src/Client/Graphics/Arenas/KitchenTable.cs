/*
 * Puts together the arena ArenaKitchenTable from simple shapes; Create is the way in, and the
 * other methods each give it a piece. Props are built round a foot at height 0 and then turned and
 * moved into place. Table works in arena coordinates and lays itself at Cloth, while the props of
 * Parade, BehindTheBoard, BesideTheBoard and Crumbs are lowered to Cloth together, so none of them
 * may add it again. The ants are a moving prop, and their matrix has to bring in Cloth by itself.
 */
using System.Numerics;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Client.Graphics.Arenas.Household;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// Breakfast on a checked oilcloth. The toast soldiers stand at attention before the egg, all but one, and the ants
/// queue for the sugar without knowing that the queue is round.
/// </summary>
internal static class KitchenTable
{
    /// <summary>
    /// The depth of 46.8 is 18 checks of 2.6, so the pattern ends on a whole white strip at the far
    /// edge. The width of 79 is about 30.4 checks and ends in a part of one.
    /// </summary>
    private const double Cloth = -0.25, Left = -34, Right = 45, Near = -14, Far = 32.8;

    private static readonly Paint china = new(0xF4F3EC, 0.5f);
    private static readonly Paint glaze = new(0x3F73B5, 0.5f);
    private static readonly Paint crust = 0xB06A2C;
    private static readonly Paint bread = 0xF0D49A;

    public static Arena Create() => new(
        "ArenaKitchenTable",
        new Light
        {
            Direction = Vector3.Normalize(new Vector3(0.7f, -1, 0.3f)),
            Sun = new Vector3(1.28f, 1.04f, 0.74f),
            Sky = new Vector3(0.42f, 0.50f, 0.74f) * 0.55f,
            Backdrop = new(0.93f, 0.84f, 0.70f),
            HazeFrom = 47,
        },
        OwnCells: 0xA48859,
        EnemyCells: 0x5C82A8,
        Bench: (Oak, 0x7F98B4),
        Table(),
        Part.Of(Parade(), BehindTheBoard(), BesideTheBoard(), Crumbs()).At(0, Cloth, 0),
        Seat: Pancakes())
    {
        // Not lowered to Cloth like the props: Room brings its own heights and is only pushed back
        // to z 46, beyond Far.
        Distance = Room().At(0, 0, 46),
        Moving =
        [
            new("Ants", Ants(), time => Matrix4x4.CreateRotationY(time * 0.1f) * Matrix4x4.CreateTranslation(14.4f, (float)Cloth, 14)),
        ],
        Effects = [(Steam, new(20.5f, 3.2f, 11))],
    };

    private static Part Table()
    {
        const double Check = 2.6;
        Paint white = new(0xD8DAD2, 0.25f), light = new(0x8FAECE, 0.25f), dark = new(0x5A82B4, 0.25f);
        // Three layers, 0.01 apart, keep the colours from flickering through each other: white,
        // light stripes, dark squares. The stripes of both directions share one height, which does
        // no harm because a dark square covers each place where they cross.
        var parts = new List<Part> { Floor(white, Left, Right, Near, Far, Cloth, Check) };

        // Woven of stripes both ways: where two cross, the colour is full.
        for (double x = Left + Check; x < Right; x += 2 * Check)
            parts.Add(Floor(light, x, x + Check, Near, Far, Cloth + 0.01, Check));

        // This loop tests the far side of a stripe, the loops over x only the left side. The last
        // x is 41.4 and its stripe ends at 44, still inside Right, so look at that end again when
        // Left, Right or Check change.
        for (double z = Near; z + Check < Far; z += 2 * Check)
        {
            parts.Add(Floor(light, Left, Right, z, z + Check, Cloth + 0.01, Check));

            for (double x = Left + Check; x < Right; x += 2 * Check)
                parts.Add(Floor(dark, x, x + Check, z, z + Check, Cloth + 0.02, Check));
        }

        return Part.Of(
            Part.Of([.. parts]),
            Board(Oak, 16.4, 0.2, 15, 0.9).At(5.5, Cloth, 5.95));
    }

    /// <summary>The morning comes in here.</summary>
    private static Part Room()
    {
        var herb = Part.Of(Turned(Brick, (0.7, 0), (1, 1.5)), Ball(Leaf, 1.2, 1, 1).At(0, 2.1, 0), Ball(Moss, 0.8).At(0.9, 2.5, -0.3));
        return Part.Of(
            Hanging(0xE9D9B4, -60, 70, -16, 22),
            Part.Of(
                Window(new Paint(0xF8E6C0, 0, 0.5f).To(0x9CCBEA), glaze.Lighter(0.2), 21, 12),
                Ball(Leaf.Lighter(0.3), 8, 2.4, 0.1).At(-4, 0, -0.05), Ball(Leaf.Lighter(0.15), 7, 1.6, 0.1).At(6, 0, -0.08),
                herb.At(-5, 0, -1), herb.Scale(0.8).At(-7.6, 0, -1), herb.At(6.4, 0, -1)).At(5.5, -2.6, -0.2));
    }

    /// <summary>
    /// The slab of bread is 0.43 deep and the crust 0.4, so the bread shows in front and behind
    /// with a rim of crust round it. The last soldier is pitched onto his back before he is yawed,
    /// and raised by 0.22, about half his depth, so that he lies on the cloth and not in it. His x
    /// of 7.9 is where a fourth man of the second rank would stand: 4.5 + 3.45 * cos 10°.
    /// </summary>
    private static Part Parade()
    {
        // With olives for bearskin hats.
        var soldier = Part.Of(
            Box(crust, 0.84, 1.3, 0.4, 0.08).At(0, 0.65, 0),
            Slab(0xF6D590, 0.7, 1.16, 0.43).At(0, 0.65, 0),
            Ball(Coal.Shiny(0.7), 0.25, 0.34, 0.23).At(0, 1.5, 0));
        var rank = Part.Of(soldier, soldier.At(1.15, 0, 0), soldier.At(2.3, 0, 0));
        return Part.Of(
            EggInCup().At(2.8, 0, 16),
            rank.Turn(yaw: -10).At(4.3, 0, 14.9),
            rank.Turn(yaw: -10).At(4.5, 0, 16.5),
            soldier.Turn(pitch: -90).Turn(yaw: 35).At(7.9, 0.22, 16.4));
    }

    /// <summary>
    /// The pairs are radius and height, turned round the upright axis. The glaze keeps just outside
    /// the china, or it would vanish in it: at height 1.1 the cup is about 0.83 wide and the band
    /// 0.86. The egg starts at 0.9, hidden below the rim at 1.2.
    /// </summary>
    private static Part EggInCup() => Part.Of(
        Turned(china, (0.75, 0), (0.7, 0.1), (0.25, 0.3), (0.3, 0.5), (0.8, 0.9), (0.85, 1.2), (0.75, 1.2)),
        Turned(glaze, (0.83, 0.98), (0.86, 1.1)),
        Turned(0xE9B98A, (0.7, 0.9), (0.78, 1.3), (0.72, 1.7), (0.6, 1.9), (0.52, 1.86)),
        Turned(White, (0.56, 1.84), (0.5, 1.87)),
        Ball(Orange.Shiny(0.7), 0.36, 0.12, 0.36).At(0, 1.85, 0));

    /// <summary>
    /// The last pair of the china leads back down inside the rim and stops at 1.2, which gives the
    /// wall its thickness. The cubes lie above that height.
    /// </summary>
    private static Part SugarBowl()
    {
        var cube = Box(White, 0.42, 0.42, 0.42, 0.05);
        return Part.Of(
            Turned(china, (0.7, 0), (0.72, 0.12), (1.2, 0.5), (1.35, 1), (1.2, 1.45), (1.1, 1.45), (1.1, 1.2)),
            Turned(glaze, (1.32, 0.72), (1.37, 1)),
            cube.Turn(yaw: 20).At(0.4, 1.4, 0.2), cube.Turn(yaw: 50).At(-0.3, 1.4, 0.35), cube.Turn(yaw: 75).At(0, 1.42, -0.4),
            cube.Turn(yaw: 5, roll: 20).At(0, 1.75, 0.05));
    }

    /// <summary>
    /// A seat has its top at about 0, so the pile is built downwards: the upper pancake is 0.235
    /// high and starts at -0.23. The others follow in steps of 0.22, the height of the edge.
    /// </summary>
    private static Part Pancakes()
    {
        Paint edge = 0xF2CF8A, face = 0xCB8B3E;
        var pancake = Part.Of(Turned(edge, (1.4, 0), (1.5, 0.07), (1.5, 0.15), (1.4, 0.22)), Turned(face, (1.38, 0.2), (1.34, 0.235)));
        return Part.Of(pancake.At(0, -0.23, 0), pancake.At(0.07, -0.45, 0.04), pancake.At(-0.05, -0.67, 0));
    }

    /// <summary>
    /// Each ant is turned to face along the circle, moved out by 1.95 and only then turned to its
    /// place; in another order it would spin on the spot. Nine ants, 32 degrees apart, end at 256,
    /// which leaves a gap in the ring. Numbers 1, 4 and 7 carry sugar. The ring is centred on 0
    /// because Create turns it there, once in about 63 seconds, before moving it to the sugar bowl.
    /// </summary>
    private static Part Ants()
    {
        Paint skin = 0x3A2420;
        var ant = Part.Of(
            Ball(skin, 0.12, 0.11, 0.16).At(0, 0.16, -0.22),
            Ball(skin, 0.09).At(0, 0.16, 0),
            Ball(skin, 0.11).At(0, 0.19, 0.2),
            Part.Of(Rod(skin, (0.05, 0.14, 0.02), (0.24, 0, 0.16), 0.022), Rod(skin, (0.05, 0.14, -0.04), (0.25, 0, -0.14), 0.022)).Pair());
        var bearer = Part.Of(ant, Box(White, 0.3, 0.3, 0.3, 0.04).At(0, 0.42, -0.02));
        return Part.Of([.. Enumerable.Range(0, 9).Select(i => (i % 3 == 1 ? bearer : ant).Turn(yaw: 90).At(0, 0, 1.95).Turn(yaw: i * 32))]);
    }

    /// <summary>
    /// The sugar bowl stands at x 14.4 and z 14, the same numbers as in the matrix of the ants;
    /// move both or neither. The loaf has the yaw of its board and lies at 0.3, the board's
    /// thickness.
    /// </summary>
    private static Part BehindTheBoard() => Part.Of(
        SugarBowl().At(14.4, 0, 14),
        Board(Walnut, 9.5, 0.3, 5.6, 0.8).Turn(yaw: -12).At(-12.5, 0, 14),
        Loaf().Turn(yaw: -12).At(-13.2, 0.3, 14.2),
        Teapot().Turn(yaw: 25).At(22.5, 0, 15),
        Jug().At(29, 0, 20),
        Jug().Scale(0.8).In(glaze).At(-24, 0, 21));

    /// <summary>
    /// Heights add up by hand: the upper red cloth starts at 0.08 and is 0.12 thick, so the spoon
    /// on it lies at 0.2.
    /// </summary>
    private static Part BesideTheBoard() => Part.Of(
        Pan().Turn(yaw: 35).At(20.5, 0, 1.5),
        Saucer(china).Scale(1.7, 1, 1.7).At(-10.5, 0, 4.5),
        Slice().Turn(yaw: 20).At(-10.9, 0.2, 4.3),
        Slice().Turn(yaw: 75).At(-9.9, 0.4, 4.9),
        Jam().At(-15.5, 0, -0.5),
        Spoon(Tin).Turn(yaw: 60).At(-12.2, 0, -2.4),
        Board(Red, 4.6, 0.1, 4.6, 0.2).Turn(yaw: 12).At(17.6, 0, -7.6),
        Board(Red.Lighter(0.1), 4.6, 0.12, 2.4, 0.2).Turn(yaw: 12).At(17.4, 0.08, -8.6),
        Spoon(Tin).Turn(yaw: 100).At(17.6, 0.2, -7.6));

    /// <summary>
    /// The cuts follow the round top of the loaf by a parabola about i = 1.5: the outer two lie at
    /// 2.06, the inner two at 2.38.
    /// </summary>
    private static Part Loaf() => Part.Of(
        Ball(crust.Lighter(0.1), 2.9, 1.5, 1.6).At(0, 1.1, 0),
        Part.Of([.. Enumerable.Range(0, 4).Select(
            i => Ball(bread, 0.28, 0.3, 0.9).Turn(yaw: 25).At(-1.6 + i * 1.05, 2.42 - Math.Pow(i - 1.5, 2) * 0.16, 0))]));

    /// <summary>
    /// The handle leaves the body at x 1.9, swings out to 3.1 halfway and comes back to 1.9, while
    /// it climbs from 0.9 to 2.3.
    /// </summary>
    private static Part Teapot() => Part.Of(
        Turned(glaze, (1.3, 0), (1.4, 0.15), (2.2, 0.9), (2.3, 1.6), (1.8, 2.4), (1, 2.7)),
        Turned(china, (1.05, 2.65), (1.1, 2.75), (0.7, 3), (0.25, 3.05)),
        Ball(china, 0.3).At(0, 3.25, 0),
        Tail(glaze, 0.5, 0.24, (-1.9, 1.1, 0), (-2.9, 1.5, 0), (-3.2, 2.3, 0), (-3.7, 2.7, 0)),
        Curve(glaze, 0.2, 0.2, 8, t => (1.9 + 1.2 * Math.Sin(t * Math.PI), 0.9 + 1.4 * t, 0)));

    private static Part Jug() => Part.Of(
        Turned(china, (1.1, 0), (1.2, 0.15), (1.6, 1), (1.5, 2), (1, 2.9), (1.15, 3.5), (1.05, 3.5), (0.95, 2.9)),
        Turned(White, (0.98, 2.95), (0.9, 2.97)),
        Curve(china, 0.16, 0.16, 7, t => (1.05 + 1.1 * Math.Sin(t * Math.PI), 1.1 + 1.9 * t, 0)));

    private static Part Pan()
    {
        // The outline is wavy but closes, because the waves go round a whole number of times, 3
        // and 4. A plate is drawn upright, hence the pitch of 90 below that lays it in the pan.
        var white = Plate(White.Shiny(0.3), 0.12, 22,
            t => (Math.Cos(t * Math.Tau) * (1.7 + 0.3 * Math.Sin(t * Math.Tau * 3)),
                Math.Sin(t * Math.Tau) * (1.5 + 0.25 * Math.Cos(t * Math.Tau * 4))));
        return Part.Of(
            Turned(Coal.Shiny(0.5), (2.6, 0), (2.75, 0.1), (3.1, 0.65), (3, 0.65), (2.65, 0.2)),
            Cone(Coal, (2.9, 0.5, 0), (4, 0.75, 0), 0.16, 0.2),
            Cone(Walnut, (4, 0.75, 0), (7.2, 1, 0), 0.26, 0.32),
            white.Turn(pitch: 90).At(-0.2, 0.26, 0.1),
            Ball(Yellow.Shiny(0.8), 0.68, 0.36, 0.68).At(-0.4, 0.32, 0.3));
    }

    /// <summary>
    /// The bread is smaller than the crust but 0.02 thicker, so it comes out on top and leaves a
    /// brown rim.
    /// </summary>
    private static Part Slice() => Part.Of(
        Board(crust, 2.3, 0.34, 2.1, 0.6),
        Board(bread, 2, 0.36, 1.8, 0.5));

    private static Part Jam() => Part.Of(
        Turned(Crimson.Shiny(0.8), (1.3, 0), (1.4, 0.15), (1.4, 1.9), (1.1, 2.2)),
        Turned(Gold, (1.12, 2.15), (1.2, 2.2), (1.2, 2.4), (1.12, 2.4), (1.08, 2.25)),
        Slab(Cream, 1.7, 0.9, 0.1).At(0, 1, -1.4));

    /// <summary>As large as rocks to those who walk between them.</summary>
    private static Part Crumbs()
    {
        var rock = Cut(bread, 5, (0.3, 0), (0.42, 0.16), (0.28, 0.42));
        var pebble = Cut(crust, 4, (0.16, 0), (0.2, 0.08), (0.1, 0.2));
        var heap = Part.Of(rock.Turn(roll: 8), rock.Scale(0.7).Turn(yaw: 40, roll: -9).At(0.62, 0, 0.25), pebble.At(0.2, 0, 0.6),
            pebble.Turn(yaw: 30).At(0.75, 0, -0.3));
        // One heap serves for all six places; only scale and yaw make them look different. Both
        // come before At, so that they work about the heap's own middle and do not shift its
        // place.
        return Part.Of(
            heap.At(14.6, 0, 5.5),
            heap.Scale(1.3).Turn(yaw: 80).At(15.4, 0, 3.8),
            heap.Turn(yaw: 200).At(14.5, 0, -1.9),
            heap.Turn(yaw: 120).At(-4, 0, 11),
            heap.Scale(1.4).Turn(yaw: 30).At(-4.8, 0, -0.8),
            heap.Turn(yaw: 300).At(-7.4, 0, 11.6));
    }
}
