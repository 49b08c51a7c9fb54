using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>Where a seat's own pieces stood at one moment, on the board and on the bench.</summary>
internal sealed class Lineup
{
    private readonly QMGameManager seat;

    // In the order in which they came to the board.
    private readonly List<(AIController Piece, Cell Cell)> board;
    private readonly List<SceneObject?> bench;

    public Lineup(QMGameManager seat)
    {
        this.seat = seat;
        board = seat.piecesManager.OwnOnBoard().ConvertAll(piece => (piece, piece.Character.Cell));
        bench = seat.chessBoard.PlacesPutChessIn.ConvertAll(place => place.Chess);
    }

    /// <summary>Stands them there again, whoever has moved since.</summary>
    public void Restore()
    {
        var (table, pieces) = (seat.chessBoard, seat.piecesManager);

        foreach (var piece in pieces.OwnOnBoard())
        {
            table.ReleasePiece(piece);
            pieces.ReleaseChess(piece);
        }

        table.PlacesPutChessIn.ForEach(place => place.Chess = null);

        foreach (var (place, piece) in table.PlacesPutChessIn.Zip(bench))
            table.PutPieceToPlace(piece, place);

        // The own pieces come before the opponent's.
        pieces.listChessOnBoard.InsertRange(0, board.Select(post => post.Piece));

        foreach (var (piece, cell) in board)
            table.PutFromOutSideToBoard(piece.Object, cell);

        pieces.SaveChessPlayerOwned();
    }
}
