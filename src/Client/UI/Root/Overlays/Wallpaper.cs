using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI;

/// <summary>The lining of the box: faint chessmen behind pages and ceremonies, where bare ground would look empty.</summary>
public sealed class Wallpaper : Layer
{
    private const float Pitch = 216;

    private static readonly char[] men = [Signs.Pawn, Signs.Knight, Signs.King];
    private static readonly TextStyle print = new() { Size = 84, Color = Theme.BrightEdge.Fade(0.09f) };

    public Wallpaper() : base(nameof(Wallpaper)) => IgnoresPointer = true;

    protected override void Draw(Painter painter)
    {
        int aside = (int)(Size.X / 2 / Pitch) + 1;

        painter.Clip(new Rect(Vector2.Zero, Size));

        // From the middle outwards, so that both sides end alike. Every second row stands in the gaps.
        for (int row = 0; (row - 0.5f) * Pitch < Size.Y; row++)
        {
            for (int column = -aside; column <= aside; column++)
            {
                var place = new Vector2(Size.X / 2 + (column + row % 2 * 0.5f) * Pitch, row * Pitch);
                painter.Pictogram(new Rect(place, Vector2.Zero), men[(column + aside + 2 * row) % men.Length], print);
            }
        }
    }
}
