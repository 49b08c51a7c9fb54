using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// The end of a preparation. A client closes its board when it hears of it. The battle server does so earlier, and what its player has done
// until he heard is still on the way: it is done to the board as it was before, which then is closed again. So both ends come to the same.
public partial class QMGameManager
{
    // Who stood where before the board was closed, in the order in which they came.
    private List<(AIController Piece, Cell Cell)> boardBeforeClosing = [];
    private List<SceneObject?> benchBeforeClosing = [];

    /// <summary>Gives the board as many pieces as the king has levels.</summary>
    public void CloseBoard()
    {
        boardBeforeClosing = piecesManager.OwnOnBoard().ConvertAll(piece => (piece, piece.Character.Cell));
        benchBeforeClosing = chessBoard.PlacesPutChessIn.ConvertAll(place => place.Chess);
        ActionWithExcessChessPiece();
        AutoFillChess();
    }

    /// <summary>On a battle server, in READY: something that the player did when he was still preparing.</summary>
    internal void DoBeforeClosing(Action action)
    {
        OpenBoardAgain();
        gamePhase = GamePhase.PREPARE;

        try
        {
            action();
        }
        finally
        {
            gamePhase = GamePhase.READY;
            CloseBoard();
        }
    }

    private void OpenBoardAgain()
    {
        foreach (var piece in piecesManager.OwnOnBoard())
        {
            chessBoard.ReleasePiece(piece);
            piecesManager.ReleaseChess(piece);
        }

        chessBoard.PlacesPutChessIn.ForEach(place => place.Chess = null);

        foreach (var (place, piece) in chessBoard.PlacesPutChessIn.Zip(benchBeforeClosing))
            chessBoard.PutPieceToPlace(piece, place);

        // The own pieces come before the opponent's.
        piecesManager.listChessOnBoard.InsertRange(0, boardBeforeClosing.Select(post => post.Piece));

        foreach (var (piece, cell) in boardBeforeClosing)
            chessBoard.PutFromOutSideToBoard(piece.Object, cell);

        piecesManager.SaveChessPlayerOwned();
    }
}
