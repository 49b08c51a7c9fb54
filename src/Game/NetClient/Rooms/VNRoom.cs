/*
 * Keeps what the client knows of one joined room: its group, its host and its users by player id.
 * It is built either from an id and a group alone, or from a server record that also brings the
 * host and the members. VNRoomManager holds the rooms and passes later changes of users and host
 * on to them.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A room of the game server that the player has joined, with the others who are in it.</summary>
public sealed class VNRoom(int id, string groupId = "")
{
    public const string ROOM_GROUP_LOBBY = "ROOM_GROUP_LOBBY";
    public const string ROOM_GROUP_PARTY = "ROOM_GROUP_PARTY";
    public const string ROOM_GROUP_GAME = "ROOM_GROUP_GAME";

    /// <summary>A party may fill a whole table.</summary>
    public const int PartySize = GameConst.Seats;

    private readonly Dictionary<string, PlayerModel> users = [];

    /// <summary>
    /// The group follows from the id: 0 is the lobby, and any other id, say 7, makes a party. A
    /// record never makes a game room.
    /// </summary>
    public VNRoom(ListUserJoinedRoomDataPacket packet)
        : this(packet.roomId, packet.roomId == VNRoomManager.ROOM_LOBBY_ID ? ROOM_GROUP_LOBBY : ROOM_GROUP_PARTY)
    {
        HostId = packet.hostId ?? "";

        foreach (var member in packet.listUsers ?? [])
            AddUser(ModelOf(member));
    }

    public int Id => id;

    public string GroupId => groupId;

    public string HostId { get; set; } = "";

    public string Name { get; set; } = "";

    public bool IsGame { get; set; }

    public bool IsPasswordProtected { get; set; }

    public int MaxUsers { get; set; }

    public int UserCount => users.Count;

    /// <summary>
    /// A missing id or name becomes an empty string, since the id serves as key in users and a null
    /// key would throw.
    /// </summary>
    public static PlayerModel ModelOf(UserJoinedRoomDataPacket member) => new(member.userId ?? "", member.nickname ?? "", "", "")
    {
        AvatarIdEquipped = member.avatar,
        AvatarFrameEquipped = member.avatarFrame,
        Statistics = { Level = member.level, Rank = member.rank, RankPoint = member.rankPoint },
    };

    public PlayerModel? GetUserById(string playerId) => users.GetValueOrDefault(playerId);

    public bool ContainsUser(PlayerModel player) => users.ContainsKey(player.Id);

    /// <summary>
    /// A player who is added twice replaces his earlier model, so UserCount does not grow.
    /// </summary>
    public void AddUser(PlayerModel player) => users[player.Id] = player;

    public void RemoveUser(PlayerModel player) => RemoveUserById(player.Id);

    /// <summary>
    /// An id that is not in the room is passed over.
    /// </summary>
    public void RemoveUserById(string playerId) => users.Remove(playerId);
}
