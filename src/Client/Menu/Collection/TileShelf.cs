using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>Tiles under a heading. Without tiles it is gone, unless it has a sentence for that.</summary>
public sealed class TileShelf : Column
{
    // Of an upright page.
    private const float UsualWidth = 1020;

    private readonly VNUIGrid tiles;
    private readonly bool staysEmpty;
    private int columns;

    /// <param name="columns">In an upright window; a wider one has more.</param>
    /// <param name="count">Stands at the end of the heading.</param>
    /// <param name="help">A line below the heading.</param>
    public TileShelf(string name, string title, int columns, AskWords? count = null, string help = "", string nothingHere = "")
    {
        (Name, Width, Gap, staysEmpty) = (name, Length.Fill, 10, nothingHere.Length > 0);
        tiles = new VNUIGrid
        {
            Width = Length.Fill, Columns = columns, GrowsFrom = UsualWidth, Gap = 20, LineGap = 26, Margin = new Edges(0, 8, 0, 0),
        };

        Add(new SectionTitle(title, count is null ? [] : [new Chip(count, Theme.Quiet) { Name = "Count" }]));
        Add(new Label(help) { Style = Theme.Text, Color = Theme.Faint, Wraps = true, Margin = new Edges(8, 0), Visible = help.Length > 0 });

        Add(new Element
        {
            Name = "NothingHere",
            Width = Length.Fill,
            Box = Theme.Section,
            Padding = 40,
            VisibleWhen = () => Count == 0,
            Children = { new Label(nothingHere) { Style = Theme.Text, Wraps = true, TextAlign = 0.5f, At = Anchor.Center } },
        });

        Add(tiles);
    }

    public int Count { get; private set; }

    /// <summary>Marks the places that are still free in its last line; none leaves them bare.</summary>
    public char? Vacant { get; init; }

    /// <summary>In place of what it held.</summary>
    public void Fill(IEnumerable<ItemTile> things)
    {
        tiles.Children.Clear();

        foreach (var tile in things)
            tiles.Add(tile);

        Count = tiles.Children.Count;

        FillLine();
        Visible = Count > 0 || staysEmpty;
    }

    public bool Holds(string itemId) => tiles.Children.Any(tile => tile.Name == itemId);

    protected override void Update(float seconds)
    {
        if (columns != tiles.ColumnsNow)
            FillLine();
    }

    private void FillLine()
    {
        columns = tiles.ColumnsNow;

        while (tiles.Children.Count > Count)
            tiles.Children[^1].Destroy();

        while (Vacant is { } sign && tiles.Children.Count % columns > 0)
            tiles.Add(new Vacancy(sign, signSize: 130));
    }
}
