/*
 * Builds the elves and their companions, among them a stag, a potted seedling and a playing card,
 * as Figurine objects put together from coloured primitives. Each public method picks a Body,
 * either from Bodies.Elf with a dress and moved hands or written out in full, and then hangs
 * faces, hair and gear on its joints. The private methods supply those dresses and props. Dresses
 * are modelled in the figure's coordinates from the ground up, whereas props have their origin
 * where the joint holds them, so the two kinds can't be swapped without moving them.
 */
using System.Numerics;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// The seven dresses made here all close at height 0.59 with a radius of 0.05 or 0.06, where the
/// neck begins; a new dress should end there too. Antler, Lantern and Sprout each serve more than
/// one figure, so a change to them shows in Hartwood and in at least one other. Side pieces are
/// modelled at positive x and doubled with Pair, which adds the mirror image at negative x.
/// </summary>
internal static class Elves
{
    /// <summary>Her bow is a pair of open wings, and a lark sits on her head.</summary>
    public static Figurine Larkshot() => new("Larkshot", Bodies.Elf(Sky), FightingStyle.Shoot)
    {
        { Joint.Body, Hoop(Leather.Trim, 0.1, 0.018).At(0, 0.345, 0),
            Cone(Leather, (0.09, 0.28, -0.13), (-0.08, 0.55, -0.14), 0.045, 0.055) },
        { Joint.Body, Cone(Red, (-0.07, 0.53, -0.14), (-0.125, 0.64, -0.15), 0.014, 0.02) },
        { Joint.Body, Cone(White, (-0.1, 0.53, -0.13), (-0.16, 0.62, -0.14), 0.014, 0.02) },
        { Joint.Head, Faces.Eyes(), Faces.Cheeks() },
        { Joint.Head, Faces.Hair(Straw), Tail(Straw, 0.06, 0.015, (0, 0.02, -0.15), (0, -0.12, -0.2), (0, -0.28, -0.17)) },
        { Joint.Head, Lark().At(0, 0.205, -0.01) },
        { Joint.RightHand, WingBow().Turn(yaw: -10) },
    };

    /// <summary>Nobody has ever seen her in the rain: the fern is larger than she is.</summary>
    public static Figurine Fernby() => new("Fernby", Bodies.Elf(White).Sized(0.78), FightingStyle.Conjure)
    {
        { Joint.Body, Folded(Leaf.Lighter(0.3), 6, 0.1, (0.135, 0.22), (0.1, 0.36), (0.06, 0.44)), Fern().Turn(yaw: 25) },
        { Joint.Head, Faces.Eyes(size: 1.1), Faces.Cheeks(), Faces.Hair(0xA8C85A) },
        { Joint.Head, Cone(0xA8C85A, (0, 0.14, -0.02), (0.04, 0.24, -0.02), 0.04, 0.006) },
        { Joint.RightHand, WateringCan().Proud() },
    };

    /// <summary>Pst. One leaf is all she wears, and nobody has heard her coming.</summary>
    public static Figurine Hushleaf() => new(
        "Hushleaf", Bodies.Elf(Moss, dress: OneLeaf()) with { LeftHand = (-0.015, 0.645, 0.205), RightHand = (0.29, 0.4, 0.1) })
    {
        { Joint.Head, Faces.Eyes(), Helmets.Hood(Leaf.Darker(0.45)), Veins() },
        { Joint.Head, Tail(Leaf.Darker(0.45), 0.09, 0.004, (0, 0.14, -0.06), (0, 0.27, -0.06), (0.04, 0.36, 0.02), (0.06, 0.36, 0.1)) },
        { Joint.LeftHand, Cone(Peach, (0, 0.02, 0), (0.008, 0.095, -0.005), 0.02, 0.015) },
        { Joint.RightHand, Weapons.Reed(0.62, 0x9CCB4A).Turn(roll: 18) },
        { Joint.Body, Weapons.Reed(0.72, 0x9CCB4A).Turn(roll: 40).At(-0.22, 0.26, -0.2) },
    };

    /// <summary>A dancer caught in the middle of a turn, with her skirt of reeds standing out.</summary>
    public static Figurine Reedwhirl() => new(
        "Reedwhirl", Bodies.Elf(Leaf, dress: Dancer()) with { RightHand = (0.24, 0.72, 0.06), LeftHand = (-0.36, 0.48, 0.04) })
    {
        { Joint.Head, Faces.Eyes(), Faces.Cheeks(), Faces.Hair(0xC97B35), Hoop(Leaf, 0.16, 0.02).Turn(pitch: -25).At(0, 0.075, 0) },
        { Joint.Head, Tail(0xC97B35, 0.06, 0.012, (0, 0.08, -0.14), (0.12, 0.1, -0.26), (0.3, 0.04, -0.26)) },
        { Joint.RightHand, Weapons.Reed(0.52, Straw) },
        { Joint.LeftHand, Weapons.Reed(0.44, Straw).Turn(roll: -58) },
    };

    /// <summary>The oldest gardener of the windowsill, potted up to the hips.</summary>
    public static Figurine NanaRoot() => new(
        "NanaRoot", Bodies.Elf(Leaf, Peach.Lighter(0.1), dress: FlowerPot()).Sized(0.92)
            with { RightHand = (0.3, 0.46, 0.15), LeftHand = (-0.2, 0.4, 0.2) },
        FightingStyle.Conjure)
    {
        { Joint.Head, Faces.Eyes(size: 0.9), Faces.Glasses(Silver.Trim, size: 1.05),
            Faces.Nose(Peach.Mix(Red, 0.15), 0.026), Faces.Hair(White) },
        { Joint.Head, Ball(White, 0.1, 0.085, 0.1).At(0, 0.2, -0.05), Trowel().Turn(roll: 74).At(0.02, 0.235, -0.05) },
        { Joint.RightHand, Seedling() },
    };

