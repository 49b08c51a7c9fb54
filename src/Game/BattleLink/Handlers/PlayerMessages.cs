/*
 * Turns a frame from a player into a call of the handler for its kind. Dispatch reads the kind,
 * Create makes the handler, and the handler reads the body and the signature behind it from the
 * same reader, then validates and processes. The order of reading must therefore match the order
 * in which the client writes.
 */
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>Everything that a player may say to the battle server, and who deals with it.</summary>
public static class PlayerMessages
{
    /// <summary>Takes one frame, read up to behind its kind. A bad one costs itself and nothing else.</summary>
    public static void Dispatch(IBattleSeat from, ByteReader reader)
    {
        // Declared outside the try so that the log can name the kind; it keeps its default if
        // reading the number fails.
        var id = default(MessageFromBattleClient);

        try
        {
            id = (MessageFromBattleClient)reader.GetInt();
            // A number without a handler gives null, and the frame is dropped without a log entry.
            Create(id)?.Handle(from, reader);
        }
        catch (Exception failure)
        {
            World.Current.Log.Error($"Could not process message messageType = {id} {failure}");
        }
    }

    /// <summary>
    /// Makes a new handler for each message, because handlers keep the sender and the packet in
    /// fields. A shared M2SUserUpgradePieceHandler, for example, would still hold the copies of the
    /// merge before. A new kind of message needs its line here to be heard.
    /// </summary>
    private static PlayerMessageHandler? Create(MessageFromBattleClient id) => id switch
    {
        MessageFromBattleClient.UserInitBattleData => new M2SUserInitData(),
        MessageFromBattleClient.UserBuyChess => new M2SUserBuyChessHandler(),
        MessageFromBattleClient.UserSellChess => new M2SUserSellChessHandler(),
        MessageFromBattleClient.UserPutPieceToBoard => new M2SUserPutPieceToBoardHandler(),
        MessageFromBattleClient.UserPutPieceToPool => new M2SUserPutPieceToPoolHandler(),
        MessageFromBattleClient.UserRerollPiece => new M2SUserRerollPieceHandler(),
        MessageFromBattleClient.UserUpgradePiece => new M2SUserUpgradePieceHandler(),
        MessageFromBattleClient.UserBuyExp => new M2SUserBuyExp(),
        MessageFromBattleClient.UserBuyAndPutChess => new M2SUserBuyAndPutChessHandler(),
        MessageFromBattleClient.UserSwapPieceToPool => new M2SUserSwapPieceToPooldHandler(),
        MessageFromBattleClient.UserLockDrawChess => new M2SUserLockDrawChess(),
        MessageFromBattleClient.UserQuitMatch => new M2SUserQuitMatch(),
        MessageFromBattleClient.UserResumeGame => new M2SUserResumeGame(),
        MessageFromBattleClient.UserSendMessage => new M2SUserSendMessageToServer(),
        MessageFromBattleClient.ApplicationResume => new M2SUserApplicationResume(),
        MessageFromBattleClient.PingHeartBeat => new M2SPingHeartBeat(),
        MessageFromBattleClient.ViewPlayerBoard => new M2SUserViewPlayerBoard(),
        MessageFromBattleClient.UserFinishedRound => new M2SUserFinishedRound(),
        MessageFromBattleClient.ViewBattleStatistic => new M2SRequestBattleStatistic(),
        _ => null,
    };
}
