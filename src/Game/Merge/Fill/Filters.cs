using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>Looks at pieces as synergies do: every unit counts once, by its first piece.</summary>
/// <typeparam name="TGenus">Race or class.</typeparam>
public abstract class _Filter<TGenus>(IEnumerable<AIController> pieces) where TGenus : struct, Enum
{
    private readonly List<AIController> units = [.. pieces.DistinctBy(piece => piece.Home.Id)];

    /// <summary>
    /// How many different units are of a race or class; -1 if there are none. So whoever fills a board begins a new synergy only when the
    /// bench has one piece more for it than its first step needs.
    /// </summary>
    public int this[TGenus genus] => Of(genus).Count is > 0 and int count ? count : -1;

    public List<AIController> Of(TGenus genus) => units.FindAll(unit => GenusOf(unit.Home).IsSet(genus));

    protected abstract TGenus GenusOf(IChessInfo unit);
}

public sealed class RaceFilter(IEnumerable<AIController> pieces) : _Filter<ERace>(pieces)
{
    protected override ERace GenusOf(IChessInfo unit) => unit.Races;
}

public sealed class ClassFillter(IEnumerable<AIController> pieces) : _Filter<EClass>(pieces)
{
    protected override EClass GenusOf(IChessInfo unit) => unit.Classes;
}
