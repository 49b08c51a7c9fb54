/*
 * Builds the dragon figurines, new at each call: Bodies.Dragon gives the build, a public method
 * poses it and dresses its joints, and the private methods supply the larger props. Hoard,
 * EggTrousers and Tailcoat are shaped around the standing body, in places counted from the
 * pedestal, so they must be refitted if that body changes.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Yolkin's paws are set after Sized(0.84), so 0.37 stays 0.37 and they rest at the broken edge of
/// the egg. Singeworth's WithArms replaces the arms of the body, and they still reach the hands set
/// after it, because Body works them out when Parts is read.
/// </summary>
internal static class Dragons
{
    /// <summary>He sits on his coins, and they stick to his belly.</summary>
    public static Figurine Hoardley() => new("Hoardley", Bodies.Dragon(Leaf.Shiny(0.3), Straw), FightingStyle.Ram)
    {
        { Joint.Body, Hoard() },
        { Joint.Head, Faces.Eyes(apart: 0.075, size: 1.1, height: 0.05), Faces.Brows(Leaf.Darker(), slant: 12, height: 0.105) },
        { Joint.RightHand, Goblet() },
        { Joint.LeftHand, Goblet() },
    };

    /// <summary>Hatched this morning, as far as the knees.</summary>
    public static Figurine Yolkin() => new(
        "Yolkin",
        Bodies.Dragon(0xF08A2C, Cream).Sized(0.84) with { RightHand = (0.19, 0.37, 0.22), LeftHand = (-0.19, 0.37, 0.22) },
        FightingStyle.Conjure, launch: (0, 0.6, 0.3))
    {
        { Joint.Body, EggTrousers() },
        { Joint.Head, Faces.WideEyes(Leaf, apart: 0.075, size: 1.3, height: 0.06), Faces.Cheeks(0.11).At(0, -0.02, 0.03) },
        { Joint.Head, SmokeRing(0.055).At(0.15, 0.06, 0.38), SmokeRing(0.08).At(0.24, 0.25, 0.33) },
    };

    /// <summary>A dragon in service. Dinner is served; so is anyone who comes without an invitation.</summary>
    public static Figurine Singeworth() => new(
        "Singeworth", Bodies.Dragon(Red, Straw).WithArms(Coal, White, shoulder: 0.06, wrist: 0.05, palm: 0.06)
            with { LeftHand = (-0.26, 0.4, 0.24), RightHand = (0.28, 0.34, 0.16) })
    {
        { Joint.Body, Tailcoat() },
        { Joint.Head, Faces.Eyes(apart: 0.075, size: 1.1, height: 0.05), Faces.Brows(Coal, slant: -8, height: 0.11) },
        { Joint.LeftHand, Disc(Silver, 0.23, 0.03).At(0, 0.02, 0.07), Hoop(Silver.Trim, 0.23, 0.022).Turn(pitch: 90).At(0, 0.02, 0.075) },
        { Joint.LeftHand, Hoop(Silver.Darker(0.2), 0.15, 0.01).Turn(pitch: 90).At(0, 0.02, 0.086) },
        { Joint.RightHand, CakeSlice().Turn(roll: 12) },
    };

    private static Part SmokeRing(double size) => Hoop(new Paint(0xDDD8E4, 0, 0.15f).Pride, size, size * 0.36).Turn(pitch: 62, yaw: 25);

    private static Part EggTrousers()
    {
        // Ten teeth, 0.17 wide at a radius of 0.272, fill the circle of 1.71 almost exactly. Their
        // base is at 0.28, below the shell's rim of 0.3, so no gap shows.
        var tooth = Plate(White.Shiny(0.3), 0.028, (-0.085, -0.03), (0.085, -0.03), (0.02, 0.085)).Turn(pitch: -4).At(0, 0.31, 0.272);
        return Part.Of(
            Turned(White.Shiny(0.3), (0.15, 0), (0.22, 0.04), (0.275, 0.14), (0.285, 0.24), (0.275, 0.3), (0.255, 0.3)), tooth.Ring(10),
            Ball(Cream.Darker(0.1), 0.02, 0.024, 0.008).At(0.12, 0.16, 0.25),
            Ball(Cream.Darker(0.1), 0.016, 0.018, 0.008).At(-0.08, 0.1, 0.245));
    }

    /// <summary>
    /// The silver front reaches z = 0.28, beyond the coat's radius of about 0.25 at that height;
    /// otherwise the coat would cover it.
    /// </summary>
    private static Part Tailcoat() => Part.Of(
        Turned(Coal, (0.268, 0.1), (0.272, 0.18), (0.232, 0.34), (0.155, 0.48), (0.12, 0.56)),
        Ball(Silver, 0.175, 0.245, 0.128).At(0, 0.255, 0.152),
        Ball(Gold.Trim, 0.018).At(0.165, 0.3, 0.2).Pair(),
        Plate(Coal, 0.03, (-0.09, 0.12), (0.09, 0.12), (0.07, -0.13), (0, -0.2), (-0.07, -0.13))
            .Turn(pitch: 16, yaw: 180).At(0.11, 0.14, -0.24).Pair(),
        Turned(White, (0.125, 0.53), (0.15, 0.6), (0.135, 0.6), (0.1, 0.55)),
        Cone(Coal, (0, 0.54, 0.15), (0.09, 0.55, 0.15), 0.016, 0.045).Pair(),
        Ball(0xC9C3D0, 0.05).At(0.14, 0.64, -0.04),
        Ball(0xC9C3D0, 0.035).At(0.18, 0.71, -0.06),
        Ball(0xC9C3D0, 0.045).At(-0.15, 0.65, -0.05));

    /// <summary>
    /// Handle, neck and blade overlap by 0.01 to 0.02, so the joins stay closed.
    /// </summary>
    private static Part CakeSlice() => Part.Of(
        Rod(Ivory, (0, -0.1, 0), (0, 0.08, 0), 0.024), Rod(Silver, (0, 0.06, 0), (0, 0.16, 0), 0.014),
        Plate(Silver, 0.025, (-0.04, 0.15), (0.04, 0.15), (0.1, 0.24), (0, 0.44), (-0.1, 0.24)).Proud());

    private static Part Hoard()
    {
        var coins = new List<Part> { Turned(Gold.Darker(0.1), (0.33, 0), (0.31, 0.04), (0.22, 0.09), (0.1, 0.11)) };

        // The count equals the modulus below. As 7 and 13 share no factor, the 13 coins get 13
        // different distances; a fourteenth would repeat the first.
        for (int i = 0; i < 13; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, scatter the coins without visible rows, and
            // alike at every call. For i = 1 the distance is 0.17 + 0.15 * 7 / 13, about 0.25, and
            // the height below about 0.05.
            double angle = i * 2.4, out1 = 0.17 + 0.15 * ((i * 7) % 13) / 13.0;
            coins.Add(Coin().Turn(pitch: (i * 37) % 50 - 25, roll: (i * 53) % 50 - 25)
                .At(Math.Cos(angle) * out1, 0.115 - out1 * 0.25, Math.Sin(angle) * out1));
        }

        // These two stand almost upright against the belly.
        coins.Add(Coin().Turn(pitch: 78).At(0.06, 0.3, 0.272));
        coins.Add(Coin().Turn(pitch: 84).At(-0.07, 0.22, 0.275));
        return Part.Of([.. coins]);
    }

    private static Part Coin() => Turned(Gold, (0.05, -0.009), (0.054, 0), (0.05, 0.009));

    /// <summary>
    /// The outline climbs to the lip at 0.15 and then goes back down inside to 0.1, which makes the
    /// cup hollow.
    /// </summary>
    private static Part Goblet() =>
        Turned(Gold.Pride, (0.05, -0.03), (0.05, -0.02), (0.014, 0), (0.014, 0.05), (0.05, 0.08), (0.06, 0.15), (0.052, 0.15), (0.03, 0.1));
}
