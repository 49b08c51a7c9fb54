using System.Globalization;
using Quellmark.Engine;

namespace Quellmark.Client.Platform;

/// <summary>A rectangle of the desktop: where a window is, or a monitor.</summary>
/// <param name="IsMaximized">The window fills its monitor, and has this place again when it no longer does.</param>
/// <param name="IsFullScreen">It does so without a frame.</param>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximized = false, bool IsFullScreen = false)
{
    /// <summary>In a smaller window the smallest texts could not be read.</summary>
    public const int LeastWidth = 360, LeastHeight = 640;

    private const string Maximized = "maximized", FullScreen = "full";
    private const string Key = "window";

    // So much of a window's upper edge must be on a monitor that somebody can take hold of it.
    private const int Grip = 100;

    /// <summary>Where the window was last time; else, or when that monitor is gone, upright in the middle of the first.</summary>
    public static WindowPlace Choose(Preferences preferences, IReadOnlyList<WindowPlace> monitors)
    {
        if (Recall(preferences) is { } last && monitors.Any(monitor => monitor.CanHold(last)))
            return last;

        int height = monitors[0].Height * 9 / 10;
        return monitors[0].Middle(height * 9 / 16, height);
    }

    /// <summary>A place of this size in the middle of this one.</summary>
    public WindowPlace Middle(int width, int height) =>
        new(X + Math.Max(0, Width - width) / 2, Y + Math.Max(0, Height - height) / 2, width, height);

    public void Remember(Preferences preferences)
    {
        string state = (IsMaximized ? $" {Maximized}" : "") + (IsFullScreen ? $" {FullScreen}" : "");
        preferences.Set(Key, FormattableString.Invariant($"{X} {Y} {Width} {Height}{state}"));
    }

    private static WindowPlace? Recall(Preferences preferences)
    {
        string[] words = preferences.GetText(Key).Split(' ');

        return Array.ConvertAll(words, Number) is [{ } x, { } y, >= LeastWidth and { } width, >= LeastHeight and { } height, ..]
            ? new(x, y, width, height, words.Contains(Maximized), words.Contains(FullScreen))
            : null;
    }

    private static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;

    private bool CanHold(WindowPlace window) =>
        window.Width <= Width && window.Height <= Height
        && window.X + window.Width >= X + Grip && window.X <= X + Width - Grip && window.Y >= Y && window.Y <= Y + Height - Grip;
}
