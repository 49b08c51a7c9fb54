/*
 * Asks the X server through libX11 whether a window with OpenGL can be opened, and turns a missing
 * DISPLAY, a refused connection, a missing GLX extension or a missing library into a
 * CannotRunException with its own message. The same library also serves to put off the screen
 * saver. Each method opens a connection of its own and closes it again, so nothing is kept between
 * calls.
 */
using System.Runtime.InteropServices;
using Quellmark.Engine;

namespace Quellmark.Client.Platform;

/// <summary>The screen on which a window opens on Linux.</summary>
internal static class X11Screen
{
    private const string Library = "libX11.so.6";

    /// <summary>The library that makes the window crashes where it finds no screen, so that is tried before.</summary>
    /// <exception cref="CannotRunException">No window can be opened.</exception>
    public static void Require()
    {
        string name = Environment.GetEnvironmentVariable("DISPLAY") ?? "";

        // A variable that is unset and one that is empty end alike here, before the library is
        // loaded.
        if (name.Length == 0)
            throw new CannotRunException("There is no screen to open a window on; xvfb-run makes a virtual one.");

        try
        {
            // Given null, Xlib reads DISPLAY itself; it answers 0 when it gets no connection.
            nint screen = Open(null);

            if (screen == 0)
                throw new CannotRunException($"The screen {name} does not let a window be opened; DISPLAY names another.");

            bool hasOpenGL = HasExtension(screen, "GLX", out _, out _, out _) != 0;
            // Closed before the answer is judged, so that the throw below leaves no connection
            // open.
            _ = Close(screen);

            if (!hasOpenGL)
                throw new CannotRunException($"The screen {name} cannot show OpenGL, which the game draws with.");
        }
        catch (DllNotFoundException failure)
        {
            throw new CannotRunException($"Windows need {Library}, which this machine lacks.", failure);
        }
    }

    /// <summary>As if somebody had moved the mouse.</summary>
    public static void StayBright()
    {
        if (Open(null) is not 0 and var screen)
        {
            // Mode 0 resets the idle timer of the screen saver. The request may wait in a buffer
            // until closing sends it.
            _ = ForceScreenSaver(screen, mode: 0);
            _ = Close(screen);
        }
    }

    [DllImport(Library, EntryPoint = "XOpenDisplay")]
    private static extern nint Open([MarshalAs(UnmanagedType.LPUTF8Str)] string? name);

    [DllImport(Library, EntryPoint = "XQueryExtension")]
    private static extern int HasExtension(
        nint screen, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, out int opcode, out int firstEvent, out int firstError);

    [DllImport(Library, EntryPoint = "XForceScreenSaver")]
    private static extern int ForceScreenSaver(nint screen, int mode);

    [DllImport(Library, EntryPoint = "XCloseDisplay")]
    private static extern int Close(nint screen);
}
