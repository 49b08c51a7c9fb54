using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>A plain object of which every world has one, made on first use.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    public static T Instance => World.Current.Get<T>();
}

/// <summary>
/// A component that is the only one of its type: the scene brings it, and nobody finds it before. A second one removes
/// itself, its object stays.
/// </summary>
public abstract class ManualSingletonMono<T> : Component where T : ManualSingletonMono<T>
{
    /// <summary>None before the component was created and after it is gone.</summary>
    public static T? Instance => Registered<T>.Here.Component;

    public static bool IsInstanceValid => Instance is not null;

    /// <summary>Runs once for the component that became the instance, never for a second one.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnDestroyed() { }

    protected sealed override void Created()
    {
        if (Registered<T>.Of(World).TryEnter((T)this))
            OnCreated();
    }

    protected sealed override void Destroyed()
    {
        if (Registered<T>.Of(World).TryLeave((T)this))
            OnDestroyed();
    }
}

/// <summary>
/// A component that is the only one of its type and is there whenever somebody asks: where the scene brings none, it is made
/// on an object of its own. It survives scene changes unless its <see cref="Init"/> says otherwise.
/// </summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    public static T Instance => Registered<T>.Here.Component ?? new SceneObject($"Temp Instance of {typeof(T).FullName}").Add<T>();

    /// <summary>Whether the instance goes on into the next scene. Set it in <see cref="Init"/>.</summary>
    protected bool IsKeptAcrossScenes { get; set; } = true;

    /// <summary>Runs once in the life of a program, for the first instance: what is set up here outlives it.</summary>
    protected virtual void Init() { }

    protected sealed override void Created()
    {
        var registered = Registered<T>.Of(World);

        if (!registered.TryEnter((T)this) || registered.IsInitialized)
            return;

        registered.IsInitialized = true;
        Init();

        if (IsKeptAcrossScenes && Object.Parent is null)
            Object.SurvivesSceneChange = true;
    }

    protected sealed override void Destroyed() => Registered<T>.Of(World).TryLeave((T)this);
}

/// <summary>
/// The root of a user interface that stays for the whole program: whatever hangs on its topmost object survives scene changes.
/// </summary>
public abstract class UISingleton<T> : Component where T : UISingleton<T>
{
    /// <summary>None while no scene has brought one.</summary>
    public static T? Instance => Registered<T>.Here.Component;

    public static bool IsInstanceValid => Instance is not null;

    protected virtual void OnCreated() { }

    protected sealed override void Created()
    {
        if (!Registered<T>.Of(World).TryEnter((T)this))
            return;

        SceneObject root = Object;

        while (root.Parent is { } above)
            root = above;

        root.SurvivesSceneChange = true;
        OnCreated();
    }

    protected sealed override void Destroyed() => Registered<T>.Of(World).TryLeave((T)this);
}

/// <summary>Where a world remembers its one component of a type.</summary>
internal sealed class Registered<T> where T : Component
{
    private T? component;

    public static Registered<T> Here => Of(World.Current);

    public T? Component => component.Exists() ? component : null;

    public bool IsInitialized { get; set; }

    public static Registered<T> Of(World world) => world.Get<Registered<T>>();

    /// <summary>Makes a component the instance. Where there is one already, the newcomer removes itself.</summary>
    public bool TryEnter(T newcomer)
    {
        if (Component is not null)
        {
            newcomer.Destroy();
            return false;
        }

        component = newcomer;
        return true;
    }

    public bool TryLeave(T leaving)
    {
        if (component != leaving)
            return false;

        component = null;
        return true;
    }
}
