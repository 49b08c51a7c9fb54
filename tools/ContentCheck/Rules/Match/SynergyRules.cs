using System.Text.RegularExpressions;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.ContentCheck.Spelling;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What races and classes give to their units.</summary>
public static partial class SynergyRules
{
    private const string Outdated = "is not what the player reads: change its text in Terms/English, too";

    private static readonly Dictionary<string, string> inWords =
        new() { ["100"] = "full", ["200"] = "double", ["250"] = "two and a half times" };

    public static IEnumerable<ContentFault> EveryRaceAndClassHasItsValues() =>
    [
        .. from name in Enum.GetNames<ERace>()
           where !Tables.configBuffRace.Has(name)
           select Tables.configBuffRace.Lacks("id", name, "has no row, so this race gives nothing"),
        .. from name in Enum.GetNames<EClass>()
           where !Tables.configBuffClass.Has(name)
           select Tables.configBuffClass.Lacks("id", name, "has no row, so this class gives nothing"),
    ];

    public static IEnumerable<ContentFault> ValuesBelongToARaceOrClass() =>
    [
        .. from row in Tables.configBuffRace.Records
           where !IsMember<ERace>(row.id)
           select Tables.configBuffRace.FaultIn(row, row.id, "is no race"),
        .. from row in Tables.configBuffClass.Records
           where !IsMember<EClass>(row.id)
           select Tables.configBuffClass.FaultIn(row, row.id, "is no class"),
    ];

    public static IEnumerable<ContentFault> EveryNumberOfUnitsHasItsBuff() =>
        [.. Unpaired(Tables.configBuffRaceNew), .. Unpaired(Tables.configBuffClassNew)];

    /// <summary>Knights, gods and a few others have no values here: what they give is a buff, or a rule of its own.</summary>
    public static IEnumerable<ContentFault> EveryStepHasItsValue() =>
    [
        .. Tables.configBuffRaceNew.Records
            .SelectMany(row => Valueless(Tables.configBuffRaceNew, row, Tables.configBuffRace.GetConfigById($"{row.id}"))),
        .. Tables.configBuffClassNew.Records
            .SelectMany(row => Valueless(Tables.configBuffClassNew, row, Tables.configBuffClass.GetConfigById($"{row.id}"))),
    ];

    /// <summary>To others these names are only names.</summary>
    public static IEnumerable<ContentFault> WhatKnightsAndGodsGetIsABuff() =>
    [
        .. Tables.configBuffRaceNew.Records.Where(row => row.id == ERace.God).SelectMany(row => Unknown(Tables.configBuffRaceNew, row)),
        .. Tables.configBuffClassNew.Records.Where(row => row.id == EClass.Knight)
            .SelectMany(row => Unknown(Tables.configBuffClassNew, row)),
    ];

    /// <summary>Two pieces of one kind count once, so that many different ones must be for sale.</summary>
    public static IEnumerable<ContentFault> EveryNumberOfUnitsCanBeReached() =>
    [
        .. Unreachable(Tables.configBuffRaceNew, (unit, race) => unit.pieces.IsSet(race)),
        .. Unreachable(Tables.configBuffClassNew, (unit, type) => unit.grades.IsSet(type)),
    ];

    /// <summary>One value that is no number would cost all further races and classes of a fight as well.</summary>
    public static IEnumerable<ContentFault> EveryValueIsANumber() =>
    [
        .. Tables.configBuffRace.Records.SelectMany(row => NoNumbers(Tables.configBuffRace, row)),
        .. Tables.configBuffClass.Records.SelectMany(row => NoNumbers(Tables.configBuffClass, row)),
    ];

    /// <summary>The texts of races and classes are written by hand, so whoever changes a value has to change its text as well.</summary>
    public static IEnumerable<ContentFault> PlayersReadTheRealValues() =>
    [
        .. from row in Tables.configBuffRace.Records
           from value in Untold($"RACE_{row.id}", Cells(row))
           select Tables.configBuffRace.FaultIn(row, value, Outdated),
        .. from row in Tables.configBuffClass.Records
           from value in Untold($"CLASS_{row.id}", Cells(row))
           select Tables.configBuffClass.FaultIn(row, value, Outdated),
        .. Tables.configBuffRaceNew.Records.SelectMany(row => Untold($"RACE_{row.id}", row.buffs)),
        .. Tables.configBuffClassNew.Records.SelectMany(row => Untold($"CLASS_{row.id}", row.buffs)),
    ];

