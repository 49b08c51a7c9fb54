/*
 * Breaks the way from the party or the search to the table at different points, by killed
 * programs, cut lines and stopped services, and checks where each player ends up. Invite builds a
 * party of two, ReadOldResult brings a player back to the result of a match he missed, and
 * LeaveDeadTable leaves a match that can no longer be reached. Restarting a client yields a new
 * Player, so the variable is assigned again each time. Results are read one by one, and an open
 * one must neither block a new seat nor come back later.
 */
using Quellmark.BattleServer;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations;

/// <summary>Whatever happens between a party and its table: each of the friends gets to his seat, and reads each result once.</summary>
public sealed class WayToMatchTests : IDisposable
{
    private readonly Evening evening = new(seed: 3);

    public void Dispose() => evening.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_still_has_an_old_result_open_gets_to_the_table_with_his_friend(bool closesItOnTheWay)
    {
        var (ada, bob) = (evening.Join("Ada"), ReadOldResult(evening.JoinMatch("Bob")));
        Invite(ada, bob);
        ada.Press("PopupPlayWithFriend/Battle");
        // A battle client exists from here on, so Bob has been called to the new table while his
        // old result is still open.
        bob.WaitUntil(() => QMBattleClient.IsInstanceValid, "his ticket");

        // Closes the result through its own handler while the ticket is being followed. In the
        // other case it stays open.
        if (closesItOnTheWay)
            bob.Do(((Client.BattleUI.ResultDialogUI)bob.Find("ResultDialog")).OnClickedOK);

        Array.ForEach([ada, bob], player => player.WaitForCards());
        Assert.Same(evening.MatchOf(ada), evening.MatchOf(bob));
        // The seat must be a living one of the new match, and the old result must be gone without
        // his help.
        Assert.False(evening.SeatOf(bob).isEndGame || bob.Sees("ResultDialog"));
    }

    [Theory]
    [InlineData("Matchmaking/Cancel", "Play", "Match")]
    [InlineData("PopupPlayWithFriend/Battle", "Play", "Party")]
    public void Who_closes_an_old_result_is_where_he_was_on_the_way_to_the_next_match(string place, params string[] way)
    {
        evening.Join("Bob");
        var ada = evening.Join("Ada");
        ada.Walk(way);
        // Sends an empty result by hand, as though an older match had ended just while she is
        // searching or sitting in her party.
        evening.Services.Running.Link.Push(ada.Id, MessageFromServerAPI.BATTLE_USER_QUIT_MATCH, new BattleRewardData().Serialize);
        ada.WaitFor("Continue");
        ada.Press("Continue");
        ada.Wait(1);
        // Closing the result must leave the search or the party as it was, and not throw her back
        // to the bare menu.
        Assert.True(ada.Sees(place));
    }

    /// <summary>The result tells him that his run has ended, and no table will be set for it.</summary>
    [Fact]
    public void Who_looks_for_a_battle_of_a_run_that_is_lost_meanwhile_is_not_left_waiting()
    {
        evening.SetHour(9);
        var ada = evening.JoinRich("Ada", Society.Run(wins: 1));
        ada.Walk("Tabs/Events", "Tournament1", "PopupDailyTournament/Battle");
        ada.WaitForCards();
        evening.Lengthen(ada);
        ada.Wait(1);
        Simulation.Cut(ada.World);
        ada.Wait(3);
        // She gives up while the line is cut, so the services cannot hear of it before she looks
        // for the next battle of the same run.
        ada.Walk("Settings", "GiveUp", "Quit");
        ada.WaitForScene(SceneName.Main_Menu);
        ada.WaitUntilGone("Fade");
        ada.Walk("Tabs/Events", "Tournament1", "PopupDailyTournament/Battle");
        ada.Wait(1);
        // With the line back, the result of the lost run meets a search that is already going on.
        Simulation.Cut(ada.World, isCut: false);
        ada.WaitFor("Continue");

        // Messages may follow one another, so they are answered until none is left. The longer
        // first wait gives them time to appear.
        for (ada.Wait(8); ada.Sees("Message"); ada.Wait(1))
            ada.Press("OK");

        ada.Press("Continue");
        ada.Wait(2);
        Assert.False(ada.Sees("PopupDailyTournament/Searching"));
        // The search has to end by itself and give her the button back, which proves that she is
        // not stuck.
        Assert.True(ada.Sees("PopupDailyTournament/Battle"));
    }

