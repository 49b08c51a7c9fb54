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
/// Tells the player, in whichever scene, that the game server is gone or will not have him. OK leads to the login, but not away from a
/// result; the back key only takes the message away, and he is told of the next loss again. Where nothing but a new login helps, it stays.
/// When the link comes back first, the message goes by itself. A match needs no game server before its end, so at a table he is told once,
/// and plays on.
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
            // He may still be reading that his match goes on, or that the network is down.
            if (VNNetClient.Instance?.Farewell is { EndsMatch: true })
                Withdraw();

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
        QMBattleClient.Instance is { IsPlayingOn: true, IsEndGame: false } && VNNetClient.Instance?.Farewell is not { EndsMatch: true };

    /// <summary>His result would go with the scene, and its video.</summary>
    private bool IsReadingResult =>
        prompts.IsDialogActivating(UIDialogName.ResultDialog) && VNNetClient.Instance?.Farewell is not { NeedsLogin: true };

    private bool IsWaiting => world.Scene.Find<MatchWait>() is not null || world.Scene.Find<LastBattle>() is { IsAsking: true };

    private void Tell(string message, string caption)
    {
        // Whoever plays, waits for a match, his seat or his result, or reads his result needs the game server, so it is called behind the
        // message. A match may begin without him.
        if (QMBattleClient.IsInstanceValid || IsWaiting)
            VNNetClient.Instance?.CallOn();

        // One loss is often noticed twice.
        if (told is not null || isPlayingOn && CanPlayOn)
            return;

        VNNetClient.Instance?.OnConnectedAPI -= Withdraw;
        VNNetClient.Instance?.OnConnectedAPI += Withdraw;
        bool goesOn = CanPlayOn;

        prompts.ShowMessage(told = new MessageItem
        {
            message = goesOn ? WordsAtTable() : ServerErrorHandler.OwnTrouble ?? message,
            caption = caption,
            iconSupport = "emote_sad",
            callback = answer => goesOn || CanPlayOn || IsReadingResult || answer != DialogResult.Ok ? Stay() : Leave(),
            closeAnswer = DialogResult.Cancel,
        });
    }

    /// <summary>A game server that is gone for a reason does not come back before somebody has seen to that.</summary>
    private string WordsAtTable()
    {
        string? reason = VNNetClient.Instance?.Farewell is { Why: { } term } ? world.Terms.Translate(term) : null;

        return (ServerErrorHandler.OwnTrouble ?? reason) is { } why
            ? $"{why}\n{world.Terms.Translate("UI_MATCH_WAITS", world.Get<Deployment>().connectAPITimeout / 60)}"
            : world.Terms.Translate("UI_MATCH_GOES_ON");
    }

    private bool Stay()
    {
        // Behind it is a window in which nothing works any more.
        if (VNNetClient.Instance?.Farewell is { NeedsLogin: true })
            return false;

        (told, isOffline, isPlayingOn) = (null, false, CanPlayOn);
        VNNetClient.Instance?.CallOn();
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

    private void Withdraw(Peer? _ = null)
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
