using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// What a player may ask: another one's board, his own after he was away, and how the match stands. About a player who does not exist
// he hears nothing.
public partial class QMBattleServer
{
    private void ListenForQuestions()
    {
        Listen(MessageType.OnUserRequestViewPlayerBoard, OnUserViewPlayerBoard);
        Listen(MessageType.OnUserResumeGame, (seat, _) => OnUserResumeGame(seat));
        Listen(MessageType.OnUserApplicationResume, (seat, _) => OnUserApplicationResume(seat));
        Listen(MessageType.OnUserRequestViewStatistic, OnUserViewStatistic);
    }

    private void OnUserViewPlayerBoard(UserBattleDataBundle asker, string viewedId)
    {
        if (SeatOf(viewedId)?.gameManager is not { } viewed)
            return;

        match.Watch(viewed);
        var board = SeatSnapshot.BoardOf(viewed, withTheDead: !viewed.IsBattlePhase);
        AddTally(board, viewed);
        board.result = BattleResult.DRAW;
        board.listOpponentPool = SeatOf(viewed.currOpponentId)?.gameManager?.chessBoard.ListPieceOnPool()
            .ConvertAll(piece => new Cell(piece.Id, piece.Star));

        asker.Send(new S2C_ViewPlayerBoard(board));
    }

    private void OnUserResumeGame(UserBattleDataBundle seat)
    {
        // He was away before the match began: it only waits for him to say that he is there.
        if (seat.gameManager is not { } player || match.gamePhase == GamePhase.INIT)
        {
            OnGetUserInitBattleData(seat);
            return;
        }

        // From here on he fights himself, though his first heartbeat is yet to come.
        player.timeHeartBeat = player.World.Clock.Seconds;

        // He begins anew with what he is told, so no merge comes for it.
        player.PutHeldPieceAway();
        var snapshot = SeatSnapshot.Of(player);
        (snapshot.cooldownData, snapshot.roundResult) = (match.cooldownData, match.RoundResult());
        AddTally(snapshot.boardInfo!, player);
        seat.Send(new S2C_ResumePlayerData(snapshot));
    }

    private static void OnUserApplicationResume(UserBattleDataBundle seat)
    {
        if (seat.gameManager is { } player)
            seat.Send(new S2C_UserApplicationResume(player.playerHP, player.playerGold, player.playerLevel));
    }

    private void OnUserViewStatistic(UserBattleDataBundle asker, int round)
    {
        if (matchLog.getSnapshotLog(round) is { } snapshot)
            asker.Send(new S2C_ViewStatistic(snapshot));
    }

    private void AddTally(PlayerBoardInfoPacket board, QMGameManager player) =>
        (board.Win, board.Lose) = match.cachingResult.Of(player.MessageFilter);
}
