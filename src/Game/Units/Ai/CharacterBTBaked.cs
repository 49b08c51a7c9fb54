using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>
/// Decides what a piece does next, at most every 0.05 seconds and in every frame while it walks. It knows when;
/// how it is done is the business of the <see cref="BaseAIBehavior"/> on the same piece.
/// </summary>
public sealed class CharacterBTBaked : Component
{
    public enum BTState { Idle, Die, DoUseSkill, DoFindTarget, DoNormalAttack, DoFindAttackPointAndMove, MovingToAttackPoint }

    private const float intervalNextUpdate = 0.05f;
    private const float intervalNextMove = 0;

    private BaseAIBehavior? owner;
    private float nextUpdateTimer;

    public BaseAIBehavior? OwnerBaseAI => owner ??= Object.Get<BaseAIBehavior>();

    public BTState currentState { get; private set; }

    /// <summary>
    /// Puts the machine among what runs every frame, once and only once. A battle server clears that list between
    /// rounds, so every battle begins with this.
    /// </summary>
    public void JoinFrames()
    {
        Timer.UpdateAction.Remove(DoUpdate);
        Timer.UpdateAction.Add(DoUpdate);
    }

    /// <summary>Somebody else carries the piece away: it decides nothing until it has arrived.</summary>
    public void WaitForMove() => currentState = BTState.MovingToAttackPoint;

    protected override void Created() => Timer.UpdateAction.Add(DoUpdate);

    protected override void Destroyed() => Timer.UpdateAction.Remove(DoUpdate);

    private void DoUpdate()
    {
        if (OwnerBaseAI is not { } unit)
            return;

        if (!unit.IsInBattle)
        {
            currentState = BTState.Idle;
            nextUpdateTimer = intervalNextUpdate;
            return;
        }

        if (nextUpdateTimer > 0)
        {
            nextUpdateTimer -= World.Clock.DeltaTime;
            return;
        }

        if (unit.isDied)
            currentState = BTState.Die;
        else if (unit.isMoveFinish && unit.CanUseSkill)
            currentState = BTState.DoUseSkill;
        else if (unit.isMoveFinish && unit.CanDoNormalAttack)
            currentState = BTState.DoNormalAttack;

        nextUpdateTimer = intervalNextUpdate;
        currentState = Act(unit);
    }

    /// <summary>Does the work of the present state and says which one comes next.</summary>
    private BTState Act(BaseAIBehavior unit)
    {
        switch (currentState)
        {
            case BTState.Die:
                unit.OnDie();
                return BTState.Die;

            case BTState.DoUseSkill:
                if (!unit.CanUseSkill)
                    return BTState.Idle;

                unit.DoUseSkill();
                return BTState.DoUseSkill;

            case BTState.DoNormalAttack:
                if (!unit.CanDoNormalAttack)
                    return BTState.Idle;

                unit.DoNormalAttack();
                return BTState.DoNormalAttack;

            case BTState.DoFindTarget:
                unit.DoFindTarget();
                return unit.IsTargetInRange ? BTState.DoNormalAttack : BTState.DoFindAttackPointAndMove;

            case BTState.DoFindAttackPointAndMove:
                unit.DoFindAttackPoint();

                if (!unit.isPathAvaiable)
                    return BTState.DoFindTarget;

                nextUpdateTimer = intervalNextMove;
                return BTState.MovingToAttackPoint;

            case BTState.MovingToAttackPoint:
                if (!unit.isMoveFinish)
                {
                    nextUpdateTimer = intervalNextMove;
                    return BTState.MovingToAttackPoint;
                }

                return unit.Arrive() ? BTState.DoNormalAttack : BTState.Idle;

            default:
                unit.ForceIdle();
                return unit.CanUseSkill ? BTState.DoUseSkill : BTState.DoFindTarget;
        }
    }
}
