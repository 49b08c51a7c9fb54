/*
 * Names, as string constants, the keys, statistics, item ids, functions, operations and tasks that
 * the game shares with its back end, grouped by the kind of thing they address. Nothing runs here:
 * a caller passes a constant where a key or id is expected, and record classes such as
 * UserCommonData or PFInbox give the shape of the JSON stored under some of the player keys. The
 * same text can occur in two groups, so a value has meaning only together with the store it is
 * used on. Being const, the texts are copied into each assembly that uses them, which must be
 * rebuilt after a change.
 */
namespace Quellmark.Game.Account;

/// <summary>The words under which the back end keeps things. Stored accounts hold them, so their letters never change.</summary>
public static class PFConstants
{
    // Entity kinds
    public const string ENTITY_TITLE = "title";
    public const string ENTITY_PLAYER = "player";

    // Title data
    public const string TITLE_DATA_GAME_STATUS_ANDROID = "GAME_STATUS_ANDROID";
    /// <summary>
    /// The first Android key has no number and the further ones count from 2, so code that builds a
    /// key from a number must treat 1 as the bare name. The iOS keys follow the same pattern.
    /// </summary>
    public const string TITLE_DATA_GAME_STATUS_ANDROID_2 = "GAME_STATUS_ANDROID_2";
    public const string TITLE_DATA_GAME_STATUS_ANDROID_3 = "GAME_STATUS_ANDROID_3";
    public const string TITLE_DATA_GAME_STATUS_IOS = "GAME_STATUS_IOS";
    public const string TITLE_DATA_GAME_STATUS_IOS_2 = "GAME_STATUS_IOS_2";
    public const string TITLE_DATA_GAME_STATUS_IOS_3 = "GAME_STATUS_IOS_3";
    public const string TITLE_DATA_SERVER_API_DEV = "SERVER_API_DEV";
    public const string TITLE_DATA_SERVER_API_TEST = "SERVER_API_TEST";
    public const string TITLE_DATA_SERVER_API_REAL = "SERVER_API_REAL";
    /// <summary>
    /// The key is just "SEASON", shorter than the constant's name. VerSeason describes what lies
    /// there; the season's number and end are kept apart from it, under
    /// TITLE_CONFIG_SEASON_RANKING.
    /// </summary>
    public const string TITLE_DATA_VERSION_SEASON = "SEASON";
    public const string TITLE_DATA_LOG_CHAT = "LOG_CHAT";
    public const string TITLE_DATA_CLAN_INCREMENT_ID = "CLAN_INCREMENT_ID";
    public const string TITLE_DATA_GROUP_COLLECTION = "GROUP_COLLECTION";
    public const string TITLE_DATA_NEWS = "NEWS_COLLECTION";
    public const string TITLE_DATA_TRADE_OFFER = "TRADE_OFFER";
    /// <summary>
    /// Has a key of its own, so both forms of the trade offer can be stored side by side, and
    /// writing one leaves the other as it was.
    /// </summary>
    public const string TITLE_DATA_TRADE_OFFER_V2 = "TRADE_OFFER_V2";

    // Title configuration
    public const string TITLE_CONFIG_GLOBAL_SETTING = "ConfigGlobalSetting";
    public const string TITLE_CONFIG_ONLINE_REWARD = "ConfigOnlineReward";
    public const string TITLE_CONFIG_EXCLUSIVE_ITEM = "ConfigExclusiveItem";
    public const string TITLE_CONFIG_OPEN_CHEST = "ConfigOpenChest";
    public const string TITLE_CONFIG_SEASON_RANKING = "ConfigSeasonRanking";
    public const string TITLE_CONFIG_LEAGUES_REWARD = "ConfigLeaguesReward";

    // Title internal data
    public const string TITLE_INTERNAL_DATA_BOT_MATCHMAKING = "BOT_MATCHMAKING";
    public const string TITLE_INTERNAL_LIST_FULL_FILL_TOURNAMENT = "LIST_FULL_FILL_TOURNAMENT";
    public const string TITLE_INTERNAL_MASTER_SERVER_HOST = "MASTER_SERVER_HOST";

