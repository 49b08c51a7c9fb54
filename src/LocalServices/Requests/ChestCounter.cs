/*
 * Opens chests and keeps the countdown of the free one. OpenChest has Pay check and take the
 * price, then opens the chest and answers with the balances that result. An OK from Pay means that
 * the price is already taken, so nothing after it may charge again. ShortenWait and TellWait work
 * on the same stored time, account.Common.tfc, which Pay sets anew at each free opening.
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

/// <summary>The five ways to a chest, and the wait for the free one.</summary>
internal static class ChestCounter
{
    public static ErrorCode OpenChest(Call call)
    {
        // The body is read from left to right, type first and way second, so the order of the two
        // reads is part of the protocol. The casts let any number through: a strange type is
        // refused below, a strange way by the default case of Pay.
        var (type, way) = ((ChestType)call.Body.GetInt(), (ChestOpenType)call.Body.GetInt());
        var account = call.Account;
        string chestId = QMSharedUtils.GetChestIdByType(type);

        if (!Enum.IsDefined(type))
            return ErrorCode.CONF_OPEN_CHEST_NOT_FOUND;

        if (Pay(call, account, type, way) is not ErrorCode.OK and var refusal)
            return refusal;

        // The chest that points have bought earns none.
        var contents = way == ChestOpenType.CP ? Chests.Open(account, chestId) : Chests.OpenForPoints(account, chestId);

        // Filled after paying and opening, so the client gets the final balances and not those it
        // had when it asked.
        new ChestRewardPacket
        {
            chestId = chestId,
            rewardContent = contents,
            gemReward = contents.gemReward,
            goldReward = contents.goldReward,
            userGem = account.Holds(GEM),
            userGold = account.Holds(GOLD),
            userCrown = account.Holds(CROWN),
            timeNextFreeChest = account.Common.tfc,
            timeNextFreeWooden = account.Common.twc,
            adsViewWoodenChest = account[STAT_ADS_WOODEN_CHEST],
            countChestOpened = account[STAT_COUNT_CHEST_OPENED],
        }.Serialize(call.Answer);

        return ErrorCode.OK;
    }

    public static ErrorCode ShortenWait(Call call)
    {
        var account = call.Account;

        if (account[STAT_ADS_REDUCE_TIME_CHEST] >= ConfigGlobalSetting.limitAdsReduceTimeChest)
            return ErrorCode.LIMIT_ADS_REDUCE_TIME_CHEST;

        if (account[STAT_ADS_VIEW_STREAK] >= ConfigGlobalSetting.limitAdsViewStreakChest)
            return ErrorCode.LIMIT_ADS_VIEW_STREAK;

        int left = Utils.GetTimeSpanByTotalSeconds(call.Services.Now, account.Common.tfc);

        if (left < 1)
            return ErrorCode.CHEST_NOT_IN_COUNTDOWN;

        // If 900 seconds are left and a video is worth 600, the chest is due in 300. With 500 left
        // the difference is negative, and Max makes the chest due now.
        account.Common.tfc = call.SecondsFromNow(Math.Max(left - ServicesContent.Settings.videoShortensSeconds, 0));

        // The prefix increments raise the counts while the answer is built, so it carries the new
        // ones, and a refused request uses up nothing.
        new AdsReduceTimeFreeChestResponse
        {
            newTime = account.Common.tfc,
            countAdsReduceTimeChest = ++account[STAT_ADS_REDUCE_TIME_CHEST],
            countAdsViewStreakChest = ++account[STAT_ADS_VIEW_STREAK],
        }.Write(call.Answer);

        return ErrorCode.OK;
    }

    public static ErrorCode TellWait(Call call)
    {
        new AdsGetTimeFreeChestResponse { newTime = call.Account.Common.tfc ?? "" }.Write(call.Answer);
        return ErrorCode.OK;
    }

    /// <summary>Every way but that of gems leads to one type of chest, whichever the client names.</summary>
    private static ErrorCode Pay(Call call, Account account, ChestType type, ChestOpenType way)
    {
        switch (way, type)
        {
            // A chest that the shop lacks, or lists without a price above zero, fails the guard
            // and ends in the default case, so it is refused and not given away.
            case (ChestOpenType.BUY_GEM, _)
                when QMConfigManager.Tables.configChestShop
                    .GetConfigByCatalogId(QMSharedUtils.GetChestIdByType(type)) is { gemPrice: > 0 } offer:
                return account.TryPay(GEM, offer.gemPrice) ? ErrorCode.OK : ErrorCode.NOT_ENOUGH_GEM;

            case (ChestOpenType.CROWN, ChestType.GOLD):
                return account.TryPay(CROWN, ConfigGlobalSetting.crownPriceOpenChest) ? ErrorCode.OK : ErrorCode.NOT_ENOUGH_CROWN;

            case (ChestOpenType.FREE, ChestType.GOLD):
                if (!call.IsDue(account.Common.tfc))
                    return ErrorCode.FREE_CHEST_IN_COUNTDOWN;

                // The new wait counts from now and not from the end of the old one, so time spent
                // away saves up no second chest.
                account.Common.tfc = call.SecondsFromNow(ConfigGlobalSetting.timeFreeChest);
                return ErrorCode.OK;

            case (ChestOpenType.ADS, ChestType.WOODEN):
                if (account[STAT_ADS_WOODEN_CHEST] >= ConfigGlobalSetting.limitAdsViewWoodenChest)
                    return ErrorCode.LIMIT_ADS_WOODEN_CHEST;

                account[STAT_ADS_WOODEN_CHEST]++;
                return ErrorCode.OK;

            // The guard also names the price: a setting of zero or less closes this way
            // altogether.
            case (ChestOpenType.CP, ChestType.CRYSTAL) when ConfigGlobalSetting.requiredGuaranteeChest is > 0 and int points:
                if (account[STAT_COUNT_CHEST_OPENED] < points)
                    return ErrorCode.NOT_ENOUGH_CHEST_POINT;

                // Only the price goes, and points beyond it stay. With 13 points and a price of
                // 10, 3 remain.
                account[STAT_COUNT_CHEST_OPENED] -= points;
                return ErrorCode.OK;

            default:
                return ErrorCode.OPEN_CHEST_INVALID;
        }
    }
}
