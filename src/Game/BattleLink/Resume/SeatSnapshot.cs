/*
 * Turns a live seat into packets, and reads the bench back out of such a packet. Of builds on
 * BoardOf: it takes the board with the fallen included and adds what its own player needs besides.
 * The formation is written with the keys of chessPlayerOwnedOnBoard, units on the board with the
 * cell of their character, so in a fight one piece may be listed with two different cells. Bench
 * undoes the pairing of chessOnPool with benchPlaces.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>Writes a seat down as it is at this moment. What only the whole match knows, its host adds.</summary>
public static class SeatSnapshot
{
    /// <summary>For the seat's own player.</summary>
    public static ResumeUserDataPacket Of(QMGameManager seat)
    {
        // BoardOf sets neither the result nor the win streak, so both are added here. The fallen
        // are kept because LoadSide enters a unit without hit points too, only on no cell.
        var board = BoardOf(seat, withTheDead: true);
        (board.result, board.winStreak) = (seat.currBattleResult, seat.winStreak);

        return new ResumeUserDataPacket
        {
            listDrawChess = seat.roundInfo.drawChesses,
            boardInfo = board,
            playerChessPutOnBoard = [.. FormationOf(seat).Select(post => Write(post.Value, post.Key))],
            benchPlaces = [.. seat.chessBoard.GetAffected().Select(piece => (int)piece.indexPlace)],
            isWaitingPhase = seat.isWaitingPhase,
            isLockDrawChess = seat.isLockDrawChess,
            loseStreak = seat.loseStreak,
        };
    }

    /// <summary>For anybody.</summary>
    public static PlayerBoardInfoPacket BoardOf(QMGameManager seat, bool withTheDead)
    {
        return new PlayerBoardInfoPacket
        {
            hp = seat.playerHP,
            gold = seat.playerGold,
            kingLevel = seat.playerLevel,
            exp = seat.playerExp,
            chessOnBoard = Side(GameTag.Player),
            chessOnPool = seat.chessBoard.GetAffected().ConvertAll(Write),
            opponentId = seat.currOpponentId,
            opoonentChessOnBoard = Side(GameTag.Enemy),
            guests = seat.piecesManager.listChessOnBoard.FindAll(unit => unit.Exists() && unit is { IsGuest: true, hp: > 0 })
                .ConvertAll(WriteGuest),
            listChessOfPlayer = [.. FormationOf(seat).Select(post => Write(post.Value, post.Key))],
        };

        // Guests are left out whatever withTheDead says: they travel in the list of guests, and a
        // unit in both would be loaded twice.
        List<ChessInfoInGame> Side(string tag) =>
        [
            .. from unit in seat.piecesManager.listChessOnBoard
               where unit.Exists() && unit.Object.Tag == tag && !unit.IsGuest
               where withTheDead || unit.hp > 0
               select Write(unit),
        ];
    }

    /// <summary>Who waits on each place of the bench, if anybody.</summary>
    internal static ChessInfoInGame?[] Bench(this ResumeUserDataPacket packet)
    {
        var bench = new ChessInfoInGame?[PlacePutChess.Count];

        foreach (var (index, piece) in (packet.boardInfo?.chessOnPool ?? []).Index())
        {
            // Entry n of benchPlaces belongs to entry n of chessOnPool, since both come from
            // GetAffected. With places 2 and 5, the second piece lands on bench[5]; without
            // benchPlaces the comparison with null is false and it lands on bench[1].
            int place = index < packet.benchPlaces?.Length ? packet.benchPlaces[index] : index;

            // As uint, -1 becomes 4294967295, so this one test drops negative places as well as
            // those past the end.
            if ((uint)place < bench.Length)
                bench[place] = piece;
        }

        return bench;
    }

    private static IEnumerable<KeyValuePair<Cell, AIController>> FormationOf(QMGameManager seat) =>
        seat.piecesManager.chessPlayerOwnedOnBoard.Where(post => post.Value.Exists());

    private static ChessInfoInGame Write(AIController piece) => Write(piece, piece.Character.Cell);

    /// <summary>It travels as the unit that it was bought as, whatever a skill has turned it into.</summary>
    private static ChessInfoInGame Write(AIController piece, Cell cell) => new()
    {
        chessId = piece.Home.Id,
        chessInstanceId = piece.Object.GetNetId(),
        hp = piece.Character.totalAttr.currentHP,
        mana = piece.Character.totalAttr.currentMana,
        star = piece.Home.Star,
        gridPoint = cell,
    };

    /// <summary>
    /// LoadGuest spawns the unit anew and then overwrites its maximum and damage with these, before
    /// TakeNumbers caps the hit points at that maximum.
    /// </summary>
    private static GuestInGame WriteGuest(AIController guest) => new()
    {
        unit = Write(guest),
        isPlayer = guest.isPlayer,
        isSummon = guest.Home is SummonData,
        mirrorColour = guest.Character is { IsAMirror: true, MirrorColour: var tint } ? [tint.X, tint.Y, tint.Z, tint.W] : null,
        maxHP = guest.Character.totalAttr.maxHP,
        atkDamage = guest.Character.totalAttr.atkDamage,
    };
}
