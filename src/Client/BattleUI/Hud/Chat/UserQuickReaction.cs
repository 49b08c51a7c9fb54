using System.Globalization;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>A phrase or an emote: in the picker a button that says it, elsewhere the bubble that shows it.</summary>
public abstract class UserQuickReaction : Button
{
    private static readonly BoxStyle bubble = new()
    {
        Color = Color.White, LowerColor = Theme.Cream, Radius = 34, Border = 4, BorderColor = Theme.BrightEdge, Shadow = 14,
    };

    /// <param name="isMine">It is a button of the player's own picker.</param>
    protected UserQuickReaction(EMessageChatType type, int id, bool isMine, bool isVip)
    {
        (_type, IdQuickReaction, IgnoresPointer) = (type, id, !isMine);
        Name = $"{type}{id}";

        if (isMine)
            Add(new Image(isVip ? "chat_vip" : "chat_normal"));
        else
            Box = isVip ? bubble with { BorderColor = Theme.GoldDeep, Border = 6 } : bubble;

        if (isVip && !isMine)
            Add(new Image("a_chat_vip", 48) { Name = "vip", At = Anchor.TopLeft, Offset = new(-14, -24), Rotation = -20 });
    }

    public EMessageChatType _type { get; }

    public int IdQuickReaction { get; }

    /// <summary>Seconds for which it shows, and in which its sender can say nothing else.</summary>
    public float CooldownTime { get; protected init; } = 3;

    /// <summary>The bubble for what somebody has sent; none for anything that the tables do not know.</summary>
    public static UserQuickReaction? Of(DataMessageChat chat, bool isVip)
    {
        if (!int.TryParse(chat.MessageData, NumberStyles.None, CultureInfo.InvariantCulture, out int id))
            return null;

        return chat.MessageType switch
        {
            EMessageChatType.Chat => EQuickChatReaction.Find(id, isMine: false, isVip),
            EMessageChatType.Emoji => EMojiReaction.Find(id, isMine: false, isVip),
            _ => null,
        };
    }

    /// <summary>Nothing shows until the battle server has told it to everybody, the sender too.</summary>
    public virtual void SendMessageToServer(QMGameManager seat) => seat.World.Bus.Post(
        this, MessageType.UISendChatToGameManager, seat.MessageFilter,
        new DataMessageChat(_type, seat.PlayerId, IdQuickReaction.ToString(CultureInfo.InvariantCulture)));
}
