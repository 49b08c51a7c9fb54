using System.Numerics;
using System.Runtime.InteropServices;

namespace Quellmark.Client.Platform;

/// <summary>The few functions of OpenGL 3.3 that raylib does not hand out, most of them for several samples to a pixel.</summary>
internal sealed unsafe class OpenGl
{
    public const int Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;
    public const int Color = 0x8CE0, Depth = 0x8D00;
    public const int Rgba8 = 0x8058, Depth24 = 0x81A6;

    private const int ColorBit = 0x4000, Nearest = 0x2600, Linear = 0x2601;
    private const int Renderbuffer = 0x8D41, RendererName = 0x1F01, MaxSamples = 0x8D57;

    private readonly delegate* unmanaged<int, uint*, void> genRenderbuffers;
    private readonly delegate* unmanaged<int, uint*, void> deleteRenderbuffers;
    private readonly delegate* unmanaged<int, uint, void> bindRenderbuffer;
    private readonly delegate* unmanaged<int, int, int, int, int, void> renderbufferStorageMultisample;
    private readonly delegate* unmanaged<int, int, int, uint, void> framebufferRenderbuffer;
    private readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> blitFramebuffer;
    private readonly delegate* unmanaged<int, sbyte*> getString;
    private readonly delegate* unmanaged<uint, byte> isTexture, isBuffer, isVertexArray, isFramebuffer, isRenderbuffer;

    private readonly int mostSamples;

    private OpenGl(Func<string, nint> find)
    {
        genRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glGenRenderbuffers");
        deleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)find("glDeleteRenderbuffers");
        bindRenderbuffer = (delegate* unmanaged<int, uint, void>)find("glBindRenderbuffer");
        renderbufferStorageMultisample = (delegate* unmanaged<int, int, int, int, int, void>)find("glRenderbufferStorageMultisample");
        framebufferRenderbuffer = (delegate* unmanaged<int, int, int, uint, void>)find("glFramebufferRenderbuffer");
        blitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)find("glBlitFramebuffer");
        getString = (delegate* unmanaged<int, sbyte*>)find("glGetString");
        isTexture = (delegate* unmanaged<uint, byte>)find("glIsTexture");
        isBuffer = (delegate* unmanaged<uint, byte>)find("glIsBuffer");
        isVertexArray = (delegate* unmanaged<uint, byte>)find("glIsVertexArray");
        isFramebuffer = (delegate* unmanaged<uint, byte>)find("glIsFramebuffer");
        isRenderbuffer = (delegate* unmanaged<uint, byte>)find("glIsRenderbuffer");

        int most;
        ((delegate* unmanaged<int, int*, void>)find("glGetIntegerv"))(MaxSamples, &most);
        mostSamples = most;
    }

    /// <summary>The name of the card, or of the program that plays one.</summary>
    public string Renderer => Marshal.PtrToStringUTF8((nint)getString(RendererName)) ?? "";

    /// <summary>Needs an open window. Null where the driver lacks a function; everything else works without.</summary>
    public static OpenGl? Load()
    {
        try
        {
            if (OperatingSystem.IsWindows())
            {
                nint library = NativeLibrary.Load("opengl32.dll");
                var ask = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, "wglGetProcAddress");
                return new OpenGl(name =>
                {
                    // Windows hands out the oldest functions one way and all later ones the other.
                    if (NativeLibrary.TryGetExport(library, name, out nint old))
                        return old;

                    fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + '\0'))
                    {
                        nint found = ask(text);
                        return found != 0 ? found : throw new EntryPointNotFoundException(name);
                    }
                });
            }

            nint shared = NativeLibrary.Load(OperatingSystem.IsMacOS()
                ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
                : "libGL.so.1");
            return new OpenGl(name => NativeLibrary.GetExport(shared, name));
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    public CardStock TakeStock() =>
        new(Count(isTexture), Count(isVertexArray), Count(isBuffer), Count(isFramebuffer) + Count(isRenderbuffer));

    /// <param name="samples">A card that has fewer takes as many as it has.</param>
    public uint NewRenderbuffer(int format, int samples, int width, int height)
    {
        uint buffer;
        genRenderbuffers(1, &buffer);
        bindRenderbuffer(Renderbuffer, buffer);
        renderbufferStorageMultisample(Renderbuffer, Math.Min(samples, mostSamples), format, width, height);
        return buffer;
    }

    public void Attach(int place, uint renderbuffer) => framebufferRenderbuffer(Framebuffer, place, Renderbuffer, renderbuffer);

    public void DeleteRenderbuffer(uint buffer) => deleteRenderbuffers(1, &buffer);

    /// <summary>Copies the colours of the bound read buffer to the bound draw buffer, averaging the samples.</summary>
    public void CopyColors(int width, int height, int x, int y) =>
        blitFramebuffer(0, 0, width, height, x, y, x + width, y + height, ColorBit, Nearest);

    /// <summary>Writes a square of the bound read buffer into the bound draw buffer at half its size, four pixels into each.</summary>
    public void Halve(Vector2 from, int side, Vector2 to)
    {
        var (x, y, left, low) = ((int)from.X, (int)from.Y, (int)to.X, (int)to.Y);
        blitFramebuffer(x, y, x + side, y + side, left, low, left + side / 2, low + side / 2, ColorBit, Linear);
    }

    // A driver has no list of what it holds, but it numbers things from 1 upwards.
    private static int Count(delegate* unmanaged<uint, byte> exists)
    {
        int count = 0;

        for (uint number = 1; number <= ushort.MaxValue; number++)
            count += exists(number);

        return count;
    }
}
