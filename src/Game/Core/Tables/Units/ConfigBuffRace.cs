using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>What each race gives to its units, by the name of the <see cref="ERace"/>.</summary>
public sealed class ConfigBuffRace(TableText text)
    : VNConfigDataTable<string, ConfigBuffRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigBuffRecord? GetConfigById(string id) => Find(id);
}

/// <summary>What each class gives to its units, by the name of the <see cref="EClass"/>.</summary>
public sealed class ConfigBuffClass(TableText text)
    : VNConfigDataTable<string, ConfigBuffRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigBuffRecord? GetConfigById(string id) => Find(id);
}

/// <summary>Values by the number of units; what a value means, and whether it is one number or a list, differs by race and class.</summary>
public sealed class ConfigBuffRecord(TableRow row)
{
    public readonly string id = row.Text();
    public readonly string other = row.Text();
    public readonly string value2Unit = row.Text();
    public readonly string value3Unit = row.Text();
    public readonly string value4Unit = row.Text();
    public readonly string value6Unit = row.Text();
    public readonly string value9Unit = row.Text();

    /// <summary>All columns, by the numbers of units. Fights and the content check ask only here: a new column belongs here, too.</summary>
    public IReadOnlyList<(int Units, string Value)> Values =>
        [(1, other), (2, value2Unit), (3, value3Unit), (4, value4Unit), (6, value6Unit), (9, value9Unit)];

    /// <summary>What a synergy gives at this number of units; null for a number that has no column.</summary>
    public string? ValueAt(int step) => Values.FirstOrDefault(column => column.Units == step).Value;
}

/// <summary>The numbers of units at which races help, in the order in which the board is filled by itself.</summary>
public sealed class ConfigBuffRaceNew(TableText text)
    : VNConfigDataTable<ERace, ConfigBuffNewRecord<ERace>>(text, static row => new(row), static row => row.id)
{
    public ConfigBuffNewRecord<ERace>? GetConfigById(ERace id) => Find(id);
}

/// <summary>The same for classes.</summary>
public sealed class ConfigBuffClassNew(TableText text)
    : VNConfigDataTable<EClass, ConfigBuffNewRecord<EClass>>(text, static row => new(row), static row => row.id)
{
    public ConfigBuffNewRecord<EClass>? GetConfigById(EClass id) => Find(id);
}

public sealed class ConfigBuffNewRecord<TFlags>(TableRow row) where TFlags : struct, Enum
{
    public readonly TFlags id = row.Flags<TFlags>();
    public readonly IReadOnlyList<int> amounts = row.Numbers<int>('|');

    /// <summary>One buff for each amount.</summary>
    public readonly IReadOnlyList<string> buffs = row.Texts('|');

    public string BuffAt(int amount) => buffs[amounts.TakeWhile(lower => lower != amount).Count()];
}
