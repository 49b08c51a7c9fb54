/*
 * The tests play whole matches in simulated time, without a real server process. Each takes a
 * table from Tables, mostly lets Begin seat its players, and moves on with RunUntil to a phase or
 * with Run by seconds. In between, the callers report results or send requests, or the test
 * changes seats directly to force a situation. What counts in the end is what the callers and the
 * game server have heard and what the seats and the match then hold. Phases last 3, 2 and 10
 * seconds, which explains most of the times checked here.
 */
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using static Quellmark.Game.Wire.MessageFromBattleServer;

namespace Quellmark.BattleServer.Tests;

/// <summary>Phases, results and places, as the players hear of them.</summary>
public sealed class RoundTests
{
    [Fact]
    public void Every_phase_counts_from_its_length_to_zero_and_a_fight_without_a_result_is_a_draw()
    {
        var table = Tables.Of("ada", "bob");
        var ada = table.Begin()[0];
        table.RunUntil(GamePhase.PREPARE, round: 2);

        // Preparation counts 3 to 0, readiness 2 to 0 and the fight 10 to 0, each with its zero: 4
        // + 3 + 11 = 18 ticks, which is also the matchLength expected below.
        int[] counts = [3, 2, 1, 0, 2, 1, 0, .. Enumerable.Range(0, 11).Reverse()];
        Assert.Equal(counts, ada.Heard<CooldownData>(Cooldown).Select(tick => tick.intCooldown));
        Assert.Equal(3, ada.TimesOf(Cooldown)[0] - ada.TimesOf(ChangedPreparePhase)[0], 0.1);
        // The 18 ticks span 17 seconds, so the step from the zero of one phase to the first count
        // of the next adds no extra time.
        Assert.Equal(counts.Length - 1, ada.TimesOf(Cooldown)[^1] - ada.TimesOf(Cooldown)[0], 0.1);

        var results = Assert.Single(ada.Heard<BattleRoundResultPacket>(FinishedRound));
        Assert.Equal([BattleResult.DRAW, BattleResult.DRAW], results.battleResult!);
        Assert.Equal(counts.Length, results.matchLength);
        // The pair holds fights won and fights not won, so a draw counts in the second number.
        Assert.Equal((0, 1), table.Match.cachingResult.Between("ada", "bob"));
    }

    /// <summary>In the fight that the server runs Ada loses everything at once. In hers something stands, or she has just won.</summary>
    [Theory]
    [InlineData(BattleResult.DRAW, 7, 0, 86)]
    [InlineData(BattleResult.WIN, 0, 2, 100)]
    [InlineData(BattleResult.NONE, 0, 0, null)]
    public void When_the_time_is_up_a_draw_costs_what_the_player_says_and_without_a_word_what_the_servers_fight_does(
        BattleResult answer, int damage, int won, int? hitPoints)
    {
        var table = Tables.Of("ada", "bob");
        var ada = table.Begin()[0];

        using (table.World.Enter())
            table.Seat("bob").GiveArmy(8);

        for (int round = 1; round <= 2; round++)
        {
            table.RunUntil(GamePhase.FINISHED_ROUND, round);
            // The answer is sent only after the bell, while the server still holds the round open
            // for it.
            ada.Report(answer, damage);
        }

        table.RunUntil(GamePhase.PREPARE, round: 3);

        Assert.Equal((won, 2 - won), table.Match.cachingResult.Of("ada"));
        // Two draws at 7 each leave 100 - 14 = 86, and two wins leave 100. Without an answer the
        // price comes from the server's own fight and has no fixed number, so Math.Min only
        // demands that at least 2 points are gone after the two rounds.
        Assert.Equal(hitPoints ?? Math.Min(table.Seat("ada").playerHP, 98), table.Seat("ada").playerHP);
        Assert.False(table.Seat("ada").IsUnattended);
    }

