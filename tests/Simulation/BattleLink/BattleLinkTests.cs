/*
 * Runs a player's client and his seat on the server over one simulated network and checks that
 * both ends agree after slow lines, cuts, refusals and restarts. Begin builds the LinkedMatch,
 * Deal gives a seat its gold and cards, Do acts on the client's table, and Step, Run, Until or
 * Hosted.RunUntil let time pass. RunUntil stops when the server has reached a phase, which the
 * client hears only a delay later; many tests act in that gap. FirstDifference then compares table
 * and seat, and an empty Mended shows that they agree without a repair.
 */
using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using static Quellmark.Harness.Chessmen;

namespace Quellmark.Simulations;

/// <summary>A player and his seat over a network that is slow, loses things and breaks.</summary>
public class BattleLinkTests
{
    internal static LinkedMatch Begin(int players = 1, int bots = 1)
    {
        // The delay is set before the match begins, so joining already runs over it. It also keeps
        // the client behind the server by 0.1, on which the tests that act right after RunUntil
        // rely.
        var match = new LinkedMatch(seed: 1, players, bots, new PhaseLengths(Prepare: 6, Ready: 5, Battle: 45));
        match.Simulation.Network.Delay = 0.1;
        return match.Begin();
    }

    /// <summary>The benchmark "links" plays hundreds of them to their end.</summary>
    [Theory]
    [InlineData("calm")]
    [InlineData("far")]
    [InlineData("rough")]
    [InlineData("stormy")]
    public void In_every_preparation_the_table_equals_the_seat(string weather)
    {
        var trial = new LinkTrial(seed: 3, Weather.All.Single(each => each.Name == weather)).Run(rounds: 6);

        Assert.Empty(trial.Faults);
        // Keeps a trial from passing on an empty list of faults when it has hardly compared
        // anything.
        Assert.InRange(trial.Comparisons, 16, 36);
    }

    [Fact]
    public void A_purchase_that_merges_on_a_full_bench_is_paid_for_on_both_ends()
    {
        var match = Begin();
        var ada = match.Players[0];
        // The first eight cards fill the bench and the ninth is the third Pawn. It finds no place
        // of its own and can be had only because it merges the three into one piece of star 2.
        match.Deal(ada, gold: 50, Pawn, Pawn, Rook, Rook, Bishop, Bishop, Queen, Jester, Pawn);

        ada.Do(table => Assert.All(table.roundInfo.drawChesses, card => Assert.Equal(Purchase.Bought, table.Buy(card))));
        int gold = ada.Table!.playerGold;

        // The server tells the gold after each of the nine; none of that must show.
        for (int frame = 0; frame < 45; frame++, match.Simulation.Step())
            Assert.Equal(gold, ada.Table.playerGold);

        Assert.Null(match.FirstDifference(ada));
        // The var pattern matches whatever is there and only gives the piece a name, so the
        // default after the colon is not reached.
        Assert.Equal((Pawn, 2, 3), match.SeatOf(ada).OwnPieces[0] is var merged ? (merged.Id, merged.Star, merged.Copies) : default);
        Assert.Empty(ada.Mended);
    }

