/*
 * Puts a portrait, inset by a fortieth of the size (5 units at 200), together with a rarity frame
 * of the full size.
 */
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>A king's portrait in the frame of his rarity.</summary>
public sealed class KingFrame : Element
{
    public KingFrame(ConfigKingRecord king, float size)
    {
        Width = Height = size;
        Add(new Image($"ava_king_{king.id}") { Margin = MathF.Round(size / 40), Radius = size * 0.2f });
        // A rarity whose frame is not in the book gets sp_frame_common.
        Add(new Image(SpriteResource.Instance.GetFrameSprite($"{(ItemRarity)king.rarity}", isKingSprite: true)));
    }
}
