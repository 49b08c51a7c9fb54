/*
 * Goes through the shop units and the summoned units, together with the tables that hold their
 * fighting numbers, their attack effects and the items that unlock them, and yields a ContentFault
 * for what does not fit. The rules share no state beyond Tables and can run in any order, but they
 * lean on one scheme of ids: a unit below 100 has its higher stars at id + 100 and id + 200. Rules
 * that hold for both kinds of unit go through Armies, and the others name their table. Problems
 * lists what is wrong with one row of numbers, and EveryUnitCanFight turns that into faults.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using static Quellmark.ContentCheck.Spelling;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What holds for the units of the shop and for those that abilities call.</summary>
public static class UnitRules
{
    /// <summary>
    /// The hundreds of an id in the attribute tables must stay below this: 0, 1 and 2 are the
    /// first, second and third star.
    /// </summary>
    private const int Stars = 3;

    /// <summary>
    /// Keeps each unit table beside the numbers that belong to it. The same id may stand in both
    /// armies, so a unit must be looked up in the table of its own pair.
    /// </summary>
    private static (ConfigUnitInfoData Units, ConfigCharacterAttribute Attributes)[] Armies =>
        [(Tables.configUnitData, Tables.configCharacterAttribute), (Tables.configUnitSummonData, Tables.configSummonAttribute)];

    /// <summary>The numbers of a unit at two and three stars stand under its id + 100 and + 200.</summary>
    public static IEnumerable<ContentFault> UnitIdsLeaveRoomForTheirStars() =>
        from army in Armies
        from unit in army.Units.Records
        where unit.id is < 1 or > 99
        select army.Units.FaultIn(unit, unit.id, "is not between 1 and 99, so it meets the numbers of another unit's stars");

    /// <summary>
    /// UnitsWithoutNumbers gets the units of the same pair and finds those whose numbers are
    /// missing. EveryRowOfNumbersHasItsUnit looks the other way, from the numbers to the units.
    /// </summary>
    public static IEnumerable<ContentFault> EveryUnitHasNumbersForEveryStar() =>
        Armies.SelectMany(army => army.Attributes.UnitsWithoutNumbers(army.Units));

    /// <summary>
    /// Splits the id into unit and star: 205 is unit 5 with 205 / 100 = 2, its third star, and
    /// passes if unit 5 exists. 305 gives 3 and is a fault even then.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRowOfNumbersHasItsUnit() =>
        from army in Armies
        from numbers in army.Attributes.Records
        where !army.Units.Has(numbers.id % 100) || numbers.id / 100 >= Stars
        select army.Attributes.FaultIn(numbers, numbers.id, "belongs to no unit");

    /// <summary>
    /// A row stands for one unit at one star, so the same mistake at three stars gives three
    /// faults.
    /// </summary>
    public static IEnumerable<ContentFault> EveryUnitCanFight() =>
        from army in Armies
        from unit in army.Attributes.Records
        from problem in Problems(unit)
        select army.Attributes.FaultIn(unit, problem.Value, problem.Consequence, problem.Column);

    /// <summary>
    /// The rarity of a unit is a name in text, unlike that of kings, which is a number.
    /// </summary>
    public static IEnumerable<ContentFault> EveryUnitHasARarity() =>
        from army in Armies
        from unit in army.Units.Records
        where !IsMember<ItemRarity>(unit.rarity)
        select army.Units.FaultIn(unit, unit.rarity, "is no rarity");

    /// <summary>
    /// Tier and price share one fault, so tier 0 at price 3 is shown as "0, 3". Summoned units are
    /// left out, as nobody buys them in the shop.
    /// </summary>
    public static IEnumerable<ContentFault> EveryUnitOfTheShopHasATierAndAPrice() =>
        from unit in Tables.configUnitData.Records
        where unit.level is < 1 or > GameConst.MAX_TIER || unit.cost < 1
        select Tables.configUnitData.FaultIn(unit, $"{unit.level}, {unit.cost}",
            $"is no tier from 1 to {GameConst.MAX_TIER} with a price", "level, cost");

    /// <summary>
    /// The look is found by the plain unit id, without the 100 or 200 of a star. Shop and summoned
    /// units have separate effect tables, so a row in one does not serve the other.
    /// </summary>
    public static IEnumerable<ContentFault> EveryAttackHasItsLook() =>
    [
        .. from unit in Tables.configUnitData.Records
           where !Tables.configEffect.Has(unit.id)
           select Tables.configEffect.Lacks("id", unit.id, $"has no row, so the attacks of {unit.name} have no look"),
        .. from unit in Tables.configUnitSummonData.Records
           where !Tables.configEffectSummon.Has(unit.id)
           select Tables.configEffectSummon.Lacks("id", unit.id, $"has no row, so the attacks of {unit.name} have no look"),
    ];

    /// <summary>"0" stands for the usual shot.</summary>
    public static IEnumerable<ContentFault> EveryShotCanFly() =>
    [
        .. Tables.configEffect.Records.Where(row => !CanFly(row.projectile))
            .Select(row => Tables.configEffect.FaultIn(row, row.projectile, "is no shot, so its attacks hit nobody")),
        .. Tables.configEffectSummon.Records.Where(row => !CanFly(row.projectile))
            .Select(row => Tables.configEffectSummon.FaultIn(row, row.projectile, "is no shot, so its attacks hit nobody")),
    ];

    /// <summary>
    /// An item whose unit does not exist is reported too: the lookup gives null, and null is not
    /// "Ultimate".
    /// </summary>
    public static IEnumerable<ContentFault> SpecialRareItemsUnlockUltimateUnits() =>
        from item in Tables.configSSR.Records
        where Tables.configUnitData.GetConfigById(item.unitId)?.rarity != nameof(ItemRarity.Ultimate)
        select Tables.configSSR.FaultIn(item, item.unitId, "is no Ultimate unit, so the item unlocks nothing");

    /// <summary>
    /// The reverse of SpecialRareItemsUnlockUltimateUnits: that rule begins with the items and
    /// cannot notice a unit that no item names.
    /// </summary>
    public static IEnumerable<ContentFault> EveryUltimateUnitCanBeUnlocked() =>
        from unit in Tables.configUnitData.Records
        where unit.rarity == nameof(ItemRarity.Ultimate) && Tables.configSSR.GetConfigByUnitId(unit.id) is null
        select Tables.configUnitData.FaultIn(unit, unit.id, "is unlocked by no item, so nobody can draw it");

    /// <summary>Two Shamans turn an enemy into this unit.</summary>
    public static IEnumerable<ContentFault> ThereIsAFormForTheHexed()
    {
        // This id is sought among the summoned units, so a shop unit with the same number does not
        // satisfy the rule.
        const int Counter = 9;

        if (!Tables.configUnitSummonData.Has(Counter))
            yield return Tables.configUnitSummonData.Lacks("id", Counter, "has no row, so Shamans turn nobody into anything");
    }

    /// <summary>
    /// "0" passes without a lookup. Other text, an empty one included, must be among the template
    /// names.
    /// </summary>
    private static bool CanFly(string shot) => shot == "0" || ProjectileTemplates.Names.Contains(shot);

    /// <summary>
    /// The checks do not exclude each other, so a row with maxHP 0 and movSpeed 0 yields two
    /// problems. Value is an object because the columns differ in type.
    /// </summary>
    private static IEnumerable<(string Column, object Value, string Consequence)> Problems(CharacterAttributeRecord unit)
    {
        if (unit.maxHP < 1)
            yield return (nameof(unit.maxHP), unit.maxHP, "is dead before the fight");

        if (unit.atkSpeed <= 0)
            yield return (nameof(unit.atkSpeed), unit.atkSpeed, "never attacks");

        if (unit.atkRange < 1)
            yield return (nameof(unit.atkRange), unit.atkRange, "reaches nobody");

        // At 1 the next attack begins before this one hits.
        if (unit.atkPoint is < 0 or >= 1)
            yield return (nameof(unit.atkPoint), unit.atkPoint, "is no moment within an attack, which goes from 0 to 1, so it never hits");

        if (unit.movSpeed <= 0)
            yield return (nameof(unit.movSpeed), unit.movSpeed, "never moves");

        // Equal values pass: a unit may begin with full mana, such as 100 of 100.
        if (unit.currentMana > unit.mana)
            yield return (nameof(unit.currentMana), unit.currentMana, $"is more than the {unit.mana} that the unit can have");

        // A cast to an enum accepts any number, so IsDefined has to find out whether the value has
        // a name.
        if (!Enum.IsDefined((WeaponRange)unit.rangeType))
            yield return (nameof(unit.rangeType), unit.rangeType, "is neither 0 for melee nor 1 for ranged");
    }
}
