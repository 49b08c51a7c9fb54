/*
 * Starts battle servers one by one and plays the rest of their surroundings in this process. A new
 * server calls the web listener, whose background task notes the time in signals; StartOne waits
 * for that note, connects a player to the server and adds a Table. Run polls the links of the game
 * server and the player, so it has to be running for the tables to gather ticks. Dispose ends the
 * processes first and then closes the links and the listener.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using Quellmark.Hosting;

namespace Quellmark.Bench;

/// <summary>
/// Battle-server processes with all that they talk to: a game server, a web service that says yes to everything, and at each table one
/// player who only watches the countdown, so that all eight fights are the server's to run.
/// </summary>
internal sealed class ServerHall : IDisposable
{
    private const string Watcher = "watcher";

    private readonly Deployment deployment;
    private readonly string program;
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private readonly World gameServer = new(new WorldOptions { Transport = new UdpTransport() });
    private readonly UdpTransport player = new();
    private readonly HttpListener web = new();
    /// <summary>
    /// From port to the time of its first signal. The web task writes it while the thread in Run
    /// reads it, so it must be concurrent.
    /// </summary>
    private readonly ConcurrentDictionary<int, double> signals = [];
    private readonly ConcurrentQueue<string> faults = [];
    private readonly ByteWriter writer = new();
    /// <summary>
    /// One record serves all tables: the game server's double answers with it, and each process
    /// gets its key.
    /// </summary>
    private readonly BattleServerConnectionInfoPacket record = HostedMatch.RecordFor(seed: 1, Watcher);

    public ServerHall(Deployment deployment, string program)
    {
        (this.deployment, this.program) = (deployment, OperatingSystem.IsWindows() ? program + ".exe" : program);
        record.userSRRPieces = new() { [0] = new() { [57] = 100 } };
        gameServer.Set(deployment);
        _ = new GameServerDouble(gameServer, _ => record);

        player.Start();
        // The handlers are attached before StartOne makes the first connection, so they miss none.
        player.Connected += SitDown;
        player.Received += Hear;
        player.Disconnected += (peer, reason, _) => faults.Enqueue($"the server on port {peer.Address.Port} is lost: {reason}");

        // HttpListener accepts only prefixes that end in a slash.
        web.Prefixes.Add(deployment.WebAddress + "/");
        web.Start();
        // Nobody awaits this task. When Dispose closes the listener, the pending GetContextAsync
        // fails and the task ends with it.
        _ = Task.Run(AnswerWeb);
    }

    public List<Table> Tables { get; } = [];

    /// <summary>
    /// Worked out anew at each reading. Read it after a run, or servers that have not had time to
    /// tick are named too.
    /// </summary>
    public IEnumerable<string> Faults =>
        faults.Concat(Tables.Where(table => table.Ticks.Count == 0).Select(table => $"the server on port {table.Port} has never ticked"));

    private double Now => watch.Elapsed.TotalSeconds;

    /// <summary>One after the other, as a launcher does. A server is ready when it has signalled that its seats stand.</summary>
    public void StartOne()
    {
        // With 7000 as the first port and three tables, the next server gets 7003. A server that
        // never signals gets a table too, so its port is not given out again.
        int port = deployment.BattlePorts.First + Tables.Count;
        var start = ProgramKind.BattleServer.StartInfo(deployment);
        // Process.Start throws when both ArgumentList and Arguments are filled, so the list is
        // emptied before Arguments is set.
        start.ArgumentList.Clear();
        (start.FileName, start.RedirectStandardOutput, start.RedirectStandardError) = (program, true, true);
        start.Arguments = $"-port {port} -sec \"{record.secretKey}\" -apihost {Deployment.Loopback} -extport {deployment.WebPort}";

        double began = Now;
        var process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) => Note(line.Data);
        // Lines arrive only after this call, and on other threads, which is why faults is a
        // concurrent queue.
        process.BeginErrorReadLine();
        Run(seconds: 20, until: () => signals.ContainsKey(port));

        // If no signal has come, the whole wait counts, so such a server shows about 20 seconds.
        var table = new Table(port, process, signals.GetValueOrDefault(port, Now) - began);
        Tables.Add(table);
        // The writer is shared with SitDown, so its old content is dropped. The key comes before
        // the name.
        writer.Reset();
        writer.Put(record.For(Watcher).secretKey);
        writer.Put(Watcher);
        // All tables share one transport, and Hear finds the table by this tag. It must be set
        // before the first frame is heard, since Hear does not check for null.
        player.Connect(Deployment.Loopback, port, writer.Data).Tag = table;

        void Note(string? line)
        {
            // The end of the stream comes as a null line, which is no fault.
            if (line is not null)
                faults.Enqueue($"port {port}: {line}");
        }
    }

    /// <summary>
    /// Polls until the time is up or the condition holds, which is asked before each round. The
    /// sleep between rounds means that times in Hear are exact to about a millisecond at best.
    /// </summary>
    public void Run(double seconds, Func<bool>? until = null)
    {
        for (double end = Now + seconds; Now < end && until?.Invoke() != true; Thread.Sleep(1))
        {
            gameServer.Transport!.Poll();
            gameServer.Transport.Flush();
            player.Poll();
        }
    }

    public void Dispose()
    {
        foreach (var table in Tables)
        {
            table.Process.Kill();
            // Kill does not wait for the end. The next hall uses the same ports, so the process
            // must be gone before Dispose returns.
            table.Process.WaitForExit();
            table.Process.Dispose();
        }

        player.Dispose();
        gameServer.Transport!.Dispose();
        web.Close();
    }

    private void SitDown(Peer server)
    {
        BattleFrame.Write(writer, new C2S_UserInitBattleData(Watcher), SenderType.BATTLE_CLIENT);
        server.Send(writer.Data, Delivery.ReliableOrdered);
    }

    private void Hear(Peer server, ReadOnlySpan<byte> frame)
    {
        var reader = new ByteReader(frame[sizeof(short)..]);

        // The number of the message follows a short at the head of the frame. Messages other than
        // the countdown are dropped.
        if (reader.GetInt() == (int)MessageFromBattleServer.Cooldown)
            ((Table)server.Tag!).Ticks.Add((reader.Deserialize<CooldownData>(), Now));
    }

    // Ends with the listener.
    private async Task AnswerWeb()
    {
        while (web.IsListening)
        {
            var call = await web.GetContextAsync();
            string form = await new StreamReader(call.Request.InputStream).ReadToEndAsync();

            // The port must be the last field, as all that follows "&port=" is parsed:
            // "a=1&port=7003" gives 7003. Calls without it get the same answer but leave no
            // signal.
            if (form.Split("&port=") is [_, var port])
                signals.TryAdd(int.Parse(port), Now);

            call.Response.Close("""{"error":0,"matchInfoID":"match"}"""u8.ToArray(), willBlock: true);
        }
    }

    internal sealed record Table(int Port, Process Process, double SecondsUntilReady)
    {
        /// <summary>
        /// Heard plus the countdown is the end that a tick foretells. A 5 heard at 100.00 and a 4
        /// heard at 101.03 foretell 105.00 and 105.03, so LatestTick is 0.03 seconds. Without ticks
        /// it is zero.
        /// </summary>
        public List<(CooldownData Tick, double Heard)> Ticks { get; } = [];

        /// <summary>The ticks of a phase are due a second apart; the most punctual one tells when.</summary>
        public double LatestTick => Ticks
            .GroupBy(one => (one.Tick.round, one.Tick.gamePhase), one => one.Heard + one.Tick.intCooldown)
            .Select(ends => ends.Max() - ends.Min()).DefaultIfEmpty().Max();
    }
}
