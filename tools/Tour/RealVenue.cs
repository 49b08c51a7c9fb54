using System.Diagnostics;
using Quellmark.Client.Platform;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Hosting;

namespace Quellmark.Tour;

/// <summary>
/// Clients as the game starts them: real sockets, real files, real time, and the services as a process of their own, which ends by
/// itself when they have gone.
/// </summary>
public sealed class RealVenue(Desktop desktop) : Venue
{
    // Where a machine stalls, the player's patience must not run out meanwhile, nor his click become a long press.
    private const float LongestStep = 0.1f;

    private static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 60.0);

    private readonly List<World> clients = [];
    private readonly List<string> errors = [];
    private long steppedAt = Stopwatch.GetTimestamp();
    private long nextShow;

    /// <summary>Draws the window between the stations, as often as a tenth of the time allows.</summary>
    public Action? Show { get; set; }

    /// <summary>Of the clients; the other programs have their log files.</summary>
    public override IReadOnlyList<string> Errors => errors;

    // How long other processes take is up to the machine. Here a limit only keeps a hang from lasting for ever.
    protected override double Forbearance => 10;

    public override void Step(float? seconds = null)
    {
        if (seconds is null && frame - Stopwatch.GetElapsedTime(steppedAt) is { Ticks: > 0 } rest)
            Thread.Sleep(rest);

        float passed = Math.Min((float)Stopwatch.GetElapsedTime(steppedAt).TotalSeconds, LongestStep);
        steppedAt = Stopwatch.GetTimestamp();

        foreach (var client in clients.Where(client => !client.IsQuitting))
            client.Step(passed);

        if (seconds is null && steppedAt >= nextShow)
        {
            Show?.Invoke();
            nextShow = steppedAt + 10 * (Stopwatch.GetTimestamp() - steppedAt);
        }
    }

    public override void Dispose()
    {
        foreach (var client in clients)
        {
            using var _ = client.Enter();
            client.Quit();
            client.Transport!.Dispose();
        }
    }

    protected override World StartClient(string name, Action<World> program)
    {
        var deployment = desktop.Host.Deployment;
        var world = desktop.NewWorld(new UdpTransport(deployment.ClientListen), guest: name);

        world.Log.Written += (level, _, text) =>
        {
            if (level == LogLevel.Error)
                errors.Add($"{name}: {text}");
        };

        using var _ = world.Enter();
        clients.Add(world);
        world.Get<ServicesWatcher>().Watch(world, new ServicesProcess(deployment));
        program(world);
        return world;
    }
}