    [Fact]
    public void Quick_purchases_on_a_slow_line_neither_bring_gold_back_nor_spend_any_that_is_not_there()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 3, Pawn, Rook, Bishop, Pawn);
        match.Simulation.Network.Delay = Weather.Far.Delay;

        // The range makes a copy, so the loop keeps its three cards while the purchases take them
        // out of the shop. The second Pawn stays behind, so the refusals further down are for want
        // of gold and not for want of the card.
        foreach (int card in ada.Table!.roundInfo.drawChesses[..3])
        {
            ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(card)));
            match.Run(0.3);
        }

        // The answers come one after the other, and each tells what was left then.
        for (int frame = 0; frame < 60; frame++, match.Simulation.Step())
            ada.Do(table => Assert.Equal((0, Purchase.NotEnoughGold), (table.playerGold, table.Buy(Pawn))));

        Assert.Null(match.FirstDifference(ada));
    }

    [Fact]
    public void All_that_is_done_in_the_last_moment_on_a_slow_line_reaches_the_seat_before_the_fight()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 50, Pawn, Pawn, Rook, Bishop, Pawn, Queen);
        ada.Do(table => Assert.True(table.BuyExp()));
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(Pawn, new Cell(0, 0))));
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(Rook, new Cell(1, 0))));
        ada.Do(table => Assert.Equal((Purchase.Bought, Purchase.Bought), (table.Buy(Pawn), table.Buy(Bishop))));
        match.Simulation.Network.Delay = Weather.Far.Delay;

        // The server has filled the board and told the others of it by then.
        match.Hosted.RunUntil(GamePhase.READY);
        TurnLock(ada);
        ada.Do(table => Assert.True(table.Move(table.OwnPieces.Find(piece => piece.Id == Bishop)!, new Cell(1, 0))));
        ada.Do(table => Assert.Equal((Purchase.Bought, Purchase.Bought), (table.Buy(Pawn), table.Buy(Queen))));
        match.Run(0.1);
        // She has not heard the bell yet, and the third Pawn has merged on her table without
        // waiting for the server.
        Assert.True(ada.Table!.IsPreparePhase && ada.Table.OwnPieces.Exists(piece => piece.Id == Pawn && piece.Star == 2));

        match.Run(2);
        var seat = match.SeatOf(ada);
        Assert.Null(match.FirstDifference(ada));
        // Six purchases leave 4 pieces: three Pawns have become one, beside Rook, Bishop and
        // Queen. The seat was already in READY and has still taken the lock, the move and the
        // purchases that she made before she heard of it.
        Assert.Equal((GamePhase.READY, true, 4), (seat.gamePhase, seat.isLockDrawChess, seat.OwnPieces.Count));
        Assert.Contains(seat.piecesManager.OwnOnBoard(), piece => piece.Id == Pawn && piece.Star == 2);

        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(2);
        Assert.Null(match.FirstDifference(ada));
        Assert.Empty(ada.Mended);
    }

    [Theory]
    [InlineData(-15)]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(60)]
    public void A_merge_bought_before_the_bell_fights_on_both_ends_and_of_a_later_one_the_player_is_told(int framesAfterBell)
    {
        var (match, ada) = BeginWithPair();
        // The first run only counts the frames until the client hears the bell. A second match
        // with the same seed runs alike, so the purchase can be made at an exact distance from it:
        // with -1 it falls in the last frame of the preparation.
        int bell = 0;

        for (; !ada.Table!.IsReadyPhase; bell++)
            match.Simulation.Step();

        (match, ada) = BeginWithPair();

        for (int frame = 0; frame < bell + framesAfterBell; frame++)
            match.Simulation.Step();

        ada.Do(table => Assert.Equal((framesAfterBell < 0, Purchase.Bought), (table.IsPreparePhase, table.Buy(Pawn))));
        match.Until(() => ada.Table!.IsBattlePhase, "he fights");

        // Bought before the bell, the third Pawn makes one piece of star 2 on both boards. From
        // the bell on, two of star 1 fight, the third stays off the board and one toast says so;
        // by round 2 the merge has been made up for.
        Assert.All([ada.Table!, match.SeatOf(ada)], end => Assert.Equal(
            framesAfterBell < 0 ? [2] : [1, 1], end.piecesManager.OwnOnBoard().Select(piece => piece.Star)));
        Assert.Equal(framesAfterBell < 0 ? 0 : 1, ada.Toasts.Count);

        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(2);
        Assert.Null(match.FirstDifference(ada));
        Assert.Equal(2, Assert.Single(ada.Table!.OwnPieces).Star);

        static (LinkedMatch Match, LinkedPlayer Ada) BeginWithPair()
        {
            var match = Begin();
            var ada = match.Players[0];
            match.Deal(ada, gold: 50, Pawn, Pawn, Pawn);
            ada.Do(table => Assert.True(table.BuyExp()));
            ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(Pawn, new Cell(0, 0))));
            ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(Pawn, new Cell(1, 0))));
            return (match, ada);
        }
    }

    [Theory]
    [InlineData("buy")]
    [InlineData("reroll")]
    public void What_was_done_with_the_last_rounds_cards_counts_although_the_new_ones_are_on_their_way(string wish)
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 9, Pawn);
        match.Simulation.Network.Delay = Weather.Far.Delay;
        // The server has dealt the cards of round 2 by now, while she still has the Pawn of round
        // 1 before her.
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);

        ada.Do(table => Assert.True(wish == "reroll" ? table.Reroll() : table.Buy(Pawn) == Purchase.Bought));
        match.Run(3);

        Assert.Null(match.FirstDifference(ada));
        // Either wish ends with a full new shop: the old Pawn takes no card out of it, and the
        // reroll brings no piece.
        Assert.Equal((wish == "buy", ChessPool.ShopSize), (ada.Table!.OwnPieces.Count == 1, ada.Table.roundInfo.drawChesses.Length));
        Assert.Empty(ada.Mended);
        Assert.Empty(ada.Toasts);
    }

    [Theory]
    [InlineData("buy")]
    [InlineData("experience")]
    [InlineData("reroll")]
    public void What_the_seat_cannot_pay_is_taken_back(string wish)
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 0, Pawn);

        ada.Do(table =>
        {
            // Only the client's gold is raised. Its own check therefore lets the wish pass, and
            // the seat, which has 0, refuses it.
            table.playerGold = 9;
            Assert.True(wish switch { "buy" => table.Buy(Pawn) == Purchase.Bought, "reroll" => table.Reroll(), _ => table.BuyExp() });
        });
        match.Run(1);

        Assert.Null(match.FirstDifference(ada));
        Assert.Equal((0, 1, 0), (ada.Table!.playerGold, ada.Table.playerLevel, ada.Table.OwnPieces.Count));
        Assert.Single(ada.Toasts);
        // Mended stays empty because the refusal itself brings the old state back; the table does
        // not have to be repaired for it.
        Assert.Empty(ada.Mended);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_too_many_for_board_and_bench_is_sold_and_paid_for_once_unless_there_is_room_in_the_last_moment(bool makesRoom)
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 50, Pawn, Pawn, Rook, Rook, Bishop, Bishop, Queen, Queen, Jester, Jester);
        ada.Do(table => Assert.True(table.Buy(table.roundInfo.drawChesses[0], new Cell(0, 0)) == Purchase.Bought));
        ada.Do(table => Assert.True(table.Buy(table.roundInfo.drawChesses[0], new Cell(1, 0)) == Purchase.Bought));
        ada.Do(table => Assert.All(table.roundInfo.drawChesses, card => Assert.Equal(Purchase.Bought, table.Buy(card))));

        match.Hosted.RunUntil(GamePhase.READY);
        ada.Do(table => Assert.True(!makesRoom || table.Sell(table.OwnPieces[0])));
        match.Run(2);

        // Ten pieces are bought, and one on the board beside a full bench makes nine. The tenth
        // goes either by her own sale in the last moment or by the server's; if both took effect,
        // one too few would be left.
        Assert.Equal(PlacePutChess.Count + 1, ada.Table!.OwnPieces.Count);
        Assert.Null(match.FirstDifference(ada));
    }

    [Fact]
    public void Both_ends_give_synergies_at_the_same_moment()
    {
        const int dwarf = 14; // one is enough for more range
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 50, dwarf);
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(dwarf, new Cell(0, 0))));
        match.Hosted.RunUntil(GamePhase.READY);

        QMGameManager[] ends = [ada.Table!, match.SeatOf(ada)];
        // Holds the first moment at which an end's piece has more range than at home; TryAdd
        // leaves that entry alone in the frames after it.
        var moments = new Dictionary<QMGameManager, double>();

        while (match.Hosted.Match.gamePhase == GamePhase.READY)
        {
            foreach (var end in ends.Where(HasLongArm))
                moments.TryAdd(end, match.Simulation.Network.Now);

            match.Simulation.Step();
        }

        // The client may lag by the network's 0.1 and a few frames. The loop has ended with the
        // phase, so the next line measures what was left of READY: 3.2 to 3.6 of its 5 seconds,
        // which puts the synergies 1.4 to 1.8 after the bell.
        Assert.Equal(moments[ends[0]], moments[ends[1]], tolerance: 0.2);
        Assert.InRange(match.Simulation.Network.Now - moments[ends[1]], 3.2, 3.6);

        static bool HasLongArm(QMGameManager seat) => seat.piecesManager.OwnOnBoard().Exists(
            piece => piece.Id == dwarf && piece.Character.totalAttr.atkRange > piece.Home.attribute.atkRange);
    }

    [Fact]
    public void A_purchase_in_the_last_moment_finds_its_place_although_the_servers_bench_was_full_by_then()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 50, Pawn, Pawn, Rook, Rook, Bishop, Bishop, Queen, Queen, Jester, Jester);
        ada.Do(table => Assert.True(table.Buy(table.roundInfo.drawChesses[0], new Cell(0, 0)) == Purchase.Bought));
        ada.Do(table => Assert.True(table.Buy(table.roundInfo.drawChesses[0], new Cell(1, 0)) == Purchase.Bought));
        // Leaving out index 0 keeps one place on the bench free: two Pawns stand on the board and
        // seven others are bought. At the bell the server brings the surplus Pawn back to that
        // place, and only then does her last purchase arrive.
        ada.Do(table => Assert.All(table.roundInfo.drawChesses[1..], card => Assert.Equal(Purchase.Bought, table.Buy(card))));

        match.Hosted.RunUntil(GamePhase.READY);
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(table.roundInfo.drawChesses[0])));
        match.Run(2);

        Assert.Null(match.FirstDifference(ada));
    }

    [Fact]
    public void A_late_action_that_fails_costs_itself_and_leaves_the_board_closed()
    {
        var match = Begin();
        var (ada, seat) = (match.Players[0], match.SeatOf(match.Players[0]));
        match.Deal(ada, gold: 1, Pawn);
        ada.Do(table => table.Buy(Pawn));
        match.Hosted.RunUntil(GamePhase.READY);

        // Makes the late turn of the lock fail in the middle of the server's work. That may cost
        // one logged error, but the phase and the single piece on the board have to be as they
        // were.
        match.Server.Bus.ListenNow(MessageType.OnLockDrawChess, _ => throw new InvalidOperationException("The lock is stuck."));
        TurnLock(ada);
        match.Run(0.3);

        Assert.Contains("The lock is stuck.", Assert.Single(match.Errors));
        Assert.Equal((GamePhase.READY, 1), (seat.gamePhase, seat.piecesManager.OwnOnBoard().Count));
    }

    [Fact]
    public void What_a_waiting_player_buys_as_the_next_round_begins_stays_bought()
    {
        var match = Begin(players: 2, bots: 0);
        var (ada, bo) = (match.Players[0], match.Players[1]);
        match.Deal(bo, gold: 1, Pawn);
        bo.Do(table => table.Buy(Pawn));
        match.Deal(ada, gold: 20, Pawn);
        ada.Do(table => table.Buy(Pawn));
        match.Until(() => ada.Table!.IsFighting, "she fights");
        // She ends the fight on her own table and waits while the server goes on to round 2. Her
        // experience and her purchase are thus made before she has heard of the new round.
        ada.Do(table => table.FinishFight(BattleResult.WIN));
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);

        ada.Do(table => Assert.True(table.isWaitingPhase && table.BuyExp()));
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(table.roundInfo.drawChesses[0])));
        // Each of the next 45 frames is held against this state, since a purchase that vanished
        // and came back would escape a comparison at the end alone.
        var bought = SeatComparison.StateOf(ada.Table!);

        for (int frame = 0; frame < 45; frame++, match.Simulation.Step())
            Assert.Null(SeatComparison.StateOf(ada.Table!).FirstDifference(bought));

        Assert.Null(match.FirstDifference(ada));
    }

    /// <summary>
    /// In time, the second turn decides: it shuts an open shop and the cards stay, or it opens a
    /// shut one and new cards come. Too late, the state before it has already decided. The cards
    /// therefore stay for (false, false) and (true, true), which is wasShut == isTooLate, and the
    /// lock ends open in all four cases.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_new_round_leaves_the_lock_open_on_both_ends_however_late_it_was_turned(bool wasShut, bool isTooLate)
    {
        var match = Begin();
        var ada = match.Players[0];
        int[] cards = ada.Table!.roundInfo.drawChesses;

        if (wasShut)
            TurnLock(ada);

        match.Hosted.RunUntil(isTooLate ? GamePhase.PREPARE : GamePhase.FINISHED_ROUND, round: isTooLate ? 2 : 1);
        TurnLock(ada);
        match.Run(4);

        Assert.Null(match.FirstDifference(ada));
        Assert.Empty(ada.Mended);
        Assert.Equal((false, wasShut == isTooLate), (ada.Table.isLockDrawChess, cards.SequenceEqual(ada.Table.roundInfo.drawChesses)));
    }

    [Fact]
    public void Who_has_not_heard_of_the_new_shop_gets_from_the_last_one_what_was_in_it_and_is_still_to_be_had()
    {
        var match = Begin();
        var ada = match.Players[0];
        var seat = match.SeatOf(ada);
        match.Deal(ada, gold: 5, Rook, Queen);
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        // The Rook is in the new shop, the Queen was only in the last one and the pool is emptied
        // of her, and the Bishop was in neither. Send goes past the checks of the client's table,
        // so the seat itself has to sort out the three wishes.
        seat.roundInfo.drawChesses = [Rook];

        while (seat.PoolData.TryTake(Queen))
        {
        }

        foreach (int card in (int[])[Bishop, Queen, Rook])
            ada.Send(new C2S_UserBuyChess(new() { pieceId = card, pieceInstanceId = 1000 + card }));

        match.Run(0.1);
        Assert.Equal([Rook], seat.OwnPieces.Select(piece => piece.Home.Id));
        Assert.Empty(seat.roundInfo.drawChesses);
    }

    [Fact]
    public void The_gold_of_a_quick_sale_does_not_jump_back_when_the_word_on_the_purchase_comes()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 9, Pawn);
        ada.Do(table => table.Buy(Pawn));
        // Time enough for the purchase to reach the server but not for the answer to be back, so
        // the sale falls in between. It returns what the Pawn cost, which makes 9 the right sum in
        // every frame from here on.
        match.Run(0.1);
        ada.Do(table => table.Sell(table.OwnPieces[0]));

        for (int frame = 0; frame < 60; frame++)
        {
            match.Simulation.Step();
            Assert.Equal(9, ada.Table!.playerGold);
        }
    }

    [Fact]
    public void A_click_in_the_frame_that_brings_a_new_round_spends_that_rounds_gold()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 20, Pawn);
        ada.World.Input.Add(new Button(() => ada.Table!.BuyExp()));
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);

        // Finds the message number behind a leading short and posts a click as soon as the new
        // preparation comes in. Round and click then meet in one frame, and the client has to take
        // in the round first, or the click would spend the old round's gold.
        ada.World.Transport!.Received += (_, frame) =>
        {
            if (BitConverter.ToInt32(frame[sizeof(short)..]) == (int)MessageFromBattleServer.ChangedPreparePhase)
                ada.World.Input.Post(new InputEvent(InputKind.PointerDown));
        };

        match.Run(2);

        Assert.True(ada.Table!.playerLevel > 2);
        Assert.Null(match.FirstDifference(ada));
        Assert.Empty(ada.Mended);
    }

    [Fact]
    public void Neither_cards_on_their_way_back_to_the_pool_nor_the_gold_for_new_ones_are_there_to_be_used_again()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 5, Pawn);

        // A tuple is evaluated from left to right, so the calls are made in this order. Five gold
        // pay for two rerolls and no third, and the Pawn has left the shop with the first. What
        // remains still buys one card when the new ones have come.
        ada.Do(table => Assert.Equal(
            (true, Purchase.NotInShop, true, false, false),
            (table.Reroll(), table.Buy(Pawn), table.Reroll(), table.Reroll(), table.BuyExp())));
        match.Run(0.5);
        ada.Do(table => Assert.Equal(Purchase.Bought, table.Buy(table.roundInfo.drawChesses[0])));
        match.Run(0.5);

        Assert.Null(match.FirstDifference(ada));
    }

    [Fact]
    public void Of_two_programs_of_a_player_the_newer_keeps_the_seat_and_the_older_is_told_why_and_lets_go()
    {
        var match = Begin();
        var (ada, older) = (match.Players[0], match.Players[0].World);
        List<string> told = [];
        older.Bus.ListenNow(MessageType.OnPeerDisconnected, told.Add);

        match.Simulation.StartBeside(older);
        match.HandOutTickets();
        match.Until(() => ada.Table is not null, "she sits there again");
        // If the older program tried to come back, the two would take the seat from each other in
        // this time. At its end the newer one must still have its server.
        match.Run(30);

        Assert.NotNull(ada.Link!.HostBattleServer);
        Assert.Equal(["UI_ACCOUNT_ELSEWHERE"], told.Distinct());
    }

    [Fact]
    public void A_table_is_mended_piece_by_piece_and_what_was_right_is_not_touched()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Deal(ada, gold: 20, Pawn, Rook, Bishop, Queen, Jester);
        ada.Do(table => Assert.All(table.roundInfo.drawChesses, card => table.Buy(card)));
        ada.Do(table => table.Move(table.OwnPieces[0], new Cell(2, 2)));
        match.Run(1);
        var (seat, before) = (match.SeatOf(ada), ada.Table!.OwnPieces);

        // These changes are made from the server's side and by no wish of the player, so the table
        // differs from the seat until Check has the two compared.
        using (match.Server.Enter())
        {
            var pieces = seat.OwnPieces;
            seat.Move(pieces[0], new Cell(2, 2));
            seat.Sell(pieces[1]);
            seat.PutOnBench(Rook, star: 2);
            seat.PutOnBoard(Bishop, star: 1, column: 4, row: 0);
        }

        ada.Do(_ => ada.Link!.Sync.Check());
        match.Run(1);

        Assert.Null(match.FirstDifference(ada));
        Assert.Single(ada.Mended);
        // Except works on the piece objects: of those that she had before, only the sold one may
        // be missing. A table built anew would agree with the seat as well, but would have lost
        // the other four.
        Assert.Equal([before[1]], before.Except(ada.Table.OwnPieces));
        Assert.True(before[1].IsDestroyed);
    }

    [Fact]
    public void Phases_that_arrive_in_one_frame_take_effect_in_their_order()
    {
        var match = new LinkedMatch(seed: 1, players: 1, bots: 1, new PhaseLengths(Prepare: 1, Ready: 5, Battle: 45)).Begin();
        var ada = match.Players[0];
        // Longer than the cut, so the connection holds and the phases missed during it arrive
        // together. Taken in another order, they would leave her in an earlier phase than READY of
        // round 2.
        match.Simulation.Network.Timeout = 60;

        match.Hosted.RunUntil(GamePhase.FINISHED_ROUND);
        Simulation.Cut(ada.World);
        match.Hosted.RunUntil(GamePhase.READY, round: 2);
        match.Run(0.5);
        Simulation.Cut(ada.World, isCut: false);
        match.Run(0.2);

        Assert.Equal((GamePhase.READY, 2), (ada.Table!.gamePhase, ada.Table.round));
    }

    [Fact]
    public void What_was_done_during_a_long_cut_is_undone_and_a_loss_that_the_server_never_saw_with_it()
    {
        var match = Begin();
        var ada = match.Players[0];

        Simulation.Cut(ada.World);
        ada.Do(table => table.Buy(table.roundInfo.drawChesses[0]));
        ada.Do(table => table.playerHP = 40);
        // One second more than the timeout, so the connection breaks. The purchase and the 40 hit
        // points exist on her table alone, and the seat's state replaces both. The bound of 80
        // leaves room for what the fight of round 1 has cost the seat.
        match.Run(match.Simulation.Network.Timeout + 1);
        Simulation.Cut(ada.World, isCut: false);
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(1);

        Assert.Null(match.FirstDifference(ada));
        Assert.True(ada.Table is { OwnPieces: [], playerHP: > 80 });
        Assert.Empty(match.Errors);
    }

    [Fact]
    public void Winner_and_quitter_get_one_reward_each_and_the_table_hears_who_left()
    {
        var match = Begin(players: 2, bots: 0);
        var (ada, bo) = (match.Players[0], match.Players[1]);

        bo.Do(table => table.World.Bus.Post(null, MessageType.OnQuitGame));
        match.Run(8);
        ada.Do(table => table.World.Bus.Post(null, MessageType.OnQuitGame)); // the button of the result dialog
        match.Run(1);

        // The quitter's request comes first and the winner's claim second. Her own quit afterwards
        // adds no third, which would bring her a second reward.
        Assert.Equal([RequestType.QUIT_BATTLE, RequestType.CLAIM_BATTLE_REWARD], match.Desk.Requests);
        Assert.Equal((0, 1), (Assert.Single(ada.Rewards).idxRank, bo.Rewards.Count));
        Assert.Contains(ada.Heard, line => line is { MessageType: EMessageChatType.NotifyUserQuitted, IdUser: "P2" });
        Assert.Equal("", ada.Ask(() => LastBattle.Ticket));
    }

    /// <summary>Only who has had no answer at all keeps his ticket.</summary>
    [Theory]
    [InlineData(ErrorCode.BATTLE_NOT_FINISHED, Buttons.RetryCancel, false)]
    [InlineData(ErrorCode.FAILED, Buttons.RetryCancel, false)]
    [InlineData(ErrorCode.REQUEST_TIME_OUT, Buttons.RetryCancel, true)]
    [InlineData(ErrorCode.BATTLE_INSTANCE_NULL, Buttons.OK, false)]
    public void A_player_whose_battle_server_has_died_always_finds_back_to_the_menu(ErrorCode answer, Buttons buttons, bool keepsTicket)
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Desk.Excuse = answer;

        match.Simulation.Kill(match.Server);
        match.Until(() => ada.Boxes.Count > 0, "he is asked");
        // Nothing may happen by itself in these 15 seconds: there is still one box and one
        // request, and only Retry leads to the next.
        match.Run(15);
        Assert.Equal((buttons, 1), (Assert.Single(ada.Boxes).buttons, match.Desk.Requests.Count));

        if (buttons == Buttons.RetryCancel)
        {
            ada.Answer(DialogResult.Retry);
            match.Until(() => ada.Boxes.Count > 0, "he is asked again", seconds: 11);
            Assert.Equal(2, match.Desk.Requests.Count);
        }

        ada.Answer(DialogResult.Cancel);
        match.Run(0.1);
        Assert.Equal((SceneName.Main_Menu, null), (ada.World.Scenes.Active, ada.Link));
        Assert.Equal(keepsTicket, ada.Ask(() => LastBattle.Ticket) != "");
    }

    [Fact]
    public void A_quit_that_the_game_server_does_not_answer_ends_in_the_menu_too()
    {
        var match = Begin();
        var ada = match.Players[0];
        match.Desk.Excuse = ErrorCode.REQUEST_TIME_OUT;

        ada.Do(table => table.World.Bus.Post(null, MessageType.OnQuitGame));
        // The quit waits only a short while for its answer; after 3.2 seconds she must be in the
        // menu without one.
        match.Run(3.2);

        Assert.Equal(SceneName.Main_Menu, ada.World.Scenes.Active);
    }

    [Fact]
    public void A_program_that_has_slept_through_its_kings_fall_asks_and_is_paid()
    {
        var match = Begin(bots: 2);
        var ada = match.Players[0];

        using (match.Server.Enter())
            match.Match.Retire(match.SeatOf(ada));

        match.Run(1);
        Assert.Empty(ada.Rewards);
        // One long step of her program alone, as after a sleep. Before it she had no reward
        // although her seat was already retired; after it she must ask for it herself.
        ada.World.Step(6);
        match.Run(3);

        Assert.Single(ada.Rewards);
    }

    [Fact]
    public void Questions_are_answered_and_a_frame_that_cannot_be_read_costs_only_itself()
    {
        var match = Begin();
        var ada = match.Players[0];
        List<object?> answers = [];
        ada.World.Bus.ListenNow(MessageType.OnUserViewPlayerBoard, answers.Add);
        ada.World.Bus.ListenNow(MessageType.OnUserViewStatistic, answers.Add);
        match.Hosted.RunUntil(GamePhase.BATTLE);

        ada.Do(table =>
        {
            // Both frames hold a message number and nothing more. The first names a message
            // without a handler, the second one whose handler finds no body to read. They leave
            // two errors in this order, and the questions posted right after them are still
            // answered.
            ada.Link!.OnReceiveBattleMessage(new ByteReader(BitConverter.GetBytes(30014)));
            ada.Link.OnReceiveBattleMessage(new ByteReader(BitConverter.GetBytes(30001)));
            table.World.Bus.Post(null, MessageType.OnUserRequestViewPlayerBoard, "bot_01", QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER);
            table.World.Bus.Post(null, MessageType.OnUserRequestViewStatistic, 1, QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER);
        });
        match.Run(0.5);

        Assert.True(answers is [PlayerBoardInfoPacket { hp: 100 }, MatchInfoPacket { logs.Count: 2 }]);
        Assert.Collection(match.Errors,
            line => Assert.EndsWith("Could not found message handler for messageType = OnReceiveMessageFromClient", line),
            line => Assert.Contains("Could not process message messageType = ChangedReadyPhase", line));
    }

    /// <summary>
    /// Turns the lock over rather than setting it, so a second call opens what the first has shut.
    /// </summary>
    private static void TurnLock(LinkedPlayer player) =>
        player.Do(table => table.World.Bus.Post(null, MessageType.OnLockDrawChess, table.MessageFilter));

    /// <summary>
    /// Runs its action on whatever input reaches it, without looking at the kind, and returns the
    /// action's result as its answer.
    /// </summary>
    private sealed class Button(Func<bool> pressed) : IInputTarget
    {
        public bool Handle(in InputEvent input) => pressed();
    }
}
