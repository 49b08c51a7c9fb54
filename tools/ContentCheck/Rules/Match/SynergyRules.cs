/*
 * Checks what races and classes give, in two pairs of tables. configBuffRace and configBuffClass
 * hold values by number of units, with the name as a text id; configBuffRaceNew and
 * configBuffClassNew hold the steps in amounts and a buff for each, with the enum member as id.
 * The rules compare these pairs with each other, with the units for sale and with the texts in
 * Terms/English. Races and classes mostly share one private check, called once for each.
 */
using System.Text.RegularExpressions;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.ContentCheck.Spelling;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What races and classes give to their units.</summary>
public static partial class SynergyRules
{
    private const string Outdated = "is not what the player reads: change its text in Terms/English, too";

    /// <summary>
    /// Lets a text use words for a number: 200 counts as told when the text contains "double". A
    /// new wording in the texts needs its entry here, or the value is reported as outdated.
    /// </summary>
    private static readonly Dictionary<string, string> inWords =
        new() { ["100"] = "full", ["200"] = "double", ["250"] = "two and a half times" };

    /// <summary>
    /// Starts from the enums and finds members without a row; ValuesBelongToARaceOrClass starts
    /// from the rows and finds ids without a member. A misspelt id is therefore reported by both.
    /// </summary>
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

    /// <summary>
    /// Amounts and buffs belong together by their place in the row, so both lists must be equally
    /// long.
    /// </summary>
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

    /// <summary>A fight takes what is missing for nothing.</summary>
    public static IEnumerable<ContentFault> WarlocksGiveThreeNumbers() =>
        from row in Tables.configBuffClass.Records
        where row.id == nameof(EClass.Warlock)
        from cell in Cells(row)
        where cell != ConfigBuffRecord.Nothing && (cell.Split('/') is not { Length: 3 } parts || !parts.All(IsNumber))
        select Tables.configBuffClass.FaultIn(row, cell, "is not what they give of physical, magic and pure damage", "value");

    /// <summary>"(2/4)", or "(2)" and later "(4)". Who gives from the first piece on need not say so.</summary>
    public static IEnumerable<ContentFault> PlayersReadTheRealSteps() =>
    [
        .. from row in Tables.configBuffRaceNew.Records
           where !IsTold($"RACE_{row.id}", SynergySteps.Of(row.id))
           select Tables.configBuffRaceNew.FaultIn(row, string.Join('|', row.amounts), Outdated, "amounts"),
        .. from row in Tables.configBuffClassNew.Records
           where !IsTold($"CLASS_{row.id}", SynergySteps.Of(row.id))
           select Tables.configBuffClassNew.FaultIn(row, string.Join('|', row.amounts), Outdated, "amounts"),
    ];

    /// <summary>The texts of races and classes are written by hand, so whoever changes a value has to change its text as well.</summary>
    public static IEnumerable<ContentFault> PlayersReadTheRealValues() =>
    [
        .. from row in Tables.configBuffRace.Records
           from value in UntoldNumbers($"RACE_{row.id}", Cells(row))
           select Tables.configBuffRace.FaultIn(row, value, Outdated),
        .. from row in Tables.configBuffClass.Records
           from value in UntoldNumbers($"CLASS_{row.id}", Cells(row))
           select Tables.configBuffClass.FaultIn(row, value, Outdated),
        .. Tables.configBuffRaceNew.Records.SelectMany(row => Untold($"RACE_{row.id}", row.buffs)),
        .. Tables.configBuffClassNew.Records.SelectMany(row => Untold($"CLASS_{row.id}", row.buffs)),
    ];

    // The values of knights and gods stand in the records of their buffs; the buffs of all others are names only.
    private static IEnumerable<ContentFault> Untold(string kind, IEnumerable<string> buffs) =>
        from id in buffs
        where Records.Current.BuffFiles.ContainsKey(id)
        from value in UntoldNumbers(kind, Records.Current.BuffFiles[id].Attributes.Values.Where(IsNumber))
        select Records.Current.Fault(id, "value", value, Outdated);

    /// <summary>
    /// The steps must stand in the text in the same order as in the table. Only a single step of 1
    /// may go unmentioned; steps 1 and 3 must be written out.
    /// </summary>
    private static bool IsTold(string kind, IReadOnlyList<int> steps)
    {
        // Brackets are joined in reading order: "(2/4)" and a later "(6)" give 2, 4, 6.
        int[] told = [.. Steps().Matches(TextOf(kind)).SelectMany(group => group.Groups[1].Value.Split('/')).Select(int.Parse)];
        return told.SequenceEqual(steps) || (told.Length == 0 && steps is [1]);
    }

