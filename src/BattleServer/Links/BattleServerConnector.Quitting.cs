using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.BattleServer;

// A battle server that nobody needs any longer must not stay.
public partial class BattleServerConnector
{
    public const string ReasonConnectInitTimeout = "connectInitTimeout";
    public const string ReasonConnectAPITimeout = "connectAPITimeout";
    public const string ReasonConnectUsersTimeout = "connectUsersTimeout";
    public const string ReasonTimeIdleTimeout = "timeIdleTimeout";

    private const int IDLE_TIME_OUT_QUIT_PROCESS = 300;
    private const float SecondsForLastPosts = 5, SecondsForLastReports = 2;

    private readonly Watchdog timeSinceInit = new();
    private readonly Watchdog timeSinceAPIDisconnected = new();
    private bool isEnding;

    /// <summary>Runs as soon as the game server is there, and anew from every change of phase.</summary>
    public Watchdog timeIdleTimeout { get; } = new();

    /// <summary>The program is about to end. What is posted to the web now is still waited for.</summary>
    public event Action? Ending;

    public void InvokeQuitApp(string reason)
    {
        string line = $"InvokeQuitApp. Reason = {reason}";

        // That players go away is nobody's fault.
        if (reason == ReasonConnectUsersTimeout)
            World.Log.Info(line);
        else
            World.Log.Error(line);

        StartRoutine(Quit());
    }

    public void InvokeQuitAppDelay(float seconds) => StartRoutine(Quit(after: seconds));

    private void RunWatchdogs()
    {
        var limits = World.Get<Deployment>();
        Watch(timeSinceInit, limits.connectInitTimeout, ReasonConnectInitTimeout);
        Watch(timeSinceAPIDisconnected, limits.connectAPITimeout, ReasonConnectAPITimeout);
        Watch(timeIdleTimeout, IDLE_TIME_OUT_QUIT_PROCESS, ReasonTimeIdleTimeout);
    }

    private void Watch(Watchdog watchdog, int seconds, string reason)
    {
        if (!isEnding && watchdog.HasWaited(World.Clock, seconds))
            InvokeQuitApp(reason);
    }

    private IEnumerator<Wait> Quit(float after = 0)
    {
        if (after > 0)
            yield return Wait.Seconds(after);

        // The last places would die with this program. The watchdog does not wait, and ends a wait that is in vain.
        while (after > 0 && isCallingAgain)
        {
            yield return Wait.Until(() => !isCallingAgain);
            yield return Wait.Seconds(SecondsForLastReports);
        }

        if (isEnding)
            yield break;

        isEnding = true;
        Ending?.Invoke();

        if (!HttpRequestManager.Instance.IsIdle)
            yield return Wait.Until(() => HttpRequestManager.Instance.IsIdle, SecondsForLastPosts);

        World.Quit();
    }
}
