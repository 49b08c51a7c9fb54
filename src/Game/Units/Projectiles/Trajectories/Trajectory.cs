using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>A straight way that knows where it is and moves nobody; see <see cref="TrajectoryDecorade"/> for that.</summary>
public class Trajectory : IProjectilePath
{
    public IReadOnlyList<Vector3> ImpactPoints { get; } = [];

    public bool IsImpactPoint => false;

    public Vector3 OriginPosition { get; set; }

    public Vector3 TargetPosition { get; set; }

    public float TimeToFinish { get; set; }

    public float CurrentTime { get; private set; }

    public Action? CallbackWhenCompleted { get; set; }

    public SceneObject? Owner { get; set; }

    public SceneObject? Target { get; set; }

    /// <summary>The end has been noticed.</summary>
    public bool IsCompeleted { get; private set; }

    public Vector3 CurrentPosition => Calculate(CurrentTime, TimeToFinish);

    public virtual Vector3 Calculate(float time, float duration)
    {
        CurrentTime = time;
        return Along(time, TimeToFinish);
    }

    public virtual void Start()
    {
    }

    public float GetProgress() => CurrentTime / TimeToFinish;

    public virtual bool IsComplete() => TimeToFinish <= CurrentTime;

    public virtual void Update(float seconds)
    {
        if (!IsComplete())
        {
            CurrentTime += seconds;
        }
        else if (!IsCompeleted)
        {
            IsCompeleted = true;
            CallbackWhenCompleted?.Invoke();
        }
    }

    public virtual void SetUp(Vector3 origin, Vector3 target, float duration)
    {
        Begin(duration);
        (OriginPosition, TargetPosition) = (origin, target);

        if (Owner.Exists())
            Owner.Transform.Position = origin;
    }

    public virtual void SetUp(SceneObject? owner, SceneObject? target, float duration)
    {
        Begin(duration);
        (Owner, Target) = (owner, target);
    }

    public override string ToString() => GetType().Name;

    /// <summary>The point of the straight line that is reached after some time; its end from then on.</summary>
    protected Vector3 Along(float time, float duration) =>
        time < duration ? Vector3.Lerp(OriginPosition, TargetPosition, time / duration) : TargetPosition;

    private void Begin(float duration)
    {
        TimeToFinish = duration;
        CurrentTime = 0;
        IsCompeleted = false;
    }
}

public class LinearTrajectory : Trajectory
{
    public override Vector3 Calculate(float time, float duration) => Along(time, duration);
}

/// <summary>Swings away from its origin along the rows of the board, as far as a curve says.</summary>
public class CurveTrajectory(CurveTrajectoryInfo? curve = null) : Trajectory
{
    public override Vector3 Calculate(float time, float duration) =>
        OriginPosition + Vector3.UnitZ * (curve?.Curves.At(time / duration) ?? 0);
}

public sealed record CurveTrajectoryInfo(string Name, Curve Curves, float TimeToFinish);

/// <summary>The named curves of a world.</summary>
public sealed class CollectCurves
{
    public List<CurveTrajectoryInfo> curves { get; } = [];

    public CurveTrajectoryInfo? GetCurve(string name) => curves.Find(curve => curve.Name == name);
}
