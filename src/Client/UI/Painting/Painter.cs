using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;

namespace Quellmark.Client.UI.Painting;

/// <summary>
/// Turns what elements want to show into quads for one shader. It draws nothing itself, so a test can look at the
/// same quads. What lies beside each other may be drawn in any order, and is sorted so that few calls suffice.
/// </summary>
public sealed class Painter(Fonts fonts)
{
    // Kept from frame to frame, so that drawing takes no new memory.
    private readonly List<Run> runs = [];
    private int runCount;
    private State state;

    /// <summary>In the order in which they must be drawn.</summary>
    public ReadOnlySpan<Run> Runs => CollectionsMarshal.AsSpan(runs)[..runCount];

    public GlyphAtlas Glyphs { get; } = new(fonts);

    public float PixelsPerUnit { get; private set; } = 1;

    /// <summary>The size of the whole picture in units.</summary>
    public Vector2 Canvas { get; private set; }

    /// <summary>Who makes the pictures; without one they are left out.</summary>
    public IStudio? Studio { get; init; }

    public void Begin(float pixelsPerUnit, Vector2 canvas)
    {
        PixelsPerUnit = pixelsPerUnit;
        Canvas = canvas;
        runCount = 0;
        Glyphs.BeginFrame();
        state = new State(Matrix3x2.Identity, 1, 0, new Rect(Vector2.Zero, canvas), 1 / pixelsPerUnit);
    }

    /// <summary>What follows is drawn in a space of its own and fainter, until <see cref="Leave"/>.</summary>
    /// <returns>What <see cref="Leave"/> needs.</returns>
    public State Enter(in Matrix3x2 space, float alpha, float grey)
    {
        var before = state;
        float scale = MathF.Sqrt(MathF.Abs(space.GetDeterminant()));

        state = before with
        {
            Space = space * before.Space,
            Alpha = before.Alpha * alpha,
            Grey = Math.Max(before.Grey, grey),
            Pixel = before.Pixel / MathF.Max(scale, 0.01f),
        };

        return before;
    }

    public void Leave(in State before) => state = before;

    /// <summary>Shows nothing outside of this rectangle until the present space is left.</summary>
    public void Clip(Rect rect) => state = state with { Mask = state.Mask.Common(OnCanvas(rect)) };

    /// <summary>Could any of this be seen? Shadows and badges may reach a little beyond it.</summary>
    public bool IsVisible(Rect rect) => !OnCanvas(rect.Grow(80)).Common(state.Mask).IsEmpty;

    public void Box(Rect rect, BoxStyle style)
    {
        if (rect.IsEmpty)
            return;

        float radius = MathF.Min(style.Radius, MathF.Min(rect.Width, rect.Height) / 2);

        if (style.Shadow > 0)
        {
            var shadow = new Rect(rect.From + style.ShadowOffset, rect.Size);
            var dark = style.ShadowColor;
            var quad = new Quad(QuadKind.Box, shadow, shadow.Grow(style.Shadow))
            {
                Shape = new(radius, 0, style.Shadow, 0), Upper = dark, Lower = dark,
            };

            if (style.Color.A == 255 && (style.LowerColor ?? style.Color).A == 255 && state.Alpha >= 1)
                AddAround(quad, rect.Grow(-MathF.Max(radius * 0.3f, 2)));
            else
                Add(quad);
        }

        Add(new Quad(QuadKind.Box, rect, rect.Grow(style.Softness + state.Pixel))
        {
            Shape = new(radius, style.Border, style.Softness, style.Bevel),
            Upper = style.Color,
            Lower = style.LowerColor ?? style.Color,
            Edge = style.BorderColor,
        });

        if (style.Shine > 0)
            AddShine(rect, style, radius);
    }

