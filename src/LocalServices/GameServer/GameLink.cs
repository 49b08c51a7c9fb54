using System.Net;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Storage;

namespace Quellmark.LocalServices.GameServer;

/// <summary>
/// The game server's port: who is let in, who is there, and the frames to and from them. Whatever is sent during a transaction
/// leaves when it is stored, in the order of sending, and never when it is undone.
/// </summary>
public sealed class GameLink
{
    /// <summary>In bytes. The longest honest frame, a line of chat, has a quarter of it.</summary>
    public const int LargestFrame = 4096;

    /// <summary>Seconds for which a player whose link has broken is still believed at his last address.</summary>
    private const double Grace = 60;

    /// <summary>Seconds in which a client whose line is back has called again.</summary>
    private const double SecondsToCallAgain = 20;

    /// <summary>Seconds. A living link is heard every second, and a bad line swallows one or two of these signs.</summary>
    private const double LongestSilence = 2.5;

    private readonly Services services;
    private readonly Transport transport;
    private readonly OrderedDictionary<string, Peer> players = [];
    private readonly Dictionary<IPEndPoint, (string PlayerId, double Since)> cutOff = [];
    private readonly RateLimit<IPAddress> knocks;
    private readonly ByteReader reader = new();
    private readonly ByteWriter writer = new();
    private readonly List<(Peer? Peer, IPEndPoint Address, byte[] Frame)> outgoing = [];
    private readonly List<(Peer Peer, byte[] Farewell)> leaving = [];

    internal GameLink(Services services)
    {
        this.services = services;
        transport = services.World.Transport ?? throw new InvalidOperationException("The services need a network.");
        knocks = new RateLimit<IPAddress>(services.World.Clock, perSecond: 10, burst: 100);
        Requests = new Dispatcher(services);
    }

    public event Action<string>? Arrived;

    /// <summary>A player's link has ended. When he comes in a second time, the first link leaves before the second arrives.</summary>
    public event Action<string>? Left;

    /// <summary>Who answers what players send.</summary>
    public Dispatcher Requests { get; }

    /// <summary>The most players. The next one is sent on to another server.</summary>
    public int MostPlayers { get; set; } = 5000;

    /// <summary>The ids of the players who are connected, in the order of their coming.</summary>
    public IReadOnlyList<string> Online => players.Keys;

    /// <summary>Those who know which battle servers there are. Without them none is let in.</summary>
    internal IBattleServers? BattleServers { get; set; }

    private double Now => services.World.Clock.Seconds;

    public bool IsOnline(string playerId) => players.ContainsKey(playerId);

    /// <summary>His link is probably dead, though it has not ended yet.</summary>
    public bool IsSilent(string playerId) => players.GetValueOrDefault(playerId) is { Silence: > LongestSilence };

    /// <summary>His link has broken since then, or just before it, and he has not come back, though he has had the time.</summary>
    public bool IsCutOff(string playerId, double since) => cutOff.Values.Any(last => last.PlayerId == playerId
        && last.Since > since - SecondsToCallAgain && last.Since < Now - SecondsToCallAgain);

    /// <summary>A player who is not there misses it.</summary>
    public void Push(string playerId, MessageFromServerAPI id, Action<ByteWriter>? body = null) => Push([playerId], id, body);

    public void Push(IEnumerable<string> playerIds, MessageFromServerAPI id, Action<ByteWriter>? body = null) =>
        Send(playerIds, MessageHeader.OnServerEmit, frame =>
        {
            frame.Put((int)id);
            body?.Invoke(frame);
        });

    internal void Open()
    {
        int port = services.Deployment.GamePort;

        if (!transport.Start(port))
            throw new CannotRunException($"Port {port} is taken or forbidden; --ports chooses others.");

        transport.Requested += request => Safely(() => Admit(request));
        transport.Disconnected += (peer, reason, _) => Safely(() => Lose(peer, reason));
        transport.Received += (peer, data) => Receive(peer, peer.Address, data);
        transport.ReceivedUnconnected += (from, data) => Receive(null, from, data);
        services.World.FrameActions.Add(Flush);

        services.World.Quitting += SendAway;
        services.Lifetime.StayWhile(() => players.Count > 0);
    }

