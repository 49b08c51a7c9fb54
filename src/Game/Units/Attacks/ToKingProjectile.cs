/*
 * Takes a pooled shot, sends it at a king and, on delivery, posts the damage data as a message
 * instead of changing hit points itself. Launch fills the fields that Deliver reads later.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>A shot of the winners at the king of the board, whose player has lost the hit points already.</summary>
public sealed class ToKingProjectile : BaseProjectile
{
    /// <summary>
    /// Launch overwrites both fields, so a reused shot does not report an earlier board or damage.
    /// </summary>
    public QMGameManager? gameManager;
    public KingProjectileData? data;

    protected override Vector3 HitPoint => new(0, 2, 0);

    public static void Launch(QMGameManager board, SceneObject shooter, SceneObject king, float speed, KingProjectileData data)
    {
        var (projectile, hit) = board.findShootToKingProjectile();

        // An object without this component ends here too: the error is logged and no hit message
        // follows.
        if (board.World.Pools[QM_POOL.KEY].Take(projectile)?.Get<ToKingProjectile>() is not { } shot)
        {
            board.World.Log.Error($"There is no projectile \"{projectile}\".");
            return;
        }

        shot.Transform.Position = shooter.Transform.Position + Vector3.UnitY;
        shot.Transform.LookAt(king.Transform.Position);
        shot.Init(new ActionTargetInfo(shooter, king));
        (shot.speed, shot.hitFxName, shot.data, shot.gameManager) = (speed, hit, data, board);
    }

    protected override void UpdateMovement() => FlyAtTarget();

    protected override void Deliver(SceneObject target)
    {
        // A shot without data arrives silently.
        if (data is not null)
            World.Bus.Post(this, MessageType.OnKingBeingHit, data, gameManager?.MessageFilter);
    }
}
