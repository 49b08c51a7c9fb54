using System.Numerics;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>What becomes of a paint when its piece gains a star.</summary>
public enum PaintRole : byte
{
    Plain,

    /// <summary>Rims, belts and buckles: as painted at one star, silver at two, gold at three.</summary>
    Trim,

    /// <summary>The weapon or the loud detail: it glows at three stars.</summary>
    Pride,

    /// <summary>In a fight it takes the colour of its side, at any star.</summary>
    Livery,
}

/// <summary>One colour of the toymaker's shelf, written as it looks on paper (sRGB).</summary>
/// <param name="Rgb">0xRRGGBB.</param>
/// <param name="Gloss">0 for felt, 0.3 for varnished wood, 0.9 for polished metal.</param>
/// <param name="Glow">How much of its colour it gives off by itself, 0 to 1.</param>
/// <param name="Top">The colour that it has turned into at the upper end of the solid; the same colour when null.</param>
public readonly record struct Paint(int Rgb, float Gloss = 0, float Glow = 0, int? Top = null, PaintRole Role = PaintRole.Plain)
{
    public Vector3 Color => Split(Rgb);

    public Vector3 TopColor => Split(Top ?? Rgb);

    public Paint Trim => this with { Role = PaintRole.Trim };

    public Paint Pride => this with { Role = PaintRole.Pride };

    public Paint Livery => this with { Role = PaintRole.Livery };

    public static implicit operator Paint(int rgb) => new(rgb);

    /// <summary>Runs from this colour at the lower end of the solid into another at the upper end.</summary>
    public Paint To(Paint top) => this with { Top = top.Rgb };

    /// <summary>The same paint nearer to white, by 0 to 1.</summary>
    public Paint Lighter(double amount = 0.25) => Mix(0xFFFFFF, amount);

    /// <summary>The same paint nearer to a warm black, by 0 to 1.</summary>
    public Paint Darker(double amount = 0.25) => Mix(0x1A1018, amount);

    public Paint Mix(Paint other, double amount)
    {
        var mixed = Vector3.Lerp(Color, other.Color, (float)amount) * 255;
        return this with { Rgb = ((int)(mixed.X + 0.5f) << 16) | ((int)(mixed.Y + 0.5f) << 8) | (int)(mixed.Z + 0.5f), Top = null };
    }

    public Paint Shiny(double gloss) => this with { Gloss = (float)gloss };

    public Paint Glowing(double glow) => this with { Glow = (float)glow };

    private static Vector3 Split(int rgb) => new Vector3((rgb >> 16) & 255, (rgb >> 8) & 255, rgb & 255) / 255;
}

/// <summary>
/// The paints that every piece is made with. Take a new one only for the one strong accent of a piece: that they
/// share the rest makes them look like one toymaker's work.
/// </summary>
public static class Paints
{
    // Wood, bone and cloth
    public static readonly Paint Ivory = new(0xF3E7CB, 0.30f);
    public static readonly Paint Cream = new(0xF0DCB4, 0.10f);
    public static readonly Paint White = new(0xF6F2EA);
    public static readonly Paint Oak = new(0xB98350, 0.25f);
    public static readonly Paint Walnut = new(0x7C4D30, 0.25f);
    public static readonly Paint Leather = new(0x8A5230, 0.15f);
    public static readonly Paint Straw = new(0xE3C372);
    public static readonly Paint Coal = new(0x34303C, 0.20f);

    // Metal
    public static readonly Paint Tin = new(0xB9C6D6, 0.85f);
    public static readonly Paint Iron = new(0x6C7385, 0.70f);
    public static readonly Paint Brass = new(0xE0AC48, 0.85f);
    public static readonly Paint Copper = new(0xD0774A, 0.80f);
    public static readonly Paint Gold = new(0xF6C545, 0.90f);
    public static readonly Paint Silver = new(0xDDE6F2, 0.95f);

    // Colours
    public static readonly Paint Red = new(0xD23A3F, 0.10f);
    public static readonly Paint Brick = new(0xB4513A);
    public static readonly Paint Orange = new(0xEE8A33);
    public static readonly Paint Yellow = new(0xF4C63C);
    public static readonly Paint Moss = new(0x6F8F3E);
    public static readonly Paint Leaf = new(0x4FA04F);
    public static readonly Paint Teal = new(0x2F9C96);
    public static readonly Paint Sky = new(0x6DB2E4);
    public static readonly Paint Blue = new(0x3568BE);
    public static readonly Paint Night = new(0x2C3566);
    public static readonly Paint Violet = new(0x7A50BE);
    public static readonly Paint Rose = new(0xE8849A);

    // Skins
    public static readonly Paint Peach = new(0xF3C09A, 0.12f);
    public static readonly Paint Olive = new(0x86A24C, 0.12f);
    public static readonly Paint GoblinGreen = new(0x8CC04A, 0.12f);
    public static readonly Paint Turquoise = new(0x48B3A8, 0.12f);
    public static readonly Paint Bone = new(0xF1E9D6, 0.20f);
    public static readonly Paint Crimson = new(0xBE2E3E, 0.20f);
    public static readonly Paint Marble = new(0xF4F1EE, 0.45f);
}
