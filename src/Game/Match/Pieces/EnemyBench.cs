using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>What the opponent has on his bench, shown behind his half. They are bodies only and take no part in anything.</summary>
public sealed class EnemyBench : Component
{
    private readonly List<SceneObject> shown = [];

    /// <summary>Shows as many of the pieces as a bench has places, instead of those before.</summary>
    public void Show(IEnumerable<PiecesInfo> pieces)
    {
        Hide();

        foreach (var piece in pieces.Take(PlacePutChess.Count))
        {
            if (CharacterData.TryCreate(piece.id, piece.star) is not { } unit)
                continue;

            var model = Modeling.LoadTemplate(unit.Path, GameTag.Enemy, Object.Children[shown.Count]).Object;
            ChessBoardHexagon.SetScaleObjectInPool(model);
            shown.Add(model);
        }
    }

    public void Hide()
    {
        foreach (var model in shown)
            Modeling.PushToPool(model);

        shown.Clear();
    }

    // The own bench, turned around the middle of the board.
    protected override void Created()
    {
        var farCorner = BoardGeometryHexagon.PointFromGrid(ChessBoardHexagon.OppositeOf(default), Vector3.Zero);

        for (int i = 0; i < PlacePutChess.Count; i++)
        {
            var own = PlacePutChess.PointOf(i);
            var slot = new SceneObject(World, $"Slot_{i}", Object).Transform;
            slot.LocalPosition = (farCorner - own) with { Y = own.Y };
            slot.LocalRotation = BoardGeometryHexagon.DIR_DOWN;
        }
    }
}
