using System.Net;
using System.Net.Sockets;

namespace Quellmark.Engine.Net;

/// <summary>How a message travels. The names say what is promised.</summary>
public enum Delivery : byte
{
    /// <summary>May be lost, doubled or overtaken.</summary>
    Unreliable,

    /// <summary>May be lost; never doubled, and a late one is dropped.</summary>
    Sequenced,

    /// <summary>Every message arrives, once and in order.</summary>
    ReliableOrdered,
}

/// <summary>Why a connection ended, or never began. The numbers are known to both links.</summary>
public enum DisconnectReason
{
    ConnectionFailed = 0,
    Timeout = 1,
    HostUnreachable = 2,
    RemoteClose = 3,
    DisconnectCalled = 4,
    Rejected = 5,
    InvalidProtocol = 6,
}

/// <summary>A connection to another program.</summary>
public abstract class Peer
{
    /// <summary>The resolved address and port; peers are compared by it, never by text.</summary>
    public abstract IPEndPoint Address { get; }

    public abstract bool IsConnected { get; }

    /// <summary>Seconds since anything was heard of it. A living link is never silent for much more than one.</summary>
    public abstract double Silence { get; }

    /// <summary>For whoever holds the connection: the seat, the client behind it.</summary>
    public object? Tag { get; set; }

    public abstract void Send(ReadOnlySpan<byte> data, Delivery delivery);

    public abstract void Disconnect(ReadOnlySpan<byte> farewell = default);
}

/// <summary>Somebody wants to connect. It must be answered before the handler returns.</summary>
public abstract class ConnectionRequest
{
    public abstract IPEndPoint Address { get; }

    public abstract ReadOnlySpan<byte> Payload { get; }

    public abstract Peer Accept();

    public abstract void Reject(ReadOnlySpan<byte> answer = default);
}

public delegate void DataHandler(Peer from, ReadOnlySpan<byte> data);

public delegate void DisconnectedHandler(Peer peer, DisconnectReason reason, ReadOnlySpan<byte> farewell);

public delegate void UnconnectedHandler(IPEndPoint from, ReadOnlySpan<byte> data);

/// <summary>
/// A program's place on the network: host and client at once, on one port. Nothing happens between two calls of
/// <see cref="Poll"/>, and every event is raised inside it. Data is only valid while its event is raised.
/// </summary>
public abstract class Transport : IDisposable
{
    /// <summary>Seconds of silence after which a connection ends on both sides. A shorter one only delays what is reliable.</summary>
    public const int SecondsOfPatience = 10;

    /// <summary>A connection request is repeated so many times before it fails.</summary>
    protected const int MostGreetings = 10;

    protected const float SecondsBetweenGreetings = 0.2f;

    /// <summary>Without a listener, every request is rejected.</summary>
    public event Action<ConnectionRequest>? Requested;

    public event Action<Peer>? Connected;

    public event DisconnectedHandler? Disconnected;

    public event DataHandler? Received;

    public event UnconnectedHandler? ReceivedUnconnected;

    /// <summary>The network has refused something. It names the address for which that was meant, if it knows it.</summary>
    public event Action<IPEndPoint?, SocketError>? Failed;

    public abstract int Port { get; }

    public abstract bool IsRunning { get; }

    public abstract IReadOnlyCollection<Peer> Peers { get; }

    /// <summary>Begins to listen; port 0 takes any free one. False when the port is taken.</summary>
    public abstract bool Start(int port = 0);

    /// <summary>The address behind a name, as <see cref="Peer.Address"/> would give it. Throws when there is none.</summary>
    public abstract IPEndPoint Resolve(string host, int port);

    /// <summary>Calls another program. Whether it answers is told by <see cref="Connected"/> or <see cref="Disconnected"/>.</summary>
    public abstract Peer Connect(string host, int port, ReadOnlySpan<byte> payload);

    /// <summary>Whether this machine has the address.</summary>
    public abstract bool IsOwn(IPAddress address);

    public abstract void SendUnconnected(IPEndPoint to, ReadOnlySpan<byte> data);

    /// <summary>Sends what is waiting, without the usual short delay that fills packets.</summary>
    public abstract void Flush();

    public abstract void DisconnectAll();

    /// <summary>Ends as a crash does. No peer is told, so all of them call again, and find whoever comes next.</summary>
    public abstract void FallSilent();

    public abstract void Poll();

    public abstract void Dispose();

    protected void OnRequested(ConnectionRequest request)
    {
        if (Requested is null)
            request.Reject();
        else
            Requested(request);
    }

    protected void OnConnected(Peer peer) => Connected?.Invoke(peer);

    protected void OnDisconnected(Peer peer, DisconnectReason reason, ReadOnlySpan<byte> farewell) =>
        Disconnected?.Invoke(peer, reason, farewell);

    protected void OnFailed(IPEndPoint? address, SocketError error) => Failed?.Invoke(address, error);

    protected void OnReceived(Peer from, ReadOnlySpan<byte> data) => Received?.Invoke(from, data);

    protected void OnReceivedUnconnected(IPEndPoint from, ReadOnlySpan<byte> data) => ReceivedUnconnected?.Invoke(from, data);
}
