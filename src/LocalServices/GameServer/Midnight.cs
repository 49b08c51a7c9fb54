using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.LocalServices.GameServer;

/// <summary>Accounts catch up with the <see cref="Calendar"/> by themselves. Those who are there when it turns are told.</summary>
internal sealed class Midnight(Services services)
{
    private DateTime last = services.Now;

    public void Update()
    {
        var (before, now) = (last, services.Now);

        if (Calendar.VideoPeriodOf(now) <= Calendar.VideoPeriodOf(before))
            return;

        last = now;
        GameLink link = services.Link;
        link.Push(link.Online, MessageFromServerAPI.ADS_RESET_TIME_CHEST);

        if (now.Date == before.Date)
            return;

        services.Store.Transaction(() =>
        {
            foreach (var account in link.Online.Select(services.Accounts.Find).OfType<Account>())
            {
                services.Logins.Prolong(account.Id);
                link.PushBalances(account);
                link.PushRecords(account);
            }

            link.Push(link.Online, MessageFromServerAPI.DAILY_RESET);

            // The season's reward is in the mail.
            if (Calendar.SeasonOf(now) != Calendar.SeasonOf(before))
                link.Push(link.Online, MessageFromServerAPI.NOTI_UPDATE_INVENTORY);
        });
    }
}
