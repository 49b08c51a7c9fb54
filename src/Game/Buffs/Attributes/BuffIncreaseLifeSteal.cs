using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Heals the unit by a share of the physical damage that it deals.</summary>
public sealed class BuffIncreaseLifeSteal : BaseBuffChangeAttribute
{
    private StatChange change;
    private float percent;

    protected override void Read(IReadOnlyDictionary<string, string> attributes) => percent = attributes.FloatOrZero(AttributeKey.Percent);

    protected override void Add() => change.Add(ref Live.lifeStealPhysic, percent);

    protected override void TakeBack() => change.TakeBack(ref Live.lifeStealPhysic);
}

/// <summary>Gives a share of every normal attack back to the attacker.</summary>
public sealed class BuffIncreaseReflectDamage : BaseBuffChangeAttribute
{
    private int percent;

    protected override void Read(IReadOnlyDictionary<string, string> attributes) =>
        percent = (int)MathF.Floor(attributes.FloatOrZero(AttributeKey.Percent));

    protected override void Add() => Live.reflectAtkDamage += percent;

    protected override void TakeBack() => Live.reflectAtkDamage -= percent;
}
