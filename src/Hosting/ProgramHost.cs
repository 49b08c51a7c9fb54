using System.Diagnostics;
using System.Runtime.InteropServices;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Hosting;

/// <summary>The process around a world: its settings, its log file, its signals and its pace.</summary>
public sealed class ProgramHost : IDisposable
{
    /// <summary>The exit code of a program that has said why it ends.</summary>
    public const int Failed = 1;

    // The machine's date may differ this much from the world's before the world is told.
    private static readonly TimeSpan dateTolerance = TimeSpan.FromSeconds(1);

    // Seconds. A program that was stopped, or whose machine has slept, has missed that time: to its watchdogs it has not passed.
    private const double LongestStep = 1;

    // A terminal that is closed says so by the last one.
    private static readonly PosixSignal[] endings = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP];

    private readonly ProgramKind program;
    private readonly LogFile logFile;
    private readonly HttpWeb web = new();
    private readonly PosixSignalRegistration[] signals;
    private volatile bool isToldToEnd;

    private ProgramHost(ProgramKind program, IReadOnlyList<string> arguments)
    {
        this.program = program;
        Deployment = DeploymentSettings.Read(arguments, Environment.GetEnvironmentVariable, out var others);
        Arguments = others;
        logFile = new LogFile(program.LogFolder(Deployment), program.Name, program.LogsKept);
        signals = Array.ConvertAll(endings, signal => PosixSignalRegistration.Create(signal, End));
    }

    public Deployment Deployment { get; }

    /// <summary>What is left of the command line without the deployment's settings.</summary>
    public IReadOnlyList<string> Arguments { get; }

    /// <summary>A signal has come. It arrives on another thread; whoever steps the world looks here between two frames.</summary>
    public bool IsToldToEnd => isToldToEnd;

    /// <summary>A world on this machine: its date, its dice, the content beside the program, the real web.</summary>
    public WorldOptions WorldOptions => new()
    {
        Name = program.Name,
        Seed = (ulong)Random.Shared.NextInt64(),
        Utc = DateTime.UtcNow,
        Content = TextFolder.ProgramContent,
        Replacements = new TextFolder(Deployment.TablesFolder),
        Files = new DiskFiles(),
        Web = web,
    };

    /// <summary>
    /// Runs a program and gives its exit code. "--help" is answered here. A failure ends it with one sentence: that of a
    /// <see cref="CannotRunException"/>, or one that names the log file.
    /// </summary>
    /// <param name="help">The program's own options, one a line.</param>
    public static int Run(ProgramKind program, string[] arguments, string help, Action<ProgramHost> body)
    {
        if (arguments.Any(argument => argument is "--help" or "-h" or "-?"))
        {
            Console.WriteLine($"{help}\n\n{DeploymentSettings.Help}");
            return 0;
        }

        ProgramHost? host = null;

        try
        {
            body(host = new ProgramHost(program, arguments));
            return 0;
        }
        catch (Exception failure)
        {
            string sentence = failure is CannotRunException ? failure.Message : $"The {program.Name} failed: {failure.Message}";
            bool isLogged = host?.logFile.Write(LogLevel.Error, failure is CannotRunException ? sentence : failure.ToString()) == true;
            Console.Error.WriteLine(isLogged ? $"{sentence} (log: {host!.logFile.Path})" : sentence);
            return Failed;
        }
        finally
        {
            host?.Dispose();
        }
    }

    /// <summary>Makes the program's world, which knows the deployment and logs into the file, its errors to the terminal too.</summary>
    public World NewWorld(WorldOptions options)
    {
        var world = new World(options);
        world.Set(Deployment);

        world.Log.Written += (level, _, text) =>
        {
            logFile.Write(level, text);

            if (level == LogLevel.Error)
                Console.Error.WriteLine($"{level}: {text}");
        };

        return world;
    }

    /// <summary>Steps a world without a window, at the frame rate that it asks for, until it quits or a signal comes.</summary>
    public void StepUntilQuit(World world)
    {
        var watch = Stopwatch.StartNew();
        double stepped = 0;

        while (!world.IsQuitting && !isToldToEnd)
        {
            double now = watch.Elapsed.TotalSeconds;
            world.Step((float)Math.Min(now - stepped, LongestStep));
            stepped = now;

            if ((DateTime.UtcNow - world.Clock.Utc).Duration() > dateTolerance)
                world.Clock.SetDate(DateTime.UtcNow);

            double rest = now + 1.0 / world.TargetFrameRate - watch.Elapsed.TotalSeconds;

            if (rest > 0)
                Thread.Sleep(TimeSpan.FromSeconds(rest));
        }

        using (world.Enter())
            world.Quit();
    }

    public void Dispose()
    {
        // On Windows they cannot be let go of while one of them is being heard.
        if (!OperatingSystem.IsWindows() || !isToldToEnd)
            Array.ForEach(signals, signal => signal.Dispose());

        web.Dispose();
        logFile.Dispose();
    }

    private void End(PosixSignalContext signal)
    {
        // A second signal is for a program that hangs.
        signal.Cancel = !isToldToEnd;
        isToldToEnd = true;

        // When a terminal or a session closes, Windows ends the program as soon as this returns.
        if (OperatingSystem.IsWindows() && signal.Signal != PosixSignal.SIGINT)
            Thread.Sleep(Timeout.Infinite);
    }
}
