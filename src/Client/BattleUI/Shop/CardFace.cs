/*
 * Builds the face of one shop card and keeps it in step with the match. The constructor lays out
 * the whole card once for a single unit, so ChessPoolInfoComp makes a new face for each unit it
 * offers. After that, Update fits the card to its size, chooses the still or the moving figurine
 * and dims what the seat can't pay for, while Draw adds the glow of a merge. Hint and hover are
 * asked of the slot through functions, so a change there shows without a rebuild.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Client.UI.Pictures;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>What a card of the shop shows: the figurine large, its name, race and class in signs and in words, and the price.</summary>
public sealed class CardFace : Element
{
    /// <summary>
    /// HeightOfWords keeps the hint arrows clear of the words: three lines of 42, 29 and 29 and the
    /// foot's padding of 12 make 112, which leaves 6 to spare.
    /// </summary>
    private const float Radius = 30, Edge = 5, HeightOfWords = 118;

    // A broader one is drawn larger, with all its words.
    private const float UsualWidth = 216;

    private static readonly BoxStyle coin = new()
    {
        Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, Radius = 50, Border = 4, BorderColor = Theme.Cream, Shadow = 8,
        ShadowOffset = new(0, 4), Bevel = 6,
    };

    /// <summary>
    /// The extra 10 of radius matches the mean growth of the rectangle in Draw, so the corners stay
    /// about parallel to the card's.
    /// </summary>
    private static readonly BoxStyle glow = new() { Color = Theme.Gold, Radius = Radius + 10, Softness = 22 };

    private readonly QMGameManager seat;
    private readonly int cost;
    private readonly Func<Hint> hint;
    private readonly Func<bool> isHovered;
    private readonly Portrait still;
    private readonly LiveFigurine live;
    private readonly Picture heroAvt;
    /// <summary>
    /// Takes the scale for broad cards, which Update sets anew each time. The slot moves, shrinks
    /// and shakes the CardFace itself, so the two scales don't overwrite one another.
    /// </summary>
    private readonly Element body = new() { Pivot = Anchor.TopLeft }, price;
    private readonly Label lbCost;

    public CardFace(CharacterData unit, QMGameManager seat, Func<Hint> hint, Func<bool> isHovered)
    {
        (this.seat, cost, this.hint, this.isHovered) = (seat, unit.Cost, hint, isHovered);
        (still, live) = (new Portrait(Likeness.RecipeOf(unit)), new LiveFigurine(Likeness.RecipeOf(unit)));
        Width = Height = Length.Fill;

        // Dragged, it lies under the pointer and would hide the board from it.
        IgnoresPointer = true;

        var color = Theme.Rarity(Utils.EnumParse<ItemRarity>(unit.info.rarity));
        var name = Theme.On(color, Theme.Strong with { Size = 36, Color = RarityColor.GetColor(unit.info.rarity).Lighter(0.5f) });
        // Held as a list because it is gone through three times: for the signs, the races and the
        // classes.
        var synergies = Synergy.Of(unit).ToList();
        var small = Theme.On(color, Theme.Strong with { Size = 28, Outline = 2, Drop = 0 });
        var signs = new Column { Gap = 4, Padding = 10 };

        foreach (var synergy in synergies)
            signs.Add(Sign(synergy.Sign, synergy.Color));

        // Larger than its window: the pedestal may be cut, the face is what sells.
        heroAvt = new Picture(still) { Width = 250, Height = 250, At = Anchor.Top, Offset = new(6, -2) };
        lbCost = new Label($"{cost}") { Name = "Cost", Style = Theme.Number with { Size = 44, OutlineColor = Theme.GoldRim } };
        // Stands out over the card's top right corner, so it belongs to the body and not to the
        // picture's window, which would clip it.
        price = new Element
        {
            Width = 62, Height = 62, At = Anchor.TopRight, Offset = new(6, -12), Box = coin, Align = Anchor.Center, Children = { lbCost },
        };

        Add(body);
        body.Add(new Column
        {
            Width = Length.Fill,
            Height = Length.Fill,

            // Dark at its foot, where the name stands in the colour of the rest.
            Box = Theme.Pressable(color, Radius) with
            {
                Color = color.Darker(0.45f), LowerColor = color.Mix(Theme.Night, 0.72f), Shine = 0,
            },
            Padding = new Edges(Edge, Edge, Edge, 12),
            Align = Anchor.Top,
            Children =
            {
                new Element
                {
                    Width = Length.Fill,
                    Height = Length.Fill,
                    Box = new BoxStyle
                    {
                        Color = color.Mix(Theme.Dusk, 0.55f), LowerColor = color.Darker(0.12f), Radius = Radius - Edge,
                    },
                    Clips = true,
                    Children = { heroAvt },
                },
                Line(Explanations.NameOf(unit), name, height: 42),
                Line(Titles(synergies.Where(synergy => synergy.IsRace)), small, height: 29),
                Line(Titles(synergies.Where(synergy => !synergy.IsRace)), small, height: 29),
            },
        });
        body.Add(signs);
        body.Add(price);
        body.Add(Arrow(Hint.Buy, 50));
        body.Add(Arrow(Hint.Merge, 60));
    }

    protected override void Update(float seconds)
    {
        // At a width of 432 the scale is 2, and the body is laid out 216 wide and drawn double. At
        // 180 the scale stays 1 and the body is just 180 wide, so words are never shrunk. A width
        // of zero is harmless too, as the divisor is at least 1.
        float scale = Math.Max(1, Size.X / UsualWidth);
        (body.Width, body.Height, body.Scale) = (Size.X / scale, Size.Y / scale, new Vector2(scale));

        // Five living figurines would cost as much as a fight, so only the one under the pointer moves.
        heroAvt.Source = isHovered() ? live : still;
        // Gold equal to the cost is enough. This is only the look; whether the purchase goes
        // through is decided by the seat's Buy.
        price.Grey = seat.playerGold < cost ? 1 : 0;
        heroAvt.Tint = seat.playerGold < cost ? Theme.Faint.Darker(0.2f) : Color.White;
    }

    protected override void Draw(Painter painter)
    {
        // The glow reaches between 6 and 14 beyond the card and swells about every 0.8 seconds. It
        // follows the match clock, so cards that glow together pulse together.
        if (hint() == Hint.Merge)
            painter.Box(new Rect(Vector2.Zero, Size).Grow(10 + 4 * (float)Math.Sin(seat.World.Clock.Seconds * 8)), glow);
    }

    /// <summary>
    /// Without any synergy this gives an empty text, and its line still keeps its height.
    /// </summary>
    private static string Titles(IEnumerable<Synergy> synergies) => string.Join(' ', synergies.Select(synergy => synergy.Title));

    private static Label Line(string text, TextStyle style, float height) =>
        new(text) { Style = style, Width = Length.Fill, Height = height, TextAlign = 0.5f, Padding = new Edges(7, 0) };

    private static Element Sign(char sign, Color color) => new()
    {
        Width = 40,
        Height = 40,
        Box = new BoxStyle { Color = color.Darker(0.25f), Radius = 20, Border = 2, BorderColor = Theme.Cream.Fade(0.7f) },
        Align = Anchor.Center,
        Children = { new Pictogram(sign) { Style = new TextStyle { Size = 24 } } },
    };

    /// <summary>
    /// Both arrows share one spot, but a slot has one hint at a time, so at most one of them shows.
    /// </summary>
    private HintArrow Arrow(Hint kind, float size) =>
        new(kind, size) { At = Anchor.BottomRight, Margin = new Edges(0, 0, 10, HeightOfWords), VisibleWhen = () => hint() == kind };
}
