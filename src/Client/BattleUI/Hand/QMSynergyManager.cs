/*
 * Marks on the board what dropping a dragged piece would do. Show keeps the piece, the spot and
 * the verdict in one tuple and fills the lists of cells and kindred pieces from them; AddTo turns
 * all that into marks, working out their positions anew at each call. Hide empties the tuple and
 * the lists, and without a piece in the tuple AddTo draws nothing.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Shows what a drop would do: where the piece may go and where it would, the cells that it would reach from there, and the
/// pieces that share a race or a class with it.
/// </summary>
public sealed class QMSynergyManager(QMGameManager gameManager) : View
{
    private static readonly Model outline = Marks.Hexagon(new Paint(0x1E9E5A, Glow: 0.3f), thickness: 0.07);
    private static readonly Model range = Marks.Dot(new Paint(0xF06A14, Glow: 0.3f));
    private static readonly Model kin = Marks.Ring(new Paint(0x18B4F0, Glow: 0.6f), radius: 0.92);
    private static readonly (Model Cell, Model Place) welcome = Highlight(0x00B060), refused = Highlight(0xE8323A);

    private static readonly Cell[] ownCells = [.. CellSet.OwnHalf];

    /// <summary>
    /// Add refills this one list for every kind of mark, so its content holds only until the next
    /// call.
    /// </summary>
    private readonly List<Matrix4x4> places = [];
    private (AIController? Piece, DropSpot Spot, bool IsWelcome) shown;

    /// <summary>The cells within the piece's range, on both halves.</summary>
    public List<Cell> HighlightRange { get; } = [];

    /// <summary>The other pieces on the board that have a race or a class of the dragged one.</summary>
    public List<AIController> EffectSyneries { get; } = [];

    /// <summary>Where the piece would go.</summary>
    public DropSpot highlight => shown.Spot;

    private ChessBoardHexagon chessBoard => gameManager.chessBoard;

    public void Show(AIController piece, DropSpot spot, bool isWelcome)
    {
        // Calls that repeat the same piece, spot and verdict end here, so range and kin are
        // searched for only after a change.
        if (shown == (piece, spot, isWelcome))
            return;

        // The helpers below only append, so the lists must be emptied first.
        Hide();
        shown = (piece, spot, isWelcome);

        // The tuple is already set here: a refused drop, or one outside the cells, leaves both
        // lists empty, yet AddTo still marks the spot and the outlined cells.
        if (spot.Cell is not { } cell || !isWelcome)
            return;

        // The range is counted from the cell aimed at, not from where the piece stands now, and in
        // grid steps instead of world units.
        ShowRange(cell.X, cell.Y, ChessBoardHexagon.ConvertWorldUnitToGridUnit(piece.Home.attribute.atkRange));
        ShowEffectsInAIBeAffected(piece);
    }

    public void Hide()
    {
        shown = default;
        HighlightRange.Clear();
        EffectSyneries.Clear();
    }

    public override void AddTo(Drawing drawing)
    {
        if (shown.Piece is null)
            return;

        Add(drawing, range, HighlightRange.Select(PositionOf));
        Add(drawing, outline, ownCells.Where(cell => chessBoard.GetPiece(cell).IsOutlined).Select(PositionOf));
        // A listed piece may have gone since Show filled the list, so each is checked again before
        // its position is read.
        Add(drawing, kin, EffectSyneries.Where(piece => piece.Exists()).Select(piece => piece.Transform.Position));

        if (shown.Spot.PositionOn(chessBoard) is not { } position)
            return;

        var marks = shown.IsWelcome ? welcome : refused;
        Add(drawing, shown.Spot.Cell is null ? marks.Place : marks.Cell, [position + new Vector3(0, 0.04f, 0)]);
    }

    private static (Model Cell, Model Place) Highlight(int color) =>
        (Marks.Hexagon(new Paint(color, Glow: 0.3f), thickness: 0.4), Marks.Ring(new Paint(color, Glow: 0.6f)));

    private void ShowRange(int x, int y, int steps) =>
        HighlightRange.AddRange(chessBoard.FindNeighborSquares(x, y, steps).Select(square => square.Cell));

    /// <summary>
    /// Races and classes are compared as bit sets: 0b011 and 0b110 share 0b010, which is not zero,
    /// so the pieces are kin. One common bit in either set is enough.
    /// </summary>
    private void ShowEffectsInAIBeAffected(AIController piece) => EffectSyneries.AddRange(gameManager.piecesManager.OwnOnBoard()
        .Where(other => other != piece && ((other.Home.Races & piece.Home.Races) != 0 || (other.Home.Classes & piece.Home.Classes) != 0)));

    private Vector3 PositionOf(Cell cell) => BoardGeometryHexagon.PointFromGridForHighLight(cell, chessBoard.Transform.Position);

    private void Add(Drawing drawing, Model mark, IEnumerable<Vector3> positions)
    {
        places.Clear();
        places.AddRange(positions.Select(Matrix4x4.CreateTranslation));
        drawing.AddMany(mark, CollectionsMarshal.AsSpan(places), new Look());
    }
}
