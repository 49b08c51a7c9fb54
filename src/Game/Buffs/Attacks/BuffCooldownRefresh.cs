using Quellmark.Engine;

namespace Quellmark.Game.Buffs;

/// <summary>Ends the cool-down of all skills of the unit and fills its mana.</summary>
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
