using Quellmark.Engine.Net;

namespace Quellmark.Engine;

/// <summary>What a world is given when it begins. Without anything it is a quiet world for a test.</summary>
public sealed record WorldOptions
{
    /// <summary>Stands in the log before every line.</summary>
    public string Name { get; init; } = "world";

    /// <summary>Two worlds with the same seed and the same input do the same.</summary>
    public ulong Seed { get; init; } = 1;

    public DateTime Utc { get; init; } = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public ITextSource Content { get; init; } = new MemoryTexts();

    public ITextSource? Replacements { get; init; }

    public IFiles Files { get; init; } = new MemoryFiles();

    /// <summary>Where among its files the preferences lie.</summary>
    public string PreferencesFolder { get; init; } = "";

    public IWebLink Web { get; init; } = new MemoryWeb();

    /// <summary>The network on which the world listens and calls; without one it is alone.</summary>
    public Transport? Transport { get; init; }
}

/// <summary>
/// One running program: everything that lives as long as it does. A process normally has one world; a test or a
/// benchmark has as many as it likes, side by side on several threads. Within a world everything happens on one
/// thread, and time moves only by <see cref="Step"/>.
/// </summary>
public sealed class World
{
    [ThreadStatic]
    private static World? current;

    // Seconds of game time. Rules that look about once a frame would come to something else with longer ones.
    private const float LongestFrame = 1 / 20f;

    private object?[] singles = new object?[64];

    public World(WorldOptions? options = null)
    {
        options ??= new WorldOptions();
        Name = options.Name;
        Clock = new Clock(options.Utc);
        Log = new Log(options.Name, Clock);
        Random = new GameRandom(options.Seed);
        Bus = new MessageBus(Clock, Log);
        Input = new InputQueue(Log);
        FrameActions = new ActionList(Log);
        Routines = new Routines(Clock, Log);
        Tweens = new Tweens(Clock, Log);
        Frames = new Frames(Log);
        Scene = new Scene(options.Seed);
        Scenes = new Scenes(this);
        Pools = new SpawnPools(this);
        Resources = new Resources(options.Content, options.Replacements);
        Preferences = new Preferences(options.Files, Path.Combine(options.PreferencesFolder, "preferences.txt"), Log, Clock);
        Files = options.Files;
        Web = new Web(options.Web, Log);
        Transport = options.Transport;
    }

    /// <summary>The world that the present thread is running.</summary>
    public static World Current => current ?? throw new InvalidOperationException("This thread runs no world; enter one first.");

    public string Name { get; }

    public Log Log { get; }

    public Clock Clock { get; }

    public GameRandom Random { get; }

    public MessageBus Bus { get; }

    public InputQueue Input { get; }

    /// <summary>What runs once a frame without being a component.</summary>
    public ActionList FrameActions { get; }

    public Routines Routines { get; }

    public Tweens Tweens { get; }

    public Scene Scene { get; }

    public Scenes Scenes { get; }

    public SpawnPools Pools { get; }

    public QMPoolManager ObjectPool { get; } = new();

    public Resources Resources { get; }

    public Preferences Preferences { get; }

    public IFiles Files { get; }

    public Terms Terms { get; } = new();

    public Web Web { get; }

    public Transport? Transport { get; }

    /// <summary>How many frames per second the program would like; whoever steps the world keeps to it.</summary>
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Somebody has asked this program to end; whoever steps the world does so no longer.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>The program is about to end.</summary>
    public event Action? Quitting;

    /// <summary>The program has regained the player's attention, or lost it.</summary>
    public event Action<bool>? FocusChanged;

    /// <summary>The last thing of every step, a new scene included: the place for what follows the world, as an interface does.</summary>
    public event Action? Stepped;

    internal Frames Frames { get; }

    /// <summary>Makes this the current world of the thread until the result is disposed.</summary>
    public Entered Enter() => new(this);

    /// <summary>
    /// Lets <paramref name="seconds"/> pass in one frame. When they are many, or the game runs faster, it gets more frames, not longer
    /// ones: its rules would come to something else with those, and a slow machine to other fights. Real time passes whole in the first
    /// of them, where people and other programs are heard, too. Whoever follows <see cref="Stepped"/> sees all of them as one.
    /// </summary>
    public void Step(float seconds)
    {
        using var _ = Enter();
        float played = Math.Min(seconds, Clock.LongestStep);
        int frames = Math.Max(1, (int)MathF.Ceiling(played / LongestFrame)) * Math.Max(1, (int)MathF.Ceiling(Clock.TimeScale));

        Clock.BeginStep();

        // The order of the stages is part of the contract.
        for (int i = 0; i < frames && !(i > 0 && IsQuitting); i++)
        {
            Clock.Advance(played / frames, real: i == 0 ? seconds : 0);

            if (i == 0)
                Listen();

            RunFrame();
        }

        Clock.EndStep(seconds);
        Stepped?.Invoke();
        Preferences.Update();
    }

    private void Listen()
    {
        Transport?.Poll();
        Web.Update();
        Input.Update();
    }

    private void RunFrame()
    {
        Bus.Update();
        Frames.Update();
        FrameActions.Run();
        Routines.Update();
        Tweens.Update();
        Pools.Update();
        Frames.LateUpdate();

        Routines.EndFrame();
        Scene.EndFrame();
        Frames.EndFrame();
        Scenes.EndFrame();
    }

    /// <summary>
    /// The one <typeparamref name="T"/> of this world, made on first use. Everything that the game would keep in a
    /// static field lives here.
    /// </summary>
    public T Get<T>() where T : class, new() => Find<T>() ?? Set(new T());

    public T? Find<T>() where T : class
    {
        int place = Place<T>.Index;
        return place < singles.Length ? (T?)singles[place] : null;
    }

    /// <summary>Installs the one <typeparamref name="T"/> of this world in place of an earlier one.</summary>
    public T Set<T>(T thing) where T : class
    {
        int place = Place<T>.Index;

        if (place >= singles.Length)
            Array.Resize(ref singles, Math.Max(singles.Length * 2, place + 1));

        singles[place] = thing;
        return thing;
    }

    /// <summary>A single that has ended would keep its whole scene in memory, until the next of its kind came.</summary>
    internal void ForgetDestroyed()
    {
        for (int place = 0; place < singles.Length; place++)
        {
            if (singles[place] is IMortal { IsDestroyed: true })
                singles[place] = null;
        }
    }

    public void Quit()
    {
        if (IsQuitting)
            return;

        IsQuitting = true;
        Quitting?.Invoke();
        Preferences.Save();
    }

    public void ChangeFocus(bool hasFocus) => FocusChanged?.Invoke(hasFocus);

    public override string ToString() => Name;

    /// <summary>Remembers which world the thread was running before.</summary>
    public readonly struct Entered : IDisposable
    {
        private readonly World? before;

        internal Entered(World world)
        {
            before = current;
            current = world;
        }

        public void Dispose() => current = before;
    }

    // Every type gets a number once per process, which makes looking up a single as cheap as an array.
    private static class Places
    {
        private static int count;

        public static int Next() => Interlocked.Increment(ref count) - 1;
    }

    private static class Place<T>
    {
        public static readonly int Index = Places.Next();
    }
}
