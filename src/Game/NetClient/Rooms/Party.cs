using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.MessageBox;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A party as one of its members sees it: who is there, who leads, who is invited, and their search for a match.</summary>
public sealed class Party : MatchWait
{
    /// <summary>Seconds before the list of friends may be fetched again.</summary>
    private const int cooldownRefreshTime = 10;

    /// <summary>Seconds before a friend who does not answer may be asked again: his banner has gone by then.</summary>
    private const int InvitationPause = 31;

    private readonly UserJoinedRoomDataPacket?[] guests = new UserJoinedRoomDataPacket?[VNRoom.PartySize - 1];
    private readonly Dictionary<string, double> invitedUntil = [];
    private double nextRefresh;
    private MessageItem? question;

    private Party(ListUserJoinedRoomDataPacket room) => (roomId, hostId) = (room.roomId, room.hostId ?? "");

    /// <summary>The player is out of the party: gone, thrown out, or cut off. The popup should go.</summary>
    public event Action? Ended;

    public int roomId { get; }

    public string hostId { get; private set; }

    /// <summary>The player is the host.</summary>
    public bool isMeKey => hostId == MyId;

    /// <summary>While it holds, nobody leaves and nobody is invited.</summary>
    public bool isMatchMaking { get; private set; }

    /// <summary>The places beside the player's own, none for a free one. Nobody moves when another leaves.</summary>
    public IReadOnlyList<UserJoinedRoomDataPacket?> Others => guests;

    public IReadOnlyList<PFUserFriendInfo> Friends => QMDataManager.cacheListFriends ??= [];

    public bool canRefresh => World.Clock.Time >= nextRefresh;

    private string? MyId { get; } = VNNetClient.Instance?.PlayFabId;

    /// <summary>Asks for the player's own party, and shows its popup.</summary>
    public static void Gather()
    {
        VNNetClient.Ask<CreateOrJoinFriendRoomResponse>(new CreateOrJoinFriendRoomRequest(), response =>
            World.Current.Get<Prompts>().ShowDialog(UIDialogName.PopupPlayWithFriend, response.packet));

        QMAnalytic.PlayWithFriend();
    }

    /// <summary>For the popup, with the record that it was shown with.</summary>
    public static Party Open(ListUserJoinedRoomDataPacket room)
    {
        var party = new SceneObject(nameof(Party)).Add(new Party(room));
        party.estimateTime = EstimateFor(VNPlayersManager.PlayerMe?.RankPoint ?? 0);

        foreach (var member in room.listUsers ?? [])
            party.Seat(member);

        return party;
    }

    public bool Holds(string friendId) => PlaceOf(friendId) >= 0;

    public bool IsInvited(string friendId) => World.Clock.Time < invitedUntil.GetValueOrDefault(friendId);

    public bool CanInvite(string friendId) => !isMatchMaking && guests.Contains(null) && !Holds(friendId) && !IsInvited(friendId);

    public void Invite(string friendId)
    {
        if (!CanInvite(friendId))
            return;

        if (VNNetClient.Instance is not { IsConnectedServerAPI: true } link)
        {
            ServerErrorHandler.ShowNotSent();
            return;
        }

        invitedUntil[friendId] = World.Clock.Time + InvitationPause;
        link.SendMessageNetwork(new MC2S_SendInvitation(friendId, roomId));
    }

    public void RefreshFriends()
    {
        if (!canRefresh)
        {
            Prompts.AddFloatingText(World.Terms.Translate("UI_CHAT_WAITING"));
            return;
        }

        VNNetClient.Ask<MS_GetFriendsResponse>(new GetFriendsRequest(), _ => nextRefresh = World.Clock.Time + cooldownRefreshTime);
    }

    public void BeginSearch() => AskForSearch(isCancel: false);

    public void CancelSearch() => AskForSearch(isCancel: true);

    /// <summary>For the exit button and the back key.</summary>
    public void AskToLeave()
    {
        if (!isMatchMaking)
            Prompts.ShowMessage(question = MessageItem.Parting(World.Terms.Translate("UI_ASK_LEAVE_ROOM"), "emote_sad", Leave));
    }

    public void Leave() => VNNetClient.Ask<LeaveRoomResponse>(new LeaveRoomRequest(roomId), _ =>
    {
        World.Log.Info("Leave Room success. ");
        End();
    });

