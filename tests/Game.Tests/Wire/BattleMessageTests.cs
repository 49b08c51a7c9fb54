/*
 * Writes battle messages as one end sends them and reads them with the code of the other end. Two
 * tables pair each message with its id as a plain number, so a changed id is noticed. The tests go
 * through the tables, read each frame and demand that no byte is left over. The last test pins the
 * exact bytes of three messages, because a round trip alone would not notice a change made on both
 * sides.
 */
using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Wire;

/// <summary>Every message of the battle link has its id, and the other end reads exactly what was written.</summary>
public class BattleMessageTests
{
    private const BattleErrorCode Poor = BattleErrorCode.NOT_ENOUGH_GOLD;

    private static readonly (int Id, IVNUMessageSender Message)[] fromPlayer =
    [
        (19999, new C2S_UserInitBattleData("ada")), (20000, new C2S_UserBuyChess(new())), (20001, new C2S_UserSellChess(new())),
        (20002, new C2S_PutPieceToBoard(new())), (20003, new C2S_PutPieceToPool(new())), (20004, new C2S_Reroll()),
        (20005, new C2S_UpgradePiece(new())), (20006, new C2S_BuyExp()), (20007, new C2S_UserBuyAndPutChess(new())),
        (20008, new C2S_SwapPieceToPool(new())), (20009, new C2S_LockDrawChess(true)), (20050, new C2S_QuitGame("ada")),
        (20051, new C2S_ResumeGame("ada")), (20052, new C2S_SendMessageChatToServer(new())), (20053, new C2S_OnApplicationResume()),
        (20054, new C2S_OnPingHeartBeat()), (20070, new C2S_ViewPlayerBoard("bo")), (20100, new C2S_FinishedRound(new())),
        (20200, new C2S_RequestBattleStatistic("ada", 3)),
    ];

    /// <summary>
    /// Id 30000 stands here twice, but the receiver is chosen by the id alone. The same reader
    /// therefore has to take in both records to the last byte, although one has more fields than
    /// the other.
    /// </summary>
    private static readonly (int Id, IVNUMessageSender Message)[] fromServer =
    [
        (29999, new S2C_SyncResource(5)), (30000, new S2C_ChangePreparePhase(new())), (30000, new S2C_BattleInitInfo(new())),
        (30001, new S2C_ChangeReadyPhase(new())), (30002, new S2C_ChangeBattlePhase()), (30003, new S2C_FinishedRound(new())),
        (30004, new S2C_CooldownGamePhase(new())), (30005, new S2C_NewDrawChess(new())), (30010, new S2C_EndBattle()),
        (30011, new S2C_ResumePlayerData(new())), (30012, new S2C_RoundResult(new())), (30013, new S2C_UserApplicationResume(1, 2, 3)),
        (30015, new S2C_MessageChat(new())), (30016, new S2C_ChangeWaitingPhase(new())), (30030, new S2C_ViewPlayerBoard(new())),
        (30031, new S2C_ReplayBattleData(new())), (30101, new S2C_ViewStatistic(new())), (40000, new S2C_RevokeBuyChess(Poor, new())),
        (40001, new S2C_RevokeBuyExp(Poor, 1, 2, 3)), (40002, new S2C_RevokeReroll(Poor, 1)),
    ];

    [Fact]
    public void The_server_reads_all_that_a_player_says()
    {
        // One world serves the whole loop and its error count is never reset, so the first message
        // that logs an error fails at once.
        var world = new World();
        using var _ = world.Enter();

        foreach (var (id, message) in fromPlayer)
        {
            var reader = new ByteReader(Frame(message, SenderType.BATTLE_CLIENT));
            // The kind has to be taken off first, as Dispatch reads on from the id.
            short kind = reader.GetShort();
            PlayerMessages.Dispatch(new EmptySeat(), reader);
            // Left must be 0, since a reader that skips a field would otherwise go unnoticed.
            Assert.Equal((1003, id, 0, 0), (kind, message.GetId(SenderType.BATTLE_CLIENT), reader.Left, world.Log.Errors));
        }
    }

    [Fact]
    public void A_player_reads_all_that_the_server_says()
    {
        foreach (var (id, message) in fromServer)
        {
            var reader = new ByteReader(Frame(message, SenderType.BATTLE_SERVER));
            // Both reads move the reader on. They happen in the right order because C# evaluates
            // the parts of a tuple from left to right.
            Assert.Equal((1002, id), (reader.GetShort(), reader.GetInt()));
            ServerMessageReceiver.Create((MessageFromBattleServer)id)!.Read(reader);
            // The id stands on both sides only so that a failure names the message.
            Assert.Equal((id, 0), (id, reader.Left));
        }
    }

    [Fact]
    public void Plain_values_and_records_lie_as_the_other_end_expects_them()
    {
        var revoke = new RevokeBuyChessPacket { playerGold = 4, listDrawChess = [9], pieceInstanceIdRevoke = 7 };

        // Numbers lie with the lowest byte first: EB03 is 0x03EB or 1003, and E84E0000 is 20200.
        // The text has its length 3 in front, and the round 7 ends the frame.
        Assert.Equal("EB03" + "E84E0000" + "03000000616461" + "07000000",
            Hex(new C2S_RequestBattleStatistic("ada", 7), SenderType.BATTLE_CLIENT));
        // EA03 is 1002, 419C0000 is 40001 and 64000000 is the error code 100. The three numbers
        // follow as plain values of four bytes.
        Assert.Equal("EA03" + "419C0000" + "64000000" + "010000000200000003000000",
            Hex(new S2C_RevokeBuyExp(Poor, playerGold: 1, playerExp: 2, playerLevel: 3), SenderType.BATTLE_SERVER));
        // After the error code comes a record with its length of 5 bytes: 93 opens three fields,
        // 04 is the gold, 91 09 a list with one 9, and 07 the instance id.
        Assert.Equal("EA03" + "409C0000" + "64000000" + "05000000" + "9304910907",
            Hex(new S2C_RevokeBuyChess(Poor, revoke), SenderType.BATTLE_SERVER));
    }

    private static string Hex(IVNUMessageSender message, SenderType from) => Convert.ToHexString(Frame(message, from));

    private static byte[] Frame(IVNUMessageSender message, SenderType from)
    {
        var writer = new ByteWriter();
        BattleFrame.Write(writer, message, from);
        return writer.Data.ToArray();
    }

    /// <summary>
    /// Stands in for a seat without a game, since gameManager is null. Messages can be dispatched
    /// and read to the end while nothing is played or sent.
    /// </summary>
    private sealed class EmptySeat : IBattleSeat
    {
        public string PlayerId => "ada";

        public QMGameManager? gameManager => null;

        public int HeardByPlayer { set { } }

        public bool Knows(MessageFromBattleServer news) => true;

        public void Send(IVNUMessageSender message) { }

        public void Leave() { }
    }
}
