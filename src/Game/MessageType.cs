/*
 * Holds one shared, typed key for each kind of message that game managers, screens and network
 * responses exchange over the world's bus. The type argument is the contract: a posting helper
 * such as AccountResponse.Post takes a MessageType<T> together with a T, so a payload of the wrong
 * type does not compile. Where two keys carry the same type, only the choice of the field tells
 * them apart. NoData marks a message whose arrival is the whole news, and a question mark after
 * the payload obliges listeners to expect null. The two string constants are no keys but name who
 * receives a message.
 */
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
/// The messages on the world's bus: the name of each, and what it carries. The text is the name, unless another one is given: senders and
/// listeners use these fields, so that they agree.
/// </summary>
public static class MessageType
{
    // The names of a client's own game manager and of the one that shows another player's board: recipients, not types.
    public const string DefaultQMGameManager = QMNetConst.QM_GAME_MANAGER_FILTER;
    /// <summary>
    /// A compile-time constant, unlike the keys below, which are objects created once when the
    /// class is initialised. An assembly that uses the constant carries its own copy of the text
    /// until it is rebuilt.
    /// </summary>
    public const string BotBoardQMGameManager = "Bot";

    // Rounds and phases
    public static readonly MessageType<RoundGameInfo?> OnPreparePhase = new(); // none where nobody's numbers change
    /// <summary>
    /// The packet can be null, so a listener has to treat the message itself as the start of the
    /// phase and check the packet before reading it.
    /// </summary>
    public static readonly MessageType<ChangeReadyPhasePacket?> OnReadyPhase = new(); // only for players of a battle server
    public static readonly MessageType<NoData> OnBattlePhase = new();
    /// <summary>
    /// Separate from OnWattingPhaseClient, with another payload: a text here, a RoundGameInfo
    /// there. A listener on one of them does not hear the other.
    /// </summary>
    public static readonly MessageType<string> OnWattingPhaseServer = new(); // the player
    public static readonly MessageType<RoundGameInfo> OnWattingPhaseClient = new();
    public static readonly MessageType<CooldownData> OnCooldown = new();
    /// <summary>
    /// This and the next two all report a result, and differ in what they hand over: a BattleResult
    /// here, a whole QMGameManager in OnSendBattleResult, a BattleRoundResultPacket in
    /// OnRoundResult.
    /// </summary>
    public static readonly MessageType<BattleResult> OnFinishedRound = new(); // how the player's own fight has ended
    public static readonly MessageType<QMGameManager> OnSendBattleResult = new();
    public static readonly MessageType<BattleRoundResultPacket> OnRoundResult = new();
    public static readonly MessageType<NoData> OnEndBattle = new();
    public static readonly MessageType<BattleRewardData> OnRewardBattle = new();
    /// <summary>
    /// The name on the bus is shorter than the field's, so a search for one does not find the
    /// other.
    /// </summary>
    public static readonly MessageType<string> OnAttackingOpponent = new("OnAttackingOpt"); // who fights this player's board
    public static readonly MessageType<NoData> UIShowCompetitorInfo = new();
    public static readonly MessageType<string> OnUserResumeGame = new(); // the player
    public static readonly MessageType<NoData> OnQuitGame = new();
    public static readonly MessageType<ReplayActionData> OnReplayAction = new();

    // Shop, gold and the king's level
    public static readonly MessageType<ChessPool.RerollRequest> OnReroll = new();
    public static readonly MessageType<ChessPool.RerollData> OnSendReRollData = new();
    /// <summary>
    /// Carries nothing, whereas OnReroll carries a RerollRequest: whoever turns the player's wish
    /// into a reroll has to supply the request's data himself.
    /// </summary>
    public static readonly MessageType<NoData> OnUserRequestReroll = new();
    /// <summary>
    /// Shares its payload type with OnSendReRollData, so the compiler does not notice if the two
    /// are mixed up.
    /// </summary>
    public static readonly MessageType<ChessPool.RerollData> OnUserRerollSuccess = new();
    public static readonly MessageType<NoData> OnLockDrawChess = new();
    public static readonly MessageType<NoData> OnBuyExp = new();
    /// <summary>
    /// OnBuyChessSuccess takes the same BuyChessInfo; a listener registered on the wrong one of the
    /// two compiles and then misses its purchases.
    /// </summary>
    public static readonly MessageType<BuyChessInfo> OnClientBuyChessSuccess = new();
    public static readonly MessageType<BuyChessInfo> OnBuyChessSuccess = new();
    public static readonly MessageType<BuyAndPutChessInfo> OnBuyAndPutChessSuccess = new();
    public static readonly MessageType<ChessInfo<AIController>> OnSellChessSucces = new();
    public static readonly MessageType<ChessInfo<AIController>> OnReleaseChessSucces = new("OnReleaseChess");
    /// <summary>
    /// The name as text has little in common with the field's: look for both when following this
    /// message.
    /// </summary>
    public static readonly MessageType<NoData> OnRequestPlayerGiveBackChess = new("OnRequestStockInTradePiece");
    /// <summary>
    /// Gold, level and experience each travel as a bare int. Nothing in the payload says which of
    /// them it is, so the key has to be right.
    /// </summary>
    public static readonly MessageType<int> OnChangeGold = new();
    public static readonly MessageType<int> OnChangeLevel = new();
    public static readonly MessageType<int> OnChangeExp = new();