    [Fact]
    public void A_victory_that_is_heard_of_after_the_bell_is_paid_before_the_draws_are_counted()
    {
        var table = Tables.Of("ada", "bob");
        var ada = table.Begin()[0];
        table.RunUntil(GamePhase.FINISHED_ROUND);
        // The gold is read after the bell but before the report, and the phase is not moved on
        // before the check. The pay must therefore come with the report itself, and exactly once.
        int gold = table.Seat("ada").playerGold;

        ada.Report(BattleResult.WIN);

        Assert.Equal(gold + table.Seat("ada").salaryGoldBattle, table.Seat("ada").playerGold);
    }

    /// <summary>
    /// Both orders of reporting are played, and the outcome must be the same in each.
    /// </summary>
    [Theory]
    [InlineData("ada", "bob")]
    [InlineData("bob", "ada")]
    public void Of_two_last_kings_whom_their_draws_fell_neither_wins_by_a_slower_line(string first, string second)
    {
        var table = Tables.Of("ada", "bob");
        var players = table.Begin();
        table.RunUntil(GamePhase.BATTLE);
        (table.Seat("ada").playerHP, table.Seat("bob").playerHP) = (2, 2);
        table.RunUntil(GamePhase.FINISHED_ROUND);

        players.Single(player => player.Id == first).Report(BattleResult.DRAW, damage: 2);
        // The first draw would fell its king, but it is held back until the other answer is in.
        // Taken at once, it would make the slower king the winner.
        Assert.Equal(2, table.Seat(first).playerHP);
        players.Single(player => player.Id == second).Report(BattleResult.DRAW, damage: 2);

        Assert.Equal((0, 0), (table.Seat("ada").playerHP, table.Seat("bob").playerHP));
        // Both stand at 0, and the order of places is the same whoever reported first.
        Assert.Equal(["ada", "bob"], table.GameServer.Results[^1].listUserId!);
        table.RunUntil(GamePhase.END);
    }

    /// <param name="step">Where Bob's seat fails: as it is closed, as his army is copied for his rival, or as his fight begins.</param>
    [Theory]
    [InlineData(GamePhase.PREPARE)]
    [InlineData(GamePhase.READY)]
    [InlineData(GamePhase.BATTLE)]
    public void A_seat_that_fails_costs_itself_and_the_others_play_on(GamePhase step)
    {
        var table = Tables.Of("ada", "bob", "cy");
        var players = table.Begin();
        var bob = table.Seat("bob");

        // Each branch plants one fault in Bob's seat alone: a missing board, a unit that has no
        // more than a tag and a controller, or a listener under his name that throws.
        if (step == GamePhase.PREPARE)
            bob.chessBoard = null!;
        else if (step == GamePhase.READY)
            bob.piecesManager.listChessOnBoard.Add(new SceneObject(table.World, "nobody") { Tag = GameTag.Player }.Add<AIController>());
        else
            table.World.Bus.ListenNow(MessageType.OnBattlePhase, _ => throw new InvalidOperationException("bob fails"), "bob");

        table.RunUntil(GamePhase.BATTLE);
        Assert.All(["ada", "cy"], id => Assert.Equal(GamePhase.BATTLE, table.Seat(id).gamePhase));
        table.RunUntil(GamePhase.PREPARE, round: 3);

        // Errors may be logged, but each must name Bob; one without his name would mean that the
        // fault had spread to another seat.
        Assert.All(table.Simulation.Errors, error => Assert.Contains("bob", error));
        Assert.All(["ada", "cy"], id => Assert.Equal(5, table.Seat(id).roundInfo.drawChesses.Count()));
        // One message for each of the first two rounds, and Bob gets both as well: his failing
        // seat does not cut him off from the phases.
        Assert.All(players, player => Assert.Equal(2, player.TimesOf(ChangedReadyPhase).Count));
    }