    public void Picture(Rect rect, PicturePart part, Color tint, float radius = 0)
    {
        if (part.IsEmpty || rect.IsEmpty)
            return;

        Add(new Quad(QuadKind.Picture, rect, rect)
        {
            TextureFrom = part.From,
            TextureTo = part.To,
            Shape = new(radius, state.Grey, 0, 0),
            Upper = tint,
            Lower = tint,
            Texture = part.Texture,
        });
    }

    /// <summary>One pictogram in the middle of a rectangle; most are as high as a line of the style.</summary>
    public void Pictogram(Rect rect, char pictogram, TextStyle style, Color? color = null)
    {
        var cell = Glyphs.Find(Typeface.Pictograms, fonts[Typeface.Pictograms].Glyph(pictogram));
        var pen = rect.Center - (cell.From + cell.To) / 2 * style.Size;

        foreach (var coat in Coats(style, style.Size, color))
        {
            if (coat.IsUsed)
                AddGlyph(cell, pen, style.Size, coat, cell.From.Y, cell.To.Y);
        }
    }

    /// <summary>Draws a text in the middle of the rectangle's height.</summary>
    /// <param name="align">0 puts the lines to the left of the rectangle, 1 to its right.</param>
    public void Text(Rect rect, TextBlock text, TextStyle style, float align, Color? color = null)
    {
        float size = text.Size;
        float top = rect.Y + (rect.Height - text.Extent.Y) / 2;

        foreach (var coat in Coats(style, size, color))
        {
            if (!coat.IsUsed)
                continue;

            foreach (ref readonly var letter in text.Letters)
            {
                var cell = Glyphs.Find(letter.Face, letter.Glyph);

                if (cell.IsEmpty)
                    continue;

                var font = fonts[letter.Face];
                float left = rect.X + align * (rect.Width - text.LineWidth((int)letter.Place.Y));
                var pen = Snap(new Vector2(left, top + (letter.Place.Y + font.Baseline) * size)) + new Vector2(letter.Place.X * size, 0);
                var own = coat.IsFront && letter.Color is { } tag ? coat with { Upper = tag, Lower = tag } : coat;
                AddGlyph(cell, pen, size, own, -font.CapitalHeight, 0);
            }
        }
    }

    /// <summary>Glow, outline and letter lie over each other, so that no letter's outline covers its neighbour.</summary>
    private static CoatStack Coats(TextStyle style, float size, Color? color)
    {
        float share = size / style.Size;

        // The last one is the letter itself.
        var coats = new CoatStack();
        coats[0] = new Coat(style.GlowColor, style.GlowColor, style.Glow * share / 2, style.Glow * share / 2, 0, style.Glow > 0);
        coats[1] = new Coat(style.OutlineColor, style.OutlineColor, style.Outline * share, 0, style.Drop * share, style.Drop > 0);
        coats[2] = new Coat(style.OutlineColor, style.OutlineColor, style.Outline * share, 0, 0, style.Outline > 0);
        coats[3] = new Coat(color ?? style.Color, color ?? style.LowerColor ?? style.Color, 0, 0, 0, true, IsFront: true);
        return coats;
    }

    /// <summary>Leaves out what something solid will cover anyway.</summary>
    private void AddAround(in Quad quad, Rect hidden)
    {
        var all = quad.Drawn;
        float top = MathF.Max(all.Y, hidden.Y), bottom = MathF.Min(all.Bottom, hidden.Bottom);

        if (hidden.IsEmpty)
        {
            Add(quad);
            return;
        }

        Add(quad with { Drawn = Rect.Between(all.From, new(all.Right, top)) });
        Add(quad with { Drawn = Rect.Between(new(all.X, bottom), all.To) });
        Add(quad with { Drawn = Rect.Between(new(all.X, top), new(hidden.X, bottom)) });
        Add(quad with { Drawn = Rect.Between(new(hidden.Right, top), new(all.Right, bottom)) });
    }

