namespace Quellmark.Game.Core;

/// <summary>The items that no chest can hold.</summary>
public sealed class ConfigExclusiveItem(TableText text)
    : VNConfigDataTable<string, ConfigExclusivetemRecord>(text, static row => new(row), static row => row.itemId)
{
    /// <summary>Their ids in the catalogue, in the order of the file.</summary>
    public static IReadOnlyList<string> listItem => [.. QMConfigManager.configExclusiveItem.Records.Select(item => item.itemId)];
}

public sealed class ConfigExclusivetemRecord(TableRow row)
{
    public readonly string itemId = row.Text();
}
