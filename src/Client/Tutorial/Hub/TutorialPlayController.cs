using static Quellmark.Client.Tutorial.TutorialConstant;

namespace Quellmark.Client.Tutorial;

/// <summary>Delivers the events, starts and stops tutorials, and knows the things that they can point at.</summary>
public sealed class TutorialPlayController(TutorialEntity hub)
{
    private readonly Dictionary<string, TutorialObjectComp> tutorialObjs = [];

    /// <summary>Who joins or leaves while an event is under way counts from the next one on; that one may come in its middle.</summary>
    public event TutorialEventHandler? TriggerEvent;

    /// <summary>The one that was started last, as long as it plays.</summary>
    public Tutorial? activeTutorial { get; private set; }

    public bool IsPlaying => activeTutorial is { TutorialState: EnumTutorialState.Playing };

    public bool IsMainTutorialPlaying => IsPlaying && activeTutorial!.TutorialId == TutorialIdMain;

    /// <summary>The step at which the main tutorial stands, while it plays.</summary>
    public int? MainStep =>
        hub.ConfigLoader.GetMainTutorialInstance() is { TutorialState: EnumTutorialState.Playing } main ? main.StepIndex : null;

    public void RaiseEvent(EnumTutorialEvent eveType, object?[] args)
    {
        TriggerEvent?.Invoke(eveType, args);
        OnTriggerEvent(eveType, args);
    }

    public void PlayTutorial(string id, int stepIndex = 0)
    {
        if ((hub.ConfigLoader.GetTutorialInstance(id) ?? hub.ConfigLoader.GetNewTutorialInstance(id)) is { } tutorial)
            (activeTutorial = tutorial).Start(stepIndex);
        else
            hub.World.Log.Error($"The script has no tutorial {id}.");
    }

    /// <summary>Goes on after a login. A battle is laid anew for the last step at which that can be done.</summary>
    public void PlayMainTutorial()
    {
        if (TutorialEntity.IsMainTutorialFinished)
            return;

        int stored = TutorialEntity.GetCurrentStepTutorial(TutorialIdMain);
        var (draw, setUp, step) = stored switch
        {
            >= 0 and < StepOfFirstDrag => (0, TutorialIdInitDataRound1, 0),
            >= 0 and <= StepOfThirdRound => (1, TutorialIdInitDataRound1DragChess, StepOfFirstDrag),
            <= TutorialIdMainStepInBattle => (3, TutorialIdInitDataRound3Resume, StepOfThirdRound),

            // Whatever the record says: without the last step he would never get a name, nor a link to the game server.
            _ => (hub.indexReroll, null, Math.Min(stored, TutorialIdMainTotalStep)),
        };

        hub.NetworkController.isEnableUpdateRequests = true;
        hub.indexReroll = draw;

        if (setUp is not null)
            PlayTutorial(setUp);

        PlayTutorial(TutorialIdMain, step);

        if (step == TutorialIdMainTotalStep)
            RaiseEvent(EnumTutorialEvent.OnDoneOpenCrownChest, []);

        foreach (string reminder in Reminders.Where(id => TutorialEntity.GetCurrentStepTutorial(id) == 0))
            PlayTutorial(reminder);
    }

    /// <param name="isClearRequest">What waits to be uploaded never is, and nothing else until the next login.</param>
    public void StopMainTutorial(bool isClearRequest)
    {
        StopLessons();
        hub.Reset();
        hub.World.Clock.TimeScale = 1;

        if (isClearRequest)
            hub.NetworkController.DropRequests();
    }

    /// <summary>The battle is won before its lessons are through. They are dropped, and the main tutorial goes on behind them.</summary>
    public void SkipToVictory()
    {
        if (MainStep is null or >= TutorialIdMainStepInBattle)
            return;

        StopLessons();
        PlayTutorial(TutorialIdMain, TutorialIdMainStepInBattle);
    }

    /// <summary>Of two with the same id the newer one counts.</summary>
    public void RegisterTutorialObject(TutorialObjectComp target)
    {
        if (target.TutorialObjectId.Length > 0)
            tutorialObjs[target.TutorialObjectId] = target;
    }

    public bool TryUnregisterTutorialObject(TutorialObjectComp target) =>
        tutorialObjs.GetValueOrDefault(target.TutorialObjectId) == target && TryUnregisterTutorialObject(target.TutorialObjectId);

    public bool TryUnregisterTutorialObject(string id) => tutorialObjs.Remove(id);

    public TutorialObjectComp? GetTutorialObject(string? id) => tutorialObjs.GetValueOrDefault(id ?? "");

    // A table that is being laid goes too: it would load its scene behind the player's back.
    private void StopLessons()
    {
        foreach (string id in All)
            hub.ConfigLoader.GetTutorialInstance(id)?.ForceStop();

        hub.World.Routines.StopAll(hub);
        hub.UIController.Clear();
    }

    private void OnTriggerEvent(EnumTutorialEvent eveType, object?[] args)
    {
        if (activeTutorial is null && hub.ConfigLoader.TutorialsIncompleted.Find(WaitsForIt) is { } incomplete)
            (activeTutorial = incomplete).Start(0);
        else if (eveType is EnumTutorialEvent.ATutorialHasBeenFinished or EnumTutorialEvent.ATutorialHasBeenStopped)
            activeTutorial = args.FirstOrDefault() == activeTutorial ? null : activeTutorial;
        else if (eveType == EnumTutorialEvent.TutorialFailedToStart)
            activeTutorial?.TryStop();

        bool WaitsForIt(Tutorial tutorial) =>
            tutorial.TutorialState == EnumTutorialState.Queue && tutorial.EventTriggerStart == eveType.ToString();
    }
}
