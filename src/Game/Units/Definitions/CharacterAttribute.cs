using Quellmark.Game.Core;

namespace Quellmark.Game.Units;

/// <summary>
/// The numbers of a unit. A definition has a block that nobody changes; a piece in a fight has a copy
/// of its own, which buffs and damage change in place.
/// </summary>
public sealed class CharacterAttribute
{
    public const float MinAttackSpeed = 0.1f;
    public const float MaxAttackSpeed = 5;

    public int maxHP;
    public int currentHP;
    public int mana;
    public int currentMana;
    public float atkDamage;
    public float atkSpeed;
    public float atkRange;

    /// <summary>How far into one attack period the hit lands, from 0 to 1.</summary>
    public float atkPoint = 0.6f;

    public float movSpeed;
    public float evasion;
    public float physicResist;
    public float magicResist;
    public float statusEffectResist;
    public float lifeStealPhysic;
    public float lifeStealMagic;
    public float lifeStealPure;
    public float reduceTimeEffect;
    public int reflectAtkDamage;
    public int hpRegen;
    public float disarmChance;
    public float silenceChance;
    public float intoStoneChance;
    public int pureDamage;
    public float chanceShield;
    public string abilityList = "";
    public int rangeType;
    public float thinkingTime;
    public float pierceEvasionChance;
    public float blockAttackDamage;
    public float totalDamageResistPercent;
    public float cooldownReduction;
    public int totalDealDamageInRound;

    public CharacterAttribute()
    {
    }

    /// <summary>Full of life, and with the mana with which the unit starts.</summary>
    public CharacterAttribute(CharacterAttributeRecord row)
    {
        maxHP = currentHP = row.maxHP;
        mana = row.mana;
        currentMana = row.currentMana;
        atkDamage = row.atkDamage;
        atkSpeed = row.atkSpeed;
        atkRange = row.atkRange;
        atkPoint = row.atkPoint;
        movSpeed = row.movSpeed;
        evasion = row.evasion;
        physicResist = row.physicResist;
        magicResist = row.magicResist;
        statusEffectResist = row.statusEffectResist;
        lifeStealPhysic = row.lifeStealPhysic;
        lifeStealMagic = row.lifeStealMagic;
        lifeStealPure = row.lifeStealPure;
        reduceTimeEffect = row.reduceTimeEffect;
        reflectAtkDamage = row.reflectAtkDamage;
        hpRegen = row.hpRegen;
        disarmChance = row.disarmChance;
        silenceChance = row.silenceChance;
        intoStoneChance = row.intoStoneChance;
        pureDamage = row.pureDamage;
        chanceShield = row.chanceShield;
        abilityList = row.abilityList;
        rangeType = row.rangeType;
        thinkingTime = row.thinkingTime;
    }

    /// <summary>Attacks per second as they really happen, whatever buffs have made of <see cref="atkSpeed"/>.</summary>
    public float WorkingAttackSpeed => Math.Clamp(atkSpeed, MinAttackSpeed, MaxAttackSpeed);

    public string[] abilities => abilityList.Split('|');

    public void SetHP(int value) => currentHP = Math.Clamp(value, 0, maxHP);

    public void SetMana(int value) => currentMana = Math.Clamp(value, 0, mana);

    public CharacterAttribute Clone()
    {
        var copy = new CharacterAttribute();
        Copy(this, copy);
        return copy;
    }

    /// <summary>
    /// Copies what a definition says. What a fight has added to the block itself (cool-down reduction, the damage meter)
    /// stays as it is in the target.
    /// </summary>
    public static void Copy(CharacterAttribute source, CharacterAttribute target)
    {
        target.maxHP = source.maxHP;
        target.currentHP = source.currentHP;
        target.mana = source.mana;
        target.currentMana = source.currentMana;
        target.atkDamage = source.atkDamage;
        target.atkSpeed = source.atkSpeed;
        target.atkRange = source.atkRange;
        target.movSpeed = source.movSpeed;
        target.atkPoint = source.atkPoint;
        target.evasion = source.evasion;
        target.physicResist = source.physicResist;
        target.magicResist = source.magicResist;
        target.statusEffectResist = source.statusEffectResist;
        target.lifeStealPhysic = source.lifeStealPhysic;
        target.lifeStealMagic = source.lifeStealMagic;
        target.lifeStealPure = source.lifeStealPure;
        target.reduceTimeEffect = source.reduceTimeEffect;
        target.reflectAtkDamage = source.reflectAtkDamage;
        target.hpRegen = source.hpRegen;
        target.disarmChance = source.disarmChance;
        target.silenceChance = source.silenceChance;
        target.intoStoneChance = source.intoStoneChance;
        target.pureDamage = source.pureDamage;
        target.chanceShield = source.chanceShield;
        target.abilityList = source.abilityList;
        target.rangeType = source.rangeType;
        target.thinkingTime = source.thinkingTime;
        target.pierceEvasionChance = source.pierceEvasionChance;
        target.blockAttackDamage = source.blockAttackDamage;
        target.totalDamageResistPercent = source.totalDamageResistPercent;
    }
}
