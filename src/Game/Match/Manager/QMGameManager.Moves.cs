using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Merge;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// Moves between board and bench: those of the player, and those by which the board gets as many pieces as the king has
// levels. Client and battle server make the latter each by itself, so no choice among them is left to chance.
public partial class QMGameManager
{
    private readonly ExcessMarks excessMarks;
    private bool isFinishing;

    public QMChessFilterMananger ChessInBoardFilter => field ??= new QMChessFilterMananger(this);

    public QMChessFilterMananger ChessInBenchFilter => field ??= new QMChessFilterMananger(this);

    /// <summary>All that the player owns: the bench by its places, then the board.</summary>
    public List<AIController> OwnPieces => [.. chessBoard.GetAffected(), .. piecesManager.OwnOnBoard()];

    /// <summary>Pieces may come to the board, leave it and merge there. In READY only the merges that are still due may do so.</summary>
    internal bool IsBoardOpen => !IsBoardBusy || (IsReadyPhase && isFinishing);

    /// <summary>The unit stands on the board, which is busy with a fight.</summary>
    public bool IsChessPieceOnBoardReadyBattle(AIController? unit) =>
        unit is not null && !IsPreparePhase && !isWaitingPhase && piecesManager.listChessOnBoard.Contains(unit);

    /// <summary>The unit stands on the board outside the preparation, in the waiting phase too.</summary>
    public bool IsChessPieceOnBoardReadyBattle(BaseCharacter? unit) =>
        !IsPreparePhase && piecesManager.listChessOnBoard.Exists(piece => piece.Character == unit);

    /// <summary>Puts an own piece on a cell of the own half. Who stands there goes to where it comes from.</summary>
    public bool Move(AIController piece, Cell cell)
    {
        if (!CanTouch(piece) || !IsBoardOpen || !CellSet.OwnHalf.Contains(cell) || !CanMakeWay(chessBoard.GetPiece(cell).chessObj))
            return false;

        Post(MessageType.OnPutChessToBoard, new PutPieceInfo(piece.Object, cell, chessBoard.GridForChessObj(piece.Object)));
        return true;
    }

    /// <summary>The same for a place of the bench.</summary>
    public bool Move(AIController piece, PlacePutChess place)
    {
        if (!CanTouch(piece))
            return false;

        Post(MessageType.OnChessWithPool,
            new PutPieceInfo(piece.Object, BoardGeometryHexagon.EMPTY_GRID, chessBoard.GridForChessObj(piece.Object), place));
        return true;
    }

    /// <summary>Writes a unit into the list of the board; false when it is there already.</summary>
    public bool AddNewChessToChessManager(AIController unit)
    {
        if (piecesManager.listChessOnBoard.Contains(unit))
            return false;

        piecesManager.listChessOnBoard.Add(unit);

        // All others have been set up for the fight already.
        if (IsOpponentSpawned)
            unit.Init(this, null);

        return true;
    }

    /// <summary>
    /// Sends the pieces that are too many to the bench, and sells those that find no place there. A battle server leaves the selling to
    /// the client of a connected player, who may have made room in the last moment.
    /// </summary>
    public void ActionWithExcessChessPiece()
    {
        excessMarks.Clear();

        foreach (var piece in ExcessPieces())
        {
            if (chessBoard.IsFull && MayStillReport)
                unplaced.SetAside(piece);
            else
                TakeOffBoard(piece, isUpgrade: false);
        }
    }

    /// <summary>Fills the board from the bench, one piece after the other, until the king's level is reached.</summary>
    public void AutoFillChess()
    {
        for (int missing = playerLevel - piecesManager.OwnOnBoard().Count; missing > 0; missing--)
        {
            // Of equals the one on the first place: the sort keeps their order.
            ChessInBenchFilter.PointToList([.. chessBoard.GetAffected().OrderDescending(CompareStrength.Instance)]);
            ChessInBoardFilter.PointToList(piecesManager.OwnOnBoard());

            if (ChessInBoardFilter.ChooseActionFill(ChessInBenchFilter, amount: 1) == 0)
                return;
        }
    }

    /// <summary>Marks the pieces that are too many.</summary>
    public void RedHighlightExcessChessPiece() => excessMarks.Renew();

    /// <summary>Takes a piece out of all lists of the seat. Its object stays, and may be seen for a while.</summary>
    internal void TakeOutOfPlay(AIController piece)
    {
        piece.Object.Tag = GameTag.BeRemoving;
        piecesManager.ReleaseChess(piece);
        chessBoard.ReleasePiece(piece);

        if (chessBoard.FindPlaceWithIndex(piece.indexPlace) is { } place)
        {
            piece.Object.SetParent(null);
            place.Chess = null;
        }

        piecesManager.SaveChessPlayerOwned();
    }

    /// <summary>Removes a piece that the player does not have on the battle server. It brings no gold.</summary>
    internal void TakeAway(AIController piece)
    {
        Screen?.RemoveAI(piece);
        TakeOutOfPlay(piece);
        piece.Object.Destroy();
    }

    /// <summary>Asks for the merge check, where merges are made.</summary>
    internal void RequestMergeCheck(PutPieceInfo put)
    {
        if (!IsRemote)
            Post(MessageType.RequestCheckUpgradeWhenPutPieceToPlace, put, MessageBus.NextUpdate);
    }

    private bool CanTouch(AIController piece) =>
        !isEndGame && piece.Exists() && !piece.IsWaittingUpgrade
        && (chessBoard.GetAffected().Contains(piece) || unplaced.IsUndecided(piece)
            || (IsBoardOpen && piecesManager.OwnOnBoard().Contains(piece)));

    private bool CanMakeWay(SceneObject? occupant) => occupant?.Get<AIController>() is not { } piece || CanTouch(piece);

    /// <summary>The fewest stars go first, and of equals the one who came to the board first.</summary>
    public List<AIController> ExcessPieces()
    {
        var own = piecesManager.OwnOnBoard();
        return [.. own.Where(piece => !piece.IsWaittingUpgrade).OrderBy(piece => piece.Home.Star).Take(own.Count - playerLevel)];
    }

    /// <summary>To the first free place of the bench. Without one it is sold.</summary>
    internal void TakeOffBoard(AIController piece, bool isUpgrade)
    {
        if (chessBoard.FirstFreePlace is not { } place)
        {
            new SellChessBeSelected(this).Execute(piece);
            return;
        }

        var from = chessBoard.GridForChessObj(piece.Object);
        Post(MessageType.OnPutChessToPool, new PutPieceInfo(piece.Object, BoardGeometryHexagon.EMPTY_GRID, from, place, isUpgrade));
    }

    private void OnPutPieceToBoard(PutPieceInfo put)
    {
        if (chessBoard.PutPieceToBoard(put))
            OnNewPieceOnBoard(put);
    }

    private void OnNewPieceOnBoard(PutPieceInfo put)
    {
        if (put.pieceObj?.Get<AIController>() is not { } piece)
            return;

        AddNewChessToChessManager(piece);
        piecesManager.SaveChessPlayerOwned();
        RedHighlightExcessChessPiece();
        RequestMergeCheck(put);
    }

    private void OnSwapPieceToPool(PutPieceInfo put)
    {
        if (put.place is null || put.pieceObj?.Get<AIController>() is not { } piece)
            return;

        piecesManager.ReleaseChess(piece);
        chessBoard.SwapTwoPieceInPool(put);
        piecesManager.SaveChessPlayerOwned();
        RedHighlightExcessChessPiece();
    }
}
