using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>Somebody puts a piece somewhere.</summary>
/// <param name="pieceObj">The piece.</param>
/// <param name="gridPoint">The cell it goes to; none when it goes to the bench.</param>
/// <param name="oldGridPoint">The cell it leaves; none when it comes from the bench or from outside.</param>
/// <param name="place">The bench place it goes to.</param>
/// <param name="isUpgrade">The put follows from another one; whoever hears of that one makes this by himself.</param>
public readonly record struct PutPieceInfo(
    SceneObject? pieceObj, Cell gridPoint, Cell oldGridPoint, PlacePutChess? place = null, bool isUpgrade = false)
{
    /// <summary>A piece that comes from no cell goes to a place of the bench.</summary>
    public static PutPieceInfo OnBench(SceneObject? piece, PlacePutChess? place) =>
        new(piece, BoardGeometryHexagon.EMPTY_GRID, BoardGeometryHexagon.EMPTY_GRID, place);

    public override string ToString() => $"{pieceObj?.Name} {gridPoint}|{oldGridPoint}{place?.IndexInPlaces ?? 10}";
}

/// <summary>A unit goes from one cell to another.</summary>
public readonly record struct ChessMoveToInfo(SceneObject moveObj, Cell from, Cell to);
