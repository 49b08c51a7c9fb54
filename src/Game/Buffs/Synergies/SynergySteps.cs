using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// When a race or class gives something: at which numbers of different pieces, lowest first, and beside whom it does not.
/// The fight and the screen both go by these.
/// </summary>
public static class SynergySteps
{
    public static IReadOnlyList<int> Of(ERace race) => QMConfigManager.Tables.configBuffRaceNew.GetConfigById(race)?.amounts ?? [];

    public static IReadOnlyList<int> Of(EClass grade)
    {
        var steps = QMConfigManager.Tables.configBuffClassNew.GetConfigById(grade)?.amounts ?? [];

        // The table begins with two, because a single demon hunter gives his own side nothing. But he already takes the enemy's Demon his
        // bonus, so he counts as a step, too.
        return grade == EClass.Demonhunter ? [1, .. steps] : steps;
    }

    /// <summary>The highest of these steps that <paramref name="count"/> different pieces reach; 0 if they reach none.</summary>
    public static int Reached(IReadOnlyList<int> steps, int count)
    {
        int reached = 0;

        for (int i = 0; i < steps.Count; i++)
        {
            if (steps[i] <= count)
                reached = Math.Max(reached, steps[i]);
        }

        return reached;
    }

    /// <summary>
    /// Whether a side's Demons get their bonus. A single Demon does unless the enemy has a demon hunter; with two demon hunters beside them
    /// all Demons do.
    /// </summary>
    public static bool IsDemonFree(int demons, int hunters, int enemyHunters = 0) =>
        hunters >= 2 || (demons == 1 && enemyHunters == 0);

    /// <summary>Gods give their side nothing if any other race gives it something. This says whether a race is such another one.</summary>
    public static bool SilencesGods(ERace race) => race is not (ERace.None or ERace.God);
}
