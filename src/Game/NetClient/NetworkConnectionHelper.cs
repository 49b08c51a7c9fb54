using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>
/// Calls the game server again when its link is lost. After a few tries it asks the web whether this machine is online at
/// all, so that the player can be told which of the two is wrong. It sits on the object of the <see cref="VNNetClient"/>.
/// </summary>
public sealed class NetworkConnectionHelper : Component, ILateUpdate
{
    private const float SecondsBetweenRounds = 10;

    private VNNetClient? netClient;
    private int currAttemptRetry;
    private float currTimeReconnect;

    // All tries have failed, and the web has been asked. There are no more until a server lets the client in, or the player logs in anew.
    private bool pinging;

    public bool useAutoReconnect { get; set; } = true;

    /// <summary>Seconds of game time before each try.</summary>
    public float timeDelayReconnect { get; set; } = 0.1f;

    public int maxAttemptRetry { get; set; } = 3;

    /// <summary>Web addresses that answer whenever this machine is online.</summary>
    public IReadOnlyList<string> pingHosts => World.Get<Deployment>().pingHosts;

    /// <summary>Tells whether any of the <see cref="pingHosts"/> answers.</summary>
    public void Ping(Action<bool> whenKnown) => StartRoutine(CheckWeb(whenKnown));

    /// <summary>A few more tries, after a while.</summary>
    public void CallOn()
    {
        pinging = true;
        StartRoutine(Wait.RealSeconds(SecondsBetweenRounds).Then(() => Rearm(null)));
    }

    /// <summary>It is known that the game server is there.</summary>
    internal void CallNow() => Rearm(null);

    public void LateUpdate()
    {
        if (netClient is not { Network: not null })
        {
            Rearm(null);
            return;
        }

        if (!useAutoReconnect || pinging || !netClient.IsLinkMissing)
            return;

        if (currAttemptRetry >= maxAttemptRetry)
        {
            pinging = true;
            Ping(GiveUp);
            return;
        }

        currTimeReconnect += World.Clock.DeltaTime;

        if (currTimeReconnect < timeDelayReconnect)
            return;

        currTimeReconnect = 0;
        currAttemptRetry++;

        netClient.ConnectServerAPI(fromLogin: false);
    }

    protected override void Started()
    {
        netClient = Get<VNNetClient>();
        netClient?.OnConnected += Rearm;
    }

    protected override void Destroyed() => netClient?.OnConnected -= Rearm;

    private void GiveUp(bool isOnline)
    {
        // Somebody may have let the client in while the web was asked.
        if (pinging)
            World.Bus.Post(this, isOnline ? MessageType.OnNetworkNotReached : MessageType.OnNetworkNotAvailable);
    }

    private void Rearm(Peer? _) => (currAttemptRetry, currTimeReconnect, pinging) = (0, 0, false);

    private IEnumerator<Wait> CheckWeb(Action<bool> whenKnown)
    {
        foreach (string address in pingHosts)
        {
            WebRequest request = World.Web.Get(address, timeLimit: World.Get<Deployment>().WebTimeout);
            yield return Wait.For(request);

            if (request.Answer is { IsSuccess: true })
            {
                whenKnown(true);
                yield break;
            }

            World.Log.Error($"{address}: {request.Answer?.Error}");
        }

        whenKnown(false);
    }
}
