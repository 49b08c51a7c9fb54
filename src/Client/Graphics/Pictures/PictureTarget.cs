using System.Numerics;
using Quellmark.Client.UI.Elements;
using Raylib_cs;

namespace Quellmark.Client.Graphics.Pictures;

/// <summary>A texture that can be drawn on.</summary>
internal sealed class PictureTarget : IDisposable
{
    private readonly Vector2 size;
    private readonly uint texture;
    private readonly uint depth;

    public unsafe PictureTarget(int width, int height)
    {
        size = new Vector2(width, height);
        Buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(Buffer);
        texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        depth = Rlgl.LoadTextureDepth(width, height, true);
        Rlgl.FramebufferAttach(Buffer, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(Buffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.DisableFramebuffer();
        Raylib.SetTextureFilter(new Texture2D { Id = texture, Mipmaps = 1 }, TextureFilter.Bilinear);
    }

    public uint Buffer { get; }

    /// <summary>A part of the picture for the interface. Drawn pictures stand on their head in the card's memory.</summary>
    /// <param name="corner">The lower left one, in pixels.</param>
    public Sprite Part(Vector2 corner, Vector2 part) =>
        new(texture, new Vector2(corner.X, corner.Y + part.Y) / size, new Vector2(corner.X + part.X, corner.Y) / size, part);

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(Buffer);
        Rlgl.UnloadTexture(texture);
    }
}
