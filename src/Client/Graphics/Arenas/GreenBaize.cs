/*
 * Builds the card table arena; Create puts together the light, the table, the props, a far room
 * and a mouse that moves. Standing and Lying model their things on height 0 and are lowered onto
 * the felt, while the table, the steam and the mouse carry their final heights. Some places belong
 * together without sharing a constant: the lamp and its light, the cup and its steam, the house of
 * cards and its mouse. Whoever moves one must move the other.
 */
using System.Numerics;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Client.Graphics.Arenas.Household;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// The card table at night: green felt, a wooden rim with brass corners, a reading lamp and half a biscuit. The other
/// half went into the house of cards, which is inhabited.
/// </summary>
internal static class GreenBaize
{
    /// <summary>
    /// Felt is the height of the cloth, a quarter below the board. The other four bound the cloth;
    /// the rim is laid outside them and the braid inside.
    /// </summary>
    private const double Felt = -0.25, Left = -17, Right = 28, Near = -14, Far = 20;

    private static readonly Paint biscuit = 0xD9A55B;
    private static readonly Paint wood = Walnut.Darker(0.2);

    /// <summary>
    /// Standing and Lying both become props, so both throw shadows. The seat is two counters of
    /// 0.35 with the upper top at 0; under a king at 0.4 the pile reaches down to -0.3, just into
    /// the felt.
    /// </summary>
    public static Arena Create() => new(
        "ArenaGreenBaize",
        new Light
        {
            Sun = new Vector3(1.30f, 1.10f, 0.84f),
            Sky = new Vector3(0.40f, 0.46f, 0.72f) * 0.5f,
            Backdrop = new(0.10f, 0.08f, 0.12f),
            Lamp = new Vector3(-2.6f, 5.5f, 16),
            LampColor = new Vector3(2.8f, 1.8f, 0.8f),
            LampReach = 26,
        },
        OwnCells: 0x94926A,
        EnemyCells: 0x54453A,
        Bench: (Walnut.Darker(0.15), 0x7C7A54),
        Table(),
        Part.Of(Standing().At(0, Felt, 0), Lying().At(0, Felt, 0)),
        Seat: Part.Of(Counter(Cream).At(0, -0.35, 0), Counter(Brick.Shiny(0.3)).At(0.06, -0.7, 0.04)))
    {
        // The wall is modelled at z 0 and set back here, behind the table but before the end of
        // the floor at 50.
        Distance = Room().At(0, 0, 46),
        Moving = [new("Mouse", Part.Of(Mouse(0x8A7F86), Ball(biscuit, 0.12, 0.06, 0.12).At(0, 0.24, 0.5)), LookOut) { Breath = 9 }],
        Effects = [(Steam, new(-8.4f, 1.2f, 9.5f))],
    };

    /// <summary>
    /// There is no rim on the near side. The last floor lies at -14, where the wall of the room
    /// begins.
    /// </summary>
    private static Part Table()
    {
        // At 2.6 it is wider than the rim's 1.8 and covers the place where two strips of the rim
        // cross.
        var corner = Part.Of(Box(Brass, 2.6, 1, 2.6, 0.2), Ball(Brass, 0.3, 0.2, 0.3).At(0, 0.5, 0));
        return Part.Of(
            Floor(0x23503C, Left, Right, Near, Far, Felt, 1.6),
            Braid(),
            Floor(wood, Left - 2, Right + 2, Far, Far + 1.8, 24, 6, (_, z) => Rim((z - Far) / 1.8)),
            Floor(wood, Left - 1.8, Left, Near, Far + 1.8, 6, 18, (x, _) => Rim((x - Left) / -1.8)),
            Floor(wood, Right, Right + 1.8, Near, Far + 1.8, 6, 18, (x, _) => Rim((x - Right) / 1.8)),
            corner.At(Left - 0.9, 0, Far + 0.9),
            corner.At(Right + 0.9, 0, Far + 0.9),
            Floor(0x4A2A2C, -50, 60, -20, 50, -14, 10));

        // Runs from 0 at one edge of the rim to 1 at the other: the height is that of the felt at
        // both and 0.5 in the middle. The root makes the sides steep and the top broad. Without
        // the clamp, a value slightly outside the range could give the root of a negative number,
        // which is NaN.
        static double Rim(double across) => Felt + 0.75 * Math.Sqrt(Math.Sin(Math.Clamp(across, 0, 1) * Math.PI));
    }

