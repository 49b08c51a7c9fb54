namespace Quellmark.Game.Wire;

/// <summary>
/// The types of the messages on the world's bus. Some names differ from their text: senders and listeners use the
/// constants, so that they agree. Behind a line stands what the message carries.
/// </summary>
public static class MessageType
{
    // The names of a client's own game manager and of the one that shows another player's board: recipients, not types.
    public const string DefaultQMGameManager = "QMGameManager";
    public const string BotBoardQMGameManager = "Bot";

    // Rounds and phases
    public const string OnPreparePhase = "OnPreparePhase"; // RoundGameInfo; none on the battle server
    public const string OnReadyPhase = "OnReadyPhase"; // ChangeReadyPhasePacket; on the battle server the pairing by player id
    public const string OnBattlePhase = "OnBattlePhase";
    public const string OnWattingPhaseServer = "OnWattingPhaseServer"; // none, or the game manager's name
    public const string OnWattingPhaseClient = "OnWattingPhaseClient"; // RoundGameInfo
    public const string OnCooldown = "OnCooldown"; // CooldownData
    public const string OnInitRound = "OnInitRound";
    public const string OnFinishedRound = "OnFinishedRound"; // BattleResult of the player's fight
    public const string OnSendBattleResult = "OnSendBattleResult";
    public const string OnRoundResult = "OnRoundResult"; // BattleRoundResultPacket
    public const string OnEndBattle = "OnEndBattle";
    public const string OnRewardBattle = "OnRewardBattle"; // BattleRewardData
    public const string OnUserStartBattle = "OnUserStartBattle";
    public const string OnAttackingOpponent = "OnAttackingOpt"; // string: the player who fights this player's board
    public const string UIShowCompetitorInfo = "UIShowCompetitorInfo";
    public const string OnUserResumeGame = "OnUserResumeGame"; // string: the player's id (battle server)
    public const string OnQuitGame = "OnQuitGame";
    public const string OnReplayAction = "OnReplayAction";

    // Shop, gold and the king's level
    public const string OnReroll = "OnReroll";
    public const string OnSendReRollData = "OnSendReRollData"; // the piece ids on offer and the new gold, -1 for unchanged gold
    public const string OnUserRequestReroll = "OnUserRequestReroll";
    public const string OnUserRerollSuccess = "OnUserRerollSuccess"; // the piece ids on offer and the new gold
    public const string OnLockDrawChess = "OnLockDrawChess";
    public const string OnBuyExp = "OnBuyExp";
    public const string OnClientBuyChessSuccess = "OnClientBuyChessSuccess"; // BuyChessInfo
    public const string OnBuyChessSuccess = "OnBuyChessSuccess"; // BuyChessInfo
    public const string OnBuyAndPutChessSuccess = "OnBuyAndPutChessSuccess"; // BuyAndPutChessInfo
    public const string OnSellChessSucces = "OnSellChessSucces"; // the sold piece
    public const string OnReleaseChessSucces = "OnReleaseChess"; // the released piece
    public const string OnRequestPlayerGiveBackChess = "OnRequestStockInTradePiece";
    public const string OnChangeGold = "OnChangeGold"; // int: the new value
    public const string OnChangeLevel = "OnChangeLevel"; // int: the new value
    public const string OnChangeExp = "OnChangeExp"; // int: the new value
    public const string OnUpdateUIExp = "OnUpdateUIExp"; // int: the new value
    public const string OnChangeHp = "OnChangeHp"; // int: the new value
    public const string OnChangeRound = "OnChangeRound"; // int: the new value

