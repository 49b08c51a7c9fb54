using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Tutorial;

/// <summary>Does nothing itself: it waits, raises its events, or runs out.</summary>
public sealed class TaskNone : TutorialTask;

/// <summary>A stretch in which the player plays or looks on by himself.</summary>
public sealed class TaskWatchGame : TutorialTask;

/// <summary>A stretch in which he opens a chest.</summary>
public sealed class TaskOpenChest : TutorialTask;

/// <summary>The same, but never before the main tutorial is behind him.</summary>
public sealed class TaskOpenFreeChest : TutorialTask
{
    public override bool CanStart(object?[] args) => base.CanStart(args) && TutorialEntity.IsMainTutorialFinished;
}

/// <summary>Shows what a match is about.</summary>
public sealed class TaskBattleGoal : TutorialTask
{
    public override void OnStart(object?[] args) => Overlay.ShowBattleGoal(true);

    public override bool TryFinish(params object?[] args)
    {
        Overlay.ShowBattleGoal(false);
        return base.TryFinish(args);
    }
}

/// <summary>Shows how pieces merge, while the game stands still.</summary>
public sealed class TaskUpgradeNote : TutorialTask
{
    public override void OnStart(object?[] args)
    {
        TutorialEntity.RaiseEvent(EnumTutorialEvent.BattlePause);
        Overlay.ShowUpgradeNote(true);
    }

    public override bool TryFinish(params object?[] args)
    {
        Overlay.ShowUpgradeNote(false);
        TutorialEntity.RaiseEvent(EnumTutorialEvent.BattleUnpause);
        return base.TryFinish(args);
    }
}

public sealed class TaskShowMainMenu : TutorialTask
{
    public override void Prepare()
    {
        if (VNPlayersManager.PlayerMe is null)
            World.Log.Error("No local player model yet");

        if (!SceneName.IsMenuScene)
            Hub.SceneLoader.LoadSceneMainMenu();
    }

    public override bool IsPrepareDone() => SceneName.IsMenuScene && VNPlayersManager.PlayerMe is not null;
}
