/*
 * Checks the tables for a match's constants, experience, bots and quick chat. Row 0 of
 * configGamePhases, fetched by Constants, gives the range of king levels that
 * EveryKingLevelHasItsExperience walks through. If that row is missing, AMatchHasItsConstants
 * reports it and the walk is left out.
 */
using Quellmark.Game.Core;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What a match needs to run from its first round to its last.</summary>
public static class MatchRules
{
    private static ConfigGamePhasesRecord? Constants => Tables.configGamePhases.GetConfigById(0);

    public static IEnumerable<ContentFault> AMatchHasItsConstants()
    {
        if (Constants is null)
            yield return Tables.configGamePhases.Lacks("id", 0, "has no row, so no match can start");
    }

    /// <summary>
    /// A starting value of 255 passes and 256 is reported.
    /// </summary>
    public static IEnumerable<ContentFault> HitPointsFitIntoTheirByte() =>
        from match in Tables.configGamePhases.Records
        where match.startingHP > byte.MaxValue
        select Tables.configGamePhases.FaultIn(match, match.startingHP,
            "does not fit into the messages of the battle server, which carry 1 to 255");

    public static IEnumerable<ContentFault> EveryKingLevelHasItsExperience()
    {
        if (Constants is not { } match)
            yield break;

        // Both ends count: with levels 1 to 10 ten rows are needed, and each missing one gives its
        // own fault.
        for (int level = match.startingLevel; level <= match.maxLevelKing; level++)
        {
            if (!Tables.configExp.Has(level))
                yield return Tables.configExp.Lacks("level", level, "has no row, so a king who reaches this level cannot gain experience");
        }
    }

    public static IEnumerable<ContentFault> LevellingUpTakesExperience() =>
        from level in Tables.configExp.Records
        where level.expNeededToLevelUp < 1
        select Tables.configExp.FaultIn(level, level.expNeededToLevelUp, "lets a king rise for nothing");

    /// <summary>
    /// Gives one fault with the number of rows found, not one for each missing bot: seven rows
    /// pass, six are reported as 6.
    /// </summary>
    public static IEnumerable<ContentFault> BotsCanFillAMatch()
    {
        const int SeatsBesideOnePlayer = 7;

        if (Tables.configListBot.Records.Count < SeatsBesideOnePlayer)
            yield return Tables.configListBot.Lacks("rows", Tables.configListBot.Records.Count,
                $"are too few: a match can need {SeatsBesideOnePlayer} bots");
    }

    /// <summary>
    /// The place counts from 0, so the third row must have Id 3. Taking a row out of the middle
    /// makes those behind it faults until they are renumbered.
    /// </summary>
    public static IEnumerable<ContentFault> QuickChatLinesAreNumberedFromOne() =>
        Tables.configQuickChat.Records
            .Where((line, place) => line.Id != place + 1)
            .Select(line => Tables.configQuickChat.FaultIn(line, line.Id, "is out of order: the lines are numbered from 1 on"));
}
