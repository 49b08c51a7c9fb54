/*
 * Decides from the title data whether a login may go on and which servers it may use, and tells
 * the player why it has failed. The endings here pass through Stop, which sets Step and Trouble
 * before a message box opens; its answer reloads the login scene or quits the game. When nobody
 * answers, a routine first waits for services that are still starting, so that their own trouble
 * can be named.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.NetClient.VNNetClient;

namespace Quellmark.Game.Account;

public enum GameStatus { NORMAL, MAINTAIN, VERSION_MISMATCH }

// Where the way leads on, and what the player is told where it does not.
public sealed partial class GameAuthen
{
    /// <summary>Why the login has stopped, in the player's words.</summary>
    public string Trouble { get; private set; } = "";

    /// <summary>Any status but the normal one stops the login and is shown.</summary>
    public GameStatus GetGameStatus(Dictionary<string, string> titleData)
    {
        // Without a readable status the login goes on.
        if (AccountJson.Read<PFGameStatus>(titleData.GetValueOrDefault(Link.serverTitleData)) is not { } status)
            return GameStatus.NORMAL;

        // Checked before the version, so an outdated client hears of the maintenance first and is
        // not sent to the store.
        if (status.maintain == 1)
        {
            OfferQuit("UI_SERVER_MAINTENANCE", World.Terms.Translate("UI_EMERGENCY_MAINTANCE"), "emote_tea");
            return GameStatus.MAINTAIN;
        }

        // Compares text, not order: "1.2 " fits "1.2", but "1.2.0" does not, and a newer client is
        // turned away like an older one. A status without a version is a mismatch, too.
        if (status.clientVersion?.Trim() == Link.clientVersion.Trim())
            return GameStatus.NORMAL;

        OfferQuit("UI_UPDATE_VERSION", caption: "", "emote_proud", Device.Current.OpenStorePage);
        return GameStatus.VERSION_MISMATCH;
    }

    private void ChooseServer(Dictionary<string, string> titleData, PlayerProfile? profile)
    {
        // REAL decides by itself, whatever the server type; DEV counts only outside it.
        string? list = (Link.serverEnv, Link.serverType) switch
        {
            (ServerEnvironment.REAL, _) => titleData.GetValueOrDefault(PFConstants.TITLE_DATA_SERVER_API_REAL),
            (_, ServerType.DEV) => titleData.GetValueOrDefault(PFConstants.TITLE_DATA_SERVER_API_DEV),
            _ => null,
        };

        if (AccountJson.Read<List<PFServerAPI>>(list) is not { Count: > 0 } servers)
            return;

        // May leave an empty list, and matchmaking is begun all the same.
        Link.serverAPIs = servers.FindAll(server => server?.ver == Link.buildVersion);

        if (profile?.Locations is [var place, ..])
            Link.MatchmakeServerNear(place.ContinentCode);
        else
            Link.GetPlayerProfileThenMatchmake();
    }

    private void Fail(BackEndError error)
    {
        QMAnalytic.LoginFailed((int)error.Code);

        // These codes carry no reason worth showing, so the routine looks for one.
        if (error.Code is ErrorCode.UnknownError or ErrorCode.ServiceUnavailable)
        {
            StartRoutine(TellWhyNobodyAnswers());
            return;
        }

        OfferRetry(error.Code switch
        {
            ErrorCode.INTERNAL_SERVER_ERROR => World.Terms.Translate("UI_ACCOUNT_DAMAGED"),
            ErrorCode.AccountBanned => World.Terms.Translate("UI_ACCOUNT_BANNED"),
            _ => $"{World.Terms.Translate("UI_NETWORK_ERROR")} {(int)error.Code}",
        });
    }

    /// <summary>Services of his own may have ended with a sentence, or do so when they are started again.</summary>
    private IEnumerator<Wait> TellWhyNobodyAnswers()
    {
        var services = World.Get<ServicesWatcher>();
        services.LookAgain(World);

        while (services.IsStarting)
            yield return Wait.NextFrame;

        // The port's text belongs to the general sentence only: + binds tighter than ??, so
        // OwnTrouble is shown unchanged.
        TellNobodyAnswers(ServerErrorHandler.OwnTrouble
            ?? World.Terms.Translate("UI_NETWORK_NOT_AVAILABLE") + ServerErrorHandler.SilentPort("TCP", World.Get<Deployment>().WebPort));
    }

    /// <summary>Leaves the player no choice: all that he can do is to try again.</summary>
    private void TellNobodyAnswers(string trouble) => OfferRetry(trouble, Buttons.OK);

    private void OfferRetry(string trouble) => OfferRetry(trouble, Buttons.RetryCancel);

    private void OfferRetry(string trouble, Buttons buttons)
    {
        Stop(trouble);

        World.Get<Prompts>().ShowMessage(new MessageItem
        {
            caption = World.Terms.Translate("UI_LOGIN_STUCK"),
            message = trouble,
            iconSupport = "emote_oops",
            buttons = buttons,
            callback = answer =>
            {
                // Cancel leaves the login stopped, with Trouble still there to be read.
                if (answer != DialogResult.Cancel)
                    ReloadSceneLogin();

                return true;
            },
        });
    }

    private void OfferQuit(string term, string caption, string icon, Action? beforeQuit = null)
    {
        // Must precede the message, which takes its text from Trouble.
        Stop(World.Terms.Translate(term));

        World.Get<Prompts>().ShowMessage(new MessageItem
        {
            caption = caption,
            message = Trouble,
            iconSupport = icon,
            callback = _ =>
            {
                beforeQuit?.Invoke();
                World.Quit();
                return true;
            },
        });
    }

    /// <summary>
    /// Only records the end. A running routine goes on, so the caller has to leave its own path
    /// afterwards.
    /// </summary>
    private void Stop(string trouble) => (Step, Trouble) = (LoginStep.Stopped, trouble);
}
