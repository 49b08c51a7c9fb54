using System.Runtime.InteropServices;

namespace Quellmark.Client.Platform;

/// <summary>The memory from which the drawing libraries take theirs on Linux.</summary>
internal static class NativeHeap
{
    private const int TrimThreshold = -1;

    // More than a software renderer needs for the dearest frame.
    private const int BytesToKeep = 256 << 20;

    /// <summary>
    /// Keeps what they free. A software renderer frees all that a frame has taken, and would get it anew from the system for the next
    /// one, page by page: on some machines that takes as long as the drawing.
    /// </summary>
    public static void Keep()
    {
        try
        {
            _ = SetOption(TrimThreshold, BytesToKeep);
        }
        catch (EntryPointNotFoundException)
        {
            // A distribution with another C library has no such option.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
