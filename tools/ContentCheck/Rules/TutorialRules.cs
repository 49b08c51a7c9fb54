/*
 * Reads the tutorial's script and holds its names, terms, pieces, cells and events against what
 * the game knows. Tutorials, Steps and Tasks give the rules a flat view of the script, with the
 * place to name in a fault. PointerOf, LinesOf and PiecesOf bring the types of tasks into one
 * shape; a new type that points or places pieces goes unchecked until PointerOf or PiecesOf has a
 * case for it. What the reader complains about is reported by TheScriptCanBeRead, and the other
 * rules work on what it could read.
 */
using Quellmark.Client.Tutorial;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using static Quellmark.Client.Tutorial.EnumTutorialEvent;
using static Quellmark.Client.Tutorial.TutorialConstant;
using static Quellmark.ContentCheck.Spelling;

namespace Quellmark.ContentCheck.Rules;

/// <summary>The tutorial's script. The game forgives a wrong name in it, but a newcomer would wait for ever.</summary>
public static partial class TutorialRules
{
    private const string Path = TutorialConfigLoader.ConfigTutorial;

    /// <summary>What a script can switch off, by the events that do it and undo it, and the tasks that do it unasked.</summary>
    private static readonly (EnumTutorialEvent Off, EnumTutorialEvent On, Func<TutorialTask, bool> IsDoneBy)[] switches =
    [
        (PauseCooldownBattle, UnpauseCooldownBattle,
            task => task is PointingTask and not TaskFollowGuider { isRequiredConnectServerAPI: true }),
        (DisableBtnPickPieces, EnableBtnPickPieces, task => task is TaskDragChess),
        (BlockUI, UnblockUI, _ => false),
        (BattlePause, BattleUnpause, _ => false),
    ];

    /// <summary>
    /// Reads the script again at each access and drops the complaints, which TheScriptCanBeRead
    /// reports. WhatTheProgramStartsIsThere keeps the list in a local because it searches it once
    /// for each id.
    /// </summary>
    private static List<Tutorial> Tutorials => Read(_ => { });

    /// <summary>
    /// Steps are counted from 0, as in the constants for the steps of the main tutorial, so "step
    /// 0" in a fault is the first one.
    /// </summary>
    private static IEnumerable<(string Place, TutorialStep Step)> Steps =>
        from tutorial in Tutorials from step in tutorial.Steps.Index() select ($"{tutorial.TutorialId}, step {step.Index}", step.Item);

    /// <summary>
    /// Optional tasks are included, after the others of their step, so the rules built on this hold
    /// for them too.
    /// </summary>
    private static IEnumerable<(string Place, TutorialTask Task)> Tasks =>
        from step in Steps from task in step.Step.Tasks.Concat(step.Step.TasksOptional) select (step.Place, task);

    public static IEnumerable<ContentFault> TheScriptCanBeRead()
    {
        List<ContentFault> faults = [];

        // Only the complaints matter here, and the tutorials are thrown away. The list is full
        // before it is returned, because Read has finished by then.
        Read(complaint => faults.Add(new(Path, 0, "script", complaint, "is left out")));
        return faults;
    }

    public static IEnumerable<ContentFault> WhatTheProgramStartsIsThere()
    {
        var tutorials = Tutorials;

        foreach (string id in All)
        {
            // The list pattern matches exactly one tutorial whose start event is null. None, two
            // of the same id, or one with a start event are all reported.
            if (tutorials.FindAll(tutorial => tutorial.TutorialId == id) is not [{ EventTriggerStart: null }])
                yield return Fault("script", id, "has to be there once, and without a start event: the program starts it");
        }

        if (tutorials.Find(tutorial => tutorial.TutorialId == TutorialIdMain) is not { } main)
            yield break;

        // Pairs a step of the main tutorial with the event that has to start it. Whoever adds or
        // removes steps in the script has to move the constants along, or the wrong steps are
        // compared.
        foreach (var (step, start) in new[]
        {
            (0, InitBattleDataSuccess), (StepOfFirstDrag, InitBattleDataSuccess), (StepOfThirdRound, InitBattleDataSuccess),
            (TutorialIdMainStepInBattle, OnVictoryGoal), (TutorialIdMainStepInBattle + 1, SceneMainMenuLoaded),
            (TutorialIdMainTotalStep, OnDoneOpenCrownChest),
        })
        {
            // A step beyond the end of the script gives null, which is unequal to the event's
            // name, so a script that is too short is reported as well.
            if (main.Steps.ElementAtOrDefault(step)?.EventTriggerStart != start.ToString())
                yield return Fault($"main, step {step}", start.ToString(), "has to start this step, or nobody can go on from there");
        }
    }

