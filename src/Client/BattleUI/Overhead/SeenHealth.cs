using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The hit points of a seat's king as the eye knows them. The rules take the price of a fight at once; here every shot takes its part
/// when it lands.
/// </summary>
public sealed class SeenHealth(QMGameManager seat) : Component, IUpdate
{
    public int Value { get; private set; } = seat.playerHP;

    /// <summary>Shots are still on their way to the king.</summary>
    public bool IsUnderFire => Value > seat.playerHP;

    // One that never arrives is forgotten with the fight.
    public void Update()
    {
        if (seat is not { IsBoardBusy: true, currBattleResult: BattleResult.LOSE or BattleResult.DRAW })
            Value = seat.playerHP;
    }

    protected override void Created() =>
        Listeners.Add(MessageType.OnKingBeingHit, shot => Value = Math.Max(seat.playerHP, Value - shot.damage), seat.MessageFilter);
}
