/*
 * Checks the tables behind an account's progress: levels and the features they open, leagues and
 * season rewards, tournaments, tips, social pages and the general settings. Every rule stands
 * alone and reads the shared Tables. Rules about existing rows report with FaultIn. Where a row is
 * missing there is nothing to point at, so such rules start from the enum or the row count and
 * report with Lacks. Some rules rely on a neighbour for the empty case, as the two for tournaments
 * do.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>Levels, leagues, tournaments and the settings of all accounts.</summary>
public static class AccountRules
{
    /// <summary>
    /// Compares the level with the row's place in the table, which counts from 0. One gap therefore
    /// shifts all that follows: in 1, 2, 4, 5 both 4 and 5 are reported.
    /// </summary>
    public static IEnumerable<ContentFault> AccountLevelsAreNumberedFromOne() =>
        Tables.configAccountLevel.Records
            .Where((row, place) => row.level != place + 1)
            .Select(row => Tables.configAccountLevel.FaultIn(row, row.level, "is out of order: levels go from 1 on without a gap"));

    /// <summary>
    /// The row before is the last one in the table with a lower level, and without one the sum is
    /// 0, so the first level needs more than 0 as well. With sums of 100, 250 and 250 the third
    /// level is reported, as it would take no experience.
    /// </summary>
    public static IEnumerable<ContentFault> EveryAccountLevelTakesExperience() =>
        from row in Tables.configAccountLevel.Records
        let before = Tables.configAccountLevel.Records.LastOrDefault(other => other.level < row.level)?.cumXP ?? 0
        where row.cumXP <= before
        select Tables.configAccountLevel.FaultIn(row, row.cumXP, $"is not more than the {before} of the level before");

    /// <summary>
    /// The level must be a row of the account levels; a number above the highest level fails just
    /// like 0.
    /// </summary>
    public static IEnumerable<ContentFault> EveryFeatureOpensAtALevelThatExists() =>
        from row in Tables.configFeatureUnlock.Records
        where !Tables.configAccountLevel.Has(row.level)
        select Tables.configFeatureUnlock.FaultIn(row, row.level, "is no account level, so the feature never opens");

    /// <summary>
    /// Starts from the enum, because a rank without a row could not be found by reading the rows.
    /// The number of the enum member is the key of the table.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRankIsInTheLeague() =>
        from rank in Enum.GetValues<UserRank>()
        where !Tables.configLeagueMatch.Has((int)rank)
        select Tables.configLeagueMatch.Lacks("rank", (int)rank, $"has no row, so a player cannot be {rank}");

    /// <summary>
    /// The same walk over the ranks for the season rewards, which are a separate table: a rank can
    /// be in the league and still lack its reward.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRankIsRewarded() =>
        from rank in Enum.GetValues<UserRank>()
        where !Tables.configLeaguesReward.Has((int)rank)
        select Tables.configLeaguesReward.Lacks("IdRanking", (int)rank, $"has no row, so a season brings nothing to {rank}");

    /// <summary>The result of a match shows a bar from the lowest points of the rank to the promotion.</summary>
    public static IEnumerable<ContentFault> EveryRankIsWideEnoughForItsBar() =>
        from rank in Tables.configLeagueMatch.Records
        where rank.rankPointRange.Split('-') is not [var low, var high]
            || !int.TryParse(low, out int lowest) || !int.TryParse(high, out _) || lowest >= rank.promotionPoint - 1
        select Tables.configLeagueMatch.FaultIn(rank, rank.rankPointRange,
            $"is no range like 100-249 that begins below the promotion at {rank.promotionPoint}");

    /// <summary>
    /// A negative id means that the season gives no frame, so it passes. 0 counts as a real id and
    /// must exist.
    /// </summary>
    public static IEnumerable<ContentFault> SeasonsGiveFramesThatExist() =>
        from reward in Tables.configLeaguesReward.Records
        where reward.IdFrameReward >= 0 && !Tables.configAvatarFrame.Has(reward.IdFrameReward)
        select Tables.configLeaguesReward.FaultIn(reward, reward.IdFrameReward, "is no avatar frame");

    public static IEnumerable<ContentFault> MatchmakingKnowsLowAndHighRanks()
    {
        // The fault gives the number of rows found, since no single row is to blame.
        if (Tables.configMatchmaking.Records.Count != 2)
            yield return Tables.configMatchmaking.Lacks("rows",
                Tables.configMatchmaking.Records.Count, "are not one for low and one for high ranks");
    }

    /// <summary>A tip is drawn by its number.</summary>
    public static IEnumerable<ContentFault> TipsAreNumberedFromOne() =>
        Tables.configTip.Records
            .Where((tip, place) => tip.id != place + 1)
            .Select(tip => Tables.configTip.FaultIn(tip, tip.id, "is out of order: tips are numbered from 1 on"));

    /// <summary>
    /// The required ranks are a pair, lowest and highest, so their count must be exactly 2, while
    /// the other lists need at least one entry.
    /// </summary>
    public static IEnumerable<ContentFault> EveryTournamentCanBePlayed() =>
        from cup in Tables.ConfigDailyTournament.Records
        where cup.hours.Count == 0 || cup.requireGems.Count == 0 || cup.RequireRanks.Count != 2 || cup.CrowRewards.Count == 0
        select Tables.ConfigDailyTournament.FaultIn(cup, cup.name,
            "needs sessions, fees, the lowest and the highest rank, and a crown reward for each win");

    /// <summary>
    /// Strings the sessions together and compares them with their sorted copy, which checks the
    /// order within and between sessions at once. 8-10 and 12-14 give 8 10 12 14 and pass; 8-12 and
    /// 10-14 give 8 12 10 14 and overlap. A session may end at 24, or begin at the hour when the
    /// last one ends. A cup without sessions passes here and is reported by
    /// EveryTournamentCanBePlayed.
    /// </summary>
    public static IEnumerable<ContentFault> SessionsOfATournamentFollowEachOther() =>
        from cup in Tables.ConfigDailyTournament.Records
        let hours = cup.hours.SelectMany(session => session).ToList()
        where cup.hours.Any(session => session.Count != 2) || !hours.SequenceEqual(hours.Order()) || hours.Any(hour => hour is < 0 or > 24)
        select Tables.ConfigDailyTournament.FaultIn(cup, string.Join(" ", hours), "are not pairs of rising hours of a day", "hours");

    /// <summary>
    /// NONE is a defined member of the enum, so IsDefined lets it through and it has to be refused
    /// by itself.
    /// </summary>
    public static IEnumerable<ContentFault> SocialPagesAreKnownAndSafeToOpen() =>
        from page in Tables.configSocialReward.Records
        where !Enum.IsDefined(page.SocialType) || page.SocialType == SocialType.NONE || !IsWebAddress(page.url)
        select Tables.configSocialReward.FaultIn(page, page.url, $"is no web address of a page with an id from 0 to 8 ({page.id})");

    /// <summary>
    /// Both tables are read for settings that hold for everybody, so what counts is whether there
    /// is a row at all. The clan table offers its row as a single record, which is null when there
    /// is none.
    /// </summary>
    public static IEnumerable<ContentFault> AccountsHaveTheirSettings()
    {
        if (Tables.configGlobalSetting.Records.Count == 0)
            yield return Tables.configGlobalSetting.Lacks("rows", 0, "are there, so every price and limit of an account is 0");

        if (Tables.configClan.record is null)
            yield return Tables.configClan.Lacks("rows", 0, "are there, so clans have no limits");
    }

    /// <summary>
    /// TryCreate answers false for null, empty or relative text instead of throwing, and the scheme
    /// is looked at only after it succeeds. Absolute addresses of other kinds, such as file: or
    /// mailto:, are refused by their scheme.
    /// </summary>
    private static bool IsWebAddress(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp);
}
