/*
 * Plays many matches with one simulated player of a given temper and checks that his results fall
 * within set limits. Run goes through the tempers at unranked and ranked tables; its local Play
 * runs the trials, judges length and waiting and prints a table, and then Run judges the places.
 * Play and Judge add to one shared list of faults, which is reported only at the end, so a missed
 * limit stops nothing.
 */
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// Whether the bots are as hard as they should be: who plays as he likes does well at an unranked table, who sleeps does not, and who
/// thinks has to fight for the first place. Beside it, how long a match takes and how much of it is waiting for others.
/// </summary>
internal static class TemperBench
{
    /// <summary>
    /// The first is a percentage of the whole match time, the second is in seconds.
    /// </summary>
    private const double MostWaiting = 8, LongestMedianWait = 4;
    /// <summary>
    /// In percentage points above the plain thinker's share of first places.
    /// </summary>
    private const double MostByFavourites = 8;

    /// <summary>
    /// Both ends belong to a part, and the last part is open.
    /// </summary>
    private static readonly (int First, int Last)[] parts = [(1, 5), (6, 10), (11, 15), (16, 20), (21, int.MaxValue)];
    private static readonly int[] tellingRounds = [3, 5, 7, 10, 15, 20];

    public static void Run()
    {
        List<string> faults = [];

        var naive = Play("naive", hand => new Naive(hand), isRanked: false);
        Judge("naive at an unranked table, among the first four", ShareOf(naive, place => place <= 4), "%", 35, 50);

        var careful = Play("careful", hand => new Careful(hand), isRanked: false);
        Judge("careful at an unranked table, first", ShareOf(careful, place => place == 1), "%", 30, 60);

        var sleeper = Play("sleeper", hand => new Sleeper(hand), isRanked: false);
        // Eighth is the last place, so only a mean better than 5.5 can fail here.
        Judge("sleeper at an unranked table, mean place", sleeper.Average(trial => trial.Place), "of 8", 5.5, 8);

        naive = Play("naive", hand => new Naive(hand), isRanked: true);
        Judge("naive at a ranked table, among the first four", ShareOf(naive, place => place <= 4), "%", 0, 20);

        careful = Play("careful", hand => new Careful(hand), isRanked: true);
        Judge("careful at a ranked table, first", ShareOf(careful, place => place == 1), "%", 15, 33);

        Think(isRanked: false, (25, 40), (25, 40));
        Think(isRanked: true, (15, 30), (35, 50));

        Measure.ReportFaults(faults);

        void Think(bool isRanked, (double Least, double Most) first, (double Least, double Most) lost)
        {
            string where = NameOfTable(isRanked);
            // Played first, because its share of wins sets the limit for the two thinkers with a
            // favourite: if it wins 30 %, they may reach 38 %.
            var plain = Play("thinker", hand => new Thinker(hand, Thinker.Style.Plain), isRanked);
            double won = ShareOf(plain, place => place == 1);
            Judge($"thinker at {where}, first", won, "%", first.Least, first.Most);
            Judge($"thinker at {where}, lost of rounds 6 to 10", ShareLost(plain, 6, 10), "%", lost.Least, lost.Most);

            JudgeLove("thinker with Druids", Thinker.Style.Druidic);
            JudgeLove("thinker with Hunters", Thinker.Style.Hunting);

            void JudgeLove(string who, Thinker.Style style)
            {
                var trials = Play(who, hand => new Thinker(hand, style), isRanked);
                Judge($"{who} at {where}, first", ShareOf(trials, place => place == 1), "%", 0, won + MostByFavourites);
            }
        }

        List<TableTrial> Play(string who, Func<IHand, Temper> temper, bool isRanked)
        {
            var trials = Measure.ForSeeds(Measure.Size(400), seed => new TableTrial((ulong)seed, temper, isRanked).Run()).ToList();
            Console.WriteLine($"\n{who} at {NameOfTable(isRanked)}:");

            // At most two faults a match, so that one broken match does not flood the list; its
            // index gives back the seed.
            faults.AddRange(trials.SelectMany(
                (trial, index) => trial.Faults.Take(2).Select(fault => $"{who}, seed {Measure.FirstSeed + index}: {fault}")));

            Measure.Report($"{who}, mean place", trials.Average(trial => trial.Place), "of 8");
            Judge($"{who}, median length", Measure.Median(trials.Select(trial => trial.Minutes)), "minutes", 0, 25);
            // The waits of all matches together against their whole length: 90 s of waiting in 30
            // minutes is 5 %.
            Judge(
                $"{who}, waiting", 100 * trials.Sum(trial => trial.Waits.Sum()) / 60 / trials.Sum(trial => trial.Minutes), "%",
                0, MostWaiting);
            Judge(
                $"{who}, waiting in the median round", Measure.Median(trials.SelectMany(trial => trial.Waits)), "s", 0, LongestMedianWait);
            Describe(trials);
            return trials;
        }

        // Prints the figure in any case and notes a fault only outside the limits; a figure equal
        // to a limit passes.
        void Judge(string what, double figure, string unit, double least, double most)
        {
            Measure.Report(what, figure, unit);

            if (figure < least || figure > most)
                faults.Add($"{what}: {figure:F1} {unit} should be from {least:0.#} to {most:0.#}");
        }
    }

    private static string NameOfTable(bool isRanked) => isRanked ? "a ranked table" : "an unranked table";

    private static double ShareOf(List<TableTrial> trials, Func<int, bool> isCounted) =>
        100.0 * trials.Count(trial => isCounted(trial.Place)) / trials.Count;

    /// <summary>
    /// Take counts from the first round, so it comes before Skip: for rounds 6 to 10, ten are taken
    /// and five skipped. A match that ended in round 8 adds three rounds, and if no match got that
    /// far the share is 0.
    /// </summary>
    private static double ShareLost(List<TableTrial> trials, int first, int last)
    {
        var rounds = trials.SelectMany(trial => trial.Player.Won.Take(last).Skip(first - 1)).ToList();
        return 100.0 * rounds.Count(isWon => !isWon) / Math.Max(1, rounds.Count);
    }

    private static void Describe(List<TableTrial> trials)
    {
        var lost = parts.Select(part => $"{ShareLost(trials, part.First, part.Last):0}");
        Console.WriteLine($"  rounds lost in 1-5, 6-10, 11-15, 16-20 and later: {string.Join(", ", lost)} %");
        Console.WriteLine($"  rounds won from the start: {trials.Average(trial => trial.Player.Won.TakeWhile(isWon => isWon).Count()):0.0}");
        Console.WriteLine($"  in rounds {string.Join(", ", tellingRounds)}: level / stars on the board / gold in hand");

        foreach (var kind in trials.SelectMany(trial => trial.Seats).GroupBy(seat => seat.Kind).OrderBy(kind => kind.Key))
        {
            // OfType drops the seats that have no note for a round, so the averages cover only
            // those that have one.
            var notes = tellingRounds.Select(round => Describe([.. kind.Select(seat => seat.In(round)).OfType<MatchStory.Note>()]));
            Console.WriteLine($"    {kind.Key,-9}{string.Join("   ", notes)}");
        }
    }

    /// <summary>
    /// Average throws on an empty list, so a round without notes shows a dash.
    /// </summary>
    private static string Describe(List<MatchStory.Note> notes) => notes.Count == 0 ? "-"
        : $"{notes.Average(note => note.Level):0.0} / {notes.Average(note => note.Stars):0.0} / {notes.Average(note => note.Gold):0}";
}