    /// <summary>She carries her own moon and looks at it through a telescope.</summary>
    public static Figurine Lunette() => new(
        "Lunette", Bodies.Elf(0x2B3C96) with { RightHand = (0.25, 0.5, 0.16) }, FightingStyle.Conjure, top: 1.25)
    {
        { Joint.Body, Crescent().At(0, 0.8, -0.21), Helmets.Cape(Night.Darker(), 0.5).At(0, 0.54, 0),
            Hoop(Silver.Trim, 0.1, 0.018).At(0, 0.345, 0) },
        { Joint.Body, Ball(Silver, 0.02).At(0.04, 0.22, 0.135), Ball(Silver, 0.016).At(-0.07, 0.15, 0.14) },
        { Joint.Body, Ball(Silver, 0.016).At(0.09, 0.09, 0.155), Ball(Silver, 0.014).At(-0.02, 0.06, 0.19) },
        { Joint.Head, Faces.Eyes(), Faces.Cheeks(), Faces.Hair(0x8FA3E0), Ball(Silver, 0.026).At(0, 0.14, 0.115) },
        { Joint.RightHand, Telescope() },
    };

    /// <summary>He hunts what hides in the dark, and needs no eyes for it: the lantern looks for him.</summary>
    public static Figurine Lanthorn() => new(
        "Lanthorn", Bodies.Elf(Leather, dress: LongCoat()) with { LeftHand = (-0.3, 0.45, 0.1) }, FightingStyle.Shoot)
    {
        { Joint.Head, Faces.Hair(Coal), Turned(Red, (0.15, -0.03), (0.163, -0.02), (0.163, 0.045), (0.15, 0.055)) },
        { Joint.Head, Cone(Red, (-0.03, 0.02, -0.15), (0.16, -0.06, -0.28), 0.02, 0.04) },
        { Joint.Head, Cone(Red, (0.03, 0.02, -0.15), (0.08, -0.16, -0.27), 0.02, 0.04), Faces.Nose(Peach, 0.022) },
        { Joint.LeftHand, LanternPole() },
        { Joint.RightHand, Weapons.Crossbow(0.72, Walnut).Turn(yaw: -8) },
    };

    /// <summary>Her harp shoots further than any bow; the songbook cannot keep up with her.</summary>
    public static Figurine Harpwyn() => new(
        "Harpwyn", Bodies.Elf(White, dress: Gown()) with { RightHand = (0.27, 0.44, 0.14) }, FightingStyle.Shoot)
    {
        { Joint.Head, Faces.Eyes(), Faces.Cheeks(), Faces.Hair(0xC6D4EC), Hoop(Gold.Trim, 0.158, 0.014).Turn(pitch: -24).At(0, 0.08, 0) },
        { Joint.Head, Ball(Sky.Shiny(1), 0.024).At(0, 0.13, 0.14) },
        { Joint.Body, LongHair(0xC6D4EC) },
        { Joint.RightHand, Harp().Turn(yaw: -18) },
        { Joint.Aside, SongBook().At(-0.42, 0.72, 0.12) },
    };

    /// <summary>An elder with real antlers; the young ones hang their lanterns in them.</summary>
    public static Figurine Hartwood() => new(
        "Hartwood",
        Bodies.Elf(Walnut, Peach.Darker(0.08), dress: BarkCoat()) with { RightHand = (0.27, 0.42, 0.14) },
        FightingStyle.Conjure, top: 1.3)
    {
        { Joint.Head, Faces.Eyes(height: 0.025), Faces.Brows(Moss, slant: -10, height: 0.085),
            Faces.Nose(Peach, 0.028), Faces.Beard(Moss, 0.32) },
        { Joint.Head, Faces.Hair(Moss.Darker(0.15)), Antler().Pair() },
        { Joint.Head, Lantern().At(0.43, 0.18, -0.02), Lantern().At(-0.3, 0.22, -0.02) },
        { Joint.RightHand, Weapons.Staff(0.8, Walnut, Sprout()).At(0.02, -0.06, 0.04) },
    };

    /// <summary>What Hartwood turns into when he is needed in a hurry.</summary>
    public static Figurine GreatStag() => new("GreatStag",
        new Body { Head = (0, 0.86, 0.25), HeadSize = 0.95, Shoulder = (0.13, 0.4, 0.12), RightHand = (0.1, 0.75, 0.4),
            LeftHand = (-0.1, 0.75, 0.4), Tail = (0, 0.5, -0.28) }
        .With(Joint.Body, StagBody()).With(Joint.Head, Ball(fur, 0.115, 0.115, 0.13).At(0, 0.86, 0.25),
            Cone(fur.Lighter(0.2), (0, 0.84, 0.32), (0, 0.79, 0.43), 0.085, 0.055)), FightingStyle.Ram, top: 1.55)
    {
        { Joint.Head, Faces.Eyes(apart: 0.075, size: 0.95, height: 0.035).At(0, 0, -0.03),
            Ball(Coal.Shiny(0.8), 0.036, 0.026, 0.02).At(0, -0.05, 0.245),
            Ball(fur, 0.085, 0.035, 0.03).Turn(roll: -20).At(0.17, 0.07, -0.03).Pair() },
        { Joint.Head, Antler().Proud().Pair(), Lantern().At(0.43, 0.18, -0.02).Pair(), Lantern().Scale(0.9).At(0.22, 0.15, -0.02).Pair() },
        { Joint.Tail, Cone(White, (0, 0, 0), (0, 0.07, -0.1), 0.05, 0.025) },
    };

