/*
 * Follows rewards and news from the mail and quest screens into the account: gifts, the chest of a
 * new level, rewards for staying, videos and news pages. Short cases are handed to an Errand as a
 * way to the button, the button itself and the checks that follow; longer ones open their own
 * Evening and dispose of it at the end. The class keeps no state. Amounts are compared between
 * what the screen shows and what the services have booked, so a reward must agree on both sides.
 */
using Quellmark.Client.Menu;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations;

public sealed class MailTests
{
    [Fact]
    public void A_gift_brings_its_goods_its_frame_and_then_its_chest() => new Errand(ada => ada.Press("Mail"), "gift_welcome/Open")
    {
        Then = (ada, account) =>
        {
            Assert.Equal("40 Gems 5 Crowns Golden Chest", ada.TextOf("PopupReward/Rewards"));
            ada.Back();
            // The popup lists no gold, so any gold above the starting 48,450 comes from the chest.
            // The account is read before EmptyChest runs: the gold must be booked before the chest
            // is opened on the screen.
            Assert.Equal(account.Holds(GOLD) - 48_450, ada.EmptyChest()["Gold"]);
            Assert.Equal(7, account[STAT_AVATAR_FRAME_EQUIPPED]);
            Assert.True(ada.Sees("NothingHere"));
        },
        ThenUnanswered = ada => Assert.True(ada.Sees("NothingHere")),
    }.Run();

