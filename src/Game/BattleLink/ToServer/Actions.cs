/*
 * Turns what a player does at the table into messages for the battle server. The Of methods read
 * ids, net ids and cells from the live objects at the moment of the call, so the pieces must still
 * exist and have their net ids by then. Messages without content are signals, of which only the id
 * matters. SeatSync.Act sends an action that changes the seat and remembers its number until the
 * server has heard of it.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using static Quellmark.Game.Wire.MessageFromBattleClient;

namespace Quellmark.Game.BattleLink;

// What a player has done. His client does not wait for permission: the server does the same, or has it undone.

public sealed class C2S_UserBuyChess(UserBuyChessPacket packet) : RecordSender<UserBuyChessPacket>(UserBuyChess, packet)
{
    public static C2S_UserBuyChess Of(BuyChessInfo buy) => new(new() { pieceId = buy.pieceId, pieceInstanceId = buy.pieceGO.GetNetId() });
}

public sealed class C2S_UserBuyAndPutChess(UserBuyAndPutChessPacket packet)
    : RecordSender<UserBuyAndPutChessPacket>(UserBuyAndPutChess, packet)
{
    /// <summary>
    /// The slot is narrowed to a byte, so it has to lie within 0 to 255; 256 would arrive as 0.
    /// </summary>
    public static C2S_UserBuyAndPutChess Of(BuyAndPutChessInfo buy) => new(new()
    {
        pieceId = buy.pieceId,
        pieceInstanceId = buy.pieceGO.GetNetId(),
        gridPoint = buy.gridPoint,
        indexSlot = (byte)buy.indexSlot,
    });
}

public sealed class C2S_UserSellChess(UserSellChessPacket packet) : RecordSender<UserSellChessPacket>(UserSellChess, packet)
{
    /// <summary>
    /// Home gives the unit as it was bought, the same id that SeatSnapshot writes, even while a
    /// skill has turned the piece into something else.
    /// </summary>
    public static C2S_UserSellChess Of(AIController piece) =>
        new(new() { pieceId = piece.Home.Id, pieceInstanceId = piece.Object.GetNetId() });
}

public sealed class C2S_PutPieceToBoard(PutPieceToBoardPacket packet) : RecordSender<PutPieceToBoardPacket>(UserPutPieceToBoard, packet)
{
    /// <summary>
    /// The object must carry a BaseCharacter, or this throws. Both cells are sent, so the message
    /// tells where the piece came from as well as where it goes.
    /// </summary>
    public static C2S_PutPieceToBoard Of(SceneObject piece, PutPieceInfo put) => new(new()
    {
        id = piece.Get<BaseCharacter>()!.id,
        instanceId = piece.GetNetId(),
        gridPoint = put.gridPoint,
        oldGridPoint = put.oldGridPoint,
    });
}

public sealed class C2S_PutPieceToPool(PutPieceToPoolPacket packet) : RecordSender<PutPieceToPoolPacket>(UserPutPieceToPool, packet)
{
    /// <summary>
    /// Without a place on the bench the index is NotOnBench rather than an error.
    /// </summary>
    public static C2S_PutPieceToPool Of(SceneObject piece, PutPieceInfo put) => new(new()
    {
        id = piece.Get<BaseCharacter>()!.id,
        instanceId = piece.GetNetId(),
        gridPoint = put.gridPoint,
        indexPlace = put.place?.IndexInPlaces ?? AIController.NotOnBench,
        OldgridPoint = put.oldGridPoint,
    });
}

public sealed class C2S_SwapPieceToPool(SwapPieceToPoolPacket packet) : RecordSender<SwapPieceToPoolPacket>(UserSwapPieceToPool, packet)
{
    /// <summary>
    /// No unit id is sent here, so the net id alone names the piece. The put's gridPoint travels as
    /// lastGridPoint.
    /// </summary>
    public static C2S_SwapPieceToPool Of(SceneObject piece, PutPieceInfo put) => new(new()
    {
        instanceId = piece.GetNetId(),
        indexPlace = put.place?.IndexInPlaces ?? AIController.NotOnBench,
        lastGridPoint = put.gridPoint,
        oldGridPoint = put.oldGridPoint,
    });
}

public sealed class C2S_UpgradePiece(UpgradePiecePacket packet) : RecordSender<UpgradePiecePacket>(UserUpgradePiece, packet)
{
    /// <summary>
    /// Names the piece that remains and, by net id, the copies it has used up. Off the bench,
    /// IndexPlace is 255 here, not NotOnBench as in the messages for the pool.
    /// </summary>
    public static C2S_UpgradePiece Of(UpgradedPiece merge) => new(new()
    {
        pieceId = merge.piece.Get<AIController>()!.Home.Id,
        pieceInstanceId = merge.piece.GetNetId(),
        star = merge.piece.Get<AIController>()!.Home.Star,
        piecesIdDestroy = [.. merge.consumed.Select(copy => copy.GetNetId())],
        gridPoint = merge.put.gridPoint,
        IndexPlace = merge.put.place?.IndexInPlaces ?? byte.MaxValue,
    });
}

public sealed class C2S_Reroll() : SignalSender(UserRerollPiece);

public sealed class C2S_BuyExp() : SignalSender(UserBuyExp);

/// <summary>Shuts or opens the lock of the shop. It says which, so that one refused message does not turn all later ones round.</summary>
public sealed class C2S_LockDrawChess(bool isShut) : VNUBaseMessageSender(UserLockDrawChess)
{
    public override void Write(ByteWriter writer) => writer.Put(isShut);
}

public sealed class C2S_FinishedRound(UserFinishedRoundPacket packet) : RecordSender<UserFinishedRoundPacket>(UserFinishedRound, packet)
{
    /// <summary>
    /// Reports the player's own numbers and result as they stand at the call, so currBattleResult
    /// has to be set before.
    /// </summary>
    public static C2S_FinishedRound Of(QMGameManager player) =>
        new(UserFinishedRoundPacket.Of(player.playerHP, player.playerGold, player.playerLevel, player.playerExp, player.currBattleResult));
}
