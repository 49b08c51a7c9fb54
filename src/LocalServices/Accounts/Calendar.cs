using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Accounts;

/// <summary>
/// What the passing of time does to an account. Nothing runs at midnight: an account catches up whenever it is read, so days and seasons
/// also end while the services do not run.
/// </summary>
public static class Calendar
{
    /// <summary>The time after which the videos for the free chest may be watched anew.</summary>
    public static readonly TimeSpan VideoPeriod = TimeSpan.FromHours(6);

    private static readonly TimeSpan season = TimeSpan.FromDays(28);
    private static readonly DateTime firstMonday = new(2025, 12, 29, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The number of the season, from 1.</summary>
    public static int SeasonOf(DateTime time) => (int)Math.Floor((time - firstMonday) / season) + 1;

    public static DateTime EndOfSeason(DateTime time) => firstMonday + SeasonOf(time) * season;

    /// <summary>The weeks of the season that are over.</summary>
    public static int WeeksPlayed(DateTime time) => (time - (EndOfSeason(time) - season)).Days / 7;

    public static long VideoPeriodOf(DateTime time) => time.Ticks / VideoPeriod.Ticks;

    internal static void Renew(Account account, DateTime now)
    {
        if (account.RenewedAt > now.AddDays(1))
            ComeBack(account, now);

        // Every day and season begins together with a period, so within one there is nothing to do. A clock that is set back gives
        // nothing twice.
        if (VideoPeriodOf(now) <= VideoPeriodOf(account.RenewedAt))
            return;

        account[STAT_ADS_REDUCE_TIME_CHEST] = 0;

        if (now.Date > account.RenewedAt.Date)
            BeginDay(account, now.Date);

        ChangeSeason(account, now);
        account.RenewedAt = now;
    }

    /// <summary>
    /// The machine had a date far ahead. Without this the account would get no crowns, deals or rewards until it comes; so the present
    /// day begins anew.
    /// </summary>
    private static void ComeBack(Account account, DateTime now)
    {
        BeginDay(account, now.Date);
        ChangeSeason(account, now);
        account.RenewedAt = now;

        if (Utils.GetTimeSpanByTotalSeconds(now, account.Common.tfc) > ConfigGlobalSetting.timeFreeChest)
            account.Common.tfc = Utils.TimeText(now.AddSeconds(ConfigGlobalSetting.timeFreeChest));
    }

    private static void BeginDay(Account account, DateTime day)
    {
        string tomorrow = Utils.TimeText(day.AddDays(1));

        account.Grant(CROWN_FILL, Math.Max(ConfigGlobalSetting.maxCrown - account.Holds(CROWN_FILL), 0));
        account[STAT_ADS_WOODEN_CHEST] = account[STAT_EXCHANGED_ITEM_1] = account[STAT_EXCHANGED_ITEM_2] = 0;
        account.Common.tcf = account.Common.twc = tomorrow;
        account.Common.dailyDeal = DailyDeals.Draw(account, day);
        account.Tournament = new PFTournamentModel();

        account.OnlineReward = new PFUserOnlineReward
        {
            rewards = Slots(isForVideo: false, from: ""),
            adsRewards = Slots(isForVideo: true, from: Utils.TimeText(day)),
            nextTimeRefreshList = tomorrow,
        };
    }

    /// <summary>
    /// Who stays away for several seasons is rewarded for the one that he played, and falls once. The machine's date may have been wrong
    /// meanwhile: he stands at least as high as before in this season, and as after a fall from the one before.
    /// </summary>
    private static void ChangeSeason(Account account, DateTime now)
    {
        int left = SeasonOf(account.RenewedAt), next = SeasonOf(now);

        if (next == left)
            return;

        var standing = account.Seasons[left] = new LeagueStanding(account[STAT_RANK], account[STAT_RANK_POINT]);

        if (next > left)
        {
            if (Catalog.FindSeasonBox(standing.Rank) is { } box)
                account.Send(box, now);

            standing = Fall(standing);
        }

        var last = account.Seasons.Keys.Where(number => number < next).OrderDescending().Take(1);
        LeagueStanding[] earned =
            [standing, account.Seasons.GetValueOrDefault(next, standing), .. last.Select(number => Fall(account.Seasons[number]))];
        account[STAT_RANK] = earned.Max(one => one.Rank);
        account[STAT_RANK_POINT] = earned.Max(one => one.Points);
    }

    private static LeagueStanding Fall(LeagueStanding from)
    {
        var tables = QMConfigManager.Tables;
        int points = Math.Min(from.Points, tables.configLeaguesReward.GetConfigById(from.Rank)?.SeasonReset ?? 0);
        int reached = tables.configLeagueMatch.Records.Count(league => league.promotionPoint <= points);
        return new LeagueStanding(Math.Min(from.Rank, reached), points);
    }

    private static List<PFOnlineRewardInfo> Slots(bool isForVideo, string from) =>
    [
        .. ServicesContent.Tables.Track(isForVideo).Select((slot, index) =>
        {
            int Amount(string id) => slot.goods.Where(goods => goods.Id == id).Sum(goods => goods.Amount);

            return new PFOnlineRewardInfo
            {
                idx = index,
                t = from,
                rId = slot.chest,
                ge = Amount(GEM),
                gold = Amount(GOLD),
                cr = Amount(CROWN),
                bExp = Amount(Boosters.Exp),
                bCrown = Amount(Boosters.Crown),
            };
        }),
    ];
}
