/*
 * Feeds analytics, push messages and attribution from two bridges. On creation, the first asks
 * analytics to start, and only a positive answer leads to the user properties and then to the flag
 * that IsInitialized reads. Push registration is a path of its own: a routine that polls until
 * there are both a token and a login.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Game.Account;

/// <summary>Starts the analytics service, and introduces the device's push token to the back end.</summary>
public sealed class VNFirebaseAPI : ManualSingletonMono<VNFirebaseAPI>
{
    private const float TokenPause = 0.1f;

    private bool isInitialized;
    private Routine? registration;

    /// <summary>Until then the service is told no events.</summary>
    public static bool IsInitialized => Instance is { isInitialized: true };

    public static void SetUserId(string id) => QMAnalytic.Safely(() => Analytics.Current.SetUserId(id));

    /// <summary>Waits for a token and a login, and then tries once.</summary>
    public void RegisterAndroidPushNotification()
    {
        // A routine from an earlier login may still be polling. Ending it first keeps one token
        // from being sent twice.
        StopRoutine(registration);

        if (PushMessages.Current.IsAvailable)
            registration = StartRoutine(Register());
    }

    protected override void OnCreated() => QMAnalytic.Safely(() => Analytics.Current.Start(works =>
    {
        if (works)
            QMAnalytic.Safely(InitializeFirebase);
        else
            World.Log.Info("No analytics: the service's dependencies could not be resolved.");
    }));

    private void InitializeFirebase()
    {
        Analytics.Current.SetUserProperty("sign_up_method", "Google");
        // Analytics may be ready before any player is. The device then stands in: model "A 1" and
        // name "My Phone" give "A_1_My_Phone".
        Analytics.Current.SetUserId(VNPlayersManager.PlayerMe?.Id ?? $"{Device.Current.Model}_{Device.Current.Name}".Replace(' ', '_'));
        // Comes last, so the flag stays false if a call above throws.
        isInitialized = true;
    }

    private IEnumerator<Wait> Register()
    {
        while (PushMessages.Current.Token.Length == 0 || !BackEnd.Instance.IsLoggedIn)
            yield return Wait.Seconds(TokenPause);

        PushRequest request = new(PushMessages.Current.Token);
        BackEnd.Instance.Call(BackEndCalls.RegisterPushToken, request, _ => World.Log.Info("Push Register success"));
    }
}

/// <summary>Starts the attribution service.</summary>
public sealed class VNAppsFlyerAPI : ManualSingletonMono<VNAppsFlyerAPI>
{
    public static void InitializeAppsFlyer() => Attribution.Current.Start(Device.Current.Identifier);

    protected override void OnCreated() => InitializeAppsFlyer();
}
