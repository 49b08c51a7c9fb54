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
        var board = BoardOf(seat, withTheDead: true);
        (board.result, board.winStreak) = (seat.currBattleResult, seat.winStreak);

        return new ResumeUserDataPacket
        {
            listDrawChess = seat.roundInfo.drawChesses,
            boardInfo = board,
            playerChessPutOnBoard = [.. FormationOf(seat).Select(post => ChessInfoInGame.Of(post.Value, post.Key))],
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
            chessOnPool = seat.chessBoard.GetAffected().ConvertAll(ChessInfoInGame.Of),
            opponentId = seat.currOpponentId,
            opoonentChessOnBoard = Side(GameTag.Enemy),
            guests = seat.piecesManager.listChessOnBoard.FindAll(unit => unit.Exists() && unit is { IsGuest: true, hp: > 0 })
                .ConvertAll(GuestInGame.Of),
            listChessOfPlayer = [.. FormationOf(seat).Select(post => ChessInfoInGame.Of(post.Value, post.Key))],
        };

        List<ChessInfoInGame> Side(string tag) =>
        [
            .. from unit in seat.piecesManager.listChessOnBoard
               where unit.Exists() && unit.Object.Tag == tag && !unit.IsGuest
               where withTheDead || unit.hp > 0
               select ChessInfoInGame.Of(unit),
        ];
    }

    private static IEnumerable<KeyValuePair<Cell, AIController>> FormationOf(QMGameManager seat) =>
        seat.piecesManager.chessPlayerOwnedOnBoard.Where(post => post.Value.Exists());
}