    /// <summary>
    /// Gathers the event names of tutorials, steps and tasks, with their places, and tests them
    /// together. Null means that no event is named and passes; an empty name or one with other
    /// capitals does not.
    /// </summary>
    public static IEnumerable<ContentFault> EveryEventExists() =>
        from named in (IEnumerable<(string Place, string?[] Names)>)
        [
            .. Tutorials.Select(tutorial => (tutorial.TutorialId,
                (string?[])[tutorial.EventTriggerStart, .. tutorial.EventsStartRaise ?? [], .. tutorial.EventsFinishRaise ?? []])),
            .. Steps.Select(at => (at.Place, (string?[])[at.Step.EventTriggerStart, .. at.Step.EventsFinishRaise ?? []])),
            .. Tasks.Select(at => (at.Place, (string?[])
                [at.Task.EventTriggerStart, at.Task.EventTriggerFinish, .. at.Task.EventsStartRaise ?? [],
                    .. at.Task.EventsFinishRaise ?? []])),
        ]
        from name in named.Names
        where name is not null && !IsMember<EnumTutorialEvent>(name)
        select Fault(named.Place, name, "is no event, and counts as None");

    /// <summary>
    /// A finish event or an expiry is enough. A TaskDragChess without dragInfo is let off; it is
    /// the one that Newcomer counts as a sale.
    /// </summary>
    public static IEnumerable<ContentFault> EveryTaskCanEnd() =>
        from at in Tasks
        where string.IsNullOrEmpty(at.Task.EventTriggerFinish) && !at.Task.IsAutoExpired && at.Task is not TaskDragChess { dragInfo: null }
        select Fault(at.Place, at.Task.GetType().Name, "has neither a finish event nor an expiry");

    /// <summary>
    /// The content of a bubble is already a whole term, while that of a spoken line gets the
    /// prefix: "HELLO" is looked up as "Tutorial/HELLO".
    /// </summary>
    public static IEnumerable<ContentFault> EverythingThatIsSaidHasAText() =>
        from at in Tasks
        from term in TermsOf(PointerOf(at.Task).Bubble).Concat(LinesOf(at.Task).Select(line => $"Tutorial/{line.content}"))
        where !TermRules.English.Has(term)
        select Fault(at.Place, term, "has no text in Terms/English, so the player reads the term itself");

    /// <summary>
    /// Only a GuidedTask has a guide, and one that names none is left alone. A named guide has to
    /// be a member of EnumTutorialNPC and to have at least one line.
    /// </summary>
    public static IEnumerable<ContentFault> EveryGuideExistsAndHasALine() =>
        from at in Tasks
        let guide = (at.Task as GuidedTask)?.NPCId
        where !string.IsNullOrEmpty(guide) && (!IsMember<EnumTutorialNPC>(guide) || LinesOf(at.Task).Count == 0)
        select Fault(at.Place, guide, "is no guide, or has nothing to say");

    public static IEnumerable<ContentFault> EveryHighlighterAndTargetExists()
    {
        // Pieces can be pointed at by the tutId a task gives them. They are gathered from the
        // whole script, so this does not test whether a piece is already there when it is pointed
        // at. Pieces without a tutId are dropped, so that a target left null does not count as
        // known.
        HashSet<string?> known =
            [.. ScreenTargets.Ids, .. Tasks.SelectMany(at => PiecesOf(at.Task)).Select(piece => piece.tutId).OfType<string>()];

        foreach (var (place, task) in Tasks)
        {
            var (highlighter, targets, bubble) = PointerOf(task);

            // This test has to come first: a drag has two targets in PointerOf, so a wrong
            // highlighter ends here and Enum.Parse below only gets names that exist.
            if (targets.Length > 0 && !IsMember<EnumTutorialHighlighter>(highlighter))
                yield return Fault(place, highlighter, "is no highlighter");
            else if (task is TaskDragChess or TaskDragChessReminder && !Enum.Parse<EnumTutorialHighlighter>(highlighter!).Drags)
                yield return Fault(place, highlighter, "has no hand that drags");

            foreach (string? target in targets.Where(target => !known.Contains(target)))
                yield return Fault(place, target, "is no target, so nothing is pointed at");

            // Takes the topics of the spoken lines and of the bubble together. Except also removes
            // repeats, so an unknown topic gives one fault for each task.
            foreach (string topic in LinesOf(task).Append(bubble).SelectMany(line => line?.about ?? []).Except(known.OfType<string>()))
                yield return Fault(place, topic, "is no target, so whoever speaks of it may stand before it");
        }
    }

