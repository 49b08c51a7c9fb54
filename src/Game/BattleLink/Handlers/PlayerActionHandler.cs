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
        if (Sender.gameManager is { isEndGame: false })
            base.Handle();
    }

    /// <summary>Has the player put a piece away that the seat does not have, and take over its gold and its cards.</summary>
    protected void Revoke(QMGameManager seat, int netId, BattleErrorCode why) => Sender.Send(new S2C_RevokeBuyChess(
        why, new() { playerGold = seat.playerGold, listDrawChess = seat.roundInfo.drawChesses, pieceInstanceIdRevoke = netId }));
}
