/*
 * Builds one arena: its light, its still scenery, two movers and the effects that hang in it.
 * Create is the way in and calls the other builders. The small things are modelled around their
 * own origin and set in place by Things, while Panes, Scarf and Outside work in the arena's own
 * coordinates. Hill is the shared rule for height: Scarf bends its cloth by it, and Sledge reads
 * the same function on each call to keep the mouse on that cloth.
 */
using System.Numerics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Client.Graphics.Arenas.Household;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// A window sill at dusk, with the whole winter behind the glass. The forgotten scarf makes a fine hill for a mouse with
/// a bottle cap, and in the snow globe it is summer.
/// </summary>
internal static class WinterSill
{
    /// <summary>
    /// The top of the sill lies at y = -0.25 and runs back from z = -14 to the glass at 17.8.
    /// Things are modelled as if they stood on y = 0, and Create lowers them all at once by Sill.
    /// </summary>
    private const double Sill = -0.25, Left = -34, Right = 45, Near = -14, Window = 17.8;

    /// <summary>From glazing bar to glazing bar; the middle pane stands behind the board.</summary>
    private const double Pane = 13.6, FirstBar = 5 - 2.5 * Pane;

    private static readonly Paint paint = new(0x5F7188, 0.2f);
    private static readonly Paint snow = 0xE4EEF8;
    private static readonly Paint wool = 0xC0443E;
    private static readonly Paint frost = new(0xE8F6FF, 0, 0.25f);

    /// <summary>
    /// The foot of the snow globe, shared by its inside in Things and its glass in Create. Things
    /// uses only X and Z, as its group is lowered as a whole; the glass stands outside that group
    /// and has to add Y itself: -0.25 + 2.1 = 1.85.
    /// </summary>
    private static readonly Vector3 globe = new(14.5f, (float)Sill, 13.2f);

    private static readonly Effect snowfall = new(8, new Emitter(Sprite.Glow, 34)
    {
        During = 8, Radius = (0, 8), Height = 8, Up = (-2.4, -1.7), Life = 8, Size = (0.34, 0.34), Orbit = 5, Color = 0xF4FAFF,
    }) { IsAura = true };

    /// <summary>
    /// The lantern is told in three places that must move together: the model in Things, Lamp, and
    /// the Flame effect, all at x = 21 and z = 13. The Steam effect follows the cup at x = -9.5 and
    /// z = 8.5 in the same way.
    /// </summary>
    public static Arena Create() => new(
        "ArenaWinterSill",
        new Light
        {
            Sun = new Vector3(1.26f, 1.04f, 0.80f),
            Sky = new Vector3(0.36f, 0.50f, 0.86f) * 0.62f,
            Bounce = new Vector3(0.28f, 0.30f, 0.40f) * 0.5f,
            Backdrop = new(0.25f, 0.34f, 0.52f),
            HazeFrom = 72,
            Lamp = new(21, 2.6f, 13),
            LampColor = new(3.4f, 1.9f, 0.7f),
            LampReach = 15,
            Flicker = 0.08f,
        },
        OwnCells: 0xA6ACAE,
        EnemyCells: 0x3F668E,
        Bench: (0x8797A8, 0x8C4A4C),
        Floor(paint, Left, Right, Near, Window, Sill, 2.4),
        Part.Of(Panes(), Scarf(), Things().At(0, Sill, 0)),
        Seat: Cushion())
    {
        Distance = Outside(),
        Moving =
        [
            new("Sledge", Part.Of(Mouse(0x9A8B80), BottleCap()), Sledge),
            new("Globe", Ball(Sky.Lighter(0.5).Shiny(1), 1.6).At(globe.X, globe.Y + 2.1, globe.Z), _ => Matrix4x4.Identity)
            {
                // Only a quarter opaque, so the palm inside shows through. The function given with
                // it returns the identity for every time: this mover stands still.
                Opacity = 0.25f,
            },
        ],
        Effects =
        [
            (Steam, new(-9.5f, 1.5f, 8.5f)),
            (Flame, new(21, 1.6f, 13)),
            .. Enumerable.Range(0, 5).Select(i => (snowfall, new Vector3((float)(FirstBar + (i + 0.5) * Pane), 0, 27))),
        ],
    };

