using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

/// <summary>Where the cells of a replay lie: as on every board, with cell (0, 0) at its object.</summary>
public sealed class ReplayBoard : Component
{
    /// <summary>None for what is no cell.</summary>
    public Vector3? GetBoardPos(int x, int y) =>
        BoardGeometryHexagon.CheckValidGrid(new Cell(x, y)) ? BoardGeometryHexagon.PointFromGrid(new Cell(x, y), Transform.Position) : null;
}

/// <summary>The same for the places of its bench.</summary>
public sealed class ReplayBench : Component
{
    public Vector3? GetBenchPos(int index) =>
        index is >= 0 and < PlacePutChess.Count ? Transform.Position + PlacePutChess.PointOf(index) : null;
}