    [Fact]
    public void The_last_result_ends_the_round_though_its_seat_fails()
    {
        var table = Tables.Of("ada", "bob");
        var players = table.Begin();
        table.RunUntil(GamePhase.BATTLE);
        table.World.Bus.ListenNow(MessageType.ClientSendChatToServer, _ => throw new InvalidOperationException(), "QMBattleClient");

        Array.ForEach(players, player => player.Report(BattleResult.WIN));

        // No time is run after the reports, so it is the last of them that ends the round and not
        // the ten seconds of the fight.
        Assert.Equal(GamePhase.FINISHED_ROUND, table.Match.gamePhase);
    }

    [Fact]
    public void A_bots_draw_costs_what_stood_when_the_time_was_up_though_the_server_still_waits_for_a_player()
    {
        var table = Tables.Of("ada", "bot_01", "bot_02");
        table.Begin();
        var bot = table.Seat("bot_01");
        // The world stays entered for the whole test, because seats and units are changed by hand
        // again and again.
        using var _ = table.World.Enter();

        foreach (var seat in table.Match.userManagers)
        {
            (seat.playerGold, seat.playerLevel) = (0, 6);
            seat.GiveArmy(seat == bot ? 1 : 6);
        }

        table.RunUntil(GamePhase.BATTLE);
        // With a million hit points nobody on this bot's board falls within ten seconds, so the
        // fight is still open at the bell and ends as a draw.
        bot.piecesManager.listChessOnBoard.ForEach(unit => unit.hp = unit.Character.totalAttr.maxHP = 1_000_000);
        table.RunUntil(GamePhase.FINISHED_ROUND);
        // The price is worked out here, at the bell, from what stands on both sides. The range
        // check makes sure that the draw costs something, or the test would prove nothing.
        int loss = Thirds(GameTag.Enemy) - Thirds(GameTag.Player);
        Assert.InRange(loss, 1, 20);

        // What is still in the air fells them all.
        foreach (var enemy in bot.piecesManager.GetChessByTag(GameTag.Enemy, aliveOnly: true))
        {
            enemy.hp = 0;
            enemy.aIBehavior!.OnDie();
        }

        table.RunUntil(GamePhase.PREPARE, round: 2);
        // A count made only now would find no living enemy and charge nothing; the loss must be
        // the one from the bell.
        Assert.Equal(100 - loss, bot.playerHP);

        // The division drops the remainder for each side by itself: standing costs of 20 against 4
        // give 6 and 1, a loss of 5, while (20 - 4) / 3 happens to give 5 too, but 21 against 5
        // gives 7 - 1 = 6 and not 5.
        int Thirds(string side) => bot.piecesManager.GetChessByTag(side, aliveOnly: true).Sum(unit => unit.Home.Cost) / 3;
    }

    [Fact]
    public void After_a_long_frame_one_tick_catches_up()
    {
        var world = new World();
        var clock = new PhaseClock(world.Clock);
        clock.Set(10);
        clock.Start();

        // The steps add up to 1.5, 1.75, 4.25, 5 and 65 seconds. The count fits 11 less the full
        // seconds: 10 at 1.5, no new tick at 1.75 (shown as -1), 7 at 4.25 with 9 and 8 skipped, 6
        // at 5, and never below 0 after the long frame.
        Assert.Equal([10, -1, 7, 6, 0], new[] { 1.5f, 0.25f, 2.5f, 0.75f, 60 }.Select(seconds =>
        {
            world.Step(seconds);
            return clock.TryTick() ? clock.intCountdown : -1;
        }));
    }

    [Fact]
    public void Nobody_meets_the_same_army_twice_running_while_there_are_others()
    {
        string[] ids = ["ada", "bob", "cy", "dee", "eve", "fay", "gil", "hal"];
        var table = Tables.Of(ids);
        table.Begin();
        using var _ = table.World.Enter();
        var seats = ids.Select(table.Seat).ToList();
        List<Pairing> pairings = [];

        // Each pairing is made with the list of the earlier ones, so the rounds must be drawn in
        // order and added one by one.
        for (int round = 1; round <= 7; round++)
            pairings.Add(Pairing.MatchMakeListPiecesOpponent(seats, pairings, table.World.Random)!);

        Assert.All(seats, seat =>
        {
            var met = pairings.ConvertAll(pairing => pairing.Of(seat)!.Opponent);
            // The list is laid beside itself shifted by one, so each pair holds the opponents of
            // two rounds in a row.
            Assert.DoesNotContain(met.Zip(met[1..]), pair => pair.First == pair.Second);
            // Seven rounds against seven possible opponents: a few may come again later, but at
            // least five different ones must turn up.
            Assert.InRange(met.Distinct().Count(), 5, 7);
        });
    }

