using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>
/// Stretches the inner path to wherever its target is by now, and runs along it at an even speed. It stops when the
/// target leaves the scene, and is complete when it has arrived.
/// </summary>
public class FollowTrajectory(IProjectilePath inner) : TrajectoryDecorade(inner)
{
    public const float DefaultSpeed = 18.2f;

    // Rounding may keep the end of a path a hair away from its target.
    private const float Arrived = 0.001f;

    /// <summary>World units per second.</summary>
    public float MovementSpeed { get; set; } = DefaultSpeed;

    public SceneObject? BeFollowed
    {
        get => trajectory.Target;
        set => trajectory.Target = value;
    }

    public override bool IsComplete() =>
        !Owner.Exists() || !BeFollowed.Exists() || Vector3.Distance(Owner.Transform.Position, Aim(BeFollowed)) <= Arrived;

    public override void Update(float seconds)
    {
        if (!IsComplete())
            UpdateInfoTrajetory();

        base.Update(seconds);
    }

    public override void SetUp(Vector3 origin, Vector3 target, float duration)
    {
        base.SetUp(origin, target, duration);
        MovementSpeed = duration;
    }

    public override void SetUp(SceneObject? owner, SceneObject? target, float duration)
    {
        base.SetUp(owner, target, duration);
        MovementSpeed = duration;
    }

    public override string ToString() => $"{GetType().Name}.{trajectory.GetType().Name}";

    protected virtual void UpdateInfoTrajetory()
    {
        if (BeFollowed is not { ActiveInHierarchy: true })
        {
            IsCompeleted = true;
            return;
        }

        trajectory.TargetPosition = Aim(BeFollowed);
        trajectory.TimeToFinish = Vector3.Distance(trajectory.OriginPosition, trajectory.TargetPosition) / MovementSpeed;
    }

    // Not at the feet of a unit.
    private static Vector3 Aim(SceneObject target) => target.Transform.Position + Vector3.UnitY;
}

public class MoveToWardTrajectory(IProjectilePath inner) : FollowTrajectory(inner)
{
    /// <summary>One step towards a point, never beyond it.</summary>
    public static Vector3 MoveTowards(Vector3 current, Vector3 target, float maxDistanceDelta)
    {
        Vector3 way = target - current;
        float distance = way.Length();
        return distance <= maxDistanceDelta || distance < float.Epsilon ? target : current + way * (maxDistanceDelta / distance);
    }
}
