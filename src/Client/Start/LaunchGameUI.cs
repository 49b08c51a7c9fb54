using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Client.Start;

/// <summary>The login's scene. The player comes back here whenever his link or his account has changed, and all of it runs again.</summary>
public sealed class LaunchGameUI : ManualSingletonMono<LaunchGameUI>
{
    public GameAuthenUI gameAuthUI { get; private set; } = null!;

    public static void Build(World world)
    {
        TitleBox.Build(world);
        new SceneObject(world, nameof(LaunchGameUI)).Add<LaunchGameUI>();
    }

    protected override void OnCreated()
    {
        FrameRateSettings.GetCacheSetting();
        QMDataManager.InitOnLaunch();

        // Whatever the last scene was waiting for will not come any more.
        World.Get<Prompts>().HideLoading();
        World.Get<Prompts>().DestroyAllDialogsLoaded();

        gameAuthUI = new GameAuthenUI(World);
        World.Display.SceneLayer.Add(new TitleFoot(World, gameAuthUI, () => gameAuthUI.OffersAccounts, gameAuthUI.ShowCustomLoginObj));
        Object.Add<DownloadAssetUI>();
    }
}

/// <summary>Reads the tables, sends for newer ones, and lets the login begin.</summary>
public sealed class DownloadAssetUI : Component
{
    protected override void Started() => StartRoutine(Run());

    private IEnumerator<Wait> Run()
    {
        // So that the player reads what he is waiting for.
        yield return Wait.NextFrame;

        QMConfigManager.LoadAllConfigLocal();
        QMBundleManager.Instance.DownloadConfigs();
        QMAnalytic.DLCDownload();
        LaunchGameUI.Instance!.gameAuthUI.CheckAuthOnLaunch();
    }
}
