using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Game.Units;

/// <summary>No piece has one: the board moves them. Movement on a piece's own feet.</summary>
public class BaseNaviCharacter : Component
{
    /// <summary>Turns to a point without looking up or down.</summary>
    public virtual void LookAt(Vector3 point) => Transform.LookAt(point with { Y = Transform.Position.Y });

    public virtual void MoveTo(Vector3 point, float speed, float turnSpeed)
    {
    }

    public virtual void Stop()
    {
    }

    public virtual void Resume(float speed)
    {
    }

    public virtual Vector3 CurrentVelocity() => Vector3.Zero;

    public virtual float CurrentSpeed() => 0;

    public virtual bool IsMovingOrPathing() => false;
}
