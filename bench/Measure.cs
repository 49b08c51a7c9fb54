using System.Collections.Concurrent;
using System.Diagnostics;

namespace Quellmark.Bench;

/// <summary>Times work and prints its figures in the one form that people and scripts read: "what: number unit".</summary>
public static class Measure
{
    /// <summary>What stands behind the benchmark's name on the command line.</summary>
    public static IReadOnlyList<int> Numbers { get; set; } = [];

    public static int Threads => Numbers is [_, var threads, ..] ? threads : Environment.ProcessorCount;

    /// <summary>For a benchmark that takes a seed in place of the threads: its first run has this one, each further one the next.</summary>
    public static int FirstSeed => Numbers is [_, var seed, ..] ? seed : 1;

    /// <summary>How much to do: all of it, unless the command line asks for another size.</summary>
    public static int Size(int full) => Numbers is [var size, ..] ? size : full;

    /// <summary>Hands out long runs one at a time. DOTNET_PROCESSOR_COUNT makes the cores fewer.</summary>
    public static void OnAllCores(int count, Action<int> run) => Parallel.ForEach(
        Partitioner.Create(0, count, rangeSize: 1), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount },
        range => run(range.Item1));

    /// <summary>The last line of a benchmark that also checks rules; with a fault the program fails.</summary>
    public static void ReportFaults(IReadOnlyCollection<string> faults)
    {
        foreach (string fault in faults.Take(20))
            Console.WriteLine(fault);

        Console.WriteLine($"faults: {faults.Count}");
        Environment.ExitCode = faults.Count == 0 ? 0 : 1;
    }

    public static void Report(string what, double number, string unit) => Console.WriteLine($"{what}: {number:#,0.##} {unit}");

    /// <summary>How often <paramref name="work"/> can be done in a second, after a warm-up of its own.</summary>
    public static double PerSecond(Action work, double seconds = 2)
    {
        Repeat(work, seconds / 4);
        return Repeat(work, seconds);
    }

    /// <summary>Bytes that this thread allocates in one call, once everything is warm.</summary>
    public static double AllocatedBytes(Action work, int calls = 1000)
    {
        for (int i = 0; i < 100; i++)
            work();

        long before = GC.GetAllocatedBytesForCurrentThread();

        for (int i = 0; i < calls; i++)
            work();

        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)calls;
    }

    private static double Repeat(Action work, double seconds)
    {
        long count = 0;
        var watch = Stopwatch.StartNew();

        while (watch.Elapsed.TotalSeconds < seconds)
        {
            for (int i = 0; i < 16; i++)
                work();

            count += 16;
        }

        return count / watch.Elapsed.TotalSeconds;
    }
}
