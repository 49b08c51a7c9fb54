using System.Numerics;
using System.Runtime.InteropServices;

namespace Quellmark.Client.UI.Painting;

/// <summary>One corner of a quad, as the shader reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Corner
{
    /// <summary>On the canvas, in units.</summary>
    public Vector2 Place;

    /// <summary>From the middle of the shape.</summary>
    public Vector2 Local;

    /// <summary>Half the size of the shape.</summary>
    public Vector2 Half;

    public Vector2 Texture;

    /// <summary>
    /// Box: radius, border, softness, bevel. Picture: radius, how grey. Glyph: units from one end of its field to the other, growth,
    /// softness.
    /// </summary>
    public Vector4 Shape;

    /// <summary>Units per pixel: as wide must an edge be to look neither jagged nor soft.</summary>
    public float Pixel;

    public uint Fill;
    public uint Edge;
}
