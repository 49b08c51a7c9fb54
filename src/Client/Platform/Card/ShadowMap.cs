using System.Numerics;
using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>What the sun sees: a picture of distances.</summary>
internal sealed class ShadowMap : IDisposable
{
    private const int WrapAcross = 0x2802, WrapUp = 0x2803, ClampToEdge = 0x812F;

    private readonly uint buffer;

    public ShadowMap(int size)
    {
        Size = size;
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        Texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.TextureParameters(Texture, WrapAcross, ClampToEdge);
        Rlgl.TextureParameters(Texture, WrapUp, ClampToEdge);
        Rlgl.FramebufferAttach(buffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public int Size { get; }

    public uint Texture { get; }

    /// <summary>How much of the world one point of the map covers.</summary>
    public float Texel { get; private set; }

    /// <summary>From the world to the map's clip space.</summary>
    public Matrix4x4 Camera { get; private set; }

    /// <summary>Looks at the box along the light, and makes the map ready for what stands in it.</summary>
    public void Begin((Vector3 Low, Vector3 High) box, Vector3 direction)
    {
        Camera = Fit(box, direction);
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
    }

    public void End() => Rlgl.DisableFramebuffer();

    // raylib gives back a frame buffer's depths with it.
    public void Dispose() => Rlgl.UnloadFramebuffer(buffer);

    /// <summary>A straight-looking camera whose borders touch the box on all sides.</summary>
    private Matrix4x4 Fit((Vector3 Low, Vector3 High) box, Vector3 direction)
    {
        var turn = Matrix4x4.CreateLookAtLeftHanded(Vector3.Zero, direction, Vector3.UnitZ);
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);

        for (int corner = 0; corner < 8; corner++)
        {
            var point = Vector3.Transform(new Vector3(
                (corner & 1) == 0 ? box.Low.X : box.High.X, (corner & 2) == 0 ? box.Low.Y : box.High.Y,
                (corner & 4) == 0 ? box.Low.Z : box.High.Z), turn);
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        }

        Texel = MathF.Max(high.X - low.X, high.Y - low.Y) / Size;
        return turn * Matrix4x4.CreateTranslation(-(low + high) / 2)
            * Matrix4x4.CreateScale(2 / (high.X - low.X), 2 / (high.Y - low.Y), 2 / (high.Z - low.Z));
    }
}