    /// <summary>Who looks up from the table sees a fire, and the moon in the window.</summary>
    private static Part Room()
    {
        Paint paper = 0x4F3444, marble = 0xC9B9A4, fire = new Paint(0xFF7A1C, 0, 0.9f).To(0xFFC23A);
        var flame = Cut(fire, 4, (0.9, 0), (0.7, 1.2), (0, 3.4)).Scale(1, 1, 0.4);
        // Smaller z is nearer to the player, so each layer stands a little before the one behind
        // it: the wall at 0, its stripes at -0.05, then the fireplace and the window. On one plane
        // they would flicker.
        return Part.Of(
            Hanging(paper, -60, 70, -14, 22),
            Part.Of([.. Enumerable.Range(0, 22).Select(i => Hanging(paper.Lighter(0.05), 0, 1.4, -14, 22).At(i * 4 - 38, 0, -0.05))]),
            Part.Of(
                Slab(marble, 11, 16, 1.2).At(0, -5, 0),
                Slab(marble.Lighter(0.2), 12.6, 0.8, 2.6).At(0, 3.2, -0.6),
                Hanging(0x2A1410, -3.9, 3.9, -12, 1.6).At(0, 0, -0.7),
                flame.At(-2, -4, -1), flame.Scale(1.3).At(0, -4, -1.1), flame.Scale(0.9).At(1.9, -4, -1),
                flame.Scale(0.7).At(0.9, -3.4, -1.4),
                Ball(Brass, 0.9).At(-3.4, 4.5, -0.6), Turned(Brass, (0.5, 3.6), (0.2, 4.2), (0.3, 6)).At(4, 0, -0.6)).At(-2.4, 0, -0.6),
            Part.Of(Window(new Paint(0x27386C, 0, 0.3f), 0x5E2830, 8, 12), Disc(Ivory.Glowing(0.9), 1, 0.1).At(2, 4.2, -0.1))
                .At(14, -3.4, -0.2));
    }

    /// <summary>
    /// The saucer and the cup share their place with the steam in Create. The drink ends at 0.14 +
    /// 1.08 - 0.25 = 0.97, a little below the steam's start at 1.2.
    /// </summary>
    private static Part Standing() => Part.Of(
        Lamp().At(-4, 0, 16.2),
        HouseOfCards().Turn(yaw: 28).At(4.1, 0, 15.6),
        Biscuit().Turn(yaw: -20).At(7.1, 0, 16),
        Saucer(White.Shiny(0.5)).At(-8.4, 0, 9.5),
        Cup(White.Shiny(0.5), 0x9A5426).Turn(yaw: 150).At(-8.4, 0.14, 9.5));

    /// <summary>
    /// Each card of the fan is moved out by 2.4 before it is turned, so all of them spread around
    /// one point, from -34 to 34 degrees. Each lies 0.05 higher than the last, so that they do not
    /// cut through each other.
    /// </summary>
    private static Part Lying() => Part.Of(
        Part.Of([.. Enumerable.Range(0, 5).Select(i => Card(Red).At(0, 0, 2.4).Turn(yaw: i * 17 - 34).At(0, i * 0.05, 0))])
            .Turn(yaw: 15).At(-8.2, 0, -1.5),
        Pad().Turn(yaw: -14).At(18.6, 0, 10.5),
        Pencil(Yellow).Turn(yaw: 64).At(20.2, 0.2, 10.4),
        Glasses(Coal).Turn(yaw: 24).At(16.6, 0, 5),
        Counter(Cream, 1).At(-11.6, 0, 3.6), Counter(Brick, 1).At(-11.5, 0.35, 3.7), Counter(Cream, 1).At(-13.7, 0, 2.4),
        Die().Turn(yaw: 20).At(-5.3, 0, -6.2), Die().Turn(yaw: 64).At(-7, 0, -7.4),
        Dominoes());

