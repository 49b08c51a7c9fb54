using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Quellmark.Game;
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

    [Fact]
    public void Services_that_are_started_by_hand_take_over_from_those_of_a_client_with_its_match()
    {
        using var services = new RealServices();
        services.Start(ServicesProcess.ForClients);
        var ofClient = services.Process!;
        var ada = services.Join("Ada").LoggedIn();
        var tickets = ada.Hear<ServerBattleConnectionInfo>(MessageType.OnGetBattleServerConnectionInfo);
        ada.FollowTickets();
        ada.Do(() => MatchSearch.Open().Begin());
        ada.WaitUntil(() => ada.World.Scenes.Active == SceneName.Battle, "the table");

        Assert.Contains("are ready", services.Start());
        Assert.True(ofClient.HasExited);
        ada.WaitUntil(() => !ada.IsConnected, "the end of the first services");
        ada.WaitUntil(() => ada.IsConnected, "the next ones");

        Assert.False(ada.Send<CheckStatusBattleResponse>(new CheckStatusBattleRequest(tickets[0].sessionId)).IsOver);
        ada.Do(() => ada.World.Bus.Post(null, MessageType.OnQuitGame));
        ada.WaitUntil(() => ada.Shown.Dialogs.Exists(shown => shown.Name == UIDialogName.ResultDialog), "her place");
        ada.WaitUntil(() => IPGlobalProperties.GetIPGlobalProperties().GetActiveUdpListeners().All(used => used.Port != tickets[0].port),
            "the end of the battle server");
    }
}
