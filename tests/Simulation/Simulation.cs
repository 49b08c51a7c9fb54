using Quellmark.Engine;
using Quellmark.Engine.Net;

namespace Quellmark.Simulation;

/// <summary>
/// Several programs on one simulated network, run in lockstep from one seed, as fast as the machine can. The same
/// seed gives the same run, so whatever fails, fails again.
/// </summary>
public sealed class Simulation(ulong seed, float step = 1 / 30f)
{
    private readonly List<World> worlds = [];

    public MemoryNetwork Network { get; } = new(seed);

    public IReadOnlyList<World> Worlds => worlds;

    /// <summary>Everything that the worlds have logged, with the time.</summary>
    public List<string> Log { get; } = [];

    /// <summary>Adds a program. Its seed follows from the simulation's, so that no two hand out the same ids.</summary>
    public World Add(string name, ITextSource? content = null)
    {
        var world = new World(new WorldOptions
        {
            Name = name,
            Seed = seed * 1000 + (ulong)worlds.Count,
            Transport = Network.Join(),
            Content = content ?? new MemoryTexts(),
        });

        world.Log.Written += (level, from, text) => Log.Add($"{Network.Now:F2} {from} {level}: {text}");
        worlds.Add(world);
        return world;
    }

    public void Run(double seconds)
    {
        double end = Network.Now + seconds;

        while (Network.Now < end)
        {
            Network.Advance(step);

            foreach (var world in worlds)
                world.Step(step);
        }
    }
}
