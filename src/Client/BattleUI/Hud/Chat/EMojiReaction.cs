/*
 * Turns an emote's id into a picker button or a bubble, as isMine decides. The constructor is
 * private, so Find is the way in, and it gives null for an id that the emote table lacks.
 */
using System.Globalization;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>An emote. It stands still in the picker, and plays in a bubble.</summary>
public sealed class EMojiReaction : UserQuickReaction
{
    private EMojiReaction(int id, string icon, bool isMine, bool isVip) : base(EMessageChatType.Emoji, id, isMine, isVip)
    {
        (Width, Height) = isMine ? (Length.Fill, 112) : ((Length)136, 136);
        Add(isMine ? new Image(icon, 104) : new Picture(SpriteResource.Instance.GetEmote(icon)) { Width = 128, Height = 128 });
    }

    public static EMojiReaction? Find(int id, bool isMine, bool isVip) =>
        QMConfigManager.Tables.configEmoteShop.GetConfigById(id) is { } emote ? new(id, emote.icon, isMine, isVip) : null;

    public override void SendMessageToServer(QMGameManager seat)
    {
        // The base call posts the message; the analytics call after it only counts the use.
        base.SendMessageToServer(seat);
        QMAnalytic.UseEmote(IdQuickReaction.ToString(CultureInfo.InvariantCulture));
    }
}
