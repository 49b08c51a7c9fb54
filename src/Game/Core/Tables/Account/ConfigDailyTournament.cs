namespace Quellmark.Game.Core;

/// <summary>The tournaments of a day.</summary>
public sealed class ConfigDailyTournament(TableText text)
    : VNConfigDataTable<int, ConfigDailyTournamentRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigDailyTournamentRecord? GetConfigByID(int id) => Find(id);
}

public sealed class ConfigDailyTournamentRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string name = row.Text();

    // The sessions of a day in ascending order, each from one hour up to another: "9-12;18-21".
    public readonly IReadOnlyList<IReadOnlyList<int>> hours = row.Groups<int>(';', '-');

    // In gems, by how often the player has entered today
    public readonly IReadOnlyList<int> requireGems = row.Numbers<int>(';');

    /// <summary>The lowest and the highest rank that may take part.</summary>
    public readonly IReadOnlyList<int> RequireRanks = row.Numbers<int>(';', "requireRanks");

    public readonly IReadOnlyList<int> pointRewardByBattleRank = row.Numbers<int>(';');

    /// <summary>The crowns for each won battle; with the last of them the tournament is won.</summary>
    public readonly IReadOnlyList<int> CrowRewards = row.Numbers<int>(';', "crownRewards");

    public readonly int crownInFirstLose = row.Int();

    /// <summary>
    /// The fee for the next entry; who enters more often than the list is long pays the last fee again. 0 or less is free.
    /// </summary>
    public int FindRequireGem(int todayJoinedCount) =>
        requireGems.Count == 0 ? 0 : requireGems[Math.Clamp(todayJoinedCount, 0, requireGems.Count - 1)];

    public int FindTotalCrownReward() => CrowRewards.Sum();

    /// <summary>The start and the end of the session that is open now, or null.</summary>
    public (DateTime Start, DateTime End)? FindTimeOfCurrentSession(DateTime timeServer) =>
        FindSession(timeServer, (start, end) => start <= timeServer.Hour && timeServer.Hour < end);

    /// <summary>The start and the end of the session that opens next, today or tomorrow.</summary>
    public (DateTime Start, DateTime End)? FindTimeOfNextSession(DateTime timeServer) =>
        FindSession(timeServer, (start, _) => start > timeServer.Hour) ?? FindSession(timeServer.AddDays(1), (_, _) => true);

    private (DateTime Start, DateTime End)? FindSession(DateTime day, Func<int, int, bool> isIt)
    {
        foreach (var session in hours)
        {
            if (session is [int start, int end] && isIt(start, end))
                return (day.Date.AddHours(start), day.Date.AddHours(end));
        }

        return null;
    }
}
