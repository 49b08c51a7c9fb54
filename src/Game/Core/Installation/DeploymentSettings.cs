/*
 * Builds a Deployment from variables and command line, and turns one back into variables for a
 * started program. The table of settings drives both directions: a row has a name, from which
 * option and variable are derived, a getter for AsEnvironment and a setter for Read. Read starts
 * from the built-in values, lays the variables over them and then the options, each step yielding
 * a changed copy. The small parsers below throw on bad text, and Apply turns that into a
 * CannotRunException that names the setting.
 */
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>
/// The values of a <see cref="Deployment"/> by name. Each is an option, "--web-port 7071", and an environment variable,
/// "QUELLMARK_WEB_PORT=7071"; the option wins.
/// </summary>
public static class DeploymentSettings
{
    /// <summary>
    /// What a getter returns, once it is text, must be readable by the setter of the same row, or a
    /// started program could not take over the setting. Empty text means that there is nothing to
    /// hand on: "ports" has no getter because the three ports it sets are handed on by their own
    /// rows, "phases" is empty while the table's lengths hold, and "asset-host" is empty while the
    /// address is merely derived from the server.
    /// </summary>
    private static readonly Setting[] all =
    [
        // It sets three others at once, and comes before them so that their variables win.
        new("ports", null, (d, text) => d.OnPortsFrom(Number(text, 1, ushort.MaxValue - 49))),
        new("server", d => d.Server, (d, text) => d with { Server = HostName(text) }),
        new("listen", d => d.Listen, (d, text) => d with { Listen = Address(text) }),
        new("web-port", d => d.WebPort, (d, text) => d with { WebPort = Port(text) }),
        new("game-port", d => d.GamePort, (d, text) => d with { GamePort = Port(text) }),
        new("battle-ports", d => d.BattlePorts, (d, text) => d with { BattlePorts = Ports(text) }),
        new("client-ports", d => d.ClientPorts, (d, text) => d with { ClientPorts = Ports(text) }),
        new("data", d => d.DataFolder, (d, text) => d with { DataFolder = Path.GetFullPath(text) }),
        new("services-data", d => d.ServicesFolder, (d, text) => d with { ServicesFolder = Path.GetFullPath(text) }),
        new("tables", d => d.TablesFolder, (d, text) => d with { TablesFolder = Path.GetFullPath(text) }),
        new("asset-host", d => d.hostAsset == d.ServicesAssetHost ? "" : d.hostAsset, (d, text) => d with { hostAsset = text }),
        new("replays", d => d.RecordsReplays, (d, text) => d with { RecordsReplays = bool.Parse(text) }),
        new("connection-key", d => d.KEY_CONNECTION, (d, text) => d with { KEY_CONNECTION = text }),
        new("battle-key", d => d.KEY_SERVER_BATTLE, (d, text) => d with { KEY_SERVER_BATTLE = text }),
        new("form-secret", d => d.FormSecret, (d, text) => d with { FormSecret = text }),
        new("match-log-key", d => d.MatchLogKey, (d, text) => d with { MatchLogKey = text }),
        new("start-timeout", d => d.connectInitTimeout, (d, text) => d with { connectInitTimeout = Seconds(text) }),
        new("link-timeout", d => d.connectAPITimeout, (d, text) => d with { connectAPITimeout = Seconds(text) }),
        new("players-timeout", d => d.connectUsersTimeout, (d, text) => d with { connectUsersTimeout = Seconds(text) }),
        new("web-timeout", d => d.WebTimeout, (d, text) => d with { WebTimeout = Seconds(text) }),
        new("matchmaking-wait", d => d.MatchmakingWait, (d, text) => d with { MatchmakingWait = Seconds(text) }),
        new("phases", d => $"{d.Phases}", (d, text) => d with { Phases = Phases(text) }),
        new("longest-match", d => d.LongestMatch, (d, text) => d with { LongestMatch = Seconds(text) }),
        new("linger", d => d.ServicesLinger, (d, text) => d with { ServicesLinger = Seconds(text) }),
        new("client-version", d => d.clientVersion, (d, text) => d with { clientVersion = text }),
        new("build-version", d => d.buildVersion, (d, text) => d with { buildVersion = text }),
    ];

    /// <summary>
    /// Written by hand and not built from the table above, so a new row there needs its line here,
    /// too.
    /// </summary>
    public const string Help = """
        Every program of the game knows these, also as variables (QUELLMARK_WEB_PORT for --web-port), and hands them on:
        --server HOST           where a client looks for the services
        --listen ADDRESS        where services and battle servers listen; 0.0.0.0 lets friends in
        --ports N               keep to the 50 ports from N on, beside another game on this machine
        --web-port N, --game-port N, --battle-ports N-M, --client-ports N-M
        --data FOLDER           this player's preferences and logs
        --services-data FOLDER  the accounts, and the logs of services and matches
        --tables FOLDER         tables that take the place of the built-in ones
        --asset-host ADDRESS    where a client gets the tables of its matches, if not from the services
        --replays true          a client records its matches, into its data folder
        --connection-key, --battle-key, --form-secret, --match-log-key TEXT
        --start-timeout, --link-timeout, --players-timeout, --web-timeout, --matchmaking-wait, --longest-match, --linger SECONDS
        --phases N,N,N          seconds to prepare, to get ready and to fight, for quick matches
        --client-version, --build-version TEXT
        """;

