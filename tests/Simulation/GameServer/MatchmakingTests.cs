/*
 * Checks how the services seat players: ordinary searches, battle servers that fail to start,
 * restarts, the daily tournament and the change of date. Search begins a search in a client's
 * world, Enter joins a tournament, and IsPlaying asks the services whether a player has a seat in
 * a match. Most of what is checked depends on simulated time, so the seconds given to
 * Simulation.Run are part of each test. Other players who are online matter as well, because a
 * table waits for those who could still come.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.Launching;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations.GameServer;

public sealed class MatchmakingTests : Club
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each one begins with an Ada who has just
    /// joined.
    /// </summary>
    private readonly BareClient ada;

    public MatchmakingTests() => ada = Join("Ada");

    [Fact]
    public void Somebody_alone_is_seated_among_bots_at_once()
    {
        Services.Change(ada.Id, account => account.Grant(QMConfigManager.Tables.configSSR.Records[0].catalogItemId, 100));
        double asked = Simulation.Network.Now;
        var ticket = Play(ada).Briefings[0];

        // Nobody else is online, so there is nobody to wait for and the match has to come within
        // 1.5 simulated seconds.
        Assert.InRange(Simulation.Network.Now - asked, 0, 1.5);
        Assert.Equal(("Ada", true), (ticket.usernames![0], ticket.easyMode));
        Assert.Equal(7, ticket.userPFIDs!.Intersect(ada.Ask(() => ConfigListBot.listBotId)).Count());
        Assert.Distinct(ticket.userAvatars!);
        Assert.Equal(100, Assert.Single(ticket.userSRRPieces![0]).Value);
        // Each array in the ticket needs one entry for each of the eight seats. A field that is
        // null or no array gives null in the cast and passes as 8.
        Assert.All(ticket.GetType().GetFields(), field => Assert.Equal(8, (field.GetValue(ticket) as Array)?.Length ?? 8));
    }

    [Fact]
    public void A_table_waits_for_those_who_could_come_and_a_ninth_opens_the_next()
    {
        // Ada and the guests 2 to 10 make ten players, of whom the first nine search. The tenth
        // stays idle, and as he could still come, the second table has somebody to wait for.
        BareClient[] all = [ada, .. Enumerable.Range(2, 9).Select(number => Join($"Guest{number}"))];
        var searches = all[..9].Select(Search).ToList();
        Simulation.Run(3);

        // After three seconds the full table of eight is playing, while the ninth player is
        // counted alone at the next one.
        Assert.Equal((8, 1), (searches[0].currCountUser, searches[8].currCountUser));
        Assert.Equal("Waiting 00:02, usually 00:15", searches[8].EstimateText);
        Assert.Equal(8, all.Count(IsPlaying));

        // Twelve seconds after the start the second table has stopped waiting and plays as well,
        // on a battle server of its own.
        Simulation.Run(9);
        Assert.Equal((9, 2), (all.Count(IsPlaying), Services.Launcher.Running.Count));
    }

    /// <summary>
    /// Bob's company makes the table wait, so those cases cancel while it is still open. Without
    /// him the match is prepared at once, and 0.4 seconds falls into the start of the battle
    /// server. Zero seconds cancels before the answer to the search has come.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, true)]
    [InlineData(0, false)]
    [InlineData(0.4, false)]
    public void A_cancel_holds_even_before_the_answer_and_while_the_battle_server_starts(double seconds, bool withCompany)
    {
        if (withCompany)
            Join("Bob");

        var search = Search(ada);
        Simulation.Run(seconds);
        ada.Do(search.Cancel);
        ada.Do(search.Close);
        // Fifteen seconds are longer than a table waits, so a search that had survived the cancel
        // would show up as a running battle server.
        Simulation.Run(15);

        Assert.False(search.IsSearching || ada.Shown.IsLoading || IsPlaying(ada));
        Assert.Empty(Services.Launcher.Running);
        Assert.Empty(ada.Shown.Messages);
        Assert.Empty(ada.World.Preferences.GetText(SaveTag.LastBattleConnInfo));
    }

    [Fact]
    public void A_cancel_comes_too_late_when_others_count_on_the_seat()
    {
        var bob = Join("Bob");
        ada.FollowTickets();
        var search = Search(ada);
        // With Bob searching too, nobody is left to wait for and the match gets under way at once.
        // Ada's cancel 0.4 seconds later would take a seat that Bob's match already counts on.
        Search(bob);
        Simulation.Run(0.4);
        ada.Do(search.Cancel);
        Simulation.Run(1.5);

        Assert.True(search.startingMatch);
        Assert.Empty(ada.Shown.Messages);
    }

    /// <summary>
    /// A program that throws or quits is noticed within a second. One that says nothing, or comes
    /// with a wrong key, is noticed only when the wait for it has run out, hence the 32 seconds.
    /// </summary>
    [Theory]
    [InlineData("cannot be started", 1)]
    [InlineData("has ended", 1)]
    [InlineData("is silent", 32)]
    [InlineData("has another key", 32)]
    public void A_battle_server_that_never_comes_is_told_of_and_tried_again(string why, int seconds)
    {
        var program = Services.Launcher.Program;
        Services.Launcher.Program = (world, arguments) =>
        {
            if (why == "cannot be started")
                throw new InvalidOperationException(why);

            if (why == "has ended")
                world.Quit();

            if (why != "has another key")
                return;

            // The key has to be changed before the program starts, so that it runs as usual but
            // presents itself with the wrong one.
            world.Set(Simulation.Deployment with { KEY_SERVER_BATTLE = "a guess" });
            program(world, arguments);
        };
        Search(ada);
        Simulation.Run(seconds);
        Assert.Contains("could not be started", Assert.Single(ada.Shown.Lines));

        Services.Launcher.Program = program;
        // No new search is begun here: the one that is still open has to lead to a match once the
        // launcher works again.
        ada.WaitUntil(() => IsPlaying(ada), "the second try", seconds: 25);
    }

    [Fact]
    public void A_battle_server_gets_a_port_that_nobody_has()
    {
        int first = Simulation.Deployment.BattlePorts.First;
        // The neighbour occupies the first port of the range, so the match has to move on to the
        // next.
        Simulation.Add("neighbour").Transport!.Start(first);
        Assert.Equal(first + 1, Play(ada).Options.port);
    }

    [Fact]
    public void After_a_restart_a_match_gets_the_port_of_one_whose_battle_server_has_just_died()
    {
        var bob = Join("Bob");
        var old = Play(ada);
        Services.Restart();
        Simulation.Run(7);
        var launcher = new SimulatedLauncher(Simulation) { Program = Services.Launcher.Program };
        // The old battle server has outlived the restart. A launcher of its own for the restarted
        // services keeps the two apart: its Running list holds just what was started from here on.
        Services.World.Set<ILauncher>(launcher);

        Simulation.Kill(old.World);
        bob.Send<MatchMakingResponse>(new MatchMakingRequest());
        Simulation.Run(2);
        var next = Assert.Single(launcher.Running).Find<BattleServerDouble>()!;

        // The new match has the port of the dead one, and Bob rather than Ada sits in its first
        // seat.
        Assert.Equal((old.Options.port, bob.Id), (next.Options.port, next.Briefings[0].userPFIDs![0]));
        Assert.Equal((false, true), (IsPlaying(ada), IsPlaying(bob)));
    }

    [Fact]
    public void A_search_goes_on_by_itself_after_the_services_have_come_back()
    {
        // Bob is online but does not search, so Ada's table is still waiting when the services
        // restart after two seconds.
        Join("Bob");
        Search(ada);
        Simulation.Run(2);
        Services.Restart();

        ada.WaitUntil(() => IsPlaying(ada), "her match");
        Assert.Empty(ada.Shown.Messages);
    }

    [Fact]
    public void A_run_in_the_tournament_is_won_lost_bought_on_and_ended()
    {
        var cup = ada.Ask(() => QMConfigManager.Tables.ConfigDailyTournament.GetConfigByID(1)!);
        int crowns = Stored(ada).Holds(CROWN);
        Assert.Equal(ErrorCode.NOT_ENOUGH_LEVEL, Enter(1, 0));
        Services.Change(ada.Id, account => account[STAT_LEVEL] = 3);
        Assert.Equal(ErrorCode.DAILY_NOT_JOINED, ada.Send<MatchMakingResponse>(new MatchMakingDailyTourRequest()).ErrorCode);

        // The order counts: the first three attempts are refused and leave her free to join, the
        // fourth joins, and the fifth is refused because she is already in.
        Assert.Equal(
            [
                ErrorCode.DAILY_WRONG_PARAMS, ErrorCode.DAILY_TOUR_NOT_RUNNING, ErrorCode.WRONG_GEM_PRICE, ErrorCode.OK,
                ErrorCode.DAILY_TOUR_JOINED,
            ],
            [Enter(77, 0), Enter(2, 0), Enter(1, -5), Enter(1, 0), Enter(1, 10)]);

        var run = ada.Ask(() => new TournamentRun(cup));
        Assert.Equal(BattleRewardFlag.GROUP_DAILY_TOURNAMENT, Fight(place: 5).rewardFlag);
        Assert.Equal(ErrorCode.DAILY_LOSE, ada.Send<MatchMakingResponse>(new MatchMakingDailyTourRequest()).ErrorCode);

        ada.Do(() => run.Battle(askToContinue: run.BuyContinue));
        ada.WaitUntil(() => run.state == DaiLyTournamentState.JOINED_AND_WIN, "the continue");
        // The five matches are played one by one as the assertion walks the sequence. A fourth
        // place still counts as a win, whereas the fifth place before had lost the run.
        Assert.Equal([1, 2, 3, 4, 5], new[] { 1, 2, 3, 4, 4 }.Select(place => Fight(place).dailyTournamentWin));

        // A place gives 9 minus itself in points: the lost match brought 4, and the places 1, 2,
        // 3, 4 and 4 brought 8, 7, 6, 5 and 5, which makes 35.
        Assert.Equal((4 + 8 + 7 + 6 + 5 + 5, 40, crowns + 1 + 12),
            ada.Ask(() => (run.model.point, ada.Me.Currency.Gem, ada.Me.Currency.Crown)));
        Assert.Equal((0, 0), (Stored(ada)[STAT_RANK_POINT], Stored(ada)[STAT_EXP]));
        Assert.Equal(ErrorCode.DAILY_TOUR_MAX_BATTLE_COUNT, ada.Send<MatchMakingResponse>(new MatchMakingDailyTourRequest()).ErrorCode);

        ada.Do(run.Close);
        ada.WaitUntil(() => run.model.curId == 0, "the end of the run");
        // Of her 40 gems 19 remain, one too few for an entry at 20. The refused entry leaves
        // joinCount at the 2 it had after one entry and one continue.
        Services.Change(ada.Id, account => account.TryPay(GEM, 21));
        Assert.Equal(ErrorCode.NOT_ENOUGH_GEM, Enter(1, 20));
        Assert.Equal((0, 2), (Stored(ada).Tournament.daily.curId, Stored(ada).Tournament.daily.joinCount));

        // Ten hours later the second tournament is open, so the refusal is now about her rank and
        // no longer about the time.
        Services.World.Clock.SetDate(Services.Running.Now.AddHours(10));
        Assert.Equal(ErrorCode.DAILY_WRONG_RANK, Enter(2, 40));

        BattleRewardData Fight(int place)
        {
            var match = Play(() => new MatchMakingDailyTourRequest(), ada);
            match.Report(ada, place, standing: 1);
            // The report needs a moment to reach the services before the reward of that match can
            // be claimed.
            Simulation.Run(0.2);
            return ada.Send<ClaimBattleRewardResponse>(new ClaimBattleRewardRequest(match.Id)).rewardData;
        }
    }

    [Fact]
    public void Who_is_about_to_lose_a_match_of_his_run_is_led_back_to_it_when_he_asks_for_the_next()
    {
        Services.Change(ada.Id, account => account[STAT_LEVEL] = 3);
        Enter(1, 0);
        var match = Play(() => new MatchMakingDailyTourRequest(), ada);
        // With place 6 and six still standing she is not out yet, so asking for the next match
        // leads back to this one. Once five are standing the place is final and the run is lost.
        match.Report(ada, place: 6, standing: 6);
        Simulation.Run(20);

        var again = ada.Send<MatchMakingResponse>(new MatchMakingDailyTourRequest()).packet!;
        Assert.Equal((match.Id, match.Id), (again.sessionId, again.startServerPacket!.sessionId));

        match.Report(ada, place: 6, standing: 5);
        Simulation.Run(0.2);
        Assert.Equal(ErrorCode.DAILY_LOSE, ada.Send<MatchMakingResponse>(new MatchMakingDailyTourRequest()).ErrorCode);
    }

    [Fact]
    public void A_run_has_tables_of_its_own_and_one_that_midnight_has_ended_is_not_lost_tomorrow()
    {
        var bob = Join("Bob");
        Services.Change(ada.Id, account => account[STAT_LEVEL] = 3);
        Enter(1, 0);
        int hers = ada.Send<MatchMakingResponse>(new MatchMakingDailyTourRequest()).packet!.sessionId;
        Assert.NotEqual(hers, bob.Send<MatchMakingResponse>(new MatchMakingRequest()).packet!.sessionId);

        ada.WaitUntil(() => Services.Launcher.Running.Count == 2 && IsPlaying(ada), "her match");
        var match = Services.Launcher.Running.Select(world => world.Find<BattleServerDouble>()!).Single(server => server.Id == hers);
        // Her match began yesterday and is lost today. The run it belonged to ended at midnight,
        // so the loss must not mark today's tournament as lost.
        Services.World.Clock.SetDate(Services.Running.Now.Date.AddDays(1));
        match.Report(ada, place: 8, standing: 7);
        Simulation.Run(0.5);

        Assert.False(IsPlaying(ada) || Stored(ada).Tournament.daily.isLosed);
    }

    [Fact]
    public void Midnight_reaches_a_player_who_is_there()
    {
        Services.Change(ada.Id, account => account[STAT_LEVEL] = 3);
        Enter(1, 0);
        DateTime tomorrow = Services.Running.Now.Date.AddDays(1);
        Services.World.Clock.SetDate(tomorrow.AddSeconds(-2));
        Simulation.Run(1);

        // Set on the client in the last second before midnight, so that the values checked below
        // can only come from the change of day.
        ada.Me.Statistics.AdsCountReduceTimeChest = ada.Me.Statistics.AdsCountViewWoodenChest = 3;
        ada.Me.Currency.CrownFill = 0;
        var rewards = ada.Hear(MessageType.OnUpdateOnlineReward);
        Simulation.Run(2);

        Assert.Equal((0, 0), (ada.Me.TournamentModel.daily.curId, ada.Me.TournamentModel.daily.joinCount));
        Assert.Equal((0, 0, 100),
            (ada.Me.Statistics.AdsCountReduceTimeChest, ada.Me.Statistics.AdsCountViewWoodenChest, ada.Me.Currency.CrownFill));
        Assert.Equal((tomorrow, false), ada.Ask(() => (GlobalTimer.timeServer.Date, ada.Me.IsDailyDealRefeshable())));
        Assert.Single(rewards);
        Assert.Empty(Simulation.Errors);
    }

    /// <summary>
    /// What counts is the time since the date changed, not the hour of the day: 29 seconds after
    /// the change a trade is refused and at 31 it is accepted, at midnight as well as at noon.
    /// </summary>
    [Theory]
    [InlineData(0, 0, ErrorCode.EXCHANGE_ITEM_INVALID_INDEX)]
    [InlineData(0, 29, ErrorCode.EXCHANGE_ITEM_INVALID_INDEX)]
    [InlineData(0, 31, ErrorCode.OK)]
    [InlineData(12, 0, ErrorCode.EXCHANGE_ITEM_INVALID_INDEX)] // the host has changed the date, or his machine has slept
    [InlineData(12, 31, ErrorCode.OK)]
    public void Nobody_trades_while_a_press_of_yesterday_may_still_be_on_its_way(int hour, int secondsLater, ErrorCode answer)
    {
        Services.MakeRich(ada.Id);
        Services.World.Clock.SetDate(Services.Running.Now.Date.AddDays(1).AddHours(hour));
        Simulation.Run(secondsLater);
        Assert.Equal(answer, ada.Send<ExchangeItemResponse>(new ExchangeItemRequest(0)).ErrorCode);
    }

    [Fact]
    public void A_game_that_is_left_open_for_days_gets_each_of_them()
    {
        for (int day = 0; day < 4; day++)
        {
            Services.World.Clock.SetDate(Services.Running.Now.AddDays(1));
            Simulation.Run(1);
            // The client's daily deal has to match the stored one after each change of date, not
            // just after the first.
            Assert.Equal(Stored(ada).Common.dailyDeal!.dt, ada.Me.dailyDeal!.dt);
        }

        Assert.Empty(Simulation.Errors);
    }

    /// <summary>
    /// MatchSearch.Open takes no client, so it has to run inside client.Ask to search for that
    /// player.
    /// </summary>
    private static MatchSearch Search(BareClient client) => client.Ask(() =>
    {
        var search = MatchSearch.Open();
        search.Begin();
        return search;
    });

    private bool IsPlaying(BareClient client) => Services.Running.Matches.IsPlaying(client.Id);

    /// <summary>
    /// The gems are the price the client expects to pay. The services compare it with their own, so
    /// -5 for a free entry gives WRONG_GEM_PRICE.
    /// </summary>
    private ErrorCode Enter(int id, int gems) => ada.Send<JoinDailyTournamentResponse>(new JoinDailyTournamentRequest(id, gems)).ErrorCode;
}
