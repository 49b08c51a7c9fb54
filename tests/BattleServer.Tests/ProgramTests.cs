/*
 * These tests start the battle server as a program of its own and judge it by what it prints and
 * by its exit code. Every start goes through Start, which gives the server the temporary folder
 * for its data; StartOnFreePort adds the search for a port. The options parser and the connector
 * are tested inside the test process instead. Dispose frees the blocked port and deletes the
 * folder after each test.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Quellmark.Engine;
using Quellmark.Engine.Net;

namespace Quellmark.BattleServer.Tests;

public sealed class ProgramTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    /// <summary>
    /// Port 0 lets the system pick a free port, and the socket stays bound until Dispose, so
    /// TakenPort is in use for as long as a test runs.
    /// </summary>
    private readonly UdpClient squatter = new(new IPEndPoint(IPAddress.Loopback, 0));

    private int TakenPort => ((IPEndPoint)squatter.Client.LocalEndPoint!).Port;

    [Fact]
    public void The_server_says_that_it_is_ready_and_ends_when_it_is_told_to()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no signal that one program can send to another alone.");

        using var server = StartOnFreePort(out string? greeting);

        Assert.Matches("^Quellmark battle server is ready, with [1-9][0-9]* pieces in the box.$", greeting);

        Process.Start("kill", ["-TERM", $"{server.Id}"]).WaitForExit();
        // ReadToEnd returns when the server has closed its output, so this waits for its end and
        // shows that nothing follows the greeting.
        Assert.Equal("", server.StandardOutput.ReadToEnd());
        Assert.Equal("", server.StandardError.ReadToEnd());
        server.WaitForExit();
        Assert.Equal(0, server.ExitCode);
    }

    [Fact]
    public void A_server_whose_port_is_taken_says_so_in_one_line_and_fails()
    {
        using var server = Start("-port", $"{TakenPort}");

        Assert.Equal("", server.StandardOutput.ReadToEnd());
        // With \A and \z the pattern must cover the whole text, and a dot does not match a line
        // feed, so a second line or a stack trace would fail here.
        Assert.Matches($@"\ACannot listen on port {TakenPort}: it is taken\..*\r?\n\z", server.StandardError.ReadToEnd());
        server.WaitForExit();
        Assert.Equal(1, server.ExitCode);
    }

    [Fact]
    public void A_server_that_cannot_find_its_game_server_says_so()
    {
        using var transport = new UdpTransport();
        var world = new World(new WorldOptions { Transport = transport });
        using var _ = world.Enter();
        var connector = new SceneObject().Add(new BattleServerConnector(new BattleServerOptions { port = 0, HostAPI = "no such host" }));

        Assert.Equal("Cannot find the game server no such host.", Assert.Throws<CannotRunException>(connector.Open).Message);
    }

    [Fact]
    public void What_a_launcher_adds_of_its_own_has_no_effect()
    {
        // The port is read although it shares one argument with its name. The value "somewhere" of
        // the unknown -logFile is dropped, and only the two unknown names are left in Others.
        var options = BattleServerOptions.ParseArg(["-batchmode", "-port 8002", "-logFile", "somewhere"]);
        Assert.Equal((8002, "-batchmode -logFile"), (options.port, string.Join(' ', options.Others)));
    }

    /// <summary>
    /// A value is everything after the first space, so the "-port" inside the secret "a -port b" is
    /// not taken for another option and the port stays 8002.
    /// </summary>
    [Fact]
    public void An_option_and_its_value_are_one_argument_or_two() => Assert.Equal(
        new BattleServerOptions { port = 8002, secretKey = "a -port b", HostAPI = "localhost", extPort = 7788 },
        BattleServerOptions.ParseArg(["-port 8002", "-sec a -port b", "-apihost", "localhost", "-extport", "7788"]));

    [Theory]
    [InlineData("-port letters")]
    [InlineData("-port 70000")]
    [InlineData("-port 0")]
    [InlineData("-extport -1")]
    [InlineData("-sec")]
    public void An_option_that_cannot_be_read_keeps_the_server_from_starting(string argument) => Assert.StartsWith(
        "Cannot parse command line args:", Assert.Throws<CannotRunException>(() => BattleServerOptions.ParseArg([argument])).Message);

    public void Dispose()
    {
        squatter.Dispose();
        folder.Delete(recursive: true);
    }

    // A port that was free a moment ago may have gone to somebody else since; the server then ends without a greeting.
    private Process StartOnFreePort(out string? greeting)
    {
        for (int tries = 1; ; tries++)
        {
            int port;

            using (var scout = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0)))
                port = ((IPEndPoint)scout.Client.LocalEndPoint!).Port;

            var server = Start("-batchmode", $"-port {port}");

            // ReadLine gives null when the server ends without a word. After the fifth try the
            // process is returned anyway, and the caller's check of the null greeting then fails.
            if ((greeting = server.StandardOutput.ReadLine()) is not null || tries == 5)
                return server;

            // Only a taken port is a reason to try again; any other message on the error output
            // fails the test at once.
            using (server)
                Assert.StartsWith($"Cannot listen on port {port}", server.StandardError.ReadToEnd());
        }
    }

    private Process Start(params string[] arguments)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Quellmark.BattleServer.dll");

        return Process.Start(new ProcessStartInfo("dotnet", [program, "--services-data", folder.FullName, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
    }
}
