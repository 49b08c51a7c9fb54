using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The root of the menu's scene: five pages between two bars, over the player's company on its table.</summary>
public sealed class MainMenuUI : Layer
{
    private const float waitingFadeIn = 0.1f;
    private const float SecondsUntilHeldMessages = 0.5f;
    private const float SecondsBetweenReadings = 2;

    // The near end of the table is bright in most arenas, and would outshine the buttons that stand on it.
    private static readonly BoxStyle dusk = new() { Color = Theme.Night.Fade(0), LowerColor = Theme.Night.Fade(0.92f) };

    private readonly World world;
    private readonly PlayerMeModel me;
    private readonly CurrencyController top;
    private readonly MenuSlideButtonController bottom;
    private readonly InviteNotiController invitations = new();
    private readonly Element shade = new Layer("Shade") { Box = Theme.Dim, IgnoresPointer = true };

    private MainMenuUI(World world, PlayerMeModel me) : base("MainMenuCanvas")
    {
        (this.world, this.me) = (world, me);
        top = new CurrencyController(this, me);
        bottom = new MenuSlideButtonController();
        battleTab = new UIBattleTab(this, me);
        matchmakingUI = new MatchmakingUI(battleTab.Table, me);
        scrollController = new([new UIShopTab(), new UIChessPanel(), battleTab, new UISocialTab(), new UIEventTab()], bottom);

        Habits.Add(new ActionBackUI(OnEscapePressed));
        Add(new Element { Width = Length.Fill, Height = 820, At = Anchor.Bottom, Box = dusk, IgnoresPointer = true });
        Add(shade);
        Add(scrollController);
        Add(top);
        Add(bottom);
        Add(battleTab.chooseType);
        Add(matchmakingUI);
    }

    /// <summary>None in every other scene.</summary>
    public static MainMenuUI? Instance => World.Current.Find<MainMenuUI>() is { IsDestroyed: false } menu ? menu : null;

    /// <summary>A match has ended well: the next menu may ask the player for his opinion.</summary>
    public static ref bool canShowRatePopup => ref World.Current.Get<Mood>().IsGood;

    public MenuScrollController scrollController { get; }

    public UIBattleTab battleTab { get; }

    public MatchmakingUI matchmakingUI { get; }

    private static UIManager UI => UIManager.Instance;

    /// <summary>Builds the scene.</summary>
    public static void Build(World world)
    {
        if (VNPlayersManager.PlayerMe is not { } me)
        {
            RXDebug.LogError("Player ME NULL!");
            GameAuthen.ReloadSceneLogin();
            UI.FadeIn();
            return;
        }

        var menu = world.Set(new MainMenuUI(world, me));
        world.Display.SceneLayer.Add(menu);
        menu.Start();
    }

    public void OnGoldPlusClick()
    {
        scrollController.ChangeTab(MenuTab.Shop);
        scrollController.shopTab.ScrollToChest();
    }

    public void OnGemPlusClick()
    {
        scrollController.ChangeTab(MenuTab.Shop);
        scrollController.shopTab.ScrollToGem();
        QMAnalytic.OpenShop("iconGem");
    }

    /// <summary>Lets a handful of a currency fly from an element to its counter. Anything else, and any other scene, stays still.</summary>
    public static void Collect(string currency, Element from)
    {
        if (Instance?.CounterOf(currency) is not { IsShown: true } counter)
            return;

        var sprite = SpriteResource.Instance.GetSprite(Purse.SpriteOf(currency));
        EffectClaimReward.PlayEffect(count: 8, flightTime: 0.9f, sprite, counter, Display.RectOf(from).Center);
    }

    /// <summary>Looks for an ordinary match.</summary>
    public void OnTournamentClick()
    {
        world.Sounds.Play2D("SFX_Menu_BtnBattle_Tap");
        matchmakingUI.Open();
    }

    public void OnClickCLeaderboard() => Open(UIDialogName.PopupLeaderboard);

    public void OnClickSetting() => Open(UIDialogName.PopupMainMenuSettings);

    /// <summary>The back key leads out of the game.</summary>
    public void OnEscapePressed()
    {
        if (!UI.isAnyDialogShown && !UI.onLoading && !UI.IsDark)
            UI.ShowMessage(MessageItem.Parting(Terms.Translate("UI_EXIT_CONFIRM"), "emote_sleepy", () => world.Quit()));
    }

    protected override void Update(float seconds)
    {
        bool isSearching = matchmakingUI.Visible;
        float awayFromHome = Math.Min(1, Math.Abs(scrollController.Position - MenuTab.Battle));

        Fade(top, !isSearching && scrollController.tabs[scrollController.currentTabIndex].HasTopBar, seconds);
        Fade(bottom, !isSearching, seconds);
        Fade(scrollController, !isSearching, seconds);

        shade.Alpha = 0.75f * awayFromHome;

        // Behind a page the table is not worth drawing.
        world.Display.Stage.IsCovered = !isSearching && awayFromHome > 0.999f;
    }

    protected override void OnDestroyed()
    {
        invitations.Destroy();
        UI.OnFirstObjectInteract -= ReportFirst;
        UI.OnMainButtonInteract -= Report;
        UINotificationManager.Instance._Shop.IsShopOn = false;
    }

    /// <summary>Where the amount of a currency is shown.</summary>
    private Element? CounterOf(string currency) => currency switch
    {
        PFConstants.GOLD => top.gold.Children[0],
        PFConstants.GEM => top.gem.Children[0],
        PFConstants.CROWN => battleTab.crownChest,
        _ => null,
    };

