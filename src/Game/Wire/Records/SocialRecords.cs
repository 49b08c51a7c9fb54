using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>Friends, and those who may become some.</summary>
[MessagePackObject]
public sealed class FriendsPacket : IRecord
{
    [Key(0)] public List<PFUserFriendInfo>? requestList;
    [Key(1)] public List<PFUserFriendInfo>? suggestList;
    [Key(2)] public List<PFUserFriendInfo>? friendList;
}

/// <summary>An entry in a list of friends.</summary>
[MessagePackObject]
public sealed class PFUserFriendInfo : IRecord
{
    [Key(0)] public string? pfId;
    [Key(1)] public string? userName;
    [Key(2)] public int userAvt;
    [Key(3)] public int userAvtFrame;
    [Key(4)] public int rankPoint;

    /// <summary>0 away, 1 here, anything else playing.</summary>
    [Key(5)] public int status;

    [Key(6)] public int recentPlayTogether;
    [Key(7)] public string? clanId;
    [Key(8)] public string? clanName;
    [Key(9)] public bool joinedClan;
    [Key(10)] public int rank;
    [Key(11)] public bool vip;
}

/// <summary>The latest lines of the chat.</summary>
[MessagePackObject]
public sealed class GlobalLogChat : IRecord
{
    [Key(0)] public List<PFLogChatInfo>? logs;
}

/// <summary>A line of chat. The names are short because there are many of them.</summary>
[MessagePackObject]
public sealed class PFLogChatInfo : IRecord
{
    public const int NoEmote = -1;

    /// <summary>The sender's id.</summary>
    [Key(0)] public string? s;

    [Key(1)] public string? g;

    /// <summary>The text.</summary>
    [Key(2)] public string? m;

    /// <summary>The sender's name.</summary>
    [Key(3)] public string? n;

    /// <summary>When it was said.</summary>
    [Key(4)] public string? t;

    /// <summary>The sender's rank.</summary>
    [Key(5)] public int r;

    /// <summary>The sender's clan.</summary>
    [Key(6)] public string? cn;

    /// <summary>The sender's avatar.</summary>
    [Key(7)] public int av;

    /// <summary>An emote in place of a text; -1 for none. It has a default because 0 is an emote too.</summary>
    [Key(8)] public int emo = NoEmote;

    /// <summary>0 for everybody.</summary>
    [Key(9)] public int roomId;

    /// <summary>The sender is a VIP.</summary>
    [Key(10)] public bool v;

    public override string ToString() => $"PFID:{s},nickname:{n},msg:{m},emoji:{emo}";
}

/// <summary>Asks a friend into a party.</summary>
[MessagePackObject]
public sealed class InvitationRequestPacket : IRecord
{
    [Key(0)] public string? inviteeId;
    [Key(1)] public Dictionary<string, string>? parameters;
}

/// <summary>A friend asks into a party.</summary>
[MessagePackObject]
public sealed class InvitationReceivePacket : IRecord
{
    [Key(0)] public int invitationId;
    [Key(1)] public string? inviterId;
    [Key(2)] public Dictionary<string, string>? parameters;
    [Key(3)] public float timeLife;
}

/// <summary>A room and who is in it.</summary>
[MessagePackObject]
public sealed class ListUserJoinedRoomDataPacket : IRecord
{
    /// <summary>0 for the lobby.</summary>
    [Key(0)] public int roomId;

    [Key(1)] public List<UserJoinedRoomDataPacket>? listUsers;
    [Key(2)] public string? hostId;
}

/// <summary>Somebody in a room.</summary>
[MessagePackObject]
public sealed class UserJoinedRoomDataPacket : IRecord
{
    [Key(0)] public string? userId;
    [Key(1)] public string? nickname;
    [Key(2)] public int level;
    [Key(3)] public int rank;
    [Key(4)] public int rankPoint;
    [Key(5)] public int avatar;
    [Key(6)] public int avatarFrame;
}

/// <summary>What everybody may know of a player.</summary>
[MessagePackObject]
public sealed class UserProfilePacket : IRecord
{
    [Key(0)] public string? nickname;
    [Key(1)] public int arenaId;
    [Key(2)] public int avatarId;
    [Key(3)] public string? clanName;
    [Key(4)] public string? clanId;
    [Key(5)] public int clanRoleId;
    [Key(6)] public int level;
    [Key(7)] public int win;
    [Key(8)] public int totalMatches;
    [Key(9)] public int rank;
    [Key(10)] public int rankPoint;
    [Key(11)] public int highestRankPoint;
    [Key(12)] public int kingUnlocked;
    [Key(13)] public int ssrUsed;
    [Key(14)] public int ssrUnlocked;
    [Key(15)] public List<int>? kingIdMostUsed;
    [Key(16)] public List<int>? listChessMostUsed;
    [Key(17)] public int avatarFrame;
}

/// <summary>A page of a leaderboard. The arrays are parallel; the shortest one counts.</summary>
[MessagePackObject]
public sealed class CustomLeaderboardPacket : IRecord
{
    [Key(0)] public bool isLocal;
    [Key(1)] public string?[]? playFabIds;
    [Key(2)] public string?[]? displayName;
    [Key(3)] public string?[]? clanId;
    [Key(4)] public string?[]? clanName;
    [Key(5)] public string?[]? countryCode;

    /// <summary>0 for the top.</summary>
    [Key(6)] public int[]? idxRank;

    [Key(7)] public int[]? rank;
    [Key(8)] public int[]? level;
    [Key(9)] public int[]? statValue;
    [Key(10)] public int[]? avatarId;
    [Key(11)] public int[]? avatarFrameId;
}
