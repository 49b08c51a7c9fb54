using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using Quellmark.Client;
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
    /// <summary>Seconds after which a wait has failed, however busy the machine is. Nothing that goes well waits for them.</summary>
    public const int Patience = 120;

    /// <summary>One of this machine that is not the usual one. macOS has only that.</summary>
    public static readonly IPAddress OtherAddress = IPAddress.Parse(OperatingSystem.IsMacOS() ? "127.0.0.1" : "127.0.0.2");

    // Tests run side by side, and ports are chosen a while before anybody listens on them.
    private static readonly HashSet<int> handedOut = [];

    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quellmark-");
    private readonly List<IDisposable> links = [];
    private readonly List<World> clients = [];
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private GameTables? tables;
    private double stepped;

    static RealServices()
    {
        // Web answers come on the threads of the pool, which other tests keep busy for seconds on end.
        ThreadPool.SetMinThreads(4 * Environment.ProcessorCount + 8, 8);

        // Many machines have a proxy for the web, and it knows nothing of the game's programs. Here it is not even there.
        Environment.SetEnvironmentVariable("http_proxy", "http://127.0.0.1:1");
    }

    public RealServices() => Deployment = new Deployment
    {
        ClientPorts = new(10_000, 19_999),
        ServicesFolder = folder.FullName,
        WebTimeout = Patience,
        connectInitTimeout = Patience,
    }.OnPortsFrom(FreePorts());

    public Deployment Deployment { get; set; }

    public string StoreFile => Path.Combine(folder.FullName, "accounts.db");

    /// <summary>Where a host may keep tables of his own.</summary>
    public string TablesFolder => Path.Combine(folder.FullName, "own");

    /// <summary>The one that was started last.</summary>
    public Process? Process { get; private set; }

    /// <summary>Starts them and waits until they are ready, or have ended. Tells the first line that they have written.</summary>
    public string Start(params string[] options)
    {
        var start = ProgramKind.Services.StartInfo(Deployment, options);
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

    /// <summary>Puts a table of the match's into the host's own folder.</summary>
    /// <param name="change">Gives the cells of a line; none leaves it out.</param>
    public void WriteTable(string name, Func<string[], string[]> change)
    {
        string path = QMConfigManager.CONF_PATH_CLIENT_ONLY + name;
        string[] lines = TextFolder.ProgramContent.Read(path)!.TrimEnd().Split('\n');
        var changed = lines.Skip(1).Select(line => change(line.Split('\t'))).Where(cells => cells.Length > 0);
        string file = Path.Combine(TablesFolder, path + ".tsv");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(file, [lines[0], .. changed.Select(cells => string.Join('\t', cells))]);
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
        var world = NewClient();

        using (world.Enter())
            world.Set(tables ??= QMConfigManager.Tables);

        furnish?.Invoke(world);
        return BareClient.As(loginId, world, (isDone, seconds) => RunUntil(isDone, Math.Max(seconds, Patience)));
    }

    /// <summary>The whole client without its window, for somebody who has done the tutorial.</summary>
    public Player Seat(Deployment deployment)
    {
        var world = NewClient();
        world.Set(deployment);
        ClientProgram.Start(world, hasTutorial: false);
        var player = new Player(world, Step) { Forbearance = 10 };
        player.Resize(540, 960);
        return player;
    }

    /// <summary>Steps all clients in real time. False when the time was over first.</summary>
    public bool RunUntil(Func<bool> isDone, double seconds)
    {
        for (double end = watch.Elapsed.TotalSeconds + seconds; !isDone(); Step())
        {
            if (watch.Elapsed.TotalSeconds >= end)
                return false;
        }

        return true;
    }

    public void Dispose()
    {
        Process?.Kill(entireProcessTree: true);
        Kill();
        links.ForEach(link => link.Dispose());

        // Services that a client has started in vain may still be writing there that they end.
        for (double end = watch.Elapsed.TotalSeconds + Patience; folder.Exists; folder.Refresh())
        {
            try
            {
                folder.Delete(recursive: true);
            }
            catch (IOException) when (watch.Elapsed.TotalSeconds < end)
            {
                Thread.Sleep(100);
            }
        }
    }

    private void Step()
    {
        double now = watch.Elapsed.TotalSeconds;
        clients.ForEach(client => client.Step((float)(now - stepped)));
        stepped = now;
        Thread.Sleep(1);
    }

    private World NewClient()
    {
        var (transport, web) = (new UdpTransport(), new HttpWeb());
        links.AddRange(transport, web);

        var world = new World(new WorldOptions
        {
            Name = $"Client{clients.Count}",
            Seed = (ulong)Random.Shared.NextInt64(),
            Utc = DateTime.UtcNow,
            Content = TextFolder.ProgramContent,
            Transport = transport,
            Web = web,
        });

        transport.SteppedBy = world.Clock;
        world.Set(Deployment);

        clients.Add(world);
        return world;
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

    /// <summary>The first of fifty on which no other game runs, below those that the system hands out by itself.</summary>
    private static int FreePorts()
    {
        int first;

        lock (handedOut)
        {
            var listeners = IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners();

            do
                first = Random.Shared.Next(500, 650) * 50;
            while (listeners.Any(taken => taken.Port == first) || !handedOut.Add(first));
        }

        return first;
    }
}
