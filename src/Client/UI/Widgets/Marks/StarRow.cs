using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>The stars of a piece or a king.</summary>
public sealed class StarRow : Row
{
    private const int MostStars = 3;

    /// <param name="outOf">Up to so many, the stars that are still to be won show as dark places.</param>
    public StarRow(Func<int> stars, float size, int outOf = 0)
    {
        (Name, IgnoresPointer) = ("Stars", true);
        var won = Theme.Strong with { Size = size, Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, OutlineColor = Theme.GoldRim };
        var open = Theme.Strong with { Size = size, Color = Theme.Dusk, OutlineColor = Theme.Edge, Drop = 0 };

        foreach (int star in Enumerable.Range(1, Math.Max(outOf, MostStars)))
        {
            Add(new Pictogram(Signs.Star) { Name = $"Star{star}", Style = won, VisibleWhen = () => stars() >= star });

            if (star <= outOf)
                Add(new Pictogram(Signs.Star) { Style = open, VisibleWhen = () => stars() < star });
        }
    }
}
