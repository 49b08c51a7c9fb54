using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>Nudges a player who hesitates. In the first two rounds it comes again.</summary>
public abstract class ReminderTask : TutorialTask
{
    private const int LastRoundToComeAgain = 2;

    public string? Highlighter;
    public TutorialUIDialogData? Dialog;

    protected EnumTutorialHighlighter Pointer => TutorialEvents.Parse<EnumTutorialHighlighter>(Highlighter);

    protected static bool ComesAgain => Hub.QMGameManager is { round: <= LastRoundToComeAgain };

    protected static bool HasPieceOnBench => Hub.Table?.FirstTakenPlace is not null;

    /// <summary>Takes the hand away. A reminder that comes again is not finished by this; it waits in its queue.</summary>
    public override bool TryFinish(params object?[] args)
    {
        // The main tutorial may be using the same highlighter.
        if (TaskState == EnumTutorialState.Playing)
            Overlay.HideHighlight(Pointer);

        if (ComesAgain)
            TaskState = EnumTutorialState.Queue;

        return base.TryFinish(args);
    }
}

/// <summary>Points at the shop while the player has bought nothing in this round.</summary>
public sealed class TaskPurchaseChessReminder : ReminderTask
{
    private const float SecondsForShopToOpen = 0.4f;
    private const int LastRound = 3;

    /// <summary>For a shop that is open, and for one that is closed.</summary>
    public string? TargetId1, TargetId2;

    public override void OnStart(object?[] args)
    {
        if (Hub.QMGameManager is not { } seat || Hub.IsRoundBuyChess)
        {
            TryFinish();
            return;
        }

        Listeners.Add(MessageType.OnEnablePickPiecesUI, _ =>
        {
            Overlay.HideHighlight(Pointer);
            After(SecondsForShopToOpen, ShowHighLighter);
        });

        Listeners.Add(MessageType.OnDisablePickPiecesUI, _ =>
        {
            if (HasPieceOnBench || Hub.IsRoundBuyChess)
                TryFinish();
            else
                ShowHighLighter();
        });

        // A tray never closes, so nothing else would take the hand away before the fight.
        Listeners.Add(MessageType.OnReadyPhase, _ => TryFinish(), seat.MessageFilter);
        Listeners.Add(MessageType.OnPreparePhase, _ =>
        {
            if (seat.round > LastRound)
                TryFinish();
        }, seat.MessageFilter);

        ShowHighLighter();
    }

    public override bool TryFinish(params object?[] args)
    {
        Listeners.Clear();
        return base.TryFinish(args);
    }

    private void ShowHighLighter() =>
        Overlay.ShowHighlighter(
            Pointer, TutorialEntity.GetObject(Hub.Table is { Screen.Shop.isShopOpen: true } ? TargetId1 : TargetId2), Dialog);
}

/// <summary>Shows the way to a free cell, once in a round, while what the player has bought waits on the bench.</summary>
public sealed class TaskDragChessReminder : ReminderTask
{
    private const float SecondsToSettle = 0.5f;

    private static readonly Cell[] posPutChessOnBoard =
        [.. from row in new[] { 2, 1, 0 } from column in new[] { 2, 3, 4, 5 } select new Cell(column, row)];

    private readonly HashSet<int> cache = [];

    public string? Target1Id, Target2Id;

    // One hand at a time: the other is that of the reminder to buy.
    private static bool IsDue => !Overlay.IsHighlightActive(EnumTutorialHighlighter.HandNoForce) && Hub.IsRoundBuyChess && HasPieceOnBench;

    public override bool CanStart(object?[] args) => base.CanStart(args) && IsDue && !cache.Contains(Hub.QMGameManager!.round);

    public override void OnStart(object?[] args)
    {
        cache.Add(Hub.QMGameManager!.round);
        ShowHighLighter();
    }

    /// <summary>From the third round on it ends for good, even if it was never needed.</summary>
    public override bool TryFinish(params object?[] args)
    {
        if (TaskState == EnumTutorialState.Queue && !ComesAgain)
            TaskState = EnumTutorialState.Playing;

        return base.TryFinish(args);
    }

    internal override void Subscribe(object?[] args)
    {
        Hear(MessageType.OnReadyPhase, () => TryFinish());
        Hear(MessageType.OnSellChessSucces, LookAgain);
        Hear(MessageType.OnChessWithPool, LookAgain);
        base.Subscribe(args);

        // The seat of a real match has the same address.
        void Hear<T>(MessageType<T> type, Action action) => Listeners.Add(type, _ =>
        {
            if (Hub.Table is not null)
                action();
        }, MessageType.DefaultQMGameManager);
    }

    private void LookAgain() => After(SecondsToSettle, () =>
    {
        if (IsDue)
            ShowHighLighter();
        else
            TryFinish();
    });

    private void ShowHighLighter()
    {
        var free = posPutChessOnBoard.Where(Hub.QMGameManager!.chessBoard.IsFreeGrid).Cast<Cell?>().FirstOrDefault();

        TaskDragChess.ShowTheWay(Pointer, Target1Id, Target2Id, free, Dialog);
    }
}
