using System.Numerics;
using Quellmark.Client.UI.Elements;
using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>A texture that can be drawn on.</summary>
internal sealed class PictureTarget : IDisposable
{
    private readonly Texture texture;

    public PictureTarget(int width, int height)
    {
        Size = new Vector2(width, height);
        Buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(Buffer);
        texture = new Texture(width, height, PixelFormat.UncompressedR8G8B8A8);
        Rlgl.FramebufferAttach(Buffer, texture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public uint Buffer { get; }

    public Vector2 Size { get; }

    public bool HasDepths { get; private set; }

    /// <summary>A part of the picture for the interface. Drawn pictures stand on their head in the card's memory.</summary>
    /// <param name="corner">The lower left one, in pixels.</param>
    public PicturePart Part(Vector2 corner, Vector2 part) =>
        new(texture.Id, new Vector2(corner.X, corner.Y + part.Y) / Size, new Vector2(corner.X + part.X, corner.Y) / Size, part);

    /// <summary>
    /// Before solid things are drawn straight onto it. Most pictures are only copied here, and a software renderer would spend half
    /// of their making on depths that nobody asks for.
    /// </summary>
    public void AddDepths()
    {
        if (HasDepths)
            return;

        uint depths = Rlgl.LoadTextureDepth((int)Size.X, (int)Size.Y, true);
        Rlgl.FramebufferAttach(Buffer, depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        HasDepths = true;
    }

    /// <summary>What is drawn from now on lands here.</summary>
    public void Enter()
    {
        Rlgl.EnableFramebuffer(Buffer);
        Rlgl.Viewport(0, 0, (int)Size.X, (int)Size.Y);
    }

    /// <summary>The window's turn again.</summary>
    public static void Leave()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, (int)Window.Size.X, (int)Window.Size.Y);
    }

    /// <summary>Brings the picture back from the card. Whoever takes it unloads it.</summary>
    public Image Read()
    {
        var image = Raylib.LoadImageFromTexture(new Texture2D
        {
            Id = texture.Id, Width = (int)Size.X, Height = (int)Size.Y, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
        });

        Raylib.ImageFlipVertical(ref image);
        return image;
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(Buffer);
        texture.Dispose();
    }
}
