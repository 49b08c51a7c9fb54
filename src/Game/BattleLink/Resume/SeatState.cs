/*
 * Flattens a seat's packet into three arrays of named texts, so that two seats can be compared
 * entry by entry. Both sides pass through the same constructor, which puts each name at the same
 * index on either side. FirstDifference looks at the numbers, then the army, then the order, and
 * stops at the first mismatch.
 */
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>All of a seat on which the player and the server have to agree between fights, written down to be compared.</summary>
public sealed class SeatState
{
    private static readonly Cell[] ownCells = [.. CellSet.OwnHalf];

    private readonly (string Name, string Value)[] numbers;
    private readonly (string Name, string Value)[] army;
    private readonly (string Name, string Value)[] order;

    private SeatState(ResumeUserDataPacket seat)
    {
        var board = seat.boardInfo ?? new PlayerBoardInfoPacket();
        var formation = seat.playerChessPutOnBoard ?? [];
        var bench = seat.Bench();

        numbers =
        [
            ("hit points", $"{board.hp}"), ("gold", $"{board.gold}"), ("level", $"{board.kingLevel}"), ("experience", $"{board.exp}"),
            ("streaks", $"{board.winStreak} won, {seat.loseStreak} lost"),
            ("shop", $"[{string.Join(' ', seat.listDrawChess ?? [])}]"), ("lock", $"{seat.isLockDrawChess}"),
        ];

        // One entry for each bench place and each cell of the own half, occupied or not, so the
        // length does not depend on the pieces. A formation piece outside that half shows up only
        // in the order below.
        army =
        [
            .. bench.Select((piece, place) => ($"bench place {place}", Describe(piece))),
            .. ownCells.Select(cell => ($"cell {cell}", Describe(formation.Find(piece => piece.gridPoint.ToCell() == cell)))),
        ];

        // It decides who goes when there are too many.
        order = [("order of the formation", string.Join(' ', formation.Select(piece => piece.gridPoint.ToCell())))];
    }

    public static SeatState Of(ResumeUserDataPacket snapshot) => new(snapshot);

    public static SeatState Of(QMGameManager seat) => new(SeatSnapshot.Of(seat));

    /// <summary>Such as "gold: 7 here, 5 there"; none when all is equal.</summary>
    public string? FirstDifference(SeatState there) =>
        FirstOf(numbers, there.numbers) ?? FirstOf(army, there.army) ?? FirstOf(order, there.order);

    /// <summary>
    /// Leaves out gold, shop and the like, and also the order in which the formation was filled.
    /// </summary>
    public bool HasSameArmy(SeatState there) => FirstOf(army, there.army) is null;

    /// <summary>
    /// Hit points and mana are not part of the text, so a difference in them goes unreported.
    /// </summary>
    private static string Describe(ChessInfoInGame? piece) =>
        piece is null ? "nobody" : $"unit {piece.chessId} of star {piece.star} (number {piece.chessInstanceId})";

    /// <summary>
    /// Zip pairs by index and stops at the shorter array, so entries must keep their places and
    /// number. A result reads like "bench place 2: nobody here, unit 14 of star 1 (number 30)
    /// there".
    /// </summary>
    private static string? FirstOf((string Name, string Value)[] here, (string Name, string Value)[] there) => here.Zip(there)
        .Where(pair => pair.First != pair.Second)
        .Select(pair => $"{pair.First.Name}: {pair.First.Value} here, {pair.Second.Value} there")
        .FirstOrDefault();
}
