using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>The steps of one synergy, and how far the pieces that were tested last have come.</summary>
public abstract class GenusActivationCondition<TGenus>(ConfigBuffNewRecord<TGenus> row) where TGenus : struct, Enum
{
    public TGenus _Genus => row.id;

    /// <summary>The index of the highest step reached, or -1.</summary>
    public int Current { get; private set; } = -1;

    /// <summary>How many more different units the next step needs: 0 after the last step, -1 if these pieces spoil the synergy.</summary>
    public int MissingToTheNextLevel { get; private set; } = -1;

    public int AmontCurrentActive => Current < 0 ? -1 : row.amounts[Current];

    public string BuffActive => row.buffs.ElementAtOrDefault(Current) ?? "";

    /// <summary>Whether these pieces get nothing from the synergy, however many they are.</summary>
    public virtual bool BeDisable(_Filter<TGenus> filter) => false;

    public bool IsActive(_Filter<TGenus> filter)
    {
        (Current, MissingToTheNextLevel) = (-1, -1);

        if (BeDisable(filter) || row.amounts.Count == 0)
            return false;

        int count = filter[_Genus];
        Current = row.amounts.Count(amount => amount <= count) - 1;
        MissingToTheNextLevel = Current + 1 < row.amounts.Count ? row.amounts[Current + 1] - count : 0;
        return Current >= 0;
    }
}

/// <summary>Only a single Demon gets something from his race: a second, different one spoils it.</summary>
public sealed class RaceActivate(ConfigBuffNewRecord<ERace> row) : GenusActivationCondition<ERace>(row)
{
    public override bool BeDisable(_Filter<ERace> filter) => _Genus == ERace.Demon && filter[ERace.Demon] > 1;
}

public sealed class ClassActivate(ConfigBuffNewRecord<EClass> row) : GenusActivationCondition<EClass>(row);
