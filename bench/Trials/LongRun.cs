using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Bench;

/// <summary>
/// Thousands of random fights, one after the other in the same worlds. They have to end in time, without an error,
/// and leave nothing behind.
/// </summary>
internal static class LongRun
{
    private const int Fights = 20_000;
    private const int Worlds = 80;

    public static void Run()
    {
        int draws = 0;
        var faults = new SortedDictionary<string, int>();

        Parallel.For(0, Worlds, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, number =>
        {
            var world = FightBench.NewWorld((ulong)number);
            using var _ = world.Enter();
            string where = "";
            world.Log.Written += (level, _, text) =>
            {
                if (level == LogLevel.Error)
                    Note(where, text);
            };

            for (int i = 0; i < Fights / Worlds; i++)
            {
                where = $"world {number}, fight {i}";
                int size = world.Random.Range(1, 12);
                var fight = new Fight(world, Army.DrawTeam(world.Random, size), Army.DrawTeam(world.Random, size));

                if (fight.Run() == BattleResult.DRAW)
                    Interlocked.Increment(ref draws);

                fight.End();

                foreach (string left in FightBench.LeftBehind(world))
                    Note(where, left);
            }
        });

        Measure.Report("fights", Fights, "fights");
        Measure.Report("draws", draws, "fights");
        Measure.Report("kinds of faults", faults.Count, "kinds");

        foreach (var (fault, count) in faults.OrderByDescending(fault => fault.Value).Take(40))
            Console.WriteLine($"{count} x {fault}");

        void Note(string where, string fault)
        {
            lock (faults)
            {
                if (!faults.TryAdd(fault, 1))
                    faults[fault]++;
                else if (faults.Count < 10)
                    Console.WriteLine($"{where}: {fault}");
            }
        }
    }
}
