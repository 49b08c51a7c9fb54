using System.Text.Json.Serialization;
using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// One thing that a step does. It begins on an event, gets ready, does its work, and ends on another event or by itself. Its public
/// fields are what the script says; its routines and bus listeners end with it. A script can name the kinds listed here and no others.
/// </summary>
[JsonDerivedType(typeof(TaskBattleGoal), nameof(TaskBattleGoal))]
[JsonDerivedType(typeof(TaskDragChess), nameof(TaskDragChess))]
[JsonDerivedType(typeof(TaskDragChessReminder), nameof(TaskDragChessReminder))]
[JsonDerivedType(typeof(TaskEndGame), nameof(TaskEndGame))]
[JsonDerivedType(typeof(TaskFollowGuider), nameof(TaskFollowGuider))]
[JsonDerivedType(typeof(TaskHitTheMarker), nameof(TaskHitTheMarker))]
[JsonDerivedType(typeof(TaskInitBattleData), nameof(TaskInitBattleData))]
[JsonDerivedType(typeof(TaskLevelUp), nameof(TaskLevelUp))]
[JsonDerivedType(typeof(TaskListenToNPC), nameof(TaskListenToNPC))]
[JsonDerivedType(typeof(TaskListenToNPCLevelUp), nameof(TaskListenToNPCLevelUp))]
[JsonDerivedType(typeof(TaskNicknameInput), nameof(TaskNicknameInput))]
[JsonDerivedType(typeof(TaskNone), nameof(TaskNone))]
[JsonDerivedType(typeof(TaskOpenChest), nameof(TaskOpenChest))]
[JsonDerivedType(typeof(TaskOpenFreeChest), nameof(TaskOpenFreeChest))]
[JsonDerivedType(typeof(TaskPurchaseChessReminder), nameof(TaskPurchaseChessReminder))]
[JsonDerivedType(typeof(TaskShowMainMenu), nameof(TaskShowMainMenu))]
[JsonDerivedType(typeof(TaskUpgradeNote), nameof(TaskUpgradeNote))]
[JsonDerivedType(typeof(TaskWatchGame), nameof(TaskWatchGame))]
public abstract class TutorialTask
{
    public string? EventTriggerStart = nameof(EnumTutorialEvent.None), EventTriggerFinish;
    public string[]? EventsStartRaise, EventsFinishRaise;
    public bool IsDelayStart, IsAutoExpired;

    /// <summary>In real seconds: they pass while the game stands still.</summary>
    public float DelayStartDuration, AutoExpiredDuration;

    /// <summary>The progress that is stored when it finishes.</summary>
    public List<TutorialRequestUpdateData>? UpdateData;

    public EnumTutorialState TaskState { get; protected set; }

    protected static World World => World.Current;

    protected static TutorialEntity Hub => TutorialEntity.Instance!;

    protected static TutorialUIController Overlay => Hub.UIController;

    /// <summary>Its tutorial was stopped: it may tidy up, but must not store, ask or open anything.</summary>
    protected bool IsStopped { get; private set; }

    private protected BusListeners Listeners => field ??= new BusListeners(World.Current.Bus);

    /// <summary>Runs once, unless the task is ready anyway.</summary>
    public virtual void Prepare()
    {
    }

    /// <summary>Asked in every frame until it holds.</summary>
    public virtual bool IsPrepareDone() => true;

    public virtual void OnReceivedEvent(EnumTutorialEvent eveType, object?[] args)
    {
        if (eveType == TutorialEvents.Parse(EventTriggerStart) && CanStart(args))
            PrepareAndStart(args);
        else if (IsFinishEvent(eveType) && CanFinish(args))
            TryFinish(args);
    }

    public virtual bool CanStart(object?[] args) => TaskState == EnumTutorialState.Queue && !IsStopped;

    public virtual bool CanFinish(object?[] args) => TaskState != EnumTutorialState.Finished;

    /// <summary>The step hears of it first, so the next task has begun when this one's own events are raised.</summary>
    public virtual bool TryFinish(params object?[] args)
    {
        World.Routines.StopAll(this);

        if (TaskState != EnumTutorialState.Playing)
            return false;

        TaskState = EnumTutorialState.Finished;
        World.Log.Info($"<color=green>TutorialTask</color> {GetType().FullName} has been finished!");

        // Before the next task can finish as well, and store a later step.
        if (UpdateData is not null && !IsStopped)
            Hub.NetworkController.UpdateTutorial(UpdateData);

        TutorialEntity.RaiseEvent(EnumTutorialEvent.ATaskHasBeenFinished);
        TutorialEvents.Raise(EventsFinishRaise);
        Unsubscribe(); // an optional one may have outlived its step
        return true;
    }

    /// <param name="args">Of the event that has started the task.</param>
    public virtual void OnStart(object?[] args)
    {
    }

    public bool IsFinish() => TaskState == EnumTutorialState.Finished;

    public void PrepareAndStart(object?[] args)
    {
        if (TaskState != EnumTutorialState.Queue)
            return;

        TaskState = EnumTutorialState.Playing;
        TutorialEntity.RaiseEvent(EnumTutorialEvent.ATutorialTaskStart, this);
        TutorialEvents.Raise(EventsStartRaise);

        if (IsAutoExpired)
            StartRoutine(RoutineAutoExpired());

        if (IsDelayStart)
            StartRoutine(RoutineDelayStart(args));
        else
            StartImmediately(args);
    }

    public void StartImmediately(object?[] args) => StartRoutine(RoutineWaitPrepareAndStart(args));

    /// <summary>It has come to the front of its queue.</summary>
    internal virtual void Subscribe(object?[] args) => TutorialEvents.Queue(OnReceivedEvent, EventTriggerStart, args);

    internal void Unsubscribe()
    {
        TutorialEvents.Unsubscribe(OnReceivedEvent);
        Listeners.Clear();
        World.Routines.StopAll(this);
    }

    internal void Stop(bool finishes)
    {
        IsStopped = true;

        // Told to it alone: to another tutorial it would look as if the player had done something.
        if (finishes && TaskState == EnumTutorialState.Playing && !string.IsNullOrEmpty(EventTriggerFinish))
            TryFinish();

        Unsubscribe();
    }

    protected bool IsFinishEvent(EnumTutorialEvent eveType) =>
        !string.IsNullOrEmpty(EventTriggerFinish) && eveType == TutorialEvents.Parse(EventTriggerFinish);

    /// <summary>Does something after seconds of game time, unless the task is over by then.</summary>
    protected void After(float seconds, Action action) => StartRoutine(Wait.Seconds(seconds).Then(action));

    private void StartRoutine(IEnumerator<Wait> body)
    {
        if (TaskState == EnumTutorialState.Playing && !IsStopped)
            World.Routines.Start(body, this);
    }

    private IEnumerator<Wait> RoutineDelayStart(object?[] args)
    {
        yield return Wait.RealSeconds(DelayStartDuration);
        StartImmediately(args);
    }

    private IEnumerator<Wait> RoutineWaitPrepareAndStart(object?[] args)
    {
        if (!IsPrepareDone())
            Prepare();

        while (!IsPrepareDone())
            yield return Wait.NextFrame;

        World.Log.Info("============ On Start ===========");
        OnStart(args);
    }

    private IEnumerator<Wait> RoutineAutoExpired()
    {
        yield return Wait.RealSeconds(AutoExpiredDuration);
        TryFinish();
    }
}
