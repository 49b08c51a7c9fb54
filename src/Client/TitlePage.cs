using System.Numerics;
using Quellmark.Engine;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quellmark.Client;

/// <summary>The game's name, and nothing else.</summary>
public sealed class TitlePage : Page
{
    private const string Name = "Quellmark";
    private const int LetterSize = 160;

    private readonly Font font = LoadFontEx(
        Path.Combine(AppContext.BaseDirectory, "fonts", "Roboto-Black.ttf"), LetterSize, codepoints: null, codepointCount: 0);

    public TitlePage(World world) : base(world) => SetTextureFilter(font.Texture, TextureFilter.Bilinear);

    public override void Draw(Vector2 size)
    {
        DrawRectangleGradientV(0, 0, (int)size.X, (int)size.Y, new Color(0x34, 0x2B, 0x56), new Color(0x17, 0x12, 0x28));

        var natural = MeasureTextEx(font, Name, LetterSize, spacing: 0);
        float scale = MathF.Min(0.8f * size.X / natural.X, 0.3f * size.Y / natural.Y);
        DrawTextEx(font, Name, (size - natural * scale) / 2, LetterSize * scale, spacing: 0, new Color(0xFF, 0xE2, 0x7A));
    }

    public override void Dispose()
    {
        UnloadFont(font);
        base.Dispose();
    }
}
