using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>
/// The hexagon board's geometry: neighbours, range, and the way between cells and world points. Every board has
/// the same one, wherever it stands; client and battle server decide attack ranges with the same functions.
/// </summary>
/// <remarks>Columns run along the world's x axis and rows along z. Every odd row is shifted by half a cell towards smaller x.</remarks>
public static class BoardGeometryHexagon
{
    public const int COLUMN = 7;
    public const int ROW = 8;
    public const int CELLS = COLUMN * ROW;

    /// <summary>No cell: a piece that is not on the board, a point beside it, a search that found nothing.</summary>
    public static readonly Cell EMPTY_GRID = new(-1, -1);

    /// <summary>Own pieces look up the board, towards growing rows.</summary>
    public static readonly Quaternion DIR_UP = Quaternion.Identity;
    public static readonly Quaternion DIR_DOWN = Transform.Turn(180);
    public static readonly Quaternion DIR_LEFT = Transform.Turn(-90);
    public static readonly Quaternion DIR_RIGHT = Transform.Turn(90);

    public const float outerRadius = 0.88f;
    public const float innerRadius = outerRadius * 0.8660254f;

    /// <summary>How far odd rows stand towards smaller x: half the way from column to column.</summary>
    public const float hexOffset = 2 * outerRadius - innerRadius;

    /// <summary>From cell centre to cell centre.</summary>
    public const float spacingWidth = 2;
    public const float spacingHeight = 1.73f;

    /// <summary>From a cell's centre to its edge.</summary>
    public const float sizeWidthOfGrid = spacingWidth / 2;
    public const float sizeHeightOfGrid = spacingHeight / 2;

    /// <summary>Where cell (0, 0) lies, seen from the board's own position.</summary>
    public static readonly Vector3 offset = Vector3.Zero;

    private const float cellHeight = 0.06f;

    /// <summary>The steps to the six neighbours of a cell, for even rows and for odd ones.</summary>
    /// <remarks>The order is part of the rules: it decides between equally short paths and equally good cells.</remarks>
    private static readonly Cell[][] NEIGHTBOR_HEX =
    [
        [new(-1, 0), new(1, 1), new(0, 1), new(1, 0), new(0, -1), new(1, -1)],
        [new(-1, 0), new(-1, 1), new(0, 1), new(1, 0), new(0, -1), new(-1, -1)],
    ];

    private static readonly byte[][] neighbours = [.. Enumerable.Range(0, CELLS).Select(NeighboursOnBoard)];
    private static readonly CellSet[] reach =
        [.. from range in Enumerable.Range(1, CELLS) from cell in Enumerable.Range(0, CELLS) select Flood(cell, range)];

    private static readonly CellSet[] attackPoints = [.. Enumerable.Range(0, CELLS * CELLS).Select(AttackPoints)];

    public static bool CheckValidGrid(Cell cell) => (uint)cell.X < COLUMN && (uint)cell.Y < ROW;

    /// <summary>The centre of a cell of the board that stands at <paramref name="boardPosition"/>; (-1, -1, -1) for no cell.</summary>
    public static Vector3 PointFromGrid(Cell cell, Vector3 boardPosition)
    {
        if (cell == EMPTY_GRID)
            return -Vector3.One;

        float shift = cell.Y % 2 == 0 ? 0 : hexOffset;
        return new Vector3(spacingWidth * cell.X - shift, cellHeight, spacingHeight * cell.Y) + offset + boardPosition;
    }

    /// <summary>Where a marker on the cell goes: the same point as <see cref="PointFromGrid"/>.</summary>
    public static Vector3 PointFromGridForHighLight(Cell cell, Vector3 boardPosition) => PointFromGrid(cell, boardPosition);

