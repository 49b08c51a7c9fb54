using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Hosting;

/// <summary>Starts the services for a client, as a process that outlives it.</summary>
public sealed class ServicesProcess(Deployment deployment) : IServicesStarter
{
    /// <summary>The option by which the services know that nobody will send them a signal.</summary>
    public const string ForClients = "--for-clients";

    private Task<string?> run = Task.FromResult<string?>(null);

    public bool IsRunning => !run.IsCompleted;

    public string? Problem => run.IsCompletedSuccessfully ? run.Result : null;

    /// <summary>For the started side: Ctrl+C in the client's terminal, or its closing, is no longer meant for this process.</summary>
    public static void LeaveTerminal()
    {
        if (!OperatingSystem.IsWindows())
            _ = NewSession();
    }

    public void Start() => run = Task.Run(Run);

    [DllImport("libc", EntryPoint = "setsid")]
    private static extern int NewSession();

    private async Task<string?> Run()
    {
        var start = ProgramKind.Services.StartInfo(deployment, ForClients);

        // With the client's own outputs they would keep whoever reads those waiting.
        start.RedirectStandardInput = start.RedirectStandardOutput = start.RedirectStandardError = true;

        try
        {
            using var process = Process.Start(start)!;
            string? lastWords = null;

            process.ErrorDataReceived += (_, line) => lastWords = line.Data ?? lastWords;
            process.BeginErrorReadLine();
            process.BeginOutputReadLine();

            // Waiting for the end of the outputs too would mean waiting for every match that has inherited them.
            var ended = new TaskCompletionSource();
            process.Exited += (_, _) => ended.TrySetResult();
            process.EnableRaisingEvents = true;
            await ended.Task;

            if (process.ExitCode != ProgramHost.Failed)
                return null;

            await Task.WhenAny(process.WaitForExitAsync(), Task.Delay(TimeSpan.FromSeconds(1)));
            return lastWords;
        }
        catch (Win32Exception failure)
        {
            return $"The services cannot be started: {failure.Message}";
        }
    }
}