    /// <summary>A seedling with a temper, in pots that are too large for it.</summary>
    public static Figurine Sapling() => new("Sapling",
        new Body { Head = (0, 0.34, 0), HeadSize = 0.95, Shoulder = (0.11, 0.3, 0), RightHand = (0.26, 0.36, 0.1),
            LeftHand = (-0.26, 0.3, 0.12) }
        .With(Joint.Body, SmallPot().At(0.115, 0, 0.02).Pair(), Cone(Oak, (0.1, 0.1, 0.02), (0.05, 0.24, 0), 0.045, 0.05).Pair())
        .With(Joint.Head, Turned(Oak, (0.1, 0.2), (0.135, 0.26), (0.14, 0.38), (0.11, 0.47), (0.06, 0.5)))
        .WithArms(Oak, Leaf, shoulder: 0.028, wrist: 0.02, palm: 0.042), top: 0.9)
    {
        { Joint.Head, Faces.Eyes(apart: 0.055, size: 1.05, height: 0).At(0, 0, -0.005),
            Faces.Brows(Leaf.Darker(0.45), slant: 26, height: 0.055).Scale(1.15, 1, 1).At(0, 0, 0.005), LeafyEar().Pair() },
        { Joint.Head, Ball(Leaf, 0.18, 0.12, 0.17).At(0, 0.22, -0.01), Ball(Leaf.Lighter(0.12), 0.12, 0.1, 0.12).At(0.09, 0.29, 0.03),
            Ball(Leaf.Darker(0.1), 0.12, 0.1, 0.12).At(-0.1, 0.28, 0.02), Ball(Leaf.Lighter(0.2), 0.11).At(0.01, 0.39, -0.01) },
    };

    /// <summary>The queen of the rose bed. Her dress is one flower, her swords were meant for it.</summary>
    public static Figurine Thornelle() => new(
        "Thornelle",
        Bodies.Elf(Leaf.Darker(0.2), dress: RoseDress()) with { RightHand = (0.29, 0.47, 0.14), LeftHand = (-0.29, 0.47, 0.14) })
    {
        { Joint.Head, Faces.Eyes(), Faces.Brows(Coal, slant: 14), Ball(Red, 0.026, 0.014, 0.01).At(0, -0.07, 0.142), Faces.Hair(Coal) },
        { Joint.Head, Tail(Coal, 0.085, 0.02, (0, 0.02, -0.13), (0, -0.14, -0.19), (0, -0.34, -0.17)) },
        { Joint.Head, Hoop(Leather, 0.155, 0.022).At(0, 0.115, -0.02) },
        { Joint.Head, Cone(Leather, (0, 0.11, 0.15), (0, 0.26, 0.2), 0.026, 0.003).Ring(7).At(0, 0, -0.02) },
        { Joint.RightHand, HalfShears().Turn(roll: 24, pitch: 10) },
        { Joint.LeftHand, HalfShears().Turn(roll: 24, pitch: 10).Mirror() },
    };

    /// <summary>Half red, half black, wholly unreliable: a playing card from some other box.</summary>
    public static Figurine WildCard() => new(
        "WildCard",
        new Body
        {
            Head = (0, 0.68, 0.05), HeadSize = 0.9, Shoulder = (0.22, 0.5, 0),
            RightHand = (0.38, 0.52, 0.14), LeftHand = (-0.37, 0.36, 0.12),
        }
        .With(Joint.Body, Cone(Red, (0.1, 0.02, 0), (0.1, 0.24, 0), 0.032, 0.04), Ball(Red, 0.05, 0.03, 0.085).At(0.1, 0.025, 0.035),
            Cone(Coal, (-0.1, 0.02, 0), (-0.1, 0.24, 0), 0.032, 0.04), Ball(Coal, 0.05, 0.03, 0.085).At(-0.1, 0.025, 0.035), Card())
        .WithArms(White, White, shoulder: 0.036, wrist: 0.034, palm: 0.052), FightingStyle.Conjure)
    {
        { Joint.Head, Ball(Ivory, 0.15, 0.17, 0.06), Faces.Eyes(apart: 0.055, size: 1.15).At(0, 0, -0.09) },
        { Joint.Head, Curve(Coal, 0.01, 0.01, 6, t => ((t - 0.5) * 0.13, -0.05 - Math.Sin(t * Math.PI) * 0.04, 0.057)) },
        { Joint.Head, Ball(Red, 0.022).At(0, -0.02, 0.065) },
        { Joint.Head, Helmets.JesterHorn(Red), Helmets.JesterHorn(Coal).Mirror() },
        { Joint.RightHand, CardFan() },
    };

    /// <summary>
    /// The bird looks along z, with the beak at 0.12 and the tail at -0.13. The origin is the
    /// middle of its body, 0.05 above its underside, so Larkshot has to lift it by more than the
    /// height of her head.
    /// </summary>
    private static Part Lark() => Part.Of(
        Ball(Yellow, 0.055, 0.05, 0.07),
        Ball(Yellow, 0.042).At(0, 0.055, 0.045),
        Cone(Orange, (0, 0.055, 0.08), (0, 0.05, 0.12), 0.014, 0.003),
        Ball(Coal.Shiny(0.9), 0.009).At(0.022, 0.068, 0.075).Pair(),
        Ball(Yellow.Darker(0.12), 0.018, 0.03, 0.05).At(0.052, 0.008, -0.01).Pair(),
        Cone(Yellow.Darker(0.12), (0, 0, -0.05), (0, 0.035, -0.13), 0.025, 0.01));

