/*
 * Builds one fixed effect for the lid and one for each ItemRarity, all when the class is first
 * used. Card makes the latter from a single recipe, in which the number behind the rarity sets how
 * much flies about and the rarity itself picks the colour.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Client.Graphics.Effects.Ingredients;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>Over the interface: a lid that flies open, and a card that turns over, from "ChestCommon" to "ChestUltimate".</summary>
internal static class ChestEffects
{
    /// <summary>
    /// The keys come from the names of the enum's members, so renaming a member renames its effect.
    /// A key that occurs twice throws here, and the class can then not be used at all.
    /// </summary>
    public static readonly OrderedDictionary<string, Effect> All = new(
    [
        new("ChestOpen", new(0.9f,
            new Emitter(Sprite.Glow, 1) { Height = 0.2, Life = 0.4, Size = (2, 4), Color = Gold, IsLight = true },
            new Emitter(Sprite.Streak, 14) { During = 0.15f, Radius = (0, 0.7), Height = 0, Out = (0.5, 2.5), Up = (5, 9), Drag = 3,
                Life = (0.3, 0.5), Size = (0.2, 0.08), Stretch = 4, Color = 0xFFF2B0, IsLight = true },
            new Emitter(Sprite.Coin, 10) { During = 0.12f, Radius = (0, 0.5), Height = 0, Out = (0.8, 2.6), Up = (3, 5.5), Gravity = 12,
                Life = (0.6, 0.9), Size = 0.26, Color = Gold, Spin = (90, 300) })),
        .. Enum.GetValues<ItemRarity>().Select(rarity => KeyValuePair.Create($"Chest{rarity}", Card((int)rarity, rarity))),
    ], StringComparer.Ordinal);

    /// <summary>Everything begins at the card's edge, so that nothing hides what is on it.</summary>
    private static Effect Card(int grade, ItemRarity rarity)
    {
        int color = QMUtils.GetRarityPaint(rarity);

        // A grade of 3 gives 1 + 3 / 2 = 2 rings (whole numbers), 19 sparks, 13 stars and 24
        // cards.
        Emitter[] all =
        [
            new(Sprite.Ring, 1 + grade / 2) { During = 0.3f, Height = 0, Life = 0.45, Size = (3, 7.5), Color = color, Opacity = 0.4f,
                IsLight = true },
            new(Sprite.Spark, 10 + 3 * grade) { Radius = 1.2, Height = (-1.3, 1.3), Out = (1.5, 4.5), Up = (-3, 3), Drag = 3,
                Life = (0.5, 0.9), Size = (0.5, 0.1), Color = Steel, Fade = color, IsLight = true },
            new(Sprite.Star, 4 + 3 * grade) { Radius = 1.2, Height = (-0.5, 1.4), Out = (1.2, 3), Up = (1, 4), Gravity = 6,
                Life = (0.7, 1.1), Size = (0.34, 0.14), Color = color, Spin = (60, 240) },
            new(Sprite.Card, 8 * grade) { During = 0.9f, Radius = (1.8, 2.8), Height = (-0.5, 1), Out = (0, 0.5), Up = (-1, 0),
                Gravity = 1.6f, Life = (1.4, 2), Size = 0.17, Color = Gold, Fade = color, Spin = (100, 400) },
        ];

        // Below Epic the last emitter is dropped, so the cards must stay at the end of the list.
        // The comparison goes by the order of the enum's numbers.
        return new(1.2f, rarity < ItemRarity.Epic ? all[..^1] : all);
    }
}