    /// <summary>
    /// The cell under a world point, on the board that stands at <paramref name="boardPosition"/>;
    /// <see cref="EMPTY_GRID"/> beside the board. Height does not matter.
    /// </summary>
    public static Cell GridFromPoint(Vector3 point, Vector3 boardPosition)
    {
        Vector3 p = point - boardPosition - offset;
        int row = (int)MathF.Floor((p.Z + sizeHeightOfGrid) / spacingHeight);
        float shift = row >= 1 && row % 2 == 1 ? hexOffset : 0;

        if (!(p.X >= -sizeWidthOfGrid - shift && p.X <= spacingWidth * COLUMN - sizeWidthOfGrid
            && p.Z >= -sizeHeightOfGrid && p.Z <= spacingHeight * ROW - sizeHeightOfGrid))
            return EMPTY_GRID;

        int column = (int)MathF.Floor((p.X + sizeWidthOfGrid + shift) / spacingWidth);
        return new Cell(Math.Clamp(column, 0, COLUMN - 1), Math.Clamp(row, 0, ROW - 1));
    }

    /// <summary>
    /// The length of the way for a walk. It measures plain coordinates and does not count steps: some neighbours are 1.41 away.
    /// </summary>
    public static float GetDistanceGrid(Cell from, Cell to) => MathF.Sqrt(from.DistanceSquared(to));

    /// <summary>
    /// Whether a unit on <paramref name="a"/> reaches <paramref name="b"/> with a range in steps. The cell itself and its
    /// neighbours are always in reach.
    /// </summary>
    /// <remarks>From a range of 3 on this leaves some cells out that are near enough; see <see cref="Flood"/>.</remarks>
    public static bool IsGridCollide(Cell a, Cell b, int range) =>
        CheckValidGrid(a) && reach[(Math.Clamp(range, 1, CELLS) - 1) * CELLS + a.Index].Contains(b);

    /// <summary>The cells from which a unit reaches a cell; see <see cref="IsGridCollide"/>.</summary>
    public static CellSet AttackPoints(Cell target, int range) =>
        CheckValidGrid(target) ? attackPoints[(Math.Clamp(range, 1, CELLS) - 1) * CELLS + target.Index] : default;

    /// <summary>The numbers (<see cref="Cell.Index"/>) of the cells around a cell, in the order of <see cref="NEIGHTBOR_HEX"/>.</summary>
    internal static ReadOnlySpan<byte> Neighbours(int cell) => neighbours[cell];

    private static byte[] NeighboursOnBoard(int index)
    {
        Cell cell = Cell.At(index);
        return [.. NEIGHTBOR_HEX[cell.Y % 2].Select(step => cell + step).Where(CheckValidGrid).Select(near => (byte)near.Index)];
    }

    private static CellSet AttackPoints(int place)
    {
        var (range, target) = (place / CELLS * CELLS, Cell.At(place % CELLS));
        var points = new CellSet();

        foreach (Cell cell in CellSet.All)
        {
            if (reach[range + cell.Index].Contains(target))
                points = points.With(cell);
        }

        return points;
    }

    /// <summary>The cells that a range reaches from a cell.</summary>
    /// <remarks>
    /// The flood goes deep first and enters every cell once. A cell that a long way enters early is left with less range
    /// than the short way would bring, so ranges of 3 and more have holes. Attack ranges have always been measured so,
    /// on both sides of the link.
    /// </remarks>
    private static CellSet Flood(int start, int range)
    {
        var entered = new CellSet().With(Cell.At(start));
        CellSet reached = entered;
        Enter(start, range);
        return reached;

        void Enter(int cell, int left)
        {
            Span<byte> next = stackalloc byte[6];
            int found = 0;

            foreach (byte near in neighbours[cell])
            {
                Cell place = Cell.At(near);
                reached = reached.With(place);

                if (entered.Contains(place))
                    continue;

                entered = entered.With(place);
                next[found++] = near;
            }

            if (left <= 1)
                return;

            foreach (byte near in next[..found])
                Enter(near, left - 1);
        }
    }
}
