using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>The shots that the winners of a fight fire at the seat's king. He has lost his hit points before they land.</summary>
public sealed class ShotsAtKing(QMGameManager seat) : Component
{
    private int landed;

    /// <summary>Whether some are still on their way. One that never arrives is forgotten with the fight.</summary>
    public bool AreFlying =>
        seat is { IsBoardBusy: true, currBattleResult: BattleResult.LOSE or BattleResult.DRAW, LastLoss: { } loss }
        && loss.Round == seat.round && landed < loss.Sum;

    protected override void Created()
    {
        Listeners.Add(MessageType.OnBattlePhase, _ => landed = 0, seat.MessageFilter);
        Listeners.Add(MessageType.OnKingBeingHit, shot => landed += shot.damage, seat.MessageFilter);
    }
}
