/*
 * Builds the modules that a skill's record asks for and runs them in a fixed order whenever
 * AbilityExecutioner performs or repeats the skill. The buff giver and the mover share one
 * SpellBlocks, which Begin and Settle bracket in each run, so a block noted by one is known to the
 * other. The attack modifier and the transformation reach a further module through SetOff; the
 * attack modifier does so at the caster's attacks, outside such a run.
 */
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// What a skill does when it is performed. A record names its modules in any order; they always run in this one.
/// One more module can be named as "modifier_type": the attack modifier or the transformation sets it off.
/// </summary>
internal sealed class AbilityModules
{
    private readonly AbilityExecutioner skill;
    private readonly AbilityType[] listed;
    private readonly AbilityType? modifierType;
    private readonly SpellBlocks blocks = new();
    private readonly AttackModifier? attackModifier;
    private readonly Transformator? transformator;
    private readonly ProjectileLauncher? launcher;
    private readonly Summoner? summoner;
    private readonly Mover? mover;
    private readonly BuffGiver buffGiver;

    public AbilityModules(AbilityExecutioner skill)
    {
        this.skill = skill;
        listed = skill.abilityData.AbilityTypes;
        modifierType = skill.abilityData.CustomAttributes.FindMember<AbilityType>(AttributeKey.ModifierType);
        // Made even when the record lists no buff giver, because the launcher and SetOff need it
        // too.
        buffGiver = new BuffGiver(skill, blocks);
        attackModifier = IsListed(AbilityType.AttackModifier) ? new AttackModifier(skill, SetOff) : null;
        transformator = IsListed(AbilityType.Transformator) ? new Transformator(skill) : null;
        // IsUsed also counts the modifier type, so SetOff finds this module even where
        // PerformAllModules skips it as not listed.
        launcher = IsUsed(AbilityType.ProjectileLauncher) ? new ProjectileLauncher(skill, buffGiver) : null;
        summoner = IsListed(AbilityType.Summoner) ? new Summoner(skill) : null;
        mover = IsUsed(AbilityType.Mover) ? new Mover(skill, blocks) : null;
    }

    public bool CanMove => IsListed(AbilityType.Mover);

    /// <summary>The records of buffs by their ids; an id that has none is logged and gives no buff.</summary>
    public static IEnumerable<BuffData> FindBuffs(string[] ids) => ids.Select(QMResourceManager.GetBuffData).OfType<BuffData>();

    public void PerformAllModules(bool isRepetition)
    {
        blocks.Begin();
        attackModifier?.PerformAnAttackModifier();

        // A repetition leaves the transformation alone, so what it sets off here happens at most
        // once in a performance.
        if (!isRepetition && transformator is not null && transformator.PerformATransformator())
            SetOff(skill.workingData);

        if (IsListed(AbilityType.ProjectileLauncher))
            launcher!.PerformAProjectileLauncher();

        summoner?.PerformASummoner();

        if (IsListed(AbilityType.Mover))
            mover!.PerformAMover(skill.workingData);

        if (IsListed(AbilityType.BuffGiver))
            buffGiver.PerformABuffGiver(skill.workingData);

        blocks.Settle();
    }

    /// <summary>
    /// May be called when nothing was performed: removing a handler that was not added does
    /// nothing.
    /// </summary>
    public void StopAttackModifier() => attackModifier?.Stop();

    public void EndTransformation() => transformator?.EndTransformation();

    private void SetOff(WorkingData aim)
    {
        switch (modifierType)
        {
            case AbilityType.BuffGiver:
                buffGiver.PerformABuffGiver(aim);
                break;

            case AbilityType.Mover:
                mover!.PerformAMover(aim);
                break;

            // The launcher takes no aim: it searches from the skill's workingData, not from the
            // attack's.
            case AbilityType.ProjectileLauncher:
                launcher!.PerformAProjectileLauncher();
                break;
        }
    }

    private bool IsListed(AbilityType type) => Array.IndexOf(listed, type) >= 0;

    private bool IsUsed(AbilityType type) => IsListed(type) || modifierType == type;
}
