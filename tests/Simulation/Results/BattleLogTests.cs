/*
 * Checks the battle log and the match statistics as a player sees them, by pressing buttons in a
 * simulated client. Evening seats the player and ends matches at a chosen place; the tests then
 * open the popups and read them through Rows. Besides the plain case they cover a named server, a
 * link cut while a popup loads, a match that ends while the player is offline, and a record with
 * impossible values.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Simulations;

public sealed class BattleLogTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test finds matches left by another, and
    /// Dispose ends the evening after each.
    /// </summary>
    private readonly Evening evening = new(seed: 4);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void The_log_lists_the_newest_first_and_keeps_the_statistics_of_finished_matches()
    {
        var ada = evening.Join("Ada");
        ada.Press("BattleLog");
        ada.WaitFor("NothingHere");
        ada.Back();

        foreach (int place in (int[])[1, 6])
        {
            ada.SitDown();
            evening.Finish(ada, place);
            ada.Wait(1);
            ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupStatistics));
            ada.Wait(2);
            // Who finishes sixth leaves five others playing, and who finishes first leaves nobody.
            Assert.Equal((8, place == 1 ? 0 : 5), (Rows(ada).Count, Rows(ada).Count(row => row.Find("StillInBattle") is not null)));
            // Rows stand in order of place, so the player's own is at place - 1: row 0 for the
            // first, row 5 for the sixth.
            Assert.Equal(place - 1, Rows(ada).FindIndex(row => row.IsMarked));
            ada.Do(() => ((ResultDialogUI)ada.Find("ResultDialog")).OnClickedOK());
            ada.WaitForMenu();
        }

        // The second time the match log has nothing new to say.
        for (int opening = 0; opening < 2; opening++)
        {
            ada.DoubleClick("BattleLog");
            ada.Wait(1);
            Assert.Equal(["Place 6", "Place 1"], ada.Texts.Where(text => text.StartsWith("Place ", StringComparison.Ordinal)));
            // The newest match is on top, so the first round of this loop opens the sixth place
            // and the second round the victory.
            ada.Press(Rows(ada)[opening]);
            ada.WaitFor("PopupStatistics/Player");
            // The client keeps the details of each match it has opened, so the count grows by one
            // with each new row and shows that the two rows are different matches.
            Assert.Equal(opening + 1, ada.Ask(() => VNPlayersManager.MatchInfoModels.Count));
            // The statistics lie over the log and have to be closed first.
            Array.ForEach(["PopupStatistics/Close", "PopupBattleLog/Close"], ada.Press);
            ada.Wait(0.3);
        }

        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Services_that_are_told_their_own_name_log_their_matches_too()
    {
        using var named = new Evening(seed: 4, new Deployment { Server = "attic" });
        var ada = named.JoinMatch("Ada");
        named.Finish(ada, place: 3);
        ada.Wait(1);
        // Asks the services directly, without the client's popups.
        Assert.Equal(3, Assert.Single(named.Services.Running.MatchLog.BoardOf(ada.Id).logs!).rank);
    }

    [Fact]
    public void The_log_outlasts_a_restart_and_what_is_cut_off_says_so_and_can_be_tried_again()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Finish(ada, place: 3);

        foreach (bool isSent in (bool[])[false, true])
        {
            ada = evening.Return(ada);
            ada.CloseAll();

            // The order matters: "Info" is pressed while the log is still open, with its one
            // match, and leads to the eight players of that match.
            foreach (var (button, rows) in ((string, int)[])[("BattleLog", 1), ("Info", 8)])
            {
                evening.PressAndCut(ada, button, isSent);
                ada.Wait(0.5);
                // The link is whole again before the failure is looked for, so the popup has to
                // say what went wrong and may load only when told to.
                Simulation.Cut(ada.World, isCut: false);
                ada.WaitFor("Failed");
                // Two quick clicks must still give one set of rows, which the exact count below
                // would show.
                ada.DoubleClick("TryAgain");
                ada.Wait(1);
                Assert.Equal((rows, false), (Rows(ada).Count, ada.Sees("Failed") || ada.Ask(() => UIManager.Instance.onLoading)));
                // The log stays open beneath the statistics, so its entry can be read in both
                // rounds.
                Assert.Equal("Place 3", ada.TextOf("Match/Result"));
            }
        }
    }

    [Fact]
    public void A_result_in_the_menu_opens_its_own_match_which_the_log_counts_from_its_end()
    {
        var ada = evening.JoinMatch("Ada");
        evening.Finish(ada, place: 1);
        ada.Wait(2);
        ada.Do(((ResultDialogUI)ada.Find("ResultDialog")).OnClickedOK);
        ada.WaitForMenu();
        ada.SitDown();
        evening.Lengthen(ada);
        // Makes the match long, so that its age in the log would be clearly greater if it were
        // counted from the start.
        ada.Wait(100);

        // Nobody tells her how it has ended before she is in the menu.
        var (match, seat) = (evening.MatchOf(ada), evening.SeatOf(ada));
        Simulation.Cut(ada.World, isCut: true);

        // Retire is called on the match directly, so its world has to be entered first. With the
        // link cut, the client learns nothing of it.
        using (match.World.Enter())
            match.Retire(seat);

        ada.Walk("Settings", "GiveUp", "Quit");
        ada.WaitForScene(SceneName.Main_Menu);
        Simulation.Cut(ada.World, isCut: false);
        ada.WaitFor("ResultDialog", seconds: 20);
        ada.Wait(8);
        ada.Press("Statistics");
        ada.WaitFor("PopupStatistics/Player");

        // She is the first to fall among eight and so stands last, in row 7. In the match before
        // she was in row 0, so this also proves that the right match has opened.
        Assert.Equal(7, Rows(ada).FindIndex(row => row.IsMarked));

        ada.Press("PopupStatistics/Close");
        ada.Press("ResultDialog/Continue");
        ada.WaitForMenu();
        ada.Press("BattleLog");
        ada.WaitFor("Match");
        Assert.Equal("1m ago", ada.Texts.First(text => text.EndsWith("ago", StringComparison.Ordinal)));
    }

    [Fact]
    public void Records_full_of_nonsense_are_shown_as_far_as_they_make_sense()
    {
        var ada = evening.Peek(_ =>
        {
            // Put straight into the client's store under a made-up id, so the popup shows it
            // although no such match was played.
            VNPlayersManager.MatchInfoModels["odd"] = new MatchInfoPacket
            {
                duration = 6000,
                logs =
                [
                    new() { rank = 2, displayName = "<b>\n" + new string('W', 500), avatar = -7, kingAvatar = 99, leagueIcon = 400 },
                    new() { rank = 1, changeBalancePoint = -12, chessPies = [-1, .. Enumerable.Range(1, 12)], chessStars = [1, 9] },
                ],
            };
            UIManager.Instance.ShowDialog(UIDialogName.PopupStatistics, "odd");
        });

        ada.Wait(1);
        // 6000 seconds are 100 minutes, which are not split into hours. The -12 belongs to the
        // second record, which comes first because its rank is 1.
        Assert.Equal(("100:00", "-12"), (ada.TextOf("MatchTime"), Rows(ada)[0].Find<Label>("Change")!.Text));
        // Thirteen pieces are given but only two stars; the row must stop at nine pieces and bear
        // the missing stars.
        Assert.Equal(9, Rows(ada)[0].Find("Army")!.Children.OfType<StatisticChessInfoComp>().Count());
        Assert.Empty(evening.Errors);
    }

    /// <summary>
    /// Looks the list up anew on each call, so the rows are those of the popup that Find meets at
    /// that moment.
    /// </summary>
    private static List<MatchRow> Rows(Player player) => [.. player.Find("List/Rows").Children.OfType<MatchRow>()];
}
