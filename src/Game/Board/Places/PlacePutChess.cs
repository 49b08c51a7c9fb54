using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Game.Board;

/// <summary>One place of the bench, where a bought piece waits.</summary>
public sealed class PlacePutChess : Component
{
    /// <summary>How many places a bench has.</summary>
    public const int Count = 8;

    private SceneObject? parked;

    /// <summary>Under this anchor, the first child of the place, the parked piece hangs.</summary>
    public SceneObject heroTrans => field ??= new SceneObject(World, "heroTrans", Object);

    /// <summary>The index of the place, 0 to 7: its position in the board's list.</summary>
    public byte IndexInPlaces { get; private set; }

    /// <summary>The parked piece. Every piece knows the index of its place, as long as it has one.</summary>
    public SceneObject? Chess
    {
        get => parked.Exists() ? parked : null;
        set
        {
            // The model may hang here although nobody has written it down; clearing the place must find it, too.
            var before = value is null ? FirstUnder(heroTrans) ?? Chess : Chess;

            // A piece that has moved on to another place keeps the index of that one.
            if (before?.Get<AIController>() is { } leaving && leaving.indexPlace == IndexInPlaces)
                leaving.indexPlace = AIController.NotOnBench;

            parked = value;

            if (value?.Get<AIController>() is { } arriving)
                arriving.indexPlace = IndexInPlaces;
        }
    }

    /// <summary>Where a place lies, seen from the board: in a row along the near edge, as wide as the board.</summary>
    public static Vector3 PointOf(int index)
    {
        const float spacing = (BoardGeometryHexagon.COLUMN - 0.5f) * BoardGeometryHexagon.spacingWidth / (Count - 1);
        const float middle = ((BoardGeometryHexagon.COLUMN - 1) * BoardGeometryHexagon.spacingWidth - BoardGeometryHexagon.hexOffset) / 2;
        return new Vector3(middle + (index - (Count - 1) / 2f) * spacing, 0.04f, -2.9f);
    }

    /// <summary>Builds the places of a board's bench, in the order of their indexes.</summary>
    internal static List<PlacePutChess> CreateBench(SceneObject board)
    {
        var places = new List<PlacePutChess>();

        for (int i = 0; i < Count; i++)
        {
            var thing = new SceneObject(board.World, $"Place_{i}", board);
            thing.Transform.LocalPosition = PointOf(i);

            var place = thing.Add<PlacePutChess>();
            place.IndexInPlaces = (byte)i;
            places.Add(place);
        }

        return places;
    }

    /// <summary>The place where a piece hangs, or none.</summary>
    public static PlacePutChess? Of(SceneObject piece) => piece.Parent?.Parent?.Get<PlacePutChess>();

    private static SceneObject? FirstUnder(SceneObject anchor)
    {
        foreach (var child in anchor.Children)
        {
            if (child.Exists())
                return child;
        }

        return null;
    }
}
