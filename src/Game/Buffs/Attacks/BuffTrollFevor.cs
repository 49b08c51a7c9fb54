/*
 * Counts the carrier's attacks through OnStartAttack and turns repeated ones on the same target
 * into attack speed. The stacks are kept as one running total, which is replaced at each step and
 * cleared on a change of target, a transformation or the end of the buff.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Every further attack on the same target makes the carrier faster, up to a limit. A new target starts from nothing.</summary>
public sealed class BuffTrollFevor : BaseBuffChangeAttribute
{
    private float flat;
    private float percent;
    private int maxStackCount;
    private SceneObject? currentTargetOfAttack;
    private int attackCount;
    private float atkAddPerAttack;
    private StatChange stacks;
    private float stacked;

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = (attributes.FindFloat(AttributeKey.Flat) ?? 0) + (attributes.FindFloat(AttributeKey.AttackSpeedFlat) ?? 0);
        percent = (attributes.FindFloat(AttributeKey.Percent) ?? 0) + (attributes.FindFloat(AttributeKey.AttackSpeedPercent) ?? 0);
        maxStackCount = attributes.FindInt(AttributeKey.MaxInstancesStack) ?? 4;
    }

    // In another form the carrier starts from nothing, too.
    protected override void Add()
    {
        TakeBack();
        // The step comes from the definition's speed, so stacks do not compound: flat 0 and
        // percent 10 at speed 0.8 give 0.08.
        atkAddPerAttack = flat + percent * Origin.atkSpeed / 100;
        // Add can run again, and unsubscribing first keeps one attack from counting twice.
        targetUnit.OnStartAttack -= CountAttack;
        targetUnit.OnStartAttack += CountAttack;
    }

    protected override void TakeBack()
    {
        stacks.TakeBack(ref Live.atkSpeed);
        // The remembered target stays, so after a transformation the next attack on it already
        // adds a step.
        attackCount = 0;
        stacked = 0;
    }

    protected override void RemoveBuff()
    {
        targetUnit.OnStartAttack -= CountAttack;
        base.RemoveBuff();
    }

    private void CountAttack(int kind, SceneObject target)
    {
        if (!IsRunning)
            return;

        // The first attack on a target only resets. With a limit of 4, the second to fifth add a
        // step and later ones nothing.
        if (target != currentTargetOfAttack)
        {
            currentTargetOfAttack = target;
            TakeBack();
        }
        else if (++attackCount <= maxStackCount)
        {
            stacked += atkAddPerAttack;
            stacks.TakeBack(ref Live.atkSpeed);
            stacks.Add(ref Live.atkSpeed, stacked);
        }
    }
}
