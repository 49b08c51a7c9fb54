using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>A cell in board snapshots, the only place where it travels as two floats.</summary>
[MessagePackObject]
public readonly record struct CellPoint([property: Key(0)] float X, [property: Key(1)] float Y)
{
    public static implicit operator CellPoint(Cell cell) => new(cell.X, cell.Y);

    public Cell ToCell() => new((int)X, (int)Y);
}
