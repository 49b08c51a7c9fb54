/*
 * Plays small scripts, written as JSON in each test, in a tutorial hub without the real lessons.
 * The constructor opens a player's program, installs the hub there and writes down every event
 * that it raises. Play wraps the given steps in a tutorial called "main", loads it and starts it;
 * Raise then sends the events that the game would send. The tests read the order of events from
 * the list, and clear it where only what follows counts.
 */
using Quellmark.Client.Tutorial;
using Quellmark.Client.UI;
using Quellmark.Game.Account;
using Quellmark.Game.Resources;
using static Quellmark.Client.Tutorial.EnumTutorialEvent;

namespace Quellmark.Simulations;

/// <summary>What the engine promises to whoever writes a script, tried with small ones.</summary>
public sealed class ScriptTests : IDisposable
{
    private readonly Evening evening = new(seed: 1);
    /// <summary>
    /// In the order of raising, with the events that the test itself has raised among them.
    /// </summary>
    private readonly List<EnumTutorialEvent> heard = [];
    private readonly TutorialEntity hub;
    private readonly Player player;

    public ScriptTests()
    {
        // The tutorial scene has to be registered in the world before the hub is installed and
        // plays anything.
        player = evening.Peek(world => world.Scenes.Register(SceneName.Tutorial, TutorialTable.Build));
        hub = player.Ask(TutorialEntity.Install);
        hub.PlayController.TriggerEvent += (eveType, _) => heard.Add(eveType);
    }

    public void Dispose() => evening.Dispose();

    [Fact]
    public void The_next_task_begins_before_the_last_one_raises_its_events_and_a_hint_ends_with_its_step()
    {
        Play("""
            { "Tasks": [{ "$type": "TaskNone", "EventTriggerFinish": "OnLock", "EventsFinishRaise": ["TurnAIOn"] },
                        { "$type": "TaskNone", "EventTriggerFinish": "OnLock", "EventsStartRaise": ["TurnAIOff"] }],
              "TasksOptional": [{ "$type": "TaskNone", "EventTriggerFinish": "OnReroll" }, { "$type": "TaskBattleGoal" }] }
            """);

        Raise(OnLock);
        // The filter leaves out the hub's own reports, such as that of a finished task. TurnAIOff
        // belongs to the start of the second task and comes before TurnAIOn, which belongs to the
        // end of the first.
        Assert.Equal([OnLock, TurnAIOff, TurnAIOn], heard.Where(eveType => eveType >= TurnAIOn));

        heard.Clear();
        Raise(OnLock);
        // Nobody has raised OnReroll here: the step's end closes the open hint by raising the
        // event that it was waiting for. Except also drops repetitions, so this compares which
        // events came first, not how often they came.
        Assert.Equal([OnReroll, AStepHasBeenFinished, ATutorialHasBeenFinished], heard.Except([OnLock, ATaskHasBeenFinished]));
        Assert.False(player.Sees("BattleGoal"));
    }

    [Fact]
    public void A_hint_without_an_event_that_ends_it_runs_out_after_its_step()
    {
        Play("""
            { "Tasks": [{ "$type": "TaskNone", "EventTriggerFinish": "OnLock" }],
              "TasksOptional": [{ "$type": "TaskNone", "IsAutoExpired": true, "AutoExpiredDuration": 2, "EventsFinishRaise": ["TurnAIOn"] },
                                { "$type": "TaskNone", "EventsStartRaise": ["TurnAIOff"] }] }
            """);

        Raise(OnLock);
        Assert.Contains(ATutorialHasBeenFinished, heard);
        // The tutorial is over, but the hint still has its two seconds, so its closing event is
        // yet to come.
        Assert.DoesNotContain(TurnAIOn, heard);

        player.Wait(2.1);
        Assert.Contains(TurnAIOn, heard);
        // The second hint was waiting behind the first. Its step has ended in the meantime, so it
        // must not begin any more.
        Assert.DoesNotContain(TurnAIOff, heard);
    }

