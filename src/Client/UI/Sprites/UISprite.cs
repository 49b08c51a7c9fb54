/*
 * Turns a sprite recipe into something that can be shown. For figurines, heads and arenas the
 * constructor makes a Picture; for the other kinds it prepares box and text styles, which Draw
 * later paints. Image chooses between the two ways by whether Picture is null. SpriteResource
 * caches the sprites by name, so one instance may serve many elements at different sizes; Draw
 * therefore takes the size as an argument and changes no field.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Client.UI.Pictures;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>A picture of the interface: taken of a model, or drawn from panels and pictograms and sharp at every size.</summary>
public sealed class UISprite
{
    /// <summary>Drawn sprites are designed on a square of this side, and scaled.</summary>
    private const float Side = 100;

    /// <summary>
    /// Another code than Signs.Shield; DrawMedal uses it as the body of the medal.
    /// </summary>
    private const char Shield = '\uF132';

    private readonly SpriteKind kind;
    private readonly char sign;
    /// <summary>
    /// Null where a kind has no use for them. Ground, Frame and KingFrame set both, and the drawing
    /// code relies on that where it writes detail!.
    /// </summary>
    private readonly BoxStyle? ground, detail;
    private readonly TextStyle letters, shield;

    internal UISprite(string name, SpriteRecipe recipe)
    {
        Color color = recipe.Color, accent = recipe.Accent;
        (Name, kind, sign) = (name, recipe.Kind, recipe.Sign);

        // Comes before the styles, since they derive from this colour. If the motif is no name of
        // the enum, the recipe's own sign and colour stay.
        if (kind == SpriteKind.Race && Enum.TryParse(recipe.Motif, out ERace race))
            (sign, color) = (Signs.Of(race), Theme.Of(race));
        else if (kind == SpriteKind.Class && Enum.TryParse(recipe.Motif, out EClass job))
            (sign, color) = (Signs.Of(job), Theme.Of(job));

        var dark = color.Darker(0.6f);
        var filled = new BoxStyle { Color = color.Lighter(0.18f), LowerColor = color.Darker(0.32f), Radius = 24 };
        letters = new() { Size = 54, Color = accent, LowerColor = accent.Mix(color, 0.2f), Outline = 2, Drop = 3, OutlineColor = dark };
        shield = letters with { Size = 92, Color = color.Lighter(0.25f), LowerColor = color.Darker(0.25f), Outline = 0, Drop = 0 };

        // Medal has no case here, as the letters and shield styles made above are all it needs.
        switch (kind)
        {
            case SpriteKind.Figurine or SpriteKind.Head:
                Picture = new Portrait(recipe.Motif, Framing: kind == SpriteKind.Head ? Framing.Head : Framing.Whole);
                break;
            case SpriteKind.Arena:
                Picture = new ArenaPortrait(recipe.Motif);
                break;
            case SpriteKind.Sign:
                letters = letters with { Size = 80, Color = color.Lighter(0.2f), LowerColor = color.Darker(0.1f), Outline = 4 };
                break;
            case SpriteKind.Tile or SpriteKind.Race or SpriteKind.Class:
                float radius = kind == SpriteKind.Tile ? 24 : Side;
                ground = filled with { Radius = radius, Border = 4, BorderColor = color.Lighter(0.55f), Bevel = 8 };
                break;
            case SpriteKind.Ground:
                ground = filled with { Color = color.Mix(Theme.Dusk, 0.35f), LowerColor = accent.Mix(Theme.Night, 0.78f), Radius = 20 };
                detail = new BoxStyle { Color = color.Lighter(0.3f).Fade(0.45f), Radius = Side, Softness = 20 };
                break;
            case SpriteKind.Frame or SpriteKind.KingFrame:
                // Both fills are faded to 0, so only the borders of 7 and 2 show and the portrait
                // under the frame stays visible.
                ground = new BoxStyle { Color = color.Fade(0), Radius = 22, Border = 7, BorderColor = color };
                detail = ground with { Color = Color.White.Fade(0), Border = 2, BorderColor = color.Lighter(0.5f) };
                letters = kind == SpriteKind.Frame
                    ? letters with { Size = 10, Outline = 1, Drop = 0 }
                    : Theme.Title with { Size = 26, Outline = 2, Drop = 1 };
                break;
        }
    }

    public static UISprite Placeholder { get; } = new("", new SpriteRecipe(SpriteKind.Tile, $"{(int)Signs.Unknown:X}", Color: 0xE040C0));

    public string Name { get; }

    /// <summary>None for one that is drawn.</summary>
    internal IPicture? Picture { get; }

    /// <summary>It has a ground of its own up to its edges, and fills whatever shows it.</summary>
    internal bool Fills => kind is SpriteKind.Head or SpriteKind.Arena or SpriteKind.Ground or SpriteKind.Frame or SpriteKind.KingFrame;

    /// <summary>
    /// Only for sprites without a Picture: a Head or an Arena would reach DrawTrim with no detail.
    /// At 300 by 200 a tile gets scale 2 and is a centred square of 200. A ground is held to 1.8,
    /// and its box becomes 166.7 by 111.1 units, which scaled fills the whole area.
    /// </summary>
    internal void Draw(Painter painter, Vector2 size)
    {
        // Corners and edges grow with a sprite only as far as a card's do.
        float scale = Math.Min(Math.Min(size.X, size.Y) / Side, Fills ? 1.8f : float.MaxValue);

        if (scale <= 0)
            return;

        // Scales first and then moves, so that the origin is the middle of the area and both
        // rectangles below can be centred on zero.
        var before = painter.Enter(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(size / 2), 1, 0);
        var whole = Fills ? new Rect(-size / scale / 2, size / scale) : new Rect(-Side / 2, -Side / 2, Side, Side);

        if (ground is not null)
            painter.Box(whole, ground);

        // Ground has to be tested before Fills, which is true for it as well.
        if (kind == SpriteKind.Ground)
            painter.Box(new Rect(whole.From * 0.55f, whole.Size * 0.55f), detail!);
        else if (Fills)
            DrawTrim(painter, whole);
        else if (kind == SpriteKind.Medal)
            DrawMedal(painter, whole);
        else
            painter.Pictogram(whole, sign, letters);

        painter.Leave(before);
    }

    private void DrawMedal(Painter painter, Rect whole)
    {
        // Painted from back to front: the larger shield of 94 remains as a rim around the one of
        // 80, and the sign goes on top.
        painter.Pictogram(whole, Shield, Theme.Title with { Size = 94, Outline = 3, Drop = 2 });
        painter.Pictogram(whole, Shield, shield with { Size = 80 });
        painter.Pictogram(whole with { Y = whole.Y - 4 }, sign, letters with { Size = 46, Drop = 2 });
    }

    private void DrawTrim(Painter painter, Rect whole)
    {
        painter.Box(whole, detail!);

        if (kind == SpriteKind.KingFrame)
        {
            // A rectangle without size marks a point, here the middle of the top edge.
            painter.Pictogram(new Rect(0, whole.Y, 0, 0), Signs.Crown, letters);
            return;
        }

        const int Ornaments = 20;

        // A recipe without a sign gets no ornaments. The cast to float keeps i / 20 from being cut
        // to 0, which would pile them all up at the top; -3.5 moves them in by half the border of
        // 7.
        for (int i = 0; sign != '\0' && i < Ornaments; i++)
            painter.Pictogram(new Rect(AlongEdge(whole.Grow(-3.5f), (float)i / Ornaments), Vector2.Zero), sign, letters);
    }

    /// <summary>A point of a frame's edge, for a share of the way around it.</summary>
    internal static Vector2 AlongEdge(Rect frame, float share)
    {
        // Between a circle and a square, as the frame is.
        var (sin, cos) = MathF.SinCos(share * MathF.Tau);
        // Stretches the circle towards a square. At share 0 reach is 1, the middle of the top
        // edge; at 1/8 it is about 1.30, and 0.707 * 1.30 gives 0.92 of the half size both ways,
        // just short of the corner. Sine and cosine are never both zero, so the sum is never zero
        // either.
        float reach = MathF.Pow(MathF.Pow(sin, 8) + MathF.Pow(cos, 8), -1 / 8f);
        return frame.Center + new Vector2(sin, -cos) * reach * frame.Size / 2;
    }
}
