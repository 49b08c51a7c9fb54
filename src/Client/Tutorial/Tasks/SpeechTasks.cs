using Quellmark.Game.Resources;

namespace Quellmark.Client.Tutorial;

/// <summary>A guide speaks until somebody presses him.</summary>
public abstract class SpeechTask : GuidedTask
{
    public float timeDelayShow;

    /// <summary>The lines, as terms without their "Tutorial/".</summary>
    public List<TutorialUIDialogData> Dialog = [];

    protected SpeechTask() =>
        (NPCId, EventTriggerFinish) = (nameof(EnumTutorialNPC.TrainerConversation), nameof(EnumTutorialEvent.PlayerClickToNPC1));

    public override void OnStart(object?[] args)
    {
        if (SceneName.IsTutorialScene)
            Hub.CallPlayerYou();

        CallGuide(timeDelayShow, Dialog, hasButton: true, posY: 0, OnFirstLine);
    }

    protected virtual void OnFirstLine()
    {
    }
}

/// <summary>Each finish event brings the next line; the one after the last ends the talk.</summary>
public sealed class TaskListenToNPC : SpeechTask
{
    public bool IsEnableBtnContinueResultDialog;

    private bool hasSpoken;

    public override bool IsPrepareDone() => SceneName.IsTutorialScene || SceneName.IsMenuScene;

    public override void OnReceivedEvent(EnumTutorialEvent eveType, object?[] args)
    {
        // A press that comes before he has spoken was meant for something else, and must not cost his line.
        if (!IsFinishEvent(eveType) || hasSpoken && !ShowNextDialog(Dialog))
            base.OnReceivedEvent(eveType, args);
    }

    protected override void OnFirstLine()
    {
        hasSpoken = true;

        if (IsEnableBtnContinueResultDialog)
            TaskEndGame.SwitchResultButtons(isOn: true);
    }
}

/// <summary>One line in the battle, whatever else is in the list.</summary>
public sealed class TaskListenToNPCLevelUp : SpeechTask
{
    public override bool IsPrepareDone() => SceneName.IsTutorialScene;
}
