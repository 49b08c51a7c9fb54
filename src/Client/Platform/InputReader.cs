using System.Numerics;
using Quellmark.Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client.Platform;

/// <summary>Turns what a person did between two frames into a world's input.</summary>
internal sealed class InputReader
{
    // Kinds of the library's events for playing back recorded input.
    private const uint ButtonUp = 5, FingerUp = 14, FingerDown = 15;

    // The main button or a finger is pointer 0, the second button 1, the middle one 2.
    private static readonly MouseButton[] buttons = [MouseButton.Left, MouseButton.Right, MouseButton.Middle];

    private readonly List<KeyboardKey> heldKeys = [];
    private readonly bool[] isHeld = new bool[buttons.Length];
    private Vector2 pointer = new(-1);

    public InputReader() => Array.ForEach(buttons, button => TakeLastEvent(button));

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
    /// What a button did last since the last call, if anything. The library only compares buttons from frame to frame, and so misses a
    /// touchpad's tap, which begins and ends in between. But it keeps each state twice, as a button and as a finger, calls it down when
    /// either is, and writes both with every event. So the two are left at odds here: when they agree again, there was an event.
    /// </summary>
    private static InputKind? TakeLastEvent(MouseButton button)
    {
        bool isEitherDown = IsMouseButtonDown(button);
        Play(FingerUp);
        bool isButtonDown = IsMouseButtonDown(button);
        Play(ButtonUp);
        Play(FingerDown);
        return isButtonDown ? InputKind.PointerDown : isEitherDown ? null : InputKind.PointerUp;

        unsafe void Play(uint kind)
        {
            var played = new AutomationEvent { Type = kind };
            played.Params[0] = (int)button;
            PlayAutomationEvent(played);
        }
    }

    private void ReportButtons(InputQueue input)
    {
        for (int i = 0; i < buttons.Length; i++)
        {
            if (TakeLastEvent(buttons[i]) is not { } last)
                continue;

            bool isDown = last == InputKind.PointerDown;

            // Nobody lets go twice, or presses twice: the other half lay between the frames, too.
            if (isDown == isHeld[i])
                input.Post(new(isDown ? InputKind.PointerUp : InputKind.PointerDown, pointer, i));

            input.Post(new(last, pointer, i));
            isHeld[i] = isDown;
        }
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
