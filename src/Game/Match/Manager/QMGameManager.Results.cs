using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// What a fight costs the player, how the winners show it, and how a player's match ends.
public partial class QMGameManager
{
    private const float ShotOfKingAfterLoss = 25;
    private const float ShotOfKingAfterDraw = 15;
    private const float SecondsBetweenRounds = 4;

    /// <summary>The last blow, and what it does to a king, are seen before the result of the match covers them.</summary>
    private const float SecondsBeforeResult = 2;

    public int winCount { get; set; }

    /// <inheritdoc cref="Match.Streaks.Won"/>
    public int winStreak { get => Streaks.Won; set => Streaks.Won = value; }

    /// <inheritdoc cref="Match.Streaks.NotWon"/>
    public int loseStreak { get => Streaks.NotWon; set => Streaks.NotWon = value; }

    /// <summary>The last thing by which the ranking tells equals apart. It is always 0, for nobody counts kills.</summary>
    public int killCount { get; set; }

    /// <summary>Seconds from the beginning of the match to the end of this player's last fight, by the battle server's clock.</summary>
    public int lastEndTime { get; set; }

    /// <summary>The own <see cref="WinsInARow"/>.</summary>
    public int winsInARow => WinsInARow(PlayerId, winStreak, playerHP);

    /// <summary>How many wins in a row the last round that was not won has ended.</summary>
    public int BrokenStreak { get; private set; }

    /// <summary>The player's place after the last round, 0 for the first.</summary>
    public int currRank { get; private set; }

    /// <summary>What the last lost round did to the hit points: 0 or less.</summary>
    public int totalHpLost { get; private set; }

    /// <summary>The last fight that has cost hit points, for a player who asks why.</summary>
    public RoundLoss? LastLoss { get; private set; }

    /// <summary>This round's result has been applied.</summary>
    public bool processedFinishedRound { get; set; }

    /// <summary>The match is over for this player, and his seat does nothing more.</summary>
    public bool isEndGame { get; set; }

    /// <summary>
    /// All others have fallen, so this player has won the match. He sees his fight to its end, but it takes no hit points any more.
    /// </summary>
    public bool IsLastKing { get; set; }

    public int damageFromEnemyKing => gamPhaseConfig.damageFromEnemyKing;

    private Streaks Streaks => field ??= new Streaks(gamPhaseConfig);

    /// <inheritdoc cref="Match.Streaks.WinsInARow"/>
    public int WinsInARow(string playerId, int streak, int hitPoints) => Streaks.WinsInARow(playerId, streak, hitPoints);

    public void ProcessWinRound()
    {
        processedFinishedRound = true;
        winCount++;
        Streaks.CountWin();
        playerGold += salaryGoldBattle;
        Play("SFX_DefendSucceed");
        EndRound(hitPoints: 1);
    }

    /// <summary>Every enemy left on the board takes hit points, and so does his king; all of them shoot at the own king for it.</summary>
    public void ProcessLoseRound()
    {
        Play(winsInARow >= ResultStreak[0] ? "SFX_Winstreak_Stop" : "SFX_DefendFailed");
        BreakWinStreak();

        // Mirror images take no hit points here, but they do in ProcessLoseRoundOnServer, which counts for bots and silent clients.
        var survivors = piecesManager.GetChessByTag(GameTag.Enemy, aliveOnly: true);
        TakeLoss(survivors.FindAll(enemy => !enemy.IsMirror));

        if (kingManager is { } kings)
        {
            WaitTimeFor(1, () => kings.DoShootToPlayerKing(damageFromEnemyKing, ShotOfKingAfterLoss));

            if (survivors is [.., var last])
                Shown?.PlayVoice($"Chess_{last.Character.Id}_Vicotry", kings.posKingPlayer.Position);
        }

        EndRound(totalHpLost);
    }

    /// <summary>
    /// On a battle server: takes over the hit points that the player's client says are left. Unless he has won, that ends his round.
    /// </summary>
    public void TakeReport(BattleResult result, int hitPoints)
    {
        // A loser pays for the opponent's king at least, and a winner keeps one hit point at least.
        int least = result == BattleResult.LOSE ? damageFromEnemyKing : 0;
        int most = result == BattleResult.WIN ? playerHP - 1 : playerHP;
        int lost = Math.Min(Math.Max(playerHP - hitPoints, least), most);
        playerHP -= lost;

        if (result != BattleResult.WIN)
            ProcessLoseRoundOnServer(lost, msgFromClient: true);
    }

    /// <summary>A loss on the battle server: by its own copy of the fight, or as a client has told it.</summary>
    /// <param name="lostHP">What the caller has taken already, on a client's word.</param>
    public void ProcessLoseRoundOnServer(int lostHP, bool msgFromClient)
    {
        if (processedFinishedRound || isEndGame)
            return;

        BreakWinStreak();

        if (msgFromClient)
            totalHpLost = -lostHP;
        else
            TakeLoss(piecesManager.GetChessByTag(GameTag.Enemy, aliveOnly: true));

        EndRound(totalHpLost);
    }

    /// <summary>What a draw would cost by those who stand now. Only a clear lead of the other side costs something.</summary>
    public int LossOfDraw => ThirdOfCosts(GameTag.Enemy) - ThirdOfCosts(GameTag.Player);

