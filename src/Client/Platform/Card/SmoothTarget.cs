using System.Numerics;
using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>
/// A picture with several samples for each pixel, which makes smooth outlines. It follows the size that is asked for
/// and is copied to where the picture belongs when it is complete.
/// </summary>
internal sealed class SmoothTarget(OpenGl gl, int samples) : IDisposable
{
    private uint buffer;
    private uint colors;
    private uint depths;
    private (int Width, int Height) size, used;

    public void Begin(Vector2 wanted)
    {
        used = ((int)wanted.X, (int)wanted.Y);

        // It only grows: pictures of several sizes take turns in every frame.
        if (used.Width > size.Width || used.Height > size.Height)
        {
            Dispose();
            size = (Math.Max(used.Width, size.Width), Math.Max(used.Height, size.Height));
            buffer = Rlgl.LoadFramebuffer();
            Rlgl.EnableFramebuffer(buffer);
            gl.Attach(OpenGl.Color, colors = gl.NewRenderbuffer(OpenGl.Rgba8, samples, size.Width, size.Height));
            gl.Attach(OpenGl.Depth, depths = gl.NewRenderbuffer(OpenGl.Depth24, samples, size.Width, size.Height));
        }

        Rlgl.EnableFramebuffer(buffer);
    }

    /// <param name="target">The frame buffer that gets the picture; 0 is the window.</param>
    /// <param name="corner">The picture's lower left corner there.</param>
    public void End(uint target, Vector2 corner)
    {
        Rlgl.BindFramebuffer(OpenGl.ReadFramebuffer, buffer);
        Rlgl.BindFramebuffer(OpenGl.DrawFramebuffer, target);
        gl.CopyColors(used.Width, used.Height, (int)corner.X, (int)corner.Y);
        Rlgl.EnableFramebuffer(target);
    }

    public void Dispose()
    {
        if (buffer == 0)
            return;

        Rlgl.UnloadFramebuffer(buffer);
        gl.DeleteRenderbuffer(colors);
        gl.DeleteRenderbuffer(depths);
        buffer = 0;
    }
}