    /// <summary>A line of braid sewn on the felt, with a diamond in each corner.</summary>
    private static Part Braid()
    {
        Paint thread = 0x8E8A4C;
        // The 0.02 keeps the braid above the felt, as two surfaces at one height would flicker.
        const double Height = Felt + 0.02, Width = 0.16, Inset = 2.2;
        double left = Left + Inset, right = Right - Inset, far = Far - 1.3;
        var diamond = Floor(thread, -0.55, 0.55, -0.55, 0.55, Height, 2).Turn(yaw: 45);
        return Part.Of(
            Floor(thread, left, right, far - Width, far, Height, 3),
            Floor(thread, left, left + Width, Near, far, Height, 3),
            Floor(thread, right - Width, right, Near, far, Height, 3),
            diamond.At(left + 1.4, 0, far - 1.4),
            diamond.At(right - 1.4, 0, far - 1.4));
    }

    /// <summary>The score of an earlier evening: three bundles of five, and two.</summary>
    private static Part Pad()
    {
        var stroke = Slab(Night, 0.07, 0.02, 0.8);
        // Whole-number division sorts the strokes into groups of four, two groups to a row. Stroke
        // 13 is the second of the fourth group: x = -1 + 0.26 + 1.3 = 0.56 and z = 1 - 1.3 = -0.3.
        // The three slanted strokes below complete the first three groups to five.
        var strokes = Enumerable.Range(0, 14).Select(i => stroke.At(-1 + i % 4 * 0.26 + i / 4 % 2 * 1.3, 0, 1 - i / 8 * 1.3));
        return Part.Of(
            Slab(White, 3.4, 0.22, 4.8).At(0, 0.11, 0),
            Slab(Brick, 3.4, 0.26, 0.5).At(0, 0.12, 2.2),
            Part.Of([.. strokes]).At(0, 0.23, 0),
            Part.Of(stroke.Turn(yaw: 62).At(-0.6, 0, 1), stroke.Turn(yaw: 62).At(0.7, 0, 1), stroke.Turn(yaw: 62).At(-0.6, 0, -0.3))
                .At(0, 0.235, 0));
    }

    /// <summary>
    /// Built around its middle, with five pips on top and two on the near side, and then raised by
    /// half its size to stand on 0.
    /// </summary>
    private static Part Die()
    {
        var pip = Ball(Coal, 0.09, 0.02, 0.09);
        var five = Part.Of(pip, pip.At(0.24, 0, 0.24).Pair(), pip.At(0.24, 0, -0.24).Pair());
        return Part.Of(
            Box(Ivory, 0.95, 0.95, 0.95, 0.14),
            five.At(0, 0.475, 0),
            Part.Of(pip.At(0.2, 0, 0.2), pip.At(-0.2, 0, -0.2)).Turn(pitch: -90).At(0, 0, -0.475)).At(0, 0.475, 0);
    }

    /// <summary>A long row in a bend, waiting for somebody to sneeze.</summary>
    private static Part Dominoes()
    {
        var stone = Part.Of(Slab(Ivory, 0.95, 1.9, 0.3), Slab(Coal, 0.7, 0.07, 0.32)).At(0, 0.95, 0);
        return Part.Of([.. Enumerable.Range(0, 11).Select(i =>
        {
            // The stones stand on an arc of radius 6 around (24.5, -4.5), about 6 * 0.17 = 1.02
            // apart. The first is at x 19.2 and z -1.6.
            double angle = 0.5 - i * 0.17;
            return stone.Turn(yaw: 90 - angle * 180 / Math.PI).At(24.5 - 6 * Math.Cos(angle), 0, -4.5 + 6 * Math.Sin(angle));
        })]);
    }

