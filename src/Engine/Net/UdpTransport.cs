using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Utils;
using LibraryReason = LiteNetLib.DisconnectReason;

namespace Quellmark.Engine.Net;

/// <summary>The real network: reliable UDP by LiteNetLib, whose threads only fill the queue that <see cref="Poll"/> empties.</summary>
public sealed class UdpTransport : Transport, INetEventListener
{
    /// <summary>A message of more packets than this, about a megabyte, is not put together: a peer cannot fill the memory.</summary>
    private const int MostFragments = 1024;

    /// <summary>Packets that may wait for one peer. Who asks for answers faster than he takes them cannot fill the memory either.</summary>
    private const int LongestBacklog = 8192;

    // The first listens at the address. There is a second when this machine's own programs call the loopback address all the same.
    private readonly NetManager[] managers;
    private readonly HashSet<Peer> peers = [];
    private readonly IPAddress address;
    private double polledAt;

    // The library would print a port that is taken to the console, with a stack trace; its callers say so in their own words.
    static UdpTransport() => NetDebug.Logger = new Silence();

    /// <param name="address">Where it listens and calls from; without one it stays within this machine.</param>
    /// <param name="isAlsoHere">Whatever the address is, the loopback address reaches it too.</param>
    public UdpTransport(IPAddress? address = null, bool isAlsoHere = false)
    {
        this.address = address ?? IPAddress.Loopback;
        bool needsTwo = isAlsoHere && !this.address.Equals(IPAddress.Any) && !this.address.Equals(IPAddress.Loopback);
        managers = needsTwo ? [NewManager(), NewManager()] : [NewManager()];

        NetManager NewManager() => new(this)
        {
            AutoRecycle = true,
            UnconnectedMessagesEnabled = true,
            IPv6Enabled = false,
            MaxFragmentsCount = MostFragments,

            // Milliseconds
            UpdateTime = 15,
            PingInterval = 1000,
            ReconnectDelay = (int)(SecondsBetweenGreetings * 1000),
            DisconnectTimeout = SecondsOfPatience * 1000,
            MaxConnectAttempts = MostGreetings,
        };
    }

    /// <summary>
    /// With a clock, set before the start, it has no threads and does its work within <see cref="Poll"/> and <see cref="Flush"/>: for a
    /// process with a thousand of them. Its links then last only as long as its world is stepped.
    /// </summary>
    public IClock? SteppedBy { get; set; }

    /// <summary>How often acknowledgements leave, and whatever was not flushed.</summary>
    public int MillisecondsBetweenRounds { init => Array.ForEach(managers, manager => manager.UpdateTime = value); }

    public override int Port => managers[0].LocalPort;

    public override bool IsRunning => managers[0].IsRunning;

    public override IReadOnlyCollection<Peer> Peers => peers;

    public override bool Start(int port = 0) =>
        Start(managers[0], address, port) && (managers.Length == 1 || Start(managers[1], IPAddress.Loopback, Port));

    public override IPEndPoint Resolve(string host, int port) => new(
        IPAddress.TryParse(host, out var written) ? written
            : NetUtils.ResolveAddress(host, AddressFamily.InterNetwork) ?? throw new SocketException((int)SocketError.HostNotFound),
        port);

    public override bool IsOwn(IPAddress address) => IPAddress.IsLoopback(address) || NetworkInterface.GetAllNetworkInterfaces()
        .Any(card => card.GetIPProperties().UnicastAddresses.Any(own => own.Address.Equals(address)));

    public override Peer Connect(string host, int port, ReadOnlySpan<byte> payload)
    {
        var greeting = new NetDataWriter();
        greeting.Put(payload.ToArray());

        var called = UdpPeer.Of(managers[0].Connect(Resolve(host, port), greeting));
        called.IsCalled = !peers.Contains(called);
        return called;
    }

    public override void SendUnconnected(IPEndPoint to, ReadOnlySpan<byte> data) =>
        managers[to.Address.Equals(IPAddress.Loopback) ? ^1 : 0].SendUnconnectedMessage(data, to);

    public override void Flush()
    {
        foreach (var manager in managers)
        {
            if (SteppedBy is null)
                manager.TriggerUpdate();
            else
                manager.ManualUpdate(0);
        }
    }

    public override void DisconnectAll() => Array.ForEach(managers, manager => manager.DisconnectAll());

    public override void FallSilent() => Array.ForEach(managers, manager => manager.Stop(sendDisconnectMessages: false));

    public override void Poll()
    {
        foreach (var manager in managers)
        {
            manager.PollEvents();

            if (SteppedBy is not null && manager.IsRunning)
                manager.ManualUpdate((float)(SteppedBy.Seconds - polledAt) * 1000);
        }

        polledAt = SteppedBy?.Seconds ?? 0;
    }

