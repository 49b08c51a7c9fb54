using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>The player's friends, those who ask him and those who are suggested, with what he has changed since they were told.</summary>
public sealed class FriendLists
{
    public const int Away = 0, Here = 1, Playing = 2;

    private readonly List<PFUserFriendInfo> asked = [];
    private List<PFUserFriendInfo> requests = [], suggestions = [];
    private bool isWaiting;

    /// <summary>A list is another one, or could not be fetched.</summary>
    public event Action? Changed;

    /// <summary>An answer has come. After that, one that fails leaves the lists as they were.</summary>
    public bool IsKnown { get; private set; }

    public IReadOnlyList<PFUserFriendInfo> Requests => requests;

    public IReadOnlyList<PFUserFriendInfo> Suggestions => suggestions;

    /// <summary>The player's friends, and those whom he has asked since the start and who have yet to answer.</summary>
    public IEnumerable<PFUserFriendInfo> Friends => (QMDataManager.cacheListFriends ?? []).UnionBy(asked, friend => friend.pfId);

    public static bool IsFetching => VNNetClient.Instance?.IsProcessingRequest(RequestType.GET_FRIENDS_LIST) == true;

    /// <summary>Who is here for the first time knows nobody yet: his lists are empty until he asks for them himself.</summary>
    private static bool IsFirstVisit => VNPlayersManager.PlayerMe?.Statistics.countLogin < 2;

    /// <summary>Renews <see cref="QMDataManager.cacheListFriends"/> without a word to the player.</summary>
    public static void RenewCache() => VNNetClient.Instance?.Request<MS_GetFriendsResponse>(new GetFriendsRequest(), callback: null);

    public bool IsFriend(string? playerId) => Friends.Any(friend => friend.pfId == playerId);

    public bool IsUnanswered(PFUserFriendInfo player) => asked.Contains(player);

    /// <summary>Without an overlay, and without a word when it fails.</summary>
    public void Fetch()
    {
        if (isWaiting)
            return;

        if (IsFirstVisit)
        {
            IsKnown = true;
            Changed?.Invoke();
            return;
        }

        if (IsFetching)
        {
            // Somebody else's question is under way, and its answer goes to him alone.
            isWaiting = true;
            World.Current.Routines.Start(Wait.Until(static () => !IsFetching).Then(() =>
            {
                isWaiting = false;
                Fetch();
            }), this);
            return;
        }

        bool isSent = VNNetClient.Instance is { IsConnectedServerAPI: true } link
            && link.Request<MS_GetFriendsResponse>(new GetFriendsRequest(), (response, _, _) => Take(response));

        if (!isSent && !IsKnown)
            Changed?.Invoke();
    }

    /// <summary>For a button: the player waits, and is told what goes wrong.</summary>
    public void Refresh() => VNNetClient.Ask<MS_GetFriendsResponse>(new GetFriendsRequest(), Take);

    public void Act(FriendAction action, PFUserFriendInfo player, Action? done = null) =>
        VNNetClient.Ask<MS_FriendActionResponse>(new FriendActionRequest(player.pfId ?? "", action), _ =>
        {
            Move(player, action);
            Changed?.Invoke();
            done?.Invoke();
        });

    private void Take(MS_GetFriendsResponse response)
    {
        if (response is { ErrorCode: ErrorCode.OK, packet: { } lists })
        {
            (requests, suggestions, IsKnown) = (lists.requestList ?? [], lists.suggestList ?? [], true);

            // Whoever is in a list again has answered.
            var told = requests.Concat(suggestions).Concat(lists.friendList ?? []).Select(player => player.pfId).ToHashSet();
            asked.RemoveAll(player => told.Contains(player.pfId));
        }
        else if (response.ErrorCode != ErrorCode.REQUEST_TIME_OUT)
        {
            World.Current.Log.Info($"ErrorCode: {response.ErrorCode}");
        }

        Changed?.Invoke();
    }

    private void Move(PFUserFriendInfo player, FriendAction action)
    {
        var friends = QMDataManager.cacheListFriends ??= [];
        bool hadAsked = requests.RemoveAll(IsHe) > 0;
        suggestions.RemoveAll(IsHe);
        friends.RemoveAll(IsHe);
        asked.RemoveAll(IsHe);

        // To ask somebody who has asked first is to accept.
        if (action is FriendAction.Request or FriendAction.Accept)
            (hadAsked ? friends : asked).Add(player);

        if (action == FriendAction.Request)
            QMAnalytic.SendFriendRequest();
        else if (action == FriendAction.Accept)
            QMAnalytic.AcceptFriendRequest();

        bool IsHe(PFUserFriendInfo other) => other.pfId == player.pfId;
    }
}
