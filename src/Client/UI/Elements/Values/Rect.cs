/*
 * Keeps a rectangle as corner and size and derives edges, hit tests and combinations from them, so
 * operations return new values.
 */
using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>A rectangle in units; y grows downwards.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 from, Vector2 size) : this(from.X, from.Y, size.X, size.Y)
    {
    }

    public float Right => X + Width;

    public float Bottom => Y + Height;

    public Vector2 From => new(X, Y);

    public Vector2 To => new(Right, Bottom);

    public Vector2 Size => new(Width, Height);

    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool IsEmpty => Width <= 0 || Height <= 0;

    public static Rect Between(Vector2 from, Vector2 to) => new(from, to - from);

    /// <summary>
    /// The left and top edges count, the right and bottom do not, so two rectangles side by side
    /// never both claim a point.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Bottom;

    public bool Touches(Rect other) => X < other.Right && other.X < Right && Y < other.Bottom && other.Y < Bottom;

    /// <summary>The smallest one that holds both.</summary>
    public Rect Around(Rect other) => Between(Vector2.Min(From, other.From), Vector2.Max(To, other.To));

    public Rect Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);

    /// <summary>
    /// The far corner is held at or beyond the near one, so without overlap the size is 0, not
    /// negative: X 0 to 10 and 20 to 30 give X 20, width 0.
    /// </summary>
    public Rect Common(Rect other) =>
        Between(Vector2.Max(From, other.From), Vector2.Max(Vector2.Max(From, other.From), Vector2.Min(To, other.To)));
}