    [Fact]
    public void The_living_seats_stand_in_one_ring_and_each_hears_whom_he_fights_and_who_fights_him()
    {
        var table = Tables.Of("ada", "bob", "cy", "dee");
        var players = table.Begin();
        // Dee leaves during the first preparation, before the fights are paired, so only three
        // seats may appear in the bouts.
        players[3].Say(new C2S_QuitGame("dee"));
        table.RunUntil(GamePhase.BATTLE);

        var bouts = players[..3].ToDictionary(player => player.Id, player => player.Heard<ChangeReadyPhasePacket>(ChangedReadyPhase)[0]);

        Assert.Equal(["ada", "bob", "cy"], bouts.Values.Select(bout => bout.opponentId).Order());
        Assert.DoesNotContain(bouts, bout => bout.Key == bout.Value.opponentId);
        // Each of the three is the opponent of exactly one other, and nobody meets himself. For
        // three seats that leaves only a single ring, and atkingOpId must name the one before in
        // it.
        Assert.All(bouts, bout => Assert.Equal(bout.Key, bouts[bout.Value.opponentId!].atkingOpId));
    }

    [Fact]
    public void Who_is_done_early_goes_ahead_and_is_paid_once_however_often_he_reports()
    {
        var table = Tables.Of("ada", "bob");
        var (ada, bob) = table.Begin() is [var first, var second] ? (first, second) : default;
        // A report before the fight has begun must be ignored; if it counted, the score at the end
        // would not be one win and nothing else.
        ada.Report(BattleResult.WIN); // too early
        table.RunUntil(GamePhase.BATTLE);
        ada.Report(BattleResult.WIN);
        ada.Report(BattleResult.WIN);
        table.Run(4);
        bob.Report(BattleResult.WIN);
        table.Run(3);

        var ahead = Assert.Single(ada.Heard<ChangeWaitingPhasePacket>(OnWattingPhase));
        var (hers, his) = (Preparation(ada), Preparation(bob));

        Assert.Empty(bob.TimesOf(OnWattingPhase));
        // Both have won one fight, so equal gold, level and experience show that neither Ada's
        // second report nor her going ahead paid her again.
        Assert.Equal((2, his.playerGold, his.playerLevel, his.playerExp), (hers.round, hers.playerGold, hers.playerLevel, hers.playerExp));
        // The pieces shown to her while she waits are those of the real preparation; a second draw
        // would take back what she has already seen.
        Assert.Equal(ahead.listDrawChess, hers.listDrawChess);
        Assert.Equal((1, 0), table.Match.cachingResult.Of("ada"));

        // Index 1 is the second preparation, that of round 2, since the first was announced when
        // the match began.
        static ChangePreparePhasePacket Preparation(Caller player) => player.Heard<ChangePreparePhasePacket>(ChangedPreparePhase)[1];
    }

