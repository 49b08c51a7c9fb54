/*
 * Changes a player's name, what he has equipped and the stars of his kings. The methods read the
 * body, refuse what does not fit, and only then store and answer. King, arena and avatar go
 * through Equip, while an emote also needs a slot and has its own way. UpgradeKing takes two
 * payments in a row and relies on a refusal undoing the first.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.GameServer;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Requests;

/// <summary>What a player is called, what he wears, and the stars of his kings.</summary>
internal static class Profile
{
    public static ErrorCode ChangeName(Call call)
    {
        string name = call.Body.GetString();
        var account = call.Account;

        if (!Names.IsAllowed(name))
            return ErrorCode.CHANGE_NAME_ERROR;

        if (name == account.Name)
            return ErrorCode.CHANGE_NAME_ALREADY;

        // The second condition lets a name pass that the lookup finds to be the player's own,
        // though it is not equal to the present one.
        if (call.Services.Accounts.FindIdByName(name) is { } holder && holder != account.Id)
            return ErrorCode.NameNotAvailable;

        // The first change is free: the count is 0 and so is the price. The increment below makes
        // every later one cost gems. Payment comes after all checks of the name, so a refused name
        // costs nothing.
        if (!account.TryPay(GEM, account[STAT_COUNT_CHANGE_NAME] > 0 ? ConfigGlobalSetting.gemPriceChangeName : 0))
            return ErrorCode.NOT_ENOUGH_GEM;

        account.Name = name;
        account[STAT_COUNT_CHANGE_NAME]++;

        new ChangeNameResponse { newNickname = name, userGem = account.Holds(GEM) }.Write(call.Answer);
        return ErrorCode.OK;
    }

    public static ErrorCode EquipKing(Call call) => Equip(
        call, CLASS_KING, STAT_KING_EQUIPPED, ErrorCode.EQUIP_KING_ID_NOT_FOUND_INVENTORY,
        id => new EquipKingResponse { kingId = id });

    public static ErrorCode EquipArena(Call call) => Equip(
        call, CLASS_ARENA, STAT_ARENA_EQUIPPED, ErrorCode.EQUIP_ARENA_ID_NOT_FOUND_INVENTORY,
        id => new EquipArenaResponse { arenaId = id });

    public static ErrorCode EquipAvatar(Call call) => Equip(
        call, CLASS_AVATAR, STAT_AVATAR_EQUIPPED, ErrorCode.EQUIP_AVATAR_ID_NOT_FOUND_INVENTORY,
        id => new EquipAvatarResponse { avatarId = id });

    public static ErrorCode EquipEmote(Call call)
    {
        // The emote is read first and the slot second, as the client sends them.
        var (emote, slot) = (call.Body.GetInt(), call.Body.GetInt());
        var account = call.Account;

        if (!Owns(account, CLASS_EMOTE, emote))
            return ErrorCode.EUIP_EMOTE_ID_NOT_FOUND_INVENTORY;

        // Slots count from 0, so with 6 of them 5 is the last that passes.
        if (slot < 0 || slot >= account.Emotes.Count)
            return ErrorCode.InvalidParams;

        account.Emotes[slot] = emote;

        new EquipEmoteResponse { emoteId = emote, idx = slot }.Write(call.Answer);
        return ErrorCode.OK;
    }

    public static ErrorCode UpgradeKing(Call call)
    {
        var (king, wanted) = (call.Body.GetString(), call.Body.GetInt());
        var account = call.Account;
        var stars = account.KingStars;

        if (QMConfigManager.Tables.configKing.GetConfigByCatalogId(king) is null)
            return ErrorCode.UPGRADE_KING_CFG_NOT_EXIST;

        // No requirement for a next star, in gold or in copies, means that the king has all his
        // stars.
        if (QMKingStarClient.FindGoldRequire(stars, king) is not int gold
            || QMKingStarClient.FindMaterialKingRequire(stars, king) is not int copies)
            return ErrorCode.UPGRADE_KING_MAX_STAR;

        // Stars go up one at a time: from 2 only 3 is accepted. A request that arrives twice fails
        // here the second time, before it can pay again.
        if (wanted != QMKingStarClient.FindStar(stars, king) + 1)
            return ErrorCode.UPGRADE_KING_WRONG_NEXT_STAR;

        if (!account.TryPay(GOLD, gold))
            return ErrorCode.NOT_ENOUGHT_GOLD;

        // The gold is already taken here, and it is this refusal that brings it back.
        if (!account.TryPaySpare(king, copies))
            return ErrorCode.UPGRADE_KING_NOT_ENOUGHT_KING;

        stars.SetStar(king, wanted);

        new UpgradeKingResponse { kingId = king, uptoStar = wanted, remainKing = account.Holds(king) }.Write(call.Answer);
        // The answer tells the copies left but not the gold.
        call.PushBalances();
        return ErrorCode.OK;
    }

    /// <summary>The fill itself comes with the new day, whether or not anybody asks.</summary>
    public static ErrorCode TellCrownFill(Call call)
    {
        var account = call.Account;
        new RefreshCrownFillResponse { userCrownFill = account.Holds(CROWN_FILL), time = account.Common.tcf ?? "" }.Write(call.Answer);
        return ErrorCode.OK;
    }

    /// <summary>
    /// A number that the catalogue does not know counts as not owned, so callers need no check of
    /// their own.
    /// </summary>
    private static bool Owns(Account account, string itemClass, int number) =>
        Catalog.Find(itemClass, number) is { } item && account.Holds(item.Id) > 0;

    /// <summary>
    /// The shared path of king, arena and avatar. The statistic keeps the plain number from the
    /// client and not the catalogue id, and it is written only once the item is known to be owned.
    /// </summary>
    private static ErrorCode Equip(Call call, string itemClass, string statistic, ErrorCode notOwned, Func<int, PlainResponse> answer)
    {
        int number = call.Body.GetInt();

        if (!Owns(call.Account, itemClass, number))
            return notOwned;

        call.Account[statistic] = number;
        answer(number).Write(call.Answer);
        return ErrorCode.OK;
    }
}
