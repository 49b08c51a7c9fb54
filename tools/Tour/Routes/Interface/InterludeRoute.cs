using Quellmark.Game.Account;

namespace Quellmark.Tour;

/// <summary>The interlude that stands in for a rewarded video, at three moments of each act.</summary>
public sealed class InterludeRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        .. Enumerable.Range(1, 3).SelectMany(number => (Station[])
        [
            new($"curtain-{number}", Show) { Settles = 0.2 },
            new($"act-{number}", () => { }) { Settles = 1.15 },
            new($"bow-{number}", () => { }) { Settles = 1.1 },
        ]),
    ];

    private void Show()
    {
        Player ??= Venue.Join("Ada");
        Player.WaitUntilGone("Interlude");
        Player.Do(() => VideoAdsManager.Instance!.ShowAd(_ => { }));
    }
}
