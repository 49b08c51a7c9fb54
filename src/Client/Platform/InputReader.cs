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

    /// <summary>
    /// Hands over what happened before the window's events were last polled. True when one of the keys asked for the full screen, or back.
    /// </summary>
    public bool Report(InputQueue input)
    {
        var position = GetMousePosition() * GetWindowScaleDPI();

        if (position != pointer)
            input.Post(new(InputKind.PointerMove, pointer = position));

        ReportButtons(input);

        if (GetMouseWheelMoveV() is var wheel && wheel != Vector2.Zero)
            input.Post(new(InputKind.Wheel, wheel));

        return ReportKeys(input);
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

    /// <summary>What is let go comes last: on a slow machine a shortcut may be over before its frame.</summary>
    private bool ReportKeys(InputQueue input)
    {
        foreach (var key in heldKeys)
        {
            if (IsKeyPressedRepeat(key))
                input.Post(new(InputKind.KeyDown, Code: (int)key));
        }

        int control = (int)heldKeys.Find(static key => key is KeyboardKey.LeftControl or KeyboardKey.RightControl or KeyboardKey.LeftSuper
            or KeyboardKey.RightSuper);
        List<int> keys = [.. All(GetKeyPressed)], letters = [.. All(GetCharPressed)];

        bool isForWindow = keys.RemoveAll(IsForWindow) > 0;

        foreach (int key in keys)
        {
            if (!heldKeys.Contains((KeyboardKey)key))
                heldKeys.Add((KeyboardKey)key);
        }

        foreach (var typed in Typing.Order(keys, letters, control))
            input.Post(typed);

        for (int i = heldKeys.Count - 1; i >= 0; i--)
        {
            if (IsKeyDown(heldKeys[i]))
                continue;

            input.Post(new(InputKind.KeyUp, Code: (int)heldKeys[i]));
            heldKeys.RemoveAt(i);
        }

        return isForWindow;

        bool IsForWindow(int key) =>
            (KeyboardKey)key is KeyboardKey.F11
            || ((KeyboardKey)key is KeyboardKey.Enter && (IsDown(KeyboardKey.LeftAlt) || IsDown(KeyboardKey.RightAlt)));

        bool IsDown(KeyboardKey key) => heldKeys.Contains(key) || keys.Contains((int)key);

        static IEnumerable<int> All(Func<int> next)
        {
            for (int code = next(); code != 0; code = next())
                yield return code;
        }
    }
}
