namespace Quellmark.Game.Wire;

// The numbers of these members cross the game-server link and stand in stored accounts, with their gaps.

/// <summary>The league ranks, from the lowest to the highest.</summary>
public enum UserRank
{
    UNRANKED, PAWN_I, PAWN_II, PAWN_III, PAWN_IV, KNIGHT_I, KNIGHT_II, KNIGHT_III, KNIGHT_IV, BISHOP_I, BISHOP_II,
    BISHOP_III, BISHOP_IV, ROOK_I, ROOK_II, ROOK_III, ROOK_IV, KING_I, KING_II, KING_III, KING_IV, QUEEN,
}

public enum LeaderboardType
{
    TROPHY = 0,
    POWER_RATING_TOTAL = 1,
    POWER_RATING_TOP_TEAM = 2,
    POWER_RATING_TOP_3 = 3,
    CLAN_TROPHY = 4,
    CLAN_POWER_RATING = 5,
    TOURNAMENT = 10,
    TROPHY_MANUAL = 50,
    EVENT_GAME_MODE = 100,
}

public enum TournamentType { CLASSIC, GRAND, CUSTOM }

/// <summary>What happened to a party in matchmaking.</summary>
public enum UserMatchmakeAction { JOIN, LEAVE, MERGE }

/// <summary>The answer to a party invitation.</summary>
public enum InvitationReply { ACCEPT, REFUSE }

/// <summary>The chests that can be opened.</summary>
public enum ChestType { WOODEN, GOLD, PLATINUM, CRYSTAL, EPIC, LEGENDARY, IMMORTAL }

/// <summary>How a chest was paid for.</summary>
public enum ChestOpenType { BUY_GEM, CROWN, FREE, ADS, CP }

public enum ItemInventoryType { ARENA, AVATAR, EMOTE, KING }

public enum DailyDealItemReward
{
    NONE = 0,
    ARENA = 1,
    AVATAR = 2,
    CHEST = 3,
    EMOTE = 4,
    EXP = 5,
    GEM = 7,
    GOLD = 8,
    KING = 9,
    KING_ANIMATION = 10,
    SKIN_KING = 11,
}

[Flags]
public enum CoinPromotion { NONE = 0, COIN_PACK_1 = 1, COIN_PACK_2 = 2, COIN_PACK_3 = 4 }

[Flags]
public enum GemPromotion
{
    NONE = 0,
    GEM_PACK_1 = 1,
    GEM_PACK_2 = 4,
    GEM_PACK_3 = 8,
    GEM_PACK_4 = 16,
    GEM_PACK_5 = 32,
    GEM_PACK_6 = 64,
}

/// <summary>The platforms where following the game is rewarded.</summary>
public enum SocialType
{
    NONE,
    FACEBOOK,
    FACEBOOK_LIKE,
    FACEBOOK_GROUP,
    DISCORD,
    INSTAGRAM,
    YOUTUBE,
    TWITTER,
    TWITCH,
    REDDIT,
}

/// <summary>Where game servers stand; the server list names them.</summary>
public enum Region { USCentral, USEast, EUWest, Singapore, Japan, Brazil, Australia }

public enum GameAuthType { GOOGLE_PLAY, GAME_CENTER, FACEBOOK }

public enum Gender { Male, Female, Unisex }

public enum MailType { SYSTEM, PRIVATE_CHAT, CLAN_MESSAGE, CLAN_INVITATION }

public enum ClanJoinType { OPEN, INVITATION, CLOSED }

public enum ClanMemberType { NONE = -1, MEMBER = 0, ELDER = 1, CO_LEADER = 2, LEADER = 10 }

public enum ClanAction { ACCEPT, REFUSE, REMOVE, SEND }

public enum ClanDonateAction { REQUEST, DONATE }

public enum ClanMessageType
{
    NORMAL,
    MEMBER_JOINED,
    MEMBER_LEFT,
    MEMBER_BE_KICKED,
    MEMBER_PROMOTED,
    MEMBER_DEMOTED,
    CHANGE_SETTING,
    SENT_INVITATION,
    ACCEPT_MEMBER_JOIN,
}

public enum QualityLevel { Low, Medium, High, Ultra, Auto }

public enum DropdownNotiType { VICTORY, DEFEAT, CARD_DONATION, CHEST_UNLOCKED, FREE_CHEST }
