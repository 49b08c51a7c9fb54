/*
 * Tests the accounts of the local services against a clock that the tests move at will: purchases,
 * daily and seasonal changes, friendships, chests, levels, failed work, links and lookups. A
 * Counter holds the simulation with its services; some tests send requests as a client through it,
 * others work directly on the running services. A Visit wraps one player, whose requests are
 * checked together with the change or the error that they should bring. After SkipTo the tests
 * call Has, even with an empty action, before they read ada.Me, because only then has the account
 * met the new date.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;
using StoredAccount = Quellmark.LocalServices.Accounts.Account;

namespace Quellmark.Simulations.Services;

/// <summary>
/// xUnit makes a new instance for each case, so each begins with fresh services and its own clock,
/// and Dispose ends them.
/// </summary>
public sealed class AccountTests : IDisposable
{
    private readonly Counter counter = new();

    public void Dispose() => counter.Dispose();

    [Fact]
    public void A_new_player_has_the_starter_things_and_keeps_what_he_buys_through_a_restart_of_everything()
    {
        var first = counter.Join("a device");
        var (me, owned) = (first.Me, first.Me.Inventory);

        Assert.Equal((200, 60, 1), (me.Currency.Gold, me.Currency.Gem, me.giftboxes.Count));
        Assert.Equal(["king_1", "arena_0", "avatar_0"], [.. owned.listKings.Keys, .. owned.listArenas.Keys, .. owned.listAvatars.Keys]);
        Assert.StartsWith("Guest", counter.Services.Account(first.Id).Name);

        counter.Ask<BuyGoldResponse>(first, new BuyGoldRequest(1));
        // Program and services both end, so whatever the second login shows must have been stored.
        // The same device name has to lead back to the same account.
        counter.Simulation.Kill(first.World);
        counter.Services.Restart();
        var second = counter.Join("a device");

        // The 400 gold are the 200 of the start and 200 bought; the second login counts as 2.
        Assert.Equal((first.Id, 400, 2), (second.Id, second.Me.Currency.Gold, second.Me.Statistics.countLogin));
        counter.AssertInStep(second);
        Assert.Empty(counter.Simulation.Errors);
    }

    [Fact]
    public void A_day_ends_while_nobody_looks_and_a_clock_that_is_set_back_gives_nothing_twice()
    {
        var ada = new Visit(counter);
        int yesterdaysDeal = ada.Me.dailyDeal!.list![0].id;

        ada.Gets<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(0, false), "GO+50");
        // Counts other than 0, so that the zeros after midnight prove a reset.
        ada.Has(account => (account[STAT_ADS_WOODEN_CHEST], account[STAT_EXCHANGED_ITEM_1]) = (3, 1));
        // Spends nearly all of the fill, so that the 100 of the next day can only be a new
        // filling.
        counter.Services.Change(ada.Client.Id, account => account.TryPay(CROWN_FILL, 99));

        // One second past midnight, so the day has changed while no request was made.
        counter.SkipTo(new DateTime(2026, 1, 4, 0, 0, 1, DateTimeKind.Utc));
        ada.Has(_ => { });

        var counts = ada.Me.Statistics;
        Assert.Equal((100, 0, 0), (ada.Me.Currency.CrownFill, counts.AdsCountViewWoodenChest, counts.exchangedItem1));
        ada.IsRefused(new BuyDailyDealRequest(yesterdaysDeal), ErrorCode.DAILY_DEAL_ID_NOT_FOUND);
        ada.Gets<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(0, false), "GO+50");

        // Ten back from one second past midnight lies in the day before, and twenty forward is in
        // the new day again. Both rewards have been claimed, so neither step may open one again.
        ada.Waits(-10);
        ada.IsRefused(new ClaimOnlineRewardRequest(0, false), ErrorCode.ONLINE_REWARD_HAD_CLAIMED);
        ada.Waits(20);
        ada.IsRefused(new ClaimOnlineRewardRequest(0, false), ErrorCode.ONLINE_REWARD_HAD_CLAIMED);
    }

    [Fact]
    public void A_season_ends_with_a_gift_for_the_rank_and_a_fall_from_it()
    {
        var ada = new Visit(counter);
        ada.Has(account => (account[STAT_RANK], account[STAT_RANK_POINT]) = (9, 1620));

        counter.SkipTo(Calendar.EndOfSeason(counter.Now).AddDays(30));
        ada.Has(_ => { });

        Assert.Equal((6, 900), (ada.Me.Rank, ada.Me.RankPoint));
        // Assert.Single also proves that the season has left exactly one gift beside the welcome
        // gift.
        var box = Assert.Single(ada.Me.giftboxes.Values, box => box.itemId != "gift_welcome");
        // The 45 gems for rank 9 are the same number that the league table gives for id 9 in the
        // last test.
        ada.Gets<ClaimGiftBoxResponse>(new ClaimGiftBoxRequest(box.instanceId), "GE+45 CR+9");
        Assert.Equal(3, ada.Me.AvatarFrameEquipped);

        // The frame of the welcome gift is a lesser one.
        ada.Gets<ClaimGiftBoxResponse>(new ClaimGiftBoxRequest(Assert.Single(ada.Me.giftboxes).Key), change: null);
        Assert.Equal(3, ada.Me.AvatarFrameEquipped);
    }

    [Fact]
    public void Who_stays_away_falls_once_although_a_friend_looks_at_him_in_each_season()
    {
        var ada = new Visit(counter);
        string bob = ada.Meets("Bob", account => (account[STAT_RANK], account[STAT_RANK_POINT]) = (9, 1620));
        var friends = counter.Services.Running.Friends;
        // A question in each direction makes a friendship; the second one serves as the answer to
        // the first.
        Assert.True(friends.TryAsk(ada.Client.Id, bob) && friends.TryAsk(bob, ada.Client.Id));

        for (int season = 0; season < 3; season++)
        {
            counter.SkipTo(Calendar.EndOfSeason(counter.Now).AddDays(1));
            ada.Has(_ => { });
            // Three different ways to look at Bob's account while he never logs in himself. If
            // each look in a new season took ranks from him, he would end below 6.
            ada.Gets<MS_GetFriendsResponse>(new GetFriendsRequest());
            ada.Gets<GetUserProfileResponse>(new GetUserProfileRequest(bob));
            Assert.Null(counter.Call(ada.Client, BackEndCalls.GetPlayerProfile, new(bob)).Error);
        }

        Assert.Equal((6, 900), (counter.Services.Account(bob)[STAT_RANK], counter.Services.Account(bob)[STAT_RANK_POINT]));
    }

    [Fact]
    public void A_login_with_a_date_far_ahead_costs_no_day_and_no_gift()
    {
        var ada = new Visit(counter);
        DateTime now = counter.Now;
        string gift = Assert.Single(ada.Me.giftboxes).Key;
        counter.SkipTo(now.AddDays(400));
        ada.Has(_ => { });
        // The welcome gift has run out at the false date and is neither shown nor given. It must
        // not be deleted, though, because it is claimed further down when the date is right again.
        Assert.Empty(ada.Me.giftboxes);
        ada.IsRefused(new ClaimGiftBoxRequest(gift), ErrorCode.ITEM_NOT_FOUND);

        // Today and tomorrow have to bring their own deal, a full 100 and both rewards, although
        // the account has already seen a day far beyond them.
        for (int day = 0; day < 2; day++)
        {
            counter.SkipTo(now.AddDays(day));
            ada.Has(_ => { });
            Assert.Equal((now.AddDays(day).Date, 100), (Utils.ParseTime(ada.Stored.Common.dailyDeal!.dt), ada.Stored.Holds(CROWN_FILL)));
            ada.Gets<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(0, false), "GO+50");
            ada.Gets<ClaimAdsOnlineRewardResponse>(new ClaimAdsOnlineRewardRequest(0), "GE+5");
            // Takes 70 away, so that the 100 on the following day is a real refill and not what
            // was left.
            counter.Services.Change(ada.Client.Id, account => account.TryPay(CROWN_FILL, 70));
        }

        // Still there on the second day, although the login far ahead had found no gift.
        ada.Gets<ClaimGiftBoxResponse>(new ClaimGiftBoxRequest(gift), change: null);
    }

    [Theory]
    [InlineData(-100)]
    [InlineData(28)]
    [InlineData(100)]
    [InlineData(400, 35)]
    [InlineData(100, -100)]
    public void Wrong_dates_for_a_moment_cost_no_league_points_in_this_season_or_the_next(params int[] days)
    {
        var ada = new Visit(counter);
        DateTime now = counter.Now, next = Calendar.EndOfSeason(now).AddDays(2);
        Stands(5, 990);
        // Logs in at every wrong date and at last on the right one. Whatever a wrong season did to
        // the rank has to be undone or left out by then.
        SkipTo([.. days.Select(away => now.AddDays(away)), now]);
        Assert.Equal((5, 990), (ada.Me.Rank, ada.Me.RankPoint));

        Stands(9, 1620);
        SkipTo(next);
        Assert.Equal((6, 900), (ada.Me.Rank, ada.Me.RankPoint));

        Stands(8, 1440);
        // Back into the old season and forward again. The end between the two dates has already
        // cost its ranks, so crossing it a second time must cost nothing.
        SkipTo(now, next);
        Assert.Equal((8, 1440), (ada.Me.Rank, ada.Me.RankPoint));

        // The last time the date is wrong until the season after that has begun.
        Stands(2, 300);
        // A season too far and back, which must not use up the fall that is due when that season
        // really comes.
        SkipTo(next.AddDays(28), next);
        Stands(9, 1620);
        // Two wrong dates ahead, then the true one in the season after. One end has really passed,
        // so exactly one fall from 9 to 6 is due.
        SkipTo(next.AddDays(56), next.AddDays(84), next.AddDays(28));
        Assert.Equal((6, 900), (ada.Me.Rank, ada.Me.RankPoint));

        void Stands(int rank, int points) => ada.Has(account => (account[STAT_RANK], account[STAT_RANK_POINT]) = (rank, points));

        void SkipTo(params DateTime[] dates)
        {
            foreach (DateTime date in dates)
            {
                // The clock alone changes no account; the login after each date lets the services
                // compare it with what is stored.
                counter.SkipTo(date);
                ada.Has(_ => { });
            }
        }
    }

    [Theory]
    [InlineData(365)]
    [InlineData(-365)]
    public void A_wrong_year_in_which_a_season_ends_lets_nobody_fall_twice(int days)
    {
        var ada = new Visit(counter);
        DateTime end = Calendar.EndOfSeason(counter.Now).AddDays(56);

        counter.SkipTo(end.AddDays(-10));
        ada.Has(account => (account[STAT_RANK], account[STAT_RANK_POINT]) = (9, 1620));

        // Days counted from the true end. With seasons of 28 days, thirteen make 364: for 365 the
        // logins are at 360 and 366, on either side of a false end, and then at 2, just after the
        // true one. Together they may cost one fall.
        foreach (int day in (int[])[days - 5, days + 1, 2])
        {
            counter.SkipTo(end.AddDays(day));
            ada.Has(_ => { });
        }

        Assert.Equal((6, 900), (ada.Me.Rank, ada.Me.RankPoint));
    }

    [Fact]
    public void Questions_that_nobody_answers_keep_no_friend_away()
    {
        var friends = counter.Services.Running.Friends;

        // One question more than Friends.Most, each a second later than the last, so it is clear
        // which is the oldest. That one, to somebody0, gives way to the newest.
        for (int i = 0; i <= Friends.Most; i++)
        {
            counter.SkipTo(counter.Now.AddSeconds(1));
            Assert.True(friends.TryAsk("ada", $"somebody{i}"));
        }

        Assert.Equal((false, true), (friends.HasAsked("ada", "somebody0"), friends.HasAsked("ada", "somebody1")));
        // Ada has as many open questions as she can have, and yet Bob's question and her answer
        // still make them friends.
        Assert.True(friends.TryAsk("bob", "ada") && friends.TryAsk("ada", "bob"));
        Assert.Equal(["bob"], friends.Of("ada"));
    }

    [Fact]
    public void Nobody_has_more_than_a_hundred_friends_or_questions_to_answer()
    {
        var friends = counter.Services.Running.Friends;
        string[] others = [.. Enumerable.Range(0, Friends.Most + 1).Select(i => $"somebody{i}")];

        // Of 101 who ask, the last is refused because 100 questions already wait for her.
        Assert.Equal(Friends.Most, others.Count(other => friends.TryAsk(other, "ada")));
        // Her questions to the first 100 answer theirs and make them friends. The last has no
        // question open and is refused, as her list is full by then, and so is Bob after him.
        Assert.Equal(Friends.Most, others.Count(other => friends.TryAsk("ada", other)));
        Assert.False(friends.TryAsk("ada", "bob"));
    }

    [Fact]
    public void Chests_keep_the_odds_that_the_shop_shows_however_full_a_collection_is()
    {
        const int Count = 2000;
        using var _ = counter.Services.World.Enter();
        var account = new StoredAccount { Id = "somebody" };

        // One account opens all the chests, so its collection fills up on the way; the odds are
        // thus measured over empty and full collections together.
        var chests = Enumerable.Range(0, Count).Select(_ => Chests.Open(account, CHEST_CRYSTAL)).ToList();
        var cards = chests.SelectMany(chest => chest.itemsReward!).CountBy(card => Catalog.Find(card.id)!.Rarity).ToDictionary();

        // Each chest gives four cards, so 2000 chests give 8000. A chance of .30 means about 2400
        // cards, and the tolerance allows 120 more or fewer. The position in the list is the
        // rarity's number, and a rarity that never came would fail the lookup.
        foreach (var (rarity, chance) in ((double[])[.30, .38, .22, .07, .02, .01]).Index())
            Assert.Equal(chance, cards[(ItemRarity)rarity] / (4.0 * Count), tolerance: 0.015);

        Assert.Equal(0.5, chests.Count(chest => chest.gemReward > 0) / (double)Count, tolerance: 0.04);
        Assert.All(chests, chest => Assert.InRange(chest.goldReward, 200, 400));
        // Holding exactly one of each means that every avatar has turned up and none has been
        // given twice.
        Assert.All(Catalog.Of(CLASS_AVATAR), avatar => Assert.Equal(1, account.Holds(avatar.Id)));
    }

    [Fact]
    public void Experience_pays_every_level_that_it_passes_and_ends_at_the_last()
    {
        using var _ = counter.Services.World.Enter();
        var account = new StoredAccount { Id = "somebody", [STAT_LEVEL] = 1 };

        // 140 points lead from level 1 past 2 to 3, and the 10 gems and 2 crowns are what the
        // levels on the way have paid together.
        Levels.Gain(account, 140);
        Assert.Empty(account.Gifts);
        Assert.Equal((3, 10, 2), (account[STAT_LEVEL], account.Holds(GEM), account.Holds(CROWN)));

        // Far more than the last level needs: the level stops at 40, and the eight chests passed
        // on the way come as gifts.
        Levels.Gain(account, 1_000_000);
        Assert.Equal(40, account[STAT_LEVEL]);
        Assert.Equal(
            [(CHEST_GOLD, 4), (CHEST_PLATINUM, 3), (CHEST_CRYSTAL, 1)],
            account.Gifts.CountBy(gift => Catalog.FindBox(gift.ItemId)!.Chest).Select(same => (same.Key, same.Value)));
    }

    [Fact]
    public void Work_that_fails_halfway_leaves_nothing_and_tells_nobody()
    {
        var services = counter.Services.Running;
        string id = services.Enrol("Ada");
        bool wasTold = false;

        // Payment, question and message all come before the step that throws, so each of them has
        // something to take back.
        Assert.Throws<KeyNotFoundException>(() => counter.Services.Change(id, account =>
        {
            account.TryPay(GEM, 60);
            services.Friends.TryAsk(id, "another");
            services.Store.AfterCommit(() => wasTold = true);
            Chests.Open(account, "no chest");
        }));

        // A second piece of work that succeeds: a message left over from the failed one would be
        // sent with this commit and set wasTold.
        counter.Services.Change(id, _ => { });
        Assert.Equal((60, false, false), (counter.Services.Account(id).Holds(GEM), services.Friends.HasAsked(id, "another"), wasTold));
    }

    [Fact]
    public void With_a_full_disk_nothing_is_answered_that_is_not_stored()
    {
        var ada = counter.Enrol("Ada");
        var store = counter.Services.Running.Store;
        // Makes each change of an account write a large event as well, so that even a small
        // purchase needs new pages in the database.
        store.Run("CREATE TRIGGER grow AFTER UPDATE ON accounts BEGIN INSERT INTO events VALUES (NULL, 0, 0, 0, zeroblob(99999)); END");
        // Allows the database no more pages than it has now, which makes SQLite refuse to grow, as
        // it would on a full disk.
        store.Run($"PRAGMA max_page_count = {store.Number("PRAGMA page_count")}");

        Assert.NotEqual(ErrorCode.OK, counter.Ask<BuyGoldResponse>(ada, new BuyGoldRequest(1)).ErrorCode);
        // The gems that the gold would have cost are still there, so the failed purchase was taken
        // back as a whole.
        Assert.Equal(60, counter.Services.Account(ada.Id).Holds(GEM));
    }

    [Fact]
    public void An_identity_leads_to_the_account_that_has_linked_it()
    {
        var (ada, bob) = (counter.Enrol("Ada"), counter.Enrol("Bob"));
        var identity = new Identity(IdentityKind.SocialNetwork, "a token");
        // Without CreateAccount an unknown identity is an error, so the first call shows that
        // nobody has linked it yet.
        var look = new LoginRequest(identity, CreateAccount: false);

        Assert.Equal(ErrorCode.AccountNotFound, counter.Call(ada, BackEndCalls.Login, look).Error!.Code);
        Assert.Null(counter.Call(ada, BackEndCalls.Link, new(identity, ForceLink: false)).Error);
        Assert.Equal(ErrorCode.LinkedAccountAlreadyClaimed, counter.Call(bob, BackEndCalls.Link, new(identity, false)).Error!.Code);
        // ForceLink takes the identity away from Ada, so the next login leads to Bob although it
        // comes from Ada's client.
        Assert.Null(counter.Call(bob, BackEndCalls.Link, new(identity, ForceLink: true)).Error);
        Assert.Equal(bob.Id, counter.Call(ada, BackEndCalls.Login, look).Answer!.PlayFabId);
    }

    [Fact]
    public void Players_find_each_other_by_name_and_every_news_has_its_page()
    {
        var (ada, bob) = (counter.Enrol("Ada"), counter.Enrol("Bob"));

        Assert.Equal(bob.Id, counter.Call(ada, BackEndCalls.GetAccountInfo, new("BOB")).Answer!.PlayerId);
        // In a LIKE pattern this sign would match any name; here it has to count as an ordinary
        // character that nobody is called.
        Assert.Equal(ErrorCode.AccountNotFound, counter.Call(ada, BackEndCalls.GetAccountInfo, new("%")).Error!.Code);
        Assert.Equal("Marmalade", counter.Call(ada, BackEndCalls.GetPlayerProfile, new("bot_01")).Answer!.DisplayName);

        var news = counter.Call(ada, BackEndCalls.GetTitleNews, Nothing.Value).Answer![0];
        var page = ada.Ask(() => ada.World.Web.Get(AccountJson.Read<Dictionary<string, string>>(news.Body)!["url"]));
        // The page is asked for in the world of the client and arrives only with the next step, so
        // its text can be read only after this.
        counter.Simulation.Step();
        Assert.Contains("<h1>The lid is off</h1>", page.Answer!.Text);

        string rewards = counter.Call(ada, BackEndCalls.GetTitleData, Nothing.Value).Answer![TITLE_CONFIG_LEAGUES_REWARD];
        // The client's own reader loads what the services send, so the two have to agree on the
        // form of the table.
        ada.Do(() => QMConfigManager.LoadLeaguesRewardFromJson(rewards));
        Assert.Equal(45, ada.Ask(() => QMConfigManager.Tables.configLeaguesReward.GetConfigById(9)!.GemReward));

        // A clock set far back, before the news: none may be shown, and the call still has to
        // succeed with an empty list.
        counter.SkipTo(new DateTime(2000, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        Assert.Empty(counter.Call(ada, BackEndCalls.GetTitleNews, Nothing.Value).Answer!);
        Assert.Empty(counter.Simulation.Errors);
    }
}
