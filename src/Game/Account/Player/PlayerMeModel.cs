using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>
/// The player of this client and his account. The login fills it; answers and pushes of the game server keep it current. Records are
/// replaced whole when a newer one arrives, so nobody keeps one for later.
/// </summary>
public sealed partial class PlayerMeModel(string playFabId = "", string nickname = "", string? fbId = null, string? deviceId = null)
    : PlayerModel(playFabId, nickname, fbId, deviceId)
{
    private const int SecondsOfFreeChestInSight = 14_400;

    public TutorialData? TutorialData;

    /// <summary>The text under "COMMON".</summary>
    public string? userCommonData;

    public PFInbox? inbox;
    public PFDailyDeal? dailyDeal;
    public PFUserOnlineReward? onlineReward;
    public PFKingStarModel KingStarModel = new();
    public PFTournamentModel TournamentModel = new();

    /// <summary>Hears the id of each booster that was bought.</summary>
    public Action<string>? OnRewardBoosterPackSuccess;

    /// <summary>Something that was pushed or answered since the account was fetched may be lost. The menu fetches it again.</summary>
    public bool MayBeOutOfDate { get; set; }

    public UserAccountInfo UserAccountInfo { get; set; } = new(playFabId, default, []);

    public PlayerCurrency Currency { get; private set; } = new();

    public PlayerInventory Inventory { get; } = new();

    /// <summary>The gift boxes that are still closed, by the ids of their instances.</summary>
    public OrderedDictionary<string, PFGiftbox> giftboxes => Inventory.giftboxes;

    /// <summary>The ids of the emotes that he takes into a match.</summary>
    public List<int> Emotes { get; set; } = [0, 1, 2, 3];

    public int Rank => Statistics.Rank;

    public int RankPoint => Statistics.RankPoint;

    /// <summary>The experience within the present level.</summary>
    public int GetAccountExp() => Statistics.Exp - (EndOfLevel(Statistics.Level) is null ? 0 : EndOfLevel(Statistics.Level - 1) ?? 0);

    /// <summary>How far he has come in the present level, from 0 to 1.</summary>
    public float GetCurrentExpPercent()
    {
        int level = Statistics.Level;

        if (EndOfLevel(level) is not { } end)
            return 0;

        // Beyond the table's last level there is no way left to go.
        int length = end - (EndOfLevel(level - 1) ?? 0);
        return length <= 0 ? 1 : Math.Clamp((float)Math.Round((double)GetAccountExp() / length, level == 1 ? 2 : 3), 0, 1);
    }

    /// <summary>A record of the caller's own; <see cref="UpdateCommonData(UserCommonData)"/> takes changes back.</summary>
    public UserCommonData GetUserCommonData()
    {
        if (string.IsNullOrEmpty(userCommonData))
            userCommonData = SharedConst.DEFAULT_COMMON_DATA;

        return AccountJson.Read<UserCommonData>(userCommonData) ?? new();
    }

    /// <summary>
    /// His day has ended, and with it his deals, trades, rewards and counts. The menu fetches those of the new day, whoever has told it
    /// of the time.
    /// </summary>
    public bool IsDayOver => Utils.ParseTime(dailyDeal?.dt)?.Date < GlobalTimer.timeServer.Date;

    public bool IsDailyDealRefeshable() => Utils.ParseTime(dailyDeal?.dt)?.Date != GlobalTimer.timeServer.Date;

    public bool HasGiftbox() => giftboxes.Count > 0 || Inventory.dailyRewards.Count > 0 || Inventory.weeklyRewards.Count > 0;

    /// <summary>One is due within four hours. It opens only when its countdown is over.</summary>
    public bool HasFreeChest() => GlobalTimer.timeGetFreeChestLeft <= SecondsOfFreeChestInSight;

    public bool CanViewAdsReduceTimeChest() =>
        Statistics.AdsCountReduceTimeChest < ConfigGlobalSetting.limitAdsReduceTimeChest
        && Statistics.AdsCountViewStreakChest < ConfigGlobalSetting.limitAdsViewStreakChest;

    public bool CanViewAdsWoodenChest() => Statistics.AdsCountViewWoodenChest < ConfigGlobalSetting.limitAdsViewWoodenChest;

    public bool ClaimedAllSocialReward() => QMConfigManager.Tables.configSocialReward.Records.All(ClaimedSocialReward);

    public bool ClaimedSocialReward(ConfigSocialRewardRecord page) => (Statistics.subscribe & (1 << page.id % 32)) != 0;

    /// <summary>Throws a mail away. Here it is gone whatever the back end says.</summary>
    public void RemoveInboxById(int id)
    {
        if (inbox?.listInboxes?.Find(mail => mail.id == id) is not { } read)
            return;

        inbox.listInboxes.Remove(read);
        BackEnd.Instance.Call(
            BackEndCalls.UpdateUserData, new(PFConstants.USER_INBOX, AccountJson.Write(inbox)), _ => World.Current.Log.Info("success"));
    }

    /// <summary>Forgets what he has. Who listened to the currencies and the statistics hears nothing more.</summary>
    public void ClearAllData()
    {
        Currency = new();
        Statistics = new();
        Inventory.Clear();
        dailyDeal = null;
        inbox = null;
        memberMeInfo = null;
    }

    private static int? EndOfLevel(int level) => QMConfigManager.Tables.configAccountLevel.GetConfigByLevel(level)?.cumXP;
}
