using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client;

/// <summary>The native window: its size, its events, its picture.</summary>
public sealed class Window : IDisposable
{
    private static readonly MouseButton[] buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    private readonly List<KeyboardKey> heldKeys = [];
    private Vector2 pointer = new(-1);
    private Vector2 reportedSize;
    private bool hadFocus = true;
    private int frameRate;

    public Window(string title, int width, int height)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow);
        InitWindow(width, height, title);
        SetWindowMinSize(270, 480);
        SetExitKey(KeyboardKey.Null);
    }

    /// <summary>In pixels of the picture, which a display with a scale has more of than the desktop says.</summary>
    public static Vector2 Size => new(GetRenderWidth(), GetRenderHeight());

    /// <summary>Hands a world what happened since the last call, oldest first, and takes over the frame rate that it would like.</summary>
    public void Report(World world)
    {
        FollowFrameRate(world);

        if (Size != reportedSize)
            world.Input.Post(new(InputKind.Resize, reportedSize = Size));

        var position = GetMousePosition() * GetWindowScaleDPI();
        if (position != pointer)
            world.Input.Post(new(InputKind.PointerMove, pointer = position));

        // The main button or a finger is pointer 0, the second button 1, the middle one 2.
        for (int i = 0; i < buttons.Length; i++)
        {
            if (IsMouseButtonPressed(buttons[i]))
                world.Input.Post(new(InputKind.PointerDown, pointer, i));
            if (IsMouseButtonReleased(buttons[i]))
                world.Input.Post(new(InputKind.PointerUp, pointer, i));
        }

        var wheel = GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            world.Input.Post(new(InputKind.Wheel, wheel));

        ReportKeys(world.Input);

        bool hasFocus = IsWindowFocused();
        if (hasFocus != hadFocus)
            world.ChangeFocus(hadFocus = hasFocus);
    }

    /// <summary>Makes the next world hear of the size, as it has not been told yet.</summary>
    public void ForgetSize() => reportedSize = default;

    /// <summary>Saves what has been drawn so far in this frame.</summary>
    public static void SavePicture(string path)
    {
        Rlgl.DrawRenderBatchActive();
        var image = LoadImageFromScreen();
        bool isSaved = ExportImage(image, path);
        UnloadImage(image);

        if (!isSaved)
            throw new IOException($"Cannot write the picture {path}.");
    }

    public void Dispose() => CloseWindow();

    // The full rate means as many frames as the display shows.
    private void FollowFrameRate(World world)
    {
        if (frameRate == world.TargetFrameRate)
            return;

        // Where the driver ignores the vertical sync, this also keeps the processor cool.
        frameRate = world.TargetFrameRate;
        bool isFull = frameRate >= FrameRateSettings.MaxTargetFrameRate;
        SetTargetFPS(isFull ? Math.Max(frameRate, GetMonitorRefreshRate(GetCurrentMonitor())) : frameRate);
    }

    /// <summary>
    /// The window only tells which keys went down and which letters came since the last frame. On a slow machine that may be a whole word
    /// with its enter key, or a shortcut that was let go again: so the letters come first, and what is let go last.
    /// </summary>
    private void ReportKeys(InputQueue input)
    {
        for (int letter = GetCharPressed(); letter != 0; letter = GetCharPressed())
            input.Post(new(InputKind.Letter, Code: letter));

        foreach (var key in heldKeys)
        {
            if (IsKeyPressedRepeat(key))
                input.Post(new(InputKind.KeyDown, Code: (int)key));
        }

        for (int key = GetKeyPressed(); key != 0; key = GetKeyPressed())
        {
            if (!heldKeys.Contains((KeyboardKey)key))
                heldKeys.Add((KeyboardKey)key);

            input.Post(new(InputKind.KeyDown, Code: key));
        }

        for (int i = heldKeys.Count - 1; i >= 0; i--)
        {
            if (IsKeyDown(heldKeys[i]))
                continue;

            input.Post(new(InputKind.KeyUp, Code: (int)heldKeys[i]));
            heldKeys.RemoveAt(i);
        }
    }
}