    [Fact]
    public void The_chest_of_a_new_level_waits_in_the_mail_until_he_opens_it_himself()
    {
        using var evening = new Evening(seed: 8);
        var ada = evening.Join("Ada");
        // The account is changed on the services, so she has to return before she plays; the
        // finished game then lifts her over level 10.
        evening.Services.Change(ada.Id, Society.JustBelow(level: 10));
        ada = evening.Return(ada);
        ada.SitDown();
        evening.Finish(ada, place: 5);
        ada.WaitUntil(() => ada.Reads("chest waits in your mail"), "the news of his level");
        ada.Wait(1);
        Assert.Equal("2", ada.TextOf("PopupLevelUp/Rewards")); // the crowns; a chest has no number
        ada.Walk("PopupLevelUp/OK", "Continue");
        ada.WaitForMenu();
        Assert.Equal("3", ada.TextOf("Mail/Badge")); // with the welcome gift and the welcome page

        // Taken before the gift is opened, so that the difference in gold is the chest's share
        // alone.
        var before = evening.Services.Account(ada.Id);
        ada.Walk("Mail", "gift_level_10/Open", "PopupReward/Claim");
        var dealt = ada.EmptyChest();
        Assert.Equal(evening.Services.Account(ada.Id).Holds(GOLD) - before.Holds(GOLD), dealt["Gold"]);
        Assert.Equal("2", ada.TextOf("Mail/Badge"));
        Assert.True(ada.Ask(() => VNPlayersManager.PlayerMe!.Inventory.listKings.Count) > 1, "The chest has brought a new king.");
        Ledger.CheckScreens(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_catalogue_that_is_lost_at_the_login_is_asked_for_again_and_the_gifts_appear()
    {
        using var evening = new Evening(seed: 9);
        var (services, asked) = (evening.Services.Running, 0);
        // Must be in place before Ada joins, since the login asks for the catalogue. Requests 1
        // and 2 time out and the third gets the real answer; the count of 3 at the end also shows
        // that nobody asks on after a success.
        evening.Simulation.Serve(services.World, $"{services.Deployment.AccountAddress}/{BackEndCalls.GetCatalogItems.Name}", request =>
            ++asked < 3 ? WebAnswer.TimedOut : services.Web.Answer(request));

        var ada = evening.Join("Ada");
        ada.Press("Mail");
        ada.WaitFor("gift_welcome/Open");
        ada.Wait(5);
        Assert.Equal(("2", 3), (ada.TextOf("Mail/Badge"), asked));
    }

    [Theory]
    [InlineData("PopupReward/Claim", 50)]
    [InlineData("PopupReward/Ads", 100)]
    public void Staying_is_rewarded_and_a_video_doubles_it(string button, int gold) => new Errand(OpenFirstReward, button)
    {
        Then = (ada, account) =>
        {
            Assert.Equal((48_450 + gold, 12_460), (account.Holds(GOLD), account.Holds(GEM)));
            Assert.Equal(gold == 100, ada.Sees("Interlude"));
            Assert.True(ada.Sees("Slot0/Collected") && ada.Sees("Slot2/Later"));
            // The next reward ripens after five minutes, counted from this claim; a few seconds
            // later the clock reads 0:04:5x. The reward after it has no countdown yet.
            Assert.StartsWith("0:04:5", ada.TextOf("Slot1/Countdown"));
        },
    }.Run();

    [Fact]
    public void A_video_is_rewarded() => new Errand(ada => ada.Press("Quest"), "Watch")
    {
        Then = (ada, account) =>
        {
            ada.Press("PopupReward/Claim");
            // Five gems on top of the starting 12,460; the next video is then an hour away.
            Assert.Equal(12_465, account.Holds(GEM));
            Assert.StartsWith("0:59:", ada.TextOf("Watch"));
        },
    }.Run();

    [Fact]
    public void A_whole_day_of_rewards_ripens_one_after_the_other_and_the_video_comes_back()
    {
        using var evening = new Evening(seed: 5);
        var ada = evening.Join("Ada");
        ada.Press("Quest");

        for (int slot = 0; slot < 6; slot++)
        {
            // A video can be watched again after an hour. Between the two slots lie five sleeps of
            // 46 minutes, 230 in all, so it is ready for the last one.
            if (slot is 0 or 5)
            {
                ada.Press("Watch");
                ada.Press("PopupReward/Claim");
            }

            ada.Press($"Slot{slot}");
            ada.Press("PopupReward/Claim");
            ada.WaitFor($"Slot{slot}/Collected", seconds: 2);
            Assert.False(ada.Sees("PopupQuest/Claim"));

            evening.Simulation.Sleep(TimeSpan.FromMinutes(46));
            ada.Wait(1);
        }

        // The chest need not hold gems, and a missing entry counts as 0. The two videos are the 2
        // * 5 in the sum below.
        int found = ada.EmptyChest().GetValueOrDefault("Gems");
        Assert.Equal(60 + 5 + 10 + 2 * 5 + found, evening.Services.Account(ada.Id).Holds(GEM));
        Assert.True(ada.Reads("That is all for today"));
        Ledger.CheckAcrossRestart(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void News_are_read_in_the_game_or_on_the_web_and_no_other_address_is_opened()
    {
        using var evening = new Evening(seed: 6);
        var phone = new Phone("Ada");
        var ada = evening.Join("Ada", phone.PutUnder);

        // The entries differ in what their address may do: a web address with a space, a local
        // file, a path that climbs out of its folder, and an entry whose version 0.1 keeps it off
        // the list.
        ada.Do(() => QMDataManager.news!.AddRange(
        [
            new("web", "<color=red>" + new string('W', 500), """{"url":"https://example.org/a b"}""", default),
            new("shell", "Shell", """{"url":"file:///bin/sh"}""", default),
            new("escape", "Escape", """{"url":"../secret.html"}""", default),
            new("old", "Old", """{"url":"https://example.org/","version":"0.1"}""", default),
        ]));

        ada.Press("Mail");
        ada.Press("News");
        Assert.False(ada.Sees("old"));

        foreach (string news in (string[])["welcome", "web", "shell", "escape"])
        {
            ada.Press(news);
            Assert.Equal(news == "welcome", ada.Reads("Tea afterwards."));

            if (news == "web")
            {
                // Nobody's browser opens without a click.
                Assert.Empty(phone.Opened);
                ada.Walk("OpenPage", "DontShow");
            }

            ada.Back();
            ada.Wait(0.2);
            // Only the page on which DontShow was pressed counts as read; looking at a page is not
            // enough.
            Assert.Equal(news == "web", ada.Ask(() => FirstNews.CheckNewBeRead(news)));
        }

        // The list is compared as a whole, so any address opened for the other news would fail
        // here. The space must arrive escaped.
        Assert.Equal(["https://example.org/a%20b"], phone.Opened);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void The_newest_news_open_by_themselves_for_a_few_days_but_not_on_the_first()
    {
        using var evening = new Evening(seed: 7);
        var ada = evening.Join("Ada");

        // The days are added to the clock as it stands, so the three starts fall on days 0, 1 and
        // 4. Killing the game first makes each return a fresh start.
        foreach (var (daysLater, opens) in ((int, bool)[])[(0, false), (1, true), (3, false)])
        {
            evening.Services.World.Clock.SetDate(evening.Services.Running.Now.AddDays(daysLater));
            evening.Kill(ada);
            ada = evening.Return(ada);
            ada.Wait(1);
            Assert.Equal(opens, ada.Sees("PopupWebView"));
        }
    }

    private static void OpenFirstReward(Player player)
    {
        player.Press("Quest");
        player.Press("Slot0");
    }
}
