using Quellmark.Game.Board;
using Quellmark.Game.Units;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// The hand shows the way from the bench to one cell. There is no wrong drop: wherever a piece is let go, it lands there. Countdown and
/// shop toggle stay off afterwards.
/// </summary>
public sealed class TaskDragChess : PointingTask
{
    public string? Target1Id, Target2Id;
    public DragInfo dragInfo = new();
    public List<PiecesPutInInfo> chessPutInInfo = [];
    public List<PiecesOnBoardInfo> chessOnBoardInfo = [];

    private Cell Goal => new(dragInfo.col, dragInfo.row);

    public override bool IsPrepareDone() => Hub.Table is not null;

    public override void OnStart(object?[] args)
    {
        var (table, from, to) = (Hub.Table!, TutorialEntity.GetObject(Target1Id), TutorialEntity.GetObject(Target2Id));

        base.OnStart(args);
        table.CanToggleShop = false;
        table.Screen.Selector.OnMouseUp += OnMouseUp;
        table.HoldPanel(true);
        table.SpawnListChessPutIn(chessPutInInfo, arePurchases: false);
        table.SpawnListChessOnBoard(chessOnBoardInfo);
        table.AimHand(from, to, Goal);
        Overlay.SetTransformTarget(Pointer, from, to);
        Overlay.ShowHighlighter(Pointer, from, Dialog);
    }

    public override bool TryFinish(params object?[] args)
    {
        Hub.Table?.Screen.Selector.OnMouseUp -= OnMouseUp;
        Hub.Table?.HoldPanel(false);
        Overlay.HideHighlight(Pointer);
        return base.TryFinish(args);
    }

    // A figurine on the board may stand in front of the bench; moving that one is not the lesson.
    private void OnMouseUp(PutPieceInfo drop)
    {
        if (drop.oldGridPoint == BoardGeometryHexagon.EMPTY_GRID && drop.pieceObj?.Get<AIController>() is { } piece)
            Hub.QMGameManager?.Move(piece, Goal);
    }
}
