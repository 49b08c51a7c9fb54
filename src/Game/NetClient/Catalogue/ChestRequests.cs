/*
 * Opens chests and shortens the wait for the free one by videos, then brings the answers into the
 * player's account. A request writes its values in a fixed order; a response is first read and
 * then executed, since Execute works on the fields that reading fills. The answers about the free
 * chest share newTime, which comes first in their bodies.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public sealed class OpenChestRequest(ChestType chestType, ChestOpenType openType) : VNUBaseRequest(RequestType.OPEN_CHEST)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put((int)chestType);
        writer.Put((int)openType);
    }
}

public sealed class OpenChestResponse : RecordResponse<ChestRewardPacket>
{
    /// <summary>What was inside; a success always has it.</summary>
    public ChestRewardResponse Contents => packet.rewardContent ?? throw new WireException("The chest has no contents.");

    /// <summary>
    /// Balances and counters are overwritten with the packet's totals, but TakeItems adds to the
    /// inventory, so an answer must be executed only once.
    /// </summary>
    public override void Execute()
    {
        (Me.Currency.Gem, Me.Currency.Gold, Me.Currency.Crown) = (packet.userGem, packet.userGold, packet.userCrown);
        Me.Statistics.CountChestOpened = packet.countChestOpened;
        // Goes out before TakeItems, so the list is announced ahead of the messages for its single
        // items. A chest without items gives an empty list, not null.
        Post(MessageType.OnOpenChest, Contents.itemsReward ?? []);
        TakeItems(Contents);

        // Stored times and running countdowns take the same two values, so they agree.
        ChangeCommonData(common => (common.tfc, common.twc) = (packet.timeNextFreeChest, packet.timeNextFreeWooden));
        GlobalTimer.SetTimeGetFreeChestCountdown(packet.timeNextFreeChest);
        GlobalTimer.SetTimeGetWoodenChestCountdown(packet.timeNextFreeWooden);

        // For other chests the count of videos stays as it was.
        if (packet.chestId == PFConstants.CHEST_WOODEN)
        {
            Me.Statistics.AdsCountViewWoodenChest = packet.adsViewWoodenChest;
            Post(MessageType.OnViewAdsWoodenChest, packet.adsViewWoodenChest);
        }

        QMAnalytic.BuyChest(packet.chestId ?? "");
        QMAnalytic.OpenChest(Contents);
    }
}

/// <summary>An answer that begins with the time from which the free chest can be opened.</summary>
public abstract class FreeChestTimeResponse : PlainResponse
{
    public string newTime = "";

    protected override void Exchange(Fields body) => body.Next(ref newTime);
}

/// <summary>A video for a shorter wait.</summary>
public sealed class AdsReduceTimeFreeChestRequest() : VNUBaseRequest(RequestType.ADS_REDUCE_TIME_FREE_CHEST);

public sealed class AdsReduceTimeFreeChestResponse : FreeChestTimeResponse
{
    public int countAdsReduceTimeChest, countAdsViewStreakChest;

    protected override void Exchange(Fields body)
    {
        // The base reads or writes newTime and has to come first; the two counts follow it.
        base.Exchange(body);
        body.Next(ref countAdsReduceTimeChest);
        body.Next(ref countAdsViewStreakChest);
    }

    public override void Execute()
    {
        GlobalTimer.SetTimeGetFreeChestCountdown(newTime);
        Me.Statistics.AdsCountReduceTimeChest = countAdsReduceTimeChest;
        Me.Statistics.AdsCountViewStreakChest = countAdsViewStreakChest;
        ChangeCommonData(common => common.tfc = newTime);
    }
}

public sealed class AdsGetTimeFreeChestRequest() : VNUBaseRequest(RequestType.ADS_GET_TIME_FREE_CHEST);

public sealed class AdsGetTimeFreeChestResponse : FreeChestTimeResponse
{
    public override void Execute()
    {
        World.Current.Log.Info(newTime);
        GlobalTimer.SetTimeGetFreeChestCountdown(newTime);
    }
}

public sealed class AdsGetFreeChestRequest() : VNUBaseRequest(RequestType.ADS_GET_FREE_CHEST);

public sealed class AdsGetFreeChestResponse : FreeChestTimeResponse;
