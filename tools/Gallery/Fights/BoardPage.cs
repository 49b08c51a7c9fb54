/*
 * Sets up a seat with a board and bench but no match, and moves six pieces by the same board calls
 * and move messages for demonstration and player alike. The routine Show runs until the first
 * press, which stops it for good; after that Grab, Update and Drop turn the pointer into drags and
 * walks. The field show tells which of the two is in charge, and pointed, set by whichever it is,
 * decides where AddTo draws the reach and the way.
 */
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Gallery;

/// <summary>
/// A board and its bench, alone. Pieces hop in, swap and walk until somebody takes over: he drags pieces, and the one
/// that he touched last goes where he clicks. Under the pointer lie its way and what it would reach from there.
/// </summary>
public sealed class BoardPage : Page
{
    /// <summary>
    /// Unit ids. Show relies on the order and on there being at least four: it picks pieces by
    /// index and leaves the last one on the bench at first.
    /// </summary>
    private static readonly int[] cast = [9, 7, 11, 14, 36, 46];
    private static readonly Cell[] goals = [new(5, 6), new(0, 4), new(3, 3)];
    private static readonly Look reached = new() { Opacity = 0.6f };

    private readonly Model reachMark = Mark(0x6FC3F2, 1.0);
    private readonly Model wayMark = Mark(0xFFD24A, 0.62);
    private readonly QMGameManager seat;
    private readonly List<AIController> pieces = [];

    /// <summary>
    /// The piece touched last, or the first of the cast. Clicks send it off, and the way is drawn
    /// from its cell.
    /// </summary>
    private AIController chosen;
    /// <summary>
    /// The cell under the pointer, or the demonstration's current goal. EMPTY_GRID means that no
    /// marks are drawn.
    /// </summary>
    private Cell pointed = BoardGeometryHexagon.EMPTY_GRID;
    private Vector2 pointer;
    /// <summary>
    /// The ground point where a piece was taken hold of; null while none is held, by which Drop
    /// tells a drag from a click.
    /// </summary>
    private Vector3? grip;
    private int range = 2;
    /// <summary>
    /// Not null only while the demonstration runs.
    /// </summary>
    private Routine? show;

    public BoardPage(Browser browser, World world) : base(world)
    {
        Stage.Show(ArenaBook.Find(browser.Subject));
        Stage.Camera = new Camera(Arena.Middle + new Vector3(0, 30, -29), Arena.Middle + new Vector3(0, 0, 1.8f), 42)
        {
            Near = 10,
            Far = 100,
        };

        seat = new SceneObject(MessageType.DefaultQMGameManager).Add<QMGameManager>();
        seat.Role = SeatRole.Own;
        seat.gamePhase = GamePhase.PREPARE;
        // Board reads this field, so it has to be set before the pieces are parked.
        seat.chessBoard = new SceneObject("ChessBoard").Add<ChessBoardHexagon>();
        seat.LayTable();
        // Carries out such messages for this seat. Put doesn't post one but calls the board
        // itself.
        world.Bus.ListenNow(MessageType.OnPutChessToBoard, put => Board.PutPieceToBoard(put), seat.MessageFilter);

        // Places 1 to 6 are taken; place 0 stays free.
        for (int i = 0; i < cast.Length; i++)
            pieces.Add(Park(cast[i], i + 1));

        chosen = pieces[0];
        show = seat.StartRoutine(Show());
        Layer.Add(new GalleryBar(browser, () => "Board",
            () => $"Drag a piece, or press where the last one should go. The wheel changes its range, now {range}."));
    }

    private ChessBoardHexagon Board => seat.chessBoard;

