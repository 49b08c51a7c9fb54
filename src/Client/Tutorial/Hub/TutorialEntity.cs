using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// The hub: all that the rest of the client knows of the tutorial. It stays through every scene, also for a player who is long through,
/// because it chooses the scene after each login. Its static members do nothing in a world without one.
/// </summary>
public sealed partial class TutorialEntity : ManualSingletonMono<TutorialEntity>
{
    private VNNetClient? link;

    public TutorialSceneController SceneController { get; private set; } = null!;

    public TutorialSceneLoader SceneLoader { get; private set; } = null!;

    public TutorialConfigLoader ConfigLoader { get; private set; } = null!;

    public TutorialUIController UIController { get; private set; } = null!;

    public TutorialPlayController PlayController { get; private set; } = null!;

    public TutorialNetworkController NetworkController { get; private set; } = null!;

    /// <summary>It is, once the player has chosen a name, whatever his record says.</summary>
    public static bool IsMainTutorialFinished => VNPlayersManager.PlayerMe is { Statistics.CountChangedName: > 0 };

    public static bool IsTutorialInBattle =>
        !IsMainTutorialFinished && GetCurrentStepTutorial(TutorialConstant.TutorialIdMain) <= TutorialConstant.TutorialIdMainStepInBattle;

    public static bool IsPlaying => Instance is { PlayController.IsPlaying: true };

    /// <summary>Needs the interface's root and the network client, and has to be there before the first login.</summary>
    public static TutorialEntity Install() =>
        Instance ?? new SceneObject(nameof(TutorialEntity)) { SurvivesSceneChange = true }.Add<TutorialEntity>();

    /// <summary>Everybody has heard it when the call returns.</summary>
    public static void RaiseEvent(EnumTutorialEvent eveType, params object?[] args) => Instance?.PlayController.RaiseEvent(eveType, args);

    public static void RaiseEvent(string? name, params object?[] args)
    {
        if (!string.IsNullOrEmpty(name))
            RaiseEvent(TutorialEvents.Parse(name), args);
    }

    public static void RegisterObject(TutorialObjectComp target) => Instance?.PlayController.RegisterTutorialObject(target);

    public static void UnregisterObject(TutorialObjectComp target) => Instance?.PlayController.TryUnregisterTutorialObject(target);

    public static TutorialObjectComp? GetObject(string? id) => Instance?.PlayController.GetTutorialObject(id);

    /// <summary>Where these are on the canvas at this moment, as far as they can be seen.</summary>
    public static IEnumerable<Rect> AreasOf(IEnumerable<string> ids) => ids.Select(id => GetObject(id)?.Area).OfType<Rect>();

    public static int GetCurrentStepTutorial(string id) => Instance?.NetworkController.Record?.GetTutorialStat(id)?.st ?? 0;

    protected override void OnCreated()
    {
        NetworkController = Object.Add<TutorialNetworkController>();
        SceneController = new TutorialSceneController(this);
        SceneLoader = Object.Add(new TutorialSceneLoader(this));
        UIController = new TutorialUIController(this, UIManager.Instance);
        ConfigLoader = new TutorialConfigLoader(this);
        PlayController = new TutorialPlayController(this);

        // In this order, and before any tutorial.
        PlayController.TriggerEvent += NetworkController.OnTriggerEvent;
        PlayController.TriggerEvent += SceneController.OnTriggerEvent;
        PlayController.TriggerEvent += SceneLoader.OnTriggerEvent;
        PlayController.TriggerEvent += UIController.OnTriggerEvent;
        PlayController.TriggerEvent += ConfigLoader.OnTriggerEvent;

        link = VNNetClient.Instance;
        link?.OnConnectToPlayfabSuccess += PlayController.PlayMainTutorial;
        World.Set<Usher>(new TutorialUsher(this));
    }

    protected override void OnDestroyed()
    {
        link?.OnConnectToPlayfabSuccess -= PlayController.PlayMainTutorial;
        World.Set(new Usher());
        UIController.Destroy();
    }
}
