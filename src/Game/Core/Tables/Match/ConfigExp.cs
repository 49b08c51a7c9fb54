namespace Quellmark.Game.Core;

/// <summary>
/// The experience that a king needs to leave each level. Without its row he would stay there for the rest of the match. The highest level
/// is that of the host whom a player visits, but this table is his own: so it needs all ten, however few his own matches have.
/// </summary>
public sealed class ConfigExp(TableText text)
    : VNConfigDataTable<int, ConfigExpRecord>(text, static row => new(row), static row => row.level, needed: [.. Enumerable.Range(1, 10)])
{
    public ConfigExpRecord? GetConfigByLevel(int level) => Find(level);
}

public sealed class ConfigExpRecord(TableRow row)
{
    public readonly int level = row.Int();
    public readonly int expAccumulated = row.Int();
    public readonly int expNeededToLevelUp = row.Int();
}
