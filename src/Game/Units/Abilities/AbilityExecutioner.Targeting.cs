using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

// What a skill aims at, and who is reached from there. Buffs and effects ask here, too.
public sealed partial class AbilityExecutioner
{
    private const int MostStepsToEmptyCell = 8;
    private const int ConeAngle = 60;

    /// <summary>
    /// Follows a rule of aiming and writes what it finds into <paramref name="result"/>: a unit, a point or cells, by the
    /// rule; nothing when nothing qualifies. Other aims that stand there already stay.
    /// </summary>
    /// <param name="result">For <see cref="TargetBehavior.UnitEnemyExcept"/> its unit is the one to leave out.</param>
    /// <param name="attributes">May hold a "radius"; without it the caster's attack range counts.</param>
    public static void ProcessTargetBehavior(
        BaseCharacter caster, TargetBehavior rule, WorkingData result, IReadOnlyDictionary<string, string> attributes)
    {
        var board = caster.GameManager.chessBoard;
        var cell = caster.Cell;
        float? given = attributes.FindFloat(AttributeKey.Radius);
        float radius = given ?? caster.totalAttr.atkRange;

        switch (rule)
        {
            case TargetBehavior.NoGoal:
                result.Point = cell;
                break;

            case TargetBehavior.PointEnemyRandom:
                result.Point = board.FindARandomEnemy(caster)?.Cell;
                break;

            case TargetBehavior.PointCloseEnemy:
                result.Point = (board.FindRandomEnemyInAttackRange(caster) ?? board.FindARandomEnemy(caster))?.Cell;
                break;

            case TargetBehavior.Squares:
                result.Squares = board.FindPieceHadChess(cell.X, cell.Y, (int)radius);
                break;

            case TargetBehavior.SquareBasedOnAngle:
                result.Squares = FindCone(caster, board);
                break;

            default:
                if (AimAtSquare(caster, rule, radius) is (true, var square))
                    result.Square = square;
                else
                    result.Unit = AimAtUnit(caster, rule, given, except: result.Unit);

                break;
        }
    }

    /// <summary>The units that a set of parameters reaches from an aim. One that is reached in two ways counts twice.</summary>
    /// <exception cref="FormatException">A parameter of the search is no number.</exception>
    public static List<BaseCharacter> FindTargetUnitsForBuff(
        BaseCharacter caster, IReadOnlyDictionary<string, string> attributes, WorkingData aim) =>
        new TargetSearch(attributes).Find(caster, aim);

    /// <summary>The cell in the middle of what a skill aims at; the empty cell when it aims at nothing.</summary>
    public static Cell GetCenterTargetPosInt(WorkingData aim) =>
        aim.Point ?? aim.Unit?.Cell ?? aim.Square?.Cell ?? (aim.Squares is [var first, ..] ? first.Cell : BoardGeometryHexagon.EMPTY_GRID);

    /// <summary>The cell to which a rule leads by itself, whatever the skill aims at.</summary>
    internal Cell FindCell(TargetBehavior rule)
    {
        var result = new WorkingData();
        ProcessTargetBehavior(caster, rule, result, abilityData.CustomAttributes);
        return GetCenterTargetPosInt(result);
    }

    /// <summary>A rule that is not known takes any enemy.</summary>
    private static BaseCharacter? AimAtUnit(BaseCharacter caster, TargetBehavior rule, float? givenRadius, BaseCharacter? except)
    {
        var board = caster.GameManager.chessBoard;
        float radius = givenRadius ?? caster.totalAttr.atkRange;

        return rule switch
        {
            TargetBehavior.Passive => caster,
            TargetBehavior.UnitCloseEnemy => board.FindRandomEnemyInAttackRange(caster),
            TargetBehavior.UnitEnemyInRadius => board.FindRandomEnemyInCircle(caster.Cell, radius, caster),
            TargetBehavior.UnitBeAttackedOrInRange => Attacked(caster) ?? board.FindRandomEnemyInCircle(caster.Cell, radius, caster),
            TargetBehavior.UnitRandomFriend => board.FindRandomFriend(caster),
            TargetBehavior.UnitFriendLowestHP => board.FindFriendWithLowestHP(caster),
            TargetBehavior.UnitEnemyHighestLevel => board.FindEnemyWithHighestLevelAndNotDoomed(caster),
            TargetBehavior.UnitEnemyExcept when givenRadius is not null && except is not null =>
                board.FindARandomEnemyInRangeExcept(caster, except, radius),
            TargetBehavior.UnitEnemyExcept => board.FindARandomEnemyExcept(caster, except),
            TargetBehavior.UnitEnemyFarthest => board.FindFarthestEnemy(caster),
            _ => board.FindARandomEnemy(caster),
        };
    }

    private static (bool IsRuleForSquare, ChessPiece? Found) AimAtSquare(BaseCharacter caster, TargetBehavior rule, float radius)
    {
        var board = caster.GameManager.chessBoard;
        var cell = caster.Cell;

        return rule switch
        {
            TargetBehavior.SquareEmptyOnBorder => (true, board.FindEmptySquareOnEdge()),
            TargetBehavior.SquareEmptyRandomSurround => (true, board.FindRandomEmptySquareSurround(cell.X, cell.Y)),
            TargetBehavior.SquareEmptyFarthestSurroundEnemy =>
                (true, board.FindFarthestEmptySquareCanAttackTo(caster, board.FindFarthestEnemy(caster))),
            TargetBehavior.PointSquareEmptyFarthest => (true, board.FindEmptyFarthestSquare(cell.X, cell.Y)),
            TargetBehavior.PointSquareEmptyFar => (true, board.FindEmptyFarSquare(cell.X, cell.Y, caster.World.Random.Range(1, 10))),
            TargetBehavior.PointEnemyFarthest => (true, board.FindFarthestSquareEnemy(caster)),
            TargetBehavior.SquareEmptyInRange => (true, FindEmptyCellNear(board, cell, (int)radius)),
            TargetBehavior.PointEnemyAOE => (true, board.FindSquareRelateAOE(caster, radius)),
            TargetBehavior.SquareEmptyInMyField => (true, board.FindRandomEmptySquareOnMyField(caster.IsPlayerUnit)),
            _ => (false, null),
        };
    }

    private static BaseCharacter? Attacked(BaseCharacter caster) =>
        caster.Controller.target is { ActiveInHierarchy: true } target
            && target.Get<BaseCharacter>() is { IsDied: false } unit
            ? unit
            : null;

    private static ChessPiece? FindEmptyCellNear(ChessBoardHexagon board, Cell cell, int range)
    {
        do
        {
            if (board.SquareEmptyInRange(cell.X, cell.Y, range) is { } found)
                return found;
        }
        while (++range <= MostStepsToEmptyCell);

        return null;
    }

    // The unit that is being attacked comes first: effects are shown there.
    private static ChessPiece[] FindCone(BaseCharacter caster, ChessBoardHexagon board)
    {
        // Straight back is 180: the cone opens to the other side for -180.
        int yaw = (int)MathF.Round(caster.Transform.Yaw);
        int facing = yaw == -180 ? 180 : yaw;
        var cone = board.SquareBasedOnAngle(caster.PosX, caster.PosY, facing, (int)caster.totalAttr.atkRange, ConeAngle);
        int attacked = Array.FindIndex(cone, square => square.chessObj == caster.Controller.target);

        if (attacked > 0)
            (cone[0], cone[attacked]) = (cone[attacked], cone[0]);

        return cone;
    }
}
