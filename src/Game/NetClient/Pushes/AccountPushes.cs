using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>The player's balances have changed outside an answer.</summary>
public sealed class MS_SyncVirtualCurrency : VNUBaseMessageReceiver
{
    private int userGold, userGem, userCrown, userCrownFill;

    public override void Read(ByteReader reader) =>
        (userGold, userGem, userCrown, userCrownFill) = (reader.GetInt(), reader.GetInt(), reader.GetInt(), reader.GetInt());

    public override void Process()
    {
        if (VNPlayersManager.PlayerMe?.Currency is { } purse)
            (purse.Gold, purse.Gem, purse.Crown, purse.CrownFill) = (userGold, userGem, userCrown, userCrownFill);
    }
}

public sealed class MS_NotiUpdateCommonData : VNUBaseMessageReceiver
{
    public override void Process() => QMDataManager.RequestUpdateCommonData();
}

public sealed class MS_NotiUpdateInventory : VNUBaseMessageReceiver
{
    public override void Process() => QMDataManager.Reread(BackEndCalls.GetUserInventory, Nothing.Value, (me, items) =>
    {
        // A booster that is used up is no longer among the items.
        me.Inventory.boosters.Clear();
        items.ForEach(me.Inventory.AddItem);
        World.Current.Bus.Post(this, MessageType.OnGetUserInventorySuccess);

        // For a match that has ended without the player this may be the only push, and it has changed his statistics too.
        QMDataManager.RequestUpdateStatistics(KeysRequest.All);
    });
}

public sealed class MS_NotiUpdateOnlineReward : VNUBaseMessageReceiver
{
    public override void Process() => MS_UpdateUserData.Fetch([PFConstants.USER_ONLINE_REWARD]);
}

/// <summary>Records of the player have changed. Each comes with the push, or is named by a bit and fetched from the back end.</summary>
public sealed class MS_UpdateUserData : VNUBaseMessageReceiver
{
    // Bits of the flag, and keys of the texts behind it
    public const int EMPTY = 0;
    public const int ONLINE_REWARD = 1;
    public const int TOURNAMENT = 2;

    private int flag;
    private string? onlineReward, tournament;

    public override void Read(ByteReader reader)
    {
        flag = reader.GetInt();

        while (reader.Left > 0)
        {
            var (key, text) = (reader.GetInt(), reader.GetString());

            if (key == ONLINE_REWARD)
                onlineReward = text;
            else if (key == TOURNAMENT)
                tournament = text;
        }
    }

    public override void Process()
    {
        Apply(onlineReward, tournament);
        List<string> keys = [];

        if ((flag & ONLINE_REWARD) != 0)
            keys.Add(PFConstants.USER_ONLINE_REWARD);

        if ((flag & TOURNAMENT) != 0)
            keys.Add(PFConstants.USER_TOURNAMENT);

        if (keys.Count > 0)
            Fetch(keys);
    }

    internal static void Fetch(List<string> keys) => QMDataManager.Reread(BackEndCalls.GetUserReadOnlyData, new(keys), (_, texts) =>
        Apply(texts.GetValueOrDefault(PFConstants.USER_ONLINE_REWARD), texts.GetValueOrDefault(PFConstants.USER_TOURNAMENT)));

    private static void Apply(string? onlineReward, string? tournament)
    {
        if (VNPlayersManager.PlayerMe is not { } me)
            return;

        if (AccountJson.Read<PFUserOnlineReward>(onlineReward) is { } rewards)
            World.Current.Bus.Post(me, MessageType.OnUpdateOnlineReward, me.onlineReward = rewards);

        me.TournamentModel = AccountJson.Read<PFTournamentModel>(tournament) ?? me.TournamentModel;
    }
}

public sealed class MS_DailyReset : VNUBaseMessageReceiver
{
    public override void Process() => QMDataManager.RequestUpdateAccount();
}

public sealed class MS_ResetAdsReduceChestTime : VNUBaseMessageReceiver
{
    public override void Process() => VNPlayersManager.PlayerMe?.Statistics.AdsCountReduceTimeChest = 0;
}
