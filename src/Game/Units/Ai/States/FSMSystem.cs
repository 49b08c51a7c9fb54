/*
 * Keeps one state present at a time and changes it along the ways that the states themselves hold.
 * Update first lets the present state's Reason ask for a change, then runs Act. PerformTransition
 * logs a transition that the present state does not know and stays where it is.
 */
using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>The states of one piece; the first one added is where it begins.</summary>
public sealed class FSMSystem
{
    private readonly List<FSMState> states = [];

    public FSMState? CurrentState { get; private set; }

    public void AddState(FSMState? state)
    {
        var log = World.Current.Log;

        if (state is null)
        {
            log.Error("FSM ERROR: Null reference is not allowed");
            return;
        }

        if (states.Exists(other => other.ID == state.ID))
        {
            log.Error($"FSM ERROR: Impossible to add state {state.ID} because state has already been added");
            return;
        }

        states.Add(state);
        // The first state is present at once and gets no DoBeforeEntering, so it must be ready as
        // constructed.
        CurrentState ??= state;
    }

    public void PerformTransition(AITransition transition)
    {
        var log = World.Current.Log;

        if (transition == AITransition.NullTransition)
        {
            log.Error("FSM ERROR: NullTransition is not allowed for a real transition");
            return;
        }

        // An unknown transition comes back as NullStateID, the enum's zero, and so does having no
        // state at all.
        var id = CurrentState?.GetOutputState(transition) ?? AIState.NullStateID;

        if (id == AIState.NullStateID)
        {
            log.Error($"FSM ERROR: State {CurrentState?.ID} does not have a target state  for transition {transition}");
            return;
        }

        if (states.Find(state => state.ID == id) is not { } next)
            return;

        CurrentState!.DoBeforeLeaving();
        CurrentState = next;
        // CurrentState is already the new one here, so a transition asked for while entering
        // starts from it.
        next.DoBeforeEntering();
    }

    /// <summary>One frame: the present state may give way, and whichever is present then acts.</summary>
    public void Update(AIController piece)
    {
        CurrentState?.Reason(piece);
        CurrentState?.Act(piece);
    }
}
