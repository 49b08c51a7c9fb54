namespace Quellmark.Engine;

/// <summary>
/// Reusable objects by the function that builds them: the function is the template. The pool empties at every
/// change of scene.
/// </summary>
public sealed class ObjectPool
{
    private readonly Dictionary<Func<SceneObject>, Stack<SceneObject>> shelves = [];
    private readonly Dictionary<SceneObject, Func<SceneObject>> taken = [];

    public SceneObject Take(Func<SceneObject> template)
    {
        if (!shelves.TryGetValue(template, out var shelf))
            shelves[template] = shelf = new Stack<SceneObject>();

        SceneObject? thing = null;

        while (thing is null && shelf.TryPop(out var stored))
            thing = stored.Exists() ? stored : null;

        thing ??= template();
        taken[thing] = template;
        thing.Active = true;
        return thing;
    }

    /// <summary>Puts an object back; one that is not out, or died meanwhile, is no fault.</summary>
    public void Return(SceneObject? thing)
    {
        if (thing is null || !taken.Remove(thing, out var template) || !thing.Exists())
            return;

        thing.Active = false;
        shelves[template].Push(thing);
    }

    /// <summary>Forgets everything. What is out stays with whoever has it.</summary>
    public void Clear()
    {
        shelves.Clear();
        taken.Clear();
    }
}
