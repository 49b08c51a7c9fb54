using System.Numerics;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>Finds cells by where they lie. What stands on them comes in as a set of cells, so nothing here needs a board.</summary>
public static class CellSearch
{
    private static readonly int[] middleFirst = [3, 4, 2, 5, 1, 6, 0];

    /// <summary>
    /// The outer columns and, between them, the rows 1 and 6: one step inside the far edges, where a unit can still be flanked.
    /// </summary>
    public static readonly CellList Border = BuildBorder();

    /// <summary>Every cell within a number of hex steps of the centre, without the centre itself.</summary>
    /// <remarks>
    /// The order is that of a walk which goes deep first. Skills take "the first" and "a random one" from this list,
    /// so it has to be the same wherever a fight is simulated.
    /// </remarks>
    public static CellList Around(Cell centre, int range)
    {
        var found = new CellList();

        if (!BoardGeometryHexagon.CheckValidGrid(centre))
            return found;

        // For every cell, how far the walk has already gone on from there. Only a finished visit counts: an open one
        // has not listed its cells yet, and skipping because of it would change the order.
        Span<byte> walked = stackalloc byte[BoardGeometryHexagon.CELLS];
        ulong listed = 1UL << centre.Index;
        Walk(centre.Index, Math.Min(range, BoardGeometryHexagon.CELLS), centre.Index, walked, ref listed, ref found);
        return found;
    }

    private static void Walk(int cell, int range, int centre, Span<byte> walked, ref ulong listed, ref CellList found)
    {
        foreach (byte near in BoardGeometryHexagon.Neighbours(cell))
        {
            if (near == centre)
                continue;

            if ((listed >> near & 1) == 0)
            {
                listed |= 1UL << near;
                found.Add(near);
            }

            if (range - 1 <= walked[near])
                continue;

            Walk(near, range - 1, centre, walked, ref listed, ref found);
            walked[near] = (byte)(range - 1);
        }
    }

    /// <summary>The cells whose column and row each differ from the centre's by at most the radius: what skills call a circle.</summary>
    public static CellSet Box(Cell centre, float radius)
    {
        var box = new CellSet();

        if (!(radius >= 0))
            return box;

        // Whole cells decide, so a radius of 1.5 covers what 1 covers.
        int steps = (int)Math.Min(radius, BoardGeometryHexagon.CELLS);
        int right = Math.Min(centre.X + steps, BoardGeometryHexagon.COLUMN - 1);
        int top = Math.Min(centre.Y + steps, BoardGeometryHexagon.ROW - 1);

        for (int x = Math.Max(centre.X - steps, 0); x <= right; x++)
        {
            for (int y = Math.Max(centre.Y - steps, 0); y <= top; y++)
                box = box.With(new Cell(x, y));
        }

        return box;
    }

    /// <summary>
    /// The cells of the set in a band that leads from one cell to another. It ends at both; half its width lies on either
    /// side, edges included.
    /// </summary>
    public static CellSet Trail(CellSet cells, Cell from, Cell to, float width)
    {
        int dx = to.X - from.X, dy = to.Y - from.Y;
        int length = dx * dx + dy * dy;

        if (length == 0)
            return cells.Contains(from) ? new CellSet().With(from) : default;

        var band = new CellSet();

        foreach (Cell cell in cells)
        {
            int x = cell.X - from.X, y = cell.Y - from.Y;
            int along = x * dx + y * dy;
            int aside = x * dy - y * dx;

            if (along >= 0 && along <= length && aside * aside <= width * width / 4 * length)
                band = band.With(cell);
        }

        return band;
    }

    /// <summary>
    /// The cells within a number of steps that lie before somebody who faces <paramref name="facing"/> degrees to the right,
    /// up to <paramref name="angle"/> degrees to either side.
    /// </summary>
    public static CellList Cone(Cell centre, int facing, int range, int angle)
    {
        var cone = new CellList();
        Vector3 middle = BoardGeometryHexagon.PointFromGrid(centre, Vector3.Zero);

        foreach (Cell cell in Around(centre, range))
        {
            Vector3 way = BoardGeometryHexagon.PointFromGrid(cell, Vector3.Zero) - middle;

            // In whole degrees: neighbours lie right on the edges of a cone, and the grid is off by some hundredths of one.
            float yaw = MathF.Round(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)));

            // Straight behind counts as the left end of the circle.
            float turn = MathF.Abs((yaw >= 180 ? -180 : yaw) - facing);

            // Angles jump from 180 to -180 behind the board's owner. The second test finds what lies beyond that jump, and a little more.
            if (turn <= angle || turn > 270 - angle / 2)
                cone.Add(cell);
        }

        return cone;
    }

    /// <summary>
    /// The cells of the set on growing rings around the target: of each ring its four arms, then its four corners.
    /// Units look here for a place to attack from.
    /// </summary>
    public static CellList Rings(CellSet free, Cell target, int range)
    {
        var found = new CellList();

        if (target == BoardGeometryHexagon.EMPTY_GRID)
            return found;

        for (int k = 1; k <= Math.Min(range, BoardGeometryHexagon.ROW); k++)
        {
            ReadOnlySpan<Cell> ring = [new(-k, 0), new(k, 0), new(0, -k), new(0, k), new(-k, -k), new(-k, k), new(k, -k), new(k, k)];

            foreach (Cell step in ring)
            {
                if (free.Contains(target + step))
                    found.Add(target + step);
            }
        }

        return found;
    }

    /// <summary>The cell farthest from a place, the first of equally far ones; no cell when there is none to choose from.</summary>
    public static Cell Farthest(CellList cells, Cell from)
    {
        Cell farthest = BoardGeometryHexagon.EMPTY_GRID;
        int distance = -1;

        foreach (Cell cell in cells)
        {
            if (cell.DistanceSquared(from) > distance)
                (farthest, distance) = (cell, cell.DistanceSquared(from));
        }

        return farthest;
    }

    /// <summary>
    /// Of all cells, sorted from the farthest to the nearest and equally far ones in scan order, the one at an index. When there are fewer
    /// it is the last, and no cell when the set is empty.
    /// </summary>
    public static Cell Far(CellSet cells, Cell from, int place)
    {
        Cell cell = BoardGeometryHexagon.EMPTY_GRID;

        for (int left = Math.Min(place, cells.Count - 1); left >= 0; left--)
        {
            cell = Farthest(cells.ToList(), from);
            cells = cells.Without(cell);
        }

        return cell;
    }

    /// <summary>
    /// Where a piece goes that nobody has given a place: the row nearest to the player first, and each row from its middle outwards.
    /// </summary>
    public static Cell FirstOnOwnSide(CellSet free)
    {
        for (int y = 0; y < BoardGeometryHexagon.ROW / 2; y++)
        {
            foreach (int x in middleFirst)
            {
                if (free.Contains(new Cell(x, y)))
                    return new Cell(x, y);
            }
        }

        return BoardGeometryHexagon.EMPTY_GRID;
    }

    private static CellList BuildBorder()
    {
        const int right = BoardGeometryHexagon.COLUMN - 1;
        const int back = BoardGeometryHexagon.ROW - 2;
        var border = new CellList();

        for (int y = 0; y < BoardGeometryHexagon.ROW; y++)
        {
            border.Add(new Cell(0, y));
            border.Add(new Cell(right, y));
        }

        for (int x = 1; x < right; x++)
        {
            border.Add(new Cell(x, 1));
            border.Add(new Cell(x, back));
        }

        return border;
    }
}
