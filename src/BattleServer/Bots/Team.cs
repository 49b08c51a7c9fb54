using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>A piece or a card, as far as its face tells of it.</summary>
public readonly record struct Fighter(int Id, int Star, int Price, ERace Races, EClass Classes, bool IsShooter)
{
    /// <summary>A rule of thumb: a star doubles a piece, and five coins buy twice as much as one, which buys 1.</summary>
    public float Strength => (Price + 3) * (1 << (Star - 1)) / 4f;

    /// <summary>How many cards went into it.</summary>
    public int Cards => Star switch { 1 => 1, 2 => 3, _ => 9 };

    public static Fighter Of(AIController piece) => Of(piece.Home.info);

    public static Fighter Of(UnitInfoData unit) => new(
        unit.id, unit.star, unit.cost, unit.Pieces, unit.Grade,
        QMConfigManager.Tables.configCharacterAttribute.GetConfigById(unit.id) is { IsShooter: true });
}

/// <summary>What an experienced player thinks of a board at a glance: strong pieces, synergies, and somebody to stand in front.</summary>
/// <param name="loyalty">What he expects of synergies; 1 is what they are worth.</param>
public sealed class Team(IEnumerable<Fighter> members, float loyalty = 1)
{
    // What a missing fighter costs.
    private const float OpenFrontShare = 0.08f;

    private readonly Fighter[] members = [.. members];

    public float Worth => WorthOf(members);

    /// <summary>Of all its synergies together.</summary>
    public int Steps => CountSteps(members);

    /// <summary>By how much the team would grow with one more member.</summary>
    public float GainBy(Fighter newcomer) => WorthOf([.. members, newcomer]) - Worth;

    /// <summary>The index of who should make way for a newcomer, and what the team would gain; that may be less than nothing.</summary>
    public (int Leaving, float Gain) BestSwap(Fighter newcomer)
    {
        (int Leaving, float Gain) best = (-1, float.NegativeInfinity);
        Span<Fighter> trial = stackalloc Fighter[members.Length];
        float worth = Worth;

        for (int i = 0; i < members.Length; i++)
        {
            members.CopyTo(trial);
            trial[i] = newcomer;

            if (WorthOf(trial) - worth is var gain && gain > best.Gain)
                best = (i, gain);
        }

        return best;
    }

    /// <summary>What a step of a synergy adds to a team of this size, as far as fights tell: the fewer there are, the more.</summary>
    public static float ShareOfStep(int members) => 0.04f - 0.002f * members;

    private float WorthOf(ReadOnlySpan<Fighter> team)
    {
        float strength = 0;
        int fighters = 0;

        foreach (var member in team)
        {
            strength += member.Strength;
            fighters += member.IsShooter ? 0 : 1;
        }

        int missingInFront = Math.Max(0, (team.Length + 1) / 3 - fighters);
        return strength * (1 + loyalty * ShareOfStep(team.Length) * CountSteps(team) - OpenFrontShare * missingInFront);
    }

    private static int CountSteps(ReadOnlySpan<Fighter> team)
    {
        Span<Fighter> kinds = stackalloc Fighter[team.Length];
        int kindCount = 0, steps = 0;

        // Copies count once.
        foreach (var member in team)
        {
            if (!Has(kinds[..kindCount], member.Id))
                kinds[kindCount++] = member;
        }

        kinds = kinds[..kindCount];

        foreach (var race in QMConfigManager.Tables.configBuffRaceNew.Records)
            steps += CountReached(race.amounts, Count(kinds, race.id, EClass.None));

        foreach (var job in QMConfigManager.Tables.configBuffClassNew.Records)
            steps += CountReached(job.amounts, Count(kinds, ERace.None, job.id));

        return steps;
    }

    private static int CountReached(IReadOnlyList<int> amounts, int pieces)
    {
        int reached = 0;

        while (reached < amounts.Count && amounts[reached] <= pieces)
            reached++;

        return reached;
    }

    private static bool Has(ReadOnlySpan<Fighter> team, int id)
    {
        foreach (var member in team)
        {
            if (member.Id == id)
                return true;
        }

        return false;
    }

    private static int Count(ReadOnlySpan<Fighter> team, ERace race, EClass job)
    {
        int count = 0;

        foreach (var member in team)
            count += (member.Races & race) != 0 || (member.Classes & job) != 0 ? 1 : 0;

        return count;
    }
}
