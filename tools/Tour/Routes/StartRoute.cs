namespace Quellmark.Tour.Routes;

/// <summary>What somebody sees who starts the game for the first time.</summary>
public sealed class StartRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("first-frame", () => Player = Venue.Arrive("Ada")) { Settles = 0 },
        new("title", () => Player.Wait(2)),
    ];
}
