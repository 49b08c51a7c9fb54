using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client.Platform;

/// <summary>The native window: its place, its pace, its picture.</summary>
internal sealed class Window : IClipboard, IDisposable
{
    /// <summary>From where on raylib's own remarks are printed.</summary>
    public const TraceLogLevel LogLevel = TraceLogLevel.Warning;

    private readonly Preferences? preferences;
    private WindowPlace place;
    private int frameRate;
    private bool showsHand;

    /// <param name="size">Without one its place comes from the preferences, and is left there for the next time.</param>
    public Window((int Width, int Height)? size, Preferences preferences)
    {
        SetTraceLogLevel(LogLevel);

        // Monitors can be asked only when there is a window, so it is hidden until it has its place. A match goes on while it is minimised.
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow | ConfigFlags.HiddenWindow
            | ConfigFlags.AlwaysRunWindow);
        InitWindow(WindowPlace.LeastWidth, WindowPlace.LeastHeight, "Quellmark");
        SetExitKey(KeyboardKey.Null);

        WindowPlace[] monitors = [.. Enumerable.Range(0, GetMonitorCount()).Select(Monitor)];
        place = size is var (width, height) ? monitors[0].Middle(width, height) : WindowPlace.Choose(preferences, monitors);
        this.preferences = size is null ? preferences : null;

        // Not with the window itself: a system that cuts a window to the screen tells its size only when that changes.
        SetWindowSize(place.Width, place.Height);
        SetWindowPosition(place.X, place.Y);
        ClearWindowState(ConfigFlags.HiddenWindow);

        if (size is null)
            SetWindowMinSize(WindowPlace.LeastWidth, Math.Min(WindowPlace.LeastHeight, place.Height));

        if (place.IsMaximized)
            MaximizeWindow();

        if (place.IsFullScreen)
            ToggleFullScreen();

        PollInputEvents();

        // The picture takes the window's new size only with the frame after this, and the first may be photographed.
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        EndDrawing();
    }

    /// <summary>In pixels of the picture, which a display with a scale has more of than the desktop says.</summary>
    public static Vector2 Size => new(GetRenderWidth(), GetRenderHeight());

    string IClipboard.Text
    {
        // None while a picture is there, or nothing.
        get => GetClipboardText_() ?? "";
        set => SetClipboardText(value);
    }

    /// <summary>Fills the monitor without a frame, or gives the window its place back.</summary>
    public static void ToggleFullScreen()
    {
        ToggleBorderlessWindowed();

        // The library also marks such a window as one that stays above all others. Who turns to another one wants to see it.
        ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>Notes where the window is, for the next time. One that fills its monitor keeps the place that it had before.</summary>
    public void NotePlace()
    {
        if (IsWindowMinimized())
            return;

        if (IsWindowState(ConfigFlags.BorderlessWindowMode))
        {
            place = place with { IsFullScreen = true };
            return;
        }

        if (IsWindowMaximized())
        {
            place = place with { IsMaximized = true, IsFullScreen = false };
            return;
        }

        // Only one system counts the desktop in other units than the picture.
        var (corner, size) = (GetWindowPosition(), OperatingSystem.IsMacOS() ? new(GetScreenWidth(), GetScreenHeight()) : Size);
        place = new WindowPlace((int)corner.X, (int)corner.Y, (int)size.X, (int)size.Y);
    }

    /// <summary>The full rate means as many frames as the display shows.</summary>
    public void FollowFrameRate(int wanted)
    {
        if (frameRate == wanted)
            return;

        // Where the driver ignores the vertical sync, this also keeps the processor cool.
        frameRate = wanted;
        bool isFull = frameRate >= FrameRateSettings.MaxTargetFrameRate;
        SetTargetFPS(isFull ? Math.Max(frameRate, GetMonitorRefreshRate(GetCurrentMonitor())) : frameRate);
    }

    public void ShowHand(bool shows)
    {
        if (shows != showsHand)
            SetMouseCursor((showsHand = shows) ? MouseCursor.PointingHand : MouseCursor.Default);
    }

    /// <summary>What has been drawn so far in this frame.</summary>
    public static Image Photograph()
    {
        Rlgl.DrawRenderBatchActive();
        return LoadImageFromScreen();
    }

    /// <summary>Saves a picture and lets go of it.</summary>
    public static void Save(Image image, string path)
    {
        bool isSaved = ExportImage(image, path);
        UnloadImage(image);

        if (!isSaved)
            throw new IOException($"Cannot write the picture {path}.");
    }

    public void Dispose()
    {
        if (preferences is not null)
        {
            place.Remember(preferences);
            preferences.Save();
        }

        CloseWindow();
    }

    private static WindowPlace Monitor(int number) =>
        new((int)GetMonitorPosition(number).X, (int)GetMonitorPosition(number).Y, GetMonitorWidth(number), GetMonitorHeight(number));
}
