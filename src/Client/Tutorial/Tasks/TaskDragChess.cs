using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// The hand shows the way from the bench to one cell. There is no wrong drop: wherever a piece is let go, it lands there. Without a
/// cell the first piece on the bench is sold instead, which also ends the task. Countdown and shop toggle stay off afterwards.
/// </summary>
public sealed class TaskDragChess : PointingTask
{
    public string? Target1Id, Target2Id;
    public DragInfo? dragInfo;
    public List<PiecesPutInInfo> chessPutInInfo = [];
    public List<PiecesOnBoardInfo> chessOnBoardInfo = [];

    private Cell? Goal => dragInfo is null ? null : new Cell(dragInfo.col, dragInfo.row);

    public override bool IsPrepareDone() => Hub.Table is not null;

    public override void OnStart(object?[] args)
    {
        var table = Hub.Table!;

        base.OnStart(args);
        table.CanToggleShop = false;
        table.Screen.Selector.OnMouseUp += OnMouseUp;
        table.HoldPanel(Goal is not null);
        table.SpawnListChessPutIn(chessPutInInfo, arePurchases: false);
        table.SpawnListChessOnBoard(chessOnBoardInfo);
        ShowTheWay(Pointer, Target1Id, Target2Id, Goal, Dialog);

        if (Goal is not null)
            return;

        table.Screen.Sell.Awaited = table.FirstTakenPlace?.Chess?.Get<AIController>();
        Listeners.Add(MessageType.OnSellChessSucces, _ => TryFinish(), table.Seat.MessageFilter);
    }

    public override bool TryFinish(params object?[] args)
    {
        Hub.Table?.Screen.Selector.OnMouseUp -= OnMouseUp;
        Hub.Table?.HoldPanel(false);
        Hub.Table?.Screen.Sell.Awaited = null;
        Overlay.HideHighlight(Pointer);
        return base.TryFinish(args);
    }

    /// <summary>Lets the hand go from the first piece on the bench to a cell, or to wherever its second target is.</summary>
    internal static void ShowTheWay(EnumTutorialHighlighter pointer, string? fromId, string? toId, Cell? cell, TutorialUIDialogData? dialog)
    {
        var (from, to) = (TutorialEntity.GetObject(fromId), TutorialEntity.GetObject(toId));

        Hub.Table?.AimHand(from, to, cell);
        Overlay.SetTransformTarget(pointer, from, to);
        Overlay.ShowHighlighter(pointer, from, dialog);
    }

    private void OnMouseUp(PutPieceInfo drop)
    {
        if (Hub.Table is not { } table || drop.pieceObj?.Get<AIController>() is not { } piece)
            return;

        if (Goal is { } goal)
            table.Seat.Move(piece, goal);
        else if (piece == table.Screen.Sell.Awaited)
            table.Screen.Sell.Sell(piece);
    }
}
