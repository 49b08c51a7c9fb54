using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>Boosters that bring more experience or crowns for a time.</summary>
public sealed class ConfigBoosterShop(TableText text)
    : VNConfigDataTable<string, ConfigBoosterShopRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigBoosterShopRecord? GetConfigById(string id) => Find(id);

    /// <summary>One of the two types of boosters, or an empty text.</summary>
    public string GetBoosterTypeById(string id)
    {
        if (Find(id) is { type: BoosterType.EXP_BOOST or BoosterType.CROWN_BOOST } booster)
            return booster.type;

        World.Current.Log.Error($"Cannot find booster type by id = {id}");
        return "";
    }
}

public static class BoosterType
{
    public const string EXP_BOOST = "EXP_BOOST";
    public const string CROWN_BOOST = "CROWN_BOOST";
}

public sealed class ConfigBoosterShopRecord(TableRow row)
{
    public readonly string id = row.Text();
    public readonly string title = row.Text();
    public readonly string description = row.Text();
    public readonly string type = row.Text();
    public readonly string icon = row.Text();
    public readonly int value = row.Int();
    public readonly int timeExpiredByHour = row.Int();
    public readonly int gemPrice = row.Int();
    public readonly int isOpen = row.Int();
}

/// <summary>The ids of the two boosters that rewards give.</summary>
public static class Boosters
{
    public const string Exp = "Exp_Boost_1";
    public const string Crown = "Crown_Boost_1";
}
