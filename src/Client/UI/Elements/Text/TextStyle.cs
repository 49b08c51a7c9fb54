using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI.Elements;

/// <summary>How letters look. Take one from the theme and change what differs: <c>Theme.Title with { Size = 80 }</c>.</summary>
public sealed record TextStyle
{
    public Typeface Face { get; init; } = Typeface.Text;

    /// <summary>The height of a line in units.</summary>
    public float Size { get; init; } = 36;

    public Color Color { get; init; } = Color.White;

    /// <summary>With it the letters change from <see cref="Color"/> above to this one below.</summary>
    public Color? LowerColor { get; init; }

    /// <summary>The width of a line around every letter, in units.</summary>
    public float Outline { get; init; }

    public Color OutlineColor { get; init; } = 0x1A1430;

    /// <summary>How far the outline reaches down like a shadow, in units.</summary>
    public float Drop { get; init; }

    /// <summary>The width of a soft light around every letter, in units.</summary>
    public float Glow { get; init; }

    public Color GlowColor { get; init; } = Color.White;
}
