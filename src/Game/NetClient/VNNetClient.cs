using System.Net;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>
/// A client's one end of the network. It carries two links: the one to the game server, with requests, pushes and chat,
/// and during a match the one to its battle server, whose frames it hands on unread. Nobody else is listened to.
/// </summary>
public sealed partial class VNNetClient : ManualSingletonMono<VNNetClient>, IUpdate
{
    private readonly ByteWriter writer = new();
    private readonly ByteReader reader = new();
    private Peer? apiPeer;
    private Peer? battlePeer;

    /// <summary>Either server has let the client in.</summary>
    public event Action<Peer>? OnConnected;

    public event Action<Peer>? OnConnectedAPI;

    /// <summary>Either link has ended, or has never come about.</summary>
    public event Action<Peer, DisconnectReason>? OnDisconnected;

    public event Action? OnDisconnectedAPI;

    /// <summary>A frame from the battle server, read up to behind its kind.</summary>
    public event Action<ByteReader>? OnReceiveBattleMessage;

    /// <summary>Everything that the login fetches is there.</summary>
    public event Action? OnConnectToPlayfabSuccess;

    public static bool InitializedNetwork => Instance?.Network is not null;

    /// <summary>The player's id at the back end; the login sets it.</summary>
    public string PlayFabId { get; set; } = "";

    public string SessionTicket { get; set; } = "";

    /// <summary>No call may be made now: one is under way, or the player has yet to read why the link has ended.</summary>
    public bool Connecting { get; set; }

    /// <summary>None before the first call and after <see cref="ManualDisconnect"/>.</summary>
    public Transport? Network { get; private set; }

    /// <summary>Where the game server was when it last let the client in. It stays known while the link is down.</summary>
    public IPEndPoint? hostAPIConnected { get; private set; }

    public Peer? HostPeerAPI => apiPeer is { IsConnected: true } ? apiPeer : null;

    public bool IsConnectedServerAPI => HostPeerAPI is not null;

    /// <summary>None while all is well, and after a link that was only lost.</summary>
    public Farewell? Farewell { get; private set; }

    /// <summary>The game server's number for the match in which the player sits. The link to that match says so.</summary>
    public int? CurrentMatch { get; internal set; }

    /// <summary>The link to the game server is wanted, and neither up nor being made.</summary>
    internal bool IsLinkMissing => IsLoggedIn && Farewell is not { IsUnread: true } && !Connecting && apiPeer is null;

    private bool IsLoggedIn => SessionTicket.Length > 0;

    private Deployment Deployment => World.Get<Deployment>();

    /// <summary>Gives a program its client, which stays through all scenes and mends its link by itself.</summary>
    public static VNNetClient Install()
    {
        var home = new SceneObject(nameof(VNNetClient)) { SurvivesSceneChange = true };
        var client = home.Add<VNNetClient>();
        home.Add<NetworkConnectionHelper>();
        return client;
    }

    public void RaiseOnConnectToPlayfabSuccess() => OnConnectToPlayfabSuccess?.Invoke();

    public void ConnectServerAPI(bool fromLogin)
    {
        if (apiPeer is not null)
            return;

        if (!IsLoggedIn)
        {
            World.Log.Error("Client not connected to PlayFab");
            return;
        }

        writer.Reset();
        writer.Put(PlayFabId);
        writer.Put(SessionTicket);
        writer.Put(QMNetConst.KEY_CONNECTION);

        if (fromLogin)
            writer.Put(true);

        World.Log.Info("Connecting to Server");
        apiPeer = Call(host, port);
    }

    /// <summary>Calls a battle server.</summary>
    public void ConnectHost(string host, int port, string pfId, string secretKey)
    {
        writer.Reset();
        writer.Put(secretKey);
        writer.Put(pfId);

        Peer? before = battlePeer;
        battlePeer = Call(host.Trim(), port);

        if (before != battlePeer)
            before?.Disconnect();
    }

