using Quellmark.Engine;

namespace Quellmark.Game.Resources;

/// <summary>The scenes of the client, in the order in which a new player meets them.</summary>
public static class SceneName
{
    public const string Startup = "scene_startup";
    public const string Login = "scene_login";
    public const string Tutorial = "scene_tutorial";
    public const string Main_Menu = "scene_menu";
    public const string Battle = "scene_battle";

    public static bool IsMenuScene => VNSceneManager.IsCurrentScene(Main_Menu);

    public static bool IsBattleScene => VNSceneManager.IsCurrentScene(Battle);

    public static bool IsTutorialScene => VNSceneManager.IsCurrentScene(Tutorial);
}

/// <summary>Changes the scene of the current world.</summary>
public static class VNSceneManager
{
    /// <summary>The scene takes the place of the present one at the end of this frame.</summary>
    public static void LoadLevel(string sceneName) => World.Current.Scenes.Load(sceneName);

    public static bool IsCurrentScene(string sceneName) => World.Current.Scenes.Active == sceneName;
}
