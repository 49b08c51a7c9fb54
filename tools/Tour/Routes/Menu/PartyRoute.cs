/*
 * Plays a party from both sides: Player is first the host who invites friends and searches for a
 * match, then a guest in another player's party. Invite is the step they share, and it needs a
 * host who already sits in the party's room. Rich tours add a station that fills the room, which
 * cancels the search itself, so later stations must cope with both cases.
 */
namespace Quellmark.Tour;

/// <summary>A party from its empty seats to the search, as its host sees it, and then as a guest.</summary>
public sealed class PartyRoute : AccountRoute
{
    private static readonly string[] crowd = ["Cleo", "Eglantine", "Fitz", "Greta", "WWWWWWWWWWWW", "Ivo"];

    /// <summary>
    /// Holds the invited guest from the friends station on, until the banner station puts in a new
    /// player who is the host.
    /// </summary>
    private Player friend = null!;

    public override IReadOnlyList<Station> Stations =>
    [
        new("alone", () => Join().Walk("Play", "Party")),
        .. IfNew(new Station("no-friends", () => Player.Press("Seat1"))),
        new("friends", () =>
        {
            // The popup is open only if the no-friends station ran, so the press is allowed to
            // find nothing.
            Player.TryPress("InvitePopup/Close");
            Evening.Befriend(Player.Id, Evening.Services.Running.Enrol("Dunstan", Looks(9, 2)));
            Invite(Player, friend = Evening.JoinRich("Bartholomew", Looks(3, 6)));
        }),
        new("searching", () =>
        {
            // The friend must accept before the search starts, and the bystander joins so that
            // somebody else is there as well.
            friend.Press("Invitation/Accept");
            JoinBystander();
            Player.Walk("InvitePopup/Close", "PopupPlayWithFriend/Battle");
        }) { Settles = 2 },
        .. IfRich(new Station("full", Fill)),
        new("leave", () =>
        {
            // After Fill the search is already cancelled, so this button may be missing.
            Player.TryPress("Cancel");
            Player.Press("PopupPlayWithFriend/Close");
        }),
        new("banner", () =>
        {
            Player.Press("Yes");
            friend = Evening.JoinRich("Hortense", Looks(11, 12));
            friend.Walk("Play", "Party");
            Invite(friend, Player);
        }) { Settles = 4 },
        new("guest", () => Player.Press("Invitation/Accept")) { Settles = 1.5 },
    ];

    /// <summary>
    /// They are befriended first, because the invitation is pressed on the row that carries the
    /// guest's name. Seat7 is pressed for each guest, so it has to stay free until the last one.
    /// </summary>
    private void Invite(Player host, Player guest)
    {
        Evening.Befriend(host.Id, guest.Id);
        host.Walk("Seat7", $"{guest.Name}/Invite");
    }

    /// <summary>
    /// Ends the search, then seats the crowd one by one. With the host and the first friend, six
    /// guests make eight players.
    /// </summary>
    private void Fill()
    {
        Player.Press("Cancel");

        foreach (var (i, name) in crowd.Index())
        {
            // The numbers spread the guests' looks: the first gets 5 and 1, the sixth 15 and 21.
            var guest = Evening.JoinRich(name, Looks(5 + 2 * i, 1 + 4 * i));

            Invite(Player, guest);
            guest.Press("Invitation/Accept");
            Player.Press("InvitePopup/Close");
        }
    }
}
