/*
 * Plays out what can come between the purchase of a third copy and its merge when the bench is
 * full: a closing board, a cut line, a restarted program. The tests fill the bench through the
 * client's table with Do, which also lets the client merge and report as usual. Send goes past
 * that table, so a purchase sent that way has no report of a merge behind it, and the server is
 * left with a held piece. Most tests then run into round two, where held or unplaced pieces must
 * have been settled, and look at the server's seat.
 */
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Sparring;
using static Quellmark.Harness.Chessmen;

namespace Quellmark.Simulations;

/// <summary>With a full bench a piece can still be bought for a merge. The battle server holds it until the merge is made.</summary>
public class HeldPieceTests
{
    [Fact]
    public void A_late_purchase_for_a_merge_that_cannot_be_made_gets_a_place()
    {
        var match = BattleLinkTests.Begin();
        var (ada, seat) = (match.Players[0], match.SeatOf(match.Players[0]));
        // The first eight cards fill the bench and the last Pawn stays in the shop. With it she
        // would own two Pawns, one too few for a merge.
        match.Deal(ada, gold: 50, Tables.PiecesFor(1)[3], Pawn, Rook, Rook, Bishop, Bishop, Queen, Jester, Pawn);
        BuyAll(ada, ada.Table!.roundInfo.drawChesses[..8]);
        match.Hosted.RunUntil(GamePhase.READY);
        var (gold, pieces) = (seat.playerGold, seat.OwnPieces.Count);

        // The server's bench had none when she acted. It has one again when the board is closed.
        ada.Send(new C2S_UserBuyChess(new() { pieceId = Pawn, pieceInstanceId = 4711 }));
        // The lock follows the purchase at once. Its effect shows that the server goes on with her
        // messages after such a purchase.
        ada.Send(new C2S_LockDrawChess(isShut: true));
        match.Run(0.3);
        Assert.Equal((true, gold - 1), (seat.isLockDrawChess, seat.playerGold));

        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(2);
        // The Pawn is no longer held and counts as one more piece: it was neither merged nor taken
        // away.
        Assert.Equal((null, pieces + 1), (seat.HeldPiece, seat.OwnPieces.Count));
    }

