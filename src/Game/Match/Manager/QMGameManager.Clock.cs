using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// The phase, and the countdown of a seat that keeps its own time. All other seats are told both by the battle server.
public partial class QMGameManager
{
    /// <summary>Seconds at the beginning of a preparation that do not count yet: the players see their income and their new shop.</summary>
    public const float timeWaitShowChessPool = 2;

    private readonly Countdown countdown = new();

    /// <summary>The phase of the match: it is BATTLE also while this player's fight is over. Setting it tells nobody.</summary>
    public GamePhase gamePhase { get; set; }

    /// <summary>The player's fight is over, those of others are not: he prepares the next round already.</summary>
    public bool isWaitingPhase { get; set; }

    /// <summary>Without it a countdown that runs out leaves the phase as it is.</summary>
    public bool isAutoChangeGamePhase { get; set; } = true;

    /// <summary>Whole seconds left in this phase.</summary>
    public int intCountdown { get => countdown.SecondsLeft; set => countdown.SecondsLeft = value; }

    /// <summary>The seat's own countdown runs.</summary>
    public bool isCooldown => countdown.IsRunning;

    public int timePrepare => gamPhaseConfig.timePrepare;

    public int timeReady => gamPhaseConfig.timeReady;

    public int timeBattle => gamPhaseConfig.timeBattle;

    public bool IsPreparePhase => gamePhase == GamePhase.PREPARE;

    public bool IsReadyPhase => gamePhase == GamePhase.READY;

    public bool IsBattlePhase => gamePhase == GamePhase.BATTLE;

    public bool IsFinishedRound => gamePhase == GamePhase.FINISHED_ROUND;

    public bool IsEndGamePhase => gamePhase == GamePhase.END;

    /// <summary>The pieces on the board belong to a fight that is near, on or just over: they neither move nor merge nor sell.</summary>
    public bool IsBoardBusy => !isWaitingPhase && gamePhase is GamePhase.READY or GamePhase.BATTLE or GamePhase.FINISHED_ROUND;

    private int LengthOfPhase => gamePhase switch
    {
        GamePhase.PREPARE => timePrepare,
        GamePhase.READY => timeReady,
        GamePhase.BATTLE => timeBattle,
        _ => intCountdown,
    };

    /// <summary>Enters a phase and announces it, unless it is the present one.</summary>
    /// <param name="result">How the fight ended, for FINISHED_ROUND.</param>
    public void ChangeGamePhase(GamePhase phase, BattleResult result = BattleResult.NONE)
    {
        if (phase == gamePhase)
            return;

        switch (gamePhase = phase)
        {
            case GamePhase.PREPARE:
                currBattleResult = BattleResult.NONE;
                Post(MessageType.OnPreparePhase, roundInfo);
                break;

            case GamePhase.READY:
                Post(MessageType.OnReadyPhase, null);
                break;

            case GamePhase.BATTLE:
                Post(MessageType.OnBattlePhase);
                break;

            case GamePhase.FINISHED_ROUND:
                Post(MessageType.OnFinishedRound, result);
                break;

            case GamePhase.END:
                Post(MessageType.OnEndBattle);
                break;
        }
    }

    /// <summary>From the preparation to READY, and from there to the battle. A battle ends by its result alone.</summary>
    public void SwitchToNextGamePhase()
    {
        if (isAutoChangeGamePhase && (IsPreparePhase || IsReadyPhase))
            ChangeGamePhase(gamePhase + 1);
    }

    /// <summary>Starts the countdown of this phase.</summary>
    public void CooldownGamePhase() => countdown.Start(LengthOfPhase);

    /// <summary>Holds the countdown, also one that is about to start, or lets it go on; one that has run out begins anew.</summary>
    public void SetCooldownBattle(bool isRunning)
    {
        if (!isRunning)
        {
            countdown.Hold();
            return;
        }

        if (intCountdown == 0)
            intCountdown = LengthOfPhase;

        countdown.GoOn();
    }

    private void Tick()
    {
        if (countdown.TryTick(World.Clock.DeltaTime))
            Post(MessageType.OnCooldown, new CooldownData { intCooldown = intCountdown, gamePhase = gamePhase, round = round });

        if (!countdown.TryEnd())
            return;

        if (IsOfflineMode && IsBattlePhase)
            ChangeGamePhase(GamePhase.FINISHED_ROUND, BattleResult.DRAW);

        SwitchToNextGamePhase();
    }
}