    private static void Fade(Element part, bool isWanted, float seconds)
    {
        const float FadeSeconds = 0.3f;

        part.Alpha = Math.Clamp(part.Alpha + (isWanted ? seconds : -seconds) / FadeSeconds, 0, 1);
        (part.Visible, part.IgnoresPointer) = (part.Alpha > 0, !isWanted);
    }

    private static void ReportFirst(Button button) => QMAnalytic.FirstClickedButton(button.Name);

    private static void Report(Button button) => QMAnalytic.ClickMainUIButton(button.Name);

    private void Start()
    {
        FrameRateSettings.SetMaxFps();

        if (PlatformUtils.Offers(GameAuthType.GOOGLE_PLAY))
            PlatformUtils.InitGPGS();

        // Badges must know what the player had before anything is granted.
        _ = UINotificationManager.Instance;

        foreach (var tab in scrollController.tabs)
            tab.Init();

        UI.Front.Add(invitations);
        Listen(MessageType.OnRewardBattle, OnRewardBattle);
        Listen(MessageType.OnPlayerConnectedServerBattle, _ => UI.HideLoading());
        Listen(MessageType.OnMoveToGoldShop, _ => OnGoldPlusClick());
        Listen(MessageType.OnMoveToGemShop, _ => OnGemPlusClick());
        Listen(MessageType.OnOpenEventTab, tab => scrollController.ChangeTab(tab));
        UI.OnFirstObjectInteract += ReportFirst;
        UI.OnMainButtonInteract += Report;

        new SceneObject(nameof(MatchMakeConnectHandler)).Add<MatchMakeConnectHandler>();
        StartRoutine(RequestsOnConnectedServerAPI(new SceneObject(nameof(LastBattle)).Add<LastBattle>()));
        StartRoutine(KeepAccountCurrent());
        StartRoutine(DeliverHeldMessages());
        UI.FadeIn(delay: waitingFadeIn);
        Greet();
    }

    /// <summary>What opens by itself; the last lies uppermost.</summary>
    private void Greet()
    {
        bool isNameless = me.Nickname.Contains(GameConst.PREFIX_DEFAULT_NICK_NAME) && me.Statistics.CountChangedName == 0;

        if (isNameless && !Usher.Current.AsksForName)
            UI.ShowDialog(UIDialogName.PopupChangeName);

        if (Usher.Current.IsMainTutorialFinished)
            FirstNews.Show();

        if (canShowRatePopup && PopupRateGame.Offer())
            canShowRatePopup = false;
    }

    private IEnumerator<Wait> RequestsOnConnectedServerAPI(LastBattle lastBattle)
    {
        if (VNNetClient.Instance is not { } link)
            yield break;

        // A match that goes on comes first; the menu is about to end then.
        yield return Wait.Until(() => link.IsConnectedServerAPI && !lastBattle.IsAsking && !QMBattleClient.IsInstanceValid);

        if (string.IsNullOrEmpty(me.GetUserCommonData().tfc))
            link.Request<AdsGetTimeFreeChestResponse>(new AdsGetTimeFreeChestRequest(), callback: null);

        while (true)
        {
            QMDataManager.RequestGetAllGlobalChat();
            scrollController.socialTab.RequestFriendList();
            link.Request<JoinRoomResponse>(new JoinRoomRequest(VNRoomManager.ROOM_LOBBY_ID), callback: null);

            // A link that comes back by itself has lost its room, and what was said meanwhile. A request that was lost with it
            // keeps the next of its type from leaving, until its time is up.
            yield return Wait.Until(() => !link.IsConnectedServerAPI);
            yield return Wait.Until(() => link is { IsConnectedServerAPI: true, IsWaitingForAnswer: false });
        }
    }

    /// <summary>
    /// An answer that was paid for may be lost, and days end. A reading that crossed a request would be in doubt again.
    /// </summary>
    private IEnumerator<Wait> KeepAccountCurrent()
    {
        while (true)
        {
            yield return Wait.Until(() => (me.MayBeOutOfDate || me.IsDayOver)
                && VNNetClient.Instance is { IsConnectedServerAPI: true, IsWaitingForAnswer: false });

            QMDataManager.RequestUpdateAccount();
            yield return Wait.RealSeconds(SecondsBetweenReadings);
        }
    }

    private IEnumerator<Wait> DeliverHeldMessages()
    {
        yield return Wait.Seconds(SecondsUntilHeldMessages);

        // A result that is shown here has left them for the menu that follows it.
        if (UI.IsDialogActivating(UIDialogName.ResultDialog))
            yield break;

        UI.SomeInitMessages.Deliver(UIRecipientName.MenuScrollController);
        UI.SomeInitMessages.Deliver(UIRecipientName.DailyTournamentComp);
    }

    private void OnRewardBattle(BattleRewardData reward)
    {
        world.Log.Info($"====Reward Battle (FROM RESUME)==== {reward}");
        UI.ShowDialog(UIDialogName.ResultDialog, reward);
        UI.HideDialog(UIDialogName.PopupSetting);
    }

    private void Open(UIDialogName dialog)
    {
        world.Sounds.Play2D("SFX_Menu_Btn_Tap");
        UI.ShowDialog(dialog);
    }

    private sealed class Mood
    {
        public bool IsGood;
    }
}
