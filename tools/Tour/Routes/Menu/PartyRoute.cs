using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>A party from its empty seats to the search, as its host and as a guest see it.</summary>
public sealed class PartyRoute : Route
{
    private Player host = null!, guest = null!;

    public override IReadOnlyList<Station> Stations =>
    [
        new("new", () => Gather(Venue.Join("Ada"))),
        new("no-friends", () => Player.Press("Seat1")),
        new("friends", () =>
        {
            (host, guest) = (Evening.JoinRich("Wilhelmina"), Evening.JoinRich("Bartholomew", SocialRoute.Looks(3, 6)));
            Evening.Befriend(host.Id, guest.Id);
            Evening.Befriend(host.Id, Player.Id);
            Evening.Befriend(host.Id, Evening.Services.Running.Enrol("Dunstan", SocialRoute.Looks(9, 2)));
            Gather(host);
            host.Press("Seat1");
            host.Press("Bartholomew/Invite");
        }),
        new("banner", () => Player = guest) { Settles = 4 },
        new("guest", () => guest.Press("Invitation/Accept")) { Settles = 1.5 },
        new("searching", () =>
        {
            (Player = host).Press("InvitePopup/Close");
            host.Press("PopupPlayWithFriend/Battle");
        }) { Settles = 2 },
        new("full", () =>
        {
            host.Press("Cancel");

            foreach (var (i, name) in ((string[])["Cleo", "Eglantine", "Fitz", "Greta", "WWWWWWWWWWWW", "Ivo"]).Index())
                Invite(Evening.JoinRich(name, SocialRoute.Looks(5 + 2 * i, 1 + 4 * i)));
        }),
    ];

    private void Gather(Player player)
    {
        (Player = player).Press("Play");
        player.Press("Party");
    }

    private void Invite(Player friend)
    {
        Evening.Befriend(host.Id, friend.Id);
        host.Press("Seat7");
        host.Press($"{friend.Name}/Invite");
        friend.Press("Invitation/Accept");
        host.Press("InvitePopup/Close");
    }
}
