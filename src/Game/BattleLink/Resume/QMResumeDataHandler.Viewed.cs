using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// The same for a seat that only shows somebody else's board.
public sealed partial class QMResumeDataHandler
{
    // The picture is a moment older than the fight, so a piece that walks may be a step ahead of it.
    private const int StepsAhead = 1;

    /// <summary>
    /// Lays another player's board: his fight from where it stands if he has one, and else his formation. It moves to the position first.
    /// </summary>
    /// <param name="phase">Of the match.</param>
    /// <param name="isUndecided">His own fight goes on, though that of the battle server may have left nobody on one side.</param>
    public void LoadOtherPlayerBoard(PlayerBoardInfoPacket board, GamePhase phase, bool isUndecided, Vector3 position)
    {
        bool hasFight = isUndecided || phase != GamePhase.PREPARE && HasAnybody(isPlayer: true) && HasAnybody(isPlayer: false);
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

        // Of the player's pieces only the living are listed as being on the board. The fallen are found in his formation. When they are all
        // that is left of it, their death would end the fight here.
        if (HasAnybody(isPlayer: true))
            (board.chessOnBoard ??= []).AddRange((board.listChessOfPlayer ?? []).Where(info => info.hp < 1 && !IsOnBoard(info)));

        LoadFight(packet, board);
        player.SpawnEnemyModelInPool(
            (board.listOpponentPool ?? []).Select(pair => new PiecesInfo(pair.X, pair.Y, BoardGeometryHexagon.EMPTY_GRID)));

        if (player.IsReadyPhase)
            player.PrepareFight();
        else
            player.Post(MessageType.OnBattlePhase);

        bool IsOnBoard(ChessInfoInGame info) => board.chessOnBoard.Exists(other => other.chessInstanceId == info.chessInstanceId);

        bool HasAnybody(bool isPlayer) => (isPlayer ? board.chessOnBoard : board.opoonentChessOnBoard)?.Count > 0
            || board.guests?.Exists(guest => guest.isPlayer == isPlayer) == true;
    }

    /// <summary>
    /// Brings the fight that is shown in line with that of the battle server, whose dice fall otherwise: who has fallen, how the others
    /// are, and where they stand.
    /// </summary>
    /// <returns>False for a board that is no later moment of this fight. Nothing has changed then.</returns>
    public bool FollowFight(PlayerBoardInfoPacket board)
    {
        List<ChessInfoInGame> standing = [.. board.chessOnBoard ?? [], .. board.opoonentChessOnBoard ?? []];
        standing.RemoveAll(info => info.hp < 1);

        if (!player.IsFighting || !standing.TrueForAll(info => Find(info) is not null))
            return false;

        // Whom a skill has called comes before anybody falls, or a side might be over too soon.
        foreach (var guest in board.guests ?? [])
        {
            if (guest.unit is { } info && (Find(info) ?? LoadGuest(guest, info)) is not null)
                standing.Add(info);
        }

        var living = Pieces.listChessOnBoard.FindAll(unit => unit.Exists() && !unit.Character.IsDied);
        var fallen = living.FindAll(unit => !standing.Exists(info => info.chessInstanceId == unit.Object.GetNetId()));

        // A player's own fight may go on when the battle server's is over, and end otherwise. One of each side stands until that is known.
        foreach (var side in living.GroupBy(unit => unit.Object.Tag))
        {
            if (side.All(fallen.Contains))
                fallen.Remove(side.Last());
        }

        standing.ForEach(info => Follow(Find(info)!, info));
        Fell(fallen);
        return true;

        AIController? Find(ChessInfoInGame info) =>
            Pieces.GetChessByNetworkInstanceId(info.chessInstanceId) is { Character.IsDied: false } unit ? unit : null;
    }

    /// <summary>The fight that is shown ends as the battle server has said.</summary>
    public void EndFight(BattleResult result)
    {
        if (result != BattleResult.DRAW)
            Fell(Pieces.GetChessByTag(result == BattleResult.WIN ? GameTag.Enemy : GameTag.Player, aliveOnly: true));

        // A unit that is about to rise from the dead would keep the fight open.
        player.FinishFight(result);
    }

    /// <summary>No fight goes on where nobody looks.</summary>
    public void ClearOtherPlayerBoard()
    {
        (player.gamePhase, player.currBattleResult) = (GamePhase.PREPARE, BattleResult.NONE);
        ClearTable();
        player.Post(MessageType.OnPreparePhase, null);
    }

    // When the last unit of a side has died nobody is updated any more, so each is told at once that it dies.
    private static void Fell(List<AIController> units)
    {
        units.ForEach(unit => unit.hp = 0);
        units.ForEach(unit => unit.aIBehavior?.OnDie());
    }

    private void Follow(AIController unit, ChessInfoInGame info)
    {
        TakeNumbers(unit, info);
        var (from, to) = (unit.Character.Cell, info.gridPoint.ToCell());

        if (BoardGeometryHexagon.IsGridCollide(from, to, StepsAhead) || !Board.IsFreeGrid(to) || !unit.Character.IsDoneUseSkill)
            return;

        unit.SetAttackState(false);
        unit.nextMovePos = to;
        unit.characterBTBaked?.WaitForMove();
        Board.MovePiece(unit.Object, from, to);
    }
}
