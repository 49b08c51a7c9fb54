/*
 * Finds out how often each unlocked piece beats the others of its cost and prints it, the best
 * first. Run groups the pieces by cost; Report lists all fights of a group, plays them in parallel
 * through Play and counts the winners. Each call of Play makes a world of its own from the seed,
 * so the fights share no dice.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>
/// For designers: every piece against every other of its cost, at equal stars and from both sides. Two of a kind fight
/// beside three companions whom the other side has as well, so that shooters and helpers show what they are worth.
/// </summary>
internal static class BalanceBench
{
    private const int Rounds = 4;

    public static void Run()
    {
        foreach (var tier in FightBench.Tables.configUnitData.Records.Where(unit => unit.isLock == 0).GroupBy(unit => unit.cost).OrderBy(tier => tier.Key))
            Report(tier.Key, [.. tier]);
    }

    private static void Report(int cost, List<UnitInfoDataRecord> units)
    {
        // Each pair meets 3 * 4 = 12 times; a owns the board in even rounds and b in odd ones.
        var fights =
            (from a in units
             from b in units
             where a.id < b.id
             from star in Enumerable.Range(1, 3)
             from round in Enumerable.Range(0, Rounds)
             select round % 2 == 0 ? (Own: a, Other: b, star, round) : (Own: b, Other: a, star, round)).ToList();

        // The outcomes may come in any order, which does no harm, as they are only sorted or
        // counted below.
        var outcomes = fights.AsParallel().Select(fight =>
        {
            var (result, seconds) = Play(units, fight.Own.id, fight.Other.id, fight.star, (ulong)fight.round);
            var winner = result switch { BattleResult.WIN => fight.Own, BattleResult.LOSE => fight.Other, _ => null };
            return (fight.Own, fight.Other, Winner: winner, Seconds: seconds);
        }).ToList();

        Console.WriteLine();
        Measure.Report($"cost {cost}, median fight", outcomes.Select(outcome => outcome.Seconds).Order().ElementAt(outcomes.Count / 2), "s");
        Measure.Report($"cost {cost}, draws", 100.0 * outcomes.Count(outcome => outcome.Winner is null) / outcomes.Count, "%");

        // A draw has no winner but stays in the divisor: 6 wins, 3 draws and 3 losses make 50 %.
        var shares = from unit in units
                     let own = outcomes.Where(outcome => outcome.Own == unit || outcome.Other == unit).ToList()
                     select (unit.name, Won: 100.0 * own.Count(outcome => outcome.Winner == unit) / own.Count);

        foreach (var (name, won) in shares.OrderByDescending(share => share.Won))
            Measure.Report($"  {name}", Math.Round(won), "% won");
    }

    private static (BattleResult Result, float Seconds) Play(List<UnitInfoDataRecord> tier, int own, int other, int star, ulong seed)
    {
        var world = FightBench.NewWorld(seed);
        using var _ = world.Enter();
        // ToList fixes the draw. Left lazy, the query would run again for the second army and give
        // it other companions.
        var companions = Enumerable.Range(0, 3).Select(_ => (world.Random.Pick(tier).id, star)).ToList();
        var fight = new Fight(world, ArmyOf(own), ArmyOf(other));
        return (fight.Run(), fight.Seconds);

        List<PiecesInfo> ArmyOf(int id) => Army.Place([(id, star), (id, star), .. companions], world.Random);
    }
}
