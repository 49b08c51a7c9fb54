using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// Carries a normal attack to its target. This one flies straight to where the target stood, and past it when the
/// target has walked on; its subclasses follow.
/// </summary>
public class BaseProjectile : Component, ILateUpdate
{
    /// <summary>How long the effect of a blow or a shot shows.</summary>
    public const float HitEffectSeconds = 1.5f;

    private const float ContactDistance = 0.1f;

    /// <summary>The roll and the damage that the shot delivers, settled when it was launched.</summary>
    public OnAttackData? attackInfo;
    public OnTakeDamageData? hitInfo;

    /// <summary>However it flies, the shot is gone after so many seconds.</summary>
    public float timeDestroy = 1;

    /// <summary>World units per second.</summary>
    public float speed = 1;

    /// <summary>The effect that shows where it arrives, whether it hits or is dodged.</summary>
    public string hitFxName = "";

    private float originalSpeed;

    public SceneObject? Owner { get; private set; }

    public SceneObject? Target { get; private set; }

    /// <summary>Units are hit in the middle, not at their feet.</summary>
    protected static Vector3 Middle => Vector3.UnitY;

    /// <summary>Where the effect of the arrival shows, seen from the target's feet.</summary>
    protected virtual Vector3 HitPoint => Middle;

    protected Vector3 targetDirection { get; private set; }

    protected bool isCollidedTarget { get; private set; }

    /// <summary>Starts the flight from where the projectile is now.</summary>
    public virtual void Init(ActionTargetInfo info)
    {
        speed = originalSpeed;
        Owner = info.self;
        Target = info.targeted;
        Object.Tag = info.self.Tag;
        isCollidedTarget = false;

        var way = info.targeted.Transform.Position + Middle - Transform.Position;
        targetDirection = way == Vector3.Zero ? way : Vector3.Normalize(way);
        Transform.Rotation = Transform.Look(way);
        World.Pools[QM_POOL.KEY].Return(Object, timeDestroy);
    }

    // After all units have moved, so that a shot meets its target where everybody sees it.
    void ILateUpdate.LateUpdate()
    {
        if (isCollidedTarget)
            return;

        var from = Transform.Position;
        UpdateMovement();

        if (!Target.Exists() || DistanceToWay(from, Transform.Position, Target.Transform.Position + Middle) > ContactDistance)
            return;

        isCollidedTarget = true;
        World.Get<Presentation>().ShowEffect(hitFxName, Target.Transform.Position + HitPoint, HitEffectSeconds);
        Deliver(Target);
        DoDestroy();
    }

    protected override void Created() => originalSpeed = speed;

    // The pool must not keep the units of an old fight alive.
    protected override void OnDisabled() => (Owner, Target, attackInfo, hitInfo) = (null, null, null, null);

    protected virtual void UpdateMovement() => Transform.Position += targetDirection * speed * World.Clock.DeltaTime;

    /// <summary>Flies at the target wherever it goes, and stops on it.</summary>
    protected void FlyAtTarget()
    {
        if (!Target.Exists())
            return;

        var goal = Target.Transform.Position + Middle;

        if (goal != Transform.Position)
            Transform.LookAt(goal);

        Transform.Position = MoveToWardTrajectory.MoveTowards(Transform.Position, goal, speed * World.Clock.DeltaTime);
    }

    /// <summary>The damage comes in the shooter's name, so that the shooter gets what a hit brings.</summary>
    protected virtual void Deliver(SceneObject target)
    {
        if (attackInfo is not { } attack || !Owner.Exists() || target.Get<BaseController>() is not { } victim)
            return;

        World.Bus.Post(Object, MessageType.OnTakeAttack, attack, victim.Address);

        if (attack.isSuccess && hitInfo is { } hit)
            World.Bus.Post(Owner, MessageType.OnTakeDamage, hit, victim.Address);
    }

    protected virtual void DoDestroy() => World.Pools[QM_POOL.KEY].Return(Object);

    // A fast shot covers more than its own size in a frame, so its way counts and not the points where it is drawn.
    private static float DistanceToWay(Vector3 from, Vector3 to, Vector3 point)
    {
        var way = to - from;
        float length = way.LengthSquared();
        float along = length == 0 ? 0 : Math.Clamp(Vector3.Dot(point - from, way) / length, 0, 1);
        return Vector3.Distance(from + way * along, point);
    }
}
