using Quellmark.Engine;

namespace Quellmark.Game.Units;

public enum AIState { NullStateID, FindTarget, FindMovePoint, Move, Attack, Dead }

public enum AITransition { NullTransition, NOT_TARGET, FIND_MOVE_POINT, MOVING, TARGET_IN_RANGE, DYING }

/// <summary>One way for a piece to behave, and where it leads.</summary>
public abstract class FSMState(AIState stateID)
{
    private readonly Dictionary<AITransition, AIState> map = [];

    public AIState ID { get; } = stateID;

    public void AddTransition(AITransition transition, AIState state)
    {
        var log = World.Current.Log;

        if (transition == AITransition.NullTransition)
            log.Error("FSMState ERROR: NullTransition is not allowed for a real transition");
        else if (state == AIState.NullStateID)
            log.Error("FSMState ERROR: NullStateID is not allowed for a real ID");
        else if (!map.TryAdd(transition, state))
            log.Error($"FSMState ERROR: State {ID} already has transition {transition}Impossible to assign to another state");
    }

    /// <summary>Where a transition leads; nowhere when the state does not know it.</summary>
    public AIState GetOutputState(AITransition transition) => map.GetValueOrDefault(transition);

    public virtual void DoBeforeEntering()
    {
    }

    public virtual void DoBeforeLeaving()
    {
    }

    /// <summary>Looks whether another state is due. It may change the state several times.</summary>
    public abstract void Reason(AIController piece);

    public abstract void Act(AIController piece);
}