    /// <param name="others">The arguments that are no settings, in their order: the program's own.</param>
    /// <exception cref="CannotRunException">A value is missing or cannot be read.</exception>
    public static Deployment Read(IReadOnlyList<string> arguments, Func<string, string?> environment, out List<string> others)
    {
        var deployment = new Deployment();
        others = [];

        // Variables are applied in the order of the table, not of the environment.
        foreach (var setting in all)
        {
            // An empty variable counts as unset and leaves the value as it is. The empty texts of
            // AsEnvironment rely on this.
            if (environment(setting.Variable) is { Length: > 0 } text)
                deployment = setting.Apply(deployment, setting.Variable, text);
        }

        // Options apply from left to right, and the later one wins: "--ports 9100 --web-port 7071"
        // gives web port 7071, game port 9101 and battle ports 9102-9149, whereas the reverse
        // order ends with web port 9100.
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];

            // Names must match exactly, capitals included; "--web-port=7071" is therefore passed
            // on among the others. A known name uses up the next argument as its value, even if
            // that looks like an option itself.
            if (Array.Find(all, setting => setting.Option == name) is not { } setting)
                others.Add(name);
            else if (++i < arguments.Count && arguments[i].Length > 0)
                deployment = setting.Apply(deployment, name, arguments[i]);
            else
                throw new CannotRunException($"{name} lacks its value.");
        }

        return deployment;
    }

    /// <summary>The variables that give a started program the same settings. Unlike a command line, no other user can read them.</summary>
    public static IEnumerable<(string Variable, string Value)> AsEnvironment(Deployment deployment) =>
        all.Select(setting => (setting.Variable, $"{setting.Get?.Invoke(deployment)}"));

    /// <summary>
    /// Both ends are allowed. For "ports" the highest start is 65535 - 49 = 65486, so that the last
    /// of its 50 ports is still a valid one. Text that is no number, or too big for an int, already
    /// throws in int.Parse.
    /// </summary>
    private static int Number(string text, int least, int most) =>
        int.Parse(text, CultureInfo.InvariantCulture) is var number && number >= least && number <= most
            ? number
            : throw new FormatException();

    /// <summary>
    /// Refuses 0, with which the system would choose a port by itself.
    /// </summary>
    private static int Port(string text) => Number(text, 1, ushort.MaxValue);

    /// <summary>
    /// At least 1, so no time-out can be switched off with 0.
    /// </summary>
    private static int Seconds(string text) => Number(text, 1, int.MaxValue);

    /// <summary>
    /// Needs exactly two ports, the second not below the first: "8001-8200" is 200 ports,
    /// "8001-8001" is one, and "8001" alone fails.
    /// </summary>
    private static PortRange Ports(string text) =>
        text.Split('-') is [var first, var last]
            ? new PortRange(Port(first), Number(last, Port(first), ushort.MaxValue))
            : throw new FormatException();

    /// <summary>
    /// All three or none: "20,5,40" prepares for 20 seconds, gets ready for 5 and fights for 40.
    /// </summary>
    private static PhaseLengths Phases(string text) =>
        text.Split(',') is [var prepare, var ready, var battle]
            ? new PhaseLengths(Seconds(prepare), Seconds(ready), Seconds(battle))
            : throw new FormatException();

    /// <summary>
    /// Text that is no address at all throws in Parse; "::1" does parse, but is of IPv6 and gets
    /// the message below.
    /// </summary>
    private static IPAddress Address(string text) => IPAddress.Parse(text) is { AddressFamily: AddressFamily.InterNetwork } address
        ? address
        : throw new CannotRunException($"The game listens on addresses of IPv4 alone, and {text} is none.");

    /// <summary>
    /// A bare name or IPv4 address, because WebAddress puts the scheme before it and the port
    /// behind it. "localhost" passes, "localhost:7070" does not.
    /// </summary>
    private static string HostName(string text) =>
        Uri.CheckHostName(text) is UriHostNameType.Dns or UriHostNameType.IPv4 ? text : throw new FormatException();

    /// <summary>
    /// Set must return a changed copy and leave the Deployment it is given alone. It may throw on
    /// bad text as long as Apply knows the kind of exception.
    /// </summary>
    private sealed record Setting(string Name, Func<Deployment, object>? Get, Func<Deployment, string, Deployment> Set)
    {
        public string Option => "--" + Name;

        /// <summary>
        /// "web-port" becomes QUELLMARK_WEB_PORT. The invariant culture matters: under Turkish
        /// rules the i of "linger" would become another letter than I.
        /// </summary>
        public string Variable => "QUELLMARK_" + Name.Replace('-', '_').ToUpperInvariant();

        /// <summary>
        /// The caller passes the name that the user wrote, option or variable, so that the message
        /// points to the right place.
        /// </summary>
        public Deployment Apply(Deployment deployment, string givenAs, string text)
        {
            // These three kinds come from the parsers and from Path.GetFullPath, and mean bad
            // input. Anything else passes through unchanged.
            try
            {
                return Set(deployment, text);
            }
            catch (Exception failure) when (failure is FormatException or OverflowException or ArgumentException)
            {
                throw new CannotRunException($"Cannot read {givenAs} {text}.");
            }
        }
    }
}
