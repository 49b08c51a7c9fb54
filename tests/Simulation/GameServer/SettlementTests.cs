/*
 * Checks how the services settle a match: who gets which place, what it pays, and that it pays
 * once whatever restarts, repeats or is cut off. A test seats players with Play, lets a double of
 * the battle server send standings with Report or Say, and fetches the result by claiming,
 * quitting or resuming. AssertPaidOnce and AssertClientAgrees then compare the answer, the stored
 * account and the client's own numbers. Time is simulated and moves when the simulation runs, so a
 * message needs a short Run before its effect can be expected. Places are counted from 1 in the
 * tests, whereas idxRank in the answers starts at 0.
 */
using Quellmark.Game;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations.GameServer;

public sealed class SettlementTests : Club
{
    /// <summary>
    /// The gold that a new account holds. Expected balances are this plus the reward, so it has to
    /// match what the services give at enrolment.
    /// </summary>
    private const int StartGold = 200;

    /// <summary>
    /// Indexed by place, 1 to 8, with an unused 0 in front so that no subtraction is needed. These
    /// are the sums for a match of full length: third place brings 35 gold and, in the next table,
    /// 45 experience.
    /// </summary>
    private static readonly int[] goldByPlace = [0, 60, 45, 35, 30, 20, 15, 10, 10];
    private static readonly int[] expByPlace = [0, 60, 50, 45, 40, 30, 25, 20, 15];

    /// <summary>
    /// Not readonly, because Restart hands back a new client and the helpers below must use that
    /// one from then on.
    /// </summary>
    private BareClient ada;

    public SettlementTests() => ada = Join("Ada");

    [Fact]
    public void A_fallen_king_is_paid_once_however_often_it_is_reported_and_claimed()
    {
        var match = Play(ada);
        // With eight standing, place 3 is only an interim one. She counts as fallen when fewer
        // stand than her place says, as with place 3 and two standing further down.
        match.Report(ada, place: 3, standing: 8);
        Assert.Equal(ErrorCode.BATTLE_NOT_FINISHED, Claim(match).ErrorCode);
        Assert.False(ada.Send<CheckStatusBattleResponse>(new CheckStatusBattleRequest(match.Id)).IsOver);

        match.Report(ada, place: 3, standing: 2);
        // A doubled piece and an impossible one are sent on purpose. The account must count pieces
        // 1 and 2 once each and leave out -7.
        var first = Claim(match, pieces: [1, 1, 2, -7]).rewardData;
        // A better place that is reported after she has fallen must change nothing, nor may the
        // end of the match pay her a second time.
        match.Report(ada, place: 2, standing: 1);
        match.End();
        // Piece 1 is named again here. That its count stays at 1 shows that the second claim was
        // answered from the settled result and not booked anew.
        var second = Claim(match, pieces: [1]).rewardData;

        Assert.Equivalent(first, second);
        Assert.Equivalent(first, ada.Send<QuitBattleResponse>(new QuitBattleRequest(match.Id)).rewardData);
        Assert.True(ada.Send<CheckStatusBattleResponse>(new CheckStatusBattleRequest(match.Id)).IsOver);
        Assert.Equal([(1, 1), (2, 1)], Stored(ada).Common.chessUsed!.Select(piece => (piece.id, piece.c)));
        AssertPaidOnce(match, place: 3);
        Assert.Empty(Simulation.Errors);
    }

    [Theory]
    [InlineData("client", true)]
    [InlineData("client", false)]
    [InlineData("services", true)]
    [InlineData("services", false)]
    public void A_match_is_paid_once_across_a_restart(string of, bool isOverBefore)
    {
        var match = Play(ada);
        match.Report(ada, place: 1, standing: isOverBefore ? 1 : 4);
        // The first report has to arrive before anything is restarted, or the cases in which the
        // match was already over would not be tested.
        Simulation.Run(0.5);

        if (of == "client")
            ada = Restart(ada);
        else
            RestartServices(match);

        // Repeats the winning report after the restart. Where the match was over before, this is a
        // duplicate that must not pay again; where four still stood, it is the report that settles
        // it.
        match.Report(ada, place: 1, standing: 1);
        match.End();
        Simulation.Run(0.5);

        Assert.Equal(0, Resume(match).packet!.rewardData!.idxRank);
        // The match must be described after a restart exactly as it was at the beginning.
        Assert.All(match.Briefings, again => Assert.Equivalent(match.Briefings[0], again));
        AssertPaidOnce(match, place: 1);
    }

