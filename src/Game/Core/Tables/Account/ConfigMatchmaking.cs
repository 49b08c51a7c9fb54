namespace Quellmark.Game.Core;

/// <summary>How a match is looked for: one row for players below 2600 rank points, one for all others.</summary>
public sealed class ConfigMatchmaking(TableText text)
    : VNConfigDataTable<int, ConfigMatchmakingRecord>(text, static row => new(row), static row => row.id)
{
    public static ConfigMatchmakingRecord? lowRank => QMConfigManager.Tables.configMatchmaking.Records.ElementAtOrDefault(0);

    public static ConfigMatchmakingRecord? highRank => QMConfigManager.Tables.configMatchmaking.Records.ElementAtOrDefault(1);
}

public sealed class ConfigMatchmakingRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly int expandRankUp = row.Int();
    public readonly int expandRankDown = row.Int();
    public readonly IReadOnlyList<int> arrTimeCooldownExpand = row.Numbers<int>(';', "timeCooldownExpand");

    /// <summary>Seconds that the search is expected to take.</summary>
    public readonly int findTimeout = row.Int();
}

/// <summary>What players read while a match is looked for.</summary>
public sealed class ConfigTip(TableText text)
    : VNConfigDataTable<int, ConfigTipRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigTipRecord? GetConfigById(int id) => Find(id);
}

public sealed class ConfigTipRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string tip = row.Text();
}
