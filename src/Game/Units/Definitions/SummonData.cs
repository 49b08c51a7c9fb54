using Quellmark.Game.Core;

namespace Quellmark.Game.Units;

/// <summary>A unit that no shop sells: summoned, or the form that a piece is turned into. It has tables of its own.</summary>
public sealed class SummonData : CharacterData
{
    public SummonData(int id, int star = 1)
        : base(Known(QMConfigManager.Tables.configUnitSummonData.GetConfigById(id), id), new CharacterAttribute()) => Upgrade(star);

    private SummonData(UnitInfoData info, CharacterAttribute attribute) : base(info, attribute)
    {
    }

    /// <summary>The creature, or none when the tables do not know it or have no numbers for this star.</summary>
    public static new SummonData? TryCreate(int id, int star)
    {
        if (QMConfigManager.Tables.configUnitSummonData.GetConfigById(id) is not { } info)
            return null;

        info.star = star;
        return SummonAttributeDispatcher.GetSummonAttribute(info) is { } numbers ? new SummonData(info, numbers) : null;
    }

    public override CharacterData Clone() => new SummonData(info.Clone(), attribute.Clone());

    protected override CharacterAttribute? FindAttribute() => SummonAttributeDispatcher.GetSummonAttribute(info);
}
