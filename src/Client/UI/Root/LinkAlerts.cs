using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>
/// Tells the player, in whichever scene, that the game server is gone or will not have him. OK leads to the login; the back key only
/// takes the message away, and he is told of the next loss again. When the link comes back first, the message goes by itself. A match
/// needs no game server before its end, so at a table he is told once, and plays on.
/// </summary>
public sealed class LinkAlerts
{
    private readonly World world;
    private readonly Prompts prompts;
    private readonly FadeOverlay fade;
    private MessageItem? told;
    private bool isOffline, isPlayingOn;

    internal LinkAlerts(World world, Prompts prompts, FadeOverlay fade)
    {
        this.world = world;
        this.prompts = prompts;
        this.fade = fade;

        world.Bus.ListenNow(MessageType.OnNetworkNotAvailable, _ =>
        {
            isOffline = true;
            Tell(world.Terms.Translate("UI_NETWORK_NOT_AVAILABLE"), ScriptLocalization.UI_WARNING);
        });

        world.Bus.ListenNow(MessageType.OnNetworkNotReached, _ => Tell(
            world.Terms.Translate("UI_NETWORK_ERROR") + ServerErrorHandler.SilentPort("UDP", VNNetClient.Instance?.port ?? 0),
            caption: ""));

        world.Bus.ListenNow(MessageType.OnPeerDisconnected, why =>
        {
            Tell(why, ScriptLocalization.UI_WARNING);
            prompts.HideLoading();
        });

        world.Bus.ListenNow(MessageType.OnUserBanned, ban =>
        {
            prompts.ShowDialog(UIDialogName.PopupUserBanned, ban);
            prompts.HideLoading();
        });
    }

    /// <summary>The player leaves for the login and there is no network at all: whatever waits to be sent never will be.</summary>
    public event Action? LeavingOffline;

    private static bool CanPlayOn =>
        QMBattleClient.Instance is { IsPlayingOn: true, IsEndGame: false }
        && VNNetClient.Instance is { IsReplaced: false, IsServerClosed: false };

    private void Tell(string message, string caption)
    {
        // His match goes on behind the message, and its result needs the game server.
        if (CanPlayOn)
            VNNetClient.Instance!.CallOn();

        // One loss is often noticed twice.
        if (told is not null || isPlayingOn && CanPlayOn)
            return;

        VNNetClient.Instance?.OnConnectedAPI -= Withdraw;
        VNNetClient.Instance?.OnConnectedAPI += Withdraw;

        prompts.ShowMessage(told = new MessageItem
        {
            message = CanPlayOn ? WordsAtTable() : ServerErrorHandler.OwnTrouble ?? message,
            caption = caption,
            iconSupport = "emote_sad",
            callback = answer => CanPlayOn ? PlayOn() : answer == DialogResult.Ok ? Leave() : Stay(),
            closeAnswer = DialogResult.Cancel,
        });
    }

    /// <summary>A game server that is gone for a reason does not come back before somebody has seen to that.</summary>
    private string WordsAtTable() =>
        (ServerErrorHandler.OwnTrouble ?? VNNetClient.Instance?.Farewell) is { } why
            ? $"{why}\n{world.Terms.Translate("UI_MATCH_WAITS", world.Get<Deployment>().connectAPITimeout / 60)}"
            : world.Terms.Translate("UI_MATCH_GOES_ON");

    private bool PlayOn()
    {
        (told, isOffline, isPlayingOn) = (null, false, true);
        return true;
    }

    private bool Stay()
    {
        Forget();

        // To call again would throw out whoever has come in his place.
        if (VNNetClient.Instance is { IsReplaced: false } link)
            link.CallOn();

        return true;
    }

    private bool Leave()
    {
        if (isOffline)
            LeavingOffline?.Invoke();

        // Whoever raised an overlay will never hear what he was waiting for.
        prompts.HideLoading();
        fade.Cancel();

        VNNetClient.Instance?.ManualDisconnect();
        VNSceneManager.LoadLevel(SceneName.Login);
        Forget();
        return true;
    }

    private void Withdraw(Peer _)
    {
        if (told is not null)
            prompts.WithdrawMessage(told);

        Forget();
    }

    private void Forget()
    {
        VNNetClient.Instance?.OnConnectedAPI -= Withdraw;
        (told, isOffline, isPlayingOn) = (null, false, false);
    }
}