    protected override void OnEnabled()
    {
        base.OnEnabled();

        Listeners.Add(MessageType.OnUserEnterRoom, Seat);
        Listeners.Add(MessageType.OnUserExitRoom, Unseat);
        Listeners.Add(MessageType.OnMatchmakingPartyMessage, Follow);
        Listeners.Add(MessageType.OnReplyInvitation, OnReply);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        WithdrawQuestion();
    }

    protected override void Tick()
    {
        if (currTimeCount >= estimateTime + 5)
            Ping();
    }

    /// <summary>The game server has given the place away when the link broke. If the match has begun, it calls him there.</summary>
    protected override void Reconnected()
    {
        if (startingMatch)
            return;

        Prompts.AddFloatingText(World.Terms.Translate("UI_NETWORK_ERROR"));
        End();
    }

    protected override void Resumed()
    {
        if (!isMatchMaking)
            return;

        World.Log.Warning("OnApplication Resume");
        Ping();
    }

    private int PlaceOf(string? playerId) => Array.FindIndex(guests, guest => guest is not null && guest.userId == playerId);

    private void Seat(UserJoinedRoomDataPacket member)
    {
        int place = PlaceOf(member.userId) is >= 0 and var own ? own : Array.IndexOf(guests, null);

        if (place < 0)
            World.Log.Error("Exceed Max User In Room???");
        else
            guests[place] = member;
    }

    private void Unseat(UserExitRoomData exit)
    {
        if (exit.roomId != roomId)
            return;

        if (exit.userId == MyId)
        {
            Prompts.ShowMessage(World.Terms.Translate("UI_BE_KICK"));
            End();
            return;
        }

        if (exit.newHost.Length > 0)
            hostId = exit.newHost;

        if (PlaceOf(exit.userId) is >= 0 and var place)
            guests[place] = null;

        invitedUntil.Remove(exit.userId);

        // Somebody has left, and those who stay wanted to play with him.
        if (isMatchMaking && isMeKey && !startingMatch)
            CancelSearch();
    }

    private void OnReply(ReplyInvitationData answer)
    {
        if (answer.reply != InvitationReply.REFUSE)
            return;

        string name = QMDataManager.GetCacheFriend(answer.invitee)?.userName ?? "";
        Prompts.AddFloatingText($"{name} {World.Terms.Translate("UI_INVITE_REFUSE")}");
        invitedUntil.Remove(answer.invitee);
    }

    private void Follow(MatchmakingPartyMessageData search)
    {
        isMatchMaking = !search.isCancel;
        StopCountUp();

        if (search.isCancel)
            return;

        WithdrawQuestion();

        int[] points = [VNPlayersManager.PlayerMe?.RankPoint ?? 0, .. guests.OfType<UserJoinedRoomDataPacket>().Select(g => g.rankPoint)];
        currRoomId = search.matchmakingPacket?.sessionId ?? 0;
        RestartCountUp(EstimateFor(points.Sum() / points.Length) - (search.matchmakingPacket?.timeCount ?? 0));
    }

    private void AskForSearch(bool isCancel)
    {
        if (!isMeKey || startingMatch)
            return;

        // What comes of it is pushed to every member, the host too. A cancel that comes too late is followed by the match.
        VNNetClient.Ask<MatchMakingPartyResponse>(new MatchMakingPartyRequest(roomId, isCancel), whenRefused: code =>
        {
            if (code != ErrorCode.SESSION_MATCH_STARTED)
                ServerErrorHandler.HandleError(code);
        });
    }

    private void Ping() => RequestPingMatchmaking(code =>
    {
        if (code == ErrorCode.REQUEST_TIME_OUT)
            return;

        // There is no search any more, so nobody must be kept from leaving.
        World.Log.Error("Matchmaking party failed");
        Follow(new MatchmakingPartyMessageData(null, isCancel: true));
    });

    /// <summary>Closes the question whether to leave: nobody can during a search, or when the party is over.</summary>
    private void WithdrawQuestion()
    {
        if (question is not null)
            Prompts.WithdrawMessage(question);

        question = null;
    }

    private void End()
    {
        VNRoomManager.Instance.LeaveRoom(roomId);
        Ended?.Invoke();
        Close();
    }
}