    /// <summary>Of a lead of his own the table hears that the king has held.</summary>
    /// <param name="lossAtTimeOut">On a battle server: the <see cref="LossOfDraw"/> when the time was up. Draws are counted later.</param>
    public void ProcessDrawRound(int? lossAtTimeOut = null)
    {
        int loss = lossAtTimeOut ?? LossOfDraw;
        BreakWinStreak();
        totalHpLost = Math.Min(-loss, 0);

        if (loss > 0)
        {
            playerHP -= loss;
            LastLoss = new RoundLoss(round, loss, [], IsDraw: true);
            kingManager?.DoShootToPlayerKing(loss, ShotOfKingAfterDraw);
        }

        EndRound(Math.Min(-loss, 1));
    }

    /// <summary>The king has fallen. Whoever has to know is told, once.</summary>
    public void ActionWithPlayerHPZero()
    {
        if (isEndGame)
            return;

        isEndGame = true;
        replayRecorder?.EndRecord();

        // A bot has nobody to tell.
        if (IsBot)
            return;

        switch (Role)
        {
            case SeatRole.Server:
                World.Bus.Post(MessageFilter, MessageType.OnEndBattleForUser, this, BattleServer, delay: MessageBus.NextUpdate);
                World.Bus.Post(MessageFilter, MessageType.OnEndBattleForUser, this, Coordinator, delay: 1);
                break;

            case SeatRole.Offline:
                World.Get<Prompts>().ShowDialog(UIDialogName.ResultDialog, new BattleRewardData { idxRank = 1, level = 1 });
                Play("SFX_Defeated");
                break;

            case SeatRole.Own:
                ShowResultAfter(SecondsBeforeResult);
                break;
        }
    }

    /// <summary>On a client: the link asks for the player's reward, and the result covers the table.</summary>
    private void ShowResultAfter(float seconds) =>
        World.Bus.Post(this, MessageType.OnEndBattleForUser, this, BattleClient, delay: seconds);

    private void OnFinishedRound(BattleResult result)
    {
        gamePhase = GamePhase.FINISHED_ROUND;
        SetCooldownBattle(false);

        if (currBattleResult != BattleResult.NONE || result == BattleResult.NONE)
            return;

        currBattleResult = result;

        // The battle server has decided this fight without hearing this client. The hit points came with the waiting phase.
        if (isWaitingPhase)
            return;

        // The numbers of a viewed board come from the battle server.
        if (!IsBotViewBoard && (!IsLastKing || result == BattleResult.WIN))
            Count(result);

        if (IsOwnBoard)
            World.Bus.Post(this, MessageType.OnSendBattleResult, this, BattleClient);

        if (!IsServer)
            EndLastBlows(result);
    }

    /// <summary>The winners celebrate, but not on a board that one only views. Nobody else goes on striking at the air.</summary>
    private void EndLastBlows(BattleResult result)
    {
        string? winners = result == BattleResult.DRAW || IsBotViewBoard ? null
            : result == BattleResult.WIN ? GameTag.Player : GameTag.Enemy;

        foreach (var unit in piecesManager.listChessOnBoard)
        {
            if (!unit.Exists() || !unit.Object.ActiveInHierarchy || unit.Character.IsDied)
                continue;

            if (unit.Object.Tag == winners)
                unit.Character.OnVictory?.Invoke();
            else if (!PieceMover.Of(unit.Object).IsMoving)
                unit.ForceIdle();
        }
    }

    private void Count(BattleResult result)
    {
        if (result == BattleResult.WIN)
            ProcessWinRound();
        else if (result == BattleResult.DRAW)
            ProcessDrawRound();
        else if (IsServer)
            ProcessLoseRoundOnServer(0, msgFromClient: false);
        else
            ProcessLoseRound();
    }

    private void EndRound(int hitPoints)
    {
        SendFeedToClient(hitPoints);

        if (playerHP < 1)
            ActionWithPlayerHPZero();

        if (!IsOfflineMode || !isAutoInitRound || isEndGame)
            return;

        WaitTimeFor(SecondsBetweenRounds, () =>
        {
            round++;
            InitRound(isIncreaseExpGold: true);
        });
    }

    private void BreakWinStreak()
    {
        if (winStreak >= gamPhaseConfig.lostWinStreakFx && kingManager is { } kings)
            Shown?.ShowEffect(QM_POOL.TO_KING_LOST_WIN_STREAK, kings.posKingPlayer.Position + new Vector3(0, 0.1f, 0), seconds: 2);

        processedFinishedRound = true;
        BrokenStreak = winsInARow;
        Streaks.Break(PlayerId);
    }

    private void TakeLoss(List<AIController> survivors)
    {
        LastLoss = RoundLoss.Of(this, survivors);
        playerHP -= LastLoss.Sum;
        totalHpLost = -LastLoss.Sum;
    }

    private int ThirdOfCosts(string side) => piecesManager.GetChessByTag(side, aliveOnly: true).Sum(unit => unit.Home.Cost) / 3;

    // The lists are sorted by place. Who is first while all others have fallen has won the match.
    private void OnRoundResult(BattleRoundResultPacket results)
    {
        Streaks.Note(results);
        short[] hitPoints = results.kingHPs ?? [];
        int place = Array.IndexOf(results.userPFIDs ?? [], PlayerId);

        if (!IsOwnBoard || (uint)place >= hitPoints.Length)
            return;

        (currRank, playerHP) = (place, hitPoints[place]);

        if (place == 0 && hitPoints.Count(king => king < 1) >= hitPoints.Length - 1)
            WinMatch();
    }

    // A winner who still fights may see the end of it: the battle server waits for him, and then sends the results again.
    private void WinMatch()
    {
        if (!IsFighting)
            ShowResultAfter(SecondsBeforeResult);
        else if (!IsLastKing)
            World.Get<Prompts>().AddFloatingText(World.Terms.Translate("UI_LAST_KING"), duration: 4, delayAlpha: 3, FloatingType.OK);

        IsLastKing = true;
    }
}