    /// <inheritdoc cref="ConnectHost(string, int, string, string)"/>
    public void ConnectHost(IPEndPoint? endPoint, string pfId, string secretKey)
    {
        if (endPoint is not null)
            ConnectHost(endPoint.Address.ToString(), endPoint.Port, pfId, secretKey);
    }

    /// <summary>The player has been told that the game server is gone, and stays where he is: it is called until it answers.</summary>
    public void CallOn()
    {
        if (TakeHeart())
            Get<NetworkConnectionHelper>()?.CallOn();
    }

    /// <summary>Drops both links and all that was learnt through them. No request is called back, and no event is raised.</summary>
    public void ManualDisconnect()
    {
        World.Log.Warning("Manual Diconnected From Server");
        SessionTicket = "";
        BackEnd.Instance.Forget();
        ClearRequests();
        VNPlayersManager.Instance.ClearData();
        VNRoomManager.Instance.Clear();
        QMDataManager.ClearAll();
        World.Get<Prompts>().DestroyAllDialogsLoaded();
        CloseNetwork();
    }

    public void Update()
    {
        UpdateRequests();
        UpdatePing();
    }

    protected override void OnCreated()
    {
        (host, port) = (Deployment.Server, Deployment.GamePort);
        AddPushes();
    }

    protected override void OnDestroyed() => CloseNetwork();

    /// <summary>Calls with what stands in the writer. None when the call could not even be made.</summary>
    private Peer? Call(string host, int port)
    {
        try
        {
            Connecting = true;
            return InitNetwork().Connect(host, port, writer.Data);
        }
        catch (Exception failure)
        {
            World.Log.Error($"Could not call {host}:{port}: {failure.Message}");
            Connecting = false;
            return null;
        }
    }

    private Transport InitNetwork()
    {
        if (Network is null)
        {
            Network = World.Transport ?? throw new InvalidOperationException("This program has no network.");
            Network.Connected += PeerConnected;
            Network.Disconnected += PeerDisconnected;
            Network.Received += Receive;
            Network.ReceivedUnconnected += ReceiveUnconnected;
        }

        // No port is ever shared: two clients on one machine would steal each other's datagrams.
        PortRange ports = Deployment.ClientPorts;

        for (int tries = 0; !Network.IsRunning; tries++)
        {
            if (tries == ports.Count)
                throw new InvalidOperationException($"No port of {ports} is free.");

            Network.Start(ports.First + World.Random.Range(0, ports.Count));
        }

        return Network;
    }

    private void CloseNetwork()
    {
        if (Network is not null)
        {
            Network.Connected -= PeerConnected;
            Network.Disconnected -= PeerDisconnected;
            Network.Received -= Receive;
            Network.ReceivedUnconnected -= ReceiveUnconnected;
            Network.DisconnectAll();
        }

        (Network, hostAPIConnected, apiPeer, battlePeer, pinged) = (null, null, null, null, null);
        (Connecting, Farewell) = (false, null);
    }

    private void PeerConnected(Peer peer)
    {
        if (peer != apiPeer && peer != battlePeer)
            return;

        bool isApi = peer == apiPeer;
        Connecting = false;
        World.Log.Warning(isApi ? "Connected API" : "Connected Battle");

        if (isApi)
            (hostAPIConnected, Farewell) = (peer.Address, null);

        Safely(() => OnConnected?.Invoke(peer));

        if (!isApi)
            return;

        Safely(() => OnConnectedAPI?.Invoke(peer));
        Safely(AskAgain);
    }

