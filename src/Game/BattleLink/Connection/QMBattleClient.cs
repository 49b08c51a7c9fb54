using System.Net;
using System.Net.Sockets;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// The player's end of the link to the battle server. It is made in the menu when a match is found, lives through the
/// battle scene and goes with the next one. It has no socket of its own: <see cref="VNNetClient"/> carries its frames.
/// </summary>
public sealed partial class QMBattleClient : ManualSingletonMono<QMBattleClient>, IUpdate, ILateUpdate
{
    /// <summary>A battle server that has just been started needs a moment.</summary>
    private const float SecondsBeforeFirstCall = 2;

    private readonly ByteWriter _writer = new();
    private readonly VNNetClient netClient;
    private readonly Inbox inbox;
    private readonly string lastBattleServerSecretKey;
    private readonly bool isWithGameServer;
    private IPEndPoint? lastHostBattleConnected;

    private QMBattleClient(VNNetClient netClient, ServerBattleConnectionInfo info)
    {
        this.netClient = netClient;
        (roomId, lastBattleServerSecretKey, IsResumeConnect) = (info.sessionId, info.secretKey, info.isResume);
        (lastHostBattleConnected, isWithGameServer) = (Find(netClient.World, info), info.host == netClient.host);
        Sync = new SeatSync(this);
        inbox = new Inbox(netClient.World.Log, Sync);
    }

    /// <summary>The game server's number for the match.</summary>
    public int roomId { get; }

    /// <summary>The match was under way before this link was made.</summary>
    public bool IsResumeConnect { get; }

    public SeatSync Sync { get; }

    internal string PlayerId => netClient.PlayFabId;

    /// <summary>From now on every ticket to a match makes the link to it, which calls its server shortly after.</summary>
    public static void FollowTickets(World world) => world.Bus.ListenNow(MessageType.OnGetBattleServerConnectionInfo, ticket =>
    {
        if (VNNetClient.Instance is { } netClient)
        {
            new SceneObject(world, QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER) { SurvivesSceneChange = true }
                .Add(new QMBattleClient(netClient, ticket));
        }
    });

    /// <summary>Sends at once. Without a connection it goes as a loose datagram, which may never arrive.</summary>
    public void SendMessageToBattleServer(IVNUMessageSender message)
    {
        BattleFrame.Write(_writer, message, SenderType.BATTLE_CLIENT);
        Sync.Count.Sign(_writer);

        if (HostBattleServer is { } peer)
        {
            peer.Send(_writer.Data, Delivery.ReliableOrdered);
            netClient.Network?.Flush();
        }
        else if (lastHostBattleConnected is { } lastSeen)
        {
            netClient.Network?.SendUnconnected(lastSeen, _writer.Data);
        }
    }

    /// <summary>Takes a frame of the battle server, read up to behind its kind.</summary>
    public void OnReceiveBattleMessage(ByteReader reader) => inbox.Receive(reader);

    void IUpdate.Update()
    {
        inbox.GoOn();

        if (IsEndGame)
            return;

        Beat();

        // A desktop tells no program that it has been held up; a frame this long does.
        if (World.Clock.RealDeltaTime >= QMGameManager.HEART_BEAT_TIMEOUT)
            OnApplicationResume();
    }

    void ILateUpdate.LateUpdate()
    {
        if (IsEndGame || isQuitting)
            return;

        Watch();
        Sync.Update();
    }

    protected override void OnCreated()
    {
        netClient.CurrentMatch = roomId;
        netClient.OnConnected += OnPeerConnected;
        netClient.OnDisconnected += OnDisconnected;
        netClient.OnReceivedPingPong += OnReceivedPingPong;
        netClient.OnReceiveBattleMessage += OnReceiveBattleMessage;
        World.Scenes.Loaded += OnSceneLoaded;
        Subscribe();
        QMDataManager.ClearMainGameData();
        CallIn(SecondsBeforeFirstCall);
    }

    protected override void OnDestroyed()
    {
        netClient.CurrentMatch = null;
        netClient.OnConnected -= OnPeerConnected;
        netClient.OnDisconnected -= OnDisconnected;
        netClient.OnReceivedPingPong -= OnReceivedPingPong;
        netClient.OnReceiveBattleMessage -= OnReceiveBattleMessage;
        World.Scenes.Loaded -= OnSceneLoaded;
        HostBattleServer?.Disconnect();

        if (question is not null)
            Prompts.WithdrawMessage(question);
    }

    /// <summary>None for a name that nobody knows; the link then gives up as it does on a server that is gone.</summary>
    private static IPEndPoint? Find(World world, ServerBattleConnectionInfo info)
    {
        try
        {
            return world.Transport?.Resolve(info.host, info.port);
        }
        catch (Exception failure) when (failure is SocketException or ArgumentException)
        {
            world.Log.Error($"Could not find the {info}: {failure.Message}");
            return null;
        }
    }

    private void OnSceneLoaded(string scene)
    {
        if (scene != SceneName.Battle)
        {
            Close();
            return;
        }

        inbox.Hold();

        if (IsResumeConnect)
            Sync.Resume();
        else
            SendMessageToBattleServer(new C2S_UserInitBattleData(PlayerId));

        LeavePartyRooms();
    }

    private void Close()
    {
        LeavePartyRooms();
        Object.Destroy();
    }

    /// <summary>The party has done its work. Only one such request can be under way, so each sends the next.</summary>
    private void LeavePartyRooms()
    {
        if (VNRoomManager.Instance.FindRoomByGroupName(VNRoom.ROOM_GROUP_PARTY) is not { } room)
            return;

        netClient.Request<LeaveRoomResponse>(new LeaveRoomRequest(room.Id), (response, _, _) =>
        {
            if (response.ErrorCode != ErrorCode.OK)
                return;

            World.Log.Info("Leave Room Party success. ");
            LeavePartyRooms();
        });
    }
}
