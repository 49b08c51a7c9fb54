namespace Quellmark.Client.Tutorial;

public enum EnumTutorialState { Queue, Playing, Finished, Stopped }

/// <summary>One entry of the script: steps that are used up from the front. To be played again it has to be read again.</summary>
public sealed class Tutorial
{
    public string TutorialId = "";
    public List<TutorialStep> Steps = [];

    /// <summary>Starts it, while it is incomplete and no other is active.</summary>
    public string? EventTriggerStart;

    public string[]? EventsStartRaise, EventsFinishRaise;

    public EnumTutorialState TutorialState { get; private set; }

    /// <summary>The number that the front step has in the script.</summary>
    public int StepIndex { get; private set; }

    public bool IsFinish() => Steps.Count == 0;

    public void Start(int stepIndex)
    {
        if (TutorialState != EnumTutorialState.Queue)
            return;

        TutorialState = EnumTutorialState.Playing;
        TutorialEvents.Subscribe(OnReceivedEvent);
        TutorialEntity.RaiseEvent(EnumTutorialEvent.ATutorialStart, this);
        Steps.RemoveRange(0, StepIndex = Math.Clamp(stepIndex, 0, Steps.Count));
        TryAutoNext();
        TutorialEvents.Raise(EventsStartRaise);
    }

    public void OnReceivedEvent(EnumTutorialEvent eveType, object?[] args)
    {
        if (eveType != EnumTutorialEvent.AStepHasBeenFinished || TutorialState != EnumTutorialState.Playing || IsFinish())
            return;

        if (Steps[0].IsFinish())
        {
            TutorialEvents.Unsubscribe(Steps[0].OnReceivedEvent);
            Steps.RemoveAt(0);
            StepIndex++;
            TryAutoNext();
        }

        TryFinish();
    }

    public bool TryAutoNext()
    {
        if (Steps is not [var next, ..])
            return false;

        TutorialEvents.Queue(next.OnReceivedEvent, next.EventTriggerStart);
        return true;
    }

    public bool TryFinish()
    {
        if (TutorialState != EnumTutorialState.Playing || !IsFinish())
            return false;

        TutorialState = EnumTutorialState.Finished;
        TutorialEvents.Unsubscribe(OnReceivedEvent);
        TutorialEntity.RaiseEvent(EnumTutorialEvent.ATutorialHasBeenFinished, this);
        TutorialEvents.Raise(EventsFinishRaise);
        return true;
    }

    /// <summary>Leaves the running task as it is, but deaf.</summary>
    public bool TryStop() => Stop(finishesTasks: false);

    /// <summary>The running task hears its finish event and tidies up; it stores no progress.</summary>
    public void ForceStop() => Stop(finishesTasks: true);

    public override string ToString() => $"Tutorial {TutorialId}";

    private bool Stop(bool finishesTasks)
    {
        if (TutorialState != EnumTutorialState.Playing)
            return false;

        TutorialState = EnumTutorialState.Stopped;
        TutorialEntity.RaiseEvent(EnumTutorialEvent.ATutorialHasBeenStopped, this);

        foreach (var step in Steps.ToArray())
            step.Stop(finishesTasks);

        TutorialEvents.Unsubscribe(OnReceivedEvent);
        return true;
    }
}
