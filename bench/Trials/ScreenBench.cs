using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>Whole matches through the battle screen, in both layouts by turns.</summary>
internal static class ScreenBench
{
    /// <summary>Whether anything breaks under a monkey's hand, in every second match over a slow line.</summary>
    public static void RunMonkey()
    {
        var trials = Measure.ForSeeds(Measure.Size(200), Play);

        Measure.Report("matches", trials.Length, "matches");
        Measure.Report("rounds", trials.Sum(trial => trial.Rounds), "rounds");
        Measure.Report("screens compared with their seats", trials.Sum(trial => trial.Comparisons), "screens");
        Measure.Report("mended by the link", trials.Sum(trial => trial.Mended.Count), "times");
        trials.SelectMany(trial => trial.Mended).Take(20).ToList().ForEach(Console.WriteLine);
        Measure.ReportFaults([.. trials.SelectMany(
            (trial, index) => trial.Faults.Take(2).Select(fault => $"monkey, seed {Measure.FirstSeed + index}: {fault}"))]);
    }

    private static ScreenTrial Play(int seed) => new ScreenTrial((ulong)seed, player => new Mischief(player, (ulong)seed))
    {
        HasTray = seed % 2 == 0,
        Weather = seed % 4 < 2 ? Weather.None : Weather.Far,
    }.Run();
}
