using Quellmark.Client.Menu;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Harness;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Tour;

/// <summary>The small dialogs of the menu: name, profile, settings with all that hangs on them, and the question for stars.</summary>
public sealed class SettingsRoute : Route
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("first-name", () =>
        {
            Player = Venue.Join("Guest4711");
            Player.Type("Input", "Ada");
        }),
        new("named", () => Player.Press("ChangeFree")),
        new("profile-new", () =>
        {
            Player.Press("OK");
            Player.Press("Profile");
        }),
        new("second-name", () => Player.Press("ChangeName")),
        new("settings", () =>
        {
            Player.Press("PopupChangeName/Close");
            Player.Press("PopupProfile/Close");
            Player.Press("Settings");
        }),
        new("language", () => Player.Press("Language")),
        new("credits", () =>
        {
            Player.Back();
            Player.Press("Credits");
        }),
        new("licences", () => Player.Wait(11)),
        new("profile-rich", () =>
        {
            Player = Evening.JoinRich("WWWWWWWWWWWW", Season, OnPhoneWithPages);
            Player.Press("Profile");
        }),
        new("settings-phone", () =>
        {
            Player.Back();
            Player.Press("Settings");
        }),
        new("rate-ask", () =>
        {
            Player.Back();
            Player.Do(() => PopupRateGame.Offer());
        }),
        new("rate-stars", () => Player.Press("Like")),
        new("rate-feedback", () =>
        {
            Player.Back();
            Player.Wait(0.5);
            Player.Do(() => PopupRateGame.Offer());
            Player.Press("Dislike");
        }),
    ];

    private static void Season(Account account)
    {
        account.Common.kingUsed = [.. Enumerable.Range(1, 4).Select(id => new PFKingUsed { id = id, c = id })];
        account.Common.chessUsed = [.. Enumerable.Range(1, 8).Select(id => new PFChessUsed { id = 6 * id, c = id })];
        (account[PFConstants.STAT_KING_EQUIPPED], account[PFConstants.STAT_ARENA_EQUIPPED]) = (4, 2);
        (account[PFConstants.STAT_AVATAR_EQUIPPED], account[PFConstants.STAT_AVATAR_FRAME_EQUIPPED]) = (6, 5);
    }

    private static void OnPhoneWithPages(World world)
    {
        const string Page = "http://127.0.0.1/page";

        new Phone("Wilhelmina").PutUnder(world);
        world.Set(world.Get<Deployment>() with
        {
            linkTermOfService = Page, linkPrivacyPolice = Page, linkSupport = Page, linkFacebook = Page, linkYouTube = Page,
            linkDiscord = Page,
        });
    }
}
