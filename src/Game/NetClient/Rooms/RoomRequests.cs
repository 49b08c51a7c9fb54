/*
 * Pairs the requests about rooms with the responses that carry out their outcome on the client. A
 * response that joins puts a VNRoom into VNRoomManager, and one that leaves takes it out by id, so
 * the list of rooms follows the answers and not the requests. Party passes the response type to
 * VNNetClient.Ask together with the request.
 */
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>The player's party, or a new one with nobody else in it.</summary>
public sealed class CreateOrJoinFriendRoomRequest() : VNUBaseRequest(RequestType.CREATE_JOIN_FRIEND_ROOM);

public sealed class CreateOrJoinFriendRoomResponse : JoinRoomResponse
{
    public override void Execute()
    {
        World.Current.Log.Info($"you joined room. Id={packet.roomId},HostId={packet.hostId}");
        World.Current.Log.Info($"Count Other Users = {packet.listUsers?.Count ?? 0}");
        // Puts the room into VNRoomManager; without this call the party would be logged but not
        // listed.
        base.Execute();
    }
}

public sealed class CreateRoomRequest() : VNUBaseRequest(RequestType.CREATE_ROOM);

public abstract class RoomIdResponse : PlainResponse
{
    public int roomId;

    /// <summary>
    /// Sealed, so the body stays a single room id for the responses derived from this one.
    /// </summary>
    protected sealed override void Exchange(Fields body) => body.Next(ref roomId);
}

public sealed class CreateRoomResponse : RoomIdResponse
{
    /// <summary>
    /// The answer brings only an id, so the group is set here and the room starts with no users and
    /// an empty HostId.
    /// </summary>
    public override void Execute() => VNRoomManager.Instance.JoinRoom(new VNRoom(roomId, VNRoom.ROOM_GROUP_PARTY));
}

public sealed class JoinRoomRequest(int roomId) : NumberRequest(RequestType.JOIN_ROOM, roomId);

public class JoinRoomResponse : RecordResponse<ListUserJoinedRoomDataPacket>
{
    /// <summary>
    /// A room already listed under this id is replaced as a whole, its users included.
    /// </summary>
    public override void Execute() => VNRoomManager.Instance.JoinRoom(new VNRoom(packet));
}

public sealed class LeaveRoomRequest(int roomId) : NumberRequest(RequestType.LEAVE_ROOM, roomId);

public sealed class LeaveRoomResponse : RoomIdResponse
{
    /// <summary>
    /// Party.End removes the same id too; a removal that finds nothing changes nothing.
    /// </summary>
    public override void Execute() => VNRoomManager.Instance.LeaveRoom(roomId);
}

/// <summary>The host begins or ends the search of a whole party. Every member hears of it by a push.</summary>
public sealed class MatchMakingPartyRequest(int roomId, bool isCancel) : VNUBaseRequest(RequestType.MATCHMAKING_PARTY)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(roomId);
        writer.Put(isCancel);
    }
}

public sealed class MatchMakingPartyResponse : VNUBaseReceiveResponse;
