using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

// Pieces that were just made for this board, and the free cells for them.
public partial class ChessBoardHexagon
{
    /// <summary>Stands a piece on a cell as the player or his opponent had it on this very board.</summary>
    public void SpawnPlayerToBoard(SceneObject piece, Cell cell, bool isPlayer)
    {
        Animate(piece);
        piece.Tag = isPlayer ? GameTag.Player : GameTag.Enemy;
        Spawn(piece, cell);
    }

    /// <summary>
    /// Stands an opponent's piece on the far half, mirrored from its cell on the opponent's own board. No match uses this, nor the random
    /// ones below.
    /// </summary>
    public void SpawnEnemyToBoard(SceneObject? piece, Cell cell)
    {
        if (piece is null || cell == BoardGeometryHexagon.EMPTY_GRID)
            return;

        piece.Tag = GameTag.Enemy;
        Spawn(piece, OppositeOf(cell));
    }

    /// <summary>
    /// Stands an opponent's piece somewhere on the far half. A piece that finds no free cell is removed: nobody could ever reach it.
    /// </summary>
    public void SpawnEnemyRandomToBoard(SceneObject piece)
    {
        Cell cell = FindRandomEmptyEnemyGrid();

        if (cell == BoardGeometryHexagon.EMPTY_GRID)
        {
            piece.Destroy();
            return;
        }

        Animate(piece);
        piece.Tag = GameTag.Enemy;
        Spawn(piece, cell);
    }

    /// <inheritdoc cref="SpawnEnemyRandomToBoard(SceneObject)"/>
    public void SpawnEnemyRandomToBoard(IEnumerable<SceneObject> pieces)
    {
        foreach (var piece in pieces)
            SpawnEnemyRandomToBoard(piece);
    }

    /// <summary>A free cell of rows 4 to 7, or no cell when they are full.</summary>
    public Cell FindRandomEmptyEnemyGrid() => Pick(CellSet.EnemyHalf & ~taken);

    /// <summary>A free cell of rows 0 to 3, or no cell when they are full.</summary>
    public Cell FindRandomEmptyPlayerGrid() => Pick(CellSet.OwnHalf & ~taken);

    /// <summary>Free cells from which a target might be attacked, ring by ring around it. Units take the first of the nearest.</summary>
    public CellList GetFreeGridAroundTarget(Cell target, int range) => CellSearch.Rings(~taken, target, range);

    /// <inheritdoc cref="GetFreeGridAroundTarget(Cell, int)"/>
    public CellList GetFreeGridAroundTarget(SceneObject target, int range) => GetFreeGridAroundTarget(GridForChessObj(target), range);

    private void Spawn(SceneObject piece, Cell cell)
    {
        SetPiece(piece, cell);
        piece.Transform.Position = PointOf(cell);
    }

    private void Animate(SceneObject piece)
    {
        if (piece.Get<BaseController>() is { } controller)
            World.Get<Presentation>().Animate(controller);
    }

    private Cell Pick(CellSet cells) =>
        cells.IsEmpty ? BoardGeometryHexagon.EMPTY_GRID : cells[World.Random.Range(0, cells.Count)];
}
