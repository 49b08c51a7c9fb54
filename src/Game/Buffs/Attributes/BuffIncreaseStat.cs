using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// Adds a flat amount and a share of the definition's value to one number. Records may write both under names of their
/// own or under the common ones, and then the two add up.
/// </summary>
public abstract class BuffIncreaseStat(string flatKey, string percentKey) : BaseBuffChangeAttribute
{
    private StatChange change;
    private float flat;
    private float percent;

    protected abstract ref float StatOf(CharacterAttribute block);

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FloatOrZero(flatKey);
        percent = attributes.FloatOrZero(percentKey);

        if (flatKey == AttributeKey.Flat)
            return;

        flat += attributes.FindFloat(AttributeKey.Flat) ?? 0;
        percent += attributes.FindFloat(AttributeKey.Percent) ?? 0;
    }

    protected override void Add() => change.Add(ref StatOf(Live), flat + StatOf(Origin) * percent / 100);

    protected override void TakeBack() => change.TakeBack(ref StatOf(Live));
}

public sealed class BuffIncreaseAttackSpeed() : BuffIncreaseStat(AttributeKey.AttackSpeedFlat, AttributeKey.AttackSpeedPercent)
{
    protected override ref float StatOf(CharacterAttribute block) => ref block.atkSpeed;
}

public sealed class BuffIncreaseMagicResistance() : BuffIncreaseStat(AttributeKey.MagicResistFlat, AttributeKey.MagicResistPercent)
{
    protected override ref float StatOf(CharacterAttribute block) => ref block.magicResist;
}

public sealed class BuffIncreasePhysicResistance() : BuffIncreaseStat(AttributeKey.Flat, AttributeKey.Percent)
{
    protected override ref float StatOf(CharacterAttribute block) => ref block.physicResist;
}

public sealed class BuffIncreaseEvasion() : BuffIncreaseStat(AttributeKey.EvasionFlat, AttributeKey.EvasionPercent)
{
    protected override ref float StatOf(CharacterAttribute block) => ref block.evasion;
}

/// <summary>More attack damage. It can also set the pure damage of every attack, which stays until the next set-up.</summary>
public sealed class BuffIncreaseHandDamage() : BuffIncreaseStat(AttributeKey.Flat, AttributeKey.Percent)
{
    private float? purePercent;

    protected override ref float StatOf(CharacterAttribute block) => ref block.atkDamage;

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        base.Read(attributes);
        purePercent = attributes.FindFloatOrZero(AttributeKey.PurePercent);
    }

    protected override void Add()
    {
        base.Add();

        if (purePercent is { } percent)
            Live.pureDamage = (int)(percent / 100 * Origin.atkDamage);
    }
}
