/*
 * Checks what ChessPool puts into a shop: how often levels come, which units are avoided, and how
 * special cards bypass the stock. The third argument of DrawChessPieces is the old shop, whose
 * cards go back before new ones are drawn. Tests that need a certain result make the pool tiny or
 * raise a chance until it cannot fail.
 */
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;

namespace Quellmark.Game.Tests.Matches;

public sealed class PoolTests
{
    private static readonly ChessPool.SSRInfo nothing = ChessPool.SSRInfo.None;

    [Fact]
    public void Levels_come_as_often_as_their_thresholds_say()
    {
        using var table = new Table(SeatRole.Server);
        var pool = table.Pool;
        // Index 0 collects cards without a level, since GetValueOrDefault gives 0 for them.
        var levels = new int[7];
        int[] shop = [];

        for (int i = 0; i < 1000; i++)
        {
            foreach (int card in shop = pool.DrawChessPieces(5, 5, shop, nothing, null, null))
                levels[pool.LevelByChess.GetValueOrDefault(card)]++;
        }

        // 1000 shops of 5 are 5000 cards, so a count divided by 50 is a percentage. It may be off
        // by two points.
        Assert.All(levels.Zip([0.5, 40, 33, 24, 3, 0, 0]), pair => Assert.Equal(pair.Second, pair.First / 50.0, tolerance: 2));
    }

    [Fact]
    public void What_was_shown_and_what_is_complete_is_avoided_while_there_is_anything_else()
    {
        using var table = new Table(SeatRole.Server);
        var pool = table.Pool;
        // One copy of each unit of level 5 is the whole stock, so the order in which the cards run
        // out is the order of preference.
        pool.CreatePool(new ChessPoolData { ChessEmitCount = 1, ChessDistributionByLevel = new() { [5] = 1 } });
        int[] shown = [.. pool.ChessListByLevel[5][..2]], others = [.. pool.ChessListByLevel[5][3..]];
        int complete = pool.ChessListByLevel[5][2];
        bool[] avoided = new bool[ChessPool.UnitIds];
        avoided[shown[0]] = avoided[shown[1]] = true;

        // Asks for 5 more than the others: two for the shown units, one for the complete one, and
        // two that find the stock empty and stay NoCard. The old shop holds nothing that could
        // refill the stock.
        int[] cards = pool.DrawChessPieces(
            1, others.Length + 5, [57, ChessPool.IO, ChessPool.NoCard], nothing, avoided, [complete]);

        Assert.Equal(others.Order(), cards[..^5].Order());
        Assert.Equal(shown.Order(), cards[^5..^3].Order());
        Assert.Equal([complete, ChessPool.NoCard, ChessPool.NoCard], cards[^3..]);
        // The draw has marked the complete unit in the array that was passed in.
        Assert.True(avoided[complete]);
        // The stock is empty now, so the one card to be had is the one that comes back with the
        // old shop.
        Assert.Equal([complete], pool.DrawChessPieces(1, 1, cards[^3..], nothing, null, null));
    }

    [Fact]
    public void Special_cards_are_not_taken_from_the_stock()
    {
        using var table = new Table(SeatRole.Server);
        var pool = table.Pool;
        Assert.Equal("35‱", pool.GetDisplaySSRChancePercent(ChessPool.SSRInfo.DefaultInfo));
        Assert.Equal("0%", pool.GetDisplaySSRChancePercent(nothing));

        pool.CreatePool(pool.Data with { IOChance = 1 });
        int stock = pool.pool.Values.Sum(level => level.Count);
        Assert.Equal([58, 58], pool.DrawChessPieces(1, 2, null, new(100_000, [58]), null, null));
        Assert.Equal([59, 59], pool.DrawChessPieces(1, 2, [58, 58], nothing, null, null));
        Assert.Equal(stock, pool.pool.Values.Sum(level => level.Count));
    }

    [Fact]
    public void Special_cards_without_a_row_in_a_hosts_table_stay_out_of_the_shop()
    {
        const string Units = "Configs/ClientOnly/ConfigUnitInfoData";
        string[] lines = TextFolder.ProgramContent.Read(Units)!.Split('\n');
        // The tab after the number keeps rows whose number merely begins with the same digits.
        var own = new MemoryTexts
        {
            [Units] = string.Join('\n', lines.Where(line => !line.StartsWith("58\t") && !line.StartsWith($"{ChessPool.IO}\t"))),
        };

        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent, Replacements = own }).Enter();
        var pool = ChessPool.Create(World.Current);
        // Both special cards would be certain, but without a row they have no level and ordinary
        // units must fill the shop.
        pool.CreatePool(pool.Data with { IOChance = 1 });
        int[] shop = pool.DrawChessPieces(1, 5, null, new(100_000, [58]), null, null);
        Assert.All(shop, card => Assert.Contains(card, pool.LevelByChess));
    }
}
