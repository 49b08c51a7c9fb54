using System.Numerics;

namespace Quellmark.Client.UI.Painting;

/// <summary>A glyph's place in the atlas and around the pen, the latter in line heights from the baseline, y downwards.</summary>
public readonly record struct GlyphCell(Vector2 TextureFrom, Vector2 TextureTo, Vector2 From, Vector2 To)
{
    public bool IsEmpty => From == To;
}

/// <summary>One picture with all glyphs that were ever needed, as distance fields. A glyph is drawn when it is first asked for.</summary>
public sealed class GlyphAtlas(Fonts fonts)
{
    public const int Side = 2048;

    private const int LineHeight = 72;
    private const int Reach = 10;

    private readonly DistanceField field = new(Reach);
    private readonly Dictionary<(Typeface, int), GlyphCell> cells = [];
    private readonly byte[] pixels = new byte[Side * Side];
    private int x, y, shelf;
    private int changedFrom = Side, changedTo;
    private bool isFull;

    /// <summary>The greatest distance from an outline that the picture knows, in line heights: the limit of outlines and glows.</summary>
    public const float Range = (float)Reach / LineHeight;

    /// <summary>How much of the texture a line height covers.</summary>
    public const float PerLineHeight = (float)LineHeight / Side;

    public GlyphCell Find(Typeface face, int glyph) => cells.TryGetValue((face, glyph), out var cell) ? cell : Add(face, glyph);

    /// <summary>A full atlas starts again with what this frame needs. Places that were handed out before are no longer good.</summary>
    public void BeginFrame()
    {
        if (!isFull)
            return;

        cells.Clear();
        Array.Clear(pixels);
        (x, y, shelf, isFull) = (0, 0, 0, false);
        (changedFrom, changedTo) = (0, Side);
    }

    /// <summary>The rows that changed since the last call, to be copied to the graphics card.</summary>
    public bool TakeChange(out int firstRow, out ReadOnlySpan<byte> rows)
    {
        firstRow = changedFrom;
        rows = changedFrom < changedTo ? pixels.AsSpan(changedFrom * Side, (changedTo - changedFrom) * Side) : default;
        (changedFrom, changedTo) = (Side, 0);
        return !rows.IsEmpty;
    }

    private GlyphCell Add(Typeface face, int glyph)
    {
        var outline = fonts[face].Outline(glyph);

        if (outline.Count == 0)
            return cells[(face, glyph)] = default;

        Vector2 low = new(float.MaxValue), high = new(float.MinValue);

        for (int i = 0; i < outline.Count; i++)
        {
            var flip = new Vector2(LineHeight, -LineHeight);
            outline[i] = (outline[i].From * flip, outline[i].To * flip);
            low = Vector2.Min(low, outline[i].From);
            high = Vector2.Max(high, outline[i].From);
        }

        var corner = new Vector2(MathF.Floor(low.X), MathF.Floor(low.Y)) - new Vector2(Reach);
        int width = (int)MathF.Ceiling(high.X - corner.X) + Reach, height = (int)MathF.Ceiling(high.Y - corner.Y) + Reach;

        if (!TryPlace(width, height, out int left, out int top))
            return default;

        for (int i = 0; i < outline.Count; i++)
            outline[i] = (outline[i].From - corner, outline[i].To - corner);

        field.Draw(outline, pixels.AsSpan(top * Side + left), Side, width, height);
        (changedFrom, changedTo) = (Math.Min(changedFrom, top), Math.Max(changedTo, top + height));

        return cells[(face, glyph)] = new(
            new Vector2(left, top) / Side, new Vector2(left + width, top + height) / Side,
            corner / LineHeight, (corner + new Vector2(width, height)) / LineHeight);
    }

    private bool TryPlace(int width, int height, out int left, out int top)
    {
        if (x + width > Side)
            (x, y, shelf) = (0, y + shelf, 0);

        (left, top) = (x, y);

        if (y + height > Side)
        {
            isFull = true;
            return false;
        }

        x += width;
        shelf = Math.Max(shelf, height);
        return true;
    }
}