    internal void Send(IEnumerable<string> playerIds, short kind, Action<ByteWriter> body)
    {
        writer.Reset();
        writer.Put(kind);
        body(writer);
        byte[] frame = writer.Data.ToArray();
        Peer[] peers = [.. playerIds.Select(players.GetValueOrDefault).OfType<Peer>()];

        services.Store.AfterCommit(() => outgoing.AddRange(peers.Select(peer => ((Peer?)peer, peer.Address, frame))));
    }

    /// <summary>Over the link, or without one straight to the address.</summary>
    internal void Send(Peer? peer, IPEndPoint address, ReadOnlySpan<byte> frame) => outgoing.Add((peer, address, frame.ToArray()));

    /// <summary>Once a frame: first the disk, then the network, and last those who are sent away.</summary>
    private void Flush()
    {
        if (!services.Store.TrySync())
        {
            // What was answered in this frame must not leave.
            services.World.Quit();
            return;
        }

        if (outgoing.Count + leaving.Count == 0)
            return;

        foreach (var (peer, address, frame) in outgoing)
        {
            if (peer is null)
                transport.SendUnconnected(address, frame);
            else if (peer.IsConnected)
                peer.Send(frame, Delivery.ReliableOrdered);
        }

        leaving.ForEach(last => last.Peer.Disconnect(last.Farewell));
        leaving.Clear();
        outgoing.Clear();
        transport.Flush();
    }

    /// <summary>Last of all: by then every match is settled, but those that are left to the next services.</summary>
    private void SendAway()
    {
        bool canStore = services.Store.TrySync();

        foreach (var (playerId, peer) in players.ToArray())
        {
            // The last word of services that have closed is that his match has ended, too.
            bool playsOn = canStore && services.Matches.IsPlaying(playerId);
            peer.Disconnect(playsOn ? [] : [canStore ? QMNetConst.ServerHasClosed : QMNetConst.ServerCannotStore]);
        }

        // Battle servers hear nothing, and call until somebody answers.
        if (!canStore)
            transport.FallSilent();
    }

    private void Admit(ConnectionRequest request)
    {
        bool isKnockingTooOften = !IPAddress.IsLoopback(request.Address.Address) && !knocks.Allows(request.Address.Address);

        switch (isKnockingTooOften ? [] : Greeting(request.Payload))
        {
            case [string key] when Secrets.AreEqual(key, QMNetConst.KEY_SERVER_BATTLE) && BattleServers?.Expects(request.Address) == true:
                BattleServers.Connected(request.Accept());
                break;

            case [string playerId, string ticket, string key] when Secrets.AreEqual(key, QMNetConst.KEY_CONNECTION):
                if (MayPlay(playerId, ticket))
                    Welcome(request, playerId, ticket);
                else
                    request.Reject([QMNetConst.TicketHasEnded]);

                break;

            default:
                request.Reject();
                break;
        }
    }

    private bool MayPlay(string playerId, string ticket) =>
        services.Logins.HolderOf(ticket) == playerId && services.Accounts.Find(playerId)?.IsBanned(services.Now) == false;

    /// <summary>The texts with which somebody introduces himself: a key alone, or a player's id, his ticket and a key.</summary>
    private string[] Greeting(ReadOnlySpan<byte> payload)
    {
        try
        {
            reader.Reset(payload);
            string first = reader.GetString();
            return reader.Left == 0 ? [first] : [first, reader.GetString(), reader.GetString()];
        }
        catch (WireException)
        {
            return [];
        }
    }

