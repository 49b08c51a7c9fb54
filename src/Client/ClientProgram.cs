using Quellmark.Client.Audio;
using Quellmark.Client.BattleUI;
using Quellmark.Client.Menu;
using Quellmark.Client.Outside;
using Quellmark.Client.Start;
using Quellmark.Client.Tutorial;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;

namespace Quellmark.Client;

/// <summary>Makes a client of a world. It knows no window: whoever steps the world may look at its <see cref="Display"/>.</summary>
public static class ClientProgram
{
    /// <summary>The whole game. Its first scene stands after the first step.</summary>
    /// <param name="hasTutorial">Without it every login leads to the menu.</param>
    public static void Start(World world, bool hasTutorial = true)
    {
        using var _ = world.Enter();
        Furnish(world);
        VNNetClient.Install();
        QMBattleClient.FollowTickets(world);
        world.Set<RewardedVideo>(new Interlude(world));
        OutsideServices.Bridge(world);

        if (hasTutorial)
            TutorialEntity.Install();

        world.Scenes.Register(SceneName.Startup, GameStartup.Build);
        world.Scenes.Register(SceneName.Login, LaunchGameUI.Build);
        world.Scenes.Register(SceneName.Tutorial, TutorialTable.Build);
        world.Scenes.Register(SceneName.Main_Menu, MainMenuUI.Build);
        world.Scenes.Register(SceneName.Battle, MainGameUI.Build);

        world.Scenes.Load(SceneName.Startup);
    }

    /// <summary>What stays through all scenes, without any of them: enough for a tool or a test that shows something of its own.</summary>
    public static void Furnish(World world) => Furnish(world, Dialogs.All);

    /// <summary>The same with other dialogs than the game's.</summary>
    public static void Furnish(World world, IEnumerable<UIDialogController> dialogs)
    {
        using var _ = world.Enter();
        Languages.Speak(world, Languages.ChosenIn(world));
        AudioManager.Instance.GetCachingSetting();

        // A fight does not leap ahead after the window was held or dragged, and goes on in time at one frame a second.
        world.Clock.LongestStep = 1;

        world.Set(new Display(world));
        world.Scenes.Loaded += AudioCassette.Instance.FollowScene;
        world.Stepped += () => AudioCassette.Instance.Update(world.Clock.RealDeltaTime);
        world.Stepped += VoiceManager.Instance.Casstte.Update;
        world.Set<Presentation>(world.Set(new ClientPresentation(world)));
        world.Set<Prompts>(world.Set(new UIManager(world.Display.Canvas, dialogs)));
    }
}
