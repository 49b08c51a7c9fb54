using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>A place within a rectangle, from 0, 0 in the upper left corner to 1, 1 in the lower right one.</summary>
public readonly record struct Anchor(float X, float Y)
{
    public static readonly Anchor TopLeft = new(0, 0);
    public static readonly Anchor Top = new(0.5f, 0);
    public static readonly Anchor TopRight = new(1, 0);
    public static readonly Anchor Left = new(0, 0.5f);
    public static readonly Anchor Center = new(0.5f, 0.5f);
    public static readonly Anchor Right = new(1, 0.5f);
    public static readonly Anchor BottomLeft = new(0, 1);
    public static readonly Anchor Bottom = new(0.5f, 1);
    public static readonly Anchor BottomRight = new(1, 1);

    public Vector2 Of(Vector2 size) => new(X * size.X, Y * size.Y);
}