    private static Part Outside()
    {
        Paint tree = new Paint(0x35506A).To(snow);
        var fir = Part.Of(Cut(tree, 7, (4.2, 2), (1.6, 7)), Cut(tree, 7, (3.3, 6), (1.2, 10)), Cut(tree, 7, (2.4, 9), (0, 14)));
        // The roof is turned before it is squeezed, so the 0.8 shortens it along the house's depth
        // and not along a diagonal. The windows come to x = -3.2, 0 and 3.2, on the wall that
        // faces the player.
        var house = Part.Of(
            Slab(0x5A5264, 11, 7, 8).At(0, 3.5, 0),
            Cut(snow, 4, (9.4, 6.8), (5, 11)).Turn(yaw: 45).Scale(1, 1, 0.8),
            Part.Of([.. Enumerable.Range(0, 3).Select(i => Slab(Yellow.Glowing(0.8), 1.7, 2.2, 0.2).At(i * 3.2 - 3.2, 4, -4.1))]));
        // The snow on the ledge ripples between -0.65 and 0.05, as the product of two sines stays
        // within 1 either way. Firs and house stand on ground at -16; a fir of scale 1 is 14 high
        // and ends at -2, still below the sill.
        return Part.Of(
            Floor(snow, Left, Right, Window + 0.5, Window + 3.6, 40, 3, (x, z) => -0.3 + 0.35 * Math.Sin(x * 0.5) * Math.Sin(x * 0.21 + z)),
            Floor(0xA9BEDA, -90, 100, 22, 130, -16, 18),
            fir.At(-33, -16, 50), fir.Scale(1.2).At(-22, -16, 56), fir.Scale(0.8).At(-12, -16, 47), fir.At(27, -16, 49),
            fir.Scale(1.3).At(45, -16, 58), fir.Scale(0.7).At(19, -16, 46),
            house.At(36, -16, 52));
    }

    private static Part Panes()
    {
        Paint white = new(0xCBD3DA, 0.2f);
        var parts = new List<Part> { Box(white, Right - Left, 0.9, 0.8, 0.12).At((Left + Right) / 2, 0.2, Window + 0.1) };

        // FirstBar is 5 - 34 = -29, so bars stand at -29, -15.4, -1.8, 11.8, 25.4 and 39; the
        // next, 52.6, is past Right. The five snowfalls in Create hang midway between them.
        for (double bar = FirstBar; bar < Right; bar += Pane)
        {
            parts.Add(Box(white, 0.7, 12, 0.6, 0.12).At(bar, 6, Window + 0.1));
            parts.Add(FrostFlowers().At(bar + 0.4, 0.65, Window));
            // Mirrored first and moved second: the other way round, the flip would carry it across
            // x = 0 to another pane. The 0.4 clears half the bar's width, 0.35.
            parts.Add(FrostFlowers().Mirror().At(bar - 0.4, 0.65, Window));
        }

        return Part.Of([.. parts]);
    }

    /// <summary>They grow out of a lower corner of the glass.</summary>
    private static Part FrostFlowers()
    {
        var arm = Part.Of(Line(1), Line(0.42).Turn(roll: 55).At(0, 0.42, 0), Line(0.42).Turn(roll: -55).At(0, 0.42, 0));
        var flower = Part.Of([.. Enumerable.Range(0, 6).Select(i => arm.Turn(roll: i * 60))]);
        // The farthest flower reaches 4.9 + 0.7 = 5.6 sideways. With the 0.4 from the bar that
        // makes 6, less than half a pane (6.8), so the growths from both corners do not meet.
        return Part.Of(flower.Scale(1.5).At(0.9, 0.8, 0), flower.Scale(1.1).Turn(roll: 20).At(3.1, 0.5, 0),
            flower.Scale(0.9).Turn(roll: 40).At(0.6, 3, 0), flower.Scale(0.7).Turn(roll: 10).At(4.9, 0.3, 0));

        // Thin and flat, standing up.
        static Part Line(double length) => Floor(frost, -0.05, 0.05, 0, length, 0, length).Turn(pitch: -90);
    }

    private static double Hill(double x, double z)
    {
        // Falls from 1 on the middle line z = 16 to 0 at 14.5 and 17.5, the scarf's edges, where
        // the cloth meets the sill. Without the clamp, a z farther out would put a negative number
        // under the root.
        double across = Math.Clamp(1 - Math.Pow((z - 16) / 1.5, 2), 0, 1);
        double height = 0.3 + 1.5 * Math.Exp(-Math.Pow((x - 3.9) / 1.5, 2)) + 0.9 * Math.Exp(-Math.Pow((x + 5) / 1.6, 2));
        return Sill + height * Math.Sqrt(across);
    }

