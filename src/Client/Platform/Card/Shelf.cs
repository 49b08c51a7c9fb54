/*
 * Ties disposable resources to the objects they serve, compared by reference, with Find and Put
 * stamping the frame of use and EndFrame sweeping out the stale.
 */
namespace Quellmark.Client.Platform;

/// <summary>What the card keeps for things of the world. It is given back when nobody has asked for it for some frames.</summary>
internal sealed class Shelf<TThing, TKept>(int framesToKeep) : IDisposable where TThing : class where TKept : class, IDisposable
{
    private readonly Dictionary<TThing, (TKept Kept, long AskedAt)> entries = new(ReferenceEqualityComparer.Instance);
    private long frame;

    public TKept? Find(TThing thing)
    {
        if (!entries.TryGetValue(thing, out var entry))
            return null;

        entries[thing] = (entry.Kept, frame);
        return entry.Kept;
    }

    public TKept Put(TThing thing, TKept kept)
    {
        // Whatever was there is disposed, so kept must be another object.
        Find(thing)?.Dispose();
        entries[thing] = (kept, frame);
        return kept;
    }

    public void EndFrame()
    {
        // With 60 to keep, frame 120 drops what was last asked for before frame 60: entries
        // outlast their use by 61 to 120 frames.
        if (++frame % framesToKeep == 0)
            Forget(askedBefore: frame - framesToKeep);
    }

    public void Dispose() => Forget(askedBefore: long.MaxValue);

    private void Forget(long askedBefore)
    {
        // Dictionary allows removal during its own enumeration.
        foreach (var (thing, (kept, askedAt)) in entries)
        {
            if (askedAt < askedBefore && entries.Remove(thing))
                kept.Dispose();
        }
    }
}
