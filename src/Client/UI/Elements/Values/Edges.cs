using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>Room at the four sides. A plain number means the same on all of them.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float sides, float ends) : this(sides, ends, sides, ends)
    {
    }

    public static implicit operator Edges(float all) => new(all, all, all, all);

    public Vector2 Size => new(Left + Right, Top + Bottom);

    public Vector2 From => new(Left, Top);
}
