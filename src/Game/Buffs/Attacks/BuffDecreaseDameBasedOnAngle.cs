using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Takes a share off every damage, half of it when the blow comes from behind.</summary>
public sealed class BuffDecreaseDameBasedOnAngle : BaseBuffExecutioner
{
    private float share;
    private bool isTakingFromAll;

    public override void StartBuff()
    {
        // A buff may start several times, but it answers only once: of several answers the unit takes the last.
        targetUnit.OnRecalculateDamaged -= Decrease;
        targetUnit.OnRecalculateDamaged += Decrease;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        share = attributes.FindFloat(AttributeKey.Percent) ?? 0;
        isTakingFromAll = attributes.IsTrue(AttributeKey.TakeMoreDamageFromAll);
    }

    protected override void RemoveBuff() => targetUnit.OnRecalculateDamaged -= Decrease;

    private int Decrease(float damage, DamageType type, SceneObject? source)
    {
        if (!IsRunning || !source.Exists() || !caster.Exists() || !(isTakingFromAll || source == caster.Object))
            return 0;

        var direction = source.Transform.Position - targetUnit.Transform.Position;
        direction.Y = 0;

        bool isInFront = Facing.Angle(direction, targetUnit.Transform.Forward) <= 90;
        return (int)MathF.Ceiling(share * damage * (isInFront ? 1 : 0.5f));
    }
}
