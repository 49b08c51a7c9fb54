namespace Quellmark.Engine;

/// <summary>The place of an object in the pool that it comes from.</summary>
internal interface IPooled
{
    /// <summary>The object was destroyed, wherever it was.</summary>
    void Died();
}

/// <summary>
/// Reusable objects by the function that builds them: the function is the template. The pool empties at every
/// change of scene.
/// </summary>
public sealed class QMPoolManager
{
    private readonly Dictionary<Func<SceneObject>, Shelf> shelves = [];

    public SceneObject PopFromPool(Func<SceneObject> template)
    {
        if (!shelves.TryGetValue(template, out var shelf))
            shelves[template] = shelf = new Shelf();

        SceneObject? thing = null;

        while (thing is null && shelf.TryPop(out var stored))
            thing = stored.Exists() ? stored : null;

        // The object remembers its shelf, not the other way round: what dies outside is forgotten with its owner.
        thing ??= template();
        thing.Pooled = shelf;
        thing.Active = true;
        return thing;
    }

    /// <summary>Puts an object back; one that is not out, or died meanwhile, is no fault.</summary>
    public void PushToPool(SceneObject? thing)
    {
        if (!thing.Exists() || thing.Pooled is not Shelf shelf || !shelves.ContainsValue(shelf))
            return;

        thing.Pooled = null;
        thing.Active = false;
        shelf.Push(thing);
    }

    /// <summary>Forgets everything. What is out stays with whoever has it.</summary>
    public void ReleasePool() => shelves.Clear();

    private sealed class Shelf : Stack<SceneObject>, IPooled
    {
        public void Died()
        {
        }
    }
}
