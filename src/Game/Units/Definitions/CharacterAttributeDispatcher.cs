using Quellmark.Game.Core;

namespace Quellmark.Game.Units;

/// <summary>The numbers of a unit at its star, from the tables of the shop's units. Every answer belongs to whoever asked.</summary>
public static class CharacterAttributeDispatcher
{
    public static CharacterAttribute? GetCharacterAttribute(UnitInfoData info) =>
        AttributeRows.Find(QMConfigManager.Tables.configCharacterAttribute, info);
}

/// <summary>The same from the tables of the units that only skills call.</summary>
public static class SummonAttributeDispatcher
{
    public static CharacterAttribute? GetSummonAttribute(UnitInfoData info) =>
        AttributeRows.Find(QMConfigManager.Tables.configSummonAttribute, info);
}

internal static class AttributeRows
{
    /// <summary>From the row of one star to that of the next.</summary>
    private const int ID_LEVELUPGRADE_INCREASE = 100;

    public static CharacterAttribute? Find(ConfigCharacterAttribute table, UnitInfoData info) =>
        info.star is >= 1 and <= 3 && table.GetConfigById(info.id + ID_LEVELUPGRADE_INCREASE * (info.star - 1)) is { } row
            ? new CharacterAttribute(row)
            : null;
}