    [Fact]
    public void An_opponent_buys_one_piece_a_second_and_fights_with_what_he_has_put_up()
    {
        Play("""
            { "Tasks": [{ "$type": "TaskInitBattleData", "EventTriggerFinish": "InitBattleDataSuccess", "round": 1, "gamePhase": "PREPARE",
                          "isAutoChangeGamePhase": true, "botName": ["Bo"], "enemyName": "Bo" }] }
            """);

        player.WaitUntil(() => hub.QMGameManager is { IsPreparePhase: true }, "the shop");

        var (seat, bot) = (hub.QMGameManager!, hub.Table!.GetUserManagerByID("Bo")!);
        int before = bot.chessBoard.CountPlacesPutChessIn;

        player.Wait(3);
        // Three seconds, three pieces more on the bench than before.
        Assert.Equal(before + 3, bot.chessBoard.CountPlacesPutChessIn);

        player.WaitUntil(() => seat.IsReadyPhase, "the fight", seconds: 60);
        // He fills his board as far as his level allows, and the player's list of enemies shows
        // the same pieces in the same order.
        Assert.Equal(bot.playerLevel, bot.piecesManager.OwnOnBoard().Count);
        Assert.Equal(bot.piecesManager.OwnOnBoard().Select(piece => piece.Home.Id), seat.listEnemy.Select(piece => piece.id));
    }

    [Fact]
    public void A_task_runs_out_in_real_seconds_but_not_after_its_tutorial_was_stopped()
    {
        // This task stops the game's clock while its note is shown, so a limit counted in game
        // time would never be reached.
        const string Paused = """{ "Tasks": [{ "$type": "TaskUpgradeNote", "IsAutoExpired": true, "AutoExpiredDuration": 3 }] }""";

        Play(Paused);
        player.Wait(2.9);
        // 2.9 of the 3 seconds have passed: the clock stands and the note is there. With 0.2 more,
        // at 3.1, both are undone.
        Assert.Equal((0, true), (player.World.Clock.TimeScale, player.Sees("UpgradeNote")));

        player.Wait(0.2);
        Assert.Equal((1, false), (player.World.Clock.TimeScale, player.Sees("UpgradeNote")));

        Play(Paused);
        player.Do(() => hub.PlayController.StopMainTutorial(isClearRequest: true));
        // Cleared after the stop, so that only events from the abandoned time limit could appear.
        // The wait of 4 seconds goes well past its 3.
        heard.Clear();
        player.Wait(4);

        Assert.Equal((1, false), (player.World.Clock.TimeScale, player.Sees("UpgradeNote")));
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData("Step", 9, false)]
    [InlineData("Start", 1, false)]
    [InlineData("Skip", 3, true)]
    [InlineData("Complete", 3, false)]
    public void A_finished_task_changes_the_record_at_once(string command, int step, bool isSkipped)
    {
        var stat = new TutorialStat { id = "main", st = 3 };

        // The hub works on this very object, so the test can read the outcome from stat without
        // asking for it again.
        hub.NetworkController.mockupData = new() { Tutorials = [stat] };
        // Tells the hub that the record has arrived, as the services' answer would; it has to come
        // before the script that changes it.
        player.Do(() => hub.NetworkController.OnTriggerEvent(ReceivedTutorialDataPlayfab, []));
        Play($$"""
            { "Tasks": [{ "$type": "TaskNone", "EventTriggerFinish": "OnLock",
                          "UpdateData": [{ "UpdateCommand": "{{command}}", "TutorialIdPlayfab": "main", "StepIndexPlayfab": 9 }] }] }
            """);

        Raise(OnLock);
        // The script gives index 9 in all four cases, but only Step uses it. Start sets 1, while
        // Skip and Complete leave the 3, and Skip also marks the record as skipped.
        Assert.Equal((step, isSkipped), (stat.st, stat.skp));
    }

