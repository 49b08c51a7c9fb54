using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

// How the piece answers to what is done to it, and how it ends.
public partial class BaseController
{
    public void ForceIdle()
    {
        Character.OnEndStun?.Invoke();
        Character.OnForceIdle?.Invoke();
        Character.IsAttacking = false;
    }

    /// <summary>Frees the cell, ends what acted on the piece and announces the death to the board. The object stays.</summary>
    public void Die()
    {
        gameManager.chessBoard.ReleasePiece(Character.Cell);
        Character.IsAttacking = false;
        Character.OnDead?.Invoke(Character);
        DisableAllEffectBuffClassRace();
        ChessModelTransformInformation?.ResetTexture();
        StopAllRoutines();
        gameManager.replayRecorder?.NoteFall(Character);
        World.Bus.Post(Object, MessageType.OnChessDied, Object, gameManager.MessageFilter);
    }

    /// <summary>Takes the weapons away for some seconds; a second call meanwhile changes nothing.</summary>
    public void IntoDisarm(float seconds)
    {
        if (routineDisarm is null or { IsDone: true })
            routineDisarm = StartRoutine(IntoDisarm_Routine(seconds));
    }

    /// <summary>Turns the piece to stone for some seconds; a second call meanwhile changes nothing.</summary>
    public void IntoStoneBuff(float seconds)
    {
        if (routineIntoStoneBuff is null or { IsDone: true })
            routineIntoStoneBuff = StartRoutine(IntoStone_Routine(seconds));
    }

    /// <summary>The same by a gaze, which gives back what it has taken when the stone ends. Both can hold a piece at once.</summary>
    public void IntoStoneGaze(float seconds, Action giveBack)
    {
        if (routineIntoStoneGaze is null or { IsDone: true })
            routineIntoStoneGaze = StartRoutine(IntoStone_Routine(seconds, giveBack));
    }

    private void OnStartStun(float duration) => Character.IsAttacking = false;

    private void OnVictory()
    {
        Character.IsAttacking = false;
        Character.IsVictory = true;
        Presentation.ShowEffect(QM_POOL.VICTORY, Transform.Position + new Vector3(0, 3, 0), seconds: 4);
    }

    private void OnStartTaunted(float duration, BaseCharacter taunter)
    {
        target = taunter.Object;
        SetAttackState(true);
    }

    private void OnEndTaunted() => target = null;

    // A routine that is stopped leaves its flag behind; the next set-up clears it.
    private IEnumerator<Wait> IntoDisarm_Routine(float seconds)
    {
        Character.IsDisarmed = true;
        Character.OnStartDisarmed?.Invoke(seconds);

        yield return Wait.Seconds(seconds);

        Character.IsDisarmed = false;
        Character.OnEndDisarmed?.Invoke();
    }

    private IEnumerator<Wait> IntoStone_Routine(float seconds, Action? giveBack = null)
    {
        Character.IsIntoStone = true;
        Character.OnStartPetrified?.Invoke(seconds);
        Presentation.SetAnimated(Object, isAnimated: false);
        ChessModelTransformInformation?.SetStoneTexture();

        yield return Wait.Seconds(seconds);

        Presentation.SetAnimated(Object, isAnimated: true);
        Character.IsIntoStone = false;
        Character.OnEndPetrified?.Invoke();
        giveBack?.Invoke();
        ChessModelTransformInformation?.ResetTexture();
    }
}
