using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Quellmark.Game.Core;
using Quellmark.Hosting;

namespace Quellmark.LocalServices.Launching;

/// <summary>Starts battle servers as processes, each with a log file of its own. They outlive services that do not stop them.</summary>
public sealed class ProcessLauncher(Deployment deployment) : LocalLauncher(deployment)
{
    private readonly List<Child> children = [];

    // A server from before may listen elsewhere than these services do. Windows calls a port free at one address that is taken at all of
    // them, and the other way round.
    public override bool IsListening(IPEndPoint address) => IsTaken(address) || IsTaken(new IPEndPoint(IPAddress.Any, address.Port));

    protected override ILaunched? TryStart(IPEndPoint address, string[] arguments)
    {
        children.RemoveAll(child => child.HasEnded);

        // One that has just been started does not listen yet.
        if (children.Exists(child => child.Address.Port == address.Port))
            return null;

        var start = ProgramKind.BattleServer.StartInfo(Deployment, arguments);
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        var process = Process.Start(start)!;

        // What it says stands in its log. It is read only so that it never waits for a full pipe.
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        children.Add(new Child(process, address, Host));
        return children[^1];
    }

    private static bool IsTaken(IPEndPoint address)
    {
        try
        {
            using var probe = new UdpClient(address);
            return false;
        }
        catch (SocketException)
        {
            return true;
        }
    }

    private sealed class Child(Process process, IPEndPoint address, string host) : ILaunched
    {
        private bool isGone;

        public IPEndPoint Address => address;

        public string Host => host;

        public bool HasEnded
        {
            get
            {
                if (!isGone && process.HasExited)
                {
                    isGone = true;
                    process.Dispose();
                }

                return isGone;
            }
        }

        public void Stop()
        {
            if (HasEnded)
                return;

            process.Kill();
            process.WaitForExit(TimeSpan.FromSeconds(1));
        }
    }
}
