using System.Net;
using System.Net.Sockets;

namespace Quellmark.Engine.Net;

/// <summary>
/// A network inside one process, for simulations: every message takes <see cref="Delay"/> and may be lost, delayed
/// further or overtaken. The same seed gives the same luck. Time moves by <see cref="Advance"/> alone.
/// </summary>
public sealed class MemoryNetwork(ulong seed = 1)
{
    private const int FirstFreePort = 50000;

    /// <summary>How long a sender waits for a receipt before it sends a reliable message again.</summary>
    private const double ResendAfter = 0.1;

    private readonly GameRandom luck = new(seed, stream: 2);
    private readonly Dictionary<int, MemoryTransport> listening = [];

    /// <summary>Hears every message as it sets out, whether it will arrive or not: its sender, the port it is for, its bytes.</summary>
    public event Action<Transport, int, byte[]>? Sending;

    /// <summary>Seconds that every message takes.</summary>
    public double Delay { get; set; }

    /// <summary>Up to so many seconds more; what is not ordered may overtake.</summary>
    public double Jitter { get; set; }

    /// <summary>The share of packets that get lost, from 0 to 1.</summary>
    public double Loss { get; set; }

    /// <summary>A connection that is silent for so many seconds ends on both sides.</summary>
    public double Timeout { get; set; } = Transport.SecondsOfPatience;

    public double Now { get; private set; }

    public void Advance(double seconds) => Now += seconds;

    /// <summary>A place on this network for one program.</summary>
    public MemoryTransport Join() => new(this);

    internal MemoryTransport? At(int port) => listening.GetValueOrDefault(port);

    internal int Listen(MemoryTransport transport, int port)
    {
        if (port == 0)
        {
            port = FirstFreePort;

            while (listening.ContainsKey(port))
                port++;
        }

        return listening.TryAdd(port, transport) ? port : 0;
    }

    internal void Leave(MemoryTransport transport) => listening.Remove(transport.Port);

    internal byte[] Post(MemoryTransport from, int port, ReadOnlySpan<byte> data)
    {
        byte[] copy = data.ToArray();
        Sending?.Invoke(from, port, copy);
        return copy;
    }

    internal bool IsLost() => luck.Value < Loss;

    /// <summary>When something that sets out now will be there.</summary>
    public double Arrival(bool isReliable)
    {
        double time = Now + Delay + Jitter * luck.Value;

        while (isReliable && IsLost())
            time += ResendAfter + Delay;

        return time;
    }
}

/// <summary>A program's place on a <see cref="MemoryNetwork"/>. All programs live at the loopback address.</summary>
public sealed class MemoryTransport : Transport
{
    private readonly MemoryNetwork network;
    private readonly List<MemoryPeer> peers = [];
    private readonly DueQueue<Action> arriving = new();
    private int port;
    private double? cutSince;

    internal MemoryTransport(MemoryNetwork network) => this.network = network;

    public override int Port => port;

    public override bool IsRunning => network.At(port) == this;

    public override IReadOnlyCollection<Peer> Peers => peers.FindAll(peer => peer.IsConnected);

    /// <summary>True while nothing reaches this program and nothing leaves it. A short cut only delays what is reliable.</summary>
    public bool IsCut
    {
        get => cutSince is not null;
        set => cutSince = value ? cutSince ?? network.Now : null;
    }

    private IPEndPoint Address => new(IPAddress.Loopback, port);

    public override bool Start(int port = 0)
    {
        this.port = network.Listen(this, port);
        return this.port != 0;
    }

    public override IPEndPoint Resolve(string host, int port) => new(IPAddress.Loopback, port);

    public override bool IsOwn(IPAddress address) => IPAddress.IsLoopback(address);

