/*
 * Compares the ranking screen with the accounts of the running services and tries it with odd
 * names, a lost line and late answers. Rivals are enrolled directly on the services, without a
 * client, before the player opens the board. Faults of the line are made by cutting it or by
 * delaying the network around a single press, so the order of these calls decides which request is
 * hit. The field evening belongs to one test, as xUnit creates the class anew for each.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Simulations;

public sealed class LeaderboardTests : IDisposable
{
    private readonly Evening evening = new(seed: 1);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void The_board_shows_the_best_fifty_of_the_store_also_after_a_restart()
    {
        // The points run from 1000 to 2770 in steps of 30. Ada on place 40 has 39 rivals above
        // her, numbers 21 to 59, the lowest of them with 1630 points.
        for (int i = 0; i < 60; i++)
            Enrol($"Rival{i}", points: 1000 + 30 * i);

        var ada = evening.JoinRich("Ada");

        // Return stands in the loop's step, so the second pass sees the board after she has come
        // back; it runs once more before the loop ends.
        for (int start = 0; start < 2; start++, ada = evening.Return(ada))
        {
            ada.Press("Leaderboard");
            ada.WaitFor("Place50");
            ada.Wait(0.5);

            foreach (var (index, best) in evening.Services.Running.Accounts.Best(50).Index())
            {
                Assert.Equal(best.Name, ada.TextOf($"Place{index + 1}/Nickname"));
                Assert.Equal($"{best[PFConstants.STAT_RANK_POINT]:N0}", ada.TextOf($"Place{index + 1}/Points"));
            }

            Assert.Equal(("40", "Ada", false), (ada.TextOf("ItsMe/Index"), ada.TextOf("Place40/Nickname"), ada.Sees("Place51")));
        }

        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Hostile_names_harm_neither_podium_nor_rows_nor_cards()
    {
        string[] names = ["<color=red><size=900>Big", new('W', 500), "a\n\r\t\0\u202Eb", "王様🙂", "{0}{1}%s"];

        // The second round adds a "2" to each name, which makes ten accounts with 5000 down to
        // 4991 points. Places 1 to 5 hold the names as listed and 6 to 10 their twins.
        foreach (var (index, name) in names.Concat(names.Select(name => name + "2")).Index())
            Enrol(name, points: 5000 - index);

        var ada = evening.Join("Ada");
        ada.Press("Leaderboard");
        ada.Wait(1);
        // The tag must appear as plain text; if it were obeyed, the ending would be missing from
        // what is shown.
        Assert.EndsWith("size=900>Big", ada.TextOf("Place1/Nickname"));
        Assert.DoesNotContain(ada.Texts, text => text.Length > 100 || text.Any(char.IsControl));

        // Both places carry the name of 500 letters, once on the podium and once in a row further
        // down.
        foreach (string place in (string[])["Place2", "Place7"])
        {
            Assert.Empty(Inspection.Of(ada.World));
            ada.DoubleClick(place);
            ada.WaitFor("PopupProfile");
            ada.Wait(0.5);
            Assert.Empty(Inspection.Of(ada.World));
            ada.Back();
            ada.Wait(0.5);
        }

        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_lone_player_stands_on_the_podium_and_sees_his_new_points_without_a_restart()
    {
        var ada = evening.Join("Ada");
        ada.Press("Leaderboard");
        ada.DoubleClick("My country");
        ada.WaitFor("Place1");
        Assert.False(ada.Sees("Message"));
        Assert.Matches(@"^Ends in \d+[dh]$", ada.TextOf("EndIn"));
        ada.Back();

        // The points change on the services only. The client learns of them through the requested
        // update, and the board must then be opened anew.
        evening.Services.Change(ada.Id, account => account[PFConstants.STAT_RANK_POINT] = 55);
        ada.Do(QMDataManager.RequestUpdateAccount);
        ada.Press("Leaderboard");
        ada.Wait(1);
        Assert.Equal("55", ada.TextOf("Place1/Points"));

        ada.Press("Info");
        ada.Wait(0.5);
        var rows = ada.Find("PopupLeaguesReward/Rows").Children.Select(row => row.Name);
        Assert.Equal(Enumerable.Range(0, 22).Select(i => $"Rank{21 - i}"), rows);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_page_that_does_not_come_is_said_and_can_be_asked_for_again(bool isSent)
    {
        var ada = evening.Join("Ada");
        evening.PressAndCut(ada, "Leaderboard", isSent);
        ada.WaitFor("Failed");
        Simulation.Cut(ada.World, isCut: false);

        // Messages about the lost line can turn up at different moments, so each second the newest
        // is looked for and closed, and only if there is one. An open one could keep TryAgain from
        // being pressed.
        for (int second = 0; second < 8; second++)
        {
            if (ada.Ask(() => UIManager.Instance.messageBox.Newest) is not null)
                ada.Press("Buttons/Btn02");

            ada.Wait(1);
        }

        ada.Press("TryAgain");
        ada.WaitFor("Place1");
    }

    [Fact]
    public void A_tab_whose_page_does_not_come_stays_shut_and_opens_at_the_next_try()
    {
        var ada = evening.Join("Ada");
        ada.Press("Leaderboard");
        ada.WaitFor("Place1");
        var country = (KToggle)ada.Find("My country");

        Simulation.Cut(ada.World);
        ada.Press("My country");
        ada.WaitFor("Message");
        // The toggle falls back and the old page stays, so the tab never claims a page that has
        // not come.
        Assert.True(!country.IsOn && ada.Sees("Place1"));

        Simulation.Cut(ada.World, isCut: false);
        ada.Wait(8);
        ada.Press("Buttons/Btn02");
        ada.Press("My country");
        ada.WaitUntil(() => country.IsOn && ada.Sees("Place1"), "his country's page");
    }

    [Fact]
    public void A_page_that_comes_too_late_does_not_stand_in_for_another()
    {
        var (ada, network) = (evening.Join("Ada"), evening.Simulation.Network);

        // The player is told after five seconds, and has turned to the other tab when the answer comes.
        network.Delay = 6.5;
        ada.Press("Leaderboard");
        // Only the board's request is slowed. The delay must be back at 0 before the other tab is
        // pressed, or both answers would be late and their order would prove nothing.
        network.Delay = 0;
        ada.WaitFor("Message");
        ada.Press("Buttons/Btn02");
        ada.Press("My country");
        ada.WaitUntil(() => ((KToggle)ada.Find("My country")).IsOn && ada.Sees("Place1"), "his country's page", seconds: 3);
        Assert.False(ada.Sees("Message"));
    }

    /// <summary>
    /// Whole units are cut off, not rounded: half an hour gives 0h, and 77 hours, three days and
    /// five hours, give 3d. A season that is already over also reads 0h.
    /// </summary>
    [Theory]
    [InlineData(-50, "0h")]
    [InlineData(0.5, "0h")]
    [InlineData(20, "20h")]
    [InlineData(77, "3d")]
    public void The_rest_of_a_season_is_told_in_days_and_then_in_hours(double hours, string text) =>
        Assert.Equal(text, SeasonLine.TimeLeft(TimeSpan.FromHours(hours)));

    private void Enrol(string name, int points) =>
        evening.Services.Running.Enrol(name, account => account[PFConstants.STAT_RANK_POINT] = points);
}
