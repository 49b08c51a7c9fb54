using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Takes armour away, each time a share of what is left. The end gives everything back at once.</summary>
public sealed class BuffPierceArmor : BaseBuffChangeAttribute
{
    private StatChange change;
    private float flat;
    private float percent;
    private float armorReduction;

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FindFloat(AttributeKey.Flat) ?? 0;
        percent = attributes.FindFloat(AttributeKey.Percent) ?? 0;
    }

    protected override void Add()
    {
        change.TakeBack(ref Live.physicResist);
        armorReduction += flat + (Live.physicResist - armorReduction) * percent / 100;
        change.Add(ref Live.physicResist, -armorReduction);
    }

    protected override void TakeBack()
    {
        change.TakeBack(ref Live.physicResist);
        armorReduction = 0;
    }
}
