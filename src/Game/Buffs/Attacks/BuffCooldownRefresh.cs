using Quellmark.Engine;

namespace Quellmark.Game.Buffs;

/// <summary>Makes every skill of the unit ready, and pays for the next one.</summary>
public sealed class BuffCooldownRefresh : BaseBuffExecutioner
{
    public override void StartBuff()
    {
        if (!targetUnit.Exists() || targetUnit.AbilityExecutioners.Count == 0)
        {
            EndBuff();
            return;
        }

        foreach (var skill in targetUnit.AbilityExecutioners)
            skill.ResetCooldown();

        targetUnit.ChangeMana(targetUnit.totalAttr.mana);
    }
}