    // Statistics
    public const string STAT_LEVEL = "level";
    public const string STAT_EXP = "exp";
    public const string STAT_RANK = "rank";
    public const string STAT_RANK_POINT = "rankPoint";
    /// <summary>
    /// The regional keys are "rankPoint_" plus a code from PFLeaderboardCollection.LOCATIONS: "US"
    /// gives "rankPoint_US". The ten constants match that list one for one, so a location added
    /// there needs its statistic here too.
    /// </summary>
    public const string STAT_RANK_POINT_US = "rankPoint_US";
    public const string STAT_RANK_POINT_AS = "rankPoint_AS";
    public const string STAT_RANK_POINT_EU = "rankPoint_EU";
    public const string STAT_RANK_POINT_OC = "rankPoint_OC";
    public const string STAT_RANK_POINT_CA = "rankPoint_CA";
    public const string STAT_RANK_POINT_CH = "rankPoint_CH";
    /// <summary>
    /// ID is one of the codes in LOCATIONS, like its neighbours, and not short for an identifier.
    /// </summary>
    public const string STAT_RANK_POINT_ID = "rankPoint_ID";
    public const string STAT_RANK_POINT_PH = "rankPoint_PH";
    public const string STAT_RANK_POINT_TH = "rankPoint_TH";
    public const string STAT_RANK_POINT_VN = "rankPoint_VN";
    public const string STAT_RANK_REWARDED = "rankRewarded";
    public const string STAT_WIN = "win";
    public const string STAT_LOSE = "lose";
    public const string STAT_ADS_REDUCE_TIME_CHEST = "Ads_ReduceTimeChest";
    public const string STAT_ADS_VIEW_STREAK = "Ads_ViewStreakChest";
    public const string STAT_ADS_WOODEN_CHEST = "Ads_ViewWoodenChest";
    public const string STAT_COIN_PROMOTION = "coinPromotion";
    public const string STAT_GEM_PROMOTION = "gemPromotion";
    /// <summary>
    /// The counters mix three styles: "count_login", "countChestOpened" and "CountChangeName". Copy
    /// the text as it stands, since a key can't be worked out from its constant's name.
    /// </summary>
    public const string STAT_COUNT_LOGIN = "count_login";
    public const string STAT_COUNT_CHEST_OPENED = "countChestOpened";
    public const string STAT_COUNT_CHANGE_NAME = "CountChangeName";
    public const string STAT_COUNT_PURCHASED = "CountPurchased";
    public const string STAT_TOTAL_MATCHES = "totalMatches";
    public const string STAT_KING_UNLOCKED = "KingUnlocked";
    public const string STAT_SSR_USED = "SSRUsed";
    public const string STAT_SSR_UNLOCKED = "SSRUnlocked";
    public const string STAT_HIGHEST_RANK_POINT = "HighestRankPoint";
    /// <summary>
    /// What a player has equipped is taken from these statistics. PFItemEquipped has fields for
    /// king, arena and frame too, but the client reads only the emotes there.
    /// </summary>
    public const string STAT_ARENA_EQUIPPED = "ArenaEquipped";
    public const string STAT_AVATAR_EQUIPPED = "AvatarEquipped";
    public const string STAT_KING_EQUIPPED = "KingEquipped";
    public const string STAT_KING_MOST_EQUIPPED = "KingMostEquipped";
    public const string STAT_AVATAR_FRAME_EQUIPPED = "AvatarFrameEquipped";
    /// <summary>
    /// The underscore at the end belongs to the text, here and in the king's key below; without it
    /// the string names a different statistic.
    /// </summary>
    public const string STAT_CHESS_MOST_USED = "ChessMostUsed_";
    public const string STAT_KING_MOST_USED = "KingMostUsed_";
    /// <summary>
    /// The number is part of the name: these are two separate statistics, not one with an index.
    /// </summary>
    public const string STAT_EXCHANGED_ITEM_1 = "ExchangedItem_1";
    public const string STAT_EXCHANGED_ITEM_2 = "ExchangedItem_2";
    public const string STAT_FIRST_PURCHASED_GEM = "firstPurchasedGem";
    public const string STAT_SUBSCRIBE_SOCIAL = "SubscribeSocial";
    public const string STAT_DAILY_TOURNAMENT_POINT = "DailyTournamentPoint";

