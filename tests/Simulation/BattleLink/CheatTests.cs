/*
 * Sends the battle server false, untimely and garbled messages and checks what they leave behind.
 * The constructor brings a match of two to a known table and reads from the server's seats the
 * numbers by which pieces are addressed. Short factories at the end build the messages;
 * ChangeNothing sends them for Eve one after another and compares both seats before and after. As
 * a refused message leaves the seats as they were, the next one meets the same table. GoOn then
 * plays on into round two, where clients and server must still agree.
 */
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using Quellmark.Sparring;
using static Quellmark.Harness.Chessmen;
using static Quellmark.Simulations.BattleLinkTests;

namespace Quellmark.Simulations;

/// <summary>
/// Eve says whatever she likes to the battle server. Both she and Ada own two Pawns and a Rook on the bench and a Bishop on the board;
/// Eve has one gold, and a card of one gold and one of two in her shop.
/// </summary>
public class CheatTests
{
    /// <summary>
    /// The number that a forged purchase claims for its piece. A merge claims the next one, 4712,
    /// by default, so the two do not clash when the third copy is bought first.
    /// </summary>
    private const int NewNumber = 4711;

    private static readonly Cell nowhere = BoardGeometryHexagon.EMPTY_GRID;

    /// <summary>
    /// Forty seconds of preparation leave room for the long list of the first test: 34 messages at
    /// 0.15 seconds take about 5.
    /// </summary>
    private readonly LinkedMatch match = new LinkedMatch(seed: 1, players: 2, phases: new(Prepare: 40, Ready: 5, Battle: 45)).Begin();
    private readonly LinkedPlayer eve, ada;
    private readonly int pawn, otherPawn, rook, bishop, adasPawn;

    public CheatTests()
    {
        (eve, ada) = (match.Players[0], match.Players[1]);

        foreach (var player in match.Players)
        {
            // Only the first four of the six cards are bought, at one gold each. 5 - 4 leaves one
            // gold, which pays the remaining Pawn but not the Queen.
            match.Deal(player, gold: 5, Pawn, Pawn, Rook, Bishop, Pawn, Queen);
            player.Do(table => Assert.All(table.roundInfo.drawChesses[..4], card => table.Buy(card, card == Bishop ? new(3, 0) : null)));
        }

        // The purchases are made on the clients' tables and need time to travel. The numbers below
        // are read from the server's seats.
        match.Run(0.2);
        // The pieces are named by index, so this relies on OwnPieces keeping the order of
        // purchase.
        int[] own = [.. Seat.OwnPieces.Select(NumberOf)];
        (pawn, otherPawn, rook, bishop, adasPawn) = (own[0], own[1], own[2], own[3], NumberOf(match.SeatOf(ada).OwnPieces[0]));
    }

    /// <summary>
    /// The server's view of Eve, not the table of her own client.
    /// </summary>
    private QMGameManager Seat => match.SeatOf(eve);

