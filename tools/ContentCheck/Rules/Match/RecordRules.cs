/*
 * Checks the skills, buffs, effects and projectiles that Records has built, and the names by which
 * units, kings and the rules of the fight call them. Attributes decides what attributes are usable
 * and what a type needs. A fault inside a record goes through Records.Fault, which finds its line
 * in the sources, while a fault in a table goes through FaultIn of that table.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using static Quellmark.ContentCheck.Spelling;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What the records of skills, buffs and projectiles say, and whom they name.</summary>
public static class RecordRules
{
    private static Records Records => Records.Current;

    /// <summary>
    /// A file that could not be parsed is in none of the dictionaries, so one mistake in a skill
    /// can also show up in EveryUnitHasItsSkill.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRecordCanBeRead() => Records.Unreadable;

    /// <summary>
    /// Tests the names as written, not the parsed values: an unknown name falls back to a valid
    /// member, so the mistake could no longer be seen there.
    /// </summary>
    public static IEnumerable<ContentFault> EveryNameIsAMember() =>
    [
        .. from ability in Records.Abilities
           from module in ability.Value.AbilityTypeName
           where !IsMember<AbilityType>(module)
           select Records.Fault(ability.Key, "module", module, "is none, so the skill gives its buffs instead"),
        .. from ability in Records.Abilities
           where !IsMember<TargetBehavior>(ability.Value.TargetBehaviorName)
           select Records.Fault(ability.Key, "target", ability.Value.TargetBehaviorName, "is no rule, so the skill is for its caster"),
        .. from buff in Records.Buffs
           where !IsMember<BuffType>(buff.Buff.BuffTypeName)
           select Records.Fault(buff.Owner, "type", buff.Buff.BuffTypeName,
               "is no type of buff, so it makes attacks stronger instead", buff.Below),
    ];

    public static IEnumerable<ContentFault> EveryAttributeCanBeUsed() =>
    [
        .. from ability in Records.Abilities
           from fault in Attributes.Faults(ability.Value.CustomAttributes)
           select Records.Fault(ability.Key, fault.Name, fault.Value, fault.Consequence),
        .. from buff in Records.Buffs
           from fault in Attributes.Faults(buff.Buff.Attributes)
           select Records.Fault(buff.Owner, fault.Name, fault.Value, fault.Consequence, buff.Below),
        .. from projectile in Records.Projectiles
           from fault in Attributes.Faults(projectile.Value.CustomAttributes)
           select Records.Fault(projectile.Key, fault.Name, fault.Value, fault.Consequence),
    ];

    /// <summary>
    /// Asks only whether the attribute is there; whether its value can be used is for
    /// EveryAttributeCanBeUsed. An unknown type is judged by the needs of the type it falls back
    /// to.
    /// </summary>
    public static IEnumerable<ContentFault> EveryBuffHasWhatItsTypeNeeds() =>
        from buff in Records.Buffs
        from name in Attributes.NeededBy(buff.Buff.BuffType)
        where !buff.Buff.Attributes.ContainsKey(name)
        select Records.Fault(buff.Owner, name, "", $"is missing, and a {buff.Buff.BuffTypeName} does nothing without it", buff.Below);

    /// <summary>
    /// One of the keys in Attributes.Starts is enough, and types that start by themselves need
    /// none.
    /// </summary>
    public static IEnumerable<ContentFault> EveryBuffBegins() =>
        from buff in Records.Buffs
        where !Attributes.StartsByItself(buff.Buff.BuffType)
            && !Attributes.Starts.Any(buff.Buff.Attributes.ContainsKey)
        select Records.Fault(buff.Owner, "start", buff.Buff.BuffTypeName,
            "never begins: it needs \"start\", \"once\" or \"every\"", buff.Below);

    /// <summary>
    /// Each module of a skill is asked by itself, so a name that two modules need and the skill
    /// lacks gives two faults.
    /// </summary>
    public static IEnumerable<ContentFault> EveryModuleHasWhatItNeeds() =>
        from ability in Records.Abilities
        from module in ability.Value.AbilityTypes
        from name in Attributes.NeededBy(module)
        where !ability.Value.CustomAttributes.ContainsKey(name)
        select Records.Fault(ability.Key, name, "", $"is missing, and a {module} does nothing without it");

    /// <summary>
    /// Splitting an empty list gives one empty id, so the test of the length is what lets a unit
    /// have no skill.
    /// </summary>
    public static IEnumerable<ContentFault> EveryUnitHasItsSkill() =>
        from army in new[] { Tables.configCharacterAttribute, Tables.configSummonAttribute }
        from unit in army.Records
        from id in unit.abilityList.Split('|')
        where id.Length > 0 && !Records.Abilities.ContainsKey(id)
        select army.FaultIn(unit, id, "is no skill, so the unit has none", "abilityList");

    /// <summary>
    /// A cost equal to the unit's mana can be paid: with 100 mana a skill for 100 passes and one
    /// for 101 does not. A cost of 0 or less is a fault too. Unknown ids are passed over, as
    /// EveryUnitHasItsSkill reports them. The select looks the skill up again because a variable
    /// declared in a where clause cannot be seen there.
    /// </summary>
    public static IEnumerable<ContentFault> EveryUnitCanPayForItsSkill() =>
        from unit in Tables.configCharacterAttribute.Records
        from id in unit.abilityList.Split('|')
        where Records.Abilities.TryGetValue(id, out var skill) && (skill.ManaCost <= 0 || skill.ManaCost > unit.mana)
        select Tables.configCharacterAttribute.FaultIn(unit, unit.mana,
            $"can never pay the {Records.Abilities[id].ManaCost} for {id}", "mana");

    /// <summary>
    /// These ids are listed by hand, so the list has to follow when the rules of the fight ask for
    /// another record.
    /// </summary>
    public static IEnumerable<ContentFault> TheRulesOfTheFightFindTheirRecords() =>
    [
        .. Missing("BuffData", Records.BuffFiles,
            "TeamateFocusUnit", "class_knight_1", "class_knight_2", "class_knight_3", "race_god_1", "race_god_2"),
        .. Missing("EffectData", Records.Effects, "critical_strike_hit", "wrath_on_king"),
        .. Missing("ProjectileData", Records.Projectiles, "kingbuff_projectile"),
    ];

    /// <summary>
    /// The second argument of Range is a count: a maxStar of 3 gives the stars 1, 2 and 3, each
    /// with three buffs to find.
    /// </summary>
    public static IEnumerable<ContentFault> EveryStarOfAKingHasItsBuffs() =>
        from king in Tables.configKing.Records
        from star in Enumerable.Range(1, king.maxStar)
        from buff in new[] { king.FindBuff1(star), king.FindBuff2(star), king.FindBuff3(star) }
        where !Records.BuffFiles.ContainsKey(buff)
        select Tables.configKing.FaultIn(king, buff, "is no buff, so the king gives nothing in its place");

    /// <summary>
    /// An empty id means that the projectile shows nothing at that moment, which is allowed.
    /// </summary>
    public static IEnumerable<ContentFault> ProjectilesShowEffectsThatExist() =>
        from projectile in Records.Projectiles
        from effect in new[] { projectile.Value.ProjectileEffectId, projectile.Value.OnDestroyEffectId, projectile.Value.OnEndEffectId }
        where effect.Length > 0 && !Records.Effects.ContainsKey(effect)
        select Records.Fault(projectile.Key, "effect", effect, "is none, so nothing would be seen");

    private static IEnumerable<ContentFault> Missing<T>(string folder, IReadOnlyDictionary<string, T> records, params string[] ids) =>
        from id in ids
        where !records.ContainsKey(id)
        select new ContentFault(folder, 0, "id", id, "has no record, and the rules of the fight ask for it");
}
