using System.Net;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// Keeps the connection: beats, calls again when it is lost, and gives up when nobody is there any more. All of it goes by
// real time, as the match does.
public sealed partial class QMBattleClient
{
    private const float HEART_BEAT_INTERVAL = 1;
    private const int ATTEMPT_RETRY_PING_PONG = 3;
    private const float timeDelayReconnect = 0.1f;

    private Peer? peer;
    private float timeHeartBeat;
    private double? callAt;
    private bool isCalling;
    private DisconnectReason disconnectReason;
    private int currNumPingFailed;

    public event Action<Peer, DisconnectReason>? OnDisconnectedBattleServer;

    /// <summary>The battle server, while it is connected.</summary>
    public Peer? HostBattleServer => peer is { IsConnected: true } ? peer : null;

    private bool WasRefused => disconnectReason is DisconnectReason.Rejected or DisconnectReason.InvalidProtocol;

    private void Beat()
    {
        timeHeartBeat += World.Clock.RealDeltaTime;

        if (timeHeartBeat < HEART_BEAT_INTERVAL)
            return;

        timeHeartBeat = 0;
        SendMessageToBattleServer(new C2S_OnPingHeartBeat());
    }

    // It goes on behind the message box: a network that comes back needs no button.
    private void Watch()
    {
        if (HostBattleServer is not null || isCalling || disconnectReason == DisconnectReason.DisconnectCalled
            || netClient.Farewell is { NeedsLogin: true })
        {
            return;
        }

        // The host's machine may have got another address. The game server is called by name, and so is found there first.
        if (isWithGameServer && lastHostBattleConnected is { } last && netClient.hostAPIConnected is { } host)
            lastHostBattleConnected = new IPEndPoint(host.Address, last.Port);

        if (callAt is { } due)
        {
            if (World.Clock.Seconds >= due)
                Call();

            return;
        }

        if (lastHostBattleConnected is null)
            currNumPingFailed = ATTEMPT_RETRY_PING_PONG;
        else if (!WasRefused)
            netClient.PingPong(lastHostBattleConnected);

        if (currNumPingFailed >= ATTEMPT_RETRY_PING_PONG && !showingError && !isClaiming)
            GiveUp();
    }

    private void CallIn(float seconds) => callAt = World.Clock.Seconds + seconds;

    private void Call()
    {
        callAt = null;

        if (lastHostBattleConnected is null)
            return;

        netClient.ConnectHost(lastHostBattleConnected, PlayerId, lastBattleServerSecretKey);
        isCalling = netClient.Connecting;
    }

    private void OnReceivedPingPong(bool isReached)
    {
        currNumPingFailed = isReached ? 0 : currNumPingFailed + 1;

        if (isReached && HostBattleServer is null && !isCalling)
            CallIn(seconds: 0);
    }

    private void OnPeerConnected(Peer connected)
    {
        // The game server's link may have ended again already, and is then nobody's.
        if (connected.Address.Equals(netClient.hostAPIConnected))
        {
            WithdrawQuestion();
            return;
        }

        (peer, lastHostBattleConnected) = (connected, connected.Address);
        (isCalling, currNumPingFailed) = (false, 0);
        Sync.BeginCounting();
        WithdrawQuestion();

        // The match has gone on meanwhile, and not all that the player did has reached it.
        if (VNSceneManager.IsCurrentScene(SceneName.Battle))
            Sync.Resume();

        World.Bus.Post(this, MessageType.OnPlayerConnectedServerBattle);
    }

    private void OnDisconnected(Peer lost, DisconnectReason reason)
    {
        if (!lost.Address.Equals(lastHostBattleConnected))
            return;

        (isCalling, disconnectReason) = (false, reason);

        if (reason == DisconnectReason.Timeout)
            CallIn(timeDelayReconnect);
        else if (WasRefused)
            currNumPingFailed = ATTEMPT_RETRY_PING_PONG;

        OnDisconnectedBattleServer?.Invoke(lost, reason);
    }
}
