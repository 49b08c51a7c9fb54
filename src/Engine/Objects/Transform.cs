using System.Numerics;

namespace Quellmark.Engine;

/// <summary>
/// Where an object is. x counts columns to the right, y goes up, z counts rows away from the player; an object
/// without rotation looks along z, and its yaw grows to the right.
/// </summary>
public sealed class Transform
{
    private readonly SceneObject owner;
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    // The placement in the world, worked out when somebody asks. What hangs below a stale transform is stale too.
    private Vector3 position;
    private Quaternion rotation = Quaternion.Identity;
    private Vector3 scale = Vector3.One;
    private bool isStale;

    internal Transform(SceneObject owner) => this.owner = owner;

    /// <summary>Whose place this is.</summary>
    public SceneObject Object => owner;

    private Transform? Above => owner.Parent?.Transform;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Invalidate();
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return position;
        }
        set => LocalPosition = Above is { } above ? above.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }
        set => LocalRotation = Above is { } above ? Quaternion.Inverse(above.Rotation) * value : value;
    }

    /// <summary>The scale in the world, exact as long as no parent is both turned and scaled unevenly.</summary>
    public Vector3 Scale
    {
        get
        {
            Refresh();
            return scale;
        }
        set => LocalScale = Above is { } above ? value / above.Scale : value;
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>The turn to the right in degrees, from -180 to 180.</summary>
    public float Yaw
    {
        get
        {
            var forward = Forward;
            return float.RadiansToDegrees(MathF.Atan2(forward.X, forward.Z));
        }
        set => Rotation = Turn(value);
    }

    /// <summary>A rotation by degrees to the right.</summary>
    public static Quaternion Turn(float yaw) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw));

    /// <summary>The rotation that looks along a direction, head up. No direction gives no rotation.</summary>
    public static Quaternion Look(Vector3 direction)
    {
        float flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);

        if (flat == 0 && direction.Y == 0)
            return Quaternion.Identity;

        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Atan2(direction.Y, flat), 0);
    }

    public void LookAt(Vector3 point) => Rotation = Look(point - Position);

    /// <summary>Puts the object exactly where its parent is, turned and scaled like it.</summary>
    public void ResetLocal()
    {
        (localPosition, localRotation, localScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        Invalidate();
    }

    public Vector3 ToWorld(Vector3 local)
    {
        Refresh();
        return position + Vector3.Transform(scale * local, rotation);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        Refresh();
        return Vector3.Transform(world - position, Quaternion.Inverse(rotation)) / scale;
    }

    internal void Invalidate()
    {
        if (isStale)
            return;

        isStale = true;

        foreach (var child in owner.ChildList)
            child.Transform.Invalidate();
    }

    private void Refresh()
    {
        if (!isStale)
            return;

        isStale = false;

        if (Above is not { } above)
        {
            (position, rotation, scale) = (localPosition, localRotation, localScale);
            return;
        }

        position = above.ToWorld(localPosition);
        rotation = above.rotation * localRotation;
        scale = above.scale * localScale;
    }
}
