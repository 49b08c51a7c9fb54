/*
 * Holds the UDP transport and the in-memory one to the same contract for connecting, refusing,
 * sending and closing, and checks some cases on one of them alone. Events are raised while a
 * transport is polled, so each test subscribes first, acts, and then lets PollUntil turn the loop
 * until the expected effect is there. PollUntil also moves the simulated clock, without which
 * nothing would arrive on the in-memory network.
 */
using System.Net;
using Quellmark.Engine.Net;

namespace Quellmark.Engine.Tests;

/// <summary>One contract, two networks.</summary>
public sealed class TransportTests
{
    /// <summary>
    /// PollUntil advances this network by 0.001 a turn, so a message needs about ten turns one way.
    /// </summary>
    private readonly MemoryNetwork network = new() { Delay = 0.01 };

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_caller_is_let_in_talks_and_is_told_why_it_ended(bool isReal)
    {
        using var host = Open(isReal);
        using var client = Open(isReal);
        var diary = new List<string>();
        host.Requested += request =>
        {
            if (request.Payload.SequenceEqual("friend"u8))
                request.Accept();
            else
                request.Reject("no"u8);
        };
        host.Received += (from, data) => from.Send(data, Delivery.ReliableOrdered);
        client.Connected += _ => diary.Add("connected");
        client.Received += (_, data) => diary.Add($"{data.Length}");
        client.Disconnected += (_, reason, farewell) => diary.Add($"{reason} {farewell.Length}");

        client.Connect("127.0.0.1", host.Port, "stranger"u8);
        // Waiting after each action fixes the order of the diary; without it the refusal and the
        // later connection could overlap.
        PollUntil(() => diary.Count == 1, host, client);
        var peer = client.Connect("127.0.0.1", host.Port, "friend"u8);
        PollUntil(() => diary.Count == 2, host, client);

        peer.Send(new byte[3], Delivery.ReliableOrdered);
        // This is more than a UDP datagram can hold (65,507 bytes), so the real transport has to
        // split it and join it again.
        peer.Send(new byte[100_000], Delivery.ReliableOrdered);
        PollUntil(() => diary.Count == 4, host, client);
        // Single also shows that the rejected stranger has left no peer behind.
        host.Peers.Single().Disconnect("bye"u8);
        PollUntil(() => diary.Count == 5, host, client);

        Assert.Equal(["Rejected 2", "connected", "3", "100000", "RemoteClose 3"], diary);
        Assert.Empty(client.Peers);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_address_hears_messages_without_a_connection(bool isReal)
    {
        using var host = Open(isReal);
        using var client = Open(isReal);
        IPEndPoint? sender = null;
        host.ReceivedUnconnected += (from, _) => sender = from;

        client.SendUnconnected(new IPEndPoint(IPAddress.Loopback, host.Port), "ping"u8);
        PollUntil(() => sender is not null, host, client);

        Assert.Equal(client.Port, sender!.Port);
    }

    [Fact]
    public void Whoever_asks_without_a_connection_is_answered_from_the_address_that_he_has_asked()
    {
        Assert.SkipWhen(OperatingSystem.IsMacOS(), "It has one loopback address alone.");
        using var host = new UdpTransport(IPAddress.Any, isAlsoHere: true);
        Assert.True(host.Start());
        // The host listens on all addresses, so the system could choose another source for the
        // answer. The askers must see the very address that they wrote to.
        var second = new IPEndPoint(IPAddress.Parse("127.0.1.1"), host.Port);
        using Transport ada = Open(isReal: true), bob = Open(isReal: true);
        List<IPEndPoint> askers = [], answers = [];
        host.ReceivedUnconnected += (from, _) => askers.Add(from);

        foreach (var asker in (Transport[])[ada, bob])
        {
            asker.ReceivedUnconnected += (from, _) => answers.Add(from);
            asker.SendUnconnected(second, "ping"u8);
        }

        // Both in one frame
        Thread.Sleep(100);

        // This condition does work: it answers whoever has asked since the last turn. Clearing
        // askers keeps PollUntil's closing check, which calls it again, from sending more answers.
        PollUntil(() =>
        {
            askers.ForEach(asker => host.SendUnconnected(asker, "pong"u8));
            askers.Clear();
            return answers.Count == 2;
        }, host, ada, bob);

        Assert.All(answers, from => Assert.Equal(second, from));
    }

    [Fact]
    public void Whoever_ends_before_he_has_an_answer_leaves_no_link()
    {
        using var host = Open(isReal: false);
        host.Requested += request => request.Accept();

        // The client is gone before the simulated network has moved at all. Its request still
        // arrives and is accepted, so a peer appears, which the host then has to drop.
        using (var client = Open(isReal: false))
            client.Connect("127.0.0.1", host.Port, default);

        PollUntil(() => host.Peers.Count == 1, host);
        PollUntil(() => host.Peers.Count == 0, host);
    }

    [Fact]
    public void A_giant_message_is_never_put_together()
    {
        using var host = Open(isReal: true);
        List<int> lengths = [];
        host.Requested += request => request.Accept();
        host.Received += (_, data) => lengths.Add(data.Length);

        // Our own transport would not even send it.
        var giant = new LiteNetLib.NetManager(new LiteNetLib.EventBasedNetListener()) { UpdateTime = 1, IPv6Enabled = false };
        giant.Start(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
        var peer = giant.Connect("127.0.0.1", host.Port, "");
        PollUntil(() => peer.ConnectionState == LiteNetLib.ConnectionState.Connected, host);

        // Ordered delivery puts the 3 bytes behind the giant, so they arrive only if the host
        // passes over it and keeps the link.
        peer.Send(new byte[1_600_000], LiteNetLib.DeliveryMethod.ReliableOrdered);
        peer.Send(new byte[3], LiteNetLib.DeliveryMethod.ReliableOrdered);
        PollUntil(() => lengths.Count > 0, host);
        giant.Stop();

        Assert.Equal([3], lengths);
    }

    [Fact]
    public void A_peer_who_takes_nothing_is_sent_away_before_his_answers_fill_the_memory()
    {
        using var host = Open(isReal: true);
        using var deaf = new UdpTransport { SteppedBy = new World().Clock };
        host.Requested += request => request.Accept();
        deaf.Start();
        deaf.Connect("127.0.0.1", host.Port, "friend"u8);
        PollUntil(() => host.Peers.Count == 1, host, deaf);
        var peer = host.Peers.Single();

        // Nobody polls during this loop. About 4 MB would pile up, so the link has to be cut
        // within Send itself, and sending to the cut peer afterwards must not throw.
        for (int i = 0; i < 10_000; i++)
            peer.Send(new byte[400], Delivery.ReliableOrdered);

        Assert.False(peer.IsConnected);
    }

    private Transport Open(bool isReal)
    {
        Transport transport = isReal ? new UdpTransport() : network.Join();
        Assert.True(transport.Start());
        return transport;
    }

    private void PollUntil(Func<bool> condition, params Transport[] transports)
    {
        // The real network has a clock of its own; this is only how long the test is patient with it.
        for (int i = 0; i < 10_000 && !condition(); i++)
        {
            network.Advance(0.001);

            foreach (var transport in transports)
                transport.Poll();

            // Simulated time needs no sleeping. The first transport tells which kind is in use, so
            // one call should not mix the kinds.
            if (transports[0] is UdpTransport)
                Thread.Sleep(1);
        }

        Assert.True(condition());
    }
}
