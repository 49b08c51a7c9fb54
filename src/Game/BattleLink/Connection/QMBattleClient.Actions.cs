/*
 * Turns messages of the local bus into messages to the battle server. Subscribe binds the
 * handlers: a move at the table goes through Sync.Act, along with any gold, experience or card it
 * involves, while chat and requests to view something go straight to SendMessageToBattleServer.
 * What comes back for such requests is posted again under a second message type. Amounts are
 * worked out from Player as it stands when the message is heard, so they depend on when the table
 * changes its own values.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// The link listens to the player's table and tells the server what happens there. It is there before the table, so it hears
// of a move before the table makes those that follow from it.
public sealed partial class QMBattleClient
{
    private const string Table = QMNetConst.QM_GAME_MANAGER_FILTER;
    private const string Link = QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER;

    /// <summary>
    /// The instance can be null while there is no table, so read this only in handlers of the
    /// table's own messages. It is looked up each time and not kept.
    /// </summary>
    private static QMGameManager Player => QMGameManager.clientMeInstance!;

    private void Subscribe()
    {
        // The second argument is the change in gold, negative for a purchase: with 10 gold in hand
        // and 7 afterwards it is -3. That holds only while playerGold is still the amount from
        // before.
        On(MessageType.OnClientBuyChessSuccess, Table, buy =>
            Sync.Act(C2S_UserBuyChess.Of(buy), buy.newPlayerGold - Player.playerGold, card: buy.pieceId));
        On(MessageType.OnBuyAndPutChessSuccess, Table, buy =>
            Sync.Act(C2S_UserBuyAndPutChess.Of(buy), buy.newPlayerGold - Player.playerGold, card: buy.pieceId));
        On(MessageType.OnSellChessSucces, Table, sale =>
            Sync.Act(C2S_UserSellChess.Of(sale.Chess), sale.Chess.Home.Cost));
        On(MessageType.OnPutChessToBoard, Table, OnPutChessToBoard);
        On(MessageType.OnPutChessToPool, Table, OnPutChessToPool);
        On(MessageType.OnChessWithPool, Table, OnSwapPieceInPool);
        On(MessageType.OnUpgradedPiece, Table, merge => Sync.Act(C2S_UpgradePiece.Of(merge)));
        On(MessageType.OnUserRequestReroll, Table, _ => Sync.Act(new C2S_Reroll(), -Player.rerollGold));
        On(MessageType.OnBuyExp, Table, _ => Sync.Act(new C2S_BuyExp(), -Player.expBundleCost, Player.expBundle));
        // Sends the opposite of the flag as it stands now: an open draw, false, goes out as isShut
        // true.
        On(MessageType.OnLockDrawChess, Table, _ => Sync.Act(new C2S_LockDrawChess(isShut: !Player.isLockDrawChess)));
        // Only a won round brings gold here; with any other result the change is 0.
        On(MessageType.OnSendBattleResult, Link, player =>
            Sync.Act(C2S_FinishedRound.Of(player), player.currBattleResult == BattleResult.WIN ? player.salaryGoldBattle : 0));
        On(MessageType.OnPreparePhase, Table, _ => Sync.Check());
        On(MessageType.OnWattingPhaseClient, Table, _ => Sync.Check());

        On(MessageType.ClientSendChatToServer, Link, OnSendChat);
        On(MessageType.OnUserRequestViewPlayerBoard, Link, playerId =>
            SendMessageToBattleServer(new C2S_ViewPlayerBoard(playerId)));
        On(MessageType.OnUserRequestViewStatistic, Link, OnUserRequestStatistic);
        PassOn(MessageType.OnUserReceiveViewPlayerBoard, MessageType.OnUserViewPlayerBoard);
        PassOn(MessageType.OnUserReceiveViewStatistic, MessageType.OnUserViewStatistic);

        On(MessageType.OnEndBattle, Table, _ => hasHeardEnd = true);
        On(MessageType.OnQuitGame, filter: null, _ => Quit());
        On(MessageType.OnEndBattleForUser, Link, _ => ClaimReward());
    }

    private void On<T>(MessageType<T> type, string? filter, Action<T> handler) => Listeners.Add(type, handler, filter);

    /// <summary>
    /// The two types must differ: the message goes out under the same filter that is listened to
    /// here, so one type for both would be heard again and again.
    /// </summary>
    private void PassOn<T>(MessageType<T> heard, MessageType<T> told) => On(heard, Link, data => World.Bus.Post(this, told, data, Link));

    // Only what the player does is sent. Moves that follow from a merge or from the filling of the board are also made by the server.
    private void OnPutChessToBoard(PutPieceInfo put)
    {
        if (put is { isUpgrade: false, pieceObj: { } piece })
            Sync.Act(C2S_PutPieceToBoard.Of(piece, put));
    }

    private void OnPutChessToPool(PutPieceInfo put)
    {
        if (put is { isUpgrade: false, pieceObj: { } piece })
            Sync.Act(C2S_PutPieceToPool.Of(piece, put));
    }

    private void OnSwapPieceInPool(PutPieceInfo put)
    {
        // Unlike the two handlers above, this one does not look at isUpgrade: each swap that names
        // a piece is sent.
        if (put.pieceObj is { } piece)
            Sync.Act(C2S_SwapPieceToPool.Of(piece, put));
    }

    private void OnSendChat(DataMessageChat chat) => SendMessageToBattleServer(new C2S_SendMessageChatToServer(chat.ToPacket()));

    private void OnUserRequestStatistic(int round)
    {
        World.Log.Info("SendMessageToBattleServer OnUserRequestStatistic");
        SendMessageToBattleServer(new C2S_RequestBattleStatistic(PlayerId, round));
    }
}
