using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>For designers: what each step of a race or class is worth to an army.</summary>
internal static class SynergyBench
{
    private const int ArmySize = 8;
    private const int LeastGain = 3, MostGain = 12;

    private static readonly GameTables tables = FightBench.Tables;
    private static readonly List<UnitInfoDataRecord> roster =
        [.. tables.configUnitData.Records.Where(unit => unit.isLock == 0 && unit.cost <= 5)];

    public static void Run()
    {
        int fights = Measure.Size(2000);
        List<string> faults = [];

        Console.WriteLine(
            $"""
            Steps: an army with as many pieces of a race or class as a step asks for, the rest as it comes, against pieces of the
                   same costs and stars of which none has it. Then the same once more, but one of them does not count. By so many
                   points of {fights:#,0} fights the army does better with the step: {LeastGain} to {MostGain} are good.
            """);

        Console.WriteLine();
        Console.WriteLine("  step          with   adds");

        // Druids merge sooner; they fight like others.
        foreach (var row in tables.configBuffClassNew.Records.Where(row => row.id != EClass.Druid))
            Judge($"{row.id}", row.amounts, unit => unit.grades.IsSet(row.id), unit => unit.Character.Classes &= ~row.id);

        foreach (var row in tables.configBuffRaceNew.Records)
            Judge($"{row.id}", row.amounts, unit => unit.pieces.IsSet(row.id), unit => unit.Character.Races &= ~row.id);

        Console.WriteLine();
        Measure.ReportFaults(faults);

        void Judge(string name, IReadOnlyList<int> amounts, Predicate<UnitInfoDataRecord> belongs, Action<AIController> forget)
        {
            foreach (int amount in amounts)
            {
                var meetings = Enumerable.Range(Measure.FirstSeed, fights).Select(seed => Draw(name, seed, amount, belongs)).ToList();
                double with = Meeting.ShareOfOwn(Meeting.PlayAll(meetings));
                var without = meetings.Select(meeting => meeting with { Handicap = ForgetFirst(meeting) });
                double gain = with - Meeting.ShareOfOwn(Meeting.PlayAll(without));
                Console.WriteLine($"  {name,-11} {amount}  {with,4:0} %  {gain,5:+0.0;-0.0}");

                if (gain is < LeastGain or > MostGain)
                    faults.Add($"{name} {amount} adds {gain:0.0} points");
            }

            Action<AIController> ForgetFirst(Meeting meeting) => unit =>
            {
                if (unit.Character.id == meeting.Own[0])
                    forget(unit);
            };
        }
    }

    private static Meeting Draw(string name, int seed, int amount, Predicate<UnitInfoDataRecord> belongs)
    {
        var random = new GameRandom((ulong)seed);
        var group = roster.FindAll(belongs);
        var rest = roster.FindAll(unit => !belongs(unit));
        List<UnitInfoDataRecord> own;

        do
        {
            random.Shuffle(group);
            random.Shuffle(rest);
            own = [.. group.Take(amount).Concat(rest).Take(Math.Max(ArmySize, amount))];
        }
        while (IsWasted(name, own));

        random.Shuffle(rest);
        rest.RemoveAll(unit => name == nameof(ERace.Demon) && unit.grades == EClass.Demonhunter);
        List<UnitInfoDataRecord> other = [];

        // Of the dearest there are few; where they run out, the next cheaper ones help.
        foreach (var unit in own)
            other.Add(rest.Except(other).MinBy(candidate => Math.Abs(candidate.cost - unit.cost))!);

        return new Meeting([.. own.Select(unit => unit.id)], [.. other.Select(unit => unit.id)], random.Range(1, 4), (ulong)seed);
    }

    /// <summary>Gods give nothing beside another race, and two demon hunters only where there are two demons.</summary>
    private static bool IsWasted(string name, List<UnitInfoDataRecord> army) => name switch
    {
        nameof(ERace.God) => tables.configBuffRaceNew.Records.Any(
            row => row.id != ERace.God && army.Count(unit => unit.pieces.IsSet(row.id)) >= row.amounts[0]),
        nameof(EClass.Demonhunter) => army.Count(unit => unit.pieces.IsSet(ERace.Demon)) < 2,
        _ => false,
    };
}
