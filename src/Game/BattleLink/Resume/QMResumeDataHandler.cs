using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>Lays the player's table as the server says that his seat is, whatever lay on it before.</summary>
public sealed partial class QMResumeDataHandler(QMGameManager player)
{
    /// <summary>By then all pieces have arrived, and the panel of synergies can count them.</summary>
    private const float SecondsBeforeSynergies = 0.5f;

    private ChessManager Pieces => player.piecesManager;

    private ChessBoardHexagon Board => player.chessBoard;

    /// <summary>
    /// For a player who comes back: everything anew, in the phase in which the match is. A fight goes on from where it stands.
    /// </summary>
    public void LoadDataPacket(ResumeUserDataPacket packet)
    {
        // The match has not begun, and nothing has been missed.
        if (packet is not { cooldownData: { } clock, boardInfo: { } board })
            return;

        ClearTable();
        (player.gamePhase, player.isWaitingPhase) = (clock.gamePhase, packet.isWaitingPhase);
        (player.currBattleResult, player.processedFinishedRound) = (board.result, board.result != BattleResult.NONE);
        player.currOpponentId = board.opponentId ?? "";

        if (packet.isWaitingPhase)
            player.listRoundWaitedPhase.Add(clock.round);

        LoadNumbers(packet, board);
        LoadShop(packet);

        bool isInFight = player.IsBoardBusy && !player.IsReadyPhase;

        if (isInFight)
            LoadFight(packet, board);
        else
            LoadPlayerChessOnBoard(packet);

        LoadPlayerChessOnPool(packet);

        // In READY the tick lets the opponent in, as it would have for a player who had stayed.
        player.listEnemy = [.. (board.opoonentChessOnBoard ?? []).Select(unit =>
            new PiecesInfo(unit.chessId, unit.star, ChessBoardHexagon.OppositeOf(unit.gridPoint.ToCell())))];
        player.Post(MessageType.OnCooldown, clock);

        if (player.IsFighting)
            FightOn();

        Show();

        if (packet.roundResult is { } results)
            player.Post(MessageType.OnRoundResult, QMDataManager.cacheRoundResult = results, MessageBus.NextUpdate);
    }

    private void ClearTable()
    {
        var army = player.OwnPieces.Union(Pieces.chessPlayerOwnedOnBoard.Values).Where(piece => piece.Exists()).ToList();
        Pieces.ClearAllPieces();
        Pieces.chessPlayerOwnedOnBoard.Clear();
        player.UpgradeCharacterController.ForgetRequests();
        army.ForEach(player.TakeAway);
        player.RestoreFormation();
        player.HideOpponent();
    }

    private void LoadNumbers(ResumeUserDataPacket packet, PlayerBoardInfoPacket board)
    {
        player.RestoreKing(board.hp);

        // The level first: it decides how much experience makes the next one.
        (player.playerGold, player.playerLevel, player.playerExp) = (board.gold, board.kingLevel, board.exp);
        (player.winStreak, player.loseStreak, player.isLockDrawChess) = (board.winStreak, packet.loseStreak, packet.isLockDrawChess);
    }

    private void LoadShop(ResumeUserDataPacket packet)
    {
        player.UnansweredRerolls = 0;
        player.World.Bus.Post(this, MessageType.OnSendReRollData, new ChessPool.RerollData(packet.listDrawChess ?? [], -1));
    }

    private void LoadPlayerChessOnBoard(ResumeUserDataPacket packet)
    {
        foreach (var info in packet.playerChessPutOnBoard ?? [])
        {
            var cell = FreeCellFor(info);

            if (Enter(info, GameTag.Player, cell) is { } piece)
                Pieces.chessPlayerOwnedOnBoard[cell] = piece;
        }

        CheckMerges();
    }

    /// <summary>A merge that the server has refused or never heard of is made again.</summary>
    private void CheckMerges()
    {
        foreach (var (cell, piece) in Pieces.chessPlayerOwnedOnBoard)
            player.RequestMergeCheck(new PutPieceInfo(piece.Object, cell, cell));
    }

    private void LoadPlayerChessOnPool(ResumeUserDataPacket packet)
    {
        foreach (var (place, info) in Board.PlacesPutChessIn.Zip(packet.Bench()))
        {
            if (info is not null && place.Chess is null && Create(info, GameTag.Player) is { } piece)
            {
                piece.Transform.Position = place.Transform.Position;
                Board.PutPieceToPlace(piece.Object, place);
            }
        }
    }

