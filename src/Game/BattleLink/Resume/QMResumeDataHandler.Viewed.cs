using System.Numerics;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// The same for a seat that only shows somebody else's board.
public sealed partial class QMResumeDataHandler
{
    /// <summary>
    /// Lays another player's board: his fight from where it stands if he has one, and else his formation. It moves to the position first.
    /// </summary>
    /// <param name="phase">Of the match.</param>
    public void LoadOtherPlayerBoard(PlayerBoardInfoPacket board, GamePhase phase, Vector3 position)
    {
        bool hasFight = phase != GamePhase.PREPARE && HasAnybody(isPlayer: true) && HasAnybody(isPlayer: false);
        var packet = new ResumeUserDataPacket { boardInfo = board, playerChessPutOnBoard = board.listChessOfPlayer ?? board.chessOnBoard };

        ClearOtherPlayerBoard();
        player.Transform.Position = position;
        player.gamePhase = !hasFight ? GamePhase.PREPARE : phase == GamePhase.READY ? phase : GamePhase.BATTLE;
        player.currOpponentId = board.opponentId ?? "";
        LoadNumbers(packet, board);
        LoadPlayerChessOnPool(packet);

        if (!hasFight)
        {
            LoadPlayerChessOnBoard(packet);
            return;
        }

        LoadFight(packet, board);
        player.SpawnEnemyModelInPool(
            (board.listOpponentPool ?? []).Select(pair => new PiecesInfo(pair.X, pair.Y, BoardGeometryHexagon.EMPTY_GRID)));

        if (player.IsReadyPhase)
            player.PrepareFight();
        else
            player.Post(MessageType.OnBattlePhase);

        bool HasAnybody(bool isPlayer) => (isPlayer ? board.chessOnBoard : board.opoonentChessOnBoard)?.Count > 0
            || board.guests?.Exists(guest => guest.isPlayer == isPlayer) == true;
    }

    /// <summary>No fight goes on where nobody looks.</summary>
    public void ClearOtherPlayerBoard()
    {
        (player.gamePhase, player.currBattleResult) = (GamePhase.PREPARE, BattleResult.NONE);
        ClearTable();
        player.Post(MessageType.OnPreparePhase, null);
    }
}
