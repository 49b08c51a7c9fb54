using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Every damage brings some more along: from the caster only, or from everybody.</summary>
public sealed class BuffTakeMoreDamage : BaseBuffExecutioner
{
    private float flat;
    private float share;
    private bool isTakingFromAll;
    private int starts;

    public override void StartBuff()
    {
        starts++;
        targetUnit.OnCharacterTakeDamage += TakeMore;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FindFloat(AttributeKey.Flat) ?? 0;
        share = attributes.FindFloat(AttributeKey.Percent) ?? 0;
        isTakingFromAll = attributes.IsTrue(AttributeKey.TakeMoreDamageFromAll);
    }

    protected override void RemoveBuff()
    {
        for (; starts > 0; starts--)
            targetUnit.OnCharacterTakeDamage -= TakeMore;
    }

    private void TakeMore(float damage, DamageType type, SceneObject? source)
    {
        if (!IsRunning || !source.Exists() || !caster.Exists() || !(isTakingFromAll || source == caster.Object))
            return;

        // This damage is not announced, or it would bring about more damage itself, and so on without an end.
        targetUnit.OnTakeDamage(share * damage + flat, type, source, sendingDmgMessage: false);
    }
}
