/*
 * Messages that undo a player's action, each made of an error code followed by the values to
 * restore. The base class writes the code, and each subclass calls it before adding its own
 * fields, so the code comes first in all of them.
 */
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>Takes back what a player has done already: why, and then the server's values, which he only has to take over.</summary>
public abstract class S2C_BaseRevoke(MessageFromBattleServer id, BattleErrorCode errorCode) : VNUBaseMessageSender(id)
{
    public override void Write(ByteWriter writer) => writer.Put((int)errorCode);
}

public sealed class S2C_RevokeBuyChess(BattleErrorCode errorCode, RevokeBuyChessPacket packet)
    : S2C_BaseRevoke(MessageFromBattleServer.RevokeBuyChess, errorCode)
{
    public override void Write(ByteWriter writer)
    {
        // Must stay ahead of the packet: the reader would otherwise take the packet's first bytes
        // for the error code.
        base.Write(writer);
        packet.Serialize(writer);
    }
}

public sealed class S2C_RevokeBuyExp(BattleErrorCode errorCode, int playerGold, int playerExp, int playerLevel)
    : S2C_BaseRevoke(MessageFromBattleServer.RevokeBuyExp, errorCode)
{
    public override void Write(ByteWriter writer)
    {
        base.Write(writer);
        // The order is gold, experience, level, unlike the order in which LoadNumbers sets them.
        writer.Put(playerGold);
        writer.Put(playerExp);
        writer.Put(playerLevel);
    }
}

public sealed class S2C_RevokeReroll(BattleErrorCode errorCode, int playerGold)
    : S2C_BaseRevoke(MessageFromBattleServer.RevokeReroll, errorCode)
{
    public override void Write(ByteWriter writer)
    {
        base.Write(writer);
        writer.Put(playerGold);
    }
}
