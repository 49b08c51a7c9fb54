using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>The ids of chests, their types, their fixed names, and what may be inside.</summary>
public static class QMSharedUtils
{
    private const string PlainChest = "Silver Chest";

    // By the number of the chest's type.
    private static readonly (string Id, string Name)[] chests =
    [
        (PFConstants.CHEST_WOODEN, PlainChest),
        (PFConstants.CHEST_GOLD, "Golden Chest"),
        (PFConstants.CHEST_PLATINUM, "Platinum Chest"),
        (PFConstants.CHEST_CRYSTAL, "Crystal Chest"),
        (PFConstants.CHEST_EPIC, "Epic Chest"),
        (PFConstants.CHEST_LEGENDARY, "Legendary Chest"),
        (PFConstants.CHEST_IMMORTAL, "Immortal Chest"),
    ];

    /// <summary>An unknown chest counts as a golden one, here and the other way round.</summary>
    public static string GetChestIdByType(ChestType type) => chests[(int)(Enum.IsDefined(type) ? type : ChestType.GOLD)].Id;

    public static ChestType GetChestTypeById(string? chestId) =>
        Array.FindIndex(chests, chest => chest.Id == chestId) is >= 0 and int type ? (ChestType)type : ChestType.GOLD;

    public static string GetChestNameById(string? chestId) => Array.Find(chests, chest => chest.Id == chestId).Name ?? PlainChest;

    /// <summary>
    /// Whether its odds can bring such a thing. A king also stands in for an avatar or an arena, where the player has all of a rarity.
    /// </summary>
    public static bool MayHold(this ConfigOpenChestRecord chest, string itemClass, ItemRarity rarity) => itemClass switch
    {
        PFConstants.CLASS_AVATAR => chest.avatarProb[rarity] > 0,
        PFConstants.CLASS_ARENA => chest.arenaProb[rarity] > 0,
        PFConstants.CLASS_KING or PFConstants.CLASS_SSR =>
            chest.kingProb[rarity] + chest.avatarProb[rarity] + chest.arenaProb[rarity] > 0,
        _ => false,
    };
}
