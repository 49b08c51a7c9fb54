using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>A word, an emote or a notice on its way to everybody at the table.</summary>
/// <param name="IdUser">Whom it is about.</param>
public sealed record DataMessageChat(EMessageChatType MessageType, string IdUser, string MessageData)
{
    public static DataMessageChat Of(DataMessagesChatPacket packet) =>
        new((EMessageChatType)packet.MessageType, packet.IdUser ?? "", packet.MessageData ?? "");

    public DataMessagesChatPacket ToPacket() => new() { MessageType = (byte)MessageType, IdUser = IdUser, MessageData = MessageData };
}
