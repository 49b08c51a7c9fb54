/*
 * Builds the two tournament prizes. Each recipe lists only what stands on the plinth, and the
 * private Trophy adds the wood and the brass plate and joins all on the body, so that a prize
 * moves as one. The plinth ends at height 0.21 and both stems start at 0.2, slightly sunk into it;
 * a change of the plinth's height must move them too.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>What the tournaments are played for. Both were borrowed from the tea table.</summary>
internal static class Trophies
{
    private static readonly Paint dough = new(0xE2A95C, 0.1f), chocolate = new(0x54301C, 0.3f);

    /// <summary>
    /// The handle begins at x = 0.31 and ends at 0.23, close to the wall at both heights, and
    /// bulges by 0.2 between; the full sine wave in y gives it its swing. The gem is pitched by 100
    /// degrees so that its flat side looks forwards.
    /// </summary>
    public static Figurine BiscuitCup() => Trophy("trophy_cup",
        Turned(Gold, (0.2, 0.2), (0.19, 0.24), (0.06, 0.29), (0.05, 0.38), (0.17, 0.43), (0.29, 0.56), (0.33, 0.78)),
        Ball(Gold, 0.085, 0.04, 0.085).At(0, 0.34, 0), Hoop(Gold.Lighter(0.2), 0.33, 0.025).At(0, 0.78, 0),
        Curve(Gold, 0.034, 0.024, 10, t =>
            (0.31 - t * 0.08 + Math.Sin(t * Math.PI) * 0.2, 0.73 - t * 0.24 + Math.Sin(t * Math.Tau) * 0.05, 0)).Pair(),
        Things.CutGem(Red, 0.075).Turn(pitch: 100).At(0, 0.63, 0.3),
        Biscuit().Turn(roll: 20).At(0, 0.97, -0.08), Biscuit().Scale(0.8).Turn(yaw: -22, pitch: -10).At(-0.16, 0.86, 0.06),
        Biscuit().Scale(0.75).Turn(yaw: 18, pitch: -14, roll: 70).At(0.16, 0.85, 0.1));

    /// <summary>
    /// The hoop is turned upright before it is stretched, so 0.19 * 1.32 = 0.25 matches the height
    /// of the bowl. In the other order only its thickness would grow.
    /// </summary>
    public static Figurine SilverSpoon() => Trophy("trophy_spoon",
        Turned(Silver, (0.17, 0.2), (0.15, 0.24), (0.05, 0.28), (0.035, 0.45), (0.03, 0.72)),
        Ball(Silver, 0.19, 0.25, 0.035).At(0, 0.93, 0), Hoop(Silver, 0.19, 0.024).Turn(pitch: 90).Scale(1, 1.32, 1).At(0, 0.93, 0.03),
        Ball(Tin.Darker(0.15), 0.15, 0.2, 0.02).At(0, 0.93, 0.025),
        Ball(Blue, 0.05).At(0, 0.6, 0.04), Cone(Blue, (0, 0.6, 0.03), (0.17, 0.63, 0.03), 0.02, 0.075).Pair(),
        Cone(Blue, (0, 0.6, 0.04), (0.09, 0.43, 0.06), 0.018, 0.035).Pair(),
        Laurel().Pair(), Sugar().Turn(yaw: 25).At(-0.17, 0.26, 0.15), Sugar().Turn(yaw: -15).At(0.18, 0.26, 0.14));

    /// <summary>
    /// The upper box is 0.46 deep, so its front lies at 0.23, and the brass plate at 0.235 stands
    /// out from it a little.
    /// </summary>
    private static Figurine Trophy(string name, params ReadOnlySpan<Part> parts) =>
        new(name, new Body { Head = (0, 0.7, 0) }, rank: Rank.Thing)
        {
            { Joint.Body, Box(Walnut, 0.66, 0.06, 0.56).At(0, 0.03, 0), Box(Walnut.Lighter(0.1), 0.56, 0.16, 0.46).At(0, 0.13, 0),
                Box(Brass, 0.3, 0.085, 0.02, 0.008).At(0, 0.13, 0.235), Part.Of(parts) },
        };

    /// <summary>
    /// The chips sit only on the front, at half the thickness of the dough, so a biscuit must not
    /// be turned far from the viewer.
    /// </summary>
    private static Part Biscuit() => Part.Of(
        Disc(dough, 0.21, 0.06), Chip().At(-0.08, 0.09, 0.03), Chip().At(0.07, 0.12, 0.03), Chip().At(0.12, 0, 0.03),
        Chip().At(-0.02, -0.02, 0.03), Chip().At(-0.12, -0.06, 0.03));

    /// <summary>
    /// Cut builds upwards; the pitch makes the chip point out of the biscuit's face.
    /// </summary>
    private static Part Chip() => Cut(chocolate, 5, (0.032, 0), (0.018, 0.022)).Turn(pitch: 90);

    /// <summary>
    /// Centred on its origin, so it needs half its edge, 0.055, above the plinth's top at 0.21.
    /// </summary>
    private static Part Sugar() => Box(White, 0.11, 0.11, 0.11, 0.012);

    /// <summary>
    /// Only the right branch; the caller adds the left one with Pair.
    /// </summary>
    private static Part Laurel() => Part.Of([.. Enumerable.Range(0, 7).Select(i =>
    {
        // In radians from the lowest point of the wreath. The first leaf lies at (0.13, 0.305) and
        // the last, at 2.15, at (0.32, 0.93), so the wreath stays open at the top and the bottom.
        double angle = 0.35 + i * 0.3;
        // The roll goes from -70 to 14 degrees, so that each leaf roughly follows the arc. It
        // comes before At, or the leaf would swing round the figurine's origin instead of its own
        // middle.
        return Plate(Gold, 0.025, (0, -0.08), (0.05, 0), (0, 0.12), (-0.05, 0)).Turn(roll: -70 + i * 14)
            .At(Math.Sin(angle) * 0.38, 0.7 - Math.Cos(angle) * 0.42, -0.04);
    })]);
}