    /// <summary>
    /// Models the upper wing and mirrors it downwards, with the grip at the origin.
    /// </summary>
    private static Part WingBow()
    {
        // The four feathers shrink from 0.085 to 0.061 in half height while their pitch goes from
        // -18 to 30 degrees. The square of i bends the row backwards: the z values are 0.02,
        // 0.003, -0.048 and -0.133.
        var feathers = Enumerable.Range(0, 4).Select(i =>
            Ball(i % 2 == 0 ? White : Sky.Lighter(0.4), 0.016, 0.085 - i * 0.008, 0.038)
                .Turn(pitch: -18 + i * 16).At(0, 0.13 + i * 0.085, 0.02 - i * i * 0.017));
        // The spine starts at z 0.04 and ends at height 0.42, z -0.1.
        var wing = Part.Of([.. feathers, Curve(Brass.Trim, 0.017, 0.012, 6, t => (0, t * 0.42, 0.04 - t * t * 0.14))]);
        // The string runs at z -0.1 between heights -0.42 and 0.42, which are the ends of the two
        // spines. Change the curve above and these numbers must follow.
        return Part.Of(wing, wing.Scale(1, -1, 1), Rod(White, (0, -0.42, -0.1), (0, 0.42, -0.1), 0.005)).Proud();
    }

    /// <summary>
    /// All of the stem lies in the plane x = 0. That is what lets the leaves be made for one side
    /// and mirrored.
    /// </summary>
    private static Part Fern()
    {
        // The stem rises behind her, bends over her head and rolls itself up.
        Spot[] stem =
        [
            (0, 0.03, -0.17), (0, 0.4, -0.3), (0, 0.78, -0.28), (0, 1.02, -0.1), (0, 1.02, 0.14),
            (0, 0.88, 0.27), (0, 0.75, 0.2), (0, 0.78, 0.11), (0, 0.85, 0.14),
        ];
        // Nine leaves share three stretches of the stem, three to each. The first two stretches,
        // below, and the rolled tip stay bare.
        var leaves = Enumerable.Range(0, 9).Select(i =>
        {
            // Whole-number division picks the stretch: i = 0 to 2 uses points 2 and 3, i = 3 to 5
            // points 3 and 4, i = 6 to 8 points 4 and 5. Points 2 to 5 must exist and neighbours
            // must differ, or Normalize below has no direction to work with.
            Vector3 from = stem[2 + i / 3], to = stem[3 + i / 3];
            // The remainder places a leaf at 0, 1/3 or 2/3 of its stretch; the f keeps that
            // division from being cut to 0.
            var (at, along) = (Vector3.Lerp(from, to, i % 3 / 3f), Vector3.Normalize(to - from));
            // The sine makes the leaves longest in the middle: 0.23 for i = 0, 0.34 for i = 3 and
            // 4, and 0.16 for i = 8.
            float length = 0.13f + 0.21f * MathF.Sin((i + 1.5f) / 10 * MathF.PI);
            // The middle point is a little raised, and the tip lies lower, so the leaf arches.
            var middle = at + along * (length * 0.2f) + new Vector3(length * 0.6f, 0.01f, 0);
            // A leaf of length 0.34 ends 0.34 to the side, 0.20 further along the stem and 0.08
            // down.
            var tip = at + along * (length * 0.6f) + new Vector3(length, -length * 0.25f, 0);
            return Tail(i % 2 == 0 ? Leaf : Leaf.Lighter(0.15), 0.045, 0.012, at, middle, tip).Pair();
        });
        // The body and head lie on the middle line; the spot is doubled to either side.
        var ladybird = Part.Of(
            Ball(Red.Shiny(0.8), 0.05, 0.035, 0.055), Ball(Coal, 0.026).At(0, 0.005, 0.05),
            Ball(Coal, 0.014, 0.01, 0.014).At(0.025, 0.028, -0.005).Pair());
        // Between points 3 and 4 the stem runs level at height 1.02, and the ladybird is set 0.04
        // above that, just off the middle.
        return Part.Of([.. leaves, Tail(Leaf.Darker(0.1), 0.032, 0.022, stem), ladybird.At(0.05, 1.06, 0).Proud()]);
    }

    /// <summary>
    /// The hand is at the origin, and the can hangs from it. The handle is a half ring that starts
    /// at -0.045 and peaks at 0.005, so its top passes through the palm.
    /// </summary>
    private static Part WateringCan() => Part.Of(
        Turned(Tin, (0.085, -0.17), (0.09, -0.16), (0.08, -0.04), (0.06, -0.03)), Cone(Tin, (0.06, -0.14, 0), (0.2, 0, 0.02), 0.022, 0.015),
        Cone(Tin, (0.195, -0.01, 0.02), (0.225, 0.025, 0.022), 0.02, 0.04),
        Curve(Tin.Trim, 0.012, 0.012, 6, t => (Math.Cos(t * Math.PI) * 0.07, Math.Sin(t * Math.PI) * 0.05 - 0.045, 0)));

    /// <summary>
    /// Legs and feet come first because the leaf ends at 0.12 and leaves them bare. The long thin
    /// Tail is the midrib, slanting over the front, and the last cone is the leaf's tip, hanging
    /// below the hem to 0.05.
    /// </summary>
    private static Part OneLeaf() => Part.Of(
        Cone(Peach, (0.06, 0, 0.03), (0.045, 0.2, 0), 0.028, 0.032).Pair(), Ball(Peach, 0.045, 0.026, 0.07).At(0.062, 0.02, 0.055).Pair(),
        Turned(Leaf.Darker(0.35), (0.16, 0.12), (0.175, 0.13), (0.15, 0.26), (0.115, 0.4), (0.125, 0.5), (0.06, 0.59)),
        Tail(Leaf, 0.014, 0.01, (-0.13, 0.15, 0.11), (-0.03, 0.3, 0.145), (0.06, 0.45, 0.115), (0.1, 0.54, 0.05)),
        Cone(Leaf.Darker(0.35), (0.1, 0.16, 0.1), (0.17, 0.05, 0.15), 0.06, 0.004));

