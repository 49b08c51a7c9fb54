/*
 * Builds the two dwarf figurines, new at each call, from Bodies.Dwarf with hats, beards and tools
 * listed under their joints. The private methods shape the larger pieces around zero, and the
 * caller's Turn and At fit them to the head or the hand.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Boilbeard's boiler, gauge and chimneys belong to Joint.Head, so they nod together, while the
/// tank on his back stays with the body. His hands are spread to 0.4 to keep clear of the boiler.
/// </summary>
internal static class Dwarves
{
    /// <summary>His beard reaches the floor, his pop gun the next cell; the cork is on a string.</summary>
    public static Figurine Popcork() => new("Popcork", Bodies.Dwarf(Brick), FightingStyle.Shoot)
    {
        { Joint.Body, Hoop(Leather, 0.285, 0.025).At(0, 0.13, 0) },
        { Joint.Head, Faces.Eyes(apart: 0.062), Faces.Beard(0x8A5430, 0.42, width: 1.15), Faces.Brows(0x8A5430, slant: -6, height: 0.066) },
        { Joint.Head, Turned(Leather, (0.17, 0.05), (0.178, 0.07), (0.15, 0.14), (0.08, 0.18), (0, 0.19)),
            Helmets.Goggles().At(0, 0.115, 0.13) },
        { Joint.RightHand, PopGun().Turn(yaw: -48, pitch: -24).At(0, 0, 0.04) },
    };

    /// <summary>His beard is a boiler. When he is cross, the moustache smokes.</summary>
    public static Figurine Boilbeard() => new(
        "Boilbeard",
        Bodies.Dwarf(Night, gloves: Leather) with { RightHand = (0.4, 0.25, 0.12), LeftHand = (-0.4, 0.22, 0.12) },
        FightingStyle.Shoot, launch: (0, 0.28, 0.35))
    {
        { Joint.Head, Faces.Eyes(apart: 0.062, height: 0.03), Faces.Brows(Copper, slant: 12, height: 0.08) },
        { Joint.Head, Turned(Iron, (0.172, 0.07), (0.18, 0.08), (0.165, 0.13), (0.1, 0.17)), Gauge().At(0, 0.24, 0.05) },
        { Joint.Head, Boiler().At(0, -0.22, 0.14), Chimney().Pair() },
        { Joint.Body, Turned(Copper.Darker(0.1), (0.07, 0.08), (0.13, 0.1), (0.135, 0.32), (0.08, 0.36)).At(0, 0, -0.27) },
        { Joint.Body, Hoop(Red, 0.07, 0.018).Turn(pitch: 90).At(0, 0.23, -0.42), Rod(Brass, (0, 0.23, -0.4), (0, 0.23, -0.43), 0.022) },
        { Joint.RightHand, Spanner().Turn(roll: 14) },
    };

    private static Part Boiler()
    {
        // At 0.163 the centres lie just under the copper, which is about 0.17 wide here, so the
        // rivets show as low domes in both rows.
        var rivets = Ball(Red.Shiny(0.5), 0.018).At(0, 0, 0.163).Ring(7);
        // The fire door is built in layers towards the front: glow at 0.17, ring at 0.18, bars at
        // 0.188. Its pieces share the centre y = -0.01 and have to move together.
        return Part.Of(
            Turned(Copper, (0.05, -0.2), (0.12, -0.18), (0.165, -0.11), (0.17, 0.08), (0.14, 0.16), (0.06, 0.19)),
            Hoop(Brass.Trim, 0.166, 0.018).At(0, 0.1, 0), Hoop(Brass.Trim, 0.163, 0.018).At(0, -0.12, 0), rivets.At(0, 0.05, 0),
            rivets.At(0, -0.07, 0),
            Disc(new Paint(0xFFA030, 0.6f, 0.8f).Pride, 0.07, 0.03).At(0, -0.01, 0.17),
            Hoop(Iron, 0.072, 0.017).Turn(pitch: 90).At(0, -0.01, 0.18),
            Rod(Iron, (-0.07, -0.01, 0.188), (0.07, -0.01, 0.188), 0.009), Rod(Iron, (0, -0.08, 0.188), (0, 0.06, 0.188), 0.009));
    }

    /// <summary>
    /// Only the right pipe, from under the nose to beside the head; Boilbeard adds the left with
    /// Pair(). The pipe ends at 0.14, inside the cap that begins at 0.12.
    /// </summary>
    private static Part Chimney() => Part.Of(
        Tail(Copper.Darker(0.15), 0.04, 0.036, (0.03, -0.05, 0.17), (0.16, -0.07, 0.17), (0.245, -0.02, 0.13), (0.26, 0.14, 0.12)),
        Turned(Brass.Trim, (0.045, 0.12), (0.055, 0.14), (0.055, 0.17), (0.04, 0.175)).At(0.26, 0, 0.12),
        Ball(0xD8D2DC, 0.045).At(0.27, 0.23, 0.11), Ball(0xD8D2DC, 0.03).At(0.3, 0.3, 0.1));

    /// <summary>
    /// Needle and marks lie in front of the dial. The post reaches down to -0.12, which at
    /// Boilbeard's 0.24 is 0.12, inside the cap.
    /// </summary>
    private static Part Gauge() => Part.Of(
        Disc(White, 0.1, 0.05), Hoop(Brass.Trim, 0.102, 0.022).Turn(pitch: 90), Cone(Red, (0, 0, 0.03), (0.05, 0.055, 0.03), 0.014, 0.004),
        Ball(Coal, 0.014).At(0, 0, 0.032), Rod(Brass, (0, -0.12, 0), (0, -0.09, 0), 0.04),
        Ball(Coal, 0.009).At(0, 0.075, 0.024), Ball(Coal, 0.009).At(0.072, 0, 0.024).Pair());

    /// <summary>
    /// The outline runs once around the head, dipping to 0.34 between the jaws to leave the mouth
    /// open, so the order of the points matters.
    /// </summary>
    private static Part Spanner() => Part.Of(
        Rod(Tin, (0, -0.12, 0), (0, 0.27, 0), 0.026),
        Plate(Tin, 0.05,
            (-0.05, 0.24), (0.05, 0.24), (0.1, 0.32), (0.085, 0.42), (0.04, 0.42),
            (0.035, 0.34), (-0.035, 0.34), (-0.04, 0.42), (-0.085, 0.42), (-0.1, 0.32)).Proud());

    /// <summary>
    /// The gun points along z, and Popcork turns it around his hand. The cork, 0.055 in radius,
    /// sits in a muzzle of 0.075. Its string sags by 0.16 halfway, from 0.09 to -0.07, and comes
    /// back up at the cork.
    /// </summary>
    private static Part PopGun() => Part.Of(
        Rod(Tin, (0, 0.06, -0.12), (0, 0.12, 0.42), 0.05), Cone(Tin, (0, 0.12, 0.4), (0, 0.13, 0.47), 0.052, 0.075).Proud(),
        Box(Oak, 0.07, 0.11, 0.2, 0.03).Turn(pitch: -20).At(0, 0.02, -0.16),
        Hoop(Brass.Trim, 0.054, 0.014).Turn(pitch: 84).At(0, 0.09, 0.1), Ball(Oak, 0.055, 0.055, 0.05).At(0, 0.135, 0.49),
        Curve(White, 0.007, 0.007, 8, t => (0.05, 0.09 - Math.Sin(t * Math.PI) * 0.16, 0.16 + t * 0.32)));
}
