using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

// The pieces that a script wants the player to have. Where he has as many already, they are taken for those.
public sealed partial class TutorialTable
{
    private const int GoldAfterScriptedPiece = 5;

    /// <summary>The first piece on the bench, which the hand shows how to drag.</summary>
    public PlacePutChess? FirstTakenPlace => Seat.chessBoard.PlacesPutChessIn.Find(place => place.Chess is not null);

    /// <param name="arePurchases">
    /// They come as if bought: everybody hears of it, the gold is set, and each takes the first free place. Else they are simply there.
    /// </param>
    public void SpawnListChessPutIn(IReadOnlyList<PiecesPutInInfo> entries, bool arePurchases)
    {
        bool areThere = Seat.chessBoard.CountPlacesPutChessIn >= entries.Count;

        foreach (var entry in entries)
        {
            if (areThere)
                Mark(FindListChestPutInWithIndex(entries.Select(other => other.index), entry.index), entry);
            else if (Seat.chessBoard.FindPlaceWithIndex(entry.index) is { Chess: null } place)
                Mark(arePurchases ? BuyForBench(entry) : PutOnBench(entry, place), entry);
        }
    }

    public void SpawnListChessOnBoard(IReadOnlyList<PiecesOnBoardInfo> entries)
    {
        var standing = Seat.piecesManager.OwnOnBoard();
        bool areThere = standing.Count >= entries.Count;
        var phase = Seat.gamePhase;

        Seat.gamePhase = GamePhase.PREPARE;

        foreach (var entry in entries)
        {
            var piece = areThere ? standing.Find(own => own.Home.Id == entry.id) : BuyForBoard(entry);

            standing.Remove(piece!);
            Mark(piece, entry);
        }

        Seat.gamePhase = phase;
    }

    /// <summary>
    /// The piece that a script means by a place. Pieces close up on the bench, so places that it leaves out do not count.
    /// </summary>
    public AIController? FindListChestPutInWithIndex(IEnumerable<int> scriptedPlaces, int index) =>
        Seat.chessBoard.GetAffected().ElementAtOrDefault(scriptedPlaces.Distinct().Count(other => other < index));

    public void SetTouchable(AIController piece, bool canClick)
    {
        if (canClick)
            untouchable.Remove(piece);
        else
            untouchable.Add(piece);
    }

    /// <summary>
    /// Moves the two ends of the hand's way: to the first piece on the bench, and to a cell. Each stays where there is none.
    /// </summary>
    public void AimHand(TutorialObjectComp? from, TutorialObjectComp? to, Cell? cell)
    {
        if (FirstTakenPlace is { } place)
            from?.Transform.Position = place.Transform.Position;

        if (cell is { } goal)
            to?.Transform.Position = BoardGeometryHexagon.PointFromGridForHighLight(goal, Seat.chessBoard.Transform.Position);
    }

    private void Mark(AIController? piece, ScriptedPiece entry)
    {
        if (!piece.Exists())
            return;

        SetTouchable(piece, entry.canClick);
        piece.Get<TutorialObjectComp>()?.Destroy();

        if (!string.IsNullOrEmpty(entry.tutId))
            piece.Object.AddTutorialObject(entry.tutId);
    }

    private AIController LoadModel(ScriptedPiece entry) =>
        Seat.CreatePiece(new CharacterData(entry.id, Math.Max(entry.star, 1)), GameTag.Player);

    private AIController PutOnBench(PiecesPutInInfo entry, PlacePutChess place)
    {
        var piece = LoadModel(entry);

        piece.Transform.Position = place.Transform.Position;
        Seat.chessBoard.PutPieceToPlace(piece.Object, place);
        Screen.Stars.AddNewAIStar(piece, delay: 0);
        return piece;
    }

    private AIController BuyForBench(PiecesPutInInfo entry)
    {
        var piece = LoadModel(entry);

        World.Bus.Post(this, MessageType.OnBuyChessSuccess,
            new BuyChessInfo(piece.Object, entry.id, GoldAfterScriptedPiece, entry.star, entry.index), Seat.MessageFilter);

        return piece;
    }

    private AIController BuyForBoard(PiecesOnBoardInfo entry)
    {
        var piece = LoadModel(entry);

        var purchase = new BuyAndPutChessInfo(
            piece.Object, entry.id, GoldAfterScriptedPiece, entry.star, AIController.NotOnBench, new Cell(entry.col, entry.row));

        World.Bus.Post(this, MessageType.OnBuyAndPutChessSuccess, purchase, Seat.MessageFilter);

        return piece;
    }
}
