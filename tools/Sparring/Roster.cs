using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Sparring;

/// <summary>
/// The pieces of the shop by what they are. Prices change with the balance: whoever needs a piece for one coin asks here, and names nobody.
/// </summary>
public static class Roster
{
    extension(GameTables tables)
    {
        public IEnumerable<UnitInfoDataRecord> Pieces => tables.configUnitData.Records.Where(unit => unit.isLock == 0);

        /// <summary>Druids are left out, for of them even two copies may merge.</summary>
        public int[] PiecesFor(int gold) =>
            [.. tables.Pieces.Where(unit => unit.cost == gold && !unit.grades.IsSet(EClass.Druid)).Select(unit => unit.id)];

        /// <summary>The cheapest first.</summary>
        public int[] PiecesOf(EClass job) =>
            [.. tables.Pieces.Where(unit => unit.grades.IsSet(job)).OrderBy(unit => unit.cost).Select(unit => unit.id)];

        public bool Shoots(int unit) => tables.configCharacterAttribute.GetConfigById(unit) is { IsShooter: true };

        public int PriceOf(int unit) => tables.configUnitData.GetConfigById(unit)!.cost;
    }
}
