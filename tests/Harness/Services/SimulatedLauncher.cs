using System.Net;
using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.LocalServices.Launching;

namespace Quellmark.Harness;

/// <summary>Starts each battle server as one more world of a simulation. Like processes, they outlive services that are killed.</summary>
public sealed class SimulatedLauncher(Simulation simulation) : LocalLauncher(simulation.Deployment)
{
    private readonly List<Server> started = [];

    /// <summary>Builds a battle server from its command line; a test may put a double in its place.</summary>
    public Action<World, IReadOnlyList<string>> Program { get; set; } = BattleServerProgram.Start;

    /// <summary>The battle servers that still run, the oldest first. <see cref="Simulation.Kill"/> ends one.</summary>
    public IReadOnlyList<World> Running => [.. started.Where(server => !server.HasEnded).Select(server => server.World)];

    public override bool IsListening(IPEndPoint address) => simulation.Worlds.Any(world => world.Transport?.Port == address.Port);

    protected override ILaunched? TryStart(IPEndPoint address, string[] arguments)
    {
        started.RemoveAll(server => server.HasEnded);
        started.Add(new Server(simulation, simulation.Add($"battle {address.Port}", world => Program(world, arguments)), address, Host));
        return started[^1];
    }

    private sealed record Server(Simulation Simulation, World World, IPEndPoint Address, string Host) : ILaunched
    {
        public bool HasEnded => !Simulation.Worlds.Contains(World);

        public void Stop()
        {
            if (!HasEnded)
                Simulation.Kill(World);
        }
    }
}
