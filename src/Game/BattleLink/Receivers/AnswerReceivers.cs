/*
 * Takes in what the battle server sends between phases. Read fills the fields or the packet, then
 * Process writes to Player, hands the record to Sync, or passes it on over the bus. Gold goes
 * through Sync.Gold before it is stored or shown. Receivers that set IsForSeat to false can be
 * handled without an up-to-date seat.
 */
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

// What comes between the phases: answers to the player, and the words of others.

public sealed class M2C_SyncResource : ServerMessageReceiver
{
    private int playerGold;

    public override void Read(ByteReader reader) => playerGold = reader.GetInt();

    public override void Process() => Player.playerGold = Sync.Gold(playerGold);
}

public sealed class M2C_NewDrawChess : RecordReceiver<RerollDataPacket>
{
    public override void Process()
    {
        // One reroll is answered; M2C_RevokeReroll lowers the same count for a refused one.
        Player.UnansweredRerolls--;
        ShowShop(packet.drawChesses, Sync.Gold(packet.newGold));
    }
}

public sealed class M2C_ResumeUserData : RecordReceiver<ResumeUserDataPacket>
{
    internal override bool IsForSeat => false;

    public override void Process() => Sync.Take(packet);
}

public sealed class M2C_ApplicationResume : ServerMessageReceiver
{
    private int playerHP, playerGold, playerLevel;

    internal override bool IsForSeat => false;

    /// <summary>
    /// Tuple elements are evaluated left to right, so their order here is the order on the wire.
    /// </summary>
    public override void Read(ByteReader reader) =>
        (playerHP, playerGold, playerLevel) = (reader.GetInt(), reader.GetInt(), reader.GetInt());

    /// <summary>
    /// Health is overwritten, but with level 5 here and 4 in the message, 5 stays.
    /// </summary>
    public override void Process()
    {
        var player = QMGameManager.clientMeInstance;

        // No level is ever lost; a higher one than this may have been bought since.
        if (player is not null)
            (player.playerHP, player.playerGold, player.playerLevel) =
                (playerHP, Sync.Gold(playerGold), Math.Max(player.playerLevel, playerLevel));

        // Runs without a seat too, so the end of the battle is reported even when player is null.
        if (playerHP < 1)
            TellLink(MessageType.OnEndBattleForUser, player);
    }
}

public sealed class M2C_ReceiveMessageChatFromServer : RecordReceiver<DataMessagesChatPacket>
{
    internal override bool IsForSeat => false;

    public override void Process() => TellPlayer(MessageType.ServerSendChatToClient, DataMessageChat.Of(packet));
}

public sealed class M2C_ViewPlayerBoard : RecordReceiver<PlayerBoardInfoPacket>
{
    internal override bool IsForSeat => false;

    public override void Process() => TellLink(MessageType.OnUserReceiveViewPlayerBoard, packet);
}

public sealed class M2C_ViewStatistic : RecordReceiver<MatchInfoPacket>
{
    internal override bool IsForSeat => false;

    public override void Process() => TellLink(MessageType.OnUserReceiveViewStatistic, packet);
}

public sealed class M2C_ReplayBattleData : RecordReceiver<ReplayActionData>
{
    /// <summary>
    /// Without a replay player the action is dropped.
    /// </summary>
    public override void Process() => Player.replayPlayer?.ReceiveDataFromServer(packet);
}
