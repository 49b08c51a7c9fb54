using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

/// <summary>Logs the player in to the social network, and keeps what the back end needs to know him by it.</summary>
public sealed class VNFacebookAPI : ManualSingletonMono<VNFacebookAPI>
{
    private bool leftApp;

    /// <summary>Whether this machine has the network at all. Without it its controls are hidden.</summary>
    public static bool IsAvailable => SocialNetwork.Current.IsAvailable;

    /// <summary>This and the token are those of the last login that has worked; empty before it.</summary>
    public string fbid { get; private set; } = "";

    public string accessToken { get; private set; } = "";

    public bool IsLogged => Network is { IsInitialized: true, User: not null };

    private static SocialNetwork Network => SocialNetwork.Current;

    public void InitializeFB()
    {
        if (!Network.IsInitialized)
            Network.Initialize(Activate, isShown => World.Clock.TimeScale = isShown ? 1 : 0);
    }

    /// <summary>Answers exactly once.</summary>
    public void Login(Action<bool> callback)
    {
        if (!Network.IsInitialized)
        {
            World.Log.Error("FB not Initialized");
            callback(false);
        }
        else if (Network.User is { } known)
        {
            callback(Take(new SocialLogin(known)));
        }
        else
        {
            Network.LogIn(["public_profile", "email"], login => callback(Take(login)));
        }
    }

    public void Logout()
    {
        if (Network.IsInitialized)
            Network.LogOut();
    }

    /// <summary>Opens the game's page in the network's own app, or in the browser when no app has come to the front.</summary>
    public void OpenFacebookPage() => StartRoutine(OpenPage());

    protected override void OnCreated()
    {
        World.FocusChanged += NoteLeaving;
        InitializeFB();
    }

    protected override void OnDestroyed() => World.FocusChanged -= NoteLeaving;

    private static void Activate()
    {
        if (Network.IsInitialized)
            Network.LogAppEvent("activate_app", []);
    }

    private void NoteLeaving(bool hasFocus) => leftApp = true;

    private bool Take(SocialLogin login)
    {
        if (!string.IsNullOrEmpty(login.Error))
        {
            World.Log.Error($"Error - Check log for details: {login.Error}");
            return false;
        }

        if (login.User is null)
        {
            World.Log.Warning("Cancelled - Check log for details");
            return false;
        }

        (fbid, accessToken) = login.User;
        World.Log.Info("Login FB Success");
        return true;
    }

    private IEnumerator<Wait> OpenPage()
    {
        var links = World.Get<Deployment>();

        leftApp = false;
        Device.Current.OpenUrl(links.linkFacebook_App);
        yield return Wait.RealSeconds(1);

        if (!leftApp)
            Device.Current.OpenUrl(links.linkFacebook);
    }
}
