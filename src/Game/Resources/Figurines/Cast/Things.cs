/*
 * Builds the coin, the gem and the crown as figurines of rank Thing, with their parts hung on the
 * body joint alone. CutGem is public so that other code can cut stones of its own paint and size.
 */
using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>What the house pays with.</summary>
internal static class Things
{
    /// <summary>
    /// Keeps the pawn apart from the plain gold around it.
    /// </summary>
    private static readonly Paint relief = new(0xC98A1E, 0.8f);

    /// <summary>
    /// The coin is made around its centre, with a second pawn turned to the back, and only then
    /// raised by 0.45. Its radius of 0.44 leaves it 0.01 above the ground.
    /// </summary>
    public static Figurine Coin() => new("icon_gold", ItemRarity.Common, new Body { Head = (0, 0.45, 0) }, rank: Rank.Thing)
    {
        { Joint.Body,
            Part.Of(Turned(Gold, (0.4, -0.055), (0.44, -0.03), (0.44, 0.03), (0.4, 0.055)).Turn(pitch: 90),
                Hoop(Gold.Lighter(0.25), 0.385, 0.04).Turn(pitch: 90).At(0, 0, 0.045), Relief().At(0, 0, 0.055),
                Relief().Turn(yaw: 180).At(0, 0, -0.055)).At(0, 0.45, 0) },
    };

    /// <summary>
    /// With size 0.46, the point ends at 0.1 and the flat top at about 0.73.
    /// </summary>
    public static Figurine Gem() => new("icon_gem", ItemRarity.Common, new Body { Head = (0, 0.45, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, CutGem(new Paint(0x35C6E8, 1, 0.15f), 0.46).At(0, 0.56, 0) },
    };

    /// <summary>
    /// The red lining stays within 0.33, inside the crown's 0.36.
    /// </summary>
    public static Figurine Crown() => new("ico_crown", ItemRarity.Common, new Body { Head = (0, 0.3, 0) }, rank: Rank.Thing)
    {
        { Joint.Body, Helmets.Crown(Gold, 7, 0.36), Turned(Red, (0.33, 0.04), (0.32, 0.16), (0.22, 0.27), (0, 0.31)),
            Ball(Gold, 0.05).At(0, 0.33, 0) },
    };

    /// <summary>A cut stone with its flat side up and its point at the bottom; half as wide as its size says.</summary>
    public static Part CutGem(Paint paint, double size) => Cut(paint.Shiny(1), 8, (0, -size), (size, -size * 0.05),
        (size * 0.98, size * 0.05), (size * 0.62, size * 0.38));

    /// <summary>The pawn on every coin.</summary>
    private static Part Relief() => Part.Of(
        Ball(relief, 0.105, 0.105, 0.04).At(0, 0.15, 0), Hoop(relief, 0.07, 0.02).Scale(1, 1, 0.4).At(0, 0.055, 0),
        Cone(relief, (0, -0.17, 0), (0, 0.06, 0), 0.15, 0.05).Scale(1, 1, 0.25), Box(relief, 0.36, 0.075, 0.06, 0.025).At(0, -0.2, 0));
}