    [Theory]
    [InlineData(null, 0, 3.5)]
    [InlineData("bot_01", 4, 11)]
    public void A_player_who_is_done_soon_knows_how_the_others_have_fared_unless_he_looks_at_a_fight(string? watched, double least, double most)
    {
        var table = Tables.Of("ada", "bot_01", "bot_02");
        var ada = table.Begin()[0];

        using (table.World.Enter())
        {
            // Two of a kind that heal themselves: they would fight on for long.
            foreach (var bot in table.Match.userManagers.Where(seat => seat.IsBot))
            {
                bot.playerGold = 0;
                bot.PutOnBoard(9, star: 3, column: 3, row: 3);
            }
        }

        table.RunUntil(GamePhase.BATTLE);

        if (watched is not null)
            ada.Say(new C2S_ViewPlayerBoard(watched));

        ada.Report(BattleResult.WIN);
        double done = table.Simulation.Network.Now;
        table.RunUntil(GamePhase.FINISHED_ROUND);

        // With nobody watching, the bots' fight is settled within 3.5 seconds. If Ada looks at
        // bot_01's board it runs on at a pace she can follow, for at least 4 seconds and at most
        // about the length of the phase.
        Assert.InRange(table.Simulation.Network.Now - done, least, most);
        // Whatever pace the rest of the fight took, the world's clock must be back to normal, or
        // the next phases would count too fast.
        Assert.Equal(1, table.World.Clock.TimeScale);
    }

    [Fact]
    public void Nobody_waits_for_a_player_who_leaves_or_has_fallen_silent()
    {
        var table = Tables.Of("ada", "bob", "cy");
        var players = table.Begin();
        // Bob stays seated but does nothing more, which is a different case from Cy, who says that
        // he quits.
        players[1].Enabled = false;
        table.RunUntil(GamePhase.BATTLE);
        players[0].Report(BattleResult.WIN);
        // Ada is done and Bob is silent, so it is Cy alone for whom the round is still open; his
        // leaving closes it at once.
        Assert.Equal(GamePhase.BATTLE, table.Match.gamePhase);

        players[2].Say(new C2S_QuitGame("cy"));

        Assert.Equal(GamePhase.FINISHED_ROUND, table.Match.gamePhase);
        Assert.Equal(["cy"], table.GameServer.Quitters);
        Assert.Equal(("cy", 0), (table.GameServer.Results[^1].listUserId![2], table.GameServer.Results[^1].userHPs![2]));
    }

    [Fact]
    public void Kings_who_fall_in_the_same_second_keep_the_places_that_they_were_told_and_the_last_one_stands()
    {
        var table = Tables.Of("ada", "bob", "cy");
        var players = table.Begin();
        var audit = new MatchAudit(table.World);
        table.RunUntil(GamePhase.BATTLE);
        // Nine wins would put Ada ahead if places among the fallen went by wins. She reports first
        // and must stay third.
        table.Seat("ada").winCount = 9;

        foreach (var player in players)
            table.Seat(player.Id).playerHP = 1;

        foreach (var player in players)
            player.Report(BattleResult.LOSE, damage: 4);

        table.RunUntil(GamePhase.END);
        // The end comes in steps: 9.5 seconds after it the game server has not been told yet, at
        // 19.5 the world still runs, and by 20.5 it is quitting.
        table.Run(9.5);
        Assert.False(table.GameServer.HasHeardEnd);
        table.Run(10);
        Assert.False(table.World.IsQuitting);
        table.Run(1);

        audit.CheckEnd(table);
        Assert.Empty(audit.Faults);
        // The places run against the order of the reports: Ada fell first and is last, and Cy, who
        // reported last, is first.
        Assert.Equal(["cy", "bob", "ada"], players[2].Heard<BattleRoundResultPacket>(RoundResult)[^1].userPFIDs!);
        Assert.All(players, player => Assert.NotEmpty(player.TimesOf(EndBattle)));
        Assert.True(table.World.IsQuitting);
    }

