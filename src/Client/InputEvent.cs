using System.Numerics;
using Raylib_cs;

namespace Quellmark.Client;

public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,
    Wheel,
    KeyDown,
    KeyUp,
    Text,
}

/// <summary>
/// One thing that the player did. The window reports them in the order in which they happened; a test can
/// put in the same values.
/// </summary>
/// <param name="Position">Of the pointer, in pixels from the window's upper left corner.</param>
/// <param name="Button">0 for a finger or the main button, 1 for the second, 2 for the middle one.</param>
/// <param name="Wheel">Notches, positive away from the player; X for a wheel that also goes sideways.</param>
/// <param name="Character">The Unicode character of a <see cref="InputKind.Text"/>.</param>
/// <param name="Repeated">True for the key presses that a held key produces.</param>
public readonly record struct InputEvent(
    InputKind Kind,
    Vector2 Position = default,
    int Button = 0,
    Vector2 Wheel = default,
    KeyboardKey Key = KeyboardKey.Null,
    int Character = 0,
    bool Repeated = false);
