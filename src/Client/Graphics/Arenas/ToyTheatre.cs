/*
 * Puts together the arena ArenaToyTheatre, with Create as the way in. The stage ends at Edge, and
 * beyond it the floor drops to Stalls, where the audience sits. Floors, curtains, footlights and
 * audience are placed in arena coordinates; only BehindTheScenes stands on 0 and is lowered to
 * Boards. The list of lamps feeds both the shapes in Footlights and the glow in Effects, so the
 * two cannot part. Clouds and one peg move by matrices that Sway and Cheer work out from the time
 * alone.
 */
using System.Numerics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Client.Graphics.Arenas.Household;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// A toy theatre, seen from behind the scenes, where the players belong. The audience are clothes pegs, and one of them
/// has kept its hat on.
/// </summary>
internal static class ToyTheatre
{
    private const double Boards = -0.25, Left = -34, Right = 45, Near = -14, Edge = 16.7;

    /// <summary>The stalls lie lower, so that only heads look over the edge of the stage.</summary>
    private const double Stalls = -2.7;

    private static readonly Paint velvet = 0x9E2430;
    private static readonly Paint gilt = Gold.Darker(0.12);
    private static readonly Paint peg = new(0xDDB377, 0.15f);

    /// <summary>
    /// One place for each cloud that Create makes. It counts to 4 by itself and looks the place up
    /// when the cloud is moved, so a shorter list would fail only then, and a longer one needs a
    /// higher count.
    /// </summary>
    private static readonly Vector3[] clouds = [new(14.6f, 3.1f, 11.5f), new(-10, 4, 8), new(22.5f, 4, 10), new(-17, 4.2f, 1)];

    /// <summary>From left to right, where no king stands in front of them.</summary>
    private static readonly double[] lamps =
        [.. Enumerable.Range(0, 25).Select(i => -25.7 + i * 2.6).Where(x => Math.Abs(x) > 1.8 && Math.Abs(x - 10) > 1.8)];

    private static readonly Effect shine = new(1, new Emitter(Sprite.Glow, 1)
    {
        Height = 0, Life = 1.3, Size = 2.6, Color = 0xFFC868, Opacity = 0.5f, IsLight = true,
    }) { IsAura = true };

    public static Arena Create() => new(
        "ArenaToyTheatre",
        new Light
        {
            Sun = new Vector3(1.24f, 1.04f, 0.80f),
            Sky = new Vector3(0.40f, 0.36f, 0.70f) * 0.55f,
            Backdrop = new(0.11f, 0.07f, 0.12f),
            Lamp = new(5, 2.4f, 16.4f),
            LampColor = new(2.4f, 1.6f, 0.75f),
            LampReach = 22,
        },
        OwnCells: 0xAE8E4E,
        EnemyCells: 0x4D5C9C,
        Bench: (0x5A3A2A, velvet.Darker(0.3)),
        Part.Of(Planks(0x5E3E2C, Left, Right, Near, Edge, 16, Boards, 0.12), Floor(0x3A1822, -60, 70, Edge, 60, Stalls, 8)),
        Part.Of(Curtains(), BehindTheScenes().At(0, Boards, 0)),
        Seat: Drum())
    {
        Distance = Part.Of(Footlights(), Audience()),
        Moving =
        [
            .. Enumerable.Range(0, 4).Select(i =>
                new MovingProp($"Cloud{i}", Cloud(0.8 + i % 2 * 0.35), time => Sway(time + i * 2, clouds[i]))),
            new("Peg", Peg(), Cheer),
        ],
        Effects = [.. lamps.Select(x => (shine, new Vector3((float)x, 0.2f, (float)Edge - 0.5f)))],
    };

    private static Part Footlights()
    {
        // There are 25 places from -25.7 to 36.7, and those less than 1.8 from x 0 or 10 drop out:
        // 0.3 and 10.7 do, 8.1 just stays. That leaves 23 lamps.
        var lamp = Part.Of(Ball(Yellow.Lighter(0.4).Glowing(1), 0.26).At(0, 0.3, 0),
            Turned(gilt, (0.25, 0), (0.6, 0.5), (0.66, 0.5), (0.3, -0.05)).Turn(pitch: -70).At(0, 0.3, 0.1));
        return Part.Of([.. lamps.Select(x => lamp.At(x, Boards, Edge - 0.45))]);
    }

