using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// Who is done waits for the fights of the others. Those that nobody looks at run faster, until the round is over.
public partial class QMServerGameManager
{
    private const float PaceOfUnseenFights = 4;

    // A player asks for a board when he goes there and again as its opponent comes, but does not say when he goes home.
    private readonly HashSet<QMGameManager> watched = [];
    private double fightsEnd;

    /// <summary>Every player who is there has his result, and looks at no fight.</summary>
    private bool IsNobodyLooking
    {
        get
        {
            bool isAnybodyThere = false;

            foreach (var seat in ranking)
            {
                bool isDone = seat.isEndGame || reported.Contains(seat);

                if (!isDone && (!seat.IsUnattended || watched.Contains(seat)))
                    return false;

                isAnybodyThere |= !seat.IsUnattended;
            }

            // With nobody there the fights keep their pace: a player whose link is down for a moment finds his as he has left it.
            return isAnybodyThere;
        }
    }

    public void Watch(QMGameManager seat) => watched.Add(seat);

    private void KeepPace()
    {
        World.Clock.TimeScale = gamePhase == GamePhase.BATTLE && IsNobodyLooking ? PaceOfUnseenFights : 1;

        // Fights that run faster also reach their time limit earlier. At the usual pace the countdown ends them first.
        if (gamePhase == GamePhase.BATTLE && World.Clock.Time > fightsEnd)
            CallTime();
    }
}