    private void Welcome(ConnectionRequest request, string playerId, string ticket)
    {
        if (players.Count >= MostPlayers && !IsOnline(playerId))
        {
            request.Reject([QMNetConst.ServerIsFull]);
            return;
        }

        if (players.GetValueOrDefault(playerId) is { } before)
        {
            Forget(before);

            // A client that calls again from the same port has lost a link that still seems whole from here. Any other is told why it ends.
            if (!before.Address.Equals(request.Address))
                leaving.Add((before, [QMNetConst.CameFromElsewhere]));
        }

        foreach (var stale in cutOff.Where(entry => entry.Value.PlayerId == playerId))
            cutOff.Remove(stale.Key);

        cutOff.Remove(request.Address);
        Peer peer = request.Accept();
        peer.Tag = playerId;
        players[playerId] = peer;

        services.Store.Transaction(() =>
        {
            services.Logins.HasCome(ticket);
            Arrived?.Invoke(playerId);
        });
    }

    private void Lose(Peer peer, DisconnectReason reason)
    {
        if (peer.Tag is string playerId && reason == DisconnectReason.Timeout)
            cutOff[peer.Address] = (playerId, Now);

        Forget(peer);
        BattleServers?.Disconnected(peer);
    }

    private void Forget(Peer peer)
    {
        if (peer.Tag is not string playerId)
            return;

        peer.Tag = null;
        players.Remove(playerId);
        services.Store.Transaction(() => Left?.Invoke(playerId));
    }

    private void Receive(Peer? peer, IPEndPoint from, ReadOnlySpan<byte> data)
    {
        if (data.Length > LargestFrame)
        {
            if (peer is not null)
                leaving.Add((peer, []));

            return;
        }

        reader.Reset(data);

        Safely(() =>
        {
            short kind = reader.GetShort();

            if (peer is null)
                ReceiveUnconnected(from, kind);
            else if (peer.Tag is string playerId)
                ReceiveFromPlayer(peer, playerId, kind);
            else if (kind == MessageHeader.OnPeerSendMessage)
                BattleServers?.Hear(peer, reader);
        });
    }

    private void ReceiveFromPlayer(Peer peer, string playerId, short kind)
    {
        if (kind == MessageHeader.OnRequestResponse)
        {
            Requests.Answer(playerId, kind, (RequestType)reader.GetInt(), reader, peer, peer.Address);
        }
        else if (kind == MessageHeader.OnPeerSendMessage)
        {
            var id = (MessageToServer)reader.GetInt();
            reader.GetString(); // his id; who speaks follows from the link
            Requests.Hear(playerId, id, reader);
        }
        else
        {
            Requests.Hear(playerId, kind, reader);
        }
    }

    private void ReceiveUnconnected(IPEndPoint from, short kind)
    {
        if (kind == MessageHeader.OnPingPong)
        {
            writer.Reset();
            writer.Put(kind);
            Send(null, from, writer.Data);
        }
        else if (kind is MessageHeader.OnUnconnectedRequest or MessageHeader.OnUnconnectedMessage)
        {
            int id = reader.GetInt();
            string playerId = reader.GetString();
            bool isHe = IsAt(playerId, from);

            if (kind == MessageHeader.OnUnconnectedRequest)
                Requests.Answer(isHe ? playerId : null, kind, (RequestType)id, reader, null, from);
            else if (isHe)
                Requests.Hear(playerId, (MessageToServer)id, reader);
        }
    }

    /// <summary>
    /// An id proves nothing: everybody at a table knows everybody's. And an address is easily forged. Together they count only for a
    /// player who has lost his link, from where he last showed his ticket; any other shows it again.
    /// </summary>
    private bool IsAt(string playerId, IPEndPoint address) =>
        cutOff.TryGetValue(address, out var last) && last.PlayerId == playerId && Now - last.Since <= Grace;

    private void Safely(Action work)
    {
        try
        {
            work();
        }
        catch (WireException)
        {
            // Anybody can send nonsense, and could fill the log with it.
        }
        catch (Exception failure)
        {
            services.World.Log.Failure(nameof(GameLink), failure);
        }
    }
}

/// <summary>What the link asks and tells about callers that are no players.</summary>
internal interface IBattleServers
{
    /// <summary>Whether a battle server has been started at this address. Its key alone opens nothing.</summary>
    bool Expects(IPEndPoint address);

    void Connected(Peer peer);

    void Disconnected(Peer peer);

    /// <summary>A one-way message, read up to behind its kind.</summary>
    void Hear(Peer peer, ByteReader reader);
}
