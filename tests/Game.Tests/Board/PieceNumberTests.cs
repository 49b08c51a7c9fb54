/*
 * Checks the numbers by which a seat finds its pieces: unique within a seat, free to repeat
 * between seats, and not drawn again while a piece holds them. Each run enters a new World with
 * the program's content, and the helpers build bare seats and spawn real characters on row 0.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Board;

public class PieceNumberTests
{
    [Fact]
    public void Players_may_use_the_same_numbers_but_each_only_once()
    {
        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent }).Enter();
        var (mine, yours) = (Sit("me"), Sit("you"));
        var (first, second, other) = (Piece(mine, 0), Piece(mine, 1), Piece(yours, 0));
        // One piece goes to the bench, so the later lookup by number has to cover the bench as
        // well as the board.
        mine.chessBoard.PutPieceToPlace(second, mine.chessBoard.PlacesPutChessIn[3]);

        Assert.True(mine.TrySetNetId(first, 7));
        Assert.True(yours.TrySetNetId(other, 7));
        Assert.Same(first, mine.FindChessByInstanceId(7));
        Assert.Same(other, yours.FindChessByInstanceId(7));
        Assert.Same(second, mine.FindChessByInstanceId(second.GetNetId()));

        Assert.False(mine.TrySetNetId(second, 7));
        Assert.False(mine.TrySetNetId(second, 0));
        Assert.False(mine.TrySetNetId(second, -1));
        Assert.True(mine.TrySetNetId(first, 7)); // it is its own
    }

    [Fact]
    public void A_new_piece_does_not_take_the_number_of_one_that_came_back()
    {
        // The first run only learns which number the second piece draws. The second run gives that
        // very number to the first piece, so the draw meets a taken number and has to move on.
        int before = BuyAfterReturn(of: 5);
        Assert.NotEqual(before, BuyAfterReturn(of: before));

        // A program that was started anew with the same seed draws the same numbers again.
        static int BuyAfterReturn(int of)
        {
            using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent }).Enter();
            var seat = Sit("me");
            // The number must be set before the second piece is spawned, since spawning draws that
            // piece's number.
            seat.TrySetNetId(Piece(seat, 0), of);
            return Piece(seat, 1).GetNetId();
        }
    }

    private static QMGameManager Sit(string player)
    {
        var seat = new SceneObject(player).Add<QMGameManager>();
        seat.chessBoard = new SceneObject("Board").Add<ChessBoardHexagon>();
        seat.LayTable();
        return seat;
    }

    private static SceneObject Piece(QMGameManager seat, int column) =>
        seat.SpawnACharacter(1, 1, GameTag.Player, new Cell(column, 0))!.Object;
}