    [Fact]
    public void No_cheat_of_the_preparation_changes_anything()
    {
        // A message should fail for the named fault alone. Buy(Pawn, rook), for one, asks for a
        // card that is in the shop and within her gold, so only the taken number is wrong.
        ChangeNothing(
            ("a card that is not in the shop", Buy(Bishop)),
            ("a unit that does not exist", Buy(-1)),
            ("a card that she cannot pay", Buy(Queen)),
            ("a piece under a number that is taken", Buy(Pawn, rook)),
            ("a piece under no number", Buy(Pawn, -1)),
            ("a piece for the other half", BuyFor(new(3, 4), AIController.NotOnBench)),
            ("a piece for no place", BuyFor(nowhere, PlacePutChess.Count)),
            ("a reroll without gold", new C2S_Reroll()),
            ("experience without gold", new C2S_BuyExp()),
            ("selling Ada's piece", Sell(adasPawn)),
            ("moving Ada's piece", Put(adasPawn, new(0, 0))),
            ("a cell of the other half", Put(bishop, new(3, 4))),
            ("a cell beside the board", Put(bishop, new(7, 0))),
            ("a cell far away", Put(bishop, new(int.MinValue, int.MaxValue))),
            ("a place behind the bench", new C2S_PutPieceToPool(new() { instanceId = bishop, indexPlace = 8 })),
            ("a place before the bench", Park(bishop, -1)),
            ("a merge out of nothing", Merge(Pawn, 2)),
            ("a merge of two", Merge(Pawn, 2, pawn, otherPawn)),
            ("a merge of one piece thrice", Merge(Pawn, 2, pawn, pawn, pawn)),
            ("a merge of different units", Merge(Pawn, 2, pawn, otherPawn, rook)),
            ("a merge with Ada's piece", Merge(Pawn, 2, pawn, otherPawn, adasPawn)),
            ("a victory before the fight", Report(BattleResult.WIN)),
            ("a loss before the fight", Report(BattleResult.LOSE, hitPoints: 1)),
            ("chat in Ada's name", Say(EMessageChatType.Chat, "1", ada.Id)),
            ("the notice that she has left", Say(EMessageChatType.NotifyUserQuitted, "1")),
            ("free text for everybody", Say(EMessageChatType.DummyChat, "buy gold")),
            ("a notice that no player sends", Say((EMessageChatType)99, "1")),
            ("a novel", Say(EMessageChatType.Chat, new string('1', 65))),
            ("blanks", Say(EMessageChatType.Chat, "  ")),
            ("quitting for Ada", new C2S_QuitGame(ada.Id)),
            ("Ada's seat", new C2S_ResumeGame(ada.Id)),
            ("coming as Ada", new C2S_UserInitBattleData(ada.Id)),
            ("the board of nobody", new C2S_ViewPlayerBoard("nobody")),
            ("the statistics of no round", new C2S_RequestBattleStatistic(eve.Id, -5)));
        // An unchanged table does not tell a refused message from one that never arrived. The log
        // shows that the server read this one.
        Assert.Contains(match.Simulation.Log, line => line.Contains("M2SUserSendMessageToServer refuses P1: 99"));

        // Three true copies are hers now, of which her own table knows nothing.
        eve.Send(Buy(Pawn));
        match.Run(0.1);
        // The third copy was bought under NewNumber. With three true copies at hand, the merges
        // below are wrong only in their star, their unit or their new number.
        int[] three = [pawn, otherPawn, NewNumber];

        ChangeNothing(
            ("three stars at once", Merge(Pawn, 3, three)),
            ("another unit", Merge(Queen, 2, three)),
            ("a merged piece under a number that is taken", Merge(Pawn, 2, three, number: bishop)));

        // Eve's table has to agree with the server again by round two, although the third Pawn was
        // bought past it.
        GoOn();
    }

    [Fact]
    public void Two_copies_of_her_only_Druid_do_not_merge()
    {
        int druid = Tables.PiecesOf(EClass.Druid)[0];
        match.Deal(eve, gold: 2 * Tables.PriceOf(druid), druid, druid);
        eve.Do(table => Assert.All(table.roundInfo.drawChesses, card => table.Buy(card)));
        match.Run(0.2);
        // The seat also holds the four pieces from the constructor, so the pair is picked by its
        // unit.
        int[] pair = [.. Seat.OwnPieces.Where(piece => piece.Home.Id == druid).Select(NumberOf)];

        // The purchases above are not checked one by one. Without two copies on the server, the
        // refusal would say nothing about pairs.
        Assert.Equal(2, pair.Length);
        ChangeNothing(("a merge of two", Merge(druid, 2, pair)));
    }

    [Fact]
    public void No_cheat_of_the_fight_changes_anything()
    {
        match.Hosted.RunUntil(GamePhase.BATTLE);
        int enemy = NumberOf(Seat.piecesManager.GetChessByTag(GameTag.Enemy, aliveOnly: true)[0]);

        // Numbers, cells and places are valid here. What forbids these moves is the phase or the
        // owner: the Bishop stands on the board and fights, the Pawn waits on the bench.
        ChangeNothing(
            ("selling the enemy", Sell(enemy)),
            ("moving the enemy", Park(enemy, 7)),
            ("selling who fights", Sell(bishop)),
            ("moving who fights", Put(bishop, new(0, 0))),
            ("taking him out", Park(bishop, 7)),
            ("bringing another in", Put(pawn, new(0, 0))),
            ("no result", Report(BattleResult.NONE)),
            ("a result that there is not", Report((BattleResult)3)));

        eve.Send(Report(BattleResult.WIN));
        match.Run(0.1);
        // The true victory counts once and her one gold becomes two. The 999 gold and level 10
        // that the report also claims are not taken over.
        Assert.Equal((1, 2, 1), (Seat.winCount, Seat.playerGold, Seat.playerLevel));

        // The first report of a round stands. A later one changes neither the result nor the hit
        // points, even if it is worse for her.
        ChangeNothing(("the same victory again", Report(BattleResult.WIN)), ("a second opinion", Report(BattleResult.LOSE, hitPoints: 5)));
        GoOn();
    }

