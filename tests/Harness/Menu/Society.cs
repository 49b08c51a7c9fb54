using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Harness;

/// <summary>What has to be arranged before players can meet: friendships, the hour of the day, pages to follow.</summary>
public static class Society
{
    private const string Pages = "\n0\ticon_surprise\tgem_pack3\tUI_LOGIN_SOCIAL\t50\t"
        + "\n1\ta_chat_vip\tgem_pack2\tUI_PAGE_SOCIAL\t25\thttps://example.org/page"
        + "\n3\ticon_stats_amorresist\tgem_pack1\tUI_PAGE_HELP\t10\thttps://example.org/help";

    public static void Befriend(this Evening evening, string one, string other)
    {
        evening.Services.Running.Friends.TryAsk(one, other);
        evening.Services.Running.Friends.TryAsk(other, one);
    }

    /// <summary>Sets the services' clock to an hour of their day. A client hears of it at its next login.</summary>
    public static void SetHour(this Evening evening, double hour) =>
        evening.Services.World.Clock.SetDate(evening.Services.Running.Now.Date.AddHours(hour));

    /// <summary>Gives a program three pages that reward a visit; the game's own table has none.</summary>
    public static void OfferPages(World world) =>
        world.Set(world.Find<GameTables>()! with { configSocialReward = new(TableText.FromLines("", Pages)) });

    /// <summary>Any experience takes an account to this level.</summary>
    public static Action<Account> JustBelow(int level) => account => (account[PFConstants.STAT_LEVEL], account[PFConstants.STAT_EXP]) =
        (level - 1, QMConfigManager.Tables.configAccountLevel.GetConfigByLevel(level - 1)!.cumXP - 1);

    /// <summary>Puts an account into the first tournament.</summary>
    public static Action<Account> Run(int wins, bool isLost = false) => account =>
        account.Tournament.daily = new PFDailyTournamentModel
        {
            curId = 1, joinCount = 1, winCount = wins, point = 7 * wins, isLosed = isLost,
        };
}