    public override Peer Connect(string host, int port, ReadOnlySpan<byte> payload)
    {
        var peer = new MemoryPeer(this, port);
        byte[] greeting = payload.ToArray();
        peers.Add(peer);

        Greet(peer, greeting);

        for (int i = 1; i < MostGreetings; i++)
            arriving.Add(() => Greet(peer, greeting), network.Now + i * SecondsBetweenGreetings);

        // Nobody may be there, or nobody may answer.
        arriving.Add(peer.GiveUp, network.Now + MostGreetings * SecondsBetweenGreetings);
        return peer;
    }

    /// <summary>Reports what a system would when a cable or a card fails.</summary>
    public void Fail(IPEndPoint address, SocketError error) => arriving.Add(() => OnFailed(address, error), network.Now);

    public override void SendUnconnected(IPEndPoint to, ReadOnlySpan<byte> data)
    {
        byte[] copy = network.Post(this, to.Port, data);

        if (network.At(to.Port) is not { } receiver || network.IsLost() || IsCut)
            return;

        receiver.arriving.Add(() => receiver.OnReceivedUnconnected(Address, copy), network.Arrival(isReliable: false));
    }

    public override void Flush() { }

    public override void DisconnectAll()
    {
        foreach (var peer in peers)
            peer.Disconnect();
    }

    public override void FallSilent()
    {
        // A farewell that has left before still arrives.
        peers.ForEach(peer => peer.LetGo());
        IsCut = true;
    }

    public override void Poll()
    {
        while (arriving.TryTake(network.Now, out var arrival))
            arrival();

        for (int i = 0; i < peers.Count; i++)
            peers[i].Poll();

        peers.RemoveAll(static peer => peer.IsOver);
    }

    public override void Dispose()
    {
        DisconnectAll();
        network.Leave(this);
    }

    private void Greet(MemoryPeer called, byte[] greeting)
    {
        if (!called.HasAnswer && !IsCut && !network.IsLost() && network.At(called.Address.Port) is { } server)
            server.arriving.Add(() => server.Answer(called, greeting), network.Arrival(isReliable: false));
    }

    /// <summary>A greeting that arrives during a cut is lost, and the second one of a caller is none.</summary>
    private void Answer(MemoryPeer caller, byte[] greeting)
    {
        if (IsCut || caller.Owner.IsCut || caller.HasAnswer)
            return;

        caller.HasAnswer = true;
        OnRequested(new MemoryRequest(this, caller, greeting));
    }

    /// <summary>One end of a connection. What the other end sends waits here until it is due.</summary>
    private sealed class MemoryPeer(MemoryTransport owner, int port) : Peer
    {
        private enum State
        {
            Calling,
            Connected,
            Over,
        }

        private readonly Queue<(double Due, Action Arrive)> reliable = [];
        private readonly DueQueue<(long Number, Delivery Delivery, byte[] Data)> unreliable = new();
        private MemoryPeer? other;
        private State state;
        private double lastDue;
        private double? endedAt;
        private long sent;
        private long newest;

        public MemoryTransport Owner => owner;

        public bool IsOver => state == State.Over;

        /// <summary>The one who is called has said yes or no. The caller may not have heard it yet.</summary>
        public bool HasAnswer { get; set; }

        public override IPEndPoint Address { get; } = new(IPAddress.Loopback, port);

        public override bool IsConnected => state == State.Connected;

        public override double Silence =>
            owner.network.Now - Math.Min(owner.cutSince ?? owner.network.Now, other?.Owner.cutSince ?? owner.network.Now);

        private bool IsCut => owner.IsCut || other is { Owner.IsCut: true };

        /// <summary>The program there has died and been started again. It has never heard of this connection, and says so.</summary>
        private bool IsUnknownThere => !owner.IsCut && owner.network.At(port) is { IsCut: false } there && there != other?.Owner;

        public void Join(MemoryPeer caller)
        {
            other = caller;
            caller.other = this;
            state = State.Connected;
            Later(() => owner.OnConnected(this));
            SendReliably(caller.Connect);
        }

