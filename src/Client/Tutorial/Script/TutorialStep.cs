/*
 * Runs a step from its start event to its last required task. OnReceivedEvent starts it, and later
 * answers each ATaskHasBeenFinished by removing a finished front task and queuing the one behind
 * it. Once Tasks is empty, TryFinish ends the step and tells the tutorial, which queues the next.
 */
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>Two queues of tasks that run side by side. The step is over with the last required one.</summary>
public sealed class TutorialStep
{
    public List<TutorialTask> Tasks = [], TasksOptional = [];
    public string? EventTriggerStart = nameof(EnumTutorialEvent.None);
    public string[]? EventsFinishRaise;

    public EnumTutorialState StepState { get; private set; }

    public bool IsFinish() => Tasks.Count == 0;

    public void Start(object?[] args)
    {
        // The start event can come again, as None does whenever something else is queued with it;
        // only the first counts.
        if (StepState != EnumTutorialState.Queue)
            return;

        // Must precede the queuing, which QueueNextTask refuses in any other state.
        StepState = EnumTutorialState.Playing;
        TutorialEntity.RaiseEvent(EnumTutorialEvent.ATutorialStepStart, this);
        QueueNextTask(Tasks, args);
        QueueNextTask(TasksOptional, args);
    }

    public void OnReceivedEvent(EnumTutorialEvent eveType, object?[] args)
    {
        if (eveType == TutorialEvents.Parse(EventTriggerStart))
            Start(args);
        else if (eveType == EnumTutorialEvent.ATaskHasBeenFinished && TryMoveOn(Tasks))
            TryFinish();
        else if (eveType == EnumTutorialEvent.ATaskHasBeenFinished)
            TryMoveOn(TasksOptional);
    }

    public bool QueueNextTask(List<TutorialTask> tasks, params object?[] args)
    {
        // A hint that begins after its step has ended would stay for ever.
        if (tasks is not [var next, ..] || StepState != EnumTutorialState.Playing)
            return false;

        next.Subscribe(args);
        return true;
    }

    public bool TryFinish()
    {
        if (StepState != EnumTutorialState.Playing || !IsFinish())
            return false;

        // Set before any event goes out, so that an optional task finishing now cannot bring up
        // the next one.
        StepState = EnumTutorialState.Finished;
        World.Current.Log.Info($"<color=green>TutorialStep</color> {GetType().FullName} has been finished!");

        if (TasksOptional is [var optional, ..])
        {
            TutorialEntity.RaiseEvent(optional.EventTriggerFinish);

            // An optional task that has begun, and that this event does not finish, ends by itself.
            if (optional.TaskState != EnumTutorialState.Playing)
                optional.Unsubscribe();
        }

        // The tutorial answers within this call by dropping this step and queuing the next, which
        // therefore already listens when EventsFinishRaise go out.
        TutorialEntity.RaiseEvent(EnumTutorialEvent.AStepHasBeenFinished);
        TutorialEvents.Raise(EventsFinishRaise);
        return true;
    }

    internal void Stop(bool finishesTasks)
    {
        // Goes first, or a task finishing during the stop would make this step queue the next one.
        TutorialEvents.Unsubscribe(OnReceivedEvent);

        foreach (var task in Tasks.Concat(TasksOptional).ToArray())
            task.Stop(finishesTasks);
    }

    private bool TryMoveOn(List<TutorialTask> tasks)
    {
        if (tasks is not [var front, ..] || !front.IsFinish())
            return false;

        front.Unsubscribe();
        // Removed before the next is queued, because that one may begin within the call and must
        // then be at the front.
        tasks.RemoveAt(0);
        QueueNextTask(tasks);
        return true;
    }
}
