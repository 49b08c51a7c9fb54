using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Resources;

namespace Quellmark.Client.Start;

/// <summary>
/// The first scene. It lasts while the pieces climb out, or until the player clicks; the services, where they have to start, do it
/// meanwhile.
/// </summary>
public sealed class GameStartup : Component
{
    /// <summary>How much of the way to the menu lies in this scene.</summary>
    internal const float Share = 0.8f;

    /// <summary>Seconds. On a machine that draws slowly the pieces go on climbing during the login.</summary>
    private const float Longest = 2.3f;

    private const string ReadStorage = "android.permission.READ_EXTERNAL_STORAGE";

    /// <summary>A package of this many bytes has all its content inside; a smaller one reads the rest from the storage.</summary>
    private const long WholePackage = 101 << 20;

    private Element? popupRequestPermission;

    private static float Progress => Share * TitleBox.Instance!.Progress;

    private static bool LacksPermission =>
        Device.Current.Package is { Length: < WholePackage } package && !package.Path.Contains(".obb")
        && !Device.Current.HasPermission(ReadStorage);

    public static void Build(World world)
    {
        TitleBox.Build(world);
        new SceneObject(world, nameof(GameStartup)).Add<GameStartup>();
    }

    protected override void Created()
    {
        var path = new Footpath(() => Progress, () => $"{(int)MathF.Round(100 * Progress)}%");
        var wish = World.Get<GameAuthenUI.Wish>();

        World.Display.SceneLayer.Add(new TitleFoot(World, path, () => !wish.IsForOtherAccount, () => wish.IsForOtherAccount = true));

        if (LacksPermission)
            World.Display.SceneLayer.Add(popupRequestPermission = PermissionPopup());
        else
            StartRoutine(LoadAsyncScene());
    }

    private Layer PermissionPopup() => new("RequestPermission")
    {
        Box = Theme.Dim,
        Children =
        {
            new DialogFrame(
                World.Terms.Translate("UI_WARNING"),
                new Label(World.Terms.Translate("UI_STORAGE_PERMISSION")) { Style = Theme.Text, Wraps = true, TextAlign = 0.5f },
                new TextButton(World.Terms.Translate("UI_OK"), Theme.Confirm) { Name = "Ok", Width = Length.Fill, Pressed = OnClickedOk }),
        },
    };

    private void OnClickedOk()
    {
        popupRequestPermission!.Visible = false;

        Device.Current.RequestPermission(ReadStorage, isGranted =>
        {
            if (isGranted)
                StartRoutine(LoadAsyncScene());
            else
                popupRequestPermission.Visible = true;
        });
    }

    private IEnumerator<Wait> LoadAsyncScene()
    {
        var wish = World.Get<GameAuthenUI.Wish>();

        // The first frame's time has gone into opening the window.
        yield return Wait.NextFrame;
        yield return Wait.Until(() => TitleBox.Instance is { Progress: >= 1 } or { IsHurried: true } || wish.IsForOtherAccount, Longest);
        VNSceneManager.LoadLevel(SceneName.Login);
    }
}
