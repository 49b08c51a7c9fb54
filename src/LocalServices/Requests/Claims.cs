/*
 * Hands out gifts and the rewards for staying, for videos and for following. Each claim finds its
 * entry, refuses what is missing, taken or not yet due, marks the entry and writes the new
 * balances. The claims for staying and for a video share Give and differ in how often it grants
 * and how it opens a chest. Waits are kept as texts in the slots of account.OnlineReward:
 * EndOfWait writes them and IsDue reads them.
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

/// <summary>What costs nothing: gifts, and the rewards for staying, for a video and for following the game.</summary>
internal static class Claims
{
    public static ErrorCode ClaimGift(Call call)
    {
        string instance = call.Body.GetString();
        var account = call.Account;

        // An unknown gift, one that has run out and one without a box in the catalogue get the
        // same refusal, and all three are ruled out before the gift is removed.
        if (account.Gifts.Find(gift => gift.InstanceId == instance) is not { } gift || account.HasRunOut(gift)
            || Catalog.FindBox(gift.ItemId) is not { } box)
        {
            return ErrorCode.ITEM_NOT_FOUND;
        }

        account.Gifts.Remove(gift);
        account.Grant(box.Goods);
        var chest = box.Chest.Length > 0 ? Chests.Open(account, box.Chest) : null;

        // A frame replaces the one worn only if it is worthy of that; otherwise the answer repeats
        // the old one.
        if (QMConfigManager.Tables.configLeaguesReward.IsWorthy(box.Frame, account[STAT_AVATAR_FRAME_EQUIPPED]))
            account[STAT_AVATAR_FRAME_EQUIPPED] = box.Frame;

        new GiftBoxRewardPacket
        {
            itemInstanceId = instance,
            userGem = account.Holds(GEM),
            userCrown = account.Holds(CROWN),
            chestRewardResponse = chest,
            avaFrame = account[STAT_AVATAR_FRAME_EQUIPPED],
        }.Serialize(call.Answer);

        // The answer has the balances of gems and crowns but not that of gold.
        call.PushBalances();
        return ErrorCode.OK;
    }

    public static ErrorCode ClaimForStaying(Call call)
    {
        var (index, isDoubled) = (call.Body.GetInt(), call.Body.GetBool());
        var slots = call.Account.OnlineReward.rewards ?? [];

        // ElementAtOrDefault gives null for a negative index as well as for one past the end, so
        // the client's number needs no other check.
        if (slots.ElementAtOrDefault(index) is not { } slot)
            return ErrorCode.ONLINE_REWARD_INDEX_INVALID;

        if (slot.ic == 1)
            return ErrorCode.ONLINE_REWARD_HAD_CLAIMED;

        // A slot gets its time when the one before it is claimed.
        if (index > 0 && string.IsNullOrEmpty(slot.t))
            return ErrorCode.ONLINE_REWARD_TIME_INVALID;

        if (!call.IsDue(slot.t))
            return ErrorCode.ONLINE_REWARD_TIME_ON_COOLDOWN;

        slot.ic = 1;
        var next = slots.ElementAtOrDefault(index + 1);
        // The wait of the next slot starts with this claim: if that slot waits 300 seconds and
        // this one is claimed at 12:00, it is due at 12:05. After the last slot there is no next,
        // nothing is set, and the answer carries an empty time.
        next?.t = EndOfWait(call, next, isForVideo: false);

        return Give(call, slot, times: isDoubled ? 2 : 1, next?.t, Chests.OpenForPoints);
    }

    public static ErrorCode ClaimForVideo(Call call)
    {
        if (call.Account.OnlineReward.adsRewards?.ElementAtOrDefault(call.Body.GetInt()) is not { } slot)
            return ErrorCode.ONLINE_REWARD_INDEX_INVALID;

        if (!call.IsDue(slot.t))
            return ErrorCode.ONLINE_REWARD_TIME_ON_COOLDOWN;

        // A video slot is never marked as claimed. Its own time is moved ahead instead, so it can
        // be claimed again after each wait.
        slot.t = EndOfWait(call, slot, isForVideo: true);
        return Give(call, slot, times: 1, slot.t, Chests.Open);
    }

    public static ErrorCode ClaimForFollowing(Call call)
    {
        var type = (SocialType)call.Body.GetInt();
        var account = call.Account;

        if (QMConfigManager.Tables.configSocialReward.Records.FirstOrDefault(page => page.SocialType == type) is not { } page)
            return ErrorCode.SUBSCRIBED_TYPE_INVALID;

        // One bit for each page, and the shift binds tighter than the &. For id 3 the bit is 8: a
        // stored 5 lacks it and becomes 13 with the claim, after which a second one is refused.
        if ((account[STAT_SUBSCRIBE_SOCIAL] & 1 << page.id) != 0)
            return ErrorCode.SUBSCRIBED_ALREADY;

        account.Grant(GEM, page.gemReward);
        account[STAT_SUBSCRIBE_SOCIAL] |= 1 << page.id;

        new SubscribeFreeGiftResponse { subscribe = account[STAT_SUBSCRIBE_SOCIAL], newUserGem = account.Holds(GEM) }.Write(call.Answer);
        return ErrorCode.OK;
    }

    /// <summary>
    /// A slot without an entry in the track waits 0 seconds, so it is due at once.
    /// </summary>
    private static string EndOfWait(Call call, PFOnlineRewardInfo slot, bool isForVideo) =>
        call.SecondsFromNow(ServicesContent.Tables.Track(isForVideo).ElementAtOrDefault(slot.idx)?.waitSeconds ?? 0);

    /// <summary>
    /// Grants everything in a slot the given number of times. Goods are multiplied, so 50 gems
    /// taken twice are 100, but a chest is opened anew each time. The balances are read only after
    /// all of that.
    /// </summary>
    private static ErrorCode Give(
        Call call, PFOnlineRewardInfo slot, int times, string? nextTime, Func<Account, string, ChestRewardResponse> open)
    {
        var account = call.Account;

        var packet = new OnlineRewardPacket
        {
            idx = slot.idx,
            nextTimeCooldown = nextTime ?? "",
            gemReward = Grant(GEM, slot.ge),
            goldReward = Grant(GOLD, slot.gold),
            crownReward = Grant(CROWN, slot.cr),
            boosterExpReward = Grant(Boosters.Exp, slot.bExp),
            boosterCrownReward = Grant(Boosters.Crown, slot.bCrown),
        };

        // Aggregate without a seed throws on an empty sequence, so times must be at least 1. With
        // exactly 1 the chest goes out as it is, and InOneChest is not called.
        if (slot.rId is { Length: > 0 } chest)
            packet.chestRewardResponse = Enumerable.Range(0, times).Select(_ => open(account, chest)).Aggregate(InOneChest);

        (packet.userGem, packet.userGold, packet.userCrown) = (account.Holds(GEM), account.Holds(GOLD), account.Holds(CROWN));
        (packet.boosterExpValue, packet.boosterCrownValue) = (account.Holds(Boosters.Exp), account.Holds(Boosters.Crown));
        packet.countChestOpened = account[STAT_COUNT_CHEST_OPENED];
        packet.Serialize(call.Answer);
        return ErrorCode.OK;

        // Grants and returns the same product, so the packet cannot tell of another amount than
        // the account received.
        int Grant(string id, int amount)
        {
            account.Grant(id, amount * times);
            return amount * times;
        }
    }

    /// <summary>
    /// Adds up gold and gems and appends the second chest's lists to the first's, in the same order
    /// for both. The type of the first does for both, since Give opens the same chest each time.
    /// </summary>
    private static ChestRewardResponse InOneChest(ChestRewardResponse one, ChestRewardResponse other) => new()
    {
        chestType = one.chestType,
        goldReward = one.goldReward + other.goldReward,
        gemReward = one.gemReward + other.gemReward,
        itemsReward = [.. one.itemsReward!, .. other.itemsReward!],
        numGoldEachReward = [.. one.numGoldEachReward!, .. other.numGoldEachReward!],
    };
}
