using Quellmark.Client.Menu;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Tour;

/// <summary>The settings with all that hangs on them, and the question for stars. The rich account is on a phone, which has more.</summary>
public sealed class SettingsRoute : AccountRoute
{
    public override IReadOnlyList<Station> Stations =>
    [
        new("options", () => Join(equip: IsRich ? OnPhoneWithPages : null).Press("Settings")),
        new("language", () => Player.Press("Language")),
        new("credits", () => BackTo("Credits")),
        .. IfNew(new Station("licences", () => Player.Wait(11))),
        new("rate-ask", () =>
        {
            // Nobody is asked before his second match.
            Join(account => account[PFConstants.STAT_TOTAL_MATCHES] += 2, OnPhoneWithPages, "Greta");
            Player.Do(() => PopupRateGame.Offer());
        }),
        IsRich ? new("rate-stars", () => Player.Press("Like")) : new("rate-feedback", () => Player.Press("Dislike")),
    ];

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
