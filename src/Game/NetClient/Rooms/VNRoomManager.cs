using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Game.NetClient;

/// <summary>The rooms that the player is in, in the order of joining. What is said of another room changes nothing.</summary>
public sealed class VNRoomManager : Singleton<VNRoomManager>
{
    public const int ROOM_LOBBY_ID = 0;

    private readonly OrderedDictionary<int, VNRoom> listRoomJoined = [];

    public void JoinRoom(VNRoom room) => listRoomJoined[room.Id] = room;

    public void LeaveRoom(int roomId) => listRoomJoined.Remove(roomId);

    public void LeaveRoom(VNRoom room) => LeaveRoom(room.Id);

    public bool ContainRoom(int roomId) => listRoomJoined.ContainsKey(roomId);

    public VNRoom? FindRoomById(int roomId) => listRoomJoined.GetValueOrDefault(roomId);

    public VNRoom? FindRoomByGroupName(string group) => FindRoomsByGroupName(group)?[0];

    /// <summary>None in place of an empty list.</summary>
    public List<VNRoom>? FindRoomsByGroupName(string group) =>
        listRoomJoined.Values.Where(room => room.GroupId == group).ToList() is { Count: > 0 } rooms ? rooms : null;

    public void AddUserToRoom(int roomId, PlayerModel player) => FindRoomById(roomId)?.AddUser(player);

    public void RemoveUserFromRoom(string playerId, int roomId) => FindRoomById(roomId)?.RemoveUserById(playerId);

    public void ChangeRoomHostId(int roomId, string hostId) => FindRoomById(roomId)?.HostId = hostId;

    /// <summary>The lobby does not count.</summary>
    public bool IsOnAnyRoom() => listRoomJoined.Keys.Any(id => id != ROOM_LOBBY_ID);

    public void Clear() => listRoomJoined.Clear();
}
