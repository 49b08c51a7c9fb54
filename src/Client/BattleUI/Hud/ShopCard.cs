/*
 * Describes a piece for sale and shows it in one place of the shop. Update asks the given function
 * for the card and compares it with the one drawn last. If they differ it throws the old face
 * away, and either shows the empty place or builds a new face with signs, price and stars and
 * flips it in. A face is never altered after that, so a new value gets on screen only by building
 * another.
 */
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>One piece for sale.</summary>
/// <param name="Copies">How many of the copies for the next star the player has.</param>
public sealed record CardView(
    string Name, int Cost, ItemRarity Rarity, IReadOnlyList<ERace> Races, IReadOnlyList<EClass> Classes, IPicture? Portrait,
    int Copies = 0);

/// <summary>A card of the shop. It turns over when another piece is drawn, and leaves an empty place when it is sold.</summary>
public sealed class ShopCard : Button
{
    private static readonly BoxStyle emptyPlace = new()
    {
        Color = Theme.Night.Fade(0.5f), Radius = 30, Border = 3, BorderColor = Theme.Edge.Fade(0.35f),
    };

    private static readonly BoxStyle coin = new()
    {
        Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, Radius = 50, Border = 5, BorderColor = Theme.Cream, Shadow = 8,
        ShadowOffset = new(0, 4), Bevel = 6,
    };

    private static readonly BoxStyle signDisc = new() { Color = Theme.Night.Fade(0.67f), Radius = 24 };

    private static readonly BoxStyle light = new() { Color = Color.White.Fade(0.1f), Radius = 30 };

    private readonly Func<CardView?> card;
    private CardView? shown;
    private bool isDealt;

    /// <param name="card">Null while the place is empty.</param>
    public ShopCard(Func<CardView?> card)
    {
        this.card = card;
        Width = Length.Fill;
        Height = 300;
        Box = emptyPlace;
    }

    /// <summary>
    /// What was drawn last, not what the function would give now. It is null before the first
    /// Update and while the place is empty.
    /// </summary>
    public CardView? Card => shown;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        var now = card();

        // Records compare by value, but lists such as arrays and List compare by reference. The
        // function should return the same list objects for an unchanged piece, or the card is
        // rebuilt and flips in every frame. A change of Copies alone, say from 1 to 2, also turns
        // it over.
        if (now == shown && isDealt)
            return;

        shown = now;
        isDealt = true;
        Children.Clear();
        // The frame of the empty place is taken away under a card, which brings its own look.
        Box = now is null ? emptyPlace : null;

        if (now is null)
            return;

        Add(Face(now));

        // One after another, from left to right.
        Children[0].FlipIn(delay: 0.05f * Depth);
    }

    private static Card Face(CardView view)
    {
        var card = new Card(view.Name, Theme.Rarity(view.Rarity), view.Portrait, Signs.Pawn);
        var signs = new Column { Gap = 6, Padding = 10 };

        foreach (var race in view.Races)
            signs.Add(Sign(Signs.Of(race)));

        foreach (var job in view.Classes)
            signs.Add(Sign(Signs.Of(job)));

        card.Add(signs);
        card.Add(Price(view.Cost));
        card.Footer.Add(Copies(view.Copies));
        return card;
    }

    private static Element Price(int cost) => new()
    {
        Width = 68,
        Height = 68,
        At = Anchor.TopRight,
        Offset = new(8, -14),
        Box = coin,
        Align = Anchor.Center,
        Children = { new Label($"{cost}") { Style = Theme.Number with { OutlineColor = Theme.GoldRim } } },
    };

    private static Element Sign(char sign) => new()
    {
        Width = 46,
        Height = 46,
        Box = signDisc,
        Align = Anchor.Center,
        Children = { new Pictogram(sign) { Style = Theme.Strong with { Size = 30, Outline = 0, Drop = 0 } } },
    };

    /// <summary>The stars say how near the next merge is.</summary>
    private static Row Copies(int copies)
    {
        // Hidden without copies, yet still holding three stars. With 2 copies the first two are
        // gold and the third is dim; 3 or more make them all gold.
        var row = new Row { Gap = 4, Height = 26, Visible = copies > 0 };

        for (int i = 0; i < 3; i++)
            row.Add(new Pictogram(Signs.Star)
            {
                Style = Theme.Strong with { Size = 24, Outline = 2, Drop = 0 },
                Color = i < copies ? Theme.Gold : Theme.Night.Fade(0.55f),
            });

        return row;
    }

    protected override void DrawAbove(Painter painter)
    {
        // An empty place does not light up under the pointer, and neither does a disabled card.
        if (IsHovered && IsEnabled && shown is not null)
            painter.Box(new Rect(default, Size), light);
    }
}
