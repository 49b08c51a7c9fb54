using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>The monkey spends twenty simulated hours in the menu, half an hour with each account.</summary>
public static class MenuBench
{
    private const int MinutesOfVisit = 30;

    public static void Run()
    {
        int hours = Measure.Size(20);
        var faults = Enumerable.Range(1, hours * 60 / MinutesOfVisit).AsParallel().WithDegreeOfParallelism(Measure.Threads)
            .SelectMany(seed => MenuMonkey.Play((ulong)seed, MinutesOfVisit))
            .ToList();

        Measure.Report("in the menu", hours, "hours");
        Measure.ReportFaults(faults);
    }
}