    // Pieces on board and bench
    public static readonly MessageType<PutPieceInfo> OnPutChessToBoard = new();
    /// <summary>
    /// UpgradeAIStacking chooses between this and OnPutChessToBoard by PutPieceInfo.place: a bench
    /// place leads here, null leads to the board, where the cell counts instead. Both keys take the
    /// same type, so the sender must keep key and payload in agreement. For a merged piece
    /// isUpgrade is true in either case.
    /// </summary>
    public static readonly MessageType<PutPieceInfo> OnPutChessToPool = new();
    public static readonly MessageType<PutPieceInfo> OnChessWithPool = new("OnSwapPieceInPool");
    public static readonly MessageType<PutPieceInfo> RequestCheckUpgradeWhenPutPieceToPlace = new();
    public static readonly MessageType<UpgradedPiece> OnUpgradedPiece = new("OnUpgradePiece");
    /// <summary>
    /// Field and text differ only in the case of one letter, which is enough to make them two names
    /// wherever text is compared exactly.
    /// </summary>
    public static readonly MessageType<NoData> OnToggleAutoCombination = new("OnToggleAutocombination");
    public static readonly MessageType<NoData> OnPieceJumpFinished = new();
    public static readonly MessageType<ChessMoveToInfo> OnChessMoveTo = new();
    public static readonly MessageType<AIController> OnAChessCreated = new();
    /// <summary>
    /// Hands over a SceneObject, while OnAChessCreated hands over an AIController; a listener that
    /// pairs births with deaths cannot simply compare the two payloads.
    /// </summary>
    public static readonly MessageType<SceneObject> OnChessDied = new();
    public static readonly MessageType<SceneObject> OnChessHideWithDelay = new(); // 2 seconds after its death
    public static readonly MessageType<OnTakeDamageData> OnTakeDamage = new();
    public static readonly MessageType<OnAttackData> OnTakeAttack = new();
    public static readonly MessageType<NoData> OnChessInfoChange = new();
    public static readonly MessageType<OnKingBuffMessage> OnKingBuffTarget = new();
    public static readonly MessageType<KingProjectileData> OnKingBeingHit = new();

    // Pointer and selection on the battle screen
    public static readonly MessageType<ChessUnBeSelected> OnChessUnBeClicked = new();
    public static readonly MessageType<NoData> OnDoubleTap = new();
    public static readonly MessageType<NoData> OnKingClicked = new();
    public static readonly MessageType<NoData> OnUserClickOnSpace = new();
    public static readonly MessageType<NoData> OnClickTogglePickPiece = new();
    public static readonly MessageType<NoData> OnEnablePickPiecesUI = new();
    public static readonly MessageType<NoData> OnDisablePickPiecesUI = new();

    // Other players' boards and statistics
    public static readonly MessageType<string> OnUserRequestViewPlayerBoard = new(); // whose board
    public static readonly MessageType<PlayerBoardInfoPacket> OnUserViewPlayerBoard = new();
    /// <summary>
    /// Has the same packet type as OnUserViewPlayerBoard, just as the two statistics messages below
    /// share MatchInfoPacket. Only the key separates viewing from receiving.
    /// </summary>
    public static readonly MessageType<PlayerBoardInfoPacket> OnUserReceiveViewPlayerBoard = new();
    public static readonly MessageType<MatchInfoPacket> OnUserViewStatistic = new();
    public static readonly MessageType<int> OnUserRequestViewStatistic = new(); // the round
    public static readonly MessageType<MatchInfoPacket> OnUserReceiveViewStatistic = new();

