/*
 * Builds the figurines of the shop's packs from a few shared pieces. Each public method hands its
 * parts to Pack, which joins them on the body, so a pack moves as one. Vessels stand on the floor
 * at height 0, while Coin and Gem are centred on their origin and have to be lifted. Stack and
 * Heap scatter their pieces by arithmetic on the index instead of chance, so a pack looks the same
 * each time it is built.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>Gold and gems by the amount, in whatever the house had at hand, and the two bottles of the shop.</summary>
internal static class Packs
{
    /// <summary>
    /// The gem has the same values as the one in Things.Gem; change both, or the packs no longer
    /// match the icon.
    /// </summary>
    private static readonly Paint gem = new(0x35C6E8, 1, 0.15f), china = new(0xF6F2EA, 0.7f), cork = new(0xC89A62);

    /// <summary>
    /// The leaning coin is 0.23 in radius after scaling, and at 68 degrees it needs a lift of about
    /// 0.21 to stay above the floor.
    /// </summary>
    public static Figurine Handful() => Pack("gold_pack1",
        Stack(6).At(0.04, 0, -0.16), Stack(4).At(-0.3, 0, 0.04), Stack(2).At(0.32, 0, 0.1),
        Coin().Scale(1.15).Turn(pitch: 68).At(0, 0.22, 0.3));

    /// <summary>
    /// The red hoop sits where the bag is narrowest, 0.2 at height 0.62, and the heap fills the
    /// mouth above it.
    /// </summary>
    public static Figurine Purse() => Pack("gold_pack2",
        Folded(Leather.Lighter(0.1), 9, 0.04, (0.2, 0), (0.38, 0.08), (0.43, 0.28), (0.33, 0.52), (0.2, 0.62), (0.31, 0.78)),
        Hoop(Red, 0.21, 0.035).At(0, 0.62, 0), Heap(Coin().Scale(0.6), 0.17, 6).At(0, 0.79, 0),
        Coin().Scale(0.9).Turn(pitch: 88).At(0, 0.29, 0.42), Stack(3).Scale(0.75).At(0.4, 0, 0.26));

    /// <summary>
    /// The china balls are 0.005 larger than the red rods they cover, so that heel and toe show
    /// through.
    /// </summary>
    public static Figurine Sock() => Pack("gold_pack3",
        Rod(Red, (-0.12, 0.24, 0), (-0.12, 0.8, 0), 0.24), Ball(china, 0.245).At(-0.13, 0.24, 0),
        Rod(Red, (-0.1, 0.22, 0), (0.3, 0.2, 0.08), 0.2), Ball(china, 0.205).At(0.3, 0.2, 0.08),
        Turned(china, (0.25, 0.68), (0.29, 0.71), (0.29, 0.84), (0.25, 0.87)).At(-0.12, 0, 0), Hoop(Leaf, 0.235, 0.025).At(-0.12, 0.55, 0),
        Heap(Coin().Scale(0.68), 0.2, 9).At(-0.12, 0.9, 0), Stack(4).Scale(0.8).At(-0.4, 0, 0.26));

    public static Figurine Pinch() => Pack("gem_pack1",
        Gem(0.32).At(0, 0.42, -0.08), Gem(0.22).Turn(roll: 28).At(-0.3, 0.2, 0.16), Gem(0.2).Turn(roll: -24).At(0.3, 0.19, 0.18));

    /// <summary>
    /// The heap's radius and the size of a gem add up to 0.4, about the width of the rim, so the
    /// gems fill the cup without hiding it.
    /// </summary>
    public static Figurine Cup() => Pack("gem_pack2",
        Turned(china, (0.25, 0), (0.5, 0.05), (0.5, 0.07), (0.2, 0.06)),
        Turned(china, (0.15, 0.05), (0.3, 0.18), (0.38, 0.38), (0.39, 0.5)), Hoop(Gold, 0.39, 0.018).At(0, 0.5, 0),
        Hoop(Blue, 0.365, 0.018).At(0, 0.35, 0), Hoop(china, 0.12, 0.03).Turn(pitch: 90).At(0.43, 0.32, 0),
        Heap(Gem(0.15), 0.25, 7).At(0, 0.58, 0));

    public static Figurine Bowl() => Pack("gem_pack3",
        Turned(Rose.Shiny(0.7), (0.22, 0), (0.24, 0.05), (0.46, 0.2), (0.54, 0.4)), Hoop(china, 0.54, 0.025).At(0, 0.4, 0),
        Heap(Gem(0.15), 0.4, 15).At(0, 0.47, 0));

    /// <summary>
    /// The spout begins at x = 0.38, inside a wall about 0.44 wide, which hides the joint.
    /// </summary>
    public static Figurine Kettle() => Pack("gem_pack4",
        Turned(Copper, (0.3, 0), (0.43, 0.1), (0.45, 0.3), (0.32, 0.54)), Hoop(Brass, 0.32, 0.025).At(0, 0.54, 0),
        Tail(Copper, 0.1, 0.05, (0.38, 0.2, 0), (0.54, 0.34, 0), (0.6, 0.56, 0)),
        Curve(Coal, 0.028, 0.028, 10, t => (Math.Cos(t * Math.PI) * 0.35, 0.5 + Math.Sin(t * Math.PI) * 0.48, 0)),
        Heap(Gem(0.14), 0.22, 8).At(0, 0.61, 0));

    /// <summary>
    /// Tub and rim are stretched alike, to 0.37 * 1.6 = 0.592. A heap is round, so two of them side
    /// by side fill the oval.
    /// </summary>
    public static Figurine Bathtub() => Pack("gem_pack5",
        Turned(china, (0.24, 0.1), (0.33, 0.2), (0.37, 0.46)).Scale(1.6, 1, 1), Hoop(china, 0.37, 0.035).Scale(1.6, 1, 1).At(0, 0.46, 0),
        Ball(Brass, 0.07).At(0.33, 0.07, 0.17).Pair(), Ball(Brass, 0.07).At(0.33, 0.07, -0.17).Pair(),
        Hose(Brass, 0.03, (-0.58, 0.45, 0), (-0.58, 0.8, 0), (-0.48, 0.86, 0), (-0.4, 0.78, 0)),
        Heap(Gem(0.14), 0.26, 8).At(0.2, 0.53, 0).Pair());

    public static Figurine Cellar() => Pack("gem_pack6",
        Barrel().At(0, 0, -0.12), Barrel().Scale(0.6).At(0.42, 0, 0.22), Heap(Gem(0.12), 0.2, 5).At(-0.36, 0.12, 0.26));

    /// <summary>
    /// The star sits at the height where the bottle is widest, 0.38, and half sunk into it. Its ten
    /// corners go with the tenths in Ray.
    /// </summary>
    public static Figurine Tonic() => Pack("exp_booster", Bottle(Sky),
        Plate(Gold, 0.06, 10, t => (Math.Sin(t * Math.Tau) * Ray(t), Math.Cos(t * Math.Tau) * Ray(t))).At(0, 0.36, 0.36));

    public static Figurine Polish() => Pack("crown_booster", Bottle(Violet), Helmets.Crown(Gold, 7, 0.21).At(0, 0.88, 0),
        Plate(Gold, 0.06, (-0.16, -0.12), (0.16, -0.12), (0.2, 0.14), (0.08, 0.02), (0, 0.18), (-0.08, 0.02), (-0.2, 0.14))
            .At(0, 0.36, 0.36));

    /// <summary>
    /// A span cannot be kept, so Part.Of uses up the parts here at once.
    /// </summary>
    private static Figurine Pack(string name, params ReadOnlySpan<Part> parts) =>
        new(name, new Body { Head = (0, 0.45, 0) }, rank: Rank.Thing) { { Joint.Body, Part.Of(parts) } };

    /// <summary>
    /// Even corners are points, odd ones notches: t = 0.2 gives 0.21 and t = 0.3 gives 0.095.
    /// Rounding absorbs the small error of t * 10, which could otherwise miss a whole number and
    /// fail the test.
    /// </summary>
    private static double Ray(double t) => Math.Round(t * 10) % 2 == 0 ? 0.21 : 0.095;

    /// <summary>
    /// Lies flat, with the darker mark on its upper side only, so a coin that faces the front needs
    /// a positive pitch.
    /// </summary>
    private static Part Coin() => Part.Of(
        Cut(Gold, 12, (0.18, -0.03), (0.2, 0), (0.18, 0.03)), Cut(Gold.Darker(0.2), 10, (0.13, 0.02), (0.12, 0.036)));

    /// <summary>
    /// Size is the reach to the side and down to the point; upwards it is only 0.38 of that.
    /// </summary>
    private static Part Gem(double size) => Things.CutGem(gem, size);

    /// <summary>
    /// The first coin is lifted by half its thickness, and the step of 0.068 clears the 0.066 from
    /// one coin's foot to its raised mark. The remainders shift each coin a little: the fourth, i =
    /// 3, moves by 0 in x and 0.036 in z.
    /// </summary>
    private static Part Stack(int coins) =>
        Part.Of([.. Enumerable.Range(0, coins).Select(i => Coin().At(i * 7 % 3 * 0.018, 0.03 + i * 0.068, i * 5 % 4 * 0.012))]);

    /// <summary>Laid like the seeds of a sunflower, and highest in the middle.</summary>
    private static Part Heap(Part one, double radius, int count) => Part.Of([.. Enumerable.Range(0, count).Select(i =>
    {
        // Runs from 0 for the first piece to 1 for the last; the root spreads them evenly over the
        // area. With five pieces, the second gets the root of 1/4, half the radius. The 1.0
        // prevents a division of integers. A count of 1 would give 0/0 and so NaN; the callers
        // here use five or more.
        double far = Math.Sqrt(i / (count - 1.0));
        return one.Turn(pitch: i * 37 % 50 + 5, roll: i * 53 % 60 - 30)
            .At(Math.Sin(i * 2.4) * far * radius, (1 - far) * radius * 0.7, Math.Cos(i * 2.4) * far * radius);
    })]);

    /// <summary>
    /// The hoops have the width of the staves at their heights, about 0.335 at both 0.15 and 0.5.
    /// </summary>
    private static Part Barrel() => Part.Of(
        Cut(Oak, 12, (0.28, 0), (0.35, 0.2), (0.35, 0.45), (0.29, 0.65)), Hoop(Iron, 0.335, 0.022).At(0, 0.15, 0),
        Hoop(Iron, 0.335, 0.022).At(0, 0.5, 0), Heap(Gem(0.14), 0.2, 6).At(0, 0.72, 0));

    /// <summary>
    /// Each piece starts 0.02 below the top of the one beneath it, so no gap shows.
    /// </summary>
    private static Part Bottle(Paint drink) => Part.Of(
        Turned(drink.Shiny(1).Glowing(0.2), (0.2, 0), (0.35, 0.14), (0.38, 0.36), (0.3, 0.56), (0.13, 0.68)),
        Turned(china, (0.125, 0.66), (0.125, 0.78), (0.17, 0.82)), Turned(cork, (0.1, 0.8), (0.125, 0.94)));
}