    /// <summary>
    /// The legs are written separately rather than paired: one stands straight, and the other bends
    /// out to a knee at x -0.14 and brings its foot back beside the first.
    /// </summary>
    private static Part Dancer()
    {
        // The reed is drawn upright and then pitched by 96 degrees, 6 past level, so that it
        // points outwards and droops slightly.
        var reed = Plate(Straw, 0.016, (-0.03, 0.05), (-0.055, 0.34), (0, 0.43), (0.055, 0.34), (0.03, 0.05)).Turn(pitch: 96);
        // Seven reeds are 360 / 7 degrees apart, so starting the second ring at 180 / 7 puts its
        // reeds in the gaps. The 7.0 matters: whole numbers would give 25 instead of 25.7.
        var reeds = Part.Of(reed.Ring(7), reed.In(Leaf.Lighter(0.1)).Ring(7, fromDegrees: 180 / 7.0));
        // The skirt is tilted before it is lifted to the hips at 0.33, so it leans around its own
        // centre and stays on the waist.
        return Part.Of(
            Cone(Peach, (0.02, 0, 0.02), (0.03, 0.32, 0), 0.03, 0.038), Ball(Leaf, 0.042, 0.026, 0.065).At(0.02, 0.022, 0.035),
            Tail(Peach, 0.036, 0.028, (-0.04, 0.3, 0), (-0.14, 0.2, 0.1), (-0.02, 0.13, 0.06)),
            reeds.Turn(roll: -9, pitch: 6).At(0, 0.33, 0),
            Turned(Leaf, (0.09, 0.3), (0.095, 0.34), (0.12, 0.48), (0.1, 0.55), (0.05, 0.59)));
    }

    /// <summary>
    /// The pieces overlap so that no gap shows: the rim begins at 0.21, below the pot's edge at
    /// 0.22, and the gown begins at 0.31, under the soil that closes in to radius 0.2 at 0.335.
    /// </summary>
    private static Part FlowerPot() => Part.Of(
        Turned(Brick.Lighter(0.08), (0.19, 0), (0.2, 0.01), (0.25, 0.22)),
        Turned(Brick.Lighter(0.15), (0.275, 0.21), (0.28, 0.225), (0.285, 0.31), (0.265, 0.32)),
        Turned(Walnut.Darker(0.3), (0.25, 0.32), (0.2, 0.335)),
        Folded(Leaf.Darker(0.1), 8, 0.06, (0.21, 0.31), (0.16, 0.45), (0.12, 0.53), (0.06, 0.59)),
        Ball(Gold.Trim, 0.024).At(0, 0.52, 0.125));

    /// <summary>
    /// Handle, shaft and blade run along y and reach into each other, the handle by 0.05 and the
    /// blade by 0.01.
    /// </summary>
    private static Part Trowel() => Part.Of(
        Rod(Oak, (0, -0.24, 0), (0, -0.1, 0), 0.028),
        Rod(Tin, (0, -0.15, 0), (0, 0.15, 0), 0.014),
        Blade(Tin, 0.22, 0.15).At(0, 0.14, 0)).Proud();

    /// <summary>
    /// The stem passes through the hand from -0.1 to 0.24, and the sprout sits at 0.23 so that its
    /// leaves grow out of the stem's end.
    /// </summary>
    private static Part Seedling() => Part.Of(
        Tail(Leaf, 0.02, 0.014, (0, -0.1, 0), (0, 0.1, 0), (0.01, 0.24, 0)), Sprout().Scale(1.1).At(0, 0.23, 0).Proud());

    /// <summary>
    /// The moon's centre is the origin and the shadow's is at x -0.17, so what remains is the
    /// right-hand side, 0.24 wide at its thickest: 0.43 less the shadow's edge at 0.19.
    /// </summary>
    private static Part Crescent()
    {
        // Two circles: the moon, and the shadow beside it that bites a piece out. They cross at the two tips.
        const double Moon = 0.43, Shadow = 0.36, Between = 0.17;
        // The law of cosines gives the angle at which the circles cross, seen from the moon's
        // centre: 0.0842 / 0.1462 = 0.576, or about 55 degrees. The circles must really cross,
        // which needs Between to lie between Moon - Shadow and Moon + Shadow; otherwise Acos
        // returns NaN.
        double moonTip = Math.Acos((Moon * Moon + Between * Between - Shadow * Shadow) / (2 * Moon * Between));
        // The same crossing seen from the shadow's centre: 0.0264 / 0.1224 = 0.216, about 78
        // degrees. Both angles lead to the same tip, at (-0.248, 0.352).
        double shadowTip = Math.Acos((Moon * Moon - Between * Between - Shadow * Shadow) / (2 * Shadow * Between));
        // The outline is one closed walk. The first half of t follows the moon from the upper tip
        // around the right to the lower one; the second half returns along the shadow, with 2 - t
        // * 2 falling from 1 to 0 to reverse the direction. Without that reversal the outline
        // would jump between the tips and cross itself.
        return Plate(new Paint(0xBFCBE6, 0.6f), 0.06, 36, t => t < 0.5
            ? (Math.Cos(double.Lerp(moonTip, Math.Tau - moonTip, t * 2)) * -Moon,
                Math.Sin(double.Lerp(moonTip, Math.Tau - moonTip, t * 2)) * Moon)
            : (-Between - Math.Cos(double.Lerp(shadowTip, Math.Tau - shadowTip, 2 - t * 2)) * Shadow,
                Math.Sin(double.Lerp(shadowTip, Math.Tau - shadowTip, 2 - t * 2)) * Shadow)).Turn(roll: 16).Proud();
    }