    private void AddShine(Rect rect, BoxStyle style, float radius)
    {
        float gap = style.Border + 4;
        float height = MathF.Min(rect.Height * 0.42f, 90), round = MathF.Min(radius - gap, height / 2);

        // On a large disc the band's corners are much sharper than the box's, and would stick out of it.
        float sharper = radius - gap - round, leeway = gap / 2;
        float side = gap + MathF.Max(0, sharper - MathF.Sqrt(leeway * (2 * sharper + leeway)));
        var band = new Rect(rect.X + side, rect.Y + gap, rect.Width - 2 * side, height);
        var light = Color.White.Fade(style.Shine);

        Add(new Quad(QuadKind.Box, band, band)
        {
            Shape = new(round, 0, 0, 0),
            Upper = light,
            Lower = light.Fade(0.1f),
        });
    }

    /// <param name="highest">
    /// Where the upper colour is, in line heights from the baseline; the lower one is at <paramref name="lowest"/>.
    /// </param>
    private void AddGlyph(in GlyphCell cell, Vector2 pen, float size, in Coat coat, float highest, float lowest)
    {
        // An outline beyond the end of the field would fill the letter's whole box; small letters get a thinner one.
        float growth = Math.Clamp(GlyphAtlas.Range * size - MathF.Max(coat.Softness, 0.6f * state.Pixel), 0, coat.Growth);

        // What the outline needs around the letter, and no more: the field reaches farther than most.
        float spare = MathF.Max(0, GlyphAtlas.Range - (growth + coat.Softness + state.Pixel) / size);
        Vector2 from = cell.From + new Vector2(spare), to = cell.To - new Vector2(spare);
        pen.Y += coat.Drop;

        Color At(float y, in Coat coat) => coat.Upper == coat.Lower
            ? coat.Upper
            : coat.Upper.Mix(coat.Lower, Math.Clamp((y - highest) / (lowest - highest), 0, 1));

        var rect = Rect.Between(pen + from * size, pen + to * size);

        Add(new Quad(QuadKind.Glyph, rect, rect)
        {
            TextureFrom = cell.TextureFrom + new Vector2(spare * GlyphAtlas.PerLineHeight),
            TextureTo = cell.TextureTo - new Vector2(spare * GlyphAtlas.PerLineHeight),
            Shape = new(2 * GlyphAtlas.Range * size, growth, coat.Softness, 0),
            Upper = At(from.Y, coat),
            Lower = At(to.Y, coat),
        });
    }

    /// <summary>Letters look best when their line stands on whole pixels.</summary>
    private Vector2 Snap(Vector2 point)
    {
        if (state.Space is not { M11: 1, M12: 0, M21: 0, M22: 1 })
            return point;

        var move = state.Space.Translation;
        var pixels = (point + move) * PixelsPerUnit;
        return new Vector2(MathF.Round(pixels.X), MathF.Round(pixels.Y)) / PixelsPerUnit - move;
    }

    private void Add(in Quad quad)
    {
        var drawn = quad.Drawn;
        Vector2 from = Vector2.Zero, to = Vector2.One;
        var seen = OnCanvas(drawn);
        var common = seen.Common(state.Mask);

        if (common.IsEmpty || state.Alpha <= 0)
            return;

        if (common != seen)
        {
            if (state.Space is not { M12: 0, M21: 0, M11: > 0, M22: > 0 })
            {
                AddTurned(quad, common);
                return;
            }

            from = (common.From - seen.From) / seen.Size;
            to = (common.To - seen.From) / seen.Size;
        }

        Add(quad, common, [from, new(to.X, from.Y), to, new(from.X, to.Y)]);
    }

