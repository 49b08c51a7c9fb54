/*
 * Wraps one path and shares its points, objects and duration, so decorators can be stacked. Each
 * update advances the own clock and the inner path, then places the owner where the inner path
 * says. Set the objects before the points, because setting the points moves the owner to the
 * origin.
 */
using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>
/// Moves its owner along another path and adds something to that. Positions and objects are those of the inner path;
/// the clock and the callback at the end are its own.
/// </summary>
public class TrajectoryDecorade(IProjectilePath inner) : IProjectilePath
{
    /// <summary>The path that is being followed.</summary>
    protected IProjectilePath trajectory => inner;

    public Vector3 OriginPosition
    {
        get => inner.OriginPosition;
        set => inner.OriginPosition = value;
    }

    public Vector3 TargetPosition
    {
        get => inner.TargetPosition;
        set => inner.TargetPosition = value;
    }

    public float TimeToFinish
    {
        get => inner.TimeToFinish;
        set => inner.TimeToFinish = value;
    }

    public SceneObject? Owner
    {
        get => inner.Owner;
        set => inner.Owner = value;
    }

    public SceneObject? Target
    {
        get => inner.Target;
        set => inner.Target = value;
    }

    public IReadOnlyList<Vector3> ImpactPoints => inner.ImpactPoints;

    public bool IsImpactPoint => inner.IsImpactPoint;

    public float CurrentTime { get; private set; }

    public Action? CallbackWhenCompleted { get; set; }

    /// <summary>The end has been noticed, or there is nothing left to reach.</summary>
    public bool IsCompeleted { get; protected set; }

    public Vector3 CurrentPosition => Calculate(CurrentTime, TimeToFinish);

    public void Start() => inner.Start();

    public float GetProgress() => inner.GetProgress();

    /// <summary>
    /// A plain Trajectory keeps the time it is asked about as its clock, so a query can shift its
    /// progress.
    /// </summary>
    public virtual Vector3 Calculate(float time, float duration) => inner.Calculate(time, duration);

    public virtual bool IsComplete() => inner.IsComplete();

    public virtual void Update(float seconds)
    {
        if (IsComplete())
        {
            Complete();
            return;
        }

        // A subclass may set this flag while the path is incomplete; the owner then halts and no
        // callback runs.
        if (IsCompeleted)
            return;

        CurrentTime += seconds;
        // IsComplete reads the inner clock by default, so this must run too. With a duration of 1
        // and steps of 0.4, the third update reaches the end and the fourth raises the callback.
        inner.Update(seconds);

        if (Owner.Exists())
            Owner.Transform.Position = inner.Calculate(CurrentTime, TimeToFinish);
    }

    public virtual void SetUp(Vector3 origin, Vector3 target, float duration)
    {
        Begin();
        inner.SetUp(origin, target, duration);

        if (Owner.Exists())
            Owner.Transform.Position = origin;
    }

    public virtual void SetUp(SceneObject? owner, SceneObject? target, float duration)
    {
        Begin();
        inner.SetUp(owner, target, duration);
    }

    public override string ToString() => GetType().Name;

    protected void Complete()
    {
        if (IsCompeleted)
            return;

        // Set before the callback, so that a SetUp made inside it can clear the flag for another
        // run.
        IsCompeleted = true;
        CallbackWhenCompleted?.Invoke();
    }

    /// <summary>
    /// The callback survives a set-up; whoever reuses a path assigns their own.
    /// </summary>
    private void Begin()
    {
        IsCompeleted = false;
        CurrentTime = 0;
    }
}
