using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>For designers: what each step of a race or class is worth to an army, and what a king is.</summary>
internal static class SynergyBench
{
    private const int ArmySize = 8;
    private const int Fights = 400;
    private const int TooStrong = 70;
    private const int KingLevel = 10;

    private static readonly GameTables tables = FightBench.Tables;
    private static readonly List<UnitInfoDataRecord> roster =
        [.. tables.configUnitData.Records.Where(unit => unit.isLock == 0 && unit.cost <= 5)];

    public static void Run()
    {
        Console.WriteLine(
            $"""
            Steps: an army with so many different pieces of a race or class, the rest as it comes, against pieces of the same
                   costs and stars of which none has it. "Before" is the same with one piece less: the difference is what
                   the step gives. Two wins in three are much for a step; above {TooStrong} % it is marked.
            """);

        Console.WriteLine();
        Console.WriteLine("  step           before    with");

        // Druids merge sooner; they fight like others.
        foreach (var row in tables.configBuffClassNew.Records.Where(row => row.id != EClass.Druid))
            Report($"{row.id}", row.amounts, unit => unit.grades.IsSet(row.id));

        foreach (var row in tables.configBuffRaceNew.Records)
            Report($"{row.id}", row.amounts, unit => unit.pieces.IsSet(row.id), isAlone: row.id == ERace.God);

        Console.WriteLine();
        Console.WriteLine($"Kings: the same pieces on both sides, one side with its king at level {KingLevel}, the other without.");
        Console.WriteLine();

        foreach (var king in tables.configKing.Records)
            Console.WriteLine(
                $"  {king.name,-14} {ShareWithKing(king.id, star: 1),4:0} % at star 1, {ShareWithKing(king.id, star: 3):0} % at star 3");
    }

    private static void Report(string name, IReadOnlyList<int> amounts, Predicate<UnitInfoDataRecord> belongs, bool isAlone = false)
    {
        foreach (int amount in amounts)
        {
            double before = Share(amount - 1, belongs, isAlone);
            double reached = Share(amount, belongs, isAlone);
            Console.WriteLine($"  {name,-11} {amount}  {before,5:0} %  {reached,5:0} %{(reached > TooStrong ? '!' : ' ')}");
        }
    }

    private static double Share(int amount, Predicate<UnitInfoDataRecord> belongs, bool isAlone) =>
        Meeting.ShareOfOwn(Meeting.PlayAll(Enumerable.Range(0, Fights).Select(number => Draw(number, amount, belongs, isAlone))));

    private static Meeting Draw(int number, int amount, Predicate<UnitInfoDataRecord> belongs, bool isAlone)
    {
        var random = new GameRandom((ulong)number);
        var group = roster.FindAll(belongs);
        var rest = roster.FindAll(unit => !belongs(unit));
        List<UnitInfoDataRecord> own;

        do
        {
            random.Shuffle(group);
            random.Shuffle(rest);
            own = [.. group.Take(amount), .. rest.Take(Math.Max(ArmySize - amount, 0))];
        }
        while (isAlone && HasOtherRace(own));

        random.Shuffle(rest);
        List<UnitInfoDataRecord> other = [];

        // Of the dearest there are few; where they run out, the next cheaper ones help.
        foreach (var unit in own)
            other.Add(rest.Except(other).MinBy(candidate => Math.Abs(candidate.cost - unit.cost))!);

        return new Meeting([.. own.Select(unit => unit.id)], [.. other.Select(unit => unit.id)], random.Range(1, 4), (ulong)number);
    }

    // Gods give nothing beside another race.
    private static bool HasOtherRace(List<UnitInfoDataRecord> army) =>
        tables.configBuffRaceNew.Records.Any(row => row.id != ERace.God && army.Count(unit => unit.pieces.IsSet(row.id)) >= row.amounts[0]);

    private static double ShareWithKing(int king, int star) =>
        Meeting.ShareOfOwn(Meeting.PlayAll(Enumerable.Range(0, Fights).Select(number =>
        {
            var random = new GameRandom((ulong)number);
            var army = roster.ToList();
            random.Shuffle(army);
            int[] ids = [.. army.Take(ArmySize).Select(unit => unit.id)];
            return new Meeting(ids, ids, random.Range(1, 4), (ulong)number, seat => Seat(seat, king, star));
        })));

    private static void Seat(QMGameManager seat, int king, int star)
    {
        seat.playerLevel = KingLevel;
        seat.kingManager = new SceneObject("Kings", seat.Object).Add<KingManager>();
        seat.kingManager.posKingPlayer = new SceneObject("King", seat.Object).Transform;
        seat.kingManager.posKingEnemy = new SceneObject("No king", seat.Object).Transform;
        seat.kingManager.LoadModelKingPlayer(king, star);
    }
}
