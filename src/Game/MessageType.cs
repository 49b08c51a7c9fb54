using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game;

/// <summary>
/// The messages on the world's bus: the name of each, and what it carries. Some names differ from their text: senders and listeners use
/// these fields, so that they agree.
/// </summary>
public static class MessageType
{
    // The names of a client's own game manager and of the one that shows another player's board: recipients, not types.
    public const string DefaultQMGameManager = QMNetConst.QM_GAME_MANAGER_FILTER;
    public const string BotBoardQMGameManager = "Bot";

    // Rounds and phases
    public static readonly MessageType<RoundGameInfo?> OnPreparePhase = new("OnPreparePhase"); // none where nobody's numbers change
    public static readonly MessageType<ChangeReadyPhasePacket?> OnReadyPhase = new("OnReadyPhase"); // only for players of a battle server
    public static readonly MessageType<NoData> OnBattlePhase = new("OnBattlePhase");
    public static readonly MessageType<string> OnWattingPhaseServer = new("OnWattingPhaseServer"); // the player
    public static readonly MessageType<RoundGameInfo> OnWattingPhaseClient = new("OnWattingPhaseClient");
    public static readonly MessageType<CooldownData> OnCooldown = new("OnCooldown");
    public static readonly MessageType<BattleResult> OnFinishedRound = new("OnFinishedRound"); // how the player's own fight has ended
    public static readonly MessageType<QMGameManager> OnSendBattleResult = new("OnSendBattleResult");
    public static readonly MessageType<BattleRoundResultPacket> OnRoundResult = new("OnRoundResult");
    public static readonly MessageType<NoData> OnEndBattle = new("OnEndBattle");
    public static readonly MessageType<BattleRewardData> OnRewardBattle = new("OnRewardBattle");
    public static readonly MessageType<string> OnAttackingOpponent = new("OnAttackingOpt"); // who fights this player's board
    public static readonly MessageType<NoData> UIShowCompetitorInfo = new("UIShowCompetitorInfo");
    public static readonly MessageType<string> OnUserResumeGame = new("OnUserResumeGame"); // the player
    public static readonly MessageType<NoData> OnQuitGame = new("OnQuitGame");
    public static readonly MessageType<ReplayActionData> OnReplayAction = new("OnReplayAction");

    // Shop, gold and the king's level
    public static readonly MessageType<ChessPool.RerollRequest> OnReroll = new("OnReroll");
    public static readonly MessageType<ChessPool.RerollData> OnSendReRollData = new("OnSendReRollData");
    public static readonly MessageType<NoData> OnUserRequestReroll = new("OnUserRequestReroll");
    public static readonly MessageType<ChessPool.RerollData> OnUserRerollSuccess = new("OnUserRerollSuccess");
    public static readonly MessageType<NoData> OnLockDrawChess = new("OnLockDrawChess");
    public static readonly MessageType<NoData> OnBuyExp = new("OnBuyExp");
    public static readonly MessageType<BuyChessInfo> OnClientBuyChessSuccess = new("OnClientBuyChessSuccess");
    public static readonly MessageType<BuyChessInfo> OnBuyChessSuccess = new("OnBuyChessSuccess");
    public static readonly MessageType<BuyAndPutChessInfo> OnBuyAndPutChessSuccess = new("OnBuyAndPutChessSuccess");
    public static readonly MessageType<ChessInfo<AIController>> OnSellChessSucces = new("OnSellChessSucces");
    public static readonly MessageType<ChessInfo<AIController>> OnReleaseChessSucces = new("OnReleaseChess");
    public static readonly MessageType<NoData> OnRequestPlayerGiveBackChess = new("OnRequestStockInTradePiece");
    public static readonly MessageType<int> OnChangeGold = new("OnChangeGold");
    public static readonly MessageType<int> OnChangeLevel = new("OnChangeLevel");
    public static readonly MessageType<int> OnChangeExp = new("OnChangeExp");

