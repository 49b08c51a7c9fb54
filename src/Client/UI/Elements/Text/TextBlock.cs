using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI.Elements;

/// <summary>One letter on its place: in line heights from the block's upper left corner to the pen on the baseline.</summary>
public struct Letter
{
    /// <summary>Where it stands in the text.</summary>
    public int Index;

    public Typeface Face;
    public int Glyph;
    public Vector2 Place;
    public float Width;
    public Color? Color;
    internal bool IsSpace;
    internal bool EndsLine;
}

/// <summary>
/// A text with its letters placed. It is broken into lines where that is wished for, and gets smaller rather than
/// leave its room; what cannot be read any more when it is smaller still is cut off with an ellipsis.
/// </summary>
public sealed class TextBlock
{
    private const float SmallestShare = 0.55f;
    private const float SmallestSize = 20;
    private const int MostBalancedLines = 4;

    private readonly List<Letter> letters = [];
    private readonly List<float> lineWidths = [];
    private readonly Stack<Color?> colors = [];

    /// <summary>The size that the letters got after fitting.</summary>
    public float Size { get; private set; }

    /// <summary>Not all of the text had room.</summary>
    public bool IsCut { get; private set; }

    public int Lines => lineWidths.Count;

    /// <summary>What the text covers, in units.</summary>
    public Vector2 Extent { get; private set; }

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    /// <summary>In units.</summary>
    public float LineWidth(int line) => lineWidths[line] * Size;

    public void Place(Fonts fonts, string text, TextStyle style, bool hasMarkup, Vector2 room, bool wraps)
    {
        Shape(fonts, text, style, hasMarkup, hasLines: wraps || hasMarkup);
        (Size, IsCut) = (style.Size, false);
        Break(wraps ? room.X / Size : float.PositiveInfinity);

        float smallest = Math.Min(style.Size, Math.Max(SmallestSize, style.Size * SmallestShare));

        if (wraps)
        {
            while (Size > smallest && lineWidths.Count * Size > room.Y + 0.01f)
            {
                Size = Math.Max(smallest, Size * 0.94f);
                Break(room.X / Size);
            }
        }

        float widest = lineWidths.Max();

        if (widest * Size > room.X)
            Size = Math.Min(Size, Math.Max(smallest, room.X / widest));

        if (widest * Size > room.X + 0.01f || (wraps && lineWidths.Count * Size > room.Y + 0.01f))
            Cut(fonts, style.Face, room);

        Extent = new Vector2(lineWidths.Max(), lineWidths.Count) * Size;
    }

    /// <summary>Breaks a few lines so that they are about equally long, and no last word stands alone.</summary>
    public void Balance()
    {
        int lines = Lines;

        if (lines is < 2 or > MostBalancedLines || IsCut)
            return;

        float word = 0, narrow = 0, wide = letters.Max(static letter => letter.IsSpace ? 0 : letter.Place.X + letter.Width);

        // No word is torn apart for it.
        foreach (var letter in letters)
            narrow = Math.Max(narrow, word = letter.IsSpace ? 0 : word + letter.Width);

        while (wide - narrow > 0.25f)
        {
            float middle = (narrow + wide) / 2;
            Break(middle);
            (narrow, wide) = Lines > lines ? (middle, wide) : (narrow, middle);
        }

        Break(wide);
    }

    private void Shape(Fonts fonts, string text, TextStyle style, bool hasMarkup, bool hasLines)
    {
        letters.Clear();
        colors.Clear();
        var face = style.Face;

        for (int i = 0; i < text.Length;)
        {
            if (hasMarkup && Markup.TryTag(text.AsSpan(i), out int length, out var tag))
            {
                Follow(tag, style.Face, ref face);
                i += length;
                continue;
            }

            if (Rune.DecodeFromUtf16(text.AsSpan(i), out var character, out int used) != System.Buffers.OperationStatus.Done)
                character = Rune.ReplacementChar;

            // A unit stays with its number.
            if (text.AsSpan(i) is [' ', '%', ..] or [' ', 's'] or [' ', 's', not (>= 'a' and <= 'z'), ..])
                character = new Rune(0xA0);

            // A name with a line break in it stays on its line.
            Add(fonts, character.Value == '\n' && !hasLines ? new Rune(' ') : character, i, face, hasMarkup);
            i += used;
        }
    }

