/*
 * Messages to the game server that want no answer; each hands its MessageToServer id to the base
 * class and writes only its body.
 */
using System.Globalization;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>The keys of an invitation's parameters.</summary>
public static class InvitationParams
{
    public const string TITLE = "t";
    public const string BODY = "b";
    public const string ROOM_ID_TO_JOIN = "rid";
}

public sealed class MC2S_SendInvitation(InvitationRequestPacket packet) : VNUBaseMessageSender(MessageToServer.SEND_INVITATION)
{
    /// <summary>
    /// The room id goes in as culture-invariant text, so its digits and sign don't depend on the
    /// player's locale.
    /// </summary>
    public MC2S_SendInvitation(string friendId, int roomId) : this(new InvitationRequestPacket
    {
        inviteeId = friendId,
        parameters = new()
        {
            [InvitationParams.TITLE] = "Title",
            [InvitationParams.BODY] = "Body",
            [InvitationParams.ROOM_ID_TO_JOIN] = roomId.ToString(CultureInfo.InvariantCulture),
        },
    })
    {
    }

    public override void Write(ByteWriter writer) => packet.Serialize(writer);
}

public sealed class MC2S_ReplyInvitation(int invitationId, InvitationReply reply) : VNUBaseMessageSender(MessageToServer.REPLY_INVITATION)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(invitationId);
        // The enum travels as its number, after the invitation's id; renumbering InvitationReply
        // or swapping the two writes changes the body.
        writer.Put((int)reply);
    }
}

public sealed class MC2S_TestMessage(string id) : VNUBaseMessageSender(MessageToServer.TEST_MESSAGE)
{
    public string id = id;

    /// <summary>
    /// The newer id wins: "a" merged with "b" sends "b". Another kind of message, or a null id,
    /// leaves this one as it was.
    /// </summary>
    public override void Merge(IVNUMessageSender newer) => id = (newer as MC2S_TestMessage)?.id ?? id;

    public override void Write(ByteWriter writer) => writer.Put(id);
}
