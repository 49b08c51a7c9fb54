using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>
/// The numbers of the units, three rows for each: the unit's id for one star, the id + 100 for two and the id + 200
/// for three.
/// </summary>
public sealed class ConfigCharacterAttribute(TableText text)
    : VNConfigDataTable<int, CharacterAttributeRecord>(text, static row => new(row), static row => row.id)
{
    private const int Stars = 3;

    /// <summary>What is missing for these units to fight at every star.</summary>
    public IEnumerable<ContentFault> UnitsWithoutNumbers(ConfigUnitInfoData units) =>
        from unit in units.Records
        from star in Enumerable.Range(0, Stars)
        where !Has(unit.id + 100 * star)
        select Lacks("id", unit.id + 100 * star, $"has no row, so {unit.name} has no numbers at star {star + 1}");

    public CharacterAttributeRecord? GetConfigById(int id)
    {
        var row = Find(id);

        if (row is null)
            World.Current.Log.Error($"There are no attributes with id {id}.");

        return row;
    }
}

public sealed class CharacterAttributeRecord(TableRow row)
{
    /// <summary>Who reaches as far as this shoots; all others strike.</summary>
    public const float ShortestShot = 2;

    public readonly int id = row.Int();

    /// <summary>For human eyes.</summary>
    public readonly string _Name = row.Text();

    public readonly int maxHP = row.Int(least: 0);

    /// <summary>What the unit needs to cast.</summary>
    public readonly int mana = row.Int(least: 0);

    /// <summary>What it has when a fight starts.</summary>
    public readonly int currentMana = row.Int();

    public readonly float atkDamage = row.Float();
    public readonly float atkSpeed = row.Float();
    public readonly float atkRange = row.Float();
    public readonly float atkPoint = row.Float(missing: 0.6f);
    public readonly float movSpeed = row.Float();
    public readonly float evasion = row.Float();
    public readonly float physicResist = row.Float();
    public readonly float magicResist = row.Float();
    public readonly float statusEffectResist = row.Float();
    public readonly float lifeStealPhysic = row.Float();
    public readonly float lifeStealMagic = row.Float();
    public readonly float lifeStealPure = row.Float();
    public readonly float reduceTimeEffect = row.Float();
    public readonly int reflectAtkDamage = row.Int();
    public readonly int hpRegen = row.Int();
    public readonly float disarmChance = row.Float();
    public readonly float silenceChance = row.Float();
    public readonly float intoStoneChance = row.Float();
    public readonly int pureDamage = row.Int();
    public readonly float chanceShield = row.Float();

    /// <summary>Ids of abilities, joined by "|".</summary>
    public readonly string abilityList = row.Text();

    /// <summary>The number of a <see cref="Wire.WeaponRange"/>.</summary>
    public readonly int rangeType = row.Int();

    public readonly float thinkingTime = row.Float();

    public bool IsShooter => atkRange >= ShortestShot;
}