    /// <summary>An honest loss has no limit: some pieces call others without end. But the enemy's king alone takes 1.</summary>
    [Theory]
    [InlineData(BattleResult.LOSE, 95, 95)]
    [InlineData(BattleResult.LOSE, 100, 99)]
    [InlineData(BattleResult.LOSE, 38, 38)]
    [InlineData(BattleResult.WIN, short.MinValue, 1)]
    [InlineData(BattleResult.DRAW, short.MaxValue, 100)]
    public void A_report_costs_what_it_says(BattleResult result, int reported, int taken)
    {
        // She enters the fight with 100 hit points. A loss reported at 95 or 38 is taken as it is,
        // but a loss at 100 still costs one and gives 99. Numbers out of range are brought back
        // between 1 and 100: a victory at short.MinValue leaves 1, a draw at short.MaxValue leaves
        // 100.
        match.Hosted.RunUntil(GamePhase.BATTLE);

        eve.Send(Report(result, reported));
        match.Run(0.1);

        Assert.Equal((result, taken), (Seat.currBattleResult, Seat.playerHP));
    }

    [Fact]
    public void Nobody_gets_a_seat_that_is_a_bots_or_unknown_or_without_the_ticket_of_its_player()
    {
        var host = Begin(players: 2, bots: 1);
        var intruder = host.Simulation.Add("intruder").Transport!;
        string own = host.Hosted.Record.For("P1").secretKey!;
        List<DisconnectReason> reasons = [];
        intruder.Start();
        intruder.Disconnected += (_, reason, _) => reasons.Add(reason);
        // The second player's program is stopped and given six seconds to be missed, so that a
        // refusal under the name P2 need not mean that the seat is occupied.
        host.Simulation.Kill(host.Players[1].World);
        host.Run(6);

        (string? Key, string Id)[] guesses =
            [.. new[] { "bot_01", "P9", "" }.Select(id => (host.Hosted.Record.For(id).secretKey, id)), (own, "P2"), ("", "P2")];

        // Three names come with whatever key the record has for them; then P2 is tried with P1's
        // key and with an empty one. That makes the five refusals expected below.
        foreach (var (key, id) in guesses)
        {
            var greeting = new ByteWriter();
            greeting.Put(key);
            greeting.Put(id);
            intruder.Connect(Deployment.Loopback, host.Hosted.Record.port, greeting.Data);
        }

        host.Run(1);
        Assert.Equal(Enumerable.Repeat(DisconnectReason.Rejected, 5), reasons);
        // The first player, whose key was used under another name, must not lose the line over it.
        Assert.NotNull(host.Players[0].Link!.HostBattleServer);
    }

    [Fact]
    public void Neither_a_flood_of_chat_nor_noise_nor_a_fallen_king_disturbs_the_table()
    {
        for (int i = 0; i < 100; i++)
            eve.Send(Say(EMessageChatType.Emoji, "1"));

        // The hundred messages leave in one instant. Ada hears eight, so the other 92 are dropped.
        match.Run(0.2);
        Assert.Equal(8, ada.Heard.Count);

        var random = new GameRandom(5);
        // Only Ada's seat is compared. Noise may happen to read as a valid message, and then Eve
        // may change her own seat.
        var before = SeatComparison.StateOf(match.SeatOf(ada));

        foreach (var id in Enum.GetValues<MessageFromBattleClient>())
        {
            // Bodies run from 0 to 23 bytes, with bytes 1 to 3 zero and the others random. A
            // little-endian integer of four bytes read from the start is thus between 0 and 255
            // and not some huge number.
            for (int length = 0; length < 24; length++)
                eve.Send(new Noise(id, [.. Enumerable.Range(0, length).Select(at =>
                    (byte)(at is > 0 and < 4 ? 0 : random.Range(0, 256)))]));
        }

        match.Run(0.2);
        Assert.Null(SeatComparison.StateOf(match.SeatOf(ada)).FirstDifference(before));
        Assert.All(match.Errors, line => Assert.Contains("WireException", line));
        // ChangeNothing ends by demanding that there are no errors, so the expected ones have to
        // go first.
        match.Simulation.Errors.Clear();

        Seat.isEndGame = true;
        ChangeNothing(("a sale after the fall", Sell(pawn)), ("a lock after the fall", new C2S_LockDrawChess(true)));
    }