        public void Refuse(byte[] answer) => Later(() => End(DisconnectReason.Rejected, answer), owner.network.Arrival(isReliable: true));

        public void GiveUp()
        {
            if (state == State.Calling && other is null)
                End(DisconnectReason.ConnectionFailed);
        }

        public override void Send(ReadOnlySpan<byte> data, Delivery delivery)
        {
            if (state != State.Connected || other is not { } receiver)
                return;

            byte[] copy = owner.network.Post(owner, port, data);

            if (delivery == Delivery.ReliableOrdered)
                SendReliably(() => receiver.Owner.OnReceived(receiver, copy));
            else if (!IsCut && !owner.network.IsLost())
                receiver.unreliable.Add((++sent, delivery, copy), owner.network.Arrival(isReliable: false));
        }

        public override void Disconnect(ReadOnlySpan<byte> farewell = default)
        {
            if (state == State.Over)
                return;

            byte[] words = farewell.ToArray();

            if (other is { } receiver)
                SendReliably(() => receiver.End(DisconnectReason.RemoteClose, words));

            (state, endedAt) = (State.Over, owner.network.Now);
            reliable.Clear();
            Later(() => owner.OnDisconnected(this, DisconnectReason.DisconnectCalled, default));
        }

        /// <summary>After a farewell the other end no longer depends on this one.</summary>
        public void LetGo()
        {
            if (IsOver)
                other?.other = null;
        }

        public void Poll()
        {
            if (IsCut)
            {
                // A call that was taken by somebody who has fallen silent since has no other end than this.
                if (other is not null && (IsUnknownThere || Silence >= owner.network.Timeout))
                    End(state == State.Calling ? DisconnectReason.ConnectionFailed : DisconnectReason.Timeout);

                return;
            }

            while (reliable.TryPeek(out var next) && next.Due <= owner.network.Now)
            {
                reliable.Dequeue();
                next.Arrive();
            }

            // The other end has given up during a cut, or before it had an answer, and could not say so.
            if (state == State.Connected && reliable.Count == 0 && owner.network.Now - other?.endedAt >= owner.network.Timeout)
                End(DisconnectReason.Timeout);

            while (unreliable.TryTake(owner.network.Now, out var next))
            {
                bool isLate = next.Delivery == Delivery.Sequenced && next.Number < newest;

                if (isLate || state != State.Connected)
                    continue;

                newest = Math.Max(newest, next.Number);
                owner.OnReceived(this, next.Data);
            }
        }

        private void SendReliably(Action arrive)
        {
            var receiver = other!;
            receiver.lastDue = Math.Max(receiver.lastDue, owner.network.Arrival(isReliable: true));
            receiver.reliable.Enqueue((receiver.lastDue, arrive));
        }

        private void Connect()
        {
            if (state != State.Calling)
                return;

            state = State.Connected;
            owner.OnConnected(this);
        }

        private void End(DisconnectReason reason, byte[]? farewell = null)
        {
            if (state == State.Over)
                return;

            (state, endedAt) = (State.Over, owner.network.Now);
            reliable.Clear();
            owner.OnDisconnected(this, reason, farewell);
        }

        /// <summary>Tells the owner when it polls next, or later.</summary>
        private void Later(Action tell, double due = 0) => owner.arriving.Add(tell, due);
    }

    private sealed class MemoryRequest(MemoryTransport owner, MemoryPeer caller, byte[] greeting) : ConnectionRequest
    {
        public override IPEndPoint Address => caller.Owner.Address;

        public override ReadOnlySpan<byte> Payload => greeting;

        public override Peer Accept()
        {
            var peer = new MemoryPeer(owner, caller.Owner.Port);
            owner.peers.Add(peer);
            peer.Join(caller);
            return peer;
        }

        public override void Reject(ReadOnlySpan<byte> answer = default) => caller.Refuse(answer.ToArray());
    }
}
