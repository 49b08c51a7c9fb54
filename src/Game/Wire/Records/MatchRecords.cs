using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>
/// The ticket of a match: where it is played, and who sits there. The arrays are parallel, one entry for a seat. The client's preferences
/// and the match log have it as JSON, so its fields keep their names.
/// </summary>
[MessagePackObject]
public sealed class BattleServerConnectionInfoPacket : IRecord
{
    [Key(0)] public string? host;
    [Key(1)] public int port;

    /// <summary>The match's own, or in a player's copy his: he presents it when connecting.</summary>
    [Key(2)] public string? secretKey;

    [Key(3)] public int sessionId;

    /// <summary>A seat whose id is in the list of bots is a bot's.</summary>
    [Key(4)] public string?[]? userPFIDs;

    [Key(5)] public string?[]? usernames;
    [Key(6)] public int[]? userKings;
    [Key(7)] public ushort[]? userLevels;
    [Key(8)] public ushort[]? userRanks;
    [Key(9)] public int[]? userArenas;
    [Key(10)] public int[]? userAvatars;
    [Key(11)] public int[]? userAvatarFrames;

    /// <summary>By seat: the Ultimates that the player owns, each with its chance to be drawn.</summary>
    [Key(12)] public Dictionary<int, Dictionary<int, int>>? userSRRPieces;

    /// <summary>The bots play badly on purpose.</summary>
    [Key(13)] public bool easyMode;

    [Key(14)] public bool[]? vips;
    [Key(15)] public int[]? equippedKingStar;

    /// <summary>The copy of one player. With the secret in it he gets his own seat, and no tablemate's.</summary>
    public BattleServerConnectionInfoPacket For(string playerId) => WithSecret(DerivedSecret.Of(playerId, secretKey ?? ""));

    /// <summary>A copy that may be written down.</summary>
    public BattleServerConnectionInfoPacket WithoutSecret() => WithSecret("");

    private BattleServerConnectionInfoPacket WithSecret(string secret)
    {
        var copy = (BattleServerConnectionInfoPacket)MemberwiseClone();
        copy.secretKey = secret;
        return copy;
    }
}

/// <summary>Where an interrupted match goes on, or what it has earned meanwhile.</summary>
[MessagePackObject]
public sealed class BattleResumeSessionPacket : IRecord
{
    [Key(0)] public BattleServerConnectionInfoPacket? connectionInfo;

    /// <summary>Present when the match has ended for the player.</summary>
    [Key(1)] public BattleRewardData? rewardData;
}

/// <summary>What a match has earned.</summary>
[MessagePackObject]
public sealed class BattleRewardData : IRecord
{
    /// <summary>0 for the winner.</summary>
    [Key(0)] public sbyte idxRank;

    [Key(1)] public int newExp;
    [Key(2)] public ushort expBalanceChanged;
    [Key(3)] public int newCrown;
    [Key(4)] public ushort crownBalanceChanged;
    [Key(5)] public ushort level;
    [Key(6)] public ushort levelBalanceChanged;
    [Key(7)] public short newRankPoint;
    [Key(8)] public short rankPointBalanceChanged;
    [Key(9)] public sbyte newRank;
    [Key(10)] public sbyte rankBalanceChanged;
    [Key(11)] public int crownBoosterReward;
    [Key(12)] public int expBoosterReward;
    [Key(13)] public int newCrownFill;
    [Key(14)] public int matchLength;
    [Key(15)] public bool isVipReduceElo;
    [Key(16)] public int vipCrownReward;
    [Key(17)] public int dailyTournamentWin;
    [Key(18)] public int dailyTournamentPoint;

    /// <summary>Bits of <see cref="BattleRewardFlag"/>.</summary>
    [Key(19)] public int rewardFlag;

    /// <summary>
    /// The rank up to which the player had been rewarded before this match: a promotion beyond it has paid crowns. It does not travel; his
    /// client knows it.
    /// </summary>
    [IgnoreMember] public int RankRewarded;
}