    private void PeerDisconnected(Peer peer, DisconnectReason reason, ReadOnlySpan<byte> farewell)
    {
        if (peer != apiPeer && peer != battlePeer)
            return;

        bool isApi = peer == apiPeer;
        Connecting = false;

        if (isApi)
            apiPeer = null;
        else
            battlePeer = null;

        if (isApi && farewell is [QMNetConst.ServerIsFull, ..])
        {
            Safely(TryAnotherServer);
            return;
        }

        bool wasGameServer = isApi && hostAPIConnected is not null;

        // Which window is the newer one, the game server knows. With its link up, the seat is lost to an old one that has woken up.
        var last = isApi || !IsConnectedServerAPI ? Farewell.Read(farewell) : null;
        Farewell = last ?? Farewell;

        if (wasGameServer)
        {
            VNPlayersManager.PlayerMe?.MayBeOutOfDate = true;
            Safely(() => OnDisconnectedAPI?.Invoke());
        }

        Safely(() => OnDisconnected?.Invoke(peer, reason));

        // Hanging up on a battle server, and being hung up on by it, is how every match ends.
        bool wasClosed = reason is DisconnectReason.RemoteClose or DisconnectReason.DisconnectCalled;

        if (isApi || !wasClosed)
            World.Log.Error($"Network Error. Reason = {reason}");

        if (last is not null || wasGameServer && wasClosed)
            Safely(() => GiveUp(last?.Why ?? "UI_NETWORK_ERROR"));
    }

    /// <summary>The player reads why, and goes back to the login or lets it be called again.</summary>
    private void GiveUp(string why)
    {
        Connecting = true;
        Farewell = (Farewell ?? new()) with { IsUnread = true };
        World.Bus.Post(this, MessageType.OnPeerDisconnected, World.Terms.Translate(why));
    }

    /// <summary>The game server answers, and only waits for his ticket.</summary>
    private void CallNow()
    {
        if (TakeHeart())
            Get<NetworkConnectionHelper>()?.CallNow();
    }

    /// <summary>False if only a new login helps.</summary>
    private bool TakeHeart()
    {
        if (Farewell is { NeedsLogin: true })
            return false;

        if (Farewell is { IsUnread: true })
            (Connecting, Farewell) = (false, Farewell with { IsUnread = false });

        return true;
    }

    private void Receive(Peer from, ReadOnlySpan<byte> data)
    {
        try
        {
            reader.Reset(data);
            short kind = reader.GetShort();

            if (from == apiPeer)
                ReceiveFromGameServer(kind);
            else if (from == battlePeer && kind == MessageHeader.OnServerEmit)
                OnReceiveBattleMessage?.Invoke(reader);
        }
        catch (Exception failure)
        {
            World.Log.Failure(this, failure);
        }
    }

    private void ReceiveFromGameServer(short kind)
    {
        switch (kind)
        {
            case MessageHeader.OnRequestResponse: ReceiveResponse(isLoose: false); break;
            case MessageHeader.OnServerEmit: ReceivePush(); break;
            case MessageHeader.OnPublicMessage: OnReceivedPublicMessage?.Invoke(reader); break;
            case MessageHeader.OnPrivateMessage: OnReceivedPrivateMessage?.Invoke(reader); break;
            case MessageHeader.OnClanMessage: OnReceivedClanMessage?.Invoke(reader); break;
        }
    }

    private void ReceiveUnconnected(IPEndPoint from, ReadOnlySpan<byte> data)
    {
        // Anybody can send these, so what is no frame is not worth a line in the log.
        if (data.Length < sizeof(short))
            return;

        reader.Reset(data);
        short kind = reader.GetShort();

        if (kind == MessageHeader.OnPingPong && from.Equals(pinged))
            Safely(() => EndPing(isReached: true));
        else if (kind == MessageHeader.OnUnconnectedRequest && from.Equals(hostAPIConnected))
            Safely(() => ReceiveResponse(isLoose: true));
    }

    private void SendToGameServer(Delivery delivery)
    {
        if (HostPeerAPI is { } peer)
        {
            peer.Send(writer.Data, delivery);
            Network?.Flush();
        }
        else if (hostAPIConnected is { } lastSeen)
        {
            Network?.SendUnconnected(lastSeen, writer.Data);
        }
    }

    /// <summary>A listener that fails must not end the poll of the network, nor the frame.</summary>
    private void Safely(Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception failure)
        {
            World.Log.Failure(this, failure);
        }
    }
}
