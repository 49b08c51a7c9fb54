using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Game.Core;

namespace Quellmark.Harness;

/// <summary>One of everything that an honest client says, so that it and its answer are recorded. They run in his world.</summary>
internal static class Chores
{
    private static VNNetClient Link => VNNetClient.Instance!;

    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    private static int RoomId => VNRoomManager.Instance.FindRoomByGroupName(VNRoom.ROOM_GROUP_PARTY)?.Id ?? 1;

    public static OrderedDictionary<RequestType, Action> Requests(string friend, int match) => new(
    [
        Ask<ChangeNameResponse>(() => new ChangeNameRequest($"Nr{Link.World.Random.Range(10, 9999)}"), RequestType.CHANGE_NAME),
        Ask<GetUserProfileResponse>(new GetUserProfileRequest(friend)),
        Ask<EquipKingResponse>(new EquipKingRequest(2)),
        Ask<EquipArenaResponse>(new EquipArenaRequest(2)),
        Ask<EquipAvatarResponse>(new EquipAvatarRequest(2)),
        Ask<EquipEmoteResponse>(() => new EquipEmoteRequest(Me.Emotes.FirstOrDefault(), 1), RequestType.EQUIP_EMOTE),
        Ask<UpgradeKingResponse>(new UpgradeKingRequest { kingItemId = "king_1", uptoStar = 2 }),
        Ask<RefreshCrownFillResponse>(new RefreshCrownFillRequest()),
        Ask<OpenChestResponse>(new OpenChestRequest(ChestType.GOLD, ChestOpenType.FREE)),
        Ask<AdsReduceTimeFreeChestResponse>(new AdsReduceTimeFreeChestRequest()),
        Ask<BuyGoldResponse>(new BuyGoldRequest(1)),
        Ask<BuyBoosterResponse>(new BuyBoosterRequest(Boosters.Exp)),
        Ask<BuyEmoteResponse>(new BuyEmoteRequest(9)),
        Ask<GetDailyDealResponse>(new GetDailyDealRequest()),
        Ask<BuyDailyDealResponse>(new BuyDailyDealRequest(1)),
        Ask<ExchangeItemResponse>(new ExchangeItemRequest(0)),
        Ask<ClaimGiftBoxResponse>(() => new ClaimGiftBoxRequest(Me.giftboxes.Keys.FirstOrDefault() ?? "box"), RequestType.CLAIM_GIFTBOX),
        Ask<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(0, isX2: true)),
        Ask<ClaimAdsOnlineRewardResponse>(new ClaimAdsOnlineRewardRequest(0)),
        Ask<SubscribeFreeGiftResponse>(new SubscribeFreeGiftRequest((SocialType)1)),
        Ask<MS_GetFriendsResponse>(new GetFriendsRequest()),
        Ask<MS_FriendActionResponse>(new FriendActionRequest(friend, FriendAction.Request)),
        Ask<SearchFriendsResponse>(new SearchFriendRequest(friend)),
        Ask<GetGlobalChatResponse>(new GetGlobalChatRequest()),
        Ask<GetCustomLeaderboardResponse>(new GetCustomLeaderboardRequest(local: true)),
        Ask<JoinDailyTournamentResponse>(new JoinDailyTournamentRequest(1, 0)),
        Ask<BuyContinueDailyTournamentResponse>(new BuyContinueDailyTournamentRequest(1, 0)),
        Ask<MatchMakingResponse>(new MatchMakingDailyTourRequest(leaveSession: true)),
        Ask<StopDailyTournamentResponse>(new StopDailyTournamentRequest(1)),
        Ask<CreateOrJoinFriendRoomResponse>(new CreateOrJoinFriendRoomRequest()),
        Ask<MatchMakingPartyResponse>(() => new MatchMakingPartyRequest(RoomId, isCancel: true), RequestType.MATCHMAKING_PARTY),
        Ask<JoinRoomResponse>(() => new JoinRoomRequest(RoomId), RequestType.JOIN_ROOM),
        Ask<LeaveRoomResponse>(new LeaveRoomRequest(1000)),
        Ask<MatchMakingResponse>(new MatchMakingRequest(leaveSession: true)),
        Ask<PingMatchMakingResponse>(new PingMatchMakingRequest(match)),
        Ask<CheckStatusBattleResponse>(new CheckStatusBattleRequest(match)),
        Ask<ResumeBattleResponse>(new ResumeBattleRequest(match)),
        Ask<ClaimBattleRewardResponse>(new ClaimBattleRewardRequest(match, [1, 2, 3])),
        Ask<QuitBattleResponse>(new QuitBattleRequest(match)),
        Ask<AdsBattleRewardResponse>(new AdsBattleRewardRequest()),
    ]);

    /// <summary>What wants no answer, and what goes to the web.</summary>
    public static Action[] InMenu(string friend, int match) =>
    [
        () => Link.SendPublicMessage("Good evening"),
        () => Link.SendPublicMessage(Me.Emotes[0]),
        () => Link.SendPrivateMessage("One more?", friend),
        () => Link.SendMessageNetwork(new MC2S_SendInvitation(friend, RoomId)),
        () => Link.SendMessageNetwork(new MC2S_ReplyInvitation(1, InvitationReply.ACCEPT)),
        () => ExternalHttpClient.Instance.FetchBattleLogs(friend, 0, _ => { }),
        () => ExternalHttpClient.Instance.FetchMatchInfo($"{match}", _ => { }),
        () => ExternalHttpClient.Instance.FetchNewestMatchInfo(friend, _ => { }),
        Call(BackEndCalls.Link, new(new(IdentityKind.SocialNetwork, "a secret"), ForceLink: true)),
        Call(BackEndCalls.GetCatalogItems, new("main")),
        Call(BackEndCalls.GetPlayerProfile, new(friend)),
        Call(BackEndCalls.GetAccountInfo, new("Ada")),
        Call(BackEndCalls.GetPlayerStatistics, new([PFConstants.STAT_LEVEL])),
        Call(BackEndCalls.GetUserReadOnlyData, new([PFConstants.USER_COMMON])),
        Call(BackEndCalls.GetUserInventory, Nothing.Value),
        Call(BackEndCalls.UpdateDisplayName, new("Somebody")),
        Call(BackEndCalls.UpdateUserData, new(PFConstants.USER_INBOX, "{}")),
        Call(BackEndCalls.WritePlayerEvent, new("report", new() { ["whom"] = friend })),
        Call(BackEndCalls.GetLeaderboardAroundPlayer, new(PFConstants.STAT_RANK_POINT)),
        () => Link.World.Web.Get($"{Link.World.Get<Deployment>().hostAsset}1/desktop/configs.manifest"),
    ];

    public static Action[] AtTable(string rival) =>
    [
        () => Tell(MessageType.ClientSendChatToServer, new DataMessageChat(EMessageChatType.Chat, Me.Id, "1")),
        () => Tell(MessageType.ClientSendChatToServer, new DataMessageChat(EMessageChatType.Emoji, Me.Id, $"{Me.Emotes[0]}")),
        () => QMBattleClient.Instance!.SendMessageToBattleServer(new C2S_ViewPlayerBoard(rival)),
        () => Tell(MessageType.OnUserRequestViewStatistic, 1),
        () => QMBattleClient.Instance!.SendMessageToBattleServer(new C2S_OnApplicationResume()),
    ];

    private static void Tell<T>(MessageType<T> type, T data) =>
        Link.World.Bus.Post(null, type, data, QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER);

    private static Action Call<TRequest, TAnswer>(BackEndCall<TRequest, TAnswer> call, TRequest request)
        where TRequest : class where TAnswer : class => () => BackEnd.Instance.Call(call, request, _ => { }, _ => { });

    private static KeyValuePair<RequestType, Action> Ask<R>(IVNURequest request) where R : VNUBaseReceiveResponse, new() =>
        Ask<R>(() => request, request.GetRequestType());

    private static KeyValuePair<RequestType, Action> Ask<R>(Func<IVNURequest> request, RequestType type)
        where R : VNUBaseReceiveResponse, new() => new(type, () => Link.Request<R>(request(), callback: null));
}
