using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.BattleServer;

/// <summary>What the launcher tells a battle server on its command line.</summary>
public sealed record BattleServerOptions
{
    public const string Help = """
        The host of one match of Quellmark. An option and its value are one argument, "-port 8001", or two.
        -port N         where the players connect (8001)
        -sec TEXT       the secret of the match, from which that of every player's ticket is made
        -host ADDRESS   this machine, as the players know it
        -apihost HOST   the game server, which says who plays
        -extport N      the launcher's web port on this machine (7777)
        """;

    public int port { get; init; } = 8001;

    public string secretKey { get; init; } = "";

    public string host { get; init; } = Deployment.Loopback;

    /// <summary>Empty for a battle server that calls no game server.</summary>
    public string HostAPI { get; init; } = "";

    public int extPort { get; init; } = 7777;

    /// <summary>The names of other options on the command line. They have no effect: a launcher may add what is its own.</summary>
    public IReadOnlyList<string> Others { get; init; } = [];

    /// <summary>Only programs of its own machine may write to the launcher and the match log.</summary>
    public string LauncherAddress => $"http://{Deployment.Loopback}:{extPort}";

    /// <exception cref="CannotRunException">An option lacks its value or has one that cannot be read.</exception>
    public static BattleServerOptions ParseArg(IReadOnlyList<string> arguments)
    {
        var options = new BattleServerOptions();

        for (int i = 0; i < arguments.Count; i++)
        {
            string[] words = arguments[i].Split(' ', 2);
            string name = words[0];

            options = name switch
            {
                "-port" => options with { port = Port() },
                "-sec" => options with { secretKey = Value() },
                "-host" => options with { host = Value() },
                "-apihost" => options with { HostAPI = Value() },
                "-extport" => options with { extPort = Port() },
                ['-', ..] => options with { Others = [.. options.Others, name] },
                _ => options, // what belongs to one of those
            };

            string Value() => words.Length > 1 ? words[1]
                : ++i < arguments.Count ? arguments[i] : throw Unreadable($"{name} lacks its value.");

            int Port() => ushort.TryParse(Value(), CultureInfo.InvariantCulture, out ushort port) && port > 0
                ? port
                : throw Unreadable($"{name} wants a number from 1 to {ushort.MaxValue}.");
        }

        return options;
    }

    /// <summary>Leaves out the secret, which must not get into a log.</summary>
    public override string ToString() => $"{host}:{port}";

    private static CannotRunException Unreadable(string why) => new($"Cannot parse command line args: {why}");
}
