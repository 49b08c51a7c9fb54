using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// The side of a <see cref="GameServerDouble"/> that players talk to. It knows no accounts: it hands out the ticket, and pays whom
/// the battle server has reported as fallen or last.
/// </summary>
public sealed class PlayersDesk(GameServerDouble gameServer)
{
    private readonly ByteWriter writer = new();

    /// <summary>For players who come back.</summary>
    public BattleServerConnectionInfoPacket? Ticket { get; set; }

    /// <summary>The answer to every request from now on; a time-out is no answer at all.</summary>
    public ErrorCode? Excuse { get; set; }

    public List<RequestType> Requests { get; } = [];

    internal void Answer(Peer player, string playerId, RequestType type)
    {
        Requests.Add(type);
        var standings = gameServer.Results.LastOrDefault();
        int place = Array.IndexOf(standings?.listUserId ?? [], playerId);
        bool isOver = place >= 0 && (standings!.userHPs![place] < 1 || standings.userHPs.Count(king => king > 0) == 1);
        var reward = new BattleRewardData { idxRank = (sbyte)place, level = 1 };
        var code = Excuse ?? (type == RequestType.CLAIM_BATTLE_REWARD && !isOver ? ErrorCode.BATTLE_NOT_FINISHED : ErrorCode.OK);

        if (code == ErrorCode.REQUEST_TIME_OUT)
            return;

        writer.Reset();
        writer.Put(MessageHeader.OnRequestResponse);
        writer.Put((int)type);
        writer.Put((int)code);

        if (type == RequestType.RESUME_BATTLE)
            new BattleResumeSessionPacket { connectionInfo = Ticket?.For(playerId), rewardData = isOver ? reward : null }.Serialize(writer);
        else if (type == RequestType.CHECK_BATTLE_SERVER_STATUS)
            writer.Put((int)(isOver ? BattleServerState.END : BattleServerState.RUNNING));
        else
            reward.Serialize(writer);

        player.Send(writer.Data, Delivery.ReliableOrdered);
    }
}
