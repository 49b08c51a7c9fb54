#pragma warning disable RS0030 // This is the service that owns the sockets.

using System.Collections.Concurrent;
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

    /// <summary>At an address where nobody is connected there is nothing to repeat, and every round costs time.</summary>
    private const int MillisecondsWhileAlone = 200;

    private static readonly IPAddress addressOfOwnName = new([127, 0, 1, 1]);

    // One for each address, since an answer has to come from the address that was called.
    private readonly List<NetManager> managers = [];
    private readonly Dictionary<NetManager, IPAddress> places = [];
    private readonly HashSet<Peer> peers = [];
    private readonly ConcurrentDictionary<string, IPAddress> names = [];
    private Task question = Task.CompletedTask;
    private readonly IPAddress address;
    private readonly bool isAlsoHere;
    private int millisecondsBetweenRounds = 15;
    private double polledAt;

    // Who has spoken without a connection since the last poll, and whom he has called.
    private readonly Dictionary<IPEndPoint, NetManager> heard = [];
    private NetManager? polled;
    private volatile bool hasNewAddresses;

    // The library would print a port that is taken to the console, with a stack trace; its callers say so in their own words.
    static UdpTransport() => NetDebug.Logger = new Silence();

    /// <param name="address">Where it listens and calls from; without one it stays within this machine.</param>
    /// <param name="isAlsoHere">
    /// For one that others call. Whatever its address is, the loopback address reaches it too; and where it listens everywhere, it answers
    /// each caller from the address that he knows, also when the machine has several in one network, or gets another one.
    /// </param>
    public UdpTransport(IPAddress? address = null, bool isAlsoHere = false)
    {
        (this.address, this.isAlsoHere) = (address ?? IPAddress.Loopback, isAlsoHere);

        if (IsEverywhere)
            NetworkChange.NetworkAddressChanged += NoteNewAddresses;
    }

    /// <summary>
    /// With a clock, set before the start, it has no threads and does its work within <see cref="Poll"/> and <see cref="Flush"/>: for a
    /// process with a thousand of them. Its links then last only as long as its world is stepped.
    /// </summary>
    public IClock? SteppedBy { get; set; }

    /// <summary>How often acknowledgements leave, and whatever was not flushed.</summary>
    public int MillisecondsBetweenRounds { init => millisecondsBetweenRounds = value; }

    public override int Port => managers.Count > 0 ? managers[0].LocalPort : 0;

    public override bool IsRunning => managers.Count > 0 && managers[0].IsRunning;

    public override IReadOnlyCollection<Peer> Peers => peers;

    private static IEnumerable<IPAddress> OwnAddresses =>
        from card in NetworkInterface.GetAllNetworkInterfaces()
        from own in card.GetIPProperties().UnicastAddresses
        where own.Address.AddressFamily == AddressFamily.InterNetwork
        select own.Address;

    private bool IsEverywhere => isAlsoHere && address.Equals(IPAddress.Any);

    /// <summary>Some systems give the machine's own name an address that no network card has.</summary>
    private IEnumerable<IPAddress> Places =>
        IsEverywhere ? OwnAddresses.Prepend(addressOfOwnName).Prepend(IPAddress.Loopback).Distinct()
        : isAlsoHere ? new[] { address, IPAddress.Loopback }.Distinct()
        : [address];

    public override bool Start(int port = 0)
    {
        if (IsRunning)
            return false;

        managers.Clear();
        places.Clear();

        if (Places.All(place => Listen(place, managers.Count > 0 ? Port : port)))
            return true;

        managers.ForEach(manager => manager.Stop());
        managers.Clear();
        return false;
    }

    public override IPEndPoint Resolve(string host, int port) =>
        new(IPAddress.TryParse(host, out var written) ? written : AddressOf(host), port);

    public override bool IsOwn(IPAddress address) => IPAddress.IsLoopback(address) || OwnAddresses.Contains(address);

    public override Peer Connect(string host, int port, ReadOnlySpan<byte> payload)
    {
        var greeting = new NetDataWriter();
        greeting.Put(payload.ToArray());

        var to = Resolve(host, port);
        var manager = ManagerFor(to.Address);
        manager.UpdateTime = millisecondsBetweenRounds;
        var called = UdpPeer.Of(manager.Connect(to, greeting));
        called.IsCalled = !peers.Contains(called);
        return called;
    }

    public override void SendUnconnected(IPEndPoint to, ReadOnlySpan<byte> data) =>
        (heard.GetValueOrDefault(to) ?? ManagerFor(to.Address)).SendUnconnectedMessage(data, to);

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

    public override void DisconnectAll() => managers.ForEach(manager => manager.DisconnectAll());

    public override void FallSilent() => managers.ForEach(manager => manager.Stop(sendDisconnectMessages: false));

    public override void Poll()
    {
        if (hasNewAddresses && IsRunning)
        {
            hasNewAddresses = false;
            Places.Except(places.Values).ToList().ForEach(place => Listen(place, Port));
        }

        heard.Clear();

        foreach (var manager in managers)
        {
            polled = manager;
            manager.PollEvents();

            if (SteppedBy is not null && manager.IsRunning)
                manager.ManualUpdate((float)(SteppedBy.Seconds - polledAt) * 1000);
        }

        polledAt = SteppedBy?.Seconds ?? 0;
    }

    public override void Dispose()
    {
        managers.ForEach(manager => manager.Stop());

        if (IsEverywhere)
            NetworkChange.NetworkAddressChanged -= NoteNewAddresses;
    }

    void INetEventListener.OnConnectionRequest(LiteNetLib.ConnectionRequest request) => OnRequested(new UdpRequest(request));

    void INetEventListener.OnPeerConnected(NetPeer peer)
    {
        UdpPeer.Of(peer).IsCalled = false;
        polled?.UpdateTime = millisecondsBetweenRounds;
        peers.Add(UdpPeer.Of(peer));
        OnConnected(UdpPeer.Of(peer));
    }

    void INetEventListener.OnPeerDisconnected(NetPeer peer, DisconnectInfo info)
    {
        peers.Remove(UdpPeer.Of(peer));

        if (polled is { ConnectedPeersCount: 0 })
            polled.UpdateTime = MillisecondsWhileAlone;

        OnDisconnected(UdpPeer.Of(peer), Translate(info.Reason),
            info.AdditionalData is { IsNull: false } farewell ? farewell.GetRemainingBytesSpan() : default);
    }

    void INetEventListener.OnNetworkReceive(NetPeer peer, NetPacketReader reader, byte channel, DeliveryMethod method) =>
        OnReceived(UdpPeer.Of(peer), reader.GetRemainingBytesSpan());

    void INetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType type)
    {
        if (type != UnconnectedMessageType.BasicMessage)
            return;

        heard[from] = polled!;
        OnReceivedUnconnected(from, reader.GetRemainingBytesSpan());
    }

    void INetEventListener.OnNetworkError(IPEndPoint address, SocketError error) => OnFailed(address, error);

    // Nothing here depends on the latency.
    void INetEventListener.OnNetworkLatencyUpdate(NetPeer peer, int latency) { }

    private void NoteNewAddresses(object? sender, EventArgs change) => hasNewAddresses = true;

    private NetManager ManagerFor(IPAddress to)
    {
        // The system knows which of several addresses lies in the same network.
        var from = places.ContainsValue(to) ? to : Probe(socket => socket.Connect(to, 1));

        return managers.Find(manager => places[manager].Equals(from))
            ?? managers.Find(manager => IPAddress.IsLoopback(places[manager]) == IPAddress.IsLoopback(to))
            ?? managers[0];
    }

    /// <summary>
    /// Whoever asks for a name on a dead line waits many seconds for nothing, and the frame with him. So only the first answer is waited
    /// for, and later ones are for the next call.
    /// </summary>
    private IPAddress AddressOf(string name)
    {
        if (!names.TryGetValue(name, out var last))
            return Ask();

        if (question.IsCompleted)
            question = Task.Run(Ask);

        return last;

        IPAddress Ask() => names[name] =
            NetUtils.ResolveAddress(name, AddressFamily.InterNetwork) ?? throw new SocketException((int)SocketError.HostNotFound);
    }

    /// <summary>Which address a socket has after that; none when the system refuses it. Nothing is sent.</summary>
    private static IPAddress? Probe(Action<Socket> use)
    {
        using var probe = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);

        try
        {
            use(probe);
            return ((IPEndPoint)probe.LocalEndPoint!).Address;
        }
        catch (Exception failure) when (failure is SocketException or NotSupportedException)
        {
            // The second is for an address of another kind, such as ::1.
            return null;
        }
    }

    /// <summary>
    /// False when the port is taken there. An address at which no port can be had needs nobody who listens: the machine does not have it,
    /// or lists it although it does not work now, like that of a network card without a cable.
    /// </summary>
    private bool Listen(IPAddress place, int port)
    {
        var manager = new NetManager(this)
        {
            AutoRecycle = true,
            UnconnectedMessagesEnabled = true,
            IPv6Enabled = false,
            MaxFragmentsCount = MostFragments,

            // All times in milliseconds
            UpdateTime = MillisecondsWhileAlone,
            PingInterval = 1000,
            ReconnectDelay = (int)(SecondsBetweenGreetings * 1000),
            DisconnectTimeout = SecondsOfPatience * 1000,
            MaxConnectAttempts = MostGreetings,
        };

        if (!manager.Start(place, IPAddress.IPv6Loopback, port, SteppedBy is not null))
            return IsEverywhere && Probe(socket => socket.Bind(new IPEndPoint(place, 0))) is null;

        managers.Add(manager);
        places[manager] = place;
        return true;
    }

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

        public override double Silence => peer.TimeSinceLastPacket / 1000.0;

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
