using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>Whole matches through the battle screen, in both layouts by turns.</summary>
internal static class ScreenBench
{
    /// <summary>Whether anything breaks under a monkey's hand, in every second match over a slow line.</summary>
    public static void RunMonkey()
    {
        var trials = Play(Measure.Size(200),
            seed => new ScreenTrial(seed, player => new Mischief(player, seed))
            {
                HasTray = seed % 2 == 0,
                Weather = seed % 4 < 2 ? Weather.None : Weather.Far,
            });

        Measure.Report("matches", trials.Count, "matches");
        Measure.Report("rounds", trials.Sum(trial => trial.Rounds), "rounds");
        Measure.Report("screens compared with their seats", trials.Sum(trial => trial.Comparisons), "screens");
        Measure.Report("mended by the link", trials.Sum(trial => trial.Mended.Count), "times");
        trials.SelectMany(trial => trial.Mended).Take(20).ToList().ForEach(Console.WriteLine);
        Measure.ReportFaults([.. FaultsOf("monkey", trials)]);
    }

    /// <summary>Whether the bots are as hard as they should be: a beginner has a fair chance against easy ones only.</summary>
    public static void RunTempers()
    {
        List<string> faults = [];

        Report("naive against easy bots", player => new Naive(player), isEasy: true);
        Report("naive against normal bots", player => new Naive(player), isEasy: false);
        Report("careful against normal bots", player => new Careful(player), isEasy: false);
        Measure.ReportFaults(faults);

        void Report(string who, Func<Player, Temper> temper, bool isEasy)
        {
            var trials = Play(Measure.Size(100), seed => new ScreenTrial(seed, temper) { HasTray = seed % 2 == 0, HasEasyBots = isEasy });

            Measure.Report($"{who}, among the first four", 100.0 * trials.Count(trial => trial.Place is > 0 and <= 4) / trials.Count, "%");
            Measure.Report($"{who}, mean place", trials.Average(trial => trial.Place), "of 8");
            Measure.Report($"{who}, screens compared", trials.Sum(trial => trial.Comparisons), "screens");
            Measure.Report($"{who}, mended by the link", trials.Sum(trial => trial.Mended.Count), "times");
            faults.AddRange(FaultsOf(who, trials));
        }
    }

    private static List<ScreenTrial> Play(int matches, Func<ulong, ScreenTrial> trial) =>
        [.. Measure.ForSeeds(matches, seed => trial((ulong)seed).Run())];

    private static IEnumerable<string> FaultsOf(string who, List<ScreenTrial> trials) =>
        trials.SelectMany((trial, index) => trial.Faults.Take(2).Select(fault => $"{who}, seed {Measure.FirstSeed + index}: {fault}"));
}
