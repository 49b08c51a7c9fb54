/*
 * Plays whole matches on one offline seat, without a server's messages. The first test listens to
 * the countdown up to the battle. The second makes random moves until the king falls, and after
 * each turn CheckBooks compares pool, shop and pieces, so a copy lost or doubled shows close to
 * the move that caused it.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Matches;

public sealed class OfflineMatchTests
{
    [Fact]
    public void A_countdown_tells_its_length_first_and_zero_last()
    {
        using var table = new Table(SeatRole.Offline);
        var ticks = table.Hear(MessageType.OnCooldown);

        while (!table.Seat.IsBattlePhase)
            table.Run(0.5f);

        var told = ticks.Select(message => (CooldownData)message.Data!).ToLookup(tick => tick.gamePhase, tick => tick.intCooldown);
        // Both ends are told, the full length and zero, which makes one tick more than the
        // seconds. The ready phase shows it with six ticks for five seconds.
        Assert.Equal(table.Seat.timePrepare + 1, told[GamePhase.PREPARE].Count());
        Assert.Equal([5, 4, 3, 2, 1, 0], told[GamePhase.READY]);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void A_player_who_tries_anything_at_any_time_plays_until_his_king_falls_and_no_copy_is_lost(ulong seed)
    {
        // The seed sets both the match and the hand, so a failing run can be repeated by its
        // number.
        using var table = new Table(SeatRole.Offline, seed: seed);
        var (seat, hand) = (table.Seat, new GameRandom(seed));
        var dialogs = table.World.Set<Prompts>(new Dialogs());
        var purchases = table.Hear(MessageType.OnBuyChessSuccess, MessageType.OnBuyAndPutChessSuccess);

        while (!seat.isEndGame)
        {
            // The upper bound also stops a match that would not come to an end.
            Assert.InRange(seat.round, 1, 60);

            // Strangers have one star: a grown army would beat them for ever.
            if (seat.round <= 20)
                TryAnything(table, hand);
            else
                seat.OwnPieces.ForEach(piece => seat.Sell(piece));

            table.Run(hand.Range(0, 3) * 0.25f);
            CheckBooks(seat, standIns: purchases.Count(purchase =>
                purchase.Data is BuyChessInfo { pieceId: ChessPool.IO } or BuyAndPutChessInfo { pieceId: ChessPool.IO }));
        }

        // Ten seconds after the end the round has not moved on, and the result was shown a single
        // time.
        int last = seat.round;
        table.Run(10);
        Assert.Equal((0, last), (seat.playerHP, seat.round));
        Assert.Equal([UIDialogName.ResultDialog], ((Dialogs)dialogs).Shown);
    }

    private static void TryAnything(Table table, GameRandom hand)
    {
        var seat = table.Seat;
        // Row 4 lies outside the player's half, so some of the moves and purchases aim at a cell
        // that must be refused.
        var (cell, place) = (new Cell(hand.Range(0, 7), hand.Range(0, 5)), table.Place(hand.Range(0, 8)));
        var piece = seat.OwnPieces is { Count: > 0 } own ? hand.Pick(own) : null;
        // Prefers a card of which he already has a copy with one star, or else merges would be
        // rare. If there is none, an index beyond the end of the shop yields card 0, so a purchase
        // of nothing is tried as well.
        int card = seat.roundInfo.drawChesses.FirstOrDefault(id => seat.OwnPieces.Exists(mine => mine.IsCopyOf(id, 1)));
        card = card > 0 ? card : seat.roundInfo.drawChesses.ElementAtOrDefault(hand.Range(0, 20));

        // The first case that matches wins, so the limits add up: 0 to 29 buys to the bench, 30 to
        // 39 onto a cell. Without a piece the guarded cases fail and 45 to 86 fall through to the
        // reroll. From 95 on he does nothing.
        switch (hand.Range(0, 100))
        {
            case < 30: seat.Buy(card); break;
            case < 40: seat.Buy(card, cell); break;
            case < 45: seat.Buy(card, place: place); break;
            case < 65 when piece is not null: seat.Move(piece, cell); break;
            case < 85 when piece is not null: seat.Move(piece, place); break;
            case < 87 when piece is not null: seat.Sell(piece); break;
            case < 90: seat.Reroll(); break;
            case < 91: seat.BuyExp(); break;
            case < 92: table.Post(MessageType.OnLockDrawChess); break;
            case < 95: seat.SwitchToNextGamePhase(); break;
        }
    }

    private static void CheckBooks(QMGameManager seat, int standIns)
    {
        var pool = seat.PoolData;
        // Pieces that wait for a merge are replaced by the result of that merge, or their copies
        // would count twice. Units that the pool does not stock are left out, here and among the
        // cards.
        var pieces = seat.OwnPieces.Where(piece => !piece.IsWaittingUpgrade)
            .Concat(seat.UpgradeCharacterController.QueueRequest.Select(merge => merge.ModelUpgade))
            .Where(piece => pool.GetChessCountByLevel(pool.LevelByChess.GetValueOrDefault(piece.Home.Id)) > 0);
        int cards = seat.roundInfo.drawChesses.Count(id => pool.GetChessCountByLevel(pool.LevelByChess.GetValueOrDefault(id)) > 0);

        // The full stock: for every unit with a level, the number of copies that its level has.
        int all = pool.LevelByChess.Values.Sum(pool.GetChessCountByLevel);

        // A stand-in becomes a copy of the unit that it merges with.
        Assert.InRange(pool.pool.Values.Sum(level => level.Count) + cards + pieces.Sum(piece => piece.Copies), all, all + standIns);
        Assert.True(seat.playerGold >= 0 && seat.HeldPiece is null);
        Assert.Distinct(seat.OwnPieces);

        // The comparison below is for the prepare phase, when no fight changes the board.
        if (!seat.IsPreparePhase)
            return;

        // The formation, the list of pieces and the map of the board describe the same thing and
        // must change together.
        var formation = seat.piecesManager.chessPlayerOwnedOnBoard;
        Assert.Equal(seat.piecesManager.listChessOnBoard, formation.Values);
        Assert.Equal(formation.Count, seat.chessBoard.map.Count);
        Assert.All(formation, pair => Assert.Same(pair.Value.Object, seat.chessBoard.GetPiece(pair.Key).chessObj));
    }

    private sealed class Dialogs : Prompts
    {
        public List<UIDialogName> Shown { get; } = [];

        public override void ShowDialog(UIDialogName name, object? parameter = null) => Shown.Add(name);
    }
}
