using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// What costs gold. The client has not waited for an answer, so a refusal has to undo the purchase there.

public abstract class BuyHandler : PlayerActionHandler
{
    protected void Buy(QMGameManager seat, int pieceId, int netId, Cell? cell = null, PlacePutChess? place = null)
    {
        if (!KnowsCards(seat))
            seat.RecallCard(pieceId);

        // Only one piece can be held, and the merge of the last one has been refused.
        seat.PutHeldPieceAway();
        var outcome = seat.Buy(pieceId, cell, place, netId: netId);

        if (outcome == Purchase.Bought)
            return;

        Refuse(outcome switch
        {
            Purchase.NotEnoughGold => "Not enough gold",
            Purchase.NotInShop => $"User {Sender.PlayerId} not existed pieceId = {pieceId}",
            _ => $"there is no room for a piece {netId}",
        });
        Revoke(seat, netId, outcome == Purchase.NotEnoughGold ? BattleErrorCode.NOT_ENOUGH_GOLD : BattleErrorCode.DRAW_CHESS_NOT_FOUND);
    }

    /// <summary>Tells the client to remove the piece, and to take over the gold and the cards of the seat.</summary>
    protected void Revoke(QMGameManager seat, int netId, BattleErrorCode why) => Sender.Send(new S2C_RevokeBuyChess(
        why, new() { playerGold = seat.playerGold, listDrawChess = seat.roundInfo.drawChesses, pieceInstanceIdRevoke = netId }));
}

public sealed class M2SUserBuyChessHandler : BuyHandler
{
    private UserBuyChessPacket packet = null!;

    public override void Read(ByteReader reader) => packet = reader.Deserialize<UserBuyChessPacket>();

    public override void Process(QMGameManager seat) => Buy(seat, packet.pieceId, packet.pieceInstanceId);
}

/// <summary>A cell or place that has been taken meanwhile does not spoil the purchase: the piece goes to the bench.</summary>
public sealed class M2SUserBuyAndPutChessHandler : BuyHandler
{
    private UserBuyAndPutChessPacket packet = null!;

    private bool IsForBench => packet.gridPoint == BoardGeometryHexagon.EMPTY_GRID;

    public override void Read(ByteReader reader) => packet = reader.Deserialize<UserBuyAndPutChessPacket>();

    public override bool OnValidate(QMGameManager seat)
    {
        if (IsForBench ? packet.indexSlot < PlacePutChess.Count : CellSet.OwnHalf.Contains(packet.gridPoint))
            return true;

        Revoke(seat, packet.pieceInstanceId, BattleErrorCode.DRAW_CHESS_NOT_FOUND);
        return Refuse($"neither cell {packet.gridPoint} nor place {packet.indexSlot} is his");
    }

    public override void Process(QMGameManager seat) => Buy(seat, packet.pieceId, packet.pieceInstanceId, packet.gridPoint,
        IsForBench ? seat.chessBoard.FindPlaceWithIndex(packet.indexSlot) : null);
}

public sealed class M2SUserRerollPieceHandler : PlayerActionHandler
{
    public override bool OnValidate(QMGameManager seat)
    {
        if (seat.playerGold >= seat.rerollGold || !KnowsCards(seat))
            return true;

        Sender.Send(new S2C_RevokeReroll(BattleErrorCode.NOT_ENOUGH_GOLD, seat.playerGold));
        return Refuse($"User {Sender.PlayerId} not enough gold");
    }

    public override void Process(QMGameManager seat)
    {
        // He wanted other cards than those of the last round. The new round has brought them, so he pays nothing.
        if (KnowsCards(seat))
            seat.Reroll();

        TellHost(MessageType.OnUserRerollSuccess, new ChessPool.RerollData(seat.roundInfo.drawChesses, seat.playerGold));
    }
}

public sealed class M2SUserBuyExp : PlayerActionHandler
{
    public override bool OnValidate(QMGameManager seat)
    {
        if (seat.playerGold >= seat.expBundleCost)
            return true;

        Sender.Send(new S2C_RevokeBuyExp(BattleErrorCode.NOT_ENOUGH_GOLD, seat.playerGold, seat.playerExp, seat.playerLevel));
        return false;
    }

    public override void Process(QMGameManager seat) => seat.BuyExp();
}

public sealed class M2SUserLockDrawChess : PlayerActionHandler
{
    // None from a client that does not say whether it has shut or opened the lock. Then an open lock is shut, and a shut one opened.
    private bool? isShut;

    public override void Read(ByteReader reader) => isShut = reader.Left > 0 ? reader.GetBool() : null;

    /// <summary>A new round opens the lock at both ends, so what a player did to it before he heard of that does not count.</summary>
    public override bool OnValidate(QMGameManager seat) => KnowsCards(seat) && seat.isLockDrawChess != isShut;

    public override void Process(QMGameManager seat) => seat.Post(MessageType.OnLockDrawChess);
}
