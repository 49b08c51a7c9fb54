/*
 * Drives the events page of a simulated client and compares what the tournament cards show with
 * what the account holds. A test either calls Visit, which sets the hour, joins Ada and opens the
 * page, or describes its steps to an Errand and runs it: the first argument leads to the button
 * that the second one names. The hour decides which card is open, so Visit sets it before she
 * joins. The class owns one Evening, which Dispose ends, and xUnit makes a new instance for each
 * case, so cases do not share it.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;

namespace Quellmark.Simulations;

public sealed class EventTests : IDisposable
{
    private readonly Evening evening = new(seed: 4);

    public void Dispose() => evening.Dispose();

    /// <summary>
    /// Tournament1 opens at eight and Tournament2 closes at midnight. From 7.5 that leaves 30
    /// minutes, shown as 29m because a little time has passed by then; from 23 it is nine hours,
    /// shown as 8h 59m. The last two rows differ only in rank: 4 is refused, 5 gets in.
    /// </summary>
    [Theory]
    [InlineData(7.5, 5, 0, "Tournament1", "Starts in 29m", "Today's free one", "not open yet")]
    [InlineData(23, 5, 9, "Tournament1", "Starts in 8h 59m", "Entry 30", "not open yet")]
    [InlineData(19, 4, 0, "Tournament2", "Ends in 4h 59m", "Knight I or higher", "Knight I or higher")]
    [InlineData(19, 5, 0, "Tournament2", "Ends in 4h 59m", "Today's free one", "0 of 5 wins")]
    public void A_card_says_what_it_takes_to_come_in(
        double hour, int rank, int joins, string card, string time, string entry, string answer)
    {
        var ada = Visit(hour, account => (account[PFConstants.STAT_RANK], account.Tournament.daily.joinCount) = (rank, joins));

        Assert.StartsWith(time, ada.TextOf($"{card}/Time"));
        Assert.Contains(entry, ada.TextOf($"{card}/Entry"));
        ada.DoubleClick(card);
        ada.Wait(0.5);
        // A refusal comes as a toast and an entry as the win count, so whichever is on screen
        // holds the answer.
        Assert.Contains(answer, ada.TextOf(ada.Sees("Toast") ? "Toast" : "WinCount"));
        Assert.False(ada.Sees("Searching"));
        Ledger.Check(evening, ada);
    }

    [Fact]
    public void The_free_entry_is_used_up_once() => new Errand(ada => ada.Press("Tabs/Events"), "Tournament1")
    {
        Around = (evening, _) => evening.SetHour(9),
        Then = (ada, account) => Assert.Equal((1, "0 of 5 wins"), (account.Tournament.daily.joinCount, ada.TextOf("WinCount"))),
    }.Run();

    /// <summary>
    /// A joinCount of 1 means that the free entry is gone, which is why the card now leads to
    /// Confirm and costs gems.
    /// </summary>
    [Fact]
    public void A_second_entry_is_paid_once() => new Errand(ada => ada.Walk("Tabs/Events", "Tournament1"), "Confirm")
    {
        Costs = PFConstants.GEM,
        Around = (evening, _) => evening.SetHour(9),
        Given = account => account.Tournament.daily.joinCount = 1,
        Then = (ada, account) => Assert.Equal((1, "0 of 5 wins"), (account.Tournament.daily.curId, ada.TextOf("WinCount"))),
    }.Run();

    /// <summary>
    /// The delegates added up in Given run in order: first the lost run, then a payment of
    /// everything above 20. With 500 gems that pays 480, so the price of 20 leaves exactly 0.
    /// </summary>
    [Fact]
    public void Going_on_after_a_loss_costs_what_the_card_says() => new Errand(ada =>
    {
        ada.Press("Tabs/Events");
        ada.Press("Tournament1");
        Assert.Equal("Go on 20", ada.TextOf("Tournament1/Entry"));
        Assert.Equal("20", ada.TextOf("PopupDailyTournament/Battle"));
        // The second click must not fall through to the dialog that the first one opens.
        ada.DoubleClick("PopupDailyTournament/Battle");
        Assert.Equal("Go on 20", ada.TextOf("Confirm"));
    }, "Confirm")
    {
        Costs = PFConstants.GEM,
        Given = Society.Run(wins: 3, isLost: true) + (account => account.TryPay(PFConstants.GEM, account.Holds(PFConstants.GEM) - 20)),
        Then = (ada, account) => Assert.Equal((0, true), (account.Holds(PFConstants.GEM), ada.Sees("PopupDailyTournament/Battle"))),
    }.Run();

    [Fact]
    public void The_door_opens_by_itself_and_a_won_battle_leads_back_to_the_run()
    {
        // Ten seconds before eight; the divisor is a double because 10 / 3600 in whole numbers
        // would be 0.
        var ada = Visit(hour: 8 - 10 / 3600.0);
        ada.WaitUntil(() => ada.TextOf("Tournament1/Time").StartsWith("Ends in", StringComparison.Ordinal), "eight o'clock");
        ada.Press("Tournament1");
        ada.Press("PopupDailyTournament/Battle");
        ada.WaitForCards();
        Assert.True(ada.Reads("this match counts for your run"));
        ada.Walk("Settings", "GiveUp");
        Assert.True(ada.Reads("Your run in the tournament ends with it"));
        ada.Back();

        // A place among the first four is a win.
        evening.Retire(ada, rivals: 4);
        ada.Walk("Settings", "GiveUp");
        Assert.Equal((true, false), (ada.Reads("you finish in place 4"), ada.Reads("Your run in the tournament ends with it")));
        ada.Back();
        evening.Finish(ada, place: 1);
        ada.Press("Headline");

        // Neither popup is certain to come, and one may follow another, so a second passes before
        // each look and the loop ends at the first look that finds none.
        for (ada.Wait(1); ada.Sees("PopupLevelUp") || ada.Sees("PopupRankUp"); ada.Wait(1))
            ada.Press("OK");

        ada.Press("Continue");
        ada.WaitFor("WinCount");
        ada.Wait(1);
        Assert.Equal(("1 of 5 wins", true, false), (ada.TextOf("WinCount"), ada.Sees("Step0/Checked"), ada.Sees("Step1/Checked")));
        Ledger.CheckAcrossRestart(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(2, true, "PopupDailyTournament/Battle", "PopupContinue/Cancel")]
    [InlineData(5, false, "Done")]
    public void A_run_that_is_given_up_or_won_makes_room_for_another(int wins, bool isLost, params string[] presses)
    {
        var ada = Visit(hour: 19, Society.Run(wins, isLost));
        ada.Press("Tournament2");
        Assert.True(ada.Reads("You have a run in the Biscuit Cup. Finish or end that first."));

        ada.Walk(["Tournament1", .. presses]);
        ada.WaitUntilGone("WinCount");
        Ledger.Check(evening, ada);
        Assert.Equal("Entry 20", ada.TextOf("Tournament2/Entry"));
    }

    /// <summary>The same key has led him through the result of the match that he has lost.</summary>
    [Fact]
    public void Whoever_presses_Enter_on_and_on_pays_nothing()
    {
        var ada = Visit(hour: 9, Society.Run(wins: 3, isLost: true));
        int gems = evening.Services.Account(ada.Id).Holds(PFConstants.GEM);
        ada.Press("Tournament1");

        for (int press = 0; press < 5; press++)
        {
            ada.Wait(1);
            ada.Key(Keys.Enter);
        }

        // Seeing Confirm proves that Enter did carry her as far as the dialog; otherwise unchanged
        // gems would prove little.
        Assert.True(ada.Sees("Confirm"));
        Assert.Equal(gems, evening.Services.Account(ada.Id).Holds(PFConstants.GEM));
    }

    [Fact]
    public void The_back_key_ends_a_search_with_its_popup()
    {
        var (_, ada) = (evening.Join("Idle"), Visit(hour: 9, Society.Run(wins: 1)));
        ada.Walk("Tournament1", "PopupDailyTournament/Battle");
        ada.Wait(1);
        Assert.False(ada.Sees("PopupDailyTournament/Close"));
        ada.Back();
        ada.Wait(15);
        Assert.Equal((false, false), (ada.Sees("WinCount"), evening.Services.Running.Matches.IsPlaying(ada.Id)));
    }

    private Player Visit(double hour, Action<LocalServices.Accounts.Account>? given = null)
    {
        evening.SetHour(hour);
        var ada = evening.JoinRich("Ada", given);
        ada.Press("Tabs/Events");
        ada.Wait(1);
        return ada;
    }
}
