using System.Diagnostics;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>Three hundred <see cref="EveningTrial"/>s, each with the next seed. One that is run alone prints its whole log.</summary>
internal static class EveningBench
{
    public static void Run()
    {
        var watch = Stopwatch.StartNew();
        int count = Measure.Size(300);

        var evenings = Measure.ForSeeds(count, seed =>
        {
            var trial = new EveningTrial((ulong)seed).Run();

            if (count == 1)
                Console.WriteLine(string.Join('\n', trial.Log));

            return (Faults: trial.Faults.ConvertAll(fault => $"evening 1 {seed}: {fault}"), trial.Counts, Seconds: trial.Now);
        });

        foreach (var kind in evenings.SelectMany(evening => evening.Counts).GroupBy(one => one.Key).OrderBy(kind => kind.Key))
            Measure.Report(kind.Key, kind.Sum(one => one.Value), "");

        Measure.Report("simulated", evenings.Sum(evening => evening.Seconds) / 3600, "hours");
        Measure.Report("time", watch.Elapsed.TotalSeconds, "s");
        Measure.Report("processor time of an evening", Environment.CpuUsage.TotalTime.TotalSeconds / count, "s");

        // Of an evening that has gone wrong, the first fault is the one to hunt.
        Measure.ReportFaults([.. evenings.SelectMany(evening => evening.Faults.Take(count == 1 ? int.MaxValue : 1))]);
    }
}