    /// <summary>
    /// Three tubes along z widen from 0.03 to 0.052 towards the far end, each pushed slightly into
    /// the one before. The hand holds the thinnest, and the negative pitch then raises the far end.
    /// </summary>
    private static Part Telescope() => Part.Of(
        Rod(Brass, (0, 0, -0.06), (0, 0, 0.08), 0.03), Rod(Leather, (0, 0, 0.06), (0, 0, 0.2), 0.04),
        Rod(Brass.Trim, (0, 0, 0.19), (0, 0, 0.3), 0.052)).Turn(pitch: -35, yaw: 35);

    /// <summary>
    /// The dark seam down the front is given by hand and follows the coat's outline: its z of 0.118
    /// at height 0.36 and 0.162 at 0.24 stand just clear of the radii 0.115 and 0.16. If the
    /// outline changes, the seam and buttons must change too, or they sink in or float.
    /// </summary>
    private static Part LongCoat() => Part.Of(
        Turned(Leather, (0.2, 0.03), (0.215, 0.05), (0.16, 0.24), (0.115, 0.36), (0.14, 0.48), (0.1, 0.55), (0.05, 0.59)),
        Turned(Coal, (0.15, 0), (0.16, 0.04)), Hoop(Brass.Trim, 0.12, 0.018).At(0, 0.34, 0),
        Turned(Leather.Darker(0.25), (0.1, 0.52), (0.16, 0.63), (0.15, 0.64), (0.09, 0.56)).Scale(1, 1, 0.95),
        Tail(Leather.Darker(0.4), 0.01, 0.01, (0, 0.52, 0.125), (0, 0.36, 0.118), (0, 0.24, 0.162), (0, 0.06, 0.216)),
        Ball(Brass.Trim, 0.018).At(0.045, 0.47, 0.135).Pair(), Ball(Brass.Trim, 0.018).At(0.045, 0.23, 0.16).Pair());

    /// <summary>
    /// With Lanthorn's left hand at height 0.45, the foot of the pole at -0.44 comes to 0.01 above
    /// the ground. The enlarged lantern reaches down 0.12 * 1.75 = 0.21 from 0.52, which is 0.31,
    /// exactly where the brass piece under it ends.
    /// </summary>
    private static Part LanternPole() => Part.Of(
        Tail(Walnut, 0.022, 0.018, (0, -0.44, 0), (0, 0.5, 0), (-0.02, 0.68, 0), (-0.12, 0.75, 0), (-0.22, 0.7, 0), (-0.22, 0.64, 0)),
        Turned(Brass, (0.055, 0.2), (0.04, 0.22), (0.032, 0.28), (0, 0.31)).At(-0.22, 0, 0),
        Lantern().Scale(1.75).At(-0.22, 0.52, 0));

    /// <summary>
    /// Each vein is given by two heights and a sideways reach, all of them angles in radians.
    /// </summary>
    private static Part Veins()
    {
        // All of them lie on the ball of the hood.
        static Part Vein(double fromUp, double toUp, double aside) => Curve(Leaf, 0.016, 0.01, 5, t =>
        {
            // Side starts at 0, the middle of the back, so a vein always springs from the midrib.
            double up = double.Lerp(fromUp, toUp, t), side = aside * t;
            // The sphere has a radius of 0.207 around (0, 0.01, -0.085), and z is subtracted so
            // that angle 0 looks backwards. These numbers have to agree with the hood's.
            return (Math.Sin(side) * Math.Cos(up) * 0.207, Math.Sin(up) * 0.207 + 0.01, -0.085 - Math.Cos(side) * Math.Cos(up) * 0.207);
        });
        // The midrib runs from 1.2 down to -0.6 and is not paired, as its mirror image would
        // coincide with it. The side veins leave it at 0.1 and -0.4, both within that span, and
        // climb outwards.
        return Part.Of(Vein(1.2, -0.6, 0), Vein(0.1, 0.7, 1).Pair(), Vein(-0.4, 0.15, 1).Pair());
    }

    /// <summary>
    /// Skirt and bodice overlap between 0.34 and 0.36, and the gold hoop covers the join.
    /// </summary>
    private static Part Gown() => Part.Of(
        Folded(White, 8, 0.05, (0.23, 0), (0.235, 0.02), (0.16, 0.2), (0.1, 0.36)),
        Turned(White, (0.095, 0.34), (0.13, 0.48), (0.1, 0.55), (0.05, 0.59)), Hoop(Gold.Trim, 0.1, 0.016).At(0, 0.36, 0));

    /// <summary>Hair that falls from the head to the ground and spreads there.</summary>
    private static Part LongHair(Paint hair) => Part.Of([.. Enumerable.Range(-2, 5).Select(i => Tail(
        i % 2 == 0 ? hair : hair.Darker(0.08), 0.06, 0.035,
        (i * 0.045, 0.8, -0.1), (i * 0.07, 0.5, -0.19), (i * 0.085, 0.2, -0.22), (i * 0.11, 0.035, -0.25 + i * i * 0.015)))]);

