/*
 * Fetches friends, the global chat and the leaderboards, and sends what a player does with a
 * friend. The answers are kept in static fields of QMDataManager, where each new one replaces the
 * last. Several packets are optional: when nothing came, Execute mostly returns early and what was
 * kept before stays.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class GetFriendsRequest() : VNUBaseRequest(RequestType.GET_FRIENDS_LIST);

public sealed class MS_GetFriendsResponse : OptionalRecordResponse<FriendsPacket>
{
    public override void Execute()
    {
        if (packet is null)
            return;

        QMDataManager.cacheListFriends = packet.friendList ?? [];

        // The badge counts those who ask to be friends and those who are suggested, not the friends.
        var badge = UINotificationManager.Instance._FriendTab;
        // Emptied first, or the ids of an earlier answer would be counted again.
        badge.AllDataPlayerHad.Clear();
        badge.GetCaching();
        badge.AllDataPlayerHad.AddRange(Ids(packet.requestList).Concat(Ids(packet.suggestList)));

        // A missing list gives no ids, and a player without an id is dropped: of "a", null and
        // "b", two remain.
        static IEnumerable<string> Ids(List<PFUserFriendInfo>? players) => players?.Select(player => player.pfId).OfType<string>() ?? [];
    }
}

/// <summary>
/// Sent as its number, Request 0 to Reject 3, so the order is part of the wire format and a new
/// action belongs at the end.
/// </summary>
public enum FriendAction { Request, Remove, Accept, Reject }

public sealed class FriendActionRequest(string friendId, FriendAction action) : VNUBaseRequest(RequestType.ACTION_WITH_FRIEND)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(friendId);
        writer.Put((int)action);
    }
}

public sealed class MS_FriendActionResponse : VNUBaseReceiveResponse;

public sealed class SearchFriendRequest(string pfId) : TextRequest(RequestType.SEARCH_FRIEND, pfId);

public sealed class SearchFriendsResponse : OptionalRecordResponse<UserProfilePacket>
{
    /// <summary>
    /// The search is reported to the analytics even when nobody was found; only the log line needs
    /// a packet.
    /// </summary>
    public override void Execute()
    {
        if (packet is not null)
            World.Current.Log.Info(AccountJson.Write(packet));

        QMAnalytic.SearchFriend();
    }
}

public sealed class GetGlobalChatRequest() : VNUBaseRequest(RequestType.GET_GLOBAL_CHAT);

public sealed class GetGlobalChatResponse : OptionalRecordResponse<GlobalLogChat>
{
    public override void Execute()
    {
        if (packet is null)
            return;

        QMDataManager.globalLogChat = packet.logs;
        // Set before the message is posted, so a listener finds both the log and the flag in
        // place.
        QMDataManager.globalChatInitialized = true;
        Post(MessageType.OnReceivedAllGlobalChat, packet.logs);
    }
}

/// <summary>Asks for the board of the player's country, or for that of all.</summary>
public sealed class GetCustomLeaderboardRequest(bool local) : VNUBaseRequest(RequestType.GET_LEADERBOARD)
{
    public override void Write(ByteWriter writer) => writer.Put(local);
}

public sealed class GetCustomLeaderboardResponse : OptionalRecordResponse<CustomLeaderboardPacket>
{
    public override void Execute()
    {
        // Without ids there is no board, and the earlier one stays. The other columns are handed
        // on unchecked and may be null.
        if (packet?.playFabIds is null)
            return;

        var board = new PFLeaderboardCollection
        {
            arrPlayFabIds = packet.playFabIds,
            arrDisplayName = packet.displayName,
            arrClanIds = packet.clanId,
            arrClanNames = packet.clanName,
            arrCountryCode = packet.countryCode,
            arrIdxRank = packet.idxRank,
            arrRank = packet.rank,
            arrLevel = packet.level,
            arrStatValue = packet.statValue,
            arrAvatarId = packet.avatarId,
            arrFrameAvatarId = packet.avatarFrameId,
        };

        (packet.isLocal ? ref QMDataManager.localLeaderboard : ref QMDataManager.globalLeaderboard) = board;
        // Runs after the board has been stored in the local or the global field, as isLocal chose.
        board.SetToCollections();
    }
}
