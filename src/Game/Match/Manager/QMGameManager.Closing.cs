using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// At the end of a preparation a seat closes its board: it fits the number of pieces to the king's level. The battle server does so first,
// and moves that the player made before he heard of it still arrive. They are made on the board as it was before closing, which is then
// closed again, so that both ends have the same army.
public partial class QMGameManager
{
    // Who stood where before the board was closed, in the order in which they came.
    private List<(AIController Piece, Cell Cell)> boardBeforeClosing = [];
    private List<SceneObject?> benchBeforeClosing = [];

    // On a battle server: pieces beyond the king's level that found the bench full. Their owner's client has sold them or made room, and
    // its message is still on the way. They take no part in the fight.
    private readonly List<AIController> undecided = [];

    /// <summary>Pieces that stand neither on the board nor on the bench, until the player's client reports what becomes of them.</summary>
    public IEnumerable<AIController> Unplaced => undecided.Where(StandsNowhere).Append(HeldPiece).OfType<AIController>();

    /// <summary>Takes pieces off the board, or fills it from the bench, until there are as many as the king has levels.</summary>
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

        undecided.Clear();
        piecesManager.SaveChessPlayerOwned();
    }

    private void SetAside(AIController piece)
    {
        chessBoard.ReleasePiece(piece);
        piecesManager.ReleaseChess(piece);
        piecesManager.SaveChessPlayerOwned();
        undecided.Add(piece);
    }

    /// <summary>
    /// The next preparation begins. Undecided pieces of which nothing was reported go to the bench or back to the board, or are sold.
    /// </summary>
    private void PutUndecidedAway()
    {
        foreach (var piece in undecided.Where(StandsNowhere).ToList())
        {
            var cell = piece.Character.Cell;

            if (chessBoard.IsFull && piecesManager.OwnOnBoard().Count < playerLevel && chessBoard.IsFreeGrid(cell))
                Post(MessageType.OnPutChessToBoard, new PutPieceInfo(piece.Object, cell, BoardGeometryHexagon.EMPTY_GRID));
            else
                TakeOffBoard(piece, isUpgrade: true);
        }

        undecided.Clear();
    }

    private bool StandsNowhere(AIController piece) => piece.Exists() && piece.Object.Tag == GameTag.Player
        && piece.indexPlace == AIController.NotOnBench && !piecesManager.listChessOnBoard.Contains(piece);
}