    public static IEnumerable<ContentFault> EveryPieceExistsAndHasItsPlace()
    {
        // What the code itself deals belongs to no task, so it is tested apart from the script, as
        // pieces of one star.
        var dealt = TutorialEntity.ScriptedDraws.SelectMany(draw => draw).Concat(TutorialBotController.unitChess);

        foreach (int id in dealt.Where(id => CharacterData.TryCreate(id, star: 1) is null))
            yield return Fault("shops and bots", $"{id}", "is no piece, but the first battle deals it");

        foreach (var (place, task) in Tasks)
        {
            // Only TaskInitBattleData has shop cards; other tasks get an empty list and pass the
            // tests on cards.
            var cards = (task as TaskInitBattleData)?.drawChessInfo ?? [];

            foreach (var (id, star) in PiecesOf(task).Select(piece => (piece.id, piece.star)).Concat(cards.Select(card => (card.id, 1))))
            {
                // A star of 0 or less is tested as 1, but the fault shows the number from the
                // script. Shop cards have no star and come in with 1.
                if (CharacterData.TryCreate(id, Math.Max(star, 1)) is null)
                    yield return Fault(place, $"{id}, star {star}", "is no piece");
            }

            foreach (var piece in PiecesOf(task).Where(piece => !HasItsPlace(piece)))
                yield return Fault(place, $"{piece.id}", "stands neither on the bench nor on the player's half");

            if (cards.Count > ChessPool.ShopSize)
                yield return Fault(place, $"{cards.Count} cards", "are more than a shop has");

            // The goal of a drag has to be a cell of the player's half. A drag without a goal is
            // not tested.
            if (task is TaskDragChess { dragInfo: { } goal } && !IsOwn(goal.col, goal.row))
                yield return Fault(place, $"{goal.col}, {goal.row}", "is no cell of the player's half, so no drop ends the task");
        }
    }

    public static IEnumerable<ContentFault> EveryRoundIsPlayedAgainstItsBots()
    {
        foreach (var (place, task) in Tasks)
        {
            if (task is not TaskInitBattleData table)
                continue;

            var bots = table.botName ?? [];

            if (!IsMember<GamePhase>(table.gamePhase))
                yield return Fault(place, table.gamePhase, "is no phase");

            // Empty names are taken out before counting, so "a", "", "b" gives 2 against 3 and is
            // reported, just as "a", "a", "b" is.
            if (bots.Where(name => name.Length > 0).Distinct().Count() < bots.Count)
                yield return Fault(place, string.Join(", ", bots), "are addresses: each has to be there once");

            // The names on the leaderboard and the enemy's name have to be among the bots. Except
            // gives a name once, even if it stands in both.
            foreach (string name in (table.leaderBoardInfo ?? []).Select(row => row.name).Append(table.enemyName).Except(bots))
                yield return Fault(place, name, "is none of the bots");
        }
    }

    /// <summary>
    /// The command has to exist, the tutorial has to be in the script, and a request for analytics
    /// has to say its step. One fault covers all three, so its text names them together.
    /// </summary>
    public static IEnumerable<ContentFault> AllProgressIsStoredAndReported() =>
        from at in Tasks
        from request in at.Task.UpdateData ?? []
        where !IsMember<EnumTutorialUpdateCommand>(request.UpdateCommand) ||
            !Tutorials.Exists(tutorial => tutorial.TutorialId == request.TutorialIdPlayfab) ||
            request is { IsUpdateAnalytic: true, StepIndexAnalytic: null }
        select Fault(at.Place, request.TutorialIdPlayfab, "needs a command, a tutorial and a step for the analytics");