    // Chat
    public static readonly MessageType<DataMessageChat> UISendChatToGameManager = new();
    /// <summary>
    /// Four chat keys share DataMessageChat, one for each step and direction between screen, game
    /// manager, client and server. Posting on the wrong one compiles, and could take a line that
    /// goes out for one that comes in.
    /// </summary>
    public static readonly MessageType<DataMessageChat> ClientSendChatToServer = new();
    public static readonly MessageType<DataMessageChat> ServerSendChatToClient = new();
    public static readonly MessageType<DataMessageChat> UIReceiveChatFromGameManager = new();
    public static readonly MessageType<PFLogChatInfo> OnReceivedNewGlobalChat = new();
    public static readonly MessageType<PFLogChatInfo> OnReceivedNewRoomChat = new();
    /// <summary>
    /// The list itself may be null, which is not the same as an empty one, so check it before
    /// counting or looping.
    /// </summary>
    public static readonly MessageType<List<PFLogChatInfo>?> OnReceivedAllGlobalChat = new();

    // The battle server and its links
    public static readonly MessageType<ServerBattleConnectionInfo> OnGetBattleServerConnectionInfo = new();
    public static readonly MessageType<UserBattleAccountData> OnGetUserInitBattleData = new();
    public static readonly MessageType<NoData> OnAllUserInitialized = new();
    public static readonly MessageType<NoData> OnPlayerConnectedServerBattle = new();
    public static readonly MessageType<NoData> OnUpdateUserBattleResultToAPI = new();
    public static readonly MessageType<NoData> OnRoundChangedToAPI = new();
    /// <summary>
    /// The manager may be null here, unlike in OnSendBattleResult; a listener must not reach into
    /// it unchecked.
    /// </summary>
    public static readonly MessageType<QMGameManager?> OnEndBattleForUser = new();
    public static readonly MessageType<NoData> OnEndBattleToAPI = new();
    public static readonly MessageType<string> OnUserQuitGameViaServer = new(); // the player

    // Connection, session and device
    public static readonly MessageType<NoData> OnNetworkNotReached = new();
    public static readonly MessageType<NoData> OnNetworkNotAvailable = new();
    /// <summary>
    /// Meant for reading, not for deciding: a listener that has to branch on the cause finds no
    /// code in it to compare.
    /// </summary>
    public static readonly MessageType<string> OnPeerDisconnected = new(); // why, in words for the player
    public static readonly MessageType<MatchmakingActionPacket> OnUserEnterSession = new();
    public static readonly MessageType<MatchmakingActionPacket> OnUserLeaveSession = new();
    /// <summary>
    /// Easily confused with OnUserResumeGame, which also carries the player as a string.
    /// </summary>
    public static readonly MessageType<string> OnUserApplicationResume = new(); // the player
    public static readonly MessageType<bool> OnSetNotchSetting = new();

    // Matchmaking, parties and tournaments
    public static readonly MessageType<MatchmakingPartyMessageData> OnMatchmakingPartyMessage = new();
    public static readonly MessageType<InvitationReceivePacket> OnReceivedInvitation = new();
    public static readonly MessageType<ReplyInvitationData> OnReplyInvitation = new();
    public static readonly MessageType<UserJoinedRoomDataPacket> OnUserEnterRoom = new();
    /// <summary>
    /// Carries a list packet, whereas OnUserEnterRoom carries the data of a single user, although
    /// the two names sound alike.
    /// </summary>
    public static readonly MessageType<ListUserJoinedRoomDataPacket> OnUserJoinRoom = new();
    public static readonly MessageType<UserExitRoomData> OnUserExitRoom = new();

    // Account and collection
    public static readonly MessageType<PFUserBannedInfo> OnUserBanned = new();
    public static readonly MessageType<GameAuthType> OnSelectAccountSuccess = new();
    public static readonly MessageType<NoData> OnRefreshUIRankUp = new();
    public static readonly MessageType<NoData> OnGetUserInventorySuccess = new();
    /// <summary>
    /// AccountResponse.TakeItems posts this once for each item, after adding it to the inventory: a
    /// chest with three items gives three messages. The id may be null.
    /// </summary>
    public static readonly MessageType<string?> OnGrantNewItem = new();

