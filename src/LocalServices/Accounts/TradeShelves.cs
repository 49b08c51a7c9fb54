using Quellmark.Engine;

namespace Quellmark.LocalServices.Accounts;

/// <summary>
/// Remembers which day's trades a player sees. A request names one by its place alone, and it may be on its way when the day ends: it buys
/// what was seen.
/// </summary>
public sealed class TradeShelves(Clock clock)
{
    /// <summary>After midnight a press may still be on its way for this long.</summary>
    private static readonly TimeSpan longestWay = TimeSpan.FromSeconds(10);

    /// <summary>Nobody presses a new day's goods sooner than this after he has read of them.</summary>
    private static readonly TimeSpan timeToNotice = TimeSpan.FromSeconds(1);

    private readonly Dictionary<string, (DateTime Since, DateTime Before)> shown = [];

    /// <summary>He reads his account now, and with it today's trades.</summary>
    internal void Show(string playerId)
    {
        var (since, _) = shown.GetValueOrDefault(playerId);

        if (since.Date != clock.Utc.Date)
            shown[playerId] = (clock.Utc, since.Date);
    }

    internal DateTime DayShownTo(string playerId)
    {
        var (now, today) = (clock.Utc, clock.Utc.Date);
        var (since, before) = shown.GetValueOrDefault(playerId);
        var day = since.Date == today && now - since < timeToNotice ? before : since.Date;
        return day == today.AddDays(-1) && now - today < longestWay ? day : today;
    }

    /// <summary>He has bought something of yesterday. Whatever he presses now is of today.</summary>
    internal void Clear(string playerId) => shown[playerId] = (clock.Utc.Date, clock.Utc.Date);
}
