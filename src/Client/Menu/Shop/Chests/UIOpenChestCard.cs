/*
 * Builds the card for one thing out of a chest and can animate its arrival. The constructor adds a
 * face, a mark for new things and a hidden back, sized mostly from the card's width, so a card
 * that never flies simply shows its face. ShowUp puts the card at its starting pose and returns
 * the tween, whose steps also decide which of the two sides is visible. LookOf supplies title,
 * colour and picture, and needs no card to be built.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;

namespace Quellmark.Client.Menu;

/// <summary>A card of a chest: its face alone, or flying out back first and turning over.</summary>
public sealed class UIOpenChestCard : Element
{
    public const float Proportion = 1.25f;

    private const float duration = 0.5f, xPosCurve = -190;

    private readonly Element face, backCard;

    /// <param name="isAlive">A figurine on it moves, and its name is left to whoever shows the card.</param>
    public UIOpenChestCard(CardData card, float width, bool isAlive = false)
    {
        var item = LookOf(card);
        (Name, Width, Height, IgnoresPointer) = ("Card", width, width * Proportion, true);

        var paper = Theme.Pressable(item.Color.Mix(Theme.Dusk, 0.35f), width * 0.1f) with { Border = width / 45, Shine = 0 };
        var amount = new Label(card.IsCurrency ? $"+{card.itemAmount:N0}" : $"×{card.itemAmount}")
        {
            Name = "Amount", Style = Theme.On(item.Color, Theme.Number with { Size = width * (isAlive ? 0.14f : 0.19f) }),
        };
        // The title shrinks with the card, but not below the size of Theme.Small, so it stays
        // legible on narrow cards.
        var name = new Label(item.Title)
        {
            Style = Theme.On(item.Color, Theme.Strong with { Size = Math.Max(width * 0.13f, Theme.Small.Size) }), Visible = !isAlive,
        };

        var picture = new ItemPicture(item, isAlive: isAlive);
        picture.Figurine?.Animator.SetTrigger("StartLevelUp");

        Add(face = new Column
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Box = paper,
            Padding = paper.Border,
            Children =
            {
                picture,
                new Column
                {
                    Width = Length.Fill, Padding = new Edges(8, width * 0.025f), Align = Anchor.Center, Children = { name, amount },
                },
            },
        });

        // Bound to face.Visible as well, or the mark would show on the back before the card has
        // turned over.
        Add(new NewMark(() => card.IsNew && face.Visible) { Margin = new Edges(-4, isAlive ? 14 : 0, 0, 0) });
        Add(backCard = Back(paper, width));
    }

    /// <summary>What the tables do not know was granted all the same, and gets a card without a picture.</summary>
    public static ItemLook LookOf(CardData card) => card.Look switch
    {
        { Class: PFConstants.GOLD } gold => gold with { Sprite = "icon_gold_frame" },
        { Class: PFConstants.GEM } gems => gems with { Sprite = "gem_pack1" },
        { } item => item,
        null => ItemLook.Surprise,
    };

    /// <summary>Flies to its place on a bent path, growing and turning over.</summary>
    /// <param name="startPos">Seen from its place.</param>
    public Tween ShowUp(Vector2 startPos)
    {
        // Sets the starting pose at once; otherwise the card could be seen at its final place,
        // face up, before the first step of the tween.
        Fly(0);
        // Linear, because Fly bends t by a different curve for path, size and turn; easing here
        // would apply twice.
        return Animate(duration, Fly).Ease(Ease.Linear);

        void Fly(float t)
        {
            // The turn runs from 1 to -1 and changes sides where t squared is 0.5, at t = 0.71 or
            // 0.35 s. By then OutCubic has covered about 97% of the way, so the face appears
            // almost in place.
            float way = Ease.OutCubic(t), size = 0.1f + 0.9f * Ease.OutBack(t), turn = MathF.Cos(MathF.PI * Ease.InQuad(t));

            Offset = startPos * (1 - way) + new Vector2(xPosCurve * MathF.Sin(way * MathF.PI), 0);
            // The absolute value keeps the face from being mirrored once the turn is negative.
            Scale = new Vector2(size * MathF.Abs(turn), size);
            Rotation = -32 * (1 - Ease.OutBack(t));
            (backCard.Visible, face.Visible) = (turn > 0, turn <= 0);
        }
    }

    /// <summary>
    /// Takes over the face's paper except for its colours, so both sides keep the same outline when
    /// they swap.
    /// </summary>
    private static Element Back(BoxStyle paper, float width) => new()
    {
        Width = Length.Fill,
        Height = Length.Fill,
        Visible = false,
        Box = paper with { Color = Theme.Secondary, LowerColor = Theme.Dusk },
        Padding = width * 0.08f,
        Align = Anchor.Center,
        Children =
        {
            new Element
            {
                Width = Length.Fill,
                Height = Length.Fill,
                Box = new BoxStyle { Color = Theme.Night.Fade(0.3f), Radius = width * 0.05f, Border = 5, BorderColor = Theme.Gold },
            },
            new Pictogram(Signs.King) { Style = Theme.Title with { Size = width * 0.5f } },
        },
    };
}
