using System.Collections.Concurrent;
using Quellmark.Client.Tutorial;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>Newcomers who do what they are shown: undisturbed, and with each kind of trouble at each step.</summary>
internal static class TutorialBench
{
    private const int Steps = TutorialConstant.TutorialIdMainTotalStep + 1;

    // About what somebody takes who reads a bubble and then finds the thing with his mouse.
    private const double SecondsToRead = 3.5;

    /// <summary>Every second one sits in front of a wide window.</summary>
    public static void Newcomers()
    {
        ConcurrentQueue<(double Seconds, double Idle)> runs = [];
        int count = Measure.Size(200);

        var faults = Each(count, seed =>
        {
            using var first = new FirstEvening((ulong)seed, isWide: seed % 2 == 1, SecondsToRead);

            first.Pupil.Learn();
            runs.Enqueue((first.Seconds, first.Pupil.LongestIdle));

            return !first.IsNamed ? "he has no name"
                : first.Results.Count(result => result == BattleResult.WIN) != TutorialConstant.LastRound ? string.Join(", ", first.Results)
                : first.Evening.Errors.FirstOrDefault();
        });

        var minutes = runs.Select(run => run.Seconds / 60).Order().DefaultIfEmpty().ToList();

        Console.WriteLine($"{runs.Count} of {count} through in {minutes[0]:F1} to {minutes[^1]:F1} minutes");
        Console.WriteLine($"median: {Measure.Median(minutes):F1} minutes");
        Console.WriteLine($"longest time with nothing to do or to watch: {runs.Select(run => run.Idle).DefaultIfEmpty().Max():F1} s");
        Measure.ReportFaults(faults);
    }

    public static void Troubles()
    {
        // Who scatters his army may lose a fight once in a while, and a monkey may even sell it.
        (string Name, int Steps, bool LogsErrors, double MayLose, Action<FirstEvening, ulong> Happen)[] troubles =
        [
            ("killed", Steps, true, 0, (first, _) => first.KillAndRestart()),
            ("services gone", Steps, true, 0, (first, _) => first.LoseServices(60)),
            ("way out", TutorialConstant.TutorialIdMainStepInBattle, false, 0, (first, _) => first.Pupil.TakeTheWayOut()),
            ("pieces anywhere", TutorialConstant.StepOfThirdRound, false, 0.03, (first, seed) => first.ScatterPieces(seed)),
            ("monkey", Steps, false, 0.2, (first, seed) => first.LetMonkeyLoose(seed, 60)),
        ];

        List<string> faults = [];

        foreach (var (name, steps, logsErrors, mayLose, happen) in troubles)
        {
            ConcurrentBag<int> losers = [];
            int count = steps * Measure.Size(8);
            var found = Each(count, seed =>
            {
                var (repeat, step) = int.DivRem(seed - 1, steps);
                using var first = new FirstEvening((ulong)seed, isWide: repeat % 2 == 1);
                first.Pupil.LearnUpTo(step);

                // Later repeats come in the middle of what follows: a merge, a fight, the change of a round.
                if (repeat > 0 && first.Pupil.Act())
                    first.Player.Wait(repeat * 2.7 - 2.6);

                happen(first, (ulong)seed);
                first.Pupil.Learn();

                if (first.Results.Contains(BattleResult.LOSE))
                    losers.Add(seed);

                return logsErrors ? null : first.Evening.Errors.FirstOrDefault();
            });

            Console.WriteLine($"{name}: {count - found.Count} of {count} arrive, {losers.Count} have lost a round");

            if (losers.Count > mayLose * count)
                found.Add($"seeds {string.Join(", ", losers.Order())}: too many have lost a round");

            faults.AddRange(found.Select(fault => $"{name}, {fault}"));
        }

        Measure.ReportFaults(faults);
    }

    private static List<string> Each(int count, Func<int, string?> faultOf) =>
    [
        .. Measure.ForSeeds(count, seed =>
        {
            try
            {
                return faultOf(seed) is { } fault ? $"seed {seed}: {fault}" : null;
            }
            catch (StuckException stuck)
            {
                return $"seed {seed}: {stuck.Message}";
            }
        }).OfType<string>(),
    ];
}
