using System.Net;
using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>
/// What differs between installations of the game: every address, port, key, time-out and folder of all its programs. A world has one,
/// <c>world.Get&lt;Deployment&gt;()</c>; as they stand the values hold for a game on one machine. <see cref="DeploymentSettings"/> reads
/// others from the command line and the environment.
/// </summary>
public sealed record Deployment
{
    public const string Loopback = "127.0.0.1";

    /// <summary>The machine on which a client looks for the services.</summary>
    public string Server { get; init; } = Loopback;

    /// <summary>The address on which the services and their battle servers listen; "0.0.0.0" is all that the machine has.</summary>
    public IPAddress Listen { get; init; } = IPAddress.Loopback;

    /// <summary>The one web port of account service, match log, launcher and asset host.</summary>
    public int WebPort { get; init; } = 7070;

    /// <summary>The game server's port, for clients and battle servers alike.</summary>
    public int GamePort { get; init; } = 9000;

    /// <summary>The ports among which the launcher looks for a free one; so many matches can run at once.</summary>
    public PortRange BattlePorts { get; init; } = new(8001, 8200);

    /// <summary>The ports among which a client draws its own.</summary>
    public PortRange ClientPorts { get; init; } = new(5000, 5999);

    /// <summary>With this key clients introduce themselves to the game server, and battle servers to their launcher.</summary>
    public string KEY_CONNECTION { get; init; } = "quellmark-dev";

    /// <summary>With this key battle servers introduce themselves to the game server.</summary>
    public string KEY_SERVER_BATTLE { get; init; } = "battle-server";

    /// <summary>Stands in every web form that brings no key of its own.</summary>
    public string FormSecret { get; init; } = "quell-form";

    /// <summary>The field "key" of the match log's commands.</summary>
    public string MatchLogKey { get; init; } = "quell-match-log";

    /// <summary>Seconds for a start: of services that a client waits for, and of a battle server until it reaches them.</summary>
    public int connectInitTimeout { get; init; } = 30;

    /// <summary>Seconds for which a battle server tries to get a lost game server back.</summary>
    public int connectAPITimeout { get; init; } = 300;

    /// <summary>Seconds for which a match without any connected player waits for one to return.</summary>
    public int connectUsersTimeout { get; init; } = 180;

    /// <summary>Seconds after which a web request counts as unanswered.</summary>
    public int WebTimeout { get; init; } = 10;

    /// <summary>Seconds for which a table waits for other players who are online, before bots fill it.</summary>
    public int MatchmakingWait { get; init; } = 10;

    /// <summary>In place of the table's, for matches that only a machine plays or watches.</summary>
    public PhaseLengths? Phases { get; init; }

    /// <summary>Seconds after which the launcher ends a battle server, whatever it is doing.</summary>
    public int LongestMatch { get; init; } = 3600;

    /// <summary>Seconds for which services that a client has started stay after the last client and the last match.</summary>
    public int ServicesLinger { get; init; } = 20;

    /// <summary>One player's preferences, downloads and logs. Two clients on one machine need two, or they are the same player.</summary>
    public string DataFolder { get; init; } = Path.Combine(Home, "Player");

    /// <summary>The store of accounts, and the logs of the services and their matches; the same whichever client started them.</summary>
    public string ServicesFolder { get; init; } = Path.Combine(Home, "Services");

