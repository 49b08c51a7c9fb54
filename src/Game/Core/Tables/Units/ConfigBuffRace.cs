using System.Globalization;
using System.Runtime.CompilerServices;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>What each race gives to its units, by the name of the <see cref="ERace"/>. Gods give a buff and need no row.</summary>
public sealed class ConfigBuffRace(TableText text)
    : VNConfigDataTable<string, ConfigBuffRecord>(text, ConfigBuffRecord.Read, static row => row.id,
        needed: [.. Enum.GetNames<ERace>().Except([nameof(ERace.None), nameof(ERace.God)])])
{
    public ConfigBuffRecord? GetConfigById(string id) => Find(id);
}

/// <summary>What each class gives to its units, by the name of the <see cref="EClass"/>. The others have rules of their own.</summary>
public sealed class ConfigBuffClass(TableText text)
    : VNConfigDataTable<string, ConfigBuffRecord>(text, ConfigBuffRecord.Read, static row => row.id, needed:
        [
            nameof(EClass.Assassin), nameof(EClass.Hunter), nameof(EClass.Mage),
            nameof(EClass.Mech), nameof(EClass.Warlock), nameof(EClass.Warrior),
        ])
{
    public ConfigBuffRecord? GetConfigById(string id) => Find(id);
}

/// <summary>
/// Values by the number of units; what a value means, and whether it is one number or a list, differs by race and class. Who
/// has no row here costs a side all the synergies that come after his.
/// </summary>
public sealed class ConfigBuffRecord(TableRow row)
{
    /// <summary>The value for a number of units at which there is no step. An empty cell counts as this.</summary>
    public const string Nothing = "0";

    public readonly string id = row.Text();
    public readonly string other = Cell(row);
    public readonly string value2Unit = Cell(row);
    public readonly string value3Unit = Cell(row);
    public readonly string value4Unit = Cell(row);
    public readonly string value6Unit = Cell(row);
    public readonly string value9Unit = Cell(row);

    /// <summary>All columns, by the numbers of units. Fights and the content check ask only here: a new column belongs here, too.</summary>
    public IReadOnlyList<(int Units, string Value)> Values =>
        [(1, other), (2, value2Unit), (3, value3Unit), (4, value4Unit), (6, value6Unit), (9, value9Unit)];

    /// <summary>A value that no fight can read breaks its row: it would cost the side all its later synergies as well.</summary>
    public static ConfigBuffRecord Read(TableRow row)
    {
        var record = new ConfigBuffRecord(row);

        foreach (var (units, value) in record.Values)
        {
            if (!CanBeRead(record.id, value))
                row.Refuse($"for {units}", value, $"cannot be read as what {record.id} gives");
        }

        return record;
    }

    /// <summary>What a synergy gives at this number of units; null for a number that has no column.</summary>
    public string? ValueAt(int step) => Values.FirstOrDefault(column => column.Units == step).Value;

    private static string Cell(TableRow row, [CallerMemberName] string column = "") =>
        row.Text(column: column) is { Length: > 0 } value ? value : Nothing;

    /// <summary>Hit points are whole; of two values each has a meaning of its own. What Warlocks lack counts as 0.</summary>
    private static bool CanBeRead(string id, string value)
    {
        string[] parts = value.Split('/');

        return value == Nothing || id switch
        {
            nameof(EClass.Mech) or nameof(ERace.Orc) => parts is [var hitPoints] && IsWhole(hitPoints),
            nameof(ERace.Goblin) => parts is [var armour, var hitPoints, ..] && IsNumber(armour) && IsWhole(hitPoints),
            nameof(EClass.Assassin) or nameof(EClass.Hunter) => parts is [var first, var second, ..] && IsNumber(first) && IsNumber(second),
            nameof(EClass.Warlock) => true,
            _ => parts is [var number] && IsNumber(number),
        };
    }

    private static bool IsWhole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out _);

    private static bool IsNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number);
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

    public string? BuffAt(int amount) => buffs.ElementAtOrDefault(amounts.TakeWhile(lower => lower != amount).Count());
}
