/*
 * Builds the garden arena as a recipe of paints, light and geometry. Create is the way in, and
 * ArenaBook calls it by name whenever this arena is wanted. The bench is modelled at its final
 * height, while the props are modelled on height 0 and lowered together onto the planks. The snail
 * and the leaves above are handed over apart from the props, so they bring their own heights. Only
 * Crawl depends on time: it turns seconds into the snail's place.
 */
using System.Numerics;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Client.Graphics.Arenas.Household;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// A weathered bench under a tree. The snail is on its way to the finish, ten minutes from king to king; the ladybirds
/// have come early to get good seats.
/// </summary>
internal static class GardenBench
{
    /// <summary>
    /// Seat is the height of the planks, a quarter below the board at 0. The other four bound the
    /// planks; Moss derives its places from Near and Far too, so it follows the gaps when these
    /// change.
    /// </summary>
    private const double Seat = -0.25, Left = -34, Right = 45, Near = -14.3, Far = 21.3;

    private static readonly Paint wood = 0x766E69;
    private static readonly Paint ivy = 0x4E8440;
    private static readonly Paint moss = 0x4F5E30;
    /// <summary>
    /// Colours the flowerpots and, a little darker, the trays of the players' bench.
    /// </summary>
    private static readonly Paint clay = 0xC06A42;

    /// <summary>
    /// The argument named Seat is the kings' log, while the Seat inside At is the height of the
    /// planks. The props are lowered by it once, here, so the methods that make them must count
    /// from 0.
    /// </summary>
    public static Arena Create() => new(
        "ArenaGardenBench",
        new Light
        {
            Direction = Vector3.Normalize(new Vector3(0.5f, -1, 0.4f)),
            Sun = new Vector3(1.36f, 1.16f, 0.78f),
            Sky = new Vector3(0.40f, 0.56f, 0.66f) * 0.55f,
            Bounce = new Vector3(0.26f, 0.34f, 0.16f) * 0.5f,
            Backdrop = new(0.25f, 0.30f, 0.20f),
        },
        OwnCells: 0xAA9A74,
        EnemyCells: 0x52563A,
        Bench: (clay.Darker(0.2), 0x5A4030),
        Bench(),
        Part.Of(Race(), Ivy(), Tools(), Moss()).At(0, Seat, 0),
        Seat: LogSlice())
    {
        // Goes into the shadow mesh only and is not lowered with the props, so Canopy gives final
        // heights.
        Shades = Canopy(),
        Moving = [new("Snail", Snail(), Crawl) { Breath = 1.5f }],
    };

    /// <summary>
    /// Serves as the ground, so even the back rest throws no shadow. The dark floor at -9 is what
    /// shows through the gaps between the planks.
    /// </summary>
    private static Part Bench()
    {
        // Each slat sits 2.7 above and 0.7 behind the one below, a lean of about 14.5 degrees,
        // which nearly matches the slat's own pitch of 14. Change these together.
        var slat = Box(wood, Right - Left, 2.3, 0.5, 0.15).Turn(pitch: 14).At((Left + Right) / 2, 0, 0);
        return Part.Of(
            Planks(wood, Left, Right, Near, Far, 12, Seat),
            slat.At(0, 2.1, Far + 1.2),
            slat.In(wood.Darker(0.1)).At(0, 4.8, Far + 1.9),
            slat.At(0, 7.5, Far + 2.6),
            Floor(0x22301A, -60, 70, -30, 60, -9, 10));
    }

    /// <summary>The last stretch, seen by those who have time.</summary>
    private static Part Race()
    {
        const double Square = 0.36;
        // Two columns and seven rows. Adding the row, i / 2, to i swaps the colours in every other
        // row: 0 and 1 are white and black, 2 and 3 black and white. The squares reach from z 14.9
        // to 17.42, so the snail's track at 16.2 crosses them.
        var line = Enumerable.Range(0, 14)
            .Select(i => Floor((i + i / 2) % 2 == 0 ? White : Coal, 0, Square, 0, Square, 0.02, 1).At(i % 2 * Square, 0, i / 2 * Square));
        // The same pattern with four columns: 4 hangs above 0, and 4 + 1 is odd, so black meets
        // white.
        var flag = Enumerable.Range(0, 12)
            .Select(i => Slab((i + i / 4) % 2 == 0 ? White : Coal, 0.3, 0.3, 0.05).At(0.2 + i % 4 * 0.3, 1.7 + i / 4 * 0.3, 0));
        // The ladybirds sit on the twig, whose top is at about 0.3. It runs slightly backwards, so
        // each one is set 0.06 further back than the one before.
        return Part.Of(
            Part.Of([.. line]).At(6.9, 0, 14.9),
            Part.Of(Rod(Oak, (0, 0, 0), (0, 2.6, 0), 0.07), Part.Of([.. flag])).Turn(yaw: -12, roll: 6).At(7.3, 0, 17.8),
            Rod(Walnut, (2, 0.14, 18), (5.9, 0.16, 18.3), 0.16),
            Part.Of([.. Enumerable.Range(0, 4).Select(i => Ladybird().Turn(yaw: 160 + i * 12).At(2.5 + i * 0.85, 0.3, 18.05 + i * 0.06))]));
    }

