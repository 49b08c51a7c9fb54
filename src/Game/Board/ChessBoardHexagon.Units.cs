using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

// Who stands where: skills, units and buffs choose their targets here. Every search looks at the cells column by column,
// and of equally good units the first is taken. The dead have left their cells.
public partial class ChessBoardHexagon
{
    public BaseCharacter[] FindUnits(Predicate<BaseCharacter> isWanted) => UnitsOn(Where(taken, isWanted));

    /// <summary>The units in the box of a radius around a cell.</summary>
    public BaseCharacter[] FindUnitInsideCircle(Predicate<BaseCharacter> isWanted, Cell center, float radius) =>
        UnitsOn(Where(taken & CellSearch.Box(center, radius), isWanted));

    /// <summary>The units that reach a cell with a range in steps, the one on the cell itself included.</summary>
    public BaseCharacter[] FindUnitsNeighBour(Cell center, int range, Predicate<BaseCharacter> isWanted)
    {
        var near = new CellSet();

        foreach (Cell cell in taken)
        {
            if (BoardGeometryHexagon.IsGridCollide(cell, center, range))
                near = near.With(cell);
        }

        return UnitsOn(Where(near, isWanted));
    }

    /// <summary>The enemy farthest from a unit.</summary>
    /// <param name="exceptions">Left out, unless that would leave nobody.</param>
    public BaseCharacter? FindFarthestEnemy(BaseCharacter cha, IReadOnlyCollection<BaseCharacter>? exceptions = null)
    {
        CellSet enemies = EnemiesOf(cha.TeamId);

        if (exceptions is not null && exceptions.Count < enemies.Count)
        {
            foreach (var unit in exceptions)
                enemies = Without(enemies, unit);
        }

        return UnitOn(CellSearch.Farthest(enemies.ToList(), cha.Cell));
    }

    /// <summary>The cell of the enemy farthest from a unit; its own without an enemy.</summary>
    public ChessPiece FindFarthestSquareEnemy(BaseCharacter? cha) =>
        GetPiece(cha is null ? default : (FindFarthestEnemy(cha) ?? cha).Cell);

    public BaseCharacter? FindARandomEnemy(BaseCharacter cha) => UnitOn(Pick(EnemiesOf(cha.TeamId)));

    public BaseCharacter? FindARandomEnemyExcept(BaseCharacter finder, BaseCharacter? except) =>
        UnitOn(Pick(Without(EnemiesOf(finder.TeamId), except)));

    /// <summary>A random enemy near one that is left out; without such a one, near the finder.</summary>
    public BaseCharacter? FindARandomEnemyInRangeExcept(BaseCharacter finder, BaseCharacter? except, float radius) =>
        UnitOn(Pick(Without(EnemiesOf(finder.TeamId) & CellSearch.Box((except ?? finder).Cell, radius), except)));

    /// <summary>A random enemy in the box of the unit's present attack range.</summary>
    public BaseCharacter? FindRandomEnemyInAttackRange(BaseCharacter cha) =>
        FindRandomEnemyInCircle(cha.Cell, cha.totalAttr.atkRange, cha);

    /// <summary>A random enemy in the box of a radius around a cell.</summary>
    public BaseCharacter? FindRandomEnemyInCircle(Cell center, float radius, BaseCharacter finder) =>
        FindRandomEnemyInCircle(center, radius, finder.TeamId);

    /// <inheritdoc cref="FindRandomEnemyInCircle(Cell, float, BaseCharacter)"/>
    public BaseCharacter? FindRandomEnemyInCircle(Cell center, float radius, int finderTeamId) =>
        UnitOn(Pick(EnemiesOf(finderTeamId) & CellSearch.Box(center, radius)));

    /// <summary>The enemies in the box of a radius around a cell.</summary>
    public BaseCharacter[] FindEnemiesInCircle(Cell center, float radius, BaseCharacter finder) =>
        FindEnemiesInCircle(center, radius, finder.TeamId);

    /// <inheritdoc cref="FindEnemiesInCircle(Cell, float, BaseCharacter)"/>
    public BaseCharacter[] FindEnemiesInCircle(Cell center, float radius, int finderTeamId) =>
        UnitsOn(EnemiesOf(finderTeamId) & CellSearch.Box(center, radius));

    /// <summary>The enemies in the band of a width that leads from a unit to a cell.</summary>
    public BaseCharacter[] FindEnemiesOnTrail(Cell center, float trailWidth, BaseCharacter finder) =>
        UnitsOn(CellSearch.Trail(EnemiesOf(finder.TeamId), finder.Cell, center, trailWidth));

