using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed partial class VNNetClient
{
    /// <summary>Real seconds that a request waits unless its sender says otherwise.</summary>
    public const float DefaultTimeout = 10;

    // In the order of sending, and at most one of each type: a response names nothing but the type.
    private readonly List<VNURequestUnit> requests = [];

    public bool IsWaitingForAnswer => requests.Count > 0;

    /// <summary>How many requests have been answered so far.</summary>
    internal int AnswersHeard { get; private set; }

    /// <summary>
    /// Sends a request. True: the callback comes exactly once, in a later frame or later in this one, with the response
    /// already applied or with <see cref="ErrorCode.REQUEST_TIME_OUT"/>. False: nothing was sent and nothing will come,
    /// because there is no way to the game server or the same type is under way.
    /// </summary>
    /// <param name="delay">Seconds of game time before it is sent. One that cannot be sent then counts as timed out.</param>
    public bool Request<R>(
        IVNURequest request, Action<R, VNURequestUnit.State, VNURequestUnit>? callback, float timeout = DefaultTimeout, float delay = 0)
        where R : VNUBaseReceiveResponse, new()
    {
        if (PlayFabId.Length == 0)
        {
            World.Log.Error("PlayFabId IsNullOrEmpty");
            return false;
        }

        var unit = new VNURequestUnit(request, Ended, timeout);

        if (delay <= 0)
            return Send(unit);

        StartRoutine(Later());
        return true;

        IEnumerator<Wait> Later()
        {
            yield return Wait.Seconds(delay);

            if (!Send(unit))
                unit.OnTimeout();
        }

        void Ended(ByteReader? answer, VNURequestUnit ended)
        {
            R response = VNUBaseReceiveResponse.GetResponseData<R>(answer);

            try
            {
                callback?.Invoke(response, ended.StateStatus, ended);
            }
            catch (Exception failure)
            {
                World.Log.Error($"Request callback error! {failure}");
            }
        }
    }

    /// <summary>
    /// A request as most screens want it: the overlay is up while it is under way, and the player is told when it is refused,
    /// unanswered or cannot be sent. A second press while the first is under way does nothing.
    /// </summary>
    /// <param name="whenRefused">In place of <see cref="ServerErrorHandler.HandleError"/>.</param>
    /// <param name="whenOver">Comes last and exactly once, however it went, with whether it went well.</param>
    public static void Ask<R>(
        IVNURequest request, Action<R>? whenDone = null, Action<ErrorCode>? whenRefused = null, Action<bool>? whenOver = null,
        float timeout = DefaultTimeout)
        where R : VNUBaseReceiveResponse, new()
    {
        var prompts = World.Current.Get<Prompts>();

        if (Instance?.Request<R>(request, Answered, timeout) == true)
        {
            prompts.ShowLoading();
            return;
        }

        if (Instance?.IsProcessingRequest(request.GetRequestType()) != true)
            ServerErrorHandler.ShowNotSent();

        whenOver?.Invoke(false);

        void Answered(R response, VNURequestUnit.State state, VNURequestUnit _)
        {
            prompts.HideLoading();

            if (state == VNURequestUnit.State.Timeout)
                ServerErrorHandler.ShowTimeout(request.GetRequestType());
            else if (response.ErrorCode != ErrorCode.OK)
                (whenRefused ?? ServerErrorHandler.HandleError)(response.ErrorCode);
            else
                whenDone?.Invoke(response);

            whenOver?.Invoke(response.ErrorCode == ErrorCode.OK);
        }
    }

    public bool IsProcessingRequest(RequestType type) => UnitOf((int)type) is not null;

    public void ClearRequests() => requests.Clear();

    public bool AddRequest(VNURequestUnit unit)
    {
        if (UnitOf(unit.Id) is not null)
            return false;

        requests.Add(unit);
        return true;
    }

    private VNURequestUnit? UnitOf(int id) => requests.Find(unit => unit.Id == id);

    private bool Send(VNURequestUnit unit)
    {
        if (Network is null)
            return false;

        if (hostAPIConnected is null)
        {
            World.Log.Error("Request Failed: cannot reach host");
            return false;
        }

        Write(unit);

        if (!AddRequest(unit))
            return false;

        SendToGameServer(Delivery.ReliableOrdered);
        return true;
    }

    private void Write(VNURequestUnit unit)
    {
        unit.IsLoose = !IsConnectedServerAPI;
        writer.Reset();
        writer.Put(unit.IsLoose ? MessageHeader.OnUnconnectedRequest : MessageHeader.OnRequestResponse);
        writer.Put(unit.Id);

        if (unit.IsLoose)
            writer.Put(PlayFabId);

        unit.Request.Write(writer);
    }

    /// <summary>"Not yet": the game server has been restarted, say, and has not seen his ticket since.</summary>
    private void Postpone(VNURequestUnit unit)
    {
        unit.AwaitsLink = true;

        if (IsConnectedServerAPI)
            AskAgain();
    }

    /// <summary>The game server knows the player again, and is asked what it would not answer without a link.</summary>
    private void AskAgain()
    {
        foreach (var unit in requests.Where(unit => unit.AwaitsLink))
        {
            unit.AwaitsLink = false;
            Write(unit);
            SendToGameServer(Delivery.ReliableOrdered);
        }
    }

    /// <param name="isLoose">It has come without a link.</param>
    private void ReceiveResponse(bool isLoose)
    {
        int id = reader.GetInt();

        if (UnitOf(id) is not { } unit)
        {
            World.Log.Error($"Could not found request handler for requestType = {id}");
            return;
        }

        // What was asked over the link is answered over it. This is forged, or too late for an earlier request of the type.
        if (isLoose && !unit.IsLoose)
            return;

        if (!IsConnectedServerAPI)
            CallNow();

        if (isLoose && reader.IsNext((int)ErrorCode.REQUEST_UNCONNECTED))
        {
            Postpone(unit);
            return;
        }

        // It leaves first, so that its callback can send the next one of the same type.
        requests.Remove(unit);
        AnswersHeard++;
        unit.OnCompleted(reader);
    }

    private void UpdateRequests()
    {
        if (requests.Count == 0)
            return;

        if (requests.Exists(static unit => unit.IsTimeOut))
        {
            var late = requests.FindAll(static unit => unit.IsTimeOut);
            requests.RemoveAll(late.Contains);

            // The game server may have done it all the same.
            VNPlayersManager.PlayerMe?.MayBeOutOfDate = true;

            foreach (var unit in late)
                unit.OnTimeout();
        }

        foreach (var unit in requests)
            unit.Requesting(World.Clock.RealDeltaTime);
    }
}
