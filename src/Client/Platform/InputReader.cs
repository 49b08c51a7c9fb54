using System.Numerics;
using Quellmark.Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client.Platform;

/// <summary>Turns what a person did between two frames into a world's input.</summary>
internal sealed class InputReader
{
    // The main button or a finger is pointer 0, the second button 1, the middle one 2.
    private static readonly MouseButton[] buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    private readonly List<KeyboardKey> heldKeys = [];
    private Vector2 pointer = new(-1);
    private bool isMarked;

    /// <summary>Hands over what happened before the window's events were last polled.</summary>
    public void Report(InputQueue input)
    {
        var position = GetMousePosition() * GetWindowScaleDPI();

        if (position != pointer)
            input.Post(new(InputKind.PointerMove, pointer = position));

        ReportButtons(input);

        if (GetMouseWheelMoveV() is var wheel && wheel != Vector2.Zero)
            input.Post(new(InputKind.Wheel, wheel));

        ReportKeys(input);
    }

    /// <summary>
    /// Call it before events are polled. The library only compares the buttons from frame to frame, and misses a touchpad's tap,
    /// which begins and ends in between. But every press makes it forget the gesture that it believes to see; so it is
    /// told of one that no mouse can make, and <see cref="Report"/> looks whether that is still there.
    /// </summary>
    public unsafe void Mark()
    {
        const uint SetsGesture = 17;

        var mark = new AutomationEvent { Type = SetsGesture };
        mark.Params[0] = (int)Gesture.PinchIn;
        PlayAutomationEvent(mark);
        isMarked = true;
    }

    private void ReportButtons(InputQueue input)
    {
        bool isUnseen = isMarked && GetGestureDetected() != Gesture.PinchIn;
        isMarked = false;

        for (int i = 0; i < buttons.Length; i++)
        {
            if (!IsMouseButtonPressed(buttons[i]) && !IsMouseButtonReleased(buttons[i]))
                continue;

            input.Post(new(IsMouseButtonDown(buttons[i]) ? InputKind.PointerDown : InputKind.PointerUp, pointer, i));
            isUnseen = false;
        }

        if (!isUnseen)
            return;

        // A whole click lay between the frames, or the end of one and the beginning of the next.
        bool isDown = IsMouseButtonDown(MouseButton.Left);
        input.Post(new(isDown ? InputKind.PointerUp : InputKind.PointerDown, pointer));
        input.Post(new(isDown ? InputKind.PointerDown : InputKind.PointerUp, pointer));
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
