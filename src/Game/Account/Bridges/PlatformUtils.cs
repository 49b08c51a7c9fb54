using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>The few things that the game asks of a phone's platform.</summary>
public static class PlatformUtils
{
    /// <summary>How an account came about, as analytics hear it.</summary>
    public enum PlatformLoginType { ANDROID_DEVICE, GOOGLE_PLAY, IOS_DEVICE, GAME_CENTER }

    public static bool IsInitializedGPGS => Here.IsInitialized;

    private static State Here => World.Current.Get<State>();

    /// <summary>Whether the player can sign in this way here. The controls of the other ways are hidden.</summary>
    public static bool Offers(GameAuthType way) => way switch
    {
        GameAuthType.GOOGLE_PLAY => PlatformGames.Current.IsAvailable && Device.Current.Kind == DeviceKind.Android,
        GameAuthType.GAME_CENTER => PlatformGames.Current.IsAvailable && Device.Current.Kind == DeviceKind.IOS,
        _ => VNFacebookAPI.IsAvailable,
    };

    public static string GetAndroidDeviceId() => Here.DeviceId is "" ? Here.DeviceId = Device.Current.Id : Here.DeviceId;

    /// <summary>What follows the version of a package from a store, such as ".31".</summary>
    public static string GetBundleVersionCode() => Device.Current.VersionCode is { } code ? $".{code}" : "";

    public static void InitGPGS()
    {
        if (IsInitializedGPGS)
            return;

        try
        {
            PlatformGames.Current.Initialize();
            Here.IsInitialized = true;
        }
        catch (Exception failure)
        {
            World.Current.Log.Error($"InitGPGS Exception. {failure.Message}");
        }
    }

    /// <summary>
    /// Signs in to the game service and then looks for its account on the back end, unless the player has chosen another one or
    /// nobody wants to hear of it. Before <see cref="InitGPGS"/> has worked, nobody is called back.
    /// </summary>
    public static void ConnectGPGS(Action<bool> authCallback, Action<LoginResult?, BackEndError?>? loginCallback)
    {
        if (!IsInitializedGPGS)
            return;

        bool useLoginUID = World.Current.Preferences.GetInt(SaveTag.UseLoginUID) == 1;

        if (PlatformGames.Current.IsAuthenticated)
            Answered(true);
        else
            PlatformGames.Current.Authenticate(Answered);

        void Answered(bool isKnown)
        {
            if (!isKnown)
                World.Current.Log.Warning("Login GPGS Failed");

            authCallback(isKnown);
            Usher.Current.PlatformSignInFinished(isKnown);

            if (isKnown && !useLoginUID && loginCallback is not null)
                LoginGPGS(loginCallback);
        }
    }

    /// <summary>Looks at the account of the signed-in player, and never makes one.</summary>
    public static void LoginGPGS(Action<LoginResult?, BackEndError?> loginCallback) =>
        PlatformGames.Current.GetServerAuthCode(code => PFAuthManager.Login(
            new(new(IdentityKind.AndroidGames, code), CreateAccount: false), "LoginGPGS Failed: ", found => loginCallback(found, null),
            failure => loginCallback(null, failure)));

    private sealed class State
    {
        public bool IsInitialized;
        public string DeviceId = "";
    }
}
