using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>The monkey spends twenty simulated hours in the menu, half an hour with each account.</summary>
internal static class MenuBench
{
    private const int MinutesOfVisit = 30;

    public static void Run()
    {
        int hours = Measure.Size(20);
        var visits = Measure.ForSeeds(hours * 60 / MinutesOfVisit, seed => MenuMonkey.Play((ulong)seed, MinutesOfVisit));

        Measure.Report("in the menu", hours, "hours");
        Measure.ReportFaults([.. visits.SelectMany(faults => faults)]);
    }
}
