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
        last = now;

        if (Calendar.VideoPeriodOf(now) <= Calendar.VideoPeriodOf(before))
            return;

        GameLink link = services.Link;
        link.Push(link.Online, MessageFromServerAPI.ADS_RESET_TIME_CHEST);

        if (now.Date == before.Date)
            return;

        services.Store.Transaction(() =>
        {
            foreach (string playerId in link.Online)
                services.Logins.Prolong(playerId);

            // Everything of theirs may be another, so they read it all anew.
            link.Push(link.Online, MessageFromServerAPI.DAILY_RESET);
        });
    }
}
