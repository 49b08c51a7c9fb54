using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

// What happens once when a phase begins. All that merely shows a state asks for it instead.
public partial class MainGameUI
{
    private readonly Banners banners;
    private Routine? shopOpening;

    // The battle server repeats the result that the player's own fight has had.
    private bool isResultShown;

    private void Subscribe()
    {
        Listen(MessageType.OnPreparePhase, OnPreparePhase, MessageFilter);
        Listen(MessageType.OnWattingPhaseClient, OnWaitingPhase, MessageFilter);
        Listen(MessageType.OnReadyPhase, _ => OnReadyPhase(), MessageFilter);
        Listen(MessageType.OnBattlePhase, _ => OnBattlePhase(), MessageFilter);
        Listen(MessageType.OnFinishedRound, OnFinishedRound, MessageFilter);
        Listen(MessageType.OnCooldown, OnCooldown, MessageFilter);
        Listen(MessageType.OnDoubleTap, _ => OnDoubleTap(), MessageFilter);
    }

    private void OnPreparePhase(RoundGameInfo? info)
    {
        if (info is null)
            return;

        // The last tick of the fight would stand there until the countdown begins.
        gameManager.intCountdown = 0;
        isResultShown = false;
        banners.ShowRound(info.round);
        UIManager.Instance.tooltipPopup.HidePopup();

        // After a waiting phase the player has seen these cards.
        if (info.isShowDrawChess && !gameManager.HadWaitingPhaseRoundBefore(info.round))
            OpenShopSoon();
    }

    private void OnWaitingPhase(RoundGameInfo info)
    {
        banners.ShowWaiting();

        if (info.isShowDrawChess)
            OpenShopSoon();
    }

    private void OnReadyPhase()
    {
        world.Routines.Stop(shopOpening);
        Shop.ToggleChessShop(false);
    }

    private void OnBattlePhase()
    {
        if (gameManager.IsFighting && IsAtHome)
            banners.ShowBattle();
    }

    private void OnFinishedRound(BattleResult result)
    {
        if (isResultShown || result == BattleResult.NONE)
            return;

        isResultShown = true;

        // What it says of gold and hit points is no longer true.
        UIManager.Instance.tooltipPopup.HidePopup();

        // Who has won the match meanwhile loses nothing any more.
        if (IsAtHome && (result == BattleResult.WIN || !gameManager.IsLastKing))
            banners.ShowResult(result);
    }

    private void OnCooldown(CooldownData tick)
    {
        if (tick is { intCooldown: PhaseBanner.LastSeconds, gamePhase: GamePhase.PREPARE })
            world.Sounds.Play2D("SFX_TickTock", wait: PhaseBanner.LastSeconds, fadeOutTime: 1);
    }

    private void OnDoubleTap()
    {
        if (!IsTutorial)
            Shop.ToggleChessShop(true);
    }

    /// <summary>The table was laid anew, in whichever phase.</summary>
    private void CatchUp()
    {
        isResultShown = gameManager.currBattleResult != BattleResult.NONE;
        gameManager.UpgradeCharacterController.Refresh();
    }

    private void OpenShopSoon()
    {
        world.Routines.Stop(shopOpening);
        shopOpening = StartRoutine(Later());

        IEnumerator<Wait> Later()
        {
            yield return Wait.Seconds(QMGameManager.timeWaitShowChessPool);

            // It would open under his hand.
            while (Selector.IsDragging)
                yield return Wait.NextFrame;

            Shop.ToggleChessShop(true);
        }
    }
}
