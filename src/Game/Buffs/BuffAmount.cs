using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>The formula by which buffs come to their damage, healing or change of a stat, read from the record once.</summary>
public sealed class BuffAmount(IReadOnlyDictionary<string, string> attributes)
{
    private readonly float flat = attributes.FloatOrZero(AttributeKey.DamageInflictFlat) + attributes.FloatOrZero(AttributeKey.Flat);
    private readonly bool growsWithCharge = attributes.IsTrue(AttributeKey.IsCastingCharge);
    private readonly float percentOfMaxHP = attributes.FloatOrZero(AttributeKey.DamageInflictPercentMaxHP);
    private readonly float percentOfCurrentHP = attributes.FloatOrZero(AttributeKey.DamageInflictPercentCurrentHP);
    private readonly float percentOfMaxMana = attributes.FloatOrZero(AttributeKey.DamageInflictPercentMaxMana);
    private readonly float perCell = attributes.FloatOrZero(AttributeKey.DamageInflictPerDistance);
    private readonly float percentOfLastAttack = attributes.FloatOrZero(AttributeKey.HandDamageOutputPercent);
    private readonly float? percentLostPerBounce = attributes.FindFloat(AttributeKey.LossyPercent);
    private readonly float percentOfTriggeringAttack = attributes.FindFloat(AttributeKey.PercentOfAttackerAttackDamage) ?? 0;
    private readonly float? min = attributes.FindFloat(AttributeKey.DamageInflictFlatMin);
    private readonly float? max = attributes.FindFloat(AttributeKey.DamageInflictFlatMax);
    private readonly bool isRandom = attributes.IsTrue(AttributeKey.IsRandomValue);

    /// <summary>The amount as it is now: it follows the hit points of the target, its distance and the caster's last attack.</summary>
    public float Calculate(BaseCharacter? caster, BaseCharacter? target, WorkingData? workingData, GameRandom random)
    {
        float value = flat;

        if (growsWithCharge && workingData?.CastingChargedDuration is { } seconds)
            value *= seconds;

        if (target is not null)
        {
            var stats = target.totalAttr;
            value += percentOfMaxHP / 100 * stats.maxHP;
            value += percentOfCurrentHP / 100 * stats.currentHP;
            value += percentOfMaxMana / 100 * stats.mana;

            if (caster is not null && perCell != 0)
                value += perCell * BoardGeometryHexagon.GetDistanceGrid(caster.Cell, target.Cell);
        }

        if (caster?.dataOnAttack is { } lastAttack)
            value += percentOfLastAttack / 100 * lastAttack.dmgOutPut;

        if (percentLostPerBounce is { } lost && workingData?.BounceTimes is { } bounces)
            value = bounces < 0 ? 0 : value * MathF.Pow(1 - lost / 100, bounces);

        if (workingData?.OnAttackData is { } attack)
            value += percentOfTriggeringAttack / 100 * attack.dmgOutPut;

        float lowest = min ?? value;
        float highest = max ?? value;

        if (isRandom)
            return random.Range(lowest, highest);

        // Not Math.Clamp: with one limit alone the other is the value itself, and the two may stand the wrong way round.
        return value < lowest ? lowest : value > highest ? highest : value;
    }
}