    private static Part Ladybird() => Part.Of(
        Ball(Red.Shiny(0.6), 0.25, 0.2, 0.29).At(0, 0.06, 0),
        Ball(Coal, 0.14, 0.12, 0.12).At(0, 0.07, 0.27),
        Part.Of(Ball(Coal, 0.05).At(0.1, 0.22, 0.05), Ball(Coal, 0.05).At(0.12, 0.18, -0.14)).Pair());

    /// <summary>
    /// Looks along +z, which Crawl counts on. The number is on the +x side, which faces the camera
    /// on the way out and points away from it on the way back.
    /// </summary>
    private static Part Snail()
    {
        Paint skin = 0xD9B98A, shell = new(0xB5683A, 0.4f);
        return Part.Of(
            Tail(skin, 0.1, 0.24, (0, 0.08, -1), (0, 0.14, -0.5), (0, 0.17, 0.2), (0, 0.24, 0.6), (0, 0.5, 0.85)),
            Part.Of(Rod(skin, (0.07, 0.6, 0.88), (0.16, 0.92, 1), 0.04), Ball(Coal, 0.065).At(0.16, 0.95, 1.01)).Pair(),
            Curve(shell, 0.34, 0.08, 18, t =>
            {
                // The coil winds 10.5 radians, about 1.7 turns, while its radius shrinks from 0.42
                // to 0.06.
                double angle = 0.4 + t * 10.5, radius = 0.42 * (1 - t * 0.86);
                return (t * 0.1, 0.66 - Math.Cos(angle) * radius, -0.1 + Math.Sin(angle) * radius);
            }),
            Ball(shell, 0.3, 0.5, 0.5).At(0, 0.66, -0.1),
            Disc(White, 0.26, 0.04).Turn(yaw: 90).At(0.38, 0.72, -0.1),
            Slab(Coal, 0.03, 0.3, 0.07).At(0.42, 0.72, -0.1));
    }

    /// <summary>
    /// Below 1, way leads to the right, above 1 back again, and part folds it into 0 to 1. At time
    /// 0 way is 0.35, so x is 0.4 + 9.2 * 0.35 = 3.62.
    /// </summary>
    private static Matrix4x4 Crawl(float time)
    {
        // There in ten minutes, and back in ten more; it turns round on the spot, which takes a while, too.
        float way = (time / 600 + 0.35f) % 2, part = way < 1 ? way : 2 - way;
        // Counts half turns: 0 when going right, 1 when going left. A turn takes 0.04 of way, or
        // 24 seconds. The one at the left end straddles the jump of way from 2 to 0, so it is
        // split in two: 1 - 0.5 just before and 0 + 0.5 just after give the same 180 degrees.
        // Without the last term the snail would jerk by a quarter turn.
        float turned = Math.Clamp((way - 0.98f) / 0.04f, 0, 1) - Math.Clamp((way - 1.98f) / 0.04f, 0, 0.5f)
            + Math.Clamp((0.02f - way) / 0.04f, 0, 0.5f);
        // As it grows longer it gets flatter by the same factor, so its bulk stays the same.
        float stretch = 1 + 0.05f * MathF.Sin(time * 1.7f);
        // Scaling must come first, while the snail's length still lies along z. Seat is added here
        // because moving things are not lowered with the props.
        return Matrix4x4.CreateScale(1, 1 / stretch, stretch) * Matrix4x4.CreateRotationY(float.DegreesToRadians(90 + 180 * turned))
            * Matrix4x4.CreateTranslation(0.4f + 9.2f * part, (float)Seat, 16.2f);
    }

    /// <summary>
    /// Its top is at 0, where the king stands. With the kings at 0.4 its bottom comes to -0.27,
    /// just inside the planks at -0.25; a much shorter log would float.
    /// </summary>
    private static Part LogSlice()
    {
        Paint rings = 0xB98E5C;
        // Each smaller disc lies a little higher than the one before and leaves its margin
        // uncovered, which makes the rings.
        return Part.Of(
            Turned(0x6E5138, (1.42, -0.67), (1.5, -0.6), (1.48, -0.06), (1.4, -0.02)),
            Turned(0xDDBB86, (1.36, -0.03), (1.33, 0)),
            Turned(rings, (0.95, -0.01), (0.94, 0.01)), Turned(0xDDBB86, (0.88, 0), (0.87, 0.015)),
            Turned(rings, (0.45, 0), (0.44, 0.02)), Turned(0xDDBB86, (0.38, 0.01), (0.37, 0.025)));
    }

