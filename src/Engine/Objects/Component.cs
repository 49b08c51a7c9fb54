namespace Quellmark.Engine;

/// <summary>A component that wants to act in every frame in which it is active.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>A component that acts in every frame after all others have had their <see cref="IUpdate.Update"/>.</summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>
/// What an object is able to do. The hooks come in this order: <see cref="Created"/>, <see cref="OnEnabled"/>,
/// <see cref="Started"/>, then frames; <see cref="OnDisabled"/> and <see cref="OnEnabled"/> at every change of
/// visibility; <see cref="OnDisabled"/> and <see cref="Destroyed"/> at the end.
/// </summary>
public abstract class Component : IMortal
{
    private bool isEnabled = true;
    private bool wasCreated;
    private BusListeners? listeners;

    // Set by the object right after construction, before anything of the component runs.
    public SceneObject Object { get; internal set; } = null!;

    public World World => Object.World;

    public Transform Transform => Object.Transform;

    public bool IsDestroyed { get; private set; }

    /// <summary>Whether the component itself is switched on; it is active when its object is, too.</summary>
    public bool Enabled
    {
        get => isEnabled;
        set
        {
            isEnabled = value;
            FollowVisibility();
        }
    }

    /// <summary>Switched on, on an object that is active.</summary>
    public bool IsActive { get; private set; }

    internal bool WasStarted { get; private set; }

    /// <summary>What it hears on the bus, active or not, until it is destroyed.</summary>
    protected BusListeners Listeners => listeners ??= new BusListeners(World.Bus);

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Starts a routine that ends when this component is no longer active.</summary>
    public Routine StartRoutine(IEnumerator<Wait> body) => World.Routines.Start(body, this);

    public void StopRoutine(Routine? routine) => World.Routines.Stop(routine);

    /// <summary>Removes this component alone; the object stays.</summary>
    public void Destroy()
    {
        if (IsDestroyed)
            return;

        Object.Forget(this);
        End();
    }

    public override string ToString() => $"{GetType().Name} of {Object}";

    /// <summary>Runs inside <see cref="SceneObject.Add{T}"/>, or at the first activation of an object that is not active yet.</summary>
    protected virtual void Created() { }

    protected virtual void OnEnabled() { }

    /// <summary>Runs once, before the component's first frame.</summary>
    protected virtual void Started() { }

    protected virtual void OnDisabled() { }

    protected virtual void Destroyed() { }

    internal void FollowVisibility()
    {
        if (Object.ActiveInHierarchy && !wasCreated && !IsDestroyed)
        {
            wasCreated = true;
            Safely(static component => component.Created());
        }

        bool shouldBeActive = isEnabled && Object.ActiveInHierarchy && !IsDestroyed;

        if (shouldBeActive == IsActive)
            return;

        IsActive = shouldBeActive;

        if (IsActive)
        {
            Safely(static component => component.OnEnabled());
            World.Frames.Join(this);
        }
        else
        {
            Safely(static component => component.OnDisabled());
            World.Routines.StopAll(this);
        }
    }

    internal void Start()
    {
        WasStarted = true;
        Safely(static component => component.Started());
    }

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        listeners?.Clear();
    }

    /// <summary>Everybody already knows that this component is gone; now it may tidy up.</summary>
    internal void End()
    {
        MarkDestroyed();
        FollowVisibility();

        if (wasCreated)
            Safely(static component => component.Destroyed());
    }

    // The hooks are static, so that a board full of components comes and goes without a delegate for each.
    private void Safely(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception failure)
        {
            World.Log.Failure(this, failure);
        }
    }
}
