/*
 * Takes a new player through the tutorial, undisturbed and with every kind of disturbance, and
 * checks that he ends with a name and, in several tests, with five won rounds. FirstEvening
 * supplies the world: its Pupil does what the current step asks, and its Player can be driven by
 * hand in between. A test usually lets the Pupil learn up to a step or a condition, interferes
 * there, and then lets him learn to the end. ComingBackAt prepares the tests that begin with a
 * stored record.
 */
using Quellmark.Client.BattleUI;
using Quellmark.Client.Tutorial;
using Quellmark.Game.Account;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Simulations;

public class NewcomerTests
{
    [Fact]
    public void Who_follows_the_hand_wins_five_rounds_gets_a_name_and_is_left_alone_in_his_first_real_match()
    {
        using var first = new FirstEvening(seed: 1);
        List<string> flaws = [];

        // The condition is asked again and again while he learns, so it also serves to collect the
        // flaws of each step on the way.
        first.Pupil.LearnUntil(() =>
        {
            flaws.AddRange(first.Pupil.Flaws().Select(flaw => $"Step {first.Pupil.Step}: {flaw}"));
            return first.Pupil.IsThrough;
        }, "the end");

        Assert.Empty(flaws);
        Assert.True(first.IsNamed);
        Assert.Equal(Enumerable.Repeat(BattleResult.WIN, 5), first.Results);
        Assert.InRange(first.Pupil.LongestIdle, 0, 10);

        first.Player.Wait(5);
        first.KillAndRestart();
        first.Player.WaitForMenu();

        var (ada, heard) = (first.Player, 0);

        // 21 in the first record means that he is through.
        Assert.Equal([21, 1, 1], ada.Ask(() => VNPlayersManager.PlayerMe!.TutorialData!.Tutorials.Select(stat => stat.st)));

        // Counting begins only after the restart, so that the events of the tutorial he has played
        // do not count. Up to the fight of a real match none may come.
        ada.Do(() => TutorialEntity.Instance!.PlayController.TriggerEvent += (_, _) => heard++);
        ada.Do(() => MatchSearch.Open().Begin());
        ada.WaitForScene(SceneName.Battle);
        ada.WaitUntil(() => MainGameUI.Instance!.gameManager.IsReadyPhase, "the first fight", seconds: 60);

        Assert.Equal(0, heard);
        Assert.Empty(first.Evening.Errors);
    }

    [Fact]
    public void Who_knows_the_game_is_through_in_45_seconds_and_staying_lets_the_game_go_on()
    {
        using var first = new FirstEvening(seed: 2, isWide: true, secondsToRead: 1);

        first.Pupil.LearnUpTo(0);
        // Kept as a reference, to be compared by identity at the end: after the tutorial the game
        // must use another table, not the one of the lessons.
        var pricesOfLessons = first.Player.Ask(() => QMConfigManager.Tables.configGoldShop);
        first.Player.Press("EndTutorial");
        // Asking to end the tutorial stops the game's clock, and going back has to start it again.
        Assert.Equal(0, first.Player.World.Clock.TimeScale);

        first.Player.Back();
        Assert.Equal(1, first.Player.World.Clock.TimeScale);

        first.Pupil.TakeTheWayOut();
        first.Pupil.Learn();

        Assert.True(first.IsNamed);
        Assert.InRange(first.Seconds, 0, 45);
        Assert.NotSame(pricesOfLessons, first.Player.Ask(() => QMConfigManager.Tables.configGoldShop));
        Assert.Empty(first.Evening.Errors);
    }

