/*
 * Numbers the messages that a player and the battle server exchange; the two enums share no value,
 * so a number alone tells the direction.
 */
namespace Quellmark.Game.Wire;

/// <summary>What a player says to the battle server.</summary>
public enum MessageFromBattleClient
{
    /// <summary>
    /// Each value is written out, so moving a line changes nothing, but a changed number breaks a
    /// peer that still uses the old one.
    /// </summary>
    UserInitBattleData = 19999,
    UserBuyChess = 20000,
    UserSellChess = 20001,
    UserPutPieceToBoard = 20002,
    UserPutPieceToPool = 20003,
    UserRerollPiece = 20004,
    UserUpgradePiece = 20005,
    UserBuyExp = 20006,
    UserBuyAndPutChess = 20007,
    UserSwapPieceToPool = 20008,
    UserLockDrawChess = 20009,
    UserPutChess = 20010,
    UserQuitMatch = 20050,
    UserResumeGame = 20051,
    UserSendMessage = 20052,
    ApplicationResume = 20053,
    PingHeartBeat = 20054,
    /// <summary>
    /// The server's enum has this name too, but as 30030; a cast between the enums does not match
    /// them.
    /// </summary>
    ViewPlayerBoard = 20070,
    UserFinishedRound = 20100,
    ViewBattleStatistic = 20200,
}

/// <summary>What the battle server says to a player.</summary>
public enum MessageFromBattleServer
{
    OnSyncResource = 29999,
    ChangedPreparePhase = 30000,
    ChangedReadyPhase = 30001,
    ChangedBattlePhase = 30002,
    FinishedRound = 30003,
    Cooldown = 30004,
    NewDrawChess = 30005,
    EndBattle = 30010,
    ResumeGame = 30011,
    RoundResult = 30012,
    UserApplicationResume = 30013,
    OnReceiveMessageFromClient = 30014,
    OnSendMessageFromServer = 30015,
    OnWattingPhase = 30016,
    ReplaySnapshot = 30020,
    ViewPlayerBoard = 30030,
    ReplayAction = 30031,
    MessageNotification = 30100,
    ViewStatistic = 30101,
    /// <summary>
    /// The revocations start at 40000, so a range check for server messages must reach beyond the
    /// 30000s.
    /// </summary>
    RevokeBuyChess = 40000,
    RevokeBuyExp = 40001,
    RevokeReroll = 40002,
}