    /// <summary>The friends of a unit in the box of a radius around a cell, without itself.</summary>
    public BaseCharacter[] FindAlliesInCircle(Cell center, float radius, BaseCharacter cha) =>
        UnitsOn(Without(FriendsOf(cha) & CellSearch.Box(center, radius), cha));

    /// <summary>A random unit of the same side, which may be the unit itself.</summary>
    public BaseCharacter? FindRandomFriend(BaseCharacter cha) => UnitOn(Pick(FriendsOf(cha)));

    /// <summary>The unit of the same side that has lost the largest part of its hit points, which may be the unit itself.</summary>
    public BaseCharacter? FindFriendWithLowestHP(BaseCharacter cha) => Best(FriendsOf(cha), unit => -HealthOf(unit));

    /// <summary>The enemy of the highest level among those who are not doomed yet.</summary>
    public BaseCharacter? FindEnemyWithHighestLevelAndNotDoomed(BaseCharacter cha) =>
        Best(Where(EnemiesOf(cha.TeamId), unit => !IsDoomed(unit)), unit => unit.Data?.Level ?? 0);

    /// <summary>Where to aim at a random enemy so that an area of a radius lies on the board; the corner cell without an enemy.</summary>
    public ChessPiece FindSquareRelateAOE(BaseCharacter finder, float radius)
    {
        if (FindARandomEnemy(finder) is not { } enemy)
            return GetPiece(default);

        int steps = (int)MathF.Floor(radius);
        const int middleX = COLUMN / 2, middleY = ROW / 2;

        return GetPiece(new Cell(
            Math.Clamp(enemy.PosX, Math.Min(steps, middleX), Math.Max(COLUMN - steps, middleX)),
            Math.Clamp(enemy.PosY, Math.Min(steps, middleY), Math.Max(ROW - steps, middleY))));
    }

    private static float HealthOf(BaseCharacter unit) =>
        unit.totalAttr.maxHP > 0 ? (float)unit.totalAttr.currentHP / unit.totalAttr.maxHP : 0;

    private static bool IsDoomed(BaseCharacter unit)
    {
        foreach (var buff in unit.AffectedBuff)
        {
            if (buff.BuffData.BuffType == BuffType.Doom)
                return true;
        }

        return false;
    }

    private CellSet EnemiesOf(int teamId)
    {
        var enemies = new CellSet();

        foreach (Cell cell in taken)
        {
            if (GetPiece(cell).chessCharacter is { } unit && unit.TeamId != teamId)
                enemies = enemies.With(cell);
        }

        return enemies;
    }

    private CellSet FriendsOf(BaseCharacter cha)
    {
        var friends = new CellSet();

        foreach (Cell cell in taken)
        {
            if (GetPiece(cell).chessCharacter is { } unit && unit.TeamId == cha.TeamId)
                friends = friends.With(cell);
        }

        return friends;
    }

    private CellSet Where(CellSet cells, Predicate<BaseCharacter> isWanted)
    {
        var wanted = new CellSet();

        foreach (Cell cell in cells)
        {
            if (GetPiece(cell).chessCharacter is { } unit && isWanted(unit))
                wanted = wanted.With(cell);
        }

        return wanted;
    }

    private CellSet Without(CellSet cells, BaseCharacter? unit)
    {
        Cell cell = unit is null ? BoardGeometryHexagon.EMPTY_GRID : unit.Cell;
        return cells.Contains(cell) && GetPiece(cell).chessCharacter == unit ? cells.Without(cell) : cells;
    }

    private BaseCharacter? Best(CellSet cells, Func<BaseCharacter, float> worth)
    {
        BaseCharacter? best = null;
        float highest = float.NegativeInfinity;

        foreach (Cell cell in cells)
        {
            if (GetPiece(cell).chessCharacter is { } unit && worth(unit) > highest)
                (best, highest) = (unit, worth(unit));
        }

        return best;
    }

    private BaseCharacter? UnitOn(Cell cell) => cell == BoardGeometryHexagon.EMPTY_GRID ? null : GetPiece(cell).chessCharacter;

    private BaseCharacter[] UnitsOn(CellSet cells)
    {
        if (cells.IsEmpty)
            return [];

        var units = new BaseCharacter[cells.Count];
        int count = 0;

        foreach (Cell cell in cells)
            units[count++] = GetPiece(cell).chessCharacter!;

        return units;
    }
}
