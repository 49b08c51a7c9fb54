using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// What a seat does when a phase begins. READY begins otherwise on a battle server, which knows all seats and pairs them. What comes then is
// the same on both: the ticks of READY prepare the fight (OnCooldown).
public partial class QMGameManager
{
    private const float SecondsBeforeBuffs = 0.5f;
    private const float SecondsUntilOpponentLeaves = 0.3f;

    /// <summary>The rounds at whose end this player had a waiting phase.</summary>
    public List<int> listRoundWaitedPhase { get; } = [];

    /// <summary>The player has had the income and the shop of a round already, at the end of the one before.</summary>
    public bool HadWaitingPhaseRoundBefore(int round) => listRoundWaitedPhase.Contains(round - 1);

    /// <summary>Clears the fight away and stands the player's pieces where he had put them.</summary>
    public void RestoreFormation()
    {
        piecesManager.InitOnPreparePhase();
        chessBoard.InitOnPreparePhase(piecesManager.chessPlayerOwnedOnBoard);
        IsOpponentSpawned = isSetUp = false;

        // Nobody decides anything until the next battle, and no frame is spent on asking.
        foreach (var unit in piecesManager.listChessOnBoard)
            unit.characterBTBaked?.Destroy();
    }

    private void OnPreparePhase(RoundGameInfo? info)
    {
        processedFinishedRound = false;

        if (info is null)
            return;

        if (info.isFromServer)
        {
            round = info.round;

            // After a waiting phase the player has this round's gold and cards already. What he has done with them in the last
            // moment is not in the message yet, and would be undone before his eyes.
            if (HadWaitingPhaseRoundBefore(round))
                playerHP = info.playerHP;
            else
                TakeOver(info);
        }

        currBattleResult = BattleResult.NONE;
        gamePhase = GamePhase.PREPARE;
        isWaitingPhase = false;
        BeginToPrepare();
        HideOpponent();

        // The countdown may still show what was left of the fight.
        if (IsOfflineMode)
            countdown.Clear(isAboutToStart: info.isShowDrawChess);

        if (countdown.IsAboutToStart)
            WaitTimeFor(timeWaitShowChessPool, ShowCooldownPrepare);

        // The next phase may have begun by then.
        void ShowCooldownPrepare()
        {
            if (IsPreparePhase && countdown.IsAboutToStart)
                CooldownGamePhase();
        }
    }

    private void OnWattingPhaseServer()
    {
        if (isWaitingPhase || isEndGame)
            return;

        listRoundWaitedPhase.Add(round++);
        InitRound(isIncreaseExpGold: true);
        isWaitingPhase = true;
        BeginToPrepare();
        RenewShop();
    }

    // The number of the round stays: it comes with the countdown.
    private void OnWattingPhaseClient(RoundGameInfo info)
    {
        if (!listRoundWaitedPhase.Contains(round))
            listRoundWaitedPhase.Add(round);

        TakeOver(info);
        isWaitingPhase = true;
        BeginToPrepare();
        WaitTimeFor(SecondsUntilOpponentLeaves, HideOpponent);
    }

    private void TakeOver(RoundGameInfo info)
    {
        (roundInfo.drawChesses, isLockDrawChess) = (info.drawChesses, false);
        (playerGold, playerLevel, playerExp, playerHP) = (info.playerGold, info.playerLevel, info.playerExp, info.playerHP);
        PlayStreak();
    }

    // The merges that have waited come after the formation: they take their copies out of it.
    private void BeginToPrepare()
    {
        RestoreFormation();
        UpgradeCharacterController.ExecuteRequest();

        // The client of a connected player is about to report the merge for which the held piece was bought.
        if (!MayStillReport)
            PutHeldPieceAway();

        unplaced.PutUndecidedAway();
        RedHighlightExcessChessPiece();
        SuddenDeath();
    }

    private void OnReadyPhase(ChangeReadyPhasePacket? packet)
    {
        gamePhase = GamePhase.READY;
        Play("SFX_Ready");
        listEnemyPiecesOnPool.Clear();

        if (packet is not null)
            MeetOpponent(packet);

        if (IsOfflineMode)
            CooldownGamePhase();

        isFinishing = true;
        Screen?.CheckGetMouseButtonUpOnReadyPhase(this);
        UpgradeCharacterController.MakeDueMerges();
        isFinishing = false;

        CloseBoard();
    }

    private void MeetOpponent(ChangeReadyPhasePacket packet)
    {
        foreach (var (id, star) in packet.poolIdStar ?? [])
            listEnemyPiecesOnPool.Add(new PiecesInfo(id, star, BoardGeometryHexagon.EMPTY_GRID));

        if (packet.arrId is null)
            return;

        listEnemy = packet.Pieces();
        currOpponentId = packet.opponentId ?? "";
        couterValing = (packet.counterWin, packet.counterLose);
        (playerOppLevel, playerOppHP) = (packet.kingLevel, packet.playerHP);
        World.Bus.Post(this, MessageType.UIShowCompetitorInfo);
    }

    private void OnCooldown(CooldownData tick)
    {
        (gamePhase, intCountdown) = (tick.gamePhase, tick.intCooldown);
        round = tick.round;

        if (!IsReadyPhase || isSetUp)
            return;

        // Not at one tick alone: any of them may be missed.
        if (tick.intCooldown < timeReady)
        {
            LetOpponentIn();
            DelayShowBuff();
        }
        else if (IsOfflineMode)
        {
            // Not with a battle server: it closes its board once. A client that does so again after buying a level would have other pieces.
            CloseBoard();
        }
    }

    private void DelayShowBuff()
    {
        SetUnitsUp();

        // After a hitch of the network the whole fight may be over before that.
        WaitTimeFor(SecondsBeforeBuffs, () =>
        {
            if (isSetUp)
                StartBuffs();
        });
    }

    private void LetOpponentIn()
    {
        ShowOpponentKing();
        SpawnEnemy();
    }

    internal void HideOpponent()
    {
        kingManager?.HideModelKingEnemy();
        HideEnemyModelInPool();
    }

    private void OnEndBattle()
    {
        // For a player who has fallen this comes at once, while the shots at his king still fly: his result has to wait for them.
        if (Role == SeatRole.Own)
            ShowResultAfter(playerHP < 1 ? SecondsBeforeResult : 1);
    }
}
