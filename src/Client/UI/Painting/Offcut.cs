using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI.Painting;

/// <summary>Cuts a square that may lie anyhow on the canvas along the four edges of a mask.</summary>
internal static class Offcut
{
    /// <summary>Each cut adds one corner at most. The rest is for corners that rounding puts on both sides of an edge.</summary>
    public const int Room = 20;

    /// <summary>The corners of what is left of the square from (0, 0) to (1, 1), in its own space and its own order.</summary>
    public static Span<Vector2> Within(Rect mask, in Matrix3x2 toCanvas, Span<Vector2> room)
    {
        Span<Vector2> other = stackalloc Vector2[Room];
        Vector3 x = new(toCanvas.M11, toCanvas.M21, toCanvas.M31), y = new(toCanvas.M12, toCanvas.M22, toCanvas.M32);

        int count = Cut([Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY], x - mask.X * Vector3.UnitZ, other);
        count = Cut(other[..count], mask.Right * Vector3.UnitZ - x, room);
        count = Cut(room[..count], y - mask.Y * Vector3.UnitZ, other);
        return room[..Cut(other[..count], mask.Bottom * Vector3.UnitZ - y, room)];
    }

    /// <param name="edge">Its product with (x, y, 1) says how far inside a point is.</param>
    private static int Cut(ReadOnlySpan<Vector2> corners, Vector3 edge, Span<Vector2> kept)
    {
        int count = 0;

        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 here = corners[i], next = corners[(i + 1) % corners.Length];
            float inside = Vector3.Dot(edge, new(here, 1)), nextInside = Vector3.Dot(edge, new(next, 1));

            if (inside >= 0)
                kept[count++] = here;

            if (inside >= 0 != nextInside >= 0)
                kept[count++] = Vector2.Lerp(here, next, inside / (inside - nextInside));
        }

        return count;
    }
}
