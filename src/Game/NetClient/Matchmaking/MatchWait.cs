using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>
/// The seconds that somebody has waited for a match, against those that it should take. It lives on an object of its own,
/// from its panel's opening to <see cref="Close"/> or the end of the scene. The panel asks it what to show.
/// </summary>
public abstract class MatchWait : Component
{
    private const int HighRankPoints = 2600;
    private const int ShortestEstimate = 5;

    private Routine? countUp;

    /// <summary>Whole seconds.</summary>
    public int estimateTime { get; protected set; }

    public int currTimeCount { get; protected set; }

    /// <summary>The session's id; below 1 while none is known.</summary>
    public int currRoomId { get; protected set; }

    /// <summary>A match is found. Nothing can be cancelled any more, and the scene is about to change.</summary>
    public bool startingMatch { get; private set; }

    public string EstimateText =>
        World.Terms.Translate("UI_ESTIMATE_TIME", AsMinutes(Math.Max(estimateTime, ShortestEstimate)), AsMinutes(currTimeCount));

    protected Prompts Prompts => World.Get<Prompts>();

    public void Close() => Object.Destroy();

    protected static int EstimateFor(int rankPoints) =>
        (rankPoints < HighRankPoints ? ConfigMatchmaking.lowRank : ConfigMatchmaking.highRank)?.findTimeout ?? 0;

    /// <summary>Another second has passed.</summary>
    protected abstract void Tick();

    protected abstract void Reconnected();

    /// <summary>The player has come back to the program.</summary>
    protected abstract void Resumed();

    protected virtual void Disconnected() { }

    /// <summary>The match begins, and this is its number.</summary>
    protected virtual void Found(int sessionId) { }

    protected override void OnEnabled()
    {
        Listeners.Add(MessageType.OnGetBattleServerConnectionInfo, OnMatchFound);
        World.FocusChanged += OnFocusChanged;
        VNNetClient.Instance?.OnConnectedAPI += OnConnectedAPI;
        VNNetClient.Instance?.OnDisconnectedAPI += Disconnected;
    }

    protected override void OnDisabled()
    {
        Listeners.Clear();
        World.FocusChanged -= OnFocusChanged;
        VNNetClient.Instance?.OnConnectedAPI -= OnConnectedAPI;
        VNNetClient.Instance?.OnDisconnectedAPI -= Disconnected;
    }

    protected void RestartCountUp(int estimate)
    {
        StopCountUp();
        (estimateTime, currTimeCount) = (estimate, 0);

        if (IsActive && !startingMatch)
            countUp = StartRoutine(CountUp());
    }

    protected void StopCountUp() => StopRoutine(countUp);

    /// <summary>Asks whether the match has begun; one that has is taken up by the response itself.</summary>
    protected void RequestPingMatchmaking(Action<ErrorCode> whenLost) =>
        VNNetClient.Instance?.Request<PingMatchMakingResponse>(new PingMatchMakingRequest(currRoomId), (response, _, _) =>
        {
            if (response.ErrorCode == ErrorCode.OK || !IsActive || startingMatch)
                return;

            currRoomId = -1;
            whenLost(response.ErrorCode);
        });

    private static string AsMinutes(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    private IEnumerator<Wait> CountUp()
    {
        // By the clock, not by waits of a second, each of which would be a little late.
        for (double next = World.Clock.Time + 1; ; next++)
        {
            yield return Wait.Seconds((float)(next - World.Clock.Time));
            currTimeCount++;
            Tick();
        }
    }

    private void OnMatchFound(ServerBattleConnectionInfo match)
    {
        startingMatch = true;
        StopCountUp();
        Found(match.sessionId);
    }

    private void OnConnectedAPI(Peer _) => Reconnected();

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus && !startingMatch)
            Resumed();
    }
}