    private static Part Scarf()
    {
        const double Stripe = 1.1;
        return Part.Of(
            Part.Of([.. Enumerable.Range(0, 20).Select(
                i => Floor(i % 3 == 0 ? Cream : wool, -13 + i * Stripe, -13 + (i + 1) * Stripe, 14.5, 17.5, 3, 8, Hill))]),
            Part.Of([.. Enumerable.Range(0, 8).Select(i => Tail(Cream, 0.08, 0.1, (-12.9, 0, 14.7 + i * 0.36),
                (-13.5, -0.1, 14.6 + i * 0.37), (-14.2 - i % 2 * 0.2, -0.15, 14.5 + i * 0.41)))]));
    }

    private static Part BottleCap() => Turned(Gold, (0.4, 0), (0.55, 0.14), (0.5, 0.14), (0.4, 0.05)).At(0, -0.02, 0);

    /// <summary>Down in a rush, up again with patience.</summary>
    private static Matrix4x4 Sledge(float time)
    {
        // A round takes 15 seconds: 3 down, 1 of rest, 9 up and 2 on top. At 1.5 seconds way is
        // 2.25 / 9 = 0.25. Between 3 and 4 the second formula exceeds 1 and after 13 it is
        // negative; the clamp turns both into the rests.
        float round = time % 15, way = round < 3 ? round * round / 9 : Math.Clamp(1 - (round - 4) / 9, 0, 1);
        double x = 3.9 + 3.9 * way, slope = (Hill(x + 0.1, 16) - Hill(x - 0.1, 16)) / 0.2;
        // With row vectors the left matrix acts first: the model tips while it still faces z, then
        // turns to face x, downhill. Swapped, it would roll sideways. The turn is fixed, so the
        // mouse travels up backwards.
        return Matrix4x4.CreateRotationX((float)-Math.Atan(slope)) * Matrix4x4.CreateRotationY(MathF.PI / 2)
            * Matrix4x4.CreateTranslation((float)x, (float)Hill(x, 16) + 0.03f, 16);
    }

    private static Part Cushion() => Part.Of(
        Folded(wool, 14, 0.025, (1.2, -0.66), (1.5, -0.5), (1.54, -0.3), (1.4, -0.1), (0.9, 0)),
        Ball(Cream, 0.16, 0.06, 0.16));

    /// <summary>
    /// The nine dark beads sit 1.24 from the middle of the orange ball: one on top, eight tipped by
    /// 38 degrees and spread 45 apart. They need the same At as the ball.
    /// </summary>
    private static Part Things() => Part.Of(
        SnowGlobe().At(globe.X, 0, globe.Z),
        Part.Of(
            Cup(Brick.Shiny(0.4), 0x6E4228),
            Marshmallow().At(0.3, 1.08, 0.2), Marshmallow().Turn(yaw: 30).At(-0.4, 1.08, 0.3),
            Marshmallow().At(0, 1.08, -0.5)).Scale(1.35).Turn(yaw: 160).At(-9.5, 0, 8.5),
        Cactus().At(-15.8, 0, 13),
        Mitten().Turn(yaw: -25).At(-10.6, 0, -2.2),
        Mitten().Mirror().Turn(yaw: 35).At(-7.6, 0, -6),
        Lantern().At(21, 0, 13),
        Yarn(Teal).At(18.4, 0, 4),
        Needle().Turn(yaw: 30).At(20.5, 0, 6.4), Needle().Turn(yaw: 8).At(20.3, 0.1, 6.2),
        Ball(new Paint(0xE06A1C, 0.3f), 1.25).At(18, 1.2, -4.6),
        Part.Of([.. Enumerable.Range(0, 9).Select(i => Ball(0x5A3420, 0.11).At(0, 1.24, 0).Turn(pitch: i == 0 ? 0 : 38).Turn(yaw: i * 45))])
            .At(18, 1.2, -4.6),
        Biscuit().Turn(yaw: 12).At(21.6, 0, -6.4), Biscuit().Turn(yaw: 50).At(23.6, 0, -4.2), Biscuit().Turn(yaw: 30).At(22.7, 0.3, -5.6));

