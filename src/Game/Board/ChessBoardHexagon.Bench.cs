using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Merge;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

// The bench: where pieces wait, and where the merge check looks for copies.
public partial class ChessBoardHexagon
{
    /// <summary>The places of the bench by their index.</summary>
    public List<PlacePutChess> PlacesPutChessIn { get; private set; } = [];

    /// <summary>How many places hold a piece.</summary>
    public int CountPlacesPutChessIn
    {
        get
        {
            int count = 0;

            foreach (var place in PlacesPutChessIn)
            {
                if (place.Chess is not null)
                    count++;
            }

            return count;
        }
    }

    public bool IsFull => CountPlacesPutChessIn == PlacesPutChessIn.Count;

    public PlacePutChess? FirstFreePlace => PlacesPutChessIn.Find(place => place.Chess is null);

    /// <summary>
    /// Parks a piece on a place of the bench and asks for the merge check. No piece clears the place; no place leaves the
    /// piece alone. A cell that the piece still holds stays taken.
    /// </summary>
    public void PutPieceToPlace(SceneObject? piece, PlacePutChess? place)
    {
        if (place is null)
            return;

        if (!piece.Exists())
        {
            place.Chess = null;
            return;
        }

        if (piece.Get<BaseCharacter>() is { } unit)
            unit.GameManager = GameManager;

        if (piece.Get<AIController>() is { } controller && piece.ActiveInHierarchy && !GameManager.IsBot)
        {
            controller.VisualizeMoveToPool(place.heroTrans);
        }
        else
        {
            PieceMover.Of(piece).Stop();
            piece.SetParent(place.heroTrans);
            piece.Transform.ResetLocal();
        }

        place.Chess = piece;
        ScaleObjOnPool(piece);
        GameManager.replayRecorder?.NoteOnBench(piece, place.IndexInPlaces);
        GameManager.piecesManager.SaveChessPlayerOwned();
        GameManager.RequestMergeCheck(PutPieceInfo.OnBench(piece, place));
    }

    /// <summary>
    /// A piece was dropped on a place of the bench. Whoever waits there changes places with it, or goes to the cell that it
    /// comes from.
    /// </summary>
    public void SwapTwoPieceInPool(PutPieceInfo info)
    {
        if (info.pieceObj is not { } piece || FindPlaceWithIndex(info.place?.IndexInPlaces ?? -1) is not { } target)
            return;

        if (PlacesPutChessIn.Find(place => place.Chess == piece) is { } source)
        {
            SwapPutPlace(source, target);
            return;
        }

        Cell cell = GridForChessObj(piece);

        if (target.Chess is { } waiting)
        {
            if (cell == BoardGeometryHexagon.EMPTY_GRID)
                return; // from nowhere: the waiting piece would have nowhere to go

            // It stands on the cell, in the cell's books and in those of the seat, before this call returns.
            var put = new PutPieceInfo(waiting, cell, BoardGeometryHexagon.EMPTY_GRID);
            World.Bus.Post(Object, MessageType.OnPutChessToBoard, put, MessageFilter);
        }
        else
        {
            ReleasePiece(cell);
        }

        PutPieceToPlace(piece, target);
    }

    /// <summary>Exchanges what two places hold, if anything.</summary>
    public void SwapPutPlace(PlacePutChess? from, PlacePutChess? to)
    {
        if (from is null || to is null)
            return;

        var old = to.Chess;
        PutPieceToPlace(from.Chess, to);

        if (to != from)
            PutPieceToPlace(old, from);
    }

    public SceneObject? FindPutObjectWithNetInstanceId(int id)
    {
        foreach (var place in PlacesPutChessIn)
        {
            if (place.Chess is { } piece && piece.GetNetId() == id)
                return piece;
        }

        return null;
    }

    public PlacePutChess? FindPlaceWithIndex(int index) => (uint)index < PlacesPutChessIn.Count ? PlacesPutChessIn[index] : null;

    /// <summary>
    /// Empties board and bench. The pieces of the bench are destroyed; those of the board belong to the seat, which sees to them.
    /// </summary>
    public void ClearPlacesPutChessIn()
    {
        ReleaseAll();

        foreach (var place in PlacesPutChessIn)
            place.Chess?.Destroy();
    }

    /// <summary>The pieces of the bench in the order of their places.</summary>
    public List<AIController> GetAffected() => Parked(_ => true);

    /// <summary>The own copies of a unit at one star that wait on the bench.</summary>
    public List<AIController> GetChessOwenedInChess(int id, int star) => Parked(piece => IsOwn(piece) && piece.IsCopyOf(id, star));

    /// <summary>The own units of a class that wait on the bench, one of each kind.</summary>
    public List<AIController> CountSpecificCharacterOwnedBaseOndPiece(EClass classes) =>
        AdapterContainer.CountSpecific(classes, Parked(IsOwn));

    /// <summary>Unit and star of the pieces on the bench.</summary>
    public List<(int Id, int Star)> ListPieceOnPool() => [.. GetAffected().Select(piece => (piece.Character.id, piece.Character.Star))];

    private static bool IsOwn(AIController piece) => piece.Object.Tag == GameTag.Player;

    private List<AIController> Parked(Predicate<AIController> isWanted)
    {
        var found = new List<AIController>();

        foreach (var place in PlacesPutChessIn)
        {
            if (place.Chess?.Get<AIController>() is { } piece && isWanted(piece))
                found.Add(piece);
        }

        return found;
    }
}
