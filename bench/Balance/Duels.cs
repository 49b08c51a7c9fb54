using Quellmark.Game.Core;

namespace Quellmark.Bench;

/// <summary>
/// Every piece alone against its own copy. Who mends himself faster than he hits would stand there until the clock stops the fight.
/// </summary>
internal static class Duels
{
    private const int LongestSeconds = 35;
    private const int DuelsOfStar = 20;

    public static IEnumerable<string> Judge(IEnumerable<UnitInfoDataRecord> roster)
    {
        var duels = from unit in roster
                    from star in Enumerable.Range(1, 3)
                    from seed in Enumerable.Range(Measure.FirstSeed, DuelsOfStar)
                    select (unit.name, Fight: new Meeting([unit.id], [unit.id], star, (ulong)seed));

        var all = duels.ToList();
        Meeting.PlayAll(all.Select(duel => duel.Fight));
        Measure.Report("median duel of a piece with its copy", Measure.Median(all.Select(duel => (double)duel.Fight.Seconds)), "s");

        return from duel in all
               group duel.Fight by duel.name into copies
               let longest = copies.MaxBy(fight => fight.Seconds)!
               where longest.Seconds > LongestSeconds
               select $"{copies.Key} needs up to {longest.Seconds:0} s against its own copy at star {longest.Star}";
    }
}
