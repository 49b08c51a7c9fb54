namespace Quellmark.Game.Core;

/// <summary>Products of the platform's store: special offers.</summary>
public sealed class ConfigSpecialOfferProduct(TableText text)
    : VNConfigDataTable<string, ConfigProductRecord>(text, static row => new(row), static row => row.productId)
{
    public ConfigProductRecord? GetConfigByProductId(string productId) => Find(productId);
}

/// <summary>Products of the platform's store: packs for a league tier.</summary>
public sealed class ConfigTierProduct(TableText text)
    : VNConfigDataTable<string, ConfigProductRecord>(text, static row => new(row), static row => row.productId)
{
    public ConfigProductRecord? GetConfigByProductId(string productId) => Find(productId);
}

/// <summary>Products of the platform's store: packs for an account level.</summary>
public sealed class ConfigLevelProduct(TableText text)
    : VNConfigDataTable<string, ConfigProductRecord>(text, static row => new(row), static row => row.productId)
{
    public ConfigProductRecord? GetConfigByProductId(string productId) => Find(productId);
}

public sealed class ConfigProductRecord(TableRow row)
{
    public readonly string productId = row.Text();
    public readonly string title = row.Text();

    /// <summary>For information; the platform's store has the last word.</summary>
    public readonly string price = row.Text();
}
