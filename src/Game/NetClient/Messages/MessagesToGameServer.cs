using System.Globalization;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class MC2S_SendInvitation(InvitationRequestPacket packet) : VNUBaseMessageSender(MessageToServer.SEND_INVITATION)
{
    // The keys of an invitation's parameters
    public const string Title = "t";
    public const string Body = "b";
    public const string RoomId = "rid";

    public MC2S_SendInvitation(string friendId, int roomId) : this(new InvitationRequestPacket
    {
        inviteeId = friendId,
        parameters = new() { [Title] = "Title", [Body] = "Body", [RoomId] = roomId.ToString(CultureInfo.InvariantCulture) },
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
        writer.Put((int)reply);
    }
}

public sealed class MC2S_TestMessage(string id) : VNUBaseMessageSender(MessageToServer.TEST_MESSAGE)
{
    public string id = id;

    public override void Merge(IVNUMessageSender newer) => id = (newer as MC2S_TestMessage)?.id ?? id;

    public override void Write(ByteWriter writer) => writer.Put(id);
}
