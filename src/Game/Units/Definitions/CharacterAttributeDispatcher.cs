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

    private static readonly int[] stars = [1, 2, 3];

    /// <summary>A star whose row could not be read has the numbers of the nearest other one, so that a slip costs no match.</summary>
    public static CharacterAttribute? Find(ConfigCharacterAttribute table, UnitInfoData info)
    {
        if (info.star is < 1 or > 3)
            return null;

        var row = table.GetConfigById(RowOf(info.star))
            ?? stars.OrderBy(star => Math.Abs(star - info.star)).Select(RowOf).Where(table.Has)
                .Select(table.GetConfigById).FirstOrDefault();

        return row is null ? null : new CharacterAttribute(row);

        int RowOf(int star) => info.id + ID_LEVELUPGRADE_INCREASE * (star - 1);
    }
}
