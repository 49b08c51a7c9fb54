using System.Numerics;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>
/// A set of cells of the board, one bit each. It is enumerated in scan order, column by column and within
/// a column from row 0 up, which is the order in which every query of the board looks at its cells.
/// </summary>
public readonly record struct CellSet
{
    private readonly ulong bits;

    private CellSet(ulong bits) => this.bits = bits;

    public static CellSet All => new((1UL << BoardGeometryHexagon.CELLS) - 1);

    /// <summary>Rows 0 to 3, where the owner of the board places pieces.</summary>
    public static CellSet OwnHalf => new(0x0F0F0F0F0F0F0F);

    /// <summary>Rows 4 to 7, on which the opponent's formation is mirrored.</summary>
    public static CellSet EnemyHalf => new(0xF0F0F0F0F0F0F0);

    internal ulong Bits => bits;

    public int Count => BitOperations.PopCount(bits);
    public bool IsEmpty => bits == 0;

    public static CellSet operator &(CellSet a, CellSet b) => new(a.bits & b.bits);
    public static CellSet operator |(CellSet a, CellSet b) => new(a.bits | b.bits);
    public static CellSet operator ~(CellSet a) => new(~a.bits & All.bits);

    /// <summary>False for a cell off the board.</summary>
    public bool Contains(Cell cell) => BoardGeometryHexagon.CheckValidGrid(cell) && (bits >> cell.Index & 1) != 0;

    public CellSet With(Cell cell) => new(bits | 1UL << cell.Index);
    public CellSet Without(Cell cell) => new(bits & ~(1UL << cell.Index));

    /// <summary>The member at a place in scan order, from 0 to <see cref="Count"/> - 1.</summary>
    public Cell this[int place]
    {
        get
        {
            ulong rest = bits;

            while (place-- > 0)
                rest &= rest - 1;

            return Cell.At(BitOperations.TrailingZeroCount(rest));
        }
    }

    public CellList ToList()
    {
        var list = new CellList();

        foreach (Cell cell in this)
            list.Add(cell);

        return list;
    }

    public Enumerator GetEnumerator() => new(bits);

    public struct Enumerator(ulong rest)
    {
        public Cell Current { get; private set; }

        public bool MoveNext()
        {
            if (rest == 0)
                return false;

            Current = Cell.At(BitOperations.TrailingZeroCount(rest));
            rest &= rest - 1;
            return true;
        }
    }
}
