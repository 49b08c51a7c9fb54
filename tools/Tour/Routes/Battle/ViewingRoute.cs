/*
 * Keeps one match going while its player looks at a rival's board, loses her link and has her
 * program started again. Player is replaced at each restart, so the stations read it afresh and
 * keep no client from before. The match itself lives on in the simulated services, which is why
 * they are killed only in the last station.
 */
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>Away from the own board: a visit to another player's, a link that breaks, and a program that is started again.</summary>
public sealed class ViewingRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("clouds", () =>
        {
            Player = Evening.JoinMatch("Wilhelmina");
            Evening.StageLateRound(Player, round: 14, level: 7);
            Player.Visit(Evening.RivalsOf(Player)[0].MessageFilter);
            // The clouds pass quickly, hence the very short settling; the empty station after this
            // one shows the board behind them.
            Player.WaitFor("CloudCover");
        }) { Settles = 0.08 },
        new("other-board", () => { }) { Settles = 1.5 },
        new("talk-there", () => Hear(EMessageChatType.Chat, "9")),
        new("report", () => Player.Press("Report")),
        new("other-fight", () =>
        {
            Player.Back();
            Player.WaitForPhase(GamePhase.BATTLE);
        }) { Settles = 4 },
        new("called-home", () => Player.WaitForPhase(GamePhase.PREPARE)) { Settles = 2 },
        new("home-again", () => Player.Press("Home")) { Settles = 1.2 },
        new("link-lost", () =>
        {
            Simulation.Cut(Player.World);
            Player.WaitFor("LinkNote");
        }) { ExpectsErrors = true },
        new("link-question", () => Player.WaitFor("Try again")) { ExpectsErrors = true },
        new("link-back", () =>
        {
            // Both the question and the message box have to go, or the picture would show a link
            // that is still mending.
            Simulation.Cut(Player.World, isCut: false);
            Player.WaitUntilGone("Try again");
            Player.WaitUntilGone("UIMessageBox");
        }) { Settles = 2, ExpectsErrors = true },
        new("resumed-in-fight", () =>
        {
            // Asks the server's seat and allows 150 seconds, since a whole round may pass first.
            // The 3 seconds after it lead on from the ready phase towards the fight.
            Player.WaitUntil(() => Evening.SeatOf(Player).IsReadyPhase, "the next fight", seconds: 150);
            Player.Wait(3);
            Restart();
        }),
        new("called-back", () =>
        {
            // Does not use Restart(), which waits for the battle scene and would miss the notice
            // that comes before it.
            Player = Evening.Restart(Player);
            Player.WaitFor("Your match is still on. Back to your seat!");
        }) { Settles = 0.3 },
        new("resumed-preparing", () =>
        {
            // Makes up for the wait that "called-back" left out, before the program is started
            // once more.
            Player.WaitForScene(SceneName.Battle);
            Player.WaitForPhase(GamePhase.PREPARE);
            Restart();
        }),
        new("game-server-lost", () =>
        {
            Evening.Services.Kill();
            Player.WaitFor("Message");
        }) { ExpectsErrors = true },
    ];

    /// <summary>
    /// Starts the program again and returns when the board can be seen: the scene is there and the
    /// fade has gone.
    /// </summary>
    private void Restart()
    {
        Player = Evening.Restart(Player);
        Player.WaitForScene(SceneName.Battle);
        Player.WaitUntilGone("Fade");
    }
}
