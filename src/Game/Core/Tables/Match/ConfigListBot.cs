namespace Quellmark.Game.Core;

/// <summary>The player ids that are set aside for bots. The battle server plays the seats of these players.</summary>
public sealed class ConfigListBot(TableText text)
    : VNConfigDataTable<string, ConfigListBotRecord>(text, static row => new(row), static row => row.id)
{
    /// <summary>The ids in the order of the file.</summary>
    public static IReadOnlyList<string> listBotId => [.. QMConfigManager.Tables.configListBot.Records.Select(bot => bot.id)];
}

public sealed class ConfigListBotRecord(TableRow row)
{
    public readonly string id = row.Text();
    public readonly string displayName = row.Text();
}
