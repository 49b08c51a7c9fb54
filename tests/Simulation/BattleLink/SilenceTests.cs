/*
 * Cuts Ada's line shortly before the preparation ends, lets her act on her own table alone, and
 * checks that table and seat agree on gold and pieces once the line is back.
 */
using Quellmark.Game.Match;
using Quellmark.Harness;

namespace Quellmark.Simulations;

/// <summary>A player's line stands still when his preparation ends, for less time than a link lasts.</summary>
public sealed class SilenceTests : IDisposable
{
    private readonly Evening evening = new(seed: 5);

    public void Dispose() => evening.Dispose();

    /// <summary>Heard of again when both get ready for the fight, or in the fight.</summary>
    [Theory]
    [InlineData("sells", 5)]
    [InlineData("sells", 2)]
    [InlineData("rises", 5)]
    [InlineData("rises", 2)]
    [InlineData("does nothing", 5)]
    [InlineData("does nothing", 2)]
    public void He_keeps_the_piece_for_which_he_has_made_room_and_sees_no_gold_that_is_not_his(string deed, int secondsLeft)
    {
        var ada = evening.JoinMatch("Ada");
        var seat = evening.SeatOf(ada);
        // Ten different units, so that none of them can merge and each can be told by its id.
        int[] units = [.. seat.PoolData.LevelByChess.Keys.Where(unit => unit != ChessPool.IO).Take(10)];

        evening.Stage(ada, own =>
        {
            own.playerGold = 20;
            own.PutOnBoard(units[0], star: 1, column: 2, row: 1);
            own.PutOnBoard(units[1], star: 2, column: 4, row: 1);
            Array.ForEach(units[2..], unit => own.PutOnBench(unit));
        });

        ada.WaitUntil(() => ada.Table.intCountdown == secondsLeft, "the last seconds");
        Simulation.Cut(ada.World);

        if (deed == "sells")
            ada.Sell(ada.Table.chessBoard.GetAffected()[0]);
        else if (deed == "rises")
            ada.BuyExp();

        // Nine seconds carry the silence past the end of the preparation, whether 5 or 2 were
        // left, so the server hears of her deed only afterwards.
        ada.Wait(9);
        Simulation.Cut(ada.World, isCut: false);
        ada.Wait(0.5);
        var owned = ada.Table.OwnPieces;
        Assert.Equal(seat.playerGold, ada.Table.playerGold);
        // The army is one piece too large. Selling one leaves nine with units[0] among them,
        // rising a level keeps all ten, and doing nothing costs units[0].
        Assert.Equal(deed != "does nothing", owned.Exists(piece => piece.Home.Id == units[0]));
        Assert.Equal(deed == "rises" ? 10 : 9, owned.Count);

        ada.WaitUntil(() => ada.Table is { IsPreparePhase: true, round: 2 }, "the next round", seconds: 100);
        ada.Wait(1);
        Assert.Null(SeatComparison.FirstDifference(ada.Table, seat));
        Assert.Equal(owned.ToHashSet(), ada.Table.OwnPieces.ToHashSet());
    }
}
