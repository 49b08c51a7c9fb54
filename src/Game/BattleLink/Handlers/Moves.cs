using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// What a player does with one of his pieces. Of all that he says only the piece and its goal count: the seat knows what it
// is and where it comes from. Of most refusals he learns when he next compares his table.

public abstract class PieceHandler<T> : PlayerActionHandler where T : IRecord
{
    private AIController? piece;

    protected T packet { get; private set; } = default!;

    protected abstract int InstanceId { get; }

    protected virtual bool IsMove => true;

    public sealed override void Read(ByteReader reader) => packet = reader.Deserialize<T>();

    public sealed override bool OnValidate(QMGameManager seat)
    {
        if ((piece = seat.FindOwnPiece(InstanceId)) is not null)
            return true;

        if (!seat.IsReadyPhase)
            return Refuse($"target with instance {InstanceId} not found");

        // As the preparation ends, both ends sell who is too many and finds no place on the bench. Who still moves such a piece
        // has made room for it in the last moment, and too late. One whose merge came as late is his all the same, after the fight.
        if (IsMove && seat.IsFreeNetId(InstanceId))
            Revoke(seat, InstanceId, BattleErrorCode.CHARACTER_DATA_NOT_FOUND);

        return false;
    }

    public sealed override void Process(QMGameManager seat)
    {
        // It was bought as the preparation ended, when those who were too many had filled the bench here but not yet there.
        if (piece == seat.HeldPiece && !piece!.IsWaittingUpgrade && !seat.chessBoard.IsFull)
            seat.PutHeldPieceAway();

        if (!Try(seat, piece!))
            Refuse($"the rules do not let him do that with piece {InstanceId} in {seat.gamePhase}");
    }

    protected abstract bool Try(QMGameManager seat, AIController piece);

    /// <summary>Who waits on that place goes to where the piece comes from.</summary>
    protected static bool TryPlace(QMGameManager seat, AIController piece, int index) =>
        seat.chessBoard.FindPlaceWithIndex(index) is { } place && seat.Move(piece, place);
}

public sealed class M2SUserSellChessHandler : PieceHandler<UserSellChessPacket>
{
    protected override int InstanceId => packet.pieceInstanceId;

    protected override bool IsMove => false;

    protected override bool Try(QMGameManager seat, AIController piece) => seat.Sell(piece);
}

public sealed class M2SUserPutPieceToBoardHandler : PieceHandler<PutPieceToBoardPacket>
{
    protected override int InstanceId => packet.instanceId;

    protected override bool Try(QMGameManager seat, AIController piece)
    {
        if (!seat.Move(piece, packet.gridPoint))
            return false;

        // After a move of the last moment he names his whole formation, in the order that it has at his end.
        if (seat.IsReadyPhase)
            seat.piecesManager.MakeNewest(piece);

        return true;
    }
}

public sealed class M2SUserPutPieceToPoolHandler : PieceHandler<PutPieceToPoolPacket>
{
    protected override int InstanceId => packet.instanceId;

    protected override bool Try(QMGameManager seat, AIController piece) => TryPlace(seat, piece, packet.indexPlace);
}

public sealed class M2SUserSwapPieceToPooldHandler : PieceHandler<SwapPieceToPoolPacket>
{
    protected override int InstanceId => packet.instanceId;

    protected override bool Try(QMGameManager seat, AIController piece) => TryPlace(seat, piece, packet.indexPlace);
}
