using System.Numerics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client;

/// <summary>The native window: its size, its events, its picture.</summary>
public sealed class Window : IDisposable
{
    private static readonly MouseButton[] buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    private readonly List<InputEvent> events = [];
    private readonly List<KeyboardKey> heldKeys = [];
    private Vector2 pointer = new(-1);

    public Window(string title, int width, int height)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HighDpiWindow);
        InitWindow(width, height, title);
        SetWindowMinSize(270, 480);
        SetExitKey(KeyboardKey.Null);

        // Where the driver ignores the vertical sync, this keeps the processor cool.
        SetTargetFPS(Math.Max(60, GetMonitorRefreshRate(GetCurrentMonitor())));
    }

    public bool CloseAsked => WindowShouldClose();

    /// <summary>In pixels of the picture, which a display with a scale has more of than the desktop says.</summary>
    public Vector2 Size => new(GetRenderWidth(), GetRenderHeight());

    /// <summary>What happened since the last call, oldest first.</summary>
    public IReadOnlyList<InputEvent> TakeEvents()
    {
        events.Clear();

        var position = GetMousePosition() * GetWindowScaleDPI();
        if (position != pointer)
            events.Add(new(InputKind.PointerMove, pointer = position));

        for (int i = 0; i < buttons.Length; i++)
        {
            if (IsMouseButtonPressed(buttons[i]))
                events.Add(new(InputKind.PointerDown, pointer, i));
            if (IsMouseButtonReleased(buttons[i]))
                events.Add(new(InputKind.PointerUp, pointer, i));
        }

        var wheel = GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            events.Add(new(InputKind.Wheel, pointer, Wheel: wheel));

        TakeKeys();
        return events;
    }

    /// <summary>Saves what has been drawn so far in this frame.</summary>
    public static void SavePicture(string path)
    {
        Rlgl.DrawRenderBatchActive();
        var image = LoadImageFromScreen();
        bool saved = ExportImage(image, path);
        UnloadImage(image);

        if (!saved)
            throw new IOException($"Cannot write the picture {path}.");
    }

    public void Dispose() => CloseWindow();

    private void TakeKeys()
    {
        for (int i = heldKeys.Count - 1; i >= 0; i--)
        {
            var key = heldKeys[i];
            if (IsKeyPressedRepeat(key))
                events.Add(new(InputKind.KeyDown, pointer, Key: key, Repeated: true));

            if (!IsKeyDown(key))
            {
                heldKeys.RemoveAt(i);
                events.Add(new(InputKind.KeyUp, pointer, Key: key));
            }
        }

        for (int key = GetKeyPressed(); key != 0; key = GetKeyPressed())
        {
            heldKeys.Add((KeyboardKey)key);
            events.Add(new(InputKind.KeyDown, pointer, Key: (KeyboardKey)key));
        }

        for (int character = GetCharPressed(); character != 0; character = GetCharPressed())
            events.Add(new(InputKind.Text, pointer, Character: character));
    }
}
