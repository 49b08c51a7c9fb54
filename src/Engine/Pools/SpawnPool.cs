namespace Quellmark.Engine;

/// <summary>
/// Reusable objects by the name of their template. Every taking is a new use: a return that was planned for an
/// earlier use never touches a later one. Objects that died meanwhile, with a parent or a scene, are simply replaced.
/// </summary>
public sealed class SpawnPool(World world, string name)
{
    private readonly Dictionary<string, Template> templates = [];
    private readonly DueQueue<(Instance Instance, int Use)> returns = new();
    private SceneObject? shelf;

    /// <summary>How many objects are out at present. For finding leaks.</summary>
    public int Taken { get; private set; }

    /// <summary>Names the function that builds the objects of a template. The latest registration counts.</summary>
    public void Register(string template, Func<SceneObject> build) => templates[template] = new Template(build);

    public bool Knows(string template) => templates.ContainsKey(template);

    /// <summary>An object of a template, active and without a parent; none for a name that nobody registered.</summary>
    public SceneObject? Take(string template)
    {
        if (!templates.TryGetValue(template, out var source))
            return null;

        var instance = TakeFromShelf(source) ?? Build(source);
        instance.IsOut = true;
        instance.Use++;
        Taken++;
        instance.Object.SetParent(null, keepWorld: false);
        instance.Object.Active = true;
        return instance.Object;
    }

    /// <summary>Puts an object back. A second return, or an object that is not from here, is no fault.</summary>
    public void Return(SceneObject? thing)
    {
        if (InstanceOf(thing) is { IsOut: true } instance)
            Return(instance);
    }

    /// <summary>Puts an object back after some seconds of game time, unless it has come back earlier.</summary>
    public void Return(SceneObject? thing, float seconds)
    {
        if (InstanceOf(thing) is { IsOut: true } instance)
            returns.Add((instance, instance.Use), world.Clock.Time + seconds);
    }

    /// <summary>What waits here has ended with the scene, and still remembers whom it served there.</summary>
    internal void ClearShelves()
    {
        shelf = null;

        foreach (var template in templates.Values)
            template.Shelf.Clear();
    }

    internal void Update()
    {
        while (returns.TryTake(world.Clock.Time, out var due))
        {
            if (due.Instance.IsOut && due.Instance.Use == due.Use)
                Return(due.Instance);
        }
    }

    private static Instance? TakeFromShelf(Template source)
    {
        while (source.Shelf.TryPop(out var instance))
        {
            if (instance.Object.Exists())
                return instance;
        }

        return null;
    }

    private Instance Build(Template source)
    {
        var instance = new Instance(source.Build(), source, this);
        instance.Object.Pooled = instance;
        return instance;
    }

    // The object remembers its place in the pool, not the other way round: what dies outside is forgotten with its owner.
    private Instance? InstanceOf(SceneObject? thing) => thing?.Pooled is Instance instance && instance.Pool == this ? instance : null;

    private void Return(Instance instance)
    {
        instance.IsOut = false;
        Taken--;

        if (!instance.Object.Exists())
            return;

        if (!shelf.Exists())
            shelf = new SceneObject(world, name, active: false);

        instance.Object.Active = false;
        instance.Object.SetParent(shelf, keepWorld: false);
        instance.Source.Shelf.Push(instance);
    }

    private sealed record Template(Func<SceneObject> Build)
    {
        public Stack<Instance> Shelf { get; } = [];
    }

    private sealed class Instance(SceneObject thing, Template source, SpawnPool pool) : IPooled
    {
        public SpawnPool Pool { get; } = pool;

        public SceneObject Object { get; } = thing;

        public Template Source { get; } = source;

        public bool IsOut { get; set; }

        /// <summary>Counts the takings.</summary>
        public int Use { get; set; }

        public void Died()
        {
            if (IsOut)
                Pool.Return(this);
        }
    }
}
