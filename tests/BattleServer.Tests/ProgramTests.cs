using System.Diagnostics;

namespace Quellmark.BattleServer.Tests;

public sealed class ProgramTests
{
    [Fact]
    public void The_server_says_that_it_is_ready_and_ends_when_it_is_told_to()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no signal that one program can send to another alone.");

        var folder = Directory.CreateTempSubdirectory();
        string program = Path.Combine(AppContext.BaseDirectory, "Quellmark.BattleServer.dll");
        using var server = Process.Start(new ProcessStartInfo("dotnet", [program, "--services-data", folder.FullName])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

        Assert.Matches("^Quellmark battle server is ready, with [1-9][0-9]* pieces in the box.$", server.StandardOutput.ReadLine());

        Process.Start("kill", ["-TERM", $"{server.Id}"]).WaitForExit();
        Assert.Equal("", server.StandardOutput.ReadToEnd());
        Assert.Equal("", server.StandardError.ReadToEnd());
        server.WaitForExit();
        Assert.Equal(0, server.ExitCode);
        folder.Delete(recursive: true);
    }
}
