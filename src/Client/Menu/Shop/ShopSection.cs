using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>A heading of the shop with its goods. It is gone while it has none, and says from which level it is open.</summary>
public sealed class ShopSection : Column
{
    private const float Apart = 24;

    private readonly Column shelves = new() { Width = Length.Fill, Gap = Apart };
    private readonly string feature;

    /// <param name="feature">Whose lock it wears; empty for none.</param>
    /// <param name="teaser">The sprite that shows what waits behind the lock.</param>
    /// <param name="secondsLeft">Until its goods change.</param>
    public ShopSection(string title, string feature = "", string teaser = "", Func<int>? secondsLeft = null)
    {
        this.feature = feature;
        (Width, Gap, VisibleWhen) = (Length.Fill, Theme.Gap, () => !IsOpen || HasGoods());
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

    /// <summary>Three to a shelf. No shelf has a gap: the last tiles, which are the dearest, stand in pairs if need be.</summary>
    public void Stock(IEnumerable<ItemTile> tiles)
    {
        List<Element> rows = [];

        for (var left = new Queue<ItemTile>(tiles); left.Count > 0;)
        {
            var row = new Row { Width = Length.Fill, Gap = Apart };
            int count = left.Count == 4 ? 2 : Math.Min(left.Count, 3);

            while (row.Children.Count < count)
            {
                left.Peek().Top.Height = count == 3 ? 250 : 310;
                row.Add(left.Dequeue());
            }

            rows.Add(row);
        }

        List(rows);
    }

    /// <summary>One under the other.</summary>
    public void List(IEnumerable<Element> rows)
    {
        shelves.Children.Clear();

        foreach (var row in rows)
            shelves.Add(row);
    }

    private ListRow Teaser(string sprite)
    {
        var promise = new Label(Terms.Translate($"UI_SHOP_TEASER_{feature.ToUpperInvariant()}")) { Wraps = true };

        return new ListRow(
            new Image(sprite, size: 170) { Grey = 0.7f, Radius = 30 },
            ListRow.Caption(FeatureUnlockComponent.UnlockAt(feature, Theme.Strong), promise),
            new Pictogram(Signs.Locked) { Style = Theme.Title with { Size = 64 }, Margin = 16 })
        {
            Name = "Lock", VisibleWhen = () => !IsOpen,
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
