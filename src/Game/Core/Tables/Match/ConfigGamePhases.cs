namespace Quellmark.Game.Core;

/// <summary>The constants of a match, in the row with id 0. Ask for them at use: the table can be replaced.</summary>
public sealed class ConfigGamePhases(TableText text)
    : VNConfigDataTable<int, ConfigGamePhasesRecord>(text, static row => new(row), static row => row.id, needed: 0)
{
    public ConfigGamePhasesRecord? GetConfigById(int id) => Find(id);
}

public sealed class ConfigGamePhasesRecord(TableRow row)
{
    // Seconds. The services end a whole match after as many.
    private const int LongestPhase = 3600;

    public readonly int id = row.Int();

    // Lengths of the phases in seconds. The opponent's pieces come in the second of those to get ready.
    public readonly int timePrepare = row.Int(least: 1, most: LongestPhase);
    public readonly int timeReady = row.Int(least: 2, most: LongestPhase);
    public readonly int timeBattle = row.Int(least: 1, most: LongestPhase);

    public readonly int rerollGold = row.Int();
    public readonly int expAfterRound = row.Int();
    public readonly int expBundle = row.Int(least: 1);
    public readonly int expBundleCost = row.Int();

    /// <summary>Gold for a won round.</summary>
    public readonly int salaryGoldBattle = row.Int();

    public readonly int startingHP = row.Int(least: 1);
    public readonly int startingGold = row.Int();
    public readonly int startingExp = row.Int();
    public readonly int startingLevel = row.Int(least: 1);
    public readonly int startingRoundIndex = row.Int();

    /// <summary>From this round on the income of a round is doubled.</summary>
    public readonly int suddenDeathStartRound = row.Int();

    /// <summary>How much of the present hit points a sudden-death cut takes, in percent.</summary>
    public readonly float suddenDeathHPRemovePercent = row.Float();

    public readonly int maxLevelKing = row.Int(least: 1);

    /// <summary>The streak of won rounds from which its end is shown at the king.</summary>
    public readonly int lostWinStreakFx = row.Int();

    /// <summary>An enemy piece that is left after a lost fight takes floor(this x its price) + 1 hit points.</summary>
    public readonly float hpLossFromChessLevel = row.Float(most: 100);

    // Gold for a streak of 2 or more: clamp(floor((factor1 + streak) x factor2 + factor3), 0, floor(factor4))
    public readonly float goldStreakFactor1 = row.Float();
    public readonly float goldStreakFactor2 = row.Float();
    public readonly float goldStreakFactor3 = row.Float();
    public readonly float goldStreakFactor4 = row.Float();

    public readonly int goldSalaryBase = row.Int();

    /// <summary>What the winner's king takes from the loser, after the pieces.</summary>
    public readonly int damageFromEnemyKing = row.Int();
}