    /// <summary>
    /// For "RACE_God" this asks for "BuffDescription/UI_BUFF_RACE_GOD"; the names of the enum are
    /// not in capitals, but the terms are.
    /// </summary>
    private static string TextOf(string kind) => TermRules.English.Translate($"BuffDescription/UI_BUFF_{kind.ToUpperInvariant()}");

    /// <summary>
    /// Gives back the values that the text of this race or class does not mention, with their sign.
    /// PlayersReadTheRealValues uses it both for cells of the tables and for attributes of buffs.
    /// </summary>
    private static IEnumerable<string> UntoldNumbers(string kind, IEnumerable<string> cells)
    {
        string text = TextOf(kind);
        // 0 counts as told from the start, so a text need not mention a step that adds nothing.
        HashSet<string> told =
        [
            "0",
            .. Number().Matches(text).Select(number => number.Value),
            .. inWords.Keys.Where(number => text.Contains(inWords[number])),
        ];

        // A cell such as "10/20/30" is tested number by number. The minus is dropped because a
        // text may say "20 less" for -20. Numbers are compared as text, so 5 is not told by "15",
        // nor 1.50 by "1.5".
        return cells.SelectMany(cell => cell.Split('/')).Where(value => !told.Contains(value.TrimStart('-')));
    }

    private static IEnumerable<string> Cells(ConfigBuffRecord row) => row.Values.Select(column => column.Value);

    /// <summary>
    /// The limit is the smaller of two numbers: the unlocked pieces of this kind that are not
    /// Ultimate, and the highest king level, which stands for the places on the board. With 6
    /// pieces and 8 places an amount of 6 passes and 8 is reported. Without row 0 of
    /// configGamePhases there are 0 places, so any positive amount is reported.
    /// </summary>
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

    /// <summary>
    /// Compares the steps of a row with the numbers of units for which the other table has a value
    /// other than "0". With values at 2 and 6 but "0" at 4, amounts of 2|4|6 are reported against
    /// 2|6.
    /// </summary>
    private static IEnumerable<ContentFault> Valueless<T>(
        VNConfigDataTable<T, ConfigBuffNewRecord<T>> table, ConfigBuffNewRecord<T> row, ConfigBuffRecord? values)
        where T : struct, Enum
    {
        // A missing row and a row of zeros both end as an empty list, which the next test lets
        // pass: such a race or class gives its bonus in another way.
        int[] given = [.. (values?.Values ?? []).Where(column => column.Value != "0").Select(column => column.Units)];

        if (given.Length > 0 && !given.SequenceEqual(row.amounts))
            yield return table.FaultIn(
                row, string.Join("|", row.amounts), $"are not the {string.Join("|", given)} that have values", "amounts");
    }

    /// <summary>
    /// Meant for gods and knights, to which its caller narrows the rows. For the others a buff is
    /// only a name, and its missing record would be reported for no reason.
    /// </summary>
    private static IEnumerable<ContentFault> Unknown<T>(VNConfigDataTable<T, ConfigBuffNewRecord<T>> table, ConfigBuffNewRecord<T> row)
        where T : struct, Enum =>
        from id in row.buffs
        where !Records.Current.BuffFiles.ContainsKey(id)
        select table.FaultIn(row, id, $"is no buff, so {row.id} gives nothing", "buffs");

    /// <summary>
    /// A row without amounts is a fault even if it has no buffs either. Amounts 2|4|6 with two
    /// buffs are reported, and so are 4|2 with two, because they do not rise.
    /// </summary>
    private static IEnumerable<ContentFault> Unpaired<T>(VNConfigDataTable<T, ConfigBuffNewRecord<T>> table) where T : struct, Enum =>
        from row in table.Records
        where row.amounts.Count == 0 || row.buffs.Count != row.amounts.Count || !row.amounts.SequenceEqual(row.amounts.Order())
        select table.FaultIn(row, string.Join("|", row.amounts), $"does not rise with the {row.buffs.Count} buffs of the row", "amounts");

    /// <summary>
    /// Takes "1.5" as one number and leaves a minus out, which is why UntoldNumbers trims it from
    /// the values.
    /// </summary>
    [GeneratedRegex(@"\d+(\.\d+)?")]
    private static partial Regex Number();

    /// <summary>
    /// Only digits and slashes may stand between the brackets, so "(2/4)" is read as steps while
    /// "(20%)" is not. The group leaves the brackets out for the parsing in IsTold.
    /// </summary>
    [GeneratedRegex(@"\((\d+(?:/\d+)*)\)")]
    private static partial Regex Steps();
}
