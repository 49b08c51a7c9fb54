namespace Quellmark.Engine;

/// <summary>Keys by the codes that the window reports; letters and digits are their own code.</summary>
public static class Keys
{
    public const int A = 'A', C = 'C', V = 'V', X = 'X', Space = ' ';

    public const int Escape = 256, Enter = 257, Tab = 258, Backspace = 259, Delete = 261;
    public const int Right = 262, Left = 263, Down = 264, Up = 265, PageUp = 266, PageDown = 267, Home = 268, End = 269;
    public const int F1 = 290, Keypad0 = 320, KeypadAdd = 334, KeypadEnter = 335;

    public const int LeftShift = 340, LeftControl = 341, LeftCommand = 343;
    public const int RightShift = 344, RightControl = 345, RightCommand = 347;
}
