/*
 * Seats bots with four saving habits at shared tables and compares how they finish. Run plays one
 * match per seed through Play, averages the places of each habit over the matches, and adds a
 * fault when the best and the worst mean lie too far apart. A habit is known throughout by its
 * position in the habits array: Play deals the seats by it and returns the places in that order,
 * and Run reads them back by it.
 */
using Quellmark.BattleServer;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// Whether saving is a choice: four ways to spend one's gold sit at a table, two of each, and none may be clearly the best.
/// </summary>
internal static class HabitBench
{
    private const double MostApart = 0.3;

    private static readonly Spender.Habit[] habits =
    [
        new("spends all on new cards", Purse: 0, Haste: 0, LevelForCards: 4),
        new("saves to 50, then spends", Purse: 50, Haste: 0, LevelForCards: 8, IsSaving: true),
        new("hurries with levels", Purse: 10, Haste: 1, LevelForCards: 8),
        new("mixes", Purse: 20, Haste: 0, LevelForCards: 6),
    ];

    public static void Run()
    {
        var matches = Measure.ForSeeds(Measure.Size(1000), Play);
        List<string> faults = [.. matches.SelectMany(match => match.Faults)];
        List<double> places = [.. habits.Select((_, habit) => matches.Average(match => match.Places[habit]))];

        foreach (var (habit, place) in habits.Zip(places))
            Measure.Report($"{habit.Name}, mean place", place, "of 8");

        Measure.Report("median length", Measure.Median(matches.Select(match => match.Minutes)), "minutes");

        if (places.Max() - places.Min() is var apart && apart > MostApart)
            faults.Add($"the best habit is {apart:0.00} places before the worst");

        Measure.ReportFaults(faults);
    }

    private static Outcome Play(int seed)
    {
        var simulation = new Simulation((ulong)seed);
        var table = new HostedMatch(simulation, HostedMatch.RecordFor((ulong)seed), arrange: FightBench.ShareContent);
        table.RunUntil(GamePhase.PREPARE);
        // A copy in seat order, taken before the fights, because the list itself is read again at
        // the end as the ranking.
        var seats = table.Match.userManagers.ToList();

        using (table.World.Enter())
        {
            foreach (var (index, seat) in seats.Index())
            {
                var bot = seat.Get<QMServerBotController>()!;
                bot.Mind = new Spender(bot, habits[index % habits.Length]);
                bot.CloseRanks();
            }
        }

        // After two simulated hours the match is given up; its standing still counts towards the
        // means, beside the fault.
        bool isOver = simulation.RunUntil(() => table.World.IsQuitting, seconds: 2 * 3600);
        var ranking = table.Match.userManagers.ToList();
        var places = seats.Select((seat, index) => (Habit: index % habits.Length, Place: ranking.IndexOf(seat) + 1));

        // Sorted by habit so that positions match the array: if seats 1 and 5 finish third and
        // sixth, habit 1 gets 4.5.
        return new Outcome(
            [.. places.GroupBy(seat => seat.Habit, seat => seat.Place).OrderBy(habit => habit.Key).Select(habit => habit.Average())],
            simulation.Network.Now / 60,
            isOver ? [] : [$"seed {seed}: it does not end"]);
    }

    private sealed record Outcome(List<double> Places, double Minutes, List<string> Faults);
}
