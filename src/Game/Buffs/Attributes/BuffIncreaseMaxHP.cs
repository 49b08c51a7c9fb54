using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Raises the maximum of hit points, and the hit points by the same share. Its end lowers only the maximum again.</summary>
public sealed class BuffIncreaseMaxHP : BaseBuffChangeAttribute
{
    private float flat;
    private float percent;
    private int addition;

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FindFloat(AttributeKey.Flat) ?? 0;
        percent = attributes.FindFloat(AttributeKey.Percent) ?? 0;
    }

    protected override void Add()
    {
        var live = Live;
        int old = live.maxHP;
        addition = (int)MathF.Floor(flat + percent * Origin.maxHP / 100);
        live.maxHP += addition;

        // In whole numbers: as floats, a full unit could end one hit point short.
        if (old > 0)
            live.currentHP = (int)((long)live.currentHP * live.maxHP / old);
    }

    protected override void TakeBack() => Live.maxHP -= addition;
}