    public override void Dispose() => Array.ForEach(managers, manager => manager.Stop());

    void INetEventListener.OnConnectionRequest(LiteNetLib.ConnectionRequest request) => OnRequested(new UdpRequest(request));

    void INetEventListener.OnPeerConnected(NetPeer peer)
    {
        UdpPeer.Of(peer).IsCalled = false;
        peers.Add(UdpPeer.Of(peer));
        OnConnected(UdpPeer.Of(peer));
    }

    void INetEventListener.OnPeerDisconnected(NetPeer peer, DisconnectInfo info)
    {
        peers.Remove(UdpPeer.Of(peer));
        OnDisconnected(UdpPeer.Of(peer), Translate(info.Reason),
            info.AdditionalData is { IsNull: false } farewell ? farewell.GetRemainingBytesSpan() : default);
    }

    void INetEventListener.OnNetworkReceive(NetPeer peer, NetPacketReader reader, byte channel, DeliveryMethod method) =>
        OnReceived(UdpPeer.Of(peer), reader.GetRemainingBytesSpan());

    void INetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType type)
    {
        if (type == UnconnectedMessageType.BasicMessage)
            OnReceivedUnconnected(from, reader.GetRemainingBytesSpan());
    }

    // An error of the socket is followed by the disconnection that it causes, and nobody goes by the latency.
    void INetEventListener.OnNetworkError(IPEndPoint address, SocketError error) { }

    void INetEventListener.OnNetworkLatencyUpdate(NetPeer peer, int latency) { }

    private bool Start(NetManager manager, IPAddress at, int port) =>
        manager.Start(at, IPAddress.IPv6Loopback, port, SteppedBy is not null);

    private static DisconnectReason Translate(LibraryReason reason) => reason switch
    {
        // A program that has died and come back does not know its peers. They were not sent away, and may call again.
        LibraryReason.Timeout or LibraryReason.PeerNotFound => DisconnectReason.Timeout,
        LibraryReason.HostUnreachable or LibraryReason.NetworkUnreachable or LibraryReason.UnknownHost => DisconnectReason.HostUnreachable,
        LibraryReason.RemoteConnectionClose or LibraryReason.Reconnect => DisconnectReason.RemoteClose,
        LibraryReason.DisconnectPeerCalled => DisconnectReason.DisconnectCalled,
        LibraryReason.ConnectionRejected => DisconnectReason.Rejected,
        LibraryReason.InvalidProtocol => DisconnectReason.InvalidProtocol,
        _ => DisconnectReason.ConnectionFailed,
    };

    private sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string text, params object[] values) { }
    }

    private sealed class UdpPeer : Peer
    {
        private readonly NetPeer peer;

        private UdpPeer(NetPeer peer)
        {
            this.peer = peer;
            peer.Tag = this;

            // The library's peer is an address too, but one with a hash code of its own.
            Address = new IPEndPoint(peer.Address, peer.Port);
        }

        public override IPEndPoint Address { get; }

        public override bool IsConnected => !IsCalled && peer.ConnectionState == ConnectionState.Connected;

        /// <summary>The library's thread may have his answer already; for the world he is connected only when it has been told.</summary>
        public bool IsCalled { get; set; }

        /// <summary>The one object that stands for a connection of the library.</summary>
        public static UdpPeer Of(NetPeer peer) => (UdpPeer?)peer.Tag ?? new UdpPeer(peer);

        public override void Send(ReadOnlySpan<byte> data, Delivery delivery)
        {
            var method = delivery switch
            {
                Delivery.Unreliable => DeliveryMethod.Unreliable,
                Delivery.Sequenced => DeliveryMethod.Sequenced,
                Delivery.ReliableSequenced => DeliveryMethod.ReliableSequenced,
                _ => DeliveryMethod.ReliableOrdered,
            };

            // Only ordered messages can be cut into several packets and put together again.
            if (method != DeliveryMethod.ReliableOrdered && data.Length > peer.GetMaxSinglePacketSize(method))
                method = DeliveryMethod.ReliableOrdered;

            if (peer.GetPacketsCountInReliableQueue(ordered: true) < LongestBacklog)
                peer.Send(data, method);
            else
                peer.Disconnect();
        }

        public override void Disconnect(ReadOnlySpan<byte> farewell = default) => peer.Disconnect(farewell);
    }

    private sealed class UdpRequest(LiteNetLib.ConnectionRequest request) : ConnectionRequest
    {
        public override IPEndPoint Address => request.RemoteEndPoint;

        public override ReadOnlySpan<byte> Payload => request.Data.PeekRemainingBytesSpan();

        public override Peer Accept() => UdpPeer.Of(request.Accept());

        public override void Reject(ReadOnlySpan<byte> answer = default) => request.Reject(answer);
    }
}
