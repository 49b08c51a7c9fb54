using System.Globalization;
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>A phrase or an emote: in the picker a button that says it, elsewhere the bubble that shows it.</summary>
public abstract class UserQuickReaction : Button
{
    private static readonly BoxStyle bubble = new()
    {
        Color = Color.White, LowerColor = Theme.Cream, Radius = 34, Border = 4, Shadow = 14,
    };

    private static readonly BoxStyle bead = bubble with { Border = 0, Shadow = 0 };

    /// <param name="isMine">It is a button of the player's own picker.</param>
    protected UserQuickReaction(EMessageChatType type, int id, bool isMine, bool isVip)
    {
        (_type, IdQuickReaction, IgnoresPointer) = (type, id, !isMine);
        Name = $"{type}{id}";
        Box = isMine
            ? Theme.Pressable(isVip ? Theme.Primary : Theme.Secondary, 28) with { Border = 3, Shadow = 0, Shine = 0.15f }
            : bubble with { BorderColor = isVip ? Theme.GoldDeep : Theme.BrightEdge };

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
        this, MessageType.UISendChatToGameManager,
        new DataMessageChat(_type, seat.PlayerId, IdQuickReaction.ToString(CultureInfo.InvariantCulture)), seat.MessageFilter);

    // Two beads lead from a bubble to who speaks, at its left.
    protected override void Draw(Painter painter)
    {
        if (!IgnoresPointer)
            return;

        painter.Box(new Rect(new Vector2(-20, Size.Y / 2), new Vector2(24)), bead);
        painter.Box(new Rect(new Vector2(-34, Size.Y / 2 + 16), new Vector2(14)), bead);
    }
}