    // Pieces on board and bench
    public static readonly MessageType<PutPieceInfo> OnPutChessToBoard = new("OnPutChessToBoard");
    public static readonly MessageType<PutPieceInfo> OnPutChessToPool = new("OnPutChessToPool");
    public static readonly MessageType<PutPieceInfo> OnChessWithPool = new("OnSwapPieceInPool");
    public static readonly MessageType<PutPieceInfo> RequestCheckUpgradeWhenPutPieceToPlace = new("RequestCheckUpgradeWhenPutPieceToPlace");
    public static readonly MessageType<UpgradedPiece> OnUpgradedPiece = new("OnUpgradePiece");
    public static readonly MessageType<NoData> OnToggleAutoCombination = new("OnToggleAutocombination");
    public static readonly MessageType<NoData> OnPieceJumpFinished = new("OnPieceJumpFinished");
    public static readonly MessageType<ChessMoveToInfo> OnChessMoveTo = new("OnChessMoveTo");
    public static readonly MessageType<AIController> OnAChessCreated = new("OnAChessCreated");
    public static readonly MessageType<SceneObject> OnChessDied = new("OnChessDied");
    public static readonly MessageType<SceneObject> OnChessHideWithDelay = new("OnChessHideWithDelay"); // 2 seconds after its death
    public static readonly MessageType<OnTakeDamageData> OnTakeDamage = new("OnTakeDamage");
    public static readonly MessageType<OnAttackData> OnTakeAttack = new("OnTakeAttack");
    public static readonly MessageType<NoData> OnChessInfoChange = new("OnChessInfoChange");
    public static readonly MessageType<OnKingBuffMessage> OnKingBuffTarget = new("OnKingBuffTarget");
    public static readonly MessageType<KingProjectileData> OnKingBeingHit = new("OnKingBeingHit");

    // Pointer and selection on the battle screen
    public static readonly MessageType<ChessUnBeSelected> OnChessUnBeClicked = new("OnChessUnBeClicked");
    public static readonly MessageType<NoData> OnDoubleTap = new("OnDoubleTap");
    public static readonly MessageType<NoData> OnKingClicked = new("OnKingClicked");
    public static readonly MessageType<NoData> OnUserClickOnSpace = new("OnUserClickOnSpace");
    public static readonly MessageType<NoData> OnClickTogglePickPiece = new("OnClickTogglePickPiece");
    public static readonly MessageType<NoData> OnEnablePickPiecesUI = new("OnEnablePickPiecesUI");
    public static readonly MessageType<NoData> OnDisablePickPiecesUI = new("OnDisablePickPiecesUI");

    // Other players' boards and statistics
    public static readonly MessageType<string> OnUserRequestViewPlayerBoard = new("OnUserRequestViewPlayerBoard"); // whose board
    public static readonly MessageType<PlayerBoardInfoPacket> OnUserViewPlayerBoard = new("OnUserViewPlayerBoard");
    public static readonly MessageType<PlayerBoardInfoPacket> OnUserReceiveViewPlayerBoard = new("OnUserReceiveViewPlayerBoard");
    public static readonly MessageType<MatchInfoPacket> OnUserViewStatistic = new("OnUserViewStatistic");
    public static readonly MessageType<int> OnUserRequestViewStatistic = new("OnUserRequestViewStatistic"); // the round
    public static readonly MessageType<MatchInfoPacket> OnUserReceiveViewStatistic = new("OnUserReceiveViewStatistic");

    // Chat
    public static readonly MessageType<DataMessageChat> UISendChatToGameManager = new("UISendChatToGameManager");
    public static readonly MessageType<DataMessageChat> ClientSendChatToServer = new("ClientSendChatToServer");
    public static readonly MessageType<DataMessageChat> ServerSendChatToClient = new("ServerSendChatToClient");
    public static readonly MessageType<DataMessageChat> UIReceiveChatFromGameManager = new("UIReceiveChatFromGameManager");
    public static readonly MessageType<PFLogChatInfo> OnReceivedNewGlobalChat = new("OnReceivedNewGlobalChat");
    public static readonly MessageType<PFLogChatInfo> OnReceivedNewRoomChat = new("OnReceivedNewRoomChat");
    public static readonly MessageType<List<PFLogChatInfo>?> OnReceivedAllGlobalChat = new("OnReceivedAllGlobalChat");

