using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

// Drops, swaps and steps. The books change at once, then the pieces hop or walk to where they stand.
public partial class ChessBoardHexagon
{
    /// <summary>Raised when a bought piece has come to stand on the board.</summary>
    public event Action<PutPieceInfo>? _callbackWhenPutANewChessToBoard;

    /// <summary>
    /// Moves a unit to a cell, which has to be free. A positive duration makes it fly so many seconds, as high as given or as
    /// the distance asks for.
    /// </summary>
    public void MovePiece(SceneObject piece, Cell from, Cell to, float height = -1, float jumpDuration = -1)
    {
        if (!BoardGeometryHexagon.CheckValidGrid(from) || !BoardGeometryHexagon.CheckValidGrid(to))
            return;

        ReleasePiece(from);
        SetPiece(piece, to);
        GetPiece(to).VisualizeMoveTo(GameManager, from, to, height, jumpDuration);
    }

    /// <summary>
    /// A piece was dropped on a cell. It changes places with an own piece that stands there, wherever it comes from: the
    /// board or the bench.
    /// </summary>
    /// <returns>False when the piece cannot stand there: it comes from outside and the cell is taken, or an enemy stands on it.</returns>
    public bool PutPieceToBoard(PutPieceInfo info)
    {
        Cell target = info.gridPoint;

        if (info.pieceObj is not { } piece || !piece.Exists() || !BoardGeometryHexagon.CheckValidGrid(target))
            return false;

        bool isTaken = IsPieceOnGridPoint(target);

        if (isTaken && !IsPiecePlayerOwned(target, GameTag.Player))
            return false;

        if (PlacePutChess.Of(piece) is { } place)
        {
            PutPieceFromPlaceToBoard(place, target);
            return true;
        }

        // The board knows better than the message from where the piece comes.
        Cell from = GridForChessObj(piece);

        if (from != BoardGeometryHexagon.EMPTY_GRID)
        {
            OnSwapChessInBoard(from, target);
            return true;
        }

        if (isTaken)
            return false;

        PutFromOutSideToBoard(piece, target);
        return true;
    }

    /// <summary>Takes the piece of a bench place to a cell. Who stands there goes to that place.</summary>
    /// <returns>The piece that had to go, or none.</returns>
    public SceneObject? PutPieceFromPlaceToBoard(PlacePutChess? place, Cell cell)
    {
        if (place?.Chess is not { } piece)
            return null;

        var displaced = OccupantOf(cell);

        if (displaced is not null)
        {
            // Through the bus, because the seat has to take it off its list, too. It is on the bench when the call returns.
            displaced.Active = true;
            var put = new PutPieceInfo(displaced, cell, BoardGeometryHexagon.EMPTY_GRID, place, isUpgrade: true);
            World.Bus.Post(Object, MessageType.OnPutChessToPool, put, MessageFilter);
        }
        else
        {
            place.Chess = null;
        }

        SetPiece(piece, cell);
        HopToCell(piece, cell);
        return displaced;
    }

    /// <summary>Exchanges what two cells hold, if anything.</summary>
    /// <returns>The piece that stood on the second cell, or none.</returns>
    public SceneObject? OnSwapChessInBoard(Cell from, Cell to)
    {
        var (moved, displaced) = (OccupantOf(from), OccupantOf(to));

        if (moved is null && displaced is null)
            return null;

        ReleasePiece(from);
        ReleasePiece(to);

        if (displaced is not null && displaced != moved)
        {
            SetPiece(displaced, from);
            HopToCell(displaced, from);
        }

        if (moved is not null)
        {
            SetPiece(moved, to);
            HopToCell(moved, to);
        }

        return displaced;
    }

    /// <summary>Stands a piece on a cell without any way to go.</summary>
    public void PutFromOutSideToBoard(SceneObject piece, Cell cell)
    {
        PieceMover.Of(piece).Stop();
        piece.SetParent(null);
        piece.Transform.Position = PointOf(cell);
        SetPiece(piece, cell);
        piece.Transform.Rotation = BoardGeometryHexagon.DIR_UP;
        World.Get<Presentation>().Play3D("SFX_Piece_Down", piece.Transform.Position);
    }

    /// <summary>Stands a piece on a free cell, in the middle of a fight too.</summary>
    public bool TryPutPieceToBoard(SceneObject piece, Cell cell)
    {
        if (!BoardGeometryHexagon.CheckValidGrid(cell) || IsPieceOnGridPoint(cell))
        {
            World.Log.Error($"Cannot put piece {piece.Name} to board {cell}!");
            return false;
        }

        PutFromOutSideToBoard(piece, cell);
        return true;
    }

    /// <summary>Whether a bought piece may go to the cell or the bench place of the record.</summary>
    public bool CanPutPieceFromOutSide(PutPieceInfo info) =>
        CanPutPieceFromOutSide(BoardGeometryHexagon.EMPTY_GRID, info.gridPoint, info.place);

    /// <summary>
    /// Whether a piece may go to a cell of the own half, or without one to a bench place.
    /// Only pieces of the board may take an own piece's cell.
    /// </summary>
    public bool CanPutPieceFromOutSide(Cell old, Cell cell, PlacePutChess? place)
    {
        if (cell == BoardGeometryHexagon.EMPTY_GRID)
            return place.Exists() && place.Chess is null;

        if (!BoardGeometryHexagon.CheckValidGrid(cell) || IsGridEnemy(cell))
            return false;

        return !IsPiecePlayerOwned(cell, GameTag.Player) || old != BoardGeometryHexagon.EMPTY_GRID;
    }

    /// <summary>Puts a bought piece where the record says, whether it is new, waits on the bench or stands on the board already.</summary>
    public void OnPutChessDontCareAnythingElse(PutPieceInfo info)
    {
        if (!ExecuteACtionChessFromOutSide(info) && !ExecuteActionChessWhereBench(info))
            ExecuteActionChessWhereBoard(info);
    }

    private bool ExecuteACtionChessFromOutSide(PutPieceInfo info)
    {
        if (info.gridPoint != BoardGeometryHexagon.EMPTY_GRID || info.oldGridPoint != BoardGeometryHexagon.EMPTY_GRID)
            return false;

        ReleasePiece(info.pieceObj);
        PutPieceToPlace(info.pieceObj, info.place);
        return true;
    }

    private bool ExecuteActionChessWhereBench(PutPieceInfo info)
    {
        if (info.pieceObj is not { } piece || PlacePutChess.Of(piece) is not { } current)
            return false;

        if (info.place.Exists())
        {
            if (info.place != current)
                SwapPutPlace(info.place, current);
        }
        else if (info.gridPoint != BoardGeometryHexagon.EMPTY_GRID)
        {
            PutPieceFromPlaceToBoard(current, info.gridPoint);
            _callbackWhenPutANewChessToBoard?.Invoke(info);
        }

        return true;
    }

    private void ExecuteActionChessWhereBoard(PutPieceInfo info)
    {
        if (PutPieceToBoard(info))
            _callbackWhenPutANewChessToBoard?.Invoke(info);
    }

    private void HopToCell(SceneObject piece, Cell cell)
    {
        Vector3 end = PointOf(cell);

        if (piece.Get<AIController>() is { } controller)
            controller.JumpTo(end);
        else
            piece.Transform.Position = end;
    }
}
