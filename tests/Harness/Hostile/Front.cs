using Quellmark.Engine.Net;

namespace Quellmark.Harness;

/// <summary>One way in: how much was sent along it, and how much of that has come before the code that deals with its kind.</summary>
public sealed class Front(string name)
{
    private readonly Dictionary<int, Queue<byte[]>> underWay = [];

    public string Name => name;

    public long Sent { get; internal set; }

    public long Reached { get; internal set; }

    /// <param name="port">The sender's.</param>
    internal void Send(Peer link, int port, byte[] frame)
    {
        underWay.TryAdd(port, []);
        underWay[port].Enqueue(frame);
        link.Send(frame, Delivery.ReliableOrdered);
        Sent++;
    }

    /// <summary>Counts what was sent here, and nothing honest beside it, when it arrives and the receiver is open to it.</summary>
    internal void CountAt(Transport receiver, Func<Peer, FrameHead, bool> isHandled)
    {
        underWay.Clear();

        receiver.Received += (from, frame) =>
        {
            if (underWay.GetValueOrDefault(from.Address.Port) is { Count: > 0 } queue && frame.SequenceEqual(queue.Peek()))
                Reached += isHandled(from, FrameHead.Of(queue.Dequeue())) ? 1 : 0;
        };
    }
}
