/*
 * Offers a button for each outside identity and first tries to log in with the one chosen. If that
 * finds an account, OnLoginSocialAccountSuccess compares it with the current one and closes, or
 * opens the dialog that lets the player choose. If the answer is AccountNotFound, Link ties the
 * identity to the current account instead. The loading screen goes up before the first request,
 * and each way out has to take it down again.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Start;

/// <summary>
/// Links the account to an outside identity, with which it can be found from another device. Where the identity has an account
/// already, the player is asked which of the two he wants.
/// </summary>
public sealed class PopupLogin : UIDialog
{
    private ButtonLoginComp btnLoginGPGS = null!, btnLoginGameCenter = null!, btnLoginFB = null!;

    private static UIManager UI => UIManager.Instance;

    protected override void Init()
    {
        btnLoginGPGS = new(GameAuthType.GOOGLE_PLAY, Terms.Translate("UI_LOGIN_PLATFORM"), Theme.Confirm, Signs.Trophy, OnClickedLoginGPGS);
        btnLoginGameCenter =
            new(GameAuthType.GAME_CENTER, Terms.Translate("UI_LOGIN_PLATFORM"), Theme.Confirm, Signs.Trophy, OnClickedLoginGameCenter);
        btnLoginFB = new(GameAuthType.FACEBOOK, Terms.Translate("UI_LOGIN_SOCIAL"), Theme.Calm, Signs.People, OnClickedLoginFB);

        ButtonLoginComp[] buttons = [btnLoginGPGS, btnLoginGameCenter, btnLoginFB];
        // A button decides in its constructor whether it is visible, so the buttons have to exist
        // before the advice can be chosen.
        string advice = Terms.Translate(buttons.Any(button => button.Visible) ? "UI_LOGIN_WHY" : "UI_LOGIN_NOT_AVAILABLE");

        Add(new DialogFrame(
            Terms.Translate("UI_LOGIN_TITLE"),
            [
                new ModelStand(new LiveFigurine("Hoardley")) { Height = 380 },
                new Label(advice) { Style = Theme.Text, Wraps = true, TextAlign = 0.5f, At = Anchor.Center },
                .. buttons,
            ])
        {
            Closed = CloseDialog,
        });

        // PopupSelectAccount posts this when the player moves to the account found. The button of
        // that way is marked as linked; if none matches, nothing happens.
        Listen(MessageType.OnSelectAccountSuccess, way => Array.Find(buttons, button => button.Way == way)?.LoadUI(true));
    }

    private void OnClickedLoginGPGS()
    {
        // Has to come before the check below, which ends the attempt before the preference is
        // changed or the loading screen shown.
        PlatformUtils.InitGPGS();

        if (!PlatformUtils.IsInitializedGPGS)
        {
            Fail();
            return;
        }

        // He asks for it himself now, whichever account he has chosen before.
        Canvas!.World.Preferences.Set(SaveTag.UseLoginUID, 0);
        UI.ShowLoading();

        // Two callbacks share the loading screen. The first takes it down only if the player is
        // not known; otherwise it stays until the second has led to a found account, a link or a
        // failure.
        PlatformUtils.ConnectGPGS(isKnown =>
        {
            if (!isKnown)
                UI.HideLoading();
        }, (found, error) =>
        {
            // AccountNotFound is no failure here: the identity is free, so it is linked, with a
            // server code that is asked for only now. Any other missing result ends in Fail.
            if (found is not null)
                OnLoginSocialAccountSuccess(found, GameAuthType.GOOGLE_PLAY);
            else if (error?.Code == ErrorCode.AccountNotFound)
                PlatformGames.Current.GetServerAuthCode(code => Link(btnLoginGPGS, new(IdentityKind.AndroidGames, code), "GooglePlay"));
            else
                Fail();
        });
    }

    private void OnClickedLoginGameCenter()
    {
        UI.ShowLoading();

        PFAuthManager.LoginWithGameCenter(found => OnLoginSocialAccountSuccess(found, GameAuthType.GAME_CENTER), error =>
        {
            // Other errors, or none given, only take the loading screen down; the player gets no
            // message on this way.
            if (error?.Code == ErrorCode.AccountNotFound)
                Link(btnLoginGameCenter, new(IdentityKind.IOSGames, PlatformGames.Current.UserId), "GameCenter");
            else
                UI.HideLoading();
        });
    }

    private void OnClickedLoginFB()
    {
        var network = VNFacebookAPI.Instance!;
        UI.ShowLoading();

        network.Login(isLoggedIn =>
        {
            if (!isLoggedIn)
            {
                UI.HideLoading();
                return;
            }

            // The same token serves twice: for the login, and for the link if the login finds no
            // account.
            string token = network.accessToken;
            QMAnalytic.ConnectFB(0);

            PFAuthManager.LoginWithFacebook(token, found => OnLoginSocialAccountSuccess(found, GameAuthType.FACEBOOK), error =>
            {
                if (error.Code == ErrorCode.AccountNotFound)
                    Link(btnLoginFB, new(IdentityKind.SocialNetwork, token), method: null);
                else
                    Fail();
            });
        });
    }

    /// <summary>
    /// The common end of the three ways once an account is found. If it is the one already in play
    /// there is nothing to choose, and the dialog closes. With no current player the ids differ,
    /// and the player is asked.
    /// </summary>
    private void OnLoginSocialAccountSuccess(LoginResult found, GameAuthType way)
    {
        UI.HideLoading();

        if (found.PlayFabId == VNPlayersManager.PlayerMe?.Id)
            CloseDialog();
        else
            UI.ShowDialog(UIDialogName.PopupSelectAccount, new ChooseAccountInfo(found, way));
    }

    /// <param name="method">What analytics call it; they do not hear of one without.</param>
    private void Link(ButtonLoginComp button, Identity identity, string? method) =>
        BackEnd.Instance.Call(BackEndCalls.Link, new(identity, ForceLink: true), _ =>
        {
            // Runs only after the back end has agreed, so a button never says linked while the
            // request is open or after it has failed.
            button.LoadUI(true);
            UI.HideLoading();

            if (method is not null)
                QMAnalytic.PlayerLinkedAccount(method);

            CloseDialog();
        }, error =>
        {
            RXDebug.LogError(error.ToString());
            Fail();
        });

    /// <summary>
    /// Static and internal, because PopupSelectAccount ends its own failed move with it too.
    /// </summary>
    internal static void Fail()
    {
        UI.HideLoading();
        UI.AddFloatingText(Engine.World.Current.Terms.Translate("UI_LOGIN_FAILED"));
    }
}

/// <summary>The button of one identity. Once that is linked it says so, and can no longer be pressed.</summary>
public sealed class ButtonLoginComp : Column
{
    /// <summary>
    /// Its visibility is also the state of the button: while it shows, Enabled gives false. LoadUI
    /// therefore changes both with one assignment.
    /// </summary>
    private readonly Label txtConnected;

    public ButtonLoginComp(GameAuthType way, string caption, Color color, char sign, Action pressed)
    {
        (Way, Width, Gap, Align, Visible) = (way, Length.Fill, 10, Anchor.Center, PlatformUtils.Offers(way));
        txtConnected = new Label(() => Terms.Translate("UI_LOGIN_CONNECTED")) { Style = Theme.Strong, Color = Theme.Good, Visible = false };

        Add(new TextButton(caption, color, sign)
        {
            Name = way.ToString(), Width = Length.Fill, Enabled = () => !txtConnected.Visible, Pressed = pressed,
        });

        Add(txtConnected);
    }

    public GameAuthType Way { get; }

    public void LoadUI(bool isConnected) => txtConnected.Visible = isConnected;
}
