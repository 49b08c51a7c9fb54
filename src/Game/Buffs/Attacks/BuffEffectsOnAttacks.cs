/*
 * Each start deals one extra portion of damage, with the caster as its source, to the unit that
 * the carrier's controller is targeting, provided the carrier's attack data reports success.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>More damage with every hit. The unit that is hit starts it on the attacker.</summary>
public sealed class BuffEffectsOnAttacks : BaseBuffExecutioner
{
    private BuffAmount amount = null!;
    private DamageType type;

    public override void StartBuff()
    {
        if (!targetUnit.Exists() || !caster.Exists() || targetUnit.dataOnAttack is not { isSuccess: true })
            return;

        // The victim is looked up at the start, so without an existing target that is a unit
        // nothing happens.
        if (targetUnit.Controller.target is { } target && target.Exists() && target.Get<BaseCharacter>() is { } victim)
            BuffInflictDamage.Hurt(victim, caster, Calculate(amount), type);
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        // The result is dropped here; BuffAmount reads the attributes by itself.
        attributes.RequireFloat(AttributeKey.DamageInflictFlat);
        amount = new BuffAmount(attributes);
        type = attributes.FindMember<DamageType>(AttributeKey.DamageType) ?? DamageType.Physical;
    }
}
