/*
 * Moves the clock over midnight, or sets it to another date, while a player has offers open, and
 * checks that screen and account agree afterwards. A test usually starts from EveningAt, prepares
 * the account through a small callback, opens a screen and then lets the simulation sleep or
 * changes the services' clock. Ledger.Of is taken before a doubtful press and compared after it to
 * show that nothing was paid or given. The first evening fixes which trades are on offer: king_5
 * that day, king_3 on the next.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations;

/// <summary>The day ends while somebody plays, or while his machine sleeps. On the first of the month Aldwins buy a Tinwald.</summary>
public sealed class NewDayTests
{
    /// <summary>
    /// Two hours before midnight UTC, so nine hours of sleep end at seven the next morning, and
    /// three hours are already enough to change the day.
    /// </summary>
    private static readonly DateTime firstEvening = new(2026, 1, 1, 22, 0, 0, DateTimeKind.Utc);

    [Theory]
    [InlineData(9, true)]
    [InlineData(9, false)]
    [InlineData(24 * 5, true)]
    [InlineData(24 * 5, false)]
    public void A_machine_that_sleeps_with_the_shop_open_wakes_up_in_the_shop_of_the_new_day(double hours, bool hasLink)
    {
        using var evening = EveningAt(firstEvening);
        var ada = evening.JoinRich("Ada", Traded);
        ada.Walk("FreeChest");
        ada.EmptyChest();
        ada.Walk("Tabs/Shop");
        // The first trade has been used up by Traded and is hidden; the second is still open. That
        // Trade0 comes back later is therefore a sign of the new day.
        Assert.Equal((false, true), (ada.Sees("Trade0"), ada.Sees("Trade1/king_5")));
        string yesterday = DealsOf(evening, ada);

        // The line is cut before the sleep, so the machine wakes without it and has to notice the
        // new day by its own clock.
        Simulation.Cut(ada.World, isCut: !hasLink);
        evening.Simulation.Sleep(TimeSpan.FromHours(hours));
        ada.Wait(1);

        // The time is right at once; who has no link learns the rest when it is back.
        Assert.InRange(ada.Ask(() => GlobalTimer.timeServer), evening.Services.Running.Now.AddSeconds(-2), evening.Services.Running.Now);
        Assert.False(ada.Sees("Trade1/king_5"));

        if (!hasLink)
        {
            // The old deals must go while the line is still down. Restoring it first would not
            // show whether the client drops them by itself.
            ada.WaitUntil(() => ada.Count("KingDeal") == 0, "yesterday's deals to go", seconds: 1);
            Simulation.Cut(ada.World, isCut: false);
        }

        ada.WaitFor("KingDeal", seconds: 15);
        ada.WaitFor("Trade0", seconds: 5);
        Assert.NotEqual(yesterday, DealsOf(evening, ada));
        ada.Press("Tabs/Battle");
        Assert.True(ada.Sees("FreeChest/Ready") || ada.Ask(() => GlobalTimer.timeGetFreeChestLeft) == 0);
        Ledger.CheckScreens(evening, ada);
        // Without a link, errors are to be expected and are not counted.
        Assert.True(!hasLink || evening.Errors.Count == 0, string.Join('\n', evening.Errors));
    }

    [Fact]
    public void Who_has_slept_for_days_is_let_in_again()
    {
        using var evening = EveningAt(firstEvening);
        var ada = evening.JoinRich("Ada");
        ada.Press("Tabs/Shop");
        evening.Simulation.Sleep(TimeSpan.FromDays(5));
        evening.Services.Restart();

        ada.Wait(1);
        // Both ends have to agree: the client believes it is connected, and the restarted services
        // know the player as online.
        ada.WaitUntil(() => VNNetClient.Instance!.IsConnectedServerAPI && evening.Services.Running.Link.IsOnline(ada.Id), "the link");
        Assert.Contains("Reason = Timeout", Assert.Single(evening.Errors));
        Ledger.CheckScreens(evening, ada);
    }

    [Fact]
    public void Who_closes_a_second_window_during_its_login_gets_the_new_day_in_the_first()
    {
        using var evening = EveningAt(firstEvening);
        var ada = evening.JoinRich("Ada", Traded);
        var second = evening.OpenSecondWindow(ada);
        second.WaitUntil(() => BackEnd.Instance.IsLoggedIn, "the login");
        // The second window goes right after its login, so the new day must still find its way to
        // the first.
        evening.Kill(second);

        evening.Simulation.Sleep(TimeSpan.FromDays(1));
        ada.Press("Tabs/Shop");
        ada.WaitFor("Trade0/king_3", seconds: 31);
        Ledger.CheckScreens(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData("Tabs/Shop", "KingDeal", "Buy")]
    [InlineData("Tabs/Shop", "ChestDeal", "Buy")]
    [InlineData("Tabs/Shop", "Trade0/Exchange", "Buy")]
    [InlineData("Quest", "Slot1", "PopupReward/Claim")]
    public void What_is_pressed_before_midnight_and_arrives_after_it_is_refused_in_words(params string[] way)
    {
        using var evening = EveningAt(firstEvening);
        var ada = evening.JoinRich("Ada", SecondRewardIsDue);
        // All steps but the last are walked before midnight. The last is only hovered over, then
        // pressed once the clock stands a second before the new day.
        ada.Walk(way[..^1]);
        ada.Hover(way[^1]);

        evening.Simulation.Sleep(firstEvening.Date.AddDays(1).AddSeconds(-1) - evening.Services.Running.Now);
        // With one second left and a delay of 1.5, the request leaves on the old day and arrives
        // about half a second into the new one.
        evening.Simulation.Network.Delay = 1.5;
        string before = Ledger.Of(evening, ada);
        ada.Press(way[^1]);
        ada.WaitUntil(() => ada.Reads("this offer went with the old one"), "a word on his offer", seconds: 5);
        evening.Simulation.Network.Delay = 0;

        Assert.Equal(before, Ledger.Of(evening, ada));
        ada.CloseAll();
        ada.Press("Tabs/Shop");
        ada.WaitFor("Trade0/king_3", seconds: 31);
        Ledger.CheckScreens(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Who_pays_to_go_on_with_yesterdays_run_hears_that_it_has_ended()
    {
        using var evening = EveningAt(firstEvening);
        var ada = evening.JoinRich("Ada", Society.Run(wins: 1, isLost: true));
        ada.Walk("Tabs/Events", "Tournament1", "PopupDailyTournament/Battle");
        // From ten in the evening to one in the morning: the question stays open while the run it
        // belongs to ends.
        evening.Simulation.Sleep(TimeSpan.FromHours(3));
        ada.Press("PopupContinue/Confirm");
        ada.WaitUntil(() => ada.Reads("this offer went with the old one"), "a word on his run", seconds: 5);
        Ledger.Check(evening, ada);
    }

    [Fact]
    public void The_question_about_a_trade_goes_with_its_day_and_the_next_days_trade_comes_when_it_can_be_had()
    {
        using var evening = EveningAt(firstEvening);
        var ada = evening.JoinRich("Ada");
        // Wakes six seconds before midnight, which leaves just enough time to open the question
        // about the trade while it is still valid.
        evening.Simulation.Sleep(firstEvening.Date.AddDays(1).AddSeconds(-6) - evening.Services.Running.Now);
        ada.Wait(1);
        ada.Walk("Tabs/Shop", "Trade0/Exchange");
        ada.Hover("Buy");
        string before = Ledger.Of(evening, ada);

        ada.WaitUntil(() => evening.Services.Running.Now.Date > firstEvening.Date, "the new day", seconds: 6);
        ada.Wait(1);
        Assert.Equal((false, false), (ada.Sees("PopupBuyItemConfirm"), ada.Sees("Trade0")));
        Assert.Equal(before, Ledger.Of(evening, ada));

        ada.WaitFor("Trade0/king_3", seconds: 31);
        // The goods are read from the new day's offer, and their number is taken before the
        // purchase, so the check holds whatever that offer gives.
        string wanted = ada.Ask(() => QMDataManager.tradeOffer![1].items![0].itemId!);
        int owned = evening.Services.Account(ada.Id).Holds(wanted);
        ada.Walk("Trade0/Exchange", "Buy", "PopupReward/Claim");
        Assert.Equal(owned + 1, evening.Services.Account(ada.Id).Holds(wanted));
        Ledger.CheckScreens(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_trade_that_is_pressed_before_a_lost_line_has_told_the_hosts_new_date_is_none(bool areServicesRestarted)
    {
        using var evening = EveningAt(firstEvening);
        var ada = evening.JoinRich("Ada");
        ada.Walk("Tabs/Shop", "Trade0/Exchange");
        string before = Ledger.Of(evening, ada);
        Simulation.Cut(ada.World);
        ada.WaitUntil(() => !VNNetClient.Instance!.IsConnectedServerAPI, "the end of the link", seconds: 20);

        if (areServicesRestarted)
            evening.Services.Restart();

        // The date is set back while the line is down, so the client still shows a trade of the
        // old date when Buy is pressed.
        evening.Services.World.Clock.SetDate(firstEvening.AddDays(-5));
        ada.Wait(40);
        ada.Back();
        Simulation.Cut(ada.World, isCut: false);
        ada.Press("Buy");
        ada.Wait(5);
        Assert.Equal(before, Ledger.Of(evening, ada));
    }

    [Theory]
    [InlineData(-9 * 24)]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_host_who_puts_his_date_right_takes_his_guests_with_him(double hours)
    {
        // Six in the evening on the tenth. Nine days back lands on the first of the month, while
        // an hour either way stays within the same day, so both a change of day and a mere shift
        // of the clock are covered.
        using var evening = EveningAt(firstEvening.AddDays(9).AddHours(-4));
        var ada = evening.JoinRich("Ada");
        ada.Press("Tabs/Shop");
        evening.Services.World.Clock.SetDate(evening.Services.Running.Now.AddHours(hours));
        ada.Wait(3);

        Assert.InRange(ada.Ask(() => GlobalTimer.timeServer), evening.Services.Running.Now.AddSeconds(-2), evening.Services.Running.Now);
        // A purchase that goes through shows that client and services now agree on the day;
        // otherwise the offer would be refused as an old one.
        ada.Walk("KingDeal", "Buy");
        ada.WaitFor("KingDeal/SoldOut", seconds: 5);
        Ledger.CheckScreens(evening, ada);
        Assert.Empty(evening.Errors);
    }

    /// <summary>
    /// The time is set on the simulation before the Evening is built on it, so services and players
    /// start with this clock.
    /// </summary>
    private static Evening EveningAt(DateTime time) => new(new Simulation(seed: 5) { Utc = time });

    private static void Traded(LocalServices.Accounts.Account account) => account[STAT_EXCHANGED_ITEM_1] = 1;

    /// <summary>
    /// Index 1 is the second reward, shown as Slot1. Its time is the start of the evening, so it
    /// can be claimed at once; the account must already have a list of at least two.
    /// </summary>
    private static void SecondRewardIsDue(LocalServices.Accounts.Account account) =>
        account.OnlineReward.rewards![1].t = Utils.TimeText(firstEvening);

    /// <summary>
    /// Reads the deals from the account on the services, not from the screen. The ids are joined in
    /// their order, so a mere reordering counts as a change too.
    /// </summary>
    private static string DealsOf(Evening evening, Player player) =>
        string.Join(' ', evening.Services.Account(player.Id).Common.dailyDeal!.list!.Select(deal => deal.id));
}
