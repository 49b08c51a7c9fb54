using System.Numerics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Board;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

// From the moment at which a piece leaves the ground until it stands again.
public partial class ChessSelector
{
    private const float scaleSelectedPiece = 1.12f, CarriedAt = 1.1f, OpacityOfGhost = 0.35f;
    private const float SecondsToLand = 0.12f;
    private const float ShortestWayToSell = 60, ShortestWayInHaste = 200, ShortestHoldToSell = 0.1f;

    private DropSpot target;
    private FigurineView? ghost;

    // Buys the card's piece for the spot of the drop.
    private Action<DropSpot>? PrevCheckBuyAndPutChess;

    /// <summary>The likeness of the piece, in the air.</summary>
    public FigurineView? DragVirtualObj { get; private set; }

    public bool IsDragging => DragVirtualObj is not null;

    public bool IsFromShop => PrevCheckBuyAndPutChess is not null;

    /// <summary>The pointer has gone somewhere with the piece; until then it is only held up.</summary>
    public bool HasMoved => IsFromShop || pressed is { isDraging: true };

    /// <summary>Takes the piece of a card into the hand, as if it had been lifted here.</summary>
    public void Pickup(AIController piece, Vector2 point, Action<DropSpot> buy)
    {
        UnPick();
        (pieceSelected, PrevCheckBuyAndPutChess, Pointer) = (piece, buy, point);
        piece.Transform.Position = GroundUnderPointer() ?? piece.Transform.Position;
        Move(point);
    }

    private Vector3? GroundUnderPointer() => World.Display.RayAt(DraggedPieceFollower.InView(Pointer, World.Display.Canvas)).AtHeight(0);

    private void Lift()
    {
        if (IsDragging || pieceSelected is not { } piece)
            return;

        DragVirtualObj = Likeness.Of(piece);
        ghost = IsFromShop ? null : piece.Get<Bearing>()?.Body;
        ghost?.Look = ghost.Look with { Opacity = OpacityOfGhost };
        World.Sounds.Play2D("SFX_Menu_Piece_Select");

        if (gameManager.chessBoard.GridForChessObj(piece.Object) is var cell && cell != BoardGeometryHexagon.EMPTY_GRID)
            target = new DropSpot(cell, null);
    }

    // Over the opponent's half and beside the board the mark stays on the last own cell: that is where the piece would go.
    // Behind the head of a piece lies another cell, to which a click that slips would send it.
    private void Aim()
    {
        var spot = HasMoved ? DropSpot.Under(World.Display.RayAt(Pointer), gameManager.chessBoard) : DropSpot.Of(pieceSelected!);

        if (IsPointerOverUIObject || DropSpot.IsBeforeBench(GroundUnderPointer(), gameManager.chessBoard))
            target = default;
        else if (spot.Place is not null || (spot.Cell is { } cell && !ChessBoardHexagon.IsGridEnemy(cell)))
            target = spot;
        else if (target.Place is not null)
            target = default;
    }

    private void Carry(float seconds)
    {
        if (DragVirtualObj?.Transform is not { } likeness)
            return;

        var ground = (HasMoved ? GroundUnderPointer() : null) ?? pieceSelected!.Transform.Position;
        float follows = Ease.Towards(0, 1, halfLife: 0.018f, seconds);

        likeness.Position = Vector3.Lerp(likeness.Position, ground + new Vector3(0, CarriedAt, 0), follows);
        likeness.Scale = Vector3.Lerp(likeness.Scale, new Vector3(Bearing.OnBoard * scaleSelectedPiece), follows);

        gameManager.chessBoard.ActiveHexMeshRenderer(!gameManager.IsBoardBusy);
        Markers.Show(pieceSelected!, target, isWelcome: Objection() is null);
    }

    /// <summary>The term that says why the piece cannot go to the marked spot.</summary>
    private string? Objection() =>
        target.Cell is not null && gameManager.IsBoardBusy ? "UI_HUD_BOARD_BUSY"
        : IsFromShop && target.Occupant(gameManager.chessBoard) is not null ? "UI_HUD_PLACE_TAKEN"
        : null;

    private void Drop(AIController piece)
    {
        if (!IsFromShop && screen.Sell.IsUnder(Pointer))
        {
            // Not by a click that slips, or that comes too early on the way to a card.
            double held = World.Clock.Seconds - pressedAt;
            float way = held < timeHold ? ShortestWayInHaste : ShortestWayToSell;

            if (held >= ShortestHoldToSell && Vector2.Distance(Pointer, pressedPoint) >= way)
                screen.Sell.Sell(piece);
        }
        else if (Objection() is { } term)
        {
            World.Sounds.Play2D("SFX_Mene_ShopItem_PurchaseFailed");
            World.Get<Prompts>().AddFloatingText(World.Terms.Translate(term));
        }
        else if (target != default || OnMouseUp is not null)
        {
            Put(piece);
        }

        bench.Follow(World.Clock.Seconds, isExpected: true);

        if (piece.Exists() && piece.IsActive)
            Land(piece);
    }

    private void Put(AIController piece)
    {
        var board = gameManager.chessBoard;

        if (PrevCheckBuyAndPutChess is { } buy)
        {
            buy(target);
        }
        else if (OnMouseUp is not null)
        {
            OnMouseUp(new PutPieceInfo(
                piece.Object, target.Cell ?? BoardGeometryHexagon.EMPTY_GRID, board.GridForChessObj(piece.Object), target.Place));
        }
        else if (target.Occupant(board) != piece.Object)
        {
            if (target.Cell is { } cell)
                gameManager.Move(piece, cell);
            else if (target.Place is { } place)
                gameManager.Move(piece, place);
        }
    }

    // The piece comes down from the hand, wherever the seat has it now: a short fall when that is below, else a hop back.
    private void Land(AIController piece)
    {
        if (DragVirtualObj is null || DropSpot.Of(piece).PositionOn(gameManager.chessBoard) is not { } home)
            return;

        piece.Transform.Position = DragVirtualObj.Transform.Position;
        float way = Vector3.Distance(piece.Transform.Position, home);
        PieceMover.Of(piece.Object).HopTo(home, height: 0.01f, seconds: SecondsToLand + Math.Max(0, way - 2) * 0.025f);
    }

    private void PutDown()
    {
        if (DragVirtualObj is null)
            return;

        DragVirtualObj.Object.Destroy();
        ghost?.Look = ghost.Look with { Opacity = 1 };
        (DragVirtualObj, ghost, target) = (null, null, default);
        gameManager.chessBoard.ActiveHexMeshRenderer(false);
        Markers.Hide();
    }
}
