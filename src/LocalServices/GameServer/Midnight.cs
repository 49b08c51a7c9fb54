using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.LocalServices.GameServer;

/// <summary>
/// Accounts catch up with the <see cref="Calendar"/> by themselves. Those who are there when it turns are told, and also when the host
/// has put his date right: they go by it.
/// </summary>
internal sealed class Midnight(Services services)
{
    /// <summary>A clock that is wrong by less harms nobody.</summary>
    private static readonly TimeSpan tolerance = TimeSpan.FromSeconds(5);

    private DateTime last = services.Now;
    private double turnedAt = double.NegativeInfinity;

    /// <summary>
    /// Whether a press may still arrive that was meant for another day. It may also be later than midnight: the machine has slept, or its
    /// host has changed the date.
    /// </summary>
    public bool IsNear =>
        services.Now.Date != last.Date || services.Now.TimeOfDay < PFGlobalTradeOffer.ClosedFor
        || services.World.Clock.Seconds - turnedAt < PFGlobalTradeOffer.ClosedFor.TotalSeconds;

    public void Update()
    {
        var (before, now) = (last, services.Now);
        last = now;

        if (now.Date != before.Date)
            turnedAt = services.World.Clock.Seconds;

        GameLink link = services.Link;

        if (Calendar.VideoPeriodOf(now) > Calendar.VideoPeriodOf(before))
            link.Push(link.Online, MessageFromServerAPI.ADS_RESET_TIME_CHEST);

        if (now.Date == before.Date && (now - before).Duration() < tolerance)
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
