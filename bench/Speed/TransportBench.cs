/*
 * Compares the message rate of bare LiteNetLib with that of two engine worlds joined by
 * UdpTransport. Both setups implement IRun, so one loop drives them alike: it sends in batches,
 * polls, and reads the count of arrived messages. Each constructor polls until its connection
 * stands, so sending can begin at once. Every measurement ends by draining what is still under
 * way, which lets the next one start from a settled count.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using Quellmark.Engine;
using Quellmark.Engine.Net;

namespace Quellmark.Bench;

/// <summary>
/// Messages of 100 bytes, reliable and ordered, over loopback: the library alone, and through two worlds. The two
/// take turns, so that whatever else the machine does meets both.
/// </summary>
internal static class TransportBench
{
    private const int MessagesAtOnce = 100;
    private const int Rounds = 10;
    /// <summary>
    /// Both setups send this same array and nothing writes to it, so their payloads are equal.
    /// </summary>
    private static readonly byte[] message = new byte[100];

    public static void Run()
    {
        using var bare = new BareLibrary();
        using var worlds = new TwoWorlds();
        var library = new List<double>();
        var ours = new List<double>();

        for (int round = 0; round < Rounds; round++)
        {
            library.Add(MessagesPerSecond(bare));
            ours.Add(MessagesPerSecond(worlds));
        }

        Measure.Report("LiteNetLib alone", Measure.Median(library), "messages/s");
        Measure.Report("through two worlds", Measure.Median(ours), "messages/s");
        // A ratio of the two medians: 300,000 beside 400,000 messages/s gives 75 %.
        Measure.Report("ours of the library's", 100 * Measure.Median(ours) / Measure.Median(library), "%");
    }

    /// <summary>
    /// Received runs on through all rounds, so the rate comes from its growth since the start. Sent
    /// begins at the same value, which holds only because the previous call drained its messages.
    /// </summary>
    private static double MessagesPerSecond(IRun run, double seconds = 0.5)
    {
        int before = run.Received;
        int sent = before;
        var watch = Stopwatch.StartNew();

        while (watch.Elapsed.TotalSeconds < seconds)
        {
            // A little more than what is under way, never a heap of it.
            if (sent - run.Received < 20 * MessagesAtOnce)
            {
                // A batch goes out only while fewer than 2,000 are under way, so there are at most
                // 1,999 + 100 = 2,099.
                for (int i = 0; i < MessagesAtOnce; i++)
                    run.Send();

                sent += MessagesAtOnce;
            }

            run.Poll();
        }

        // Taken before the drain, so neither the late messages nor the time spent on them count.
        double result = (run.Received - before) / watch.Elapsed.TotalSeconds;

        // Ends only when every message sent has arrived, so it relies on reliable delivery.
        while (run.Received < sent)
            run.Poll();

        return result;
    }

    private interface IRun : IDisposable
    {
        int Received { get; }

        void Send();

        void Poll();
    }

    private sealed class TwoWorlds : IRun
    {
        private readonly World server = new(new WorldOptions { Transport = new UdpTransport() });
        private readonly World client = new(new WorldOptions { Transport = new UdpTransport() });
        private readonly Peer peer;

        public TwoWorlds()
        {
            // The handlers are in place before the start, and the server starts before the client
            // connects, since its port is read for that.
            server.Transport!.Requested += request => request.Accept();
            server.Transport.Received += (_, _) => Received++;
            server.Transport.Start();
            client.Transport!.Start();
            peer = client.Transport.Connect("127.0.0.1", server.Transport.Port, []);

            // Both ends live on this thread, so the handshake advances only while Poll steps them.
            while (!peer.IsConnected)
                Poll();
        }

        public int Received { get; private set; }

        public void Send() => peer.Send(message, Delivery.ReliableOrdered);

        public void Poll()
        {
            // Flushed ahead of the steps, so that what Send has queued need not wait for them.
            client.Transport!.Flush();
            client.Step(0.001f);
            server.Step(0.001f);
        }

        public void Dispose()
        {
            client.Transport!.Dispose();
            server.Transport!.Dispose();
        }
    }

    /// <summary>
    /// One object listens for both managers. Messages travel only from client to server, so
    /// Received counts arrivals at the server alone.
    /// </summary>
    private sealed class BareLibrary : IRun, INetEventListener
    {
        private readonly NetManager server;
        private readonly NetManager client;
        private readonly NetPeer peer;

        public BareLibrary()
        {
            server = new NetManager(this) { AutoRecycle = true };
            client = new NetManager(this) { AutoRecycle = true };
            server.Start();
            client.Start();
            peer = client.Connect("127.0.0.1", server.LocalPort, "");

            while (peer.ConnectionState != ConnectionState.Connected)
                Poll();
        }

        public int Received { get; private set; }

        public void Send() => peer.Send(message, DeliveryMethod.ReliableOrdered);

        public void Poll()
        {
            // Wakes the library's own thread to send what is queued, instead of leaving it to the
            // next timed update.
            client.TriggerUpdate();
            client.PollEvents();
            server.PollEvents();
        }

        public void Dispose()
        {
            client.Stop();
            server.Stop();
        }

        public void OnConnectionRequest(LiteNetLib.ConnectionRequest request) => request.Accept();

        public void OnNetworkReceive(NetPeer from, NetPacketReader reader, byte channel, DeliveryMethod method) => Received++;

        public void OnPeerConnected(NetPeer connected) { }

        public void OnPeerDisconnected(NetPeer disconnected, DisconnectInfo info) { }

        public void OnNetworkError(IPEndPoint address, SocketError error) { }

        public void OnNetworkLatencyUpdate(NetPeer measured, int latency) { }

        public void OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType type) { }
    }
}