/// <summary>Which rewards a match gave.</summary>
public static class BattleRewardFlag
{
    public const int NONE = 0;
    public const int CROWN = 1;
    public const int CROWN_BOOST = 4;
    public const int EXP = 8;
    public const int EXP_BOOST = 16;
    public const int RANKING_POINT = 32;
    public const int DAILY_TOURNAMENT_WIN = 64;
    public const int DAILY_TOURNAMENT_POINT = 128;
    public const int DAILY_TOURNAMENT_LOSE_CROWN = 256;
    public const int GROUP_NORMAL_BATTLE = CROWN | CROWN_BOOST | EXP | EXP_BOOST | RANKING_POINT;
    public const int GROUP_DAILY_TOURNAMENT = DAILY_TOURNAMENT_WIN | DAILY_TOURNAMENT_POINT | DAILY_TOURNAMENT_LOSE_CROWN;
}

/// <summary>The bonus for watching a film after a match.</summary>
[MessagePackObject]
public sealed class AdsBattleRewardPacket : IRecord
{
    [Key(0)] public int expReward;
    [Key(1)] public int crownReward;
    [Key(2)] public int userLevelChanged;
    [Key(3)] public int userExp;
    [Key(4)] public int userCrown;
    [Key(5)] public int userLevel;
    [Key(6)] public int userGem;
}

/// <summary>Who waits for a match, and the ticket once it begins.</summary>
[MessagePackObject]
public sealed class MatchmakingPacket : IRecord
{
    [Key(0)] public int sessionId;

    /// <summary>Seconds that the room has waited.</summary>
    [Key(1)] public int timeCount;

    [Key(2)] public List<string>? listUserIdJoined;
    [Key(3)] public bool isStarted;
    [Key(4)] public BattleServerConnectionInfoPacket? startServerPacket;
}

/// <summary>What the battle server reports after each round: the players, the first place first.</summary>
[MessagePackObject]
public sealed class RoundRewardPacket : IRecord
{
    [Key(0)] public int sessionId;
    [Key(1)] public string?[]? listUserId;
    [Key(2)] public short[]? userHPs;
    [Key(3)] public int matchLength;

    /// <summary>
    /// From 0. The fallen and the last king have places of their own. While several stand nobody has won: who stands equally well gets the
    /// mean of the places that they share, and the first is nobody's.
    /// </summary>
    public int PlaceOf(int index)
    {
        short hitPoints = userHPs![index];

        if (hitPoints <= 0 || userHPs.Count(other => other > 0) == 1)
            return index;

        return Math.Max((Array.IndexOf(userHPs, hitPoints) + Array.LastIndexOf(userHPs, hitPoints) + 1) / 2, 1);
    }
}

/// <summary>The statistics of a match.</summary>
[MessagePackObject]
public sealed class MatchInfoPacket : IRecord
{
    /// <summary>Seconds.</summary>
    [Key(0)] public int duration;

    [Key(1)] public List<BattleLogPacket>? logs;
}

/// <summary>One player in the statistics of a match.</summary>
[MessagePackObject]
public sealed class BattleLogPacket : IRecord
{
    [Key(0)] public string? playfabID;

    /// <summary>1 for the winner.</summary>
    [Key(1)] public int rank;

    [Key(2)] public string? displayName;
    [Key(3)] public string? clanName;
    [Key(4)] public int avatar;
    [Key(5)] public int avatarFrame;
    [Key(6)] public int leagueIcon;
    [Key(7)] public int rankPoint;
    [Key(8)] public int changeBalancePoint;
    [Key(9)] public int winRound;
    [Key(10)] public int totalRound;
    [Key(11)] public int kingAvatar;
    [Key(12)] public List<int>? chessPies;
    [Key(13)] public List<int>? chessStars;

    /// <summary>Seconds since the year 1970.</summary>
    [Key(14)] public long createTime;

    /// <summary>A <see cref="BattleMode"/>.</summary>
    [Key(15)] public int mode;

    [Key(16)] public string? matchInfoID;

    /// <summary>Still playing.</summary>
    [Key(17)] public bool running;

    [Key(18)] public int session;
    [Key(19)] public string? id;
}

/// <summary>A player's finished matches, as the match log sends them in JSON. The higher version is the newer one.</summary>
public sealed class BattleLogBoardModel
{
    public int version;
    public List<BattleLogPacket>? logs;
}
