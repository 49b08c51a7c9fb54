using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Harness;

/// <summary>The figures of a client at one moment, to be held against those of a like moment much later.</summary>
public sealed class Stocktaking
{
    // Room for what fills up by names of the content: a sprite, a model's template and a table's index for each that has been met.
    private const int CacheKilobytes = 200;

    public Stocktaking(World world)
    {
        Census = new Census(world);
        Add("bus listeners", world.Bus.ListenerCount);
        Add("frame actions", world.FrameActions.Count);
        Add("routines", world.Routines.Count);
        Add("tweens", world.Tweens.Count);
        Add("scene objects", Census.CountOf(kind => kind == typeof(SceneObject)));
        Add("elements", Census.CountOf(typeof(Element).IsAssignableFrom));
        Add("event handlers", Census.CountOf(IsHandler));
        Add("things destroyed and still held", Census.Ghosts.Count);
        Add("kilobytes within the world", Census.Bytes / 1000, CacheKilobytes);
    }

    public Census Census { get; }

    public List<(string What, long Count, long Leeway)> Figures { get; } = [];

    /// <param name="leeway">By how much it may lie above the earlier figure.</param>
    public void Add(string what, long count, long leeway = 0) => Figures.Add((what, count, leeway));

    /// <summary>Nothing, or every figure that has grown and where to look for the reason.</summary>
    public List<string> GrowthSince(Stocktaking earlier)
    {
        List<string> growth = [.. Figures.Zip(earlier.Figures)
            .Where(both => both.First.Count > both.Second.Count + both.First.Leeway)
            .Select(both => $"{both.First.What}: {both.Second.Count}, and later {both.First.Count}")];

        if (growth.Count > 0)
            growth[^1] += string.Concat(Suspects(earlier).Take(15).Concat(Census.Ghosts.Distinct()).Select(line => $"\n  {line}"));

        return growth;
    }

    private static bool IsHandler(Type kind) => kind.IsSubclassOf(typeof(Delegate)) && kind.GetMethod("Invoke")!.ReturnType == typeof(void);

    private IEnumerable<string> Suspects(Stocktaking earlier) =>
        from kind in Census.Kinds
        let before = earlier.Census.Kinds.GetValueOrDefault(kind.Key)
        where kind.Value.Bytes > before.Bytes
        orderby kind.Value.Bytes - before.Bytes descending
        select $"{before.Count}, and later {kind.Value.Count} in {kind.Value.Bytes - before.Bytes} bytes more: {Census.Ways[kind.Key]}";
}
