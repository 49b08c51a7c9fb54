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
            case TargetBehavior.Passive:
                result.Unit = caster;
                break;

            case TargetBehavior.NoGoal:
                result.Point = cell;
                break;

            case TargetBehavior.Squares:
                result.Squares = board.FindPieceHadChess(cell.X, cell.Y, (int)radius);
                break;

            case TargetBehavior.UnitCloseEnemy:
                result.Unit = board.FindRandomEnemyInAttackRange(caster);
                break;

            case TargetBehavior.UnitEnemyInRadius:
                result.Unit = board.FindRandomEnemyInCircle(cell, radius, caster);
                break;

            case TargetBehavior.UnitBeAttackedOrInRange:
                result.Unit = Attacked(caster) ?? board.FindRandomEnemyInCircle(cell, radius, caster);
                break;

            case TargetBehavior.UnitRandomFriend:
                result.Unit = board.FindRandomFriend(caster);
                break;

            case TargetBehavior.UnitFriendLowestHP:
                result.Unit = board.FindFriendWithLowestHP(caster);
                break;

            case TargetBehavior.UnitEnemyHighestLevel:
                result.Unit = board.FindEnemyWithHighestLevelAndNotDoomed(caster);
                break;

            case TargetBehavior.UnitEnemyExcept:
                result.Unit = given is { } around && result.Unit is { } except
                    ? board.FindARandomEnemyInRangeExcept(caster, except, around)
                    : board.FindARandomEnemyExcept(caster, result.Unit);
                break;

            case TargetBehavior.UnitEnemyFarthest:
                result.Unit = board.FindFarthestEnemy(caster);
                break;

            case TargetBehavior.PointEnemyRandom:
                result.Point = board.FindARandomEnemy(caster)?.Cell;
                break;

            case TargetBehavior.PointCloseEnemy:
                result.Point = (board.FindRandomEnemyInAttackRange(caster) ?? board.FindARandomEnemy(caster))?.Cell;
                break;

            case TargetBehavior.SquareEmptyOnBorder:
                result.Square = board.FindEmptySquareOnEdge();
                break;

            case TargetBehavior.SquareEmptyRandomSurround:
                result.Square = board.FindRandomEmptySquareSurround(cell.X, cell.Y);
                break;

            case TargetBehavior.SquareEmptyFarthestSurroundEnemy:
                result.Square = board.FindFarthestEmptySquareCanAttackTo(caster, board.FindFarthestEnemy(caster));
                break;

            case TargetBehavior.PointSquareEmptyFarthest:
                result.Square = board.FindEmptyFarthestSquare(cell.X, cell.Y);
                break;

            case TargetBehavior.PointSquareEmptyFar:
                result.Square = board.FindEmptyFarSquare(cell.X, cell.Y, caster.World.Random.Range(1, 10));
                break;

            case TargetBehavior.PointEnemyFarthest:
                result.Square = board.FindFarthestSquareEnemy(caster);
                break;

            case TargetBehavior.SquareEmptyInRange:
                result.Square = FindEmptyCellNear(board, cell, (int)radius);
                break;

            case TargetBehavior.PointEnemyAOE:
                result.Square = board.FindSquareRelateAOE(caster, radius);
                break;

            case TargetBehavior.SquareEmptyInMyField:
                result.Square = board.FindRandomEmptySquareOnMyField(caster.IsPlayerUnit);
                break;

            case TargetBehavior.SquareBasedOnAngle:
                result.Squares = FindCone(caster, board, cell);
                break;

            default:
                result.Unit = board.FindARandomEnemy(caster);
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
    private static ChessPiece[] FindCone(BaseCharacter caster, ChessBoardHexagon board, Cell cell)
    {
        int facing = (int)MathF.Round(caster.Transform.Yaw);
        var cone = board.SquareBasedOnAngle(cell.X, cell.Y, facing, (int)caster.totalAttr.atkRange, ConeAngle);
        int attacked = Array.FindIndex(cone, square => square.chessObj == caster.Controller.target);

        if (attacked > 0)
            (cone[0], cone[attacked]) = (cone[attacked], cone[0]);

        return cone;
    }
}
