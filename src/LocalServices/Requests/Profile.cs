using Quellmark.Game.Account;
using Quellmark.Game.Core;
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

        if (call.Services.Accounts.FindIdByName(name) is { } holder && holder != account.Id)
            return ErrorCode.NameNotAvailable;

        if (!account.TryPay(GEM, account[STAT_COUNT_CHANGE_NAME] > 0 ? ConfigGlobalSetting.gemPriceChangeName : 0))
            return ErrorCode.NOT_ENOUGH_GEM;

        account.Name = name;
        account[STAT_COUNT_CHANGE_NAME]++;

        call.Answer.Put(name);
        call.Answer.Put(account.Holds(GEM));
        return ErrorCode.OK;
    }

    public static ErrorCode EquipKing(Call call) =>
        Equip(call, CLASS_KING, STAT_KING_EQUIPPED, ErrorCode.EQUIP_KING_ID_NOT_FOUND_INVENTORY);

    public static ErrorCode EquipArena(Call call) =>
        Equip(call, CLASS_ARENA, STAT_ARENA_EQUIPPED, ErrorCode.EQUIP_ARENA_ID_NOT_FOUND_INVENTORY);

    public static ErrorCode EquipAvatar(Call call) =>
        Equip(call, CLASS_AVATAR, STAT_AVATAR_EQUIPPED, ErrorCode.EQUIP_AVATAR_ID_NOT_FOUND_INVENTORY);

    public static ErrorCode EquipEmote(Call call)
    {
        var (emote, slot) = (call.Body.GetInt(), call.Body.GetInt());
        var account = call.Account;

        if (!Owns(account, CLASS_EMOTE, emote))
            return ErrorCode.EUIP_EMOTE_ID_NOT_FOUND_INVENTORY;

        if (slot < 0 || slot >= account.Emotes.Count)
            return ErrorCode.InvalidParams;

        account.Emotes[slot] = emote;

        call.Answer.Put(emote);
        call.Answer.Put(slot);
        return ErrorCode.OK;
    }

    public static ErrorCode UpgradeKing(Call call)
    {
        var (king, wanted) = (call.Body.GetString(), call.Body.GetInt());
        var account = call.Account;
        var stars = account.KingStars;

        if (QMConfigManager.configKing.GetConfigByCatalogId(king) is null)
            return ErrorCode.UPGRADE_KING_CFG_NOT_EXIST;

        if (QMKingStarClient.FindGoldRequire(stars, king) is not int gold
            || QMKingStarClient.FindMaterialKingRequire(stars, king) is not int copies)
            return ErrorCode.UPGRADE_KING_MAX_STAR;

        if (wanted != QMKingStarClient.FindStar(stars, king) + 1)
            return ErrorCode.UPGRADE_KING_WRONG_NEXT_STAR;

        if (!account.TryPay(GOLD, gold))
            return ErrorCode.NOT_ENOUGHT_GOLD;

        if (!account.TryPaySpare(king, copies))
            return ErrorCode.UPGRADE_KING_NOT_ENOUGHT_KING;

        stars.SetStar(king, wanted);

        call.Answer.Put(king);
        call.Answer.Put(wanted);
        call.Answer.Put(account.Holds(king));
        call.PushBalances();
        return ErrorCode.OK;
    }

    /// <summary>The fill itself comes with the new day, whether or not anybody asks.</summary>
    public static ErrorCode TellCrownFill(Call call)
    {
        call.Answer.Put(call.Account.Holds(CROWN_FILL));
        call.Answer.Put(call.Account.Common.tcf);
        return ErrorCode.OK;
    }

    private static bool Owns(Account account, string itemClass, int number) =>
        Catalog.Find(itemClass, number) is { } item && account.Holds(item.Id) > 0;

    private static ErrorCode Equip(Call call, string itemClass, string statistic, ErrorCode notOwned)
    {
        int number = call.Body.GetInt();

        if (!Owns(call.Account, itemClass, number))
            return notOwned;

        call.Account[statistic] = number;
        call.Answer.Put(number);
        return ErrorCode.OK;
    }
}
