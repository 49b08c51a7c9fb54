namespace Quellmark.Game.Core;

/// <summary>The league ranks, by the number of the <see cref="Wire.UserRank"/>.</summary>
public sealed class ConfigLeagueMatch(TableText text)
    : VNConfigDataTable<int, ConfigLeagueMatchRecord>(text, static row => new(row), static row => row.rank)
{
    public ConfigLeagueMatchRecord? GetConfigByRank(int rank) => Find(rank);
}

public sealed class ConfigLeagueMatchRecord(TableRow row)
{
    public readonly int rank = row.Int();
    public readonly string rankName = row.Text();
    public readonly int tier = row.Int();

    /// <summary>The lowest and the highest rank points, joined by "-" as players read them.</summary>
    public readonly string rankPointRange = row.Text();

    /// <summary>Below these rank points a player falls to the rank before.</summary>
    public readonly int demotionPoint = row.Int();

    /// <summary>At these rank points a player rises to the next rank.</summary>
    public readonly int promotionPoint = row.Int();

    public readonly string chestReward = row.Text();
    public readonly RewardDataDeserialize dailyRewardDataDeserialize = new(row.Json("dailyReward"));
    public readonly RewardDataDeserialize weeklyRewardDataDeserialize = new(row.Json("weeklyReward"));
    public readonly int seasonReset = row.Int();
    public readonly string featureUnlock = row.Text();
    public readonly int expGain = row.Int();
    public readonly int victoryGold = row.Int();
    public readonly string firstMatchmaking = row.Text();
    public readonly string secondMatchmaking = row.Text();
    public readonly string thirdMatchmaking = row.Text();
    public readonly string iconRank = row.Text();

    public sealed class RewardDataDeserialize(TableRow row)
    {
        public readonly int gold = row.Int();
        public readonly int gem = row.Int();
        public readonly int crown = row.Int();
    }
}

/// <summary>What a player gets for the rank at the end of a season.</summary>
public sealed class ConfigLeaguesReward(TableText text)
    : VNConfigDataTable<int, ConfigLeaguesRewardRecord>(text, static row => new(row), static row => row.IdRanking)
{
    public ConfigLeaguesRewardRecord? GetConfigById(int id) => Find(id);

    /// <summary>
    /// Whether a gift may put this frame on in place of another. A frame is worth what the rank is that brings it; one from elsewhere is
    /// worth less than all of those.
    /// </summary>
    public bool IsWorthy(int frame, int worn)
    {
        return frame >= 0 && RankOf(frame) >= RankOf(worn);

        int RankOf(int frame) => Records.FirstOrDefault(rank => rank.IdFrameReward == frame)?.IdRanking ?? 0;
    }
}

public sealed class ConfigLeaguesRewardRecord(TableRow row)
{
    public readonly int IdRanking = row.Int();

    /// <summary>The rank points with which the next season begins.</summary>
    public readonly int SeasonReset = row.Int();

    public readonly int GemReward = row.Int();
    public readonly int CrownReward = row.Int();

    /// <summary>An avatar frame; below 0 for none.</summary>
    public readonly int IdFrameReward = row.Int(missing: -1);
}
