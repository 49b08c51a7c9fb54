using System.Globalization;
using System.Text;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// The tags of our own texts: &lt;color=#FFE27A&gt; and &lt;color=green&gt; until &lt;/color&gt;, &lt;b&gt; until &lt;/b&gt;.
/// What players write never passes through here as it is.
/// </summary>
public static class Markup
{
    // Shows as nothing, but what follows is no tag any more.
    private const char Joiner = '\u2060';

    // No language needs more on one letter.
    private const int MostAccents = 2;

    /// <summary>
    /// Makes somebody else's text safe to be shown, alone or within one of ours: one line of at most so many letters, none of which
    /// is a tag, a pictogram or an order to the screen.
    /// </summary>
    public static string Plain(string? text, int longest = 200)
    {
        var plain = new StringBuilder();
        int letters = 0, accents = 0;

        foreach (var rune in (text ?? "").EnumerateRunes())
        {
            var kind = Rune.GetUnicodeCategory(rune);
            bool isSpace = Rune.IsWhiteSpace(rune);
            accents = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? accents + 1 : 0;

            if (!isSpace && (kind is UnicodeCategory.Control or UnicodeCategory.Format || accents > MostAccents))
                continue;

            if (letters++ == longest)
                return plain.Append('…').ToString();

            plain.Append(isSpace ? new Rune(' ') : kind == UnicodeCategory.PrivateUse ? Rune.ReplacementChar : rune);

            if (rune.Value == '<')
                plain.Append(Joiner);
        }

        return plain.ToString();
    }

    /// <summary>The text as it is read, without its tags.</summary>
    public static string Strip(string text)
    {
        var plain = new StringBuilder(text.Length);

        for (int i = 0; i < text.Length;)
        {
            if (TryTag(text.AsSpan(i), out int length, out _))
                i += length;
            else
                plain.Append(text[i++]);
        }

        return plain.ToString();
    }

    internal static bool TryTag(ReadOnlySpan<char> text, out int length, out Tag tag)
    {
        tag = default;
        length = text is ['<', ..] ? text.IndexOf('>') + 1 : 0;

        if (length == 0)
            return false;

        var name = text[1..(length - 1)];

        if (name.StartsWith("color="))
        {
            tag = new Tag(TagKind.Color, Color.TryRead(name["color=".Length..].Trim('"'), out var color) ? color : null);
            return true;
        }

        tag = name switch
        {
            "/color" => new(TagKind.EndColor),
            "b" => new(TagKind.Bold),
            "/b" => new(TagKind.EndBold),
            "i" or "/i" => new(TagKind.Nothing),
            _ => default,
        };

        return tag.Kind != TagKind.None;
    }

    internal enum TagKind
    {
        None,
        Nothing,
        Color,
        EndColor,
        Bold,
        EndBold,
    }

    internal readonly record struct Tag(TagKind Kind, Color? Color = null);
}
