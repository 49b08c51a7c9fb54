using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>The speed of the game, the countdown and the shop's toggle, for tasks and for scripts.</summary>
public sealed class TutorialSceneController(TutorialEntity hub)
{
    private float timeScaleBeforePause;
    private bool isSettingGameSpeed;

    private Clock Clock => hub.World.Clock;

    /// <summary>Only one speed is remembered: a second call forgets what the first has found.</summary>
    public void SetGameSpeed(float speed) => (timeScaleBeforePause, Clock.TimeScale, isSettingGameSpeed) = (Clock.TimeScale, speed, true);

    public void UnSetGameSpeed() => (Clock.TimeScale, isSettingGameSpeed) = (isSettingGameSpeed ? timeScaleBeforePause : 1, false);

    public void PauseGame() => SetGameSpeed(0);

    /// <summary>To the usual speed, whichever there was before.</summary>
    public void UnPauseGame() => Clock.TimeScale = 1;

    /// <summary>Only a preparation waits for the player: a fight that was called has to begin and to end.</summary>
    public void RunCountdown(bool isRunning)
    {
        if (hub.QMGameManager is { IsPreparePhase: true } seat)
            seat.SetCooldownBattle(isRunning);
    }

    public void OnTriggerEvent(EnumTutorialEvent eveType, object?[] args)
    {
        switch (eveType)
        {
            case EnumTutorialEvent.BattlePause: PauseGame(); break;
            case EnumTutorialEvent.BattleUnpause: UnPauseGame(); break;
            case EnumTutorialEvent.PauseCooldownBattle: RunCountdown(false); break;
            case EnumTutorialEvent.UnpauseCooldownBattle: RunCountdown(true); break;
            case EnumTutorialEvent.EnableBtnPickPieces: hub.Table?.CanToggleShop = true; break;
            case EnumTutorialEvent.DisableBtnPickPieces: hub.Table?.CanToggleShop = false; break;
        }
    }
}
