/*
 * Builds the column for one dealt card: a caption, the card in front of its rays, and a row that
 * tells how many the player owns. The constructor makes all of it but leaves it unseen. Play flies
 * the card out of the chest's mouth and, once it lands, brings in the rest and reports back
 * through landed. Play reads the card's parent, bounds and canvas, so the element has to be in the
 * scene and laid out before it is called. Leave clears the way and destroys the element.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The card that has just left the chest, in the light of its rarity: what it is, and how many the player now has.</summary>
public sealed class CardReveal : Column
{
    private const float CardWidth = 520, SecondsBeforeCounting = 0.25f;

    private readonly CardData data;
    private readonly UIOpenChestCard card;
    private readonly Element rays, info, own;
    /// <summary>
    /// Labels and bar read this through delegates, so the single assignment in Play moves all of
    /// them from OwnedBefore to ownedAmount together.
    /// </summary>
    private int counted;

    public CardReveal(CardData data)
    {
        var item = UIOpenChestCard.LookOf(data);
        (this.data, counted) = (data, data.OwnedBefore);
        (Name, Gap, Align, IgnoresPointer) = ("Reveal", 30, Anchor.Center, true);

        string kind = data.isBonus ? Terms.Translate("UI_BONUS_ITEM") : item.RarityName;

        // A class with a term of its own takes the rarity or bonus word as that term's argument;
        // Trim drops the blank that is left where the argument or the text around it is empty.
        if (!data.IsCurrency && Terms.Has($"UI_KIND_{item.Class.ToUpperInvariant()}"))
            kind = Terms.Translate($"UI_KIND_{item.Class.ToUpperInvariant()}", kind).Trim();

        Add(info = new Column
        {
            Height = 180,
            Align = Anchor.Bottom,
            Alpha = 0,
            Children =
            {
                new Label(kind)
                {
                    Name = "Kind", Style = Theme.Heading with { Size = 52, Color = ItemRarityColor.GetColorByRarity(data.Rarity) },
                },
                new Label(item.Title) { Name = "Title", Style = Theme.Title with { Size = 104 } },
            },
        });

        // Rays widen by 130 for each unit of the rarity's number, so a rarer card gets a larger
        // burst.
        rays = new Sunburst(data.Light, 1150 + 130 * (int)data.Rarity) { Alpha = 0 };
        Add(new Element { Children = { rays, (card = new UIOpenChestCard(data, CardWidth, isAlive: true)) } });

        Add(own = new Row
        {
            Name = "Own",
            Box = Theme.Pill,
            Padding = new Edges(40, 10),
            Gap = Theme.Gap,
            Align = Anchor.Center,
            Alpha = 0,
            Visible = data.Rarity != ItemRarity.Ultimate, // its number is a weight in the draw, not a count of copies
            Children =
            {
                new Label(Terms.Translate("UI_YOU_OWN")) { Style = Theme.Text with { Size = 42, Color = Theme.Faint } },
                new Amount(() => counted) { Style = Theme.Number with { Size = 56 } },
            },
        });

        // Items that are no king find no record here and get no bar. Asking for more than 0 also
        // keeps WayToStar from dividing by zero.
        if (QMConfigManager.Tables.configKing.GetConfigByCatalogId(data.itemId) is { } king
            && new Royalty(king).CopiesNeeded is int needed and > 0)
            own.Add(WayToStar(needed));

        // The card is not seen before it knows where it comes from.
        card.Scale = Vector2.Zero;
    }

    /// <param name="mouth">Of the chest, on the canvas.</param>
    public void Play(Vector2 mouth, Action landed) => card.ShowUp(card.Parent!.FromCanvas(mouth) - card.Bounds.Center).OnComplete(() =>
    {
        var world = Canvas!.World;
        world.Display.Sparks.Play($"Chest{data.Rarity}", Display.RectOf(card).Center, unit: 200);
        // Currency is asked first, because a gem counts as Rare and would otherwise sound like an
        // item.
        world.Sounds.Play2D(data.IsCurrency ? "SFX_Piece_Sell" : data.Rarity switch
        {
            < ItemRarity.Epic => "SFX_Chest_Card",
            ItemRarity.Epic => "SFX_Chest_Card_Epic",
            _ => "SFX_Chest_Card_Legendary",
        });

        rays.PopIn();
        info.PopIn();
        own.PopIn(delay: 0.1f);
        // The old number stays readable for a moment after the landing before it changes.
        this.After(SecondsBeforeCounting, () => counted = data.ownedAmount);
        landed();
    });

    /// <summary>Makes way for the next one.</summary>
    public void Leave()
    {
        // For 0.2 seconds this element is still in the scene beside its successor, which is called
        // Reveal too; without a name it cannot be taken for the new one.
        Name = "";
        card.MoveTo(new Vector2(420, -60), 0.2f).Ease(Ease.InQuad);
        card.TurnTo(18, 0.2f);
        this.FadeTo(0, 0.2f).OnComplete(Destroy);
    }

    /// <summary>What a king's copy is good for. The first is the king himself.</summary>
    private Bar WayToStar(int needed)
    {
        // With 5 counted, 4 are spare, so 10 needed gives "4/10" and a bar filled to 0.4. With
        // none counted it stays at 0 instead of -1.
        int Spare() => Math.Max(counted - 1, 0);

        var words = new Label(() => Spare() >= needed
            ? Terms.Translate("UI_CHEST_STAR_READY")
            : (Words)$"{Terms.Translate("UI_CHEST_NEXT_STAR")} {Spare()}/{needed}")
        {
            Style = Theme.Strong with { Size = 36, Outline = 3.5f },
        };

        // Fill and words follow the running count, but the colour is picked once from the final
        // amount: 11 owned with 10 needed means 10 spare, enough for the star.
        return new Bar(() => (float)Spare() / needed, data.ownedAmount > needed ? Theme.Confirm : Theme.Calm)
        {
            Name = "NextStar", Width = 380, Height = 60, Margin = new Edges(14, 0, -24, 0), Children = { words },
        };
    }
}
