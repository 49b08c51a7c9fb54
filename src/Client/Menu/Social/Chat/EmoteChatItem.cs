/*
 * Makes a button for one emote that hands its id to the given callback when pressed, and swaps its
 * picture while hovered.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>One emote of the chat's picker. It holds still until the mouse is on it.</summary>
public sealed class EmoteChatItem : ThemeButton
{
    public EmoteChatItem(ConfigEmoteShopRecord emote, Action<int> send) : base(Theme.Secondary, radius: 30)
    {
        (Name, EmoteId, Width, Height, Padding) = (emote.catalogItemId, emote.id, Length.Fill, 142, 8);
        Pressed = () => send(EmoteId);

        // Both pictures are looked up once, here; if the lively one is missing, hovering keeps the
        // still one.
        IPicture? still = SpriteResource.Instance.GetSprite(emote.icon).Picture, alive = SpriteResource.Instance.GetEmote(emote.icon);
        Add(new Picture(still) { Width = Length.Fill, Height = Length.Fill, SourceWhen = () => IsHovered ? alive ?? still : still });
    }

    public int EmoteId { get; }
}
