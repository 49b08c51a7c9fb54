/*
 * Runs whole programs in a simulated world and checks what the network between them promises. Play
 * starts a server and eight clients, each with a Counter that sends 0, 1, 2 and so on; the server
 * files every number in the list of the client whose id came with the connection request. The
 * first two tests share Play and look at its lists or its log. The third has a server that is
 * killed and restarted, and uses a Counter only to learn why the link was lost.
 */
using System.Buffers.Binary;
using Quellmark.Engine;
using Quellmark.Engine.Net;

namespace Quellmark.Simulations;

public sealed class NetworkTests
{
    private const int Clients = 8;

    [Fact]
    public void Every_reliable_message_arrives_once_and_in_order_and_a_cut_link_is_a_timeout()
    {
        var simulation = new Simulation(seed: 42);
        var (received, reasons) = Play(simulation);

        for (int client = 0; client < Clients; client++)
        {
            // The client whose link was cut lost what was under way, but nothing came twice or out of order.
            if (client == 3)
                Assert.Equal(received[client].Distinct().Order(), received[client]);
            else
                Assert.Equal(Enumerable.Range(0, received[client].Count), received[client]);

            // The checks above would pass for an empty list, so the lower bound proves that
            // numbers really came through.
            Assert.InRange(received[client].Count, client == 3 ? 100 : 400, 500);
        }

        // Reasons are noted by the clients only, and failed attempts to connect are left out, so
        // the one cut link gives one entry however often its client calls again.
        Assert.Equal([DisconnectReason.Timeout], reasons);
    }

    [Fact]
    public void The_same_seed_gives_the_same_run()
    {
        var runs = new ulong[] { 5, 5, 6 }.Select(seed =>
        {
            var simulation = new Simulation(seed);
            Play(simulation);
            return simulation.Log;
        }).ToList();

        // The third run, with seed 6, shows that the seed matters; without it a log that never
        // varied would pass.
        Assert.Equal(runs[0], runs[1]);
        Assert.NotEqual(runs[0], runs[2]);
    }

    [Fact]
    public void A_killed_program_falls_silent_and_comes_back_with_its_preferences_its_port_and_its_web()
    {
        var simulation = new Simulation(seed: 1);
        var reasons = new List<DisconnectReason>();

        var server = simulation.Add("server", world =>
        {
            // The setup runs again on a restart, so "run 2" proves that the preferences outlived
            // the kill.
            world.Preferences.Set("runs", world.Preferences.GetInt("runs") + 1);
            // Must succeed after the restart too, so the killed program may not go on holding its
            // port.
            Assert.True(world.Transport!.Start(8001));
            world.Transport.Requested += request => request.Accept();
            simulation.Serve(world, "http://server/", _ => WebAnswer.Ok($"run {World.Current.Preferences.GetInt("runs")}"));
        });
        var client = simulation.Add("client", world => new SceneObject("counter").Add(new Counter(0, reasons)));

        Assert.Equal("run 1", Ask().Text);
        simulation.Kill(server);
        Assert.False(Ask().IsSuccess);
        Assert.Equal([DisconnectReason.Timeout], reasons);

        server = simulation.Restart(server);
        Assert.Equal("run 2", Ask().Text);
        // Nobody reconnects the client here: its Counter calls again after each lost connection
        // until the server is back.
        Assert.Single(server.Transport!.Peers);

        WebAnswer Ask()
        {
            using var _ = client.Enter();
            var request = client.Web.Get("http://server/runs");
            // Runs past the network's timeout, so that even a request to a dead server has its
            // answer, and the Counter's link has timed out as well.
            simulation.Run(simulation.Network.Timeout + 1);
            return request.Answer!;
        }
    }

    /// <summary>Eight clients count for 30 seconds over a bad network; the link of the fourth is cut for 12 of them.</summary>
    private static (List<int>[] Received, List<DisconnectReason> Reasons) Play(Simulation simulation)
    {
        (simulation.Network.Delay, simulation.Network.Jitter, simulation.Network.Loss) = (0.1, 0.05, 0.1);
        var received = Enumerable.Range(0, Clients).Select(_ => new List<int>()).ToArray();
        var reasons = new List<DisconnectReason>();

        var server = simulation.Add("server");
        server.Transport!.Start(8001);
        // The cast matters, because the boxed tag is later unboxed as an int. A client that
        // reconnects brings the same id, so its numbers go on in the same list.
        server.Transport.Requested += request => request.Accept().Tag = (int)request.Payload[0];
        server.Transport.Received += (from, data) =>
        {
            int number = BinaryPrimitives.ReadInt32LittleEndian(data);
            received[(int)from.Tag!].Add(number);
            server.Log.Info($"{from.Tag} says {number}");
        };

        for (int i = 0; i < Clients; i++)
            new SceneObject(simulation.Add($"client {i}"), "counter").Add(new Counter((byte)i, reasons));

        simulation.Run(seconds: 8);
        // The server was added first, so world 4 is "client 3".
        Simulation.Cut(simulation.Worlds[4]);
        simulation.Run(seconds: 12);
        Simulation.Cut(simulation.Worlds[4], isCut: false);
        simulation.Run(seconds: 10);
        return (received, reasons);
    }

    /// <summary>Sends the next number twenty times a second and calls again when the connection is lost.</summary>
    private sealed class Counter(byte id, List<DisconnectReason> reasons) : Component
    {
        private Peer? server;
        /// <summary>
        /// Goes on across reconnections, so numbers lost with a link leave a gap and are not sent
        /// again.
        /// </summary>
        private int next;

        protected override void Started()
        {
            World.Transport!.Start();
            World.Transport.Disconnected += (_, reason, _) =>
            {
                // While the link is cut, calling again can fail many times; only the loss of a
                // connection that stood is noted.
                if (reason != DisconnectReason.ConnectionFailed)
                    reasons.Add(reason);

                Call();
            };
            Call();
            StartRoutine(Count());
        }

        private void Call() => server = World.Transport!.Connect("127.0.0.1", 8001, [id]);

        private IEnumerator<Wait> Count()
        {
            while (true)
            {
                // No number is used up before the connection stands, so each count reaches the
                // server from 0.
                if (server is { IsConnected: true })
                {
                    byte[] number = new byte[4];
                    BinaryPrimitives.WriteInt32LittleEndian(number, next++);
                    server.Send(number, Delivery.ReliableOrdered);
                }

                // Stands outside the condition, or the loop would never yield while there is no
                // connection.
                yield return Wait.Seconds(0.05f);
            }
        }
    }
}
