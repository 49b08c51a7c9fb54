using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>A heading of the shop with its goods. It is gone while it has none, and says from which level it is open.</summary>
public sealed class ShopSection : Column
{
    private const float Apart = 24, LeastTile = 300, UsualWidth = 1008;

    private readonly VNUIGrid shelves = new() { Width = Length.Fill, Gap = Apart };
    private readonly string feature;

    // What stands on shelves; none of what is listed.
    private List<ItemTile> goods = [];
    private int tilesOnShelf = 3;

    /// <param name="feature">Whose lock it wears; empty for none.</param>
    /// <param name="teaser">The sprite that shows what waits behind the lock.</param>
    /// <param name="secondsLeft">Until its goods change.</param>
    public ShopSection(string title, string feature = "", string teaser = "", Func<int>? secondsLeft = null)
    {
        this.feature = feature;
        (Width, Gap, VisibleWhen) = (Length.FillFrom(UsualWidth), Theme.Gap, () => !IsOpen || HasGoods());
        var heading = new SectionTitle(title);

        if (secondsLeft is not null)
        {
            var left = new Duration(secondsLeft);
            heading.Add(Chip.EndsIn(() => IsOpen ? left.Text : ""));
        }

        Add(heading);
        Add(shelves);
        shelves.VisibleWhen = () => IsOpen;

        if (!IsOpen)
            Add(Teaser(teaser));
    }

    public bool IsOpen => feature.Length == 0 || FeatureUnlockComponent.IsUnlocked(feature);

    /// <summary>On shelves, in place of what was there.</summary>
    public void Stock(IEnumerable<ItemTile> tiles)
    {
        List([]);
        goods = [.. tiles];
        shelves.GrowsFrom = null;
        FillShelves();
    }

    /// <summary>One under the other, or side by side where there is room.</summary>
    public void List(IEnumerable<Element> rows)
    {
        shelves.Children.Clear();
        (goods, shelves.GrowsFrom, Width) = ([], UsualWidth, Length.FillFrom(UsualWidth));

        foreach (var row in rows)
            shelves.Add(row);
    }

    protected override void Update(float seconds)
    {
        int most = Math.Max(3, (int)((Size.X + Apart) / (LeastTile + Apart)));

        if (most == tilesOnShelf)
            return;

        tilesOnShelf = most;
        FillShelves();
    }

    /// <summary>Three to a shelf, or more where there is room. None has a gap: the last, with the dearest, have one less.</summary>
    private void FillShelves()
    {
        if (goods.Count == 0)
            return;

        foreach (var tile in goods)
            tile.Parent?.Children.Remove(tile);

        shelves.Children.Clear();
        Width = Length.FillFrom(Math.Max(goods.Count, 2) * (LeastTile + Apart) - Apart);

        for (int done = 0, rows = (goods.Count + tilesOnShelf - 1) / tilesOnShelf; rows > 0; rows--)
        {
            var row = new Row { Width = Length.Fill, Gap = Apart };
            int count = (goods.Count - done + rows - 1) / rows;

            foreach (var tile in goods.GetRange(done, count))
            {
                tile.Top.Height = count < 3 && tilesOnShelf == 3 ? 310 : 250;
                row.Add(tile);
            }

            // Alone, a tile would be stretched over the whole shelf.
            if (count == 1)
                row.Add(Tomorrow());

            shelves.Add(row);
            done += count;
        }
    }

    private Vacancy Tomorrow() => new(Signs.Clock, 150)
    {
        Children = { new Label(Terms.Translate("UI_SHOP_TOMORROW")) { Style = Theme.Small, At = Anchor.Bottom, Margin = 40 } },
    };

    /// <summary>A shop window: it should make him want the level, so it keeps its colours.</summary>
    private Row Teaser(string sprite)
    {
        var promise = new Label(Terms.Translate($"UI_SHOP_TEASER_{feature.ToUpperInvariant()}"))
        {
            Style = Theme.Strong with { Size = 42, Color = Theme.Cream }, Wraps = true,
        };

        var tag = new Row
        {
            Box = Theme.Pill,
            Padding = new Edges(26, 14),
            Gap = 14,
            Align = Anchor.Left,
            Children =
            {
                new Pictogram(Signs.Locked) { Style = Theme.Text, Color = Theme.Gold },
                FeatureUnlockComponent.UnlockAt(feature, Theme.Text),
            },
        };

        return new Row
        {
            Name = "Lock",
            Width = Length.Fill,
            Box = Theme.Banner,
            Padding = new Edges(24, 16, 36, 16),
            Gap = Apart,
            Align = Anchor.Left,
            VisibleWhen = () => !IsOpen,
            Children =
            {
                new Element { Children = { new Sunburst(Theme.Gold, 330), new Image(sprite, size: 290) } },
                new Column { Width = Length.Fill, Gap = 22, Children = { promise, tag } },
            },
        };
    }

    private bool HasGoods()
    {
        foreach (var row in shelves.Children)
        {
            if (row.VisibleWhen?.Invoke() ?? true)
                return true;
        }

        return false;
    }
}
