using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

// Ranges, ways and cones as the units of a fight see them. Long ranges have holes, a cone to the back is wider, and one of equally good
// cells comes first: all that depends on the side from which one looks. The opponent's copy looks from its owner's side, as it does on
// its owner's own board, or equal armies would not be equal.
public partial class ChessBoardHexagon
{
    /// <summary>Whether one piece reaches another. Who stands on no cell is out of reach.</summary>
    public bool IsTargetInRange(SceneObject me, SceneObject? target, int range) =>
        target is not null && BoardGeometryHexagon.IsGridCollide(CellOf(me, me), CellOf(target, me), range);

    /// <summary>Where a piece can go in this fight, as it sees the board: its own cell, and all to which a free way leads.</summary>
    public CellSet FindReachable(SceneObject me) => BFSHexagon.FindReachable(MapOf(me), CellOf(me, me));

    /// <summary>Whether a piece reaches another from one of the cells that <see cref="FindReachable"/> has found for it.</summary>
    public bool CanAttackFrom(CellSet reachable, SceneObject me, SceneObject target, int range) =>
        !(reachable & BoardGeometryHexagon.AttackPoints(CellOf(target, me), range)).IsEmpty;

    /// <summary>The shortest way to a cell from which a piece reaches another; none when it is there, or cannot get there.</summary>
    public CellList FindWayToAttack(SceneObject me, SceneObject target, int range)
    {
        var way = BFSHexagon.FindPath(MapOf(me), CellOf(me, me), BoardGeometryHexagon.AttackPoints(CellOf(target, me), range));
        return IsCopy(me) ? way.Turned : way;
    }

    /// <summary>The occupied cells before a unit, up to an angle to either side.</summary>
    public ChessPiece[] FindSquaresBefore(BaseCharacter me, int range, int angle)
    {
        int facing = (int)MathF.Round(me.Transform.Yaw);

        if (!IsCopy(me.Object))
            return SquareBasedOnAngle(me.PosX, me.PosY, facing, range, angle);

        int turned = facing > 0 ? facing - 180 : facing + 180;
        return Squares(CellSearch.Cone(Seen(me.Cell, me.Object), turned, range, angle).Turned.In(Occupied));
    }

    private static bool IsCopy(SceneObject piece) => piece.Tag == GameTag.Enemy;

    private CellSet MapOf(SceneObject viewer) => IsCopy(viewer) ? taken.Turned : taken;

    private Cell CellOf(SceneObject piece, SceneObject viewer) => Seen(GridForChessObj(piece), viewer);

    // There and back: twice the other side is one's own.
    private static Cell Seen(Cell cell, SceneObject viewer) =>
        IsCopy(viewer) && cell != BoardGeometryHexagon.EMPTY_GRID ? OppositeOf(cell) : cell;
}
