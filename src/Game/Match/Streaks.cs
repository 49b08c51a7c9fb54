using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>A player's rounds in a row and what they bring, and who at his table has not won every round.</summary>
internal sealed class Streaks(ConfigGamePhasesRecord rules)
{
    private readonly HashSet<string?> stopped = [];

    /// <summary>Rounds won in a row. A loss sets it to 1, not to 0: the next win makes a streak already.</summary>
    public int Won { get; set; }

    /// <summary>The same for rounds that were lost or drawn.</summary>
    public int NotWon { get; set; }

    public void CountWin() => (Won, NotWon) = (Won + 1, 1);

    public void Break(string playerId)
    {
        (Won, NotWon) = (1, NotWon + 1);
        stopped.Add(playerId);
    }

    /// <summary>Hears how everybody's last fight has ended.</summary>
    public void Note(BattleRoundResultPacket results)
    {
        var fights = (results.userPFIDs ?? []).Zip(results.battleResult ?? []);
        stopped.UnionWith(fights.Where(fight => fight.Second is BattleResult.LOSE or BattleResult.DRAW).Select(fight => fight.First));
    }

    /// <summary>
    /// The wins in a row, as a person counts them. Once a round was not won, the counter of a streak is one ahead, since it went back to 1
    /// and not to 0. Missing hit points show that, also to a client that was started later. A draw may have cost none, so whoever had one
    /// is remembered.
    /// </summary>
    public int WinsInARow(string playerId, int streak, int hitPoints) =>
        hitPoints < rules.startingHP || stopped.Contains(playerId) ? streak - 1 : streak;

    /// <summary>What the streak of won or of lost rounds brings; it takes two to make one.</summary>
    public int Gold(bool isWin)
    {
        int streak = isWin ? Won : NotWon;
        int gold = (int)MathF.Floor((rules.goldStreakFactor1 + streak) * rules.goldStreakFactor2 + rules.goldStreakFactor3);
        return streak < 2 ? 0 : Math.Max(0, Math.Min(gold, (int)MathF.Floor(rules.goldStreakFactor4)));
    }
}
