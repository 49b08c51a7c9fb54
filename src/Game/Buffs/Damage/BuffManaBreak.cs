/*
 * Listens to the carrier's successful attacks, takes mana from whoever was hit and deals physical
 * damage for the mana that went. StartBuff subscribes and RemoveBuff unsubscribes, with a counter
 * to keep the two even.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>The carrier's attacks burn mana, and what has burnt hurts.</summary>
public sealed class BuffManaBreak : BaseBuffExecutioner
{
    private int manaBurnPerHit;
    private float damagePerMana;
    /// <summary>
    /// Subscriptions still open. Each start adds one, so after two starts a hit burns twice, and
    /// RemoveBuff has to take off both.
    /// </summary>
    private int starts;

    public override void StartBuff()
    {
        starts++;
        targetUnit.OnAttackSuccess += Burn;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        manaBurnPerHit = attributes.RequireInt(AttributeKey.ManaBurnPerHit);
        damagePerMana = (attributes.FindFloat(AttributeKey.ManaBurntAsDamagePercent) ?? 50) / 100;
    }

    protected override void RemoveBuff()
    {
        for (; starts > 0; starts--)
            targetUnit.OnAttackSuccess -= Burn;
    }

    private void Burn(BaseCharacter defender, OnAttackData attack)
    {
        if (!IsRunning || !targetUnit.Exists() || !defender.Exists())
            return;

        var stats = defender.totalAttr;
        // Mana is read before and after, so only what was really lost hurts: 30 mana under a burn
        // of 40 gives 15 damage at the default 50 percent.
        int before = stats.currentMana;
        defender.ChangeMana(Math.Max(before - manaBurnPerHit, 0));
        BuffInflictDamage.Hurt(defender, targetUnit, damagePerMana * (before - stats.currentMana), DamageType.Physical);
    }
}
