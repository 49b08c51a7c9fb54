using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A game server, as the title data list them.</summary>
public sealed class PFServerAPI
{
    public string? ver;
    public string? host;
    public int port;

    /// <summary>The name of a <see cref="Region"/>.</summary>
    public string? region;
}

public sealed partial class VNNetClient
{
    public enum ServerEnvironment { DEV, REAL }

    public enum ServerType { LOCAL, DEV }

    /// <summary>The version of the protocol. The login compares it with the one that the game's status names.</summary>
    public string clientVersion => Deployment.clientVersion;

    /// <summary>Which list of servers the login reads. With DEV and LOCAL it reads none, and host and port stay as they are.</summary>
    public ServerEnvironment serverEnv { get; set; } = ServerEnvironment.REAL;

    public ServerType serverType { get; set; }

    /// <summary>Only the servers of this version are candidates.</summary>
    public string buildVersion => Deployment.buildVersion;

    /// <summary>The key of the game's status in the title data.</summary>
    public string serverTitleData => Deployment.serverTitleData;

    public string host { get; set; } = "";

    public int port { get; set; }

    public List<PFServerAPI> serverAPIs { get; set; } = [];

    public Region userRegion { get; set; } = Region.Singapore;

    /// <summary>Chooses <see cref="host"/> and <see cref="port"/> among the candidates. It calls nobody.</summary>
    public void MatchmakeServerByRegion(Region region)
    {
        if (serverAPIs.Count == 0)
        {
            World.Log.Error($"Cannot find client match version {buildVersion}");
            return;
        }

        World.Log.Info($"User Region = {region}");
        PFServerAPI server = In(region) ?? In(Region.Singapore) ?? In(Region.USCentral) ?? In(Region.EUWest) ?? serverAPIs[0];
        (host, port) = (server.host ?? "", server.port);
        World.Log.Warning($"Server version: {server.ver}");

        PFServerAPI? In(Region wanted) => serverAPIs.Find(server => server.region == wanted.ToString());
    }

    /// <summary>The same by where the player lives. Who has no continent is taken for Asian.</summary>
    public void MatchmakeServerNear(ContinentCode? continent) =>
        MatchmakeServerByRegion(userRegion = QMUtils.GetRegionByContinent($"{continent ?? ContinentCode.AS}"));

    /// <summary>The same when the back end must first be asked where that is.</summary>
    public void GetPlayerProfileThenMatchmake() => QMDataManager.RequestGetPlayerProfile(profile =>
    {
        if (profile.Locations.Count == 0)
            World.Log.Info("Player Profile null");

        MatchmakeServerNear(profile.Locations.FirstOrDefault()?.ContinentCode);
    });

    /// <summary>The game server is full. Whichever is chosen in its place is called by the <see cref="NetworkConnectionHelper"/>.</summary>
    private void TryAnotherServer()
    {
        serverAPIs.RemoveAll(server => server.host == host && server.port == port);

        if (serverAPIs.Count == 0)
            GiveUp("UI_SERVER_OVERLOAD");
        else
            MatchmakeServerByRegion(userRegion);
    }
}
