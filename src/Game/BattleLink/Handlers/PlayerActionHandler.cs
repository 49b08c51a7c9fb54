using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// Something that a player has done to his army or his purse. The seat is asked to do the same by the same rules, and
/// refuses what they forbid. Pieces are looked for among the sender's own alone.
/// </summary>
public abstract class PlayerActionHandler : PlayerMessageHandler
{
    /// <summary>A fallen king gives no more orders.</summary>
    private protected sealed override void Handle()
    {
        if (Sender.gameManager is not { isEndGame: false } seat)
            return;

        // When he did this, he had not heard yet that the preparation is over.
        if (seat.IsReadyPhase && !Sender.Knows(MessageFromBattleServer.ChangedReadyPhase))
            seat.DoBeforeClosing(base.Handle);
        else
            base.Handle();
    }

    /// <summary>Whether he had seen the present cards of his shop when he did this. If not, he meant those of the round before.</summary>
    protected bool KnowsCards(QMGameManager seat) =>
        Sender.Knows(seat.isWaitingPhase || seat.HadWaitingPhaseRoundBefore(seat.round)
            ? MessageFromBattleServer.OnWattingPhase
            : MessageFromBattleServer.ChangedPreparePhase);
}
