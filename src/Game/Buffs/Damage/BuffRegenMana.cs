using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Gives mana each time it acts.</summary>
public sealed class BuffRegenMana : BaseBuffExecutioner
{
    private float flat;
    private float shareOfMaxMana;

    public override void StartBuff()
    {
        if (!targetUnit.Exists())
            return;

        int mana = (int)MathF.Floor(flat + shareOfMaxMana * targetUnit.totalAttr.mana);

        if (caster.Exists())
            caster.OnCharacterDoRestoreMana?.Invoke(targetUnit, mana);

        targetUnit.OnGotRestoreMana(caster, mana);
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FindFloat(AttributeKey.Flat) ?? 0;

        // Unlike elsewhere, "percent" is a fraction here: 0.5 fills half of the mana.
        shareOfMaxMana = attributes.FindFloat(AttributeKey.Percent) ?? 0;
    }
}
