/*
 * Describes what a special offer contains, keyed by `packageId`. A row holds a few plain texts and
 * one JSON column, which `row.Json()` opens as a row of its own. `PFSpecialOfferRewardData` reads
 * its fields from that nested row in the same way as a record reads a table row.
 */
namespace Quellmark.Game.Core;

/// <summary>What is in the packages of special offers.</summary>
public sealed class ConfigSpecialOfferReward(TableText text)
    : VNConfigDataTable<string, ConfigSpecialOfferRewardRecord>(text, static row => new(row), static row => row.packageId);

public sealed class ConfigSpecialOfferRewardRecord(TableRow row)
{
    public readonly string packageId = row.Text();
    public readonly string title = row.Text();
    public readonly string description = row.Text();
    public readonly string imageURI = row.Text();
    public readonly PFSpecialOfferRewardData itemReward = new(row.Json());
}

/// <summary>The content of a special offer, as the catalogue of the back end writes it too.</summary>
public sealed class PFSpecialOfferRewardData(TableRow row)
{
    public readonly string productId = row.Text();
    /// <summary>
    /// A second level of nesting: this JSON object lies inside the one in `itemReward` and yields
    /// the pair `k` and `v`.
    /// </summary>
    public readonly StringKeyValue titleLimit = new(row.Json());
    public readonly string titleDiscount = row.Text();
    public readonly int goldReward = row.Int();
    public readonly int gemReward = row.Int();
    public readonly string king = row.Text();
    public readonly string arena = row.Text();
    public readonly string avatar = row.Text();
    /// <summary>
    /// Numbers parted by single blanks, so "3 7" gives 3 and 7.
    /// </summary>
    public readonly IReadOnlyList<int> randomKing = row.Numbers<int>(' ');
    public readonly int expBooster = row.Int();
    public readonly int chestBooster = row.Int();
    public readonly string chest = row.Text();
    public readonly int isLocked = row.Int();

    public sealed class StringKeyValue(TableRow row)
    {
        public readonly string k = row.Text();
        public readonly string v = row.Text();
    }
}
