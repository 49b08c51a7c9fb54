using System.Net;
using System.Net.Sockets;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>
/// The battle server's place on the network. One port serves the players who call and the call to the game server; this class
/// tells the two apart, hands every frame to whom it is for, and decides when the program ends.
/// </summary>
public sealed partial class BattleServerConnector(BattleServerOptions options) : ManualSingletonMono<BattleServerConnector>, IUpdate
{
    // What travels without a connection is not cut into packets.
    private const int LargestDatagram = 1200;

    private readonly ByteReader reader = new();
    private readonly ByteWriter writer = new();

    public BattleServerOptions Options => options;

    private Transport Network => World.Transport ?? throw new CannotRunException("A battle server needs a network.");

    /// <summary>Begins to listen, and calls the game server.</summary>
    /// <exception cref="CannotRunException">The port is taken, or the game server's name means nothing.</exception>
    public void Open()
    {
        if (!Network.Start(options.port))
            throw new CannotRunException($"Cannot listen on port {options.port}: it is taken.");

        World.Log.Info($"Listening Port: {options.port}");
        Network.Requested += OnConnectionRequest;
        Network.Connected += OnPeerConnected;
        Network.Disconnected += OnPeerDisconnected;
        Network.Received += OnNetworkReceive;
        Network.ReceivedUnconnected += OnNetworkReceiveUnconnected;
        Network.Failed += OnNetworkError;
        World.Quitting += Network.DisconnectAll;
        timeSinceInit.Arm(World.Clock);

        if (options.HostAPI.Length == 0)
            return;

        try
        {
            endPointAPI = Network.Resolve(options.HostAPI, World.Get<Deployment>().GamePort);
        }
        catch (SocketException)
        {
            throw new CannotRunException($"Cannot find the game server {options.HostAPI}.");
        }

        ConnectServerAPI();
    }

    public void Update() => RunWatchdogs();

    /// <summary>Reliably where there is a connection, else as one datagram that may be lost; without an address, to nobody.</summary>
    public void Send(ReadOnlySpan<byte> frame, Peer? peer, IPEndPoint? endPoint)
    {
        if (peer is { IsConnected: true })
        {
            peer.Send(frame, Delivery.ReliableOrdered);
            Network.Flush();
        }
        else if (endPoint is not null && frame.Length <= LargestDatagram)
        {
            Network.SendUnconnected(endPoint, frame);
        }
    }

    private void OnPeerConnected(Peer peer)
    {
        if (peer.Tag is PlayerLink player)
            OnPlayerConnected(peer, player);
        else if (IsEndPointAPI(peer.Address))
            OnServerConnected(peer);
    }

    private void OnPeerDisconnected(Peer peer, DisconnectReason reason, ReadOnlySpan<byte> farewell)
    {
        if (peer.Tag is PlayerLink player)
            OnPlayerDisconnected(peer, player, reason);
        else if (IsEndPointAPI(peer.Address))
            OnServerDisconnected(reason, farewell);
    }

    private void OnNetworkError(IPEndPoint? address, SocketError error)
    {
        World.Log.Error($"OnNetworkError from {address}, ErrorCode = {error}");

        if (address is not null && IsEndPointAPI(address) && !IsConnectedServerAPI)
            timeSinceAPIDisconnected.ArmUnlessArmed(World.Clock);
    }

    private void OnNetworkReceive(Peer from, ReadOnlySpan<byte> frame)
    {
        short? kind = BeginReading(frame);

        if (from.Tag is PlayerLink)
        {
            if (kind == MessageHeader.OnPeerSendMessage)
                OnReceiveBattleMessage?.Invoke(from, reader);
        }
        else if (from == HostPeerAPI && kind == MessageHeader.OnServerEmit)
        {
            OnServerMessage();
        }
        else if (kind == MessageHeader.OnPeerSendMessage)
        {
            World.Log.Error("message from server api???");
        }
    }

    private void OnNetworkReceiveUnconnected(IPEndPoint from, ReadOnlySpan<byte> frame)
    {
        switch (BeginReading(frame))
        {
            case MessageHeader.OnPeerSendMessage when IsEndPointAPI(from):
                World.Log.Warning("message from server api???");
                break;

            case MessageHeader.OnPingPong:
                Network.SendUnconnected(from, frame[..sizeof(short)]);
                break;
        }
    }

    /// <summary>The kind of a frame, with the reader behind it; none for a frame that is too short to have one.</summary>
    private short? BeginReading(ReadOnlySpan<byte> frame)
    {
        reader.Reset(frame);
        return reader.Left >= sizeof(short) ? reader.GetShort() : null;
    }
}
