using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>A cell, a place of the bench, or neither.</summary>
public readonly record struct DropSpot(Cell? Cell, PlacePutChess? Place)
{
    // Further than any corner of a cell, so that the gaps and a small rim belong to the nearest one.
    private const float Reach = 1.7f;

    /// <summary>The cell or place whose middle is nearest to where a line of sight meets the table.</summary>
    public static DropSpot Under(Ray line, ChessBoardHexagon board)
    {
        if (line.AtHeight(0) is not { } ground)
            return default;

        var (nearest, distance) = (default(DropSpot), Reach);

        foreach (var cell in CellSet.All)
            Consider(new DropSpot(cell, null));

        foreach (var place in board.PlacesPutChessIn)
            Consider(new DropSpot(null, place));

        return nearest;

        void Consider(DropSpot spot)
        {
            if (Vector3.Distance(spot.PositionOn(board)!.Value, ground) is var away && away < distance)
                (nearest, distance) = (spot, away);
        }
    }

    /// <summary>Where its seat has a piece.</summary>
    public static DropSpot Of(AIController piece)
    {
        var board = piece.gameManager.chessBoard;
        var cell = board.GridForChessObj(piece.Object);
        return cell == BoardGeometryHexagon.EMPTY_GRID ? new(null, board.FindPlaceWithIndex(piece.indexPlace)) : new(cell, null);
    }

    public static bool IsBeforeBench(Vector3? ground, ChessBoardHexagon board) =>
        ground?.Z <= board.PlacesPutChessIn[0].Transform.Position.Z - Reach;

    public Vector3? PositionOn(ChessBoardHexagon board) =>
        Cell is { } cell ? board.PointOf(cell) : Place?.Transform.Position;

    public SceneObject? Occupant(ChessBoardHexagon board) => Cell is { } cell ? board.GetPiece(cell).chessObj : Place?.Chess;
}