    /// <summary>
    /// The head is centred at 2.4 and ends at 2.83. From Stalls that comes to 0.13, a little above
    /// the stage.
    /// </summary>
    private static Part Peg() => Part.Of(
        Cut(peg, 5, (0.4, 0), (0.24, 2.15)),
        Ball(peg, 0.43).At(0, 2.4, 0),
        Ball(Coal, 0.08).At(0.16, 2.52, -0.37).Pair());

    /// <summary>Somebody in the front row cannot sit still.</summary>
    private static Matrix4x4 Cheer(float time) =>
        Matrix4x4.CreateTranslation(
            3.3f, (float)Stalls + 0.4f * MathF.Abs(MathF.Sin(time * 3)) * MathF.Max(0, MathF.Sin(time * 0.4f)), 18.1f);

    private static Part Audience()
    {
        // The first row has seats at -28.2 + i * 2.1, and its condition leaves out just two of
        // them, 3.3 and 5.4. The first belongs to the peg that Cheer moves, the second to the one
        // with the hat. Change the start or the spacing and these places have to follow.
        var peg = Peg();
        var hat = Part.Of(
            Turned(Coal, (0.62, 2.66), (0.6, 2.74)), Turned(Coal, (0.38, 2.7), (0.42, 3.5)), Turned(velvet, (0.41, 2.75), (0.41, 2.95)));

        // The hat is in the front row, and behind it somebody sees nothing but hat.
        return Part.Of(
            Rows(18.1, -28.2, 35, x => x is < 3.2 or > 6).At(0, Stalls, 0),
            Part.Of(peg, hat).At(5.4, Stalls, 18.1),
            peg.Turn(roll: 33).At(5.5, Stalls + 0.9, 19.4),
            Rows(21, -31, 40, x => x is < -6 or > 16).At(0, Stalls + 0.8, 0),
            Balcony().At(5.5, -1.5, 42));

        // The condition says where somebody sits. Remainders of i stand in for chance, so the rows
        // look uneven but are the same each time: i = 1 gives a scale of 1.00, a yaw of 17 and a
        // roll of 3. The cast to int drops a part seat, so the last peg stays short of the end.
        Part Rows(double z, double from, double to, Predicate<double> isTaken) => Part.Of([.. Enumerable.Range(0, (int)((to - from) / 2.1))
            .Where(i => isTaken(from + i * 2.1))
            .Select(i => peg.Scale(1, 0.92 + i * 7 % 5 * 0.04, 1)
                .Turn(yaw: i * 37 % 40 - 20, roll: i * 5 % 3 * 3 - 3).At(from + i * 2.1, 0, z))]);
    }

    /// <summary>The cheap seats. One has to look up to see them.</summary>
    private static Part Balcony() => Part.Of(
        Hanging(velvet.Darker(0.55), -50, 50, -12, 22).At(0, 0, 7),
        Slab(velvet, 60, 3, 0.6),
        Slab(gilt, 60, 0.5, 1).At(0, 1.6, 0), Slab(gilt, 60, 0.4, 0.8).At(0, -1.4, 0),
        Part.Of([.. Enumerable.Range(0, 11).Select(i => Part.Of(
            Slab(gilt, 1, 1, 0.2).Turn(roll: 45).At(0, 0.1, -0.3),
            Peg().Scale(1.6).Turn(roll: i * 7 % 5 * 3 - 6).At(0.8, -0.6, 1.4)).At((i - 5) * 3.4, 0, 0))]));

    private static Part Curtains()
    {
        var curtain = Part.Of(
            Cloth(velvet, 20, 5, (across, along) =>
            {
                // Gathered by a cord at a third of the height.
                double gather = 0.45 + 0.55 * Math.Min(1, Math.Abs(along - 0.33) * 2.6);
                // At the cord the cloth is 0.45 of its width, about 2.5, which fits the hoop at
                // 3.7. It is full again from about 0.71 of the height, and 0.92 wide at the floor.
                // The folds get shallower by the same factor.
                return ((across - 0.5) * 5.5 * gather, along * 11, 0.4 * Math.Sin(across * Math.Tau * 5) * gather);
            }),
            Hoop(gilt, 1, 0.14).Scale(1.35, 1, 0.7).At(0, 3.7, 0));
        return Part.Of(curtain.At(-5.4, Boards, Edge + 0.1), curtain.At(15.6, Boards, Edge + 0.1));
    }

