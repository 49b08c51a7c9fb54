using System.Net;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// The link to the game server, which says who plays and hears how they fare.
public partial class BattleServerConnector
{
    private const float SecondsBetweenCalls = 0.5f;
    private const float SecondsAfterServerDown = 3;

    private IPEndPoint? endPointAPI;
    private bool isCallingAgain;

    /// <summary>None while the link is down.</summary>
    public Peer? HostPeerAPI { get; private set; }

    public bool IsConnectedServerAPI => HostPeerAPI is not null;

    /// <summary>The game server has let this one in, for the first time or again.</summary>
    public event Action? OnConnectedAPI;

    /// <summary>The game server has said who plays.</summary>
    public event Action<BattleServerConnectionInfoPacket>? OnStartInfo;

    /// <summary>The game server has heard that a player gives up. Maybe he could not say it here.</summary>
    public event Action<string>? OnUserGaveUp;

    /// <summary>Nothing is queued: every report of results holds all of the earlier ones.</summary>
    public void SendMessageToServerAPI(IVNUMessageSender message)
    {
        writer.Reset();
        writer.Put(MessageHeader.OnPeerSendMessage);
        writer.Put(message.GetId(SenderType.API));
        writer.Put(""); // where a client names its player
        message.Write(writer);
        Send(writer.Data, HostPeerAPI, endPointAPI);
    }

    private bool IsEndPointAPI(IPEndPoint address) => address.Port == endPointAPI?.Port && address.Address.Equals(endPointAPI.Address);

    private void ConnectServerAPI()
    {
        writer.Reset();
        writer.Put(QMNetConst.KEY_SERVER_BATTLE);
        Network.Connect(endPointAPI!.Address.ToString(), endPointAPI.Port, writer.Data);
    }

    private void OnServerConnected(Peer peer)
    {
        World.Log.Info($"Connected to serverAPI: {peer.Address}");
        HostPeerAPI = peer;
        timeSinceInit.Disarm();
        timeSinceAPIDisconnected.Disarm();
        timeIdleTimeout.ArmUnlessArmed(World.Clock);
        isCallingAgain = false;
        OnConnectedAPI?.Invoke();
    }

    private void OnServerDisconnected(DisconnectReason reason, ReadOnlySpan<byte> farewell)
    {
        World.Log.Warning($"Disconnected from the game server: {reason}");
        (HostPeerAPI, isCallingAgain) = (null, false);
        timeSinceAPIDisconnected.ArmUnlessArmed(World.Clock);

        switch (reason)
        {
            case DisconnectReason.HostUnreachable or DisconnectReason.Rejected or DisconnectReason.InvalidProtocol:
                World.Log.Error("Server down! -> Call Quit Application after 3 sec");
                InvokeQuitAppDelay(SecondsAfterServerDown);
                break;

            // Nothing that happens here counts any more.
            case DisconnectReason.RemoteClose when farewell is [QMNetConst.MatchHasEnded, ..]:
                World.Log.Info("The match has been ended.");
                InvokeQuitAppDelay(0);
                break;

            // A game server that has hung up meant it; the watchdog does the rest.
            case not DisconnectReason.RemoteClose:
                isCallingAgain = true;
                StartRoutine(Wait.Seconds(SecondsBetweenCalls).Then(ConnectServerAPI));
                break;
        }
    }

    private void OnServerMessage()
    {
        try
        {
            var id = (MessageFromServerAPI)reader.GetInt();

            if (id == MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO)
            {
                var message = new MS_BattleServerConnectionInfo_Server(info => OnStartInfo?.Invoke(info));
                message.Read(reader);
                message.Process();
            }
            else if (id == MessageFromServerAPI.BATTLE_USER_QUIT_MATCH)
            {
                OnUserGaveUp?.Invoke(reader.GetString());
            }
            else if (id != MessageFromServerAPI.UPDATE_LEADERBOARD)
            {
                World.Log.Error($"Cannot handle message {(int)id}");
            }
        }
        catch (Exception failure)
        {
            World.Log.Error($"HandleClientMessage error caused by {failure}");
        }
    }
}