    /// <summary>
    /// The harp is flat, in the plane z = 0, with the hand between its foot at -0.27 and its top at
    /// 0.48.
    /// </summary>
    private static Part Harp()
    {
        // These points trace the curved side and the neck only; the straight post is added as a
        // cone below.
        Spot[] frame =
            [(0.02, -0.27, 0), (0.1, -0.1, 0), (0.25, 0.3, 0), (0.16, 0.44, 0), (0.06, 0.38, 0), (-0.02, 0.48, 0), (-0.08, 0.42, 0)];
        // Each string starts near the post and rises 0.05 towards the curved side, 0.11 above the
        // one before. They widen with the frame, from 0.08 across for i = 1 to 0.27 for i = 5.
        var strings = Enumerable.Range(1, 5).Select(i =>
            Rod(White, (0.01 - i * 0.012, i * 0.11 - 0.24, 0), (0.04 + i * 0.036, i * 0.11 - 0.19, 0), 0.006));
        // The post starts at the first point of the frame and ends beside its last one, which
        // closes the shape. Its slant is what the left ends of the strings follow.
        return Part.Of([Tail(Gold, 0.034, 0.024, frame), Cone(Gold, (0.02, -0.27, 0), (-0.07, 0.42, 0), 0.026, 0.022), .. strings]).Proud();
    }

    /// <summary>
    /// One half is made, cover, page and two lines of writing, each turned by 28 degrees so that
    /// the book stands open. Pair adds the other half, and the last turn must come after it: done
    /// earlier, it would be mirrored as well and the halves would tilt apart.
    /// </summary>
    private static Part SongBook() => Part.Of(
        Box(Blue, 0.15, 0.2, 0.02, 0.008).Turn(yaw: 28).At(0.07, 0, 0),
        Box(Cream, 0.135, 0.18, 0.03, 0.01).Turn(yaw: 28).At(0.067, 0, 0.016),
        Box(Coal, 0.09, 0.012, 0.01).Turn(yaw: 28).At(0.067, 0.03, 0.035),
        Box(Coal, 0.09, 0.012, 0.01).Turn(yaw: 28).At(0.067, -0.03, 0.035)).Pair().Turn(yaw: 20, roll: -10);

    /// <summary>
    /// The moss belt has a radius of 0.148 because the coat is about 0.143 wide at height 0.33; a
    /// smaller hoop would disappear in the bark.
    /// </summary>
    private static Part BarkCoat() => Part.Of(
        Folded(Walnut, 7, 0.09, (0.24, 0), (0.235, 0.03), (0.17, 0.22), (0.13, 0.38), (0.15, 0.49), (0.1, 0.56), (0.05, 0.59)),
        Ball(Moss, 0.1, 0.05, 0.09).At(0.12, 0.53, 0).Pair(), Hoop(Moss, 0.148, 0.02).At(0, 0.33, 0));

    /// <summary>
    /// This is the antler for one side, measured from the head joint. The tines begin on the main
    /// beam, which passes (0.4, 0.28). Hartwood and GreatStag place their lanterns by hand to hang
    /// from it, so moving the beam means moving them.
    /// </summary>
    private static Part Antler() => Part.Of(
        Tail(Oak.Lighter(0.2), 0.036, 0.014,
            (0.06, 0.11, -0.02), (0.2, 0.24, -0.03), (0.4, 0.28, -0.03), (0.53, 0.42, -0.02), (0.54, 0.58, -0.02)),
        Cone(Oak.Lighter(0.2), (0.18, 0.22, -0.03), (0.19, 0.45, -0.01), 0.026, 0.01),
        Cone(Oak.Lighter(0.2), (0.36, 0.27, -0.03), (0.36, 0.52, -0.01), 0.024, 0.01),
        Ball(Leaf, 0.055, 0.022, 0.04).Turn(roll: 24).At(0.215, 0.455, 0));

    /// <summary>
    /// The origin is at the cap, with the rod reaching 0.1 above it and the base 0.12 below. To
    /// hang a lantern, place it 0.1 times its scale under the support: at 0.18 it meets the
    /// antler's beam at 0.28.
    /// </summary>
    private static Part Lantern() => Part.Of(
        Rod(Coal, (0, 0, 0), (0, 0.1, 0), 0.007), Cut(Brass.Trim, 6, (0.04, 0.03), (0.07, 0), (0.06, -0.01)),
        Cut(new Paint(0xFFD65C, 0.5f, 0.85f).Pride, 6, (0.045, -0.1), (0.058, 0)), Cut(Brass.Trim, 6, (0.06, -0.12), (0.055, -0.1)));

    /// <summary>
    /// The leaves slope up and outwards, and their inner ends come down to the origin: for the
    /// larger, 0.08 - 0.09 * cos 35 is nearly 0. Set the origin on the end of a stem.
    /// </summary>
    private static Part Sprout() => Part.Of(
        Ball(Leaf.Lighter(0.15), 0.09, 0.02, 0.05).Turn(roll: -35).At(0.08, 0.05, 0),
        Ball(Leaf.Lighter(0.15), 0.07, 0.02, 0.045).Turn(roll: 40).At(-0.06, 0.05, 0));

    /// <summary>
    /// The dark red cone is the ground behind the petals and keeps the gaps between them from
    /// showing through.
    /// </summary>
    private static Part RoseDress()
    {
        // Upside down, a rose has its petals at the hem and its green leaves at the waist.
        static Part Petal(Paint red, double size) => Ball(red, 0.19, 0.23, 0.06).Scale(size).Turn(pitch: -38);
        // Five pieces stand 72 degrees apart, so the 36-degree start puts the lower petals between
        // the upper ones and the leaves over the gaps of the upper ring. At comes before Ring
        // because the ring turns around the upright axis, which makes the z offset its radius.
        return Part.Of(
            Turned(0x8E1730, (0.2, 0), (0.22, 0.02), (0.13, 0.3), (0.06, 0.42)),
            Petal(0xB51F38, 1).At(0, 0.15, 0.2).Ring(5, fromDegrees: 36),
            Petal(Red, 0.8).At(0, 0.27, 0.165).Ring(5),
            Plate(Leaf, 0.02, (0, -0.02), (0.05, 0.07), (0, 0.2), (-0.05, 0.07))
                .Turn(pitch: 118).At(0, 0.46, 0.06).Ring(5, fromDegrees: 36),
            Turned(Leaf.Darker(0.2), (0.07, 0.38), (0.09, 0.42), (0.125, 0.5), (0.1, 0.56), (0.05, 0.59)));
    }

