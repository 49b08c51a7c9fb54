using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>A part of a texture.</summary>
/// <param name="Texture">The number that the graphics card knows it by; 0 is no picture.</param>
/// <param name="From">The upper left corner, as a share of the texture.</param>
/// <param name="To">The lower right corner.</param>
/// <param name="Size">In pixels.</param>
public readonly record struct PicturePart(uint Texture, Vector2 From, Vector2 To, Vector2 Size)
{
    /// <summary>How much of it stands above the place that it fills, as a share of that place's height: air to leap into.</summary>
    public float Headroom { get; init; }

    public bool IsEmpty => Texture == 0;
}
