using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>Combinations that can be written down but would not do in a fight what their text says.</summary>
public static class SkillRules
{
    private static Records Records => Records.Current;

    /// <summary>A piece whose skill is ready again while it still performs stops attacking and casts nothing.</summary>
    public static IEnumerable<ContentFault> SkillsRestLongerThanTheyLast() =>
        from skill in Records.Abilities
        where skill.Value.Cooldown < skill.Value.PerformDuration + 0.5f
        select Records.Fault(skill.Key, "cd", skill.Value.Cooldown,
            $"must be half a second longer than the {skill.Value.PerformDuration} s of \"perform\"");

    /// <summary>A radius finds targets for the buff itself, so everybody around would get the bolt.</summary>
    public static IEnumerable<ContentFault> LightningBoltsSearchForThemselves() =>
        from buff in Records.Buffs
        where buff.Buff.BuffType == BuffType.LightingBolt && buff.Buff.Attributes.ContainsKey(AttributeKey.Radius)
        select Records.Fault(buff.Owner, AttributeKey.Radius, buff.Buff.Attributes[AttributeKey.Radius],
            "gives the bolt to everybody around as well", buff.Below);

    /// <summary>Mirror images need a rule for where they stand; in a skill the same word says who gets the buff.</summary>
    public static IEnumerable<ContentFault> MirrorImagesAreGivenByName() =>
        from buff in Records.Buffs
        where buff.Buff.BuffType == BuffType.MirrorImage && buff.Below > 0
        select Records.Fault(buff.Owner, "type", buff.Buff.BuffTypeName,
            "finds no target here: put it into buffs and let a projectile bring it", buff.Below);

    /// <summary>Healing with a duration heals every second by itself.</summary>
    public static IEnumerable<ContentFault> HealingTicksOnlyOnce() =>
        from buff in Records.Buffs
        where buff.Buff.BuffType == BuffType.RegenHP && buff.Buff.Attributes.ContainsKey(AttributeKey.Interval)
            && buff.Buff.Attributes.FloatOrZero(AttributeKey.Duration) > 0
        select Records.Fault(buff.Owner, "every", buff.Buff.Attributes[AttributeKey.Interval],
            "begins another healing every time: leave it or the duration out", buff.Below);

    /// <summary>Damage of a skill brings mana for every enemy it hits, and casters gain twice as much.</summary>
    public static IEnumerable<ContentFault> AreaSkillsOfCastersRest() =>
        from unit in Tables.configUnitData.Records
        where unit.grades.IsSet(EClass.Mage | EClass.Warlock | EClass.Shaman)
        from id in Tables.configCharacterAttribute.Records.First(row => row.id == unit.id).abilityList.Split('|')
        where Records.Abilities.TryGetValue(id, out var skill) && skill.Cooldown < 3 && skill.Buffs.Any(HitsAnArea)
        select Records.Fault(id, "cd", Records.Abilities[id].Cooldown, "is below 3 s, so this area skill pays for its next cast itself");

    /// <summary>Its buffs look for their targets around the cell of the cast, not around the landing.</summary>
    public static IEnumerable<ContentFault> ProjectilesToAPointFindItTwice() =>
        from skill in Records.Abilities
        where skill.Value.CustomAttributes.FindText(AttributeKey.ProjectileMoveType) == nameof(ProjectileMoveType.MoveToPoint)
            && skill.Value.TargetBehavior != TargetBehavior.PointEnemyFarthest
        select Records.Fault(skill.Key, "target", skill.Value.TargetBehaviorName,
            "may find another cell when the projectile lands: use PointEnemyFarthest");

    /// <summary>The risen piece has its skill again and would rise for ever.</summary>
    public static IEnumerable<ContentFault> NobodyRevivesHimself() =>
        from buff in Records.Buffs
        where buff.Buff.BuffType == BuffType.Reincarnation && buff.Below > 0 && !buff.Buff.Attributes.IsTrue(AttributeKey.IgnoreCaster)
        select Records.Fault(buff.Owner, AttributeKey.IgnoreCaster, "", "is missing, so the caster rises again and again", buff.Below);

    /// <summary>Two kinds of seeds have grown up with another separator than all other skills.</summary>
    public static IEnumerable<ContentFault> BuffsAreSeparatedAsTheirReaderExpects() =>
        from buff in Records.Buffs
        let given = buff.Buff.Attributes.FindText(AttributeKey.BuffsOnProjectileTarget)
        let separator = buff.Buff.BuffType is BuffType.BuffLeechSeed or BuffType.BuffChainOfCorruption ? '|' : ' '
        where given is not null && given.Any(letter => letter != separator && letter is (' ' or '|'))
        select Records.Fault(buff.Owner, AttributeKey.BuffsOnProjectileTarget, given,
            $"is read as one buff: a {buff.Buff.BuffTypeName} separates them by \"{separator}\"", buff.Below);

    /// <summary>A king gives before the fight, and with the piece as its own caster: damage would only feed its mana.</summary>
    public static IEnumerable<ContentFault> KingsHurtNobody() =>
        from king in Tables.configKing.Records
        from buff in new[] { king.FindBuff1(1), king.FindBuff2(1), king.FindBuff3(1) }
        where Records.BuffFiles.TryGetValue(buff, out var record) && IsDamage(record)
        select Records.Fault(buff, "type", Records.BuffFiles[buff].BuffTypeName,
            $"deals damage before the fight, which {king.name} may not");

    private static bool HitsAnArea(BuffData buff) =>
        IsDamage(buff) && new[] { AttributeKey.Radius, AttributeKey.Trail, AttributeKey.Neighbor }.Any(buff.Attributes.ContainsKey);

    private static bool IsDamage(BuffData buff) =>
        buff.BuffType is BuffType.TakeDamagePhysic or BuffType.TakeDamageMagic or BuffType.TakeDamagePure or BuffType.BuffTakeDamageHeal;
}
