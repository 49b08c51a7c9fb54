/*
 * Follows a newcomer from the first frame through the login, then shows the other ways into an
 * account: a custom id, a package on the phone, and a link to the social network. Each new arrival
 * replaces Player, and the stations after it act on that one. The last station relies on the link
 * made by the one before it.
 */
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Account;

namespace Quellmark.Tour.Routes;

/// <summary>What somebody sees who starts the game for the first time, and the other ways into an account.</summary>
public sealed class StartRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("first-frame", () => Player = Venue.Arrive("Ada")) { Settles = 0 },
        new("climbing", () => Player.Wait(1.4)) { Settles = 0 },
        new("login", () => Player.WaitUntil(() => Player.Reads("Counting the pieces"), "the login")) { Settles = 0.1 },
        new("nothing-to-link", () =>
        {
            // The links can only be shown over the menu, so the login has to finish first.
            Player.WaitForMenu();
            OpenLinks();
        }),
        new("other-account", () =>
        {
            Player = Venue.Arrive("Bo");
            Player.Press("OtherAccount");
            Player.Type("CustomId", "second breakfast");
        }) { Settles = 2 },
        new("permission", () => Player = Evening.Arrive("Cy", new Phone("Cy") { Package = ("game.apk", 1000) }.PutUnder)) { Settles = 2.5 },
        new("link", () =>
        {
            Player = Evening.Join("Wilhelmina", new Phone("Wilhelmina").PutUnder);
            Evening.Services.MakeRich(Player.Id);
            OpenLinks();
            Player.Press("FACEBOOK");
            // The popup must have closed before it is opened again, or the second opening would
            // not show the state after linking.
            Player.WaitUntilGone("PopupLogin");
            OpenLinks();
        }),
        new("found-account", () =>
        {
            // Di holds a phone of the same name as the one just linked to Wilhelmina's account, so
            // the same button now ends in a choice between accounts.
            Player = Evening.Join("Di", new Phone("Wilhelmina").PutUnder);
            OpenLinks();
            Player.Press("FACEBOOK");
            Player.WaitFor("PopupSelectAccount");
        }),
    ];

    private void OpenLinks() => Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupLogin));
}