    // Pieces on board and bench
    public const string OnPutChessToBoard = "OnPutChessToBoard"; // PutPieceInfo
    public const string OnPutChessToPool = "OnPutChessToPool"; // PutPieceInfo
    public const string OnChessWithPool = "OnSwapPieceInPool"; // PutPieceInfo
    public const string RequestCheckUpgradeWhenPutPieceToPlace = "RequestCheckUpgradeWhenPutPieceToPlace"; // PutPieceInfo
    public const string OnUpgradedPiece = "OnUpgradePiece"; // the merged piece, the consumed pieces and the put
    public const string OnToggleAutoCombination = "OnToggleAutocombination";
    public const string OnPieceJumpFinished = "OnPieceJumpFinished";
    public const string OnBoardChange = "OnBoardChange";
    public const string OnChessMoveTo = "OnChessMoveTo"; // a piece and its new cell
    public const string OnAChessCreated = "OnAChessCreated";
    public const string OnChessDied = "OnChessDied"; // the dead piece
    public const string OnChessHideWithDelay = "OnChessHideWithDelay"; // the dead piece, 2 seconds after its death
    public const string OnKilledEnemy = "OnKilledEnemy";
    public const string OnTakeDamage = "OnTakeDamage";
    public const string OnTakeAttack = "OnTakeAttack";
    public const string OnChangedDataCharacter = "OnChangedDataCharacter";
    public const string OnChessInfoChange = "OnChessInfoChange";
    public const string OnKingBuffTarget = "OnKingBuffTarget";
    public const string OnKingBeingHit = "OnKingBeingHit";

    // Pointer and selection on the battle screen
    public const string OnDropAndDrap = "OnDropAndDrap";
    public const string OnChessDrag = "OnChessDrag";
    public const string OnChessBeClicked = "OnChessBeClicked";
    public const string OnChessUnBeClicked = "OnChessUnBeClicked";
    public const string OnChessLongPress = "OnChessLongPress";
    public const string OnDoubleTap = "OnDoubleTap";
    public const string OnKingClicked = "OnKingClicked";
    public const string OnUserClickOnSpace = "OnUserClickOnSpace";
    public const string OnCardToChess = "OnCardToChess";
    public const string OnChessToCard = "OnChessToCard";
    public const string OnClickTogglePickPiece = "OnClickTogglePickPiece";
    public const string OnEnablePickPiecesUI = "OnEnablePickPiecesUI";
    public const string OnDisablePickPiecesUI = "OnDisablePickPiecesUI";

    // Other players' boards and statistics
    public const string OnUserRequestViewPlayerBoard = "OnUserRequestViewPlayerBoard"; // string: the viewed player's id
    public const string OnUserViewPlayerBoard = "OnUserViewPlayerBoard"; // PlayerBoardInfoPacket; on the battle server the player's id
    public const string OnUserReceiveViewPlayerBoard = "OnUserReceiveViewPlayerBoard";
    public const string OnUserViewStatistic = "OnUserViewStatistic";
    public const string OnUserRequestViewStatistic = "OnUserRequestViewStatistic";
    public const string OnUserReceiveViewStatistic = "OnUserReceiveViewStatistic";

    // Chat
    public const string UISendChatToGameManager = "UISendChatToGameManager"; // DataMessageChat
    public const string ClientSendChatToServer = "ClientSendChatToServer"; // DataMessageChat
    public const string ServerSendChatToClient = "ServerSendChatToClient"; // DataMessageChat
    public const string UIReceiveChatFromGameManager = "UIReceiveChatFromGameManager"; // DataMessageChat
    public const string OnReceivedNewGlobalChat = "OnReceivedNewGlobalChat";
    public const string OnReceivedNewRoomChat = "OnReceivedNewRoomChat";
    public const string OnReceivedAllGlobalChat = "OnReceivedAllGlobalChat";

    // The battle server and its links
    public const string OnGetBattleServerConnectionInfo = "OnGetBattleServerConnectionInfo";
    public const string OnGetBattleSessionData = "OnGetBattleSessionData";
    public const string OnGetUserInitBattleData = "OnGetUserInitBattleData"; // the seat's account record
    public const string OnGetUserJoined = "OnGetUserJoined";
    public const string OnGetBotInfo = "OnGetBotInfo";
    public const string OnAllUserInitialized = "OnAllUserInitialized";
    public const string OnPlayerConnectedServerBattle = "OnPlayerConnectedServerBattle";
    public const string OnUpdateUserBattleResultToAPI = "OnUpdateUserBattleResultToAPI";
    public const string OnRoundChangedToAPI = "OnRoundChangedToAPI";
    public const string OnEndBattleForUser = "OnEndBattleForUser"; // the player's game manager
    public const string OnEndBattleForBot = "OnEndBattleForBot";
    public const string OnEndBattleToAPI = "OnEndBattleToAPI";
    public const string OnUserQuitGameViaServer = "OnUserQuitGameViaServer";

