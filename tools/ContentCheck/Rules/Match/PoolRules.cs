using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>The box of pieces that a match shares.</summary>
public static class PoolRules
{
    // Three copies make the second star, and three of those the third.
    private const int CopiesOfThreeStars = 9;

    /// <summary>
    /// Data that cannot be found is replaced by a new ChessPoolData, so the rules can still run.
    /// </summary>
    private static ChessPoolData Pool => QMResourceManager.LoadFromResourceText<ChessPoolData>("ChessPoolData") ?? new();

    public static IEnumerable<ContentFault> EveryKingLevelDrawsItsPieces()
    {
        // Without this row there is no range to walk; MatchRules.AMatchHasItsConstants reports its
        // absence.
        if (Tables.configGamePhases.GetConfigById(0) is not { } match)
            yield break;

        var chances = Pool.ChessDrawChanceByLevel;

        for (int level = match.startingLevel; level <= match.maxLevelKing; level++)
        {
            if (!chances.ContainsKey(level))
                yield return Fault("ChessDrawChanceByLevel", level, "is missing, so a king of this level sees one-coin pieces only");
        }
    }

    /// <summary>A roll from 0 to 99 takes the last entry that it reaches, in the order of the file.</summary>
    public static IEnumerable<ContentFault> ChancesRise() =>
        from level in Pool.ChessDrawChanceByLevel
        where !level.Value.Keys.SequenceEqual(level.Value.Keys.Order()) || level.Value.Keys.Any(threshold => threshold is < 1 or > 100)
        select Fault($"ChessDrawChanceByLevel {level.Key}", string.Join(" ", level.Value.Keys),
            "are not rising rolls from 1 to 100, so some are never reached");

    /// <summary>
    /// Tier 1 is added because a level without chances falls back to one-coin pieces. Copies are
    /// the tier's share times ChessEmitCount: 3 times 3 gives 9 and passes, 2 times 4 gives 8 and
    /// does not. A tier without a share counts as 0, and one without an unlocked unit is reported
    /// as well.
    /// </summary>
    public static IEnumerable<ContentFault> EveryTierThatIsDrawnHasCopies() =>
        from tier in Pool.ChessDrawChanceByLevel.SelectMany(level => level.Value.Values).Append(1).Distinct().Order()
        let copies = Pool.ChessDistributionByLevel.GetValueOrDefault(tier) * Pool.ChessEmitCount
        where copies < CopiesOfThreeStars || !Tables.configUnitData.Records.Any(unit => unit.level == tier && unit.isLock != 1)
        select Fault("ChessDistributionByLevel", $"{tier}: {copies}",
            $"is too little: {CopiesOfThreeStars} copies of each piece make a third star");

    private static ContentFault Fault(string place, object value, string consequence) =>
        new("ChessPoolData", 0, place, $"{value}", consequence);
}
