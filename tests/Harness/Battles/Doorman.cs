/*
 * Plays the game server on the world's transport: the string with which a connection asks to join
 * becomes its peer's tag. The peer with the battle server's key gets the ticket on connecting, and
 * each round report replaces the standings. Requests are answered from the latest standings,
 * unless Excuse decides. All messages share one writer, so each is begun anew and sent before the
 * next.
 */
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// As much of a game server as one match needs, without accounts: it lets everybody in, hands out the ticket, and pays whom the
/// battle server has reported as fallen or last. A test can make it answer anything else.
/// </summary>
public sealed class Doorman
{
    private readonly BattleServerConnectionInfoPacket ticket;
    private readonly ByteWriter writer = new();
    /// <summary>
    /// Empty lists rather than null, so that a request before the first report finds no place and
    /// counts as not over.
    /// </summary>
    private RoundRewardPacket standings = new() { listUserId = [], userHPs = [] };

    public Doorman(World world, BattleServerConnectionInfoPacket ticket)
    {
        this.ticket = ticket;
        var network = world.Transport!;
        network.Start(world.Get<Deployment>().GamePort);
        network.Requested += call => call.Accept().Tag = new ByteReader(call.Payload).GetString();
        network.Connected += Greet;
        network.Received += Hear;
    }

    /// <summary>The answer to every request from now on; a time-out is no answer at all.</summary>
    public ErrorCode? Excuse { get; set; }

    public List<(string PlayerId, RequestType Type)> Requests { get; } = [];

    private void Greet(Peer peer)
    {
        if ((string?)peer.Tag != QMNetConst.KEY_SERVER_BATTLE)
            return;

        Begin(MessageHeader.OnServerEmit, (int)MessageFromServerAPI.BATTLE_SERVER_CONNECTION_INFO);
        ticket.Serialize(writer);
        peer.Send(writer.Data, Delivery.ReliableOrdered);
    }

    private void Hear(Peer from, ReadOnlySpan<byte> data)
    {
        var reader = new ByteReader(data);
        var (kind, id) = (reader.GetShort(), reader.GetInt());

        if (kind == MessageHeader.OnRequestResponse)
        {
            Answer(from, (RequestType)id);
        }
        else if (id == (int)MessageToServer.ROUND_REWARD)
        {
            // The string in front of the packet is not used, but must be read to bring the reader
            // to the packet.
            reader.GetString();
            standings = reader.Deserialize<RoundRewardPacket>();
        }
    }

    private void Answer(Peer player, RequestType type)
    {
        Requests.Add(((string)player.Tag!, type));
        int place = Array.IndexOf(standings.listUserId!, (string)player.Tag!);
        // Over for a fallen king, and for everybody listed once a single king is left: with hit
        // points 0, 12 and 5 only the first is done, with 0, 12 and 0 all three are. Somebody who
        // is not listed has place -1 and is not done.
        bool isOver = place >= 0 && (standings.userHPs![place] < 1 || standings.userHPs.Count(king => king > 0) == 1);
        var reward = new BattleRewardData { idxRank = (sbyte)place, level = 1 };
        var code = Excuse ?? (type == RequestType.CLAIM_BATTLE_REWARD && !isOver ? ErrorCode.BATTLE_NOT_FINISHED : ErrorCode.OK);

        // The request is already noted, so a test can see it although no answer goes out.
        if (code == ErrorCode.REQUEST_TIME_OUT)
            return;

        Begin(MessageHeader.OnRequestResponse, (int)type);
        writer.Put((int)code);

        if (type == RequestType.RESUME_BATTLE)
            new BattleResumeSessionPacket { connectionInfo = ticket, rewardData = isOver ? reward : null }.Serialize(writer);
        else if (type == RequestType.CHECK_BATTLE_SERVER_STATUS)
            writer.Put((int)(isOver ? BattleServerState.END : BattleServerState.RUNNING));
        else
            reward.Serialize(writer);

        player.Send(writer.Data, Delivery.ReliableOrdered);
    }

    private void Begin(short kind, int id)
    {
        writer.Reset();
        writer.Put(kind);
        writer.Put(id);
    }
}
