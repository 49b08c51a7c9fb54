using System.Globalization;
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>How rarities, ranks and places are shown and named.</summary>
public static class QMUtils
{
    // By the number of the rarity. Letters are bright, as they stand on dark ground; what is painted is deeper.
    private static readonly (uint Color, int Paint, string Word, string Term)[] rarities =
    [
        (0xffffff, 0x9fb3bf, "uncommon", "UI_RARITY_COMMON"),
        (0x9cff94, 0x4cb058, "rare", "UI_RARITY_RARE"),
        (0xe57bff, 0xa562ee, "epic", "UI_RARITY_EPIC"),
        (0xff9b3f, 0xff9330, "legendary", "UI_LEGENDARY"),
        (0xff6363, 0xe8424e, "immortal", "UI_IMMORTAL"),
        (0xfff263, 0xf2c832, "ssr", "UI_RARITY_ULTIMATE"),
    ];

    // Each has four sub-ranks, and the queen only her first.
    private static readonly string[] rankFamilies = ["Pawn", "Knight", "Bishop", "Rook", "King", "Queen"];
    private static readonly string[] subRanks = ["I", "II", "III", "IV"];

    /// <summary>The colour of a rarity for texts; black for a number that is none.</summary>
    public static string GetItemRarityColorCode(int rarity) => IsRarity(rarity) ? $"#{rarities[rarity].Color:x6}" : "#000000";

    /// <summary>The name of a rarity in its colour.</summary>
    public static string GetItemRarityText(int rarity) =>
        $"<color={GetItemRarityColorCode(rarity)}>{World.Current.Terms.Translate(Rarity(rarity).Term)}</color>";

    /// <summary>Red, green, blue and alpha from 0 to 1; white for a number that is no rarity.</summary>
    public static Vector4 GetItemColorByRarity(int rarity, float alpha)
    {
        uint color = Rarity(rarity).Color;
        return new Vector4(color >> 16, color >> 8 & 0xff, color & 0xff, 0) / 255 + new Vector4(0, 0, 0, alpha);
    }

    /// <inheritdoc cref="GetItemColorByRarity(int, float)"/>
    public static Vector4 GetItemColorByRarity(ItemRarity rarity, float alpha) => GetItemColorByRarity((int)rarity, alpha);

    /// <summary>What pedestals and cards of a rarity are painted with.</summary>
    public static int GetRarityPaint(ItemRarity rarity) => Rarity((int)rarity).Paint;

    public static string GetStringRarityByInt(int rarity) => Rarity(rarity).Word;

    /// <summary>A league rank for statistics, such as "Pawn III"; empty for a number that is none.</summary>
    public static string GetRankName(int rank) => rank switch
    {
        (int)UserRank.UNRANKED => "UnRanked",
        > (int)UserRank.UNRANKED and <= (int)UserRank.QUEEN => $"{rankFamilies[(rank - 1) / 4]} {subRanks[(rank - 1) % 4]}",
        _ => "",
    };

    /// <summary>A league rank in the player's language; empty for a number that is none.</summary>
    public static string GetRankNameLocalize(int rank) => rank switch
    {
        (int)UserRank.UNRANKED => World.Current.Terms.Translate("UNRANKED_NAME"),
        > (int)UserRank.UNRANKED and <= (int)UserRank.QUEEN =>
            World.Current.Terms.Translate($"{rankFamilies[(rank - 1) / 4].ToUpperInvariant()}_{(rank - 1) % 4 + 1}_NAME"),
        _ => "",
    };

    /// <summary>The region whose servers are near a continent.</summary>
    public static Region GetRegionByContinent(string? continent) => continent switch
    {
        "NA" or "SA" or "AF" => Region.USCentral,
        "EU" => Region.EUWest,
        _ => Region.Singapore,
    };

    /// <summary>What the name of a picture with text in it ends with in a language; the English one has nothing.</summary>
    public static string GetImageLocalizeLangCodeSurfix(string languageCode) => languageCode switch
    {
        "ar" or "de" or "es" or "fr" or "id" or "it" or "ja" or "ko" or "ru" or "th" =>
            "_" + languageCode.ToUpper(CultureInfo.InvariantCulture),
        "es-MX" => "_ES",
        "pt-BR" or "pt-PT" => "_PT",
        "vi" => "_VN",
        "zh-CN" => "_ZH-HANS",
        "zh-TW" => "_ZH-HANT",
        _ => "",
    };

    public static string GetGoldPackNameById(int id) => id is 2 or 3 ? $"goldpack{id}" : "goldpack1";

    private static (uint Color, int Paint, string Word, string Term) Rarity(int rarity) => rarities[IsRarity(rarity) ? rarity : 0];

    private static bool IsRarity(int number) => number >= 0 && number < rarities.Length;
}
