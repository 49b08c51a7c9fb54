using System.Numerics;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The player's hand on his board. A press picks a piece; moving or holding it lifts its likeness, which follows the pointer while
/// the piece waits as a ghost; letting go asks the seat for the move. All points are those of the canvas.
/// </summary>
public sealed partial class ChessSelector(MainGameUI screen) : Component, IUpdate
{
    private const float timeHold = 0.2f, doubleTapTime = 0.3f;

    private readonly BenchMemory bench = new(screen.gameManager.chessBoard);
    private BeUserControlled? pressed;
    private double pressedAt, voidPressAt = double.NegativeInfinity;
    private Vector2 pressedPoint;
    private AIController? currentPieceSelected;
    private SceneObject? auraSelected;

    /// <summary>While anybody listens, a drop goes to him instead of the seat. He hears the piece and where it was let go.</summary>
    public event Action<PutPieceInfo>? OnMouseUp;

    /// <summary>The piece in the hand; that of a card, too.</summary>
    public AIController? pieceSelected { get; private set; }

    /// <summary>The piece whose details are open, of whichever side: it wears the ring, and the sell button means it.</summary>
    public AIController? CachePieceSelected =>
        screen.botInfo is { ShowChessInfo: true, IsAboutCard: false, chessInfo.curData: var unit } && unit.Exists()
            ? unit.Controller as AIController : null;

    /// <summary>Says which pieces may be picked at all; without it, all that the rules allow.</summary>
    public Func<AIController, bool>? MayPick { get; set; }

    /// <summary>A press into the void does nothing: it closes no shop and no panel.</summary>
    public bool isBlockClickCloseShop { get; set; }

    public QMSynergyManager Markers { get; private set; } = null!;

    public Vector2 Pointer { get; private set; }

    /// <summary>A widget lies between the pointer and the board.</summary>
    public bool IsPointerOverUIObject => World.Display.Canvas.Hit(Pointer) is not (BoardTouch or null);

    private QMGameManager gameManager => screen.gameManager;

    public void Press(Vector2 point)
    {
        UnPick();
        Pointer = point;

        var seen = FigurineAt(point);

        if (seen is not null && IsKing(seen))
            seen.Get<KingClickedComp>()!.Press();
        else if (PieceAt(point, seen) is not { } piece)
            OnClickIntoVoid();
        else if (!bench.IsSurprise(piece, World.Clock.Seconds))
            PressPiece(piece);
    }

    /// <summary>The piece of whichever side that a press at a point of the canvas would mean.</summary>
    public AIController? PieceAt(Vector2 point) => PieceAt(point, FigurineAt(point));

    public void Move(Vector2 point)
    {
        Pointer = point;

        if (pressed.Exists())
            pressed.Drag(point);

        if (pieceSelected.Exists() && (HasMoved || IsDragging))
        {
            Lift();
            Aim();
        }
    }

    public void Release(Vector2 point)
    {
        Move(point);
        bool isTap = !HasMoved;

        // Before the drop, which may be the end of the piece.
        EndPress();

        if (!isTap && pieceSelected.Exists() && IsDragging)
            Drop(pieceSelected);

        UnPick();
    }

    /// <summary>Opens the hand. The piece is where it was.</summary>
    public void UnPick()
    {
        EndPress();
        PutDown();
        (pieceSelected, PrevCheckBuyAndPutChess) = (null, null);
    }

    /// <summary>The fight is called: a piece of the board goes to the cell or place that is marked, and all else back.</summary>
    public void CheckGetMouseButtonUpOnReadyPhase()
    {
        if (pieceSelected.Exists() && target != default && gameManager.piecesManager.listChessOnBoard.Contains(pieceSelected))
            Put(pieceSelected);

        UnPick();
    }

    public void Update()
    {
        bench.Follow(World.Clock.Seconds);

        if (CachePieceSelected != currentPieceSelected)
            MoveRing(CachePieceSelected);

        if (pieceSelected is null)
            return;

        // It was merged, dealt away or called to the fight under his hand.
        if (!pieceSelected.Exists() || !(IsFromShop || CanPick(pieceSelected)))
        {
            UnPick();
            return;
        }

        if (World.Clock.Seconds - pressedAt >= timeHold)
            Lift();

        Carry(World.Clock.RealDeltaTime);
    }

    protected override void Created() => Markers = Object.Add(new QMSynergyManager(gameManager));

    private static bool IsKing(FigurineView figurine) => figurine.Get<KingClickedComp>() is not null;

    private static AIController? PieceOf(FigurineView figurine) =>
        figurine.Object.GetInParents<AIController>() is { } piece && IsThere(piece) ? piece : null;

    private static bool IsThere(AIController piece) =>
        piece is { IsActive: true, IsOnMainGameUI: false, Object.Tag: GameTag.Player or GameTag.Enemy }
        && !(piece.gameManager.IsChessPieceOnBoardReadyBattle(piece) && piece.Character.IsDied);

    private FigurineView? FigurineAt(Vector2 point) =>
        World.Display.Stage.Pick(World.Display.RayAt(point), figurine => IsKing(figurine) || PieceOf(figurine) is not null);

    // Whoever presses a piece's cell or place beside the figurine means the piece.
    private AIController? PieceAt(Vector2 point, FigurineView? seen)
    {
        if (seen is not null)
            return PieceOf(seen);

        var board = screen.ShownSeat.chessBoard;
        var spot = DropSpot.Under(World.Display.RayAt(point), board);
        var standing = spot.Cell is { } cell ? board.GetPiece(cell).chessObj : spot.Place?.Chess;
        return standing?.Get<AIController>() is { } piece && IsThere(piece) ? piece : null;
    }

    private bool CanPick(AIController piece) =>
        screen.IsAtHome && piece.gameManager == gameManager && piece.Object.Tag == GameTag.Player && !gameManager.isEndGame
        && !piece.IsWaittingUpgrade && !gameManager.IsChessPieceOnBoardReadyBattle(piece) && MayPick?.Invoke(piece) != false;

    private void PressPiece(AIController piece)
    {
        (pressedAt, pressedPoint) = (World.Clock.Seconds, Pointer);
        pieceSelected = CanPick(piece) ? piece : null;
        pressed = piece.Get<BeUserControlled>();
        pressed?.Press(Pointer);
    }

    private void EndPress()
    {
        var ended = pressed;
        pressed = null;

        if (ended.Exists())
            ended.Release();
    }

    private void MoveRing(AIController? piece)
    {
        auraSelected?.Destroy();
        currentPieceSelected = piece;
        auraSelected = piece is null ? null : World.Get<Presentation>().HangEffect(QM_POOL.AURA_SELECTED, piece.Object, default, 1);
    }

    private void OnClickIntoVoid()
    {
        if (isBlockClickCloseShop)
            return;

        bool isSecond = World.Clock.Seconds - voidPressAt <= doubleTapTime;
        voidPressAt = isSecond ? double.NegativeInfinity : World.Clock.Seconds;

        if (isSecond)
        {
            World.Bus.Post(this, MessageType.OnDoubleTap, screen.MessageFilter);
            return;
        }

        screen.Shop.ToggleChessShop(false);
        screen.PlayerClickOnSpace();
    }
}
