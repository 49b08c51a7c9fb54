using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>A bench on which to try a shop's draw and the pairing of opponents. Its numbers are samples; no match uses them.</summary>
public sealed class Prototype
{
    public const int Out = -1;

    // By cost level, from 1 on.
    private static readonly int[] kinds = [12, 13, 14, 11, 5], ChessCountByLevel = [45, 30, 25, 15, 10];

    // By king level: a roll above the first threshold gives cost level 2, above the next 3, and so on.
    private static readonly int[][] ChessDrawChanceByLevel =
    [
        [101], [70], [60, 95], [50, 85], [40, 75, 98], [33, 63, 93], [30, 60, 90], [24, 54, 84, 99], [22, 52, 77, 97], [19, 44, 69, 94],
    ];

    private readonly World world;
    private readonly int[] backups;

    public Prototype(World world, int[] players)
    {
        (this.world, backups) = (world, players);
        Reset();
    }

    public int RoundIndex { get; private set; }

    public int[] Players { get; private set; } = [];

    /// <summary>By the place in <see cref="Players"/>.</summary>
    public int[] Opponents { get; private set; } = [];

    public int RerollCount { get; private set; }

    public int PlayerLevel { get; set => field = Math.Clamp(value, 1, ChessDrawChanceByLevel.Length); } = 1;

    public int DrawCardsCount { get; init; } = 5;

    public List<ChessPiece> CardsDraw { get; } = [];

    /// <summary>The copies that are left, by cost level from 1 on.</summary>
    public List<ChessPiece>[] ChessPool { get; private set; } = [];

    /// <summary>A point and the ends of two lines from it.</summary>
    public Vector2 Peek { get; set; }

    public Vector2 Tail1 { get; set; }

    public Vector2 Tail2 { get; set; }

    public float AngleFrom1To2 { get; private set; }

    public float AAngleFrom2To1 { get; private set; }

    private int[] alives => Array.FindAll(Players, player => player != Out);

    public static int CopiesOf(int level) => kinds[level - 1] * ChessCountByLevel[level - 1];

    /// <summary>The elements between blanks.</summary>
    public static string Print(int[] numbers) => numbers.Length == 0 ? "empt" : string.Join(' ', numbers);

    public void Reset()
    {
        (RerollCount, Players, Opponents) = (0, [.. backups], Array.ConvertAll(backups, _ => Out));
        CardsDraw.Clear();

        ChessPool = [.. Enumerable.Range(1, kinds.Length).Select(level => (
            from kind in Enumerable.Range(1, kinds[level - 1])
            from copy in Enumerable.Range(0, ChessCountByLevel[level - 1])
            select new ChessPiece($"{(char)('A' + level - 1)}{kind}", level, price: level)).ToList())];
    }

    /// <summary>Puts the last cards back and draws new ones. A cost level that has run out gives no card.</summary>
    public void Draw()
    {
        CardsDraw.ForEach(card => ChessPool[card.level - 1].Add(card));
        CardsDraw.Clear();
        RerollCount++;

        for (int i = 0; i < DrawCardsCount; i++)
        {
            int roll = world.Random.Range(0, 100);
            var copies = ChessPool[ChessDrawChanceByLevel[PlayerLevel - 1].Count(threshold => threshold < roll)];

            if (copies.Count == 0)
                continue;

            CardsDraw.Add(world.Random.Pick(copies));
            copies.Remove(CardsDraw[^1]);
        }
    }

    /// <summary>The next round: everybody meets somebody else than before, where there is a choice.</summary>
    public void GetRandomOpponents()
    {
        RoundIndex++;
        var before = Opponents;
        Opponents = Array.ConvertAll(Players, _ => Out);
        List<int> candidates = [.. alives];

        if (candidates.Count < 2)
            return;

        foreach (var (place, player) in Players.Index().Where(seat => seat.Item != Out))
        {
            candidates.Remove(player);
            Opponents[place] = candidates is [var only] ? only : world.Random.Pick(candidates.FindAll(other => other != before[place]));
            candidates.Remove(Opponents[place]);
            candidates.Add(player);
        }
    }

    public void RandomKill()
    {
        if (alives is { Length: > 0 } living)
            Players[Array.IndexOf(Players, world.Random.Pick(living))] = Out;
    }

    /// <summary>In degrees, against the clock.</summary>
    public void MeasureAngles()
    {
        Vector2 first = Tail1 - Peek, second = Tail2 - Peek;
        AngleFrom1To2 = float.RadiansToDegrees(MathF.Atan2(Vector2.Cross(first, second), Vector2.Dot(first, second)));
        AAngleFrom2To1 = -AngleFrom1To2;
    }

    /// <summary>Moves every element so many places on, and logs both orders. A negative number undoes it.</summary>
    public int[] Rotate(int[] numbers, int round)
    {
        int[] turned = new int[numbers.Length];

        for (int i = 0; i < numbers.Length; i++)
            turned[((i + round) % numbers.Length + numbers.Length) % numbers.Length] = numbers[i];

        world.Log.Info($"{Print(numbers)} turned by {round}: {Print(turned)}");
        return turned;
    }

    public sealed record ChessPiece(string id, int level, int price, int star = 1, int pieceStack = 0);
}
