using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>What the player is told when the back end refuses, on the paths that have no answer of their own.</summary>
public static class PlayFabErrorHandler
{
    public static void HandlePlayFabError(BackEndError error)
    {
        var world = World.Current;
        var prompts = world.Get<Prompts>();

        world.Log.Error(error.Message);
        world.Log.Error($"ErrorCode = {(int)error.Code}");

        foreach (string detail in error.Details?.Values.SelectMany(details => details) ?? [])
            world.Log.Error(detail);

        if (error.Code == ErrorCode.NameNotAvailable)
            prompts.ShowMessage(world.Terms.Translate("UI_NICKNAME_SAME_OLD"));
        else if (error.Code is ErrorCode.NotAuthenticated or ErrorCode.ServiceUnavailable)
            prompts.ShowMessage(world.Terms.Translate("UI_NETWORK_ERROR"), _ => BackToLogin());

        bool BackToLogin()
        {
            if (error.Code == ErrorCode.ServiceUnavailable)
                VNNetClient.Instance?.ManualDisconnect();

            VNSceneManager.LoadLevel(SceneName.Login);
            return true;
        }
    }
}
