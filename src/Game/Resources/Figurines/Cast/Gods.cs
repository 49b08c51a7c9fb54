/*
 * Builds the two gods, Noonday and LadySix, on the shared marble body, each as a new Figurine. The
 * initializers hang parts on head, body and hands, measured from the joint. The private methods
 * make what is peculiar to one of them: faces, curls, sundial, dice and the spots of the gown.
 * They keep no state, and only the dice are made twice for one figurine.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Gods
{
    /// <summary>A sundial for a halo, eyes closed, and the straw hat in his hand.</summary>
    public static Figurine Noonday() => new("Noonday", Bodies.God(), FightingStyle.Conjure, top: 1.3)
    {
        { Joint.Head, Sundial(), ClosedEyes(), Faces.Nose(Marble, 0.024), Curls() },
        { Joint.Body, Tail(Gold, 0.022, 0.016, (0.13, 0.62, 0.06), (0.03, 0.56, 0.15), (-0.08, 0.48, 0.13), (-0.13, 0.42, 0.04)) },
        { Joint.LeftHand, Turned(Straw, (0.2, -0.01), (0.205, 0), (0.115, 0.012), (0.105, 0.08), (0.07, 0.11))
            .Turn(pitch: 65, yaw: -20).At(-0.03, -0.08, 0.05) },
        { Joint.LeftHand, Hoop(Red, 0.112, 0.016).Turn(pitch: 65, yaw: -20).At(-0.03, -0.06, 0.08) },
    };

    /// <summary>She plays with the world, and her dice fall as she likes. Do not trust the wink.</summary>
    public static Figurine LadySix() => new(
        "LadySix",
        Bodies.God() with { RightHand = (0.3, 0.52, 0.16), LeftHand = (-0.3, 0.52, 0.16) }, FightingStyle.Conjure,
        top: 1.25)
    {
        { Joint.Head, Helmets.Halo(Gold, 0.26).At(0, 0.02, -0.04), Wink(), Ball(Red, 0.026, 0.014, 0.01).At(0.005, -0.07, 0.142) },
        { Joint.Head, Faces.Hair(Marble.Darker(0.08)), Hoop(Red, 0.163, 0.018).Turn(pitch: -28).At(0, 0.065, 0) },
        { Joint.Head, Ball(Marble.Darker(0.08), 0.095, 0.085, 0.095).At(0, 0.2, -0.05) },
        { Joint.Body, Pips(), Helmets.Cape(Red, 0.56, width: 1.08).At(0, 0.64, 0),
            Turned(Red, (0.152, 0.57), (0.165, 0.6), (0.115, 0.67), (0.08, 0.69)) },
        { Joint.RightHand, Die().Turn(yaw: 25, pitch: 20, roll: 12).At(0.03, 0.2, 0) },
        { Joint.LeftHand, Die().Turn(yaw: -35, pitch: 25, roll: -15).At(-0.03, 0.2, 0) },
    };

    /// <summary>
    /// The eye on her right is open, the other an arc that bulges upwards. The arc's ends lie 0.01
    /// further back than its middle, to follow the round of the face.
    /// </summary>
    private static Part Wink() => Part.Of(
        Ball(0x241A26, 0.026, 0.036, 0.016).At(0.058, 0.015, 0.146), Ball(White.Glowing(0.6), 0.009).At(0.05, 0.028, 0.16),
        Curve(Walnut, 0.011, 0.011, 5,
            t => (-0.058 + (t - 0.5) * 0.08, 0.01 + Math.Sin(t * Math.PI) * 0.022, 0.146 - Math.Abs(t - 0.5) * 0.02)));

    /// <summary>Red spots all over the gown, as many as a lucky throw has.</summary>
    private static Part Pips() => Part.Of(
        Ball(Red, 0.03, 0.03, 0.02).At(0, 0.07, 0.23).Ring(7),
        Ball(Red, 0.027, 0.027, 0.02).At(0, 0.17, 0.19).Ring(7, fromDegrees: 180 / 7.0),
        Ball(Red, 0.024, 0.024, 0.02).At(0, 0.27, 0.162).Ring(6), Ball(Red, 0.022, 0.022, 0.015).At(0, 0.51, 0.15));

    /// <summary>
    /// The box reaches 0.095 from its middle, and the spots at 0.094 are half sunk into it.
    /// </summary>
    private static Part Die()
    {
        // Takes spots on a grid from -1 to 1 and always builds the front face; the caller turns it
        // to its side.
        static Part Face(params ReadOnlySpan<(int X, int Y)> pips)
        {
            // A span cannot go through LINQ, so a loop gathers the spots.
            var spots = new List<Part>();

            foreach (var (x, y) in pips)
                spots.Add(Ball(Coal, 0.02, 0.02, 0.008).At(x * 0.052, y * 0.052, 0.094));

            return Part.Of([.. spots]);
        }

        // Opposite faces add up to seven: 6 and 1, 3 and 4, 5 and 2. Keep the pairs when changing
        // a turn.
        return Part.Of(
            Box(Ivory, 0.19, 0.19, 0.19, 0.035).Proud(),
            Face((-1, -1), (-1, 0), (-1, 1), (1, -1), (1, 0), (1, 1)),
            Face((0, 0)).Turn(yaw: 180),
            Face((-1, -1), (0, 0), (1, 1)).Turn(yaw: 90), Face((-1, -1), (1, -1), (-1, 1), (1, 1)).Turn(yaw: -90),
            Face((-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)).Turn(pitch: -90), Face((-1, 1), (1, -1)).Turn(pitch: 90));
    }

    /// <summary>
    /// Twelve rays, 30 degrees apart, start at the halo's radius of 0.3. They are moved after
    /// turning; moved before, the 0.03 would lengthen the circle's radius instead of lifting it.
    /// </summary>
    private static Part Sundial() => Part.Of(
        Helmets.Halo(Gold, 0.3).Proud(),
        Part.Of([.. Enumerable.Range(0, 12).Select(i => Cone(Gold, (0, 0.3, 0), (0, 0.4, 0), 0.03, 0.004).Turn(roll: i * 30))])
            .At(0, 0.03, -0.17).Proud());

    /// <summary>
    /// Seven curls of radius 0.06 stand about 0.09 apart and so overlap; the flat ball closes the
    /// crown.
    /// </summary>
    private static Part Curls() => Part.Of(
        Ball(Marble.Darker(0.06), 0.06).At(0, 0.1, 0.1).Ring(7), Ball(Marble.Darker(0.06), 0.1, 0.06, 0.1).At(0, 0.135, 0));

    /// <summary>
    /// The minus makes the lids sag, from 0.015 at the ends to -0.003 in the middle.
    /// </summary>
    private static Part ClosedEyes() => Curve(Walnut, 0.009, 0.009, 5,
        t => (0.058 + (t - 0.5) * 0.07, 0.015 - Math.Sin(t * Math.PI) * 0.018, 0.146 - Math.Abs(t - 0.5) * 0.02)).Pair();
}
