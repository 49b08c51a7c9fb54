/*
 * Compares the teams of caster and target each time it acts, then either heals the target or hurts
 * it and, if the record says so, heals the caster too.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Hurts an enemy, heals a friend: whichever the target is.</summary>
public sealed class BuffTakeDamageHeal : BaseBuffExecutioner
{
    private BuffAmount amount = null!;
    private DamageType type;
    private float? healing;
    private bool isHealingCaster;

    public override void StartBuff()
    {
        if (!targetUnit.Exists() || !caster.Exists())
            return;

        float damage = Calculate(amount);
        // Without a healing number the damage serves, before any resistance and cut to a whole
        // number: 12.7 heals 12. A healing of 0 in the record stays 0.
        int heal = (int)(healing ?? damage);

        if (caster.TeamId == targetUnit.TeamId)
        {
            // The caster's own share belongs to the hostile case only, hence the return.
            targetUnit.OnGotHealing(caster, heal);
            return;
        }

        BuffInflictDamage.Hurt(targetUnit, caster, damage, type);

        if (isHealingCaster)
            caster.OnGotHealing(caster, heal);
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        amount = new BuffAmount(attributes);
        healing = attributes.FindFloat(AttributeKey.HealingFlat);
        isHealingCaster = attributes.IsTrue(AttributeKey.HealToCaster);
        type = attributes.RequireMember<DamageType>(AttributeKey.DamageType);
    }
}
