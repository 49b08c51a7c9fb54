using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// Keeps the player's record of the tutorials, and sends it to the back end at most once a second. Every upload is the whole record as
/// it is then, so one that arrives makes up for all that were lost.
/// </summary>
public sealed class TutorialNetworkController : Component, IUpdate
{
    private const double updateDataInterval = 1;

    private readonly Queue<TutorialRequestUpdateData> requests = [];
    private double lastRequestTime = double.NegativeInfinity;

    public bool isEnableUpdateRequests { get; set; } = true;

    /// <summary>Stands in for the account's record, to try a step out. Nothing is uploaded then.</summary>
    public TutorialData? mockupData { get; set; }

    /// <summary>What the last login has brought; none before it, and after the player has left that account.</summary>
    public TutorialData? dataStartup { get; private set; }

    internal TutorialData? Record => GetTutorialData() ?? dataStartup;

    public TutorialData? GetTutorialData() => mockupData ?? VNPlayersManager.PlayerMe?.TutorialData;

    public void QueueUpdateRequest(TutorialData record, bool isUpdateAnalytic)
    {
        foreach (var stat in record.Tutorials)
            requests.Enqueue(new() { TutorialIdPlayfab = stat.id, StepIndexPlayfab = stat.st, IsUpdateAnalytic = isUpdateAnalytic });
    }

    /// <summary>The record shows the changes when the call returns.</summary>
    public void UpdateTutorial(IEnumerable<TutorialRequestUpdateData> changes)
    {
        if (dataStartup is null)
        {
            World.Log.Warning("A task has finished while nobody is logged in; its progress is dropped.");
            return;
        }

        foreach (var request in changes.Where(request => !string.IsNullOrEmpty(request?.TutorialIdPlayfab)))
        {
            dataStartup.UpdateData(request);
            requests.Enqueue(request);
        }
    }

    public void OnTriggerEvent(EnumTutorialEvent eveType, object?[] args)
    {
        if (eveType == EnumTutorialEvent.ReceivedTutorialDataPlayfab)
            dataStartup = GetTutorialData();

        if (eveType != EnumTutorialEvent.PlayerSwitchAccount)
            return;

        dataStartup = null;

        if (TutorialEntity.Instance?.PlayController is { MainStep: not null } play)
            play.StopMainTutorial(isClearRequest: true);
    }

    public void Update()
    {
        if (!isEnableUpdateRequests || World.Clock.Seconds - lastRequestTime < updateDataInterval || !requests.TryDequeue(out var request))
            return;

        lastRequestTime = World.Clock.Seconds;

        if (mockupData is null && Record is { } record)
        {
            BackEnd.Instance.Call(
                BackEndCalls.UpdateUserData, new(PFConstants.USER_TUTORIAL_STEP, AccountJson.Write(record)), error: _ => { });
        }

        if (request is not { IsUpdateAnalytic: true, Command: EnumTutorialUpdateCommand.Step or EnumTutorialUpdateCommand.Complete })
            return;

        var (step, tutorial, description) = (request.StepIndexAnalytic ?? "", request.TutorialIdAnalytic ?? "", request.Description ?? "");

        QMAnalytic.TutorialComplete(step, tutorial, description);
        LogEvent.TutorialComplete(step, tutorial, description);
    }

    internal void DropRequests()
    {
        requests.Clear();
        isEnableUpdateRequests = false;
    }
}
