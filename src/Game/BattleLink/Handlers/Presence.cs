using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// How a player comes, stays and goes.

public sealed class M2SUserInitData : IntroducedHandler
{
    public override void Read(ByteReader reader) => playerId = reader.Deserialize<UserInitBattleDataPacket>().pfId;

    public override void Process(string playerId) => TellHost(MessageType.OnGetUserInitBattleData, new UserBattleAccountData(playerId));
}
