using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>
/// The board of one player and the bench beside it: the one place that knows which piece stands where.
/// Whoever is moved counts on the new cell at once; the model follows in its own time.
/// </summary>
public sealed partial class ChessBoardHexagon : Component, IContainerAffective
{
    public const int COLUMN = BoardGeometryHexagon.COLUMN;
    public const int ROW = BoardGeometryHexagon.ROW;

    private readonly ChessPiece[] pieces = new ChessPiece[BoardGeometryHexagon.CELLS];
    private QMGameManager? gameManager;

    // In fights the board is asked thousands of times who stands where. This set says where to look.
    private CellSet taken;

    /// <summary>The seat whose board this is.</summary>
    public QMGameManager GameManager => gameManager ?? throw new InvalidOperationException($"{this} has no game manager yet.");

    /// <summary>The cells that are taken; units find their way by it.</summary>
    public CellSet map => taken;

    /// <summary>The input of the player's finger, on boards that have any.</summary>
    public Component? selector { get; set; }

    /// <summary>The bus address of the board: that of its game manager.</summary>
    public string MessageFilter => GameManager.MessageFilter;

    /// <summary>Ties the board to its seat.</summary>
    public void InitOnStart(QMGameManager owner) => gameManager = owner;

    /// <summary>Listens for the moves, sales and parkings of this seat. A second call changes nothing.</summary>
    public void Subscribe()
    {
        if (!Listeners.IsEmpty)
            return;

        Listeners.Add(MessageType.OnChessMoveTo, OnChessMoveTo, MessageFilter);
        Listeners.Add(MessageType.OnReleaseChessSucces, sale => ReleasePiece(sale.Chess), MessageFilter);
        Listeners.Add(MessageType.OnPutChessToPool, OnPutChessToPool, MessageFilter);
    }

    public void UnSubscribe() => Listeners.Clear();

    /// <summary>
    /// Forgets the fight and puts the saved formation back on its cells. The pieces themselves have been brought back
    /// to their places before.
    /// </summary>
    public void InitOnPreparePhase(IReadOnlyDictionary<Cell, AIController> formation)
    {
        if (selector.Exists())
            selector.Enabled = true;

        ReleaseAll();

        foreach (var (cell, unit) in formation)
        {
            if (!unit.Exists() || !BoardGeometryHexagon.CheckValidGrid(cell))
                continue;

            PieceMover.Of(unit.Object).Stop();
            Occupy(cell, unit.Object);
            gameManager?.replayRecorder?.NoteReset(unit.Character, cell);
        }
    }

    /// <summary>The same for a player whose fight has ended before those of the others.</summary>
    public void InitOnWaitingPhase(IReadOnlyDictionary<Cell, AIController> formation) => InitOnPreparePhase(formation);

    /// <summary>Works the taken cells out anew: pieces that were destroyed meanwhile are in nobody's way.</summary>
    public void InitOnBattlePhase()
    {
        foreach (Cell cell in taken)
        {
            if (GetPiece(cell).chessObj is null)
                ReleasePiece(cell);
        }
    }

    /// <summary>
    /// Notes that a piece stands on a cell. This does not move its model, nor does it free the cell on which the piece stood before.
    /// </summary>
    public bool SetPiece(SceneObject piece, Cell cell)
    {
        if (!BoardGeometryHexagon.CheckValidGrid(cell))
            return false;

        Occupy(cell, piece);
        ScaleObjOnBoard(piece);
        gameManager?.replayRecorder?.NoteOnBoard(piece, cell);
        return true;
    }

    public void ReleasePiece(Cell cell)
    {
        if (!BoardGeometryHexagon.CheckValidGrid(cell))
            return;

        GetPiece(cell).chessObj = null;
        taken = taken.Without(cell);
    }

    /// <summary>Frees the cell of a piece; nothing for a piece that stands on none.</summary>
    public void ReleasePiece(SceneObject? piece) => ReleasePiece(GridForChessObj(piece));

    /// <inheritdoc cref="ReleasePiece(SceneObject?)"/>
    public void ReleasePiece(Component? piece) => ReleasePiece(piece?.Object);

    /// <summary>The cell is on the board, and nobody stands on it.</summary>
    public bool IsFreeGrid(int column, int row) => IsFreeGrid(new Cell(column, row));

    /// <inheritdoc cref="IsFreeGrid(int, int)"/>
    public bool IsFreeGrid(Cell cell) => BoardGeometryHexagon.CheckValidGrid(cell) && !taken.Contains(cell);

    /// <summary>The cell on which a piece stands, or no cell.</summary>
    public Cell GridForChessObj(SceneObject? piece)
    {
        if (piece is null)
            return BoardGeometryHexagon.EMPTY_GRID;

        foreach (Cell cell in taken)
        {
            if (GetPiece(cell).chessObj == piece)
                return cell;
        }

        return BoardGeometryHexagon.EMPTY_GRID;
    }

    /// <summary>A cell of this board; it has to be on it.</summary>
    public ChessPiece GetPiece(Cell cell) => pieces[cell.Index];

    public bool IsPieceOnGridPoint(Cell cell) => OccupantOf(cell) is not null;

    /// <summary>Somebody of one side stands on the cell.</summary>
    public bool IsPiecePlayerOwned(Cell cell, string tag) => OccupantOf(cell)?.Tag == tag;

    /// <summary>The middle of a cell of this board, in the scene.</summary>
    public Vector3 PointOf(Cell cell) => BoardGeometryHexagon.PointFromGrid(cell, Transform.Position);

    /// <summary>Where somebody who sits on the other side of the board sees a cell.</summary>
    public static Cell OppositeOf(Cell cell) =>
        new(Math.Clamp(COLUMN - 1 - cell.X, 0, COLUMN - 1), Math.Clamp(ROW - 1 - cell.Y, 0, ROW - 1));

    /// <summary>The cell is on the opponent's half.</summary>
    public static bool IsGridEnemy(Cell cell) => cell.Y >= ROW / 2;

    /// <summary>Shows or hides the outlines of the own half's cells.</summary>
    public void ActiveHexMeshRenderer(bool active)
    {
        foreach (Cell cell in CellSet.OwnHalf)
            GetPiece(cell).IsOutlined = active;
    }

    protected override void Created()
    {
        foreach (Cell cell in CellSet.All)
            pieces[cell.Index] = ChessPiece.Create(Object, cell);

        PlacesPutChessIn = PlacePutChess.CreateBench(Object);
    }

    private SceneObject? OccupantOf(Cell cell) => BoardGeometryHexagon.CheckValidGrid(cell) ? GetPiece(cell).chessObj : null;

    private void Occupy(Cell cell, SceneObject piece)
    {
        GetPiece(cell).chessObj = piece;
        taken = taken.With(cell);
    }

    private void ReleaseAll()
    {
        foreach (Cell cell in taken)
            GetPiece(cell).chessObj = null;

        taken = default;
    }

    private void OnChessMoveTo(ChessMoveToInfo move)
    {
        if (move.moveObj.Exists())
            MovePiece(move.moveObj, move.from, move.to);
    }

    private void OnPutChessToPool(PutPieceInfo info)
    {
        if (info.place is null)
            return;

        ReleasePiece(info.pieceObj);
        PutPieceToPlace(info.pieceObj, info.place);
    }
}
