using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// A word to the whole table. Players may send phrases, emotes and their own news, all of which are a few numbers; free
/// text and the notice that somebody has left are not theirs to send.
/// </summary>
public sealed class M2SUserSendMessageToServer : PlayerMessageHandler
{
    private const int LongestText = 64;

    private DataMessagesChatPacket packet = null!;

    private EMessageChatType Kind => (EMessageChatType)packet.MessageType;

    private bool IsForPlayers => Kind
        is EMessageChatType.Chat or EMessageChatType.Emoji or EMessageChatType.NotifyUpgrade or EMessageChatType.NotifyUserBeAttacked;

    public override void Read(ByteReader reader) => packet = reader.Deserialize<DataMessagesChatPacket>();

    public override bool OnValidate(QMGameManager seat) => (IsForPlayers || Refuse($"{Kind} is no notice that a player sends"))
        && packet.IdUser == Sender.PlayerId
        && !string.IsNullOrWhiteSpace(packet.MessageData) && packet.MessageData.Length <= LongestText
        && seat.World.Get<Breath>().Rate.Allows(Sender.PlayerId);

    public override void Process(QMGameManager seat) =>
        TellMatch(MessageType.ClientSendChatToServer, DataMessageChat.Of(packet));

    /// <summary>A seat may say a few things at once, and then one each second.</summary>
    private sealed class Breath
    {
        public RateLimit<string> Rate { get; } = new(World.Current.Clock, perSecond: 1, burst: 8);
    }
}
