using System.Diagnostics.CodeAnalysis;

namespace Quellmark.Engine;

/// <summary>Things that wait for their time. What is due at the same time comes out in the order in which it went in.</summary>
internal sealed class DueQueue<T>
{
    private readonly PriorityQueue<T, (double Time, long Order)> waiting = new();
    private long order;

    public void Add(T thing, double time) => waiting.Enqueue(thing, (time, order++));

    public bool TryTake(double now, [MaybeNullWhen(false)] out T thing)
    {
        if (waiting.TryPeek(out thing, out var due) && due.Time <= now)
        {
            waiting.Dequeue();
            return true;
        }

        thing = default;
        return false;
    }
}
