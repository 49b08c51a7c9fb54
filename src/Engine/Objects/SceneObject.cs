namespace Quellmark.Engine;

/// <summary>
/// A thing in the scene: a name, a place, children, and components that make it do something.
/// Names, tags and the order of children are data that the game relies on.
/// </summary>
public sealed class SceneObject : IMortal
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private bool isActive;
    private bool hasEnded;

    /// <summary>An object of the world that runs on this thread.</summary>
    public SceneObject(string name = "", SceneObject? parent = null, bool active = true)
        : this(World.Current, name, parent, active)
    {
    }

    public SceneObject(World world, string name = "", SceneObject? parent = null, bool active = true)
    {
        World = world;
        Name = name;
        Transform = new Transform(this);
        isActive = active;
        InstanceId = world.Scene.NewId();
        Parent = parent;
        (parent?.children ?? world.Scene.RootList).Add(this);
        ActiveInHierarchy = isActive && parent is null or { ActiveInHierarchy: true };
        Transform.Invalidate();
    }

    public World World { get; }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>A random number, unique among the living objects of a world; never 0 or -1.</summary>
    public int InstanceId { get; }

    public Transform Transform { get; }

    public SceneObject? Parent { get; private set; }

    /// <summary>The children in their order. Those destroyed in this frame are still among them.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>Set by the pool that lends this object out.</summary>
    internal IPooled? Pooled { get; set; }

    // The list itself: walking over it allocates nothing.
    internal List<SceneObject> ChildList => children;

    public IReadOnlyList<Component> Components => components;

    public bool IsDestroyed { get; private set; }

    /// <summary>A root object with this mark stays when another scene is loaded.</summary>
    public bool SurvivesSceneChange { get; set; }

    public bool Active
    {
        get => isActive;
        set
        {
            isActive = value;
            FollowParent();
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Takes a component that was made elsewhere; its creation step runs before this call returns.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.Object = this;
        components.Add(component);
        component.FollowVisibility();
        return component;
    }

    /// <summary>The first component of a type on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T wanted)
                return wanted;
        }

        return null;
    }

    /// <summary>The first component of a type on this object or below it, active or not.</summary>
    public T? GetInChildren<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;

        foreach (var child in children)
        {
            if (child.Exists() && child.GetInChildren<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>The first component of a type on this object or above it.</summary>
    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>Hangs this object under another one, or under none; it stays where it is in the world or in its parent.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (parent == Parent)
            return;

        var (position, rotation, scale) = (Transform.Position, Transform.Rotation, Transform.Scale);

        SiblingsList.Remove(this);
        Parent = parent;
        SiblingsList.Add(this);
        Transform.Invalidate();

        if (keepWorld)
            (Transform.Position, Transform.Rotation, Transform.Scale) = (position, rotation, scale);

        FollowParent();
    }

    /// <summary>Takes everything below along. For everybody who asks, all of it is gone when this call returns.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        MarkDestroyed();
        End();
        World.Scene.Bury(this);
    }

    public override string ToString() => Name.Length > 0 ? Name : $"object {InstanceId}";

    internal void Forget(Component component) => components.Remove(component);

    /// <summary>At the end of the frame a destroyed object leaves the list in which its parent still shows it.</summary>
    internal void LeaveParent() => SiblingsList.Remove(this);

    private List<SceneObject> SiblingsList => Parent?.children ?? World.Scene.RootList;

    private void FollowParent()
    {
        bool shouldBeActive = isActive && !IsDestroyed && Parent is null or { ActiveInHierarchy: true };

        if (shouldBeActive == ActiveInHierarchy)
            return;

        ActiveInHierarchy = shouldBeActive;

        // By index: hooks may add components and children, which then know their state already, or remove themselves.
        for (int i = 0; i < components.Count;)
        {
            var component = components[i];
            component.FollowVisibility();

            if (i < components.Count && components[i] == component)
                i++;
        }

        for (int i = 0; i < children.Count; i++)
            children[i].FollowParent();
    }

    private void MarkDestroyed()
    {
        IsDestroyed = true;
        ActiveInHierarchy = false;
        World.Scene.ForgetId(this);
        Pooled?.Died();

        foreach (var component in components)
            component.MarkDestroyed();

        foreach (var child in children)
        {
            if (!child.IsDestroyed)
                child.MarkDestroyed();
        }
    }

    private void End()
    {
        if (hasEnded)
            return;

        hasEnded = true;

        for (int i = 0; i < components.Count; i++)
            components[i].End();

        for (int i = 0; i < children.Count; i++)
            children[i].End();
    }
}