    // Shop, chests and rewards of the menu
    public static readonly MessageType<List<ItemGrantResponse>> OnOpenChest = new();
    /// <summary>
    /// Carries the count as it stands after the view, not a step of one. OpenChestResponse posts it
    /// for the wooden chest only.
    /// </summary>
    public static readonly MessageType<int> OnViewAdsWoodenChest = new();
    public static readonly MessageType<GiftBoxRewardPacket> OnClaimedGiftBoxSuccess = new();
    /// <summary>
    /// Both name and payload need care: the text ends in Notify, and the reward may be null.
    /// </summary>
    public static readonly MessageType<PFUserOnlineReward?> OnUpdateOnlineReward = new("OnUpdateOnlineRewardNotify");
    public static readonly MessageType<int> OnBuyEmoteSuccess = new();
    public static readonly MessageType<ExchangeItemPacket> OnExchangeItemSuccess = new();

    // Ways through the menu
    public static readonly MessageType<NoData> OnMoveToGemShop = new();
    public static readonly MessageType<NoData> OnMoveToGoldShop = new();
    public static readonly MessageType<int> OnOpenEventTab = new();
    public static readonly MessageType<BattleRewardData> OnOpenPopupDailyTournament = new();

    // Names that nobody posts. Whoever takes one gives it its data.
    public static readonly MessageType<NoData> OnInitRound = new();
    /// <summary>
    /// NoData claims nothing about this group. Giving one of them a payload changes the field's
    /// type, so code that already uses it with NoData stops compiling and shows itself.
    /// </summary>
    public static readonly MessageType<NoData> OnUserStartBattle = new();
    public static readonly MessageType<NoData> OnUpdateUIExp = new();
    public static readonly MessageType<NoData> OnChangeHp = new();
    public static readonly MessageType<NoData> OnChangeRound = new();
    public static readonly MessageType<NoData> OnBoardChange = new();
    public static readonly MessageType<NoData> OnKilledEnemy = new();
    public static readonly MessageType<NoData> OnChangedDataCharacter = new();
    public static readonly MessageType<NoData> OnDropAndDrap = new();
    public static readonly MessageType<NoData> OnChessDrag = new();
    public static readonly MessageType<NoData> OnChessBeClicked = new();
    public static readonly MessageType<NoData> OnChessLongPress = new();
    public static readonly MessageType<NoData> OnCardToChess = new();
    public static readonly MessageType<NoData> OnChessToCard = new();
    public static readonly MessageType<NoData> OnGetBattleSessionData = new();
    public static readonly MessageType<NoData> OnGetUserJoined = new();
    public static readonly MessageType<NoData> OnGetBotInfo = new();
    public static readonly MessageType<NoData> OnEndBattleForBot = new();
    public static readonly MessageType<NoData> OnToggleFPS = new();
    public static readonly MessageType<NoData> OnUserEnterLobby = new();
    public static readonly MessageType<NoData> OnUpdateTournament = new();
    public static readonly MessageType<NoData> OnJoinDailyTournamentSuccess = new();
    public static readonly MessageType<NoData> OnChangeNameSuccess = new();
    public static readonly MessageType<NoData> OnEquippedArena = new();
    public static readonly MessageType<NoData> OnEquippedAvatar = new();
    /// <summary>
    /// The text puts the words in the order of its neighbours, OnEquippedArena and
    /// OnEquippedAvatar; the field does not.
    /// </summary>
    public static readonly MessageType<NoData> OnEmoteEquip = new("OnEquippedEmote");
    public static readonly MessageType<NoData> OnEquippedKing = new();
    public static readonly MessageType<NoData> OnUnEquippedKing = new();
    public static readonly MessageType<NoData> OnUpgradeKingSuccess = new();
    /// <summary>
    /// The text lacks the leading On that the field has.
    /// </summary>
    public static readonly MessageType<NoData> OnSubscribeSocialSuccess = new("SubscribeSocialSuccess");
    public static readonly MessageType<NoData> OnRefreshCrownFill = new();
    public static readonly MessageType<NoData> OnBuyBoosterSuccess = new();
    public static readonly MessageType<NoData> OnBuyDailyDealSuccess = new();
    public static readonly MessageType<NoData> OnBuyKingFromDailyDealSuccess = new();
}
