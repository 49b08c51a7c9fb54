namespace Quellmark.Game.Core;

/// <summary>The levels of an account, from 1 on, and what reaching them brings.</summary>
public sealed class ConfigAccountLevel(TableText text)
    : VNConfigDataTable<int, ConfigAccountLevelRecord>(text, static row => new(row), static row => row.level, needed: 1)
{
    /// <summary>The row of a level; above the last level it is that of the last one, and in a gap that of the one before it.</summary>
    public ConfigAccountLevelRecord? GetConfigByLevel(int level) =>
        Records.Where(row => row.level <= level).MaxBy(row => row.level);
}

public sealed class ConfigAccountLevelRecord(TableRow row)
{
    public readonly int level = row.Int();

    /// <summary>The experience within this level.</summary>
    public readonly int xpRequire = row.Int();

    /// <summary>The experience from the very beginning to the end of this level.</summary>
    public readonly int cumXP = row.Int();

    public readonly IReadOnlyList<FeatureUnlock> unlock = [.. row.JsonList().Select(static item => new FeatureUnlock(item))];
    public readonly int gemReward = row.Int();
    public readonly int crownReward = row.Int();

    /// <summary>The type of a chest; empty for none.</summary>
    public readonly string chestReward = row.Text();
}

/// <summary>Something that a level opens.</summary>
public sealed class FeatureUnlock(TableRow row)
{
    public readonly string icon = row.Text();
    public readonly string content = row.Text();
}

/// <summary>The account level from which each locked feature of the menu is open.</summary>
public sealed class ConfigFeatureUnlock(TableText text)
    : VNConfigDataTable<string, ConfigFeatureUnlockRecord>(text, static row => new(row), static row => row.feature)
{
    public const string DailyTournament = "DailyTournament";

    public ConfigFeatureUnlockRecord? GetConfigByFeature(string feature) => Find(feature);

    /// <summary>The account level from which a feature is open. What the table does not know always is.</summary>
    public int LevelOf(string feature) => Find(feature)?.level ?? 0;
}

public sealed class ConfigFeatureUnlockRecord(TableRow row)
{
    public readonly string feature = row.Text();
    public readonly int level = row.Int();
}
