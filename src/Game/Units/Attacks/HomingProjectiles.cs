using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>Follows its target.</summary>
public sealed class OrbProjectile : BaseProjectile
{
    protected override void UpdateMovement() => FlyAtTarget();
}

/// <inheritdoc cref="OrbProjectile"/>
public sealed class BoltProjectile : BaseProjectile
{
    protected override void UpdateMovement() => FlyAtTarget();
}

/// <inheritdoc cref="OrbProjectile"/>
public sealed class ArrowProjectile : BaseProjectile
{
    protected override void UpdateMovement() => FlyAtTarget();
}

/// <summary>Follows its target, and can stay for a moment after the hit.</summary>
public sealed class RocketProjectile : BaseProjectile
{
    /// <summary>Seconds; 0 to go at once.</summary>
    public float delayDestroyTime;

    protected override void UpdateMovement() => FlyAtTarget();

    protected override void DoDestroy()
    {
        if (delayDestroyTime > 0)
            World.Pools[Wire.QM_POOL.KEY].Return(Object, delayDestroyTime);
        else
            base.DoDestroy();
    }
}