    private static Part Cloud(double size)
    {
        var board = Plate(0xEAF2FA, 0.2, 18, t =>
        {
            // The absolute sine makes five puffs of 72 degrees each, so the outline closes. The
            // limit of -0.55 in the next step cuts the underside flat.
            double angle = t * Math.Tau, puff = 1 + 0.14 * Math.Abs(Math.Sin(angle * 2.5));
            return (Math.Cos(angle) * 1.9 * puff, Math.Max(Math.Sin(angle) * 1.05 * puff, -0.55));
        });
        // The strings must hang straight and keep their length, so they stay out of the turn and
        // the scale of the board. Only their distance from the middle is multiplied by size, to
        // keep them on the cloud.
        var strings = Slab(Straw, 0.05, 9, 0.05).At(0.9 * size, 4.8, 0.4).Pair();

        // It leans back, or nobody could see from above what has been painted.
        return Part.Of(Part.Of(board, Slab(Sky.Lighter(0.3), 2.2, 0.12, 0.24).At(-0.2, -0.3, 0)).Turn(pitch: 48).Scale(size), strings);
    }

    /// <summary>
    /// It rocks about its own middle, by 0.05 radians or about 3 degrees, before it is moved. The
    /// other way round it would swing about the middle of the arena.
    /// </summary>
    private static Matrix4x4 Sway(float time, Vector3 place) =>
        Matrix4x4.CreateRotationZ(0.05f * MathF.Sin(time * 0.9f))
            * Matrix4x4.CreateTranslation(place + new Vector3(0.3f * MathF.Sin(time * 0.7f), 0, 0));

    private static Part Drum()
    {
        // Two rods make a peak 0.76 wide. Twelve of them round a circle of radius 1.47 have 0.77
        // each, so they meet in one zigzag. That radius lies between the wall at 1.42 and the gilt
        // rims at 1.52.
        var cord = Part.Of(
            Rod(Cream, (-0.38, -0.56, 1.47), (0, -0.1, 1.47), 0.035), Rod(Cream, (0.38, -0.56, 1.47), (0, -0.1, 1.47), 0.035));
        return Part.Of(
            Turned(Blue.Darker(0.1), (1.4, -0.66), (1.42, 0)),
            Turned(gilt, (1.46, -0.68), (1.52, -0.62), (1.46, -0.54)), Turned(gilt, (1.46, -0.14), (1.52, -0.07), (1.46, 0)),
            Turned(Ivory, (1.4, -0.02), (1.36, 0.01)),
            cord.Ring(12));
    }

    private static Part BehindTheScenes() => Part.Of(
        Sun().Turn(yaw: 20).At(-9.5, 0, 5.5),
        PaintPot(Red).At(-13, 0, -1.5), PaintPot(Blue).At(-15.4, 0, -0.4), PaintPot(Yellow).At(-14.6, 0, -3.6),
        Part.Of(Rod(Oak, (-2, 0.2, 0), (0.8, 0.2, 0), 0.13), Slab(Tin, 0.6, 0.24, 0.5).At(1, 0.2, 0),
            Slab(Red, 0.7, 0.2, 0.46).At(1.6, 0.2, 0)).Turn(yaw: 35).At(-10.8, 0, -3),
        Script().Turn(yaw: -14).At(-7.6, 0, -8),
        Moon().Turn(yaw: -25).At(18.6, 0, 4.5),
        Waves().Turn(yaw: 8).At(24.6, 0, 6),
        Rope().At(17.8, 0, -3.6),
        Ladder().Turn(yaw: 62).At(23.5, 0, -4.5));

    /// <summary>
    /// The sun lies on its back, so its face is laid on top at about 0.3. The mouth has its corners
    /// at z -0.3 and dips to -0.75, towards the players, which makes it a smile.
    /// </summary>
    private static Part Sun() => Part.Of(
        Star(Orange, 12, 2.7, 1.8, 0.2),
        Turned(Yellow, (1.65, 0.2), (1.6, 0.3)),
        Ball(Coal, 0.16, 0.06, 0.22).At(0.5, 0.31, 0.25).Pair(),
        Curve(Coal, 0.06, 0.06, 6, t => (1.5 * (t - 0.5), 0.32, -0.3 - 0.45 * Math.Sin(t * Math.PI))),
        Ball(Rose, 0.24, 0.04, 0.18).At(0.95, 0.3, -0.3).Pair());

