/*
 * Plays simulated evenings with clients, a game server and battle servers, breaks one of them at a
 * chosen moment, and checks what the player gets to see. The game server runs in
 * evening.Services.World and the battle servers are listed in Services.Launcher.Running, so either
 * can die while the other goes on. The tests usually seat Ada, interfere, let simulated time pass
 * and wait for a scene or a text. Restart and Return give back a new Player, which has to take the
 * old one's place. xUnit makes an instance for each test, so no two share an evening.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Harness;

namespace Quellmark.Simulations;

/// <summary>A few of the evenings that the benchmark plays by the hundred, and in short what those have brought to light.</summary>
public sealed class EveningTests : IDisposable
{
    private readonly Evening evening = new(seed: 4);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void An_evening_ends_well() => Assert.Empty(new EveningTrial(seed: 7).Run().Faults);

    [Fact]
    public void The_seed_of_an_evening_repeats_it_line_by_line()
    {
        var (first, second) = (new EveningTrial(seed: 12).Run(), new EveningTrial(seed: 12).Run());

        // Checked first, so that the logs compared below belong to an evening without faults.
        Assert.Empty(first.Faults);
        Assert.Equal(first.Log, second.Log);
    }

    /// <summary>
    /// With the services dead, all seven rivals are retired, so Ada wins while there is nobody to
    /// report it to. The battle server has to keep the result until the services are back.
    /// </summary>
    [Fact]
    public void A_match_that_is_won_while_the_services_are_gone_is_paid_as_won()
    {
        var ada = evening.JoinMatch("Ada");
        string id = ada.Id;

        evening.Services.Kill();
        evening.Retire(ada, rivals: 7);
        evening.Kill(ada);
        evening.Simulation.Run(seconds: 40);
        evening.Services.Restart();
        evening.Simulation.Run(seconds: 15);

        // Rank 0 is the first place. A missing seat or reward becomes -1, since it must not pass
        // for a victory. The empty list below shows that the battle server has closed.
        Assert.Equal(0, evening.Services.Running.Matches.LastSeatOf(id)?.Reward?.idxRank ?? -1);
        Assert.Empty(evening.Services.Launcher.Running);
    }

    [Fact]
    public void A_match_that_dies_while_he_is_on_his_way_back_shows_its_result_in_the_menu()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Lengthen(ada);
        evening.Retire(ada, rivals: 2);
        evening.Services.Restart();
        ada = evening.Restart(ada);
        // The moment matters: the client for the battle exists, but she isn't at her table yet
        // when the battle server is killed.
        ada.WaitUntil(() => QMBattleClient.IsInstanceValid, "the way back");

        evening.Simulation.Kill(evening.Services.Launcher.Running[0]);
        ada.WaitFor("ResultDialog", seconds: 20);
        Assert.False(ada.Sees("Message"));
    }

    [Fact]
    public void Whoever_closes_his_window_in_a_match_is_told_that_it_goes_on_and_led_back_to_his_seat()
    {
        var ada = evening.JoinMatch("Ada");
        var seat = evening.SeatOf(ada);
        // Quit closes the program in good order, where Kill would end it without a word.
        ada.Do(ada.World.Quit);
        evening.Simulation.Run(seconds: 120);

        ada = evening.Restart(ada);
        ada.WaitFor("Your match is still on. Back to your seat!");
        ada.WaitForScene(SceneName.Battle);
        // Same asks for the very seat she left, so a new one with equal contents wouldn't do.
        Assert.Same(seat, evening.SeatOf(ada));
        Assert.False(seat.isEndGame);
    }

    [Fact]
    public void A_second_window_has_his_seat_and_the_first_reads_why_and_finds_back_when_the_other_is_closed()
    {
        var ada = evening.JoinMatch("Ada");
        var seat = evening.SeatOf(ada);

        var second = evening.OpenSecondWindow(ada);
        second.WaitForScene(SceneName.Battle);
        ada.WaitUntil(() => ada.Reads("in another window"), "why");
        // Thirty seconds are time enough for the first window to push the second out again, if the
        // two were to fight over the seat.
        second.Wait(30);
        Assert.Equal((true, false), (second.Ask(() => QMBattleClient.Instance!.IsPlayingOn), second.Sees("Message")));

        second.Do(second.World.Quit);
        ada.Press("OK");
        ada.WaitForScene(SceneName.Battle);
        ada.Wait(3);
        Assert.True(ada.Ask(() => QMBattleClient.Instance!.IsPlayingOn));
        Assert.Equal((seat, false), (evening.SeatOf(ada), seat.isEndGame));
    }

    /// <summary>
    /// The value is how long the second window has been at the table before the first one's line
    /// comes back.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void Whose_seat_another_window_takes_while_his_line_is_down_finds_back_without_an_old_question(double longer)
    {
        var ada = AskAtDeadTable();
        var second = evening.OpenSecondWindow(ada);
        second.WaitForScene(SceneName.Battle);
        second.Wait(longer);
        Simulation.Cut(ada.World, isCut: false);
        // Either text is accepted, because it depends on what reaches her first whether she reads
        // of the login or of the other window.
        ada.WaitUntil(() => ada.Reads("login has ended") || ada.Reads("in another window"), "why", seconds: 60);
        second.Do(second.World.Quit);

        ada.Press("OK");
        ada.WaitForScene(SceneName.Login);
        ada.WaitForScene(SceneName.Battle);
        ada.Wait(3);
        // No message may be left: the question from the dead table has lost its meaning once she
        // is seated again.
        Assert.Equal((true, false), (ada.Ask(() => QMBattleClient.Instance!.IsPlayingOn), ada.Sees("Message")));
    }

    /// <summary>
    /// Putting the message away with the back key must not end the attempts to reach the table, so
    /// both ways have to lead back to the battle.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_left_a_table_that_did_not_answer_is_led_back_when_his_line_is(bool pressesBackKey)
    {
        var ada = AskAtDeadTable();
        ada.Press("Cancel");
        ada.WaitForScene(SceneName.Main_Menu);
        ada.WaitFor("Message", seconds: 60);

        if (pressesBackKey)
        {
            ada.Back();
            ada.Wait(1);
            Assert.False(ada.Sees("Message"));
        }

        ada.Wait(30);
        Simulation.Cut(ada.World, isCut: false);
        ada.WaitForScene(SceneName.Battle);
        ada.Wait(3);
        Assert.Equal((true, false), (ada.Ask(() => QMBattleClient.Instance!.IsPlayingOn), ada.Sees("Message")));
    }

    [Fact]
    public void Whoever_loses_the_game_server_at_his_table_is_told_once_and_plays_on_to_his_result()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Services.Kill();
        ada.WaitFor("Message", seconds: 60);
        ada.Press("Btn02");
        // Time for the same message to come up a second time, which it must not do while the game
        // server is still away.
        ada.Wait(25);
        Assert.Equal((true, false), (ada.Ask(() => QMBattleClient.Instance!.IsPlayingOn), ada.Sees("Message")));

        evening.Services.Restart();
        ada.Wait(20);
        evening.Finish(ada, place: 8);
        Assert.False(ada.Sees("Message"));
    }

    [Fact]
    public void A_match_that_ends_with_the_services_shows_its_result_when_they_are_back_with_shared_places_and_everybodys_rounds()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Lengthen(ada);
        // The match is ended in its third round, so that there are finished rounds for the log in
        // the menu to show.
        ada.WaitUntil(() => ada.Table is { round: 3, IsPreparePhase: true }, "the third round", seconds: 200);
        var rivals = evening.RivalsOf(ada);
        (rivals[0].playerHP, rivals[1].playerHP, evening.SeatOf(ada).playerHP) = (99, 98, 50);
        rivals[2..].ForEach(rival => rival.playerHP = 50);
        evening.Retire(ada, rivals: 1);

        // An orderly end from within the services' own world, after which players are told why.
        // Kill would leave them to find out by silence.
        using (evening.Services.World.Enter())
            evening.Services.World.Quit();

        ada.WaitUntil(() => ada.Reads("The host has closed the game."), "why her match has ended", seconds: 3);
        evening.Services.Restart();
        ada.WaitFor("Headline", seconds: 60);

        // Five kings share the places from the third to the seventh.
        Assert.Equal("Place 5", ada.TextOf("Headline"));

        ada.WaitFor("Continue");
        ada.Press("Continue");
        ada.WaitForMenu();
        ada.Press("BattleLog");
        ada.WaitFor("Match");
        Assert.Equal("Place 5", ada.TextOf("Match/Result"));
        Assert.StartsWith("Rounds 1", ada.TextOf("Match/Rounds"));
    }

    /// <summary>
    /// The restarted services are ended again, either at once or after Ada's link to them is up. In
    /// both cases the match has to be left to the services that follow.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Services_that_end_before_an_older_match_has_called_leave_it_to_the_next_ones(bool hasHerLink)
    {
        var ada = evening.JoinMatch("Ada");
        evening.Services.Restart();

        if (hasHerLink)
            ada.WaitUntil(() => evening.Services.Running.Link.IsOnline(ada.Id), "the game server");

        using (evening.Services.World.Enter())
            evening.Services.World.Quit();

        ada.WaitUntil(() => ada.Reads("Your match goes on"), "that she can play on", seconds: 60);
        ada.Press("Btn02");
        evening.Services.Restart();
        ada.Wait(20);
        evening.Finish(ada, place: 3);
        ada.WaitFor("Headline");
        Assert.Equal("Place 3", ada.TextOf("Headline"));
    }

    [Fact]
    public void A_game_server_that_lets_her_in_and_ends_at_once_is_not_taken_for_her_battle_server()
    {
        bool isBrief = false;

        // It hears of a link before the game does, which then learns of both in one frame.
        var ada = evening.Join("Ada", world => world.Transport!.Connected += peer =>
        {
            // Only links to the game server's port are dropped, and only while isBrief is set. Her
            // link to the battle server stays whole.
            if (isBrief && peer.Address.Port == evening.Simulation.Deployment.GamePort)
                peer.Disconnect();
        });

        ada.SitDown();
        // Remembered before the trouble starts, so that it can be seen whether the game server's
        // address has taken its place.
        var battle = ada.Ask(() => QMBattleClient.Instance!.HostBattleServer!.Address);
        isBrief = true;
        evening.Services.Restart();
        ada.Wait(15);
        // From here the game server may keep her link again. That the second round comes shows
        // that the match has gone on all the while.
        isBrief = false;
        Assert.Equal(battle, ada.Ask(() => QMBattleClient.Instance!.HostBattleServer!.Address));
        ada.WaitUntil(() => ada.Table.round == 2, "the next round", seconds: 150);
    }

    [Fact]
    public void With_a_full_disk_he_reads_at_his_table_what_to_do_and_how_long_it_waits()
    {
        var ada = evening.JoinMatch("Ada");
        // The trigger makes an update of an account fail and rolls its transaction back, as a full
        // disk would, while reading still works. The purchase below needs such an update.
        evening.Services.Running.Store.Run(
            "CREATE TRIGGER full AFTER UPDATE ON accounts BEGIN SELECT RAISE(ROLLBACK, 'the disk is full'); END");

        ada.Do(() => VNNetClient.Instance!.Request<BuyGoldResponse>(new BuyGoldRequest(1), callback: null));
        ada.WaitUntil(() => ada.Reads("Make room on it.") && ada.Reads("within 5 minutes"), "what he can do", seconds: 3);
        ada.Press("Btn02");
        ada.Wait(60);
        Assert.Equal((true, false), (ada.Ask(() => QMBattleClient.Instance!.IsPlayingOn), ada.Sees("Message")));
    }

    [Fact]
    public void Who_gives_up_while_the_services_restart_gets_his_reward_and_not_his_seat()
    {
        // With somebody else at the table it stays where it is.
        Player[] both = [evening.Join("Ada"), evening.Join("Bob")];
        // Both have to be searching before anybody waits for cards. With one loop for both steps,
        // Ada would wait before Bob had begun.
        Array.ForEach(both, player => player.Do(() => MatchSearch.Open().Begin()));
        Array.ForEach(both, player => player.WaitForCards());
        var ada = both[0];
        ada.WaitUntil(() => ada.Table is { round: 2, IsPreparePhase: true }, "the second round", seconds: 200);
        var match = evening.MatchOf(ada).World;
        evening.Services.Kill();
        ada.Walk("Settings", "GiveUp", "Quit");

        // She is back before her battle server can say that she has left it.
        Simulation.Cut(match);
        ada.WaitForScene(SceneName.Main_Menu);
        evening.Services.Restart();

        ada.WaitFor("ResultDialog", seconds: 30);
        // The result alone isn't enough: she has given up her seat, so the restarted services must
        // not lead her back to the battle.
        Assert.Equal(SceneName.Main_Menu, ada.World.Scenes.Active);
    }

    [Fact]
    public void The_log_knows_how_far_he_came_who_fell_while_the_services_restarted()
    {
        var ada = evening.JoinMatch("Ada");
        ada.WaitUntil(() => ada.Table is { round: 2, IsPreparePhase: true }, "the second round", seconds: 200);
        // With one point of health and no gold to strengthen his army, the next lost fight is his
        // last.
        evening.Stage(ada, seat => (seat.playerHP, seat.playerGold) = (1, 0));
        evening.Services.Kill();
        ada.WaitUntil(() => ada.Table is { playerHP: < 1 }, "his fall", seconds: 200);
        ada.WaitFor("Message", seconds: 60);
        evening.Services.Restart();
        ada.Wait(2);
        ada.Press("Btn02");
        ada.WaitFor("Headline", seconds: 60);
        // He falls in the second round, so the log has to say 2, and Single refuses an entry
        // written twice.
        Assert.Equal(2, Assert.Single(evening.Services.Running.MatchLog.BoardOf(ada.Id).logs!).totalRound);
    }

    [Theory]
    [InlineData(17)]
    [InlineData(20)]
    [InlineData(60)]
    public void Whose_king_falls_while_his_line_is_down_sees_the_result_once_it_is_back(double secondsDown)
    {
        var ada = evening.JoinMatch("Ada");
        ada.WaitUntil(() => ada.Table is { round: 2, IsPreparePhase: true }, "the second round", seconds: 200);
        // One point of health makes the next defeat final, so that his fall can come while his
        // line is down.
        evening.Stage(ada, seat => (seat.playerHP, seat.playerGold) = (1, 0));
        ada.Wait(20);

        Simulation.Cut(ada.World);
        ada.Wait(secondsDown);
        Simulation.Cut(ada.World, isCut: false);

        ada.WaitFor("Headline", seconds: 40);
        ada.Wait(1);
        // The second before gives a late message about the lost line time to appear over the
        // result.
        Assert.False(ada.Sees("Message"));
    }

    [Fact]
    public void A_player_who_is_gone_when_his_ticket_comes_still_gets_to_his_seat()
    {
        var ada = evening.Join("Ada");
        Array.ForEach(["Play", "Match"], ada.Press);
        // A room number above zero means that the match is being made, and the next line proves
        // that the ticket isn't there yet. He has to be killed between the two.
        ada.WaitUntil(() => ada.World.Scene.Find<MatchSearch>() is { currRoomId: > 0 }, "his session");
        Assert.False(ada.Ask(() => QMBattleClient.IsInstanceValid));

        evening.Kill(ada);
        evening.Simulation.Run(seconds: 20);
        ada = evening.Restart(ada);

        ada.WaitForCards();
        // A second battle server would mean that his return had started another match instead of
        // finding the first.
        Assert.Single(evening.Services.Launcher.Running);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_battle_server_that_has_missed_who_plays_is_told_again()
    {
        var ada = evening.Join("Ada");
        Array.ForEach(["Play", "Match"], ada.Press);
        ada.WaitUntil(() => evening.Services.Launcher.Running.Count > 0, "his battle server");

        var server = evening.Services.Launcher.Running[0];
        // Drops the first link that the battle server gets, and with it what would have been said
        // over it.
        server.Transport!.Connected += OnFirstLink;

        ada.WaitForScene(SceneName.Battle, seconds: 60);
        ada.WaitForCards();

        // A named function, since it has to remove itself from the event. It does so before it
        // disconnects, so the links that follow are left alone.
        void OnFirstLink(Peer link)
        {
            server.Transport.Connected -= OnFirstLink;
            link.Disconnect();
        }
    }

    [Fact]
    public void A_party_whose_table_dies_before_it_sits_down_is_back_in_a_free_menu()
    {
        var ada = evening.Join("Ada");
        Array.ForEach(["Play", "Party", "PopupPlayWithFriend/Battle"], ada.Press);
        ada.WaitUntil(() => QMBattleClient.IsInstanceValid, "his ticket");

        // Killed after the ticket has come and before the party sits down, so no table will ever
        // answer.
        evening.Simulation.Kill(evening.Services.Launcher.Running[0]);
        ada.WaitFor("Message");
        ada.Press("Buttons/Btn02");
        ada.Wait(2);

        Assert.False(ada.Ask(() => VNRoomManager.Instance.FindRoomByGroupName(VNRoom.ROOM_GROUP_PARTY) is not null));
        // Shows that the menu is free in earnest, because a player still bound to the old room
        // could not begin another match.
        ada.SitDown();
    }

    [Fact]
    public void What_was_granted_while_the_link_was_down_in_a_match_is_there_in_the_menu()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Finish(ada, place: 8);
        evening.Services.Restart();
        // The booster is granted right after the restart, before time is run for her link to come
        // back. She can learn of it only by catching up later.
        evening.Services.Change(ada.Id, account => account.Grant(Boosters.Exp));
        ada.Wait(12);
        ada.Do(((ResultDialogUI)ada.Find("ResultDialog")).OnClickedOK);
        ada.WaitForMenu();

        Ledger.Check(evening, ada);
    }

    /// <summary>
    /// After 200 seconds without him his seat is given up. The others are still in the match, so he
    /// gets the eighth and last place, as he would have by leaving it himself.
    /// </summary>
    [Fact]
    public void Who_closes_his_window_for_good_ends_where_giving_up_would_have_put_him()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Stage(ada, seat => seat.GiveArmy(8));
        evening.Kill(ada);
        evening.Simulation.Run(seconds: 200);
        ada = evening.Restart(ada);

        ada.WaitFor("Headline", seconds: 20);
        Assert.Equal("Place 8", ada.TextOf("Headline"));
    }

    [Fact]
    public void A_result_is_shown_however_late_the_game_server_answers()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Stage(ada, seat => seat.GiveArmy(8));
        evening.Kill(ada);
        evening.Simulation.Run(seconds: 200);
        ada = evening.Restart(ada);
        // The delay is raised only after she is connected, so that it slows the answer about the
        // result and not the login.
        ada.WaitUntil(() => VNNetClient.Instance is { IsConnectedServerAPI: true }, "the game server");

        // A question and its answer take 7 + 7 = 14 seconds, so after 13 nothing can have come
        // back. The result has to wait for the answer instead of being given up.
        evening.Simulation.Network.Delay = 7;
        ada.Wait(13);
        Assert.False(ada.Sees("Headline"));

        evening.Simulation.Network.Delay = 0;
        ada.WaitFor("Headline", seconds: 10);
    }

    [Fact]
    public void A_match_that_ends_without_him_shows_in_his_menu()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Lengthen(ada);
        evening.Retire(ada, rivals: 1);
        // Without a remembered battle she comes back to the menu and not to her seat, and has to
        // learn from the game server how the match ended.
        ada.Do(LastBattle.Forget);
        ada = evening.Return(ada);

        using (evening.Services.World.Enter())
            evening.Services.Running.Matches.Leave(matchId: 1, ada.Id);

        ada.Wait(6);

        Assert.Equal(20, ada.Ask(() => VNPlayersManager.PlayerMe!.Statistics.Exp));
    }

    [Fact]
    public void A_result_that_was_missed_is_shown_though_another_match_has_begun_since()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Lengthen(ada);
        // Taken while she is still connected, because the seat has to be retired after her program
        // is dead.
        var (match, seat) = (evening.MatchOf(ada), evening.SeatOf(ada));

        // The next match's ticket takes the place of the first one's; that match is over, too.
        ada.Do(() => LastBattle.Remember(new() { sessionId = 99 }));
        evening.Kill(ada);

        using (match.World.Enter())
            match.Retire(seat);

        ada = evening.Restart(ada);
        ada.WaitFor("ResultDialog", seconds: 20);
        // Two more seconds, in which the newer ticket's match could bring a result of its own. The
        // eighth place is that of the first match, which she left before anybody else.
        ada.Wait(2);
        Assert.Equal("Place 8", ada.TextOf("Headline"));
    }

    [Fact]
    public void The_missed_result_of_a_tournament_comes_before_its_run()
    {
        // The hour is set before she joins, so that the tournament is open when she looks for it.
        evening.SetHour(9);
        var ada = evening.JoinRich("Ada", Society.Run(wins: 1));
        Array.ForEach(["Tabs/Events", "Tournament1", "PopupDailyTournament/Battle"], ada.Press);
        ada.WaitForCards();
        Simulation.Cut(ada.World);
        evening.Lengthen(ada);
        // All seven rivals leave while her line is down, so she wins without seeing it, and the
        // result is still owed to her on her return.
        evening.Retire(ada, rivals: 7);
        ada = evening.Return(ada);
        ada.Wait(7);

        // The result is on screen first; the tournament's window may open only after it has been
        // put away.
        Assert.False(ada.Sees("PopupDailyTournament"));
        ada.Press("ResultDialog/Continue");
        ada.WaitFor("PopupDailyTournament");
    }

    [Fact]
    public void A_run_that_is_lost_while_he_logs_in_is_lost_in_his_menu_too()
    {
        evening.SetHour(9);
        var ada = evening.JoinRich("Ada", Society.Run(wins: 1));
        Array.ForEach(["Tabs/Events", "Tournament1", "PopupDailyTournament/Battle"], ada.Press);
        ada.WaitForCards();
        ada = evening.Restart(ada);
        // The account has already been loaded when the run is lost below, so what she has in her
        // menu is out of date and has to be brought up to it.
        ada.WaitUntil(() => VNNetClient.Instance?.Get<GameAuthen>() is { LoadedPlayerData: true }, "his account");

        using (evening.Services.World.Enter())
            evening.Services.Running.Matches.Leave(matchId: 1, ada.Id);

        ada.WaitFor("ResultDialog");
        ada.Wait(2);
        Ledger.Check(evening, ada);
    }

    [Fact]
    public void Neither_a_tooltip_nor_a_late_press_on_the_settings_covers_the_result()
    {
        var ada = evening.JoinMatch("Ada");
        var settings = ada.PointOf("Settings");
        // The button goes down before the result appears and comes up after it, so the click is
        // completed on a screen that has changed meanwhile.
        ada.Down(settings);
        ada.Do(() => UIManager.Instance.tooltipPopup.ShowPopup(new Tooltip("Gift", "Armour"), ada.Screen));
        evening.Finish(ada, place: 1);
        ada.Up(settings);
        ada.Wait(0.5);

        Assert.False(ada.Sees("CloseTooltip") || ada.Sees("PopupSetting"));
    }

    [Fact]
    public void A_newcomer_on_a_slow_line_is_shown_his_chest_when_it_can_be_opened()
    {
        var pupil = new Pupil(evening.Newcomer("Ada")) { SecondsToRead = 0 };
        // Slowed only after the newcomer has joined, so it is the lessons that have to cope with
        // late answers.
        evening.Simulation.Network.Delay = 0.6;

        pupil.LearnUpTo(1);
        pupil.TakeTheWayOut();
        pupil.Learn();
        Assert.Empty(evening.Errors);
    }

    /// <summary>Somebody whose line is down, and who has been asked whether he tries again.</summary>
    private Player AskAtDeadTable()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Lengthen(ada);
        // The line is left down on purpose. Whoever calls this has to restore it with isCut: false
        // before she can get back to her seat.
        Simulation.Cut(ada.World);
        ada.WaitUntil(() => ada.Reads("Cancel takes you back"), "the question", seconds: 60);
        return ada;
    }
}
