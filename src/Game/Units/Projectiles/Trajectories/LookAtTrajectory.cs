using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units.Projectiles;

/// <summary>Turns its owner towards an object on the way. It only moves; nothing happens at its end.</summary>
public class LookAtTrajectory(IProjectilePath inner) : TrajectoryDecorade(inner)
{
    public SceneObject? BeFollowed { get; set; }

    public override void Update(float seconds)
    {
        if (IsComplete())
            return;

        if (Owner.Exists() && BeFollowed.Exists())
        {
            var place = Owner.Transform;
            float turn = Math.Clamp(TimeToFinish * seconds, 0, 1);
            place.Rotation = Quaternion.Slerp(place.Rotation, Transform.Look(BeFollowed.Transform.Position - place.Position), turn);
        }

        base.Update(seconds);
    }

    public override string ToString() => $"{GetType().Name}.{trajectory}";
}
