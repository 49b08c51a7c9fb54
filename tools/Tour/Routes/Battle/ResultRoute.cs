/*
 * Plays matches to a chosen place and follows the dialogs that come after them. Begin seats the
 * player and stages a late round, Finish makes the others fall in order and ends the match, and
 * Leave brings him back to the menu, where the next match or the log can be opened. Some stations
 * skip the match and show a dialog with made-up data. A rich account starts from other numbers and
 * walks extra stations.
 */
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>How matches end: won, given up and in between, what that does to level and league, and what the log keeps of it.</summary>
public sealed class ResultRoute : AccountRoute
{
    /// <summary>
    /// The round at which Begin stages a match, before anybody falls, and what each round adds to
    /// the match's length.
    /// </summary>
    private const int FirstFall = 11, SecondsPerRound = 56;

    public override IReadOnlyList<Station> Stations =>
    [
        new("empty-log", () =>
        {
            // The rich one's next level brings a chest.
            Join(Society.JustBelow(level: IsRich ? 15 : 2) + (account => account[PFConstants.STAT_RANK_POINT] = IsRich ? 1760 : 90));
            Player.Press("BattleLog");
        }),
        new("settings", () =>
        {
            Player.Back();
            Begin();
            Player.Press("Settings");
        }),
        new("give-up", () => Player.Press("GiveUp")),
        new("first-place", () =>
        {
            Player.Press("PlayOn");
            Finish(place: 1);
        }) { Settles = 2.6 },
        new("level-up", () => Player.WaitFor("PopupLevelUp")) { Settles = 2.5 },
        new("rank-up", () =>
        {
            Player.Press("OK");
            Player.WaitFor("PopupRankUp");
        }) { Settles = 2.5 },
        new("counted", () => Player.Press("OK")) { Settles = 2 },
        new("statistics", () => Player.Press("Statistics")) { Settles = 1.5 },
        .. IfRich(OtherPlaces),
        new("rank-down", () =>
        {
            // Only tried, because the statistics are still open when the other places were left
            // out, but closed already when they were walked.
            Player.TryPress("PopupStatistics/Close");
            Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupRankDown, IsRich ? 8 : 0));
        }) { Settles = 2 },
        new("log", () =>
        {
            // The log is opened from the menu, so the dialog has to be closed and the result left
            // first.
            Player.Press("OK");
            Player.Wait(6);
            Leave();
            Player.Press("BattleLog");
        }),
        new("given-up-at-once", () =>
        {
            Player.Back();
            Player.SitDown();
            // This match is neither staged nor brought to its end by Finish: he quits by hand as
            // soon as he sits.
            Player.Walk("Settings", "GiveUp", "Quit");
            Player.WaitFor("ResultDialog");
            Player.Wait(1);
            Player.Press("Headline");
        }) { Settles = 3 },
        new("tournament", () =>
        {
            Leave();
            // No match is played for this one; the dialog gets its numbers directly.
            Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.ResultDialog, new BattleRewardData
            {
                idxRank = 1, level = 13, crownBalanceChanged = 12, dailyTournamentWin = 3, dailyTournamentPoint = 64,
                rewardFlag = BattleRewardFlag.DAILY_TOURNAMENT_WIN,
            }));
        }) { Settles = 3 },
    ];

    /// <summary>
    /// Walked between "statistics" and "rank-down", so the first one has to close the statistics
    /// and leave the old result before a new match can begin.
    /// </summary>
    private Station[] OtherPlaces =>
    [
        new("others-play-on", () =>
        {
            Player.Back();
            Leave();
            Begin(level: 6);
            Finish(place: 4);
            Player.Wait(1);
            Player.Press("Headline");
            Player.Press("Statistics");
        }) { Settles = 1 },
        new("fourth-place", () => Player.Back()),
        new("last-place", () =>
        {
            Leave();
            Begin(level: 3);
            Finish(place: 8);
        }) { Settles = 4 },
    ];

    private void Begin(int level = 10)
    {
        Player.SitDown();
        Evening.StageLateRound(Player, FirstFall, level);
    }

    /// <summary>Those behind him fall one or two rounds apart, and who stays longer has won more of his fights.</summary>
    private void Finish(int place)
    {
        var match = Evening.MatchOf(Player);
        var kings = Evening.RivalsOf(Player);
        // From here on the index is the final place less one: for place 4 he stands at index 3,
        // with three rivals before him and four behind.
        kings.Insert(place - 1, Evening.SeatOf(Player));
        int fought = 0;

        // The last rival to give up ends the match, and it has to count by then.
        Evening.Lengthen(Player);

        // Goes up from the last place, one fall a turn, to his own index, or to 1 if he wins,
        // since the winner does not fall. For place 4 last runs 7, 6, 5, 4, 3; for place 8 it is 7
        // alone.
        for (int last = kings.Count - 1; last >= Math.Max(1, place - 1); last--)
        {
            Evening.Stage(Player, _ =>
            {
                // An odd last adds two rounds, an even one adds one: from round 11, last = 7 leads
                // to 13 and a length of 13 * 56 = 728.
                match.round += last % 2 + 1;
                match.matchLength = match.round * SecondsPerRound;
                kings.ForEach(king => king.round = match.round);

                // As fought outlives the turns, each round is recorded once, and only for the
                // kings still in. A better rank has a lower bar: fought = 1 gives 7, a win for
                // ranks 0 to 5 and a loss for 6 and 7, while fought = 0 is a loss for them all.
                for (; fought < match.round - 1; fought++)
                {
                    foreach (var (rank, king) in kings.Take(last + 1).Index())
                        match.cachingResult.Add(king.MessageFilter, "", fought * 7 % 12 > rank + 1 ? BattleResult.WIN : BattleResult.LOSE);
                }
            });

            // Counts the rivals who are out by now, not those of this turn: for place 4 it goes 1,
            // 2, 3, 4, 4, where the last turn is his own fall; for place 8 it is 0.
            Evening.Retire(Player, rivals: kings.Count - Math.Max(last, place));
        }

        Evening.Finish(Player, place);
    }

    /// <summary>
    /// Needs a result with its Continue button on the screen, and returns only when the menu is
    /// there for the next press.
    /// </summary>
    private void Leave()
    {
        Player.Press("Continue");
        Player.WaitForMenu();
    }
}
