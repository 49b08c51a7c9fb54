using System.Diagnostics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Bench;

/// <summary>Whole fights without a window, at the step of the battle server: how fast they are, and whether they are fair.</summary>
internal static class FightBench
{
    private const int ArmySize = 8;
    private const float ServerStep = 1 / 30f;

    private static readonly DataRecords records = new();
    public static readonly GameTables Tables = LoadTables();

    public static void Run()
    {
        const int fights = 400;
        Play(Enumerable.Range(0, fights), ServerStep); // warms up

        long allocated = GC.GetAllocatedBytesForCurrentThread();
        List<(BattleResult Result, float Seconds)> outcomes = [];
        var alone = Time(fights, () => outcomes = Play(Enumerable.Range(0, fights), ServerStep));
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;

        int cores = Environment.ProcessorCount;
        var together = Time(fights * cores,
            () => Parallel.For(0, cores, core => Play(Enumerable.Range(core * fights, fights), ServerStep)));

        Measure.Report("fights per second on one core", alone.PerSecond, "fights/s");
        Measure.Report($"fights per second on {cores} cores", together.PerSecond, "fights/s");
        Measure.Report("scaling", together.PerSecond / alone.PerSecond, $"of {cores}");

        // On a busy machine the clock tells how busy it is; the time that the processor needs stays the same.
        Measure.Report("processor time on one core", alone.Processor, "ms per fight");
        Measure.Report($"processor time on {cores} cores", together.Processor, "ms per fight");
        Measure.Report("allocated", allocated / outcomes.Sum(outcome => outcome.Seconds), "bytes per simulated second");

        // Every second swing of a close fight hangs on the dice, so the first figure means something beside the second.
        Measure.Report("other winner at double step rate", OtherWinners(Play(Enumerable.Range(0, fights), ServerStep / 2)), "% of fights");
        Measure.Report("other winner with other dice",
            OtherWinners(Play(Enumerable.Range(0, fights), ServerStep, otherDice: 1)), "% of fights");
        Measure.Report("draws", 100.0 * outcomes.Count(outcome => outcome.Result == BattleResult.DRAW) / fights, "% of fights");
        Measure.Report("median length", Measure.Median(outcomes.Select(outcome => (double)outcome.Seconds)), "s");

        Measure.ReportFaults([.. EqualArmies.Judge(Measure.Size(24_000))]);

        double OtherWinners(List<(BattleResult Result, float Seconds)> others) =>
            100.0 * outcomes.Zip(others).Count(pair => pair.First.Result != pair.Second.Result) / fights;
    }

    public static World NewWorld(ulong seed)
    {
        var world = new World(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
        ShareContent(world);
        return world;
    }

    /// <summary>Spares a world the reading of what all have in common.</summary>
    public static void ShareContent(World world)
    {
        world.Set(Tables);
        world.Set(records);
    }

    private static (double PerSecond, double Processor) Time(int fights, Action play)
    {
        var processor = Environment.CpuUsage.TotalTime;
        var watch = Stopwatch.StartNew();
        play();
        return (fights / watch.Elapsed.TotalSeconds, (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / fights);
    }

    /// <summary>One fight for each number: the number draws the armies, and with the other one the dice.</summary>
    private static List<(BattleResult Result, float Seconds)> Play(IEnumerable<int> numbers, float step, ulong otherDice = 0) =>
    [
        .. numbers.Select(number =>
        {
            var world = NewWorld((ulong)number + (otherDice << 32));
            using var _ = world.Enter();
            var draw = new GameRandom((ulong)number);
            var fight = new Fight(world, Army.Draw(draw, ArmySize), Army.Draw(draw, ArmySize));
            return (fight.Run(step), fight.Seconds);
        }),
    ];

    private static GameTables LoadTables()
    {
        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent }).Enter();
        return QMConfigManager.Tables;
    }
}
