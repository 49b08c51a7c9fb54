/*
 * Plays whole matches between server bots, all normal, all easy or four of each, and measures
 * speed, length and play. PlayMany runs Play over the seeds; Play attaches an audit and a story to
 * a fresh table, swaps in the easy bots once preparation begins, runs the match to its end and
 * packs the findings into an Outcome. Run then prints the figures, ReportArmies those of the
 * chosen rounds, and the faults come last.
 */
using Quellmark.BattleServer;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>Whole matches of eight bots on a real battle server: whether its books add up, how fast it is, and how the bots play.</summary>
internal static class MatchBench
{
    private static readonly int[] tellingRounds = [7, 10, 13, 16, 20];

    public static void Run()
    {
        // With 1000 matches few is 50, which gives 200 mixed, 100 easy and 50 timed ones; Max
        // keeps it from reaching zero in a small run.
        int matches = Measure.Size(1000), few = Math.Max(1, matches / 20);
        var normal = PlayMany(matches, easyBots: 0);
        var mixed = PlayMany(few * 4, easyBots: 4);
        var easy = PlayMany(few * 2, easyBots: 8);

        // Last, when the runtime has nothing left to compile.
        var before = Environment.CpuUsage.TotalTime;
        // Played one by one, since the processor time taken around them is that of the whole
        // process. The seeds are the first ones of the normal matches.
        var alone = Enumerable.Range(Measure.FirstSeed, few).Select(seed => Play(seed, easyBots: 0)).ToList();
        double seconds = (Environment.CpuUsage.TotalTime - before).TotalSeconds;

        Measure.Report("matches", matches, "matches");
        Measure.Report("matches per second on one core", few / seconds, "matches/s");
        // Simulated seconds per second of processor time: 50 matches of 30 minutes in 100 s would
        // give 900.
        Measure.Report("speed", alone.Sum(match => match.Minutes) * 60 / seconds, "times real time");
        Measure.Report("median rounds", Measure.Median(normal.Select(match => (double)match.Rounds)), "rounds");
        Measure.Report("median length", Measure.Median(normal.Select(match => match.Minutes)), "minutes");
        Measure.Report("shortest", normal.Min(match => match.Minutes), "minutes");
        Measure.Report("longest", normal.Max(match => match.Minutes), "minutes");
        Measure.Report("median length among easy bots", Measure.Median(easy.Select(match => match.Minutes)), "minutes");
        Measure.Report("mean place of four normal against four easy bots", mixed.Average(match => match.PlaceOfNormal), "of 8");
        ReportArmies("normal", normal);
        ReportArmies("easy", easy);
        Measure.ReportFaults([.. normal.Concat(mixed).Concat(easy).SelectMany(match => match.Faults)]);
    }

    private static void ReportArmies(string bot, Outcome[] matches)
    {
        // Averages run over the notes, not the matches, and a round without a note gets no lines.
        foreach (var round in matches.SelectMany(match => match.Armies).GroupBy(army => army.Round).OrderBy(round => round.Key))
        {
            string when = $"{bot} bot in round {round.Key}";
            Measure.Report($"{when}, level", round.Average(army => army.Level), "of 10");
            Measure.Report($"{when}, purse", round.Average(army => army.Gold), "gold");
            // Max keeps an empty board from turning the average into NaN.
            Measure.Report($"{when}, stars on the board", round.Average(army => (double)army.Stars / Math.Max(1, army.Pieces)), "per piece");
            Measure.Report($"{when}, steps of synergies", round.Average(army => army.Steps), "per board");
        }
    }

    private static Outcome[] PlayMany(int count, int easyBots) => Measure.ForSeeds(count, seed => Play(seed, easyBots));

    private static Outcome Play(int seed, int easyBots)
    {
        var simulation = new Simulation((ulong)seed);
        var table = new HostedMatch(simulation, HostedMatch.RecordFor((ulong)seed), arrange: FightBench.ShareContent);
        var audit = new MatchAudit(table.World);
        var story = new MatchStory(table.World, table.Match);

        table.RunUntil(GamePhase.PREPARE);
        var easy = table.Match.userManagers.Take(easyBots).Select(seat => seat.Get<QMServerBotController>()!).ToList();

        using (table.World.Enter())
            easy.ForEach(bot => bot.Mind = new EasyBot(bot));

        if (simulation.RunUntil(() => table.World.IsQuitting, seconds: 2 * 3600))
            audit.CheckEnd(table);
        else
            audit.Faults.Add("it does not end");

        // Numbered before the easy bots are dropped, so the places stay those of the whole table:
        // normal bots at 1, 2, 3 and 6 average 3.
        var places = table.Match.userManagers.Index().Where(place => !easy.Exists(bot => bot.gameManager == place.Item));

        // Among eight easy bots no normal one remains, and DefaultIfEmpty makes the average 0
        // where Average alone would throw.
        return new Outcome(
            table.Match.round, simulation.Network.Now / 60, places.Select(place => place.Index + 1.0).DefaultIfEmpty().Average(),
            [.. tellingRounds.SelectMany(story.In)],
            [.. audit.Faults.Concat(simulation.Errors).Select(fault => $"seed {seed} with {easyBots} easy bots: {fault}")]);
    }

    private sealed record Outcome(int Rounds, double Minutes, double PlaceOfNormal, List<MatchStory.Note> Armies, List<string> Faults);
}
