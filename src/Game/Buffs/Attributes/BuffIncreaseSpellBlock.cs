/*
 * Sets the unit's spell block to one and listens for blocked spells, so that the buff ends itself
 * once the count has reached zero.
 */
namespace Quellmark.Game.Buffs;

/// <summary>Stops the next enemy spell, and is spent by it.</summary>
public sealed class BuffIncreaseSpellBlock : BaseBuffExecutioner
{
    public override void StartBuff()
    {
        targetUnit.SpellBlockCount = 1;
        // Removing first keeps a single subscription when the buff acts again.
        targetUnit.OnBlockASpell -= EndWhenSpent;
        targetUnit.OnBlockASpell += EndWhenSpent;
    }

    protected override void RemoveBuff()
    {
        targetUnit.OnBlockASpell -= EndWhenSpent;

        // The count is shared by the unit, so it stays while another running buff of this class
        // relies on it.
        if (!HasAnotherOfItsKind())
            targetUnit.SpellBlockCount = 0;
    }

    private void EndWhenSpent()
    {
        if (targetUnit.SpellBlockCount == 0)
            EndBuff();
    }
}
