/*
 * Turns the rows of the emote table into records that are found by number or by catalogue id, with
 * the record's fields taking the columns in the order of their declaration.
 */
namespace Quellmark.Game.Core;

/// <summary>The emotes. Chat messages carry their ids.</summary>
public sealed class ConfigEmoteShop(TableText text)
    : VNConfigDataTable<int, ConfigEmoteShopRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigEmoteShopRecord? GetConfigById(int id) => Find(id);

    /// <summary>
    /// Walks the records in order, so the first wins if two share a catalogue id; null when none
    /// has it.
    /// </summary>
    public ConfigEmoteShopRecord? GetConfigByCatalogId(string catalogItemId) =>
        Records.FirstOrDefault(emote => emote.catalogItemId == catalogItemId);
}

public sealed class ConfigEmoteShopRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string catalogItemId = row.Text();
    public readonly string title = row.Text();
    public readonly string icon = row.Text();
    private readonly int isDefault = row.Int();
    public readonly int gemPrice = row.Int();

    /// <summary>Every player has this emote from the start.</summary>
    public bool IsDefault => isDefault == 1;
}
