/*
 * Pairs each answer with its message id. Those with a packet leave the writing to RecordSender,
 * while S2C_UserApplicationResume writes its own three numbers.
 */
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Wire.MessageFromBattleServer;

namespace Quellmark.Game.BattleLink;

// What the battle server answers when a player has asked.

public sealed class S2C_NewDrawChess(RerollDataPacket packet) : RecordSender<RerollDataPacket>(NewDrawChess, packet);

public sealed class S2C_ResumePlayerData(ResumeUserDataPacket packet) : RecordSender<ResumeUserDataPacket>(ResumeGame, packet);

public sealed class S2C_UserApplicationResume(int playerHP, int playerGold, int playerLevel) : VNUBaseMessageSender(UserApplicationResume)
{
    public override void Write(ByteWriter writer)
    {
        // The numbers go out without names, so whoever reads them must take hit points, gold and
        // level in just this order.
        writer.Put(playerHP);
        writer.Put(playerGold);
        writer.Put(playerLevel);
    }
}

public sealed class S2C_ViewPlayerBoard(PlayerBoardInfoPacket packet) : RecordSender<PlayerBoardInfoPacket>(ViewPlayerBoard, packet);

public sealed class S2C_ViewStatistic(MatchInfoPacket packet) : RecordSender<MatchInfoPacket>(ViewStatistic, packet);
