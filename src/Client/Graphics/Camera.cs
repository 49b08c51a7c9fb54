using System.Numerics;

namespace Quellmark.Client.Graphics;

/// <summary>
/// An eye in the left-handed world: x goes right, y up and z away from the player. What it frames always fits a
/// portrait window; a wider one shows more to the left and right.
/// </summary>
/// <param name="FieldOfView">From the lower to the upper edge of a 9 to 16 window, in degrees.</param>
public readonly record struct Camera(Vector3 Position, Vector3 Target, float FieldOfView = 40)
{
    private const float PortraitAspect = 9 / 16f;

    /// <summary>Above 0: draws without perspective, and this height of the world fills the window.</summary>
    public float FlatHeight { get; init; }

    /// <summary>How much it sees above what it frames, as a share of the frame's height. The picture must be so much higher.</summary>
    public float Headroom { get; init; }

    public float Near { get; init; } = 0.5f;

    public float Far { get; init; } = 120;

    /// <summary>Turns places of the world into the card's clip space, for row vectors.</summary>
    public Matrix4x4 Projection(Vector2 size)
    {
        var view = Matrix4x4.CreateLookAtLeftHanded(Position, Target, Vector3.UnitY);
        float aspect = size.X / size.Y;

        if (FlatHeight > 0)
        {
            return view * Matrix4x4.CreateTranslation(0, 0, -(Near + Far) / 2)
                * Matrix4x4.CreateScale(2 / (FlatHeight * aspect), 2 / FlatHeight, 2 / (Far - Near));
        }

        float half = MathF.Tan(float.DegreesToRadians(FieldOfView) / 2), whole = 1 + Headroom;
        aspect *= whole;

        // A window narrower than a phone keeps the width and shows more above and below.
        half *= MathF.Max(1, PortraitAspect / aspect);

        var projection = new Matrix4x4
        {
            M11 = 1 / (half * aspect),
            M22 = 1 / (half * whole),
            M32 = -Headroom / whole,
            M33 = (Far + Near) / (Far - Near),
            M34 = 1,
            M43 = -2 * Far * Near / (Far - Near),
        };
        return view * projection;
    }

    /// <summary>Where a place of the world appears, in pixels from the upper left corner; none behind the eye.</summary>
    public Vector2? ToScreen(Vector3 world, Vector2 size)
    {
        var clip = Vector4.Transform(new Vector4(world, 1), Projection(size));
        return clip.W <= 0 ? null : new Vector2(1 + clip.X / clip.W, 1 - clip.Y / clip.W) / 2 * size;
    }

    /// <summary>The line from the eye through a pixel.</summary>
    public Ray ToWorld(Vector2 pixel, Vector2 size)
    {
        Matrix4x4.Invert(Projection(size), out var back);
        var point = new Vector2(pixel.X / size.X * 2 - 1, 1 - pixel.Y / size.Y * 2);
        Vector3 near = Back(-1), far = Back(1);
        return new Ray(near, Vector3.Normalize(far - near));

        Vector3 Back(float depth)
        {
            var place = Vector4.Transform(new Vector4(point, depth, 1), back);
            return new Vector3(place.X, place.Y, place.Z) / place.W;
        }
    }
}

/// <summary>A line from a place into a direction of length 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Direction)
{
    /// <summary>Where it meets the level of a height; none when it runs away from it.</summary>
    public Vector3? AtHeight(float height)
    {
        float distance = (height - From.Y) / Direction.Y;
        return distance > 0 && float.IsFinite(distance) ? From + Direction * distance : null;
    }

    /// <summary>How far away it enters a box given by its corners, or null when it misses.</summary>
    public float? Enters(Vector3 low, Vector3 high)
    {
        var (a, b) = ((low - From) / Direction, (high - From) / Direction);
        var (first, last) = (Vector3.Min(a, b), Vector3.Max(a, b));
        float enter = MathF.Max(first.X, MathF.Max(first.Y, first.Z)), leave = MathF.Min(last.X, MathF.Min(last.Y, last.Z));
        return leave >= MathF.Max(enter, 0) ? MathF.Max(enter, 0) : null;
    }
}