    /// <summary>
    /// The data folder of the installed game, the same for all its programs and players. A table in it takes the place of the built-in one
    /// of the same path: "Configs/ClientOnly/ConfigUnitInfoData.tsv".
    /// </summary>
    public string TablesFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "data");

    /// <summary>The version of the protocol, which the game's status must name.</summary>
    public string clientVersion { get; init; } = "0.0.8";

    /// <summary>A client keeps only the game servers of this version.</summary>
    public string buildVersion { get; init; } = "1.0";

    public string catalogVersion { get; init; } = "main";

    /// <summary>The key of the game's status in the title data.</summary>
    public string serverTitleData { get; init; } = "GAME_STATUS_DESKTOP";

    /// <summary>The root of the asset server. Unless another one is named, the services hand out the tables of their matches.</summary>
    public string hostAsset { get => field.Length > 0 ? field : ServicesAssetHost; init; } = "";

    /// <summary>A client leaves a replay of each of its matches in its data folder.</summary>
    public bool RecordsReplays { get; init; }

    // Pages that the settings open. An empty one does not exist.
    public string linkFacebook { get; init; } = "";
    public string linkFacebook_App { get; init; } = "";
    public string linkYouTube { get; init; } = "";
    public string linkReddit { get; init; } = "";
    public string linkTwitter { get; init; } = "";
    public string linkDiscord { get; init; } = "";
    public string linkSupport { get; init; } = "";
    public string linkTermOfService { get; init; } = "";
    public string linkPrivacyPolice { get; init; } = "";

    /// <summary>The game's id in the platform's store.</summary>
    public string APP_STORE_ID { get; init; } = "";

    /// <summary>Whether the services are on the client's own machine, where it may start them.</summary>
    public bool IsServerHere =>
        Server.Equals("localhost", StringComparison.OrdinalIgnoreCase)
        || IPAddress.TryParse(Server, out var address) && IPAddress.IsLoopback(address);

    /// <summary>The address of a client's own port: open to the network only when its servers are out there.</summary>
    public IPAddress ClientListen => IsServerHere ? IPAddress.Loopback : IPAddress.Any;

    /// <summary>The web address of the services, without a slash at its end.</summary>
    public string WebAddress => $"http://{Server}:{WebPort}";

    /// <summary>A call of the account service is posted to this, a slash and its name.</summary>
    public string AccountAddress => WebAddress + WebPaths.Account;

    /// <summary>A command of the match log is posted to this, a slash and its name.</summary>
    public string MatchLogAddress => WebAddress + WebPaths.MatchLog;

    internal string ServicesAssetHost => WebAddress + WebPaths.Assets;

    /// <summary>Whoever gets an answer from one of these is online.</summary>
    public IReadOnlyList<string> pingHosts => [WebAddress + WebPaths.Ping];

    /// <summary>
    /// Where a client asks whether services run. If its settings name their folder, only the services of that folder answer here. If not,
    /// any do, and say so when they are another user's.
    /// </summary>
    public string ServicesPing => pingHosts[0] + (ServicesFolder == new Deployment().ServicesFolder ? AsUser : $"/{ServicesMark}");

    /// <summary>Put behind the address, tells who is logged in on this machine from others, without his name.</summary>
    public static string AsUser => "?" + Fingerprint.Of(Environment.UserName);

    /// <summary>Tells the services' folder from others without giving away its name.</summary>
    public string ServicesMark => Fingerprint.Of(DiskFiles.OneNameOf(ServicesFolder));

    private static string Home => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Quellmark");

    /// <summary>The same game on the 50 ports from <paramref name="first"/> on, where it meets no other game of this machine.</summary>
    public Deployment OnPortsFrom(int first) =>
        this with { WebPort = first, GamePort = first + 1, BattlePorts = new PortRange(first + 2, first + 49) };

    /// <summary>Leaves out the keys, which must not get into a log.</summary>
    public override string ToString() => $"{WebAddress}, game server on port {GamePort}";
}

/// <summary>Ports from one to another, both among them.</summary>
public readonly record struct PortRange(int First, int Last)
{
    public int Count => Last - First + 1;

    public override string ToString() => $"{First}-{Last}";
}

/// <summary>The seconds from which a battle server counts each phase down.</summary>
public readonly record struct PhaseLengths(int Prepare, int Ready, int Battle)
{
    public override string ToString() => $"{Prepare},{Ready},{Battle}";
}

/// <summary>Where on their web port the services answer. The launcher's signal is posted to the root.</summary>
public static class WebPaths
{
    public const string Account = "/account";
    public const string MatchLog = "/matchlog";
    public const string Assets = "/quell_mark/AssetBundles/";
    public const string Ping = "/ping";

    /// <summary>By this, services that start ask those that have the ports to end.</summary>
    public const string MakeWay = "/make-way";
}
