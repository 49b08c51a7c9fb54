using System.Runtime.CompilerServices;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>
/// Cells of one board in an order that matters, each at most once. It is a plain value: a search fills it without allocating.
/// </summary>
public struct CellList
{
    private Indexes indexes;
    private byte count;

    public readonly int Count => count;

    public readonly Cell this[int place] =>
        place < count ? Cell.At(indexes[place]) : throw new ArgumentOutOfRangeException(nameof(place));

    public void Add(Cell cell) => Add(cell.Index);

    /// <summary>The cells that are also in the set, in the same order.</summary>
    public readonly CellList In(CellSet set)
    {
        var both = new CellList();

        foreach (Cell cell in this)
        {
            if (set.Contains(cell))
                both.Add(cell);
        }

        return both;
    }

    public readonly Cell[] ToArray()
    {
        var array = new Cell[count];

        for (int i = 0; i < count; i++)
            array[i] = this[i];

        return array;
    }

    public readonly Enumerator GetEnumerator() => new(this);

    internal void Add(int index) => indexes[count++] = (byte)index;

    public struct Enumerator(CellList list)
    {
        private int place = -1;

        public readonly Cell Current => list[place];

        public bool MoveNext() => ++place < list.Count;
    }

    [InlineArray(BoardGeometryHexagon.CELLS)]
    private struct Indexes
    {
        private byte first;
    }
}
