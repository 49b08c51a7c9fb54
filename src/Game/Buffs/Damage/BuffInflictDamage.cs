using Quellmark.Engine;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Hurts its target each time it acts, through the target's resistance to that kind of damage.</summary>
public abstract class BuffInflictDamage(DamageType type) : BaseBuffExecutioner
{
    private BuffAmount amount = null!;

    public override void StartBuff()
    {
        if (targetUnit.Exists() && caster.Exists())
            Hurt(targetUnit, caster, Calculate(amount), type);
    }

    /// <summary>Damage from one unit to another, less what the other resists.</summary>
    internal static void Hurt(BaseCharacter target, BaseCharacter source, float amount, DamageType type) =>
        target.OnTakeDamage(target.DamageThroughResistance(amount, type), type, source.Object, sendingDmgMessage: true);

    protected override void Read(IReadOnlyDictionary<string, string> attributes) => amount = new BuffAmount(attributes);
}

public sealed class BuffInflictDamagePhysic() : BuffInflictDamage(DamageType.Physical);

public sealed class BuffInflictDamageMagic() : BuffInflictDamage(DamageType.Magical);

public sealed class BuffInflictDamagePure() : BuffInflictDamage(DamageType.Pure);
