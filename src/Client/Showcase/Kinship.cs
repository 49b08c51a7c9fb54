using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Showcase;

/// <summary>How the collection tells what sort of piece or king somebody is.</summary>
internal static class Kinship
{
    /// <summary>For the corner of a card.</summary>
    public static Column Signs(IEnumerable<Synergy> synergies)
    {
        var signs = new Column { At = Anchor.TopRight, Margin = 6, Gap = 4 };

        foreach (var synergy in synergies)
            signs.Add(new Image(synergy.Sprite, 50) { Name = synergy.Id });

        return signs;
    }

    public static Chip Word(Synergy synergy) => new(synergy.Title, synergy.Color, synergy.Sign) { Name = synergy.Id };

    public static Chip Rarity(ItemLook item) => new(item.RarityName, item.Color) { Name = "Rarity" };
}
