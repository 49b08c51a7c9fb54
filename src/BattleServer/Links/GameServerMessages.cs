using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>The only thing that a game server says to a battle server: which match it hosts.</summary>
internal sealed class MS_BattleServerConnectionInfo_Server(Action<BattleServerConnectionInfoPacket> take) : VNUBaseMessageReceiver
{
    private BattleServerConnectionInfoPacket packet = new();

    public override void Read(ByteReader reader) => packet = reader.Deserialize<BattleServerConnectionInfoPacket>();

    public override void Process() => take(packet);
}

/// <summary>How the kings stand, the first place first. Rewards are settled from the last of these.</summary>
internal sealed class MsgRoundReward(RoundRewardPacket packet) : VNUBaseMessageSender(MessageToServer.ROUND_REWARD)
{
    public override void Write(ByteWriter writer) => packet.Serialize(writer);
}

internal sealed class MsgRoundChanged(int sessionId, int round) : VNUBaseMessageSender(MessageToServer.ROUND_CHANGED)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(sessionId);
        writer.Put(unchecked((byte)round));
    }
}

internal sealed class MsgEndGame(int sessionId) : VNUBaseMessageSender(MessageToServer.SESSION_END_BATTLE)
{
    public override void Write(ByteWriter writer) => writer.Put(sessionId);
}

internal sealed class MsgUserQuitGame(int sessionId, string pfId) : VNUBaseMessageSender(MessageToServer.SESSION_USER_QUIT_GAME)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(sessionId);
        writer.Put(pfId);
    }
}

/// <summary>Tells the launcher that the seats stand, so that the players may be sent here.</summary>
internal sealed class StartBattleSignalRequest : HttpRequestBase
{
    private readonly int port;

    public StartBattleSignalRequest(int port) => (this.port, cmd, secKey) = (port, "startedBattle", QMNetConst.KEY_CONNECTION);

    public override WebForm GetData()
    {
        var form = base.GetData();
        form.Add("port", port);
        return form;
    }
}
