/*
 * Lets random armies fight their exact copies and reports what is uneven as fault texts. The
 * public Judge splits the roster into shooters and melee pieces and runs the private Judge on all
 * of them and on each group, which compares wins with losses and counts the faults seen during the
 * fights. JudgeSlowMachines then replays melee fights at several frame rates and compares the
 * draws. All of them get their fights from Draw, where the seed alone decides the army.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>
/// The same pieces on both sides: nobody may win more often for being the owner of the board, nobody may stand about, and a slow
/// machine may have no other fights than a fast one.
/// </summary>
internal static class EqualArmies
{
    private const int LargestArmy = 8;
    private const int FightsForAFault = 300;
    private const double MostMoreDraws = 1.5;

    public static IEnumerable<string> Judge(int fights)
    {
        var roster = FightBench.Tables.configUnitData.Records.Where(unit => unit.isLock == 0).ToLookup(IsShooter);

        // The spreads run the checks at once and in this order, so their figures are printed in it
        // too. Smaller samples scatter more, hence the wider tolerance: 2400 fights leave 800 for
        // each group and 300 for each frame rate.
        return
        [
            .. Judge("equal armies", [.. roster[true], .. roster[false]], fights, tolerance: 2),
            .. Judge("equal shooters", [.. roster[true]], fights / 3, tolerance: 5),
            .. Judge("equal melee pieces", [.. roster[false]], fights / 3, tolerance: 5),
            .. JudgeSlowMachines([.. roster[false]], fights / 8),
        ];
    }

    // Melee pieces have to walk first, so they are the first to feel long frames.
    private static IEnumerable<string> JudgeSlowMachines(List<UnitInfoDataRecord> roster, int fights)
    {
        double usual = ShareOfDraws(30);

        foreach (int rate in (int[])[20, 5, 3, 1])
        {
            double draws = ShareOfDraws(rate);

            // Fewer draws count as much as more: with 4.0 % at 30 frames, both 5.6 % and 2.4 % are
            // faults.
            if (Math.Abs(draws - usual) > MostMoreDraws)
                yield return $"at {rate} frames a second {draws:0.0} % of fights are draws, at 30 {usual:0.0} %";
        }

        double ShareOfDraws(int rate)
        {
            // Every rate gets the same seeds and so the same armies and dice; only the time step
            // differs, such as 0.2 s at 5 frames.
            var meetings = Enumerable.Range(Measure.FirstSeed, fights)
                .Select(seed => Draw(roster, seed) with { IsWatched = false, FramesASecond = rate });

            double draws = 100.0 * Meeting.PlayAll(meetings).Count(meeting => meeting.Result == BattleResult.DRAW) / fights;
            Measure.Report($"equal melee pieces, draws at {rate} frames a second", draws, "% of fights");
            return draws;
        }
    }

    private static IEnumerable<string> Judge(string armies, List<UnitInfoDataRecord> roster, int fights, double tolerance)
    {
        var meetings = Meeting.PlayAll(Enumerable.Range(Measure.FirstSeed, fights).Select(seed => Draw(roster, seed)));
        double won = Share(BattleResult.WIN), lost = Share(BattleResult.LOSE);
        List<string> faults =
            [.. meetings.SelectMany(meeting => meeting.Faults.Select(fault => $"{armies}, seed {meeting.Seed}: {fault}"))];

        Measure.Report($"{armies}, won by the board's owner", won, "% of fights");
        Measure.Report($"{armies}, lost by the board's owner", lost, "% of fights");
        Measure.Report($"{armies}, pieces that stood about or froze", faults.Count, $"in {fights:#,0} fights");

        // Draws are in neither share: 48.0 won and 45.5 lost are 2.5 points apart, too many for a
        // tolerance of 2.
        if (Math.Abs(won - lost) > tolerance)
            yield return $"{armies} are not equal: {won:0.0} to {lost:0.0} %";

        faults.Take(5).ToList().ForEach(Console.WriteLine);

        // Multiplied rather than divided, so that no remainder is lost: in 2400 fights 8 such
        // pieces pass and 9 do not. The lines printed above are only samples and do not count as
        // faults themselves.
        if (faults.Count * FightsForAFault > fights)
            yield return $"{armies}: more than one such piece in {FightsForAFault} fights";

        double Share(BattleResult result) => 100.0 * meetings.Count(meeting => meeting.Result == result) / fights;
    }

    private static Meeting Draw(List<UnitInfoDataRecord> roster, int seed)
    {
        // Size, pieces and star come from the same dice one after another, so a change in their
        // order gives every seed another fight.
        var random = new GameRandom((ulong)seed);
        int[] army = [.. Enumerable.Range(0, random.Range(1, LargestArmy + 1)).Select(_ => random.Pick(roster).id)];
        return new Meeting(army, army, random.Range(1, 4), (ulong)seed, IsWatched: true);
    }

    /// <summary>
    /// A piece without a record here fails the pattern and counts as melee.
    /// </summary>
    private static bool IsShooter(UnitInfoDataRecord unit) =>
        FightBench.Tables.configCharacterAttribute.GetConfigById(unit.id) is { IsShooter: true };
}
