using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// Results come in one by one: from the players' own programs, and from the fights that are run here for bots and for who is away.
public partial class QMServerGameManager
{
    private const float SecondsBetweenRounds = 2;
    private const float SecondsUntilWaitingPhase = 2.5f;

    // The seats whose result of this round is in. A second word of theirs counts for nothing.
    private readonly HashSet<QMGameManager> reported = [];
    private bool isDecided;

    // The time was up before all fights were decided: what a draw costs a seat by how its fight here stood then. None once it is counted.
    private Dictionary<QMGameManager, int>? openDraws;

    public Tally cachingResult { get; } = new();

    /// <summary>At most one king stands.</summary>
    public bool IsEndBattleSession => ranking.Count(seat => seat.playerHP > 0) <= 1;

    public bool IsAllFinishedRound => ranking.TrueForAll(seat => seat.isEndGame || reported.Contains(seat));

    private bool HaveAllAnswered => ranking.TrueForAll(
        seat => seat.isEndGame || reported.Contains(seat) || seat.AnswerToTimeOut is not null || seat.IsUnattended);

    private bool HasFightBegun => gamePhase is GamePhase.BATTLE or GamePhase.FINISHED_ROUND;

    private int SecondsPlayed => (int)(World.Clock.Seconds - timeSinceInit);

    /// <summary>A player gives up: his king falls at once, and nobody waits for his fight.</summary>
    public void Retire(QMGameManager seat)
    {
        if (seat.isEndGame)
            return;

        // He has lost the fight that he leaves, and while he prepares there is none.
        if (reported.Add(seat) && HasFightBegun)
            cachingResult.Add(seat.MessageFilter, seat.currOpponentId, BattleResult.LOSE);

        (seat.playerHP, seat.isEndGame, seat.currBattleResult, seat.lastEndTime) = (0, true, BattleResult.LOSE, SecondsPlayed);
        OnStandingsChanged();
    }

    private void OnFinishedRound(BattleResult result, Message message)
    {
        if (GetUserManagerByID(PlayerIdOf(message.Sender)) is not { } seat)
        {
            World.Log.Error($"Cannot GetUserManagerByID = {message.Sender}");
            return;
        }

        if (!TakeResult(seat, result))
            return;

        Each([seat], fighter => ApplyResult(fighter));
        StartRoutine(ChangeWaitingPhaseRoutine(seat));
        OnStandingsChanged();
    }

    /// <summary>
    /// The time is up. A player whose fight still runs is told of a draw, and his client answers what that costs on its board. The fight
    /// that was run here had other dice, and counts only for those who are away.
    /// </summary>
    private void CallTime()
    {
        Dictionary<QMGameManager, int> draws = [];

        Each(Playing.FindAll(seat => !reported.Contains(seat)), seat =>
        {
            if (seat.IsUnattended)
                TakeResult(seat, seat.ResultAtTimeOut);
            else
                (seat.currBattleResult, seat.lastEndTime) = (BattleResult.DRAW, SecondsPlayed);

            draws[seat] = seat.LossOfDraw;
        });

        FinishRound();
        openDraws = draws;
    }

    /// <summary>
    /// Takes from all kings at once what the end of the time has cost them: of two whom it fells, neither has lost by his faster line. For
    /// players who have not answered the fight that was run here counts.
    /// </summary>
    private void CountDraws(Dictionary<QMGameManager, int> draws)
    {
        openDraws = null;

        if (isDecided)
            return;

        Each(Playing, seat =>
        {
            bool isNew = TakeResult(seat, seat.AnswerToTimeOut?.Result ?? BattleResult.DRAW);

            if (isNew && seat.AnswerToTimeOut is var (result, hitPoints))
                seat.TakeReport(result, hitPoints);

            ApplyResult(seat, draws.GetValueOrDefault(seat));
        });
        OnStandingsChanged();
    }