    [Fact]
    public void A_player_who_comes_back_gets_his_ticket_even_from_services_that_have_been_restarted()
    {
        var match = Play(ada);
        match.Report(ada, place: 1, standing: 4);
        ada = Restart(ada);
        // The ticket is not made anew: it has to equal the one that follows from the first
        // briefing, before and after the services restart.
        Assert.Equivalent(match.Briefings[0].For(ada.Id), Resume(match).packet!.connectionInfo);

        RestartServices(match);
        Assert.Equivalent(match.Briefings[0].For(ada.Id), Resume(match).packet!.connectionInfo);
        match.Report(ada, place: 4, standing: 3);
        AssertPaidOnce(match, place: 4);
    }

    /// <summary>
    /// The cases differ in whom she tells and in how many still stand. With five standing, leaving
    /// makes her fifth. With 0 nothing has been reported yet, so she comes last of eight and is
    /// paid nothing.
    /// </summary>
    [Theory]
    [InlineData("says so", 0, 8)]
    [InlineData("says so", 5, 5)]
    [InlineData("tells both", 5, 5)]
    [InlineData("tells only the battle server", 5, 5)]
    [InlineData("leaves a dead table for another match", 5, 5)]
    public void Who_leaves_early_comes_after_all_who_still_stand(string how, int standing, int place)
    {
        var match = Play(ada);

        if (standing > 0)
            match.Report(ada, place: 1, standing);

        // Time goes by after the standings, so that the place has to come from what was last
        // reported and not from a message still on its way.
        Simulation.Run(16);

        // Matches both "tells both" and "tells only the battle server"; the first of them also
        // sends the request further down.
        if (how.StartsWith("tells"))
            match.ReportQuit(ada);

        Simulation.Run(0.5);

        // In the last case she first claims and is told that the match is not finished, and only
        // then sits down at another table. Taking a new seat is what gives up the old one.
        if (how is "says so" or "tells both")
            ada.Send<QuitBattleResponse>(new QuitBattleRequest(match.Id));
        else if (how == "leaves a dead table for another match" && Claim(match).ErrorCode == ErrorCode.BATTLE_NOT_FINISHED)
            Play(ada);

        // His seat plays on without him, and wins.
        match.Report(ada, place: 1, standing: 1);
        // The seat's later victory is delivered before anything is checked, so a place that was
        // not fixed when she left would show up here as first.
        Simulation.Run(5);

        // The result appears unasked only if she told the battle server alone. In the other cases
        // no dialog may open by itself.
        Assert.Equal(how == "tells only the battle server" ? 1 : 0,
            ada.Shown.Dialogs.Count(shown => shown.Name == UIDialogName.ResultDialog));
        AssertPaidOnce(match, place, isPlayed: standing > 0);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Friends_who_leave_together_get_a_place_each(bool isRanked)
    {
        // The order matters: they quit one after another, so the first gets the eighth place,
        // idxRank 7, and the last the fifth, idxRank 4.
        BareClient[] friends = [ada, Join("Bob"), Join("Cleo"), Join("Dora")];
        var match = Play(friends);

        // The same places must result when standings have already named her first among eight.
        if (isRanked)
            match.Report(ada, place: 1, standing: 8);

        Simulation.Run(0.5);

        Assert.Equal([7, 6, 5, 4], friends.Select(
            friend => (int)friend.Send<QuitBattleResponse>(new QuitBattleRequest(match.Id)).rewardData!.idxRank));
    }

    /// <summary>
    /// The battle server dies without a last word. What counts is the report that had arrived:
    /// place 2 while six stood.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void When_the_battle_server_is_killed_everybody_keeps_the_place_that_he_had(bool withTheServices)
    {
        var match = Play(ada);
        match.Report(ada, place: 2, standing: 6);
        Simulation.Run(0.5);
        Simulation.Kill(match.World);

        if (withTheServices)
            Services.Restart();

        Simulation.Run(0.5);
        // Checked after half a second, so the match must be settled by then, whether the services
        // noticed the loss themselves or found the match at their restart.
        Assert.False(Services.Running.Matches.IsPlaying(ada.Id));
        // After a restart her client needs time to link up again before AssertPaidOnce can ask for
        // anything; without one there is nothing to wait for.
        Simulation.Run(withTheServices ? 7 : 0);
        AssertPaidOnce(match, place: 2);
    }

    /// <summary>
    /// playsOn says whether Bob's seat is still unsettled at the end. Leaving before a sleep of 15
    /// minutes (0.25 hours) or of nine hours settles it, while one of 6 minutes (0.1 hours) does
    /// not.
    /// </summary>
    [Theory]
    [InlineData("leaves", 9, false)]
    [InlineData("leaves", 0.25, false)]
    [InlineData("leaves", 0.1, true)]
    [InlineData("waits", 9, true)]
    [InlineData("waits and loses his line again", 9, true)]
    [InlineData("had left long before", 9, true)]
    [InlineData("leaves", 9, false, true)]
    [InlineData("waits", 9, true, true)]
    public void Who_leaves_while_the_hosts_machine_sleeps_keeps_the_place_that_he_had(
        string guest, double hours, bool playsOn, bool wakesInBetween = false)
    {
        var bob = Join("Bob");
        var match = Play(ada, bob);
        match.Report(bob, place: 2, standing: 6);
        // The line is cut and not closed, so the services see silence and no farewell. Only then
        // does the machine sleep, 2 seconds later, or 75 for the guest who had left long before.
        Simulation.Cut(bob.World);
        Simulation.Run(guest == "had left long before" ? 75 : 2);
        Simulation.Sleep(TimeSpan.FromHours(hours));

        // A waking of 40 seconds with a second, short sleep after it must not change the outcome
        // of the same case without it.
        if (wakesInBetween)
        {
            Simulation.Run(40);
            bob.Do(() => bob.Link.CallOn());
            Simulation.Sleep(TimeSpan.FromMinutes(1));
        }

        Simulation.Run(12);
        // Gives the line back to both guests who wait. The second Cut takes it away again, 18
        // seconds later, from the one who loses it again, since only plain "waits" passes that
        // test.
        Simulation.Cut(bob.World, isCut: !guest.StartsWith("waits"));
        Simulation.Run(18);
        Simulation.Cut(bob.World, isCut: guest != "waits");
        Simulation.Run(20);

        // No reward means that the seat is still his. Otherwise idxRank 1 is the second place that
        // he held before the sleep, and Ada's match has to go on either way.
        Assert.Equal(playsOn ? null : 1, (int?)Services.Running.Matches.SeatOf(match.Id, bob.Id)!.Reward?.idxRank);
        Assert.True(Services.Running.Matches.IsPlaying(ada.Id));
    }

    /// <summary>
    /// Four sleeps of 30 minutes, each followed by 30 seconds awake. No single waking is long, yet
    /// Bob's absence has to be settled in the end, at the place he had.
    /// </summary>
    [Fact]
    public void A_hosts_machine_that_wakes_for_a_moment_again_and_again_does_not_keep_the_others_at_the_table()
    {
        var bob = Join("Bob");
        var match = Play(ada, bob);
        match.Report(bob, place: 2, standing: 6);
        Simulation.Cut(bob.World);

        for (int i = 0; i < 4; i++)
        {
            Simulation.Sleep(TimeSpan.FromMinutes(30));
            Simulation.Run(30);
        }

        Assert.Equal(1, (int?)Services.Running.Matches.SeatOf(match.Id, bob.Id)!.Reward?.idxRank);
        Assert.True(Services.Running.Matches.IsPlaying(ada.Id));
    }

    [Fact]
    public void Standings_that_are_none_settle_nothing_and_no_match_runs_for_ever()
    {
        var match = Play(ada);
        string[] strangers = [.. Enumerable.Repeat("somebody", GameConst.Seats)];
        match.Begin(round: 9);

        // Unusable standings: nine entries where a table has eight seats, no hit points, null in
        // one or both lists, and eight seats without her. Hit points of zero would mean a fallen
        // king if any of them were believed.
        foreach (var (ids, kings) in ((string[]?, short[]?)[])
            [([ada.Id, .. strangers], new short[9]), ([ada.Id], []), ([ada.Id], null), (null, null), (strangers, new short[8])])
        {
            match.Say(BattleServerDouble.Message(MessageToServer.ROUND_REWARD,
                new RoundRewardPacket { sessionId = match.Id, listUserId = ids, userHPs = kings }.Serialize));
            Simulation.Run(0.2);
            Assert.True(Services.Running.Matches.IsPlaying(ada.Id));
        }

        // Set while the match is running and applied to it: after 31 seconds it has passed the
        // limit of 30, and its battle server must be gone although no valid result ever came.
        Services.World.Set(Simulation.Deployment with { LongestMatch = 30 });
        Simulation.Run(31);
        Assert.Empty(Services.Launcher.Running);
        Assert.Empty(Simulation.Errors);
    }

    [Fact]
    public void A_match_that_dies_in_its_first_round_costs_and_brings_nothing()
    {
        var match = Play(ada);
        match.Begin(round: 1);
        match.Say(match.Standings(ada.Id, place: 1, standing: 7, seconds: 20));
        // Lets the standings arrive, so it is the round that makes the match worthless here and
        // not a lack of news.
        Simulation.Run(0.1);
        Simulation.Kill(match.World);
        Simulation.Run(0.5);

        Assert.Equal(ErrorCode.BATTLE_INSTANCE_NULL, Claim(match).ErrorCode);
        Assert.Equal(ErrorCode.BATTLE_INSTANCE_NULL, Resume(match).ErrorCode);
        // Neither the count of matches nor the gold has moved. She is also free to play again, as
        // the different id of the next match shows.
        Assert.Equal((0, StartGold), (Stored(ada)[STAT_TOTAL_MATCHES], Stored(ada).Holds(GOLD)));
        Assert.NotEqual(match.Id, Play(ada).Id);
    }

    /// <summary>
    /// The seat is counted from 1. A leader alone gets 2, since nobody wins. Four equals share
    /// places 1 to 4, whose mean of 2.5 becomes 3, and eight equals get 5 from 4.5, so halves go
    /// up. Seat 7 with 88 stands alone in seventh place.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 90, 80, 70, 0, 0, 0, 0, 0 }, 2)]
    [InlineData(1, new[] { 100, 100, 100, 100, 92, 90, 88, 0 }, 3)]
    [InlineData(4, new[] { 100, 100, 100, 100, 92, 90, 88, 0 }, 3)]
    [InlineData(7, new[] { 100, 100, 100, 100, 92, 90, 88, 0 }, 7)]
    [InlineData(2, new[] { 100, 100, 100, 100, 100, 100, 100, 100 }, 5)]
    public void Nobody_wins_a_match_that_is_cut_short_and_equals_share_the_mean_of_their_places(int seat, int[] hitPoints, int place)
    {
        var match = Play(ada);
        match.Begin(round: 2);
        match.Say(match.Standings(ada.Id, seat, hitPoints));
        Simulation.Run(0.5);

        // An orderly end, not a kill: the services get to quit before the next ones start and are
        // asked for the result.
        using (Services.World.Enter())
            Services.World.Quit();

        Services.Restart();
        Simulation.Run(7);
        Assert.Equal(place - 1, Resume(match).packet!.rewardData!.idxRank);
    }

    /// <summary>Place 2 is worth 45 gold, 50 experience, 2 crowns and 28 points.</summary>
    [Theory]
    [InlineData(1, 20, 1, 1, 0, 0)]
    [InlineData(2, 60, 4, 5, 0, 28)]
    [InlineData(9, 300, 22, 25, 1, 28)]
    [InlineData(10, 599, 44, 49, 1, 28)]
    [InlineData(10, 600, 45, 50, 2, 28)]
    [InlineData(20, 1500, 45, 50, 2, 28)]
    [InlineData(20, 1500, 45, 50, 2, 7, short.MaxValue - 7)]
    public void A_match_pays_by_its_length_and_its_place_counts_after_the_first_fight(
        byte round, int seconds, int gold, int exp, int crowns, int points, int pointsBefore = 0)
    {
        Services.Change(ada.Id, account => account[STAT_RANK_POINT] = pointsBefore);
        var match = Play(ada);
        match.Begin(round);
        // The reward grows with the seconds up to 600 and is cut to whole numbers. At 60 seconds,
        // 45 gold become 4.5 and thus 4, and 50 experience become 5; at 599 it is 44 and 49. After
        // 1500 seconds it is no more than at 600.
        match.Say(match.Standings(ada.Id, place: 2, standing: 1, seconds));
        var reward = Claim(match).rewardData;

        // Points do not depend on the length but on the round: none in the first, 28 later. The
        // last case starts 7 below the largest short, so only 7 can be added.
        Assert.Equal((StartGold + gold, exp, crowns, points),
            (Stored(ada).Holds(GOLD), reward.expBalanceChanged, reward.crownBalanceChanged, reward.rankPointBalanceChanged));
        AssertClientAgrees();
    }

    [Fact]
    public void Matches_that_are_given_up_at_once_bring_nothing_and_cost_points()
    {
        Services.Change(ada.Id, account => account[STAT_RANK_POINT] = 60);

        // Each turn sits down at a new table and quits it at once. The three count as played, yet
        // gold and experience stay as they were, and the 60 points are gone.
        for (int i = 0; i < 3; i++)
            ada.Send<QuitBattleResponse>(new QuitBattleRequest(Play(ada).Id));

        Assert.Equal((3, StartGold, 0, 0),
            (Stored(ada)[STAT_TOTAL_MATCHES], Stored(ada).Holds(GOLD), Stored(ada)[STAT_EXP], Stored(ada)[STAT_RANK_POINT]));
    }

    [Fact]
    public void Boosters_a_level_a_new_rank_and_the_video_reach_the_client_as_the_store_has_them()
    {
        // Puts the account just below a new rank and level and gives it one experience booster and
        // two crown boosters, so that a single victory touches all of them.
        Services.Change(ada.Id, account =>
        {
            account.Grant([new(Boosters.Exp, 1), new(Boosters.Crown, 2)]);
            (account[STAT_RANK_POINT], account[STAT_EXP], account[STAT_LEVEL]) = (90, 300, 4);
        });

        // The account was changed behind the client's back, so she logs in again before the
        // client's numbers are compared with the store.
        ada = Restart(ada);
        int crowns = Stored(ada).Holds(CROWN);
        // Before any match there is no result to which the video's bonus could belong.
        Assert.Equal(ErrorCode.BATTLE_INSTANCE_NULL, Bonus().ErrorCode);

        var match = Play(ada);
        match.Report(ada, place: 1, standing: 1);
        var reward = Claim(match).rewardData;

        // 60 for the victory and 60 more from the booster take her from 300 to 420. The 40 points
        // of a first place take her from 90 to 130 and so to rank 1.
        Assert.Equal((60, 60, 420), (reward.expBalanceChanged, reward.expBoosterReward, reward.newExp));
        Assert.Equal((5, 1, 130, 1, 1),
            (reward.level, reward.levelBalanceChanged, reward.newRankPoint, reward.newRank, reward.rankBalanceChanged));

        // For the place, the booster's last two, and the new rank.
        Assert.Equal((3, 2, crowns + 3 + 2 + 3, 97),
            (reward.crownBalanceChanged, reward.crownBoosterReward, reward.newCrown, reward.newCrownFill));
        // The bonus equals the 60 experience and 3 crowns of the place alone, without what
        // boosters and the new rank had added.
        Assert.Equal((60, 3), (Bonus().packet.expReward, Stored(ada).Holds(CROWN) - reward.newCrown));
        Assert.Equal(ErrorCode.CLAIM_REWARD_ALREADY, Bonus().ErrorCode);
        // Neither count can be negative, so a sum of 0 means that the boosters are used up in the
        // client as well as in the store.
        Assert.All([Boosters.Exp, Boosters.Crown],
            booster => Assert.Equal(0, ada.Me.Inventory.boosters.GetValueOrDefault(booster) + Stored(ada).Holds(booster)));
        AssertClientAgrees();

        AdsBattleRewardResponse Bonus() => ada.Send<AdsBattleRewardResponse>(new AdsBattleRewardRequest());
    }

    [Fact]
    public void The_video_doubles_the_result_that_was_told_last_though_the_services_have_been_restarted()
    {
        // ToList plays both matches here and in this order. Without it they would be played only
        // when the claims below go through the sequence.
        var matches = new[] { 1, 8 }.Select(place =>
        {
            var match = Play(ada);
            match.Report(ada, place, standing: place - 1);
            Simulation.Run(0.5);
            return match;
        }).ToList();

        // AsEnumerable selects the Reverse that returns a sequence; the list's own one works in
        // place and returns nothing. The eighth place is claimed first and the victory last, so
        // the bonus after the restart must be 60 and not 15.
        Assert.Equal([15, 60], matches.AsEnumerable().Reverse().Select(match => (int)Claim(match).rewardData.expBalanceChanged));
        Services.Restart();
        Simulation.Run(7);
        Assert.Equal(60, ada.Send<AdsBattleRewardResponse>(new AdsBattleRewardRequest()).packet.expReward);
    }

    [Fact]
    public void A_reward_that_is_fetched_in_the_next_season_does_not_bring_the_old_points_back()
    {
        var match = Play(ada);
        // Her client is gone before the result arrives, so the reward waits for her in the
        // services.
        Simulation.Kill(ada.World);
        match.Report(ada, place: 1, standing: 1);
        Simulation.Run(0.5);
        // The clock moves only after the match has been settled. The 40 points thus belong to the
        // old season: the answer still tells of them, while the stored account stands at 0.
        Services.World.Clock.SetDate(LocalServices.Accounts.Calendar.EndOfSeason(Services.Running.Now));
        ada = Restart(ada);

        Assert.Equal((40, 0), (Resume(match).packet!.rewardData!.newRankPoint, Stored(ada)[STAT_RANK_POINT]));
        AssertClientAgrees();
    }

    [Fact]
    public void A_battle_server_stays_for_its_players_and_no_longer()
    {
        var match = Play(ada);
        Simulation.Kill(ada.World);
        Simulation.Run(20);
        // Twenty seconds without its player do not end the battle server, because her seat is
        // still in play.
        Assert.Single(Services.Launcher.Running);

        // She falls while away, and as nobody else is left to wait for, the battle server must be
        // gone within four seconds.
        match.Report(ada, place: 8, standing: 7);
        Simulation.Run(4);
        Assert.Empty(Services.Launcher.Running);
    }

    /// <summary>
    /// Quitting settles the only seat of a player, so the battle server has to end although her
    /// client is still connected to the services.
    /// </summary>
    [Fact]
    public void A_match_that_its_player_has_given_up_frees_its_port_though_he_is_still_there()
    {
        var match = Play(ada);
        ada.Send<QuitBattleResponse>(new QuitBattleRequest(match.Id));
        Simulation.Run(4);
        Assert.Empty(Services.Launcher.Running);
    }

    [Fact]
    public void A_promotion_is_shown_beside_the_rank_up_to_which_there_were_rewards_before()
    {
        // Ten points below the new rank as the later cases show it, so that the 40 for a victory
        // are enough for a promotion.
        Services.Change(ada.Id, account => account[STAT_RANK_POINT] = 90);
        var match = Play(ada);
        match.Report(ada, place: 1, standing: 1);

        var reward = Claim(match).rewardData;
        // The answer carries the rewarded rank as it was before this match, 0, while the store
        // already holds 1. The client can thus tell that the promotion is new.
        Assert.Equal((1, 0, 1), (reward.newRank, reward.RankRewarded, Stored(ada)[STAT_RANK_REWARDED]));

        // Falling and rising again is no trade.
        Services.Change(ada.Id, account => (account[STAT_RANK], account[STAT_RANK_POINT]) = (0, 90));
        int crowns = Stored(ada).Holds(CROWN);
        match = Play(ada);
        match.Report(ada, place: 1, standing: 1);
        reward = Claim(match, pieces: [.. Enumerable.Range(1, 50)]).rewardData;
        // Fifty different pieces were claimed, and only 16 may enter the account.
        Assert.Equal(16, Stored(ada).Common.chessUsed!.Count);
        // The crowns grow by those for the place alone: the rank has been reached again, but its
        // reward was given the first time.
        Assert.Equal((1, crowns + reward.crownBalanceChanged), (reward.newRank, Stored(ada).Holds(CROWN)));
    }

    /// <summary>
    /// Runs the simulation first, so that reports sent just before have arrived when the claim is
    /// answered. It asks through the current client, which may be a restarted one.
    /// </summary>
    private ClaimBattleRewardResponse Claim(BattleServerDouble match, int[]? pieces = null)
    {
        Simulation.Run(0.2);
        return ada.Send<ClaimBattleRewardResponse>(new ClaimBattleRewardRequest(match.Id, pieces));
    }

    /// <summary>
    /// Unlike Claim it does not let time pass first, so a caller who has just sent a report has to
    /// run the simulation himself.
    /// </summary>
    private ResumeBattleResponse Resume(BattleServerDouble match) => ada.Send<ResumeBattleResponse>(new ResumeBattleRequest(match.Id));

    /// <summary>
    /// The seven seconds give client and battle server time to call again. Both links are checked
    /// here, so that a later failure is not mistaken for one of the settlement.
    /// </summary>
    private void RestartServices(BattleServerDouble match)
    {
        Services.Restart();
        Simulation.Run(7);
        Assert.True(ada.Link.IsConnectedServerAPI);
        Assert.True(match.IsLinked);
    }

    /// <summary>
    /// Claims once more itself, which must change nothing. It expects an account whose only settled
    /// match is this one: for place 3 that is idxRank 2, 235 gold and 45 experience, or the
    /// untouched 200 and 0 if the match was not played.
    /// </summary>
    private void AssertPaidOnce(BattleServerDouble match, int place, bool isPlayed = true)
    {
        Assert.Equal(place - 1, Claim(match).rewardData.idxRank);
        var account = Stored(ada);

        Assert.Equal((1, StartGold + (isPlayed ? goldByPlace[place] : 0), isPlayed ? expByPlace[place] : 0),
            (account[STAT_TOTAL_MATCHES], account.Holds(GOLD), account[STAT_EXP]));
        AssertClientAgrees();
    }

    /// <summary>
    /// Waits for the pushes on their way, then compares what the client shows with the store. Both
    /// sides are lists in the same order, so a value added to one needs its partner at the same
    /// position in the other.
    /// </summary>
    private void AssertClientAgrees()
    {
        Simulation.Run(0.5);
        var (account, purse, numbers) = (Stored(ada), ada.Me.Currency, ada.Me.Statistics);

        Assert.Equal([.. new[] { GOLD, GEM, CROWN, CROWN_FILL }.Select(account.Holds)],
            [purse.Gold, purse.Gem, purse.Crown, purse.CrownFill]);
        Assert.Equal(
            [.. new[] { STAT_EXP, STAT_LEVEL, STAT_RANK, STAT_RANK_POINT, STAT_WIN, STAT_TOTAL_MATCHES }.Select(name => account[name])],
            (int[])[numbers.Exp, numbers.Level, numbers.Rank, numbers.RankPoint, numbers.Win, numbers.TotalMatches]);
    }
}