    /// <summary>Both sides where they stand now. The fallen are among them: they count for the synergies.</summary>
    private void LoadFight(ResumeUserDataPacket packet, PlayerBoardInfoPacket board)
    {
        List<(AIController Unit, ChessInfoInGame Info)> units =
            [.. LoadSide(board.chessOnBoard, GameTag.Player), .. LoadSide(board.opoonentChessOnBoard, GameTag.Enemy)];

        foreach (var info in packet.playerChessPutOnBoard ?? [])
        {
            if (player.FindOwnPiece(info.chessInstanceId) is { } piece)
                Pieces.chessPlayerOwnedOnBoard[FreeCellFor(info)] = piece;
        }

        player.IsOpponentSpawned = true;
        player.ShowOpponentKing();

        // Synergies bring hit points of their own, so they come first. They are not for those who were called later.
        if (player.IsFighting)
            player.PrepareFight(isUnderWay: true);

        foreach (var guest in board.guests ?? [])
        {
            if (guest.unit is { } info && LoadGuest(guest, info) is { } unit)
                units.Add((unit, info));
        }

        foreach (var (unit, info) in units)
        {
            TakeNumbers(unit, info);
            unit.Object.Active = Board.GridForChessObj(unit.Object) != BoardGeometryHexagon.EMPTY_GRID;
        }
    }

    private static void TakeNumbers(AIController unit, ChessInfoInGame info) =>
        (unit.hp, unit.mana) = (Math.Min(info.hp, unit.Character.totalAttr.maxHP), info.mana);

    private IEnumerable<(AIController Unit, ChessInfoInGame Info)> LoadSide(List<ChessInfoInGame>? side, string tag)
    {
        foreach (var info in side ?? [])
        {
            if (Enter(info, tag, info.hp > 0 ? info.gridPoint.ToCell() : BoardGeometryHexagon.EMPTY_GRID) is { } unit)
                yield return (unit, info);
        }
    }

    private AIController? LoadGuest(GuestInGame guest, ChessInfoInGame info)
    {
        var (tag, cell) = (guest.isPlayer ? GameTag.Player : GameTag.Enemy, info.gridPoint.ToCell());

        // Where a fight is only shown, somebody may still stand there: the piece, say, that has just fallen and rises again.
        if (Board.IsPieceOnGridPoint(cell))
            cell = Board.FindRandomEmptySquareSurround(cell.X, cell.Y)?.Cell ?? cell;

        var unit = guest.isSummon
            ? player.SpawnAMinion(info.chessId, info.star, tag, cell)
            : player.SpawnACharacter(info.chessId, info.star, tag, cell);

        if (unit is null)
            return null;

        if (player.IsBotViewBoard)
            unit.Object.SetNetId(info.chessInstanceId);

        BoardFight.Of(player).AddGuest(unit);
        (unit.Character.totalAttr.maxHP, unit.Character.totalAttr.atkDamage) = (guest.maxHP, guest.atkDamage);

        if (guest.mirrorColour is { Length: 4 } colour)
            BuffMirrorImage.TurnIntoImage(unit.Character, new Vector4(colour));

        return unit;
    }

    private void FightOn()
    {
        player.Post(MessageType.OnBattlePhase);

        // The server's copy may have been decided already, and nobody is left to die.
        if (Pieces.IsAllEnemiesDied() != Pieces.IsAllPlayerDied())
            player.FinishFight(Pieces.IsAllEnemiesDied() ? BattleResult.WIN : BattleResult.LOSE);
    }

    /// <summary>Its own cell of the formation; when that is none or taken, any.</summary>
    private Cell FreeCellFor(ChessInfoInGame info)
    {
        var cell = info.gridPoint.ToCell();
        bool isFree = CellSet.OwnHalf.Contains(cell) && !Pieces.chessPlayerOwnedOnBoard.ContainsKey(cell);
        return isFree ? cell : Board.FindRandomEmptyPlayerGrid();
    }

    /// <summary>Brings a unit into the list of the board, and onto a cell if that is free.</summary>
    private AIController? Enter(ChessInfoInGame info, string tag, Cell cell)
    {
        if (Create(info, tag) is not { } unit)
            return null;

        unit.Init(player, null);
        Pieces.listChessOnBoard.Add(unit);

        if (Board.IsFreeGrid(cell))
            Board.SpawnPlayerToBoard(unit.Object, cell, isPlayer: tag == GameTag.Player);

        return unit;
    }

    private AIController? Create(ChessInfoInGame info, string tag)
    {
        if (CharacterData.TryCreate(info.chessId, Math.Max(info.star, 1)) is not { } definition)
            return null;

        var unit = player.CreatePiece(definition, tag);

        // The opponent's copy is nobody's to name, and must not take a number that one of the player's pieces needs. Only who looks on
        // has all the numbers from the battle server.
        if (tag == GameTag.Player || player.IsBotViewBoard)
            unit.Object.SetNetId(info.chessInstanceId);

        if (tag == GameTag.Player)
            player.Screen?.AddNewAIStar(unit, delay: 0);

        return unit;
    }

    private void Show()
    {
        player.RedHighlightExcessChessPiece();
        player.Screen?.LoadHomeKingUI(player);
        player.World.Bus.Post(this, MessageType.OnUserResumeGame, player.PlayerId, delay: SecondsBeforeSynergies);

        if (player.playerHP < 1)
            player.World.Bus.Post(this, MessageType.OnEndBattleForUser, player, QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER);
    }
}
