using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>
/// The same pieces on both sides: nobody may win more often for being the owner of the board, and nobody may stand about.
/// </summary>
internal static class EqualArmies
{
    private const int LargestArmy = 8;
    private const int FightsForAFault = 300;

    public static IEnumerable<string> Judge(int fights)
    {
        var roster = FightBench.Tables.configUnitData.Records.Where(unit => unit.isLock == 0).ToLookup(IsShooter);

        return
        [
            .. Judge("equal armies", [.. roster[true], .. roster[false]], fights, tolerance: 2),
            .. Judge("equal shooters", [.. roster[true]], fights / 3, tolerance: 5),
            .. Judge("equal melee pieces", [.. roster[false]], fights / 3, tolerance: 5),
        ];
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

        if (Math.Abs(won - lost) > tolerance)
            yield return $"{armies} are not equal: {won:0.0} to {lost:0.0} %";

        faults.Take(5).ToList().ForEach(Console.WriteLine);

        if (faults.Count * FightsForAFault > fights)
            yield return $"{armies}: more than one such piece in {FightsForAFault} fights";

        double Share(BattleResult result) => 100.0 * meetings.Count(meeting => meeting.Result == result) / fights;
    }

    private static Meeting Draw(List<UnitInfoDataRecord> roster, int seed)
    {
        var random = new GameRandom((ulong)seed);
        int[] army = [.. Enumerable.Range(0, random.Range(1, LargestArmy + 1)).Select(_ => random.Pick(roster).id)];
        return new Meeting(army, army, random.Range(1, 4), (ulong)seed, IsWatched: true);
    }

    private static bool IsShooter(UnitInfoDataRecord unit) =>
        FightBench.Tables.configCharacterAttribute.GetConfigById(unit.id) is { IsShooter: true };
}
