using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

// Skills, units and merges look for cells. Of equally good cells the first in the order of the search is taken, so that
// client and battle server agree.
public partial class ChessBoardHexagon
{
    private const int WidestSearch = 8;

    private CellSet Empty => ~Occupied;

    /// <summary>Like <see cref="map"/>, but without pieces that were destroyed where they stood.</summary>
    private CellSet Occupied
    {
        get
        {
            CellSet occupied = taken;

            foreach (Cell cell in taken)
            {
                if (GetPiece(cell).chessObj is null)
                    occupied = occupied.Without(cell);
            }

            return occupied;
        }
    }

    /// <summary>The cells within a number of steps, without the centre.</summary>
    public ChessPiece[] FindNeighborSquares(int fixedX, int fixedY, int range) => Squares(CellSearch.Around(new(fixedX, fixedY), range));

    /// <summary>A random empty cell within a number of steps.</summary>
    public ChessPiece? SquareEmptyInRange(int x, int y, int range) => Pick(CellSearch.Around(new(x, y), range).In(Empty));

    /// <summary>A random one of the nearest empty cells.</summary>
    public ChessPiece? FindRandomEmptySquareSurround(int x, int y)
    {
        for (int range = 1; range <= WidestSearch; range++)
        {
            if (SquareEmptyInRange(x, y, range) is { } square)
                return square;
        }

        return null;
    }

    /// <summary>The first empty cell of the own half for a piece that nobody has given a place.</summary>
    public ChessPiece? FindEmptySquaresInPlayerSide() => Square(CellSearch.FirstOnOwnSide(Empty));

    public ChessPiece? FindEmptyFarthestSquare(int fromX, int fromY) => FindEmptyFarSquare(fromX, fromY, 0);

    /// <summary>Of all empty cells, sorted from the farthest to the nearest, the one at an index; the last when there are fewer.</summary>
    public ChessPiece? FindEmptyFarSquare(int fromX, int fromY, int far) => Square(CellSearch.Far(Empty, new(fromX, fromY), far));

    /// <summary>
    /// The empty cell from which a unit reaches its target and which lies farthest from the unit: behind the target's back.
    /// </summary>
    public ChessPiece? FindFarthestEmptySquareCanAttackTo(Cell from, Cell to, int range)
    {
        var near = new CellList();

        foreach (Cell cell in CellSearch.Around(to, range).In(Empty))
        {
            if (cell.DistanceSquared(to) <= range * range)
                near.Add(cell);
        }

        return Square(CellSearch.Farthest(near, from));
    }

    /// <inheritdoc cref="FindFarthestEmptySquareCanAttackTo(Cell, Cell, int)"/>
    public ChessPiece? FindFarthestEmptySquareCanAttackTo(BaseCharacter? from, BaseCharacter? to) =>
        from is null || to is null ? null
            : FindFarthestEmptySquareCanAttackTo(from.Cell, to.Cell, ConvertWorldUnitToGridUnit(from.Data?.attribute.atkRange ?? 0));

    /// <summary>A range in whole cells, at least 1.</summary>
    public static int ConvertWorldUnitToGridUnit(float range) => Math.Max(1, (int)MathF.Floor(range));

    /// <summary>The occupied cells of the box around a cell, without the cell itself.</summary>
    public ChessPiece[] FindPieceHadChess(int x, int y, int range)
    {
        var centre = new Cell(x, y);
        CellSet box = CellSearch.Box(centre, range) & Occupied;
        return Squares((box.Contains(centre) ? box.Without(centre) : box).ToList());
    }

    /// <summary>
    /// The occupied cells within a number of steps that lie before a unit with the given facing, in degrees to the right.
    /// </summary>
    public ChessPiece[] SquareBasedOnAngle(int x, int y, int RelativeAngle, int range, int Angle) =>
        Squares(CellSearch.Cone(new(x, y), RelativeAngle, range, Angle).In(Occupied));

    /// <summary>A random empty cell of one half.</summary>
    public ChessPiece? FindRandomEmptySquareOnMyField(bool isPlayerField) =>
        Square(Pick((isPlayerField ? CellSet.OwnHalf : CellSet.EnemyHalf) & Empty));

    /// <summary>A random empty cell of the board's border.</summary>
    public ChessPiece? FindEmptySquareOnEdge() => Pick(CellSearch.Border.In(Empty));

    private ChessPiece? Square(Cell cell) => cell == BoardGeometryHexagon.EMPTY_GRID ? null : GetPiece(cell);

    private ChessPiece[] Squares(CellList cells)
    {
        if (cells.Count == 0)
            return [];

        var squares = new ChessPiece[cells.Count];

        for (int i = 0; i < squares.Length; i++)
            squares[i] = GetPiece(cells[i]);

        return squares;
    }

    private ChessPiece? Pick(CellList cells) => cells.Count == 0 ? null : GetPiece(cells[World.Random.Range(0, cells.Count)]);
}
