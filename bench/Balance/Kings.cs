using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>
/// What a king is worth: the same pieces stand on both sides, and only the board's owner has a king. Everybody begins with the same
/// one, so those who come later may differ, but not much, and none of them may be a step back.
/// </summary>
internal static class Kings
{
    private const double MostApart = 6;
    private const double Chance = 1; // even so many fights say no more exactly who is ahead
    private const int LongReign = 3; // stars

    // As many pieces as the level allows, and how many in a hundred have a second star by then.
    private static readonly (int Level, int SecondStars)[] armies = [(3, 15), (5, 35), (7, 55), (9, 70)];

    public static IEnumerable<string> Judge(int fights)
    {
        Console.WriteLine();
        Console.WriteLine($"Kings: how often a side with one wins against the same pieces without, in {fights:#,0} fights. The last column is");
        Console.WriteLine($"       that of the largest army and a king of {LongReign} stars.");
        Console.WriteLine();
        Console.WriteLine($"  {"king",-14}{string.Concat(armies.Select(army => $"{army.Level,4} pieces"))}{LongReign,6} stars");

        var kings = FightBench.Tables.configKing.Records;
        var drawn = armies.Select(army => Enumerable.Range(Measure.FirstSeed, fights).Select(seed => Draw(army, seed)).ToList()).ToList();
        List<(ConfigKingRecord King, double[] Shares)> results = [];
        List<string> faults = [];

        foreach (var king in kings)
        {
            double[] shares = [.. drawn.Select((meetings, army) => ShareWith(king, star: 1, meetings, armies[army].Level))];
            double grown = ShareWith(king, LongReign, drawn[^1], armies[^1].Level);
            results.Add((king, shares));
            Console.WriteLine($"  {king.name,-14}{string.Concat(shares.Select(share => $"{share,9:0.0} %"))}{grown,10:0.0} %");

            if (grown <= shares[^1])
                faults.Add($"{king.name} is worth no more with {LongReign} stars");
        }

        foreach (var (army, (level, _)) in armies.Index())
        {
            double mean = results.Average(result => result.Shares[army]);
            double meanOfRare = results.Where(result => !IsCommon(result.King)).Average(result => result.Shares[army]);

            faults.AddRange(
                from result in results
                let share = result.Shares[army]
                where Math.Abs(share - mean) > MostApart || (IsCommon(result.King) && share > meanOfRare + Chance)
                select $"{result.King.name} wins {share:0.0} % with {level} pieces, where all kings have {mean:0.0} % and rare ones {meanOfRare:0.0} %");
        }

        return faults;
    }

    private static bool IsCommon(ConfigKingRecord king) => king.rarity == (int)ItemRarity.Common;

    private static double ShareWith(ConfigKingRecord king, int star, List<Meeting> meetings, int level) =>
        Meeting.ShareOfOwn(Meeting.PlayAll(meetings.Select(meeting => meeting with { Arrange = seat => Enthrone(seat, king, star, level) })));

    /// <summary>Different pieces, as the shop offers them at this level.</summary>
    private static Meeting Draw((int Level, int SecondStars) army, int seed)
    {
        var world = FightBench.NewWorld((ulong)seed);
        var shop = ChessPool.Create(world);
        bool[] taken = new bool[ChessPool.UnitIds];
        List<int> ids = [];

        while (ids.Count < army.Level)
        {
            int id = shop.DrawAChessFromPool(army.Level, ChessPool.SSRInfo.None, taken, null);

            if (id == ChessPool.IO)
                continue;

            ids.Add(id);
            taken[id] = true;
        }

        int[] stars = [.. ids.Select(_ => world.Random.Range(0, 100) < army.SecondStars ? 2 : 1)];
        return new Meeting([.. ids], [.. ids], Star: 1, (ulong)seed) { Stars = stars };
    }

    private static void Enthrone(QMGameManager seat, ConfigKingRecord king, int star, int level)
    {
        seat.playerLevel = level;
        seat.kingManager = new SceneObject("Kings", seat.Object).Add<KingManager>();
        seat.kingManager.posKingPlayer = new SceneObject("King", seat.Object).Transform;
        seat.kingManager.posKingEnemy = new SceneObject("No king", seat.Object).Transform;
        seat.kingManager.LoadModelKingPlayer(king.id, star);
    }
}
