using System.Diagnostics;
using Quellmark.Game.Core;

namespace Quellmark.Hosting;

/// <summary>One of the game's three programs: what it is called, where it logs, and how another one starts it.</summary>
public sealed record ProgramKind(string Name, string Assembly, Func<Deployment, string> Folder, int LogsKept)
{
    public static ProgramKind Client { get; } = new("client", "Quellmark.Client", deployment => deployment.DataFolder, 10);

    public static ProgramKind Services { get; } = new("services", "Quellmark.LocalServices", deployment => deployment.ServicesFolder, 10);

    public static ProgramKind BattleServer { get; } =
        new("battle server", "Quellmark.BattleServer", deployment => deployment.ServicesFolder, 200);

    public string LogFolder(Deployment deployment) => Path.Combine(Folder(deployment), "logs");

    /// <summary>How to start this program, which lies beside the running one, with the same settings.</summary>
    public ProcessStartInfo StartInfo(Deployment deployment, params IEnumerable<string> arguments)
    {
        string path = Path.Combine(AppContext.BaseDirectory, Assembly);
        string native = OperatingSystem.IsWindows() ? path + ".exe" : path;

        // Whoever was started as "dotnet program.dll" may live where the native starters do not find the runtime.
        bool isByDotnet = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" && File.Exists(path + ".dll");
        var start = isByDotnet
            ? new ProcessStartInfo(Environment.ProcessPath!, [path + ".dll", .. arguments])
            : new ProcessStartInfo(native, arguments);

        start.CreateNoWindow = true;

        foreach (var (variable, value) in DeploymentSettings.AsEnvironment(deployment))
            start.Environment[variable] = value;

        return start;
    }
}
