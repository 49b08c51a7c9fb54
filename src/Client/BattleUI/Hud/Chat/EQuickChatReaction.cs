/*
 * Turns a phrase's id into a picker button or a bubble, as isMine decides, by way of Find, which
 * gives null when the table lacks the id.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>One of the phrases that players say in a hurry.</summary>
public sealed class EQuickChatReaction : UserQuickReaction
{
    private EQuickChatReaction(int id, QuickChatRecord phrase, bool isMine, bool isVip) : base(EMessageChatType.Chat, id, isMine, isVip)
    {
        // Replaces the base's three seconds, so the pause after a phrase can differ from one
        // phrase to the next.
        CooldownTime = phrase.Cooldown;

        // Only the picker button gets a set size.
        if (isMine)
            (Width, Height) = (Length.Fill, 80);

        Add(new Label(() => Terms.Translate($"Chat/{phrase.KeyLocalize}"))
        {
            Style = isMine ? Theme.Strong with { Size = 30 } : Theme.Text with { Size = 40, Color = Theme.Dusk },
            Margin = isMine ? new Edges(10, 0) : new Edges(28, 12),
            Wraps = isMine,
            TextAlign = 0.5f,
        });
    }

    public static EQuickChatReaction? Find(int id, bool isMine, bool isVip) =>
        QMConfigManager.Tables.configQuickChat.GetConfigById(id) is { } phrase ? new(id, phrase, isMine, isVip) : null;
}
