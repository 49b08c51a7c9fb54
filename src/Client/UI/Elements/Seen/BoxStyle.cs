using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>How a panel looks: two colours from top to bottom, round corners, an edge and a shadow.</summary>
public sealed record BoxStyle
{
    public Color Color { get; init; } = Color.White;

    /// <summary>With it the panel changes from <see cref="Color"/> above to this one below.</summary>
    public Color? LowerColor { get; init; }

    /// <summary>Of the corners; more than half the height makes a pill.</summary>
    public float Radius { get; init; }

    /// <summary>The width of the edge, which lies within the panel.</summary>
    public float Border { get; init; }

    public Color BorderColor { get; init; }

    /// <summary>How soft and far the shadow reaches.</summary>
    public float Shadow { get; init; }

    public Vector2 ShadowOffset { get; init; } = new(0, 6);

    public Color ShadowColor { get; init; } = new(8, 4, 20, 130);

    /// <summary>The width of a light rim above and a dark one below, just within the edge; it makes things look thick.</summary>
    public float Bevel { get; init; }

    /// <summary>How bright the band of light on the upper part is.</summary>
    public float Shine { get; init; }

    /// <summary>How soft the panel's own outline is; a soft panel is a patch of light or shade.</summary>
    public float Softness { get; init; }
}
