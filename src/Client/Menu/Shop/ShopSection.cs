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
    /// <param name="secondsLeft">Until its goods change.</param>
    public ShopSection(string title, string feature, Func<int>? secondsLeft)
    {
        this.feature = feature;
        (Width, Gap, VisibleWhen) = (Length.Fill, Theme.Gap, () => !IsOpen || HasGoods());
        var heading = new SectionTitle(title);

        if (secondsLeft is not null)
        {
            var left = new Duration(secondsLeft);
            heading.Add(new Chip(() => $"{Terms.Translate("UI_END_IN")} {left.Text}", Theme.Quiet, Signs.Clock)
            {
                Name = "Countdown", VisibleWhen = () => IsOpen,
            });
        }

        Add(heading);
        Add(feature.Length == 0 ? shelves : new FeatureUnlockComponent(feature, shelves));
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
