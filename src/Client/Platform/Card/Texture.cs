using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>A picture on the graphics card, smooth between its pixels.</summary>
internal sealed unsafe class Texture : IDisposable
{
    private const int MagnifyingFilter = 0x2800, ShrinkingFilter = 0x2801, Linear = 0x2601;
    private const int WrapAcross = 0x2802, WrapUpwards = 0x2803, ToEdge = 0x812F;

    private readonly int width;
    private readonly PixelFormat format;

    /// <param name="pixels">May come later, by <see cref="Update"/>, or be drawn.</param>
    public Texture(int width, int height, PixelFormat format, ReadOnlySpan<byte> pixels = default)
    {
        this.width = width;
        this.format = format;

        fixed (byte* first = pixels)
            Id = Rlgl.LoadTexture(first, width, height, format, 1);

        Rlgl.TextureParameters(Id, MagnifyingFilter, Linear);
        Rlgl.TextureParameters(Id, ShrinkingFilter, Linear);

        // Or a thin line of each edge would shine through at the opposite one.
        Rlgl.TextureParameters(Id, WrapAcross, ToEdge);
        Rlgl.TextureParameters(Id, WrapUpwards, ToEdge);
    }

    public uint Id { get; }

    /// <summary>Replaces some of the rows.</summary>
    public void Update(int firstRow, int rows, ReadOnlySpan<byte> pixels)
    {
        fixed (byte* first = pixels)
            Rlgl.UpdateTexture(Id, 0, firstRow, width, rows, format, first);
    }

    public void Dispose() => Rlgl.UnloadTexture(Id);
}