    /// <summary>His line hangs while the board closes, so his sale comes too late: his bench has a free place, and the server's has none.</summary>
    [Fact]
    public void What_is_bought_for_a_place_that_the_server_does_not_have_is_paid_back_when_it_goes()
    {
        var match = BattleLinkTests.Begin();
        var ada = match.Players[0];
        int[] units = Tables.PiecesFor(1);
        // Nine different units: one goes to the board and eight fill the bench, so none of them
        // can merge.
        match.Deal(ada, gold: 50, units[..9]);
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(units[0], new Cell(2, 2))));
        BuyAll(ada, units[1..9]);
        match.Run(0.5);
        match.Deal(ada, gold: 20, units[9]);

        match.Until(() => match.Match.cooldownData.intCooldown <= 1, "the preparation is nearly over");
        Simulation.Cut(ada.World);
        // With his board empty, his table sends a piece from the bench to fight when the board
        // closes, which frees a place. The server still has the sold piece on the board, so its
        // bench stays at eight.
        ada.Do(table => Assert.True(table.Sell(table.piecesManager.OwnOnBoard()[0])));
        match.Hosted.RunUntil(GamePhase.BATTLE);
        match.Run(0.5);
        Simulation.Cut(ada.World, isCut: false);

        match.Until(() => ada.Table!.IsFinishedRound, "his fight is over");
        // The place is free on his table only. The server gets a purchase for a place that is
        // taken there.
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(units[9], place: table.chessBoard.FirstFreePlace)));
        match.Until(() => ada.Table is { IsPreparePhase: true, round: 2 } && ada.Link!.Sync.IsSettled, "the next round begins");
        match.Run(2);

        // Comparing the two tables covers the outcome on both sides; the next line makes sure that
        // nothing is still waiting for a place.
        Assert.Null(match.FirstDifference(ada));
        Assert.Empty(match.SeatOf(ada).Unplaced);
    }

    [Fact]
    public void Who_dies_between_a_purchase_and_its_merge_finds_the_merged_piece()
    {
        var match = BattleLinkTests.Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 50, Pawn, Pawn, Rook, Rook, Bishop, Bishop, Queen, Jester, Pawn);
        BuyAll(ada, ada.Table!.roundInfo.drawChesses[..8]);
        match.Run(0.5);

        // The third Pawn, sent without the merge that her own table would have reported.
        ada.Send(new C2S_UserBuyChess(new() { pieceId = Pawn, pieceInstanceId = 4711 }));
        // The purchase has to arrive before the restart, or there would be nothing to hold.
        match.Run(0.3);
        match.Simulation.Restart(ada.World);
        match.Until(() => ada.Table is { IsPreparePhase: true }, "she is back");

        Assert.Single(ada.Table!.OwnPieces, piece => piece.Home.Id == Pawn && piece.Home.Star == 2);
        // Eight pieces and the bought one make nine; three Pawns become one, which leaves seven.
        Assert.Equal(7, ada.Table.OwnPieces.Count);
    }

    /// <summary>
    /// His line dies between a purchase and the report of its merge. It is back as the bell rings, and he moves a piece before he hears it.
    /// </summary>
    [Fact]
    public void Who_comes_back_as_the_bell_rings_finds_his_merged_piece()
    {
        var match = new LinkedMatch(seed: 15, players: 1, bots: 1, new PhaseLengths(Prepare: 25, Ready: 5, Battle: 25));
        match.Simulation.Network.Delay = 0.15;
        match.Begin();
        var (ada, seat) = (match.Players[0], match.SeatOf(match.Players[0]));
        match.Deal(ada, gold: 50, Pawn, Pawn, Rook, Rook, Bishop, Bishop, Queen, Jester, Pawn);
        BuyAll(ada, ada.Table!.roundInfo.drawChesses[..8]);
        match.Run(0.5);

        // The purchase and the report of the merge leave together. Uneven delays let them arrive
        // apart, and the fixed seed makes that gap repeatable.
        match.Simulation.Network.Jitter = 0.15;
        match.Until(() => match.Match.cooldownData is { gamePhase: GamePhase.PREPARE, intCooldown: <= 11 }, "eleven seconds are left");
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(Pawn)));
        match.Until(() => seat.HeldPiece is not null, "the purchase arrives before its merge");
        // The cut falls into the gap: the server holds the third Pawn and has not heard of the
        // merge.
        Simulation.Cut(ada.World);
        // The line comes back shortly before the preparation ends. With 11 on the clock, this
        // waits 10.3 seconds.
        match.Run(match.Match.cooldownData.intCooldown - 0.7);
        Simulation.Cut(ada.World, isCut: false);
        match.Simulation.Network.Jitter = 0;

        for (int frame = 0; match.Match.gamePhase != GamePhase.BATTLE; frame++)
        {
            match.Simulation.Step();

            // He moves on every second frame for as long as his own table believes in the
            // preparation, so that moves are under way when the server's phase changes. The place
            // runs through the bench: frames 0, 2 and 4 give 0, 1 and 2, and frame 16 starts again
            // at 0.
            if (frame % 2 == 0 && ada.Link?.HostBattleServer is not null && ada.Table is { IsPreparePhase: true })
                ada.Do(table => table.Move(table.chessBoard.GetAffected()[1], table.chessBoard.PlacesPutChessIn[frame / 2 % 8]));
        }

        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(2);
        Assert.Contains(seat.OwnPieces, piece => piece.Home.Id == Pawn && piece.Home.Star == 2);
    }

    /// <summary>She shops in READY. Her program dies between a purchase for a merge and the report of it, and is back at once.</summary>
    [Fact]
    public void What_was_bought_or_merged_in_ready_is_there_after_a_return()
    {
        var match = new LinkedMatch(seed: 15, players: 1, bots: 1, new PhaseLengths(Prepare: 25, Ready: 5, Battle: 25));
        match.Simulation.Network.Delay = 0.05;
        match.Begin();
        var (ada, seat) = (match.Players[0], match.SeatOf(match.Players[0]));
        int other = Tables.PiecesFor(1)[5];
        // Seven pieces, not eight. When the board closes one of them goes out to fight, and six
        // remain on the bench.
        match.Deal(ada, gold: 50, Pawn, Pawn, Rook, Rook, Bishop, Bishop, Queen);

        // One of them fights.
        BuyAll(ada, ada.Table!.roundInfo.drawChesses);
        match.Run(0.5);
        match.Deal(ada, gold: 50, other, Queen, Jester, Rook, Bishop);
        match.Until(() => ada.Table!.IsReadyPhase, "she hears of it");
        match.Run(0.2);

        // The third Rook merges in READY, so this merge too must survive the restart.
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(Rook)));
        match.Run(0.2);

        // The bench must be full again for the next purchase to be held. If no Rook is fighting,
        // it has five pieces after the merge, and the unit in other, the Queen and the Jester fill
        // it. The Bishop stays in the shop as the third copy.
        while (!ada.Table!.chessBoard.IsFull)
            ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(table.roundInfo.drawChesses[0])));

        match.Run(0.2);
        // Unit and star are copied out as values, since the pieces themselves may change or go.
        var before = seat.OwnPieces.ConvertAll(piece => (piece.Home.Id, piece.Home.Star));

        // The report of the merge is lost with her program.
        ada.Send(new C2S_UserBuyChess(new() { pieceId = Bishop, pieceInstanceId = 4711 }));
        match.Until(() => seat.HeldPiece is not null, "the purchase arrives");
        match.Simulation.Restart(ada.World);
        match.Until(() => ada.Table is { IsReadyPhase: true }, "she is back");
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(2);

        var after = seat.OwnPieces.ConvertAll(piece => (piece.Home.Id, piece.Home.Star));
        Assert.Contains((Bishop, 2), after);
        // The Bishops are left out because three of them became one. The rest, with the merged
        // Rook, must be the same, in whatever order the seat lists them.
        Assert.Equal(before.Where(unit => unit.Id != Bishop).Order(), after.Where(unit => unit.Id != Bishop).Order());
    }

    /// <summary>A changed client buys the third copy, keeps the merge to itself, and sells the other two.</summary>
    [Fact]
    public void Nobody_has_the_gold_for_two_copies_and_the_merged_piece()
    {
        var match = BattleLinkTests.Begin();
        var (eve, seat) = (match.Players[0], match.SeatOf(match.Players[0]));
        int dear = Tables.PiecesFor(5)[0];
        int[] units = Tables.PiecesFor(1)[..8];
        match.Deal(eve, gold: 90, [dear, dear, .. units]);
        // Experience is bought first so that her level allows two pieces on the board.
        eve.Do(table => Assert.All(Enumerable.Range(0, 5), _ => table.BuyExp()));
        eve.Do(table => Assert.Equal(Purchase.Bought, table.Buy(dear, new Cell(2, 2))));
        eve.Do(table => Assert.Equal(Purchase.Bought, table.Buy(dear, new Cell(3, 2))));
        BuyAll(eve, units);
        match.Run(0.5);
        // The gold is now just the price of the third copy, so the sum below starts from zero
        // after the purchase.
        match.Deal(eve, gold: 5, dear);

        eve.Send(new C2S_UserBuyChess(new() { pieceId = dear, pieceInstanceId = 4711 }));
        match.Hosted.RunUntil(GamePhase.READY);
        // The copies are looked up on the server before she asks for her seat again, and are sold
        // under these numbers afterwards.
        var copies = seat.piecesManager.OwnOnBoard().FindAll(piece => piece.Home.Id == dear);
        eve.Send(new C2S_ResumeGame(eve.Id));
        copies.ForEach(copy => eve.Send(new C2S_UserSellChess(new() { pieceInstanceId = copy.Object.GetNetId() })));
        match.Run(0.5);

        // 5 - 5 for the third copy, then 5 for each of the two sold: 10. With that gold she may
        // keep the third copy only as a single star.
        Assert.Equal(10, seat.playerGold);
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(2);
        Assert.Equal(1, Assert.Single(seat.OwnPieces, piece => piece.Home.Id == dear).Home.Star);
    }

    /// <summary>
    /// The line hangs while the board closes, and he makes room on his bench. The bought copy gets a place there before it merges; the
    /// server, which hears of it when the fight has begun, has none.
    /// </summary>
    [Fact]
    public void A_merge_that_arrives_after_the_bell_stays_made()
    {
        var match = new LinkedMatch(seed: 35, players: 1, bots: 1, new PhaseLengths(Prepare: 6, Ready: 2, Battle: 12));
        match.Simulation.Network.Delay = 0.05;
        match.Begin();
        var ada = match.Players[0];
        int[] units = Tables.PiecesFor(1);
        int dear = Tables.PiecesFor(5)[0];
        match.Deal(ada, gold: 60, [dear, dear, .. units[..9]]);
        ada.Do(table => table.Buy(dear, new Cell(2, 2)));
        ada.Do(table => table.Buy(dear, new Cell(3, 2)));
        ada.Do(table => table.Buy(units[8], new Cell(1, 1)));
        BuyAll(ada, units[..8]);
        match.Run(0.4);
        match.Deal(ada, gold: 5, dear);
        // The longer delay begins only after the table is set up, so the purchases above still
        // arrive quickly.
        match.Simulation.Network.Delay = 0.35;

        match.Run(4);
        Simulation.Cut(ada.World);
        ada.Do(table => Assert.All(table.chessBoard.GetAffected()[3..5], piece => Assert.True(table.Sell(piece))));
        match.Hosted.RunUntil(GamePhase.READY);
        // READY lasts two seconds, so the server is about 0.75 seconds into the fight. His table
        // has heard nothing of it and still prepares, which the next line checks.
        match.Run(2.75);
        ada.Do(table => Assert.Equal((true, Purchase.Bought), (table.IsPreparePhase, table.Buy(dear))));
        match.Run(0.06);
        // The line is back 0.06 seconds after the purchase. With 0.35 seconds of delay, purchase
        // and merge reach the server well inside the twelve seconds of the fight.
        Simulation.Cut(ada.World, isCut: false);

        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(2);
        Assert.Contains(match.SeatOf(ada).OwnPieces, piece => piece.Home.Id == dear && piece.Home.Star == 2);
    }

    /// <summary>
    /// Each purchase must succeed, since the tests count on a bench that is filled exactly. No
    /// place is given, so the table chooses it.
    /// </summary>
    private static void BuyAll(LinkedPlayer player, int[] cards) =>
        player.Do(table => Assert.All(cards, card => Assert.Equal(Purchase.Bought, table.Buy(card))));
}
