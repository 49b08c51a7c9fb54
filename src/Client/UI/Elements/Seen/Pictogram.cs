using System.Numerics;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI.Elements;

/// <summary>One sign of the pictogram font, drawn like a letter.</summary>
public class Pictogram(char sign) : Element
{
    /// <summary>See <see cref="Signs"/> for those that the game uses.</summary>
    public char Sign { get; set; } = sign;

    public TextStyle Style { get; set => SetLayout(ref field, value); } = new();

    /// <summary>In place of the style's colour.</summary>
    public Color? Color { get; set; }

    protected override Vector2 MeasureContent(Vector2 room) => new Vector2(Style.Size) + Padding.Size;

    protected override void Draw(Painter painter) => painter.Pictogram(new Rect(Vector2.Zero, Size), Sign, Style, Color);
}
