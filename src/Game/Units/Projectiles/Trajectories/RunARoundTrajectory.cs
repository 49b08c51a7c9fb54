/*
 * Each update swings the owner's offset from its target around an axis, eases its length towards a
 * radius and turns the owner towards the step just taken. This replaces the base update, so it
 * advances no clock and raises no callback.
 */
using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>Circles its target and slowly finds the right distance.</summary>
public class RunARoundTrajectory : Trajectory
{
    public Vector3 orbitAxis = Vector3.UnitY;
    public float orbitRadius = 75;
    public float orbitRadiusCorrectionSpeed = 0.5f;

    /// <summary>Degrees per second.</summary>
    public float orbitRoationSpeed = 10;
    public float orbitAlignToDirectionSpeed = 0.5f;

    public override void Update(float seconds)
    {
        if (!Owner.Exists() || !Target.Exists())
            return;

        var place = Owner.Transform;
        Vector3 centre = Target.Transform.Position;
        Vector3 before = place.Position;
        var turn = Quaternion.CreateFromAxisAngle(orbitAxis, float.DegreesToRadians(orbitRoationSpeed * seconds));
        Vector3 arm = Vector3.Transform(before - centre, turn);

        // With the default speed, a frame of 0.1 s gives 0.05, so an arm of 100 shrinks to 98.75.
        float correction = Math.Clamp(seconds * orbitRadiusCorrectionSpeed, 0, 1);
        float distance = arm.Length();
        // An arm of no length has no direction to scale, and dividing by it would give NaN.
        place.Position = distance > 0 ? centre + arm * (float.Lerp(distance, orbitRadius, correction) / distance) : centre;

        float alignment = Math.Clamp(seconds * orbitAlignToDirectionSpeed, 0, 1);
        place.Rotation = Quaternion.Slerp(place.Rotation * turn, Transform.Look(place.Position - before), alignment);
    }
}
