/*
 * Runs the services as real processes, with real sockets and files, and checks how they start,
 * share, refuse, store and stop. Each test works through a RealServices, which starts and kills
 * the program, joins clients and holds the deployment with its ports and folder. Clients that
 * should start or replace services themselves get a ServicesProcess through Watch, or through
 * PlayIn when they also need a deployment of their own. Send goes beneath the HTTP client and
 * writes raw requests. Some tests use the listener, lock, log or store directly, without starting
 * the program.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Runtime.Versioning;
using System.Text;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Hosting;
using Quellmark.LocalServices.Storage;
using Quellmark.LocalServices.Web;

namespace Quellmark.Simulations.Services;

/// <summary>What only the real program can show: its ports, its files, its beginning and its end.</summary>
public sealed class ProcessTests : IDisposable
{
    /// <summary>
    /// In seconds: Send multiplies it by 1000 for the socket, and the wait for processes to end
    /// converts it with TimeSpan.FromSeconds.
    /// </summary>
    private const int Patience = RealServices.Patience;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test shares these services with
    /// another, and Dispose ends them afterwards.
    /// </summary>
    private readonly RealServices services = new();

    public void Dispose() => services.Dispose();

    [Fact]
    public void What_was_answered_outlasts_a_kill_and_no_file_holds_a_secret()
    {
        // Long and peculiar, so that finding it in a file below cannot be chance.
        const string LoginId = "7f9c1a52-the-secret-of-this-device";
        Assert.Contains("are ready", services.Start());
        var ada = services.Join(LoginId);
        Assert.True(services.RunUntil(() => ada.IsConnected, Patience));

        // Announces 104,857,600 bytes but sends only the five of "body=". The refusal must
        // therefore come from the announced length, without waiting for the rest.
        Assert.StartsWith("HTTP/1.1 413", PostOf(100 << 20));

        // The OK comes before the kill, so from here on the purchase has to be in the files
        // already.
        Assert.Equal(ErrorCode.OK, ada.Send<BuyGoldResponse>(new BuyGoldRequest(1)).ErrorCode);
        services.Kill();

        // The pattern also takes in files that the database keeps beside itself under the same
        // beginning. Windows has no such file modes to read.
        if (!OperatingSystem.IsWindows())
            Assert.All(Directory.GetFiles(services.Deployment.ServicesFolder, "accounts.db*"), IsPrivate);

        foreach (string file in Directory.GetFiles(services.Deployment.ServicesFolder, "*", SearchOption.AllDirectories))
        {
            // Latin1 turns each byte into one character, so binary files can be searched too and
            // no byte is lost to failed decoding.
            string text = File.ReadAllText(file, Encoding.Latin1);
            Assert.False(text.Contains(LoginId) || text.Contains(ada.Link.SessionTicket), file);
        }

        services.Open(store => Assert.Equal(400, store.Accounts.Find(ada.Id)!.Holds(PFConstants.GOLD)));
    }

    [Fact]
    public void A_page_in_a_browser_may_be_opened_but_may_ask_for_nothing_by_itself()
    {
        // Own is the host name that the services accept; the other hosts below are strangers to
        // them.
        const string News = "GET /news/welcome", Login = "POST /account/Login", Own = "Host: localhost";
        services.Start();

        (string Request, string Headers, int Status)[] calls =
        [
            (News, $"{Own}\r\nSec-Fetch-Site: none\r\nSec-Fetch-Mode: navigate", 200),
            (News, $"{Own}\r\nSec-Fetch-Site: cross-site\r\nSec-Fetch-Mode: no-cors", 403),
            (News, "Host: harmless.example", 403),
            (News, "Host: localhost.harmless.example", 403),
            (Login, Own, 400),
            (Login, "Host: 127.0.0.1", 400),
            (Login, $"{Own}\r\nOrigin: http://harmless.example", 403),
            (Login, $"{Own}\r\nOrigin: null", 403),
        ];

        // For the login 400 is the good case: the request passed the check of host and origin and
        // failed only as an empty login, where 403 is the refusal. A host such as
        // localhost.harmless.example begins with the right name, so comparing only the beginning
        // would let it in.
        Assert.All(calls, call => Assert.StartsWith(
            $"HTTP/1.1 {call.Status}", Send($"{call.Request} HTTP/1.1\r\n{call.Headers}\r\nContent-Length: 0\r\n\r\n")));

        // Repeats one field 2000 times, 8000 characters in all. They are ASCII, so Length is also
        // the number of bytes to announce.
        string endless = string.Concat(Enumerable.Repeat("a=1&", 2000));
        Assert.StartsWith("HTTP/1.1 400", Send($"{Login} HTTP/1.1\r\n{Own}\r\nContent-Length: {endless.Length}\r\n\r\n{endless}"));
    }

    [Fact]
    public void A_web_port_that_is_taken_and_a_folder_that_cannot_be_had_are_named()
    {
        var (here, port, folder) = (IPAddress.Loopback, services.Deployment.WebPort, services.Deployment.ServicesFolder);
        // Holds the port for the whole test, so the second listener on it must fail, and with a
        // message that begins with the port.
        using var listener = new WebListener(here, port);
        Assert.StartsWith($"The web port {port}", Assert.Throws<CannotRunException>(() => new WebListener(here, port)).Message);

        // Somebody who takes over has said so.
        using (new FileStream(Path.Combine(folder, "wanted.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None))
            Assert.Null(FolderLock.TryTake(folder));

        // The stream above has left an ordinary file at this path. Used as a folder it can be
        // neither opened nor made, which must throw and name it, whereas a folder wanted by
        // another gives null.
        string file = Path.Combine(folder, "wanted.lock");
        Assert.Contains(file, Assert.Throws<CannotRunException>(() => FolderLock.TryTake(file)).Message);
    }

    [Fact]
    public void Once_the_disk_has_refused_a_change_nothing_more_is_stored()
    {
        using (var store = Store.Open(services.StoreFile))
        {
            // RAISE(ROLLBACK) makes SQLite end the whole transaction by itself, as it may when a
            // disk is full, instead of failing only the statement.
            store.Run("CREATE TRIGGER full AFTER INSERT ON chat BEGIN SELECT RAISE(ROLLBACK, 'the disk is full'); END");
            Assert.ThrowsAny<Exception>(() => store.Transaction(() => store.Run("INSERT INTO chat VALUES (1, x'00')")));
            // This change would succeed by itself and does not throw here. It must still not reach
            // the file, since it follows one that was lost, and TrySync has to admit that.
            store.Transaction(() => store.Run("INSERT INTO friends VALUES ('ada', 'bob', '')"));
            Assert.False(store.TrySync());
        }

        // Opened only after the first store is closed, so the count shows what the file holds and
        // not what the failed store had in memory.
        using var next = Store.Open(services.StoreFile);
        Assert.Equal(0, next.Number("SELECT count(*) FROM friends"));
    }

    [Fact]
    public void A_log_ends_before_it_fills_the_disk_and_one_that_cannot_be_written_costs_nothing()
    {
        string folder = services.Deployment.ServicesFolder, megabyte = new('x', 1 << 20);
        using var log = new LogFile(folder, "program", kept: 2);
        // Takes the first log's path for its folder, so it has nowhere to write. Making it must
        // not throw; only Write returns false.
        using var nowhere = new LogFile(log.Path, "program", kept: 2);

        // Each text is 1,048,576 characters. Of twenty writes sixteen are taken and the last four
        // must be refused by returning false, without an exception.
        Assert.Equal(16, Enumerable.Range(0, 20).Count(_ => log.Write(LogLevel.Information, megabyte)));
        Assert.False(nowhere.Write(LogLevel.Information, "lost"));
    }

    [Fact]
    public void Two_clients_that_start_the_services_at_once_share_them_and_they_leave_after_the_last()
    {
        // Capitals make no other machine of it.
        var deployment = services.Deployment = services.Deployment with { ServicesLinger = 4, Server = "LocalHost" };
        // Both are made for the same deployment and neither knows of the other, so both clients
        // may try to start the services.
        ServicesProcess[] starters = [new(deployment), new(deployment)];
        BareClient[] clients = [.. starters.Select((starter, i) => services.Join($"{i}", world => Watch(world, starter)))];

        // Both conditions must hold at the same moment: with two clients connected and one process
        // running, one client is playing on what the other started.
        Assert.True(services.RunUntil(() => clients.All(client => client.IsConnected) && starters.Count(IsRunning) == 1, Patience));

        // Only when both links are gone may the lingering time run out and the remaining process
        // leave.
        Array.ForEach(clients, client => client.Do(client.Link.ManualDisconnect));
        Assert.True(SpinWait.SpinUntil(() => !starters.Any(IsRunning), TimeSpan.FromSeconds(Patience)));
        // Holds for the loser of the race too: finding the services already there must not be
        // reported as a problem.
        Assert.All(starters, starter => Assert.Null(starter.Problem));

        static bool IsRunning(ServicesProcess starter) => starter.IsRunning;
    }

    [Fact]
    public void The_player_reads_that_a_port_is_taken()
    {
        // Occupies the game port before the client's starter tries it, and keeps it until the test
        // ends.
        using var stranger = new UdpClient(new IPEndPoint(IPAddress.Loopback, services.Deployment.GamePort));
        var ada = services.Join("Ada", world => Watch(world, new ServicesProcess(services.Deployment)));

        // Stopped is awaited, not a failed connection: the login must give up and carry the reason
        // in Trouble, where the player can read it.
        Assert.True(services.RunUntil(() => ada.Login.Step == LoginStep.Stopped, Patience));
        Assert.StartsWith($"Port {services.Deployment.GamePort} is taken", ada.Login.Trouble);
    }

    [Fact]
    public void An_address_that_the_machine_lists_but_cannot_use_keeps_no_host_from_starting()
    {
        // A network of the test's own, which has forgotten the way to one of its addresses.
        const string Network = """
            ip link set lo up && ip link add away type bridge && ip address add 10.9.8.7/24 dev away &&
            ip route delete local 10.9.8.7 dev away table local
            """;

        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only there can a test have a network of its own.");

        // Builds the network and runs nothing in it. A failure here means this user lacks the
        // rights or the tools, so the test is skipped rather than failed.
        using (var trial = Inside("true"))
        {
            trial.WaitForExit();
            Assert.SkipUnless(trial.ExitCode == 0, "This user may not make one.");
        }

        // Listening on all addresses makes the host meet the unusable one among those that the
        // machine lists.
        var start = ProgramKind.Services.StartInfo(
            services.Deployment, "--listen", "0.0.0.0", "--services-data", services.Deployment.ServicesFolder);
        // Inside starts unshare, so the program's name and arguments are taken out of the start
        // info and passed on as plain words.
        using var started = Inside([start.FileName, .. start.ArgumentList]);
        // ReadLine waits for the first line and gives null if the program ends without one. Then
        // its error output stands in, so the failed assertion shows the cause.
        string words = started.StandardOutput.ReadLine() ?? started.StandardError.ReadToEnd();
        // Comes before the assertion, because disposing a Process does not end it and a failure
        // would leave it running.
        started.Kill();
        Assert.Contains("are ready", words);

        // The shell takes the first word after its script as $0 and the others as $@, which
        // together are the command to run. Because exec puts it in the shell's place, Kill reaches
        // the program itself. Mapping the user to root lets ip change the new network without real
        // root rights.
        static Process Inside(params string[] program) => Process.Start(
            new ProcessStartInfo("unshare", ["--net", "--map-root-user", "sh", "-c", $"{Network} && exec \"$0\" \"$@\"", .. program])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
    }

    [Fact]
    public void A_client_with_a_folder_of_its_own_never_plays_in_another_without_a_word()
    {
        string folder = Path.Combine(services.Deployment.ServicesFolder, "chosen");
        // Differs from the running services in its folder, while the ports stay the same, so both
        // cannot serve at once.
        var chosen = services.Deployment with { ServicesFolder = folder, ServicesLinger = 4 };

        // Those that a client has left behind make way for it.
        services.Start(ServicesProcess.ForClients);
        var ada = services.Join("Ada", OnItsOwn);
        Assert.True(services.RunUntil(() => ada.IsConnected, Patience));
        // The process started for clients must be gone, and the database in the chosen folder
        // shows that new services took its place.
        Assert.True(services.Process!.HasExited);
        Assert.True(File.Exists(Path.Combine(folder, "accounts.db")));

        // They make way for those that somebody starts by hand, who stay. Then she is told.
        Assert.Contains("are ready", services.Start());
        var bob = services.Join("Bob", OnItsOwn);
        Assert.True(services.RunUntil(() => bob.Login.Step == LoginStep.Stopped, Patience));
        // The message names the folder that is being served, not the one Bob asked for, so he can
        // tell whose accounts they are.
        Assert.Contains($"other accounts, those in {services.Deployment.ServicesFolder}.", bob.Login.Trouble);

        void OnItsOwn(World world) => PlayIn(chosen, world);
    }

    [Fact]
    public async Task Another_user_of_the_machine_plays_with_a_host_but_not_in_the_accounts_of_a_players_game()
    {
        // Without a proxy the pings go straight to the services on this machine.
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        // Takes the folder of a fresh Deployment, so that the ping does not ask for this test's
        // own folder and the answer depends on the user alone.
        string unnamed = (services.Deployment with { ServicesFolder = new Deployment().ServicesFolder }).ServicesPing;
        // Replaces the part that tells the user, and leaves the rest of the ping as it was.
        string another = unnamed.Replace(Deployment.AsUser, "?another");

        services.Start(ServicesProcess.ForClients);
        Assert.Equal(ServicesWatcher.Greeting, await Ask(unnamed));
        Assert.Equal(ServicesWatcher.Taken, await Ask(another));

        Assert.Contains("are ready", services.Start());
        // The ping that was refused a moment ago is now welcome. What changed is only how the
        // services were started: by hand, and no longer for a client.
        Assert.Equal(ServicesWatcher.Greeting, await Ask(another));

        async Task<string> Ask(string address)
        {
            using var answer = await web.GetAsync(address, TestContext.Current.CancellationToken);
            return await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);
        }
    }

    [Fact]
    public void A_player_in_the_tutorial_keeps_his_services()
    {
        services.Start(ServicesProcess.ForClients);
        var ada = services.Join("Ada", world => PlayIn(services.Deployment, world));
        Assert.True(services.RunUntil(() => ada.IsConnected, Patience));

        // There he has no link to the game server.
        ada.Do(ada.Link.ManualDisconnect);
        // Another folder on the same ports: Bob's client would have the services replaced if they
        // counted as left behind.
        var elsewhere = services.Deployment with { ServicesFolder = Path.Combine(services.Deployment.ServicesFolder, "chosen") };
        var bob = services.Join("Bob", world => PlayIn(elsewhere, world));
        // Waits for either end, so that a wrongly connected Bob fails at once below instead of
        // using up the whole patience.
        Assert.True(services.RunUntil(() => bob.IsConnected || bob.Login.Step == LoginStep.Stopped, Patience));

        Assert.Contains($"other accounts, those in {services.Deployment.ServicesFolder}.", bob.Login.Trouble);
        // Being told is not enough: the process that Ada depends on must also still be running.
        Assert.False(services.Process!.HasExited);
    }

    [Fact]
    public void A_folder_is_the_same_by_a_link()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Not every user may make a link there.");
        // The link lies in the folder it points to, so both paths lead to the same accounts
        // although their texts differ.
        string link = Path.Combine(services.Deployment.ServicesFolder, "link");
        Directory.CreateSymbolicLink(link, services.Deployment.ServicesFolder);
        Assert.Contains("are ready", services.Start());

        var ada = services.Join("Ada", world => PlayIn(services.Deployment with { ServicesFolder = link }, world));
        // Stopped also ends the wait, and the next line then shows Trouble as the reason for the
        // failure.
        Assert.True(services.RunUntil(() => ada.IsConnected || ada.Login.Step == LoginStep.Stopped, Patience));
        Assert.True(ada.IsConnected, ada.Login.Trouble);
    }

    /// <summary>
    /// The cases are a file that is no database, a version number far ahead, a version of 0 as in a
    /// new database although tables are there, and a sound file with a part wiped out.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("PRAGMA user_version = 999")]
    [InlineData("DROP TABLE accounts; PRAGMA user_version = 0")]
    [InlineData("a hole")]
    public void A_store_that_cannot_be_read_is_named_and_left_as_it_is(string? spoiling)
    {
        if (spoiling is null)
        {
            File.WriteAllText(services.StoreFile, "Dear diary, today I was no database.");
        }
        else
        {
            // Opening makes a proper store first, and it must be closed again before its bytes are
            // touched. Leaving the write-ahead log for the DELETE journal brings all content into
            // the main file, so nothing beside it can fill the hole.
            using (var store = Store.Open(services.StoreFile))
                store.Run(spoiling == "a hole" ? "PRAGMA journal_mode = DELETE" : spoiling);

            if (spoiling == "a hole")
            {
                using var file = File.OpenWrite(services.StoreFile);
                // Overwrites bytes 4096 to 8191 with zeros, which is the second page at SQLite's
                // usual page size. The first page, with the header, stays whole, so the header
                // alone does not give the damage away.
                file.Position = 4096;
                file.Write(new byte[4096]);
            }
        }

        // Taken after the spoiling and before the attempt to open, so that even a small repair or
        // upgrade by Store.Open would show as a difference.
        byte[] before = File.ReadAllBytes(services.StoreFile);

        Assert.Contains(services.StoreFile, Assert.Throws<CannotRunException>(() => Store.Open(services.StoreFile)).Message);
        Assert.Equal(before, File.ReadAllBytes(services.StoreFile));
    }

    /// <summary>
    /// Equal, not merely included: any right for group or others fails. The attribute obliges
    /// callers to rule out Windows first, where GetUnixFileMode is not supported.
    /// </summary>
    [UnsupportedOSPlatform("windows")]
    private static void IsPrivate(string file) => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

    /// <summary>As a client does that has been told which folder the accounts are in.</summary>
    private static void PlayIn(Deployment deployment, World world)
    {
        // Sets the deployment in the client's world and gives the same one to the starter, so that
        // what the client looks for and what it would start agree.
        world.Set(deployment);
        Watch(world, new ServicesProcess(deployment));
    }

    /// <summary>
    /// The watcher comes from the client's own world, so each client watches with its own.
    /// </summary>
    private static void Watch(World world, ServicesProcess starter) => world.Get<ServicesWatcher>().Watch(world, starter);

    /// <summary>The first line of the answer to a post that announces so many bytes.</summary>
    private string? PostOf(int bytes) =>
        Send($"POST /account/Login HTTP/1.1\r\nHost: localhost\r\nContent-Length: {bytes}\r\n\r\nbody=");

    /// <summary>The first line of the answer.</summary>
    private string? Send(string request)
    {
        // The timeout is in milliseconds. A server that stays silent makes the read throw instead
        // of holding up the test for ever.
        using var stranger = new TcpClient("127.0.0.1", services.Deployment.WebPort) { ReceiveTimeout = Patience * 1000 };
        // Written by hand because an HTTP client would set or correct headers such as Host and
        // Content-Length, which are what the tests falsify.
        stranger.GetStream().Write(Encoding.ASCII.GetBytes(request));
        // Only the status line is read. It is null if the connection closes without an answer, and
        // the callers' StartsWith then fails.
        return new StreamReader(stranger.GetStream()).ReadLine();
    }
}
