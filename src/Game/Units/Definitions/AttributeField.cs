/*
 * Turns a field name given as text into a change of that field on a stat block, without
 * reflection. A table built once, on first use, pairs each name with a function that returns a
 * reference to the field. Callers look a name up with Find, which gives null for an unknown one,
 * and then call Add with the block to change. Instances hold no block, so one serves all units.
 */
namespace Quellmark.Game.Units;

/// <summary>
/// A number of a stat block under the name by which content calls it. Content can reach the numbers listed here
/// and nothing else.
/// </summary>
public sealed class AttributeField
{
    /// <summary>
    /// Returns the field by reference, so that an addition to the result lands in the block itself
    /// and not in a copy.
    /// </summary>
    private delegate ref float Decimal(CharacterAttribute block);

    private delegate ref int Whole(CharacterAttribute block);

    /// <summary>
    /// The keys come from nameof, so renaming a field of the block also changes the name that
    /// content must use. The type of the field picks the constructor: atkDamage is a float and
    /// binds to Decimal, maxHP is an int and binds to Whole. A name listed twice makes ToDictionary
    /// throw, and the class then fails on first use.
    /// </summary>
    private static readonly Dictionary<string, AttributeField> fields = new AttributeField[]
    {
        new(nameof(CharacterAttribute.atkDamage), static block => ref block.atkDamage),
        new(nameof(CharacterAttribute.atkSpeed), static block => ref block.atkSpeed),
        new(nameof(CharacterAttribute.atkRange), static block => ref block.atkRange),
        new(nameof(CharacterAttribute.atkPoint), static block => ref block.atkPoint),
        new(nameof(CharacterAttribute.movSpeed), static block => ref block.movSpeed),
        new(nameof(CharacterAttribute.evasion), static block => ref block.evasion),
        new(nameof(CharacterAttribute.physicResist), static block => ref block.physicResist),
        new(nameof(CharacterAttribute.magicResist), static block => ref block.magicResist),
        new(nameof(CharacterAttribute.statusEffectResist), static block => ref block.statusEffectResist),
        new(nameof(CharacterAttribute.lifeStealPhysic), static block => ref block.lifeStealPhysic),
        new(nameof(CharacterAttribute.lifeStealMagic), static block => ref block.lifeStealMagic),
        new(nameof(CharacterAttribute.lifeStealPure), static block => ref block.lifeStealPure),
        new(nameof(CharacterAttribute.reduceTimeEffect), static block => ref block.reduceTimeEffect),
        new(nameof(CharacterAttribute.disarmChance), static block => ref block.disarmChance),
        new(nameof(CharacterAttribute.silenceChance), static block => ref block.silenceChance),
        new(nameof(CharacterAttribute.intoStoneChance), static block => ref block.intoStoneChance),
        new(nameof(CharacterAttribute.chanceShield), static block => ref block.chanceShield),
        new(nameof(CharacterAttribute.thinkingTime), static block => ref block.thinkingTime),
        new(nameof(CharacterAttribute.pierceEvasionChance), static block => ref block.pierceEvasionChance),
        new(nameof(CharacterAttribute.blockAttackDamage), static block => ref block.blockAttackDamage),
        new(nameof(CharacterAttribute.totalDamageResistPercent), static block => ref block.totalDamageResistPercent),
        new(nameof(CharacterAttribute.cooldownReduction), static block => ref block.cooldownReduction),
        new(nameof(CharacterAttribute.maxHP), static block => ref block.maxHP),
        new(nameof(CharacterAttribute.currentHP), static block => ref block.currentHP),
        new(nameof(CharacterAttribute.mana), static block => ref block.mana),
        new(nameof(CharacterAttribute.currentMana), static block => ref block.currentMana),
        new(nameof(CharacterAttribute.reflectAtkDamage), static block => ref block.reflectAtkDamage),
        new(nameof(CharacterAttribute.hpRegen), static block => ref block.hpRegen),
        new(nameof(CharacterAttribute.pureDamage), static block => ref block.pureDamage),
    }.ToDictionary(field => field.Name);

    /// <summary>
    /// Each constructor sets one of these two and leaves the other null; IsWhole and Add rely on
    /// that.
    /// </summary>
    private readonly Decimal? inDecimals;
    private readonly Whole? inWholes;

    private AttributeField(string name, Decimal field)
    {
        Name = name;
        inDecimals = field;
    }

    private AttributeField(string name, Whole field)
    {
        Name = name;
        inWholes = field;
    }

    public string Name { get; }

    /// <summary>Whole numbers take the whole part of what is added, so that taking the same amount away gives the old value back.</summary>
    public bool IsWhole => inWholes is not null;

    /// <summary>The field with exactly this name, or none.</summary>
    public static AttributeField? Find(string name) => fields.GetValueOrDefault(name);

    /// <summary>
    /// Changes the block in place and checks no bounds: currentHP can pass maxHP here, unlike in
    /// SetHP. For whole fields the cast cuts toward zero, so 2.7 adds 2, -2.7 takes 2 away, and 0.5
    /// does nothing.
    /// </summary>
    public void Add(CharacterAttribute block, float amount)
    {
        if (inDecimals is { } field)
            field(block) += amount;
        else
            inWholes!(block) += (int)amount;
    }
}