    [Theory]
    [InlineData(BattleResult.LOSE, 4)]
    [InlineData(BattleResult.NONE, 10)]
    public void The_last_king_sees_his_fight_to_its_end_and_loses_nothing_by_it(BattleResult result, double seconds)
    {
        var table = Tables.Of("ada", "bob");
        var (ada, bob) = table.Begin() is [var first, var second] ? (first, second) : default;
        table.RunUntil(GamePhase.BATTLE);
        table.Seat("bob").playerHP = 1;
        bob.Report(BattleResult.LOSE, damage: 4);
        double fallen = table.Simulation.Network.Now;
        table.Run(4);
        // Bob's fall has decided the match, yet the phase stays open because Ada's own fight is
        // not over.
        Assert.Equal(GamePhase.BATTLE, table.Match.gamePhase);

        ada.Report(result, damage: 99);
        table.RunUntil(GamePhase.END);

        // A reported loss ends the wait, so the end comes 4 to 8 seconds after Bob's fall. NONE is
        // no result, so the fight runs for its full ten seconds and the end comes after 10 to 14.
        Assert.InRange(table.Simulation.Network.Now - fallen, seconds, seconds + 4);
        Assert.Equal(["ada", "bob"], table.GameServer.Results[^1].listUserId!);
        // Her loss with 99 damage costs nothing, since the match was already won when it came.
        Assert.Equal(100, table.Seat("ada").playerHP);
    }

    [Fact]
    public void A_player_sees_other_boards_and_the_standings_and_hears_nothing_of_who_is_not_there()
    {
        var table = Tables.Of("ada", "bot_01");
        var ada = table.Begin()[0];
        table.RunUntil(GamePhase.READY, round: 2);

        ada.Say(new C2S_ViewPlayerBoard("nobody"));
        ada.Say(new C2S_ViewPlayerBoard("bot_01"));
        ada.Say(new C2S_RequestBattleStatistic("ada", int.MinValue));

        // Three requests were sent, but the unknown "nobody" gets no answer, so just one board
        // arrives.
        var board = Assert.Single(ada.Heard<PlayerBoardInfoPacket>(ViewPlayerBoard));
        var bot = table.Seat("bot_01");
        int pieces = bot.piecesManager.chessPlayerOwnedOnBoard.Count;
        Assert.Equal((bot.playerLevel, pieces, "ada", 2), (board.kingLevel, board.chessOnBoard!.Count, board.opponentId, board.Win));

        // The round number int.MinValue is answered with standings too and leaves no error behind.
        var lines = Assert.Single(ada.Heard<MatchInfoPacket>(ViewStatistic)).logs!;
        Assert.Equal([("BOT_01", 1, pieces), ("ADA", 2, 0)], lines.Select(line => (line.displayName, line.rank, line.chessPies!.Count)));
        // The match id is sent with the first line only.
        Assert.Equal([HostedMatch.MatchInfoId, null], lines.Select(line => line.matchInfoID));
        Assert.Empty(table.Simulation.Errors);
    }

    [Fact]
    public void Who_looks_at_the_standings_early_does_not_leave_empty_armies_for_the_round()
    {
        var table = Tables.Of("ada", "bot_01");
        var ada = table.Begin()[0];
        ada.Say(new C2S_RequestBattleStatistic("ada", 1));
        table.RunUntil(GamePhase.READY);
        table.Run(0.5);
        ada.Say(new C2S_RequestBattleStatistic("ada", 1));
        ada.Say(new C2S_RequestBattleStatistic("ada", 9));

        var armies = ada.Heard<MatchInfoPacket>(ViewStatistic).Select(match => match.logs!.Max(line => line.chessPies!.Count)).ToList();
        // Asked during preparation, the round has no armies yet. That answer must not be kept, or
        // the second would be empty too; asking for round 9, which has not come, also brings
        // armies.
        Assert.Equal([false, true, true], armies.Select(largest => largest > 0));
    }

    [Fact]
    public void The_standings_count_no_round_as_lost_that_is_still_open_or_came_after_a_fall()
    {
        var table = Tables.Of("ada", "bob", "bot_01");
        var players = table.Begin();

        table.RunUntil(GamePhase.READY, round: 1);
        table.Match.userManagers.First(seat => seat.MessageFilter == "bob").playerHP = 1;
        table.RunUntil(GamePhase.READY, round: 6);
        players[0].Say(new C2S_RequestBattleStatistic("ada", 6));

        var lines = Assert.Single(players[0].Heard<MatchInfoPacket>(ViewStatistic)).logs!;

        // The match stands in round 6, which is still open, so five rounds count for Ada.
        Assert.Equal(5, lines.Single(line => line.playfabID == "ada").totalRound);
        // With 1 hit point Bob falls at his first costly fight. Which round that is depends on the
        // fights, so only a range is checked: at least one round, and fewer than Ada's five.
        Assert.InRange(lines.Single(line => line.playfabID == "bob").totalRound, 1, 4);
    }

