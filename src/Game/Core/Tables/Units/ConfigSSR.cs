/*
 * Looks up draw items by unit or catalog item by scanning the rows, as the base table indexes them
 * by id alone.
 */
namespace Quellmark.Game.Core;

/// <summary>The items that let their owners draw a special-rare unit.</summary>
public sealed class ConfigSSR(TableText text)
    : VNConfigDataTable<int, ConfigSSRRecord>(text, static row => new(row), static row => row.id)
{
    /// <summary>
    /// If several rows share a unit, the earliest in the file wins; null if none has it.
    /// </summary>
    public ConfigSSRRecord? GetConfigByUnitId(int unitId) => Records.FirstOrDefault(item => item.unitId == unitId);

    public ConfigSSRRecord? GetConfigByCatalogId(string catalogItemId) =>
        Records.FirstOrDefault(item => item.catalogItemId == catalogItemId);
}

public sealed class ConfigSSRRecord(TableRow row)
{
    /// <summary>
    /// Initializers run top to bottom, so moving a field changes the order in which the row is
    /// read.
    /// </summary>
    public readonly int id = row.Int();
    public readonly string catalogItemId = row.Text();
    public readonly int unitId = row.Int();
    public readonly string title = row.Text();
}
