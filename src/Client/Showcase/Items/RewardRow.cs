/*
 * Builds its pictures once, in the constructor, in the order in which the rewards come. A frame
 * goes through AddFrame, which draws it with the avatar control. Everything else is looked up with
 * ItemLook.Find and handed to PictureOf, which lays the amount over the picture. Both can also be
 * called from outside: AddFrame to append a frame to a finished row, PictureOf to get such a
 * picture without any row.
 */
using System.Globalization;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;

namespace Quellmark.Client.Showcase;

/// <summary>Rewards side by side, each a small picture with its amount. What the tables do not know is left out.</summary>
public sealed class RewardRow : Row
{
    /// <summary>
    /// Has no size, because that follows from the frame: AddFrame adds it to a copy.
    /// </summary>
    private static readonly TextStyle pawn = new() { Color = Theme.Faint.Fade(0.45f) };

    public RewardRow(IEnumerable<Reward> rewards, float size = 120)
    {
        (Name, Gap, Align) = ("Rewards", size * 0.12f, Anchor.Center);

        foreach (var reward in rewards)
        {
            // Frames must be caught before the lookup, since Find knows their class too and would
            // give a plain icon with its look. The id of a frame has to be a whole number, or
            // int.Parse throws.
            if (reward.itemClass == ItemLook.Frame)
                AddFrame(int.Parse(reward.itemCatalogId, CultureInfo.InvariantCulture), size);
            else if (ItemLook.Find(reward.itemClass, reward.itemCatalogId) is { } item)
                Add(PictureOf(item, reward.amount, size));
        }
    }

    /// <summary>Shows a frame without a face in it, which would look like the player himself.</summary>
    public void AddFrame(int frame, float size)
    {
        // The rest of the height is for the caption: of 120, the frame takes 86.4 and leaves 33.6.
        float edge = size * 0.72f;

        Add(new Column
        {
            Name = "Frame",
            Width = size,
            Height = size,
            Align = Anchor.Center,
            Children =
            {
                new AvatarFrame(edge)
                {
                    Box = Theme.Well with { Radius = edge * 0.2f },
                    Padding = 4,
                    Face = { Visible = false },
                    Of = () => (0, frame, true),
                    Children = { new Pictogram(Signs.Pawn) { Style = pawn with { Size = edge * 0.62f }, At = Anchor.Center } },
                },
                new Label(Terms.Translate("UI_FRAME")) { Style = Theme.Small },
            },
        });
    }

    /// <summary>Only what comes in heaps has an amount.</summary>
    internal static ItemPicture PictureOf(ItemLook item, string amount, float size, bool isAlive = false) => new(item, size, isAlive)
    {
        Children =
        {
            Tag(item.Class is PFConstants.GEM or PFConstants.GOLD or PFConstants.CROWN or PFConstants.CLASS_BOOSTER ? amount : "", size),
        },
    };

    /// <summary>
    /// The lower limits keep small pictures legible: at a size of 120 a fifth would be 24, so the
    /// text gets 36, and it grows only above 180. Empty text hides the whole pill.
    /// </summary>
    private static Label Tag(string text, float size) => new(text)
    {
        Name = "Amount",
        Style = Theme.Number with { Size = Math.Max(36, size * 0.2f), Drop = 0 },
        Box = Theme.Pill,
        BlocksPointer = false,
        Padding = new Edges(Math.Max(14, size * 0.08f), 0),
        At = Anchor.Bottom,
        Offset = new(0, 10),
        Visible = text.Length > 0,
    };
}
