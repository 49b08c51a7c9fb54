using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// Whom a buff, a volley or an effect reaches when a skill aims somewhere. Its parameters stand among those of the buff or
/// skill; without any it reaches the unit that the skill aims at, and nobody else.
/// </summary>
internal sealed class TargetSearch(IReadOnlyDictionary<string, string> attributes)
{
    private readonly float? radius = attributes.FindFloat(AttributeKey.Radius);
    private readonly float? trail = attributes.FindFloat(AttributeKey.Trail);
    private readonly int guaranteeCount = attributes.FindInt(AttributeKey.GuaranteeCount) ?? 0;
    private readonly int? chanceToTakeTarget = attributes.FindInt(AttributeKey.ChanceToTakeTarget);
    private readonly bool allUnits = attributes.IsTrue(AttributeKey.AllUnits);
    private readonly bool targetIsFriend = attributes.IsTrue(AttributeKey.TargetIsFriend);
    private readonly bool ignoreCaster = attributes.IsTrue(AttributeKey.IgnoreCaster);
    private readonly float? neighbor = attributes.FindFloat(AttributeKey.Neighbor);

    /// <summary>The units reached. One that is reached in two ways stands there twice, and counts twice.</summary>
    public List<BaseCharacter> Find(BaseCharacter caster, WorkingData aim)
    {
        var found = new List<BaseCharacter>();
        var board = caster.GameManager.chessBoard;
        Cell centre = AbilityExecutioner.GetCenterTargetPosInt(aim);

        // A skill that aims at nothing has nothing around it either.
        if (centre != BoardGeometryHexagon.EMPTY_GRID)
        {
            if (radius is { } size)
            {
                found.AddRange(
                    allUnits ? board.FindUnitInsideCircle(static _ => true, centre, size)
                    : targetIsFriend ? board.FindAlliesInCircle(centre, size, caster)
                    : board.FindEnemiesInCircle(centre, size, caster));
            }

            if (trail is { } width)
                found.AddRange(board.FindEnemiesOnTrail(centre, width, caster));
        }

        DropByChance(found, caster.World.Random);
        AddAim(found, caster, aim);

        if (ignoreCaster)
            found.RemoveAll(unit => unit == caster);

        if (neighbor is { } range && centre != BoardGeometryHexagon.EMPTY_GRID)
            found.AddRange(board.FindUnitsNeighBour(centre, (int)range,
                unit => allUnits || (unit.TeamId == caster.TeamId) == targetIsFriend));

        return found;
    }

    // The last go first, so that nobody ever drops those who are guaranteed.
    private void DropByChance(List<BaseCharacter> found, GameRandom random)
    {
        if (chanceToTakeTarget is not { } chance)
            return;

        for (int rounds = found.Count; rounds > 0 && found.Count > guaranteeCount; rounds--)
        {
            if (random.Range(0, 100) > chance)
                found.RemoveAt(found.Count - 1);
        }
    }

    private void AddAim(List<BaseCharacter> found, BaseCharacter caster, WorkingData aim)
    {
        if (aim.Unit.Exists() && !aim.Unit.IsDied && !found.Contains(aim.Unit))
            found.Add(aim.Unit);

        foreach (var square in aim.Squares)
        {
            if (square.chessCharacter is { } unit && (allUnits || (unit.TeamId == caster.TeamId) == targetIsFriend))
                found.Add(unit);
        }
    }
}
