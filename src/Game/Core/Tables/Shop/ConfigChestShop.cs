namespace Quellmark.Game.Core;

/// <summary>The chests for sale, in the order in which the store shows them. The first one is the free wooden chest.</summary>
public sealed class ConfigChestShop(TableText text)
    : VNConfigDataTable<string, ConfigChestShopRecord>(
        text, static row => new(row), static row => row.id, needed: ["CH_WOODEN", "CH_GOLDEN"])
{
    public ConfigChestShopRecord? GetConfigByChestId(string id) => Find(id);

    public ConfigChestShopRecord? GetConfigByCatalogId(string catalogId) => Records.FirstOrDefault(chest => chest.catalogId == catalogId);
}

public sealed class ConfigChestShopRecord(TableRow row)
{
    public readonly string id = row.Text();

    /// <summary>The type of the chest, by which <see cref="ConfigOpenChest"/> knows what is inside.</summary>
    public readonly string catalogId = row.Text();

    public readonly string title = row.Text();
    public readonly string icon = row.Text();
    public readonly int goldPrice = row.Int();

    /// <summary>Buys the chest and opens it at once.</summary>
    public readonly int gemPrice = row.Int();
}
