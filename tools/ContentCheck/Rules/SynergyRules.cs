/*
 * Compares the buff tables of races and classes with the enums ERace and EClass in both
 * directions, so that a member without a row and a row without a member are both found. A second
 * pair of tables is checked for its shape only, by Unpaired.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What races and classes give to their units.</summary>
public static class SynergyRules
{
    public static IEnumerable<ContentFault> EveryRaceAndClassHasItsValues() =>
    [
        .. from name in Enum.GetNames<ERace>()
           where !configBuffRace.Has(name)
           select configBuffRace.Lacks("id", name, "has no row, so this race gives nothing"),
        .. from name in Enum.GetNames<EClass>()
           where !configBuffClass.Has(name)
           select configBuffClass.Lacks("id", name, "has no row, so this class gives nothing"),
    ];

    /// <summary>
    /// Contains compares capitals too, so a row "elf" would not belong to a member Elf.
    /// </summary>
    public static IEnumerable<ContentFault> ValuesBelongToARaceOrClass() =>
    [
        .. from row in configBuffRace.Records
           where !Enum.GetNames<ERace>().Contains(row.id)
           select configBuffRace.FaultIn(row, row.id, "is no race"),
        .. from row in configBuffClass.Records
           where !Enum.GetNames<EClass>().Contains(row.id)
           select configBuffClass.FaultIn(row, row.id, "is no class"),
    ];

    public static IEnumerable<ContentFault> EveryNumberOfUnitsHasItsBuff() => [.. Unpaired(configBuffRaceNew), .. Unpaired(configBuffClassNew)];

    /// <summary>
    /// Amounts 2|4|6 with three buffs pass. 2|6|4 is out of order, 2|4 with three buffs is one
    /// short, and a row without amounts is reported even if it has no buffs either.
    /// </summary>
    private static IEnumerable<ContentFault> Unpaired<T>(VNConfigDataTable<T, ConfigBuffNewRecord<T>> table) where T : struct, Enum =>
        from row in table.Records
        where row.amounts.Count == 0 || row.buffs.Count != row.amounts.Count || !row.amounts.SequenceEqual(row.amounts.Order())
        select table.FaultIn(row, string.Join("|", row.amounts), $"does not rise with the {row.buffs.Count} buffs of the row", "amounts");
}
