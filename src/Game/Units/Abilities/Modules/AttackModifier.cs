using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>Sets another module off at the caster's normal attacks for as long as the skill is performed.</summary>
internal sealed class AttackModifier(AbilityExecutioner skill, Action<WorkingData> setOff)
{
    private readonly int? chance = skill.abilityData.CustomAttributes.FindInt(AttributeKey.AttackModifierChance);

    public void PerformAnAttackModifier()
    {
        Stop(); // a repetition must not double it
        skill.caster.OnAttackSuccess += OnAttackModifier;
    }

    public void Stop() => skill.caster.OnAttackSuccess -= OnAttackModifier;

    private void OnAttackModifier(BaseCharacter target, OnAttackData attack)
    {
        if (chance is null || skill.World.Random.Range(1, 101) <= chance)
            setOff(new WorkingData { Unit = target, OnAttackData = attack });
    }
}
