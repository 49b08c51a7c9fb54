using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>
/// A place on the hexagon board: <paramref name="X"/> is the column, 0 to 6, <paramref name="Y"/> the row, 0 to 7.
/// (-1, -1) stands for no cell.
/// </summary>
[MessagePackObject]
public readonly record struct Cell([property: Key(0)] int X, [property: Key(1)] int Y)
{
    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);

    /// <summary>The square of the distance on the plain coordinates. It orders cells; it does not count steps.</summary>
    public int DistanceSquared(Cell other)
    {
        int dx = X - other.X, dy = Y - other.Y;
        return dx * dx + dy * dy;
    }

    /// <summary>By how many columns or rows the two differ, whichever are more.</summary>
    public int Apart(Cell other) => Math.Max(Math.Abs(X - other.X), Math.Abs(Y - other.Y));

    public override string ToString() => $"({X}, {Y})";
}
