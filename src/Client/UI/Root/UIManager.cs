using System.Numerics;
using Quellmark.Client.Audio;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.MessageBox;
using Quellmark.Game.Resources;

namespace Quellmark.Client.UI;

/// <summary>
/// The root of the interface: everything that lies over the screens and stays while scenes come and go. It is what answers
/// when a rule or a link of this world asks its <see cref="Prompts"/>.
/// </summary>
public sealed class UIManager : Prompts
{
    private readonly World world;
    private readonly FadeOverlay rtOverlay = new();
    private readonly LoadingOverlay loading = new();
    private bool firstInteract;

    /// <summary>Lays itself over all that the canvas has so far.</summary>
    public UIManager(Canvas canvas, IEnumerable<UIDialogController> dialogs)
    {
        world = canvas.World;
        uiDialogManager = new SceneObject("UIDialogManager").Add<UIDialogManager>();

        foreach (var controller in dialogs)
            uiDialogManager.Register(controller);

        // A message lies over both overlays: it may be what says why they will never go.
        canvas.Add(Root = new Layer("UIRoot")
        {
            Children =
            {
                uiDialogManager.rectView, Front, tooltipPopup, uiNotificationManager, rtOverlay, loading, messageBox, uiFloatingText,
            },
        });

        canvas.Back += ActionBackUI.EventBack;
        canvas.Touched += Notice;
        canvas.Activated += control =>
        {
            if (control.OnClickSFX.Length > 0)
                Play2D(control.OnClickSFX);
        };
        world.Scenes.ActiveChanged += (_, _) =>
        {
            tooltipPopup.HidePopup();
            messageBox.EndQuestions();
        };
        world.Scenes.Loaded += _ => messageBox.KeepBackKey();
        LinkAlerts = new LinkAlerts(world, this, rtOverlay);
    }

    public static UIManager Instance =>
        World.Current.Find<UIManager>() ?? throw new InvalidOperationException("This world has no interface.");

    public Element Root { get; }

    /// <summary>For what must be seen over dialogs too: flying rewards, the tutorial's pointers.</summary>
    public Element Front { get; } = new Layer("Front");

    public UIDialogManager uiDialogManager { get; }

    public UIMessageBox messageBox { get; } = new();

    public UINotification uiNotificationManager { get; } = new();

    public UIFloatingText uiFloatingText { get; } = new();

    public UITooltipPopup tooltipPopup { get; } = new();

    public LinkAlerts LinkAlerts { get; }

    public HeldMessages SomeInitMessages { get; } = new();

    /// <summary>The screen has been faded out, and not in again.</summary>
    public bool IsDark => rtOverlay.Visible;

    public bool onLoading => loading.IsUp;

    public bool isAnyDialogShown => uiDialogManager.isAnyDialogShown || messageBox.isShown;

    /// <summary>The first button of the menu that the player ever touches in this run.</summary>
    public event Action<Button>? OnFirstObjectInteract;

    /// <summary>Every later one.</summary>
    public event Action<Button>? OnMainButtonInteract;

    public override void ShowMessage(MessageItem item) => messageBox.Show(item);

    public override void WithdrawMessage(MessageItem item) => messageBox.Withdraw(item);

    public override void Play2D(string sound) => world.Sounds.Play2D(sound);

    public override void ChangeBattle() => world.Get<AudioCassette>().ChangeBattle();

    public override void AddFloatingText(string text, FloatingType type = FloatingType.ERROR) =>
        uiFloatingText.AddText(text, Vector2.Zero, type);

    public override void AddFloatingText(string text, float duration, float delayAlpha, FloatingType type = FloatingType.ERROR) =>
        uiFloatingText.AddText(text, Vector2.Zero, type, duration, delayAlpha);

    /// <summary>A toast that rises from an element: a refusal at the button that was pressed.</summary>
    public void AddFloatingText(string text, Element at, FloatingType type = FloatingType.ERROR) =>
        uiFloatingText.AddText(text, at.ToCanvas(at.Size / 2) - Root.Size / 2, type);

    public override void ShowLoading() => loading.Show();

    public override void HideLoading() => loading.IsUp = false;

    public override void FadeOut(Action? callback = null, float delay = 0) => rtOverlay.FadeOut(callback, delay);

    public override void FadeIn(Action? callback = null, float delay = 0) => rtOverlay.FadeIn(callback, delay);

    public override void ShowDialog(UIDialogName name, object? parameter = null) => uiDialogManager.ShowDialog(name, parameter);

    public override void HideDialog(UIDialogName name) => uiDialogManager.HideDialog(name);

    public override bool IsDialogActivating(UIDialogName name) => uiDialogManager.IsDialogActivating(name);

    public override void DestroyAllDialogsLoaded() => uiDialogManager.DestroyAllDialogsLoaded();

    public override void AddNotifyMessage(string text, NotificationType type) => uiNotificationManager.AddMessage(text, type);

    public override void AddDelayNotifyMessage(NotifyTextBundle bundle) => uiNotificationManager.AddDelayMessage(bundle);

    public override void HideNotifyMessage() => uiNotificationManager.HideAllAlert();

    public void ShowBuyMoreGemPopup() => OfferShop("UI_NOT_ENOUGH_GEM", "UI_VISIT_GEM_SHOP", "gem_pack2", MessageType.OnMoveToGemShop);

    public void ShowBuyMoreGoldPopup() => OfferShop("UI_NOT_ENOUGH_GOLD", "UI_VISIT_GOLD_SHOP", "gold_pack2", MessageType.OnMoveToGoldShop);

    public void ShowRewardPopup(
        IReadOnlyList<Reward> rewardList, Action<RewardButtonType>? callback, bool showAdsBtn = false, bool isGranted = false) =>
        ShowDialog(UIDialogName.PopupReward, new RewardParam(rewardList, callback, showAdsBtn, isGranted));

    private void OfferShop(string caption, string message, string icon, MessageType<NoData> move) => ShowMessage(new MessageItem
    {
        caption = world.Terms.Translate(caption),
        message = world.Terms.Translate(message),
        iconSupport = icon,
        buttons = Buttons.BuyMoreGem,
        hasCloseButton = true,
        callback = _ =>
        {
            world.Bus.Post(this, move);
            uiDialogManager.HideAllActiveDialogs();
            return true;
        },
    });

    private void Notice(Touch touch)
    {
        if (world.Scenes.Active != SceneName.Main_Menu || touch.Owner is not Button button)
            return;

        (firstInteract ? OnMainButtonInteract : OnFirstObjectInteract)?.Invoke(button);
        firstInteract = true;
    }
}