    // Player data keys
    public const string USER_TUTORIAL_STEP = "Tutorial_Step";
    public const string USER_INBOX = "Inbox";
    /// <summary>
    /// Only the back end and the game server store this one, whereas the client may write the inbox
    /// above. For an account that lacks it, SharedConst.DEFAULT_COMMON_DATA stands in, and "{}"
    /// leaves the fields of UserCommonData at their initial values.
    /// </summary>
    public const string USER_COMMON = "COMMON";
    public const string USER_ITEM_EQUIPPED = "ItemEquipped";
    public const string USER_ONLINE_REWARD = "OnlineReward";
    public const string USER_FRIENDS_DATA = "FriendsData";
    public const string USER_BANNED = "USER_BANNED";
    public const string USER_KING_STARS = "KingStars";
    public const string USER_TOURNAMENT = "Tournament";
    /// <summary>
    /// The same text as TITLE_DATA_TRADE_OFFER. The two stay apart because one is looked up in a
    /// player's data and the other in the title's, so a log that shows only the key doesn't tell
    /// which was meant.
    /// </summary>
    public const string USER_ADMIN_INTERNAL_TRADE_OFFER = "TRADE_OFFER";

    // Item classes
    public const string CLASS_KING = "King";
    public const string CLASS_EMOTE = "Emote";
    public const string CLASS_ARENA = "Arena";
    public const string CLASS_AVATAR = "Avatar";
    public const string CLASS_SSR = "SSR";
    public const string CLASS_CHEST = "Chest";
    public const string CLASS_BUNDLE = "Bundle";
    public const string CLASS_GIFTBOX = "GiftBox";
    public const string CLASS_BOOSTER = "Booster";
    public const string CLASS_DAILY_REWARD = "DailyReward";
    public const string CLASS_WEEKLY_REWARD = "WeeklyReward";
    public const string CLASS_SPECIAL_OFFER = "SpecialOffer";

    // Virtual currencies
    public const string GOLD = "GO";
    public const string GEM = "GE";
    public const string CROWN = "CR";
    /// <summary>
    /// A currency with its own code, apart from CROWN. UserCommonData.tcf holds the time at which
    /// it is refreshed.
    /// </summary>
    public const string CROWN_FILL = "CF";

    // Chest ids
    public const string CHEST_WOODEN = "CH_WOODEN";
    /// <summary>
    /// The id ends in "GOLDEN" though the constant says GOLD, so gluing "CH_" to a constant's name
    /// would miss this chest.
    /// </summary>
    public const string CHEST_GOLD = "CH_GOLDEN";
    public const string CHEST_PLATINUM = "CH_PLATINUM";
    public const string CHEST_CRYSTAL = "CH_CRYSTAL";
    public const string CHEST_EPIC = "CH_EPIC";
    public const string CHEST_LEGENDARY = "CH_LEGENDARY";
    public const string CHEST_IMMORTAL = "CH_IMMORTAL";

