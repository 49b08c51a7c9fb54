using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>As much of a game server as battle servers need: it tells each of them who plays, and keeps what they report.</summary>
public sealed class GameServerDouble
{
    private readonly ByteWriter writer = new();
    private readonly Dictionary<string, Peer> players = [];

    /// <param name="startInfoFor">The match of the battle server that calls from a port; none to keep it waiting.</param>
    public GameServerDouble(World world, Func<int, BattleServerConnectionInfoPacket?> startInfoFor)
    {
        (World, Desk) = (world, new PlayersDesk(this));
        var (network, deployment) = (world.Transport!, world.Get<Deployment>());

        if (!network.Start(deployment.GamePort))
            throw new CannotRunException($"The game server's port {deployment.GamePort} is taken.");

        network.Requested += request =>
        {
            // A battle server says its key and no more, a player his id first.
            var greeting = new ByteReader(request.Payload);
            string name = greeting.GetString();

            if (name == deployment.KEY_SERVER_BATTLE)
                request.Accept();
            else if (greeting.Left > 0)
                Welcome(request, name);
            else
                request.Reject();
        };

        network.Connected += peer =>
        {
            if (peer.Tag is null && startInfoFor(peer.Address.Port) is { } info)
                Tell(peer, info);
        };

        network.Received += Hear;
        network.ReceivedUnconnected += (_, frame) => Hear(null, frame);
    }

    public World World { get; }

    public PlayersDesk Desk { get; }

    /// <summary>Every report of the kings' hit points, the newest last.</summary>
    public List<RoundRewardPacket> Results { get; } = [];

    /// <summary>The last round that was said to begin.</summary>
    public int Round { get; private set; }

    public List<string> Quitters { get; } = [];

    public bool HasHeardEnd { get; private set; }

    public void Tell(Peer battleServer, BattleServerConnectionInfoPacket info)
    {
        writer.Reset();
        writer.Put(MessageHeader.OnServerEmit);
        writer.Put((int)MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO);
        info.Serialize(writer);
        battleServer.Send(writer.Data, Delivery.ReliableOrdered);
    }

    /// <summary>An account is open in one place at a time. Who calls again from the same place has lost his link.</summary>
    private void Welcome(ConnectionRequest request, string playerId)
    {
        if (players.GetValueOrDefault(playerId) is { } before && !before.Address.Equals(request.Address))
            before.Disconnect([QMNetConst.CameFromElsewhere]);

        players[playerId] = request.Accept();
        players[playerId].Tag = playerId;
    }

    private void Hear(Peer? from, ReadOnlySpan<byte> frame)
    {
        var reader = new ByteReader(frame);
        short kind = reader.GetShort();

        if (from?.Tag is string playerId)
            Desk.Answer(from, playerId, (RequestType)reader.GetInt());
        else if (kind != MessageHeader.OnUnconnectedRequest)
            HearBattleServer(kind, reader);
    }

    private void HearBattleServer(short kind, ByteReader reader)
    {
        var (id, user) = ((MessageToServer)reader.GetInt(), reader.GetString());

        if (kind != MessageHeader.OnPeerSendMessage || user != "")
            World.Log.Error($"A battle server has sent a frame of kind {kind} for \"{user}\".");

        if (id == MessageToServer.ROUND_REWARD)
        {
            Results.Add(reader.Deserialize<RoundRewardPacket>());
            return;
        }

        reader.GetInt(); // the session
        HasHeardEnd |= id == MessageToServer.SESSION_END_BATTLE;

        if (id == MessageToServer.ROUND_CHANGED)
            Round = reader.GetByte();
        else if (id == MessageToServer.SESSION_USER_QUIT_GAME)
            Quitters.Add(reader.GetString());
    }
}
