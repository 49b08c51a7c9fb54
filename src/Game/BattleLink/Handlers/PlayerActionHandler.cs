using Quellmark.Game.Match;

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
        if (Sender.gameManager is { isEndGame: false })
            base.Handle();
    }
}
