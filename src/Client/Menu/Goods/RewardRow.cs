using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;

namespace Quellmark.Client.Menu;

/// <summary>Rewards side by side, each a small picture with its amount. What the tables do not know is left out.</summary>
public sealed class RewardRow : Row
{
    public RewardRow(IEnumerable<Reward> rewards, float size = 120)
    {
        (Name, Gap, Align) = ("Rewards", size * 0.12f, Anchor.Center);

        foreach (var reward in rewards)
        {
            if (ItemLook.Find(reward.itemClass, reward.itemCatalogId) is { } item)
                Add(PictureOf(item, reward.amount, size));
        }
    }

    /// <summary>Only what comes in heaps has an amount.</summary>
    internal static ItemPicture PictureOf(ItemLook item, string amount, float size, bool isAlive = false) => new(item, size, isAlive)
    {
        Children =
        {
            new Label(amount)
            {
                Name = "Amount",
                Style = Theme.Number with { Size = Math.Max(36, size * 0.2f), Drop = 0 },
                Box = Theme.Pill,
                BlocksPointer = false,
                Padding = new Edges(Math.Max(14, size * 0.08f), 0),
                At = Anchor.Bottom,
                Offset = new(0, 10),
                Visible = item.Class is PFConstants.GEM or PFConstants.GOLD or PFConstants.CROWN or PFConstants.CLASS_BOOSTER,
            },
        },
    };
}
