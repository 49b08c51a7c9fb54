using Quellmark.Client.Start;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>
/// Ties the account to an outside identity from within the menu. Where that has another account, the player is asked which he
/// wants; until he has chosen, he stays in his own.
/// </summary>
public static class AccountLinks
{
    private static UIManager UI => UIManager.Instance;

    /// <param name="wasHisOwn">The identity leads to the account in which he is.</param>
    public static void LinkPlatform(Action? wasHisOwn = null)
    {
        PlatformUtils.InitGPGS();

        if (!PlatformUtils.IsInitializedGPGS)
        {
            PopupLogin.Fail();
            return;
        }

        UI.ShowLoading();
        World.Current.Preferences.Set(SaveTag.UseLoginUID, 0);

        PlatformUtils.ConnectGPGS(_ => UI.HideLoading(), (found, error) =>
        {
            if (found?.PlayFabId == VNPlayersManager.PlayerMe?.Id)
                wasHisOwn?.Invoke();
            else if (found is not null)
                Offer(found, GameAuthType.GOOGLE_PLAY);
            else if (error?.Code == ErrorCode.AccountNotFound)
                PlatformGames.Current.GetServerAuthCode(TakePlatformIdentity);
            else
                PopupLogin.Fail();
        });
    }

    /// <param name="linked">The identity belongs to his account now.</param>
    /// <param name="loggedIn">Comes before that: the network has let him in.</param>
    public static void LinkSocialNetwork(Action? linked = null, Action? loggedIn = null)
    {
        var network = VNFacebookAPI.Instance;

        network?.Login(isLoggedIn =>
        {
            if (!isLoggedIn)
                return;

            loggedIn?.Invoke();
            PFAuthManager.LinkFacebookAccount(network.accessToken, Linked, Refused);
        });

        void Linked()
        {
            QMAnalytic.PlayerLinkedAccount("Facebook");
            linked?.Invoke();
        }

        void Refused(BackEndError error)
        {
            if (error.Code == ErrorCode.LinkedAccountAlreadyClaimed)
                PFAuthManager.LoginWithFacebook(network!.accessToken, Found, _ => PopupLogin.Fail());
            else
                PopupLogin.Fail();
        }

        void Found(LoginResult found)
        {
            if (found.PlayFabId == VNPlayersManager.PlayerMe?.Id)
                linked?.Invoke();
            else if (found.Payload.PlayerProfile?.DisplayName is { Length: > 0 })
                Offer(found, GameAuthType.FACEBOOK);
        }
    }

    private static void TakePlatformIdentity(string code) => BackEnd.Instance.Call(
        BackEndCalls.Link, new(new(IdentityKind.AndroidGames, code), ForceLink: true), _ => QMAnalytic.PlayerLinkedAccount("GooglePlay"));

    private static void Offer(LoginResult found, GameAuthType way) =>
        UI.ShowDialog(UIDialogName.PopupSelectAccount, new ChooseAccountInfo(found, way));
}