    // Connection, session and device
    public const string OnNetworkNotReached = "OnNetworkNotReached";
    public const string OnNetworkNotAvailable = "OnNetworkNotAvailable";
    public const string OnPeerDisconnected = "OnPeerDisconnected";
    public const string OnUserEnterSession = "OnUserEnterSession";
    public const string OnUserLeaveSession = "OnUserLeaveSession";
    public const string OnUserApplicationResume = "OnUserApplicationResume";
    public const string OnSetNotchSetting = "OnSetNotchSetting";
    public const string OnToggleFPS = "OnToggleFPS";

    // Matchmaking, parties and tournaments
    public const string OnMatchmakingPartyMessage = "OnMatchmakingPartyMessage";
    public const string OnReceivedInvitation = "OnReceivedInvitation";
    public const string OnReplyInvitation = "OnReplyInvitation";
    public const string OnUserEnterLobby = "OnUserEnterLobby";
    public const string OnUserEnterRoom = "OnUserEnterRoom";
    public const string OnUserJoinRoom = "OnUserJoinRoom";
    public const string OnUserExitRoom = "OnUserExitRoom";
    public const string OnUpdateTournament = "OnUpdateTournament";
    public const string OnJoinDailyTournamentSuccess = "OnJoinDailyTournamentSuccess";

    // Account and collection
    public const string OnUserBanned = "OnUserBanned";
    public const string OnSelectAccountSuccess = "OnSelectAccountSuccess";
    public const string OnChangeNameSuccess = "OnChangeNameSuccess";
    public const string OnRefreshUIRankUp = "OnRefreshUIRankUp";
    public const string OnGetUserInventorySuccess = "OnGetUserInventorySuccess";
    public const string OnGrantNewItem = "OnGrantNewItem";
    public const string OnEquippedArena = "OnEquippedArena";
    public const string OnEquippedAvatar = "OnEquippedAvatar";
    public const string OnEmoteEquip = "OnEquippedEmote";
    public const string OnEquippedKing = "OnEquippedKing";
    public const string OnUnEquippedKing = "OnUnEquippedKing";
    public const string OnUpgradeKingSuccess = "OnUpgradeKingSuccess";
    public const string OnSubscribeSocialSuccess = "SubscribeSocialSuccess";

    // Shop, chests and rewards of the menu
    public const string OnOpenChest = "OnOpenChest";
    public const string OnViewAdsWoodenChest = "OnViewAdsWoodenChest";
    public const string OnClaimedGiftBoxSuccess = "OnClaimedGiftBoxSuccess";
    public const string OnUpdateOnlineReward = "OnUpdateOnlineRewardNotify";
    public const string OnRefreshCrownFill = "OnRefreshCrownFill";
    public const string OnBuyBoosterSuccess = "OnBuyBoosterSuccess";
    public const string OnBuyDailyDealSuccess = "OnBuyDailyDealSuccess";
    public const string OnBuyKingFromDailyDealSuccess = "OnBuyKingFromDailyDealSuccess";
    public const string OnBuyEmoteSuccess = "OnBuyEmoteSuccess";
    public const string OnExchangeItemSuccess = "OnExchangeItemSuccess";

    // Ways through the menu
    public const string OnMoveToGemShop = "OnMoveToGemShop";
    public const string OnMoveToGoldShop = "OnMoveToGoldShop";
    public const string OnOpenEventTab = "OnOpenEventTab";
    public const string OnOpenPopupDailyTournament = "OnOpenPopupDailyTournament";
}