    /// <summary>What the mask leaves of a turned quad has up to eight corners, and is drawn as a fan of quads.</summary>
    private void AddTurned(in Quad quad, Rect place)
    {
        var toCanvas = Matrix3x2.CreateScale(quad.Drawn.Size) * Matrix3x2.CreateTranslation(quad.Drawn.From) * state.Space;
        var shares = Offcut.Within(state.Mask, toCanvas, stackalloc Vector2[Offcut.Room]);

        for (int i = 1; i + 1 < shares.Length; i += 2)
            Add(quad, place, [shares[0], shares[i], shares[i + 1], shares[Math.Min(i + 2, shares.Length - 1)]]);
    }

    /// <param name="shares">Its four corners, as shares of what is drawn of the quad.</param>
    private void Add(in Quad quad, Rect place, ReadOnlySpan<Vector2> shares)
    {
        var corners = RunFor(quad, place).Add(place);

        for (int i = 0; i < corners.Length; i++)
            Fill(ref corners[i], quad, shares[i]);
    }

    /// <summary>The earliest run of its kind that is drawn over everything that lies under the quad.</summary>
    private Run RunFor(in Quad quad, Rect place)
    {
        Run? found = null;

        for (int i = runCount - 1; i >= 0; i--)
        {
            if (runs[i].Kind == quad.Kind && runs[i].Texture == quad.Texture && !runs[i].IsFull)
                found = runs[i];

            if (runs[i].Touches(place))
                break;
        }

        if (found is not null)
            return found;

        if (runCount == runs.Count)
            runs.Add(new Run());

        runs[runCount].Begin(quad.Kind, quad.Texture);
        return runs[runCount++];
    }

    private void Fill(ref Corner corner, in Quad quad, Vector2 share)
    {
        var point = quad.Drawn.From + quad.Drawn.Size * share;
        corner.Place = Vector2.Transform(point, state.Space);
        corner.Local = point - quad.Shown.Center;
        corner.Half = quad.Shown.Size / 2;
        corner.Texture = quad.TextureFrom + (quad.TextureTo - quad.TextureFrom) * share;
        corner.Pixel = state.Pixel;
        corner.Shape = quad.Shape;
        corner.Edge = Tone(quad.Edge);

        // The colours belong to the shape, which may be smaller or larger than what is drawn of it.
        float height = (point.Y - quad.Shown.Y) / quad.Shown.Height;
        corner.Fill = Tone(quad.Upper == quad.Lower ? quad.Upper : quad.Upper.Mix(quad.Lower, Math.Clamp(height, 0, 1)));
    }

    private uint Tone(Color color) => (state.Grey > 0 ? color.Mix(color.Grey, state.Grey) : color).Fade(state.Alpha).Packed;

    private Rect OnCanvas(Rect rect)
    {
        Vector2 a = Vector2.Transform(rect.From, state.Space), b = Vector2.Transform(rect.To, state.Space);

        if (state.Space is { M12: 0, M21: 0 })
            return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));

        Vector2 c = Vector2.Transform(new(rect.Right, rect.Y), state.Space), d = Vector2.Transform(new(rect.X, rect.Bottom), state.Space);
        return Rect.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>The space in which things are drawn at the moment.</summary>
    public readonly record struct State(Matrix3x2 Space, float Alpha, float Grey, Rect Mask, float Pixel);

    /// <param name="Shown">The shape itself.</param>
    /// <param name="Drawn">What the shader has to look at, soft edges included.</param>
    private readonly record struct Quad(QuadKind Kind, Rect Shown, Rect Drawn)
    {
        public Vector2 TextureFrom { get; init; }
        public Vector2 TextureTo { get; init; }
        public Vector4 Shape { get; init; }
        public Color Upper { get; init; }
        public Color Lower { get; init; }
        public Color Edge { get; init; }
        public uint Texture { get; init; }
    }

    /// <summary>One layer of colour on a letter.</summary>
    private readonly record struct Coat(
        Color Upper, Color Lower, float Growth, float Softness, float Drop, bool IsUsed, bool IsFront = false);

    [System.Runtime.CompilerServices.InlineArray(4)]
    private struct CoatStack
    {
        private Coat first;
    }
}
