using Quellmark.Game.Buffs;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>Gives buffs to whom each of them finds around the aim of the skill.</summary>
internal sealed class BuffGiver(AbilityExecutioner skill, SpellBlocks blocks)
{
    private readonly TargetedBuff[] buffs = TargetedBuff.All(skill.abilityData.Buffs);

    public void PerformABuffGiver(WorkingData aim) => DoBuff(aim, buffs);

    public void DoBuff(WorkingData aim, TargetedBuff[] buffs)
    {
        foreach (var buff in buffs)
        {
            foreach (var target in buff.FindTargets(skill.caster, aim))
            {
                if (target.SpellBlockCount >= 1 && skill.caster.IsEnemy(target))
                    blocks.Add(target);
                else
                    BaseBuffExecutioner.Buff(skill.caster, target, buff.Data, aim);
            }
        }
    }
}

/// <summary>A buff of a skill with its own way of finding targets.</summary>
internal sealed class TargetedBuff(BuffData data)
{
    private readonly TargetBehavior? rule = data.Attributes.FindMember<TargetBehavior>(AttributeKey.DestinationTargetType);
    private readonly TargetSearch search = new(data.Attributes);

    public BuffData Data => data;

    public static TargetedBuff[] All(IEnumerable<BuffData> buffs) => [.. buffs.Select(buff => new TargetedBuff(buff))];

    /// <summary>Whom the buff reaches when its skill aims somewhere; a buff with a rule of its own aims by itself.</summary>
    public List<BaseCharacter> FindTargets(BaseCharacter caster, WorkingData aim)
    {
        if (rule is not null)
        {
            aim = new WorkingData();
            AbilityExecutioner.ProcessTargetBehavior(caster, rule.Value, aim, data.Attributes);
        }

        return search.Find(caster, aim);
    }
}
