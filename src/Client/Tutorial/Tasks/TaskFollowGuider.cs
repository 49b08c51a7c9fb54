/*
 * Prepares the table and waits until the target can be seen, then points the highlighter at it.
 * Prepare starts the server link if one is required, and IsPrepareDone holds the task back until
 * link, shop and target are ready. OnStart then sets what the player may press, and TryFinish
 * hides the highlight.
 */
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Tutorial;

/// <summary>Frames one thing and waits until the player has used it. What it switches on or off stays so afterwards.</summary>
public sealed class TaskFollowGuider : PointingTask
{
    public string? TargetId;
    public List<BlockRaycastPiecesPutInInfo> blockRaycastChessPutInInfo = [];
    public bool IsChangingGameSpeed;
    public float GameSpeedToChange;
    public bool isShowKingInfo, checkShopIsOpen, isRequiredConnectServerAPI, IsBtnLevelUpInteracable, isShowSkipBtn;

    public override void Prepare()
    {
        if (isRequiredConnectServerAPI)
            VNNetClient.Instance?.ConnectServerAPI(fromLogin: false);
    }

    public override bool IsPrepareDone()
    {
        // Or whoever follows the hand faster than the link is made would read that something has gone wrong.
        if (isRequiredConnectServerAPI && VNNetClient.Instance is { IsConnectedServerAPI: false })
            return false;

        if (Hub.Table is { } table)
        {
            // Comes before the target is looked up, because a target such as Fight is this very
            // button and has no area while it is hidden.
            table.ShowsSkipBtn = table.CanPressSkipBtn = isShowSkipBtn;

            if (isShowKingInfo)
                table.Screen.botInfo.ShowChessInfo = false;

            if (checkShopIsOpen && !table.Screen.Shop.isShopOpen)
                return false;
        }

        return TutorialEntity.GetObject(TargetId) is { Area: not null };
    }

    public override void OnStart(object?[] args)
    {
        base.OnStart(args);
        Overlay.ShowHighlightPanel(Pointer, useHighlightButton: IsFinishEvent(EnumTutorialEvent.PlayerClickToHighlight));
        Overlay.ShowHighlighter(Pointer, TutorialEntity.GetObject(TargetId), Dialog);

        if (IsChangingGameSpeed)
            Hub.SceneController.SetGameSpeed(GameSpeedToChange);

        // Pauses at once, even without a guide; CallGuide pauses only after its delay, when he has
        // said his line.
        if (IsPauseGameWhenPlaying)
            Hub.SceneController.PauseGame();

        if (Hub.Table is not { } table)
            return;

        table.CanBuyExp = IsBtnLevelUpInteracable;

        foreach (var entry in blockRaycastChessPutInInfo)
        {
            // An entry whose piece is not found is skipped, and pieces that are not listed keep
            // their setting.
            if (table.FindListChestPutInWithIndex(blockRaycastChessPutInInfo.Select(other => other.index), entry.index) is { } piece)
                table.SetTouchable(piece, entry.canClick);
        }
    }

    public override bool TryFinish(params object?[] args)
    {
        Overlay.HideHighlight();

        if (IsChangingGameSpeed)
            Hub.SceneController.UnPauseGame();

        return base.TryFinish(args);
    }
}
