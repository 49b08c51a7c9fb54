using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>Fixed names of chests and items, and the arithmetic of seasons.</summary>
public static class QMSharedUtils
{
    public const string PREFIX_CLASS_ARENA = "arena_";
    public const string PREFIX_CLASS_AVATAR = "avatar_";
    public const string PREFIX_CLASS_KING = "king_";
    public const string PREFIX_CLASS_EMOTE = "emote_";

    private const string PlainChest = "Silver Chest";
    private const int SecondsOfWeek = 7 * 24 * 60 * 60;
    private const int WeeksOfSeason = 4;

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

    private static readonly (string Prefix, string Class)[] classes =
    [
        (PREFIX_CLASS_ARENA, PFConstants.CLASS_ARENA),
        (PREFIX_CLASS_AVATAR, PFConstants.CLASS_AVATAR),
        (PREFIX_CLASS_KING, PFConstants.CLASS_KING),
        (PREFIX_CLASS_EMOTE, PFConstants.CLASS_EMOTE),
    ];

    /// <summary>Empty for an id that tells no class.</summary>
    public static string GetItemClassById(string itemId) => Array.Find(classes, kind => itemId.Contains(kind.Prefix)).Class ?? "";

    /// <summary>An unknown chest counts as a golden one, here and the other way round.</summary>
    public static string GetChestIdByType(ChestType type) => chests[(int)(Enum.IsDefined(type) ? type : ChestType.GOLD)].Id;

    public static ChestType GetChestTypeById(string? chestId) =>
        Array.FindIndex(chests, chest => chest.Id == chestId) is >= 0 and int type ? (ChestType)type : ChestType.GOLD;

    public static string GetChestNameById(string? chestId) => Array.Find(chests, chest => chest.Id == chestId).Name ?? PlainChest;

    /// <summary>Seconds until a Monday begins; on a Monday 0 or less.</summary>
    public static int GetTimeLeftSeasonManual(DateTime serverTime) =>
        (int)(serverTime.Date.AddDays((8 - (int)serverTime.DayOfWeek) % 7) - serverTime).TotalSeconds;

    /// <summary>Seconds until the season's four weeks are over.</summary>
    public static int GetTimeLeftSeasonAuto(VerSeason? season, DateTime serverTime) => season is null
        ? 0
        : (WeeksOfSeason - 1 - season.weekCount % WeeksOfSeason) * SecondsOfWeek + Math.Max(GetTimeLeftSeasonManual(serverTime), 0);

    /// <summary>1 for the unranked, then one more for each family of ranks.</summary>
    public static int GetUserTierByRank(int rank) => rank is >= 1 and <= (int)UserRank.QUEEN ? (rank - 1) / 4 + 2 : 1;
}
