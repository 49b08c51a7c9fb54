using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Game.Account;

/// <summary>
/// The server's clock. Whatever compares now with a time that the back end or the game server has written asks here, never the
/// device. It ticks once a second of real time: the server does not pause when the game does.
/// </summary>
public sealed partial class GlobalTimer : MonoSingleton<GlobalTimer>, IUpdate
{
    /// <summary>Whoever begins with it asks once.</summary>
    public const int LastAttempt = 4;

    /// <summary>A time before this year is somebody's glitch.</summary>
    private const int FirstYear = 2018;

    /// <summary>The machine's date may be put right by so much, and a frame may last so long, without anybody having slept.</summary>
    private static readonly TimeSpan longestNap = TimeSpan.FromSeconds(5);

    private double lastTick;
    private DateTime dateAtStart;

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
        if (attempt > LastAttempt || !BackEnd.Instance.IsLoggedIn)
        {
            Here.IsReady |= attempt > LastAttempt;
            callback?.Invoke(false);
            return;
        }

        BackEnd.Instance.Call(BackEndCalls.GetTime, answer =>
        {
            DateTime before = timeServer;
            Here.IsReady = true;
            timeServer = answer.Time.ToUniversalTime();
            CountDown((timeServer - before).TotalSeconds);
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
        // Whether a clock goes on while its machine sleeps depends on the system. If it does, all of the sleep is one frame.
        TimeSpan jump = World.Clock.UtcAtStart - dateAtStart, frame = TimeSpan.FromSeconds(World.Clock.RealDeltaTime);

        if (jump.Duration() > longestNap || frame > longestNap)
            WakeUp(jump);

        for (; World.Clock.Seconds - lastTick >= 1; lastTick++)
            Pass(seconds: 1);
    }

    protected override void Init() => (lastTick, dateAtStart) = (World.Clock.Seconds, World.Clock.UtcAtStart);

    private static void Pass(double seconds)
    {
        timeServer = timeServer.AddSeconds(seconds);
        curTimeSinceLogin = curTimeSinceLogin.AddSeconds(seconds);
        CountDown(seconds);
    }

    private static void CountDown(double seconds)
    {
        foreach (var countdown in Here.Countdowns)
        {
            if (countdown.Left > 0 && Math.Round(seconds) is not 0 and var passed)
                countdown.Set((int)Math.Clamp(countdown.Left - passed, 0, int.MaxValue));
        }
    }

    /// <summary>The machine has slept. Until the server tells its time, the device's date has to do.</summary>
    /// <param name="missed">What this clock has not noticed.</param>
    private void WakeUp(TimeSpan missed)
    {
        dateAtStart = World.Clock.UtcAtStart;

        if (missed > TimeSpan.Zero)
            Pass(missed.TotalSeconds);

        VNPlayersManager.PlayerMe?.MayBeOutOfDate = true;
    }

    private sealed class State
    {
        public readonly Countdown[] Countdowns = [.. Enum.GetValues<Until>().Select(_ => new Countdown())];
        public bool IsReady;
        public DateTime Now, LastLogin, SinceLogin, NextReset;
    }
}