    /// <summary>It comes over the back of the bench and is about to take the rest.</summary>
    private static Part Ivy() => Part.Of(
        Tendril([(-27, 7, 22.6), (-24, 4.5, 21.8), (-21, 1.6, 21), (-19.4, 0.1, 18), (-16, 0.1, 16.2), (-13.6, 0.1, 17)], 26, 1.2),
        Tendril([(-24, 4.5, 21.8), (-18, 5.2, 22), (-12, 3.6, 21.7), (-8, 1.4, 21.2), (-5.4, 0.1, 19), (-4.4, 0.1, 15.8)], 26, 1),
        Tendril([(36, 7, 22.6), (32, 4, 21.8), (27, 4.8, 21.9), (22, 2, 21.2), (19, 0.1, 19), (17, 0.1, 16)], 28, 1.1),
        Tendril([(13, 7.6, 23.8), (14.4, 4.4, 21.9), (15.2, 1.4, 21.2), (14.7, 0.1, 17.6), (15, 0.1, 13.6), (14.4, 0.1, 11.4)], 18, 0.8));

    /// <summary>
    /// Needs at least two points if there are leaves, since each leaf lies between a point and the
    /// next.
    /// </summary>
    private static Part Tendril(Spot[] path, int leaves, double size)
    {
        var parts = new List<Part> { Tail(0x5C4A30, 0.1 * size, 0.05, path) };

        for (int i = 0; i < leaves; i++)
        {
            // The half step keeps the index below the last point: with 26 leaves on 6 points,
            // along runs from 0.10 to 4.90. Long and short stretches get about equally many
            // leaves, so short ones look denser.
            double along = (i + 0.5) / leaves * (path.Length - 1);
            Vector3 from = path[(int)along], to = path[(int)along + 1];
            var place = Vector3.Lerp(from, to, (float)(along % 1));
            double side = i % 2 * 2 - 1;
            var leaf = Leaflet(i % 3 == 0 ? ivy.Lighter(0.14) : ivy, size * (0.95 - 0.3 * i / leaves));
            parts.Add(leaf.Turn(yaw: i * 67, pitch: -18, roll: side * 14)
                .At(place.X + side * 0.32 * size, place.Y + 0.16, place.Z - 0.22 * size));
        }

        return Part.Of([.. parts]);
    }

    private static Part Tools()
    {
        // The wall turns down inside the rim to 2.1, so the earth at 2.2 lies below the edge.
        var pot = Part.Of(
            Turned(clay, (1, 0), (1.35, 1.9), (1.55, 1.9), (1.6, 2.5), (1.45, 2.5), (1.35, 2.1)),
            Turned(0x4A3324, (1.42, 2.15), (1.3, 2.2)));
        var seedling = Part.Of(Rod(Leaf, (0, 2.1, 0), (0.05, 3.3, 0), 0.08), Leaflet(Leaf, 1).Turn(roll: 24).At(0.6, 3.3, 0),
            Leaflet(Leaf.Lighter(0.1), 1).Turn(yaw: 20, roll: -24).At(-0.55, 3.4, 0));
        return Part.Of(
            Part.Of(pot, seedling).At(-11.5, 0, 10.5),
            pot.Scale(0.8).Turn(roll: 92).Turn(yaw: -35).At(-15.6, 1.2, 6.5),
            Ball(0x4A3324, 1.5, 0.3, 1).At(-12.6, 0, 5.6),
            Trowel().Turn(yaw: 30).At(-10, 0, 0.5),
            SeedPacket(Red, Orange).Turn(yaw: 14).At(17.6, 0, 1),
            SeedPacket(Sky, Rose).Turn(yaw: -20).At(20.4, 0, -0.6),
            StrawHat().At(23.5, 0, 10),
            Yarn(Straw).At(18.4, 0, -7.4),
            Apple().At(-8.6, 0, -6.6));
    }

    private static Part StrawHat() => Part.Of(
        Folded(Straw, 9, 0.02, (4.3, 0.2), (4.4, 0.3), (3.2, 0.34), (2.2, 0.5)),
        Turned(Straw.Darker(0.06), (2.1, 0.4), (2, 1.5), (1.6, 2.1), (0.8, 2.3)),
        Turned(Red, (2.16, 0.45), (2.1, 1.1)));

