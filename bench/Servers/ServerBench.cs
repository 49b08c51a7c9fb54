/*
 * Measures what battle-server processes cost while many of them run at once. Run watches two
 * programs in turn, the one that lies beside the bench and the one that PublishNatively builds.
 * For each, Watch starts the servers in a ServerHall, lets them run and reports their figures as
 * median and worst. Faults of both go into one list, which is reported last.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Quellmark.Game.Core;
using Quellmark.Hosting;

namespace Quellmark.Bench;

/// <summary>
/// Real battle servers side by side for a minute, as they are built and as they are published natively: what one more match costs
/// a machine. The ports are those of the environment's deployment.
/// </summary>
internal static class ServerBench
{
    private const double Seconds = 60;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("quellmark-servers");
        var deployment = DeploymentSettings.Read([], Environment.GetEnvironmentVariable, out _) with { ServicesFolder = folder.FullName };
        List<string> faults = [];

        // Without an extension, as ServerHall adds the one that Windows needs.
        Watch("built", Path.Combine(AppContext.BaseDirectory, ProgramKind.BattleServer.Assembly));

        if (PublishNatively() is { } native)
            Watch("native", native);
        else
            faults.Add("The battle server cannot be published natively.");

        // Each hall is disposed when its Watch returns, which ends its servers, so they no longer
        // use the folder.
        folder.Delete(recursive: true);
        Measure.ReportFaults(faults);

        void Watch(string kind, string program)
        {
            using var hall = new ServerHall(deployment, program);

            // Each server needs a port of its own: if 100 are asked for and the deployment has 40
            // ports, 40 start.
            for (int i = Math.Min(Measure.Size(100), deployment.BattlePorts.Count); i > 0; i--)
                hall.StartOne();

            // What the servers have used while starting is subtracted later. ConvertAll reads the
            // times now; a lazy query would read them too late.
            var before = hall.Tables.ConvertAll(table => table.Process.TotalProcessorTime);
            hall.Run(Seconds);
            // A Process may keep figures that it has read before. Refresh drops them, so that the
            // memory is that of the end of the run.
            hall.Tables.ForEach(table => table.Process.Refresh());
            faults.AddRange(hall.Faults.Select(fault => $"{kind}: {fault}"));

            // An ended process has no more figures to give, so one lost server ends the
            // measurement of this kind. The faults are collected before this, so that they are
            // still reported.
            if (hall.Tables.Exists(table => table.Process.HasExited))
                return;

            // Both lists are in the order of starting, so Zip pairs each server with its own
            // earlier time. Three seconds of processor time in 60 are 5 %.
            var shares = hall.Tables.Zip(before, (table, used) => (table.Process.TotalProcessorTime - used).TotalSeconds / Seconds * 100);
            Measure.Report($"{kind}, servers", hall.Tables.Count, "processes");
            Report($"{kind}, time until ready", hall.Tables.Select(table => table.SecondsUntilReady * 1000), "ms");
            Report($"{kind}, resident memory", hall.Tables.Select(table => table.Process.WorkingSet64 / 1048576.0), "MB");
            Report($"{kind}, share of a core", shares, "%");
            Report($"{kind}, latest tick", hall.Tables.Select(table => table.LatestTick * 1000), "ms late");
        }
    }

    private static void Report(string what, IEnumerable<double> values, string unit)
    {
        // Reads a lazy sequence once only, so that median and worst come from the same figures.
        double[] all = [.. values];
        Measure.Report($"{what}, median", Measure.Median(all), unit);
        Measure.Report($"{what}, worst", all.Max(), unit);
    }

    /// <summary>The path of the native program; none when the build fails, which then has said why.</summary>
    private static string? PublishNatively()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);

        // Climbs to the folder with the solution file. Above the root of the disk Parent is null,
        // and then the current directory is used.
        while (root is not null && !File.Exists(Path.Combine(root.FullName, "Quellmark.slnx")))
            root = root.Parent;

        string output = Path.Combine(AppContext.BaseDirectory, "native");

        using var publish = Process.Start("dotnet",
        [
            "publish", Path.Combine(root?.FullName ?? ".", "src", "BattleServer"), "-v", "q", "--nologo", "-p:PublishAot=true",
            "-r", RuntimeInformation.RuntimeIdentifier, "--artifacts-path", output + "-build", "-o", output,
        ]);

        publish.WaitForExit();
        return publish.ExitCode == 0 ? Path.Combine(output, ProgramKind.BattleServer.Assembly) : null;
    }
}
