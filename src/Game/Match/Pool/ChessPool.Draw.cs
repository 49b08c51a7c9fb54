using System.Globalization;

namespace Quellmark.Game.Match;

// One card is a special-rare unit, else the IO, else a copy of the level that the dice choose for the king's level.
public sealed partial class ChessPool
{
    /// <summary>Takes the old shop back, and only then draws the new one, card by card.</summary>
    /// <param name="ignoredBuyingIds">By unit id: shown lately, and avoided while there is anything else.</param>
    /// <param name="ignoredThreeStarIds">Units that cannot grow any more. They are marked in the caller's avoid list, too.</param>
    public int[] DrawChessPieces(
        int kingLevel, int count, int[]? drawnChess, SSRInfo ssrInfo, bool[]? ignoredBuyingIds, int[]? ignoredThreeStarIds)
    {
        foreach (int id in drawnChess ?? [])
            AddAChessToChessPool(id);

        int[] cards = new int[count];

        for (int i = 0; i < count; i++)
            cards[i] = DrawAChessFromPool(kingLevel, ssrInfo, ignoredBuyingIds, ignoredThreeStarIds);

        return cards;
    }

    /// <summary>One card. The emptier the stock, the less is avoided; when it is bare there is <see cref="NoCard"/>.</summary>
    public int DrawAChessFromPool(int kingLevel, SSRInfo ssrInfo, bool[]? ignoredBuyingIds, int[]? ignoredThreeStarIds)
    {
        if (TryDrawSSR(ssrInfo, out int card) || TryDrawIO(out card)
            || TryTake(RollStock(kingLevel), Avoiding(ignoredBuyingIds, ignoredThreeStarIds), out card))
            return card;

        if (TryDrawSSR(ssrInfo, out card) || TryDrawIO(out card))
            return card;

        var stock = RollStock(kingLevel);
        return TryTake(stock, Avoiding(null, ignoredThreeStarIds), out card) || TryTake(stock, [], out card) ? card : NoCard;
    }

    public bool TryDrawSSR(SSRInfo ssrInfo, out int id)
    {
        int[] owned = ssrInfo is { Chance: >= 1, SSROwned.Length: > 0 } ? Array.FindAll(ssrInfo.SSROwned, known.Contains) : [];
        bool isLucky = owned.Length > 0 && Data.SSRChance > 0 && Roll(Data.SSRChance) < ssrInfo.Chance;
        id = isLucky ? World.Random.Pick(owned) : NoCard;
        return isLucky;
    }

    public bool TryDrawIO(out int id)
    {
        bool isLucky = Data.IOChance > 0 && known.Contains(IO) && Roll(Data.IOChance) == 0;
        id = isLucky ? IO : NoCard;
        return isLucky;
    }

    /// <summary>The chance that one card is special-rare, in ten thousand.</summary>
    public string GetDisplaySSRChancePercent(SSRInfo ssrInfo) =>
        ssrInfo.Chance < 1 || !(Data.SSRChance > 0)
            ? "0%"
            : Math.Round((decimal)(Data.SSRChance * ssrInfo.Chance * 10000), 2).ToString(CultureInfo.InvariantCulture) + "‱";

    /// <summary>Marks units in an avoid list. Ids for which it has no room are never avoided.</summary>
    internal static bool[] Avoiding(bool[]? avoided, int[]? ids)
    {
        avoided = avoided is { Length: > 0 } ? avoided : new bool[UnitIds];

        foreach (int id in ids ?? [])
        {
            if ((uint)id < avoided.Length)
                avoided[id] = true;
        }

        return avoided;
    }

    // A die with as many sides as it takes to give one of them this chance.
    private int Roll(float chance) => World.Random.Range(0, (int)(1 / chance));

    /// <summary>The stock of a level chosen by the dice; in place of an empty one, the first that is not.</summary>
    private List<int> RollStock(int kingLevel)
    {
        int roll = World.Random.Range(0, 100);
        int level = 1;

        if (Data.ChessDrawChanceByLevel.TryGetValue(kingLevel, out var thresholds))
        {
            foreach (var (threshold, reached) in thresholds)
                level = threshold <= roll ? reached : level;
        }

        return pool.TryGetValue(level, out var stock) && stock.Count > 0 ? stock : pool.Values.FirstOrDefault(any => any.Count > 0) ?? [];
    }

    // Every copy is as likely as any other, so a unit is the rarer the more of it the players hold.
    private bool TryTake(List<int> stock, bool[] avoided, out int id)
    {
        Span<int> candidates = stock.Count <= 1024 ? stackalloc int[stock.Count] : new int[stock.Count];
        int count = 0;

        foreach (int copy in stock)
        {
            if ((uint)copy >= avoided.Length || !avoided[copy])
                candidates[count++] = copy;
        }

        id = count > 0 ? candidates[World.Random.Range(0, count)] : NoCard;
        return count > 0 && stock.Remove(id);
    }
}
