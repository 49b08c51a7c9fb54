using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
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
        var folder = Directory.CreateTempSubdirectory();
        var deployment = new Deployment { ServicesFolder = folder.FullName, ServicesLinger = 2 }.OnPortsFrom(FreePorts());
        var start = ProgramKind.Services.StartInfo(deployment, ServicesProcess.ForClients);
        start.RedirectStandardOutput = true;

        using var services = Process.Start(start)!;
        using var web = new HttpWeb();
        using var transport = new UdpTransport();

        try
        {
            Assert.Contains("ready", services.StandardOutput.ReadLine());
            var world = new World(new() { Name = "Ada", Content = TextFolder.ProgramContent, Web = web, Transport = transport });
            world.Set(deployment);
            BareClient.Start(world);

            var ada = new BareClient(world, (isThere, seconds) => RunUntil(world, isThere, seconds)).LoggedIn();
            var tickets = ada.Hear<ServerBattleConnectionInfo>(MessageType.OnGetBattleServerConnectionInfo);
            ada.FollowTickets();
            ada.Do(() => MatchSearch.Open().Begin());
            ada.WaitUntil(() => world.Scenes.Active == SceneName.Battle, "the table");
            Assert.Throws<SocketException>(Listen);

            // She tells the game server alone, so the battle server has no reason of its own to end.
            Assert.Equal(7, ada.Send<QuitBattleResponse>(new QuitBattleRequest(tickets[0].sessionId)).rewardData.idxRank);
            ada.Do(ada.Link.ManualDisconnect);
            ada.WaitUntil(() => services.HasExited, "the end of the services");

            Listen();
            Assert.Equal(0, services.ExitCode);
            Assert.Single(folder.GetFiles("battle-server-*.log", SearchOption.AllDirectories));

            void Listen() => new UdpClient(new IPEndPoint(IPAddress.Loopback, tickets[0].port)).Dispose();
        }
        finally
        {
            services.Kill(entireProcessTree: true);
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The first of fifty on which no other game runs, below those that the system hands out by itself.</summary>
    private static int FreePorts()
    {
        int first = Random.Shared.Next(500, 650) * 50;
        return IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Any(taken => taken.Port == first) ? FreePorts() : first;
    }

    private static bool RunUntil(World world, Func<bool> isThere, double seconds)
    {
        const float Frame = 0.02f;

        for (double waited = 0; !isThere() && waited < seconds; waited += Frame)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Frame));
            world.Step(Frame);
        }

        return isThere();
    }
}
