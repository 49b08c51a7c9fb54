using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// What a player may ask: another one's board, his own after he was away, and how the match stands. About a player who does not exist
// he hears nothing.
public partial class QMBattleServer
{
    private void ListenForQuestions()
    {
        Listen(MessageType.OnUserViewPlayerBoard, OnUserViewPlayerBoard);
        Listen(MessageType.OnUserResumeGame, OnUserResumeGame);
        Listen(MessageType.OnUserApplicationResume, (seat, _) => OnUserApplicationResume(seat));
        Listen(MessageType.OnUserViewStatistic, OnUserViewStatistic);
    }

    private void OnUserViewPlayerBoard(UserBattleDataBundle asker, object? viewedId)
    {
        if (SeatOf(viewedId)?.gameManager is not { } viewed)
            return;

        var board = BoardOf(viewed, withTheDead: !viewed.IsBattlePhase);
        board.result = BattleResult.DRAW;
        board.listOpponentPool = SeatOf(viewed.currOpponentId)?.gameManager?.chessBoard.ListPieceOnPool()
            .ConvertAll(piece => new Cell(piece.Id, piece.Star));

        asker.Send(new S2C_ViewPlayerBoard(board));
    }

    private void OnUserResumeGame(UserBattleDataBundle seat, object? askedId)
    {
        if (SeatOf(askedId) != seat)
            return;

        // He was away before the match began: it only waits for him to say that he is there.
        if (seat.gameManager is not { } player || match.gamePhase == GamePhase.INIT)
        {
            OnGetUserInitBattleData(seat);
            return;
        }

        var board = BoardOf(player, withTheDead: true);
        (board.result, board.winStreak) = (player.currBattleResult, player.winStreak);

        seat.Send(new S2C_ResumePlayerData(new ResumeUserDataPacket
        {
            cooldownData = match.cooldownData,
            listDrawChess = player.roundInfo.drawChesses,
            boardInfo = board,
            playerChessPutOnBoard = [.. FormationOf(player).Select(AtItsPost)],
            roundResult = match.RoundResult(),
        }));
    }

    private static void OnUserApplicationResume(UserBattleDataBundle seat)
    {
        if (seat.gameManager is { } player)
            seat.Send(new S2C_UserApplicationResume(player.playerHP, player.playerGold, player.playerLevel));
    }

    private void OnUserViewStatistic(UserBattleDataBundle asker, object? data)
    {
        if (data is int round && matchLog.getSnapshotLog(round) is { } snapshot)
            asker.Send(new S2C_ViewStatistic(snapshot));
    }

    private PlayerBoardInfoPacket BoardOf(QMGameManager player, bool withTheDead)
    {
        var (wins, others) = match.cachingResult.Of(player.MessageFilter);

        return new PlayerBoardInfoPacket
        {
            hp = player.playerHP,
            gold = player.playerGold,
            kingLevel = player.playerLevel,
            exp = player.playerExp,
            chessOnBoard = Side(GameTag.Player),
            chessOnPool = player.chessBoard.GetAffected().ConvertAll(ChessInfoInGame.Of),
            opponentId = player.currOpponentId,
            opoonentChessOnBoard = Side(GameTag.Enemy),
            listChessOfPlayer = [.. FormationOf(player).Select(post => ChessInfoInGame.Of(post.Value))],
            Win = wins,
            Lose = others,
        };

        List<ChessInfoInGame> Side(string tag) => player.piecesManager.listChessOnBoard
            .FindAll(unit => unit.Exists() && unit.Object.Tag == tag && (withTheDead || unit.Character.totalAttr.currentHP > 0))
            .ConvertAll(ChessInfoInGame.Of);
    }

    private static IEnumerable<KeyValuePair<Cell, AIController>> FormationOf(QMGameManager player) =>
        player.piecesManager.chessPlayerOwnedOnBoard.Where(post => post.Value.Exists());

    /// <summary>A piece on the cell to which it returns, wherever the fight has taken it.</summary>
    private static ChessInfoInGame AtItsPost(KeyValuePair<Cell, AIController> post)
    {
        var piece = ChessInfoInGame.Of(post.Value);
        piece.gridPoint = new CellPoint(post.Key.X, post.Key.Y);
        return piece;
    }
}
