using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>The shortest way over free cells. Client and battle server walk their units along the same one.</summary>
public static class BFSHexagon
{
    /// <summary>
    /// The cells from the first step up to and including <paramref name="to"/>. Empty when no way leads there, when the
    /// target is taken, and when the unit is there already.
    /// </summary>
    /// <param name="map">The cells that are taken; the walker's own may be among them.</param>
    public static CellList FindPath(CellSet map, Cell from, Cell to) =>
        BoardGeometryHexagon.CheckValidGrid(to) ? FindPath(map, from, new CellSet().With(to)) : default;

    /// <summary>The same to the goal that is reached first: one search for all of them.</summary>
    public static CellList FindPath(CellSet map, Cell from, CellSet goals)
    {
        var path = new CellList();

        if (goals.Contains(from) || !BoardGeometryHexagon.CheckValidGrid(from) || (goals & ~map).IsEmpty)
            return path;

        // Cells are entered wave by wave, each by the first neighbour in line: that decides between equally short ways.
        // The search runs from the unit, not from its target, because the same rule backwards would choose other ways.
        Span<byte> wave = stackalloc byte[BoardGeometryHexagon.CELLS];
        Span<byte> parent = stackalloc byte[BoardGeometryHexagon.CELLS];
        ulong closed = map.With(from).Bits;
        int start = from.Index;
        int entered = 1;
        wave[0] = (byte)start;

        for (int next = 0; next < entered; next++)
        {
            byte cell = wave[next];

            foreach (byte near in BoardGeometryHexagon.Neighbours(cell))
            {
                if ((closed >> near & 1) != 0)
                    continue;

                closed |= 1UL << near;
                parent[near] = cell;

                if ((goals.Bits >> near & 1) != 0)
                    return Trace(parent, start, near);

                wave[entered++] = near;
            }
        }

        return path;
    }

    /// <summary>The cell itself and all to which a way leads from there.</summary>
    public static CellSet FindReachable(CellSet map, Cell from)
    {
        var found = new CellSet();

        if (!BoardGeometryHexagon.CheckValidGrid(from))
            return found;

        for (CellSet wave = found.With(from); !wave.IsEmpty;)
        {
            found |= wave;
            var next = new CellSet();

            foreach (Cell cell in wave)
                next |= BoardGeometryHexagon.AttackPoints(cell, range: 1);

            wave = next & ~map & ~found;
        }

        return found;
    }

    private static CellList Trace(ReadOnlySpan<byte> parent, int start, int target)
    {
        Span<byte> back = stackalloc byte[BoardGeometryHexagon.CELLS];
        int steps = 0;

        for (int cell = target; cell != start; cell = parent[cell])
            back[steps++] = (byte)cell;

        var path = new CellList();

        while (steps > 0)
            path.Add(back[--steps]);

        return path;
    }
}
