/*
 * Reads what each type of chest can hold and with what chances. Plain cells go to the record's
 * fields by position, while JSON cells become nested rows whose members are found by name. Two
 * properties then tell from the parsed values whether gold or gems can come up.
 */
using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>What can be in a chest, by the chest's type.</summary>
public sealed class ConfigOpenChest(TableText text)
    : VNConfigDataTable<string, ConfigOpenChestRecord>(
        text, static row => new(row), static row => row.id,
        needed: ["CH_WOODEN", "CH_GOLDEN", "CH_PLATINUM", "CH_CRYSTAL", "CH_EPIC", "CH_LEGENDARY", "CH_IMMORTAL"])
{
    public ConfigOpenChestRecord? GetChestByID(string id) => Find(id);
}

public sealed class ConfigOpenChestRecord(TableRow row)
{
    public readonly string id = row.Text();
    public readonly float gemProb = row.Float();
    /// <summary>
    /// An empty cell or bad JSON gives an empty list, which makes MayHoldGems false whatever
    /// gemProb says.
    /// </summary>
    public readonly IReadOnlyList<GemChance> gemValueProb = [.. row.JsonList().Select(static item => new GemChance(item))];
    public readonly int numItem = row.Int();
    public readonly RarityChances kingProb = new(row.Json());
    public readonly RarityChances avatarProb = new(row.Json());
    public readonly RarityChances arenaProb = new(row.Json());
    public readonly float dropRate = row.Float();
    public readonly int timeOpen = row.Int();

    /// <summary>The lowest and the highest amount of gold.</summary>
    public readonly IReadOnlyList<int> randomGoldRange = row.Numbers<int>(' ');

    /// <summary>
    /// Needs exactly two numbers, the second above 0: "10 20" holds gold, "20" and "0 0" do not. A
    /// doubled space adds a third piece that counts as 0, so that range holds none either.
    /// </summary>
    public bool HoldsGold => randomGoldRange is [_, > 0];

    public bool MayHoldGems => gemProb > 0 && gemValueProb.Count > 0;

    public sealed class GemChance(TableRow row)
    {
        public readonly float prob = row.Float();
        public readonly int value = row.Int();
    }

    /// <summary>
    /// A member that the JSON lacks is 0; one that is no number is reported and counts as 0 without
    /// breaking the chest's row.
    /// </summary>
    public sealed class RarityChances(TableRow row)
    {
        public readonly float Common = row.Float();
        public readonly float Rare = row.Float();
        public readonly float Epic = row.Float();
        public readonly float Legendary = row.Float();
        public readonly float Immortal = row.Float();
        public readonly float SSR = row.Float();

        /// <summary>
        /// A rarity without an arm of its own gets the chance of SSR.
        /// </summary>
        public float this[ItemRarity rarity] => rarity switch
        {
            ItemRarity.Common => Common,
            ItemRarity.Rare => Rare,
            ItemRarity.Epic => Epic,
            ItemRarity.Legendary => Legendary,
            ItemRarity.Immortal => Immortal,
            _ => SSR,
        };
    }
}