    private void ChangeNothing(params (string What, IVNUMessageSender Message)[] cheats)
    {
        foreach (var (what, message) in cheats)
        {
            // ToList takes the states now. Left lazy, the query would run after the message and
            // compare the new state with itself.
            var before = match.Players.Select(match.SeatOf).Select(seat =>
                (seat, SeatComparison.StateOf(seat), seat.currBattleResult)).ToList();
            // Chat is no part of a seat's state, so what reaches Ada is counted separately.
            int heard = ada.Heard.Count;

            eve.Send(message);
            match.Run(0.15);

            // The name of the cheat stands on both sides of the comparison only to appear in the
            // failure.
            foreach (var (seat, state, result) in before)
                Assert.Equal((what, null, result), (what, SeatComparison.StateOf(seat).FirstDifference(state), seat.currBattleResult));

            Assert.Equal((what, heard), (what, ada.Heard.Count));
        }

        Assert.Empty(match.Errors);
    }

    private void GoOn()
    {
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(0.5);

        Assert.All(match.Players, player => Assert.Null(match.FirstDifference(player)));
        // This is asked of Ada alone: Eve's messages went past her own table, which may need
        // correcting.
        Assert.Empty(ada.Mended);
        Assert.Empty(match.Errors);
    }

    private static int NumberOf(AIController piece) => piece.Object.GetNetId();

    private static C2S_UserBuyChess Buy(int unit, int number = NewNumber) => new(new() { pieceId = unit, pieceInstanceId = number });

    /// <summary>
    /// The unit is a Pawn, which she can buy, so that only the cell or the place can be at fault.
    /// </summary>
    private static C2S_UserBuyAndPutChess BuyFor(Cell cell, byte place) =>
        new(new() { pieceId = Pawn, pieceInstanceId = NewNumber, gridPoint = cell, indexSlot = place });

    private static C2S_UserSellChess Sell(int piece) => new(new() { pieceInstanceId = piece });

    private static C2S_PutPieceToBoard Put(int piece, Cell cell) => new(new() { instanceId = piece, gridPoint = cell });

    private static C2S_SwapPieceToPool Park(int piece, int place) => new(new() { instanceId = piece, indexPlace = place });

    /// <summary>
    /// Takes the copies one by one or as an array. A test that wants to choose the number of the
    /// new piece calls the overload below.
    /// </summary>
    private static C2S_UpgradePiece Merge(int unit, int star, params int[] copies) => Merge(unit, star, copies, NewNumber + 1);

    private static C2S_UpgradePiece Merge(int unit, int star, int[] copies, int number) =>
        new(new() { pieceId = unit, star = star, piecesIdDestroy = copies, pieceInstanceId = number });

    /// <summary>
    /// Gold, level and experience are exaggerated in each report, including those that the server
    /// accepts.
    /// </summary>
    private static C2S_FinishedRound Report(BattleResult result, int hitPoints = 100) =>
        new(UserFinishedRoundPacket.Of(hitPoints, playerGold: 999, playerLevel: 10, playerExp: 999, result));

    private C2S_SendMessageChatToServer Say(EMessageChatType kind, string text, string? speaker = null) =>
        new(new() { MessageType = (byte)kind, IdUser = speaker ?? eve.Id, MessageData = text });

    private sealed class Noise(MessageFromBattleClient id, byte[] body) : VNUBaseMessageSender(id)
    {
        /// <summary>
        /// Writes the bytes bare, without a length or fields, so the server's reader may run out of
        /// data or find some left over.
        /// </summary>
        public override void Write(ByteWriter writer) => Array.ForEach(body, writer.Put);
    }
}