    private static Part Trowel() => Part.Of(
        Plate(Iron, 0.1, (-0.75, 0), (0.75, 0), (0.85, 1.2), (0.5, 2.4), (0, 2.9), (-0.5, 2.4), (-0.85, 1.2)).Turn(pitch: 90).At(0, 0.2, 0),
        Tail(Iron, 0.13, 0.13, (0, 0.2, 0.1), (0, 0.5, -0.6), (0, 0.35, -1.1)),
        Cone(Brick, (0, 0.35, -1.1), (0, 0.35, -3.4), 0.24, 0.32));

    /// <summary>
    /// The petals are moved out first and turned afterwards, which spreads them around the middle
    /// in steps of 72 degrees.
    /// </summary>
    private static Part SeedPacket(Paint paper, Paint flower) => Part.Of(
        Slab(Cream, 2.3, 0.14, 3.1),
        Slab(paper, 2.3, 0.15, 0.7).At(0, 0, 1.2),
        Part.Of([.. Enumerable.Range(0, 5).Select(i => Ball(flower, 0.3, 0.04, 0.3).At(0, 0.06, 0.42).Turn(yaw: i * 72))]),
        Ball(Yellow, 0.24, 0.06, 0.24).At(0, 0.08, 0),
        Slab(Leaf, 0.12, 0.15, 0.8).At(0, 0, -0.9)).At(0, 0.07, 0);

    /// <summary>Somebody has moved in.</summary>
    private static Part Apple() => Part.Of(
        Turned(Red.Shiny(0.5), (0.4, 0.1), (1, 0.5), (1.2, 1.1), (0.9, 1.7), (0.4, 1.8), (0.1, 1.6)),
        Rod(Walnut, (0, 1.6, 0), (0.15, 2.1, 0.1), 0.06),
        Leaflet(Leaf, 0.6).Turn(roll: -20).At(0.5, 2, 0.1),
        Tail(GoblinGreen, 0.15, 0.13, (-0.6, 1.2, -0.7), (-0.9, 1.6, -1.1), (-0.8, 2, -1.3)),
        Ball(GoblinGreen, 0.2).At(-0.78, 2.1, -1.34),
        Part.Of(Ball(Coal, 0.05).At(0.08, 2.15, -1.52)).Pair().At(-0.78, 0, 0));

    /// <summary>It grows where the planks stay damp.</summary>
    private static Part Moss()
    {
        // The 12 must match the number of planks in Bench. The first strip then lies at -14.3 + 6
        // * 2.967 = 3.5, on the gap between the sixth and seventh planks.
        const double Plank = (Far - Near) / 12;
        var strip = Part.Of(Ball(moss, 1.9, 0.08, 0.26), Ball(moss.Lighter(0.06), 0.9, 0.12, 0.38).At(0.5, 0, 0.06));
        return Part.Of([.. new[] { (-5, 6), (15.4, 5), (-6, 4), (16.6, 3), (-14, 2), (25, 4), (-21, 7), (29, 6) }
            .Select((at, i) => strip.Scale(i % 2 * 2 - 1, 1, 1).At(at.Item1, 0, Near + at.Item2 * Plank))]);
    }

    /// <summary>Leaves far above, between which the sun comes through. The board lies in the clearing.</summary>
    private static Part Canopy()
    {
        // Turning the square before scaling it gives a long diamond; the other way round it would
        // stay a rectangle.
        var leaf = Floor(Leaf, -0.6, 0.6, -0.6, 0.6, 0, 2).Turn(yaw: 45).Scale(0.75, 1, 1.25);
        var twig = Part.Of([.. Enumerable.Range(0, 14).Select(i =>
        {
            // Steps of 2.4 radians, close to the golden angle, with a radius that grows as the
            // square root spread the leaves evenly over a disc of about 2.6.
            double way = 0.72 * Math.Sqrt(i);
            return leaf.Turn(yaw: i * 67).At(Math.Cos(i * 2.4) * way, 0, Math.Sin(i * 2.4) * way);
        })]);
        (double X, double Z)[] twigs =
        [
            (-7, 8), (-9, 13), (-12, 3), (-18, 8), (-8, -5), (-15, -5), (12.6, 16.5), (16, 12), (22, 5), (17, -5), (26, 13), (27, -2),
        ];
        // 4.3 is just below the top of Arena.ShadowBox, 4.5. The light slants, so a shadow falls
        // about 2.2 to the right of its twig and 1.7 behind it.
        return Part.Of([.. twigs.Select((at, i) => twig.Turn(yaw: i * 77).At(at.X, 4.3, at.Z))]);
    }
}
