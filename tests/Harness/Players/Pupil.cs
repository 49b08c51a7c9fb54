using System.Numerics;
using Quellmark.Client;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Tutorial;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Resources;

namespace Quellmark.Harness;

/// <summary>
/// Makes a newcomer do what hand and frame show him, and nothing else. Where a dialog waits, he presses its obvious button; asked for
/// a name, he gives his own.
/// </summary>
public sealed class Pupil(Player player)
{
    private const double Glance = 0.2;

    // From the front to the back: a message, the chest, the result, a tooltip, a guide or a note.
    private static readonly string[] obviousButtons = ["Btn02", "Tap", "Continue", "CloseTooltip", "GoOn"];

    /// <summary>How long he looks at a thing before he does it.</summary>
    public double SecondsToRead { get; init; } = 0.5;

    /// <summary>Of the main tutorial; none while it does not play.</summary>
    public int? Step => player.Ask(() => TutorialEntity.Instance!.PlayController.MainStep);

    public bool IsThrough => player.Ask(() => TutorialEntity.IsMainTutorialFinished && SceneName.IsMenuScene && Step is null);

    /// <summary>The longest time so far in which he had nothing to do and no fight to watch.</summary>
    public double LongestIdle { get; private set; }

    /// <summary>Something asks him to act.</summary>
    public bool IsAsked => Wish() is not null;

    /// <summary>Until he stands in the menu under his name.</summary>
    public void Learn() => LearnUntil(() => IsThrough, "the end of the tutorial");

    /// <summary>Until a step, or a later one, asks him for something.</summary>
    public void LearnUpTo(int step) => LearnUntil(() => Step >= step && IsAsked, $"step {step}");

    public void LearnUntil(Func<bool> isThere, string what, double seconds = 480)
    {
        double end = Now + seconds * player.Forbearance, busyAt = Now;

        while (!player.Ask(isThere))
        {
            if (Now > end)
                throw new StuckException($"{player} misses {what} at step {Step}: {string.Join(" | ", player.Texts.TakeLast(12))}");

            if (Act() || player.Ask(() => TutorialEntity.Instance!.QMGameManager is { IsBoardBusy: true }))
                busyAt = Now;

            LongestIdle = Math.Max(LongestIdle, Now - busyAt);
            player.Wait(Glance);
        }
    }

    /// <summary>Does the one thing that is asked of him now; false when there is none.</summary>
    public bool Act()
    {
        if (!IsAsked)
            return false;

        player.Wait(SecondsToRead);
        Wish()?.Invoke();
        return true;
    }

    /// <summary>If it is still offered.</summary>
    public void TakeTheWayOut()
    {
        player.Wait(Glance);

        if (player.Sees("CloseTooltip"))
            player.Back();

        if (!player.Sees("EndTutorial"))
            return;

        player.Press("EndTutorial");
        player.Press("UIMessageBox/Btn04");
    }

    /// <summary>What is wrong with the way in which something is pointed at and spoken of.</summary>
    public IEnumerable<string> Flaws()
    {
        var window = new Rect(Vector2.Zero, player.Display.Canvas.Size);
        Rect? frame = player.Sees("TutorialFrame") ? player.Find("TutorialFrame").Bounds : null;

        // Its corners are empty.
        Rect? hand = player.Sees("TutorialHand") && Display.RectOf(player.Find("TutorialHand").Children[0]) is var glove
            ? glove.Grow(-glove.Width / 4)
            : null;

        if (frame is { } target && hand is { } pointing)
        {
            if (!player.Sees("TutorialGoal") && !target.Contains(Fingertip))
                yield return "The hand is not on its target.";

            if (pointing.Contains(target.Center))
                yield return "The hand hides its target.";

            if (!window.Contains(pointing.Center))
                yield return "The hand reaches out of the window.";
        }

        // One who has said it and leaves has no bubble any more.
        var speakers = player.Ask(() => Sight.Within(UIManager.Instance.Root).OfType<TutorialUIDialogComp>()
            .Select(bubble => (Place: Display.RectOf(bubble.Parent!), bubble.Topics)).ToList());

        foreach (var (speaker, topics) in speakers)
        {
            if (topics.Concat(new[] { frame, hand }.OfType<Rect>()).Any(speaker.Touches))
                yield return "The speaker hides what he speaks of.";

            if (player.Ask(() => MainGameUI.Instance?.Arrangement) is { IsWide: true, Players: var names } && speaker.Touches(names))
                yield return "The speaker hides who plays.";

            // Before one who waits for a click there is nothing else to press.
            if (player.Sees("SkipToBattle") && !player.Sees("GoOn") && speaker.Touches(Display.RectOf(player.Find("SkipToBattle"))))
                yield return "The speaker hides the button that calls the fight.";

            if (!window.Contains(speaker.From) || !window.Contains(speaker.To))
                yield return "The speaker reaches out of the window.";
        }
    }

    private double Now => player.World.Clock.Seconds;

    private Vector2 Fingertip => player.PointOf("TutorialHand");

    private Action? Wish() => player.Ask<Action?>(() =>
    {
        // All that can ask him for something lies over the screens.
        var seen = Sight.Within(UIManager.Instance.Root).ToLookup(element => element.Name);

        if (obviousButtons.Select(GripOn).FirstOrDefault(grip => grip is not null) is { } button)
            return () => player.Press(button);

        if (GripOn("ChangeFree") is not null)
            return ChooseName;

        if (seen.Contains("Fade") || UIManager.Instance.isAnyDialogShown)
            return null;

        if (seen.Contains("TutorialGoal"))
            return () => player.Drag(player.PointOf("TutorialFrame"), player.PointOf("TutorialGoal"));

        return seen.Contains("TutorialHand") ? () => player.Press(Fingertip) : null;

        Vector2? GripOn(string name) => seen[name].Select(Sight.Grip).LastOrDefault(grip => grip is not null);
    });

    private void ChooseName()
    {
        player.Type("PopupChangeName/Input", player.Name);
        player.Press("PopupChangeName/ChangeFree");
    }
}
