using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>Joins those who wait for a match, or leaves them. Both are one type, so only one of them can be under way.</summary>
public class MatchMakingRequest : VNUBaseRequest
{
    private readonly bool leaveSession;

    public MatchMakingRequest(bool leaveSession = false) : this(RequestType.MATCHMAKING, leaveSession) { }

    protected MatchMakingRequest(RequestType type, bool leaveSession) : base(type) => this.leaveSession = leaveSession;

    public override void Write(ByteWriter writer)
    {
        if (leaveSession)
            writer.Put(true);
    }
}

public sealed class MatchMakingDailyTourRequest(bool leaveSession = false)
    : MatchMakingRequest(RequestType.MATCHMAKING_DAILY_TOURNAMENT, leaveSession);

/// <summary>Empty in the answer to leaving.</summary>
public sealed class MatchMakingResponse : OptionalRecordResponse<MatchmakingPacket>
{
    public override void Execute()
    {
        if (packet is { isStarted: true, startServerPacket: { } ticket })
            MatchMakeConnectHandler.Instance?.Connect(ticket, isResume: false);
        else if (packet is { isStarted: true })
            World.Current.Log.Error("Battle Started without connect Packet!");
    }
}

/// <summary>Asks whether a match has begun, in case that its push got lost.</summary>
/// <param name="roomId">The id of the session; below 1 for whichever the player is in.</param>
public sealed class PingMatchMakingRequest(int roomId) : NumberRequest(RequestType.PING_MATCH_MAKE, roomId);

public sealed class PingMatchMakingResponse : OptionalRecordResponse<BattleServerConnectionInfoPacket>
{
    public override void Execute()
    {
        if (packet is not null)
            MatchMakeConnectHandler.Instance?.Connect(packet, isResume: false);
    }
}
