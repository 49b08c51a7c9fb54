using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>
/// Throws the projectiles of skills and buffs. A projectile only flies and reports whom it touches; what a hit does is
/// the business of the callback. It hears of every unit touched, and of none when the flight ends without one.
/// </summary>
public static class ProjectileManager
{
    private const string Template = "Projectile";

    private static SpawnPool ProjectilesPool
    {
        get
        {
            var world = World.Current;
            var pool = world.Pools["Projectiles"];

            if (!pool.Knows(Template))
                pool.Register(Template, () => new SceneObject(world, Template).Add<Projectile>().Object);

            return pool;
        }
    }

    /// <summary>Throws a projectile at an object; an id without a record throws nothing.</summary>
    public static void LaunchAProjectile(
        string id, ProjectileMoveType moveType, SceneObject launcher, Vector3 launchingPos,
        SceneObject targetObj, Action<SceneObject?>? onHitAction) =>
        LaunchAProjectile(QMResourceManager.GetProjectileData(id), moveType, launcher, launchingPos, default, targetObj, onHitAction);

    /// <summary>Throws a projectile at a point.</summary>
    public static void LaunchAProjectile(
        string id, ProjectileMoveType moveType, SceneObject launcher, Vector3 launchingPos,
        Vector3 targetPos, Action<SceneObject?>? onHitAction) =>
        LaunchAProjectile(QMResourceManager.GetProjectileData(id), moveType, launcher, launchingPos, targetPos, null, onHitAction);

    /// <summary>Throws a projectile whose record is at hand. The target's position counts only when there is no target object.</summary>
    public static void LaunchAProjectile(
        ProjectileData? data,
        ProjectileMoveType moveType,
        SceneObject launcher,
        Vector3 launchingPos,
        Vector3 targetPos,
        SceneObject? targetObj,
        Action<SceneObject?>? onHitAction)
    {
        if (data is not null)
            GetAProjectile().Launch(data, moveType, launcher, launchingPos, targetPos, targetObj, onHitAction);
    }

    internal static void PushToPool(Projectile projectile) => ProjectilesPool.Return(projectile.Object);

    private static Projectile GetAProjectile() => ProjectilesPool.Take(Template)!.Get<Projectile>()!;
}
