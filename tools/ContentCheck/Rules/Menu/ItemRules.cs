/*
 * Checks what players collect: above all kings, with their stars, prices, buffs and cooldowns,
 * then arenas, avatars, frames and the ids that all these items share. The rules read the shared
 * Tables and do not depend on each other's order. The rules for kings split the work, so a king
 * with an impossible maxStar is caught by the rule for the first star and not by the one for
 * cooldowns. IsRarity and HasTimes turn raw numbers and text into a plain yes or no for the
 * queries.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>Kings and the other things that players collect.</summary>
public static class ItemRules
{
    /// <summary>
    /// Serves two rules: the number of cooldowns in the group of one star, and the number of levels
    /// at which a king learns his buffs.
    /// </summary>
    private const int BuffsOfAKing = 3;

    public static IEnumerable<ContentFault> ThereIsAKingForNewPlayers()
    {
        // Looks for the very king that GameConst names as the default, so a table full of other
        // kings does not satisfy the rule.
        if (Tables.configKing.GetConfigByCatalogId(GameConst.DEFAULT_KING_ID) is null)
            yield return Tables.configKing.Lacks("catalogItemId", GameConst.DEFAULT_KING_ID, "has no row, so new players have no king");
    }

    /// <summary>
    /// A king with maxStar 0 fails whatever his first star is, because no number is both at least 1
    /// and at most 0.
    /// </summary>
    public static IEnumerable<ContentFault> KingsBeginWithAStarThatTheyCanHave() =>
        from king in Tables.configKing.Records
        where king.beginStar < 1 || king.beginStar > king.maxStar
        select Tables.configKing.FaultIn(king, king.beginStar, $"is no star from 1 to {king.maxStar}");

    /// <summary>
    /// Tries every star from 1 to maxStar, and one bad group is enough for the fault. With maxStar
    /// 0 there is nothing to try and the king passes here; KingsBeginWithAStarThatTheyCanHave
    /// reports him.
    /// </summary>
    public static IEnumerable<ContentFault> EveryStarOfAKingSaysHowOftenItCasts() =>
        from king in Tables.configKing.Records
        where !Enumerable.Range(1, king.maxStar).All(star => HasTimes(king, star))
        select Tables.configKing.FaultIn(
            king, king.buffCooldown,
            $"are not {king.maxStar} groups of {BuffsOfAKing} times, so the king casts less than he could, or nothing", "buffCooldown");

    /// <summary>
    /// Prices are counted from star 0, so a king with maxStar 5 needs at least five in each list,
    /// at places 0 to 4. Longer lists pass.
    /// </summary>
    public static IEnumerable<ContentFault> EveryStarOfAKingHasItsPrice() =>
        from king in Tables.configKing.Records
        where king.GoldRequireForUpgrade.Count < king.maxStar || king.KingRequireForUpgrade.Count < king.maxStar
        select Tables.configKing.FaultIn(king, king.maxStar, "stars need as many prices in gold and in copies, the first for star 0");

    /// <summary>Only the last of several buffs would grow with the king's star.</summary>
    public static IEnumerable<ContentFault> AKingCastsOneBuffAtATime() =>
        from king in Tables.configKing.Records
        from buff in new[] { king.FindBuff1(1), king.FindBuff2(1), king.FindBuff3(1) }
        where buff.Length == 0 || buff.Contains(' ')
        select Tables.configKing.FaultIn(king, buff, "is not the id of one buff");

    /// <summary>
    /// Compares the levels with their sorted copy: 1, 5, 10 passes, while 5, 1, 10 is out of order
    /// and 1, 5 is one too few.
    /// </summary>
    public static IEnumerable<ContentFault> KingsLearnOneBuffAfterTheOther() =>
        from king in Tables.configKing.Records
        where king.BuffAtLevels.Count != BuffsOfAKing || !king.BuffAtLevels.SequenceEqual(king.BuffAtLevels.Order())
        select Tables.configKing.FaultIn(king, string.Join(" ", king.BuffAtLevels),
            $"are not {BuffsOfAKing} rising levels", "buffAtLevels");

    /// <summary>
    /// These tables keep the rarity as a number, so it is checked by IsRarity and not by name as
    /// for units.
    /// </summary>
    public static IEnumerable<ContentFault> EveryItemHasARarity() =>
    [
        .. Tables.configKing.Records.Where(king => !IsRarity(king.rarity))
            .Select(king => Tables.configKing.FaultIn(king, king.rarity, "is no rarity")),
        .. Tables.configArena.Records.Where(arena => !IsRarity(arena.rarity))
            .Select(arena => Tables.configArena.FaultIn(arena, arena.rarity, "is no rarity")),
        .. Tables.configAvatar.Records.Where(avatar => !IsRarity(avatar.rarity))
            .Select(avatar => Tables.configAvatar.FaultIn(avatar, avatar.rarity, "is no rarity")),
    ];

    public static IEnumerable<ContentFault> EveryPlayerHasSomethingToWear()
    {
        // The three tables are checked one by one, so several empty ones are all reported in the
        // same run.
        if (Tables.configArena.Records.Count == 0)
            yield return Tables.configArena.Lacks("rows", 0, "are there, so no board has an arena");

        if (Tables.configAvatar.Records.Count == 0)
            yield return Tables.configAvatar.Lacks("rows", 0, "are there, so no player has a picture");

        if (Tables.configAvatarFrame.Records.Count == 0)
            yield return Tables.configAvatarFrame.Lacks("rows", 0, "are there, so no picture has a frame");
    }

    /// <summary>Accounts own items by these ids, whatever table they are from.</summary>
    public static IEnumerable<ContentFault> NoTwoItemsShareAnId()
    {
        // The faults are made for all items in advance, while their table is still known. After
        // the five tables are mixed, an entry has only its id and its finished fault.
        const string Shared = "is the id of another item too, so accounts mix them up";

        (string Id, ContentFault Fault)[] items =
        [
            .. Tables.configKing.Records.Select(king => (king.catalogItemId, Tables.configKing.FaultIn(king, king.catalogItemId, Shared))),
            .. Tables.configArena.Records
                .Select(arena => (arena.catalogItemId, Tables.configArena.FaultIn(arena, arena.catalogItemId, Shared))),
            .. Tables.configAvatar.Records
                .Select(avatar => (avatar.catalogItemId, Tables.configAvatar.FaultIn(avatar, avatar.catalogItemId, Shared))),
            .. Tables.configEmoteShop.Records
                .Select(emote => (emote.catalogItemId, Tables.configEmoteShop.FaultIn(emote, emote.catalogItemId, Shared))),
            .. Tables.configSSR.Records.Select(item => (item.catalogItemId, Tables.configSSR.FaultIn(item, item.catalogItemId, Shared))),
        ];

        // Skips the first item of each id, so a unique id yields nothing and three items with one
        // id yield two faults. The order of the list above decides who is first: if a king and an
        // avatar share an id, the avatar is reported.
        return items.GroupBy(item => item.Id).SelectMany(same => same.Skip(1)).Select(item => item.Fault);
    }

    /// <summary>
    /// Casting a number to an enum never fails, so the check is whether the result is a defined
    /// member.
    /// </summary>
    private static bool IsRarity(int number) => Enum.IsDefined((ItemRarity)number);

    private static bool HasTimes(ConfigKingRecord king, int star)
    {
        // A cooldown text that cannot be parsed counts as a star without times. Without the catch,
        // the exception would end the whole rule at the first such king instead of reporting him.
        // Other exceptions still get through.
        try
        {
            return king.FindBuffCoolDown(star).Length == BuffsOfAKing;
        }
        catch (FormatException)
        {
            return false;
        }
    }
}
