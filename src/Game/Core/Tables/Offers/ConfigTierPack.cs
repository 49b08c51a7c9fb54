namespace Quellmark.Game.Core;

/// <summary>The pack that is on offer in each league tier.</summary>
public sealed class ConfigTierPack(TableText text)
    : VNConfigDataTable<int, ConfigTierPackRecord>(text, static row => new(row), static row => row.tier)
{
    public ConfigTierPackRecord? GetConfigByTier(int tier) => Find(tier);
}

public sealed class ConfigTierPackRecord(TableRow row)
{
    public readonly int tier = row.Int();
    public readonly string header = row.Text();
    public readonly string title = row.Text();
    public readonly string productId = row.Text();

    /// <summary>The type of the chest in the pack.</summary>
    public readonly string chestIdReward = row.Text();

    public readonly int gemReward = row.Int();
    public readonly int goldReward = row.Int();
    public readonly string titleDiscount = row.Text();
    public readonly string icon = row.Text();
}
