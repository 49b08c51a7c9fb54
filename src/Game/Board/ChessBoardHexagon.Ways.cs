using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

// Whom the units of a fight reach, and how they get there.
public partial class ChessBoardHexagon
{
    /// <summary>Whether one piece reaches another. Who stands on no cell is out of reach.</summary>
    public bool IsTargetInRange(SceneObject me, SceneObject? target, int range) =>
        target is not null && BoardGeometryHexagon.IsGridCollide(GridForChessObj(me), GridForChessObj(target), range);

    /// <summary>Where a piece can go in this fight: its own cell, and all to which a free way leads.</summary>
    public CellSet FindReachable(SceneObject me) => BFSHexagon.FindReachable(taken, GridForChessObj(me));

    /// <summary>Whether a piece is reached from one of the cells that <see cref="FindReachable"/> has found for another.</summary>
    public bool CanAttackFrom(CellSet reachable, SceneObject target, int range) => !(reachable & AttackPoints(target, range)).IsEmpty;

    /// <summary>The shortest way to a cell from which a piece reaches another; none when it is there, or cannot get there.</summary>
    public CellList FindWayToAttack(SceneObject me, SceneObject target, int range) =>
        BFSHexagon.FindPath(taken, GridForChessObj(me), AttackPoints(target, range));

    private CellSet AttackPoints(SceneObject target, int range) =>
        BoardGeometryHexagon.AttackPoints(GridForChessObj(target), range);
}
