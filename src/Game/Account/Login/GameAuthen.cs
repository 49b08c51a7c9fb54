using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

public enum LoginStep { Idle, Authenticating, CheckingPlayerData, Done, Stopped }

/// <summary>
/// One login, from the device's id to the link with the game server. It lives on the network client's object, because the scene changes
/// before it is through; the next login ends it. It needs no screen: one that shows it reads <see cref="Step"/>.
/// </summary>
public sealed partial class GameAuthen : Component
{
    /// <summary>Seconds for which the platform's game service may keep the player waiting.</summary>
    private const float LongestSignIn = 20;

    private GameAuthen()
    {
    }

    public LoginStep Step { get; private set; }

    public bool isNewlyAccount { get; private set; }

    public bool LoadedPlayerData => Step == LoginStep.Done;

    private VNNetClient Link => Get<VNNetClient>()!;

    /// <summary>Ends the login before, with its session and its link. The new one waits to be told who the player is.</summary>
    public static GameAuthen Begin()
    {
        var link = VNNetClient.Instance ?? VNNetClient.Install();

        link.Get<GameAuthen>()?.Destroy();
        PFAuthManager.LogoutAccount();

        if (VNNetClient.InitializedNetwork)
            link.ManualDisconnect();

        return link.Object.Add(new GameAuthen());
    }

    /// <summary>The next login is the device's own again.</summary>
    public static void ForgetTypedId() => Engine.World.Current.Get<Guest>().TypedId = null;

    public static void ReloadSceneLogin() => VNSceneManager.LoadLevel(SceneName.Login);

    /// <summary>Logs in the device's account; but whoever has typed an id means that one until the game is closed.</summary>
    public void CheckAuthOnLaunch()
    {
        if (World.Get<Guest>().TypedId is { } typed)
            LoginWithCustomID(typed);
        else
            LoginWithUID();
    }

    public void LoginWithUID()
    {
        ForgetTypedId();
        LogIn(() => DeviceKeys.LogIn(DoConnectPlayFabSuccess, Fail, OfferRetry));
    }

    /// <summary>Logs in with an id that somebody has typed. The device keeps its own account for the next start.</summary>
    public void LoginWithCustomID(string id)
    {
        World.Get<Guest>().TypedId = id;

        LogIn(() => PFAuthManager.LoginWithCustomID(id, login =>
        {
            World.Preferences.Set(SaveTag.TestCustomID, id);
            DoConnectPlayFabSuccess(login);
        }, Fail));
    }

    public void LoginWithAndroidDevice()
    {
        Step = LoginStep.Authenticating;
        PFAuthManager.LoginWithAndroidDevice(DoConnectPlayFabSuccess, Fail);
    }

    public void LoginWithGameCenter()
    {
        Step = LoginStep.Authenticating;
        PFAuthManager.LoginWithGameCenter(DoConnectPlayFabSuccess, _ => ReloadSceneLogin());
    }

    public void DoConnectPlayFabSuccess(LoginResult login)
    {
        var payload = login.Payload;

        BackEnd.Instance.Enter(login);
        QMAnalytic.Login();
        (isNewlyAccount, Step) = (login.NewlyCreated, LoginStep.CheckingPlayerData);
        (Link.PlayFabId, Link.SessionTicket) = (login.PlayFabId, login.SessionTicket);

        string nickname = isNewlyAccount ? "" : payload.PlayerProfile?.DisplayName ?? "";
        var me = VNPlayersManager.Instance.CreatePlayerMe(login.PlayFabId, nickname);

        if (payload.TitleData is { } titleData)
        {
            if (Link.serverEnv == VNNetClient.ServerEnvironment.REAL && GetGameStatus(titleData) != GameStatus.NORMAL)
                return;

            ChooseServer(titleData, payload.PlayerProfile);
            QMDataManager.OnGetTitleData(titleData);
        }

        me.DeviceId = payload.AccountInfo?.AndroidDeviceId ?? me.DeviceId;
        StartRoutine(DoConnectPlayFabSuccessRoutine(me, payload));

        if (nickname.Length == 0)
            Welcome();
    }

    private void LogIn(Action showId)
    {
        Step = LoginStep.Authenticating;
        StartRoutine(WhenServicesAreThere());

        IEnumerator<Wait> WhenServicesAreThere()
        {
            var services = World.Get<ServicesWatcher>();
            services.LookAgain(World);

            while (services.IsStarting)
                yield return Wait.NextFrame;

            // Whoever has their port in their place must not be told the id.
            if (services.Problem is { } problem)
            {
                QMAnalytic.LoginFailed((int)ErrorCode.ServiceUnavailable);
                TellNobodyAnswers(problem);
                yield break;
            }

            showId();
        }
    }

    private void Welcome()
    {
        const string Authorization = "account_authorization";

        QMDataManager.UpdateNewlyAccount();
        QMAnalytic.TutorialComplete("0", Authorization, "");
        LogEvent.TutorialComplete("0", Authorization, "");
        LastBattle.Forget();

        if (isNewlyAccount)
        {
            QMAnalytic.CompleteRegistation(Device.Current.Kind == DeviceKind.Android
                ? PlatformUtils.PlatformLoginType.ANDROID_DEVICE
                : PlatformUtils.PlatformLoginType.IOS_DEVICE);
        }
    }

    private IEnumerator<Wait> DoConnectPlayFabSuccessRoutine(PlayerMeModel me, CombinedInfo payload)
    {
        bool isLoggingGPGS = false;
        bool? hasTime = null;

        VNFirebaseAPI.Instance?.RegisterAndroidPushNotification();

        if (payload.AccountInfo?.Linked.Contains(IdentityKind.AndroidGames) == true && PlatformUtils.Offers(GameAuthType.GOOGLE_PLAY))
        {
            PlatformUtils.InitGPGS();
            isLoggingGPGS = PlatformUtils.IsInitializedGPGS;
            PlatformUtils.ConnectGPGS(_ => isLoggingGPGS = false, loginCallback: null);
        }

        GlobalTimer.GetServerTime(0, hasCome => hasTime = hasCome);
        yield return Wait.Until(() => hasTime is not null);

        if (hasTime == false)
        {
            OfferRetry(World.Terms.Translate("UI_NETWORK_NOT_AVAILABLE"));
            yield break;
        }

        if (isLoggingGPGS)
            yield return Wait.Until(() => !isLoggingGPGS, LongestSignIn);

        if (!me.GetPlayerCombinedInfo(payload))
        {
            Stop(World.Terms.Translate("UI_ACCOUNT_BANNED"));
            yield break;
        }

        Step = LoginStep.Done;
        QMDataManager.RequestCatalog();
        Link.RaiseOnConnectToPlayfabSuccess();

        if (Usher.Current.IsMainTutorialFinished)
            Link.ConnectServerAPI(fromLogin: true);
    }

    private sealed class Guest
    {
        public string? TypedId;
    }
}
