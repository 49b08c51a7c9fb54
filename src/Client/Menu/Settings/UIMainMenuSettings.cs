/*
 * Builds the settings dialog of the main menu from three lists: switches and a door from Options,
 * sign-in switches from Links, and buttons for web pages from Pages. Links and Pages leave out
 * what is not offered or has no address. The number of rows then decides between a plain frame
 * with a picture and a tall one that scrolls. Option switches write through PlayerOptions, while
 * sign-in switches go to AccountLinks or sign out.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// The player's options, the ways to keep his account, and the pages about the game. What leads nowhere here is not shown.
/// </summary>
public sealed class UIMainMenuSettings : UIDialog
{
    // More than a window holds is scrolled.
    private const int MostRowsAtRest = 7;

    public void OnClickLanguageSetting() => UIManager.Instance.ShowDialog(UIDialogName.PopupLanguageSetting);

    public void OnClickCredits() => UIManager.Instance.ShowDialog(UIDialogName.Credits);

    protected override void Init()
    {
        var vertical = new Column { Width = Length.Fill, Gap = Theme.Gap, Padding = 8 };

        foreach (var row in Options().Concat(Links()))
            vertical.Add(row);

        var pages = new VNUIGrid { Width = Length.Fill, Columns = 3, Gap = Theme.Gap, Margin = new Edges(0, 12, 0, 0) };

        foreach (var page in Pages())
            pages.Add(page);

        vertical.Add(Door("Credits", Signs.Heart, Theme.Battle.Darker(0.1f), "UI_CREDITS", "", OnClickCredits));
        pages.Visible = pages.Children.Count > 0;
        vertical.Add(pages);
        // Runs after links, credits and pages are in, as it counts them. Options gives six rows, a
        // hidden notch row included, and the credits make seven. Two pages add 2 / 3 = 0, so 7 is
        // not above the limit and nothing scrolls; a third page or one sign-in row makes 8, and
        // the dialog becomes tall.
        bool isLong = vertical.Children.Count(row => row is SettingRow) + pages.Children.Count / pages.Columns > MostRowsAtRest;
        string version = Canvas!.World.Get<Deployment>().buildVersion;

        Add(new DialogFrame(
            Terms.Translate("UI_SETTINGS"),
            new Showpiece("emote_tea", size: 220) { Margin = new Edges(0, 0, 0, -16), Visible = !isLong },
            isLong ? new ShadedScroll { Width = Length.Fill, Height = Length.Fill, Children = { vertical } } : vertical,
            new Label($"{ScriptLocalization.UI_VERSION} {version}") { Style = Theme.Small, Color = Theme.Faint, At = Anchor.Center })
        {
            IsTall = isLong,
            Closed = CloseDialog,
        });
    }

    /// <summary>
    /// The control is a Row and no toggle, so SettingRow's constructor gives the line no press of
    /// its own; Pressed is set here. An empty value leaves just the arrow to be seen.
    /// </summary>
    private static SettingRow Door(string name, char sign, Color color, string term, string value, Action opened) =>
        new(name, sign, color, term, new Row
        {
            Gap = Theme.Gap,
            Align = Anchor.Center,
            Children =
            {
                new Label(value) { Style = Theme.Strong, Color = Theme.Gold },
                new Pictogram(Signs.Next) { Style = Theme.Strong, Color = Theme.Faint },
            },
        })
        {
            Pressed = opened,
        };

    private IEnumerable<SettingRow> Options()
    {
        var notch = SettingRow.Of(PlayerOptions.Notch, "Notch", Signs.Phone, Theme.Quiet, "UI_SETTING_NOTCH");
        // For this option a stored 0 means on and the usual 1 means off. SettingRow.Of goes
        // through IsOn and Set, so the row need not know.
        var layout = SettingRow.Of(PlayerOptions.OtherLayout, "Layout", Signs.Layout, Theme.Secondary, "UI_SETTING_LAYOUT");

        // Only screens that are taller than the usual have a notch. A pixel's rounding makes none.
        notch.VisibleWhen = () => Canvas!.Size.Y > Canvas.PortraitHeight + 8;
        layout.Add(new NewMark(() => UINotificationManager.Instance._MainMenuSetting.AmountUnRead > 0) { Offset = new(-30, -24) });

        return
        [
            SettingRow.Music(), SettingRow.SFX(), SettingRow.AutoCombination(), layout, notch,
            Door("Language", Signs.Globe, Theme.Confirm, "UI_LANGUAGE", Terms.Translate("UI_CURRENT_LANGUAGE"), OnClickLanguageSetting),
        ];
    }

    private IEnumerable<SettingRow> Links()
    {
        if (PlatformUtils.Offers(GameAuthType.GOOGLE_PLAY))
        {
            // The switch shows whether he is signed in, not what was pressed: SwitchOf reads the
            // state again and again, so after a failed sign-in it goes back to off.
            var toggleGPGS = SettingRow.SwitchOf(() => PlatformGames.Current.IsAuthenticated, OnGPGSToggleChanged);
            yield return new("PlatformLink", Signs.Trophy, Theme.Confirm, "UI_LOGIN_PLATFORM", toggleGPGS);
        }

        if (PlatformUtils.Offers(GameAuthType.FACEBOOK))
        {
            var toggleFB = SettingRow.SwitchOf(() => VNFacebookAPI.Instance is { IsLogged: true }, OnFBToggleChanged);
            yield return new("SocialLink", Signs.People, Theme.Calm, "UI_LOGIN_SOCIAL", toggleFB);
        }
    }

    private IEnumerable<Element> Pages()
    {
        var links = Canvas!.World.Get<Deployment>();

        (string Name, string Term, string Address, Action? Open)[] pages =
        [
            ("TermOfService", "UI_PAGE_TERMS", links.linkTermOfService, null),
            ("PrivacyPolice", "UI_PAGE_PRIVACY", links.linkPrivacyPolice, null),
            ("Help", "UI_PAGE_HELP", links.linkSupport, null),
            ("SocialPage", "UI_PAGE_SOCIAL", links.linkFacebook, () => VNFacebookAPI.Instance?.OpenFacebookPage()),
            ("VideoChannel", "UI_PAGE_VIDEOS", links.linkYouTube, null),
            ("Community", "UI_PAGE_COMMUNITY", links.linkDiscord, null),
        ];

        // The address decides whether a button exists, even for the social page, which then opens
        // through its own action. The others hand their address to the device.
        return pages.Where(page => page.Address.Length > 0).Select(page => new TextButton(Terms.Translate(page.Term), Theme.Quiet)
        {
            Name = page.Name, Width = Length.Fill, Height = 100, Padding = 16,
            Pressed = page.Open ?? (() => Device.Current.OpenUrl(page.Address)),
        });
    }

    // Switching off only signs out here: the account keeps its link.
    private void OnGPGSToggleChanged(bool isOn)
    {
        // An identity that already leads to his account closes this dialog. One with another
        // account brings up the choice between the two, and one without an account is linked to
        // his.
        if (isOn)
            AccountLinks.LinkPlatform(wasHisOwn: CloseDialog);
        else
            PlatformGames.Current.SignOut();
    }

    private static void OnFBToggleChanged(bool isOn)
    {
        if (isOn)
            AccountLinks.LinkSocialNetwork();
        else
            VNFacebookAPI.Instance?.Logout();
    }
}