    /// <summary>
    /// No tasks, an empty task, a task without a type, and a type that exists in .NET but is no
    /// task.
    /// </summary>
    [Theory]
    [InlineData("""{ "Tasks": [] }""")]
    [InlineData("""{ "Tasks": [null] }""")]
    [InlineData("""{ "Tasks": [{ "EventTriggerFinish": "OnLock" }] }""")]
    [InlineData("""{ "Tasks": [{ "$type": "System.Diagnostics.Process" }] }""")]
    public void A_tutorial_that_cannot_be_read_costs_only_itself(string step)
    {
        List<string> complaints = [];
        var script = new TutorialScript(
            $$"""[{ "TutorialId": "bad", "Steps": [{{step}}] }, { "TutorialId": "good", "Odd": 1 }]""", complaints.Add);

        // The bad tutorial is dropped with one complaint. The good one is read although it has a
        // field that nobody knows and no steps.
        Assert.Equal("good", Assert.Single(script.ReadAll()).TutorialId);
        Assert.Single(complaints);
    }

    [Fact]
    public void The_kinds_of_task_that_the_first_battle_does_not_use_play_too()
    {
        Play("""
            { "Tasks": [
              { "$type": "TaskInitBattleData", "EventTriggerFinish": "InitBattleDataSuccess", "round": 1, "gamePhase": "PREPARE",
                "botName": ["Bo"], "enemyName": "Bo", "canSkip": true, "drawChessInfo": [{ "id": 9 }],
                "chessPutInInfo": [{ "id": 9, "index": 2, "canClick": true, "tutId": "Pip" }, { "id": 3, "index": 5 }] },
              { "$type": "TaskFollowGuider", "TargetId": "Pip", "Highlighter": "Frame", "EventTriggerFinish": "PlayerClickToHighlight",
                "NPCId": "TrainerGuide", "DialogGuide": [{ "content": "TUT_HELLO" }], "IsDelayStart": true, "DelayStartDuration": 2 },
              { "$type": "TaskHitTheMarker", "EventTriggerFinish": "PlayerHitTheMarker", "MarkerPositions": [{ "x": 0 }, { "x": 4 }] }] }
            """);

        player.Press("UIMessageBox/Btn02");
        player.WaitFor("TrainerGuide");
        // The frame has to surround the piece that the script calls Pip, which is the first on the
        // bench.
        Assert.True(Display.RectOf(player.Find("TutorialFrame")).Contains(player.Bench(0)));

        player.Press("Highlight");
        // The second piece was not marked as one that can be clicked, so dragging it to the first
        // marker must not count.
        player.Drag(player.Bench(1), player.Cell(0, 0));
        player.Wait(0.6);
        Assert.DoesNotContain(PlayerHitTheMarker, heard);

        // Pip goes to both markers in turn: x 0 is cell (0, 0), and x 4 is cell (2, 0).
        foreach (var (from, to) in new[] { (player.Bench(0), player.Cell(0, 0)), (player.Cell(0, 0), player.Cell(2, 0)) })
        {
            player.Drag(from, to);
            player.Wait(0.6);
        }

        Assert.Contains(ATutorialHasBeenFinished, heard);
        // The script lists one piece to be drawn, and the round has taken over just that one.
        Assert.Single(hub.QMGameManager!.roundInfo.drawChesses);
        Assert.Empty(evening.Errors);
    }

    private void Play(string steps) => player.Do(() =>
    {
        hub.ConfigLoader.ConfigMockup = $$"""[{ "TutorialId": "main", "Steps": [{{steps}}] }]""";
        // Has to come between the other two: it reads the text that was just set, and PlayTutorial
        // looks for "main" in what was read.
        hub.ConfigLoader.LoadConfig();
        hub.PlayController.PlayTutorial("main");
    });

    private void Raise(EnumTutorialEvent eveType) => player.Do(() => TutorialEntity.RaiseEvent(eveType));
}
