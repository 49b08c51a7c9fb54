using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>All that a chest has brought, laid out card by card; the gems lie apart.</summary>
public sealed class ChestSummary : Column
{
    private readonly List<(CardData Data, Element Card)> cards = [];

    public ChestSummary(IReadOnlyList<CardData> all)
    {
        // In a wide window they need not be piled up.
        bool isWide = World.Current.Display.Canvas.IsWide;
        float room = isWide ? 2400 : 1000;
        (Name, Width, Gap, Align, IgnoresPointer) = ("Summary", room, 30, Anchor.Center, true);

        List<CardData> main = [.. all.Where(card => !card.isBonus)], bonus = [.. all.Where(card => card.isBonus)];
        int lines = isWide ? Math.Max((main.Count + 7) / 8, 1) : main.Count switch { <= 3 => 1, <= 8 => 2, _ => 3 };
        int inLine = Math.Max((main.Count + lines - 1) / lines, 1);
        float width = Math.Min(lines switch { 1 => 360, 2 => 280, _ => 180 }, room / inLine - 26);

        Add(new Label(Terms.Translate("UI_CHEST_ALL_YOURS")) { Style = Theme.Title with { Size = 96 }, Margin = new Edges(0, 0, 0, -6) });
        Children[0].PopIn(delay: 0.15f);

        foreach (var line in main.Chunk(inLine))
            Add(Lay(line, width));

        if (bonus.Count == 0)
            return;

        // Beside its card, not above it: the room belongs to the chest.
        var word = new Label(Terms.Translate("UI_BONUS_ITEM")) { Name = "Bonus", Style = Theme.Heading with { Color = Theme.Gem } };

        word.PopIn(delay: Delay);
        Add(new Row { Gap = 30, Align = Anchor.Center, Children = { word, Lay(bonus, Math.Min(width, 200)) } });
    }

    private float Delay => 0.2f + 0.1f * cards.Count;

    /// <summary>Lets gold, gems and crowns fly to their counters.</summary>
    public void Collect()
    {
        foreach (var (data, card) in cards)
            MainMenuUI.Collect(data.itemType, card);
    }

    private Row Lay(IEnumerable<CardData> line, float width)
    {
        var row = new Row { Gap = 26 };

        foreach (var data in line)
        {
            var card = new UIOpenChestCard(data, width) { Alpha = 0 };
            row.Add(card);
            card.Animate(0.4f, t => (card.Alpha, card.Scale) = (t, new Vector2(1.2f - 0.2f * t))).Delay(Delay);
            cards.Add((data, card));
        }

        return row;
    }
}
