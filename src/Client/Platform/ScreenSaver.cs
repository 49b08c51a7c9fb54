using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quellmark.Client.Platform;

/// <summary>The system darkens a screen at which nobody touches anything. Whoever watches a fight does not.</summary>
internal sealed class ScreenSaver
{
    // No system waits for less than a minute.
    private const double SecondsBetweenCalls = 30;
    private const uint DisplayIsNeeded = 2;

    private long? calledAt;

    /// <summary>Keeps the screen bright for another while. To be called in every frame that is worth it.</summary>
    public void HoldBack()
    {
        if (calledAt is { } last && Stopwatch.GetElapsedTime(last).TotalSeconds < SecondsBetweenCalls)
            return;

        calledAt = Stopwatch.GetTimestamp();

        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(DisplayIsNeeded);
        else if (OperatingSystem.IsMacOS())
            Caffeinate();
        else
            X11Screen.StayBright();
    }

    private static void Caffeinate()
    {
        try
        {
            Process.Start("caffeinate", ["-d", "-t", $"{2 * SecondsBetweenCalls}"]).Dispose();
        }
        catch (Win32Exception)
        {
            // Then the screen goes dark as it does beside any other program.
        }
    }

    [DllImport("kernel32")]
    private static extern uint SetThreadExecutionState(uint flags);
}
