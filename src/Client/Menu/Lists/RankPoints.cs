/*
 * Sets a trophy before an amount, scaling gap and trophy with the size: 42 gives a gap of 10.5 and
 * a trophy of 34.44.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>A player's points on the ladder, behind their cup.</summary>
public sealed class RankPoints : Row
{
    public RankPoints(Func<int> points, float size)
    {
        (Name, Gap, Align) = ("Points", size / 4, Anchor.Right);
        Add(new Pictogram(Signs.Trophy) { Style = Theme.Strong with { Size = size * 0.82f }, Color = Theme.Gold });
        Add(new Amount(points) { Style = Theme.Strong with { Size = size } });
    }
}
