/*
 * Builds a pool the first time its name is asked for, even a mistyped one, and keeps it, so equal
 * names share one pool.
 */
namespace Quellmark.Engine;

/// <summary>The spawn pools of a world, by name.</summary>
public sealed class SpawnPools(World world)
{
    private readonly Dictionary<string, SpawnPool> pools = [];

    public SpawnPool this[string name]
    {
        get
        {
            if (!pools.TryGetValue(name, out var pool))
                pools[name] = pool = new SpawnPool(world, name);

            return pool;
        }
    }

    /// <summary>
    /// Pools keep their registered templates and planned returns; only the objects waiting on
    /// shelves are forgotten.
    /// </summary>
    internal void ClearShelves()
    {
        foreach (var pool in pools.Values)
            pool.ClearShelves();
    }

    internal void Update()
    {
        foreach (var pool in pools.Values)
            pool.Update();
    }
}