    /// <summary>
    /// The red grip surrounds the origin, from -0.16 to 0.06, and the iron rod bridges the space up
    /// to the blade. For the left hand Thornelle mirrors the piece after turning it, so its lean is
    /// reversed too.
    /// </summary>
    private static Part HalfShears() => Part.Of(
        Blade(Silver, 0.5, 0.13).At(0, 0.1, 0).Proud(), Rod(Iron, (0, 0.04, 0), (0, 0.14, 0), 0.02),
        Cone(Red.Shiny(0.5), (0.03, -0.16, 0), (0, 0.06, 0), 0.03, 0.024), Ball(Brass.Trim, 0.026).At(0, 0.13, 0.02));

    /// <summary>
    /// Everything is placed from the card's centre and lifted by 0.56 at the end, which puts its
    /// lower edge at 0.22, where the legs reach it.
    /// </summary>
    private static Part Card()
    {
        // The panel is 0.062 thick against the card's 0.05, so it stands out by 0.006 on both
        // faces and one box colours front and back.
        var half = Box(Red, 0.225, 0.6, 0.062).At(0.115, 0, 0);
        // The cone is squeezed to 0.3 in depth, which makes it about as flat as the two balls
        // above it.
        var heart = Part.Of(
            Ball(White, 0.03, 0.03, 0.012).At(0.022, 0, 0).Pair(),
            Cone(White, (0, -0.006, 0), (0, -0.06, 0), 0.034, 0.003).Scale(1, 1, 0.3));
        // Hearts go at z 0.034, just in front of the panels at 0.031. The one on the black half is
        // upside down and set 0.02 lower, because its point now rises from its origin; both fill
        // nearly the same band of height.
        return Part.Of(
            Box(Ivory, 0.52, 0.68, 0.05, 0.025), half, half.In(Coal).Mirror(),
            heart.At(0.16, -0.22, 0.034), heart.Turn(roll: 180).At(-0.16, -0.24, 0.034)).At(0, 0.56, 0);
    }

    /// <summary>
    /// Each card is raised by 0.17 before it is rolled, so the four swing around the hand instead
    /// of their own centres, at 45, 17, -11 and -39 degrees. The z step of 0.016 exceeds the card's
    /// thickness of 0.014, which keeps neighbours from cutting into each other.
    /// </summary>
    private static Part CardFan() => Part.Of([.. Enumerable.Range(0, 4).Select(i => Part.Of(
        Box(Ivory, 0.15, 0.22, 0.014, 0.007), Ball(i % 2 == 0 ? Red : Coal, 0.03, 0.04, 0.006).At(0, 0, 0.008))
            .At(0, 0.17, i * 0.016).Turn(roll: 45 - i * 28))]).Proud();

    /// <summary>
    /// Shared by StagBody and by the head and ears in GreatStag, so the animal keeps one colour.
    /// </summary>
    private static readonly Paint fur = new(0x9A6238);

    /// <summary>
    /// The neck's last point, (0, 0.8, 0.23), lies inside the ball that GreatStag places at (0,
    /// 0.86, 0.25), so a moved head needs a new neck. The inner group holds a front leg, a hind leg
    /// and their hooves for one side; pairing the group gives four.
    /// </summary>
    private static Part StagBody() => Part.Of(
        Ball(fur, 0.17, 0.165, 0.27).At(0, 0.45, -0.04), Tail(fur, 0.14, 0.09, (0, 0.5, 0.12), (0, 0.64, 0.19), (0, 0.8, 0.23)),
        Ball(Cream, 0.1, 0.13, 0.07).At(0, 0.52, 0.215), Ball(Moss, 0.13, 0.05, 0.16).At(0, 0.585, -0.08),
        Part.Of(Cone(fur, (0.09, 0.4, 0.13), (0.1, 0.06, 0.17), 0.06, 0.034),
            Cone(fur, (0.09, 0.42, -0.18), (0.1, 0.06, -0.2), 0.075, 0.034), Cone(Coal, (0.1, 0.07, 0.17), (0.1, 0, 0.18), 0.036, 0.05),
            Cone(Coal, (0.1, 0.07, -0.2), (0.1, 0, -0.19), 0.036, 0.05)).Pair());

    /// <summary>
    /// The rim's radius of 0.115 equals the sideways offset that Sapling gives each pot, so the two
    /// just touch in the middle. A wider rim would make them overlap.
    /// </summary>
    private static Part SmallPot() => Part.Of(Turned(Brick.Lighter(0.1), (0.07, 0), (0.1, 0.12)),
        Turned(Brick.Lighter(0.2), (0.115, 0.115), (0.115, 0.155), (0.09, 0.16)));

    /// <summary>
    /// The darker vein runs up at nearly the same slant as the 24 degrees of the leaf, so a change
    /// of one angle needs the other. It is one ear only, for Sapling to pair.
    /// </summary>
    private static Part LeafyEar() => Part.Of(
        Ball(Leaf.Lighter(0.2), 0.13, 0.06, 0.02).Turn(roll: -24).At(0.25, 0.12, 0),
        Cone(Leaf.Darker(0.2), (0.1, 0.05, 0), (0.34, 0.16, 0.012), 0.016, 0.005));
}
