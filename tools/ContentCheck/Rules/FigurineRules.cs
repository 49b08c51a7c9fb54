/*
 * Compares FigurineBook with the tables that point into it. Units, kings, chests and emotes must
 * lead to a figurine that TryFind knows, and a name in the book must be the model of a unit or
 * king. Units reach their figurine through SpriteBook.ModelOf, while the others carry its name in
 * a column of their own, pathModel or icon.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>The figurines that stand for units and kings, and those that are chests and emotes.</summary>
public static class FigurineRules
{
    /// <summary>
    /// Summoned units stand in a table of their own; without it their figurines would be reported
    /// as nobody's.
    /// </summary>
    private static ConfigUnitInfoData[] Armies => [Tables.configUnitData, Tables.configUnitSummonData];

    public static IEnumerable<ContentFault> EveryUnitHasAFigurine() =>
        from army in Armies
        from unit in army.Records
        where !FigurineBook.TryFind(SpriteBook.ModelOf(unit.name), out _)
        select army.FaultIn(unit, unit.name, "has no figurine, so nobody will see the unit", "name");

    public static IEnumerable<ContentFault> EveryFigurineIsSomebody()
    {
        HashSet<string> models =
        [
            .. Armies.SelectMany(army => army.Records).Select(unit => SpriteBook.ModelOf(unit.name)),
            .. Tables.configKing.Records.Select(king => king.pathModel),
        ];

        return FigurineBook.Names
            .Where(name => !models.Contains(name))
            .Select(name => new ContentFault("FigurineBook", 0, "name", name,
                "is the model of no unit and no king, so nobody will see it"));
    }

    /// <summary>
    /// A king that borrows a unit's figurine is reported too, since its Rank is not King. Rank is
    /// read only after TryFind has succeeded.
    /// </summary>
    public static IEnumerable<ContentFault> EveryKingHasAFigurine() =>
        from king in Tables.configKing.Records
        where !FigurineBook.TryFind(king.pathModel, out var figurine) || figurine.Rank != Rank.King
        select Tables.configKing.FaultIn(king, king.pathModel, "is the figurine of no king", "pathModel");

    public static IEnumerable<ContentFault> EveryChestAndEmoteIsMade() =>
    [
        .. Tables.configChestShop.Records.Where(chest => !FigurineBook.TryFind(chest.icon, out _))
            .Select(chest => Tables.configChestShop.FaultIn(chest, chest.icon, "is no figurine, so the chest cannot be opened", "icon")),
        .. Tables.configEmoteShop.Records.Where(emote => !FigurineBook.TryFind(emote.icon, out _))
            .Select(emote => Tables.configEmoteShop.FaultIn(emote, emote.icon, "is no figurine, so the emote has no picture", "icon")),
    ];
}
