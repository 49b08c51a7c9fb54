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

        // One demon hunter gives nothing to his side, so the table begins with two. Against a demon it is enough that he is there.
        return grade == EClass.Demonhunter ? [1, .. steps] : steps;
    }

    /// <summary>The highest of these steps that so many different pieces reach; 0 below the lowest.</summary>
    public static int Reached(IReadOnlyList<int> steps, int count)
    {
        int reached = 0;

        for (int i = 0; i < steps.Count && steps[i] <= count; i++)
            reached = steps[i];

        return reached;
    }

    /// <summary>A demon is strong alone and where no demon hunter watches; with two hunters of its own it need not care.</summary>
    public static bool IsDemonFree(int demons, int hunters, int enemyHunters = 0) =>
        hunters >= 2 || (demons == 1 && enemyHunters == 0);

    /// <summary>Gods share a table with nobody: they give nothing as soon as such a race gives something on their side.</summary>
    public static bool SilencesGods(ERace race) => race is not (ERace.None or ERace.God);
}
