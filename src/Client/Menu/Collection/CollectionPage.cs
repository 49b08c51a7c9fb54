using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>Shelves below each other, which scroll. Of all their tiles at most one is chosen.</summary>
public class CollectionPage : ShadedScroll
{
    public CollectionPage(string name, params ReadOnlySpan<Element> parts)
    {
        // The padding leaves room for shadows and marks.
        (Name, Width, Height, Padding) = (name, Length.Fill, Length.Fill, new Edges(30, 24, 30, 70));
        Add(Parts);
        Parts.Add(Head);

        foreach (var part in parts)
            Parts.Add(part);
    }

    /// <summary>The large thing that the page begins with: above the shelves, or in a wide window beside them. It may be empty.</summary>
    public Column Head { get; } = new() { Width = Length.Fill, Gap = Theme.WideGap };

    public Column Parts { get; } = new() { Width = Length.Fill, Gap = Theme.WideGap };

    public CollectionTile? Chosen { get; set; }

    protected override void OnHidden() => Chosen = null;
}