    /// <summary>Somewhere it is always warm.</summary>
    private static Part SnowGlobe()
    {
        // The scale flattens the frond to a leaf and halves its bend too: 0.16 up becomes 0.08.
        // Ring copies it around the origin, so it has to come before the move to the trunk's tip.
        var frond = Tail(Leaf, 0.16, 0.03, (0, 0, 0), (0.35, 0.16, 0), (0.75, -0.12, 0)).Scale(1, 0.5, 1.6);
        return Part.Of(
            Turned(Walnut, (1.5, 0), (1.55, 0.15), (1.35, 0.5), (1.4, 0.75), (1.2, 0.9)),
            Ball(Blue.Lighter(0.2), 1.22, 0.1, 1.22).At(0, 0.95, 0),
            Ball(Straw, 0.8, 0.35, 0.7).At(-0.1, 0.95, 0.1),
            Tail(Oak, 0.1, 0.07, (-0.35, 1.2, 0.2), (-0.25, 1.8, 0.2), (0, 2.5, 0.15)),
            frond.Ring(6).At(0, 2.5, 0.15),
            Rod(White, (0.35, 1.1, -0.3), (0.45, 1.75, -0.35), 0.03),
            Folded(Red, 6, 0.05, (0.46, 1.6), (0.25, 1.78), (0, 1.85)).At(0.45, 0, -0.35),
            Slab(Sky, 0.28, 0.04, 0.6).Turn(yaw: 30, roll: 8).At(-0.25, 1.3, -0.45));
    }

    private static Part Marshmallow() => Turned(White, (0.22, 0), (0.26, 0.05), (0.26, 0.2), (0.22, 0.25));

    /// <summary>Not from around here, but well looked after.</summary>
    private static Part Cactus() => Part.Of(
        Turned(Brick, (1.1, 0), (1.5, 1.9), (1.65, 1.9), (1.65, 2.4), (1.5, 2.4), (1.45, 2.2)),
        Folded(Leaf.Darker(0.15), 9, 0.07, (0.9, 2.1), (1.2, 3), (1.1, 4.1), (0.5, 4.8)),
        Turned(wool, (1.24, 3.9), (1.26, 4.3), (1, 4.9), (0.3, 5.3)),
        Turned(Cream, (1.3, 3.75), (1.36, 3.9), (1.34, 4.2), (1.26, 4.3)),
        Ball(Cream, 0.36).At(0, 5.5, 0));

    private static Part Mitten() => Part.Of(
        Ball(wool, 1.25, 0.42, 1.7).At(0, 0.35, 0.6),
        Ball(wool, 0.5, 0.34, 0.95).Turn(yaw: 38).At(1.25, 0.32, 0.1),
        Ball(wool, 1, 0.38, 1).At(0, 0.35, -0.8),
        Box(Cream, 2.2, 0.8, 0.9, 0.3).At(0, 0.4, -1.6),
        Ball(Cream, 0.34, 0.1, 0.34).At(0, 0.74, 0.6));

    private static Part Lantern()
    {
        // A single corner post, which Ring repeats around the middle. It starts at 0.3, inside the
        // base, and ends at 3.4, inside the roof, so no gap shows at either end.
        var post = Rod(Iron, (1.15, 0.3, 1.15), (1.15, 3.4, 1.15), 0.1);
        return Part.Of(
            Box(Iron, 2.9, 0.35, 2.9, 0.1).At(0, 0.17, 0),
            post.Ring(4),
            Cut(Iron, 4, (2.1, 3.3), (2.1, 3.5), (0.5, 4.4), (0.4, 4.7)).Turn(yaw: 45),
            Hoop(Iron, 0.45, 0.08).Turn(pitch: 90).At(0, 5, 0),
            Candle(1.5).Scale(1.3, 1, 1.3).At(0, 0.3, 0));
    }

    private static Part Needle() => Part.Of(Rod(Tin, (-2.8, 0.12, 0), (2.8, 0.12, 0), 0.09), Ball(Yellow, 0.2).At(-2.8, 0.16, 0));

    private static Part Biscuit() => Part.Of(Star(0xC98F4E, 6, 1.1, 0.66, 0.28), Star(White, 6, 0.9, 0.5, 0.06).At(0, 0.27, 0));
}
