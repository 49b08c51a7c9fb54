using System.Net;
using Quellmark.Game.Core;

namespace Quellmark.LocalServices.Launching;

/// <summary>
/// Starts a battle server for each match: a process on this machine, a world in a simulation, or whatever a manager of many machines
/// starts. Whoever runs the services gives their world one before they start.
/// </summary>
public interface ILauncher
{
    /// <summary>None when there is no room for another match.</summary>
    /// <param name="secret">What the players of the match will show.</param>
    ILaunched? Launch(string secret);

    /// <summary>Whether a battle server that was started before the services were may still be there.</summary>
    bool IsListening(IPEndPoint address);
}

/// <summary>A battle server that has been started.</summary>
public interface ILaunched
{
    /// <summary>From where it calls the game server, which knows it by nothing else.</summary>
    IPEndPoint Address { get; }

    /// <summary>Where players find its port; "0.0.0.0" for wherever they have found the game server.</summary>
    string Host { get; }

    bool HasEnded { get; }

    /// <summary>Ends it at once. One that has ended is no fault.</summary>
    void Stop();
}

/// <summary>What all launchers on the game server's own machine have in common: its ports, and what a battle server is told.</summary>
public abstract class LocalLauncher(Deployment deployment) : ILauncher
{
    private int nextPort;

    protected Deployment Deployment => deployment;

    /// <summary>Whoever has found the game server finds its battle servers at the same address.</summary>
    protected static string Host => IPAddress.Any.ToString();

    /// <summary>This machine as its own programs reach it, wherever else they listen. Any other address can go with its network.</summary>
    private static IPAddress Here => IPAddress.Loopback;

    public ILaunched? Launch(string secret)
    {
        PortRange ports = deployment.BattlePorts;

        // In turn, so that a port rests as long as it can: the players of its last match may still be calling.
        for (int tries = 0; tries < ports.Count; tries++)
        {
            int port = ports.First + nextPort++ % ports.Count;
            string[] arguments = [$"-port {port}", $"-sec {secret}", $"-host {Host}", $"-apihost {Here}", $"-extport {deployment.WebPort}"];
            var address = new IPEndPoint(Here, port);

            if (!IsListening(address) && TryStart(address, arguments) is { } server)
                return server;
        }

        return null;
    }

    public abstract bool IsListening(IPEndPoint address);

    /// <summary>None when the port is promised to another.</summary>
    protected abstract ILaunched? TryStart(IPEndPoint address, string[] arguments);
}