    // The battle server and its links
    public static readonly MessageType<ServerBattleConnectionInfo> OnGetBattleServerConnectionInfo = new("OnGetBattleServerConnectionInfo");
    public static readonly MessageType<UserBattleAccountData> OnGetUserInitBattleData = new("OnGetUserInitBattleData");
    public static readonly MessageType<NoData> OnAllUserInitialized = new("OnAllUserInitialized");
    public static readonly MessageType<NoData> OnPlayerConnectedServerBattle = new("OnPlayerConnectedServerBattle");
    public static readonly MessageType<NoData> OnUpdateUserBattleResultToAPI = new("OnUpdateUserBattleResultToAPI");
    public static readonly MessageType<NoData> OnRoundChangedToAPI = new("OnRoundChangedToAPI");
    public static readonly MessageType<QMGameManager?> OnEndBattleForUser = new("OnEndBattleForUser");
    public static readonly MessageType<NoData> OnEndBattleToAPI = new("OnEndBattleToAPI");
    public static readonly MessageType<string> OnUserQuitGameViaServer = new("OnUserQuitGameViaServer"); // the player

    // Connection, session and device
    public static readonly MessageType<NoData> OnNetworkNotReached = new("OnNetworkNotReached");
    public static readonly MessageType<NoData> OnNetworkNotAvailable = new("OnNetworkNotAvailable");
    public static readonly MessageType<string> OnPeerDisconnected = new("OnPeerDisconnected"); // why, in words for the player
    public static readonly MessageType<MatchmakingActionPacket> OnUserEnterSession = new("OnUserEnterSession");
    public static readonly MessageType<MatchmakingActionPacket> OnUserLeaveSession = new("OnUserLeaveSession");
    public static readonly MessageType<string> OnUserApplicationResume = new("OnUserApplicationResume"); // the player
    public static readonly MessageType<bool> OnSetNotchSetting = new("OnSetNotchSetting");

    // Matchmaking, parties and tournaments
    public static readonly MessageType<MatchmakingPartyMessageData> OnMatchmakingPartyMessage = new("OnMatchmakingPartyMessage");
    public static readonly MessageType<InvitationReceivePacket> OnReceivedInvitation = new("OnReceivedInvitation");
    public static readonly MessageType<ReplyInvitationData> OnReplyInvitation = new("OnReplyInvitation");
    public static readonly MessageType<UserJoinedRoomDataPacket> OnUserEnterRoom = new("OnUserEnterRoom");
    public static readonly MessageType<ListUserJoinedRoomDataPacket> OnUserJoinRoom = new("OnUserJoinRoom");
    public static readonly MessageType<UserExitRoomData> OnUserExitRoom = new("OnUserExitRoom");

    // Account and collection
    public static readonly MessageType<PFUserBannedInfo> OnUserBanned = new("OnUserBanned");
    public static readonly MessageType<GameAuthType> OnSelectAccountSuccess = new("OnSelectAccountSuccess");
    public static readonly MessageType<NoData> OnRefreshUIRankUp = new("OnRefreshUIRankUp");
    public static readonly MessageType<NoData> OnGetUserInventorySuccess = new("OnGetUserInventorySuccess");
    public static readonly MessageType<string?> OnGrantNewItem = new("OnGrantNewItem");

    // Shop, chests and rewards of the menu
    public static readonly MessageType<List<ItemGrantResponse>> OnOpenChest = new("OnOpenChest");
    public static readonly MessageType<int> OnViewAdsWoodenChest = new("OnViewAdsWoodenChest");
    public static readonly MessageType<GiftBoxRewardPacket> OnClaimedGiftBoxSuccess = new("OnClaimedGiftBoxSuccess");
    public static readonly MessageType<PFUserOnlineReward?> OnUpdateOnlineReward = new("OnUpdateOnlineRewardNotify");
    public static readonly MessageType<int> OnBuyEmoteSuccess = new("OnBuyEmoteSuccess");
    public static readonly MessageType<ExchangeItemPacket> OnExchangeItemSuccess = new("OnExchangeItemSuccess");