    private bool TakeResult(QMGameManager seat, BattleResult result)
    {
        if (!reported.Add(seat))
            return false;

        if (seat.currBattleResult == BattleResult.NONE)
            seat.lastEndTime = SecondsPlayed;

        seat.currBattleResult = result;

        if (!seat.IsLastKing)
            cachingResult.Add(seat.MessageFilter, seat.currOpponentId, result);

        return true;
    }

    /// <summary>A loss that a player has reported himself is paid for already.</summary>
    private static void ApplyResult(QMGameManager seat, int? lossAtTimeOut = null)
    {
        if (seat.processedFinishedRound)
            return;

        switch (seat.currBattleResult)
        {
            case BattleResult.WIN:
                seat.ProcessWinRound();
                break;

            case BattleResult.LOSE:
                seat.ProcessLoseRoundOnServer(lostHP: 0, msgFromClient: false);
                break;

            case BattleResult.DRAW:
                seat.ProcessDrawRound(lossAtTimeOut);
                break;
        }
    }

    /// <summary>A seat whose fight is over need not watch the others: it gets the next round's income and shop now.</summary>
    private IEnumerator<Wait> ChangeWaitingPhaseRoutine(QMGameManager seat)
    {
        int fought = round;

        if (gamePhase == GamePhase.READY)
            yield return Wait.Until(() => gamePhase != GamePhase.READY);

        // The time of the players: that of the fights may run faster.
        yield return Wait.RealSeconds(SecondsUntilWaitingPhase);

        if (round != fought)
            yield break;

        World.Bus.Post(this, MessageType.OnWattingPhaseServer, seat.MessageFilter, recipient: seat.MessageFilter);
        TellHost(MessageType.OnWattingPhaseServer, seat.MessageFilter, delay: 0);
    }

    /// <summary>Only a fall that no result has told of is news: a draw without an answer may cost the last hit points.</summary>
    private void OnKingFell()
    {
        if (!isDecided && ranking.Count(seat => seat.playerHP < 1) > fallen)
            OnStandingsChanged();
    }

    private void OnStandingsChanged()
    {
        if (FinishRoundIfDecided())
            return;

        TellHost(MessageType.OnRoundResult, RoundResult());
        PublishRanking();
    }

    private bool FinishRoundIfDecided()
    {
        if (isDecided || gamePhase != GamePhase.BATTLE || !IsAllFinishedRound)
            return false;

        FinishRound();
        return true;
    }

    private void FinishRound()
    {
        ChangeGamePhase(GamePhase.FINISHED_ROUND);
        Plan(SecondsBetweenRounds, BeginNextRound);
        PublishRanking();
    }

    private void BeginNextRound()
    {
        if (openDraws is { } draws)
            CountDraws(draws);

        // The draws may have felled the last rival.
        if (!isDecided)
            ChangeGamePhase(GamePhase.PREPARE);
    }

    private void PublishRanking()
    {
        SortPlayerRanking();
        World.Bus.Post(this, MessageType.OnUpdateUserBattleResultToAPI);

        if (!IsEndBattleSession)
            return;

        // The last king has won in this moment, however his own fight ends. The match waits until he has seen that.
        Crown(ranking[0]);

        if (gamePhase == GamePhase.BATTLE && Playing.Exists(seat => !reported.Contains(seat) && !seat.IsUnattended))
            return;

        isDecided = true;
        clock.Set(0);
        ranking.ForEach(seat => seat.isEndGame = true);
        Plan(SecondsBetweenRounds, () => ChangeGamePhase(GamePhase.END));
    }

    private void Crown(QMGameManager king)
    {
        if (king.IsLastKing)
            return;

        king.IsLastKing = true;

        if (!HasFightBegun)
            return;

        // The round that wins the match is won.
        if (reported.Contains(king))
            cachingResult.Retract(king.MessageFilter);

        cachingResult.Add(king.MessageFilter, king.currOpponentId, BattleResult.WIN);
    }
}
