/*
 * Plays the main menu from the outside: a simulated player presses, swipes and types by widget
 * name, and the outcome is read from the screen, from the client's objects or from the account
 * that the services keep. An Evening holds the services and the players of a test. xUnit builds a
 * new instance of the class for each test, so the shared field carries nothing over, and Dispose
 * ends it. The two chest openings are described to an Errand instead, which plays them when Run is
 * called.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations;

public sealed class HomeTests : IDisposable
{
    private readonly Evening evening = new(seed: 1);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void The_button_of_the_open_tab_leafs_through_its_pages()
    {
        using var evening = new Evening(seed: 1);
        var ada = evening.Join("Ada");

        // The first press only opens the tab on page 0; the next two leaf on to 1 and 2, and the
        // fourth wraps round to 0.
        foreach (int page in (int[])[0, 1, 2, 0])
        {
            ada.Press("Tabs/Collection");
            ada.Wait(0.5);
            Assert.Equal(page, ((TabBar)ada.Find("UIChessPanel/Pages")).Chosen);
        }
    }

    [Fact]
    public void A_page_stays_as_it_was_when_the_window_turns_wide_and_back()
    {
        using var evening = new Evening(seed: 1);
        var ada = evening.Join("Ada");

        ada.Walk("Tabs/Social", "Pages/Chat");
        ada.Type("ChatInput", "Hello");
        Assert.False(ada.Sees("SearchName"));

        // The wide window shows search and chat side by side and needs no page button; the narrow
        // one shows a single page. The typed text must outlive both changes.
        ada.Resize(1600, 900);
        ada.Wait(0.5);
        Assert.True(ada.Sees("SearchName") && ada.Sees("ChatInput") && !ada.Sees("Pages/Chat"));

        ada.Resize(540, 960);
        ada.Wait(0.5);
        Assert.True(!ada.Sees("SearchName") && ada.Sees("Pages/Chat"));
        Assert.Equal("Hello", ((TextInput)ada.Find("ChatInput")).Text);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Exactly_enough_crowns_open_the_crown_chest() => new Errand(_ => { }, "CrownChest")
    {
        // Paying away the balance less the price leaves exactly the price: of 500 crowns at a
        // price of 100, 400 go and 100 stay. A check for "more than" instead of "at least" would
        // fail here.
        Costs = PFConstants.CROWN,
        Given = account => account.TryPay(PFConstants.CROWN, account.Holds(PFConstants.CROWN) - ConfigGlobalSetting.crownPriceOpenChest),
        Then = (_, account) => Assert.Equal(0, account.Holds(PFConstants.CROWN)),
    }.Run();

    [Fact]
    public void The_free_chest_opens_once_and_then_waits() => new Errand(_ => { }, "FreeChest")
    {
        // The count of videos stands at its limit before the chest is opened, yet the new wait
        // starts at a full four hours: videos watched earlier take nothing off it.
        Given = account => account[PFConstants.STAT_ADS_REDUCE_TIME_CHEST] = ConfigGlobalSetting.limitAdsReduceTimeChest,
        Then = (ada, _) => Assert.StartsWith("3h 59m", ada.TextOf("FreeChest/Progress")),
    }.Run();

    [Fact]
    public void One_click_is_one_video_and_no_other_video_shortens_the_wait()
    {
        var ada = evening.JoinRich("Ada", account => account.Common.tfc = Utils.TimeText(evening.Services.Running.Now.AddHours(4)));
        int Videos() => evening.Services.Account(ada.Id)[PFConstants.STAT_ADS_REDUCE_TIME_CHEST];

        // This video is started past the Ads button and with an empty callback, so the count on
        // the services must stay at 0.
        ada.Do(() => VNIronSourceAPI.Instance!.ShowRewardedVideo(() => { }));
        ada.Wait(5);
        Assert.Equal(0, Videos());

        for (int video = 1; video <= 3; video++)
        {
            ada.DoubleClick("Ads");
            ada.WaitFor("Interlude");
            ada.Wait(5);
            Assert.Equal((video, false), (Videos(), ada.Sees("Interlude")));
        }

        ada.Press("FreeChest");
        ada.Wait(1);
        Assert.Equal((3, "More in 6 hours"), (Videos(), ada.TextOf("Ads")));
        // Three videos take half an hour each off the four hours, which leaves 2h 30m; the seconds
        // played since then bring the display to 2h 29m.
        Assert.StartsWith("2h 29m", ada.TextOf("FreeChest/Progress"));
        Ledger.Check(evening, ada);
    }

    [Fact]
    public void Play_leads_to_a_match_and_a_search_can_be_given_up()
    {
        var (ada, _) = (evening.Join("Ada"), evening.Join("Bob"));

        ada.Press("Play");
        ada.Press("Match");
        ada.WaitUntil(() => ada.Reads("Waiting 00:02"), "two seconds on the clock");
        Assert.False(ada.Sees("Tabs"));
        ada.Back();
        // Long enough for an abandoned search to betray itself by still leading into a battle.
        ada.Wait(15);
        Assert.Equal(SceneName.Main_Menu, ada.World.Scenes.Active);

        ada.Press("Play");
        ada.Press("Match");
        ada.WaitForScene(SceneName.Battle);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Swipes_turn_the_pages_and_the_back_key_asks_on_each_whether_to_leave()
    {
        var ada = evening.Join("Ada");
        int Page() => ada.Ask(() => MainMenuUI.Instance!.scrollController.currentTabIndex);

        // Holds the finger still for the given rest before lifting it, which tells a quick flick
        // from a slow drag over the same distance.
        void Swipe(float way, double rest = 0)
        {
            ada.Drag(new(540, 700), new(540 + way, 700), letsGo: false);
            ada.Wait(rest);
            ada.Up(new(540 + way, 700));
            ada.Wait(0.5);
        }

        // 90 pixels with a second's rest do not turn the page, while the same 90 without a rest
        // do.
        Swipe(-90, rest: 1);
        Assert.Equal(MenuTab.Battle, Page());
        Swipe(90);
        Assert.Equal((MenuTab.Collection, false, false), (Page(), ada.Sees("TopBar"), ada.Sees("Play")));

        ada.Press("Tabs/Events");
        ada.Wait(0.5);
        Swipe(-300);
        Assert.Equal(MenuTab.Event, Page());
        ada.Press("TopBar/Gem/More");
        Assert.Equal(MenuTab.Shop, Page());

        ada.Back();
        ada.Press("No");
        Assert.Equal(MenuTab.Shop, Page());
        ada.Walk("Tabs/Battle", "Play");
        ada.Back();
        ada.Wait(0.3);
        ada.Back();
        // Quitting leaves the player nothing to act on, so the steps after Yes get stuck.
        // IsQuitting then proves that this was the reason.
        Assert.Throws<StuckException>(() =>
        {
            ada.Press("Yes");
            ada.Wait(1);
        });
        Assert.True(ada.World.IsQuitting);
    }

    [Fact]
    public void A_message_that_was_held_for_the_menu_opens_the_events_once()
    {
        var ada = evening.Join("Ada");
        ada.Do(() => UIManager.Instance.SomeInitMessages.Add(null, UIRecipientName.MenuScrollController, MessageType.OnOpenEventTab, 4));

        // The first load of the menu uses the message up and opens the events; the second must
        // land on the battle tab again.
        foreach (string page in (string[])[nameof(UIEventTab), nameof(UIBattleTab)])
        {
            ada.Do(() => VNSceneManager.LoadLevel(SceneName.Main_Menu));
            ada.Wait(2);
            Assert.True(ada.Sees(page), page);
        }
    }

    [Fact]
    public void The_reward_popup_answers_once_and_the_back_key_claims()
    {
        var ada = evening.Join("Ada");
        List<RewardButtonType> answers = [];

        void Offer()
        {
            ada.Wait(0.3);
            // The callback collects the answers, so a second click or a second Back would show as
            // an extra entry. The unknown chest id must still get a readable name, Golden Chest.
            ada.Do(() => UIManager.Instance.ShowRewardPopup([new("GE", "", "12"), new("Chest", "no such", "")], answers.Add,
                showAdsBtn: true));
        }

        Offer();
        ada.DoubleClick("PopupReward/Ads");
        Offer();
        ada.Wait(1);
        Assert.Equal("12 Gems Golden Chest", ada.TextOf("PopupReward/Rewards"));
        ada.Back();
        ada.Back();
        Assert.Equal([RewardButtonType.Ads, RewardButtonType.Claim], answers);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_monkey_breaks_nothing_and_always_finds_home(ulong seed) => Assert.Empty(MenuMonkey.Play(seed, minutes: 1));
}
