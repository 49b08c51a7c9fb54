using System.Diagnostics;
using System.Runtime.CompilerServices;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;

namespace Quellmark.Harness;

/// <summary>
/// Several programs on one simulated network, run in lockstep from one seed, as fast as the machine can. The same
/// seed gives the same run, so whatever fails, fails again.
/// </summary>
public sealed class Simulation(ulong seed, float step = 1 / 30f)
{
    private readonly List<World> worlds = [];
    private readonly ConditionalWeakTable<World, Installation> installations = []; // as long as somebody could restart the world
    private readonly MemoryWeb web = new();
    private readonly Dictionary<World, TimeSpan> times = [];
    private TimeSpan answering;
    private ulong started;
    private TimeSpan slept;

    public MemoryNetwork Network { get; } = new(seed);

    /// <summary>The programs that run, in the order in which they were started.</summary>
    public IReadOnlyList<World> Worlds => worlds;

    /// <summary>The date at which it all begins: soon after midnight, when the shop has all of its goods again.</summary>
    public DateTime Utc { get; init; } = new WorldOptions().Utc.AddMinutes(1);

    /// <summary>What every program is given; shorter phases, say.</summary>
    public Deployment Deployment { get; init; } = new();

    /// <summary>What every program reads that is not given its own.</summary>
    public ITextSource Content { get; init; } = KnownContent.Instance;

    /// <summary>Everything that the worlds have logged, with the time.</summary>
    public List<string> Log { get; } = [];

    /// <summary>The lines of the log that are errors; a healthy run has none.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Adds a program, also in the middle of a frame. One that quits leaves by itself.</summary>
    /// <param name="start">Builds the program in its world, now and at every <see cref="Restart"/>.</param>
    /// <param name="content">In place of <see cref="Content"/>.</param>
    public World Add(string name, Action<World>? start = null, ITextSource? content = null) =>
        Start(new Installation(name, start, content ?? Content, new MemoryFiles()));

    /// <summary>Ends a program as a power cut does: it says nothing to anybody, and its peers find out by its silence.</summary>
    public void Kill(World world)
    {
        Cut(world);
        Remove(world);
    }

    /// <summary>Starts a program again with the preferences and files that it has left. One that still runs is killed first.</summary>
    public World Restart(World world)
    {
        Kill(world);
        return Start(InstallationOf(world));
    }

    /// <summary>Starts a program once more beside itself, on the same preferences and files.</summary>
    public World StartBeside(World world) => Start(InstallationOf(world));

    /// <summary>Pulls a program's cable, or puts it back: neither packets nor web requests pass meanwhile.</summary>
    public static void Cut(World world, bool isCut = true) => ((MemoryTransport)world.Transport!).IsCut = isCut;

    /// <summary>The machine sleeps, and all programs with it: the date jumps, and no clock but that of the date notices.</summary>
    public void Sleep(TimeSpan time)
    {
        slept += time;
        worlds.ForEach(world => world.Clock.SetDate(world.Clock.Utc + time));
    }

    /// <summary>Lets a program answer, in its own world and for as long as it runs, the web requests whose address begins so.</summary>
    public void Serve(World host, string beginning, Func<WebRequest, WebAnswer> answer) => web.Serve(beginning, request =>
    {
        if (!worlds.Contains(host) || IsCut(host) || IsCut(World.Current))
            return WebAnswer.Failed("nobody answers");

        using var _ = host.Enter();
        long begun = Stopwatch.GetTimestamp();
        var answered = answer(request);
        answering += Stopwatch.GetElapsedTime(begun);
        return answered;
    });

    /// <summary>One frame of every program, of the usual length unless one is given.</summary>
    public void Step(float? seconds = null)
    {
        Network.Advance(seconds ?? step);
        times.Clear();

        // A copy: programs start and end others.
        foreach (var world in worlds.ToArray())
        {
            if (!world.IsQuitting && worlds.Contains(world))
            {
                answering = TimeSpan.Zero;
                long begun = Stopwatch.GetTimestamp();
                world.Step(seconds ?? step);
                times[world] = Stopwatch.GetElapsedTime(begun) - answering;
            }

            if (world.IsQuitting)
                Remove(world);
        }
    }

    /// <summary>How long a program has worked in the last frame, without what others did to answer it.</summary>
    public TimeSpan TimeOf(World world) => times.GetValueOrDefault(world);

    public void Run(double seconds) => RunUntil(() => false, seconds);

    /// <summary>False when the time was over first.</summary>
    public bool RunUntil(Func<bool> isDone, double seconds)
    {
        for (double end = Network.Now + seconds; !isDone(); Step())
        {
            if (Network.Now >= end)
                return false;
        }

        return true;
    }

    private static bool IsCut(World world) => world.Transport is MemoryTransport { IsCut: true };

    private Installation InstallationOf(World world) =>
        installations.GetValue(world, _ => throw new ArgumentException($"{world} has never run here."));

    private World Start(Installation installation)
    {
        var cable = Network.Join();

        var world = new World(new WorldOptions
        {
            Name = installation.Name,
            Seed = seed * 1000 + started++, // no two hand out the same ids
            Utc = Utc.AddSeconds(Network.Now) + slept,
            Transport = cable,
            Web = new SlowWeb(web.Join(), Network, cable),
            Content = installation.Content,
            Files = installation.Files,
        });

        if (installation.Content is KnownContent known)
            world.Set(known.Tables);

        world.Set(Deployment);
        world.Log.Written += Note;
        installations.Add(world, installation);
        worlds.Add(world);

        using (world.Enter())
            installation.Start?.Invoke(world);

        return world;
    }

    private void Remove(World world)
    {
        if (worlds.Remove(world))
            world.Transport!.Dispose();
    }

    private void Note(LogLevel level, string from, string text)
    {
        Log.Add($"{Network.Now:F2} {from} {level}: {text}");

        if (level == LogLevel.Error)
            Errors.Add(Log[^1]);
    }

    /// <summary>What is left of a program between two runs.</summary>
    private sealed record Installation(string Name, Action<World>? Start, ITextSource Content, MemoryFiles Files);
}
