using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>
/// Every way of logging in. What the device knows by itself makes the account that it finds the player's. An outside identity only
/// looks at its account (<see cref="BackEnd.LookAt"/>): it may be another one, and the player has not chosen it yet.
/// </summary>
public static class PFAuthManager
{
    public static void LoginWithCustomID(string customId, Action<LoginResult>? success, Action<BackEndError>? error) =>
        Enter(new(IdentityKind.CustomId, customId), "LoginWithCustomID Failed: ", success, error);

    public static void LoginWithAndroidDevice(Action<LoginResult>? success, Action<BackEndError>? error) =>
        Enter(new(IdentityKind.AndroidDevice, PlatformUtils.GetAndroidDeviceId()), "LoginWithAndroidDeviceID Failed: ", success, error);

    public static void LoginWithIOSDevice(Action<LoginResult>? success, Action<BackEndError>? error) =>
        Enter(new(IdentityKind.IOSDevice, Device.Current.Id), "LoginWithIOSDeviceID Failed: ", success, error);

    /// <summary>When the platform does not know its user, <paramref name="error"/> hears null and the back end is not asked.</summary>
    public static void LoginWithGameCenter(Action<LoginResult>? success, Action<BackEndError?>? error) =>
        PlatformGames.Current.Authenticate(isKnown =>
        {
            if (!isKnown)
            {
                error?.Invoke(null);
                return;
            }

            Identity user = new(IdentityKind.IOSGames, PlatformGames.Current.UserId);

            Login(new(user, CreateAccount: true), "LoginWithGameCenter Failed: ", success, failure =>
            {
                PlayFabErrorHandler.HandlePlayFabError(failure);
                error?.Invoke(failure);
            });
        });

    /// <summary>Never makes an account: for an identity without one it fails with <see cref="ErrorCode.AccountNotFound"/>.</summary>
    public static void LoginWithFacebook(string accessToken, Action<LoginResult>? success, Action<BackEndError>? error) =>
        Login(new(new(IdentityKind.SocialNetwork, accessToken), CreateAccount: false), "LoginWithFacebook Failed! ", success, error);

    /// <summary>Does not take the identity from another account.</summary>
    public static void LinkFacebookAccount(string accessToken, Action? success, Action<BackEndError>? error) =>
        BackEnd.Instance.Call(
            BackEndCalls.Link, new(new(IdentityKind.SocialNetwork, accessToken), ForceLink: false), _ => success?.Invoke(),
            Logged("LinkFacebookAccount Failed! ", error));

    public static void LogoutAccount() => BackEnd.Instance.Forget();

    internal static void Login(LoginRequest login, string failed, Action<LoginResult>? success, Action<BackEndError>? error) =>
        BackEnd.Instance.LookAt(login, found => success?.Invoke(found), Logged(failed, error));

    private static void Enter(Identity identity, string failed, Action<LoginResult>? success, Action<BackEndError>? error) =>
        Login(new(identity, CreateAccount: true), failed, found =>
        {
            BackEnd.Instance.Enter(found);
            success?.Invoke(found);
        }, error);

    // A refused login is no fault of the program: the caller has an answer to it.
    private static Action<BackEndError> Logged(string failed, Action<BackEndError>? error) => failure =>
    {
        World.Current.Log.Warning(failed + failure);
        error?.Invoke(failure);
    };
}
