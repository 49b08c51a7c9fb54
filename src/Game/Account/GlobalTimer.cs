using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

/// <summary>
/// The server's clock. Whatever compares now with a time that the back end or the game server has written asks here, never the
/// device. It ticks once a second of real time: the server does not pause when the game does.
/// </summary>
public sealed partial class GlobalTimer : MonoSingleton<GlobalTimer>, IUpdate
{
    private const int Attempts = 5;

    /// <summary>A time before this year is somebody's glitch.</summary>
    private const int FirstYear = 2018;

    private double lastTick;

    /// <summary>The time has come from the back end, or has been asked for in vain.</summary>
    public static bool initUpdate => Here.IsReady;

    /// <summary>UTC.</summary>
    public static DateTime timeServer
    {
        get => Here.Now;
        set => Here.Now = value.Year < FirstYear ? Here.Now : value;
    }

    public static ref DateTime lastLogin => ref Here.LastLogin;

    public static ref DateTime curTimeSinceLogin => ref Here.SinceLogin;

    public static DateTime nextTimeDailyReset => Here.NextReset;

    private static State Here => Engine.World.Current.Get<State>();

    public static DateTime GetServerNextDay() => timeServer.Date.AddDays(1);

    /// <summary>Whole seconds from now to a time as text. What is no time is long past.</summary>
    public static int SecondsUntil(string? time) => Utils.GetTimeSpanByTotalSeconds(timeServer, time);

    /// <summary>Sets the clock by the back end's. Begin with attempt 0; the callback hears whether it has worked.</summary>
    public static void GetServerTime(int attempt, Action<bool>? callback = null)
    {
        if (attempt >= Attempts || !BackEnd.Instance.IsLoggedIn)
        {
            Here.IsReady |= attempt >= Attempts;
            callback?.Invoke(false);
            return;
        }

        BackEnd.Instance.Call(BackEndCalls.GetTime, answer =>
        {
            Here.IsReady = true;
            timeServer = answer.Time.ToUniversalTime();
            Here.NextReset = GetServerNextDay().AddTicks(timeServer.Ticks % TimeSpan.TicksPerSecond);
            Instance.lastTick = Instance.World.Clock.Seconds;
            callback?.Invoke(true);
        }, failure =>
        {
            RXDebug.LogError(failure.ToString());
            GetServerTime(attempt + 1, callback);
        });
    }

    public void Update()
    {
        while (World.Clock.Seconds - lastTick >= 1)
        {
            lastTick++;
            timeServer = timeServer.AddSeconds(1);
            curTimeSinceLogin = curTimeSinceLogin.AddSeconds(1);

            foreach (var countdown in Here.Countdowns)
            {
                if (countdown.Left > 0)
                    countdown.Set(countdown.Left - 1);
            }
        }
    }

    protected override void Init() => lastTick = World.Clock.Seconds;

    private sealed class State
    {
        public readonly Countdown[] Countdowns = [.. Enum.GetValues<Until>().Select(_ => new Countdown())];
        public bool IsReady;
        public DateTime Now, LastLogin, SinceLogin, NextReset;
    }
}
