using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// PREPARE, READY, BATTLE, FINISHED_ROUND, round after round, and once END.
public partial class QMServerGameManager
{
    // What the match will do next by itself; a newer plan takes its place.
    private Routine? plan;
    private readonly List<Pairing> pairings = [];

    /// <summary>Who fights whom in this round; none before the first fight.</summary>
    public Pairing? Pairing => pairings.LastOrDefault();

    /// <summary>The seats that are still in the match. It is a copy, because what is done to one may change the ranking.</summary>
    private List<QMGameManager> Playing => ranking.FindAll(seat => !seat.isEndGame);

    /// <summary>A seat that fails costs itself and nothing else: the others play on.</summary>
    internal static void Each(List<QMGameManager> seats, Action<QMGameManager> step)
    {
        foreach (var seat in seats)
        {
            try
            {
                step(seat);
            }
            catch (Exception failure)
            {
                seat.World.Log.Failure($"the seat of {seat.MessageFilter}", failure);
            }
        }
    }

    private void ChangeGamePhase(GamePhase phase)
    {
        gamePhase = phase;
        round += phase == GamePhase.PREPARE ? 1 : 0;

        // Seats with a waiting phase have counted on already.
        foreach (var seat in ranking)
            seat.round = round;

        (int Seconds, Action Begin) next = phase switch
        {
            GamePhase.PREPARE => (lengths.Prepare, BeginPreparation),
            GamePhase.READY => (lengths.Ready, BeginReady),
            GamePhase.BATTLE => (lengths.Battle, BeginBattle),
            GamePhase.FINISHED_ROUND => (0, BeginFinishedRound),
            _ => (0, BeginEnd),
        };

        clock.Set(next.Seconds);
        next.Begin();
    }

    private void SwitchToNextGamePhase()
    {
        if (gamePhase == GamePhase.BATTLE)
            CallTime();
        else
            ChangeGamePhase(gamePhase == GamePhase.PREPARE ? GamePhase.READY : GamePhase.BATTLE);
    }

    private void BeginPreparation()
    {
        // Whatever the last fights have left running ends here.
        Timer.UpdateAction.Clear();
        reported.Clear();

        // Whoever looks at a fallen king's board sees his army, not its last fight.
        Each(ranking.FindAll(seat => seat.isEndGame && seat.IsOpponentSpawned), seat => seat.RestoreFormation());

        Each(Playing, seat =>
        {
            bool wasAhead = seat.HadWaitingPhaseRoundBefore(round);
            seat.InitRound(isIncreaseExpGold: !wasAhead);
            World.Bus.Post(this, MessageType.OnPreparePhase, seat.roundInfo, seat.MessageFilter);

            if (!wasAhead)
                seat.RenewShop();
        });

        // Sent at once, when the seats change: whether a player had heard this message tells for which round his actions are meant.
        TellHost(MessageType.OnPreparePhase, null, delay: 0);
        World.Bus.Post(this, MessageType.OnRoundChangedToAPI);
        Plan(QMGameManager.timeWaitShowChessPool, clock.Start);
    }

    private void BeginReady()
    {
        clock.Start();
        watched.Clear();

        Each(Playing, seat =>
        {
            seat.UpgradeCharacterController.MakeDueMerges();
            seat.gamePhase = GamePhase.READY;
            seat.CloseBoard();
        });

        if (Pairing.MatchMakeListPiecesOpponent(ranking, pairings, World.Random) is not { } pairing)
        {
            World.Log.Error("listPieceOpponents Null???");
            ChangeGamePhase(GamePhase.END);
            return;
        }

        foreach (var (seat, opponent, pieces) in pairing.Bouts)
        {
            (seat.currOpponentId, seat.listEnemy) = (opponent.MessageFilter, pieces);
            Each([seat], fighter => fighter.SpawnEnemy());
        }

        pairings.Add(pairing);
        TellHost(MessageType.OnReadyPhase, null, delay: 0);
    }

    private void BeginBattle()
    {
        clock.Start();
        fightsEnd = World.Clock.Time + lengths.Battle + SecondsBetweenRounds;
        TellHost(MessageType.OnBattlePhase);

        Each(Playing, seat => World.Bus.Post(this, MessageType.OnBattlePhase, seat.MessageFilter));

        FinishRoundIfDecided();
    }

    private void BeginFinishedRound()
    {
        TellHost(MessageType.OnFinishedRound, BattleResult.NONE);

        Playing.ForEach(seat => (seat.gamePhase, seat.AnswerToTimeOut) = (GamePhase.FINISHED_ROUND, null));
    }

    private void BeginEnd()
    {
        TellHost(MessageType.OnEndBattle);
        Each(ranking, seat => World.Bus.Post(this, MessageType.OnEndBattle, seat.MessageFilter));
    }

    private void Plan(float seconds, Action step)
    {
        StopRoutine(plan);
        plan = StartRoutine(Wait.Seconds(seconds).Then(step));
    }
}
