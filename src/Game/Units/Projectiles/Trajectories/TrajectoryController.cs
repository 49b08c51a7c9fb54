using System.Globalization;
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>No attack or skill uses it at present. Leads its object along a trajectory and delivers damage at the end.</summary>
public sealed class TrajectoryController : Component, IUpdate
{
    private IProjectilePath? projectile;
    private SceneObject? target;

    /// <summary>The damage that the object carries; without any it only flies.</summary>
    public OnTakeDamageData? hitInfo { get; set; }

    /// <summary>Nothing moves while this is above 0.</summary>
    public float timeToStart { get; set; }

    /// <summary>Flies a projectile of the table. At its end the object goes back to the pool from which it came.</summary>
    public void SetUp(int id, Vector3 origin, Vector3 targetPosition, SceneObject owner, SceneObject target)
    {
        if (QMConfigManager.Tables.configProjectiles.GetConfigById(id) is not { } config)
        {
            World.Log.Error($"There is no trajectory projectile {id}");
            return;
        }

        SetUp(config.type, origin, targetPosition, owner, target, config.trajectoryDuration);

        if (projectile is null)
            return;

        // Again, because a trajectory that has served before does not ask for its duration.
        projectile.SetUp(Object, target, config.trajectoryDuration);
        projectile.SetUp(origin, targetPosition, config.trajectoryDuration);
        projectile.CallbackWhenCompleted += () => World.Pools[QM_POOL.KEY].Return(Object);
    }

    /// <summary>Flies along a trajectory that is named; see <see cref="TrajectoryManager"/>.</summary>
    public void SetUp(string typePath, Vector3 origin, Vector3 targetPosition, SceneObject owner, SceneObject target, float timeToFinish)
    {
        this.target = target;
        Object.Tag = owner.Tag;
        projectile = TrajectoryManager.Instance.Create(typePath, origin, targetPosition, Object, target, timeToFinish);

        if (projectile is not null)
            projectile.CallbackWhenCompleted = Arrive;
    }

    /// <summary>Keeps the object waiting for the seconds that <see cref="timeToStart"/> was given.</summary>
    public IEnumerator<Wait> WaitTime(float seconds)
    {
        yield return Wait.Seconds(seconds);
        timeToStart -= seconds;
    }

    public void Update()
    {
        if (timeToStart <= 0)
            projectile?.Update(World.Clock.DeltaTime);
    }

    private void Arrive()
    {
        if (hitInfo is not null && target.Exists())
            World.Bus.Post(Object, MessageType.OnTakeDamage, hitInfo, target.InstanceId.ToString(CultureInfo.InvariantCulture));

        if (projectile is { } path)
            TrajectoryManager.Instance.Return(path.ToString()!, path);

        projectile = null;
    }
}
