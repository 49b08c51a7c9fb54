using System.Diagnostics;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// Ten million forged frames and web requests against all three programs. Each <see cref="Siege"/> takes its share and the next seed, so
/// one that has failed can be run alone.
/// </summary>
internal static class HostileBench
{
    /// <summary>A frame takes milliseconds; the first one of an evening also waits for its programs to start.</summary>
    private static readonly TimeSpan longestFrame = TimeSpan.FromMinutes(2);

    public static void Run()
    {
        int count = Measure.Size(10_000_000);
        var watch = Stopwatch.StartNew();

        var sieges = Measure.ForSeeds((count + Siege.MostForgeries - 1) / Siege.MostForgeries, seed => RunWatched(seed, ShareOf(seed)));

        foreach (var front in sieges.SelectMany(siege => siege.Fronts).GroupBy(front => front.Name))
        {
            Measure.Report($"{front.Key}, sent", front.Sum(one => one.Sent), "forgeries");
            Measure.Report($"{front.Key}, reached a handler", 100.0 * front.Sum(one => one.Reached) / front.Sum(one => one.Sent), "%");
        }

        Measure.Report("in all, reached a handler", sieges.SelectMany(siege => siege.Fronts).Sum(front => front.Reached), "forgeries");
        Measure.Report("greatest growth of a program", sieges.Max(siege => siege.Scales.Growth) / 1e6, "MB");
        Measure.Report("greatest steady growth of a class", sieges.Max(siege => siege.Scales.SteadyGrowth) / 1e3, "kB");
        Measure.Report("longest log", sieges.Max(siege => siege.LogLines), "lines");
        Measure.Report("time", watch.Elapsed.TotalSeconds, "s");

        Measure.ReportFaults(
        [
            .. from seed in Enumerable.Range(Measure.FirstSeed, sieges.Length)
               from fault in sieges[seed - Measure.FirstSeed].Faults
               select $"hostile {ShareOf(seed)} {seed}: {fault}",
        ]);

        int ShareOf(int seed) => Math.Min(count - (seed - Measure.FirstSeed) * Siege.MostForgeries, Siege.MostForgeries);
    }

    /// <summary>On a thread that can be left behind when it hangs.</summary>
    private static Siege RunWatched(int seed, int count)
    {
        var siege = new Siege((ulong)seed);
        var thread = new Thread(() => siege.Run(count)) { IsBackground = true };
        thread.Start();

        for (int seen = siege.Progress; !thread.Join(longestFrame); seen = siege.Progress)
        {
            if (siege.Progress == seen)
            {
                siege.Faults.Add($"frame {seen} hangs");
                break;
            }
        }

        return siege;
    }
}
