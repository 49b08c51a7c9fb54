using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Merge;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// For a player who has been there all the time. He looks at his table and may hold a piece, so what is right is not touched.
public sealed partial class QMResumeDataHandler
{
    /// <summary>Puts right what differs, but only while both ends are between fights.</summary>
    /// <returns>The first difference, if there was one.</returns>
    public string? Mend(ResumeUserDataPacket packet)
    {
        bool isSeatPreparing = packet.isWaitingPhase || packet.cooldownData?.gamePhase == GamePhase.PREPARE;

        if (!isSeatPreparing || player.IsBoardBusy || packet.boardInfo is not { } board)
            return null;

        var (here, there) = (SeatState.Of(player), SeatState.Of(packet));

        if (here.FirstDifference(there) is not { } difference)
            return null;

        LoadNumbers(packet, board);

        if (!player.roundInfo.drawChesses.SequenceEqual(packet.listDrawChess ?? []))
            LoadShop(packet);

        if (!here.HasSameArmy(there))
            MendArmy(packet);

        MendOrder(packet.playerChessPutOnBoard ?? []);
        Show();
        return difference;
    }

    /// <summary>Who stands in a wrong place hops to the right one, who is too many goes in a puff, and who is missing comes.</summary>
    private void MendArmy(ResumeUserDataPacket packet)
    {
        var (formation, bench) = (packet.playerChessPutOnBoard ?? [], packet.Bench());

        // All of them make way first: they may be in each other's places.
        var strays = player.OwnPieces.FindAll(piece => !Is(piece, piece.indexPlace == AIController.NotOnBench
            ? formation.Find(info => info.gridPoint.ToCell() == piece.Character.Cell)
            : bench[piece.indexPlace]));
        strays.ForEach(player.TakeOutOfPlay);

        foreach (var (place, info) in Board.PlacesPutChessIn.Zip(bench))
        {
            if (Recall(info) is { } piece)
                Board.PutPieceToPlace(piece.Object, place);
        }

        foreach (var info in formation)
        {
            var cell = info.gridPoint.ToCell();

            if (!CellSet.OwnHalf.Contains(cell) || !Board.IsFreeGrid(cell))
                continue;

            if (Recall(info) is { } piece)
            {
                Pieces.listChessOnBoard.Add(piece);
                Board.SetPiece(piece.Object, cell);
                piece.JumpTo(Board.PointOf(cell));
            }
            else
            {
                Enter(info, GameTag.Player, cell);
            }
        }

        MergeShow.DestroyAffectiveWithIgnore(strays);
        LoadPlayerChessOnPool(packet);
        Pieces.SaveChessPlayerOwned();
        CheckMerges();

        AIController? Recall(ChessInfoInGame? info)
        {
            if (strays.Find(stray => Is(stray, info)) is not { } piece)
                return null;

            strays.Remove(piece);
            piece.Object.Tag = GameTag.Player;
            return piece;
        }
    }

    /// <summary>Nobody sees the order in which the pieces came to the board, but it decides who goes when there are too many.</summary>
    private void MendOrder(List<ChessInfoInGame> formation)
    {
        var ordered = Pieces.OwnOnBoard().OrderBy(piece => formation.FindIndex(info => Is(piece, info))).ToList();
        Pieces.listChessOnBoard.Clear();
        Pieces.listChessOnBoard.AddRange(ordered);
        Pieces.SaveChessPlayerOwned();
    }

    private static bool Is(AIController piece, ChessInfoInGame? info) =>
        piece.Object.GetNetId() == info?.chessInstanceId && piece.IsCopyOf(info.chessId, info.star);
}
