using System.Numerics;

namespace Quellmark.Client.Graphics;

/// <summary>What may be special about one drawn thing; the default is nothing.</summary>
public readonly record struct Look()
{
    /// <summary>A colour laid over the figurine (sRGB), and how much of it from 0 to 1 (W).</summary>
    public Vector4 Tint { get; init; }

    /// <summary>The colour that its livery takes (sRGB), and how much of it from 0 to 1 (W).</summary>
    public Vector4 Livery { get; init; }

    /// <summary>0 to 1: turned to grey stone.</summary>
    public float Stone { get; init; }

    /// <summary>Below 1 for ghosts. They throw no shadow.</summary>
    public float Opacity { get; init; } = 1;
}
