using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Wire.MessageFromBattleClient;

namespace Quellmark.Game.BattleLink;

// What a player says and asks without changing his army.

/// <summary>The battle scene stands.</summary>
public sealed class C2S_UserInitBattleData(string pfId) : RecordSender<UserInitBattleDataPacket>(UserInitBattleData, new() { pfId = pfId });

public sealed class C2S_OnPingHeartBeat() : SignalSender(PingHeartBeat);

public sealed class C2S_OnApplicationResume() : SignalSender(ApplicationResume);

public sealed class C2S_SendMessageChatToServer(DataMessagesChatPacket packet)
    : RecordSender<DataMessagesChatPacket>(UserSendMessage, packet);

/// <summary>A message whose body begins with the id of a player.</summary>
public abstract class PlayerIdSender(MessageFromBattleClient id, string? playerId) : VNUBaseMessageSender(id)
{
    public override void Write(ByteWriter writer) => writer.Put(playerId);
}

public sealed class C2S_QuitGame(string playerId) : PlayerIdSender(UserQuitMatch, playerId);

/// <summary>Asks for the whole state of the own seat.</summary>
public sealed class C2S_ResumeGame(string playerId) : PlayerIdSender(UserResumeGame, playerId);

public sealed class C2S_ViewPlayerBoard(string? viewedId) : PlayerIdSender(MessageFromBattleClient.ViewPlayerBoard, viewedId);

public sealed class C2S_RequestBattleStatistic(string playerId, int round) : PlayerIdSender(ViewBattleStatistic, playerId)
{
    public override void Write(ByteWriter writer)
    {
        base.Write(writer);
        writer.Put(round);
    }
}
