using System.Diagnostics;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>Three hundred <see cref="EveningTrial"/>s, each with the next seed. One that is run alone prints its whole log.</summary>
internal static class EveningBench
{
    public static void Run()
    {
        var watch = Stopwatch.StartNew();
        var evenings = new (List<string> Faults, OrderedDictionary<string, int> Counts, double Seconds)[Measure.Size(300)];

        Measure.OnAllCores(evenings.Length, i =>
        {
            int seed = Measure.FirstSeed + i;
            var trial = new EveningTrial((ulong)seed).Run();
            evenings[i] = (trial.Faults.ConvertAll(fault => $"evening 1 {seed}: {fault}"), trial.Counts, trial.Now);

            if (evenings.Length == 1)
                Console.WriteLine(string.Join('\n', trial.Log));
        });

        foreach (var kind in evenings.SelectMany(evening => evening.Counts).GroupBy(count => count.Key).OrderBy(kind => kind.Key))
            Measure.Report(kind.Key, kind.Sum(count => count.Value), "");

        Measure.Report("simulated", evenings.Sum(evening => evening.Seconds) / 3600, "hours");
        Measure.Report("time", watch.Elapsed.TotalSeconds, "s");
        Measure.Report("processor time of an evening", Environment.CpuUsage.TotalTime.TotalSeconds / evenings.Length, "s");

        // Of an evening that has gone wrong, the first fault is the one to hunt.
        Measure.ReportFaults([.. evenings.SelectMany(evening => evening.Faults.Take(evenings.Length == 1 ? int.MaxValue : 1))]);
    }
}
