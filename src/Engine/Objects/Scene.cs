namespace Quellmark.Engine;

/// <summary>All objects of a world.</summary>
public sealed class Scene
{
    private readonly HashSet<int> livingIds = [];
    private readonly List<SceneObject> graves = [];
    private readonly GameRandom ids;

    // The numbers of objects have a generator of their own: a purely visible object must not change the dice of the game.
    internal Scene(ulong seed) => ids = new GameRandom(seed, stream: 1);

    /// <summary>How many objects there are. For finding leaks.</summary>
    public int Count => livingIds.Count;

    public IReadOnlyList<SceneObject> Roots => RootList;

    // The list itself, for those who change it.
    internal List<SceneObject> RootList { get; } = [];

    /// <summary>The first active component of a type.</summary>
    public T? Find<T>() where T : class
    {
        foreach (var root in RootList)
        {
            if (Find<T>(root) is { } found)
                return found;
        }

        return null;
    }

    internal int NewId()
    {
        int id;

        do
            id = (int)ids.NextBits();
        while (id is 0 or -1 || !livingIds.Add(id));

        return id;
    }

    internal void ForgetId(SceneObject thing) => livingIds.Remove(thing.InstanceId);

    internal void Bury(SceneObject thing) => graves.Add(thing);

    internal void EndFrame()
    {
        foreach (var thing in graves)
            thing.LeaveParent();

        graves.Clear();
    }

    private static T? Find<T>(SceneObject thing) where T : class
    {
        if (!thing.ActiveInHierarchy)
            return null;

        foreach (var component in thing.Components)
        {
            if (component is T wanted && component.IsActive)
                return wanted;
        }

        foreach (var child in thing.Children)
        {
            if (Find<T>(child) is { } found)
                return found;
        }

        return null;
    }
}
