using System.Collections.Concurrent;
using System.Diagnostics;

namespace Quellmark.Bench;

/// <summary>Times work and prints its figures in the one form that people and scripts read: "what: number unit".</summary>
internal static class Measure
{
    /// <summary>What stands behind the benchmark's name on the command line.</summary>
    public static IReadOnlyList<int> Numbers { get; set; } = [];

    /// <summary>Of the first run; each further one has the next.</summary>
    public static int FirstSeed => Numbers is [_, var seed, ..] ? seed : 1;

    /// <summary>How much to do: all of it, unless the command line asks for another size.</summary>
    public static int Size(int full) => Numbers is [var size, ..] ? size : full;

    /// <summary>One run for each seed, on all cores; the results come in the order of the seeds.</summary>
    public static T[] ForSeeds<T>(int count, Func<int, T> run)
    {
        var results = new T[count];
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };

        // One at a time: a run is long, and no core should be left with a queue of them while the others rest.
        Parallel.ForEach(Partitioner.Create(0, count, rangeSize: 1), cores, next => results[next.Item1] = run(FirstSeed + next.Item1));
        return results;
    }

    /// <summary>The middle one; 0 of none.</summary>
    public static double Median(IEnumerable<double> values) => values.Order().ToList() is [_, ..] all ? all[all.Count / 2] : 0;

    /// <summary>The last line of a benchmark that also checks rules; with a fault the program fails.</summary>
    public static void ReportFaults(IReadOnlyCollection<string> faults)
    {
        foreach (string fault in faults.Take(20))
            Console.WriteLine(fault);

        Console.WriteLine($"faults: {faults.Count}");
        Environment.ExitCode = faults.Count == 0 ? 0 : 1;
    }

    public static void Report(string what, double number, string unit) => Console.WriteLine($"{what}: {number:#,0.##} {unit}".TrimEnd());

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
