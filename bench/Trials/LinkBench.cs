using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// Whole matches of real clients against the real battle server, over networks from calm to stormy. In every preparation and before
/// every fight each table has to equal its seat, and as long as everything arrives, without the link having mended anything.
/// </summary>
internal static class LinkBench
{
    public static void Run()
    {
        int matches = Measure.Size(100);
        List<string> faults = [];

        foreach (var weather in Weather.All)
        {
            var results = Measure.ForSeeds(matches, seed =>
            {
                var trial = new LinkTrial((ulong)seed, weather).Run();
                return (Seed: seed, trial.Comparisons, trial.Mishaps, trial.Mended, trial.Faults);
            });

            Measure.Report($"{weather.Name}: tables compared", results.Sum(result => result.Comparisons), "tables");
            Measure.Report($"{weather.Name}: cuts and kills", results.Sum(result => result.Mishaps), "mishaps");

            foreach (var kind in results.SelectMany(result => result.Mended).CountBy(KindOf).OrderByDescending(kind => kind.Value))
                Measure.Report($"{weather.Name}: mended by the link, {kind.Key}", kind.Value, "times");

            faults.AddRange(results.SelectMany(result => result.Faults.Select(fault => $"{weather.Name}, seed {result.Seed}: {fault}")));
        }

        Measure.ReportFaults(faults);
    }

    private static string KindOf(string difference) => difference[..difference.IndexOfAny([':', ' '])];
}