    /// <summary>By the end of its tutorial; and the countdown before the player is left to it.</summary>
    public static IEnumerable<ContentFault> WhatIsSwitchedOffIsSwitchedOnAgain()
    {
        foreach (var tutorial in Tutorials)
        {
            foreach (var (off, on, isDoneBy) in switches)
            {
                // The step that last switched it off, or null while it is on. It starts anew for
                // each tutorial and each switch, so a tutorial has to clean up after itself.
                int? since = null;

                foreach (var (number, step) in tutorial.Steps.Index())
                {
                    foreach (var task in step.Tasks.Concat(step.TasksOptional))
                    {
                        Follow(task.EventsStartRaise, number);
                        // Comes after the start events and before the finish events. A
                        // PointingTask in step 2 that stops the countdown sets 2 here, even if its
                        // start events have just undone it; only an UnpauseCooldownBattle raised
                        // later sets it back to null.
                        since = isDoneBy(task) ? number : since;

                        // Only a stopped countdown or battle matters before a fight. The other two
                        // switches only have to be undone by the end of the tutorial.
                        if (since is not null && task is TaskWatchGame && off is PauseCooldownBattle or BattlePause)
                            yield return Fault($"{tutorial.TutorialId}, step {number}", on.ToString(), "has to come before a fight");

                        Follow(task.EventsFinishRaise, number);
                    }

                    // A step's own finish events count after all its tasks, so they can undo what
                    // a task has left off, but too late for a fight in the same step.
                    Follow(step.EventsFinishRaise, number);
                }

                // The tutorial's finish events are the last chance to undo it. A missing list
                // gives null, which is not true and so counts as not undone.
                if (since is not null && tutorial.EventsFinishRaise?.Contains(on.ToString()) != true)
                    yield return Fault($"{tutorial.TutorialId}, step {since}", on.ToString(), "never follows, so something stays off");

                // Changes the since of the loop around it, so it has to be called in the order in
                // which the events are raised.
                void Follow(string[]? events, int number)
                {
                    // The last event wins: off and then on leaves null, on and then off leaves
                    // this step's number. Names of other events change nothing.
                    foreach (string name in events ?? [])
                        since = name == off.ToString() ? number : name == on.ToString() ? null : since;
                }
            }
        }
    }

    private static List<Tutorial> Read(Action<string> complain) =>
        new TutorialScript(World.Current.Resources.Read(Path), complain, isStrict: true).ReadAll();

    /// <summary>
    /// Brings the differently named fields of the tasks into one shape. Types without a case get no
    /// targets, so they pass the test of highlighters.
    /// </summary>
    private static (string? Highlighter, string?[] Targets, TutorialUIDialogData? Bubble) PointerOf(TutorialTask task) => task switch
    {
        TaskFollowGuider guided => (guided.Highlighter, [guided.TargetId], guided.Dialog),
        TaskDragChess drag => (drag.Highlighter, [drag.Target1Id, drag.Target2Id], drag.Dialog),
        TaskDragChessReminder drag => (drag.Highlighter, [drag.Target1Id, drag.Target2Id], drag.Dialog),
        TaskPurchaseChessReminder shop => (shop.Highlighter, [shop.TargetId1, shop.TargetId2], shop.Dialog),
        TaskLevelUp level => (level.Highlighter, [level.TargetId1, level.TargetId2], level.Dialog),
        _ => (null, [], null),
    };

    /// <summary>
    /// Gives no term for a missing bubble or an empty content, so neither is reported as a text
    /// that is lacking.
    /// </summary>
    private static string[] TermsOf(TutorialUIDialogData? bubble) => bubble is { content: { Length: > 0 } term } ? [term] : [];

    /// <summary>
    /// Takes the dialog of a SpeechTask, or else the DialogGuide of a PointingTask. The result is
    /// never null, so callers can count and join it directly.
    /// </summary>
    private static List<TutorialUIDialogData> LinesOf(TutorialTask task) =>
        (task as SpeechTask)?.Dialog ?? (task as PointingTask)?.DialogGuide ?? [];

    /// <summary>
    /// The lists of TaskInitBattleData may be missing in the script and then count as empty.
    /// </summary>
    private static IEnumerable<ScriptedPiece> PiecesOf(TutorialTask task) => task switch
    {
        TaskInitBattleData table => [.. table.chessPutInInfo ?? [], .. table.chessOnBoardInfo ?? []],
        TaskDragChess drag => [.. drag.chessPutInInfo, .. drag.chessOnBoardInfo],
        _ => [],
    };

    /// <summary>
    /// On the bench the index runs from 0 to PlacePutChess.Count - 1; on the board the cell has to
    /// be the player's own. A piece of another type has no place.
    /// </summary>
    private static bool HasItsPlace(ScriptedPiece piece) =>
        piece is PiecesPutInInfo { index: >= 0 and < PlacePutChess.Count } ||
        piece is PiecesOnBoardInfo standing && IsOwn(standing.col, standing.row);

    /// <summary>
    /// Asks whose half it is only for cells that exist, since the &amp;&amp; stops at a cell
    /// outside the board.
    /// </summary>
    private static bool IsOwn(int column, int row) =>
        BoardGeometryHexagon.CheckValidGrid(new Cell(column, row)) && !ChessBoardHexagon.IsGridEnemy(new Cell(column, row));

    /// <summary>
    /// Faults carry 0 for the line, because they are found by tutorial and step. A value left out
    /// of the script is shown as empty.
    /// </summary>
    private static ContentFault Fault(string place, string? value, string consequence) => new(Path, 0, place, value ?? "", consequence);
}
