using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>A way of playing a whole match. It knows what a player sees, and has only the hand.</summary>
public abstract class Temper(IHand hand)
{
    private const double LongestMatch = 2 * 3600;

    // A move takes about half a second, and the server's clock is a little ahead.
    private const int LastSafeSecond = 2;

    private bool isRunningOut;

    /// <summary>Hears of every preparation twice, while nothing moves: before he has done anything in it, and when he is done.</summary>
    public Action? Resting { get; set; }

    public bool IsOver => hand.Ask(() => QMGameManager.clientMeInstance is not { isEndGame: false, IsEndGamePhase: false }
        || QMBattleClient.Instance is not { IsEndGame: false });

    protected IHand Hand => hand;

    protected QMGameManager Table => hand.Table;

    protected List<AIController> Bench => Table.chessBoard.GetAffected();

    protected List<AIController> Board => Table.piecesManager.OwnOnBoard();

    /// <summary>The units on offer.</summary>
    protected List<UnitInfoData> Cards =>
        hand.Ask(() => Table.roundInfo.drawChesses
            .Select(QMConfigManager.Tables.configUnitData.GetConfigById).OfType<UnitInfoData>().ToList());

    // The countdown stands at 0 until it begins.
    private bool HasTime => !IsOver && Table is { IsPreparePhase: true, intCountdown: 0 or > LastSafeSecond } && !isRunningOut;

    /// <summary>Plays until his king has fallen or won, or until a round begins that is not wanted any more.</summary>
    public void PlayMatch(int lastRound = int.MaxValue)
    {
        for (double end = hand.World.Clock.Seconds + LongestMatch; !IsOver && Table.round <= lastRound;)
        {
            if (hand.World.Clock.Seconds > end)
                throw new StuckException($"{hand} has played for hours, and is in round {Table.round}.");

            if (Table.IsPreparePhase)
                Prepare();
            else
                Idle();
        }
    }

    /// <summary>Does one thing in a preparation; false when there is nothing more that he wants.</summary>
    protected abstract bool Move();

    /// <summary>Lets a moment pass in which he has nothing to prepare.</summary>
    protected virtual void Idle() => hand.Wait(0.5);

    /// <summary>Acts, and waits until every piece can be seen and stands still.</summary>
    protected bool Do(Action act)
    {
        act();
        hand.Wait(0.1);
        hand.WaitUntil(
            () => IsOver || Table.IsBoardBusy
                || Table.OwnPieces.TrueForAll(piece => piece.IsActive && !PieceMover.Of(piece.Object).IsMoving),
            "his pieces to stand still");
        return true;
    }

    private void Prepare()
    {
        int round = Table.round;
        isRunningOut = false;
        Rest(seconds: 2.4);

        while (HasTime && Move())
            isRunningOut = Table.intCountdown is > 0 and <= LastSafeSecond;

        Rest(seconds: 1);

        while (!IsOver && Table.IsPreparePhase && Table.round == round)
            Idle();
    }

    private void Rest(double seconds)
    {
        hand.Wait(seconds);

        if (HasTime)
            Resting?.Invoke();
    }
}
