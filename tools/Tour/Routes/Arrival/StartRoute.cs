/*
 * Takes a newcomer from the first frame to the menu, then puts another client in his place for
 * each further way into an account, and at last peeks at bare lock components. The first four
 * stations share one client, so their order matters: each goes on where the last stopped. The
 * stations "permission" and "linked" need the simulation, since Evening throws among real
 * processes.
 */
using Quellmark.Client;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;

namespace Quellmark.Tour;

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
        new("linked", () =>
        {
            Player = Evening.Join("Wilhelmina", new Phone("Wilhelmina").PutUnder);
            OpenLinks();
            Player.Press("FACEBOOK");
            // The old dialog has to be gone before it is opened again, for the picture is of the
            // one that opens once the account is linked.
            Player.WaitUntilGone("PopupLogin");
            OpenLinks();
        }),
        new("locks", () => Player = Venue.Peek(world => world.Display.SceneLayer.Add(Locks()))),
    ];

    private static Column Locks() => new()
    {
        Width = Length.Fill,
        Height = Length.Fill,
        Box = Theme.Ground,
        Padding = 60,
        Gap = 80,
        Align = Anchor.Center,
        Children =
        {
            new FeatureUnlockComponent("PlayWithFriend", new TextButton("Open", Theme.Confirm, Signs.People) { Width = 600 }),
            new FeatureUnlockComponent("DailyTournament", new TextButton("Tournament", Theme.Primary, Signs.Trophy) { Width = 600 }),
            new FeatureUnlockComponent("Trade", new Element { Width = Length.Fill, Height = 420 }),
        },
    };

    /// <summary>
    /// Shows the dialog by name through the UI manager, so no button of the menu has to lead there.
    /// </summary>
    private void OpenLinks() => Player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupLogin));
}
