/*
 * Checks what a player sees between the end of a match and the menu: the result dialog, its
 * counting numbers, the popups for level and rank, and the video that pays extra. Some tests play
 * matches through Evening and compare the screen with the account on the services; others hand a
 * made-up BattleRewardData to the dialog. SitOut closes the popups that would lie over the
 * buttons. Many waits are themselves checks, set just before or just after something must appear,
 * so changing a delay in the dialog can break them.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations;

public sealed class ResultTests : IDisposable
{
    /// <summary>
    /// Made anew for each test and for each InlineData row, so accounts and matches start fresh.
    /// </summary>
    private readonly Evening evening = new(seed: 3, new Deployment { Phases = new(4, 2, 15) });

    public void Dispose() => evening.Dispose();

    [Fact]
    public void The_main_road_leads_from_the_login_through_a_match_to_its_result_and_home()
    {
        var ada = evening.Join("Ada");
        // Read before the match, because the prize on the dialog is checked against what the
        // account has gained since.
        int gold = evening.Services.Account(ada.Id).Holds(GOLD);
        ada.SitDown();
        ada.Press("Card0");
        // With few hit points left, and one bought card to defend her, her king falls after a few
        // lost rounds.
        evening.Stage(ada, seat => seat.playerHP = 6);
        evening.Lengthen(ada);

        ada.WaitUntil(() => ada.Table.playerHP < 1, "the fall of her king", seconds: 600);
        // The dialog is held back after the fall: at 1.8 seconds it may not be there yet.
        ada.Wait(1.8);
        Assert.False(ada.Sees("ResultDialog"));
        ada.WaitFor("ResultDialog");
        SitOut(ada);
        var account = evening.Services.Account(ada.Id);
        string place = ada.TextOf("Headline");
        Assert.Equal((1, $"{account[STAT_RANK_POINT]}"), (account[STAT_TOTAL_MATCHES], ada.TextOf("UserRank/Points")));
        // The account is new, so the gain and the total are the same number. This holds only while
        // the match brings less than the 60 that the first level needs.
        Assert.Equal(($"(+{account[STAT_EXP]})", $"{account[STAT_EXP]}/60"), (ada.TextOf("UserLevel/Change"), ada.TextOf("UserLevel/Exp")));
        Assert.Equal($"+{account.Holds(GOLD) - gold}", ada.TextOf("Prizes/Gold/Amount"));

        ada.Press("Continue");
        ada.WaitForMenu();
        Ledger.Check(evening, ada);
        Assert.Equal($"{account[STAT_EXP]}/60", ada.TextOf("TopBar/Exp"));

        ada.Press("BattleLog");
        ada.WaitFor("Match");
        // The log must name the same place as the dialog did, which is why the headline was kept.
        Assert.Equal(place, ada.TextOf("Match/Result"));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void The_winner_rises_in_level_and_league_and_a_video_pays_once_more()
    {
        // Set close below the next level and the next league, so that a single victory brings
        // both.
        var ada = evening.JoinRich("Ada", account => (account[STAT_LEVEL], account[STAT_EXP], account[STAT_RANK_POINT]) = (4, 340, 1760));
        ada.SitDown();
        evening.Stage(ada, seat => seat.GiveArmy(1));
        evening.Finish(ada, place: 1);
        Assert.Equal(3, ((Parade)ada.Find("Parade")).Cast.Count());

        // One click when he has seen it, and nothing is waited for but the player himself.
        ada.Wait(1);
        // A click on the dialog cuts the show short, so each popup has to follow within half a
        // second.
        ada.Press("Headline");
        ada.WaitFor("PopupLevelUp", seconds: 0.5);
        ada.Press("OK");
        ada.WaitFor("PopupRankUp", seconds: 0.5);
        ada.WaitFor("OK");
        Assert.Equal("Bishop II And this is for your trouble: 3", ada.TextOf("News"));
        ada.Press("OK");

        // Read after the match has been paid, so that the difference is the video's share alone.
        int before = evening.Services.Account(ada.Id)[STAT_EXP];
        ada.Press("Ads");
        ada.WaitFor("CrownBonus");
        Assert.Equal(before + 60, evening.Services.Account(ada.Id)[STAT_EXP]);
        // The dialog adds up both payments: 120 for the match and 60 for the video make 180. The
        // offer is gone, since it can be taken once.
        Assert.Equal(("(+180)", false), (ada.TextOf("UserLevel/Change"), ada.Sees("Ads")));
        ada.Press("OK"); // the new level that this has brought
        string exp = ada.TextOf("UserLevel/Exp");

        ada.Press("Continue");
        ada.WaitForMenu();
        // The dialog and the menu show the experience each in its own place and have to agree
        // after the video too.
        Assert.Equal(exp, ada.TextOf("TopBar/Exp"));
        Ledger.Check(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Whose_result_has_come_before_his_line_is_back_is_offered_the_video_too()
    {
        var ada = evening.Join("Ada");
        Simulation.Cut(ada.World);
        // Waits until the client itself has noticed the loss, so that the dialog opens while it
        // knows it is offline.
        ada.WaitUntil(() => !VNNetClient.Instance!.IsConnectedServerAPI, "the end of the link");
        ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.ResultDialog, new BattleRewardData { level = 1, expBalanceChanged = 9 }));

        ada.Wait(1);
        Simulation.Cut(ada.World, isCut: false);
        // The dialog is already open when the link comes back, so the offer has to be added to it
        // later.
        ada.WaitFor("Ads", seconds: 20);
    }

    [Fact]
    public void Services_that_are_restarted_while_the_video_plays_still_pay_for_one()
    {
        var ada = evening.Join("Ada");
        ada.SitDown();
        evening.Lengthen(ada);
        evening.Finish(ada, place: 1);
        ada.WaitFor("PopupLevelUp", seconds: 20);
        ada.Press("OK");
        ada.Press("Ads");
        evening.Services.Kill();
        // Runs on while the services are down, so the client asks for its reward and nobody
        // answers.
        ada.Wait(12);
        evening.Services.Restart();

        ada.WaitFor("Ads", seconds: 30);
        ada.Press("OK"); // no answer has come
        ada.Press("Ads");
        // The first video was never paid, so the offer came back. The second one pays, and after
        // it the offer must be gone.
        ada.WaitFor("CrownBonus", seconds: 20);
        Assert.False(ada.Sees("Ads"));
    }

    [Fact]
    public void The_last_fight_comes_to_its_end_before_the_result_covers_it()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Stage(ada, seat => seat.GiveArmy(1));
        ada.WaitForPhase(GamePhase.BATTLE);
        // With all seven rivals gone the match is won at once, but her own fight is still going
        // on, as the next check makes sure.
        evening.Retire(ada, rivals: 7);
        Assert.True(ada.Table.IsFighting);
        Assert.True(ada.Reads("the match is yours"));

        ada.WaitUntil(() => !ada.Table.IsFighting, "the last blow", seconds: 20);
        // Counted from the last blow: still nothing after 1.5 seconds, and the dialog within the 2
        // seconds after that.
        ada.Wait(1.5);
        Assert.False(ada.Sees("ResultDialog"));
        ada.WaitFor("ResultDialog", seconds: 2);
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_king_of_who_gives_up_on_a_dead_line_does_not_stand_on_against_his_friend(bool areServicesRestarted)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        // Both ask for a match before either is waited for, so that they end up at the same table.
        Array.ForEach([ada, bob], player => player.Walk("Play", "Match"));
        Array.ForEach([ada, bob], player => player.WaitForCards());
        var match = evening.MatchOf(ada);
        Simulation.Cut(bob.World);
        bob.Wait(12);
        bob.TryPress("Btn03");
        bob.TryPress("OK");
        // He gives up while his link is cut, so the match can't hear of it until he is connected
        // again.
        bob.Walk("Settings", "GiveUp", "Quit");
        bob.WaitForScene(SceneName.Main_Menu);

        // The restart comes before his link is mended, so his wish must still reach the match
        // through services that have just started.
        if (areServicesRestarted)
            evening.Services.Restart();

        Simulation.Cut(bob.World, isCut: false);
        // Looks at his seat on the server's side, where Ada would otherwise go on meeting his
        // king.
        ada.WaitUntil(() => match.GetUserManagerByID(bob.Id)!.isEndGame, "the fall of his king", seconds: 25);
    }

    /// <summary>His place is paid by then, and he would play on for nothing.</summary>
    [Theory]
    [InlineData(48)]
    [InlineData(53)]
    [InlineData(60)]
    public void Who_comes_back_to_his_table_long_after_the_hosts_machine_has_slept_reads_his_result(double secondsLate)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        Array.ForEach([ada, bob], player => player.Walk("Play", "Match"));
        Array.ForEach([ada, bob], player => player.WaitForCards());
        evening.Lengthen(bob);
        evening.Retire(bob, rivals: 1);
        Simulation.Cut(bob.World);
        bob.Wait(2);
        // The host sleeps while Bob is cut off, so his return is late both by the sleep and by the
        // seconds given to the test.
        evening.Simulation.Sleep(TimeSpan.FromMinutes(15));
        bob.Wait(secondsLate);
        Simulation.Cut(bob.World, isCut: false);

        bob.WaitFor("Headline", seconds: 15);
        // Only Bob's place is settled; the match goes on for Ada.
        Assert.True(evening.Services.Running.Matches.IsPlaying(ada.Id));
    }

    [Fact]
    public void Giving_up_is_asked_twice_and_brings_the_place_that_was_promised()
    {
        var ada = evening.JoinMatch("Ada");
        evening.StageLateRound(ada, round: 9, level: 2);
        // Three of eight are out, so five are left, and who gives up now finishes in place 5.
        evening.Retire(ada, rivals: 3);

        ada.Press("Settings");
        ada.Press("FPS");
        Assert.Equal(30, ada.World.TargetFrameRate);
        // The second click may not land on the confirmation, so her seat must still be in the
        // match afterwards.
        ada.DoubleClick("GiveUp");
        ada.Wait(0.5);
        Assert.False(evening.SeatOf(ada).isEndGame);

        // Leaves the question without an answer; the next time it has to be asked again from the
        // start.
        ada.Back();
        ada.Wait(0.3);
        Array.ForEach(["Settings", "GiveUp"], ada.Press);
        Assert.True(ada.Reads("you finish in place 5"));
        ada.Press("Quit");
        ada.WaitFor("ResultDialog");
        // Going back may not throw the result away before she has read it.
        ada.Back();
        ada.Wait(1);
        Assert.Equal("Place 5", ada.TextOf("Headline"));
        Assert.Empty(evening.Errors);
    }

    /// <summary>
    /// newExp is a running total, and the levels take 60, 80 and 100 of it. In the third row 150 -
    /// 30 - 90 = 30 stood before the match, which is level 1 with 30/60. Afterwards 150 - 60 - 80 =
    /// 10 is left over, which is level 3 with 10/100.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 70, 0, "Level 1 40/60", "Level 2 10/80", "")]
    [InlineData(2, 1, 70, 30, "Level 1 10/60", "Level 2 10/80", "")]
    [InlineData(3, 2, 150, 90, "Level 1 30/60", "Level 3 10/100", "")]
    [InlineData(1, 0, 30, 0, "Level 1 0/60", "Level 1 30/60", "Knight I")]
    public void The_count_runs_from_how_it_stood_to_how_it_stands(
        ushort level, ushort levels, int exp, int booster, string before, string after, string fallenTo)
    {
        var ada = Show(new BattleRewardData
        {
            level = level, levelBalanceChanged = levels, newExp = exp, expBalanceChanged = 30, expBoosterReward = booster,
            newRank = 5, newRankPoint = 860, rankPointBalanceChanged = -24, rankBalanceChanged = (sbyte)(fallenTo.Length > 0 ? -1 : 0),
        });
        // Drops the first word of the text and all from the opening bracket on, which holds the
        // gain, then adds the experience, so that it can be compared with strings like "Level 1
        // 40/60".
        string Level() => $"{ada.TextOf("UserLevel").Split(' ', 2)[1].Split(" (")[0]} {ada.TextOf("UserLevel/Exp")}";

        ada.Wait(1.3);
        // Early in the show the old numbers still stand: 860 points after a loss of 24 were 884
        // before. There is no way on yet.
        Assert.Equal((before, "884", false), (Level(), ada.TextOf("Points"), ada.Sees("Continue")));

        ada.Wait(4.8);
        Assert.True(((ResultDialogUI)ada.Find("ResultDialog")).AreButtonsOn);

        // Rows that gain a level announce just that; the one that gains none falls a rank instead.
        Assert.Equal(levels > 0 ? ["PopupLevelUp"] : ["PopupRankDown"], SitOut(ada));
        Assert.Equal((after, "860"), (Level(), ada.TextOf("Points")));
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(1, 0, 30)]
    [InlineData(2, 1, 70)]
    public void He_hears_of_his_promotion_before_he_can_go_on(ushort level, ushort levels, int exp)
    {
        var ada = Show(new BattleRewardData
        {
            level = level, levelBalanceChanged = levels, newExp = exp, expBalanceChanged = 15, expBoosterReward = 15,
            newRank = 5, newRankPoint = 860, rankPointBalanceChanged = 40, rankBalanceChanged = 1,
        });

        // The row with a new level has two announcements, and they must come one after the other,
        // the level first.
        if (levels > 0)
        {
            ada.WaitFor("PopupLevelUp");
            ada.Wait(3);
            ada.Back();
            ada.WaitUntilGone("PopupLevelUp");
            // The promotion may not have been lying beneath the other popup; it comes only after
            // that one is closed.
            Assert.False(ada.Sees("PopupRankUp"));
        }

        ada.WaitUntil(() => ((ResultDialogUI)ada.Find("ResultDialog")).AreButtonsOn, "the buttons", seconds: 7);
        ada.Wait(0.1);
        // Checked just after the buttons have come on, so the promotion is up before he can reach
        // "Continue".
        Assert.True(ada.Sees("PopupRankUp"));
    }

    [Fact]
    public void A_tournament_shows_its_run_and_leads_to_the_events()
    {
        var ada = evening.Join("Ada");
        // The reward flag makes this the result of a tournament, which shows points instead of the
        // level and leads to the events, not to the plain menu.
        ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.ResultDialog, new BattleRewardData
        {
            level = 1, dailyTournamentWin = 2, dailyTournamentPoint = 40, rewardFlag = BattleRewardFlag.DAILY_TOURNAMENT_POINT,
        }));

        ada.WaitFor("Continue");
        Assert.EndsWith("40 Points", ada.TextOf("Tournament/Points"));
        Assert.False(ada.Sees("UserLevel"));
        ada.Press("Continue");
        ada.Wait(2);
        Assert.True(ada.Sees(nameof(UIEventTab)));
    }

    [Fact]
    public void A_result_that_comes_while_it_grows_dark_for_the_way_back_to_the_match_stays()
    {
        var ada = evening.Join("Ada");
        // This message starts the way back to the match, and a tenth of a second later the result
        // arrives in the middle of that change of scene.
        ada.Do(() => ada.World.Bus.Post(null, MessageType.OnPlayerConnectedServerBattle));
        ada.Wait(0.1);
        ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.ResultDialog, new BattleRewardData { level = 1 }));

        ada.WaitFor("Continue");
        ada.Press("Continue");
        ada.WaitForMenu();
        Assert.Empty(evening.Errors);
    }

    /// <summary>Waits for the end of the show, and tells which announcements he has closed meanwhile.</summary>
    private static List<string> SitOut(Player player)
    {
        List<string> seen = [];

        // Takes the full 16 seconds even if nothing appears, and closes at most one popup a
        // second, so the list is in the order in which they were closed. One that could not be
        // closed would be listed again and again.
        for (int second = 0; second < 16; second++)
        {
            player.Wait(1);

            if (Array.Find(["PopupLevelUp", "PopupRankUp", "PopupRankDown"], player.Sees) is not { } news)
                continue;

            seen.Add(news);
            player.Back();
        }

        return seen;
    }

    /// <summary>
    /// No match is played and nothing is paid, so the numbers in the reward need not fit any
    /// account.
    /// </summary>
    private Player Show(BattleRewardData reward) =>
        evening.Peek(_ => UIManager.Instance.ShowDialog(UIDialogName.ResultDialog, reward));
}
