/*
 * Plays two sorts of simulated fights and turns them into win percentages, printed as one table
 * for each cost. Run plays the random armies once, then plays the small teams of each cost and
 * hands both lists to Judge, which asks Meeting.ShareOf about every piece of that cost. Pieces too
 * far from 50 % become fault texts. These are joined with the ones from Duels and Kings and go to
 * Measure.ReportFaults last, which sets the exit code.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>For designers: who wins how often against pieces of the same cost, in small teams and in whole armies.</summary>
internal static class BalanceBench
{
    private const int Companions = 3;
    private const int FightsOfPiece = 500; // about; the fewer pieces a cost has, the more often two of them meet
    private const int ArmySize = 8;
    private const int ArmyFights = 6000;
    private const int Tolerance = 10;

    /// <summary>
    /// Both ways of drawing shuffle a copy, made with FindAll or ToList. Shuffling this list itself
    /// would make a draw depend on those before it and no longer on its seed alone.
    /// </summary>
    private static readonly List<UnitInfoDataRecord> roster = [.. FightBench.Tables.configUnitData.Records.Where(unit => unit.isLock == 0)];

    public static void Run()
    {
        Console.WriteLine(
            $"""
            Teams:  every piece against every other of its cost, each beside the same {Companions} companions of that cost, at
                    equal stars and from both sides. Alone, helpers and area skills could not show what they are worth.
            Armies: {ArmySize} different pieces against {ArmySize} of the same costs, drawn from the whole collection: how often the side
                    with the piece wins. One in {ArmySize} decides little, so the differences are small.
            A draw counts half. Marked is what is outside {50 - Tolerance} to {50 + Tolerance} %.
            """);

        // Played once for all costs, since ShareOf picks out for each piece the fights in which
        // just one side has it.
        var armies = Meeting.PlayAll(Enumerable.Range(0, ArmyFights).Select(DrawArmies));

        List<string> faults = [];

        foreach (var tier in roster.GroupBy(unit => unit.cost).OrderBy(tier => tier.Key))
            faults.AddRange(Judge(tier.Key, Meeting.PlayAll(MeetInTeams([.. tier])), armies));

        Console.WriteLine();
        Console.WriteLine($"armies: {Length(armies)}");
        // Building this list plays the duels and then the kings, which print their own figures, so
        // the faults come out below them.
        Measure.ReportFaults([.. faults, .. Duels.Judge(roster), .. Kings.Judge(fights: 2000)]);
    }

    private static List<string> Judge(int cost, List<Meeting> teams, List<Meeting> armies)
    {
        Console.WriteLine();
        Console.WriteLine($"cost {cost}: {Length(teams)}");
        Console.WriteLine("  piece             teams   armies");

        var shares = from unit in roster
                     where unit.cost == cost
                     let won = Meeting.ShareOf(unit.id, teams)
                     orderby won descending
                     select (unit.name, Teams: won, Armies: Meeting.ShareOf(unit.id, armies));

        List<string> faults = [];

        foreach (var (name, won, wonArmies) in shares)
        {
            Console.WriteLine($"  {name,-16} {won,4:0} %{Mark(won)} {wonArmies,4:0} %{Mark(wonArmies)}");

            if (IsOff(won) || IsOff(wonArmies))
                faults.Add($"{name} wins {won:0} % in teams and {wonArmies:0} % in armies");
        }

        return faults;
    }

    private static string Length(List<Meeting> meetings) =>
        $"median fight {Measure.Median(meetings.Select(meeting => (double)meeting.Seconds)):0.0} s, "
        + $"draws {100.0 * meetings.Count(meeting => meeting.Result == BattleResult.DRAW) / meetings.Count:0.0} %";

    private static char Mark(double share) => IsOff(share) ? '!' : ' ';

    /// <summary>
    /// The bounds are still inside: 60 passes, 60.4 does not, though the table shows it as 60 with
    /// a mark. A piece that no fight tells apart gets 50 from ShareOf and passes.
    /// </summary>
    private static bool IsOff(double share) => Math.Abs(share - 50) > Tolerance;

    // Companions and dice are new for every pair, star and round; then the two change sides.
    private static IEnumerable<Meeting> MeetInTeams(List<UnitInfoDataRecord> tier)
    {
        const int stars = 3;
        const int sides = 2;
        // Whole rounds only: 11 pieces of a cost give 500 / (10 * 3 * 2) = 8, and so 10 * 3 * 8 *
        // 2 = 480 fights for each piece.
        int rounds = FightsOfPiece / ((tier.Count - 1) * stars * sides);

        // As long as b.id is below 100, no two combinations of pair, star and round share a seed:
        // ids 2 and 5 at star 1 with 8 rounds begin at (205 * 3 + 1) * 8 = 4928, and star 2 goes
        // on at 4936.
        return from a in tier
               from b in tier
               where a.id < b.id
               from star in Enumerable.Range(1, stars)
               from round in Enumerable.Range(0, rounds)
               let seed = (ulong)(((a.id * 100 + b.id) * stars + star) * rounds + round)
               let companions = DrawCompanions(a, b, seed)
               from isSwapped in new[] { false, true }
               select new Meeting([isSwapped ? b.id : a.id, .. companions], [isSwapped ? a.id : b.id, .. companions], star, seed);
    }

    // There are few of the dearest; the next cheaper ones help out.
    private static int[] DrawCompanions(UnitInfoDataRecord a, UnitInfoDataRecord b, ulong seed)
    {
        // The two rivals are left out because companions stand on both sides, and ShareOf skips a
        // fight where both sides have the piece. OrderBy is stable, so the shuffle decides among
        // those equally near in cost.
        var others = roster.FindAll(unit => unit != a && unit != b);
        new GameRandom(seed).Shuffle(others);
        return [.. others.OrderBy(unit => Math.Abs(unit.cost - a.cost)).Take(Companions).Select(unit => unit.id)];
    }

    private static Meeting DrawArmies(int number)
    {
        var random = new GameRandom((ulong)number);
        var own = roster.ToList();
        random.Shuffle(own);
        // Keeps the front of the shuffled copy; the roster must have at least ArmySize pieces.
        own.RemoveRange(ArmySize, own.Count - ArmySize);
        List<UnitInfoDataRecord> other = [];

        // A candidate is always left: when the third piece of one cost comes up in own, other
        // holds only two of that cost. A piece may stand in both armies, and ShareOf then passes
        // over that fight for it.
        foreach (var unit in own)
            other.Add(random.Pick(roster.FindAll(candidate => candidate.cost == unit.cost && !other.Contains(candidate))));

        return new Meeting([.. own.Select(unit => unit.id)], [.. other.Select(unit => unit.id)], random.Range(1, 4), (ulong)number);
    }
}