    // Ways through the menu
    public static readonly MessageType<NoData> OnMoveToGemShop = new("OnMoveToGemShop");
    public static readonly MessageType<NoData> OnMoveToGoldShop = new("OnMoveToGoldShop");
    public static readonly MessageType<int> OnOpenEventTab = new("OnOpenEventTab");
    public static readonly MessageType<BattleRewardData> OnOpenPopupDailyTournament = new("OnOpenPopupDailyTournament");

    // Names that nobody posts. Whoever takes one gives it its data.
    public static readonly MessageType<NoData> OnInitRound = new("OnInitRound");
    public static readonly MessageType<NoData> OnUserStartBattle = new("OnUserStartBattle");
    public static readonly MessageType<NoData> OnUpdateUIExp = new("OnUpdateUIExp");
    public static readonly MessageType<NoData> OnChangeHp = new("OnChangeHp");
    public static readonly MessageType<NoData> OnChangeRound = new("OnChangeRound");
    public static readonly MessageType<NoData> OnBoardChange = new("OnBoardChange");
    public static readonly MessageType<NoData> OnKilledEnemy = new("OnKilledEnemy");
    public static readonly MessageType<NoData> OnChangedDataCharacter = new("OnChangedDataCharacter");
    public static readonly MessageType<NoData> OnDropAndDrap = new("OnDropAndDrap");
    public static readonly MessageType<NoData> OnChessDrag = new("OnChessDrag");
    public static readonly MessageType<NoData> OnChessBeClicked = new("OnChessBeClicked");
    public static readonly MessageType<NoData> OnChessLongPress = new("OnChessLongPress");
    public static readonly MessageType<NoData> OnCardToChess = new("OnCardToChess");
    public static readonly MessageType<NoData> OnChessToCard = new("OnChessToCard");
    public static readonly MessageType<NoData> OnGetBattleSessionData = new("OnGetBattleSessionData");
    public static readonly MessageType<NoData> OnGetUserJoined = new("OnGetUserJoined");
    public static readonly MessageType<NoData> OnGetBotInfo = new("OnGetBotInfo");
    public static readonly MessageType<NoData> OnEndBattleForBot = new("OnEndBattleForBot");
    public static readonly MessageType<NoData> OnToggleFPS = new("OnToggleFPS");
    public static readonly MessageType<NoData> OnUserEnterLobby = new("OnUserEnterLobby");
    public static readonly MessageType<NoData> OnUpdateTournament = new("OnUpdateTournament");
    public static readonly MessageType<NoData> OnJoinDailyTournamentSuccess = new("OnJoinDailyTournamentSuccess");
    public static readonly MessageType<NoData> OnChangeNameSuccess = new("OnChangeNameSuccess");
    public static readonly MessageType<NoData> OnEquippedArena = new("OnEquippedArena");
    public static readonly MessageType<NoData> OnEquippedAvatar = new("OnEquippedAvatar");
    public static readonly MessageType<NoData> OnEmoteEquip = new("OnEquippedEmote");
    public static readonly MessageType<NoData> OnEquippedKing = new("OnEquippedKing");
    public static readonly MessageType<NoData> OnUnEquippedKing = new("OnUnEquippedKing");
    public static readonly MessageType<NoData> OnUpgradeKingSuccess = new("OnUpgradeKingSuccess");
    public static readonly MessageType<NoData> OnSubscribeSocialSuccess = new("SubscribeSocialSuccess");
    public static readonly MessageType<NoData> OnRefreshCrownFill = new("OnRefreshCrownFill");
    public static readonly MessageType<NoData> OnBuyBoosterSuccess = new("OnBuyBoosterSuccess");
    public static readonly MessageType<NoData> OnBuyDailyDealSuccess = new("OnBuyDailyDealSuccess");
    public static readonly MessageType<NoData> OnBuyKingFromDailyDealSuccess = new("OnBuyKingFromDailyDealSuccess");
}
