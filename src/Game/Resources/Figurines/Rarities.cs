using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>The rarity of everybody who stands on a pedestal. A piece's follows from its price, and a king's is in his table.</summary>
public sealed class Rarities
{
    private readonly Dictionary<string, ItemRarity> rarities = [];

    public Rarities()
    {
        foreach (var unit in Tables.configUnitData.Records.Concat(Tables.configUnitSummonData.Records))
            rarities[SpriteBook.ModelOf(unit.name)] = Utils.EnumParse<ItemRarity>(unit.rarity);

        foreach (var king in Tables.configKing.Records)
            rarities[king.pathModel] = (ItemRarity)king.rarity;
    }

    /// <summary>By the name of the recipe. Things have no pedestal, so theirs does not matter.</summary>
    public ItemRarity Of(string name) => rarities.GetValueOrDefault(name);
}
