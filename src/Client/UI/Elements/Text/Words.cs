using System.Buffers;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Quellmark.Client.UI.Elements;

/// <summary>Asked in every frame; <c>() => $"Level {player.Level}"</c> makes a string only when the text has changed.</summary>
public delegate Words AskWords();

/// <summary>
/// A text under construction. The compiler fills it from an interpolated string, into memory that is used again,
/// so that a label may ask for its text all the time at no cost.
/// </summary>
[InterpolatedStringHandler]
public struct Words(int literalLength, int formattedCount)
{
    private char[]? letters = ArrayPool<char>.Shared.Rent(literalLength + 16 * formattedCount + 1);
    private string? whole;
    private int length;

    public static implicit operator Words(string? text) => new() { whole = text ?? "" };

    public void AppendLiteral(string text) => AppendFormatted(text.AsSpan());

    public void AppendFormatted(string? text) => AppendFormatted(text.AsSpan());

    public void AppendFormatted(ReadOnlySpan<char> text)
    {
        Grow(text.Length);
        text.CopyTo(letters.AsSpan(length));
        length += text.Length;
    }

    public void AppendFormatted(char letter) => AppendFormatted([letter]);

    public void AppendFormatted(object? value) => AppendFormatted(Convert.ToString(value, CultureInfo.InvariantCulture));

    public void AppendFormatted<T>(T value) where T : ISpanFormattable => AppendFormatted(value, format: null);

    public void AppendFormatted<T>(T value, string? format) where T : ISpanFormattable
    {
        int written;

        while (!value.TryFormat(letters.AsSpan(length), out written, format, CultureInfo.InvariantCulture))
            Grow(letters!.Length);

        length += written;
    }

    /// <summary>Hands out the text once: <paramref name="before"/> itself when it says the same.</summary>
    internal string Take(string before)
    {
        if (whole is not null)
            return whole == before ? before : whole;

        if (letters is null)
            return "";

        var text = letters.AsSpan(0, length);
        string result = text.SequenceEqual(before) ? before : text.ToString();
        ArrayPool<char>.Shared.Return(letters);
        letters = null;
        return result;
    }

    private void Grow(int more)
    {
        if (length + more <= letters!.Length)
            return;

        char[] larger = ArrayPool<char>.Shared.Rent(Math.Max(length + more, 2 * letters.Length));
        letters.AsSpan(0, length).CopyTo(larger);
        ArrayPool<char>.Shared.Return(letters);
        letters = larger;
    }
}
