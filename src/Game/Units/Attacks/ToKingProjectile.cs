using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>A shot of the winners at the king of the board, whose player has lost the hit points already.</summary>
public sealed class ToKingProjectile : BaseProjectile
{
    public QMGameManager? gameManager;
    public KingProjectileData? data;

    protected override Vector3 HitPoint => new(0, 2, 0);

    protected override void UpdateMovement() => FlyAtTarget();

    protected override void Deliver(SceneObject target) =>
        World.Bus.Post(this, MessageType.OnKingBeingHit, gameManager?.MessageFilter, data);
}
