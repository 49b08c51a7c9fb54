/*
 * Builds the base from Turned profiles measured down from one top height, so a change to Height
 * moves foot, rim and plate together. For picks the build by rank; a rank other than Piece or King
 * gets an empty part. Rarity only colours the plate.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>The round base that every piece stands on: its colour tells the rarity, its rim and height the stars.</summary>
public static class Pedestals
{
    public const double Radius = 0.37;

    public static Paint Color(ItemRarity rarity) => new(QMUtils.GetRarityPaint(rarity), 0.35f);

    /// <summary>
    /// At 0.082 or less the king's foot wall, from 0.012 to top - 0.07, would no longer rise.
    /// </summary>
    public static double Height(int star) => star >= 3 ? 0.16 : 0.105;

    public static Part For(Rank rank, ItemRarity rarity, int star) => rank switch
    {
        Rank.Piece => ForPiece(rarity, star),
        Rank.King => ForKing(rarity, star),
        _ => Part.Nothing,
    };

    private static Part ForPiece(ItemRarity rarity, int star)
    {
        double top = Height(star);
        var foot = Turned(Coal.Shiny(0.4), (0.355, 0), (Radius, 0.015), (Radius, top - 0.065), (0.345, top - 0.035));
        // Starts 0.005 below the foot's upper edge, so the two overlap without a gap.
        var plate = Turned(Color(rarity).Livery, (0.345, top - 0.04), (0.342, top - 0.015), (0.32, top), (0.2, top + 0.001));
        return star == 1 ? Part.Of(foot, plate) : Part.Of(foot, plate, Hoop(Brass.Trim, 0.352, 0.017).At(0, top - 0.035, 0));
    }

    /// <summary>
    /// Reaches out to 0.425, beyond Radius, and its plate keeps the Plain role instead of Livery.
    /// </summary>
    private static Part ForKing(ItemRarity rarity, int star)
    {
        double top = Height(star);
        return Part.Of(
            Turned(Coal.Shiny(0.4), (0.41, 0), (0.425, 0.012), (0.425, top - 0.07), (0.4, top - 0.05)),
            Hoop(Gold, 0.405, 0.021).At(0, top - 0.048, 0),
            Turned(Color(rarity), (0.385, top - 0.05), (0.382, top - 0.015), (0.36, top), (0.2, top + 0.001)));
    }
}
