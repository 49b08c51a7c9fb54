using System.Numerics;
using Quellmark.Client;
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

    /// <summary>What is wrong with the way in which something is pointed at.</summary>
    public IEnumerable<string> Flaws()
    {
        if (!player.Sees("TutorialFrame"))
            yield break;

        var (frame, hand) = (player.Find("TutorialFrame").Bounds, Display.RectOf(player.Find("TutorialHand").Children[0]));
        var bubble = Display.RectOf(player.Find("Speaker"));
        var window = new Rect(Vector2.Zero, player.Display.Canvas.Size);

        if (!player.Sees("TutorialGoal") && !frame.Contains(Fingertip))
            yield return "The hand is not on its target.";

        if (bubble.Touches(frame) || bubble.Touches(hand.Grow(-hand.Width / 4)))
            yield return "The bubble covers what it speaks of.";

        if (!window.Contains(bubble.From) || !window.Contains(bubble.To) || !window.Contains(hand.Center))
            yield return "Bubble or hand reach out of the window.";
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
