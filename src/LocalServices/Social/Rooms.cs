using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;
using Quellmark.LocalServices.Matches;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Social;

/// <summary>A party. Whoever has been in it longest is its host.</summary>
internal sealed class Room(int id, string founder)
{
    public int Id => id;

    public List<string> Members { get; } = [founder];

    public string Host => Members[0];

    /// <summary>Those who may come in. A room's number is easy to guess, and opens nothing.</summary>
    public HashSet<string> Invited { get; } = [];
}

/// <summary>The parties. A player is in one at most, and only while he is connected; everybody is in the lobby.</summary>
internal sealed class Rooms
{
    private readonly Services services;
    private readonly Matchmaking matchmaking;
    private readonly Dictionary<string, Room> byMember = [];
    private int lastId;

    public Rooms(Services services, Matchmaking matchmaking)
    {
        (this.services, this.matchmaking) = (services, matchmaking);

        services.Link.Requests.On(RequestType.CREATE_ROOM, Create);
        services.Link.Requests.On(RequestType.CREATE_JOIN_FRIEND_ROOM, CreateOrReturn);
        services.Link.Requests.On(RequestType.JOIN_ROOM, Join);
        services.Link.Requests.On(RequestType.LEAVE_ROOM, Leave);
        services.Link.Requests.On(RequestType.MATCHMAKING_PARTY, Search);
        services.Link.Left += Remove;
    }

    /// <summary>A player's menu has opened, or its link is back.</summary>
    public event Action<string>? EnteredLobby;

    /// <summary>The room with this number, if the player is in it.</summary>
    public Room? Find(int roomId, string memberId) => byMember.GetValueOrDefault(memberId) is { } room && room.Id == roomId ? room : null;

    /// <summary>Lets an invited player in, out of any other party or his own search for a match, and tells those who are there.</summary>
    public ErrorCode Admit(Room? room, string playerId)
    {
        if (room?.Members.Contains(playerId) == true)
            return ErrorCode.OK;

        if (room is not { Members.Count: > 0 } || !room.Invited.Contains(playerId) || !services.Link.IsOnline(playerId))
            return ErrorCode.ROOM_NOT_FOUND;

        if (room.Members.Count >= VNRoom.PartySize)
            return ErrorCode.ROOM_FULL;

        if (matchmaking.IsWaiting(room.Host))
            return ErrorCode.JOINED_MATCH_SESSION;

        // Others count on him when his party searches, or when his own match is about to begin.
        if (byMember.ContainsKey(playerId) && matchmaking.IsWaiting(playerId) || matchmaking.Leave(playerId) != ErrorCode.OK)
            return ErrorCode.SESSION_MATCH_STARTED;

        Remove(playerId);
        services.Link.Push(room.Members, MessageFromServerAPI.USER_ENTER_ROOM, push =>
        {
            push.Put(room.Id);
            Describe(playerId).Serialize(push);
        });

        room.Invited.Remove(playerId);
        room.Members.Add(playerId);
        byMember[playerId] = room;
        return ErrorCode.OK;
    }

    /// <summary>A room as one member sees it: without himself.</summary>
    public ListUserJoinedRoomDataPacket Describe(Room room, string viewerId) =>
        new() { roomId = room.Id, hostId = room.Host, listUsers = [.. room.Members.Where(id => id != viewerId).Select(Describe)] };

    private UserJoinedRoomDataPacket Describe(string playerId)
    {
        var account = services.Accounts.Find(playerId)!;

        return new UserJoinedRoomDataPacket
        {
            userId = playerId,
            nickname = account.Name,
            level = account[STAT_LEVEL],
            rank = account[STAT_RANK],
            rankPoint = account[STAT_RANK_POINT],
            avatar = account[STAT_AVATAR_EQUIPPED],
            avatarFrame = account[STAT_AVATAR_FRAME_EQUIPPED],
        };
    }

    private ErrorCode Create(Call call)
    {
        if (!services.Link.IsOnline(call.PlayerId))
            return ErrorCode.REQUEST_UNCONNECTED;

        new CreateRoomResponse { roomId = Found(call.PlayerId).Id }.Write(call.Answer);
        return ErrorCode.OK;
    }

    private ErrorCode CreateOrReturn(Call call)
    {
        if (!services.Link.IsOnline(call.PlayerId))
            return ErrorCode.REQUEST_UNCONNECTED;

        Describe(byMember.GetValueOrDefault(call.PlayerId) ?? Found(call.PlayerId), call.PlayerId).Serialize(call.Answer);
        return ErrorCode.OK;
    }

    private ErrorCode Join(Call call)
    {
        int roomId = call.Body.GetInt();

        if (roomId == VNRoomManager.ROOM_LOBBY_ID)
        {
            new ListUserJoinedRoomDataPacket { listUsers = [], hostId = "" }.Serialize(call.Answer);
            EnteredLobby?.Invoke(call.PlayerId);
            return ErrorCode.OK;
        }

        var room = byMember.Values.FirstOrDefault(room => room.Id == roomId);
        ErrorCode outcome = Admit(room, call.PlayerId);

        if (outcome == ErrorCode.OK)
            Describe(room!, call.PlayerId).Serialize(call.Answer);

        return outcome;
    }

    /// <summary>Somebody who is out already has what he wants. A refusal would keep him in a popup that he cannot leave.</summary>
    private ErrorCode Leave(Call call)
    {
        int roomId = call.Body.GetInt();

        if (Find(roomId, call.PlayerId) is not null)
            Remove(call.PlayerId);

        new LeaveRoomResponse { roomId = roomId }.Write(call.Answer);
        return ErrorCode.OK;
    }

    private ErrorCode Search(Call call)
    {
        if (Find(call.Body.GetInt(), call.PlayerId) is not { } room)
            return ErrorCode.ROOM_NOT_FOUND;

        if (room.Host != call.PlayerId)
            return ErrorCode.NOT_HOST_START_GAME;

        return call.Body.GetBool() ? matchmaking.Leave(room.Host) : matchmaking.JoinAsParty([.. room.Members]);
    }

    private Room Found(string founder)
    {
        Remove(founder);
        return byMember[founder] = new Room(++lastId, founder);
    }

    private void Remove(string playerId)
    {
        if (!byMember.Remove(playerId, out var room))
            return;

        bool wasHost = room.Host == playerId;
        room.Members.Remove(playerId);
        matchmaking.Leave(playerId);

        services.Link.Push(room.Members, MessageFromServerAPI.USER_EXIT_ROOM, push =>
        {
            push.Put(room.Id);
            push.Put(playerId);
            push.Put(wasHost ? room.Members.FirstOrDefault() : "");
        });
    }
}
