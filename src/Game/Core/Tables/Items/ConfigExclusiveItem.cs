namespace Quellmark.Game.Core;

/// <summary>The items that no chest can hold.</summary>
public sealed class ConfigExclusiveItem(TableText text)
    : VNConfigDataTable<string, ConfigExclusivetemRecord>(text, static row => new(row), static row => row.itemId);

public sealed class ConfigExclusivetemRecord(TableRow row)
{
    public readonly string itemId = row.Text();
}