    [Fact]
    public void Who_has_an_old_result_open_hears_that_his_new_match_is_called_off()
    {
        var (ada, bob) = (evening.Join("Ada"), ReadOldResult(evening.JoinMatch("Bob")));
        Invite(ada, bob);
        ada.Press("PopupPlayWithFriend/Battle");
        bob.WaitUntil(() => QMBattleClient.IsInstanceValid, "his ticket");
        // The server started last is the one for the new match. It dies after the ticket and
        // before the table is reached.
        evening.Simulation.Kill(evening.Services.Launcher.Running[^1]);

        bob.WaitUntil(() => bob.Reads("The match broke off"), "the bad news", seconds: 30);
        bob.Press("Btn02");
        bob.WaitForMenu();
        // A new match must be open to him, so nothing of the broken one may still hold him.
        bob.SitDown();
    }

    [Theory]
    [InlineData("his program dies")]
    [InlineData("his line is down")]
    [InlineData("his line is down and he waits")]
    [InlineData("his program dies and he is in a hurry")]
    [InlineData("his program dies and so do the services")]
    public void Who_is_away_when_the_match_of_his_party_begins_gets_to_his_seat(string why)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        Invite(ada, bob);

        // The text of the case also steers the test: its beginning chooses between cut line and
        // dead program, its end adds a further trouble. Rewording a case changes what it does.
        if (why.StartsWith("his line"))
            Simulation.Cut(bob.World);
        else
            evening.Kill(bob);

        ada.Press("PopupPlayWithFriend/Battle");
        ada.WaitForCards();
        // Lets the match run for a while without Bob, so that he joins one under way and not one
        // just beginning.
        ada.Wait(20);

        if (why.EndsWith("services"))
            evening.Services.Restart();

        if (why.StartsWith("his line"))
        {
            bob.WaitFor("Message");

            // He stays in the menu.
            if (why == "his line is down")
                bob.Back();

            Simulation.Cut(bob.World, isCut: false);
        }
        else
        {
            bob = evening.Restart(bob);
        }

        // He asks for any match at all, and must still be led to the seat that his party holds for
        // him.
        if (why.EndsWith("hurry"))
            bob.Walk("Play", "Match");

