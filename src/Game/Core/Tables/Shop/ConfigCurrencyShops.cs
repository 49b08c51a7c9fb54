namespace Quellmark.Game.Core;

/// <summary>Gold for gems.</summary>
public sealed class ConfigGoldShop(TableText text)
    : VNConfigDataTable<int, ConfigGoldShopRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigGoldShopRecord? GetConfigById(int id) => Find(id);
}

public sealed class ConfigGoldShopRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string title = row.Text();
    public readonly string icon = row.Text();
    public readonly int gemPrice = row.Int();
    public readonly int goldReward = row.Int();
}

/// <summary>Gems for money, by the product ids of the platform's store.</summary>
public sealed class ConfigGemShop(TableText text)
    : VNConfigDataTable<string, ConfigGemShopRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigGemShopRecord? GetConfigById(string id) => Find(id);
}

public sealed class ConfigGemShopRecord(TableRow row)
{
    public readonly string id = row.Text();
    public readonly string title = row.Text();
    public readonly string icon = row.Text();

    /// <summary>For information; the platform's store has the last word.</summary>
    public readonly string price = row.Text();

    public readonly int gemReward = row.Int();
}
