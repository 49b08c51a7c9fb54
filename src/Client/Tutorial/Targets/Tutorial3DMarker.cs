/*
 * Compares, on each update, the player's own pieces within one outer hexagon radius of this object
 * with those of the update before, and raises PlayerHitTheMarker when at least one is new.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>A glow on the table that tells when a piece of the player steps into it.</summary>
public sealed class Tutorial3DMarker : Component, IUpdate
{
    /// <summary>
    /// Starts empty, so a piece that already stands there at the first update counts as stepping
    /// in.
    /// </summary>
    private List<AIController> inside = [];

    public void Update()
    {
        var before = inside;

        inside = TutorialEntity.Instance?.QMGameManager?.OwnPieces
            .FindAll(piece => Vector3.Distance(piece.Transform.Position, Transform.Position) < BoardGeometryHexagon.outerRadius) ?? [];

        if (inside.Except(before).Any())
            TutorialEntity.RaiseEvent(EnumTutorialEvent.PlayerHitTheMarker);
    }

    protected override void Started() => World.Get<Presentation>().HangEffect(QM_POOL.AURA_SELECTED, Object, default, 1);
}