    // The values of knights and gods stand in the records of their buffs; the buffs of all others are names only.
    private static IEnumerable<ContentFault> Untold(string kind, IEnumerable<string> buffs) =>
        from id in buffs
        where Records.Current.BuffFiles.ContainsKey(id)
        from value in Untold(kind, Records.Current.BuffFiles[id].Attributes.Values.Where(IsNumber).ToArray())
        select Records.Current.Fault(id, "value", value, Outdated);

    private static IEnumerable<string> Untold(string kind, string[] cells)
    {
        string text = TermRules.English.Translate($"BuffDescription/UI_BUFF_{kind.ToUpperInvariant()}");
        HashSet<string> told =
        [
            "0",
            .. Number().Matches(text).Select(number => number.Value),
            .. inWords.Keys.Where(number => text.Contains(inWords[number])),
        ];

        return cells.SelectMany(cell => cell.Split('/')).Where(value => !told.Contains(value.TrimStart('-')));
    }

    private static string[] Cells(ConfigBuffRecord row) =>
        [row.other, row.value2Unit, row.value3Unit, row.value4Unit, row.value6Unit, row.value9Unit];

    private static IEnumerable<ContentFault> Unreachable<T>(
        VNConfigDataTable<T, ConfigBuffNewRecord<T>> table, Func<UnitInfoDataRecord, T, bool> belongs)
        where T : struct, Enum =>
        from row in table.Records
        let units = Tables.configUnitData.Records.Count(
            unit => unit.isLock != 1 && unit.rarity != nameof(ItemRarity.Ultimate) && belongs(unit, row.id))
        let places = Tables.configGamePhases.GetConfigById(0)?.maxLevelKing ?? 0
        from amount in row.amounts
        where amount > Math.Min(units, places)
        select table.FaultIn(row, amount,
            $"can never be reached: there are {units} different pieces and {places} places on the board", "amounts");

    private static IEnumerable<ContentFault> NoNumbers(VNConfigDataTable<string, ConfigBuffRecord> table, ConfigBuffRecord row) =>
        from cell in Cells(row)
        where !cell.Split('/').All(IsNumber)
        select table.FaultIn(row, cell, $"is no number, so {row.id} and every race and class after it give nothing", "value");

    private static IEnumerable<ContentFault> Valueless<T>(
        VNConfigDataTable<T, ConfigBuffNewRecord<T>> table, ConfigBuffNewRecord<T> row, ConfigBuffRecord? values)
        where T : struct, Enum
    {
        int[] given = [.. Enumerable.Range(1, 9).Where(amount => values?.ValueAt(amount) is not (null or "0"))];

        if (given.Length > 0 && !given.SequenceEqual(row.amounts))
            yield return table.FaultIn(
                row, string.Join("|", row.amounts), $"are not the {string.Join("|", given)} that have values", "amounts");
    }

    private static IEnumerable<ContentFault> Unknown<T>(VNConfigDataTable<T, ConfigBuffNewRecord<T>> table, ConfigBuffNewRecord<T> row)
        where T : struct, Enum =>
        from id in row.buffs
        where !Records.Current.BuffFiles.ContainsKey(id)
        select table.FaultIn(row, id, $"is no buff, so {row.id} gives nothing", "buffs");

    private static IEnumerable<ContentFault> Unpaired<T>(VNConfigDataTable<T, ConfigBuffNewRecord<T>> table) where T : struct, Enum =>
        from row in table.Records
        where row.amounts.Count == 0 || row.buffs.Count != row.amounts.Count || !row.amounts.SequenceEqual(row.amounts.Order())
        select table.FaultIn(row, string.Join("|", row.amounts), $"does not rise with the {row.buffs.Count} buffs of the row", "amounts");

    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();
}