    private void Follow(Markup.Tag tag, Typeface usual, ref Typeface face)
    {
        switch (tag.Kind)
        {
            case Markup.TagKind.Color:
                colors.Push(tag.Color);
                break;
            case Markup.TagKind.EndColor:
                colors.TryPop(out _);
                break;
            case Markup.TagKind.Bold:
                face = Typeface.Title;
                break;
            case Markup.TagKind.EndBold:
                face = usual;
                break;
        }
    }

    private void Add(Fonts fonts, Rune character, int index, Typeface face, bool hasMarkup)
    {
        bool endsLine = character.Value == '\n';

        if (!endsLine && (Rune.IsControl(character) || Rune.GetUnicodeCategory(character) == System.Globalization.UnicodeCategory.Format))
            return;

        // Only our own texts may hold pictograms; a player's name must not pass for something of the game.
        bool isPictogram = hasMarkup && character.Value is >= 0xE000 and < 0xF900;

        var letter = new Letter
        {
            Index = index,
            Face = isPictogram ? Typeface.Pictograms : face,
            Color = colors.TryPeek(out var color) ? color : null,
            IsSpace = endsLine || Rune.IsWhiteSpace(character) && character.Value != 0xA0,
            EndsLine = endsLine,
        };

        var font = fonts[letter.Face];
        letter.Glyph = font.Glyph(letter.IsSpace || character.Value == 0xA0 ? ' ' : character.Value);

        // A letter that the font lacks must be seen all the same, or a whole name could be nothing.
        if (letter.Glyph == 0)
            letter.Glyph = font.Glyph('?');

        letter.Width = endsLine ? 0 : font.Advance(letter.Glyph);

        if (letters.Count > 0 && letters[^1].Face == letter.Face && !letters[^1].EndsLine)
            CollectionsMarshal.AsSpan(letters)[^1].Width += font.Gap(letters[^1].Glyph, letter.Glyph);

        letters.Add(letter);
    }

    /// <summary>Goes on in the next line at the last space, or within a word that is longer than a line.</summary>
    private void Break(float width)
    {
        lineWidths.Clear();
        var all = CollectionsMarshal.AsSpan(letters);
        int start = 0, space = -1;
        float x = 0;

        for (int i = 0; i < all.Length; i++)
        {
            if (x + all[i].Width > width + 0.001f && !all[i].IsSpace && i > start)
            {
                int next = space >= start ? space + 1 : i;
                EndLine(all[start..next]);
                start = next;
                x = 0;

                foreach (ref readonly var moved in all[start..i])
                    x += moved.Width;
            }

            if (all[i].IsSpace)
                space = i;

            x += all[i].Width;

            if (!all[i].EndsLine)
                continue;

            EndLine(all[start..(i + 1)]);
            start = i + 1;
            x = 0;
        }

        EndLine(all[start..]);
    }

    private void EndLine(Span<Letter> line)
    {
        float x = 0, end = 0;

        foreach (ref var letter in line)
        {
            letter.Place = new(x, lineWidths.Count);
            x += letter.Width;

            if (!letter.IsSpace)
                end = x;
        }

        lineWidths.Add(end);
    }

    private void Cut(Fonts fonts, Typeface face, Vector2 room)
    {
        var font = fonts[face];
        int glyph = font.Glyph('…');
        float width = room.X / Size, ellipsis = font.Advance(glyph);
        int lastLine = Math.Max(0, Math.Min(lineWidths.Count, (int)((room.Y + 0.01f) / Size)) - 1);
        bool isCutBelow = lastLine < lineWidths.Count - 1;

        int end = letters.FindIndex(letter =>
            letter.Place.Y > lastLine || letter.Place.Y == lastLine && letter.Place.X + letter.Width > width - ellipsis + 0.001f
            && (isCutBelow || lineWidths[lastLine] > width + 0.001f));

        if (end < 0)
            return;

        while (end > 0 && letters[end - 1].IsSpace && letters[end - 1].Place.Y == lastLine)
            end--;

        float x = end > 0 && letters[end - 1].Place.Y == lastLine ? letters[end - 1].Place.X + letters[end - 1].Width : 0;
        int index = letters[end].Index;
        letters.RemoveRange(end, letters.Count - end);
        letters.Add(new Letter { Index = index, Face = face, Glyph = glyph, Place = new(x, lastLine), Width = ellipsis });
        lineWidths.RemoveRange(lastLine + 1, lineWidths.Count - lastLine - 1);
        lineWidths[lastLine] = x + ellipsis;
        IsCut = true;
    }
}