        bob.WaitForCards();
        Assert.Same(evening.MatchOf(ada), evening.MatchOf(bob));
        Assert.False(evening.SeatOf(bob).isEndGame);
        // The party's room has to be left behind once he sits at the table.
        Assert.False(bob.Ask(() => VNRoomManager.Instance.IsOnAnyRoom()));
    }

    [Fact]
    public void Who_never_heard_of_a_match_sees_its_result()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        // Read before his program is killed, because his seat is looked up by this id later.
        string id = bob.Id;
        Invite(ada, bob);
        evening.Kill(bob);
        ada.Press("PopupPlayWithFriend/Battle");
        ada.WaitForCards();
        evening.Lengthen(ada);
        var match = evening.MatchOf(ada);

        // The match lives in a world of its own, which has to be entered before its state is
        // changed from here.
        using (match.World.Enter())
            match.Retire(match.GetUserManagerByID(id)!);

        ada.Wait(2);
        bob = evening.Restart(bob);
        bob.WaitFor("Headline");
        // He is the first to go, which makes him the last of eight.
        Assert.Equal("Place 8", bob.TextOf("Headline"));
        bob.WaitFor("Continue");
        bob.Press("Continue");
        bob.WaitForMenu();
        bob.Wait(3);
        // A result that has been read must not open a second time in the menu.
        Assert.False(bob.Sees("ResultDialog"));
        Ledger.Check(evening, bob);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_loses_his_line_on_the_way_to_the_table_until_his_king_has_fallen_is_free_after_the_result(bool isInParty)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));

        if (isInParty)
        {
            Invite(ada, bob);
            ada.Press("PopupPlayWithFriend/Battle");
        }
        else
        {
            // Without a party both search on their own, and the rest of the test is the same for
            // either way.
            Array.ForEach([ada, bob], player => player.Walk("Play", "Match"));
        }

        bob.WaitUntil(() => bob.Reads("The table is set"), "his ticket", seconds: 60);
        // The cut falls between ticket and table: he knows of the match but has not taken his
        // seat.
        Simulation.Cut(bob.World);
        ada.WaitForCards();
        ada.Wait(15);
        evening.Lengthen(ada);
        var match = evening.MatchOf(ada);

        using (match.World.Enter())
            match.Retire(match.GetUserManagerByID(bob.Id)!);

        bob.Wait(2);
        Simulation.Cut(bob.World, isCut: false);
        bob.WaitFor("Continue", seconds: 60);
        bob.Press("Continue");
        bob.WaitForMenu();
        bob.Wait(2);
        // The old ticket must not call him again, since his place in that match is already
        // settled.
        Assert.False(bob.Reads("The table is set"));
        bob.SitDown();
    }

    [Theory]
    [InlineData(GamePhase.PREPARE)]
    [InlineData(GamePhase.BATTLE)]
    [InlineData(GamePhase.PREPARE, 17)]
    public void Who_comes_from_another_machine_finds_his_army(GamePhase phase, double secondsWithoutLine = 0)
    {
        var ada = evening.JoinMatch("Ada");
        // With 0 seconds nothing is cut and both waits are empty. With 17 the line is down for 17
        // seconds and then has as long to recover.
        Simulation.Cut(ada.World, isCut: secondsWithoutLine > 0);
        ada.Wait(secondsWithoutLine);
        Simulation.Cut(ada.World, isCut: false);
        ada.Wait(secondsWithoutLine);
        evening.Stage(ada, seat => seat.GiveArmy(3));
        ada.WaitForPhase(phase);
        var seat = evening.SeatOf(ada);
        // Wipes what the client remembers of its battle, so after the restart the way to the seat
        // can come only from the services.
        ada.Do(LastBattle.Forget);
        ada.Wait(1);
        ada = evening.Restart(ada);
        ada.WaitForScene(SceneName.Battle);
        ada.Wait(4);
        // No difference means that the table rebuilt on the client equals the seat on the server.
        Assert.Null(SeatComparison.StateOf(ada.Table).FirstDifference(SeatComparison.StateOf(seat)));
        ada.WaitForPhase(GamePhase.READY);
        // Compared again in a later phase, to show that the table also keeps up with changes after
        // it was rebuilt.
        Assert.Null(SeatComparison.StateOf(ada.Table).FirstDifference(SeatComparison.StateOf(seat)));
    }

    [Fact]
    public void Who_leaves_a_dead_table_is_not_called_back_and_reads_later_how_it_ended()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        Invite(ada, bob);
        ada.Press("PopupPlayWithFriend/Battle");
        Array.ForEach([ada, bob], player => player.WaitForCards());
        evening.Lengthen(ada);
        var dead = evening.MatchOf(ada);
        // Cuts off the match itself and not a player, so the table falls silent while the services
        // still run.
        Simulation.Cut(dead.World);
        ada.WaitFor("Message", seconds: 60);
        ada.Press("Btn03");
        ada.WaitForMenu();
        ada.Wait(5);
        Assert.False(ada.Ask(() => QMBattleClient.IsInstanceValid));
        // The client has let go, but for the services she still plays there. This must not keep
        // her from the next table.
        Assert.True(evening.Services.Running.Matches.IsPlaying(ada.Id));

        ada.SitDown();
        Assert.NotSame(dead, evening.MatchOf(ada));
        ada.Walk("Settings", "GiveUp", "Quit");
        ada.WaitFor("Continue");
        ada.Press("Continue");
        ada.WaitForMenu();
        // After the result of the second match another one opens by itself in the menu.
        ada.WaitFor("Headline");
    }

    [Fact]
    public void The_video_after_a_late_result_doubles_that_result()
    {
        var (ada, _) = LeaveDeadTable();
        ada.SitDown();
        evening.Lengthen(ada);
        evening.Retire(ada, rivals: 3);
        ada.Walk("Settings", "GiveUp", "Quit");

        // Two results wait for her, that of the match just given up and that of the dead table,
        // and each is to be doubled.
        for (int result = 0; result < 2; result++)
        {
            ada.WaitFor("Continue");
            ada.Wait(6);

            // A new level may lie over the result and would catch the press, so it is closed
            // first, as often as it comes.
            for (; ada.Sees("PopupLevelUp"); ada.Wait(0.5))
                ada.TryPress("OK");

            ada.WaitFor("Continue");
            // The label depends on whether there are crowns to double, and one of the two has to
            // be there.
            Assert.True(ada.TryPress("EXP, crowns ×2") || ada.TryPress("EXP ×2"));
            ada.Wait(12);
            // This text would mean that the video was credited to a result that had been doubled
            // before.
            Assert.False(ada.Reads("You have that already."), $"result {result}");
            ada.Press("Continue");
            ada.Wait(4);
        }
    }

    private (Player, Player) LeaveDeadTable()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        Invite(ada, bob);
        ada.Press("PopupPlayWithFriend/Battle");
        Array.ForEach([ada, bob], player => player.WaitForCards());
        evening.Lengthen(ada);
        evening.Retire(ada, rivals: 3);
        Simulation.Cut(evening.MatchOf(ada).World);
        ada.WaitFor("Message", seconds: 60);
        ada.Press("Btn03");
        ada.WaitForMenu();
        return (ada, bob);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2.6)]
    [InlineData(11.1)]
    [InlineData(13)]
    public void Who_looks_for_the_next_match_before_the_game_server_has_heard_that_he_gives_up_is_not_led_back(double seconds)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        Invite(ada, bob);
        ada.Press("PopupPlayWithFriend/Battle");
        Array.ForEach([ada, bob], player => player.WaitForCards());
        var left = evening.MatchOf(ada);
        // The services stop before she gives up, so they learn nothing of it at that moment.
        evening.Services.Kill();
        ada.Walk("Settings", "GiveUp", "Quit");
        // The match is cut off as well and cannot report her departure later on.
        Simulation.Cut(left.World);
        ada.WaitForMenu();
        ada.Walk("Play", "Match");
        // The services come back after a different pause in each case, and so meet the search at
        // different moments.
        ada.Wait(seconds);
        evening.Services.Restart();

        ada.WaitForScene(SceneName.Battle, seconds: 60);
        ada.WaitForCards();
        // The services may still hold her seat in the match she left, yet she must end up in
        // another.
        Assert.NotSame(left, evening.MatchOf(ada));
    }

    [Fact]
    public void A_search_goes_on_after_a_restart_of_the_services_even_if_its_question_could_not_be_sent()
    {
        evening.Join("Bob");
        var ada = evening.Join("Ada");
        ada.Walk("Play", "Match");
        ada.Wait(1);
        evening.Services.Kill();
        ada.Wait(5);

        // A party that has just ended had asked the same, and still waits for its answer.
        ada.Do(() => VNNetClient.Instance!.Request<PingMatchMakingResponse>(new PingMatchMakingRequest(1), (_, _, _) => { }));
        evening.Services.Restart();
        ada.WaitForScene(SceneName.Battle, seconds: 90);
    }

    [Fact]
    public void A_search_goes_on_if_the_line_was_lost_while_a_battle_server_was_started_in_vain()
    {
        evening.Join("Bob");
        var ada = evening.Join("Ada");
        // A program that does nothing in place of the battle server: it starts, but no table ever
        // comes of it.
        evening.Services.Launcher.Program = (_, _) => { };
        ada.Walk("Play", "Match");
        ada.Wait(8);
        Simulation.Cut(ada.World);
        ada.Wait(11);
        Simulation.Cut(ada.World, isCut: false);
        ada.Wait(45);

        // Puts the real server back, after which the search that was never repeated by hand must
        // still find its table.
        evening.Services.Launcher.Program = BattleServerProgram.Start;
        ada.WaitForScene(SceneName.Battle, seconds: 120);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(20)]
    public void Whose_line_dies_while_he_searches_can_cancel_all_the_same(double secondsGone)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        evening.Join("Cy");
        Array.ForEach([ada, bob], player => player.Walk("Play", "Match"));
        ada.Wait(5);
        Simulation.Cut(bob.World);
        bob.Wait(3);
        bob.Press("Matchmaking/Cancel");
        // Three seconds have passed already, so the line is down for just the given time: 3 and 4
        // make 7.
        bob.Wait(secondsGone - 3);
        Simulation.Cut(bob.World, isCut: false);

        ada.WaitForCards();
        bob.Wait(20);
        // He cancelled without a line. Neither his client nor the services may have him in a
        // match, although Ada has found hers.
        Assert.False(bob.Ask(() => QMBattleClient.IsInstanceValid) || evening.Services.Running.Matches.IsPlaying(bob.Id));
    }

    [Fact]
    public void Who_has_missed_two_results_reads_one_after_the_other()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Finish(ada, place: 8);
        ada.WaitFor("Continue");
        ada.Press("Continue");
        ada.WaitForMenu();
        ada.SitDown();
        // Marks the results in the store as unread, among them the one she has just closed, so
        // that two are waiting.
        evening.Services.Running.Store.Run("UPDATE seats SET is_claimed = 0");
        evening.Retire(ada, rivals: 3);
        ada = ReadOldResult(ada);

        // Three rivals went before her, which leaves place 5 of eight. The newer result comes
        // first and the older place 8 after it.
        Assert.Equal("Place 5", ada.TextOf("Headline"));
        ada.WaitFor("Continue");
        ada.Press("Continue");
        ada.WaitUntil(() => ada.Sees("Headline") && ada.TextOf("Headline") == "Place 8", "the first result");
        ada.WaitFor("Continue");
        ada.Press("Continue");
        ada.WaitForMenu();
        ada.Wait(3);
        Assert.False(ada.Sees("ResultDialog"));
    }

    /// <summary>His match has ended while he was away, and he is reading how.</summary>
    private Player ReadOldResult(Player player)
    {
        evening.Lengthen(player);
        // Match and seat are looked up while he is still there, and are used after his program is
        // gone.
        var (match, seat) = (evening.MatchOf(player), evening.SeatOf(player));
        evening.Kill(player);

        using (match.World.Enter())
            match.Retire(seat);

        // The result opens on the way back in. Callers must go on with the player returned here,
        // not with the one they passed.
        player = evening.Restart(player);
        player.WaitFor("Headline");
        player.Wait(1);
        return player;
    }

    private void Invite(Player host, Player guest)
    {
        evening.Befriend(host.Id, guest.Id);
        // The row of a friend is found by the text of the guest, so the two must be friends before
        // the list is opened.
        host.Walk("Tabs/Battle", "Play", "Party", "Seat1", $"{guest}/Invite");
        guest.Press("Invitation/Accept");
        // The guest has to see himself seated before the host closes the list, so callers can
        // start the battle at once.
        guest.WaitFor("Seat1/keyIcon");
        host.Press("InvitePopup/Close");
    }
}