    [Theory]
    [InlineData(0.1, false)]
    [InlineData(0.4, true)]
    public void Who_clicks_everything_twice_learns_the_same(double pause, bool isWide)
    {
        using var first = new FirstEvening(seed: 3, isWide);

        // Seconds between each click and its repetition.
        first.Player.SecondClick = pause;
        first.Pupil.Learn();

        Assert.True(first.IsNamed);
        Assert.Equal(Enumerable.Repeat(BattleResult.WIN, 5), first.Results);
        Assert.Empty(first.Evening.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_opens_the_game_twice_or_loses_his_line_before_the_end_learns_nothing_twice(bool isLineLost)
    {
        using var first = new FirstEvening(seed: 6);
        var (ada, evening) = (first.Player, first.Evening);
        first.Pupil.LearnUpTo(8);

        if (isLineLost)
        {
            Simulation.Cut(ada.World);
        }
        else
        {
            // The second window only has to read the account. It is then killed, so that the first
            // one is left to carry on alone.
            var second = evening.OpenSecondWindow(ada);
            second.WaitUntil(() => VNPlayersManager.PlayerMe?.TutorialData is not null, "his account");
            evening.Kill(second);
        }

        // Both cases lead the first window back to the login, and from there he has to find his
        // way on.
        first.Pupil.LearnUntil(() => VNSceneManager.IsCurrentScene(SceneName.Login), "the message, and the login behind it");
        // Needed where the line was cut; the case with the second window passes through here as
        // well.
        Simulation.Cut(ada.World, isCut: false);
        first.Pupil.Learn();

        Assert.True(first.IsNamed);
        // Exactly five: a round that was played and counted again after the return would make it
        // more.
        Assert.Equal(Enumerable.Repeat(BattleResult.WIN, 5), first.Results);
    }

    [Theory]
    [InlineData(7, 0, 3, "", "")]
    [InlineData(15, 8, 3, "9* 24 3", "")]
    [InlineData(18, 15, 3, "", "9* 24 3*")]
    public void A_battle_is_taken_up_with_what_the_player_had(int stored, int step, int level, string bench, string board)
    {
        using var first = ComingBackAt(stored);

        // Goes no further than the first step after his return, so that the seat is seen as it was
        // restored.
        first.Pupil.LearnUpTo(0);

        var seat = first.Player.Ask(() => TutorialEntity.Instance!.QMGameManager!);

        // The step is not the stored number but the beginning of the battle it belongs to: 15
        // leads back to step 8, and 18 to step 15.
        Assert.Equal((step, level), (first.Pupil.Step!.Value, seat.playerLevel));
        Assert.Equal((bench, board), (Told(seat.chessBoard.GetAffected()), Told(seat.piecesManager.OwnOnBoard())));

        // Writes each piece as its id and one asterisk for each star beyond the first: "9* 24 3"
        // is piece 9 with two stars, then 24 and 3 with one each.
        static string Told(List<AIController> pieces) =>
            string.Join(' ', pieces.Select(piece => $"{piece.Home.Id}{new string('*', piece.Home.Star - 1)}"));
    }

    [Theory]
    [InlineData(19)] // the chest was opened, and that was not stored any more
    [InlineData(21)] // the record says that he is through, but he has no name
    public void Nobody_is_left_in_the_menu_without_a_name(int stored)
    {
        using var first = ComingBackAt(stored);

        // Guest1 is the name that ComingBackAt has asked for; the account is found by it and
        // changed in the services, not through the client.
        first.Evening.Services.Change(
            first.Evening.Services.Running.Accounts.FindIdByName("Guest1")!, account => account.TryPay(PFConstants.CROWN, 10));
        first.Pupil.Learn();

        Assert.True(first.IsNamed);
    }

    [Fact]
    public void The_result_comes_without_the_services_and_he_arrives_when_they_are_back()
    {
        using var first = new FirstEvening(seed: 4);

        first.Pupil.LearnUpTo(0);
        first.Player.Wait(3);
        // The way out is taken while the services still run; they go down directly afterwards, and
        // he has to reach the menu without them.
        first.Pupil.TakeTheWayOut();
        first.Evening.Services.Kill();
        first.Pupil.LearnUntil(() => SceneName.IsMenuScene, "the menu");
        first.Evening.Services.Restart();
        first.Pupil.Learn();

        Assert.True(first.IsNamed);
    }

    [Fact]
    public void A_piece_that_is_let_go_anywhere_lands_on_the_ring_and_nothing_else_can_be_pressed()
    {
        using var first = ComingBackAt(8);
        var ada = first.Player;

        first.Pupil.LearnUpTo(8);
        // The message names what lies over the button, which shows that the press was stopped by
        // the blocker and not by a missing button.
        Assert.Contains("Blocker", Assert.Throws<StuckException>(() => ada.Press("Reroll")).Message);

        // He lets go over the Reroll button, far from where the piece belongs, and it still has to
        // land on the marked cell and finish the step.
        ada.Drag(ada.PointOf("TutorialFrame"), ada.PointOf("Reroll"));

        Assert.Equal([new Cell(3, 3)], ada.Ask(() => TutorialEntity.Instance!.QMGameManager!.piecesManager.chessPlayerOwnedOnBoard.Keys));
        Assert.Equal(9, first.Pupil.Step);
    }

    [Theory]
    [InlineData("Board")]
    [InlineData("TutorialGoal")]
    public void The_stray_is_sold_wherever_he_is_let_go(string goal)
    {
        using var first = ComingBackAt(8);
        var ada = first.Player;

        first.Pupil.LearnUntil(() => first.Pupil.Step == 13 && ada.Sees("TutorialGoal"), "the sale");
        ada.Wait(0.5);

        var seat = ada.Ask(() => TutorialEntity.Instance!.QMGameManager!);
        // Worked out before the drag, while the piece is still there: the gold he has and the cost
        // of the only piece on the bench.
        int gold = seat.playerGold + ada.Ask(() => Assert.Single(seat.chessBoard.GetAffected()).Home.Cost);

        ada.Drag(ada.PointOf("TutorialFrame"), ada.PointOf(goal));
        Assert.Equal((14, 0, gold), (first.Pupil.Step!.Value, seat.chessBoard.CountPlacesPutChessIn, seat.playerGold));
    }

    [Fact]
    public void The_monkey_leaves_a_tutorial_that_can_be_finished()
    {
        using var first = ComingBackAt(16);

        first.Pupil.LearnUpTo(15);
        first.LetMonkeyLoose(seed: 5, seconds: 60);
        first.Pupil.Learn();

        Assert.Empty(first.Evening.Errors);
    }

    /// <summary>In front of the first scene of his second run.</summary>
    private static FirstEvening ComingBackAt(int stored)
    {
        // The first steps must have begun, because the record and the tutorial's hub used below
        // exist only from then on.
        var first = new FirstEvening(seed: 3);

        first.Pupil.LearnUpTo(0);
        first.Player.Do(() =>
        {
            // Overwrites the progress and sends it the way the game does, so that the next run
            // reads it from the services.
            VNPlayersManager.PlayerMe!.TutorialData!.Tutorials[0].st = stored;
            TutorialEntity.Instance!.NetworkController.QueueUpdateRequest(VNPlayersManager.PlayerMe.TutorialData, isUpdateAnalytic: false);
            BackEnd.Instance.Call(BackEndCalls.UpdateDisplayName, new("Guest1"));
        });

        // Gives the queued record and the name time to reach the services; whatever is still
        // waiting when the program is killed is lost.
        first.Player.Wait(1.5);
        first.KillAndRestart();
        return first;
    }
}