    [Theory]
    [InlineData(BattleResult.WIN, BattleResult.NONE)]
    [InlineData(BattleResult.LOSE, BattleResult.NONE)]
    [InlineData(BattleResult.NONE, BattleResult.NONE)]
    [InlineData(BattleResult.NONE, BattleResult.LOSE)]
    [InlineData(BattleResult.NONE, BattleResult.DRAW)]
    public void The_round_that_wins_the_match_is_won_however_the_last_kings_own_fight_ends(BattleResult before, BattleResult after)
    {
        var table = Tables.Of("ada", "bob");
        var (ada, bob) = table.Begin() is [var first, var second] ? (first, second) : default;
        table.RunUntil(GamePhase.BATTLE);
        ada.Report(before);
        // Four seconds give Ada time to go ahead if her first word was a result, so that Bob's
        // fall also meets a player who is already waiting.
        table.Run(4);
        table.Seat("bob").playerHP = 1;
        bob.Report(BattleResult.LOSE);
        ada.Report(after);
        table.RunUntil(GamePhase.END);

        // One round played and won by Ada even where she reported LOSE: outlasting the last rival
        // outweighs her own fight.
        Assert.Equal([("ada", 1, 1), ("bob", 1, 0)], ScoresFor(ada));
    }

    [Fact]
    public void A_draw_without_an_answer_that_fells_the_second_wins_the_round_for_the_last_king_and_no_other_begins()
    {
        var table = Tables.Of("ada", "bob");
        var ada = table.Begin()[0];

        using (table.World.Enter())
            table.Seat("ada").GiveArmy(table.Seat("ada").playerLevel = 5);

        table.RunUntil(GamePhase.BATTLE);
        table.Seat("bob").playerHP = 1;
        table.RunUntil(GamePhase.FINISHED_ROUND);
        // Only Ada answers. What the draw costs Bob comes from the server's fight against her
        // army, and with 1 hit point it fells him.
        ada.Report(BattleResult.DRAW);
        table.RunUntil(GamePhase.END);

        Assert.Equal(1, table.Match.round);
        Assert.Equal([("ada", 1, 1), ("bob", 1, 0)], ScoresFor(ada));
    }

    [Theory]
    [InlineData(1, GamePhase.BATTLE, 1)]
    [InlineData(2, GamePhase.PREPARE, 0)]
    public void Who_gives_up_has_lost_the_fight_that_he_leaves_but_no_preparation(int round, GamePhase phase, int won)
    {
        var table = Tables.Of("ada", "bob");
        var (ada, bob) = table.Begin() is [var first, var second] ? (first, second) : default;
        // If Bob leaves in the fight of round 1, that round is Ada's win. If he leaves in the
        // preparation of round 2, only round 1 has been played, and it ended as a draw, so neither
        // has a win.
        table.RunUntil(phase, round);
        bob.Say(new C2S_QuitGame("bob"));
        table.RunUntil(GamePhase.END);

        Assert.Equal([("ada", 1, won), ("bob", 1, 0)], ScoresFor(ada));
    }

    private static IEnumerable<(string? Id, int Played, int Won)> ScoresFor(Caller asker)
    {
        asker.Say(new C2S_RequestBattleStatistic(asker.Id, 1));
        var lines = asker.Heard<MatchInfoPacket>(ViewStatistic)[^1].logs!;
        // The lines are sorted by id, so the tests can compare scores without regard to the
        // places; [^1] takes the newest answer, as the asker may have asked before.
        return lines.Select(line => (line.playfabID, line.totalRound, line.winRound)).Order();
    }
}