    // Item custom-data keys
    public const string ITEM_BONUS = "item_bonus";
    public const string ITEM_LEVEL = "item_level";
    public const string ITEM_EXP = "item_exp";
    /// <summary>
    /// Written in camel case, unlike the three "item_" keys above, so a search by that prefix
    /// passes over it.
    /// </summary>
    public const string ITEM_BONUS_ATTRIBUTE_LEVEL = "bonusAttrLevel";
    public const string ITEM_BOOSTER_VALUE = "value";
    public const string ITEM_AVA_FRAME = "ava_frame_id";
    /// <summary>
    /// Equal in text to STAT_RANK, but this one is read from an item's custom data and that one is
    /// a player's statistic.
    /// </summary>
    public const string ITEM_RANK = "rank";

    // Tournament item ids
    public const string ITEMID_CLASSIC_QUALIFYING_REWARD = "Classic_Tournament_Qualifying";
    public const string ITEMID_CLASSIC_FINAL_REWARD = "Classic_Tournament_Final";
    public const string ITEMID_CLASSIC_TOURNAMENT_COMPENSATION = "Classic_Tournament_Compensation";

    // Back-end script functions
    public const string CS_UPDATE_USER_DATA = "UpdateUserData";
    public const string CS_UPDATE_CLAN_CHAT = "UpdateClanChat";
    public const string CS_GET_USER_DATA = "GetUserData";
    public const string CS_TEST_FUNCTION = "TestFunction";
    /// <summary>
    /// The text says "Challenger" where the constant says CHALLENGE. A script function is found by
    /// its text, so that spelling is the one to keep.
    /// </summary>
    public const string CS_UPDATE_CHALLENGE_END_MATCH = "UpdateChallengerEndMatch";

    // Back-end operations
    public const string OPERATION_GLOBAL_MESSAGE = "op_global_message";
    /// <summary>
    /// From here on the operations begin with "opt_", while the global message begins with "op_". A
    /// test for "opt_" therefore leaves that message out.
    /// </summary>
    public const string OPERATION_GAME_EVENT = "opt_game_event_data";
    public const string OPERATION_NOTI_UPDATE_CONTENT = "opt_noti_server_update_content";
    public const string OPERATION_NOTI_UPDATE_CATALOG = "opt_noti_server_update_catalog";
    public const string OPERATION_NOTI_UPDATE_INTERNAL_DATA = "opt_noti_server_update_internal_data";
    public const string OPERATION_NOTI_UPDATE_LIST_SERVER = "opt_noti_server_update_list_server_tournament";
    public const string OPERATION_NOTI_UPDATE_MASTER_SERVER = "opt_noti_server_update_master_server";
    public const string OPERATION_NOTI_UPDATE_ADMIN_CONTENT = "opt_noti_server_update_admin_content";
    public const string OPERATION_FORCE_USE_LIVE_REVISION = "opt_force_use_live_revision";

    // Scheduled tasks
    public const string TASK_DAILY_RESET = "task_daily_reset";
    public const string TASK_RESET_SEASON = "task_reset_season";
    /// <summary>
    /// The text speaks of a quest, the constant of a pass; look for the text when tracing the task
    /// on the back end.
    /// </summary>
    public const string TASK_WEEKYLY_BATTLE_PASS = "task_weekly_battle_quest";
    public const string TASK_NEW_SPECIAL_OFFER = "task_new_special_offer";
    public const string TASK_RESET_ADS_TIME_CHEST = "task_reset_ads_time_chest";

    // Clan roles and join modes
    public const string ROLE_LEADER = "admins";
    /// <summary>
    /// The hyphen and the capital L count; the other three roles are all in small letters. The
    /// leader's text is "admins", so these values serve as ids and not as titles to show to
    /// players.
    /// </summary>
    public const string ROLE_COLEADER = "co-Leaders";
    public const string ROLE_ELDER = "elders";
    public const string ROLE_MEMBER = "members";
    public const string CLAN_JOIN_FREE = "Clan_Free";
    public const string CLAN_JOIN_INVITATION = "Clan_Invitation";
    public const string CLAN_JOIN_CLOSED = "Clan_Closed";
    public const string GROUP_OBJECT_INFO = "Group_Object_Info";
    public const string SHARED_DATA_CHAT = "CHAT";
}
