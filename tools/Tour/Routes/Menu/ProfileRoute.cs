using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Account;

namespace Quellmark.Tour;

/// <summary>Who the player is: his name, his card, the ways to keep his account, and how he learns that he has lost it.</summary>
public sealed class ProfileRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        .. IfNew(
            new("first-name", () => Join(name: "Guest4711").Type("Input", "Ada")),
            new("named", () => Player.Press("ChangeFree"))),
        new("card", IsRich
            ? () => Join(account => account[PFConstants.STAT_COUNT_CHANGE_NAME] = 1, name: "WWWWWWWWWWWW").Press("Profile")
            : () => Player.Walk("OK", "Profile")),
        new("another-name", () => Player.Press("ChangeName")),
        new("links", () => OpenLinks("Bob")),
        new("found-account", () =>
        {
            Player.Press("FACEBOOK");
            Player.WaitUntilGone("PopupLogin");
            OpenLinks("Cyril");
            Player.Press("FACEBOOK");
            Player.WaitFor("PopupSelectAccount");
        }),
        new("ban", () =>
        {
            Evening.Services.Ban(Player.Id, days: IsRich ? 400 : 0.1);
            Player = Evening.Restart(Player);
            Player.WaitFor("PopupUserBanned");
        }),
    ];

    /// <summary>On a phone that is known to the social network as Bob's.</summary>
    private void OpenLinks(string name) =>
        Join(equip: new Phone("Bob").PutUnder, name: name).Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupLogin));
}
