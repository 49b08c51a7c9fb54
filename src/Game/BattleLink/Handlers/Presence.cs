/*
 * Takes in a player's arrival, heartbeat and departure: arrival and departure read an id and end
 * in a message to the host, while the heartbeat only stamps the seat.
 */
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// How a player comes, stays and goes.

public sealed class M2SUserInitData : IntroducedHandler
{
    public override void Read(ByteReader reader) => playerId = reader.Deserialize<UserInitBattleDataPacket>().pfId;

    public override void Process(string playerId) => TellHost(MessageType.OnGetUserInitBattleData, new UserBattleAccountData(playerId));
}

public sealed class M2SPingHeartBeat : PlayerMessageHandler
{
    /// <summary>
    /// Seconds of the seat's own world clock, so it can be compared only with that clock.
    /// </summary>
    public override void Process(QMGameManager seat) => seat.timeHeartBeat = seat.World.Clock.Seconds;
}

public sealed class M2SUserQuitMatch : IntroducedHandler
{
    public override void Read(ByteReader reader) => playerId = reader.GetString();

    public override void Process(string playerId)
    {
        // Leave acts on the sender's seat; playerId serves only the notice.
        Sender.Leave();
        TellHost(MessageType.ServerSendChatToClient, new DataMessageChat(EMessageChatType.NotifyUserQuitted, playerId, ""));
    }
}
