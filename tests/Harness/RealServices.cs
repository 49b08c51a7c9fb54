using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Hosting;
using Quellmark.LocalServices;
using Quellmark.LocalServices.Storage;

namespace Quellmark.Harness;

/// <summary>The services as a process, on free ports and in a folder that goes with them; and bare clients with real sockets.</summary>
public sealed class RealServices : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quellmark-");
    private readonly List<IDisposable> links = [];
    private readonly List<BareClient> clients = [];
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private GameTables? tables;
    private double stepped;

    public RealServices() => Deployment = new Deployment
    {
        WebPort = FreePort(SocketType.Stream),
        GamePort = FreePort(SocketType.Dgram),
        ClientPorts = new PortRange(10_000, 19_999),
        ServicesFolder = folder.FullName,
    };

    public Deployment Deployment { get; set; }

    public string StoreFile => Path.Combine(folder.FullName, "accounts.db");

    /// <summary>The one that was started last.</summary>
    public Process? Process { get; private set; }

    /// <summary>Starts them and waits until they are ready, or have ended. Tells the first line that they have written.</summary>
    public string Start()
    {
        var start = ProgramKind.Services.StartInfo(Deployment);
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        Process = Process.Start(start)!;
        return Process.StandardOutput.ReadLine() ?? Process.StandardError.ReadToEnd().Trim();
    }

    /// <summary>With signal 9: they get no moment to put anything in order.</summary>
    public void Kill()
    {
        Process?.Kill();
        Process?.WaitForExit();
    }

    /// <summary>Reads or changes the store while the process does not run, in one transaction.</summary>
    public void Open(Action<Services> work) => Open(StoreFile, work);

    /// <summary>Reads a copy of the store, since opening the store itself would tidy up after a kill.</summary>
    public void OpenCopy(Action<Services> look)
    {
        var copy = folder.CreateSubdirectory("copy");

        foreach (var file in folder.GetFiles(Path.GetFileName(StoreFile) + "*"))
            file.CopyTo(Path.Combine(copy.FullName, file.Name));

        Open(Path.Combine(copy.FullName, Path.GetFileName(StoreFile)), look);
        copy.Delete(recursive: true);
    }

    /// <param name="furnish">What its world gets before the login begins.</param>
    public BareClient Join(string loginId, Action<World>? furnish = null)
    {
        var (transport, web) = (new UdpTransport(), new HttpWeb());
        links.AddRange(transport, web);

        var world = new World(new WorldOptions
        {
            Name = $"client {clients.Count}",
            Seed = (ulong)Random.Shared.NextInt64(),
            Utc = DateTime.UtcNow,
            Content = TextFolder.ProgramContent,
            Transport = transport,
            Web = web,
        });

        world.Set(Deployment);

        using (world.Enter())
            world.Set(tables ??= QMConfigManager.Tables);

        furnish?.Invoke(world);
        clients.Add(BareClient.As(loginId, world, RunUntil));
        return clients[^1];
    }

    /// <summary>Steps all clients in real time. False when the time was over first.</summary>
    public bool RunUntil(Func<bool> isDone, double seconds)
    {
        for (double end = watch.Elapsed.TotalSeconds + seconds; !isDone(); Thread.Sleep(1))
        {
            double now = watch.Elapsed.TotalSeconds;

            if (now >= end)
                return false;

            clients.ForEach(client => client.World.Step((float)(now - stepped)));
            stepped = now;
        }

        return true;
    }

    public void Dispose()
    {
        Kill();
        Parallel.ForEach(links, new ParallelOptions { MaxDegreeOfParallelism = 64 }, link => link.Dispose());
        folder.Delete(recursive: true);
    }

    private static void Open(string file, Action<Services> work)
    {
        using var store = Store.Open(file);
        var nowhere = new MemoryNetwork(1).Join();
        var world = new World(new WorldOptions { Utc = DateTime.UtcNow, Content = TextFolder.ProgramContent, Transport = nowhere });
        world.Set(store);

        using var _ = world.Enter();
        var services = ServicesProgram.Start(world);
        store.Transaction(() => work(services));
    }

    private static int FreePort(SocketType type)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, type, ProtocolType.Unspecified);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return ((IPEndPoint)socket.LocalEndPoint!).Port;
    }
}