    private static Part Moon() => Part.Of(
        Plate(Ivory, 0.2, 20, t =>
        {
            // Out along the big circle, back along one that is shifted to the right.
            double angle = (t < 0.5 ? 60 + t * 480 : 300 - (t - 0.5) * 480) * Math.PI / 180;
            // The first half runs from 60 to 300 degrees, the second back to 60. At 180 the outer
            // edge is at x -2 and the inner at -0.8, so the moon is 1.2 thick there.
            return t < 0.5 ? (2 * Math.Cos(angle), 2 * Math.Sin(angle)) : (0.55 + 1.5 * Math.Cos(angle) * 0.9, 1.74 * Math.Sin(angle));
        }).Turn(pitch: 90).At(0, 0.1, 0),
        Ball(Coal, 0.14, 0.05, 0.05).At(-1.1, 0.22, 0.5));

    private static Part Waves()
    {
        // The first sample is the lower right corner, those past 0.95 the lower left. Between them
        // the crest runs from right to left, and the absolute sine gives it round humps with sharp
        // dips.
        var wave = Plate(Blue.Lighter(0.1), 0.2, 26, t =>
            t < 0.02 ? (3.2, -0.8) : t > 0.95 ? (-3.2, -0.8) : (3.4 - t * 7.1, 0.3 + 0.45 * Math.Abs(Math.Sin(t * Math.PI * 4))));
        return Part.Of(wave.Turn(pitch: 50).At(0, 0.7, 0), wave.In(Sky).Turn(pitch: 50).At(0.5, 0.6, -1.3),
            wave.In(Sky.Lighter(0.4)).Turn(pitch: 50).At(-0.2, 0.5, -2.5));
    }

    /// <summary>
    /// The inside of the tin stops at 1.1, and the paint starts at that height a little wider, so
    /// no gap shows between them.
    /// </summary>
    private static Part PaintPot(Paint paint) => Part.Of(
        Turned(Tin, (0.95, 0), (0.95, 1.3), (1, 1.34), (0.9, 1.34), (0.88, 1.1)),
        Turned(paint.Shiny(0.6), (0.9, 1.1), (0.86, 1.13)));

    /// <summary>
    /// The stack is counted by hand: the pile ends at 0.14, the loose sheet at 0.20, and the
    /// writing lies at 0.21. The writing has the sheet's yaw of 7 and its shift of 0.1, and must
    /// keep them to stay on it. Its lines end at 0.5, 0.8 and 1.1 in turn.
    /// </summary>
    private static Part Script() => Part.Of(
        Slab(White, 3, 0.14, 4.2).At(0, 0.07, 0),
        Slab(White.Darker(0.06), 3, 0.06, 4.2).Turn(yaw: 7).At(0.1, 0.17, 0),
        Part.Of(
            Floor(velvet, -0.7, 0.7, 1.5, 1.6, 0.21, 4),
            Part.Of([.. Enumerable.Range(1, 7).Select(i =>
                Floor(Coal.Lighter(0.3), -1.1, 1.1 - i * 5 % 3 * 0.3, 1.5 - i * 0.42, 1.6 - i * 0.42, 0.21, 4))]))
            .Turn(yaw: 7).At(0.1, 0, 0));

    /// <summary>
    /// An angle of 20 radians is a little over three turns, while the radius grows from 0.7 to 1.6,
    /// so the coils lie side by side.
    /// </summary>
    private static Part Rope() => Part.Of(
        Curve(Straw.Darker(0.1), 0.16, 0.16, 40, t => (Math.Cos(t * 20) * (0.7 + t * 0.9), 0.17, Math.Sin(t * 20) * (0.7 + t * 0.9))));

    /// <summary>
    /// Six rungs, 1.3 apart, run from -3.25 to 3.25, evenly about the middle of the rails.
    /// </summary>
    private static Part Ladder() => Part.Of(
        Slab(Oak, 8, 0.35, 0.3).At(0, 0.18, 0.9), Slab(Oak, 8, 0.35, 0.3).At(0, 0.18, -0.9),
        Part.Of([.. Enumerable.Range(0, 6).Select(i => Slab(Oak.Lighter(0.15), 0.26, 0.2, 1.8).At(i * 1.3 - 3.25, 0.2, 0))]));
}
