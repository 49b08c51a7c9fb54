using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>Points the way to more experience, for as long as the player can pay for it.</summary>
public sealed class TaskLevelUp : TutorialTask
{
    public string? Highlighter;

    /// <summary>While the panel shows the king, and while it shows a piece.</summary>
    public string? TargetId1, TargetId2;

    public TutorialUIDialogData? Dialog;

    private EnumTutorialHighlighter Pointer => TutorialEvents.Parse<EnumTutorialHighlighter>(Highlighter);

    public override void OnStart(object?[] args)
    {
        if (Listeners.IsEmpty && Hub.QMGameManager is { } seat)
        {
            Listeners.Add(MessageType.OnChessInfoChange, _ => ShowHighLighter());
            Listeners.Add(MessageType.OnBuyChessSuccess, _ => StepBackWithoutGold(seat), seat.MessageFilter);
            Listeners.Add(MessageType.OnSellChessSucces, _ => ComeBackWithGold(seat), seat.MessageFilter);
        }

        ShowHighLighter();
    }

    /// <summary>Also after it has stepped back.</summary>
    public override bool TryFinish(params object?[] args)
    {
        if (IsFinish())
            return false;

        Listeners.Clear();
        Overlay.HideHighlight(Pointer);
        TaskState = EnumTutorialState.Playing;
        return base.TryFinish(args);
    }

    // The seat hears of a purchase or a sale first, so its gold is the new one.
    private void StepBackWithoutGold(QMGameManager seat)
    {
        if (seat.playerGold >= seat.expBundleCost)
            return;

        Overlay.HideHighlight(Pointer);
        TaskState = EnumTutorialState.Queue;
    }

    private static void ComeBackWithGold(QMGameManager seat)
    {
        if (seat.playerGold >= seat.expBundleCost)
            TutorialEntity.RaiseEvent(EnumTutorialEvent.StepLevelUp);
    }

    private void ShowHighLighter()
    {
        if (TaskState == EnumTutorialState.Playing && Hub.Table is { } table)
            Overlay.ShowHighlighter(Pointer, TutorialEntity.GetObject(table.Screen.botInfo.ShowChessInfo ? TargetId2 : TargetId1), Dialog);
    }
}
