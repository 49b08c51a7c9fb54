using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>The cells in scan order: column by column, and within a column from row 0 up.</summary>
internal static class CellNumbers
{
    extension(Cell cell)
    {
        internal int Index => cell.X * BoardGeometryHexagon.ROW + cell.Y;

        internal static Cell At(int index) => new(index / BoardGeometryHexagon.ROW, index % BoardGeometryHexagon.ROW);
    }
}
