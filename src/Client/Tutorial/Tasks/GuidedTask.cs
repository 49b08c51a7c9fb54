using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>A task in which a guide may come in and speak.</summary>
public abstract class GuidedTask : TutorialTask
{
    /// <summary>The guide; empty for none.</summary>
    public string? NPCId;

    public bool IsPauseGameWhenPlaying;

    private EnumTutorialNPC Guide => TutorialEvents.Parse<EnumTutorialNPC>(NPCId);

    public override bool TryFinish(params object?[] args)
    {
        if (!string.IsNullOrEmpty(NPCId))
            Overlay.DismissNPC(Guide);

        if (IsPauseGameWhenPlaying)
            Hub.SceneController.UnPauseGame();

        return base.TryFinish(args);
    }

    /// <summary>After seconds of game time he comes and says the first of the lines.</summary>
    protected void CallGuide(float delay, List<TutorialUIDialogData> lines, bool hasButton, float posY, Action? hasSpoken = null)
    {
        if (string.IsNullOrEmpty(NPCId))
            return;

        After(delay, () =>
        {
            Overlay.SetNPCActive(Guide, true, hasButton, posY);

            if (!ShowNextDialog(lines))
            {
                World.Log.Error("Guide character has no dialog");
                TryFinish();
                return;
            }

            if (IsPauseGameWhenPlaying)
                Hub.SceneController.PauseGame();

            hasSpoken?.Invoke();
        });
    }

    protected static bool ShowNextDialog(List<TutorialUIDialogData> lines)
    {
        if (lines is not [var line, ..])
            return false;

        lines.RemoveAt(0);
        Overlay.NPCStartTalk(string.IsNullOrEmpty(line.content) ? line : line with { content = $"Tutorial/{line.content}" });
        return true;
    }
}

/// <summary>One that points at something, too.</summary>
public abstract class PointingTask : GuidedTask
{
    public string? Highlighter = nameof(EnumTutorialHighlighter.HandLeft);

    /// <summary>What the highlighter says.</summary>
    public TutorialUIDialogData? Dialog;

    /// <summary>What the guide says; only the first line is spoken.</summary>
    public List<TutorialUIDialogData> DialogGuide = [];

    public float timeDelayShowTrainer, posYTrainer;
    public bool isActiveBtnNPC, isBlockClickCloseShop;

    protected EnumTutorialHighlighter Pointer => TutorialEvents.Parse<EnumTutorialHighlighter>(Highlighter);

    /// <summary>The countdown stays as it is when the task is over: the script has to let it go on.</summary>
    public override void OnStart(object?[] args)
    {
        Hub.Table?.isBlockClickCloseShop = isBlockClickCloseShop;
        Hub.SceneController.RunCountdown(false);
        CallGuide(timeDelayShowTrainer, DialogGuide, isActiveBtnNPC, posYTrainer);
    }
}
