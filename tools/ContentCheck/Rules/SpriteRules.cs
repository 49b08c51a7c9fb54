/*
 * Holds the recipes of the World's SpriteBook against the motifs they are drawn from and against
 * the icon names in the game's tables. Faults of the book itself are passed on as they are. Tables
 * name their icons in different ways, so each hands Missing a small function that lists the icons
 * of a record.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>The pictures of the interface.</summary>
public static class SpriteRules
{
    private const string Undrawn = "is no sprite, so the player sees a question mark";

    internal static SpriteBook Sprites => World.Current.Get<SpriteBook>();

    public static IEnumerable<ContentFault> EverySpriteCanBeRead() => Sprites.Faults;

    /// <summary>
    /// Figurine and Head need a motif that FigurineBook finds, unless the key starts with "ava_";
    /// Sign, Tile and Medal need a Sign that is set. A new kind passes unchecked until it has a
    /// case here.
    /// </summary>
    public static IEnumerable<ContentFault> EverySpriteHasItsMotif() =>
        from sprite in Sprites.Recipes
        let recipe = sprite.Value
        where recipe.Kind switch
        {
            // Units and kings without a figurine are named by the rules of figurines.
            SpriteKind.Figurine or SpriteKind.Head => !sprite.Key.StartsWith("ava_") && !FigurineBook.TryFind(recipe.Motif, out _),
            SpriteKind.Sign or SpriteKind.Tile or SpriteKind.Medal => recipe.Sign == '\0',
            _ => false,
        }
        select new ContentFault(SpriteBook.Path, 0, sprite.Key, recipe.Motif, $"is no motif for a sprite of the kind {recipe.Kind}");

    /// <summary>
    /// King icons are built from the id: king 4 needs king4_buff1 to king4_buff3. Ability ids lose
    /// their last two characters, so "Heal_1" asks for the sprite "Heal".
    /// </summary>
    public static IEnumerable<ContentFault> EveryIconInTheTablesIsASprite() =>
    [
        .. Missing(Tables.configGoldShop, pack => [pack.icon]),
        .. Missing(Tables.configGemShop, pack => [pack.icon]),
        .. Missing(Tables.configBooster, booster => [booster.icon]),
        .. Missing(Tables.configDailyDeal, deal => [deal.icon]),
        .. Missing(Tables.configLevelPack, pack => [pack.icon]),
        .. Missing(Tables.configTierPack, pack => [pack.icon]),
        .. Missing(Tables.configSocialReward, page => [page.icon, page.imageDecor]),
        .. Missing(Tables.configLeagueMatch, rank => [rank.iconRank]),
        .. Missing(Tables.configAvatarFrame, frame => [frame.icon]),
        .. Missing(Tables.configKing, king => Enumerable.Range(1, 3).Select(buff => $"king{king.id}_buff{buff}")),
        .. Missing(Tables.configCharacterAttribute, unit => unit.abilityList.Split('|').Where(id => id.Length > 2).Select(id => id[..^2])),
    ];

    /// <summary>
    /// An empty icon counts as none and is let through; another has to be a key of Recipes.
    /// </summary>
    private static IEnumerable<ContentFault> Missing<TKey, T>(VNConfigDataTable<TKey, T> table, Func<T, IEnumerable<string>> icons)
        where TKey : notnull where T : class =>
        from record in table.Records
        from icon in icons(record)
        where icon.Length > 0 && !Sprites.Recipes.ContainsKey(icon)
        select table.FaultIn(record, icon, Undrawn, "icon");
}
