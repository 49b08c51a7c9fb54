/*
 * Applies the answers to claimed rewards: gift boxes, the two tracks of online rewards, and gifts
 * for social pages. Balances are overwritten with the server's totals, then items and boosters are
 * taken in, and the claims end by posting a message to the screens. Both online tracks share
 * TakeBalances and TakeThings; each changes its slots between the two, because TakeThings ends by
 * posting the rewards with those slots in them.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class ClaimGiftBoxRequest(string itemInstanceId) : TextRequest(RequestType.CLAIM_GIFTBOX, itemInstanceId);

public sealed class ClaimGiftBoxResponse : RecordResponse<GiftBoxRewardPacket>
{
    public override void Execute()
    {
        (Me.Currency.Gem, Me.Currency.Crown) = (packet.userGem, packet.userCrown);
        Me.AvatarFrameEquipped = packet.avaFrame;
        TakeGoldAndBadges(packet.chestRewardResponse);
        packet.chestRewardResponse?.itemsReward?.ForEach(Me.Inventory.AddItem);

        // A missing id and an empty one are both skipped. Otherwise the box leaves the player's
        // list and its badge together, so that the two agree.
        if (packet.itemInstanceId is { Length: > 0 } box)
        {
            Me.giftboxes.Remove(box);
            UINotificationManager.Instance._GiftBox.Read(box);
        }

        Post(MessageType.OnClaimedGiftBoxSuccess, packet);
    }
}

/// <summary>What the answers of both tracks of online rewards do alike.</summary>
public abstract class OnlineRewardResponse : RecordResponse<OnlineRewardPacket>
{
    protected void TakeBalances() =>
        (Me.Currency.Gem, Me.Currency.Gold, Me.Currency.Crown) = (packet.userGem, packet.userGold, packet.userCrown);

    protected void TakeThings()
    {
        TakeItems(packet.chestRewardResponse);

        // The amount replaces the one held and is not added to it. With 3 held, a value of 5
        // leaves 5, and 0 leaves the 3 alone.
        if (packet.boosterExpValue > 0)
            Me.Inventory.boosters[Boosters.Exp] = packet.boosterExpValue;

        if (packet.boosterCrownValue > 0)
            Me.Inventory.boosters[Boosters.Crown] = packet.boosterCrownValue;

        Post(MessageType.OnUpdateOnlineReward, Me.onlineReward);
    }
}

public sealed class ClaimOnlineRewardRequest(int idxReward, bool isX2) : VNUBaseRequest(RequestType.CLAIM_ONLINE_REWARD)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(idxReward);
        writer.Put(isX2);
    }
}

public sealed class ClaimOnlineRewardResponse : OnlineRewardResponse
{
    public override void Execute()
    {
        var slots = Me.onlineReward?.rewards ?? [];
        // An index outside the list gives null, and so do rewards that have not been loaded; the
        // slot's mark is then skipped, while balances and items are still taken.
        var slot = slots.ElementAtOrDefault(packet.idx);

        TakeBalances();
        slot?.ic = 1;
        Me.Statistics.CountChestOpened = packet.countChestOpened;
        // The wait belongs to the slot after the claimed one. After the last, say index 4 of 5,
        // there is no such slot and nothing is set.
        slots.ElementAtOrDefault(packet.idx + 1)?.t = packet.nextTimeCooldown;
        TakeThings();
        CountStreak(slot, slots.Count);
    }

    /// <summary>For the analytics alone: how many claims have followed each other within a day.</summary>
    private static void CountStreak(PFOnlineRewardInfo? slot, int longest)
    {
        var preferences = World.Current.Preferences;
        var last = Utils.ParseTime(preferences.GetText(SaveTag.CollectOnlineRewardDateTime));
        // A full day or more breaks the streak. If no earlier time can be read, the comparison
        // with null is false, and the stored count goes on.
        bool isBroken = GlobalTimer.timeServer - last >= TimeSpan.FromDays(1);
        // A stored 2 becomes 3 within a day and 1 after it. The number of slots is the ceiling:
        // with 5 slots, a stored 5 stays 5.
        int streak = Math.Clamp((isBroken ? 0 : preferences.GetInt(SaveTag.CollectOnlineRewardStreak)) + 1, 0, longest);

        // The first match wins, so a slot with both crowns and gems is reported as crowns.
        string reward = slot switch
        {
            { rId.Length: > 0 } => PFConstants.CHEST_GOLD,
            { bCrown: > 0 } => "booster_crown",
            { bExp: > 0 } => "booster_exp",
            { cr: > 0 } => "crown",
            { ge: > 0 } => "gem",
            _ => "",
        };

        QMAnalytic.CollectOnlineReward(reward, streak);
        preferences.Set(SaveTag.CollectOnlineRewardStreak, streak);
        preferences.Set(SaveTag.CollectOnlineRewardDateTime, Utils.TimeText(GlobalTimer.timeServer));
    }
}

public sealed class ClaimAdsOnlineRewardRequest(int idxReward) : NumberRequest(RequestType.CLAIM_ADS_ONLINE_REWARD, idxReward);

public sealed class ClaimAdsOnlineRewardResponse : OnlineRewardResponse
{
    public override void Execute()
    {
        TakeBalances();
        // On this track the wait is put on the claimed slot itself, not on the next one.
        Me.onlineReward?.adsRewards?.ElementAtOrDefault(packet.idx)?.t = packet.nextTimeCooldown;
        TakeThings();
    }
}

public sealed class SubscribeFreeGiftRequest(SocialType subsciptionType)
    : NumberRequest(RequestType.SUBSCRIBE_SOCIAL, (int)subsciptionType);

public sealed class SubscribeFreeGiftResponse : PlainResponse
{
    /// <summary>A bit for each page whose reward has been given.</summary>
    public int subscribe;

    public int newUserGem;

    protected override void Exchange(Fields body)
    {
        body.Next(ref subscribe);
        body.Next(ref newUserGem);
    }

    public override void Execute()
    {
        Me.Currency.Gem = newUserGem;
        // The whole set of bits is replaced, so the answer must hold the earlier pages as well as
        // the new one.
        Me.Statistics.subscribe = subscribe;
    }
}
