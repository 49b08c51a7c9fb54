using System.Net;
using System.Net.Sockets;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Hosting;

namespace Quellmark.Simulations.GameServer;

/// <summary>Once with real processes and sockets.</summary>
public sealed class ProcessTests
{
    [Fact]
    public void A_search_starts_a_real_battle_server_and_nothing_is_left_when_the_player_has_gone()
    {
        using var services = new RealServices();
        services.Deployment = services.Deployment with { ServicesLinger = 4 };
        Assert.Contains("ready", services.Start(ServicesProcess.ForClients));

        var ada = services.Join("Ada").LoggedIn();
        var tickets = ada.Hear<ServerBattleConnectionInfo>(MessageType.OnGetBattleServerConnectionInfo);
        ada.FollowTickets();
        ada.Do(() => MatchSearch.Open().Begin());
        ada.WaitUntil(() => ada.World.Scenes.Active == SceneName.Battle, "the table");
        Assert.Throws<SocketException>(Listen);

        // She tells the game server alone, so the battle server has no reason of its own to end.
        Assert.Equal(7, ada.Send<QuitBattleResponse>(new QuitBattleRequest(tickets[0].sessionId)).rewardData.idxRank);
        ada.Do(ada.Link.ManualDisconnect);
        ada.WaitUntil(() => services.Process!.HasExited, "the end of the services");

        Listen();
        Assert.Equal(0, services.Process!.ExitCode);
        Assert.Single(Directory.GetFiles(ProgramKind.BattleServer.LogFolder(services.Deployment), "battle-server-*.log"));

        void Listen() => new UdpClient(new IPEndPoint(IPAddress.Loopback, tickets[0].port)).Dispose();
    }
}
