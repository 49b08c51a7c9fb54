/*
 * Tells a player about other accounts, in a profile, the friends page and the leaderboard, and
 * lets him make and end friendships. The three Tell methods only gather and answer, while
 * DealWithFriend changes the friend lists that TellFriends shows. Ids become accounts through
 * Accounts.Look, which can give null: a request about one such id is refused, and a list leaves it
 * out.
 */
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.GameServer;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Requests;

/// <summary>What players learn of each other. Every row is a real account.</summary>
internal static class People
{
    /// <summary>As many pieces as a card shows.</summary>
    private const int Favourites = 6;

    private const int MostSuggestions = 5;
    /// <summary>
    /// The most rows asked for. With fewer accounts the columns are shorter.
    /// </summary>
    private const int BoardLength = 100;

    public static ErrorCode TellProfile(Call call)
    {
        // Looking at a profile and searching for a friend both end here, so the text of a search
        // is looked up just like the id of a profile.
        if (call.Services.Accounts.Look(call.Body.GetString()) is not { } player)
            return ErrorCode.NOT_FOUND;

        // The clan fields stay empty because every clan request is refused.
        new UserProfilePacket
        {
            nickname = player.Name,
            arenaId = player[STAT_ARENA_EQUIPPED],
            avatarId = player[STAT_AVATAR_EQUIPPED],
            avatarFrame = player[STAT_AVATAR_FRAME_EQUIPPED],
            clanName = "",
            clanId = "",
            clanRoleId = (int)ClanMemberType.NONE,
            level = player[STAT_LEVEL],
            win = player[STAT_WIN],
            totalMatches = player[STAT_TOTAL_MATCHES],
            rank = player[STAT_RANK],
            rankPoint = player[STAT_RANK_POINT],
            highestRankPoint = player[STAT_HIGHEST_RANK_POINT],
            kingUnlocked = Owned(CLASS_KING),
            ssrUnlocked = Owned(CLASS_SSR),
            ssrUsed = player[STAT_SSR_USED],
            kingIdMostUsed = MostUsed(player.Common.kingUsed),
            listChessMostUsed = MostUsed(player.Common.chessUsed),
        }.Serialize(call.Answer);

        return ErrorCode.OK;

        // Counts different items and not copies: a king held four times adds one.
        int Owned(string itemClass) => Catalog.Of(itemClass).Count(item => player.Holds(item.Id) > 0);
    }

    public static ErrorCode TellFriends(Call call)
    {
        var (services, me) = (call.Services, call.PlayerId);
        var friends = services.Friends;
        // Used twice, for the suggestions and for the matches played together in each row. Union
        // keeps the first order and drops repeats, so tablemates come before others online, and
        // one who is both appears once. If 3 tablemates and 4 others pass the filter, the 3 and
        // the first 2 others are suggested.
        var tablemates = friends.TablematesOf(me);

        // Those who have shared a table, then whoever is around: on a small server these are the people in the same room.
        var suggested = tablemates.Select(mate => mate.Player).Union(services.Link.Online)
            .Where(other => other != me && !friends.HasAsked(me, other) && !friends.HasAsked(other, me))
            .Take(MostSuggestions);

        new FriendsPacket
        {
            requestList = Rows(friends.RequestsTo(me)), suggestList = Rows(suggested), friendList = Rows(friends.Of(me)),
        }.Serialize(call.Answer);

        return ErrorCode.OK;

        // OfType drops the nulls of ids that have no account, so a list can be shorter than its
        // ids; their order stays.
        List<PFUserFriendInfo> Rows(IEnumerable<string> ids) =>
        [
            .. from player in ids.Select(services.Accounts.Look).OfType<Account>()
               select new PFUserFriendInfo
               {
                   // Being online is looked at before playing, so somebody whose match goes on
                   // without his connection shows as away.
                   pfId = player.Id,
                   userName = player.Name,
                   userAvt = player[STAT_AVATAR_EQUIPPED],
                   userAvtFrame = player[STAT_AVATAR_FRAME_EQUIPPED],
                   rank = player[STAT_RANK],
                   rankPoint = player[STAT_RANK_POINT],
                   status = !services.Link.IsOnline(player.Id) ? FriendLists.Away
                       : services.Matches.IsPlaying(player.Id) ? FriendLists.Playing
                       : FriendLists.Here,
                   recentPlayTogether = tablemates.Find(mate => mate.Player == player.Id).Matches,
                   clanId = "",
                   clanName = "",
               },
        ];
    }

    public static ErrorCode DealWithFriend(Call call)
    {
        var (other, action) = (call.Body.GetString(), (FriendAction)call.Body.GetInt());
        var (friends, me) = (call.Services.Friends, call.PlayerId);

        // The cast lets any number through, and without this check an unknown one would reach Part
        // below and end a friendship.
        if (other == me || !Enum.IsDefined(action))
            return ErrorCode.InvalidParams;

        if (call.Services.Accounts.Look(other) is null)
            return ErrorCode.NOT_FOUND;

        if (action is FriendAction.Request or FriendAction.Accept)
        {
            // Accepting is asking back, so both actions go through TryAsk. What sets accepting
            // apart is that the other must have asked first; if not, TryAsk is not even called,
            // and no new request comes of it.
            bool isAcceptingNothing = action == FriendAction.Accept && !friends.HasAsked(other, me);
            return !isAcceptingNothing && friends.TryAsk(me, other) ? ErrorCode.OK : ErrorCode.ADD_FRIEND_ERROR;
        }

        // Removing twice is no fault: the other may have been quicker.
        friends.Part(me, other);
        // Every defined action but Request and Accept gets here, so a new one in the enum would
        // also part the two until it has a branch of its own.
        return ErrorCode.OK;
    }

    /// <summary>Everybody lives in one country, so its board is the whole one.</summary>
    public static ErrorCode TellLeaderboard(Call call)
    {
        // Fetched once, because all columns are drawn from this one list: entry 4 of each belongs
        // to the same player. A new column should go through Column as well, to keep that so.
        var best = call.Services.Accounts.Best(BoardLength);

        // The places in idxRank count from 0, so three accounts get 0, 1 and 2. The client's wish
        // for a local board is only echoed and does not change the rows.
        new CustomLeaderboardPacket
        {
            isLocal = call.Body.GetBool(),
            playFabIds = Column(player => player.Id),
            displayName = Column(player => player.Name),
            clanId = Column(_ => ""),
            clanName = Column(_ => ""),
            countryCode = Column(player => player.Common.country),
            idxRank = [.. Enumerable.Range(0, best.Count)],
            rank = Column(player => player[STAT_RANK]),
            level = Column(player => player[STAT_LEVEL]),
            statValue = Column(player => player[STAT_RANK_POINT]),
            avatarId = Column(player => player[STAT_AVATAR_EQUIPPED]),
            avatarFrameId = Column(player => player[STAT_AVATAR_FRAME_EQUIPPED]),
        }.Serialize(call.Answer);

        return ErrorCode.OK;

        T[] Column<T>(Func<Account, T> of) => [.. best.Select(of)];
    }

    /// <summary>
    /// Without counts the list is empty, and with fewer than six it is just shorter. The order is
    /// the one that UseCount itself defines by its comparison.
    /// </summary>
    private static List<int> MostUsed(IEnumerable<UseCount>? counts) =>
        [.. (counts ?? []).OrderDescending().Take(Favourites).Select(count => count.id)];
}
