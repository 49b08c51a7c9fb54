using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// Whether the bots are as hard as they should be: who plays as he likes does well at an unranked table, who sleeps does not, and a
/// ranked table is for those who know the game. Beside it, how long a match takes and how much of it is waiting for others.
/// </summary>
internal static class TemperBench
{
    private const double MostWaiting = 8, LongestMedianWait = 4;

    public static void Run()
    {
        List<string> faults = [];

        var naive = Play("naive at an unranked table", hand => new Naive(hand), isRanked: false);
        Judge("naive at an unranked table, among the first four", ShareOf(naive, place => place <= 4), "%", 35, 50);

        var careful = Play("careful at an unranked table", hand => new Careful(hand), isRanked: false);
        Judge("careful at an unranked table, first", ShareOf(careful, place => place == 1), "%", 30, 60);

        var sleeper = Play("sleeper at an unranked table", hand => new Sleeper(hand), isRanked: false);
        Judge("sleeper at an unranked table, mean place", sleeper.Average(trial => trial.Place), "of 8", 5.5, 8);

        naive = Play("naive at a ranked table", hand => new Naive(hand), isRanked: true);
        Judge("naive at a ranked table, among the first four", ShareOf(naive, place => place <= 4), "%", 0, 20);

        careful = Play("careful at a ranked table", hand => new Careful(hand), isRanked: true);
        Judge("careful at a ranked table, first", ShareOf(careful, place => place == 1), "%", 20, 33);

        Measure.ReportFaults(faults);

        List<TableTrial> Play(string who, Func<IHand, Temper> temper, bool isRanked)
        {
            var trials = Measure.ForSeeds(Measure.Size(200), seed => new TableTrial((ulong)seed, temper, isRanked).Run()).ToList();

            faults.AddRange(trials.SelectMany(
                (trial, index) => trial.Faults.Take(2).Select(fault => $"{who}, seed {Measure.FirstSeed + index}: {fault}")));

            Measure.Report($"{who}, mean place", trials.Average(trial => trial.Place), "of 8");
            Measure.Report($"{who}, median length", Measure.Median(trials.Select(trial => trial.Minutes)), "minutes");
            Judge(
                $"{who}, waiting", 100 * trials.Sum(trial => trial.Waits.Sum()) / 60 / trials.Sum(trial => trial.Minutes), "%",
                0, MostWaiting);
            Judge(
                $"{who}, waiting in the median round", Measure.Median(trials.SelectMany(trial => trial.Waits)), "s", 0, LongestMedianWait);
            return trials;
        }

        void Judge(string what, double figure, string unit, double least, double most)
        {
            Measure.Report(what, figure, unit);

            if (figure < least || figure > most)
                faults.Add($"{what}: {figure:F1} {unit} should be from {least} to {most}");
        }
    }

    private static double ShareOf(List<TableTrial> trials, Func<int, bool> isCounted) =>
        100.0 * trials.Count(trial => isCounted(trial.Place)) / trials.Count;
}
