/*
 * Merges the answer of a login into the model, and starts the countdowns that hang on it.
 * GetPlayerCombinedInfo goes through the payload in a fixed order, because later steps read what
 * earlier ones have set: statistics, ban, stored records, profile, purse, items, tutorial.
 * UpdateCommonData also works alone, for a text or a record that arrives later. Where a section or
 * record is missing, the model mostly keeps what it has. Besides the model, the code writes to the
 * shared GlobalTimer, and it hands the tutorial's progress to Usher, which leads the player on.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

// How the back end's answers become the model. A text that cannot be read costs only itself.
public sealed partial class PlayerMeModel
{
    /// <summary>Takes over all that a login has brought; the server's clock must be known. False for a banned account.</summary>
    public bool GetPlayerCombinedInfo(CombinedInfo payload)
    {
        UserAccountInfo = payload.AccountInfo ?? UserAccountInfo;
        // Comes before the common data, which needs the level to choose a level pack and the count
        // of watched ads to judge the wooden chest.
        UpdateStatistics(payload.PlayerStatistics ?? []);

        if (payload.UserReadOnlyData is { } stored)
        {
            // Only a ban that still runs counts. It ends the method here, with the account info
            // and the statistics already taken over but no currencies, items or tutorial.
            if (Read<PFUserBannedInfo>(stored, PFConstants.USER_BANNED) is { } ban && GlobalTimer.SecondsUntil(ban.timeBannedUntil) > 0)
            {
                World.Current.Bus.Post(this, MessageType.OnUserBanned, ban);
                return false;
            }

            Emotes = Read<PFItemEquipped>(stored, PFConstants.USER_ITEM_EQUIPPED)?.emotesId ?? Emotes;
            // Unlike its neighbours, a missing entry does not keep the old value: the default text
            // takes its place, so old offers and deals go.
            UpdateCommonData(stored.GetValueOrDefault(PFConstants.USER_COMMON, SharedConst.DEFAULT_COMMON_DATA));
            onlineReward = Read<PFUserOnlineReward>(stored, PFConstants.USER_ONLINE_REWARD) ?? onlineReward;
            KingStarModel = Read<PFKingStarModel>(stored, PFConstants.USER_KING_STARS) ?? KingStarModel;
            TournamentModel = Read<PFTournamentModel>(stored, PFConstants.USER_TOURNAMENT) ?? TournamentModel;
        }

        // After the common data: where he is now counts for more than where he was.
        if (payload.PlayerProfile is { } profile)
            TakeProfile(profile);

        if (payload.UserVirtualCurrency is { } purse)
        {
            // A currency that the purse does not name keeps its amount; the setters raise negative
            // amounts to 0 and tell their listeners.
            Currency.Gold = purse.GetValueOrDefault(PFConstants.GOLD, Currency.Gold);
            Currency.Gem = purse.GetValueOrDefault(PFConstants.GEM, Currency.Gem);
            Currency.Crown = purse.GetValueOrDefault(PFConstants.CROWN, Currency.Crown);
            Currency.CrownFill = purse.GetValueOrDefault(PFConstants.CROWN_FILL, Currency.CrownFill);
        }

        // Adds and replaces, but removes nothing: an item that the payload no longer lists stays
        // until Inventory.Clear.
        payload.UserInventory?.ForEach(Inventory.AddItem);

        // Without this condition, a payload that lacks the account would pass an empty text, which
        // reads as a new player, and Usher would be called for it.
        if (payload.AccountInfo is not null)
            TakeTutorialProgress(payload.UserData?.GetValueOrDefault(PFConstants.USER_TUTORIAL_STEP) ?? "");

        // Lies in the user data, not in the read-only data as the records above do;
        // RemoveInboxById writes it back there.
        inbox = Read<PFInbox>(payload.UserData, PFConstants.USER_INBOX) ?? inbox;

        if (QMDataManager.tradeOffer is not null)
            GlobalTimer.SetTimeTradeOfferCountdown(Utils.TimeText(GlobalTimer.GetServerNextDay()));

        QMAnalytic.UserGem(Currency.Gem);
        QMAnalytic.UserLevel(Statistics.Level);
        QMAnalytic.UserRankPoint(Statistics.RankPoint);
        QMAnalytic.Session(Statistics.countLogin + 1);
        return true;
    }

    /// <summary>
    /// Sets only the statistics that are named; the others keep their values, and unknown names are
    /// passed over. What is equipped goes to the model itself, not to Statistics.
    /// </summary>
    public void UpdateStatistics(IEnumerable<StatisticValue> values)
    {
        foreach (var (name, value) in values)
        {
            switch (name)
            {
                case PFConstants.STAT_LEVEL: Statistics.Level = value; break;
                case PFConstants.STAT_EXP: Statistics.Exp = value; break;
                case PFConstants.STAT_RANK: Statistics.Rank = value; break;
                case PFConstants.STAT_RANK_POINT: Statistics.RankPoint = value; break;
                case PFConstants.STAT_HIGHEST_RANK_POINT: Statistics.HighestRankPoint = value; break;
                case PFConstants.STAT_WIN: Statistics.Win = value; break;
                case PFConstants.STAT_LOSE: Statistics.Lose = value; break;
                case PFConstants.STAT_TOTAL_MATCHES: Statistics.TotalMatches = value; break;
                case PFConstants.STAT_COUNT_LOGIN: Statistics.countLogin = value; break;
                case PFConstants.STAT_COUNT_CHANGE_NAME: Statistics.CountChangedName = value; break;
                case PFConstants.STAT_COUNT_CHEST_OPENED: Statistics.CountChestOpened = value; break;
                case PFConstants.STAT_ADS_WOODEN_CHEST: Statistics.AdsCountViewWoodenChest = value; break;
                case PFConstants.STAT_ADS_REDUCE_TIME_CHEST: Statistics.AdsCountReduceTimeChest = value; break;
                case PFConstants.STAT_ADS_VIEW_STREAK: Statistics.AdsCountViewStreakChest = value; break;
                case PFConstants.STAT_KING_EQUIPPED: KingIdEquipped = value; break;
                case PFConstants.STAT_ARENA_EQUIPPED: ArenaIdEquipped = value; break;
                case PFConstants.STAT_AVATAR_EQUIPPED: AvatarIdEquipped = value; break;
                case PFConstants.STAT_AVATAR_FRAME_EQUIPPED: AvatarFrameEquipped = value; break;
                case PFConstants.STAT_KING_MOST_EQUIPPED: Statistics.kingMostEquipped = value; break;
                case PFConstants.STAT_EXCHANGED_ITEM_1: Statistics.exchangedItem1 = value; break;
                case PFConstants.STAT_EXCHANGED_ITEM_2: Statistics.exchangedItem2 = value; break;
                case PFConstants.STAT_COIN_PROMOTION: Statistics.CoinPromotionBought = value; break;
                case PFConstants.STAT_GEM_PROMOTION: Statistics.GemPromotionBought = value; break;
                case PFConstants.STAT_FIRST_PURCHASED_GEM: Statistics.firstPurchasedGem = value; break;
                case PFConstants.STAT_COUNT_PURCHASED: Statistics.countPurchased = value; break;
                case PFConstants.STAT_SUBSCRIBE_SOCIAL: Statistics.subscribe = value; break;
                case PFConstants.STAT_RANK_REWARDED: Statistics.RankRewarded = value; break;
            }
        }
    }

    /// <summary>
    /// The detour through text keeps userCommonData in step with the fields, and leaves the model
    /// with records of its own instead of the caller's.
    /// </summary>
    public void UpdateCommonData(UserCommonData common) => UpdateCommonData(AccountJson.Write(common));

    /// <summary>Takes the text under "COMMON", and sets the countdowns by it.</summary>
    public void UpdateCommonData(string? text)
    {
        if (AccountJson.Read<UserCommonData>(text) is not { } common)
            return;

        userCommonData = text;
        dailyDeal = common.dailyDeal;
        specialOffers = WithoutGaps(common.specialOffer);
        tierPacks = WithoutGaps(common.tierPack);
        LevelPack = WithoutGaps(common.levelPack) ?? [];

        if (!string.IsNullOrEmpty(common.tcf))
            GlobalTimer.SetTimeRefreshCrownFillCountdown(common.tcf);

        if (specialOffers is [var first, ..])
            GlobalTimer.SetTimeSpecialOfferCountdown(first.t);

        // Called for its side effect alone: it starts the countdown of the pack it finds, so
        // tierPacks must be set by now.
        GetAvaiableTierPack();

        if (GetAvailableLevelPack() is { } pack)
            GlobalTimer.SetTimeLevelPackCountdown(pack.t);

        memberMeInfo = common.clanMemberInfo;
        TakeChestTimes(common);

        // Takes two capital letters only: "DE" passes, while "de", "DEU" or null leave the present
        // country.
        if (common.country is [>= 'A' and <= 'Z', >= 'A' and <= 'Z'])
            Country = common.country;

        Continent = Utils.EnumParse(common.continent, Continent);
    }

    /// <summary>
    /// The two chests treat an empty time differently: the free chest gets its full waiting time,
    /// the wooden one keeps its countdown.
    /// </summary>
    private void TakeChestTimes(UserCommonData common)
    {
        if (string.IsNullOrEmpty(common.tfc))
            GlobalTimer.timeGetFreeChestLeft = ConfigGlobalSetting.timeFreeChest;
        else
            GlobalTimer.SetTimeGetFreeChestCountdown(common.tfc);

        if (string.IsNullOrEmpty(common.twc))
            return;

        GlobalTimer.SetTimeGetWoodenChestCountdown(common.twc);

        // Once the countdown has run out, a count that has reached the limit starts again at 0.
        // With a limit of 3, a count of 3 becomes 0, but 2 stays 2.
        if (GlobalTimer.timeGetWoodenChestLeft < 1 && !CanViewAdsWoodenChest())
            Statistics.AdsCountViewWoodenChest = 0;
    }

    private void TakeProfile(PlayerProfile profile)
    {
        GlobalTimer.lastLogin = GlobalTimer.curTimeSinceLogin = profile.LastLogin ?? World.Current.Clock.Utc;

        // Only the first location counts, and a code it lacks becomes the default country or NA.
        // With no location, the values from the common data stand.
        if (profile.Locations is [var place, ..])
            (Country, Continent) = (place.CountryCode ?? DefaultCountry, place.ContinentCode ?? ContinentCode.NA);
    }

    /// <summary>
    /// Settles which progress holds: the stored one, one made up for want of it, or a further one
    /// remembered in this run.
    /// </summary>
    private void TakeTutorialProgress(string text)
    {
        // A text without the main tutorial's key is not even parsed; null then means that the back
        // end has no usable record.
        var stored = text.Contains($"\"{TutorialData.Main}\"") ? AccountJson.Read<TutorialData>(text) : null;

        // Older accounts had a tutorial of its own for the name, and it was their last.
        bool isThrough = text.Contains("\"nickname_input\",\"st\":1");

        TutorialData = stored ?? (isThrough ? TutorialData.MakeCompletedData() : TutorialData.MakeNewData());

        // What he has learnt since the program was started may never have reached the back end.
        var seen = World.Current.Get<Dictionary<string, TutorialData>>();
        // Only a step that is truly further wins: 5 remembered against 3 stored keeps the 5, while
        // at 5 against 5 the record just read is taken. The key is the player's id, so accounts do
        // not mix.
        bool isBehind = seen.TryGetValue(Id, out var own) && own.MainStep() > TutorialData.MainStep();

        // The dictionary and the model now hold the same object, so a change made within it is
        // there to compare at the next login.
        seen[Id] = TutorialData = isBehind ? own! : TutorialData;
        Usher.Current.ProgressReceived(TutorialData, isStored: stored is not null && !isBehind);
    }

    /// <summary>
    /// Null entries must go, since the searches for offers and packs read the fields of each entry
    /// unchecked. A null list stays null.
    /// </summary>
    private static List<T>? WithoutGaps<T>(List<T>? list) => list?.FindAll(static entry => entry is not null);

    private static T? Read<T>(Dictionary<string, string>? texts, string key) where T : class =>
        AccountJson.Read<T>(texts?.GetValueOrDefault(key));
}
