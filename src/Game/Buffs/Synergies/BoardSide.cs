using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>The units of one side of a board, and those they fight.</summary>
internal sealed record BoardSide(List<AIController> Own, List<AIController> Opponents)
{
    public SynergyGroup OfClass(EClass grade) => new(Own.FindAll(unit => unit.Character.Classes.IsSet(grade)));

    public SynergyGroup OfRace(ERace race) => new(Own.FindAll(unit => unit.Character.Races.IsSet(race)));
}

/// <summary>
/// The units of a side that share a race or class. Copies of a piece count once towards a synergy, and all of them
/// receive it.
/// </summary>
internal sealed class SynergyGroup(List<AIController> all)
{
    public List<AIController> All { get; } = all;

    /// <summary>The first unit of each different piece, in the order of the board.</summary>
    public List<AIController> Different { get; } = [.. all.DistinctBy(unit => unit.Character.id)];

    public int Count => Different.Count;

    /// <summary>The highest of these steps that the group reaches; 0 below the lowest.</summary>
    public int Reached(IReadOnlyList<int> steps) => SynergySteps.Reached(steps, Count);
}
