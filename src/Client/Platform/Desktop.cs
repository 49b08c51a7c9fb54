using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Hosting;

namespace Quellmark.Client.Platform;

/// <summary>What every program with a window has around it: its process, its command line, and real things for its worlds.</summary>
public sealed record Desktop(ProgramHost Host, Options Options)
{
    /// <summary>Reads the command line, runs the program and gives its exit code.</summary>
    /// <param name="usage">Lines about what the program takes besides the options.</param>
    public static int Run(string[] arguments, string usage, Action<Desktop> program) =>
        ProgramHost.Run(ProgramKind.Client, arguments, usage + Options.Help, host =>
        {
            if (!Options.TryRead(host.Arguments, out var options, out string? problem))
                throw new CannotRunException($"{problem} --help lists them all.");

            if (OperatingSystem.IsLinux())
            {
                X11Screen.Require();
                NativeHeap.Keep();
            }

            program(new Desktop(host, options));
        });

    /// <summary>A world with this machine's date and web, and the files of the player's data folder.</summary>
    /// <param name="guest">Another player than the one who has started the program; he gets a folder that nobody has used.</param>
    public World NewWorld(Transport? transport = null, string? guest = null)
    {
        string dataFolder = Path.Combine(Host.Deployment.DataFolder, guest is null ? "" : $"{guest}-{Path.GetRandomFileName()}");
        var real = Host.WorldOptions;

        var world = Host.NewWorld(real with
        {
            Name = guest ?? real.Name,
            Seed = Options.Seed ?? real.Seed,
            PreferencesFolder = dataFolder,
            Transport = transport,
        });

        world.Set(Host.Deployment with { DataFolder = dataFolder });
        return world;
    }
}
