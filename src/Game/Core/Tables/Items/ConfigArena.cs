/*
 * Turns arena rows into records that are found by the table's key, `id`, or by catalogue id; the
 * row with id 0 is declared as needed.
 */
namespace Quellmark.Game.Core;

/// <summary>The arenas that a player can put under the board.</summary>
public sealed class ConfigArena(TableText text)
    : VNConfigDataTable<int, ConfigArenaRecord>(text, static row => new(row), static row => row.id, needed: 0)
{
    public ConfigArenaRecord? GetConfigById(int id) => Find(id);

    /// <summary>
    /// Scans the records in order and compares exactly, letter case included; the first match wins,
    /// and null means none.
    /// </summary>
    public ConfigArenaRecord? GetConfigByCatalogId(string id) => Records.FirstOrDefault(arena => arena.catalogItemId == id);
}

public sealed class ConfigArenaRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string catalogItemId = row.Text();
    public readonly string name = row.Text();
    public readonly string avatar = row.Text();
    public readonly string pathModel = row.Text();
    public readonly int rarity = row.Int();
    public readonly int cost = row.Int();
    public readonly string note = row.Text();
}
