using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Match;

namespace Quellmark.Harness;

/// <summary>Holds a player's table against his seat on the battle server. Ask between fights, when nothing is on the wire.</summary>
public static class SeatComparison
{
    /// <summary>Such as "gold: 7 here, 5 there", where here is the table; none when they agree.</summary>
    public static string? FirstDifference(QMGameManager table, QMGameManager seat) =>
        Disorder(table, "table") ?? Disorder(seat, "seat") ?? StateOf(table).FirstDifference(StateOf(seat));

    public static SeatState StateOf(QMGameManager seat)
    {
        using var _ = seat.World.Enter();
        return SeatState.Of(seat);
    }

    /// <summary>Each end keeps several books of where its pieces are. Two ends that are wrong alike are still wrong.</summary>
    public static string? Disorder(QMGameManager seat, string end)
    {
        if (seat.IsBoardBusy)
            return null;

        var (board, formation) = (seat.chessBoard, seat.piecesManager.chessPlayerOwnedOnBoard);
        var standing = seat.piecesManager.listChessOnBoard.FindAll(unit => unit.Exists());

        foreach (var cell in CellSet.All)
        {
            if (board.GetPiece(cell).chessObj != (formation.TryGetValue(cell, out var piece) && piece.Exists() ? piece.Object : null))
                return $"the {end}'s board and formation differ on cell {cell}";
        }

        if (!standing.SequenceEqual(formation.Values.Where(piece => piece.Exists())))
            return $"the {end}'s list of units is not its formation";

        if (board.GetAffected().Find(piece => standing.Contains(piece) || board.FindPlaceWithIndex(piece.indexPlace)?.Chess != piece.Object)
            is { } misplaced)
        {
            return $"the {end}'s {misplaced.Home} is not only where its place of the bench says";
        }

        return seat.playerGold < 0 ? $"the {end} has {seat.playerGold} gold" : null;
    }
}
