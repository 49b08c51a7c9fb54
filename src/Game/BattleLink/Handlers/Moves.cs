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

    public sealed override void Read(ByteReader reader) => packet = reader.Deserialize<T>();

    public sealed override bool OnValidate(QMGameManager seat) =>
        (piece = seat.FindOwnPiece(InstanceId)) is not null || Refuse($"target with instance {InstanceId} not found");

    public sealed override void Process(QMGameManager seat)
    {
        if (!Try(seat, piece!))
            Refuse($"the rules do not let him do that with piece {InstanceId} in {seat.gamePhase}");
    }

    protected abstract bool Try(QMGameManager seat, AIController piece);

    /// <summary>Puts the piece on a place of the bench. A piece that is there already changes places with it.</summary>
    protected static bool TryPlace(QMGameManager seat, AIController piece, int index) =>
        seat.chessBoard.FindPlaceWithIndex(index) is { } place && seat.Move(piece, place);
}

public sealed class M2SUserSellChessHandler : PieceHandler<UserSellChessPacket>
{
    protected override int InstanceId => packet.pieceInstanceId;

    protected override bool Try(QMGameManager seat, AIController piece) => seat.Sell(piece);
}

public sealed class M2SUserPutPieceToBoardHandler : PieceHandler<PutPieceToBoardPacket>
{
    protected override int InstanceId => packet.instanceId;

    protected override bool Try(QMGameManager seat, AIController piece) => seat.Move(piece, packet.gridPoint);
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