    /// <summary>
    /// The bulb is 1.4 to the right of the foot, so with the lamp at -4 it is at x -2.6, the same
    /// as the light in Create.
    /// </summary>
    private static Part Lamp() => Part.Of(
        Turned(Brass, (1.25, 0), (1.3, 0.12), (1.15, 0.3), (0.4, 0.45), (0.2, 0.7)),
        Tail(Brass, 0.14, 0.12, (0, 0.5, 0), (-0.35, 2.6, 0.2), (0.1, 4.6, 0.3), (1.1, 5.4, 0)),
        Turned(new Paint(0x2F6B4A, 0.5f), (1.9, 0), (1.95, 0.08), (1.35, 0.9), (0.5, 1.25), (0.2, 1.4)).Turn(roll: 8).At(1.4, 4.4, 0),
        Ball(Yellow.Lighter(0.5).Glowing(1), 0.5).At(1.4, 4.45, 0));

    /// <summary>A card that lies on its face.</summary>
    private static Part Card(Paint back) => Part.Of(Slab(White, 1.2, 0.05, 1.7), Slab(back, 1, 0.06, 1.5)).At(0, 0.025, 0);

    private static Part HouseOfCards()
    {
        // Two cards that lean on each other; a card is 1.7 long, so the storey is 1.62 high.
        var card = Card(Red).Turn(pitch: 90).At(0, 0.85, 0).Turn(yaw: 90);
        // A card leaning by 17 degrees reaches 1.7 * sin 17 = 0.5 sideways, so with their feet at
        // -0.5 and 0.5 the two meet at the top.
        var tent = Part.Of(card.Turn(roll: 17).At(-0.5, 0, 0), card.Turn(roll: -17).At(0.5, 0, 0));
        // The flat card is 1.7 long and spans both tips, at -0.6 and 0.6. The upper tent starts at
        // 1.68, which is the storey and the card's thickness of 0.06.
        return Part.Of(
            tent.At(-0.6, 0, 0),
            tent.At(0.6, 0, 0),
            Card(Red).Turn(yaw: 90).At(0, 1.62, 0),
            tent.At(0, 1.68, 0));
    }

    private static Part Biscuit()
    {
        // Two thirds of a round biscuit; the rest is crumbs.
        var left = Plate(biscuit, 0.36, 26, t =>
        {
            // 26 points and 13 waves make the radius alternate between 1.26 and 1.14, which gives
            // the scalloped edge.
            double angle = t * Math.Tau, radius = 1.2 + 0.06 * Math.Cos(angle * 13);
            double x = Math.Cos(angle) * radius, y = Math.Sin(angle) * radius;
            // Cuts the round off on the left along a wavy line between x -0.51 and -0.19: the
            // bite.
            return (Math.Max(x, -0.35 + 0.16 * Math.Cos(y * 7)), y);
        }).Turn(pitch: 90).At(0, 0.18, 0);
        // The holes lie at 0.36, the top of the biscuit, and to the right of the bite.
        var hole = Ball(0x9A6A34, 0.09, 0.03, 0.09);
        var holes = Part.Of(hole.At(0.7, 0.36, 0.1), hole.At(0.2, 0.36, 0.6), hole.At(0.2, 0.36, -0.5), hole.At(0, 0.36, 0.1));
        var crumbs = Part.Of(
            [.. Enumerable.Range(0, 7).Select(i => Ball(biscuit, 0.11 + i % 3 * 0.03).At(-0.7 - i % 4 * 0.3, 0.06, -0.5 + i * 0.2))]);
        return Part.Of(left, holes, crumbs);
    }

    /// <summary>It sits in the house and looks out every twelve seconds.</summary>
    private static Matrix4x4 LookOut(float time)
    {
        // Tripling and clamping the sine makes the mouse wait at both ends: it is fully out from
        // about 0.65 to 5.35 seconds, fully in from 6.65 to 11.35, and needs 1.3 seconds between.
        float outside = Math.Clamp(MathF.Sin(time * MathF.Tau / 12) * 3, -1, 1) * 0.5f + 0.5f;
        // The 28 is the yaw of the house in Standing. (-0.47, 0, -0.88) is the direction in which
        // 208 degrees looks, so the mouse moves straight ahead; change the three together.
        return Matrix4x4.CreateRotationY(float.DegreesToRadians(180 + 28))
            * Matrix4x4.CreateTranslation(new Vector3(4.4f, (float)Felt, 14.6f) + outside * 0.7f * new Vector3(-0.47f, 0, -0.88f));
    }
}