    public override bool Handle(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.PointerMove:
                pointer = input.Position;

                // During the demonstration the routine owns pointed, and a moving pointer must not
                // overwrite it.
                if (show is null)
                    pointed = BoardGeometryHexagon.GridFromPoint(PointUnder(pointer), Board.Transform.Position);

                return true;
            case InputKind.PointerDown:
                seat.StopRoutine(show);
                show = null;
                Grab();
                return true;
            case InputKind.PointerUp when show is null:
                Drop();
                return true;
            case InputKind.Wheel:
                // One step per event, however far the wheel turned, and within 1 to 8.
                range = Math.Clamp(range + Math.Sign(input.Position.Y), 1, 8);
                return true;
            default:
                return false;
        }
    }

    public override void Update(float seconds)
    {
        // The piece follows only after the pointer has gone more than 0.5 from the grip, so a
        // slightly shaky press doesn't lift it. It then hovers at 0.6 above the ground.
        if (grip is { } from && Vector3.Distance(from, PointUnder(pointer)) > 0.5f)
            chosen.Transform.Position = PointUnder(pointer) with { Y = 0.6f };
    }

    private static Model Mark(Paint paint, double radius) =>
        new(Cut(paint.Glowing(0.6), 6, (radius, 0), (radius - 0.05, 0.05)).Turn(yaw: 30));

    protected override void AddTo(Drawing drawing)
    {
        if (!BoardGeometryHexagon.CheckValidGrid(pointed))
            return;

        // The reach is measured from the pointed cell, where the piece would stand, not from where
        // it stands now.
        foreach (Cell cell in CellSet.All)
        {
            if (BoardGeometryHexagon.IsGridCollide(pointed, cell, range))
                Mark(reachMark, cell, 0, reached);
        }

        // Drawn 0.03 higher and with a smaller mark than the reach, so that both can be seen on
        // the same cell.
        foreach (Cell cell in BFSHexagon.FindPath(Board.map, Board.GridForChessObj(chosen.Object), pointed))
            Mark(wayMark, cell, 0.03f, new Look());

        void Mark(Model model, Cell cell, float height, in Look look) =>
            drawing.Add(model, Matrix4x4.CreateTranslation(Board.GetPiece(cell).Transform.Position with { Y = height }), look);
    }

    /// <summary>
    /// Makes a new piece and sets it on the bench, while the overload below moves one that exists.
    /// The figurine takes its model from the unit's name and star.
    /// </summary>
    private AIController Park(int unit, int place)
    {
        var definition = new CharacterData(unit);
        var piece = Modeling.LoadPiece(World, definition, GameTag.Player);
        piece.Init(seat, definition);
        piece.ChessModelTransformInformation!.Object.Add<FigurineView>().Model =
            FigurineModel.Find(SpriteBook.ModelOf(definition.name), definition.Star);

        // Out of sight it gets there without a hop.
        piece.Object.Active = false;
        Board.PutPieceToPlace(piece.Object, Board.PlacesPutChessIn[place]);
        piece.Object.Active = true;
        return piece;
    }

    /// <summary>
    /// Each round ends with all pieces back in their first places, so that the next can start from
    /// the same position.
    /// </summary>
    private IEnumerator<Wait> Show()
    {
        while (true)
        {
            for (int i = 0; i < pieces.Count - 1; i++)
            {
                Put(pieces[i], Board.FindEmptySquaresInPlayerSide()!.Cell);
                yield return Wait.Seconds(0.35f);
            }

            yield return Wait.Seconds(1);
            // The cell is taken, so the two pieces swap.
            Put(pieces[0], Board.GridForChessObj(pieces[3].Object));
            yield return Wait.Seconds(1);
            Put(pieces[^1], Board.GridForChessObj(pieces[1].Object)); // from the bench; the other takes its place there
            yield return Wait.Seconds(1);

            foreach (Cell goal in goals)
            {
                pointed = goal;
                // Walk runs as a routine of its own; this one goes on when the piece has arrived
                // or finds no way.
                yield return Wait.For(seat.StartRoutine(Walk(chosen, goal)));
                yield return Wait.Seconds(0.5f);
            }

            pointed = BoardGeometryHexagon.EMPTY_GRID;

            for (int i = 0; i < pieces.Count; i++)
            {
                Park(pieces[i], i + 1);
                yield return Wait.Seconds(0.2f);
            }

            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Step by step, as in a fight: the way is looked for anew on every cell.</summary>
    private IEnumerator<Wait> Walk(AIController piece, Cell goal)
    {
        var mover = PieceMover.Of(piece.Object);

        while (true)
        {
            Cell from = Board.GridForChessObj(piece.Object);
            var way = BFSHexagon.FindPath(Board.map, from, goal);

            // An empty way means that the goal is reached or can't be reached; either ends the
            // walk.
            if (way.Count == 0)
                yield break;

            // Only the first cell of the way is used, since the rest is looked for again after the
            // step.
            World.Bus.Post(piece.Object, MessageType.OnChessMoveTo, new ChessMoveToInfo(piece.Object, from, way[0]), seat.MessageFilter);
            yield return Wait.Until(() => !mover.IsMoving);
        }
    }

    private void Grab()
    {
        Vector3 point = PointUnder(pointer);
        Cell cell = BoardGeometryHexagon.GridFromPoint(point, Board.Transform.Position);
        // Off the board, a bench place near the point may hold the piece.
        var touched = cell == BoardGeometryHexagon.EMPTY_GRID ? PlaceUnder(point)?.Chess : Board.GetPiece(cell).chessObj;

        // Nothing touched: chosen stays as it was and grip stays null, so letting go counts as a
        // click.
        if (touched?.Get<AIController>() is not { } piece)
            return;

        chosen = piece;
        grip = point;
    }

    private void Drop()
    {
        Vector3 point = PointUnder(pointer);
        Cell cell = BoardGeometryHexagon.GridFromPoint(point, Board.Transform.Position);

        // No piece was held, so this was a click: the chosen one walks to the cell.
        if (grip is null)
        {
            seat.StartRoutine(Walk(chosen, cell));
            return;
        }

        grip = null;

        // Over a cell the piece goes there; near a bench place it goes to that one. Dropped
        // anywhere else, it returns to its own bench place, or to its own cell if it has none.
        if (cell != BoardGeometryHexagon.EMPTY_GRID)
            Put(chosen, cell);
        else if ((PlaceUnder(point) ?? PlacePutChess.Of(chosen.Object)) is { } place)
            Park(chosen, place.IndexInPlaces);
        else
            Put(chosen, Board.GridForChessObj(chosen.Object));
    }

    private void Put(AIController piece, Cell cell) =>
        Board.PutPieceToBoard(new PutPieceInfo(piece.Object, cell, Board.GridForChessObj(piece.Object)));

    private void Park(AIController piece, int place) =>
        Board.SwapTwoPieceInPool(new PutPieceInfo(
            piece.Object, BoardGeometryHexagon.EMPTY_GRID, Board.GridForChessObj(piece.Object), Board.PlacesPutChessIn[place]));

    /// <summary>
    /// Null when no place lies within 0.95 of the point.
    /// </summary>
    private PlacePutChess? PlaceUnder(Vector3 point) =>
        Board.PlacesPutChessIn.Find(place => Vector3.Distance(place.Transform.Position, point) < 0.95f);

    /// <summary>
    /// Input comes in pixels while the display wants canvas units, hence the division. A ray that
    /// misses the ground gives the origin.
    /// </summary>
    private Vector3 PointUnder(Vector2 pixel) => World.Display.RayAt(pixel / Canvas.PixelsPerUnit).AtHeight(0) ?? default;
}
