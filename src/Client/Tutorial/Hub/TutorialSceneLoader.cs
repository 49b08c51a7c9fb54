using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Tutorial;

/// <summary>Chooses the scene after a login, and tells the tutorials when the menu or the login has come.</summary>
public sealed class TutorialSceneLoader(TutorialEntity hub) : Component, IUpdate
{
    private const float SecondsForAChestToCome = 1.5f;

    private float quietSeconds;
    private bool isFadingToBattle;

    /// <summary>Unless it stands, or is coming out of the dark anyway.</summary>
    public void LoadSceneTutorial()
    {
        if (!SceneName.IsTutorialScene && !isFadingToBattle)
            VNSceneManager.LoadLevel(SceneName.Tutorial);
    }

    public void LoadSceneMainMenu() => FadeTo(SceneName.Main_Menu, delay: 0);

    public void LoadSceneLogin() => VNSceneManager.LoadLevel(SceneName.Login);

    public void OnTriggerEvent(EnumTutorialEvent eveType, object?[] args)
    {
        switch (eveType)
        {
            case EnumTutorialEvent.SceneMainMenuLoaded:
                if (!TutorialEntity.IsMainTutorialFinished)
                    hub.UIController.SetEnableScrollMainMenu(false);

                hub.UIController.Clear();
                World.Get<Prompts>().HideLoading();
                break;

            case EnumTutorialEvent.ReceivedTutorialDataPlayfab when TutorialEntity.IsTutorialInBattle:
                QMAnalytic.TutorialBegin();
                isFadingToBattle = true;
                FadeTo(SceneName.Tutorial, Usher.SecondsToCheer);
                break;

            case EnumTutorialEvent.ReceivedTutorialDataPlayfab: FadeTo(SceneName.Main_Menu, Usher.SecondsToCheer); break;
            case EnumTutorialEvent.PlayerDoneChooseName: LoadSceneLogin(); break;
            case EnumTutorialEvent.ComebackToMenu: VNSceneManager.LoadLevel(SceneName.Main_Menu); break;
        }
    }

    // The last step waits for a chest to be put away. None comes when the answer was lost, or the crowns went in an earlier run.
    public void Update()
    {
        bool isQuiet = SceneName.IsMenuScene && hub.PlayController.MainStep == TutorialConstant.TutorialIdMainTotalStep &&
            hub.ConfigLoader.GetMainTutorialInstance()!.Steps[0].StepState == EnumTutorialState.Queue &&
            UIManager.Instance is { isAnyDialogShown: false, onLoading: false };

        quietSeconds = isQuiet ? quietSeconds + World.Clock.RealDeltaTime : 0;

        if (quietSeconds >= SecondsForAChestToCome)
            TutorialEntity.RaiseEvent(EnumTutorialEvent.OnDoneOpenCrownChest);
    }

    protected override void OnEnabled() => World.Scenes.Loaded += OnSceneLoaded;

    protected override void OnDisabled() => World.Scenes.Loaded -= OnSceneLoaded;

    private void FadeTo(string scene, float delay) => World.Get<Prompts>().FadeOut(() => VNSceneManager.LoadLevel(scene), delay);

    private void OnSceneLoaded(string scene)
    {
        isFadingToBattle = false;

        if (scene != SceneName.Tutorial)
            World.Clock.TimeScale = 1;

        if (scene == SceneName.Main_Menu)
        {
            if (!TutorialEntity.IsMainTutorialFinished)
                ScreenTargets.MarkMenu();

            TutorialEntity.RaiseEvent(EnumTutorialEvent.SceneMainMenuLoaded);
        }
        else if (scene == SceneName.Login)
        {
            // However the player has come back here: the next login may be another's, and goes on from what the back end knows.
            if (hub.NetworkController.dataStartup is not null)
                hub.PlayController.StopMainTutorial(isClearRequest: true);

            TutorialEntity.RaiseEvent(EnumTutorialEvent.SceneLoginLoaded);
        }
    }
}
