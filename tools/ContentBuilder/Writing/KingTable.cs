/*
 * Builds the tab-separated table of kings. Write turns a king into one row, whose cells must stand
 * in the same order as the column names above them.
 */
using static Quellmark.ContentBuilder.Tsv;

namespace Quellmark.ContentBuilder;

/// <summary>The kings' rows. Their prices and stars are the same for all.</summary>
internal static class KingTable
{
    /// <summary>
    /// The place in this list is the number in the table: Common is 0 and Immortal is 4. A name put
    /// anywhere but at the end renumbers those behind it.
    /// </summary>
    private static readonly string[] rarities = ["Common", "Rare", "Epic", "Legendary", "Immortal"];

    public static string Write(IEnumerable<King> kings, SourceFaults faults) => Table(
        "id catalogItemId name avatar pathModel Class Race rarity cost buff1 buff2 buff3 buffCooldown buffAtLevels beginStar maxStar "
            + "goldRequireForUpgrade kingRequireForUpgrade",
        faults.Each(kings, king =>
        {
            int rarity = Array.IndexOf(rarities, king.Rarity);

            if (rarity < 0)
                throw king.Line.Fault("rarity", king.Rarity, $"is none that a king can have ({string.Join(", ", rarities)})");

            return Row(
                king.Id, $"king_{king.Id + 1}", king.Name, $"ava_king_{king.Id}", king.Name, king.Classes, king.Races, rarity, 0,
                king.Gifts[0].Key, king.Gifts[1].Key, king.Gifts[2].Key, king.Cooldowns, king.Levels, 1, 3,
                "0 400 1200 1200", "0 2 5 5");
        }));
}
