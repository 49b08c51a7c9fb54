/*
 * Keeps the client's rooms in step with the game server as members come and go or the player joins
 * by invitation, and passes invitations and the replies to them on to the bus. The receivers for
 * rooms change VNRoomManager first and post afterwards, so a listener finds the rooms already up
 * to date. Those for invitations change no model: they log and post what Read has decoded.
 */
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class MS_UserEnterRoom : VNUBaseMessageReceiver
{
    private int roomId;
    private UserJoinedRoomDataPacket member = new();

    public override void Read(ByteReader reader) => (roomId, member) = (reader.GetInt(), reader.Deserialize<UserJoinedRoomDataPacket>());

    public override void Process()
    {
        VNRoomManager.Instance.AddUserToRoom(roomId, VNRoom.ModelOf(member));

        // Whoever enters the lobby is added to it without a message on the bus; only other rooms
        // announce a newcomer.
        if (roomId != VNRoomManager.ROOM_LOBBY_ID)
            World.Current.Bus.Post(this, MessageType.OnUserEnterRoom, member);
    }
}

/// <param name="newHost">Empty when the host has stayed.</param>
public readonly record struct UserExitRoomData(int roomId, string userId, string newHost);

public sealed class MS_UserExitRoom : VNUBaseMessageReceiver
{
    private UserExitRoomData exit;

    public override void Read(ByteReader reader) => exit = new(reader.GetInt(), reader.GetString(), reader.GetString());

    public override void Process()
    {
        if (exit.newHost.Length > 0)
        {
            World.Current.Log.Warning($"Host left the room. NewHostId = {exit.newHost}");

            // This affects the log alone. The change of host below is the same whoever takes over.
            if (exit.newHost == VNPlayersManager.PlayerMe?.Id)
                World.Current.Log.Warning("Host is Mine!!!");

            // Comes before the removal, so that the room does not still name a departed host when
            // he is taken out.
            VNRoomManager.Instance.ChangeRoomHostId(exit.roomId, exit.newHost);
        }

        VNRoomManager.Instance.RemoveUserFromRoom(exit.userId, exit.roomId);
        // Posted for the lobby too, unlike entering, so a listener that cares about one room has
        // to check roomId.
        World.Current.Bus.Post(this, MessageType.OnUserExitRoom, exit);
    }
}

/// <summary>The player has accepted an invitation, and is in the party now.</summary>
public sealed class MS_UserJoinRoomInvitation : VNUBaseMessageReceiver
{
    private ListUserJoinedRoomDataPacket packet = new();

    public override void Read(ByteReader reader) => packet = reader.Deserialize<ListUserJoinedRoomDataPacket>();

    public override void Process()
    {
        World.Current.Log.Warning("you joined room from invitation.");

        // For this party the game server has taken him out of any other.
        if (VNRoomManager.Instance.FindRoomByGroupName(VNRoom.ROOM_GROUP_PARTY) is { } left)
            VNRoomManager.Instance.LeaveRoom(left);

        // The search for an old party has to be over by now: run after this line, it could find
        // the new party and leave that one.
        VNRoomManager.Instance.JoinRoom(new VNRoom(packet));
        World.Current.Bus.Post(this, MessageType.OnUserJoinRoom, packet);
    }
}

public sealed class MS_Invitation : VNUBaseMessageReceiver
{
    private InvitationReceivePacket packet = new();

    public override void Read(ByteReader reader) => packet = reader.Deserialize<InvitationReceivePacket>();

    public override void Process()
    {
        // Title and body are picked out for the log only. Missing parameters or a missing key give
        // null, which prints as nothing, and listeners receive the whole packet either way.
        string? title = packet.parameters?.GetValueOrDefault(InvitationParams.TITLE);
        string? body = packet.parameters?.GetValueOrDefault(InvitationParams.BODY);

        World.Current.Log.Warning($"New invitation. Inviter={packet.inviterId},Title={title},Body={body}");
        World.Current.Bus.Post(this, MessageType.OnReceivedInvitation, packet);
    }
}

public readonly record struct ReplyInvitationData(int invitationId, string invitee, InvitationReply reply);

public sealed class MS_ReplyInvitation : VNUBaseMessageReceiver
{
    private ReplyInvitationData data;

    /// <summary>
    /// The cast does not check the number: one that InvitationReply does not define gets through to
    /// the listeners and appears in the log as digits.
    /// </summary>
    public override void Read(ByteReader reader) => data = new(reader.GetInt(), reader.GetString(), (InvitationReply)reader.GetInt());

    public override void Process()
    {
        World.Current.Log.Warning($"Invitation reply. Invitee={data.invitee},Reply={data.reply}");
        World.Current.Bus.Post(this, MessageType.OnReplyInvitation, data);
    }
}
