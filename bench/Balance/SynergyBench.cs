using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>For designers: what each step of a race or class is worth to an army.</summary>
internal static class SynergyBench
{
    private const int CloserLook = 4; // times as many fights, where a figure lies near the edge
    private const double Chance = 1; // point by which the dice move even those
    private const double LeastGainAlone = 3; // who gives something alone brings it in his price; nobody builds for it

    private static readonly Stage[] stages =
    [
        new(Pieces: 4, HighestStar: 1, LeastGain: 0, MostGain: 20),
        new(Pieces: 8, HighestStar: 3, LeastGain: 6, MostGain: 16),
    ];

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
                   same costs and stars of which none has it. Then the same once more, but one of them does not count. The first
                   figure says how often the army wins {fights:#,0} fights, the second what the step adds to that.
            """);

        foreach (var stage in stages)
            Console.WriteLine($"       To {stage} it should add {stage.LeastGain} to {stage.MostGain} points.");

        Console.WriteLine($"       Who gives something alone may add less, but at least {LeastGainAlone}.");

        Console.WriteLine();
        Console.WriteLine($"  step         {string.Concat(stages.Select(stage => $"  {stage,-21}"))}");

        // Druids merge sooner; they fight like others. What that is worth only whole matches can tell.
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
                string figures = string.Concat(stages.Select(stage => $"  {Describe(stage, amount),-21}"));
                Console.WriteLine($"  {name,-11} {amount}{figures}".TrimEnd());
            }

            string Describe(Stage stage, int amount)
            {
                if (amount > stage.Pieces && stage != stages[^1])
                    return "";

                double least = amount == 1 ? Math.Min(LeastGainAlone, stage.LeastGain) : stage.LeastGain;
                var (with, gain) = Play(stage, amount, fights);

                // The dice alone can move a figure by a point or two.
                if (MissingTo(gain) > -1.5)
                    (with, gain) = Play(stage, amount, fights * CloserLook);

                if (MissingTo(gain) > Chance)
                    faults.Add($"{name} {amount} adds {gain:0.0} points to {stage}");

                return $"{with,4:0} %  {gain,5:+0.0;-0.0}";

                // By how many points a gain lies outside; less than 0 inside.
                double MissingTo(double gain) => Math.Max(least - gain, gain - stage.MostGain);
            }

            (double With, double Gain) Play(Stage stage, int amount, int fights)
            {
                var meetings = Enumerable.Range(Measure.FirstSeed, fights).Select(seed => Draw(stage, name, seed, amount, belongs)).ToList();
                double with = Meeting.ShareOfOwn(Meeting.PlayAll(meetings));
                var without = meetings.Select(meeting => meeting with { Handicap = ForgetFirst(meeting) });
                return (with, with - Meeting.ShareOfOwn(Meeting.PlayAll(without)));
            }

            Action<AIController> ForgetFirst(Meeting meeting) => unit =>
            {
                if (unit.Character.id == meeting.Own[0])
                    forget(unit);
            };
        }
    }

    private static Meeting Draw(Stage stage, string name, int seed, int amount, Predicate<UnitInfoDataRecord> belongs)
    {
        var random = new GameRandom((ulong)seed);
        var group = roster.FindAll(belongs);
        var rest = roster.FindAll(unit => !belongs(unit));
        List<UnitInfoDataRecord> own;

        do
        {
            random.Shuffle(group);
            random.Shuffle(rest);
            own = [.. group.Take(amount).Concat(rest).Take(Math.Max(stage.Pieces, amount))];
        }
        while (IsWasted(name, own));

        random.Shuffle(rest);
        rest.RemoveAll(unit => name == nameof(ERace.Demon) && unit.grades == EClass.Demonhunter);
        List<UnitInfoDataRecord> other = [];

        // Of the dearest there are few; where they run out, the next cheaper ones help.
        foreach (var unit in own)
            other.Add(rest.Except(other).MinBy(candidate => Math.Abs(candidate.cost - unit.cost))!);

        int star = random.Range(1, stage.HighestStar + 1);
        return new Meeting([.. own.Select(unit => unit.id)], [.. other.Select(unit => unit.id)], star, (ulong)seed);
    }

    /// <summary>Gods give nothing beside another race, and two demon hunters only where there are two demons.</summary>
    private static bool IsWasted(string name, List<UnitInfoDataRecord> army) => name switch
    {
        nameof(ERace.God) => tables.configBuffRaceNew.Records.Any(
            row => row.id != ERace.God && army.Count(unit => unit.pieces.IsSet(row.id)) >= row.amounts[0]),
        nameof(EClass.Demonhunter) => army.Count(unit => unit.pieces.IsSet(ERace.Demon)) < 2,
        _ => false,
    };

    /// <summary>What an army is like at a time of the match, and how many points a step may add to it.</summary>
    private sealed record Stage(int Pieces, int HighestStar, int LeastGain, int MostGain)
    {
        public override string ToString() => $"{Pieces} pieces, {(HighestStar == 1 ? "one star" : "any star")}";
    }
}
